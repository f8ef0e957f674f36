/*
 * Shows who holds the tower's seats and lets the player fight for one. Opening the window sends a
 * query for the lords; ShowSeats takes the list, rebuilds the figures and shows the value and
 * awards of the first seat. A touch in the scene shows another seat, and the button asks a
 * question before the seat's index is sent.
 */
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "control/kit/Figures.h"
#include "data/Texts.h"
#include "net/battle/Tower.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {

constexpr int kTakeSeat = 105;
// In the scene.
enum {
	kBackground = 4,
	kSeatValue = 5,
	// A seat's figure has this tag plus the seat's index, so the third seat has 557. Removing and
	// marking both rely on it.
	kFirstLord = 555
};
const struct {
	Point feet;
	Point area; // its lower left corner
	int value;
} kSeats[TowerSeat::kCount] = {
	{{185, 80}, {150, 80}, 20},
	{{430, 198}, {328, 145}, 60},
	{{190, 270}, {160, 260}, 100},
	{{565, 370}, {525, 360}, 100},
	{{350, 490}, {316, 480}, 200},
};
constexpr Size kSeatArea{100, 110};
enum {
	kTextNotInTeamHere = 19006,
	kTextBeforeFloor = 19007,
	kTextAfterFloor = 19008,
	kTextSeatValue = 19009,
	kTextLordOfFloor = 27708
};
constexpr int kQuestionZ = 200;

}

ClimbTowerBazhuLayer* ClimbTowerBazhuLayer::create() { return Create<ClimbTowerBazhuLayer>(); }

bool ClimbTowerBazhuLayer::init() {
	static const Button<ClimbTowerBazhuLayer> kButtons[] = {
		{kClose, &ClimbTowerBazhuLayer::CloseWindow},
		{kTakeSeat, &ClimbTowerBazhuLayer::AskToTakeSeat},
	};
	SetButtons(kSelector, kButtons);
	if (!InitPanel(kLords)) return false;
	InScene<Sprite>(kBackground)->setPicture("UI/tongtianta_LeftBg.qelj");
	MsgDealMgr::QueryTowerInfo(TowerOp::kLords, 0);
	return true;
}

void ClimbTowerBazhuLayer::ShowSeats(std::vector<TowerSeat> seats) {
	m_seats = std::move(seats);
	for (int i = 0; i < TowerSeat::kCount; ++i) {
		// The old figure goes before the holder is checked, or a seat that has fallen empty would
		// keep its last lord.
		Scene()->removeChildByTag(kFirstLord + i);
		if (size_t(i) >= m_seats.size() || m_seats[size_t(i)].holder.id == 0) continue;
		const TowerSeat& seat = m_seats[size_t(i)];
		Node* lord = ShowHeroFigure(Scene(), seat.holder, {kSeats[i].feet, Anchor::kCentre, 5, kFirstLord + i}, {true});
		AddLabel(lord, Str(kTextLordOfFloor, seat.floor), {0, 10, Anchor::kCentre, 3}, {Style::kSmallSize, kNameColor})->setOutline(1, Style::kBlack);
	}
	m_selected = 0;
	ShowSeat(0);
}

void ClimbTowerBazhuLayer::ShowSeat(int seat) {
	InScene<Label>(kSeatValue)->setText(Str(kTextSeatValue, kSeats[seat].value));
	// A seat that the list lacks gets an empty list, which clears the awards of the seat shown
	// before.
	ShowAwards(size_t(seat) < m_seats.size() ? m_seats[size_t(seat)].awardIds : std::vector<int>());
	MarkFigure(kFirstLord + seat);
}

// An empty seat shows its awards, but there is nobody to fight.
void ClimbTowerBazhuLayer::SceneTouched(Point point) {
	for (int i = 0; i < TowerSeat::kCount && size_t(i) < m_seats.size(); ++i) {
		if (!Rect(kSeats[i].area, kSeatArea).contains(point)) continue;
		if (m_seats[size_t(i)].holder.id != 0) m_selected = i;
		return ShowSeat(i);
	}
}

void ClimbTowerBazhuLayer::AskToTakeSeat() {
	Click();
	if (IsInTeam()) return Tip(kTextNotInTeamHere);
	// Until the seats have come the list is empty, so even index 0 stops here and nothing is
	// asked.
	if (size_t(m_selected) >= m_seats.size()) return;
	// ReskCallBack sends this copy, because ShowSeats sets m_selected back to 0.
	m_asked = m_selected;
	const std::string question = Format("%s%d%s?", Str(kTextBeforeFloor), m_seats[size_t(m_asked)].floor, Str(kTextAfterFloor));
	AskToo(question, kQuestionZ, {this, &ClimbTowerBazhuLayer::ReskCallBack}, {});
}

void ClimbTowerBazhuLayer::ReskCallBack() { MsgDealMgr::QueryTowerInfo(TowerOp::kTakeSeat, m_asked); }
