/*
 * Shows the terms as a scroll list that AddParagraph fills with one text per call until all ids in
 * kParagraphs are used, then stops its own schedule.
 */
#include "boot/login/LoginRuleLayer.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "shell/helpers/ObjectHelper.h"
#include <iterator>

using namespace engine;

static const int kParagraphs[] = {16410, 27384, 27385, 27386, 27387, 27388, 27389}; // text ids
static const int kTextNote = 16411;

LoginRuleLayer* LoginRuleLayer::create() { return Create<LoginRuleLayer>(); }

bool LoginRuleLayer::init() {
	SetButtons("touchDituMenu", kAnyButton<LoginRuleLayer, &LoginRuleLayer::Close>);
	if (!InitWindow("ccb/yonghuxieyi.ccbi", {-131, false})) return false;
	m_contentLabel->setVisible(false); // the list shows the text instead
	m_list = AddScrollList({800, 440}, {180, 530}, 10);

	AddLabel(this, Str(kTextNote), {calPosToUIByOffset({385, 60}), Anchor::kBottomLeft, 10}, {20, Style::kRed});
	schedule(&LoginRuleLayer::AddParagraph);
	return true;
}

void LoginRuleLayer::AddParagraph() {
	// The cells already in the list serve as the counter: with 7 ids, the eighth call finds 7
	// cells and unschedules. Nothing else may add cells to this list.
	const int index = m_list->GetCellNum();
	if (index == int(std::size(kParagraphs))) return unschedule(&LoginRuleLayer::AddParagraph);
	Label* text = Label::create(Str(kParagraphs[index]));
	ObjectHelper::DefaultUILabelTTF(text);
	text->setFontSize(20);
	text->setAnchor({0, 1});
	// Fixes the width and leaves the height open, so the size for the cell is read only after font
	// and area are set.
	text->setArea({600, 0});
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({text->size().width + 10, text->size().height});
	cell->addChild(text, 2);
	m_list->addCell(cell);
}
