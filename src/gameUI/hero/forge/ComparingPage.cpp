/*
 * Common ground for forge pages that set a piece against its outcome: it builds the piece's slot,
 * names the attributes on both sides and keeps the check box. InitComparing() must succeed first,
 * since the slot is built on widgets from the layout.
 */
#include "gameUI/hero/forge/ComparingPage.h"
#include "control/kit/Digits.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"

using namespace engine;

constexpr int kTextPower = 27238;
constexpr int kPowerNow = 4, kPowerAfter = 5;
constexpr float kLowerY = 320;

bool ComparingPage::InitComparing(const std::string& layout) {
	if (!InitWindow(layout, kLook)) return false;
	TakeTouchesIn({});
	m_pieceSlot = ForgeSlot(Item(kPieceSlot), m_bkgSprite0);
	m_pieceSlot.AddFrame();
	m_OKSprite->setVisible(false);
	return true;
}

void ComparingPage::ClearComparison() {
	m_pieceSlot.Clear();
	m_resultSlot.Clear();
	for (Label* label : m_itemNameLabel) SetShadowedText(label, "");
	for (Label* label : m_detailLabel) label->setText("");
	ShowDigits(m_moneyLabel, -1);
}

void ComparingPage::ShowAttributeNames(const Forge::Gear& gear, float usualY) {
	for (int side : {kMainNow, kMainAfter}) {
		m_detailLabel[side]->setText(Str(gear.main->text));
		PlaceMainLine(m_detailLabel[side], gear, usualY);
	}
	// A piece may have no second attribute; its labels are then emptied, so that nothing of the
	// previous piece stays.
	for (int side : {kSecondNow, kSecondAfter}) m_detailLabel[side]->setText(gear.second ? Str(gear.second->text) : "");
	for (int side : {kPowerNow, kPowerAfter}) m_detailLabel[side]->setText(Str(kTextPower));
}

void ComparingPage::PlaceMainLine(Node* label, const Forge::Gear& gear, float usualY) { SetY(label, gear.standsLower ? kLowerY : usualY); }

std::string ComparingPage::PowerText(const PItem& piece) { return Format("+%d", ItemMgr::GetInstance()->CalcFTP(piece)); }

// The choice outlasts a change of piece, as ClearComparison() leaves it alone.
void ComparingPage::ToggleCheck() {
	m_isChecked = !m_isChecked;
	m_OKSprite->setVisible(m_isChecked);
}
