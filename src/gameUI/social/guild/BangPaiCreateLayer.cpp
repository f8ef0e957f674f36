/*
 * Takes a guild's name and announcement from the player and asks the server to found it. init()
 * lays out one edit box for each; the delegate calls follow the typing and make the text fit when
 * a box returns. Found() reads both boxes once more, sends them and closes the form without
 * waiting for an answer.
 */
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "control/text/InputBox.h"
#include "data/Texts.h"
#include "gameUI/social/chat/PaperInput.h"
#include "net/social/Guild.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"

using namespace engine;

namespace {

enum {
	kTextNeedsName = 15207,
	kTextForbiddenName = 16413,
	kTextNote = 26406,
	kTextNameHint = 26452,
};
constexpr int kNameLength = 6, kNoticeLength = 50; // characters

// Cuts it and masks forbidden words; whether there were any.
bool MakeFitAsName(std::string& name) {
	name = StringHelper::TruncateByUnicode(name, kNameLength);
	// Masking can lengthen the name: if a two-character word of three bytes each becomes six mask
	// signs, a name of six characters grows to ten, and the second cut takes it back to six.
	const bool wasMasked = SystemHelper::FilterLimitedMsg(name, true);
	name = StringHelper::TruncateByUnicode(name, kNameLength); // a mask is as long as its word's bytes
	return wasMasked;
}

std::string FitAsNotice(const std::string& text) {
	std::string notice = StringHelper::TruncateByUnicode(text, kNoticeLength);
	SystemHelper::FilterLimitedMsg(notice, false);
	return notice;
}

void SayNameIsMissing() {
	NoteDialog1* note = InGameLayer() ? NoteDialog1::create() : nullptr;
	if (!note) return;
	note->SetText(Str(kTextNote), Str(kTextNeedsName), 1, Style::kText);
	InGameLayer()->addChild(note, 200);
}

}

BangPaiCreateLayer* BangPaiCreateLayer::create() { return Create<BangPaiCreateLayer>(); }

bool BangPaiCreateLayer::init() {
	static const Button<BangPaiCreateLayer> kButtons[] = {
		{100, 101, &BangPaiCreateLayer::CloseWindow},
		{102, &BangPaiCreateLayer::Found},
	};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitWindow("ccb/bangpai_chuangjian.ccbi", {-132, false})) return false;
	AddBox({kTextNameHint, 50, false, {360, 30}, Style::kSmallSize}, {283, 472}, kNameTag);
	AddBox({0, 100, false, {460, 230}, Style::kSmallSize}, {283, 215}, kNoticeTag)->setFontColor(Style::kText, 0);
	m_bangpaiNameLabel->setText("");
	m_contentLabel->setText("");
	return true;
}

EditBox* BangPaiCreateLayer::AddBox(const InputLook& look, Point corner, int tag) {
	EditBox* box = WriteInInk(AddInput(this, look, corner, 300));
	box->setAnchor(Anchor::kBottomLeft);
	box->setTag(tag);
	return box;
}

void BangPaiCreateLayer::CreateCost(int cost) {
	// Drawn through Follow(), because the look depends on Coins(), which can change while the form
	// is open. The cost is captured by value, since the lambda outlives this call.
	Follow(Own::kValues, this, [=] { ShowDigits(this, cost, Digits::ForCost(cost, Coins()), {calPosToUIByOffset({340, 190}), Anchor::kLeft, 10, kCostTag}); });
}

void BangPaiCreateLayer::textChanged(EditBox* box, const std::string& text) {
	if (box->tag() == kNameTag)
		box->setTemporaryText(text);
	else
		m_contentLabel->setText(StringHelper::TruncateByUnicode(text, kNoticeLength));
}

void BangPaiCreateLayer::editReturned(EditBox* box) {
	// The filtered announcement goes to the label alone; the box keeps what was typed, so Found()
	// must filter it again.
	if (box->tag() != kNameTag) return m_contentLabel->setText(FitAsNotice(box->text()));
	std::string name = box->text();
	if (MakeFitAsName(name)) Tip(kTextForbiddenName);
	box->setText(name);
}

void BangPaiCreateLayer::Found() {
	PlayClick();
	std::string name = ChildIn<EditBox>(this, kNameTag)->text();
	if (name.empty()) return SayNameIsMissing();
	// The name may come here without having passed editReturned(), so it is made fit again, this
	// time without a tip.
	MakeFitAsName(name);
	MsgDealMgr::QueryBangPaiCreateByMoney(name, FitAsNotice(ChildIn<EditBox>(this, kNoticeTag)->text()));
	removeFromParent();
}
