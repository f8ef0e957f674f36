/*
 * Runs the message box: it shows a text, offers buttons that lead elsewhere, and reports the
 * answer. SetText, SetMessage and SetJumpItemInfo all draw through ShowText, which replaces the
 * text before it. The first two also set m_isNpc, which decides whether OK sends an answer to the
 * server. A press goes by the button's tag through the table in init, and the ways out other than
 * close meet in Leave, which runs the script handler.
 */
#include "control/dialogs/NoteDialog1.h"
#include "control/Page.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/text/AysLabel.h"
#include "engine/Menu.h"
#include "engine/SpriteFrame.h"
#include "net/main/NpcTalk.h"
#include <algorithm>
#include <climits>
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kOK = 101
};
constexpr const char* kSelector = "touchGaimingMenu";
constexpr int kTextTag = 101;
constexpr Point kTextPlace{300, 400}, kTextWithJumps{335, 400};
constexpr float kTextAboveOneJump = 40; // higher
constexpr int kJumpZ = 5, kMostJumps = 3;
constexpr int kNpcRead = 0; // the option that answers an NPC's message

}

NoteDialog1* NoteDialog1::create() { return Create<NoteDialog1>(); }

bool NoteDialog1::init() {
	// A jump button has its jump's number as its tag, so these ranges sort the jumps too: a number
	// below 100 reaches OnJump, while one above 101 would merely close the box.
	static const Button<NoteDialog1> kButtons[] = {
		{kClose, &NoteDialog1::CloseWindow},
		{kOK, &NoteDialog1::OnOK},
		{INT_MIN, kClose - 1, &NoteDialog1::OnJump},
		{kOK + 1, INT_MAX, &NoteDialog1::Leave},
	};
	SetButtons(kSelector, kButtons);
	frames().addSheet("ccb_res/tishiScreen.plist", "ccb_res/tishiScreen.qelp");
	if (!InitWindow("ccb/tishiScreen.ccbi", {-150, false, WindowLook::kPage})) return false;
	QuestionToPlayer::AddTo(this);
	return true;
}

// ---- Look

void NoteDialog1::ShowText(const std::string& text, Color color, Point place) { ReplaceText(this, text, {350, Style::kTextSize, color}, place, 11, kTextTag); }

void NoteDialog1::SetText(const std::string&, const std::string& text, int, Color color) {
	m_isNpc = false;
	ShowText(text, color, kTextPlace);
}

void NoteDialog1::SetMessage(const std::string& text) {
	m_isNpc = true;
	ShowText(text, Style::kWhite, kTextPlace);
}

void NoteDialog1::SetJumpItemInfo(const std::vector<int>& jumps, const std::string& text) {
	for (int jump : m_jumps) m_okmenu->removeChildByTag(jump);
	m_jumps.clear();
	// Closed ways are dropped before the cut to three, so they take up no place: of five ways with
	// two closed, the other three all show.
	std::copy_if(jumps.begin(), jumps.end(), std::back_inserter(m_jumps), IsOffered);
	if (m_jumps.empty()) return Withdraw();
	if (m_jumps.size() > kMostJumps) m_jumps.resize(kMostJumps);

	// A single jump stands at the last of the three places, posSpr[2]; two or three fill the
	// places from the first. Only the single one lifts the text, from 400 to 440, and only if its
	// button could be added.
	const bool isAlone = m_jumps.size() == 1;
	bool isShown = false;
	for (int i = 0; i < int(m_jumps.size()); ++i)
		isShown = AddButton(m_okmenu, kSelector, m_jumps[size_t(i)], getIconName(m_jumps[size_t(i)]), posSpr[isAlone ? kMostJumps - 1 : i]->position(), kJumpZ);
	ShowText(text, Style::kText, kTextWithJumps + Point{0, isAlone && isShown ? kTextAboveOneJump : 0});
}

void NoteDialog1::SetTextPositionY(float up) { m_Label2->setPosition(m_Label2->position() + Point{0, up}); }

void NoteDialog1::SetTitleFontFrame(const std::string& title) {
	if (!title.empty()) m_tipTitle->setText(title);
}

void NoteDialog1::SetButtonFont(const std::string& ok) {
	if (!ok.empty()) m_fontLabel->setText(ok);
}

void NoteDialog1::ChanggeButtonColor() { Item(kOK)->setPicture(MenuItem::Disabled, "ts_cm_competeBtn_gray.qelp"); }

void NoteDialog1::HideCloseButton() { Item(kClose)->setVisible(false); }

// ---- Answers

void NoteDialog1::setScriptCloseCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<NoteDialog1*>(dialog)) m_scriptClosed = handler;
}

void NoteDialog1::OnOK() {
	// The server is told before the callback and the script run, and the box is removed last, so
	// both still find it in place.
	if (m_isNpc) MsgDealMgr::QueryNpcChatOption(kNpcRead);
	m_ok(Item(kOK));
	Leave();
}

void NoteDialog1::Leave() {
	executeTapScript();
	removeFromParent();
}
