/*
 * Shows the player's guild from the store and its members from the server, and turns taps and
 * buttons into requests. LoadData() fills the labels from MyGuild(), while reLoadData() takes the
 * members and keeps the player himself apart in m_self for the pinned row. Requests about a member
 * leave the rows alone: the Update and Del methods change them when the window passes on the news.
 * The player's own post is read from the store, so the store has to be up to date before they run.
 */
#include "gameUI/social/guild/BangPaiInfoPage.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Follow.h"
#include "control/kit/Help.h"
#include "control/kit/Marks.h"
#include "control/kit/PlayerMenu.h"
#include "control/kit/Popup.h"
#include "control/text/PlainText.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/guild/BangPaiAdjustPostLayer.h"
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/guild/CTextInputDialog.h"
#include "gameUI/social/guild/GuildRules.h"
#include "gameUI/social/guild/NearPlayerListLayer.h"
#include "net/hero/Titles.h"
#include "net/social/Guild.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <utility>

using namespace engine;

namespace {

// Tags of the menu's items. init() registers the whole range from kWages to kNameSwitch for
// onMenuCallBack(), so a new button needs a tag inside it or a wider range.
enum {
	kWages = 100,
	kLeave = 101,
	kAward = 102,
	kInvite = 103,
	kApplications = 104,
	kNotice = 105,
	kHelp = 106,
	kNameSwitch = 107,
};
enum {
	kTextReallyLeave = 15202,
	kTextOnlyLeader = 15203,
	kTextFirstHelp = 15218, // of five
	kTextNoticeTitle = 15223,
	kTextHelpTitle = 26407,
	kTextBeforeExpelled = 26408,
	kTextAfterExpelled = 26409,
	kTextBeforeHeir = 26410,
	kTextAfterHeir = 26411,
};

std::string PostName(int post) { return DataConsts::GetInstance()->GetFactionRankTypeName(post); }

std::string ProfessionName(const FactionMemberInfo& member) {
	switch (member.roleProfession) {
	case 1: return Str(25035);
	case 2: return Str(27826);
	case 5: return Str(27827);
	default: return "";
	}
}

// The pinned row and the list share these columns, so they line up. Texts are made when a row is
// filled; a changed member shows after the rows are built again.
const Column<FactionMemberInfo> kColumns[] = {
	{100, [](const FactionMemberInfo& member) { return member.roleName; }},
	{230, [](const FactionMemberInfo& member) { return std::to_string(member.roleLevel); }},
	{304, [](const FactionMemberInfo& member) { return PostName(member.roleWeiJie); }, 60},
	{377, ProfessionName, 60},
	{470, [](const FactionMemberInfo& member) { return std::to_string(member.gongXian); }},
	{578, [](const FactionMemberInfo& member) { return LastOnlineText(member.lastOnlineTime); }, 92},
};

void ShowValue(Label* label, const std::string& text, Color color = GuildLook::kGood) {
	label->setText(text);
	label->setColor(color);
}

}

BangPaiInfoPage* BangPaiInfoPage::create() { return Create<BangPaiInfoPage>(); }

bool BangPaiInfoPage::init() {
	static const Button<BangPaiInfoPage> kButtons[] = {{kWages, kNameSwitch, &BangPaiInfoPage::onMenuCallBack}};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitPage("ccb/bangpai.ccbi")) return false;
	TakeTouchesIn({});
	CutBar(m_jingyanjindu, 0.01f);
	Follow(Own::kValues | Own::kGuild, {this, &BangPaiInfoPage::LoadData});
	UpdateRedDotShow(HasApplicationsToAnswer(MyGuild()));
	MsgDealMgr::QueryFactionMemberList();
	MsgDealMgr::QueryFactionInfo();
	return true;
}

void BangPaiInfoPage::LoadData() {
	const FactionInfo& guild = MyGuild();
	Item(kNameSwitch)->setPicture(MenuItem::Normal, MyHero().showFactionName ? "bangpai_showNameF.qelp" : "bangpai_showNameT.qelp");
	// Without a guild the labels keep what they had. The switch above is set first, as it depends
	// on the hero and not on the guild.
	if (guild.id == 0) return;
	m_nameLabel->setText(guild.name);
	ShowValue(m_levelLabel, Format("Lv.%d", guild.level));
	ShowValue(m_weijieLabel, PostName(guild.selfRank));
	ShowValue(m_personNumLabel, Format("%d/%d", guild.memberNum, guild.MaxMemberNum));
	ShowValue(bangpaiexpLabel, Format("%d/%d", guild.Exp, guild.MaxExp), Style::kWhite);
	ShowValue(m_selfBanggong, std::to_string(guild.selfBangGong));
	UpdateGongGao(guild.gongGao);
	ShowCappedBar(m_jingyanjindu, GuildExpRatio(guild.Exp, guild.MaxExp), {12, m_jingyanjindu->size().height / 2 + 2});

	// A smaller number is a higher post, so this holds for the posts above an elder and not for an
	// elder himself.
	const bool isOfficer = guild.selfRank < GuildPost::kElder;
	for (int button : {kAward, kInvite, kApplications}) Item(button)->setVisible(isOfficer);
	for (const auto* caption : {&m_lingquSprite, &m_shenqingSprite, &m_yaoqingSprite}) (*caption)->setVisible(isOfficer);
	// This method can just hide the dot; it doesn't look at the applications, so showing it is
	// left to the callers of UpdateRedDotShow().
	if (!isOfficer) UpdateRedDotShow(false);
}

void BangPaiInfoPage::UpdateRedDotShow(bool isShown) { ShowDot(Root(), isShown, {226, 86, Anchor::kCentre, 10, kDotTag}); }

void BangPaiInfoPage::GetContributionMoney(int, int amount) {
	if (amount >= 1) MsgDealMgr::QueryFactionContribution(amount);
}

// ---- The members

void BangPaiInfoPage::reLoadData(const std::vector<FactionMemberInfo>& members) {
	m_members.clear();
	m_self.reset();
	for (const FactionMemberInfo& member : members) {
		// With the hero's id 12, a list of 7, 12, 9 gives the rows 7 and 9 and puts 12 into
		// m_self. The test for a positive id keeps an entry without one from passing for a hero
		// whose id is still 0.
		if (member.roleId > 0 && member.roleId == MyHero().id)
			m_self = member;
		else
			m_members.push_back(member);
	}
	m_selectedId = 0;
	ShowRows(m_members.size(), m_self.has_value());
}

void BangPaiInfoPage::ShowMembersAgain() {
	if (!List()) return;
	// ShowRows() builds the rows anew, so the offset is read before it and put back after. The
	// selected row is then found again by its member's id.
	const float offset = List()->Offset();
	ShowRows(m_members.size(), m_self.has_value());
	List()->moveByLength(offset, false);
	if (List()->selCell(FindBy(&FactionMemberInfo::roleId, m_selectedId, m_members), true) >= 0) UnselectPinnedRow();
}

// The stripes go on from the pinned row.
void BangPaiInfoPage::CreateCell(ObjScrollCell* row, int index) { FillStripedRow(row, Stripe(m_self ? index : index + 1), kColumns, m_members[size_t(index)], false); }
void BangPaiInfoPage::FillPinnedRow(ObjScrollCell* row) { FillStripedRow(row, GuildLook::kSelectedStripe, kColumns, *m_self, true); }

void BangPaiInfoPage::UpdateMemberWeiJie(int playerId, int post) {
	// The player himself isn't in m_members, so his id is looked for in m_self. The pointer stays
	// good here, since nothing below adds or removes members.
	FactionMemberInfo* member = playerId == MyHero().id && m_self ? &*m_self : FindPtrBy(&FactionMemberInfo::roleId, playerId, m_members);
	if (!member) return;
	member->roleWeiJie = post;
	ShowMembersAgain();
	LoadData();
}

void BangPaiInfoPage::UpdateBangZhuChuangWei(int playerId) {
	// The player's own post is copied from the store, which must hold the new one already if it
	// was he who handed over the guild.
	UpdateMemberWeiJie(MyHero().id, MyGuild().selfRank);
	UpdateMemberWeiJie(playerId, GuildPost::kLeader);
}

void BangPaiInfoPage::DelMemberByRoleId(int playerId) {
	const int index = FindBy(&FactionMemberInfo::roleId, playerId, m_members);
	if (index < 0) return;
	m_members.erase(m_members.begin() + index);
	m_selectedId = 0;
	ShowMembersAgain();
	LoadData();
}

// ---- A member's menu, at the second tap

void BangPaiInfoPage::RowTapped(int index) {
	const FactionMemberInfo& member = m_members[size_t(index)];
	// exchange() stores the new id and hands back the old. Taps on 7, 7 and 9 compare 0 with 7, 7
	// with 7 and 7 with 9: the second opens the menu, the others just select.
	if (std::exchange(m_selectedId, member.roleId) != member.roleId) return;
	HeroData player;
	player.id = member.roleId;
	player.name = member.roleName;
	player.level = member.roleLevel;
	player.professional = member.roleProfession;
	std::vector<PlayerAction> actions;
	for (MemberOption option : MemberOptions(MyGuild().selfRank, member.roleWeiJie, IsCrossServer())) actions.push_back(ActionOf(option));
	ShowPlayerMenu(this, player, actions, {380, 80});
}

PlayerAction BangPaiInfoPage::ActionOf(MemberOption option) {
	const int text = int(option);
	switch (option) {
	case MemberOption::kView: break;
	case MemberOption::kInviteToTeam: return {text, Players::InviteToTeam};
	case MemberOption::kAddFriend: return {text, Players::AddFriend};
	case MemberOption::kWriteMail: return {text, +[](const HeroData& member) { WriteMailTo(member.name); }};
	case MemberOption::kVisitHome: return {text, Players::VisitHome};
	case MemberOption::kChangePost: return {text, {this, &BangPaiInfoPage::AskForPost}};
	case MemberOption::kExpel: return {text, {this, &BangPaiInfoPage::AskToExpel}};
	case MemberOption::kHandOver: return {text, {this, &BangPaiInfoPage::AskToHandOver}};
	}
	return {text, Players::View};
}

void BangPaiInfoPage::AskForPost(const HeroData& member) {
	BangPaiAdjustPostLayer* dialog = BangPaiAdjustPostLayer::create();
	if (!dialog) return;
	// The dialog answers with a row alone, so the member is remembered here for
	// GetChangeWeiJieIndex().
	m_askedId = member.id;
	const FactionMemberInfo* listed = FindPtrBy(&FactionMemberInfo::roleId, member.id, m_members);
	dialog->SetCallBackFunction({this, &BangPaiInfoPage::GetChangeWeiJieIndex});
	dialog->LoadData(listed ? listed->roleWeiJie : 0, GuildPost::kDeputy);
	ShowPopup(this, dialog);
}

void BangPaiInfoPage::GetChangeWeiJieIndex(int row) {
	// The rows begin at the deputy, as AskForPost() told the dialog: row 0 is kDeputy, row 2 is
	// kDeputy + 2. The member is looked up again because the list may have been replaced
	// meanwhile; a post he already has isn't sent.
	const int post = GuildPost::kDeputy + row;
	const FactionMemberInfo* listed = FindPtrBy(&FactionMemberInfo::roleId, m_askedId, m_members);
	if (!listed || listed->roleWeiJie != post) MsgDealMgr::QueryFactionChangePostIndex(m_askedId, post);
}

void BangPaiInfoPage::AskToExpel(const HeroData& member) {
	AskAbout(member.id, Str(kTextBeforeExpelled) + PlainText(member.name) + Str(kTextAfterExpelled), {this, &BangPaiInfoPage::KickMemberOutBangPai});
}

void BangPaiInfoPage::AskToHandOver(const HeroData& member) {
	AskAbout(member.id, Str(kTextBeforeHeir) + PlainText(member.name) + Str(kTextAfterHeir), {this, &BangPaiInfoPage::BangZhuChuanWei});
}

// The id is read from the question, where AskAbout() put it, so another selection made since
// doesn't matter. The row stays until DelMemberByRoleId() is called.
void BangPaiInfoPage::KickMemberOutBangPai(Node* question) { MsgDealMgr::QueryFactionFireMember(PlayerOf(question)); }
void BangPaiInfoPage::BangZhuChuanWei(Node* question) { MsgDealMgr::QueryNominateFactionBoss(PlayerOf(question)); }

// ---- The buttons

void BangPaiInfoPage::onMenuCallBack(int tag) {
	PlayClick();
	// Help is open to everybody; the other buttons, leaving included, need MayUseGuild().
	if (tag != kHelp && !MayUseGuild()) return;
	switch (tag) {
	case kWages: return MsgDealMgr::QueryFactionDrawWages();
	case kLeave: return AskToLeave();
	case kAward: return MsgDealMgr::QueryTakeFactionAward();
	case kInvite: return InviteNearPlayers();
	case kApplications: return ShowApplications();
	case kNotice: return EditNotice();
	case kHelp: return ShowHelpLines(this, kTextHelpTitle, {kTextFirstHelp, kTextFirstHelp + 1, kTextFirstHelp + 2, kTextFirstHelp + 3, kTextFirstHelp + 4});
	case kNameSwitch: return SwitchName();
	}
}

void BangPaiInfoPage::AskToLeave() { Ask(Str(kTextReallyLeave), {this, &BangPaiInfoPage::ExitBangPai}); }

void BangPaiInfoPage::ExitBangPai() {
	MsgDealMgr::QueryFactionExit();
	// This takes the page away with the window, so nothing may use the page after it.
	RemoveWindow<BangPaiLayer>();
}

// Puts the dialog into the window that holds the page, under the dialog's own tag, where
// BangPaiLayer::LoadAskJoinList() looks for it. An open one with that tag is replaced. Gives
// nullptr if the page has no parent or the dialog can't be made.
template <class Dialog> Dialog* BangPaiInfoPage::ShowOverWindow() {
	Dialog* dialog = parent() ? Dialog::create() : nullptr;
	if (!dialog) return nullptr;
	dialog->setPriority(priority() - 2);
	ReplaceChild(parent(), dialog, 2000, Dialog::kTag);
	return dialog;
}

void BangPaiInfoPage::InviteNearPlayers() {
	const GameMap* map = FindWindow<GameMap>();
	const qov_hero* hero = GameMap::MyHeroNode();
	NearPlayerListLayer* dialog = ShowOverWindow<NearPlayerListLayer>();
	if (dialog && hero) dialog->LoadData(PlayersToInvite(map->getNearPlayer(), map->Flip(hero->position())));
}

void BangPaiInfoPage::ShowApplications() { ShowOverWindow<BangPaiApplyToJoinLayer>(); }

void BangPaiInfoPage::EditNotice() {
	if (MyGuild().selfRank != GuildPost::kLeader) return Tip(kTextOnlyLeader);
	CTextInputDialog* editor = CTextInputDialog::create();
	if (!editor) return;
	editor->setTitleFrameName(Str(kTextNoticeTitle));
	editor->setText(MyGuild().gongGao, "");
	editor->setSchdule({this, &BangPaiInfoPage::OnGongGaoEditEnd});
	ShowPopup(this, editor);
}

void BangPaiInfoPage::OnGongGaoEditEnd(const std::string& notice) { MsgDealMgr::QueryFactionChangeAnnoucement(notice); } // the editor has filtered it

void BangPaiInfoPage::SwitchName() {
	// The opposite of the present state, as 1 or 0, for both messages. The button's picture
	// changes when LoadData() runs again.
	const int isShown = MyHero().showFactionName == 0;
	MsgDealMgr::QueryIsShowBPName(isShown);
	MsgDealMgr::DealHeroTitleShow(HeroTitle::kGuild, isShown);
}
