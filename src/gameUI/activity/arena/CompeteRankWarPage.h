#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjGridScrollView.h"

// The arena's first page: whom the player may challenge, how often, and when.
class CompeteRankWarPage : public LayerEx {
public:
	bool init() override;

	void LoadHeroList();
	void ResetColdTime() { ShowCoolDown(); } // the store has none any more
	void ShowChallenges(); // how many are left, and when

private:
	void ShowCoolDown();
	void AskAgain();
	void AskForRules();
	void OfferReset();
	void Reset();
	void Buy();
	void ShowPrivileges();

	WIDGET(Menu, m_jingjiMemu);
	WIDGET(Label, m_Label2); // the cool-down
	WIDGET(Label, m_Label3); // where the challenges stand
	engine::RefPtr<ObjGridScrollView> m_grid;
	int m_askedPrice = 0; // of the open question
};
