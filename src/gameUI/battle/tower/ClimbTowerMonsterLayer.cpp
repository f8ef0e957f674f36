/*
 * Shows a floor of the tower with its attempts, awards and at most two monsters, and sends what
 * the player decides about it. init asks for the floor; ShowFloor then fills the scene and keeps
 * the floor, the attempts left and the number of monsters, which the buttons check before they
 * send anything. Only the first monster can be challenged, as the second belongs to the next
 * floor.
 */
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "data/Texts.h"
#include "data/records/Tower.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "net/battle/Tower.h"
#include "world/characters/MonsterNode.h"
#include <iterator>

using namespace engine;

namespace {

enum {
	kOpenLords = 101,
	kChallenge = 102,
	kReset = 103,
	kSecondAction = 104
};
// In the scene.
enum {
	kBackground = 5,
	kHeading = 50,
	kFirstMonster = 320
};
// The place is the tag of the scene's node that lends its position, while the tag is that of the
// number itself.
struct Number {
	int place, tag, digits;
	Point anchor;
};
constexpr Number kAttemptsLeft{40, 150, Digits::kPlain, Anchor::kCentre}, kAttempts{42, 151, Digits::kPlain, Anchor::kCentre}, kFloorNumber{4, 100, 19, Anchor::kBottomLeft};
const struct {
	Point feet;
	Rect area;
} kMonsters[] = {{{565, 295}, {510, 290, 100, 100}}, {{290, 434}, {240, 430, 100, 100}}};
constexpr int kMonsterPlaces = int(std::size(kMonsters));
enum {
	kTextNotInTeamHere = 19000,
	kTextNoMonster = 19001,
	kTextLowerFloorFirst = 19002,
	kTextNothingToReset = 19003,
	kTextNoResetsLeft = 19004,
	kTextReset = 19005
};
constexpr float kAfterChallenge = 3; // seconds in which the second action isn't taken
constexpr int kQuestionZ = 100;

}

ClimbTowerMonsterLayer* ClimbTowerMonsterLayer::create() { return Create<ClimbTowerMonsterLayer>(); }

bool ClimbTowerMonsterLayer::init() {
	static const Button<ClimbTowerMonsterLayer> kButtons[] = {
		{kClose, &ClimbTowerMonsterLayer::CloseWindow},
		{kOpenLords, &ClimbTowerMonsterLayer::OpenLords},
		{kChallenge, &ClimbTowerMonsterLayer::Challenge},
		{kReset, &ClimbTowerMonsterLayer::AskToReset},
		{kSecondAction, &ClimbTowerMonsterLayer::SecondAction},
	};
	SetButtons(kSelector, kButtons);
	if (!InitPanel(kFloor)) return false;
	InScene<Node>(kHeading)->setColor(Style::kPale);
	InScene<Sprite>(kBackground)->setPicture("UI/tongtian_leftBgSelf.qelj");
	ShowHeroFigure(Scene(), MyHero(), {200, 115}, {true, true});
	MsgDealMgr::QueryTowerInfo(TowerOp::kFloor, 0);
	return true;
}

// ---- The floor

void ClimbTowerMonsterLayer::ShowFloor(const TowerFloor& floor) {
	m_floor = floor.floor;
	m_attemptsLeft = floor.AttemptsLeft();
	m_monsters = int(floor.monsters.size());
	const auto show = [this](const Number& number, int value) { ShowDigits(Scene(), value, number.digits, {InScene<Node>(number.place)->position(), number.anchor, 5, number.tag}); };
	show(kAttemptsLeft, m_attemptsLeft);
	show(kAttempts, floor.attempts);
	show(kFloorNumber, m_floor);
	ShowAwards(floor.awardIds);
	ShowMonsters(floor);
	// The former choice may not exist on the new floor, so the first monster is chosen again.
	SelMonster(0);
}

void ClimbTowerMonsterLayer::ShowMonsters(const TowerFloor& floor) {
	// Both places are cleared first, since the new floor may have fewer monsters than the last.
	for (int i = 0; i < kMonsterPlaces; ++i) Scene()->removeChildByTag(kFirstMonster + i);
	for (int i = 0; i < kMonsterPlaces && i < m_monsters; ++i) {
		const TowerFloor::Monster& monster = floor.monsters[size_t(i)];
		Node* figure = ShowPetModel(Scene(), monster.model, 0, {kMonsters[i].feet, Anchor::kCentre, 2, kFirstMonster + i});
		// A figure that can't be made ends the loop, so a missing first monster leaves the second
		// place empty too.
		if (!figure) return;
		AddPicture(figure, "UI/shadow.qelp", {0, 0, Anchor::kCentre, -1});
		AddLabel(figure, monster.name, {0, -10, {0.5f, 1}, 2}, {Style::kTextSize, kNameColor})->setOutline(1, Style::kBlack);
		if (i == 0) AddPicture(figure, "UI/tiaozhankuang.qelp", {0, 140, Anchor::kCentre, 1});
	}
}

// The mark is hidden when the place has no figure, though the place still counts as selected.
void ClimbTowerMonsterLayer::SelMonster(int monster) {
	m_selected = monster;
	MarkFigure(kFirstMonster + monster);
}

void ClimbTowerMonsterLayer::SceneTouched(Point point) {
	for (int i = 0; i < kMonsterPlaces; ++i) {
		if (!kMonsters[i].area.contains(point)) continue;
		SelMonster(i);
		// A touch chooses and challenges at once. Challenge itself sorts out the places that can't
		// be fought.
		return Challenge();
	}
}

// ---- Buttons

void ClimbTowerMonsterLayer::OpenLords() {
	Click();
	// The lords' window takes off one more in its own setPriority: from a panel at -131 it gets
	// -132 and settles at -133, ahead of this one.
	if (auto* lords = OpenWindow<ClimbTowerBazhuLayer>()) lords->setPriority(priority() - 1);
}

void ClimbTowerMonsterLayer::Challenge() {
	Click();
	// The second place is never fought. With two monsters on show a touch there gives the tip;
	// with one, 1 > 1 fails and nothing is said.
	if (m_selected > 0) {
		if (m_monsters > m_selected) Tip(kTextLowerFloorFirst);
		return;
	}
	if (IsInTeam()) return Tip(kTextNotInTeamHere);
	if (m_monsters == 0) return Tip(kTextNoMonster);
	MsgDealMgr::QueryTowerInfo(TowerOp::kChallenge, 0);
	m_isJustChallenged = true;
	// When the time is up, OnLeftTimeCallback clears the flag and SecondAction sends again.
	scheduleOnce(&ClimbTowerMonsterLayer::OnLeftTimeCallback, kAfterChallenge);
}

void ClimbTowerMonsterLayer::AskToReset() {
	Click();
	// The floor is 0 until ShowFloor has run, so no reset can be asked for before the floor is
	// known.
	if (m_floor == 0) return Tip(kTextNothingToReset);
	if (m_attemptsLeft < 1) return Tip(kTextNoResetsLeft);
	// Nothing is sent yet; ResetCallback does that when the player agrees.
	AskToo(Str(kTextReset), kQuestionZ, {this, &ClimbTowerMonsterLayer::ResetCallback}, {});
}

void ClimbTowerMonsterLayer::ResetCallback() { MsgDealMgr::QueryTowerInfo(TowerOp::kReset, 0); }

void ClimbTowerMonsterLayer::SecondAction() {
	Click();
	if (!m_isJustChallenged) MsgDealMgr::QueryTowerInfo(TowerOp::kFloorAction, 0);
}
