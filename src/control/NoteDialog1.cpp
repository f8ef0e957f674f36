/*
 * A message window with one text and an OK button. SetText and SetMessage both put their text
 * under the same child tag and note in m_isNpc whether an NPC is speaking. OnOK reads that flag,
 * so whichever of the two was called last decides whether OK also answers the NPC.
 */
#include "control/NoteDialog1.h"
#include "control/AysLabel.h"
#include "control/Page.h"
#include "engine/Menu.h"
#include "engine/SpriteFrame.h"
#include "net/World.h"

using namespace engine;

namespace {

enum { kClose = 100,
	kOK = 101 };
constexpr int kTextTag = 101;
constexpr Point kTextPlace{300, 400};
constexpr int kNpcRead = 0; // the option that answers an NPC's message

}

NoteDialog1* NoteDialog1::create() { return Create<NoteDialog1>(); }

bool NoteDialog1::init() {
	static const Button<NoteDialog1> kButtons[] = {
		{kClose, &NoteDialog1::CloseWindow},
		{kOK, &NoteDialog1::OnOK},
	};
	SetButtons("touchGaimingMenu", kButtons);
	frames().addSheet("ccb_res/tishiScreen.plist", "ccb_res/tishiScreen.qelp");
	return InitWindow("ccb/tishiScreen.ccbi", {-150, false, WindowLook::kPage});
}

// ---- Look

void NoteDialog1::ShowText(const std::string& text, Color color, Point place) { ReplaceText(this, text, {350, Style::kTextSize, color}, place, 11, kTextTag); }

// The title and the alignment have no effect here; SetTitleFontFrame is what writes a title.
void NoteDialog1::SetText(const std::string&, const std::string& text, int, Color color) {
	m_isNpc = false;
	ShowText(text, color, kTextPlace);
}

void NoteDialog1::SetMessage(const std::string& text) {
	m_isNpc = true;
	ShowText(text, Style::kWhite, kTextPlace);
}

// Adds to the present position, so calls with 10 and then 5 move the label by 15 in all.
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
	// The node only serves as a check of its class: for null or another class the handler is
	// dropped.
	if (dynamic_cast<NoteDialog1*>(dialog)) m_scriptClosed = handler;
}

void NoteDialog1::OnOK() {
	if (m_isNpc) MsgDealMgr::QueryNpcChatOption(kNpcRead);
	m_ok(Item(kOK));
	// Last, because leaving the parent may free the dialog, and the callback still needs its OK
	// item.
	Leave();
}

void NoteDialog1::Leave() {
	executeTapScript();
	removeFromParent();
}
