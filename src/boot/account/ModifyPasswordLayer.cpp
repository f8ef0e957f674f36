#include "boot/account/ModifyPasswordLayer.h"
#include "boot/account/Credentials.h"
#include "control/Page.h"
#include "control/text/InputBox.h"
#include "data/Texts.h"
#include "net/account/Security.h"
#include "shell/helpers/StringHelper.h"

using namespace engine;

enum {
	kOK = 107,
	kClose = 108
};
enum {
	kTextHint = 27725,
	kTextTooShort = 27778,
	kTextOddCharacters = 27779,
	kTextPhone = 28209 // with a # for its number
};

ModifyPasswordLayer* ModifyPasswordLayer::create() { return Create<ModifyPasswordLayer>(); }

bool ModifyPasswordLayer::init() {
	static const Button<ModifyPasswordLayer> kButtons[] = {{kOK, &ModifyPasswordLayer::OnOK}, {kClose, &ModifyPasswordLayer::CloseWindow}};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/modify_password.ccbi", {-132})) return false;
	m_zhanghaoLabel2->setText("");
	m_password = AddInput(nullptr, {kTextHint, Credentials::kLongestPassword, true}, {380, 318});
	return true;
}

void ModifyPasswordLayer::setPhoneNum(const std::string& phone) {
	std::string text = Str(kTextPhone);
	if (const size_t place = text.find('#'); place != std::string::npos) text.replace(place, 1, phone);
	m_labelDesc->setText(text);
}

void ModifyPasswordLayer::OnOK() {
	const std::string& password = m_password->text();
	if (StringHelper::get_utf8_length(password) < Credentials::kShortest) return Tip(kTextTooShort);
	if (!StringHelper::IsNumAndLetterOnly(password)) return Tip(kTextOddCharacters);
	MsgDealMgr::QueryModifyPassword(password);
}
