#pragma once
#include "data/records/Faction.h"
#include "gameUI/social/guild/GuildTablePage.h"
#include <optional>

struct HeroData;
struct PlayerAction;
enum class MemberOption;

// The player's own guild: its values, its members, and all that his post lets him do.
class BangPaiInfoPage : public GuildTablePage {
public:
	static constexpr int kTag = 501; // in the guild window
	static constexpr int kListTag = 950, kPinnedTag = 900;
	static constexpr int kDotTag = 888; // in the layout

	static BangPaiInfoPage* create();
	BangPaiInfoPage() : GuildTablePage(kListTag, kPinnedTag) {}
	bool init() override;

	void LoadData(); // the store's guild
	void reLoadData(const std::vector<FactionMemberInfo>& members);
	void UpdateGongGao(const std::string& notice) { ShowNotice(m_gonggaoLabel, notice); }
	void UpdateMemberWeiJie(int playerId, int post);
	void UpdateBangZhuChuangWei(int playerId);
	void DelMemberByRoleId(int playerId);
	void UpdateRedDotShow(bool isShown);
	void GetContributionMoney(int unused, int amount); // the player gives it to the guild

private:
	void ShowMembersAgain(); // where they were scrolled to
	void CreateCell(ObjScrollCell* row, int index) override;
	void FillPinnedRow(ObjScrollCell* row) override;
	void RowTapped(int index) override;

	// A member's menu
	PlayerAction ActionOf(MemberOption option);
	void AskForPost(const HeroData& member);
	void AskToExpel(const HeroData& member);
	void AskToHandOver(const HeroData& member);
	void GetChangeWeiJieIndex(int row);
	void KickMemberOutBangPai(engine::Node* question);
	void BangZhuChuanWei(engine::Node* question);

	// The buttons
	void onMenuCallBack(int tag);
	void AskToLeave();
	void ExitBangPai();
	void InviteNearPlayers();
	void ShowApplications();
	void EditNotice();
	void OnGongGaoEditEnd(const std::string& notice);
	void SwitchName();
	template <class Dialog> Dialog* ShowOverWindow();

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_levelLabel);
	WIDGET(Label, m_weijieLabel); // the player's post
	WIDGET(Label, m_personNumLabel);
	WIDGET(Label, m_gonggaoLabel); // where the announcement stands
	WIDGET(Label, bangpaiexpLabel);
	WIDGET(Label, m_selfBanggong); // his contribution
	WIDGET(Sprite, m_lingquSprite); // the captions of the officers' buttons
	WIDGET(Sprite, m_shenqingSprite);
	WIDGET(Sprite, m_yaoqingSprite);
	WIDGET(Sprite, m_jingyanjindu); // the bar
	std::vector<FactionMemberInfo> m_members; // the rows, without the pinned one
	std::optional<FactionMemberInfo> m_self;
	int m_selectedId = 0;
	int m_askedId = 0; // who may get another post
};
