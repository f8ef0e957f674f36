/*
 * Declares a message window that is filled through its setters after create() and hands OK to a
 * callback.
 */
#pragma once
#include "control/LayerEx.h"

// A message with OK.
class NoteDialog1 : public LayerEx {
public:
	static NoteDialog1* create();

	void SetText(const std::string& title, const std::string& text, int alignment, engine::Color color);
	void SetPriority(int priority);
	void HideCloseButton();
	void SetCallBack(const engine::Callback<engine::Node*>& callback);
};
