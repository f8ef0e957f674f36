/*
 * Shows the friends or the recent contacts, and the talk with the chosen one. ShowList picks the
 * list, and Stored stands for it everywhere else, so rows and partner are kept as ids and looked
 * up afresh. A choice goes through SelFrirendById, which shows the talk, clears the unread marks
 * and rebuilds the rows. The lines are shared with the store: AddChatLine only learns from a
 * message that the shown talk has grown, and ShowLines appends what isn't shown yet.
 */
#include "gameUI/social/friends/FriendChatPage.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/kit/LazyRows.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "engine/platform/Clock.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatInput.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "gameUI/social/chat/Speech.h"
#include "gameUI/social/friends/FriendCell.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/friends/SocialSystemPage.h"
#include "net/social/Chat.h"
#include "shell/Format.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextChooseSomebody = 13402,
	kTextTypeHere = 26505
};
enum {
	kRowsPlaceTag = 1,
	kRowsTag = 111,
	kTalkTag,
	kBoxTag = 124
};
constexpr Size kRowSize{338, 95}, kContactsSize{350, 470}, kFriendsSize{350, 410};
constexpr float kHeadSize = 80, kLineGap = 12; // in the talk
constexpr int kMessengerEdition = 336;
constexpr BubbleLook kOthersBubble{"mail_chat_msgback_yellow.qelp", "mail_cat_msg_arrow_left.qelp", Style::kText};
constexpr BubbleLook kOwnBubble{"mail_chat_msgback_green.qelp", "mail_chat_msg_arrow_right.qelp", Style::kDarkGreen};

// One player can be in both lists, each with its own mark, so both are cleared.
void MarkRead(int playerId) {
	for (std::vector<FriendsData>* list : {&Social().m_friendData, &Social().m_tmpChatFriend})
		if (FriendsData* player = FindPtrBy(&FriendsData::id, playerId, *list)) player->msgUread = false;
}

// Both sides have to use this edition: the other player by his channel code, and this game by its
// own.
bool SharesMessenger(const FriendsData& player) { return player.channelCode == kMessengerEdition && qov_Download::IsChannel({kMessengerEdition}); }

}

FriendChatPage* FriendChatPage::create() { return Create<FriendChatPage>(); }
FriendChatPage::FriendChatPage() = default;
FriendChatPage::~FriendChatPage() = default;
ChatInput* FriendChatPage::Input() const { return m_input; }

bool FriendChatPage::init() {
	static const Button<FriendChatPage> kButtons[] = {
		{kInsert, &FriendChatPage::OfferInserts},
		{kSend, &FriendChatPage::Send},
		{kSearch, kBlackList, &FriendChatPage::OpenSearch},
	};
	SetButtons("touchSendMenu", kButtons);
	if (!InitPage("ccb/shejiao_friends.ccbi")) return false;
	m_rows = Put(Root(), ObjScrollView::spriteWithSize(kContactsSize), {Child<Node>(kRowsPlaceTag)->position(), Anchor::kTopLeft, 1, kRowsTag});
	m_rows->setCallBack({this, &FriendChatPage::OnSelFriend});
	m_rows->setDelayCreator({this, &FriendChatPage::FillRow});
	m_rows->setStaySelEffect(true);
	m_rows->setSelEffectFile("email_fromname_back_sel.qelp");
	FollowPriority(m_rows);
	m_talk = Put(Root(), ObjScrollView::spriteWithSize(m_contentLabel->size()), {m_contentLabel->position(), Anchor::kTopLeft, 1, kTalkTag});
	m_talk->setDelayCreator({this, &FriendChatPage::FillLine});
	FollowPriority(m_talk);

	const int z = m_scaleSprite->z();
	const ChatInput::Look look{{kTextTypeHere, 50, false, {chatLabel->size().width, 30}}, {chatLabel->position(), Anchor::kTopLeft, z, kBoxTag},
		{voiceChatPos->position(), Anchor::kCentre, z}, "mail_email_chat_voice.qelp", "[/I]", ChatInput::kEmoticon + 1};
	m_input = Create<ChatInput>(Root(), look, Callback<Node*>(this, &FriendChatPage::Talk));
	addChild(m_input, 10);
	FollowPriority(m_input, 0);
	// One above the box and the voice button, so that it lies over them while nobody is chosen.
	heroNode->setZ(z + 1);
	return true;
}

// ---- The list

std::vector<FriendsData>& FriendChatPage::Stored() const { return m_list == kFriends ? Social().m_friendData : Social().m_tmpChatFriend; }

void FriendChatPage::ShowList(List list) {
	// Set first, because Stored and everything that uses it depend on it.
	m_list = list;
	chatNode->setVisible(list == kFriends);
	m_rows->SetSize(list == kFriends ? kFriendsSize : kContactsSize);
	if (list == kFriends) m_friendsBack->setContentSize({340, 398});
	LoadFriendsData();
}

void FriendChatPage::LoadFriendsData() {
	m_ids.clear();
	for (const FriendsData& player : Stored()) m_ids.push_back(player.id);
	ResetLazyRows(m_rows, m_ids.size(), kRowSize);
	// The partner is looked up in the list now shown. If he is in it, the talk stays untouched; if
	// not, the choice is dropped and the talk emptied, which happens when the list is switched or
	// he has been removed.
	const int row = m_partner.RowIn(Stored());
	m_rows->selCell(row, true);
	heroNode->setVisible(row < 0);
	if (row >= 0) return;
	m_partner.Clear();
	ShowLines(nullptr);
}

void FriendChatPage::FillRow(ObjScrollCell* cell, int row) {
	cell->SetDelay(false);
	// A player who has left the list since the ids were taken gets a blank row.
	const FriendsData* player = FindPtrBy(&FriendsData::id, m_ids[size_t(row)], Stored());
	if (!player) return;
	FriendCellLook look{player->mapId > 0 || player->IsService() ? "email_fromname_back.qelp" : "email_fromname_back_gray.qelp", kRowSize};
	look.showsUnread = look.showsIntimacy = true;
	look.showsOnline = m_list == kContacts;
	look.showsTitle = m_list == kFriends;
	FillFriendCell(cell, *player, look);
	if (player->IsService()) return;
	const float middle = -kRowSize.height / 2;
	// The button carries the player's id and not his row, so it still means him after the list has
	// changed.
	FollowPriority(AddIdButton(cell, "mail_show_heroinfo_button.qelp", {310, middle, Anchor::kCentre, 10}, 0, {this, &FriendChatPage::onCheckFriendInfo}, player->id)->parent(), 2);
	if (SharesMessenger(*player))
		FollowPriority(AddIdButton(cell, "mail_addzephfri.qelp", {80, middle + 18, Anchor::kCentre, 10}, 0, {this, &FriendChatPage::onAddZephFriend}, player->id)->parent(), 2);
}

void FriendChatPage::OnSelFriend(int row) {
	if (row < 0 || row >= int(m_ids.size())) return;
	if (m_ids[size_t(row)] != 0) return SelFrirendById(m_ids[size_t(row)]);
	// The touch has moved the highlight to the service's row, so it is put back on the partner.
	m_rows->selCell(m_partner.RowIn(Stored()), true); // the service is nobody to talk to
	if (m_isFightMode) return;
	OpenWindow<SocialSystemPage>();
	// This comes last, as it removes the window that holds this page.
	RemoveWindow<SocialMainLayer>();
}

void FriendChatPage::SelFrirendById(int playerId) {
	const FriendsData* player = FindPtrBy(&FriendsData::id, playerId, Stored());
	if (!player || player->IsService()) return;
	// The choice and the marks must be settled before LoadFriendsData, which would otherwise empty
	// the talk again and draw the row with its unread dot. The window's own mark follows once both
	// lists are up to date.
	m_partner.Choose(playerId);
	ShowLines(player->msgList);
	MarkRead(playerId);
	LoadFriendsData();
	SocialMainLayer::UpdateUnreadMsgState();
}

void FriendChatPage::OpenSearch(int button) {
	if (auto* page = OpenWindow<SerchPlayerPage>()) page->SetSerchType(button == kBlackList ? SerchPlayerPage::kBlackList : SerchPlayerPage::kSearch);
}

void FriendChatPage::onAddZephFriend(int playerId) {
	// The search covers the friends alone, whichever list is shown, so a recent contact who isn't
	// a friend is passed over.
	const FriendsData* player = FindPtrBy(&FriendsData::id, playerId, Social().m_friendData);
	if (player && SharesMessenger(*player)) CallJava_goZintAddZephFriend(player->account, player->name, MyAccount().user.account);
}

// ---- The talk

void FriendChatPage::AddChatLine(const PcChatMsg& line) {
	const FriendsData* partner = m_partner.In(Stored());
	// The partner may be the sender or, for the player's own line, the receiver. The line itself
	// isn't added here: it must already be in the partner's msgList, from which ShowLines reads.
	if (!partner || (line.sendId != partner->id && line.revId != partner->id)) return;
	MarkRead(partner->id);
	ShowLines(partner->msgList);
}

void FriendChatPage::ShowLines(const std::shared_ptr<std::vector<PcChatMsg>>& lines) {
	// Pointers are compared, not contents: the same list means that lines may have been added,
	// another one starts the talk over. Holding the pointer also keeps the lines alive for rows
	// that are filled later.
	if (lines != m_lines) {
		m_lines = lines;
		m_shownLines = 0;
		m_lineOfRow.clear();
		m_talk->ClearAll();
	}
	if (!lines) return;
	const size_t rows = m_lineOfRow.size();
	for (; m_shownLines < lines->size(); ++m_shownLines)
		if (!(*lines)[m_shownLines].msg.empty()) m_lineOfRow.push_back(m_shownLines);
	// The least height a row can have, 80 + 12 = 92. Two new rows under a talk 500 high make the
	// scroll target 684; FillLine sets the real heights later.
	const float shortest = kHeadSize + kLineGap;
	m_talk->ScrollTo(float(m_talk->getMaxHeight()) + shortest * float(m_lineOfRow.size() - rows)); // none is filled before the last ones are seen
	AddLazyRows(m_talk, m_lineOfRow.size() - rows, {m_talk->GetSize().width, shortest});
	m_talk->showBottom();
}

void FriendChatPage::FillLine(ObjScrollCell* row, int index) {
	constexpr float kTimeHeight = 28, kBubbleX = 92;
	const PcChatMsg& line = (*m_lines)[m_lineOfRow[size_t(index)]];
	const bool isOwn = line.sendId == MyHero().id;
	const float width = m_talk->GetSize().width;
	const Point top = isOwn ? Anchor::kTopRight : Anchor::kTopLeft;
	// Mirrors the player's own lines: in a talk 400 wide, x 92 becomes 308, and the anchor changes
	// to the right corner to match.
	const auto at = [=](float x, float y) { return Point{isOwn ? width - x : x, y}; };

	row->SetDelay(false);
	const CalendarTime time = localTime(line.time);
	AddLabel(row, Format("%02d-%02d %02d:%02d", time.month, time.day, time.hour, time.minute), {at(kBubbleX, -4), top, 10});
	AddPortrait(row, line.sendProf, line.sendSex, {at(0, -4), top});
	AysLabel* text = AddSpeech(row, {line.sendId, line.msg, isOwn, at(kBubbleX, -kTimeHeight - 4), 275, Style::kTextSize}, isOwn ? kOwnBubble : kOthersBubble);
	text->setCallBack({this, &FriendChatPage::ChatOptionCallBack});
	FollowPriority(text, 2);
	// The height is known only once the bubble is laid out. A bubble of 40 gives max(80, 68) + 12
	// = 92, so the portrait decides; one of 100 gives 140.
	row->setSize({width, std::max(kHeadSize, kTimeHeight + BubbleHeight(text)) + kLineGap});
}

void FriendChatPage::ChatOptionCallBack(AysLabelData link) { FollowLink(link, m_talk); }

const FriendsData* FriendChatPage::Partner() const {
	const FriendsData* partner = m_partner.In(Stored());
	if (!partner) Tip(kTextChooseSomebody);
	return partner;
}

// The box is free for the next line at once. Only a public one, which a rule or a pause may refuse, stays until it is back.
void FriendChatPage::Send() {
	const std::string line = m_input->Line();
	// An empty line ends here without asking for the partner, so no tip appears.
	const FriendsData* partner = line.empty() ? nullptr : Partner();
	if (!partner) return;
	MsgDealMgr::QuerySendPriateMsg(Channel::kPrivate, partner->id, line);
	m_input->Clear();
}

void FriendChatPage::Talk() {
	const FriendsData* partner = Partner();
	if (!partner) return;
	CChat& chat = ChatStore();
	// The partner is noted in the chat store before the recording starts, by id and name.
	chat.personalId = partner->id;
	chat.PersonalName = partner->name;
	ChatVoice::GetInstance()->StartPress(Channel::kPrivate, partner->id);
}

void FriendChatPage::OfferInserts() {
	const Rect button = Item(kInsert)->windowBox();
	// Placed from the button's middle and top: a button at x 300 and 50 wide gives 325 - 75 = 250,
	// at 180 above its upper edge.
	m_input->OfferInserts({button.x + button.width / 2 - 75, button.top() + 180});
}
