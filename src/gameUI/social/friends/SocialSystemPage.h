#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Help, announcements and a mail to the makers.
class SocialSystemPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{102, 10};
	static SocialSystemPage* create();
};
