#include "boot/account/FindPWYanZheng.h"
#include "control/Page.h"
#include "control/widgets/RadioButtonConsole.h"
#include "net/account/Security.h"

using namespace engine;

namespace {

constexpr int kUnused[] = {104, 105}, kCaptions[] = {11, 12}; // the latter on the tabs
enum {
	kSendCode = 201,
	kPhonePanel = 200,
	kNamePanel = 300,
	kPhoneText = 102, // in its panel
	kNamePlace = 102,
	kCaption = 105 // of the button that sends the code
};
enum {
	kTextCode = 28228,
	kTextRealName = 28227,
	kTextNoCode = 28205,
	kTextNoRealName = 28202
};

}

FindPWYanZheng* FindPWYanZheng::create() { return Create<FindPWYanZheng>(); }

bool FindPWYanZheng::init() {
	static const Button<FindPWYanZheng> kButtons[] = {
		{kClose, &FindPWYanZheng::CloseWindow},
		{kOK, &FindPWYanZheng::OnOK},
		{kSendCode, &FindPWYanZheng::AskForCode},
	};
	SetButtons(kSelector, kButtons);
	if (!InitRecovery("ccb/tishiScreen_findpwyz.ccbi")) return false;
	const auto addTo = [this](Node* panel, const InputLook& look, Point at, Point anchor) {
		EditBox* box = MakeInput(look, nullptr);
		box->setAnchor(anchor);
		box->setPosition(at);
		panel->addChild(box, 3, 112);
		FollowPriority(box, 2);
		return box;
	};
	m_code = addTo(mPhoneLayer, {kTextCode, 18, false, {176, 32}}, {205, 130}, {0.5f, 0.5f});
	const Node* place = Child<Node>(kNamePanel)->childByTag(kNamePlace);
	m_realName = addTo(mShiMingLayer, {kTextRealName, 18}, place ? place->position() : Point(), place ? place->anchor() : Point());
	for (int tag : kUnused) Item(tag)->setVisible(false);
	for (int tag : kCaptions) Child<Node>(tag)->setZ(2);

	m_tabs = RadioButtonConsole::spriteWithFileName(1, "UI/uis_btn_longTab__small_nor.qelp", "UI/uis_btn_longTab__small_sel.qelp", {188.3f, 34.3f}, 2, 168);
	m_tabs->setCallBack({this, &FindPWYanZheng::updateLayer});
	m_tabs->setPosition(30, 223);
	Root()->addChild(m_tabs, 1);
	FollowPriority(m_tabs);
	return true;
}

void FindPWYanZheng::loadData(const std::string& phone, int recoveryId) {
	m_phone = phone;
	m_recoveryId = recoveryId;
	const int tab = phone.empty() ? 1 : 0;
	m_tabs->setSelectIdx(tab);
	updateLayer(1 - tab);
}

// The tab bar counts from the right.
void FindPWYanZheng::updateLayer(int reported) {
	const int proof = 2 - reported;
	if (proof == m_proof) return;
	m_proof = proof;
	Node* phone = Child<Node>(kPhonePanel);
	phone->setVisible(proof == kCode);
	Child<Node>(kNamePanel)->setVisible(proof == kRealName);
	if (proof != kCode) return;
	if (auto* text = phone->childByTag<Label>(kPhoneText)) text->setText(m_phone);
	DealYanZhengMa();
}

void FindPWYanZheng::DealYanZhengMa() {
	if (Node* caption = mPhoneLayer->childByTag(kCaption)) m_cooldown.Start(Item(kSendCode), caption, Style::kWhite);
}

void FindPWYanZheng::AskForCode() { MsgDealMgr::QueryPhoneCheckCode("", m_recoveryId); } // to the bound phone

void FindPWYanZheng::OnOK() {
	if (m_proof == kNone) return;
	const std::string& text = m_proof == kCode ? m_code->text() : m_realName->text();
	if (text.empty()) return Tip(m_proof == kCode ? kTextNoCode : kTextNoRealName);
	MsgDealMgr::QueryFindPWYZM(RecoverOp::kProof, m_proof, m_recoveryId, text);
}
