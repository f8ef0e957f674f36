/*
 * Shows the couple's ring, happiness and tasks from the Couple() store, and sends what the player
 * asks for to the server. UpdateLayerInfo redraws from the store, and LoadTaskList brings the
 * tasks that init asks for; both end in LightTasks, which fills the rows. The buttons don't change
 * the store themselves, so their effect shows at a later UpdateLayerInfo. What needs a spouse goes
 * through IsMarriedElse first.
 */
#include "gameUI/social/marriage/MarriagePage.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Help.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CSocial.h"
#include "data/stores/CWelfare.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/marriage/ChangxiangSishou.h"
#include "gameUI/social/marriage/HejiShuangxiu.h"
#include "gameUI/social/marriage/MarriageTrialPage.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "net/ScriptCalls.h"
#include "net/hero/Titles.h"
#include "net/social/Marriage.h"

using namespace engine;

namespace {

enum {
	kHelp = 100,
	kRaiseOnce = 101,
	kRaiseTenTimes = 102,
	kTitle = 103,
	kGift = 104
};
// In the couple's view.
enum {
	kGradeTag = 1,
	kFirstProgressTag = 2,
	kMaterialTag = 5,
	kMoneyTag = 6,
	kSpouseTag = 7,
	kHappinessTag = 8,
	kTitleCaptionTag = 9,
	kTaskAreaTag = 10,
	kFirstBarTag = 21
};
enum {
	kTextHideTitle = 20817,
	kTextShowTitle = 20818,
	kTextHelpTitle = 20819,
	kTextNotOpen = 20823,
	kTextRingTooLow = 20825,
	kTextSpouse = 20826,
	kTextNoRingToRaise = 20827,
	kTextNotMarried = 20828,
	kTextOnlyForCouples = 20829
};
enum {
	kGradesTask = 1,
	kVowsTask = 2,
	kTrialTask = 5
};
// The row counts from 0 and the task kinds from 1, so the vows are row 1 but kind 2.
constexpr int kVowsGrade = 2, kVowsRow = 1;
constexpr int kPopupZ = 10;

// A guard with a side effect: on false the player has already been told why, so callers just
// return.
bool IsMarriedElse(int text) {
	if (!Couple().IsMarried) Tip(text);
	return Couple().IsMarried;
}

}

MarriagePage* MarriagePage::create() { return Create<MarriagePage>(); }

bool MarriagePage::init() {
	static const Button<MarriagePage> kButtons[] = {
		{kHelp, &MarriagePage::Help},
		{kRaiseOnce, kRaiseTenTimes, &MarriagePage::Raise},
		{kTitle, &MarriagePage::SwitchTitle},
		{kGift, &MarriagePage::SendGift},
	};
	// The entry with two tags covers both raise buttons, and Raise tells them apart by the tag it
	// gets.
	SetButtons(kAnySelector, kButtons);
	if (!InitWindow("ccb/shejiao_couple.ccbi", {-131, false})) return false;
	const Node* area = ChildIn<Node>(coupleNode, kTaskAreaTag);
	// The list is placed in the root by the area's position, not inside coupleNode, so hiding that
	// node doesn't hide it. It must exist before UpdateLayerInfo, which sets its visibility.
	m_taskList = Put(Root(), ObjScrollView::spriteWithSize({area->size().width, area->size().height - 20}), {area->position() - Point{0, 30}, Anchor::kTopLeft, 1, kTasksTag});
	m_taskList->setFlashSelEffect(false);
	FollowPriority(m_taskList);
	UpdateLayerInfo();
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kTasks, 0);
	return true;
}

// ---- What is shown

void MarriagePage::UpdateLayerInfo() {
	const CoupleData& couple = Couple();
	// Someone unmarried who still has a ring quality sees the couple's view, with the buttons
	// dimmed and no spouse's name.
	const bool isBlank = !couple.IsMarried && couple.ringQuality == 0;
	BlankNode->setVisible(isBlank);
	coupleNode->setVisible(!isBlank);
	m_taskList->setVisible(!isBlank);
	// Relies on the tags from kRaiseOnce to kGift being consecutive. Help lies before them and is
	// left alone.
	for (int button = kRaiseOnce; button <= kGift; ++button) LightSmallButton(Item(button), couple.IsMarried);
	if (isBlank) return;
	ChildIn<Label>(coupleNode, kSpouseTag)->setText(couple.IsMarried ? Format("%s:%s", Str(kTextSpouse), couple.roleName) : "");
	ChildIn<Label>(coupleNode, kHappinessTag)->setText(std::to_string(couple.happyValue));
	ChildIn<Label>(coupleNode, kTitleCaptionTag)->setText(Str(couple.GetIsShowName() ? kTextHideTitle : kTextShowTitle));
	ShowRing();
	LightTasks();
}

void MarriagePage::ShowRing() {
	const CoupleData& couple = Couple();
	const DataConsts& consts = *DataConsts::GetInstance();
	// The picture is set only for the married, and if setPicture returns false the sprite is
	// hidden.
	m_pSpriteRing->setVisible(couple.IsMarried && m_pSpriteRing->setPicture(Format("ring/ring%d.qelp", couple.ringPic)));
	ChildIn<Label>(coupleNode, kGradeTag)->setText(consts.GetColorNameByIndex(couple.ringQuality));
	ChildIn<Label>(coupleNode, kGradeTag)->setColor(consts.GetDuanzaoQualityFontColor(couple.ringQuality));
	ChildIn<Label>(coupleNode, kMaterialTag)->setText(Format("x%d", couple.MaterialItemNum));
	ChildIn<Label>(coupleNode, kMoneyTag)->setText(Format("x%d", couple.Money));

	// The order must match the tags in the layout: health has label 2 and bar 21, attack 3 and 22,
	// defence 4 and 23.
	const std::pair<int, int> bars[] = {{couple.CurHp, couple.MaxHp}, {couple.CurAttack, couple.MaxAttack}, {couple.CurDef, couple.MaxDef}};
	for (int i = 0; i < int(std::size(bars)); ++i) {
		const auto [now, target] = bars[i];
		ChildIn<Label>(coupleNode, kFirstProgressTag + i)->setText(Format("%d/%d", now, target));
		ChildIn<Label>(coupleNode, kFirstProgressTag + i)->setColor(Style::kWhite);
		// With a target of 0 or less, or a negative value, the bar gets 1 and Ratio isn't called,
		// which avoids a division by zero.
		CutBar(ChildIn<Sprite>(coupleNode, kFirstBarTag + i), target > 0 && now >= 0 ? Ratio(now, target) : 1);
	}
}

void MarriagePage::LoadTaskList(std::vector<HelpInfo> tasks) {
	m_tasks = std::move(tasks);
	m_taskList->ClearAll();
	// The cells are added without data. LightTasks fills them afterwards by row, so m_tasks must
	// already hold the same number of records in the same order.
	for (size_t i = 0; i < m_tasks.size(); ++i) ShituTaskCell::AddTo(m_taskList, priority() - 1, {this, &MarriagePage::DealTaskCellCallBack});
	LightTasks();
}

void MarriagePage::LightTasks() {
	for (int row = 0; row < int(m_tasks.size()); ++row) {
		auto* cell = FindChild<ShituTaskCell>(m_taskList->getCellByIndex(row), ShituTaskCell::kTag);
		if (!cell) continue;
		// Loading comes first, because the lighting below overrides what it sets. For a married
		// player only the vows' row is overridden, once the ring quality is 2 or more.
		cell->LoadCoupleData(m_tasks[size_t(row)], 0);
		if (!Couple().IsMarried)
			cell->Light(false);
		else if (row == kVowsRow && Couple().ringQuality >= kVowsGrade)
			cell->Light(true);
	}
}

// ---- Buttons

void MarriagePage::DealTaskCellCallBack(int kind, int) {
	// Kinds 3 and 4 get this tip whether or not the player is married. Kinds outside 1 to 5 are
	// ignored in silence by the next line.
	if (kind > kVowsTask && kind < kTrialTask) return Tip(kTextNotOpen);
	if (kind < kGradesTask || kind > kTrialTask || !IsMarriedElse(kTextOnlyForCouples)) return;
	if (kind == kTrialTask) {
		OpenWindow<MarriageTrialPage>();
	} else if (kind == kGradesTask) {
		HejiShuangxiu* grades = HejiShuangxiu::create();
		// Ring qualities count from 1 here and the window's grades from 0, so quality 3 loads
		// grade 2.
		if (grades) grades->onLoadData(Couple().ringQuality - 1);
		ReplaceChild(this, grades, kPopupZ, HejiShuangxiu::kTag);
	} else if (Couple().ringQuality < kVowsGrade) {
		Tip(kTextRingTooLow);
	} else {
		ReplaceChild(this, ChangxiangSishou::create(), kPopupZ, ChangxiangSishou::kTag);
		MsgDealMgr::QueryMarriageInfo(MarriageOp::kVows, VowOp::kState);
	}
}

void MarriagePage::Help() { ShowHelpLines(this, kTextHelpTitle, {20820, 20821, 20822, 20832}); }

void MarriagePage::Raise(int button) {
	// The order of the tests matters: an unmarried player gets the tip and no purchase is begun.
	// If Begin refuses, nothing is sent.
	if (IsMarriedElse(kTextNoRingToRaise) && Welfare().purchase.Begin()) MsgDealMgr::QueryMarriageInfo(MarriageOp::kInfo, button == kRaiseOnce ? 1 : 10);
}

void MarriagePage::SwitchTitle() {
	if (!IsMarriedElse(kTextNotMarried)) return;
	// Both messages carry the same new value, so that the name and the hero's title are switched
	// together.
	const bool shows = !Couple().GetIsShowName();
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kShowName, shows);
	MsgDealMgr::DealHeroTitleShow(HeroTitle::kMarriage, shows);
}

void MarriagePage::SendGift() {
	if (IsMarriedElse(kTextNotMarried)) CallScript("showMarriageSendPage");
}
