#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct HeroData;
struct ServerChiBang;

// Another player's wings.
class WindsInfoDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{207, 10};
	static WindsInfoDialog* create();
	void SetWingsServerInfo(const HeroData& owner, const ServerChiBang& wings);
	void showBlackAlphaBg(); // darkens the screen below
};
