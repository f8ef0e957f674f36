#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/Choice.h"
#include "control/lists/ObjScrollHorView.h"
#include "gameUI/activity/boss/BossChain.h"

class qov_Stream;

// The bosses of the day.
class DailyBossLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{75, 10};
	static DailyBossLayer* create();
	bool init() override;

	void TaskInfoShowReg(qov_Stream& body); // all bosses, or the one just fought; from the operation on
	void UpdateBossTimes(int attempts);
	static void StoreAttempts(int attempts); // for the main menu
	void ReskCallBack(); // resets the selected boss; no button offers that

private:
	void ReadChain(qov_Stream& body);
	void ReadFought(qov_Stream& body);
	void ShowCounters(int attempts, int second);
	void LoadTaskList(bool keepsChoice); // else it is the next one's turn
	void callBackInDex(int index);
	const ChainBoss* Selected() const { return m_choice.In(m_chain.bosses); }
	void Challenge();
	void Move(int tag);
	void ShowAwards();
	void OfferAttempt();
	void OnBuyBossTimes();

	WIDGET(Menu, m_paohuanMenu);
	WIDGET(Label, m_shuziLabel1); // where the attempts stand
	WIDGET(Label, m_shuziLabel2); // and the server's second counter
	engine::RefPtr<ObjScrollHorView> m_row;
	BossChain m_chain;
	int m_group = 0; // of bosses
	Choice<&ChainBoss::id> m_choice;
};
