#pragma once
#include "control/LayerEx.h"
#include "control/text/InputBox.h"

// What the steps to recover a password have in common: a small page above the login screen, with lines to type into.
class RecoveryPage : public LayerEx {
protected:
	static constexpr int kClose = 100, kOK = 103;
	bool InitRecovery(const std::string& layout); // the buttons' selector is kSelector
	static constexpr char kSelector[] = "touchGaimingMenu";
	// A framed line behind its name.
	engine::EditBox* AddLine(int name, float nameX, const InputLook& look, engine::Point at, int tag);
	engine::Label* AddText(int text, engine::Point at);
};
