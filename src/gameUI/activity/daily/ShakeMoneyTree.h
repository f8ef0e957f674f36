#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "shell/helpers/AwaitedAnswer.h"

// The money tree: each shake lets coins rain. It shows the store's ShakeMoneyTreeData.
class ShakeMoneyTree : public LayerEx {
public:
	static constexpr WindowPlace kPlace{204, 10};
	static ShakeMoneyTree* create();
	bool init() override;

	static void ShowReply(); // the one that has just been stored: opens the window, or brings the open one up to date
	void updateData();
	void coinFlow();

private:
	void CloseWindow() override;
	void Shake();
	void AskAgain();
	void Unlock() { m_isLocked = false; }

	WIDGET(Menu, m_okmenu);
	WIDGET(MenuItem, btn_ok);
	WIDGET(Label, text_freeTimes);
	WIDGET(Label, text_money);
	WIDGET(Label, text_btnLabel);
	WIDGET(Sprite, img_tree1);
	engine::Point m_treeHome;
	AwaitedAnswer m_answer;
	bool m_isLocked = false; // while coins fall
};
