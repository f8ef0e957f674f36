#pragma once
#include "engine/EditBox.h"
#include "gameUI/social/guild/PlayerListDialog.h"

struct HeroData;

// Players who stand near and can be invited.
class NearPlayerListLayer : public PlayerListDialog, public engine::EditBoxDelegate {
public:
	static constexpr int kTag = 970; // in the guild window
	static constexpr int kListTag = 300, kSearchTag = 600;
	static constexpr int kSentTag = 700; // in a row
	static NearPlayerListLayer* create();
	NearPlayerListLayer();
	bool init() override;

	void LoadData(const std::vector<ApplayInfo>& players); // into the guild; who is invited leaves the list
	void LoadData(const std::vector<HeroData>& players); // into the team; he is stamped

private:
	void OnBangPaiInviteClicked(int playerId);
	void InviteToTeam(int playerId);
	void InviteAll();
	void Search();
	void textChanged(engine::EditBox* box, const std::string& text) override { box->setTemporaryText(text); }

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Sprite, m_buttonSprite1);
	bool m_isForTeam = false;
};
