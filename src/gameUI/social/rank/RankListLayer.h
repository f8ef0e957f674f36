#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjectScrollViewPage;
class RankListPage;

// The rankings: their categories at the left, one board at the right.
class RankListLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{41, 10};
	static RankListLayer* create(); // tolua_export
	RankListLayer();
	~RankListLayer() override;
	bool init() override;

	void SetIsShowMeiliRank(bool shown); // the ranking of charm; lists the categories and opens the chosen one // tolua_export
	void RadioCallBack(int row); // of the categories
	void PageCallBack(int subRow, int row);
	RankListPage* Page() const;

	// The board, from the store.
	void UpdateRankInfo(); // tolua_export
	void UpdataXHRankInfo(); // of the flowers // tolua_export

private:
	void Unfold(int row);
	void Mark(int row);
	void ShowBoard(int board);
	void CloseWindow() override;

	WIDGET(Menu, m_layerMenu);
	WIDGET(Label, text_title);
	engine::RefPtr<ObjectScrollViewPage> m_list;
	std::vector<int> m_boards; // by row; the last one unfolds
	int m_row = 0;
}; // tolua_export
