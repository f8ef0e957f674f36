#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct PItem;

// The mails.
class EmailPage : public LayerEx {
public:
	static constexpr int kTag = 111; // in the social window
	static EmailPage* create();
	void ShowEmailPage(bool shown); // the form for a new one
	void SetPostName(const std::string& name); // its receiver
	void AddAffixItem(const PItem& item, int slot, int count); // to the mail that is being written
};
