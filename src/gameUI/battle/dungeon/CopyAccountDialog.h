#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Copy.h"

struct Settlement;

// The settlement of a dungeon or an event (Settlements.h). It takes every touch, so each of its ways must end: with a button
// that leaves the dungeon, or by closing.
class CopyAccountDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{56, 99};
	static constexpr int kPriority = -143;
	static CopyAccountDialog* create();
	bool init() override;

	static void Show(const CopyAwardData& award); // in place of an older one

private:
	void SetCopyAwardData(const CopyAwardData& award);
	void Dim(int opacity);
	void RainCoins();
	void DropEggs();
	void ShowPets();

	void ShowPanel();
	void ShowOutcome();
	void ShowAwards();
	void Leave();
	void GiveUp() { removeFromParent(); } // the scene hasn't changed
	void Share();
	void ExplainAward(int slot);

	void ShowWheel();
	void GivePrize();
	void EndWheel();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, m_Label2); // the title
	CopyAwardData m_award;
	const Settlement* m_settlement = nullptr;
	int m_amountsShown = 0; // in the slots before the items
};
