/*
 * Puts its layout in the middle and shows one of two texts there: type 0 takes the first, in a
 * font size of 16, any other type the second.
 */
#include "gameUI/hero/forge/EquipCuiLianDecPage.h"
#include "data/Texts.h"

constexpr int kTextRefining = 16015, kTextOtherType = 16016;

EquipCuiLianDecPage* EquipCuiLianDecPage::create() { return engine::Create<EquipCuiLianDecPage>(); }

bool EquipCuiLianDecPage::init() {
	if (!LayerEx::init() || !LoadLayout("ccb/duanzao_mingwen1.ccbi")) return false;
	showInTheMiddle(Root());
	return true;
}

void EquipCuiLianDecPage::setExplainType(int type) {
	m_Label1->setText(Str(type == 0 ? kTextRefining : kTextOtherType));
	if (type == 0) m_Label1->setFontSize(16);
}
