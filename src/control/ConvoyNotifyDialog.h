#pragma once
#include "control/LayerEx.h"

struct HeroData;

// An escort's notice. Its callback gets the dialog, the button (100 to 103) and the kind of notice.
class ConvoyNotifyDialog : public LayerEx {
public:
	static ConvoyNotifyDialog* createDialog(const HeroData& player, float seconds, int notice);
	void SetCallBack(const engine::Callback<engine::Node*, int, int>& callback);
	void SetText(const std::string& text);
	bool TakeFirstChange(); // true once: the text may still be replaced by the next question
};
