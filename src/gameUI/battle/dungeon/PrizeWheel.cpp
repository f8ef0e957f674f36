/*
 * Lays the prizes out in a circle, turns an arrow to the one that the award names and then calls
 * the stopped callback. init places the cells and notes the prize's angle; Turn starts from the
 * button, or at once if the button can't be made. ShowPrize follows the arrow's last move and
 * reports when its effect is over, or directly if no cell holds the prize.
 */
#include "gameUI/battle/dungeon/PrizeWheel.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Once.h"
#include "data/ItemMgr.h"
#include "engine/Action.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "net/battle/Dungeon.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include <cmath>
#include <utility>

using namespace engine;

namespace {

constexpr Point kAxle{400, 240};
constexpr Point kDiscMiddle{260, 260};
constexpr double kRadius = 150;
constexpr int kFirstAngle = 113, kCellAngle = 45; // clockwise from the left
constexpr int kSoundTurning = 31;

void GrowIn(Node* node) {
	node->setScale(0);
	node->runAction(action::sequence({action::scaleTo(0.25f, 1.4f), action::scaleTo(0.25f, 1)}));
}

// The award's lists may be shorter than its ids; a missing kind or count reads as 0.
int At(const std::vector<int>& list, size_t index) { return index < list.size() ? list[index] : 0; }

}

std::string PrizeWheel::EggPicture(int quality) { return Format("CopyRes/petegg%d.qelp", quality); }

bool PrizeWheel::init(const CopyAwardData& award, const std::string& title, const Callback<>& stopped) {
	if (!Node::init()) return false;
	m_stopped = stopped;
	m_enlargesPrize = award.kind == DungeonOp::kDrawAward;
	m_disc = AddPicture(this, "CopyRes/CopyPetBkg.qelp", {kAxle});
	AddCells(award);
	GrowIn(m_disc);
	GrowIn(AddPicture(this, title, {400, 475}));
	AddPicture(this, "CopyRes/CopyPetExtract_Bkg.qelp", {400, 235});
	m_arrow = AddPicture(this, "CopyRes/CopyPetArrow.qelp", {kAxle, {0.5f, 0.327f}, 1});
	GrowIn(m_arrow);

	m_menu = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft, 3});
	if (MenuItem* button = Put(m_menu, MenuItem::create("CopyRes/CopyPetExtract_Nor.qelp", "CopyRes/CopyPetExtract_Sel.qelp"), {kAxle})) {
		button->setCallback({this, &PrizeWheel::Turn});
		GrowIn(button);
	} else {
		Turn();
	}
	return true;
}

void PrizeWheel::setPriority(int priority) {
	Node::setPriority(priority);
	// The menu is made in init, so this must not be called before it.
	m_menu->setPriority(priority);
}

void PrizeWheel::AddCells(const CopyAwardData& award) {
	for (size_t cell = 0; cell < Prize::kCells; ++cell) {
		const int angle = kFirstAngle + kCellAngle * int(cell);
		const double radians = angle * M_PI / 180;
		// Cell 0 at 113 degrees lies 58 to the right and 138 up, at {318, 398}: just right of the
		// top.
		const Point place = kDiscMiddle + Point{float(int(-std::cos(radians) * kRadius)), float(int(std::sin(radians) * kRadius))};
		AddPicture(m_disc, "UI/objectFrame_hui.qelp", {place});
		if (cell >= award.ids.size()) continue;
		// For a pet the count holds its quality, which picks the egg's picture.
		const bool isPet = At(award.prizeKinds, cell) == Prize::kPet;
		Sprite* picture = AddPicture(m_disc, isPet ? EggPicture(At(award.counts, cell)) : ItemMgr::PictureFile(award.ids[cell]), {place, Anchor::kCentre, 1});
		// If the prize's id occurs twice, the first cell with it is where the arrow stops.
		if (m_prize || award.ids[cell] != award.prize) continue;
		m_prize = picture;
		// The arrow starts upright, which is 90 degrees in this count: it turns 23 degrees for
		// cell 0 and 68 for cell 1.
		m_prizeAngle = float(angle - 90);
	}
}

void PrizeWheel::Turn() {
	if (std::exchange(m_hasTurned, true)) return;
	using namespace action;
	// Four full turns, each slower than the last, then the rest at 180 degrees a second.
	m_arrow->runAction(sequence({rotateBy(0.2f, 360), rotateBy(0.25f, 360), rotateBy(0.3f, 360), rotateBy(0.35f, 360),
		rotateBy(m_prizeAngle / 180, m_prizeAngle), call(this, &PrizeWheel::ShowPrize)}));
	SoundMgr::GetInstance()->PlayEffect(kSoundTurning);
}

void PrizeWheel::ShowPrize() {
	if (!m_prize) return Report();
	if (m_enlargesPrize) m_prize->runAction(action::scaleTo(0.5f, 1.5f));
	PlayOnce(m_disc, "CopyRes/ridioline", {m_prize->position(), Anchor::kBottomLeft}, {0, 0.1f, {this, &PrizeWheel::Report}})->setScale(2);
}
