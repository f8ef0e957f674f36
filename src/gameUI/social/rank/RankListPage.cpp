/*
 * Shows one ranking or one of the player's own lists as a scrolling table and offers actions on
 * the tapped row. setRankType picks the board, sets the column headers and sends the request if
 * the board has one; the reLoad methods later turn records from the store or the caller into Rows.
 * These go through ShowRows, which clears the last load and lets FillRow build cells by index from
 * m_rows. What a tap leads to depends on m_board, so setRankType has to come before rows are
 * loaded or tapped.
 */
#include "gameUI/social/rank/RankListPage.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Digits.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Level.h"
#include "control/kit/PlayerRow.h"
#include "control/kit/Popup.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "gameUI/social/friends/Contact.h"
#include "net/social/Flowers.h"
#include "net/social/Friends.h"
#include "net/social/Guild.h"
#include "net/social/Rank.h"
#include "shell/link/Messages.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextReallyDelete = 20205,
	kTextWriteMail = 26305,
	kTextInviteToTeam = 26424,
	kTextInviteToGuild,
	kTextRemoveFriend = 26487,
	kTextUnblock = 26515,
	kTextNoTitle = 26721,
	kTextUnranked = 26930,
	kTextView = 27111,
	kTextFlowersNote = 27395,
	kTextNote,
	kTextNowhere = 27417
};
enum {
	kListTag = 111,
	kEmptyTag,
	kOwnRowTag = 366
};

// What sets one board apart: the request it needs, the headers that replace the layout's, and the
// text for an empty list.
struct BoardLook {
	int board;
	int kind; // that the server knows it by; 0: it has a request of its own, or none
	int headers[4]; // 0: the layout's
	int emptyText = 0;
};
// Looked up by board number, so the order of entries is free. 10 and 15 have no entry and get the
// zeros of kUnknown. The headers of kPower show the rule: three zeros leave their labels alone,
// and only m_Label4 gets text 27270.
constexpr BoardLook kBoards[] = {
	{Board::kLevel, RankKind::kLevel, {}},
	{Board::kPower, RankKind::kPower, {0, 0, 0, 27270}},
	{Board::kHomes, RankKind::kHomes, {0, 0, 28323, 28322}},
	{Board::kFlowers, 0, {0, 0, 27392, 27393}},
	{Board::kWealth, RankKind::kWealth, {0, 0, 0, kTextCoins}},
	{Board::kPets, RankKind::kPets, {0, 0, 27407, 27270}},
	{Board::kGuilds, RankKind::kGuilds, {0, 27408, 26402, 27409}},
	{Board::kScore1, RankKind::kScore1, {0, 0, 27404, 27412}},
	{Board::kScore2, RankKind::kScore2, {0, 0, 27404, 27418}},
	{Board::kFriends, 0, {27403, 27404, 27270, 27414}, 20200},
	{Board::kContacts, 0, {27403, 27404, 27270, 27414}, 20203},
	{Board::kCouples, 0, {27403, 27404, 27270, 27415}, 20201},
	{Board::kBlackList, 0, {27403, 27404, 27270, 27416}, 20202},
	{Board::kScore3, RankKind::kScore3, {0, 0, 27404, 27419}},
};

// A number missing from kBoards gives kUnknown: with kind 0 no request goes out, and with board 0
// Options offers nothing. Both results are static, so the reference stays valid.
const BoardLook& LookOf(int board) {
	static constexpr BoardLook kUnknown{0, 0, {}};
	const auto* found = std::find_if(std::begin(kBoards), std::end(kBoards), [=](const BoardLook& look) { return look.board == board; });
	return found == std::end(kBoards) ? kUnknown : *found;
}

constexpr size_t kMostRows = 50;
// The flowers' list is one row shorter, 430 - 52 = 378, which leaves room for the player's own row
// below it.
constexpr Size kListSize{628, 430}, kFlowersListSize{628, 378}, kRowSize{628, 52};
// Centres of the columns. FillRow tells the layouts apart by their count: up to three columns make
// a ranking, four or five a social list. A sixth would read past kSocialColumns.
constexpr float kRankedColumns[] = {190, 370, 546}, kSocialColumns[] = {84, 267, 423, 570, 720};

void WriteMail(const HeroData& player) {
	if (!player.name.empty()) WriteMailTo(player.name);
}

}

RankListPage* RankListPage::create() { return Create<RankListPage>(); }
RankListPage::RankListPage() = default;
RankListPage::~RankListPage() = default;

bool RankListPage::init() {
	if (!InitWindow("ccb/paihangbang.ccbi", {-130, false, WindowLook::kNothing})) return false;
	m_list = Put(this, ObjScrollView::spriteWithSize(kListSize), {0, 495, Anchor::kTopLeft, 1, kListTag});
	m_list->setCallBack({this, &RankListPage::onClickRankListItem});
	m_list->setDelayCreator({this, &RankListPage::FillRow});
	m_list->setStaySelEffect(true);
	m_list->setSelEffectFile("rank_fg3.qelp", true, {2, 0, 86, 50});
	FollowPriority(m_list, 2);
	AddPanel(Root(), "rank_Line.qelp", {kListSize.width, 2}, {0, 60, Anchor::kBottomLeft});
	adaptPosToUIByOffset(this, {266, 28});
	return true;
}

void RankListPage::setRankType(int board) {
	m_board = board;
	const BoardLook& look = LookOf(board);
	// In the order of BoardLook::headers. m_Label5 isn't among them, as it holds the note that
	// ShowRows sets.
	Label* const headers[] = {m_Label0, m_Label1, m_Label2, m_Label4};
	for (size_t column = 0; column < std::size(headers); ++column)
		if (look.headers[column]) headers[column]->setText(Str(look.headers[column]));

	switch (board) {
	case Board::kFlowers:
		MsgDealMgr::QueryXianHuaRankList(FlowerOp::kRanking);
		return WaitFor(Msg::kFlowers);
	case Board::kCouples:
		MsgDealMgr::QueryCoupleInfo();
		return WaitFor(Msg::kCouple);
	case Board::kBlackList:
		MsgDealMgr::QueryBlackListInfo();
		return WaitFor(Msg::kBlackList);
	}
	if (look.kind) MsgDealMgr::QueryRankList(look.kind);
	// kScore3 sends its request like the others but doesn't wait for the answer.
	if (look.kind && board != Board::kScore3) WaitFor(Msg::kRankList);
}

// ---- Rows

void RankListPage::reLoadRankList() {
	std::vector<Row> rows;
	for (const RankListInfo& one : ArenaStore().rankList) {
		if (rows.size() == kMostRows) break;
		// The row shows m_rawName but keeps m_name for the mail and the menu. Only the level board
		// formats a number here; the others take their third column as it comes. m_flag becomes
		// vip, which decides on the mark before the name.
		rows.push_back({one.m_roleId, 0, one.m_name, {one.m_rawName, one.m_col1, m_board == Board::kLevel ? LevelNumber(one.m_value) : one.m_col3}, one.m_flag});
	}
	ShowRows(std::move(rows), kListSize, kTextNote);
}

void RankListPage::reLoadXianHuaRankList() {
	if (IsCrossServer()) return;
	// With a title of 1 or more the third column stays blank, because AddRanked puts the title's
	// picture there.
	const auto rowOf = [](int id, const std::string& name, int flowers, int title) {
		return Row{id, 0, name, {name, std::to_string(flowers), title >= 1 ? "" : Str(kTextNoTitle)}, 0, title};
	};
	const XHRankInfo& board = ArenaStore().flowerRank;
	std::vector<Row> rows;
	for (const XianHuaRankListInfo& one : board.list) rows.push_back(rowOf(one.roleId, one.name, one.flowerNum, one.titleId));
	ShowRows(std::move(rows), kFlowersListSize, kTextFlowersNote);

	Node* own = AddPanel(this, "rank_fg2.qelp", kRowSize, {kRowSize.width / 2, 88, Anchor::kCentre, 100, kOwnRowTag});
	// Ranks count from 0 in the store and are negative for an unranked player: 0 shows as 1, 4 as
	// 5, -1 as the text. Widening before the addition keeps the largest int from overflowing.
	const std::string rank = board.rank < 0 ? Str(kTextUnranked) : std::to_string(int64_t(board.rank) + 1);
	AddRanked(own, rowOf(0, board.name, board.flowerNum, board.titleId), rank, kRowSize.height / 2, Style::kText);
}

void RankListPage::reLoadSocialList(const std::vector<FriendsData>& players) {
	std::vector<Row> rows;
	for (const FriendsData& one : players) {
		const std::string map = DataConsts::GetInstance()->GetMapNameById(one.mapId);
		rows.push_back({one.id, one.teamId, one.name, {one.name, one.profession, std::to_string(one.level), map.empty() ? Str(kTextNowhere) : map}});
		// The fifth column, the last that kSocialColumns has a place for.
		if (IsSocial()) rows.back().columns.push_back(std::to_string(one.QingMiDu));
	}
	ShowRows(std::move(rows), {800, kListSize.height}, 0);
	// Has to follow ShowRows, which removes the text of the previous load by its tag. The same
	// holds for the own row of the flowers.
	if (const int text = LookOf(m_board).emptyText; text && players.empty()) AddLabel(this, Str(text), {400, 240, Anchor::kCentre, 1, kEmptyTag});
}

void RankListPage::ShowRows(std::vector<Row> rows, Size listSize, int note) {
	removeChildByTag(kOwnRowTag);
	removeChildByTag(kEmptyTag);
	m_Label5->setVisible(note != 0);
	if (note) m_Label5->setText(Str(note));
	// The old cells go before the rows behind them are replaced, and m_rows is complete before the
	// list is reset to its size. FillRow relies on this, as it indexes m_rows without a check.
	m_list->ClearAll();
	m_rows = std::move(rows);
	m_list->SetSize(listSize);
	ResetLazyRows(m_list, m_rows.size(), {listSize.width, kRowSize.height});
}

void RankListPage::FillRow(ObjScrollCell* cell, int index) {
	const Row& row = m_rows[size_t(index)];
	const float middle = -kRowSize.height / 2;
	cell->SetDelay(false);
	AddPanel(cell, index % 2 ? "rank_fg2.qelp" : "rank_fg1.qelp", cell->getSize(), {0, 0, Anchor::kTopLeft});
	if (row.columns.size() > std::size(kRankedColumns)) {
		for (size_t column = 0; column < row.columns.size(); ++column) AddLabel(cell, row.columns[column], {kSocialColumns[column], middle, Anchor::kCentre, 2});
		return;
	}
	// The first rows get a medal colour and a picture, index 0 taking rank_1.qelp. The test also
	// keeps the index inside kMedalColors.
	const bool isBest = index < int(std::size(kMedalColors));
	AddRanked(cell, row, std::to_string(index + 1), middle, isBest ? kMedalColors[index] : Style::kText);
	if (isBest) AddPicture(cell, Format("rank_%d.qelp", index + 1), {52, middle, Anchor::kCentre, 3});
}

void RankListPage::AddRanked(Node* parent, const Row& row, const std::string& rank, float y, Color color) {
	const TextLook look{Style::kTextSize, color};
	AddLabel(parent, rank, {52, y, Anchor::kCentre, 2}, look);
	// The name is centred, so its left edge depends on its length. It is taken from the finished
	// label, and the mark goes 4 to the left of it.
	float nameStart = 0;
	for (size_t column = 0; column < row.columns.size(); ++column) {
		const Node* label = AddLabel(parent, row.columns[column], {kRankedColumns[column], y, Anchor::kCentre, 2}, look);
		if (column == 0) nameStart = label->box().x;
	}
	if (row.title >= 1) AddPicture(parent, Format("chenghao%d.qelp", row.title), {kRankedColumns[2], y, Anchor::kCentre, 2});
	if (row.vip > 0) AddVipMark(parent, row.vip, {nameStart - 4, y, Anchor::kRight, 2})->setScale(0.8f);
}

// ---- What can be done with a player

std::vector<PlayerAction> RankListPage::Options() {
	// Built for the menu and again in ScrollViewCallBack, which picks by position. The order of
	// the actions is therefore the meaning of the option numbers, and scripts that pass them
	// depend on it.
	const PlayerAction view{kTextView, Players::ViewAndWait};
	if (m_board == Board::kHomes) return {view, {kTextVisitHome, Players::VisitHome}};
	// An unknown board offers nothing, and so does the -1 that m_board holds before setRankType.
	if (!IsSocial()) return LookOf(m_board).board ? std::vector{view} : std::vector<PlayerAction>();
	return {
		view,
		{kTextInviteToTeam, Players::TeamUp},
		{kTextInviteToGuild, [](const HeroData& player) { MsgDealMgr::QueryFactionInvite(player.id); }},
		{kTextWriteMail, WriteMail},
		{m_board == Board::kBlackList ? kTextUnblock : kTextRemoveFriend, {this, m_board == Board::kFriends ? &RankListPage::AskToDeleteFriend : &RankListPage::Unblock}},
	};
}

void RankListPage::onClickRankListItem(int row) {
	if (row < 0 || row >= int(m_rows.size())) return;
	RemoveWindow<HeroInfoLayer>();
	const Row& tapped = m_rows[size_t(row)];
	HeroData player;
	player.id = tapped.playerId;
	player.name = tapped.name;
	player.TeamId = tapped.teamId;
	// Two cases skip the menu: flowers show the medal of the tapped title, and friends open a mail
	// if setPostMail asked for that.
	if (m_board == Board::kFlowers) return ShowMedal(player, tapped.title);
	if (m_board == Board::kFriends && m_postsMail) return WriteMail(player);
	ShowPlayerMenu(this, player, Options(), {556, 28});
}

void RankListPage::ScrollViewCallBack(int option, const HeroData& player) {
	const std::vector<PlayerAction> options = Options();
	if (option < 0 || option >= int(options.size())) return;
	const PlayerAction& action = options[size_t(option)];
	// An action holds either a plain function or a callback bound to an object; without the first,
	// the second is called.
	action.function ? action.function(player) : action.member(player);
}

void RankListPage::ShowMedal(const HeroData& player, int title) {
	OthersInfoDialog* popup = title >= 1 ? OthersInfoDialog::create() : nullptr;
	if (!popup) return;
	ShowPopup(this, popup);
	popup->SetMedalInfo(player, title, DataConsts::GetInstance()->GetMedalInfo(title));
}

void RankListPage::AskToDeleteFriend(const HeroData& player) { AskAbout(player.id, Str(kTextReallyDelete), {this, &RankListPage::DeleteFriend}); }

// The question carries the id that AskToDeleteFriend gave to AskAbout, and PlayerOf reads it back.
void RankListPage::DeleteFriend(Node* question) {
	EndFriendship(PlayerOf(question));
	reLoadSocialList(Social().m_friendData);
}

// The server knows no other way to drop a contact or a spouse from these lists either.
void RankListPage::Unblock(const HeroData& player) {
	MsgDealMgr::QueryDelBlack(player.id);
	scheduleOnce(&RankListPage::DelayQuestBlack, 0.2f);
}

void RankListPage::DelayQuestBlack() { MsgDealMgr::QueryBlackListInfo(); }
