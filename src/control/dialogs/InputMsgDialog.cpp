/*
 * Lets the player type one or two lines and sends them to the server or back to the opener,
 * depending on the mode. setMode picks texts and fields; editReturned copies what was typed into
 * m_first and m_second, and Send reads only those copies, not the boxes. Names are cut and checked
 * on the way in. Send's result decides whether the dialog closes, which lets kFirstStep and
 * kSecondStep alternate within one dialog.
 */
#include "control/dialogs/InputMsgDialog.h"
#include "control/text/AysLabel.h"
#include "control/text/InputBox.h"
#include "data/Texts.h"
#include "net/account/Security.h"
#include "net/main/NpcTalk.h"
#include "net/shop/Welfare.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include <climits>
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kOK = 101
};
enum {
	kFirstTag = 123,
	kSecondTag = 124,
	kNoticeTag = 2222
};
enum {
	kTextForbidden = 16413,
	kTextTooLong = 16421,
	kTextNothingEntered = 12510,
	kTextEnter = 12520,
	kTextBack = 12521,
	kTextSecondPhoneLine = 27382,
	kTextPhoneEmpty = 27383
};
constexpr int kShownNameLength = 6;

// What a mode shows. 0 leaves a text as it is.
const struct ModeTexts {
	// The row number is the mode, so the two empty rows are needed to keep kOtherName at 12.
	int title = 0, caption = 0, placeholder = 0;
	bool hasSecondLine = false;
} kModes[] = {
	{12522},
	{12511, 12500},
	{12512, 12501, 12502},
	{12513, 12503, 12504},
	{12514, 12505, 12506},
	{12515, 0, 0, true},
	{12516},
	{12517, 12507},
	{12518, 12508},
	{12519, 27717, 12509},
	{},
	{},
	{12523, 12524},
	{12525, 0, 0, true},
	{12526, 0, 0, true},
	{12525, 27381, 0, true},
};

// How long a name may be; 0 where no name is entered.
int NameLength(int mode) {
	// These limits apply once typing is over. While a pet's name is being typed, textChanged still
	// lets kShownNameLength through.
	if (mode == InputMsgDialog::kPetName) return 3;
	return mode == InputMsgDialog::kHeroName || mode == InputMsgDialog::kOtherName ? 6 : 0;
}

}

InputMsgDialog* InputMsgDialog::create() { return Create<InputMsgDialog>(); }

bool InputMsgDialog::init() {
	static const Button<InputMsgDialog> kButtons[] = {
		{kClose, &InputMsgDialog::CloseWindow},
		{kOK, &InputMsgDialog::OnOK},
		{INT_MIN, INT_MAX, &InputMsgDialog::OnOther},
	};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/pet_gaiming.ccbi", {-140, false})) return false;
	m_firstBox = AddBox(m_inputframeSprite, kFirstTag, 20);
	m_secondBox = AddBox(m_inputframeSprite1, kSecondTag, 30);
	// A single line is the starting state; setMode turns the second one on where the table says
	// so.
	ShowSecondLine(false);
	m_nameLabel->setText("");
	m_nameLabel1->setText("");
	return true;
}

EditBox* InputMsgDialog::AddBox(Node* frame, int tag, int maxLength) {
	EditBox* box = AddInput(this, {0, maxLength, false, {220, 30}}, frame->position(), 1);
	box->setInputMode(1);
	// With the frame's position and anchor, the box lies over its picture.
	box->setAnchor(frame->anchor());
	box->setTag(tag);
	return box;
}

void InputMsgDialog::ShowSecondLine(bool shows) {
	m_miaoshuLabel1->setVisible(shows);
	m_secondBox->setVisible(shows);
	m_inputframeSprite1->setVisible(shows);
}

// ---- Modes

void InputMsgDialog::setTitle(const std::string& first, const std::string& second) {
	m_miaoshuLabel->setText(first);
	m_miaoshuLabel1->setText(second);
}

void InputMsgDialog::setMode(int mode) {
	m_mode = mode;
	m_firstBox->setMasked(mode == kItemPassword);
	// A mode outside the table gets all zeros, so it changes no texts.
	const ModeTexts texts = mode >= 0 && mode < int(std::size(kModes)) ? kModes[mode] : ModeTexts();
	if (texts.title) text_title->setText(Str(texts.title));
	if (texts.caption) m_miaoshuLabel->setText(Str(texts.caption));
	if (texts.placeholder) m_firstBox->setPlaceholder(Str(texts.placeholder));
	if (texts.hasSecondLine) ShowSecondLine(true);
	if (mode == kPhone) m_miaoshuLabel1->setText(Str(kTextSecondPhoneLine));
	// Must follow the texts above: the second step empties the placeholder, which its empty row
	// would have left standing.
	if (mode == kFirstStep || mode == kSecondStep) ShowStep(mode);
}

void InputMsgDialog::ShowStep(int mode) {
	const bool isEntered = mode == kFirstStep;
	// Takes away the notice that Send put up in the previous round.
	removeChildByTag(kNoticeTag);
	m_firstBox->setText("");
	m_firstBox->setEnabled(isEntered);
	m_miaoshuLabel->setVisible(isEntered);
	m_inputframeSprite->setVisible(isEntered);
	m_nameLabel->setVisible(isEntered);
	m_miaoshuLabel1->setVisible(false);
	m_inputframeSprite1->setVisible(false);
	m_nameLabel1->setVisible(false);
	text_btn->setText(Str(isEntered ? kTextEnter : kTextBack));
	if (!isEntered) return m_firstBox->setPlaceholder("");
	m_miaoshuLabel->setFontSize(Style::kTextSize);
	Item(kClose)->setVisible(false);
	// The box was emptied above, but Send looks at this copy, so it has to go too.
	m_first.clear();
}

// ---- Typing

void InputMsgDialog::textChanged(EditBox* box, const std::string& text) {
	if (m_mode == kPetName || m_mode == kOtherName) box->setText(StringHelper::TruncateByUnicode(text, kShownNameLength));
}

// Fills m_first or m_second. The second line is only filtered, whereas a name in the first is cut
// to its limit and dropped altogether if the filter objects to it.
void InputMsgDialog::editReturned(EditBox* box) {
	if (box == m_secondBox) {
		m_second = box->text();
		SystemHelper::FilterLimitedMsg(m_second, false);
		return;
	}
	m_first = box->text();
	const int length = NameLength(m_mode);
	if (!length) return;
	// Afterwards m_first holds the cut name and typed the whole one. They differ only if something
	// was cut off, which is when the player is told.
	std::string typed = std::exchange(m_first, StringHelper::TruncateByUnicode(m_first, length));
	if (m_first != typed) Tip(Str(kTextTooLong, length));
	if (!SystemHelper::FilterLimitedMsg(typed, true)) return; // all of it: the cut may fall within a forbidden word
	Tip(kTextForbidden);
	m_first.clear();
}

// ---- Buttons

void InputMsgDialog::OnOther() { PlayClick(); }

void InputMsgDialog::OnOK() {
	PlayClick();
	if (Send()) removeFromParent();
}

bool InputMsgDialog::Send() {
	switch (m_mode) {
	case kNpcAnswers:
	case kNpcAnswers2:
	case kNpcAnswers3:
		MsgDealMgr::QuerySendPassWord(m_first, m_second);
		return true;
	case kNpcAnswer:
		MsgDealMgr::QuerySendPassWord(m_first);
		return true;
	case kGiftCode:
		MsgDealMgr::QuerySendPassWord(WelfareEvent::kGiftCode, m_first);
		return true;
	case kFirstStep:
		if (m_first.empty()) {
			// The mode comes first: ShowStep removes whatever has kNoticeTag, so a notice added
			// earlier would vanish at once.
			setMode(kSecondStep);
			ReplaceText(this, Str(kTextNothingEntered), {300, 22, Style::kWhite, 0}, calPosToUIByOffset({380, 380}), 1000, kNoticeTag);
		} else {
			// The opener gets the text but the dialog stays, so the player can try again.
			m_entered(m_mode, m_first);
		}
		return false;
	case kSecondStep:
		// OK goes back to typing here, unless needRemove was given a value other than 0; then the
		// dialog closes.
		setMode(kFirstStep);
		return m_closesAfterSecondStep;
	case kPhone:
		if (m_first.empty() || m_second.empty())
			Tip(kTextPhoneEmpty);
		else
			MsgDealMgr::QueryMarketSMAndBD(IdentityOp::kPhone, m_first, m_second);
		return false;
	default:
		// Modes up to 4 and the names, 8 and 12, report to the opener. Anything else that gets
		// here closes without a word to anyone.
		if (m_mode <= 4 || NameLength(m_mode)) m_entered(m_mode, m_first);
		return true;
	}
}
