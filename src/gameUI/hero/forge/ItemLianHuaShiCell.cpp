/*
 * Shows one stack of materials as a picture, a count and a name. init loads the layout and its
 * widgets, so it must succeed before picNameShow is called.
 */
#include "gameUI/hero/forge/ItemLianHuaShiCell.h"
#include "control/kit/Place.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

ItemLianHuaShiCell* ItemLianHuaShiCell::create() { return Create<ItemLianHuaShiCell>(); }

bool ItemLianHuaShiCell::init() {
	if (!LayerEx::init() || !LoadLayout("ccb/duanzao_lianhuashiliebiao1.ccbi")) return false;
	setContentSize({290, 96});
	m_cellMenu->setEnabled(false); // its button is only the background
	return true;
}

void ItemLianHuaShiCell::picNameShow(const std::string& picture, const std::string& name, int count) {
	constexpr int kUsual = -1;
	// The layout's sprite serves as the anchor: the picture is put at its position, the count 30
	// to the right and 23 below.
	const Point place = m_bkgSprite->position();
	AddPicture(this, picture, {place});
	ObjectHelper::setLvImgNumInLabelTTF(AddLabel(this, "", {place + Point{30, -23}, Anchor::kRight}), count, false, kUsual, kUsual, {});
	m_Label->setText(name);
}
