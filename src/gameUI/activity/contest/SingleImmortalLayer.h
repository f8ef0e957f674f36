#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "gameUI/activity/contest/SoloGroup.h"
#include "shell/helpers/AwaitedAnswer.h"

// The solo challenge: first the invitation to sign up, then the player's group with five rivals to tap. The server opens it.
class SingleImmortalLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{214, 10};
	enum Tag {
		kClose = 100,
		kRules,
		kTournament,
		kSignUp,
		kBox,
		kRanking,
		kNewRivals,
		kBuyChallenge,
		kEndCooldown
	};
	static SingleImmortalLayer* create();
	bool init() override;

	void showGroupInfo(const GroupInfo& group);
	void updateGroupInfo(const std::vector<GroupRankInfo>& rows, int group); // shows that group's ranking
	void SetNewRivalsFree(bool areFree);
	void SetChallenges(int left, int price);
	void SetCooldown(Deadline end);

private:
	bool touchBegan(const engine::Touch& touch) override;
	engine::Label* Text(int tag) const;
	void ShowRivals();
	void ShowCooldownOver();
	void Challenge(int position);

	void OpenRules();
	void OpenTournament();
	void AskAgain();
	void SignUp();
	void OpenBox();
	void AskRanking();
	void OfferNewRivals();
	void OfferCooldownEnd();
	void BuyNewRivals();
	void AskForNewRivals();
	void BuyChallenge();
	void BuyCooldownEnd();

	WIDGET(Menu, m_layerMenu);
	WIDGET(Menu, m_signbtn);
	WIDGET(Menu, m_showbtn);
	WIDGET(Node, m_sinnode); // before the group is known
	WIDGET(Node, m_shownode); // afterwards
	GroupInfo m_group;
	AwaitedAnswer m_newRivals;
	std::string m_freeText; // as the layout has it
};
