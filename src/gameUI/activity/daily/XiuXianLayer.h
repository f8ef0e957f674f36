#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjGridScrollView;
class qov_Stream;
struct xiuXianChapInfo;

// The trials of cultivation: chapters of five stages on a map each, which a team fights one after another.
class XiuXianLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{104, 10};
	static constexpr int kStagesPerChapter = 5;
	static constexpr int kRankingTag = 122;
	static XiuXianLayer* create();
	bool init() override;

	void loadScrollView(); // the store's chapters; the page stays
	void loadScrollViewWithIdx(int stage); // turns to the page of that stage, counted from 0
	void loadRankList(qov_Stream& body); // one reply opens the ranking, the next closes it

private:
	ObjGridScrollView* Grid() const;
	void AddStage(engine::Node* map, const xiuXianChapInfo& stage, engine::Point at);
	void ShowPage();
	void Turn(int arrow);
	void AskForRanking();
	void Fight(int stageId);
	void CloseWindow() override { removeFromParent(); } // without a sound

	WIDGET(Menu, m_layerMenu);
	WIDGET(Menu, m_scrollMenu);
	WIDGET(Label, chapName);
	WIDGET(Label, m_titleLabel);
};
