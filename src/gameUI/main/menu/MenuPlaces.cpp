/*
 * Works out a position and a look for the main menu's buttons from a MenuState, without touching
 * the buttons themselves. Each list is built by a Placing, which drops tags that the state doesn't
 * have, so its count usually gives the next free slot. The lists depend on one another: activities
 * may claim slots in the top row, the top row steps round them, and its left end then limits how
 * many activities fit beside it. Events likewise look at the third row first. All of it is
 * recomputed on each call.
 */
#include "gameUI/main/menu/MenuPlaces.h"
#include "control/kit/Screen.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/MenuTable.h"
#include <algorithm>

using namespace MenuButton;
using engine::Point;

// Only buttons on display count here, whereas Has also finds the hidden ones. Rows that set the
// look themselves go by Has, so they can bring a hidden button back.
bool MenuState::Shows(int tag) const { return std::find(shown.begin(), shown.end(), tag) != shown.end(); }
bool MenuState::Has(int tag) const { return Shows(tag) || std::find(hidden.begin(), hidden.end(), tag) != hidden.end(); }

namespace {

constexpr auto kAsItIs = ButtonPlace::kAsItIs, kShown = ButtonPlace::kShown, kHidden = ButtonPlace::kHidden;
constexpr float kTopY = 600, kTopStep = 84;
constexpr float kColumnX = 915;

Point FromLeft(float x, float y) { return AtLeft({x, y}); }
Point FromMiddle(float x, float y) { return InMiddle({x, y}); }
Point FromRight(float x, float y) { return AtRight({x, y}); }
Point FromEdge(float x, float y) { return OnScreen({x, y}); }

// Slots count leftwards from the fold button: slot 1 is at x 830 and slot 2 at 760, before
// FromRight adapts them to the screen.
Point BottomSlot(int slot) { return FromRight(900 - 70 * float(slot), 48); }
Point TopSlot(int slot) { return FromRight(675 - kTopStep * float(slot), kTopY); }

// Collects the places of those that are there.
struct Placing {
	const MenuState& state;
	ButtonPlaces places = {};

	// The result doubles as a step: `slot += Put(...)` moves on only if the button is there, so a
	// missing one leaves no gap.
	bool Put(int tag, Point at, ButtonPlace::Look look = kAsItIs) {
		if (!state.Has(tag)) return false;
		places.push_back({tag, at, look});
		return true;
	}
	int Count() const { return int(places.size()); }
};

constexpr Tag kOfUnfoldedRow[] = {kFate, kAssistPets, kSpiritBeasts, kMounts, kWings, kArtifacts, kCards, kSettings};

ButtonPlaces UnfoldedRow(const MenuState& state) {
	Placing row{state};
	for (Tag tag : kOfUnfoldedRow) row.Put(tag, BottomSlot(row.Count() + 1), kShown);
	// Taken before kXianKun is added, so that it and all the hidden buttons share the first free
	// slot. With three buttons in the row that is slot 4.
	const Point end = BottomSlot(row.Count() + 1);
	row.Put(kXianKun, end);
	for (Tag tag : {kRanking, kFlowers, kGuild, kSwornBrothers, kFurnish, kHome, kAscension, kAscensionTraining, kHook}) row.Put(tag, end, kHidden);
	return row.places;
}

ButtonPlaces FoldedRow(const MenuState& state) {
	Placing row{state};
	for (Tag tag : kOfUnfoldedRow) row.Put(tag, MenuPlaces::FoldButton(), kHidden);
	row.Put(kRanking, BottomSlot(1), kShown);
	// The guild needs both the permission and the button. Otherwise it waits hidden at the fold
	// button, and the hook moves up to slot 2.
	const bool hasGuild = state.mayHaveGuild && row.Put(kGuild, BottomSlot(2), kShown);
	if (!hasGuild) row.Put(kGuild, MenuPlaces::FoldButton(), kHidden);
	row.Put(kHook, BottomSlot(hasGuild ? 3 : 2), kShown);

	// This goes by the permission alone, not by hasGuild, so the flowers' slot stays the same even
	// when the guild's button is missing.
	const int flowers = state.mayHaveGuild ? 4 : 3;
	row.Put(kFlowers, BottomSlot(flowers), kShown);
	// With neither flowers nor sworn brothers, kXianKun takes the flowers' slot and the loop below
	// skips it. With a guild it then stands in slot 4 and kFurnish in 5; if only the flowers are
	// there, they have 4, kXianKun 5 and kFurnish 6.
	const bool closesGap = !state.Has(kFlowers) && !state.Has(kSwornBrothers);
	if (closesGap) row.Put(kXianKun, BottomSlot(flowers), kShown);
	int slot = flowers + 1;
	for (Tag tag : {kSwornBrothers, kXianKun, kFurnish, kHome, kAscension, kAscensionTraining})
		if (tag != kXianKun || !closesGap) slot += row.Put(tag, BottomSlot(slot), kShown);
	return row.places;
}

// In their own scenes some activities stand in the top row; 0 for the others.
int TopSlotOf(int activity, int sceneKind) {
	const bool hasScores = sceneKind == CHero::kDebate || sceneKind == CHero::kServerField;
	if (activity == kFishing && sceneKind == CHero::kFishing) return 1;
	if (activity == kChangeRoom && (hasScores || sceneKind == CHero::kDisguised)) return 1;
	return activity == kScores && hasScores ? 2 : 0;
}

bool IsActivityInTopSlot(int slot, const MenuState& state) {
	// Slot 0 has to be ruled out, since TopSlotOf gives 0 for every activity that has no place in
	// the top row.
	return slot > 0 && std::any_of(state.shown.begin(), state.shown.end(), [&](int tag) { return TopSlotOf(tag, state.sceneKind) == slot; });
}

constexpr float kFirstActivityX = 310;
constexpr float kWelfareX = 395, kWelfareStep = 84;
constexpr int kInWelfareLine = 4;

int ActivitiesBesideTopRow(const MenuState& state) {
	// lastX is the rightmost x that an activity may take, one step left of whatever reaches
	// furthest.
	float lastX = TopSlot(0).x;
	for (const ButtonPlace& button : MenuPlaces::TopRow(state)) lastX = std::min(lastX, button.at.x - kTopStep);
	for (int tag : state.shown)
		if (const int slot = TopSlotOf(tag, state.sceneKind)) lastX = std::min(lastX, TopSlot(slot + 1).x);
	// Counts the columns from kFirstActivityX up to lastX. If top buttons fill slots 0 and 1,
	// lastX is 507 before screen adaptation, and (507 - 310 + 84) / 84 gives 3: columns at 310,
	// 394 and 478.
	return std::max(0, int((lastX - kFirstActivityX + kTopStep) / kTopStep));
}

// They run down the right edge as far as that is free: the growth plan, the guild battle's board and the column stand there too.
// The rest go on to the left, as far as the activities; those that the open welfare panel would cover come last.
std::vector<Point> EventSlots(const MenuState& state) {
	constexpr float kFirstY = 507, kStep = 87;
	constexpr int kLines[] = {4, 4, 4, 2}; // how many each holds; the notices may reach the last one
	const auto slot = [](int left, int down) { return FromRight(kColumnX - kStep * float(left), kFirstY - kStep * float(down)); };
	const bool hasBoard = state.Shows(kGuildBattleTimer);
	const float besidePanel = FromMiddle(kWelfareX + kWelfareStep * (kInWelfareLine - 0.5f), 0).x;

	std::vector<Point> slots, covered;
	if (!hasBoard) slots.push_back(slot(0, 0));
	// The growth plan stands at nearly this height, 414 against 420, so the slot is free only
	// without it.
	if (MenuPlaces::ThirdRow(state).empty()) slots.push_back(slot(0, 1));
	for (int down = 0; down < int(std::size(kLines)); ++down)
		for (int left = down == 0 && hasBoard ? 2 : 1; left <= kLines[down]; ++left) {
			// Left of the panel's edge, slots below the first line are set aside and appended at
			// the end. Even with the board and the growth plan 13 slots remain, so the list is
			// never empty.
			const Point at = slot(left, down);
			(down > 0 && at.x < besidePanel ? covered : slots).push_back(at);
		}
	slots.insert(slots.end(), covered.begin(), covered.end());
	return slots;
}

}

namespace MenuPlaces {

Point FoldButton() { return FromRight(kColumnX, 48); }

ButtonPlaces BottomRow(const MenuState& state) { return state.isFolded ? FoldedRow(state) : UnfoldedRow(state); }

ButtonPlaces Column(const MenuState& state) {
	Placing column{state};
	// Reads the count before the button is added: heights 143, 228 and 313 for the first three
	// that are there.
	const auto next = [&] { return FromRight(kColumnX, 58 + 85 * float(column.Count() + 1)); };
	column.Put(kBag, next());
	if (state.mayForge) column.Put(kForge, next(), state.wasForgePresented ? kShown : kAsItIs); // else its presentation will show it
	column.Put(kMarket, next());
	// Placed after the market, so that a forge not yet allowed leaves no hole between bag and
	// market.
	if (!state.mayForge) column.Put(kForge, next(), kHidden);
	return column.places;
}

ButtonPlaces TopRow(const MenuState& state) {
	Placing row{state};
	// Starts at 1 if the leave button is there, else at 0.
	int slot = row.Put(kLeave, TopSlot(0), kShown);
	for (const MenuEntry& button : MenuEntries()) {
		if (button.group != MenuEntry::kTopRow && button.group != MenuEntry::kServerRow && button.group != MenuEntry::kHomeRow) continue;
		while (IsActivityInTopSlot(slot, state)) ++slot;
		// Slots held by activities were skipped just above. With the leave button in 0 and
		// activities in 1 and 2, the first button from the table gets 3.
		slot += row.Put(button.tag, TopSlot(slot), kShown);
	}
	return row.places;
}

// They run from the left towards the top row. Those that would cover it go on in the lines below.
ButtonPlaces Activities(const MenuState& state) {
	constexpr int kInLowerLine = 3; // the events stand to their right

	std::vector<int> running; // the boss event comes first
	for (const MenuEntry& button : MenuEntries())
		if (button.group == MenuEntry::kActivityRow && state.Shows(button.tag)) running.insert(button.tag == kBossEvent ? running.begin() : running.end(), button.tag);

	const int inFirstLine = ActivitiesBesideTopRow(state);
	Placing row{state};
	int count = 0;
	for (int tag : running) {
		if (const int slot = TopSlotOf(tag, state.sceneKind)) {
			row.Put(tag, TopSlot(slot));
		} else {
			const int below = count - inFirstLine;
			const int column = below < 0 ? count : below % kInLowerLine, line = below < 0 ? 0 : 1 + below / kInLowerLine;
			row.Put(tag, FromLeft(kFirstActivityX + kTopStep * float(column), kTopY - kTopStep * float(line)));
			++count;
		}
	}
	return row.places;
}

ButtonPlaces WithoutActivities(const MenuState& state) {
	Placing row{state};
	// Both tags get the same spot, one line lower when the top row leaves no room beside it.
	for (Tag tag : {kNextReward, kFestival}) row.Put(tag, FromLeft(320, ActivitiesBesideTopRow(state) > 0 ? kTopY : kTopY - kTopStep));
	return row.places;
}

ButtonPlaces Events(const MenuState& state) {
	const auto& flags = state.flags;
	const struct {
		Tag tag;
		bool isListed;
	} events[] = {
		{kWelfare, flags[MenuFlag::kWelfare]},
		{kServerTreasure, flags[MenuFlag::kServerTreasure]},
		{kSecondPay, !flags[MenuFlag::kFirstPay]},
		{kDiscount, !flags[MenuFlag::kFirstPay]},
		{kFirstPay, flags[MenuFlag::kFirstPay]},
		{kOpeningEvents, flags[MenuFlag::kOpeningEvents]},
		{kFlipCards, flags[MenuFlag::kFlipCards]},
		{kSummerEvents, flags[MenuFlag::kSummerEvents]},
		{kNewServerEvents, flags[MenuFlag::kNewServerEvents]},
		{kDirectPurchase, true},
		{kWeddingInvite, flags[MenuFlag::kWeddingInvite]},
		{kWeddingStart, flags[MenuFlag::kWeddingStart]},
		{kWeddingAsk, flags[MenuFlag::kWeddingAsk]},
		{kBindPhone, flags[MenuFlag::kBindPhone]},
		{kDumplings, flags[MenuFlag::kDumplings]},
		{kKeyTreasure, flags[MenuFlag::kKeyTreasure]},
		{kGinseng, flags[MenuFlag::kGinseng]},
		{kPlantation, flags[MenuFlag::kPlantation]},
	};
	const std::vector<Point> slots = EventSlots(state);
	Placing column{state};
	// The table's order is the order of the slots. Events beyond the last slot all share it.
	for (const auto& event : events)
		if (event.isListed) column.Put(event.tag, slots[std::min(size_t(column.Count()), slots.size() - 1)]);
	return column.places;
}

ButtonPlaces ThirdRow(const MenuState& state) {
	Placing row{state};
	if (state.flags[MenuFlag::kGrowthPlan]) row.Put(kGrowthPlan, FromRight(kColumnX, 414));
	return row.places;
}

// The treasure map and the escorts' switches stand side by side in this row. The notices go round them, and on above when the column is reached.
// An event's panel that is in their way has them all above it.
ButtonPlaces Notices(const MenuState& state) {
	constexpr float kY = 138, kFirstX = 390, kStep = 60, kLastX = 850, kLine = 75;
	constexpr float kSwitchX = 585, kSwitchStep = 80;
	constexpr int kBefore = 3;

	// The notices' line covers y 100.5 to 175.5. A panel that overlaps it lifts them to 37.5 above
	// its top edge.
	const bool isCovered = state.panel.y < kY + kLine / 2 && state.panel.top() > kY - kLine / 2;
	const float y = isCovered ? state.panel.top() + kLine / 2 : kY;
	Placing row{state};
	for (Tag tag : {kTreasureMap, kAutoEscort, kAutoConvoy})
		if (state.Shows(tag)) row.Put(tag, FromEdge(kSwitchX + kSwitchStep * float(row.Count()), y));
	// Room for the switches: 120 for one, 200 for two, 280 for three.
	const float gap = row.Count() == 0 ? 0 : 2 * kStep + kSwitchStep * float(row.Count() - 1);

	// Without switches 8 notices fit; with one, (850 - 120 - 390) / 60 + 1 gives 6.
	const int inLine = int((kLastX - gap - kFirstX) / kStep) + 1;
	int count = 0;
	for (Tag tag : {kImprove, kMail, kDiceBoard, kGuildInvitation, kTeamInvitation, kRedPacket, kLuckyBag, kSwornRequest}) {
		if (!state.Shows(tag)) continue;
		const bool isAbove = count >= inLine;
		// The upper line starts at the third position, x 510, and needs no gap. With one switch
		// the fourth notice jumps from 570 to 690, past the switch at 585.
		const int slot = isAbove ? count - inLine + kBefore - 1 : count;
		row.Put(tag, FromEdge(kFirstX + kStep * float(slot) + (isAbove || count < kBefore ? 0 : gap), isAbove ? y + kLine : y));
		++count;
	}
	return row.places;
}

bool IsAllTaken(int tag, const MenuState& state) {
	switch (tag) {
	case kOnlineGift: return state.flags[MenuFlag::kOnlineGiftDone];
	case kSevenDays: return state.flags[MenuFlag::kSevenDaysDone];
	case kLevelRewards: return state.flags[MenuFlag::kLevelRewardsDone];
	default: return false;
	}
}

ButtonPlaces WelfarePanel(const MenuState& state) {
	Placing panel{state};
	for (const MenuEntry& button : MenuEntries()) {
		const int column = panel.Count() % kInWelfareLine, line = panel.Count() / kInWelfareLine;
		if (button.group == MenuEntry::kWelfarePanel && !IsAllTaken(button.tag, state)) panel.Put(button.tag, FromMiddle(kWelfareX + kWelfareStep * float(column), 410 - 85 * float(line)), kShown);
	}
	return panel.places;
}

engine::Rect WelfareBackground(int buttons) {
	// Rounds up, so 5 buttons need 2 lines and a height of 190. The top edge stays at 465 while
	// the lower one moves down.
	const int lines = (buttons + kInWelfareLine - 1) / kInWelfareLine;
	const float height = float(95 * lines + (lines < 2 ? 10 : 0));
	return {FromMiddle(350, 465) - Point{0, height}, {345, height}};
}

}
