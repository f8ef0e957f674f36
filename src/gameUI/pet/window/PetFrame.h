#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// What the pet window shares with that of the tournament.
class PetFrame : public TabWindow { // tolua_export
public:
	void UpdatePetLayer(); // the open page // tolua_export

protected:
	static constexpr int kTextFormation = 23814;
	template <size_t Count> bool InitFrame(const Tab (&tabs)[Count], int priority) { return InitFrame(tabs, int(Count), priority); }

private:
	bool InitFrame(const Tab* tabs, int count, int priority);
	void CloseWindow() override;
}; // tolua_export
