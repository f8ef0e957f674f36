#pragma once
#include "control/Window.h"
#include "gameUI/hero/others/PossessionDialog.h"

struct ServerChiBang;
struct WindsAdditionData;

// A player with a pair of wings. A touch beside it closes it.
class WindsInfoDialog : public PossessionDialog { // tolua_export
public:
	static constexpr WindowPlace kPlace{207, 10};
	static WindsInfoDialog* create(); // tolua_export

	void SetWingsInfo(const HeroData& owner, const WindsAdditionData& wings); // tolua_export
	void SetWingsServerInfo(const HeroData& owner, const ServerChiBang& wings); // tolua_export
	void showBlackAlphaBg() {} // scripts ask for it, but nothing is darkened // tolua_export

private:
	bool touchBegan(const engine::Touch& touch) override;
}; // tolua_export
