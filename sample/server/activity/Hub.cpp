// The hub's list, and the privilege cards that sweep some of it.
#include "net/activity/Activity.h"
#include "net/activity/DailyActivities.h"
#include "net/activity/Fishing.h"
#include "net/activity/Quiz.h"
#include "net/shop/Vip.h"
#include "sample/server/World.h"
#include "sample/server/activity/Daily.h"
#include "shell/Format.h"

namespace sample {

namespace {

// Holds the table of activities and each hero's count of plays for the day, on which the other
// activities draw through PlaysLeft and UsePlay. List turns the table and the counts into one long
// text for the hub. DoAtOnce finishes an activity without playing it, either by a card's sweep or
// for bound ingots. The cards' daily gift is kept in the same Day state as the plays.
enum Category {
	// Each value is a bit of its own, so an activity can belong to several: coins and experience
	// make 16 | 2 = 18.
	kForPets = 1,
	kForExp = 2,
	kForEquipment = 4,
	kOther = 8,
	kForCoins = 16
};
// Negative, so they can stand in a rewards list beside item ids.
constexpr int kExpReward = -1, kCoinReward = -2;

const struct Activity {
	// Equals the value in Daily for the activities counted there.
	int id;
	const char *name, *description;
	// With 0 plays there is no daily count: PlaysLeft gives 0, UsePlay refuses, and the hub
	// doesn't mark the activity as done.
	int plays, level, category;
	std::vector<int> rewards;
	int price = 0; // of each play, when all are done at once
	bool isSwept = false; // by a card, one play a day
} kActivities[] = {
	// First one that can't be swept: the guide that presents the hub points at a lone button.
	{18, "Rock, paper, scissors", "Choose a prize and play for it.", 10, 20, kForCoins | kForExp, {kCoinReward, kExpReward}},
	{29, "Treasure map", "Search for a site, and dig.", 5, 20, kForCoins | kForEquipment, {kCoinReward, 611}, 0, true},
	{3, "Dice board", "Roll the die and walk to the goal,\npast chests, thieves and duels.", 2, 28, kForCoins | kForExp, {kCoinReward, 611, kExpReward}},
	{7, "Daily quiz", "Five questions, and twenty\nseconds for each.", 1, 20, kForExp, {kExpReward}},
	{4, "Spirit donations", "Fill the flask. Better tokens\nbring better rewards.", 5, 25, kForExp, {kExpReward}},
	{16, "Escort", "Lead a divine beast through\nJade city.", 3, 20, kForExp | kForPets, {kExpReward}, 10},
	{6, "Fishing", "Cast your line on the Lotus lake,\nand mind your basket.", 0, 20, kOther, {580, 581, 582}},
	{35, "Money tree", "Shake it, and coins fall.", 3, 20, kForCoins, {kCoinReward}},
	{37, "Trials of cultivation", "Ten stages for a team.", 0, 40, kForExp | kForEquipment, {kExpReward, 612}},
	{15, "Arena", "Fight your way up the ranks.", 0, 20, kOther, {kCoinReward}},
	{14, "Tower", "A guard waits on every floor.", 0, 30, kForEquipment, {611, 612}},
	{9, "Pet hunt", "Look for pets in their dungeons.", 0, 20, kForPets, {}},
	{19, "Pet draw", "The market's wheel of pets.", 0, 20, kForPets, {}},
	{27, "Rankings", "See who is the strongest. The best\nhave their statues in Jade city.", 0, 20, kOther, {}},
	{28, "Guild", "Tend the manor with your guild.", 0, 20, kOther, {}},
	{20, "Caravan", "Lead a cart of ore through\nJade city.", 3, 20, kForCoins, {kCoinReward}},
	{30, "Trial of courage", "One fight, far down in the quarry.", 2, 30, kForExp, {kExpReward}},
};

struct Day {
	// An activity not yet played has no entry; looking it up with [] adds one at 0.
	std::map<int, int> played; // by activity
	int sweepsLeft = 1;
	bool hasClaimed = false;
};

const Activity* Find(int id) {
	for (const Activity& activity : kActivities)
		if (activity.id == id) return &activity;
	return nullptr;
}

std::string RecordOf(Hero& hero, const Activity& activity) {
	constexpr int kOpen = 1;
	const Day& day = hero.State<Day>();
	const int left = PlaysLeft(hero, Daily(activity.id));
	std::string rewards;
	// Joined by commas, with none in front of the first: the dice board gives "-2,611,-1".
	for (int reward : activity.rewards) rewards += (rewards.empty() ? "" : ",") + std::to_string(reward);
	// Shows plays used out of the total: with one of the dice board's two left, "1/2". The order
	// of the fields is fixed, and bars part them, so no text in the table may contain one.
	return Format("%d|%s||%d/%d||%d|0|%s|", activity.id, activity.name, activity.plays - left, activity.plays, kOpen, activity.name) +
		Format("%d|%s|%s|%d|0|20|", activity.level, activity.description, rewards, activity.price) +
		Format("%d|%d|%d|%d|%d|", int(activity.isSwept), day.sweepsLeft, int(!hero.isVeteran), int(activity.plays > 0 && left == 0), activity.category);
}

void List(Hero& hero, qov_Stream&) {
	// The header ends with the number of records that follow, taken from the table's size.
	std::string text = Format("0|0|0|0|0|%d|", int(std::size(kActivities)));
	for (const Activity& activity : kActivities) text += RecordOf(hero, activity);
	hero.Send(Msg::kDailyActivities, Body().Byte(DailyOp::kList).Text(text));
}

bool SweepTreasure(Hero& hero) {
	int& sweeps = hero.State<Day>().sweepsLeft;
	// UsePlay stands last because it changes the count: a hero without a card or a sweep loses no
	// play.
	if (!hero.isVeteran || sweeps == 0 || !UsePlay(hero, Daily::kTreasure)) return false;
	--sweeps;
	DigUpTreasure(hero);
	return true;
}

bool PayForAll(Hero& hero, const Activity& activity) {
	const int left = PlaysLeft(hero, Daily(activity.id));
	// Pay stands last, so nothing is taken when no plays are left or the activity has no price.
	// With two escorts left the price is 10 * 2 = 20 bound ingots, and the experience below is
	// 400.
	if (left == 0 || activity.price == 0 || !Pay(hero, kBoundIngots, activity.price * left)) return false;
	// Marks the whole day as played, so PlaysLeft is 0 afterwards.
	hero.State<Day>().played[activity.id] = activity.plays;
	GiveExp(hero, 200 * left);
	return true;
}

void DoAtOnce(Hero& hero, qov_Stream& request) {
	const Activity* activity = Find(request.ReadWord());
	if (!activity) return;
	// Swept activities all go to SweepTreasure, which digs for treasure whatever the id. Another
	// swept row in the table would need a branch of its own.
	const bool isDone = activity->isSwept ? SweepTreasure(hero) : PayForAll(hero, *activity);
	hero.Send(Msg::kDailyActivities, Body().Byte(DailyOp::kDoAtOnce).Word(activity->id).Byte(isDone).Byte(0));
}

// ---- Cards. A veteran has the first.

constexpr int kCardGift = 20, kDay = 86400;

bool MayClaim(Hero& hero) { return hero.isVeteran && !hero.State<Day>().hasClaimed; }
const char* CardText(Hero& hero) { return MayClaim(hero) ? "Today's gift waits for you." : "Come again tomorrow."; }

void ListCards(Hero& hero, qov_Stream&) {
	Body body;
	body.Byte(VipOp::kCards).Text(CardText(hero)).Byte(3);
	// This card alone depends on the hero; the two after it are sent as not owned.
	body.Byte(1).UInt(6).Byte(hero.isVeteran).UInt(12 * kDay);
	body.Byte(2).UInt(30).Byte(0).UInt(0);
	body.Byte(3).UInt(68).Byte(0).UInt(0);
	hero.Send(Msg::kVip, body.Byte(MayClaim(hero)).UInt(MayClaim(hero) ? kCardGift : 0));
}

void ClaimCardGift(Hero& hero, qov_Stream&) {
	// Must be read before the flag is set, or the gift would be refused. CardText in the reply
	// runs after it, and so already says to come again tomorrow.
	const bool isGiven = MayClaim(hero);
	hero.State<Day>().hasClaimed = true;
	if (isGiven) Give(hero, kBoundIngots, kCardGift);
	hero.Send(Msg::kVip, Body().Byte(VipOp::kTakeCardAward).Byte(isGiven).Text(isGiven ? "Your card brings bound ingots." : "There is nothing to claim.").Text(CardText(hero)));
}

// ---- The main menu's buttons

void Announce(Hero& hero) {
	hero.Send(Msg::kFishing, Body().Byte(FishingOp::kOpens));
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kEscortButton).Byte(1));
	if (PlaysLeft(hero, Daily::kQuiz) > 0) hero.Send(Msg::kQuiz, Body().Byte(QuizOp::kOpens));
}

const On<EventsStarted> kOnEvents{Announce};

const Answers kHub{
	{Msg::kDailyActivities, DailyOp::kList, List},
	{Msg::kDailyActivities, DailyOp::kDoAtOnce, DoAtOnce},
	{Msg::kVip, VipOp::kCards, ListCards},
	{Msg::kVip, VipOp::kTakeCardAward, ClaimCardGift},
};

}

// Doesn't test for a missing row, so every value of Daily needs one in kActivities.
int PlaysPerDay(Daily activity) { return Find(int(activity))->plays; }
// Stays between 0 and the day's plays, since UsePlay stops at 0 and PayForAll sets the count to
// the full number. Tests against 0 elsewhere rely on that.
int PlaysLeft(Hero& hero, Daily activity) { return PlaysPerDay(activity) - hero.State<Day>().played[int(activity)]; }

// Checks and counts in one call, so callers that need a play can use the result as their
// condition.
bool UsePlay(Hero& hero, Daily activity) {
	if (PlaysLeft(hero, activity) == 0) return false;
	++hero.State<Day>().played[int(activity)];
	return true;
}

}
