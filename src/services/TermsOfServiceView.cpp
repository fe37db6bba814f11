/*
 * Builds a gate with two links to the texts and one button to agree. The links only open pages and
 * leave the view as it is; agreeing goes to TermsOfServiceManager, which stores the answer, lets
 * the start go on and hides the view.
 */
#include "services/TermsOfServiceView.h"

#include "framework/Constant.h"
#include "framework/OpenPage.h"
#include "framework/views/Localized.h"
#include "services/TermsOfServiceManager.h"

void TermsOfServiceView::Build() {
	BuildGate(920, 1120, "Welcome to Wendlow!").With([](Ui panel) {
		panel.Icon("clover").Size(320, 320).At(Anchor::Top, {0, 120});
		panel.Text("Before you come in: please have a look at our house rules, and at how we look after what you tell us.",
				   TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 460}).Size(780, 230);
		// Raised by 250 to leave room below for the button to agree, which is 136 high.
		panel.Row().At(Anchor::Bottom, {0, -250}).With([](Ui row) {
			row.Button("Terms of Service", ButtonRole::Ghost).Do(Localized::Add).Size(380, 110)->onClick.Add(&row.Object(), [] {
				OpenPage(Constant::TermsOfServiceLink);
			});
			row.Button("Privacy Policy", ButtonRole::Ghost).Do(Localized::Add).Size(380, 110)->onClick.Add(&row.Object(), [] {
				OpenPage(Constant::PrivacyPolicyLink);
			});
		});
		panel.Button("I agree").Do(Localized::Add).Size(460, 136).At(Anchor::Bottom, {0, -Theme::margin})
				->onClick.Add(&panel.Object(), [] { TermsOfServiceManager::Instance()->AgreeTermsOfService(); });
	});
}
