/*
 * Serves two views of one layout, the search for players and the blacklist. SetSerchType shows a
 * view and sends its query, and LoadPlayer turns a list of players into rows if that view is still
 * the current one. Each row has a button that adds or removes its player by id, and m_view decides
 * whether this concerns the friends or the blacklist.
 */
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Lists.h"
#include "data/stores/CSocial.h"
#include "gameUI/social/chat/PaperInput.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/FriendCell.h"
#include "net/social/Friends.h"

using namespace engine;

static constexpr int kTextName = 26506;
static constexpr int kGridTag = 111, kBoxTag = 124;
static constexpr int kPriority = -140; // ahead of all that the social window holds
static constexpr float kRowHeight = 106;

SerchPlayerPage* SerchPlayerPage::create() { return Create<SerchPlayerPage>(); }
SerchPlayerPage::SerchPlayerPage() = default;
SerchPlayerPage::~SerchPlayerPage() = default;

bool SerchPlayerPage::init() {
	static const Button<SerchPlayerPage> kButtons[] = {
		{kClose, &SerchPlayerPage::CloseWindow},
		{kRecommend, &SerchPlayerPage::Recommend},
		{kFind, &SerchPlayerPage::Find},
	};
	SetButtons("touchSerchMenu", kButtons);
	if (!InitWindow("ccb/search_player.ccbi", {kPriority, false})) return false;
	// The grids and the input take their size and place from labels of the layout, so they can be
	// made only after it has loaded.
	m_found = AddGrid(serchFriend, friendLabel);
	m_blocked = AddGrid(serchBlack, balckLabel);
	m_name = AddPaperInput(Root(), this, {kTextName, 50, false, inputLabel->size()}, {inputLabel->position(), Anchor::kBottomLeft, 3, kBoxTag});
	FollowPriority(m_name, 2);
	return true;
}

// The label only lends its frame. The grid hangs under the view, so hiding the view hides the grid
// with it.
ObjGridScrollView* SerchPlayerPage::AddGrid(Node* view, const Label* place) {
	auto* grid = Put(view, ObjGridScrollView::spriteWithData(place->size(), 2), {place->position(), Anchor::kTopLeft, 1, kGridTag});
	FollowPriority(grid);
	return grid;
}

// A value that is neither view hides both and sends no query.
void SerchPlayerPage::SetSerchType(int view) {
	m_view = view;
	serchFriend->setVisible(view == kSearch);
	m_name->setVisible(view == kSearch);
	serchBlack->setVisible(view == kBlackList);
	if (view == kSearch) MsgDealMgr::QueryRecommendPlayer();
	if (view == kBlackList) MsgDealMgr::QueryBlackListInfo();
}

void SerchPlayerPage::Recommend() {
	m_name->setText("");
	MsgDealMgr::QueryRecommendPlayer();
}

void SerchPlayerPage::Find() {
	if (!m_name->text().empty()) MsgDealMgr::QuerySerchPlayer(m_name->text());
}

void SerchPlayerPage::LoadPlayer(View view, const std::vector<FriendsData>& players) {
	// An answer can come after the user has turned to the other view, and it must not fill the
	// wrong grid.
	if (view != m_view) return;
	const CSocial& social = Social();
	// The list that decides between the two buttons: whoever is in it gets the one that removes,
	// anyone else the one that adds.
	const std::vector<FriendsData>& own = m_view == kBlackList ? social.m_blackList : social.m_friendData;
	ObjGridScrollView* grid = m_view == kBlackList ? m_blocked : m_found;
	grid->ClearAll();
	for (const FriendsData& player : players) {
		const bool isListed = FindBy(&FriendsData::id, player.id, own) >= 0;
		// Half the label's width lets two cells stand side by side.
		ObjScrollCell* cell = CreateFriendCell(player, {"cm_load_diban.qelp", {balckLabel->size().width / 2, kRowHeight}});
		// Lower numbers come first for touches: with the page at -140 the button gets -142.
		AddIdButton(cell, isListed ? "mail_email_del_item.qelp" : "mail_email_add_item.qelp", {285, -kRowHeight / 2, Anchor::kCentre, 10}, priority() - 2,
			{this, isListed ? &SerchPlayerPage::Remove : &SerchPlayerPage::Add}, player.id);
		grid->addCell(cell);
	}
}

void SerchPlayerPage::Add(int playerId) { (m_view == kBlackList ? MsgDealMgr::QueryAddBlack : MsgDealMgr::QueryAddFriend)(playerId); }

void SerchPlayerPage::Remove(int playerId) {
	// In the search view only the friendship is ended, and the rows stay as they are.
	if (m_view != kBlackList) return EndFriendship(playerId);
	MsgDealMgr::QueryDelBlack(playerId);
	std::vector<FriendsData>& blocked = Social().m_blackList;
	// The stored list is changed at once, without waiting for an answer, so the rows built next no
	// longer show him. An id that isn't listed erases nothing.
	if (const int index = FindBy(&FriendsData::id, playerId, blocked); index >= 0) blocked.erase(blocked.begin() + index);
	LoadPlayer(kBlackList, blocked);
	touches().noteChange();
}
