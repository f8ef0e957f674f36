/*
 * Offers two buttons, one for each formation, and passes the number of the pressed one to the
 * callback. The button ids are the formation numbers 0 and 1, so OnMenuClick can hand its argument
 * straight on. A touch that reaches the popup itself closes it without calling back.
 */
#include "gameUI/pet/window/PetChooseZhanZhen.h"
#include "control/kit/Place.h"
#include "data/Texts.h"

using namespace engine;

namespace {

constexpr int kTextFirstFormation = 28277, kTextSecondFormation = 28278;
constexpr int kFormations = 2;
constexpr Point kMiddle{Style::kDesignWidth / 2 + 90, Style::kDesignHeight / 2 - 150};
constexpr float kButtonStep = 50;
constexpr const char* kSelector = "onMenuClick";

}

PetChooseZhanZhen* PetChooseZhanZhen::create() { return Create<PetChooseZhanZhen>(); }

// Any number but 0 gets the second name.
const std::string& PetChooseZhanZhen::NameOf(int formation) { return Str(formation == 0 ? kTextFirstFormation : kTextSecondFormation); }

bool PetChooseZhanZhen::init() {
	static const Button<PetChooseZhanZhen> kButtons[] = {{0, kFormations - 1, &PetChooseZhanZhen::OnMenuClick}};
	if (!LayerEx::init()) return false;
	SetButtons(kSelector, kButtons);
	frames().addSheet("ccb_res/tishiScreen10.plist", "ccb_res/tishiScreen10.qelp");
	frames().addSheet("ccb_res/cm_button.plist", "ccb_res/cm_button.qelp");
	setTouchEnabled(true);
	setPriority(-140);

	AddPanel(this, "tishi_dikuang2.qelp", {144, 115}, kMiddle);
	Menu* menu = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft, 10});
	FollowPriority(menu);
	for (int formation = 0; formation < kFormations; ++formation) {
		// The pair is centred on kMiddle: formation 0 gets an offset of 25 and formation 1 one of
		// -25.
		const Point at = kMiddle + Point{0, kButtonStep / 2 - kButtonStep * float(formation)};
		if (MenuItem* button = AddButton(menu, kSelector, formation, "cm_competeBtn.qelp", at, 1)) AddCaption(button, NameOf(formation));
	}
	return true;
}

void PetChooseZhanZhen::OnMenuClick(int formation) {
	// The callback comes first, as the removal may destroy the popup and m_chosen with it. It must
	// be set before a button can be pressed.
	m_chosen(formation);
	removeFromParent();
}

bool PetChooseZhanZhen::touchBegan(const Touch&) {
	removeFromParent();
	return true;
}
