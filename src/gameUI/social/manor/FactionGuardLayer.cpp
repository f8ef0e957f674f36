/*
 * Shows one guard's post and sends the requests of its buttons. IsInYard() picks the form: hiring
 * in a yard, otherwise viewing, taking and leaving the post. UpdateLayerInfo either shows the lock
 * panel, ignores data about another post, or redraws the post panel and notes in m_isGuarded
 * whether Hire may go on. SetPost has to come first, since both the comparison and the requests go
 * by m_post.
 */
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Marks.h"
#include "control/text/RichText.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "net/ScriptCalls.h"
#include "net/social/Manor.h"
#include "world/manor/PlantRules.h"

using namespace engine;

namespace {

enum { // the layout's two panels
	kPost = 0,
	kLock = 100
};
// Tags are looked up inside one panel, so both panels can use the same ones, as they do with
// kLastLine.
enum { // in them
	kPortraitPlace = 1,
	kLevelLine = 2,
	kMiddleLine = 3,
	kLastLine = 4,
	kHeading = 5,
	kPortrait = 112,
	kFirstCaption = 1001, // of the buttons from kView on
};
// These must stay consecutive, with the two for hiring last: init loops from kView to kHireSecond
// and splits them at kHireFirst.
enum {
	kView = 101,
	kTake = 102,
	kLeave = 103,
	kHireFirst = 104,
	kHireSecond = 105,
};
enum {
	kTextFree = 15212,
	kTextGuard = 26418,
	kTextGuardLevel = 26419,
	kTextGuardName = 26420,
	kTextGuild = 26421,
	kTextBeforeLevel = 26473,
	kTextAfterLevel = 26474,
	kTextTimeLeft = 26902,
	kTextPower = 28315,
	kTextHasGuard = 28316,
};
constexpr int kRichTextTag = 1, kClockTag = 100; // in the last line

}

FactionGuardLayer* FactionGuardLayer::create() { return Create<FactionGuardLayer>(); }

bool FactionGuardLayer::init() {
	static const Button<FactionGuardLayer> kButtons[] = {
		{100, &FactionGuardLayer::Close},
		{kView, &FactionGuardLayer::ViewGuard},
		{kTake, &FactionGuardLayer::TakePost},
		{kLeave, &FactionGuardLayer::LeavePost},
		{kHireFirst, kHireSecond, &FactionGuardLayer::Hire},
	};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitWindow("ccb/bangpai_guard.ccbi", {kPriority})) return false;
	for (int button = kView; button <= kHireSecond; ++button) {
		// In a yard 104 and 105 compare true with true and are shown, while 101 to 103 compare
		// false with true and are hidden; outside a yard it is the reverse.
		const bool isShown = (button >= kHireFirst) == IsInYard();
		Item(button)->setVisible(isShown);
		// The captions run parallel to the buttons: 104 has caption 1001 + 104 - 101 = 1004.
		InPanel(kPost, kFirstCaption + button - kView)->setVisible(isShown);
	}
	return true;
}

template <class T> T* FactionGuardLayer::InPanel(int panel, int tag) const { return ChildIn<T>(Child<Node>(panel), tag); }

void FactionGuardLayer::UpdateLayerInfo(const PlantGuard& guard) {
	const bool isYard = IsInYard();
	// A level equal to m_openLevel is enough: with 3 needed, 2 shows the lock and 3 doesn't.
	if (!isYard && Guilds().plantFactionLevel < guard.m_openLevel) return ShowLock(guard.m_openLevel);
	if (guard.m_index != m_post) return;

	// Everything of the previous guard is cleared first, because a free post returns below without
	// filling these lines again.
	for (int line : {kLevelLine, kMiddleLine, kLastLine}) InPanel<Label>(kPost, line)->setText("");
	for (int tag : {kRichTextTag, kClockTag}) InPanel(kPost, kLastLine)->removeChildByTag(tag);
	Child<Node>(kPost)->removeChildByTag(kPortrait);
	const HeroData& hero = guard.m_hero;
	// A hero with id 0 means that nobody stands here. This is stored before the early return, so
	// Hire also knows about a post that has become free.
	m_isGuarded = hero.id != 0;
	if (!m_isGuarded) return InPanel<Label>(kPost, kHeading)->setText(Str(kTextFree));

	// The layout's node only marks a place; the portrait is a separate child of the panel, under
	// its own tag so that the next update can remove it.
	const Point place = InPanel(kPost, kPortraitPlace)->position() + Point{-15, 115};
	const std::string picture = HeroPicture(hero.professional, hero.sex, HeroCut::kBust);
	AddPicture(Child<Node>(kPost), picture, {place, Anchor::kCentre, 1, kPortrait})->setScale(0.9f);
	InPanel<Label>(kPost, kLevelLine)->setText(Str(kTextGuardLevel) + std::to_string(hero.level));
	if (isYard)
		ShowYardGuard(guard);
	else
		ShowManorGuard(guard);
}

void FactionGuardLayer::ShowLock(int level) {
	Child<Node>(kPost)->setVisible(false);
	Child<Node>(kLock)->setVisible(true);
	InPanel<Label>(kLock, kLastLine)->setText(Format("%s%d%s", Str(kTextBeforeLevel), level, Str(kTextAfterLevel)));
}

void FactionGuardLayer::ShowManorGuard(const PlantGuard& guard) {
	InPanel<Label>(kPost, kHeading)->setText(Str(kTextGuard));
	InPanel<Label>(kPost, kMiddleLine)->setText(Str(kTextGuardName) + guard.m_hero.name);
	// The colour marks need rich text, which is why this line isn't set on the label itself.
	ShowLastLine(Str(kTextGuild) + "[c3]" + Guilds().plantFactionName + "[/c]");
}

void FactionGuardLayer::ShowYardGuard(const PlantGuard& guard) {
	InPanel<Label>(kPost, kHeading)->setText(guard.m_hero.name);
	InPanel<Label>(kPost, kMiddleLine)->setText(Str(kTextPower, guard.m_hero.zhanDouLi));
	ShowLastLine(Str(kTextTimeLeft));
	// The clock is a second child of the last line, beside the rich text, so UpdateLayerInfo has
	// to remove both tags.
	AddTimer(InPanel(kPost, kLastLine), guard.m_end, TimerLabel::kLongClock, {140, 0, Anchor::kCentre, 10, kClockTag}, {}, {Style::kTextSize, Style::kGreen});
}

void FactionGuardLayer::ShowLastLine(const std::string& text) { ReplaceText(InPanel(kPost, kLastLine), text, {155}, {0, 13}, 1, kRichTextTag); }

// The three requests read the guild and the post at the moment of the press, and none of them
// changes the dialog itself.
void FactionGuardLayer::ViewGuard() { MsgDealMgr::QueryFactionGuardInfo(ManorGuildId(), m_post, true); }
void FactionGuardLayer::TakePost() { MsgDealMgr::QueryFactionGuardSet(ManorGuildId(), m_post); }
void FactionGuardLayer::LeavePost() { MsgDealMgr::QueryFactionGuardRemove(ManorGuildId(), m_post); }

void FactionGuardLayer::Hire(int button) {
	if (m_isGuarded) return Tip(kTextHasGuard);
	// The script counts from 1: button 104 passes 1 and button 105 passes 2.
	CallScript("ShowJiaYuanGuYong", 1 + button - kHireFirst);
}
