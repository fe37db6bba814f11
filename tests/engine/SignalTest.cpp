/*
 * Checks how a Signal keeps its list of listeners and how a Ref follows its target. Listener
 * derives from Tracked and writes down what it hears, so the values show which entries were called
 * and in what order. The harder cases change the list, destroy an owner or fire again from inside
 * a call.
 */
#include "engine/core/Signal.h"

#include <gtest/gtest.h>

struct Listener : Tracked {
	void Hear(int value) { heard.push_back(value); }
	void HearTwice(int value) { heard.push_back(value * 2); }
	std::vector<int> heard;
};

TEST(Signal, ListsEachOperationOnce) {
	Signal<int> signal;
	Listener listener;
	signal.Add(&listener, &Listener::Hear);
	signal.Add(&listener, &Listener::Hear);
	signal.Add(&listener, &Listener::HearTwice);
	// Lambdas from one place differ by what they capture.
	for (const char index : {'a', 'b', 'a'})
		signal.Add(&listener, [&listener, index](int) { listener.heard.push_back(index); });
	for (const int add : {100, 200})
		signal.Add(&listener, std::function<void(int)>([&, add](int value) { listener.heard.push_back(value + add); }));
	signal(3);
	EXPECT_EQ(listener.heard, (std::vector{3, 6, int('a'), int('b'), 103, 203}));

	listener.heard.clear();
	signal.Remove(&listener, &Listener::Hear);
	signal(3);
	EXPECT_EQ(listener.heard.front(), 6);
	signal.RemoveAll(&listener);
	EXPECT_TRUE(signal.Empty());
}

TEST(Signal, ListenersMayComeAndGoWhileItFires) {
	Signal<int> signal;
	Listener first, late;
	auto goner = std::make_unique<Listener>();
	signal.Add(&first, [&](int) {
		// The lambda removes itself while it runs, and destroys the owner of the entry that would
		// be next.
		signal.RemoveAll(&first);
		signal.Add(&late, &Listener::Hear);
		goner.reset();
	});
	signal.Add(goner.get(), [](int) { ADD_FAILURE() << "its owner is gone"; });
	signal(1);
	EXPECT_EQ(late.heard, (std::vector{1})) << "who comes while it fires is called, too";
	signal(2);
	EXPECT_EQ(late.heard, (std::vector{1, 2}));
}

TEST(Signal, MayFireAgainWhileItFires) {
	Signal<int> signal;
	Listener listener;
	signal.Add(&listener, [&](int value) {
		if (value > 0)
			signal(value - 1);
	});
	signal.Add(&listener, &Listener::Hear);
	signal(2);
	EXPECT_EQ(listener.heard, (std::vector{0, 1, 2}));
}

TEST(Ref, TurnsEmptyWithItsTargetAndDoesNotFollowCopies) {
	auto listener = std::make_unique<Listener>();
	const Ref<Listener> ref = listener.get();
	// The copy outlives the original. If it had taken over the tracking, the Ref would not turn
	// empty below.
	const Listener copy = *listener;
	EXPECT_EQ(ref, listener.get());
	listener.reset();
	EXPECT_FALSE(ref);
	EXPECT_EQ(ref, nullptr);
	EXPECT_EQ(ref, Ref<Listener>());
}
