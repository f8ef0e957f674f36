/*
 * A frame loaded from a layout, whose title and size the opener can change after create().
 * SetBkgSize hides the title picture and writes a label instead.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "data/Texts.h"
#include "shell/helpers/ObjectHelper.h"
#include <climits>

using namespace engine;

namespace {

constexpr int kClose = 911;
constexpr int kTextTitle = 27707;
constexpr Color kTitleColor = Style::kPale;

}

BasicDialogLayer* BasicDialogLayer::create() { return Create<BasicDialogLayer>(); }

bool BasicDialogLayer::init() {
	// The range spans all int tags, so whatever button is pressed leads to Close.
	static const Button<BasicDialogLayer> kButtons[] = {{INT_MIN, INT_MAX, &BasicDialogLayer::Close}};
	SetButtons("touchObjecPopupMenu", kButtons);
	return InitWindow("ccb/pet_xuexijineng.ccbi", {-130, false, WindowLook::kNothing});
}

void BasicDialogLayer::SetTitleSprite(SpriteFrame* title) {
	if (title) m_titleSprite->setPicture(title);
}

void BasicDialogLayer::SetBkgSize(Size size) {
	m_bkg9Spr->setContentSize(size);
	m_titleSprite->setVisible(false);
	// Made on the first call only; later calls reuse the label instead of stacking another on it.
	if (!m_title) m_title = ObjectHelper::CreateLabelTTF({0.5f, 0.5f}, {70, 370}, GetGlobalFontName(), Style::kSmallSize, kTitleColor, Root(), 0, true, 0);
	m_title->setText(Str(kTextTitle));
	Item(kClose)->setPosition(575, 376);
}
