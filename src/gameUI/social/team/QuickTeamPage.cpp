/*
 * Lists published teams by target, a page at a time, and lets the player join one, be matched or
 * publish his own. A tab leads to RadioCallBack, which stores the target and asks for the first
 * page through AskFrom; LoadTeamList then rebuilds the rows from the teams it is given. The
 * player's own team is taken from the hero store and pinned above the list if it has the same
 * target. Across servers only target 0 is open, and a filter for the player's own server is added.
 */
#include "gameUI/social/team/QuickTeamPage.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/social/Team.h"

using namespace engine;

namespace {

enum {
	kTextHasTeam = 18800,
	kTextJoin = 25017,
	kTextLevelCaption,
	kTextNotAcross = 26524,
	kTextOwnServer = 27858
};
enum {
	kFirstLevelsTag = 1, // three that tell the range of levels
	kLevelsTag,
	kLastLevelsTag,
	kPublishCaptionTag,
	kNextCaptionTag,
	kTickTag = 10,
	kOwnTeamTag = 100,
	kTabsTag = 111,
	kListTag = 600
};
constexpr int kPageSize = 10;
constexpr Size kRowSize{612, 106};

// Brings the player's team into the form of a listed one, so CreateTeamCell can draw both. It goes
// under its leader's id, which LoadTeamList uses to recognise it among the others.
BrifHeroInfo OwnTeam() {
	const HeroData& leader = Heroes().GetTeamLeader();
	BrifHeroInfo team;
	team.id = leader.id;
	team.name = leader.name;
	team.level = leader.level;
	team.profession = leader.professional;
	team.type = MyHero().teamTarget;
	team.memberNum = Heroes().GetTeamerNum();
	return team;
}

void AddMemberBar(Node* row, int members) {
	constexpr Point kAt{280, -73};
	constexpr Size kSize{123, 28};
	// Stretches the bar from its left end and also places the end piece: at 0.5 that comes to x
	// 280 + 123 * 0.5 + 6 = 347.5.
	const float filled = Ratio(members, CHero::kTeamSize);
	AddPanel(row, "bar.qelp", kSize, {kAt, Anchor::kLeft});
	AddPanel(row, "expBar.qelp", {120, 24}, {kAt + Point{2, 0}, Anchor::kLeft})->setScale(filled, 1);
	AddPanel(row, "exp_end.qelp", {43, 30}, kAt + Point{kSize.width * filled + 6, 0});
	AddLabel(row, Format("%d/%d", members, CHero::kTeamSize), kAt + Point{kSize.width / 2, 0}, {Style::kSmallSize, Style::kWhite});
}

}

QuickTeamPage* QuickTeamPage::create() { return Create<QuickTeamPage>(); }

bool QuickTeamPage::init() {
	static const Button<QuickTeamPage> kButtons[] = {
		{kMatch, &QuickTeamPage::Match},
		{kNextPage, &QuickTeamPage::NextPage},
		{kPublish, &QuickTeamPage::Publish},
		{kOwnServer, &QuickTeamPage::SwitchServerFilter},
	};
	SetButtons("onTouchMenu", kButtons);
	if (!InitWindow("ccb/bianjiezudui.ccbi", {-130, false, WindowLook::kNothing})) return false;
	adaptPosToUIByOffset(Root(), {50, 26});
	AddTabs();
	if (IsCrossServer()) AddServerFilter();
	// Loads the first page and selects its tab, so the tabs have to be there already.
	RadioCallBack(0);
	MsgDealMgr::QueryMyTeamInfo();
	return true;
}

void QuickTeamPage::AddTabs() {
	auto* tabs = RadioButtonConsole::spriteWithFileName(0, "UI/taocananjian_nor.qelp", "UI/taocananjian_sel.qelp", {205, 88}, TeamTarget::kCount, 0);
	tabs->setCallBack({this, &QuickTeamPage::RadioCallBack});
	FollowPriority(Put(this, tabs, {calPosToUIByOffset({52, 154}), Anchor::kBottomLeft, 1, kTabsTag}));
	// The buttons are indexed from the other end: if kCount were 5, target 0 would have index 4.
	// RadioCallBack reverses the number in the same way to select a tab, but takes the one it is
	// given as a target.
	for (int target = 0; target < TeamTarget::kCount; ++target)
		AddCaption(tabs->getSpriteByIdx(TeamTarget::kCount - 1 - target), Str(TeamTarget::Of(target).tab), {Style::kTitleSize});
}

void QuickTeamPage::AddServerFilter() {
	constexpr Point kAt{260, 40};
	MenuItem* next = Item(kNextPage);
	// Makes room for the tick box and its text; the caption is a node of its own and has to move
	// along.
	next->setPosition(next->position() + Point{220, 0});
	Child<Node>(kNextCaptionTag)->setPosition(next->position());
	AddButton(teamMenu, "onTouchMenu", kOwnServer, "inputFrame.qelp", kAt, 1);
	AddPicture(Root(), "input_lvgou.qelp", {kAt, Anchor::kCentre, 1, kTickTag});
	AddLabel(Root(), Str(kTextOwnServer), {kAt + Point{30, 0}, Anchor::kLeft});
}

// ---- The list

void QuickTeamPage::RadioCallBack(int target) {
	const bool isRefused = target != 0 && IsCrossServer();
	if (isRefused) Tip(kTextNotAcross);
	if (!isRefused && target >= 0 && target < TeamTarget::kCount) {
		m_target = target;
		m_loaded = 0;
		AskFrom(0);
	}
	// Also runs after a refusal: m_target is unchanged then, so the selection goes back to the tab
	// whose teams are listed.
	if (auto* tabs = childByTag<RadioButtonConsole>(kTabsTag)) tabs->setSelectIdx(TeamTarget::kCount - 1 - m_target);
	ShowButtons();
}

// The assignment in the last argument also remembers where the requested page starts.
void QuickTeamPage::AskFrom(int start) { MsgDealMgr::QueryTeamList(m_target, kPageSize, m_start = start); }

void QuickTeamPage::ShowButtons() {
	CHero& store = Heroes();
	const TeamTarget& target = TeamTarget::Of(m_target);
	for (int tag = kFirstLevelsTag; tag <= kLastLevelsTag; ++tag) Child<Node>(tag)->setVisible(target.wantsNearLevels);
	Child<Label>(kLevelsTag)->setText(target.Levels(store.myHero.level));
	Item(kPublish)->setVisible(store.IsLeader());
	Child<Sprite>(kPublishCaptionTag)->setVisible(store.IsLeader());
	Child<Sprite>(kPublishCaptionTag)->setPicture(store.isTeamPublished ? "quxiaofabu_font.qelp" : "publishduiwuFont.qelp");
	// The button looks different to a player in a team, for whom Match only shows a tip.
	Item(kMatch)->setPicture(MenuItem::Normal, store.IsTeam() ? "uis_btn_y1_nor.qelp" : "uis_btn_y1_sel.qelp");
}

void QuickTeamPage::LoadTeamList(const std::vector<BrifHeroInfo>& teams) {
	ShowButtons();
	removeChildByTag(kOwnTeamTag);
	removeChildByTag(kListTag);
	// Counted before any row is left out below, so this is the size of the page received and not
	// the number of rows shown.
	m_loaded = int(teams.size());
	// Fewer than ten teams mean the last page: 7 set m_start back to 0, 10 leave it.
	if (m_loaded < kPageSize) m_start = 0;
	// The first team's type tells which tab the answer is for. An empty answer has none and is
	// taken to be for the current tab.
	if (!teams.empty() && teams.front().type != m_target) return; // the answer to an earlier tab

	CHero& store = Heroes();
	const bool showsLevels = TeamTarget::Of(m_target).wantsNearLevels;
	Point top = calPosToUIByOffset({277, showsLevels ? 455.f : 492.f});
	Size size{kRowSize.width, showsLevels ? 337.f : 377.f};
	// The pinned row pushes the list down and shortens it: without the line of levels its top goes
	// from 492 to 386 and its height from 377 to 287.
	if (store.IsTeam() && store.myHero.teamTarget == m_target) {
		Put(this, CreateTeamCell(OwnTeam()), {top, Anchor::kTopLeft, 1, kOwnTeamTag});
		top.y -= kRowSize.height;
		size.height -= 90;
	}
	auto* list = Put(this, ObjScrollView::spriteWithSize(size), {top, Anchor::kTopLeft, 1, kListTag});
	FollowPriority(list);
	const HeroData& leader = store.GetTeamLeader();
	// The own team is skipped because it may be pinned above already. The server filter counts
	// only across servers.
	for (const BrifHeroInfo& team : teams)
		if (team.id != leader.id && !(m_onlyOwnServer && IsCrossServer() && team.serverId != leader.serverId)) list->addCell(CreateTeamCell(team));
}

ObjScrollCell* QuickTeamPage::CreateTeamCell(const BrifHeroInfo& team) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	AddPanel(row, "cm_load_diban.qelp", {610, 100}, {307.5f, -53});
	AddPicture(row, "UI/duiwuButton.qelp", {45, -45});
	AddLabel(row, team.name, {90, -33, Anchor::kLeft});
	AddLabel(row, Str(kTextLevelCaption) + std::to_string(team.level), {90, -73, Anchor::kLeft});
	AddLabel(row, "【" + DataConsts::GetInstance()->GetProfNameBy5BaseIndex(team.profession) + "】", {150, -73, Anchor::kLeft});
	AddLabel(row, Str(TeamTarget::Of(team.type).name), {322.5f, -33});
	AddMemberBar(row, team.memberNum);
	AddCaption(AddIdButton(row, "cm_competeBtn.qelp", {516, -53}, priority() - 2, {this, &QuickTeamPage::Join}, team.id), Str(kTextJoin));
	return row;
}

// ---- Buttons

void QuickTeamPage::Join(int teamId) { Heroes().IsTeam() ? Tip(kTextHasTeam) : MsgDealMgr::QueryQuickTeam(m_target, teamId); }
void QuickTeamPage::Match() { Heroes().IsTeam() ? Tip(kTextHasTeam) : MsgDealMgr::QueryQuickTeam(m_target); }

void QuickTeamPage::Publish() {
	const HeroData& me = MyHero();
	// A withdrawal names the target the team was published under, while publishing takes the tab
	// that is open now.
	if (Heroes().isTeamPublished)
		MsgDealMgr::QueryPublishTeam(TeamOp::kWithdraw, me.teamTarget, me.id);
	else
		MsgDealMgr::QueryPublishTeam(TeamOp::kPublish, m_target, me.id);
	m_loaded = 0;
	AskFrom(0);
}

void QuickTeamPage::SwitchServerFilter() {
	m_onlyOwnServer = !m_onlyOwnServer;
	Child<Node>(kTickTag)->setVisible(m_onlyOwnServer);
	// Needs no request: the teams already in the store are filtered again.
	LoadTeamList(Heroes().publishedTeams);
}
