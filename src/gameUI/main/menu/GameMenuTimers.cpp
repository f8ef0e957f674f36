/*
 * Hangs countdowns on buttons, banners and the guild battle's board, and cleans up when they run
 * out. A setter turns seconds into a Deadline and adds a timer with a display type; on expiry many
 * of them come back through TimerCallBack, which calls the same setter in its off form. The off
 * branch therefore serves both as cancellation and as normal end. Children are found again by tag,
 * so tags shared between a timer and something else decide what gets removed. The dice board's
 * wait lives in the world store, so it outlasts the menu.
 */
#include "control/kit/Countdown.h"
#include "control/kit/Marks.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "control/text/AysLabel.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/text/TimerLabel.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/battle/Dungeon.h"
#include "shell/LuaMgr.h"
#include <algorithm>

// Countdowns. Each is a child of what it belongs to, and goes with that.

using namespace engine;
using namespace MenuButton;
using namespace MenuChild;
using namespace MenuRules;

namespace {

enum {
	kTextBattleBeginsIn = 14821,
	kTextBattleHasBegun = 14822,
	kTextClaim = 14823,
	kTextTrialEndsIn = 14827,
	kTextBattleValue = 14828,
	kTextMultiplier = 26523,
	kTextServerBossIn = 27911,
};

// Display types. Several look alike: each countdown has its own, by which TimerCallBack knows it.
enum Clock {
	// These values are cases of one switch, so a new countdown needs a number not yet taken here,
	// including those borrowed from TimerLabel.
	kServerBossClock = TimerLabel::kSeconds,
	kDiceBoardClock = TimerLabel::kClock,
	kOnlineGiftClock = 4,
	kMultiplierClock = 5,
	kBannerClock = TimerLabel::kUnits,
	kGuildBattleClock = 7,
	kLockClock = 9,
	kSwornRequestClock = 11,
	kSkyBookClock = 12,
};

constexpr int kTimerZ = 10;
constexpr TimerLook kSmall{16}, kThin{Style::kTextSize, Style::kYellow, 0.5f};

Spot OnMiddleOf(const Node* button, int tag) { return {Middle(button), Anchor::kCentre, kTimerZ, tag}; }
// A banner's timer has the tag just below the banner's own, so that number must stay free.
constexpr int TimerOf(int banner) { return banner - 1; }

void RemoveBanner(Node* menu, int tag) {
	menu->removeChildByTag(tag);
	menu->removeChildByTag(TimerOf(tag));
}

void AddClaim(Node* button, const Spot& spot) {
	Put(button, CEffectStrokeLabel::create(Str(kTextClaim), GetGlobalFontName(), Style::kSmallSize, 0.5f, Style::kYellow, Style::kBlack), spot);
	ShowDot(button, true);
}

void ShowStatus(Node* button, const std::string& text, float width, Point at) {
	ReplaceText(button, text, {width, Style::kTextSize, Style::kYellow}, at, 1, kStatus);
}

std::string MultiplierText(int type) {
	// Types count from 1: type 2 gives 5, types 3 and 4 both give 10, and 0 or 7 gives an empty
	// text.
	static const int kTimes[] = {2, 5, 10, 10, 20, 50};
	return type >= 1 && type <= int(std::size(kTimes)) ? Str(kTextMultiplier, kTimes[type - 1]) : "";
}

}

// Called when a timer has run out. Zero seconds or false is the off form of the method called.
void GameMenu::TimerCallBack(int displayType, int tag) {
	switch (displayType) {
	case kServerBossClock: return ShowMsBossTimer(0);
	case kDiceBoardClock: return setAdvaceTiming(false, 0);
	case kOnlineGiftClock: return setOnlineTiming(false, 0);
	case kMultiplierClock: return setManyTimesExp(false, 0);
	// Two banners share this display type, so the timer's tag tells them apart. The tag is that of
	// the timer, not of the banner, hence TimerOf.
	case kBannerClock: return RemoveBanner(this, tag == TimerOf(kContestBanner) ? kContestBanner : kTournamentBanner);
	case kGuildBattleClock: return UpdateFactionWarTimer(0);
	case kLockClock: return setLockTime(false, 0);
	case kSwornRequestClock: return TurnOnAskJieYiButton(false);
	case kSkyBookClock: return RemoveMenuItemByTag(kSkyBook);
	}
}

// ---- On buttons

void GameMenu::setManyTimesExp(bool on, float seconds) {
	// Timer, plate and number have three tags in a row. The off branch removes all three, so a
	// further child must be added there too.
	constexpr int kPlate = kBadge + 1, kTimes = kBadge + 2;
	CMainMenu& store = MenuStore();
	if (!on) {
		store.manyTimesExpEnd = {}; // its kind stays: what the battle that runs brings may still be of it
		for (int child : {int(kBadge), kPlate, kTimes}) RemoveFromButton(kHook, child);
		return;
	}
	Node* button = FindButton(kHook);
	if (!button) return;
	const Size size = button->size();
	AddTimer(button, Deadline::In(Truncate(seconds)), kMultiplierClock, {size.width / 2, size.height / 4, Anchor::kCentre, kTimerZ, kBadge}, {this, &GameMenu::TimerCallBack});
	AddPicture(button, "UI/beishuBg.qelp", {size.width - 10, size.height - 10, Anchor::kCentre, kTimerZ, kPlate});
	// Lies above the plate, at 13 against 10, or the plate could cover the number.
	AddLabel(button, MultiplierText(store.manyTimesExpType), {size.width - 12, size.height - 5, Anchor::kCentre, 13, kTimes}, {15, Style::kWhite});
}

void GameMenu::setOnlineTiming(bool on, int seconds) {
	Node* gift = FindButton(kOnlineGift);
	Node* welfare = FindButton(kWelfare);
	// Less than a second counts as over: the countdown gives way to the claim. Either button may
	// be missing, so each is served for itself.
	if (!on || seconds < 1) {
		RemoveFromButton(kOnlineGift, kTimer);
		if (gift) AddClaim(gift, {15, Middle(gift).y, Anchor::kLeft, 2, kClaim});
		// On this button the claim has the timer's tag, so RemoveOnlineTimeLabel takes off
		// whichever of the two is there.
		if (welfare) AddClaim(welfare, {Middle(welfare), Anchor::kCentre, 2, kTimer});
		return;
	}
	// Both buttons share one deadline, so their countdowns agree.
	const Deadline end = Deadline::In(seconds);
	RemoveFromButton(kOnlineGift, kMarkTag);
	RemoveFromButton(kOnlineGift, kClaim);
	if (gift) AddTimer(gift, end, kOnlineGiftClock, OnMiddleOf(gift, kTimer), {this, &GameMenu::TimerCallBack}, kSmall);
	if (welfare) AddTimer(welfare, end, kOnlineGiftClock, OnMiddleOf(welfare, kTimer), {this, &GameMenu::TimerCallBack});
}

void GameMenu::RemoveOnlineTimeLabel() { RemoveFromButton(kWelfare, kTimer); }

void GameMenu::CheckKuaFuDuoBaoTimer(float) {
	constexpr int kWarning = 1800; // seconds before an opening
	const Node* button = FindButton(kServerTreasure);
	// Runs every two seconds once the button is there. A timer already on it is left to finish.
	if (!button || button->childByTag(kTimer)) return;
	// The table is read only while the list is empty, so once it has been filled the script isn't
	// asked again.
	if (m_kuaFuDuoBaoTimes.empty()) LuaMgr::GetInstance()->executeReadLuaTable("GVar_KuaFuDuoBao_KjTimeTab", m_kuaFuDuoBaoTimes);
	const int64_t now = WorldStore().clock.Date();
	// The first opening in table order that lies less than 1800 seconds ahead gets the countdown.
	// At 10000, an opening at 9000 is past, and one at 11500 gives 1500 seconds.
	for (int opening : m_kuaFuDuoBaoTimes)
		if (opening > now && opening - now < kWarning) return setKuaFuDuoBaoTiming(true, int(opening - now));
}

void GameMenu::setKuaFuDuoBaoTiming(bool, int seconds) {
	if (Node* button = FindButton(kServerTreasure))
		AddTimer(button, Deadline::In(seconds), TimerLabel::kClock, OnMiddleOf(button, kTimer), {this, &GameMenu::RemoveKuaFuDuoBaoTiming}, kSmall);
}

// With the timer gone, the next check is free to pick a later opening.
void GameMenu::RemoveKuaFuDuoBaoTiming() { RemoveFromButton(kServerTreasure, kTimer); }

void GameMenu::setAdvaceTiming(bool on, int seconds) {
	constexpr int kDiceBoardLevel = 28;
	CWorld& world = WorldStore();
	// A running countdown means not ready. When it ends, readiness is kept if it was there, or
	// else gained from level 28.
	world.isRushGateReady = !on && (world.isRushGateReady || MyHero().level >= kDiceBoardLevel);
	// The old hidden timer goes first, so a new wait doesn't run beside it.
	removeChildByTag(kDiceBoardTimer);
	TurnOnChuangGuanBtn(!on);
	if (on) {
		world.rushGateRest = Deadline::In(seconds);
		AwaitDiceBoard();
	} else if (FindButton(kDiceBoard)) {
		// If the button was refused, the finished deadline stays in the store, and AwaitDiceBoard
		// tries again from it.
		world.rushGateRest.reset(); // this map may have no such button, but the next one
	}
}

// Nobody sees this timer; it only brings the button back.
void GameMenu::AwaitDiceBoard() {
	const std::optional<Deadline>& rest = WorldStore().rushGateRest;
	// A deadline may have passed before this menu came to look at it. The call made here never
	// leads back to this method, so it can't loop.
	if (rest && rest->IsOver()) return setAdvaceTiming(false, 0);
	// Hangs on the menu itself, because the dice board's button is away while the wait lasts.
	if (rest) AddTimer(this, *rest, kDiceBoardClock, {0, 0, Anchor::kCentre, kTimerZ, kDiceBoardTimer}, {this, &GameMenu::TimerCallBack})->setVisible(false);
}

// ---- The guild battle's board

Node* GameMenu::GuildBattleBoard() {
	MenuItem* board = FindButton(kGuildBattleTimer);
	if (board) board->clearPressAnimation();
	return board;
}

void GameMenu::UpdateFactionWarTimer(int seconds) {
	Node* board = GuildBattleBoard();
	if (!board) return;
	if (seconds < 1) {
		// Looked up by type, since UpdateFactionWarVal puts a picture under the same tag, and that
		// one has to stay.
		if (Node* timer = board->childByTag<TimerLabel>(kBadge)) timer->removeFromParent();
		return ShowStatus(board, Str(kTextBattleHasBegun), 125, {55, 40});
	}
	ShowStatus(board, Str(kTextBattleBeginsIn), 125, {10, 40});
	AddTimer(board, Deadline::In(seconds), kGuildBattleClock, {160, 27, Anchor::kCentre, kTimerZ, kBadge}, {this, &GameMenu::TimerCallBack}, {Style::kTextSize, Style::kRed});
}

void GameMenu::UpdateFactionWarVal(int value) {
	Node* board = GuildBattleBoard();
	if (!board) return;
	ShowStatus(board, Str(kTextBattleValue, value), 150, {20, 40});
	// Added only if the tag is free, so repeated values don't stack pictures, and a countdown
	// still there isn't joined by one.
	if (!board->childByTag(kBadge)) AddPicture(board, "wenhao.qelp", {170, 25, Anchor::kCentre, 1, kBadge});
}

// ---- Buttons that come with one

void GameMenu::TurnOnZhiGouButton(bool on) {
	Node* button = Switch(kDirectPurchase, on);
	if (!button) return;
	AddLoop(button, "UI/zhigoubox", {42, 50, Anchor::kCentre, kTimerZ, kBadge}, 0.2f);
	Node* plate = AddPicture(button, "cmpl_sjdk.qelp", {42, 42, Anchor::kCentre, kTimerZ, kBadge + 1});
	constexpr TimerLook kPlain{Style::kSmallSize, Style::kWhite, 0};
	// The timer belongs to the plate and goes with it. Without an end in the store a default
	// Deadline is used.
	AddTimer(plate, MenuStore().zhiGouEnd.value_or(Deadline()), TimerLabel::kMinutes, {43, 14, Anchor::kCentre, 1, 1}, {this, &GameMenu::ZhigouButtonCallBack}, kPlain);
}

void GameMenu::ZhigouButtonCallBack(int, int) { TurnOnZhiGouButton(false); }

void GameMenu::TurnOnMarriageStartBtn(bool on, int seconds) {
	Node* button = Switch(kWeddingStart, on);
	// Without seconds the button comes bare. When the timer ends, StartMarriageCallBack removes
	// only the timer and the button stays.
	if (button && seconds > 0) AddTimer(button, Deadline::In(seconds), TimerLabel::kUnits, {40, 0, Anchor::kCentre, kTimerZ, kBadge}, {this, &GameMenu::StartMarriageCallBack}, kThin);
}

void GameMenu::StartMarriageCallBack() { RemoveFromButton(kWeddingStart, kBadge); }

void GameMenu::TurnOnAskJieYiButton(bool on, int, const char*, int, const char*, int) {
	constexpr int kTimeToAnswer = 60;
	// The request lasts 60 seconds; then TimerCallBack turns the button off again, as a refusal by
	// silence.
	if (Node* button = Switch(kSwornRequest, on)) AddTimer(button, Deadline::In(kTimeToAnswer), kSwornRequestClock, OnMiddleOf(button, kLifetime), {this, &GameMenu::TimerCallBack});
}

void GameMenu::TurnOnLingShuButton(bool shown, int seconds) {
	// Here the countdown is the button's lifetime: when it ends, TimerCallBack removes the button
	// itself.
	Node* button = Switch(kSkyBook, true, shown);
	AddTimer(button, Deadline::In(seconds), kSkyBookClock, OnMiddleOf(button, kLifetime), {this, &GameMenu::TimerCallBack});
}

// ---- Beside the buttons

void GameMenu::setLockTime(bool on, float seconds) {
	constexpr int kZ = 500;
	// Removing first serves both turning off and a repeated turning on. It also clears them when
	// the scores button is gone.
	removeChildByTag(kLockIcon);
	removeChildByTag(kLockTimer);
	const Node* scores = FindButton(kScores);
	if (!on || !scores) return;
	// Stands to the left of the scores button: with that at x 800 and 100 wide, the icon's centre
	// is at 695.
	const Node* icon = AddPicture(this, "mianzhan_Icon.qelp", {scores->position().x - scores->size().width - 5, 600, Anchor::kCentre, kZ, kLockIcon});
	const Point below = icon->position() - Point{0, Middle(icon).y + 5};
	AddTimer(this, Deadline::In(Truncate(seconds)), kLockClock, {below, Anchor::kCentre, kZ, kLockTimer}, {this, &GameMenu::TimerCallBack}, {Style::kTextSize, Style::kWhite});
}

// Without seconds the text stands alone.
void GameMenu::ShowBanner(int tag, const std::string& text, float y, int seconds, int displayType, float gap) {
	// Placed only afterwards, since the width needed for centring is known once the text is set.
	// With a design width of 900, a text of 300 starts at 300.
	AysLabel* label = ReplaceText(this, text, {450, Style::kTextSize, Style::kYellow}, {}, kTimerZ, tag);
	const float width = label->textRect().width;
	label->setPosition(InMiddle({(Style::kDesignWidth - width) / 2, y}));
	// Measured from the label's final position, so it has to follow setPosition; the gap is
	// counted from the end of the text.
	const Spot behind{label->position() + Point{width + gap, -15}, Anchor::kCentre, kTimerZ, TimerOf(tag)};
	if (seconds > 0) AddTimer(this, Deadline::In(seconds), displayType, behind, {this, &GameMenu::TimerCallBack}, kThin);
}

void GameMenu::ShowXJDHTimer(int, const std::string& text, int seconds) {
	// The old pair goes in any case. Zero seconds still shows the text, without a timer; only a
	// negative number shows nothing.
	RemoveBanner(this, kContestBanner);
	if (seconds >= 0) ShowBanner(kContestBanner, text, 570, seconds, kBannerClock, 50);
}

void GameMenu::ShowWWDXTimer(int, const std::string& text, int seconds) {
	RemoveBanner(this, kTournamentBanner);
	// Unlike the contest's banner, this one disappears at zero too.
	if (seconds > 0) ShowBanner(kTournamentBanner, text, 570, seconds, kBannerClock, 50);
}

void GameMenu::ShowMsBossTimer(int seconds) {
	// TimerCallBack passes 0 when the countdown ends, which stops after this removal.
	RemoveBanner(this, kServerBossBanner);
	if (seconds > 0) ShowBanner(kServerBossBanner, Str(kTextServerBossIn), 500, seconds, kServerBossClock, 25);
}

// ---- The trial

void GameMenu::StartTrialCountdown(int seconds) {
	constexpr int kTextTag = 10;
	Node* banner = AddPicture(this, "UI/BattleVectoryBkg.qelp", {Middle(this), Anchor::kCentre, 100, kTrialBanner});
	Label* text = AddLabel(banner, "", {Middle(banner), Anchor::kCentre, 0, kTextTag}, {Style::kTextSize, Style::kYellow});
	// At least one second is counted, so zero or a negative number also ends through EndTrial. The
	// label starts empty and gets its text from the function given here.
	ShowCountdown(text, Deadline::In(std::max(seconds, 1)), [](int left) { return Str(kTextTrialEndsIn, left); }, {this, &GameMenu::EndTrial});
}

// Takes the banner away before asking to leave, so it doesn't stand there while the request is
// under way.
void GameMenu::EndTrial() {
	removeChildByTag(kTrialBanner);
	MsgDealMgr::QueryCopyExit();
}
