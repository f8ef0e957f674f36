/*
 * Checks an account name and a password as they are entered and shows a mark beside each.
 * AddFields makes the two boxes and their marks and has to run before editReturned, which tells
 * the fields apart by their box. After each edit the text is cut to its limit and judged by
 * FlawOf, and the result goes to the field and on to Judge.
 */
#include "boot/account/AccountForm.h"
#include "boot/account/Credentials.h"
#include "boot/login/LoginMainLayer.h"
#include "control/Style.h"
#include "control/effects/SoundMgr.h"
#include "control/text/InputBox.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

using namespace engine;
using namespace Credentials;

enum {
	kTextAccount = 27725,
	kTextPassword = 27726
};

Sprite* AddMark(Node* page, Point at, float scale) {
	Sprite* mark = Sprite::create();
	mark->setAnchor({0, 0});
	mark->setPosition(at);
	mark->setScale(scale);
	page->addChild(mark, 4);
	return mark;
}

void SetMark(Sprite* sprite, Mark mark) {
	sprite->setVisible(mark != Mark::None);
	if (mark != Mark::None) sprite->setPicture(mark == Mark::Good ? "UI/ok.qelp" : "UI/error.qelp");
}

void AccountForm::Field::Accept(bool accepts) {
	isValid = accepts;
	SetMark(mark, accepts ? Mark::Good : Mark::Bad);
}

void AccountForm::AddFields(Point account, Point password, Point accountMark, Point passwordMark) {
	m_account.box = AddInput(this, {kTextAccount, kLongestAccount}, account);
	m_password.box = AddInput(this, {kTextPassword, kLongestPassword, true}, password);
	m_account.mark = AddMark(this, calPosToUIByOffset(accountMark), 0.7f);
	m_password.mark = AddMark(this, calPosToUIByOffset(passwordMark), 0.7f);
}

AccountForm::Flaw AccountForm::FlawOf(const std::string& text) {
	// The first flaw wins, so an empty text is reported as empty and not as too short.
	if (text.empty()) return kEmpty;
	if (int(text.size()) < kShortest) return kTooShort;
	return StringHelper::IsNumAndLetterOnly(text) ? kNothing : kOddCharacters;
}

void AccountForm::editReturned(EditBox* box) {
	const bool isAccount = box == m_account.box;
	Field& field = isAccount ? m_account : m_password;
	const size_t longest = size_t(isAccount ? kLongestAccount : kLongestPassword); // in bytes, too
	if (std::string text = box->text(); text.size() > longest) {
		if (isAccount) SystemHelper::FilterLimitedMsg(text, false);
		box->setText(std::string(StringHelper::CutAtCharacter(text, longest)));
	}
	// Read from the box again, since the text may just have been cut.
	const Flaw flaw = FlawOf(box->text());
	field.Accept(flaw == kNothing);
	// An empty field shows no mark, though Accept has already set it as not valid.
	if (flaw == kEmpty) SetMark(field.mark, Mark::None);
	Judge(field, flaw);
}

void AccountForm::CloseScreen() {
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundClose);
	LoginMainLayer::Current()->CloseCurrentLayer();
}
