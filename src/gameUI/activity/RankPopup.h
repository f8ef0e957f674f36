#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include <string>
#include <vector>

class qov_Stream;

// The ranking of an event on the map: Kunlun's and the ring's. A tap on a row shows that player.
class RankPopup : public LayerEx {
public:
	static constexpr int kListTag = 400;
	struct Row {
		int playerId = 0;
		std::string name;
		int value = 0;
	};
	static std::vector<Row> ReadRows(qov_Stream& body); // how many, then each
	void LoadPaiHangData(const std::vector<Row>& rows); // the best first; in place of those before

protected:
	struct Columns {
		engine::Point anchor;
		float rank, name, value;
	};
	bool InitRanking(int priority, const Columns& columns);

private:
	void FillRow(ObjScrollCell* cell, int index);
	void ShowPlayer(int index);

	WIDGET(Menu, m_Menu);
	engine::RefPtr<ObjScrollView> m_list;
	std::vector<Row> m_rows;
	Columns m_columns{};
};
