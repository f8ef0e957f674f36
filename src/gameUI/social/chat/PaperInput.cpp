/*
 * Gives edit boxes ink colours for light paper, hiding their own text when a label echoes it, and
 * filters typed text. Filtered cuts to length only after filtering, so the limit counts what is
 * left.
 */
#include "gameUI/social/chat/PaperInput.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

engine::EditBox* WriteInInk(engine::EditBox* box, bool isEchoed) {
	box->setFontColor(Style::kText, isEchoed ? 0 : 255);
	box->setPlaceholderColor(Style::kText);
	return box;
}

engine::EditBox* AddPaperInput(engine::Node* parent, const engine::WeakPtr<engine::EditBoxDelegate>& page, const InputLook& look, const Spot& spot, bool isEchoed) {
	return WriteInInk(Put(parent, MakeInput(look, page), spot), isEchoed);
}

std::string Filtered(std::string text, int most) {
	SystemHelper::FilterLimitedMsg(text, false);
	return most > 0 ? StringHelper::TruncateByUnicode(text, most) : text;
}
