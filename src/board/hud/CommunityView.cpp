/*
 * Pays a present of gems for each network the player visits. A claim goes from Untouched to
 * Visited when its page opens, and from Visited to Paid in Pay, which runs from several events
 * because no single one is sure to come. The claims live only in the stored settings, as one JSON
 * object keyed by each network's record. Buttons and networks share their index, so both must keep
 * the same order.
 */
#include "board/hud/CommunityView.h"

#include "engine/store/LaterContent.h"
#include "engine/store/StoredSettings.h"
#include "framework/OpenPage.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"
#include "services/analytics/AnalyticsEventManager.h"

static constexpr const char *openedKey = "isCommunityViewOpen", *recordKey = "CommunityRewardConfigData";
static constexpr int unlockLevel = 6;

struct Network {
	std::string name, record, invitation, color, url;
	int gems = 5;
};
JSON_FIELDS(Network, name, record, invitation, color, url, gems)
ENUM_NAMES(ButtonRole, Primary, Secondary, Danger, Premium, Ad, Close, Ghost, Disabled)

// What the player has done about a network.
enum Claim { Untouched, Visited, Paid };

// Read once and kept for good, so references to its elements stay valid and can be compared by
// address.
static const std::vector<Network>& Networks() {
	static const auto all = ContentFile("community.json").Read<std::vector<Network>>();
	return all;
}
static const LaterContent later{[] { Networks(); }};

static int ClaimOf(const Network& network) {
	return Member<int>(FromText<Json>(StoredSettings::Main().GetString(recordKey), Json::object()), network.record);
}

// Writes the whole record anew. The other claims are read from the old text, which is replaced
// only after the loop. The network is recognised by its address, so it must be an element of
// Networks() and not a copy.
static void SaveClaim(const Network& network, Claim claim) {
	Json record = Json::object();
	for (const Network& each : Networks())
		record[each.record] = &each == &network ? int(claim) : ClaimOf(each);
	StoredSettings::Main().SetString(recordKey, JsonText(record));
}

bool CommunityView::IsUnlocked() {
	return DataManager::Level().Value() >= unlockLevel;
}

bool CommunityView::IsNew() {
	return IsUnlocked() && StoredSettings::Main().GetString(openedKey) != "true";
}

void CommunityView::Build() {
	BuildPopup(900, 1130, "Community").With([this](Ui panel) {
		panel.Text("Visit us, and come back to a small present!", TextRole::Heading).Do(Localized::Add).Size(760, 130).At(Anchor::Top, {0, 120});
		panel.Column(24).At(Anchor::Top, {0, 280}).With([this](Ui rows) {
			for (size_t i = 0; i < Networks().size(); ++i)
				rows.Panel(Look::Card).Size(788, 170).With([&](Ui row) {
					const Network& network = Networks()[i];
					row.Text(network.name, TextRole::Heading).Size(370, 80).At(Anchor::Left, {40, -2})->align = Align::Left;
					// A color that names no ButtonRole falls back to Primary. The click captures i
					// by value, as the loop is long over when it comes.
					claimButtons.push_back(row.Button("", EnumNamed<ButtonRole>(network.color).value_or(ButtonRole::Primary))
												   .Named(network.name)
												   .Size(330, 126)
												   .At(Anchor::Right, {-22, -3})
												   .OnClick(this, [this, i] { OnClaimButtonClick(i); }));
				});
		});
	});
}

void CommunityView::OnShowStart() {
	PopupView::OnShowStart();
	if (IsUnlocked())
		StoredSettings::Main().SetString(openedKey, "true");
	SetButtonsText();
}

// A paid network shows its invitation; one that is Untouched or Visited still shows the gems it
// brings.
void CommunityView::SetButtonsText() {
	for (size_t i = 0; i < claimButtons.size(); ++i) {
		const Network& network = Networks()[i];
		claimButtons[i]->SetText(ClaimOf(network) == Paid ? Localized::Translate(network.invitation)
														  : fmt::format("{} {}", Constant::GemsIcon, network.gems));
	}
}

void CommunityView::OnClaimButtonClick(size_t index) {
	const Network& network = Networks()[index];
	// The page opens on every click, also after payment. Only a first visit whose page did open
	// goes on to earn the present.
	if (!OpenPage(network.url) || ClaimOf(network) != Untouched)
		return;
	claimButtons[index]->SetText(Localized::Translate("Claimed"));
	SaveClaim(network, Visited);
	paying = PaySoon();
}

// On a phone the browser sends the game to the background. On a desktop it opens beside it, and the player looks up.
Routine CommunityView::PaySoon() {
	co_await Seconds(3);
	Pay();
}

// Closed before the present came.
void CommunityView::OnHideStart() {
	Pay();
	PopupView::OnHideStart();
}

// Both leaving and returning end up here. Whichever comes first pays, and the next call finds
// nothing Visited.
void CommunityView::OnPause(bool) {
	Pay();
}

// Settles every network that is Visited, including one left over from an earlier session, since it
// also runs when the view has opened.
void CommunityView::Pay() {
	for (size_t i = 0; i < Networks().size(); ++i) {
		const Network& network = Networks()[i];
		if (ClaimOf(network) != Visited)
			continue;
		// Stored as Paid before the gems are added, so another call, say from PaySoon after
		// OnPause, skips this network and can't pay it twice.
		SaveClaim(network, Paid);
		DataManager::Gems().Add(network.gems);
		VFXView::FlyFrom(claimButtons[i]->Object(), "gems", network.gems);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(network.gems), "reward", "progress");
	}
}
