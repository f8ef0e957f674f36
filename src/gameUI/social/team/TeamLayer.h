#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The team window: the members, their formation, and the finder of other teams.
class TeamLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{44, 10};
	static constexpr int kPageTag = 10;
	enum Page {
		kMembersPage,
		kFormationPage,
		kFinderPage,
		kPages
	};
	static TeamLayer* create(); // tolua_export
	bool init() override;

	void UpdateNowLayer(); // its page, from the store // tolua_export
	void ShowFinder(int target); // if the player may see it
	static std::string GetTitleNameByIdx(int page, int selected); // a tab's name as a picture

private:
	bool MayOpen(int page) override;
}; // tolua_export
