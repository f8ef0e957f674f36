#include "boot/account/AccountForm.h"
#include "boot/login/LoginMainLayer.h"
#include "control/Style.h"
#include "control/effects/SoundMgr.h"
#include "control/text/InputBox.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

using namespace engine;

static const int kLongestAccount = 11, kLongestPassword = 13;
static const size_t kShortest = 6;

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

void AccountForm::editReturned(EditBox* box) {
	const bool isAccount = box == m_account.box;
	Field& field = isAccount ? m_account : m_password;
	const size_t longest = size_t(isAccount ? kLongestAccount : kLongestPassword); // in bytes, too
	if (std::string text = box->text(); text.size() > longest) {
		if (isAccount) SystemHelper::FilterLimitedMsg(text, false);
		box->setText(std::string(StringHelper::CutAtCharacter(text, longest)));
	}
	const std::string& text = box->text();
	const Flaw flaw = text.empty() ? kEmpty : text.size() < kShortest ? kTooShort
		: StringHelper::IsNumAndLetterOnly(text)                      ? kNothing
																	  : kOddCharacters;
	field.Accept(flaw == kNothing);
	if (flaw == kEmpty) SetMark(field.mark, Mark::None);
	Judge(field, flaw);
}

void AccountForm::CloseScreen() {
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundClose);
	LoginMainLayer::Current()->CloseCurrentLayer();
}
