/*
 * Shows a festival's packs and sends the player's choice of one. DealMsgJieRiLibao reads the
 * server's list into m_packs, and updateLayer rebuilds the buttons, prices and counts from it. A
 * pack's place in that list is its identity: the same index picks its widgets, its look, its
 * button tags and the number sent to the server. Place 0 is the free pack, whose countdown offers
 * it again without a new list.
 */
#include "gameUI/shop/opening/JieRiLibaoLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Money.h"
#include "data/ItemMgr.h"
#include "data/stores/CWelfare.h"
#include "engine/Log.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/shop/welfare/TimeLeft.h"
#include "net/Common.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"
#include "shell/link/qov_Stream.h"
#include <iterator>

using namespace engine;

namespace {

// Add the pack's index: pack 2 is taken with tag 12, previewed with tag 15 and named by label 25.
// The ranges touch, so with a fourth pack the take and preview tags would collide.
constexpr int kFirstTake = 10, kFirstPreview = 13, kFirstName = 23;
constexpr int kFreePack = 0;
constexpr int kPopupTag = 100, kPopupZ = 6, kPopupAhead = 3;
constexpr int kPackItem = 1003; // a pack's popup is that of this item, with other words
constexpr int kTextClaim = 26922, kTextCoolDown = 26923;
constexpr const char* kOpenButton = "cm_competeBtn.qelp";

// By the festival's kind.
constexpr const char* kTitles[] = {
	"jieriLB_chunjie.qelp",
	"jieriLB_duanwu.qelp",
	"jieriLB_ertong.qelp",
	"jieriLB_ganen.qelp",
	"jieriLB_guanggun.qelp",
	"jieriLB_guoqing.qelp",
	"jieriLB_jianjun.qelp",
	"jieriLB_laodong.qelp",
	"jieriLB_qingming.qelp",
	"jieriLB_qixi.qelp",
	"jieriLB_shengdan.qelp",
	"jieriLB_yuandan.qelp",
	"jieriLB_yuanxiao.qelp",
	"jieriLB_zhongqiu.qelp",
	"jieriLB_test.qelp",
};

constexpr struct {
	int picture, name;
	Color color;
} kLooks[] = {
	{1003, 26914, Style::kBlue},
	{1001, 26915, Style::kViolet},
	{1002, 26916, Style::kOrange},
};

// 3725 seconds give 1, 2 and 5: hours, minutes, seconds.
std::string CoolDownText(int seconds) { return Str(kTextCoolDown, seconds / 3600, seconds % 3600 / 60, seconds % 60); }

}

JieRiLibaoLayer* JieRiLibaoLayer::create() { return Create<JieRiLibaoLayer>(); }

bool JieRiLibaoLayer::init() {
	static const Button<JieRiLibaoLayer> kButtons[] = {
		{kFirstTake, kFirstTake + kPacks - 1, &JieRiLibaoLayer::Take},
		{kFirstPreview, kFirstPreview + kPacks - 1, &JieRiLibaoLayer::Preview},
	};
	SetClickingButtons("touchMenuSelector", kButtons, kNoTag);
	if (!InitPage("ccb/huodong_jierilibao.ccbi")) return false;
	for (int i = 0; i < kPacks; ++i) {
		Child<Label>(kFirstName + i)->setColor(kLooks[i].color);
		m_award[i]->setPicture(ItemMgr::PictureFile(kLooks[i].picture));
	}
	updateLayer();
	return true;
}

void JieRiLibaoLayer::DealMsgJieRiLibao(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) {
		LogInfo("msg %s", body.ReadString().c_str());
		// Without packs updateLayer hides the take buttons, so nothing of the former list can be
		// bought.
		m_packs.clear();
		StopCountdown(m_TimeLabel);
		m_TimeLabel->setText("");
	} else {
		const uint32_t festival = body.ReadUInt();
		const Deadline end = ReadDeadline(body);
		m_packs = ReadFestivalPacks(body);
		// A festival beyond the 15 titles keeps the picture that is there.
		if (festival < std::size(kTitles)) m_holidayTitle->setPicture(kTitles[festival]);
		ShowCountdown(m_TimeLabel, end, DaysHoursMinutes);
	}
	updateLayer();
}

// ---- The packs

void JieRiLibaoLayer::updateLayer() {
	// A cool-down of the former list would otherwise go on writing over the new text and offer the
	// pack at its old time.
	StopCountdown(m_btnTTF[kFreePack]);
	for (const auto& ingot : m_yuanbao) ingot->setVisible(false);
	for (int i = 0; i < kPacks; ++i) {
		const JieRiInfo* pack = PackAt(i);
		m_btnTTF[i]->setText("");
		m_lingQuTtf[i]->setText(pack ? std::to_string(pack->remaining) : "");
		m_lingQuTtf[i]->setColor(pack && pack->remaining > 0 ? Style::kDarkGreen : Style::kRed);
		Item(kFirstTake + i)->setVisible(pack);
		if (pack) i == kFreePack ? ShowFreePack(*pack) : ShowPaidPack(i, *pack);
	}
}

void JieRiLibaoLayer::ShowFreePack(const JieRiInfo& pack) {
	// Comes first, since a used-up pack isn't offered again even when its cool-down is over.
	if (pack.remaining == 0) return ShowButton(kFreePack, "kaifu_yilingqu.qelp", false);
	if (pack.freeAgain.IsOver()) return OfferFreePack();
	ShowButton(kFreePack, "cm_competeBtn_gray.qelp", false);
	ShowCountdown(m_btnTTF[kFreePack], pack.freeAgain, CoolDownText, {this, &JieRiLibaoLayer::OfferFreePack});
}

void JieRiLibaoLayer::OfferFreePack() {
	m_btnTTF[kFreePack]->setText(Str(kTextClaim));
	ShowButton(kFreePack, kOpenButton, true);
}

void JieRiLibaoLayer::ShowPaidPack(int index, const JieRiInfo& pack) {
	if (pack.remaining == 0) return ShowButton(index, "kaifu_yilgouwan.qelp", false);
	// The free pack has no ingot picture, so pack 1 uses m_yuanbao[0].
	m_yuanbao[index - 1]->setVisible(true);
	m_btnTTF[index]->setText(std::to_string(pack.price));
	ShowButton(index, kOpenButton, true);
}

void JieRiLibaoLayer::ShowButton(int index, const char* picture, bool isEnabled) {
	MenuItem* button = Item(kFirstTake + index);
	// The three states share one picture, so a disabled button looks grey or sold out just because
	// the caller chose such a picture.
	for (MenuItem::State state : {MenuItem::Normal, MenuItem::Selected, MenuItem::Disabled}) button->setPicture(state, picture);
	button->setEnabled(isEnabled);
}

// ---- Buttons

void JieRiLibaoLayer::Take(int tag) {
	const int index = tag - kFirstTake;
	const JieRiInfo* pack = PackAt(index);
	if (!pack || (index != kFreePack && !CanPayIngots(pack->price))) return;
	// The request counts packs from 1: tag 11 is index 1 and is sent as 2.
	if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kFestivalGift, OpeningOp::kTake, index + 1);
}

void JieRiLibaoLayer::Preview(int tag) {
	const int index = tag - kFirstPreview;
	const JieRiInfo* pack = PackAt(index);
	const CItem* model = pack ? ItemMgr::GetInstance()->getItem(kPackItem) : nullptr;
	ItemInfoDialog* popup = model ? ItemInfoDialog::create() : nullptr;
	if (!popup) return;
	// A copy, so that the pack's words don't change the shared record of ItemMgr. It is a member
	// because the popup gets a pointer to it.
	m_previewed = *model;
	m_previewed.m_pic = kLooks[index].picture;
	m_previewed.m_name = Str(kLooks[index].name);
	m_previewed.m_desc = pack->contents;
	PItem item;
	item.m_id = kPackItem;
	item.m_type = model->m_type;
	item.m_item = &m_previewed;

	// It is the page's own child, so that it can't outlive the record.
	ReplaceChild(this, popup, kPopupZ, kPopupTag);
	adaptPosToUIByOffset(popup, {250, 85});
	FollowPriority(popup, kPopupAhead);
	popup->reLoadData(item, -1, ItemInfoDialog::kView, -1, -1);
}
