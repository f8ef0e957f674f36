/*
 * Shows the newest chat lines in a small strip and carries the chat, social and voice buttons.
 * addChatText queues a line, ShowWaitingLines draws it, and once the strip is too high,
 * ContinueChat clears old rows after a pause and goes on with the queue. Holding a voice button
 * starts ChatVoice on its channel, and ResetBtnState ends that. onFightMode moves the strip
 * between its two heights, z values and priorities.
 */
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "control/kit/Marks.h"
#include "control/kit/Screen.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/PlainText.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "engine/SpriteFrame.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "gameUI/social/chat/Speech.h"
#include "gameUI/social/chat/TrumPetDialog.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "shell/Format.h"

using namespace engine;

namespace {

constexpr struct {
	int tag, channel;
	const char* picture;
} kVoices[] = {
	{ChatMiniShowLayer::kWorldVoice, Channel::kWorld, "cm_main_world.qelp"},
	{ChatMiniShowLayer::kGuildVoice, Channel::kGuild, "cm_main_bangpai.qelp"},
	{ChatMiniShowLayer::kTeamVoice, Channel::kTeam, "cm_main_team.qelp"},
};
constexpr Point kSocialPlace{30, 128};
constexpr float kButtonStep = 73;

constexpr int kLinesTag = 999;
constexpr Size kLinesSize{300, 80};
constexpr float kFullHeight = 87; // of the lines
constexpr float kLinePause = 0.15f;
constexpr float kTouchHeight = 170;

constexpr int kPriority = -130, kBattlePriority = -150, kBattleZ = 9001;
constexpr int kWindowsZ = 100; // below this z, windows may cover the strip

bool IsBattle() { return GameLayer::Current() && GameLayer::Current()->IsBattle(); }

}

ChatMiniShowLayer* ChatMiniShowLayer::create() { return Create<ChatMiniShowLayer>(); }
// Both are defined here because m_lines points to ObjScrollView, which the header only declares.
ChatMiniShowLayer::ChatMiniShowLayer() = default;
ChatMiniShowLayer::~ChatMiniShowLayer() = default;

bool ChatMiniShowLayer::init() {
	static const Button<ChatMiniShowLayer> kButtons[] = {
		{kChat, &ChatMiniShowLayer::OpenChat},
		{kSocial, &ChatMiniShowLayer::OpenSocial},
	};
	SetButtons("touchRoundButtonMenu", kButtons);
	frames().addSheet("ccb_res/mainScreen960.plist", "ccb_res/mainScreen960.qelp");
	if (!InitPart("ccb/liaotian_duihuakuang.ccbi")) return false;
	TakeTouchesIn({0, 0, m_liaotianSPrite->size().width, kTouchHeight});
	m_msgTitle->setVisible(false);
	if (MenuItem* social = AddButton(m_roundButtonMenu, "touchRoundButtonMenu", kSocial, "socialIcon_nor.qelp", kSocialPlace, 1)) social->clearPressAnimation();
	// The buttons are added without a place of their own. They get it from ResetVoiceIcon, through
	// the SetFactionBtnVisible and SetTeamBtnVisible calls below, which also need them to exist
	// already.
	for (const auto& voice : kVoices)
		FollowPriority(ChatVoice::AddButton(this, voice.picture, {{}, Anchor::kCentre, 10, voice.tag}, {this, &ChatMiniShowLayer::onLongTouchBegan}));
	m_lines = Put(this, ObjScrollView::spriteWithSize(kLinesSize), {60, 82, Anchor::kTopLeft, 10, kLinesTag});
	FollowPriority(m_lines);
	m_lines->setSwallowsTouches(false); // touchBegan decides
	SetFactionBtnVisible(MyHero().FactionId != 0);
	SetTeamBtnVisible(false);
	return true;
}

// ---- Buttons

void ChatMiniShowLayer::onFightMode(bool on) {
	ResetBtnState();
	ResetVoiceIcon(on);
	// The new z must be set before the OpenChat call below, which derives the chat's z from it.
	setZ(on ? kBattleZ : kPlace.z);
	setPosition(OnScreen({0, on ? 15.f : 18.f}));
	if (MenuItem* held = m_roundButtonMenu->pressedItem(); held && held->tag() == kChat) { // its release would get lost
		m_roundButtonMenu->touchCancelled({});
		OpenChat();
	}
	setPriority(on ? kBattlePriority : kPriority);
	m_lines->setSwallowsTouches(false); // a new priority makes a list swallow
}

void ChatMiniShowLayer::ResetVoiceIcon(bool showsSocial) {
	if (MenuItem* social = m_roundButtonMenu->item(kSocial)) social->setVisible(showsSocial);
	// Counting starts at the social button's place even when that button is hidden, and hidden
	// voice buttons leave no gap. With all three shown, x is 103, 176 and 249; without the
	// guild's, the team's moves to 176.
	Point place = kSocialPlace;
	for (const auto& voice : kVoices) {
		Node* button = childByTag(voice.tag);
		if (!button || !button->isVisible()) continue;
		place.x += kButtonStep;
		button->setPosition(place);
	}
}

void ChatMiniShowLayer::ShowVoiceButton(int tag, bool visible) {
	if (Node* button = childByTag(tag)) button->setVisible(visible && ChatVoice::IsOffered());
	ResetVoiceIcon(IsBattle());
}

void ChatMiniShowLayer::AddRedPointToSheJiao(bool on) {
	if (MenuItem* social = m_roundButtonMenu->item(kSocial)) ShowDot(social, on);
}

// On a narrow screen the last button of the menu's unfolded row stands on the strip.
bool ChatMiniShowLayer::touchBegan(const Touch& touch) {
	const GameMenu* menu = IsBattle() ? nullptr : FindWindow<GameMenu>();
	const Node* last = menu ? menu->FindButton(MenuButton::kSettings) : nullptr;
	// Refusing the touch lets it go on to the menu's button.
	if (last && last->isShown() && last->windowBox().contains(touch.location)) return false;
	return LayerEx::touchBegan(touch);
}

// In battle z is 9001, so the strip never counts as covered there.
bool ChatMiniShowLayer::IsCovered() const { return z() < kWindowsZ && GameLayer::Current() && GameLayer::Current()->IsExistExtraLayer(); }

void ChatMiniShowLayer::OpenChat() {
	constexpr int kLowZ = 10, kAboveAllZ = 1000;
	ChatPage* chat = IsCovered() ? nullptr : OpenWindow<ChatPage>();
	if (!chat) return;
	chat->Show(true);
	// The comparison adds one when it holds: in battle the chat gets 9002, just above the strip.
	// From 100 to 1000 it shares the strip's z.
	chat->setZ(z() < kWindowsZ ? kLowZ : z() + (z() > kAboveAllZ));
}

void ChatMiniShowLayer::OpenSocial() {
	AddRedPointToSheJiao(false);
	SocialMainLayer* window = OpenWindow<SocialMainLayer>();
	if (!window) return;
	window->SetIsFightMode(true);
	window->SetFirstEnter(true);
}

void ChatMiniShowLayer::onAllServerTouchBack(...) {
	if (parent()) ReplaceChild(parent(), TrumPetDialog::create(), TrumPetDialog::kZ, TrumPetDialog::kTag);
}

// ---- Speaking

void ChatMiniShowLayer::onLongTouchBegan(Node* button) {
	if (!button || IsCovered()) return;
	m_pressed = dynamic_cast<LongPressButton*>(button);
	// The channel comes from the button's tag; a tag outside kVoices starts no talk.
	for (const auto& voice : kVoices)
		if (voice.tag == button->tag()) ChatVoice::GetInstance()->StartPress(voice.channel);
}

void ChatMiniShowLayer::onLongTouchEnded(...) { ChatVoice::GetInstance()->stopTalk(); }

void ChatMiniShowLayer::ResetBtnState(...) {
	if (m_pressed) m_pressed->stopLongTouch();
	if (ChatPage* chat = FindWindow<ChatPage>()) chat->ResetVoiceBtnState();
	ChatVoice::GetInstance()->stopTalk(); // begun by a script, or in a private chat
}

void ChatMiniShowLayer::updateBtn(...) {
	if (GameLayer* game = GameLayer::Current()) game->ShowVoiceMac(false);
	if (m_pressed) m_pressed->doSingleClickEvent();
}

// ---- Lines

void ChatMiniShowLayer::addChatText(const ChatMsgNode& line) {
	if (!LookOf(line.channel).stripBadge) return;
	// With the queue full, the oldest waiting line is dropped unseen.
	if (m_waiting.size() >= CChat::kHistoryLines) m_waiting.pop_front(); // in a flood it would lag behind for ever
	m_waiting.push_back(line);
	// During a pause the line just waits, since ContinueChat will take it from the queue.
	if (!isScheduled(&ChatMiniShowLayer::ContinueChat)) ShowWaitingLines();
}

void ChatMiniShowLayer::ShowWaitingLines() {
	while (!m_waiting.empty()) {
		AddLine(m_waiting.front());
		m_waiting.pop_front();
		// The new row is already in the list but not scrolled to. It comes into view when
		// ContinueChat has run; the remaining lines wait until then.
		if (float(m_lines->getMaxHeight()) > kFullHeight && m_lines->GetCellNum() > 1) return scheduleOnce(&ChatMiniShowLayer::ContinueChat, kLinePause);
		m_lines->showBottom();
	}
}

// A call from outside may come before the pause ends, so the pending one is cancelled first. The
// oldest row goes only if 87 of height remain without it: at 120 in total, a first row of 30 goes,
// as 30 + 87 is 117; at 110 it stays. One row is always kept, however high.
void ChatMiniShowLayer::ContinueChat() {
	unschedule(&ChatMiniShowLayer::ContinueChat);
	while (m_lines->GetCellNum() > 1 && m_lines->getCellByIndex(0)->getSize().height + kFullHeight <= float(m_lines->getMaxHeight())) m_lines->removeObjectWithIndex(0);
	m_lines->showBottom();
	ShowWaitingLines();
}

void ChatMiniShowLayer::AddLine(const ChatMsgNode& line) {
	const ChannelLook& look = LookOf(line.channel);
	RichTextStyle style{265, Style::kSmallSize, look.stripColor};
	style.lineGap = 10;
	style.indent = 35; // behind the badge
	style.lineLimit = 3;
	style.bubbles = false;
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	AddPicture(row, look.stripBadge, {15, -15});
	// Only the name goes through PlainText; the line's own text keeps its tags, so that its links
	// work.
	AysLabel* text = Put(row, MakeWords(Format("[N%d]%s[/N]:%s", line.sendId, PlainText(line.name), line.text), style), {0, -3, Anchor::kBottomLeft, 0, kSpeechTag});
	text->setCallBack({this, &ChatMiniShowLayer::ChatOptionCallBack});
	FollowPriority(text, 2);
	// The height follows the wrapped text, so it can be set only now; ShowWaitingLines reads the
	// list's height right after the row is added.
	row->setSize({kLinesSize.width, text->textRect().height + 7});
	m_lines->addCell(row);
}

void ChatMiniShowLayer::ChatOptionCallBack(AysLabelData link) {
	// In the strip only voice links answer; a tap on another kind does nothing.
	if (link.specialType == AysLabelData::kVoice) FollowLink(link, m_lines);
}
