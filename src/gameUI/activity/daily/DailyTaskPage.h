#pragma once
#include "control/LayerEx.h"
#include "data/records/Item.h"
#include "gameUI/activity/daily/DailyList.h"
#include "shell/helpers/AwaitedAnswer.h"

class ObjScrollCell;
class qov_Stream;

// The hub's page: a grid of the activities, and beside it the chosen one with its rewards and buttons.
class DailyTaskPage : public LayerEx {
public:
	static constexpr int kAll = 255; // as a filter
	static constexpr int kGridTag = -2;
	enum ButtonTag {
		kGo = 100,
		kOneKey
	};
	static DailyTaskPage* create();
	bool init() override;

	void SetFilter(int categories);
	void DealMsgActivityInfo(qov_Stream& body);
	const DailyTaskInfo& Chosen() const { return m_chosen; } // id -1 before the first

private:
	void ReadChestPreview(qov_Stream& body);
	void ReadChestClaim(qov_Stream& body);
	void ReadDoneAtOnce(qov_Stream& body);

	void ReLoadActivityData(int categories);
	int IndexToChoose() const;
	void Choose(int index);
	void ShowRewards();
	void ShowOneKey();
	void ShowGoButton();

	void Go();
	void GoByButton(int tag);
	void DoAtOnce();
	void Pay();
	void ShowVip();
	void ExplainReward(engine::Node* button);
	void AskForList();

	WIDGET(Menu, m_Menu);
	WIDGET(Menu, m_itemMenu);
	WIDGETS(Label, m_label, 3); // headline, level, description
	WIDGETS(Sprite, m_posSprit, 3); // where the rewards stand
	DailyList m_list;
	std::vector<DailyTaskInfo> m_shown;
	DailyTaskInfo m_chosen;
	CItem m_chest; // what its popup shows
	AwaitedAnswer m_sweep; // the same request once more might cost
	int m_filter = kAll;
	int m_askedFor = 0; // the activity of the open question: a list may choose another meanwhile
};
