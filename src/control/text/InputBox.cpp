/*
 * Builds an edit box from an InputLook, giving each the same font, colour and keyboard settings,
 * and makes the page its delegate.
 */
#include "control/text/InputBox.h"
#include "control/Style.h"
#include "data/Texts.h"
#include "engine/NineSlice.h"

using namespace engine;

EditBox* MakeInput(const InputLook& look, const WeakPtr<EditBoxDelegate>& page) {
	enum {
		kFreeText = 8,
		kSensitive = 1,
		kDone = 1
	};
	EditBox* box = EditBox::create(look.size, NineSlice::create());
	box->setFont(GetGlobalFontName(), look.fontSize);
	box->setFontColor(Style::kWhite);
	box->setPlaceholder(Str(look.placeholder));
	box->setPlaceholderFont(GetGlobalFontName(), look.fontSize);
	box->setPlaceholderColor(Style::kWhite);
	box->setMaxLength(look.maxLength);
	box->setMasked(look.isSecret);
	box->setInputMode(kFreeText);
	box->setInputFlag(kSensitive);
	box->setReturnType(kDone);
	// The box is placed by the middle of its left edge, so a wider one grows to the right.
	box->setAnchor({0, 0.5f});
	box->setDelegate(page);
	return box;
}
