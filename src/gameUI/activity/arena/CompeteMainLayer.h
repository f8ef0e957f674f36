#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

struct ArenaWarInfo;

// The arena. A tab asks the server; its page is made when the answer is there.
class CompeteMainLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{48, 10};
	static constexpr int kPageTag = 110;
	enum Page {
		kRankWar,
		kRanking,
		kRecords
	};
	static CompeteMainLayer* create();
	bool init() override;

	void UpdateArenaInfo(); // from the store
	void ListCallBack(const ArenaWarInfo& rival); // asks whether to challenge him
	static bool CanChalenge(); // a tip says why not

private:
	LayerEx* MakePage(int page) override;
	void CallChallenge();
	template <class List> void ShowList();

	bool m_asksForRankWar = false; // the first list comes with the window
	int m_rivalId = 0, m_rivalKind = 0; // not his place: the list may change while the question is open
};
