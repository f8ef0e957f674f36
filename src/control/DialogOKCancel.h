/*
 * Declares a question window whose texts, touch priority and OK callback its opener sets after
 * create().
 */
#pragma once
#include "control/LayerEx.h"

// A question with OK and cancel.
class DialogOKCancel : public LayerEx {
public:
	static DialogOKCancel* create();

	void SetText(const std::string& title, const std::string& text);
	void SetPriority(int priority);
	void ChangeButtonColor();
	void SetOKCallBack(const engine::Callback<engine::Node*>& callback);
};
