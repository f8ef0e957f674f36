/*
 * Shows numbers as picture digits, either as a child of a node, found again by the spot's tag, or
 * inside a label under kTagInLabel. Both ways reuse the digits that are there and only change
 * their number and kind.
 */
#include "control/kit/Digits.h"
#include "control/Window.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

constexpr int kTagInLabel = 1; // where scripts look for them
constexpr int kDigitsOfIcon = -1, kLevelIcon = -1, kPowerIcon = 1;

ImageNumConsole* ShowDigits(Node* parent, int64_t value, int kind, const Spot& spot) {
	auto* digits = FindChild<ImageNumConsole>(parent, spot.tag);
	if (!digits) digits = Put(parent, ImageNumConsole::createWithNumber(0, kind, 1), spot);
	digits->setPosition(spot.at);
	digits->ShowNumber(value, kind);
	return digits;
}

Sprite* AddVipMark(Node* parent, int vipLevel, const Spot& spot) {
	constexpr int kVipDigits = 16;
	Sprite* mark = AddPicture(parent, "UI/Vip_Logo.qelp", spot);
	ShowDigits(mark, vipLevel, kVipDigits, {35, 10, Anchor::kLeft});
	return mark;
}

void ShowDigits(Label* label, int64_t value, int kind) {
	if (value < 0) return ObjectHelper::setImgNumInLabelTTF(label, -1, kind);
	// Digits are set up again if there are none or the label's text is no longer a single space;
	// ShowNumber below relies on the child this leaves in the label.
	if (!DigitsIn(label) || label->text() != " ") ObjectHelper::setImgNumInLabelTTF(label, 0, kind);
	DigitsIn(label)->ShowNumber(value, kind);
}

ImageNumConsole* DigitsIn(const Label* label) { return label->childByTag<ImageNumConsole>(kTagInLabel); }

void ShowLevelDigits(Label* label, int level, Point offset) { ObjectHelper::setLvImgNumInLabelTTF(label, level, true, kDigitsOfIcon, kLevelIcon, offset); }
void ShowPowerDigits(Label* label, int power) { ObjectHelper::setLvImgNumInLabelTTF(label, power, true, kDigitsOfIcon, kPowerIcon, {}); }
