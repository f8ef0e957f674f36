#pragma once
#include "control/Window.h"
#include "data/records/Marriage.h"
#include "gameUI/social/marriage/WeddingList.h"

// A kind of wedding, with its ring and its gift.
class MarriageTypeCell : public LayerEx {
public:
	static constexpr engine::Size kSize{519, 142};
	bool init() override;
	void setData(const MarriageTypeData& type, bool isChosen);

private:
	void ShowGift();

	WIDGET(Sprite, m_spriteType);
	WIDGET(Node, m_Sprite); // marks the chosen one
	WIDGET(Label, m_Label2);
	WIDGETS(MenuItem, m_pMenuItem, 2);
	WIDGETS(Sprite, m_pSpriteItem, 2); // the buttons get pictures of their own
	int m_gift = 0;
};

// An hour for it.
class MarriageSelectTimeCell : public LayerEx {
public:
	static constexpr engine::Size kSize{314, 40};
	struct Time {
		MarriageTypeTimeData hour;
		bool mayBeChosen = false;
	};
	bool init() override;
	void setData(const Time& time, bool isChosen);

private:
	WIDGET(Label, m_pLabelDesc);
	WIDGET(Sprite, m_pSpriteFlag);
};

// A couple books its wedding. Only the leader of their team chooses the hour; the other looks on.
class MarriageSelectPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5000, 10};
	static MarriageSelectPage* create();
	bool init() override;

	void setMarriageTypeList(bool isLeader, std::vector<MarriageTypeData> types); // asks for the hours of the first
	void setMarriageTimeList(int typeId, const std::vector<MarriageTypeTimeData>& times); // none is chosen

private:
	void ChooseType(int row);
	void AskForTimes();
	void ChooseTime(int row);
	void Reserve();
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_pMenu);
	WIDGET(MenuItem, m_pReserverMenuItem);
	WIDGETS(Node, m_pTableView, 2); // the areas of hours and kinds
	WeddingList<MarriageTypeData, MarriageTypeCell> m_types;
	WeddingList<MarriageSelectTimeCell::Time, MarriageSelectTimeCell> m_times;
	int m_typeId = 0;
	bool m_isLeader = false;
};
