#pragma once
#include "control/LayerEx.h"

// An escort's notice. Its callback gets the dialog, the button (100 to 103) and the kind of notice.
class ConvoyNotifyDialog : public LayerEx {
public:
	void SetText(const std::string& text);
	bool TakeFirstChange(); // true once: the text may still be replaced by the next question
};
