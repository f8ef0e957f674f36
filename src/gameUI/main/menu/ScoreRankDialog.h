#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjScrollCell;
class qov_Stream;

// The scores of a running contest, in two lists side by side.
class ScoreRankDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{213, 10};
	static ScoreRankDialog* create();
	bool init() override;

	// The replies, from where their streams stand.
	void ReadLunDaoRank(qov_Stream& body); // the debate
	void ReadMiJingRank(qov_Stream& body); // the boss of all servers

	struct Look;

private:
	struct RankData {
		int rank = 0;
		std::string name;
		int64_t score = 0;
	};
	struct Side {
		std::vector<RankData> list;
		int ownRank = 0; // 0: not listed
		int64_t ownScore = 0;
	};

	void LoadRankList(const Look& look);
	void CreateCell(ObjScrollCell* cell, int index);

	WIDGET(Label, m_title);
	WIDGET(Label, m_selfrank);
	WIDGET(Label, m_bprank);
	WIDGET(Label, m_selfscoretitle);
	WIDGET(Label, m_jifentitle);
	Side m_left, m_right;
	const Look* m_look = nullptr;
};
