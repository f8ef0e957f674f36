/*
 * Builds the sliding chat panel and turns the store's history and newly arrived lines into rows.
 * Choosing a tab runs LoadData, which clears the list, settles the channel to write to and queues
 * the history in m_waiting, from which AddWaitingLines makes a few rows in each frame. The channel
 * written to is the store's sendType; m_channel is only the filter of the open tab, so the two can
 * differ on the tab of all. Send remembers its line in m_sent, and ResetSendText compares the
 * input with it when the echo comes.
 */
#include "gameUI/social/chat/ChatPage.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Marks.h"
#include "control/kit/PlayerMenu.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/TimerLabel.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatInput.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "gameUI/social/chat/PaperInput.h"
#include "gameUI/social/chat/Speech.h"
#include "net/social/Chat.h"
#include "net/social/Friends.h"

using namespace engine;

namespace {

enum {
	kTextFirstTab = 23805,
	kTextInvite = 26604,
	kTextView,
	kTextAddFriend,
	kTextBlock,
	kTextTypeHere = 26609,
	kTextOnlyToRead
};
enum {
	kLayoutTag = 10,
	kCountdownTag = 100,
	kBoxTag = 200,
	kVoiceTag,
	kLinesTag = 300,
	kOnlyToReadTag = 600,
	kTabsTag
};
constexpr int kTabs = 6;
constexpr int kPriority = -130, kBattlePriority = -150;
constexpr Point kShownPlace{-5, 0}, kHiddenPlace{-570, 0};
constexpr float kSlideTime = 0.3f;
constexpr int kLinesPerFrame = 4;

constexpr float kLineWidth = 395, kHeadSize = 70, kLineGap = 20;
constexpr int kFontSize = 21;
constexpr BubbleLook kOthersBubble{"liaotian_msgback_yellow.qelp", "liaotian_msg_arrow_left.qelp", Style::kText};
constexpr BubbleLook kOwnBubble{"liaotian_msgback_green.qelp", "liaotian_msg_arrow_right.qelp", Style::kDarkGreen};

// Channels for which IsWorld is false have no pause: the answer is 0 and Send lets their lines
// through at once.
int SecondsToWait() { return Channel::IsWorld(ChatStore().sendType) ? ChatStore().worldPause.SecondsLeft() : 0; }

std::string HeadPicture(const ChatMsgNode& line) {
	// A chosen picture counts only if its number is above 0 and its file exists, so 7 needs
	// UI/touxiang/7.qelp. Otherwise the picture for the profession and sex stands in, and a number
	// this client has no file for still gives a head.
	const std::string chosen = line.headPic > 0 ? Format("UI/touxiang/%d.qelp", line.headPic) : "";
	return !chosen.empty() && pictureExists(chosen) ? chosen : HeroPicture(line.profession, line.sex);
}

}

ChatPage* ChatPage::create() { return Create<ChatPage>(); }
ChatPage::ChatPage() = default;
ChatPage::~ChatPage() = default;
ChatInput* ChatPage::Input() const { return m_input; }

bool ChatPage::init() {
	static const Button<ChatPage> kButtons[] = {
		{kSend, &ChatPage::Send},
		{kInsert, &ChatPage::OfferInserts},
		{kClose, &ChatPage::Close},
	};
	SetButtons("touchRoundButtonMenu", kButtons);
	const GameLayer* game = GameLayer::Current();
	if (!InitWindow("ccb/liaotian.ccbi", {game && game->IsBattle() ? kBattlePriority : kPriority, false, WindowLook::kNothing, true, kLayoutTag, 1})) return false;
	FollowPriority(m_shenSuoButtonMenu, 3);
	AddTabs();
	m_lines = Put(Root(), ObjScrollView::spriteWithSize({kLineWidth, 460}), {130, 570, Anchor::kBottomLeft, 0, kLinesTag});
	FollowPriority(m_lines);

	const ChatInput::Look look{{kTextTypeHere, 100, false, {260, 50}}, {90, 83, Anchor::kTopLeft, 10, kBoxTag},
		{m_voiceSpr->position(), Anchor::kCentre, 10, kVoiceTag}, "liaotian_macBtn.qelp", "[I]", ChatInput::kInserts};
	m_input = Create<ChatInput>(Root(), look, Callback<Node*>(this, &ChatPage::Talk));
	addChild(m_input, 10);
	FollowPriority(m_input, 0);
	// The layout's sprite only marks a place: the input has taken its position for the voice
	// button above, so it can be hidden now.
	m_voiceSpr->setVisible(false);
	m_contentLab->setZ(11);

	// This needs m_lines and m_input, so it comes after both are made. The panel then starts out
	// of sight, and Show slides it in.
	LoadData(Channel::kAll);
	setPosition(kHiddenPlace);
	Show(true);
	return true;
}

void ChatPage::AddTabs() {
	auto* tabs = RadioButtonConsole::spriteWithFileName(0, "UI/uis_btn_y5_nor.qelp", "UI/uis_btn_y5_sel.qelp", {105, 78}, kTabs, 0);
	Put(Root(), tabs, {11, 135, Anchor::kBottomLeft, 1, kTabsTag});
	for (int tab = 0; tab < kTabs; ++tab) AddCaption(tabs->getSpriteByIdx(kTabs - 1 - tab), Str(kTextFirstTab + tab));
	// Sprite indexes run against the text ids: the first caption is on sprite 5 and the last on
	// sprite 0, so this selects the first caption's tab. The callback is set only afterwards, and
	// init loads the lines itself.
	tabs->setSelectIdx(kTabs - 1);
	tabs->setCallBack({this, &ChatPage::RadioCallBack});
	FollowPriority(tabs, 3);
}

void ChatPage::Show(bool on) {
	// The old state is swapped for the new one, so a repeated call neither restarts the slide nor
	// queues a second removal.
	if (std::exchange(m_isShown, on) == on) return;
	// Reopened while it slides out, the window would otherwise still be taken away by the
	// removeSelf at the end of the old sequence.
	stopAllActions();
	runAction(on ? action::moveTo(kSlideTime, kShownPlace) : action::sequence({action::moveTo(kSlideTime, kHiddenPlace), action::removeSelf()}));
}

// Touches right of the panel's width are left to the game, and so are all of them while the panel
// slides out.
bool ChatPage::touchBegan(const Touch& touch) { return m_isShown && touch.location.x < chatbkgSpr->size().width; }

// ---- Channels

void ChatPage::RadioCallBack(int tab) {
	// A negative tab loads nothing, even if a channel's look should carry the same number.
	for (int channel = 0; channel < Channel::kCount; ++channel)
		if (tab >= 0 && LookOf(channel).tab == tab) LoadData(channel);
}

void ChatPage::LoadData(int channel) {
	m_channel = channel;
	m_lines->ClearAll();
	// Lines still queued for the previous tab would otherwise turn up among the new ones.
	m_waiting.clear();
	const bool isRefused = RefusalOf(ChatStore().sendType, Speaker::Me()) != 0; // then what has been begun there may go on here
	// The tab of a single channel always becomes the one to write to. On the tab of all, a draft
	// keeps its channel unless the player may not speak there.
	if (channel != Channel::kAll || !IsWriting() || isRefused) ChangeChatChanel(channel);
	// This must come before the loop: addChatLine queues a line only while AddWaitingLines is
	// scheduled, and would otherwise build the whole history in one frame.
	schedule(&ChatPage::AddWaitingLines);
	for (const ChatMsgNode& line : ChatStore().history) addChatLine(line);
}

// What has been begun for one channel mustn't go to another.
bool ChatPage::IsWriting() const { return m_input->IsBegun() && ChatStore().sendType != Channel::kSystem; }

void ChatPage::ChangeChatChanel(int channel) {
	ChatStore().sendType = channel;
	const bool canSend = channel != Channel::kSystem;
	m_roundButtonMenu->setVisible(canSend);
	m_roundButtonMenu->setEnabled(canSend);
	m_bkg9Spr->setVisible(canSend);
	m_input->Offer(canSend);
	m_contentLab->setText(canSend ? "" : Str(kTextOnlyToRead));
	if (Node* note = Root()->childByTag(kOnlyToReadTag)) note->setVisible(!canSend);
	// The wait depends on the channel, so label, button and countdown have to be worked out again
	// after each change.
	SetCDTime();
}

void ChatPage::SetCDTime() {
	const int seconds = SecondsToWait();
	Node* row = m_fasongLab->parent() ? m_fasongLab->parent() : Root();
	// The old countdown goes first, so that repeated calls don't lay timers over each other. The
	// new one calls this method again when it ends, which brings the label and the button back
	// once no seconds are left.
	row->removeChildByTag(kCountdownTag);
	if (seconds > 0) AddTimer(row, Deadline::In(seconds), TimerLabel::kUnits, {m_fasongLab->position(), Anchor::kCentre, 10, kCountdownTag}, {this, &ChatPage::SetCDTime}, {Style::kTextSize, Style::kRed, 0});
	m_fasongLab->setVisible(seconds == 0 && ChatStore().sendType != Channel::kSystem);
	Item(kSend)->setEnabled(seconds == 0);
	Item(kSend)->setGrey(seconds > 0);
}

// ---- Lines

void ChatPage::addChatLine(const ChatMsgNode& line) {
	// The range test has to stand before the lookup, since the channel number is the index. Lines
	// of a closed channel are dropped here, before they can change sendType.
	const bool isOpen = line.channel >= 0 && line.channel < CChat::kChannels && ChatStore().ChannelOpenState[line.channel];
	if (!isOpen || (m_channel != Channel::kAll && line.channel != m_channel)) return;
	// A system line can't be answered, so it leaves sendType alone. After the history has run
	// through here on the tab of all, and with no draft, sendType is the channel of the newest
	// shown line that isn't a system one.
	const bool isAnswered = line.channel != Channel::kSystem && line.channel != ChatStore().sendType;
	if (isAnswered && !IsWriting()) ChangeChatChanel(line.channel); // the tab of all answers the newest line
	// While older lines are still queued a new one must join the end, or it would stand above
	// them.
	if (isScheduled(&ChatPage::AddWaitingLines))
		m_waiting.push_back(line);
	else
		AddLine(line);
}

void ChatPage::AddWaitingLines() {
	// Ten waiting lines take three frames, with 4, 4 and 2 rows; the third finds the queue empty
	// and ends the schedule.
	for (int added = 0; added < kLinesPerFrame && !m_waiting.empty(); ++added) {
		AddLine(m_waiting.front());
		m_waiting.pop_front();
	}
	if (m_waiting.empty()) unschedule(&ChatPage::AddWaitingLines);
}

void ChatPage::AddLine(const ChatMsgNode& line) {
	// The first row makes room before the new one is added, so the list never outgrows the number
	// of lines in the history.
	if (m_lines->GetCellNum() >= int(CChat::kHistoryLines)) m_lines->removeObjectWithIndex(0);
	ObjScrollCell* row = line.channel == Channel::kSystem ? MakeSystemLine(line) : MakePlayerLine(line);
	// Both kinds of row put their text under kSpeechTag, and this lookup relies on that.
	FollowPriority(row->childByTag(kSpeechTag), 2);
	m_lines->addCell(row);
	m_lines->showBottom();
}

ObjScrollCell* ChatPage::MakeSystemLine(const ChatMsgNode& line) {
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	const Node* badge = AddPicture(row, LookOf(line.channel).badge, {0, -10, Anchor::kTopLeft});
	const AysLabel* text = Put(row, MakeWords(line.text, {300, kFontSize}), {badge->size().width + 5, -8, Anchor::kBottomLeft, 0, kSpeechTag});
	// The row follows the wrapped text: 50 high, it gives a row of 70.
	row->setSize({kLineWidth, text->textRect().height + kLineGap});
	return row;
}

// The player's own lines are the others' in a mirror.
ObjScrollCell* ChatPage::MakePlayerLine(const ChatMsgNode& line) {
	const bool isOwn = line.sendId == MyHero().id;
	const Point top = isOwn ? Anchor::kTopRight : Anchor::kTopLeft;
	// For an own line x counts from the right edge: 10 becomes 385 in a row of 395. The anchor
	// changes sides with it, so widths grow inwards in both cases.
	const auto at = [isOwn](float x, float y) { return Point{isOwn ? kLineWidth - x : x, y}; };
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();

	MenuItem* head = AddIdButton(row, HeadPicture(line), {at(10, -10), top}, priority(), {this, &ChatPage::RoleHeadCallBack}, line.sendId);
	FollowPriority(head->parent(), 3);
	AddHeadFrame(head, line.headFrame, Middle(head));

	// Here x is the running edge of the heading, starting at 90. On the tab of all a badge 40 wide
	// puts the name at 133, and a name 60 wide puts the title at 198. Own lines use the same sums,
	// mirrored by `at`.
	float x = 20 + kHeadSize;
	if (m_channel == Channel::kAll) x += AddPicture(row, LookOf(line.channel).badge, {at(x, -10), top})->size().width + 3;
	x += AddLabel(row, line.name, {at(x, -8), top}, {kFontSize})->size().width + 5;
	const std::string title = Format("chenghao%d.qelp", line.titleId);
	if (line.titleId > 0 && pictureExists(title)) AddPicture(row, title, {at(x, -8), top, 20})->setScale(0.8f);

	constexpr float kBubbleTop = 42;
	AysLabel* text = AddSpeech(row, {line.sendId, line.text, isOwn, at(100, -kBubbleTop), 230, kFontSize}, isOwn ? kOwnBubble : kOthersBubble);
	text->setCallBack({this, &ChatPage::ChatOptionCallBack});
	// The heading takes 42 and the gap below 10, so a bubble 60 high makes a row of 112.
	row->setSize({kLineWidth, kBubbleTop + BubbleHeight(text) + kLineGap / 2});
	return row;
}

void ChatPage::RoleHeadCallBack(int playerId) {
	// The button hands over only an id, so the name is looked up in the history; once the player's
	// lines have dropped out of it, no menu opens. The actions get a HeroData in which just id and
	// name have been filled in.
	const ChatMsgNode* line = FindPtrBy(&ChatMsgNode::sendId, playerId, ChatStore().history);
	if (playerId == 0 || playerId == MyHero().id || !line || line->name.empty()) return;
	HeroData player;
	player.id = playerId;
	player.name = line->name;
	const std::vector<PlayerAction> actions{
		{kTextInvite, Players::InviteToTeam},
		{kTextView, Players::View},
		{kTextAddFriend, Players::AddFriend},
		{kTextBlock, [](const HeroData& one) { MsgDealMgr::QueryAddBlack(one.id); }},
		{kTextVisitHome, Players::VisitHome},
	};
	ShowPlayerMenu(this, player, actions, Root()->toWindow({170, 140}) - calPosToUIByOffset({}));
}

void ChatPage::ChatOptionCallBack(AysLabelData link) { FollowLink(link, m_lines); }

// ---- Writing and speaking

std::string ChatPage::ProcessInputMsg(const std::string& text) {
	std::string line = text;
	// Only the first line feed is taken out; later ones stay in the text.
	if (const size_t feed = line.find('\n'); feed != line.npos) line.erase(feed, 1);
	return Filtered(std::move(line));
}

// The text stays until the server has echoed it. Until then another tap doesn't say it again.
void ChatPage::Send() {
	const int channel = ChatStore().sendType;
	const std::string line = m_input->Line();
	if (line.empty() || channel == Channel::kPrivate || !MaySay(channel) || SecondsToWait() > 0) return;
	// Another text, another channel or an echo that is no longer due lets the line go out.
	if (m_sent == std::pair(channel, line) && ChatStore().echo.IsDue()) return;
	ChatStore().echo.Await();
	MsgDealMgr::QuerySendChatMsg(channel, line);
	m_sent = {channel, line};
}

// What he has spoken comes back too, and what he writes meanwhile isn't sent yet.
void ChatPage::ResetSendText() {
	// The input is cleared only if it still holds just what was sent: after "hi" went out, a text
	// grown to "hi all" stays. m_sent is emptied either way.
	if (m_input->Line() == std::exchange(m_sent, {}).second) m_input->Clear();
}

void ChatPage::OfferInserts() {
	const Rect button = Item(kInsert)->windowBox();
	m_input->OfferInserts({button.x + button.width / 2 - 75, button.top() + 260});
}

void ChatPage::Talk() {
	// A private message would need a partner, which this page doesn't have.
	if (ChatStore().sendType != Channel::kPrivate) ChatVoice::GetInstance()->StartPress(ChatStore().sendType);
}

void ChatPage::ResetVoiceBtnState() { m_input->EndPress(); }
