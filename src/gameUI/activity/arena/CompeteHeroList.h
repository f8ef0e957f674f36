#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"

// The arena's ranking. A tap on a row shows that player.
class CompeteHeroList : public LayerEx {
public:
	bool init() override;
	void reLoadList();

private:
	void FillRow(ObjScrollCell* row, int index);
	void callBackShowInfo(int index);

	engine::RefPtr<ObjScrollView> m_list;
};
