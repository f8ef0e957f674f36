/*
 * Shows the artifacts in a paged grid, the goals of the selected one in a list, and the selected
 * goal's reward, with buttons to claim both. OnClickUnitList leads to ShowArtifact, which refills
 * the goals, and a chosen goal row arrives in OnClickTargetList. m_artifact counts from 0 and
 * m_goalNumber from 1, and records are looked up anew from these two. Claims only send a request;
 * DealMsgStageGoalInfo redraws after the answer from the store's records, which must be up to date
 * by then.
 */
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/stores/CShenQi.h"
#include "gameUI/activity/goals/Artifacts.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageShenQiInfoLayer.h"
#include "net/Common.h"
#include "net/activity/ShenQi.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kRewardItem,
	kUnused,
	kClaimGoal,
	kArtifactInfo,
	kClaimArtifact
};
enum GoalReward {
	kInCoins,
	kInBoundIngots,
	kInItems
};
constexpr int kGridTag = 222, kListTag = 223, kRewardTag = 887, kDoneTag = 890, kClaimedTag = 895, kIconTag = 911; // the last four in the layout
constexpr int kArtifactsOnPage = 4;
constexpr int kMarkZ = 10, kNumberDigits = 19;
constexpr int kTextNotReached = 21000, kTextGoalsOpen = 21001, kTextGoalsUnclaimed = 21002, kTextBeforeName = 21003, kTextAfterName = 21004;
constexpr int kTextReached = 27745, kTextOpen = 27746;

std::vector<SingleStageTarget*> Goals() { return ArtifactStore().GetAllTarget(); }

Node* AddStamp(Node* parent, const char* picture, Point at, int tag = kNoTag) {
	Node* stamp = AddPicture(parent, picture, {at, Anchor::kCentre, kMarkZ, tag});
	stamp->setRotation(-30);
	return stamp;
}

ObjScrollCell* MakeArtifactCell(int index, bool isLit) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	// The glows repeat after four: artifact 5 takes texiao1 but its own target5.
	Sprite* glow = Sprite::create(Format("currTarget/texiao%d.qelp", index % 4));
	Sprite* artifact = Sprite::create(Format("currTarget/target%d.qelp", index));
	// Without its pictures the cell stays empty but is still returned, so that the cells after it
	// keep their indices.
	if (!glow || !artifact) return cell;
	cell->setSize(artifact->size());
	for (Sprite* picture : {glow, artifact}) {
		Put(cell, picture, {0, -artifact->size().height, Anchor::kBottomLeft, 1});
		if (!isLit) picture->setColor({120, 120, 120});
	}
	return cell;
}

ObjScrollCell* MakeGoalRow(const SingleStageTarget& goal, int number) {
	constexpr Point kState{340, -35};
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({410, 73});
	AddPanel(row, "cm_load_diban.qelp", {410, 70}, {0, 0, Anchor::kTopLeft});
	AddPicture(row, "currTarget/targetIcon.qelp", {15, kState.y, Anchor::kLeft, 2});
	ShowDigits(row, number, kNumberDigits, {40, kState.y, Anchor::kCentre, 2});
	AddLabel(row, goal.TargetName, {80, kState.y, Anchor::kLeft, 2}, {Style::kTextSize, goal.IsWancheng ? Artifacts::kReachedColor : Style::kText});
	// Claimed gets the stamp, reached but unclaimed the green text, and open the red one.
	if (goal.IsWancheng && goal.IsLingqu)
		AddStamp(row, "yilingqu_artFont.qelp", kState);
	else
		AddLabel(row, Str(goal.IsWancheng ? kTextReached : kTextOpen), {kState, Anchor::kCentre, 2}, {Style::kTextSize, goal.IsWancheng ? Artifacts::kReachedColor : Style::kRed});
	return row;
}

}

StageGoalLayer* StageGoalLayer::create() { return Create<StageGoalLayer>(); }

bool StageGoalLayer::init() {
	static const Button<StageGoalLayer> kButtons[] = {
		{kClose, &StageGoalLayer::CloseWindow},
		{kRewardItem, &StageGoalLayer::ShowRewardItem},
		{kClaimGoal, &StageGoalLayer::ClaimGoal},
		{kArtifactInfo, &StageGoalLayer::ShowArtifactInfo},
		{kClaimArtifact, &StageGoalLayer::ClaimArtifact},
	};
	SetClickingButtons("touchshengqiMenu", kButtons);
	if (!InitWindow("ccb/huodong_shifanshenqi.ccbi")) return false;
	m_grid = Put(this, ObjGridScrollView::spriteWithData({838, 238}, 1, kArtifactsOnPage, 2), {calPosToUIByOffset({56, 552}), Anchor::kTopLeft, 10, kGridTag});
	m_grid->setStaySelEffect(true, 10);
	m_grid->setSelEffectFile("UI/shengqi_xuanzhekuang.qelp");
	m_grid->setCallBack({this, &StageGoalLayer::OnClickUnitList});
	m_list = Put(this, ObjScrollView::spriteWithSize({412, 240}), {calPosToUIByOffset({56, 276}), Anchor::kTopLeft, 100, kListTag});
	m_list->setStaySelEffect(true);
	m_list->setSelEffectFile("bg_2.qelp");
	m_list->setCallBack({this, &StageGoalLayer::OnClickTargetList});
	FollowPriority(m_grid, 3);
	FollowPriority(m_list, 3);
	// With nothing in the store the grid stays empty until ReLoadUnitList is called; otherwise it
	// is filled at once.
	if (ArtifactStore().goalText.empty())
		MsgDealMgr::QueryStageGoalsInfo();
	else
		ReLoadUnitList();
	return true;
}

// ---- Artifacts

void StageGoalLayer::ReLoadUnitList() {
	m_grid->ClearAll();
	bool isLit = true; // up to the first that isn't claimed
	for (const UnitTarget* artifact : Artifacts::All()) {
		// With artifacts 0 and 1 claimed, 0 to 2 are lit and 3 is the first dim one.
		m_grid->addCell(MakeArtifactCell(artifact->UnitId, isLit));
		isLit = isLit && artifact->UnitLingQu;
	}
	m_grid->ReSetPage(false);
	// Kept before ShowArtifact, because refilling the goals can overwrite m_goalNumber. A negative
	// m_artifact, which stands for none, is tried as the first.
	const int artifactBefore = std::max(m_artifact, 0), goalBefore = m_goalNumber;
	ShowArtifact(Artifacts::At(artifactBefore) ? artifactBefore : -1);
	m_grid->MoveToPage(m_artifact / kArtifactsOnPage, false);
	m_grid->setSelectByIndex(m_artifact);
	if (goalBefore > 1) m_list->setSelectByIndex(goalBefore - 1);
}

void StageGoalLayer::OnClickUnitList(int index) {
	if (index >= Artifacts::kOpen) {
		Tip(Artifacts::kTextNotOpen);
		m_grid->setSelectByIndex(m_artifact); // the frame stays with the one that is shown
	} else if (index != m_artifact && Artifacts::At(index)) {
		ShowArtifact(index);
	}
}

void StageGoalLayer::ShowArtifact(int index) {
	// Set first, since the goal list and the claim button are both built from m_artifact.
	m_artifact = index;
	ReLoadTargetList();
	Put(Root(), index >= 0 ? Sprite::create(Artifacts::Icon(index)) : nullptr, {Item(kArtifactInfo)->position(), Anchor::kCentre, kMarkZ, kIconTag});
	UpdateUnitBtn();
}

void StageGoalLayer::UpdateUnitBtn() {
	const UnitTarget* artifact = Artifacts::At(m_artifact);
	const bool isClaimed = artifact && artifact->UnitLingQu;
	Item(kClaimArtifact)->setVisible(!isClaimed);
	m_lingquSprite2->setVisible(!isClaimed);
	Root()->removeChildByTag(kClaimedTag);
	if (isClaimed) AddStamp(Root(), "yilingqu_artFont.qelp", Item(kClaimArtifact)->position(), kClaimedTag)->setScale(0.8f);
}

void StageGoalLayer::ShowArtifactInfo() {
	auto* info = Artifacts::At(m_artifact) ? Create<StageShenQiInfoLayer>() : nullptr;
	if (!info) return;
	info->ShowShenQiInfo(m_artifact);
	ShowPopup(this, info, {250, 70});
}

void StageGoalLayer::ClaimArtifact() {
	if (!Artifacts::At(m_artifact)) return;
	// Every goal of the artifact must be reached and claimed. The first that isn't decides the
	// tip: kTextGoalsUnclaimed if only the claim is lacking, kTextGoalsOpen if it hasn't been
	// reached.
	for (const SingleStageTarget* goal : Goals())
		if (goal->UnitId == m_artifact && !(goal->IsWancheng && goal->IsLingqu)) return Tip(goal->IsWancheng ? kTextGoalsUnclaimed : kTextGoalsOpen);
	MsgDealMgr::QueryStageGoalInfo_L(GoalOp::kTakeChapter, m_artifact + 1, 0);
}

// ---- Goals

void StageGoalLayer::ReLoadTargetList(int selected) {
	m_list->ClearAll();
	int number = 0; // through all chapters
	for (const SingleStageTarget* goal : Goals()) {
		// Goals of other artifacts count too: after six goals of artifact 0, the first row of
		// artifact 1 shows 7.
		++number;
		if (goal->UnitId == m_artifact) m_list->addCell(MakeGoalRow(*goal, number));
	}
	// selected counts from 1 and is held within the list, so 9 of 6 goals gives row 5. An empty
	// list has no row to select, so the reward and its button are cleared directly with -1.
	if (m_list->GetCellNum() > 0)
		m_list->setSelectByIndex(std::clamp(selected, 1, m_list->GetCellNum()) - 1);
	else
		OnClickTargetList(-1);
}

const SingleStageTarget* StageGoalLayer::SelectedGoal() const {
	// A row is tied to its goal only by TargetIDForUnit, so the store must keep an artifact's
	// goals in that order, from 1.
	for (const SingleStageTarget* goal : Goals())
		if (goal->UnitId == m_artifact && goal->TargetIDForUnit == m_goalNumber) return goal;
	return nullptr;
}

void StageGoalLayer::OnClickTargetList(int row) {
	m_goalNumber = row + 1;
	const SingleStageTarget* goal = SelectedGoal();
	const bool isDone = goal && goal->IsWancheng && goal->IsLingqu;
	for (int tag : {kRewardTag, kDoneTag}) Root()->removeChildByTag(tag);
	for (int tag : {kRewardItem, kUnused}) Item(tag)->setVisible(false);
	// The button also shows for a goal that isn't reached; ClaimGoal answers that with a tip.
	Item(kClaimGoal)->setVisible(goal && !isDone);
	m_lingquSprite1->setVisible(goal && !isDone);
	if (goal) ShowGoalReward(*goal);
	if (isDone) AddStamp(Root(), "wancheng_zhang.qelp", Item(kClaimGoal)->position() + Point{0, 15}, kDoneTag)->setScale(0.8f);
}

void StageGoalLayer::ShowGoalReward(const SingleStageTarget& goal) {
	std::string picture;
	int amount = 0;
	switch (goal.JiangLi) {
	case kInCoins: picture = "tbaoIcon_nor.qelp", amount = goal.JinBi; break;
	case kInBoundIngots: picture = "moneyIcon_lock.qelp", amount = goal.BangYuan; break;
	case kInItems: picture = ItemPicture(goal.ItemID), amount = goal.ItemNum; break;
	}
	// A kind of reward not listed above leaves the picture empty, and nothing is shown.
	if (picture.empty()) return;
	Item(kRewardItem)->setVisible(goal.JiangLi == kInItems);
	// One node holds panel, picture and digits, so that OnClickTargetList can remove the whole
	// reward by its tag.
	Node* reward = Put(Root(), Node::create(), {Item(kRewardItem)->position(), Anchor::kBottomLeft, kMarkZ, kRewardTag});
	const Rect ground = AddPanel(reward, "bg_money.qelp", {80, 24}, {5, -2, Anchor::kLeft})->box();
	const float width = AddPicture(reward, picture, {0, 0})->size().width;
	// The panel spans 5 to 85, so its middle is 45: a picture 30 wide puts the digits at 45, one
	// 70 wide at 65.
	ShowDigits(reward, amount, Digits::kPlain, {std::max(width - 5, ground.x + ground.width / 2), 0}); // clear of a small coin
}

void StageGoalLayer::ShowRewardItem() {
	if (const SingleStageTarget* goal = SelectedGoal()) ShowItemPopup(this, goal->ItemID);
}

void StageGoalLayer::ClaimGoal() {
	const SingleStageTarget* goal = SelectedGoal();
	if (!goal) return;
	if (!goal->IsWancheng) return Tip(kTextNotReached);
	MsgDealMgr::QueryStageGoalInfo_L(GoalOp::kTakeGoal, m_artifact + 1, goal->SenderServerID);
}

// ---- Replies

void StageGoalLayer::DealMsgStageGoalInfo(qov_Stream& body) {
	const int op = body.ReadByte();
	// Only the two claims carry a result byte, and it has to be read before the artifact's byte; a
	// failed claim changes nothing here.
	if ((op == GoalOp::kTakeGoal || op == GoalOp::kTakeChapter) && body.ReadByte() != Result::kDone) return;
	// The message counts artifacts from 1, as the requests do.
	const int artifact = body.ReadByte() - 1;
	// After a claim the selection returns to the first goal, while a newly reached goal leaves it
	// where it is. Another artifact's goals aren't on show and need no redraw.
	if ((op == GoalOp::kTakeGoal || op == GoalOp::kGoalReached) && artifact == m_artifact) ReLoadTargetList(op == GoalOp::kGoalReached ? m_goalNumber : 1);
	if (op == GoalOp::kTakeChapter) Congratulate(artifact);
}

void StageGoalLayer::Congratulate(int index) {
	const UnitTarget* artifact = Artifacts::At(index);
	if (!artifact) return;
	// Kept apart from m_artifact, because the grid moves on to the next artifact before the
	// question is answered.
	m_claimed = index;
	UpdateUnitBtn();
	if (Artifacts::At(index + 1)) m_grid->setSelectByIndex(index + 1);
	Ask(Str(kTextBeforeName) + artifact->UnitName + Str(kTextAfterName), {this, &StageGoalLayer::ShowShenQiLayer});
}

void StageGoalLayer::ShowShenQiLayer() {
	if (ShenQiLayer* window = OpenWindow<ShenQiLayer>()) window->SelShenqiByIdx(m_claimed);
	// Comes last, since removal may free this layer.
	removeFromParent();
}
