#include "boot/account/RecoveryPage.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

static const float kMargin = 10; // between a line's frame and its text

bool RecoveryPage::InitRecovery(const std::string& layout) { return InitWindow(layout, {-143, false}); }

Label* RecoveryPage::AddText(int text, Point at) {
	return AddLabel(this, Str(text), {calPosToUIByOffset(at), Anchor::kCentre, 3});
}

EditBox* RecoveryPage::AddLine(int name, float nameX, const InputLook& look, Point at, int tag) {
	AddText(name, {nameX, at.y});
	ObjectHelper::CreateSprite("shurukuang_115.qelp", {0, 0.5f}, calPosToUIByOffset(at - Point{kMargin, 0}), this, kNoTag, 2, true);
	EditBox* box = AddInput(nullptr, look, at);
	box->setTag(tag);
	return box;
}
