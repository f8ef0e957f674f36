#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "gameUI/shop/opening/OpeningLists.h"

class ObjScrollCell;
class ObjScrollView;

// The events of a newly opened server: their kinds at the left, the selected one at the right. Usually a window of the scripts
// stands in its place, and nothing in the game opens this one.
class WelFareKaiFuLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{88, 10};
	static constexpr int kKindsTag = 111, kListTag = 600;
	enum Kind {
		kDailyGift = 1,
		kFestival,
		kTotalRecharge,
		kTotalSpending,
		kLevelRace,
		kPowerRace,
		kPetCollection,
		kStrengthening
	};

	static WelFareKaiFuLayer* create();
	bool init() override;

	void ShowUIByData(const std::vector<int>& kinds); // and selects the first
	void RadioCallBack(int index); // shows the kind in that row, and asks for it

	// The body stands behind the event's byte. A list of another kind than the selected one is dropped.
	void DealMsgLevelRace(qov_Stream& body);
	void DealMsgPewerRank(qov_Stream& body);
	void DealMsgPetCollect(qov_Stream& body);
	void DealMsgStrenEquip(qov_Stream& body);
	void DealMsgDayRecharge(qov_Stream& body);
	void DealMsgActivity(qov_Stream& body, int event);
	void DealMsgDayFirstRecharge(qov_Stream& body); // a message of its own

private:
	void ClearPage();
	void ShowHeader(bool isShown);
	void ShowGoButton(const char* picture, float x);
	void ShowRows(size_t count, engine::Rect area, float rowHeight, void (WelFareKaiFuLayer::*fill)(ObjScrollCell*, int));
	void AddRow(ObjScrollCell* cell, LayerEx* row, float depth);
	void MarkClaimed(int index);
	void Go();

	void DealRace(qov_Stream& body, int event);
	void ShowOwnStanding();
	void FillPlayer(ObjScrollCell* cell, int index);
	void DealGoals(qov_Stream& body, int event);
	void FillGoal(ObjScrollCell* cell, int index);
	void ShowLadder();
	void FillRung(ObjScrollCell* cell, int index);

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, m_label1); // the player's rank, or a ladder's text
	WIDGET(Label, m_label2); // the time left of a race
	WIDGET(Label, m_label3);
	WIDGET(Label, m_label4); // the time left of pets and gear
	WIDGET(Label, text_sprite6); // its caption
	WIDGET(Label, text_wybq); // on the go button
	WIDGET(Label, text_lefttime);
	WIDGET(Label, text_rank);
	WIDGET(Label, text_level);
	WIDGET(Label, text_levelvalue);
	WIDGET(Sprite, img_tan);

	std::vector<int> m_kinds;
	int m_event = 0; // the WelfareEvent of the selected kind; 0: none
	engine::Color m_rankColor; // the layout's
	std::vector<RankHeroInfo> m_race;
	std::vector<RankAwardIndo> m_goals;
	ActiveAward m_ladder;
};
