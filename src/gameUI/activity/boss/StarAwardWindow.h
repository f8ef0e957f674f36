#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/lists/ObjGridScrollView.h"
#include "gameUI/activity/boss/StarAward.h"

class qov_Stream;

// Star awards as cards, four to a page.
class StarAwardWindow : public LayerEx {
protected:
	bool InitAwards(const StarAwardLook& look); // the look must last
	void ReLoadAwardList(const std::vector<StarAward>& awards);
	void MarkClaimed(int key);

	WIDGET(Label, starnumlabel);

private:
	void CloseWindow() override;

	WIDGET(Menu, m_chongzhiMenu);
	engine::RefPtr<ObjGridScrollView> m_grid;
	const StarAwardLook* m_look = nullptr;
};
