#pragma once
#include "gameUI/activity/games/DailyGame.h"
#include "gameUI/activity/games/GameRules.h"

// Rock, paper, scissors against an NPC; the server decides. Unless a mode is set it is the dice board's duel.
class FingerGuessLayer : public DailyGame {
public:
	static constexpr WindowPlace kPlace{65, 10};
	static FingerGuessLayer* create();
	bool init() override;

	void SetSpaicialGuessType(); // the player chooses one of three stakes first
	void SetNoAwardMode(bool unused); // for fun
	void IsGuideMode(); // chooses the first stake for him
	void ShowGuessResult(int outcome); // FingerGuess::Outcome

private:
	void ShowStakes(bool areShown);
	void ShowLines(int firstText);
	void LockMenu(bool isEnabled);
	void ChooseStake(int button);
	void Play(int button);
	void AskToCheat();
	void Cheat();
	void Shake(FingerGuess::Hand hand);
	void ShowHands(FingerGuess::Hand own, FingerGuess::Hand npcs, bool areShown); // at rest
	void SendHand() { Send(false); }
	void Send(bool cheats);
	void EndRound();

	WIDGET(Menu, m_caiquanMenu);
	WIDGET(Sprite, m_shengliSprite); // won
	WIDGET(Sprite, m_shibaiSprite); // lost
	WIDGET(Sprite, m_pinshouSprite); // drawn
	WIDGETS(Node, m_dikuangSprite, 2); // below the NPC and the player
	WIDGETS(Label, m_duihuaLabel, 2);
	WIDGET(Label, m_Label);
	engine::RefPtr<engine::Sprite> m_ownHand, m_npcHand;
	FingerGuess::Hand m_hand = FingerGuess::kPaper;
	int m_stake = 0, m_outcome = FingerGuess::kDrawn;
	bool m_hasStakes = false, m_isForFun = false;
};
