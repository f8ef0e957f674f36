#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Activity.h"

// The player's marriage: the ring, the happiness and the couple's tasks.
class MarriagePage : public LayerEx {
public:
	static constexpr int kTag = 115; // in the social window
	static constexpr int kTasksTag = 112; // in its layout
	static MarriagePage* create();
	bool init() override;

	void UpdateLayerInfo(); // from the store
	void LoadTaskList(std::vector<HelpInfo> tasks);

private:
	void ShowRing();
	void LightTasks();

	void DealTaskCellCallBack(int kind, int);
	void Help();
	void Raise(int button);
	void SwitchTitle();
	void SendGift();

	WIDGET(Menu, coupleMenu);
	WIDGET(Node, coupleNode);
	WIDGET(Node, BlankNode); // for who has neither spouse nor ring
	WIDGET(Sprite, m_pSpriteRing);
	engine::RefPtr<ObjScrollView> m_taskList;
	std::vector<HelpInfo> m_tasks;
};
