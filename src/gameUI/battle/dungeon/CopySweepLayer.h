#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <string>
#include <vector>

class ObjScrollCell;
class ObjScrollView;

// Sweeping: rounds of a dungeon that the server fights by itself. The window is the hero's or the pets' from its opening to its end.
class CopySweepLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{82, 10};
	static CopySweepLayer* create();
	CopySweepLayer();
	~CopySweepLayer() override;
	bool init() override;

	void SetMaxRound(int rounds) { m_mostRounds = rounds; } // that the player may choose
	void OptionCallBack(int option); // he has chosen one more than that

	// The hero's dungeons. Their sweep is the store's (CCopy), and goes on without this window.
	static CopySweepLayer* OpenForHero();
	static CopySweepLayer* OfHero(); // null unless it is open for him
	void ShowSwepAward(const std::string& ids); // each followed by a "|"
	void ReLoadCopyInfo();
	void ChangeButtonState(bool stops);
	void SetCountdown(int seconds);
	void ShowTipMsg(const std::string& price); // of not waiting any longer
	void AskForDetails();

	// Pet dungeons. Their rounds take no time, and come all at once.
	static CopySweepLayer* OpenForPets();
	void updatePetSweep();
	void ReLoadPetCopyInfo(const std::vector<std::string>& lines); // a line for each finished round

protected:
	void CloseWindow() override;

private:
	static CopySweepLayer* Open(bool isForPets);
	void ShowExplanation(bool isShown);
	void ShowRounds(const std::vector<std::string>& lines, bool isOneRunning);
	void FillRow(ObjScrollCell* row, int round);
	void ShowPetCost();
	void RemoveAwards();

	void StartOrStop();
	void AskToClearColdTime();
	void OnClearColdTime();
	void Hurry();
	void ChooseRounds();

	WIDGET(Menu, m_saodangMenu);
	WIDGET(Sprite, m_buttonSprite1);
	WIDGET(Label, m_Label9); // the chosen rounds
	WIDGETS(Label, m_fontLabel, 5); // the explanation
	WIDGET(Label, m_timeLabel);
	WIDGET(Label, m_costTitle);
	WIDGET(Label, m_haveTitle);
	WIDGET(Label, m_moneyLab1); // the cost
	WIDGET(Label, m_moneyLab2); // what the player has
	engine::RefPtr<ObjScrollView> m_list;
	std::vector<engine::RefPtr<engine::Node>> m_awards;
	std::vector<std::string> m_lines;
	int m_mostRounds = 0, m_rounds = 1;
	bool m_isForPets = false, m_stops = false; // what the button does
};
