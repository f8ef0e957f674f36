/*
 * Takes a short text through an edit box laid over a label. Typing copies the box's text, cut to
 * kLength, into the label, and Confirm reads the label, not the box. setText creates the box, so
 * it has to come before any typing; setSchdule supplies the callback that Confirm runs.
 */
#include "gameUI/social/guild/CTextInputDialog.h"
#include "control/text/InputBox.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

using namespace engine;

static const int kTextTag = 1; // the layout's label; the box itself shows nothing
static const int kLength = 50; // characters
static const float kFrameBorders = 12;

CTextInputDialog* CTextInputDialog::create() { return Create<CTextInputDialog>(); }

bool CTextInputDialog::init() {
	static const Button<CTextInputDialog> kButtons[] = {
		{100, &CTextInputDialog::Cancel},
		{101, &CTextInputDialog::Confirm},
	};
	SetButtons("touchMainMenu", kButtons);
	return InitWindow("ccb/text_input_dialog.ccbi", {-135});
}

void CTextInputDialog::setText(const std::string& text, const std::string&) {
	EditBox* box = childByTag<EditBox>(kBoxTag);
	// Only the first call builds the box, to the frame's size less the borders; later calls just
	// change the text.
	if (!box) {
		const Size frame = m_InputFrameSprite->size();
		box = AddInput(this, {0, kLength, false, {frame.width - kFrameBorders, frame.height - kFrameBorders}}, m_InputFrameSprite->position(), 10);
		box->setAnchor(m_InputFrameSprite->anchor());
		box->setFontColor(Style::kText, 0);
		box->setTag(kBoxTag);
	}
	box->setText(text);
	Child<Label>(kTextTag)->setText(text);
}

void CTextInputDialog::textChanged(EditBox*, const std::string& text) { Child<Label>(kTextTag)->setText(StringHelper::TruncateByUnicode(text, kLength)); }

void CTextInputDialog::Confirm() {
	// Line breaks go first, so the filter already works on the single line that the owner gets.
	std::string line = StringHelper::ReplaceStr(Child<Label>(kTextTag)->text(), "\n", "");
	SystemHelper::FilterLimitedMsg(line, false);
	m_written(line);
	removeFromParent();
}
