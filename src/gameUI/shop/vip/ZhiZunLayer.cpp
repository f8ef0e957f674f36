/*
 * Shows the VIP progress in a header and, below it, either a pager with one page of awards and
 * rights per level or the recharge page. Whether a child with the recharge page's tag exists is
 * the only record of which of the two shows; ShowView brings title, caption and buttons in line
 * with it and must follow each change. The level pages start empty and are filled by
 * FillPagesAround when they come near. The header follows the player's own values through
 * ShowHeader.
 */
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/AysLabel.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "gameUI/shop/vip/VipRules.h"
#include "gameUI/shop/vip/WendaLayer.h"
#include "net/shop/Payment.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kPayView,
	kPrevious,
	kNext
};
// In the layout. The header reads: "Recharge <missing> (ingots) more to reach <next level>".
enum {
	kBar = 3,
	kPoints = 4,
	kPayViewCaption = 5,
	kIngotMark = 7,
	kMissing = 8,
	kNextLevel = 9,
	kNextLevelMark = 10,
	kYourLevelText = 15,
	kRechargeText = 16,
	kToReachText = 17
};
enum {
	kTextPrivileges = 23611,
	kTextRecharge = 23612,
	kTextTopLevel = 27749,
	kTextAwards = 27750,
	kTextRights = 27751
};
constexpr int kLevelTag = 112, kMissingTag = 155;
constexpr int kMissingDigits = 20, kLevelDigits = 22, kPageDigits = 23;
constexpr Size kPageSize{700, 460};
constexpr int kMostLevels = 20;
constexpr int kGridAhead = 1, kButtonsAhead = 2; // the recharge page stands where the grid does: the buttons stay ahead of it
constexpr int kCardPaymentChannel = 703;
constexpr Color kNextLevelColor = Style::kDarkGreen;

const std::vector<MCAwardInfo>& Levels() { return Welfare().vipAwards; }

const RewardLook& AwardLook() {
	// Built once on first use; the popup places have to be set after the constructor, hence the
	// lambda.
	static const RewardLook kLook = [] {
		RewardLook look{{{Reward::kCoins, 3006, kTextCoins}, {Reward::kBoundIngots, 3012, 26921}}};
		look.popupPlace = {243, 80};
		look.petPopupPlace = {320, 100};
		return look;
	}();
	return kLook;
}

// Empty when the table has no such pet.
std::string KindName(const PetData& pet) {
	PetData kind;
	return PetDataMgr::GetInstance()->FindPetDataById(pet.id, &kind) ? kind.name : "";
}

void AddHeading(Node* page, int text, Point place) {
	AddPicture(page, "text_tips.qelp", place);
	AddLabel(page, Str(text), place, {Style::kSmallSize});
}

}

ZhiZunLayer* ZhiZunLayer::create() { return Create<ZhiZunLayer>(); }

bool ZhiZunLayer::init() {
	static const Button<ZhiZunLayer> kButtons[] = {
		{kClose, &ZhiZunLayer::CloseWindow},
		{kPayView, &ZhiZunLayer::TogglePayView},
		{kPrevious, kNext, &ZhiZunLayer::TurnPage},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	SetClickingButtons("touchScrollMenu", kButtons);
	if (!InitWindow("ccb/zhizun_jieshao.ccbi")) return false;
	FollowPriority(m_layerMenu, kButtonsAhead);
	FollowPriority(m_scrollMenu, kButtonsAhead);
	m_titleLabel->setFontSize(Style::kTitleSize);
	m_titleLabel->setColor(Style::kText);
	Follow(Own::kValues, {this, &ZhiZunLayer::ShowHeader});
	// The grid must exist before ShowView, which sets its visibility.
	LoadAwardView();
	ShowView();
	return true;
}

ObjGridScrollView* ZhiZunLayer::Grid() const { return ChildIn<ObjGridScrollView>(this, kGridTag); }
Node* ZhiZunLayer::PayView() const { return childByTag(IosOfficialPayPage::kTag); }

void ZhiZunLayer::ShowHeader() {
	for (int text : {kYourLevelText, kRechargeText, kToReachText}) Child<Node>(text)->setColor(Style::kText);
	Child<Node>(kNextLevel)->setColor(kNextLevelColor);
	Child<Node>(kPoints)->setColor(Style::kWhite);

	const VIPDataInfo& vip = MyVip();
	const VipProgress progress = ProgressOf(vip.vipLevel, vip.vipMoney, Levels());
	ShowDigits(Root(), vip.vipLevel, kLevelDigits, {170, 550, Anchor::kCentre, 1, kLevelTag});
	Child<Label>(kPoints)->setText(Format("%d/%d", progress.points, progress.needed));
	CutBar(Child<Sprite>(kBar), progress.share);
	// This label only marks the place: its own text is blanked and the digits are drawn at its
	// position below.
	Child<Label>(kMissing)->setText("");
	Child<Label>(kNextLevel)->setText(progress.isTop ? "" : Str(kTextVipMark) + std::to_string(vip.vipLevel + 1));
	if (progress.isTop) {
		// The digits hang on this layer, not on Root(), and may remain from a lower level, so they
		// are removed here; the other parts are hidden.
		removeChildByTag(kMissingTag);
		Child<Label>(kRechargeText)->setAnchor(Anchor::kLeft);
		Child<Label>(kRechargeText)->setText(Str(kTextTopLevel));
		for (int part : {kIngotMark, kNextLevelMark, kToReachText}) Child<Node>(part)->setVisible(false);
	} else {
		const Point place = calPosToUIByOffset(Child<Node>(kMissing)->position());
		ShowDigits(this, progress.missing, kMissingDigits, {place, Anchor::kCentre, 1, kMissingTag})->setScale(0.8f);
	}
}

// ---- The levels' pages

void ZhiZunLayer::LoadAwardView() {
	// One row and one column make each page a single cell, so page index and level differ by one:
	// page 0 is level 1.
	auto* grid = Put(this, ObjGridScrollView::spriteWithData(kPageSize, 1, 1, kMostLevels), {calPosToUIByOffset({128, 478}), Anchor::kTopLeft, 0, kGridTag});
	FollowPriority(grid, kGridAhead);
	for (size_t i = 0; i < Levels().size(); ++i) {
		ObjScrollCell* page = ObjScrollCell::spriteWithNULL();
		page->SetDelay(true);
		grid->addCell(page);
	}
	// Moved before the callback is set, so the first update is made by hand below.
	grid->MoveToPage(MyVip().vipLevel - 1, false);
	grid->setPageMoveCallBack({this, &ZhiZunLayer::onViewMoveEndCall});
	onViewMoveEndCall();
}

// A swipe shows no more than the neighbours.
void ZhiZunLayer::FillPagesAround() {
	const int shown = Grid()->GetCurPage();
	for (int index = shown - 1; index <= shown + 1; ++index) {
		ObjScrollCell* page = Grid()->getCellByIndex(index);
		// Skips the indices beyond the ends, such as -1 on the first page, the pages already
		// filled, and levels the list no longer holds.
		if (!page || !page->IsDelay() || size_t(index) >= Levels().size()) continue;
		page->SetDelay(false);
		FillPage(page, index + 1, Levels()[size_t(index)]);
	}
}

void ZhiZunLayer::FillPage(Node* page, int level, const MCAwardInfo& info) {
	constexpr float kAwardGap = 130, kRightsGap = 10;
	AddPicture(page, "zhizun_lv_tequan.qelp", {350, -14});
	ShowDigits(page, level, kPageDigits, {328, -12});

	AddHeading(page, kTextAwards, {350, -64});
	// With three awards the places are 220, 350 and 480, which centres them under the heading at
	// 350.
	Point place{220, -123};
	for (const Reward& award : AwardsOf(info)) {
		AddAward(page, award, place);
		place.x += kAwardGap;
	}

	AddHeading(page, kTextRights, {350, -222});
	place = {170, -240};
	for (const std::string& right : info.Vipright) {
		AysLabel* text = AysLabel::create(right, {460});
		text->setPosition(place);
		page->addChild(text, 1);
		// Texts differ in height: one 40 high at -240 puts the next at -290.
		place.y -= text->textRect().height + kRightsGap;
	}
}

// One without a picture leaves its place empty.
void ZhiZunLayer::AddAward(Node* page, const Reward& award, Point place) {
	if (RewardPicture(award, AwardLook()).empty()) return;
	MenuItem* button = AddIdButton(page, "UI/objectFrame_hui.qelp", place, priority(), {}, 0);
	// The priority is given to the button's parent, and must be ahead of the grid's or the grid
	// would get the touch first.
	FollowPriority(button->parent(), kButtonsAhead);
	button->setPicture(MenuItem::Selected, "UI/objectFrame_sel.qelp");
	const RewardIcon* icon = ShowReward(button, award, AwardLook());
	// A pet goes by its kind's name from the table, other rewards by the name the icon gives.
	AddLabel(button, award.pet ? KindName(*award.pet) : icon->name(), {button->size().width / 2, -20}, {Style::kSmallSize});
}

void ZhiZunLayer::onViewMoveEndCall() {
	const ObjGridScrollView* grid = Grid();
	Item(kPrevious)->setVisible(grid->GetCurPage() > 0);
	Item(kNext)->setVisible(grid->GetCurPage() + 1 < grid->getCellNum());
	// Undoes the lock set by TurnPage, but not while the recharge page covers the grid.
	m_scrollMenu->setEnabled(!PayView());
	FillPagesAround();
}

void ZhiZunLayer::TurnPage(int button) {
	// Locked until onViewMoveEndCall, so a second tap can't start another move during this one.
	m_scrollMenu->setEnabled(false);
	FillPagesAround(); // a swipe may still be under way
	Grid()->MoveByPage(button == kNext ? 1 : -1, true);
}

// ---- The recharge page

void ZhiZunLayer::TogglePayView() {
	if (!PayView()) {
		MyHero().ResetIFC(true);
		return showPayView();
	}
	// With the child gone PayView() gives null, so ShowView turns back to the levels.
	PayView()->removeFromParent();
	ShowView();
}

void ZhiZunLayer::showPayView() {
	if (qov_Download::IsChannel({kCardPaymentChannel})) {
		OpenWindow<WendaLayer>();
		// This layer leaves the scene here, so nothing of it may be used afterwards.
		return removeFromParent();
	}
	MsgDealMgr::QueryPayPriceList();
	IosOfficialPayPage* page = IosOfficialPayPage::create();
	// The tag is what PayView() finds the page by. It opens with an empty grid, which
	// reLoadLayerInfo fills later.
	ReplaceChild(this, page, 1, IosOfficialPayPage::kTag);
	FollowPriority(page, kGridAhead);
	ShowView();
}

void ZhiZunLayer::ShowView() {
	const bool pays = PayView();
	m_titleLabel->setText(Str(pays ? kTextRecharge : kTextPrivileges));
	Child<Sprite>(kPayViewCaption)->setPicture(pays ? "chakanquanxian_font.qelp" : "lijichongzhi_yellow_font.qelp");
	m_scrollMenu->setEnabled(!pays);
	Grid()->setVisible(!pays); // else its awards would be tapped through the page
}
