/*
 * Asks a question and passes the answer to a callback, a script or, when neither is set, the
 * server. OK, cancel and share end in Leave, which respects SetDelayRemove, while close goes its
 * own way and ignores it. While the answer to OK runs, s_agreed points to the question's text, so
 * that code called from there can ask HasAgreedTo whether the player has just agreed to it.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "boot/device/CallJava.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/text/AysLabel.h"
#include "data/records/Task.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "net/main/NpcTalk.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kOK = 101,
	kCancel = 102,
	kChatFriends = 103,
	kChatAll = 104,
	kMessengerFriends = 105,
	kMessengerAll = 106
};
enum NpcOption {
	kAccept = 1,
	kRefuse = 2
};
constexpr int kTextTag = 111;
constexpr int kShareTitle = 50, kShareCaptions[] = {51, 52, 53, 54}; // tags

// Borrowed from the dialog's m_text, and null whenever no answer to OK is running.
const std::string* s_agreed = nullptr; // while the answer to an OK runs

}

DialogOKCancel* DialogOKCancel::create() { return Create<DialogOKCancel>(); }

bool DialogOKCancel::init() {
	static const Button<DialogOKCancel> kButtons[] = {
		{kClose, &DialogOKCancel::CloseWindow},
		{kOK, &DialogOKCancel::OnOK},
		{kCancel, &DialogOKCancel::OnCancel},
		{kChatFriends, kMessengerAll, &DialogOKCancel::OnShare},
	};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen2.ccbi", {-143, false, WindowLook::kPage})) return false;
	for (int button : {kOK, kCancel}) Item(button)->setPicture(MenuItem::Disabled, "cm_competeBtn_gray.qelp");
	m_Label2->setVisible(false);
	// Kept so that HideCloseButton can still turn this into a question that must be answered.
	m_open = QuestionToPlayer::AddTo(this);
	return true;
}

// ---- Look

void DialogOKCancel::SetText(const std::string&, const std::string& text) {
	m_text = text;
	ReplaceText(this, text, {340}, {310, 402}, 10, kTextTag);
}

void DialogOKCancel::AssignChatData(const NpcChatData& question) {
	// m_Label2 is hidden by init and serves only as a mark here: the text stands 65 above it.
	ReplaceText(this, question.chatText, {330}, {310, m_Label2->position().y + 65}, 1, kTextTag);
}

void DialogOKCancel::SetButtonFont(const std::string& ok, const std::string& cancel) {
	if (!ok.empty()) m_fontLabel1->setText(ok);
	if (!cancel.empty()) m_fontLabel2->setText(cancel);
}

void DialogOKCancel::SetNoOptionMode() {
	for (int button : {kOK, kCancel}) {
		Item(button)->setVisible(false);
		Item(button)->setEnabled(false);
	}
	m_fontLabel1->setVisible(false);
	m_fontLabel2->setVisible(false);
}

void DialogOKCancel::ChangeButtonColor() {
	// Overrides the gray pictures that init gave to the disabled state.
	for (int button : {kOK, kCancel}) Item(button)->setPicture(MenuItem::Disabled, "cm_competeBtn.qelp");
}

void DialogOKCancel::HideCloseButton() {
	m_okmenu->removeChildByTag(kClose);
	m_open->MustBeAnswered();
}

int DialogOKCancel::showTavloShare(int kind) {
	// In other editions nothing changes, and the share buttons aren't touched.
	if (!qov_Download::IsBrelmOfficial()) return 0;
	m_shareKind = kind;
	for (int button = kChatFriends; button <= kMessengerAll; ++button) Item(button)->setVisible(true);
	Child<Label>(kShareTitle)->setVisible(kind != gameShareShowLayer::kMineEscort); // its text says it all
	Child<Label>(kShareTitle)->setFontSize(20);
	for (int tag : kShareCaptions) {
		Child<Label>(tag)->setVisible(true);
		// Tags 51 and 52 get size 15, 53 and 54 get size 20.
		Child<Label>(tag)->setFontSize(tag <= 52 ? 15 : 20);
	}
	return 1;
}

// ---- Answers

void DialogOKCancel::setScriptOKCallback(Node* dialog, const ScriptHandler& handler) {
	// The cast only checks what the script passed: for null or another kind of node, the handler
	// isn't stored.
	if (dynamic_cast<DialogOKCancel*>(dialog)) m_ok = handler;
}

void DialogOKCancel::setScriptCancelCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<DialogOKCancel*>(dialog)) m_cancel = handler;
}

bool DialogOKCancel::Answer(const Handler<Node*>& answer) {
	if (!answer) return false;
	// A callback goes before a script; with both set, the script isn't run. The result tells only
	// that there was an answer, not how it went.
	if (answer.callback)
		answer.callback(this);
	else
		answer.script();
	return true;
}

void DialogOKCancel::OnOK() {
	GuideStep();
	s_agreed = &m_text;
	// The cancel answer stands in for a missing OK answer, and the server hears of it only if both
	// are missing.
	if (!Answer(m_ok) && !Answer(m_cancel)) MsgDealMgr::QueryNpcChatOption(kAccept);
	// Cleared before Leave, since removing the dialog may destroy the text it points to.
	s_agreed = nullptr;
	Leave();
}

bool DialogOKCancel::HasAgreedTo(const std::string& text) { return s_agreed && *s_agreed == text; }

void DialogOKCancel::OnCancel() {
	// With only an OK answer set, cancel just leaves: the question isn't an NPC's, so the server
	// gets no refusal.
	if (!Answer(m_cancel) && !m_ok) MsgDealMgr::QueryNpcChatOption(kRefuse);
	Leave();
}

void DialogOKCancel::OnShare(int button) {
	// Both pairs are numbered from 1: 103 and 105 give 1, 104 and 106 give 2.
	if (button <= kChatAll)
		CallJava_TavloShare(button - kChatFriends + 1, m_shareKind);
	else
		CallJava_zephShare(button - kMessengerFriends + 1, m_shareKind);
	Leave();
}

void DialogOKCancel::Leave() {
	if (!m_staysOpen) removeFromParent();
}

// To the server it counts as a refusal of what an NPC asks; so while one waits for another answer, it isn't told.
void DialogOKCancel::CloseWindow() {
	m_close(this);
	LayerEx::CloseWindow();
	if (IsNpcs() || !IsNpcWaiting()) MsgDealMgr::QueryNpcChatOption(kRefuse);
}
