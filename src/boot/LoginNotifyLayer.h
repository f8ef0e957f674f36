#pragma once
#include "control/LayerEx.h"

// The board of announcements.
class LoginNotifyLayer : public LayerEx {
public:
	static LoginNotifyLayer* create();

	void SetCallBack(const engine::Callback<LoginNotifyLayer*, int, int>& close); // with the button's tag and 0
	void SetLogAnnounceText(const std::string& text, int size); // the login's one notice
};
