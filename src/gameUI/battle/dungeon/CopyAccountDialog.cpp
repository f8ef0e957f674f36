/*
 * Plays the settlement that FindSettlement gives for the award's kind. SetCopyAwardData picks the
 * show: the panel at once, the panel after coins or a box, falling eggs, or the wheel. The shows
 * hand over to the next step through callbacks, which the last coin, the last egg or the flying
 * prize carries. The panel ends in Leave, the eggs in ShowPets, and the wheel in GivePrize, which
 * goes on to ShowPets or EndWheel. m_award and m_settlement are set before any of this, and the
 * later steps read them.
 */
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "engine/Action.h"
#include "gameUI/battle/dungeon/Celebration.h"
#include "gameUI/battle/dungeon/PrizeWheel.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/activity/AprilFools.h"
#include "net/battle/Dungeon.h"
#include "net/main/Announcements.h"
#include "shell/helpers/SystemHelper.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <climits>

using namespace engine;
using SystemHelper::RandomRange;

namespace {

enum { // item pictures
	kCoinsPicture = 3006,
	kExperiencePicture = 3007,
	kPotentialPicture = 3008
};
// The order of the rows is the order of the slots. An amount of 0 takes no slot, so the next one
// moves up.
constexpr struct {
	int CopyAwardData::*amount;
	int picture;
} kAmounts[] = {{&CopyAwardData::amountB, kCoinsPicture}, {&CopyAwardData::amountA, kExperiencePicture}, {&CopyAwardData::amountC, kPotentialPicture}};

// In the panel's root, for an event.
enum {
	kFirstPraise = 197,
	kPraiseText = 198,
	kLastPraise = 199,
	kOutcome = 201
};
constexpr int kTextEventWon = 28306;
constexpr int kWheelTag = 1;
constexpr int kPanelDimming = 150;
constexpr float kSky = 710; // from where things fall

const std::vector<PetShowInfo>& Pets() { return PetStore().showPets; }

// It waits for its turn, falls, bounces and lies for a moment.
Action* Fall(int turn, Point to, float speed) {
	using namespace action;
	// Speed is in units a second: down to y 310 at speed 400 the drop takes (710 - 310) / 400 = 1
	// second. Turn 0 waits 0.02 seconds before it, turn 79 waits 1.6.
	return sequence({delay(0.02f * float(turn + 1)), moveTo((kSky - to.y) / speed, to), moveTo(0.2f, to + Point{0, 30}), moveTo(0.2f, to), delay(1)});
}

}

CopyAccountDialog* CopyAccountDialog::create() { return Create<CopyAccountDialog>(); }

bool CopyAccountDialog::init() {
	static const Button<CopyAccountDialog> kButtons[] = {
		{Celebration::kClose, &CopyAccountDialog::Leave},
		{Celebration::kShare, &CopyAccountDialog::Share},
		{Celebration::kFirstSlot, INT_MAX, &CopyAccountDialog::ExplainAward},
	};
	SetButtons("touchanjianMenu", kButtons);
	if (!LayerEx::init()) return false;
	setTouchEnabled(true);
	setPriority(-140);
	return true;
}

void CopyAccountDialog::Show(const CopyAwardData& award) {
	RemoveWindow<CopyAccountDialog>();
	RemoveWindow<HeroInfoLayer>();
	CopyAccountDialog* dialog = OpenWindow<CopyAccountDialog>();
	if (!dialog) return;
	dialog->setPriority(kPriority);
	dialog->setPosition(0, 0);
	// This comes last because it may close the dialog at once, for a kind without a settlement or
	// for eggs without pets.
	dialog->SetCopyAwardData(award);
}

void CopyAccountDialog::SetCopyAwardData(const CopyAwardData& award) {
	m_award = award;
	m_settlement = FindSettlement(award.kind);
	if (!m_settlement) return Withdraw();
	switch (m_settlement->show) {
	case Settlement::kPanel: return ShowPanel();
	case Settlement::kCoinsThenPanel: return RainCoins();
	case Settlement::kWheel: return ShowWheel();
	case Settlement::kEggs: return DropEggs();
	case Settlement::kBoxThenPanel:
		PlayOnce(this, "CopyRes/CopyBox", {calPosToUIByOffset({480, 300}), Anchor::kBottomLeft}, {0, 0.1f, {this, &CopyAccountDialog::ShowPanel}})->setScale(0.5f);
	}
}

void CopyAccountDialog::Dim(int opacity) { addChild(ColorLayer::create(Style::kBlack, opacity)); }

// ---- What falls from the sky

void CopyAccountDialog::RainCoins() {
	constexpr int kCoins = 80;
	constexpr Point kPurse{920, 120};
	for (int i = 0; i < kCoins; ++i) {
		const Point ground{float(RandomRange(0, 959)), float(RandomRange(0, 639))};
		UrvaAnim* coin = AddLoop(this, "CopyRes/CopyGold", {ground.x, kSky, Anchor::kBottomLeft});
		// All coins use the same animation, so a missing one is noticed at the first coin, before
		// any other is in the air. The panel then opens without the rain.
		if (coin->StepCount(0) == 0) {
			coin->removeFromParent();
			return ShowPanel();
		}
		coin->setScale(0.5f);
		// Only the way to the right sets the time: from x 320 it takes (920 - 320) / 600 = 1
		// second, from x 920 or beyond none.
		Action* toPurse = action::moveTo(std::max(kPurse.x - ground.x, 0.f) / 600, OnScreen(kPurse));
		// Just one coin may open the panel, or it would be loaded 80 times. The last one has the
		// longest wait before its fall, yet an earlier coin with a longer way may still be flying
		// when it arrives.
		const Callback<> arrived = i == kCoins - 1 ? Callback<>(this, &CopyAccountDialog::ShowPanel) : Callback<>();
		coin->runAction(action::sequence({Fall(i, ground, 400), toPurse, action::call(arrived), action::removeSelf()}));
	}
}

void CopyAccountDialog::DropEggs() {
	const int eggs = int(Pets().size());
	if (eggs == 0) return Withdraw();
	for (int i = 0; i < eggs; ++i) {
		// Later eggs spread wider: the first lands between x 500 and 550, the third between 500
		// and 850.
		const Point ground{float(400 + RandomRange(100, (i + 1) * 150)), float(RandomRange(200, 250))};
		Sprite* egg = AddPicture(this, PrizeWheel::EggPicture(Pets()[size_t(i)].quality), {ground.x, kSky});
		// The pets are shown even if there is no picture for an egg. ShowPets closes the dialog,
		// and eggs already falling go with it.
		if (!egg->hasPicture()) return ShowPets();
		egg->setScale(1.5f);
		const Callback<> landed = i == eggs - 1 ? Callback<>(this, &CopyAccountDialog::ShowPets) : Callback<>();
		egg->runAction(action::sequence({Fall(i, ground, 600), action::call(landed), action::removeSelf()}));
	}
}

void CopyAccountDialog::ShowPets() {
	constexpr int kLastCommonQuality = 2;
	// The first pet decides, and it has to be of quality 3 or more. DropEggs leads here too, but
	// its pets are not offered for sharing.
	const bool isWorthSharing = m_settlement->show == Settlement::kWheel && !Pets().empty() && Pets()[0].quality > kLastCommonQuality;
	if (GameLayer* layer = GameLayer::Current()) layer->PlayPetShowAnimate(0, isWorthSharing);
	Withdraw();
}

// ---- The panel

void CopyAccountDialog::ShowPanel() {
	frames().addSheet("ccb_res/huodong_wanmeitongguan.plist", "ccb_res/huodong_wanmeitongguan.qelp");
	Dim(kPanelDimming);
	WindowLook look;
	look.z = 2;
	// Without the layout there is no button to press, so the dungeon is left from here, and the
	// dialog closes without waiting for the answer.
	if (!LoadLayout("ccb/huodong_tongguanjiangli.ccbi", look)) {
		Leave();
		return Withdraw();
	}
	showInTheMiddle(Root());
	Celebration::AddShine(Root());
	Celebration::FitShareButton(Root(), m_anjianMenu);
	m_Label2->setFontSize(Style::kTitleSize);
	m_Label2->setText(m_settlement->title ? Str(m_settlement->title) : "");
	// ShowOutcome finds the shine by its tag, so AddShine has to come before it.
	if (m_award.kind == kEventSettlement) ShowOutcome();
	ShowAwards();
	Root()->setScale(0);
	Root()->runAction(action::sequence({action::scaleTo(0.2f, 1.4f), action::scaleTo(0.2f, 1)}));
}

void CopyAccountDialog::ShowOutcome() {
	const bool isWon = m_award.flag == 1;
	Child<Sprite>(kOutcome)->setPicture(isWon ? "tongguan_font.qelp" : "tongguanshibai.qelp");
	// Flag 1 is a victory. Any other flag hides the praise, tags 197 to 199, and the shine.
	for (int tag = kFirstPraise; tag <= kLastPraise; ++tag) Child<Node>(tag)->setVisible(isWon);
	Child<Label>(kPraiseText)->setText(Str(kTextEventWon));
	Child<Node>(Celebration::kShineTag)->setVisible(isWon);
}

void CopyAccountDialog::ShowAwards() {
	const auto show = [this](int award, const std::string& picture, int count) {
		Node* slot = Celebration::AwardSlot(m_anjianMenu, award);
		if (!slot) return;
		Sprite* icon = AddPicture(slot, picture, {Middle(slot), Anchor::kCentre, 1});
		ShowDigits(icon, count, Digits::kPlain, {icon->size().width - 5, 15, Anchor::kRight});
	};
	// m_amountsShown ends up as the number of slots taken by amounts. With coins and potential but
	// no experience it is 2, and the first item goes to the third slot. ExplainAward counts on the
	// same number.
	for (const auto& row : kAmounts)
		if (m_award.*row.amount > 0) show(m_amountsShown++, ItemMgr::PictureFile(row.picture), m_award.*row.amount);
	// counts may be shorter than ids; an item without a count gets 0.
	for (size_t i = 0; i < m_award.ids.size(); ++i)
		show(m_amountsShown + int(i), ItemMgr::GetInstance()->GetItemPicFileName(m_award.ids[i]), i < m_award.counts.size() ? m_award.counts[i] : 0);
}

// The dialog goes with the dungeon's scene, when the server answers. Not every dungeon has one, and the hero may be out already.
void CopyAccountDialog::Leave() {
	constexpr float kWait = 10;
	PlayClick();
	if (MySceneType() == CHero::kAprilFool)
		MsgDealMgr::QueryYuRenJie(AprilFoolsOp::kLeave);
	else
		MsgDealMgr::QueryCopyExit();
	// In an ordinary or unknown scene no change of scene is to be waited for, so the dialog closes
	// now. Elsewhere it stays, and GiveUp closes it after 10 seconds if it is still there.
	const int scene = CHero::KindOfScene(MyHero().sid);
	if (scene == CHero::kOrdinary || scene == CHero::kUnknown) return Withdraw();
	scheduleOnce(&CopyAccountDialog::GiveUp, kWait);
}

void CopyAccountDialog::Share() { Celebration::OfferToShare(this, gameShareShowLayer::kDungeon); }

void CopyAccountDialog::ExplainAward(int slot) {
	// With 2 amounts shown, button 103 is item 0. Button 102 belongs to an amount and gives -1,
	// which turns into a huge size_t and fails the test below.
	const auto item = size_t(slot - Celebration::kFirstSlot - m_amountsShown);
	if (item < m_award.ids.size()) ShowItemPopup(this, m_award.ids[item], {243, 115});
}

// ---- The wheel

void CopyAccountDialog::ShowWheel() {
	if (m_award.kind != DungeonOp::kDrawAward) Dim(Style::kDimming); // the scripts' wheel stands in deeper darkness
	Dim(Style::kDimming);
	PrizeWheel* wheel = Create<PrizeWheel>(m_award, m_settlement->wheelTitle, Callback<>(this, &CopyAccountDialog::GivePrize));
	FollowPriority(Put(this, wheel, {calPosToUIByOffset({80, 80}), Anchor::kBottomLeft, 1, kWheelTag}));
}

void CopyAccountDialog::GivePrize() {
	// On this way ShowPets closes the dialog, so EndWheel and its request to leave are not
	// reached.
	if (m_award.kind == DungeonOp::kDrawAward && m_award.flag == Prize::kPet) {
		MsgDealMgr::QueryCopyEndAnswer(Prize::kPet);
		return ShowPets();
	}
	if (!m_award.texts.empty()) Tip(m_award.texts[0]);
	MsgDealMgr::QuerySysAnnounce();
	const auto* wheel = childByTag<PrizeWheel>(kWheelTag);
	Sprite* prize = wheel ? wheel->PrizePicture() : nullptr;
	// Without a picture there is no flight whose end could call EndWheel, so it is called
	// directly.
	if (!prize) return EndWheel();

	constexpr Point kBag{915, 144}, kPortrait{136, 600};
	// Experience and potential fly to the hero's portrait, anything else, coins included, to the
	// bag.
	const bool goesToHero = m_award.prize == kExperiencePicture || m_award.prize == kPotentialPicture;
	// An action still running on the prize would compete with the flight for its scale and place.
	prize->stopAllActions();
	prize->setScale(1);
	Put(this, prize, {Middle(this), Anchor::kCentre, 1000});
	Action* flight = action::together({action::scaleTo(1, 2), action::moveTo(1, OnScreen(goesToHero ? kPortrait : kBag))});
	prize->runAction(action::sequence({flight, action::call(this, &CopyAccountDialog::EndWheel)}));
}

void CopyAccountDialog::EndWheel() {
	// Only a drawn award asks to leave the dungeon here; for other kinds the dialog just closes.
	if (m_award.kind == DungeonOp::kDrawAward) MsgDealMgr::QueryCopyExit();
	removeFromParent();
}
