/*
 * Builds a window around one scrolling list and draws the rows for the windows derived from it.
 * InitList has to succeed first, since SetRowCount and ResetRow work on the list that it makes.
 * SetRowCount then provides empty cells, ResetRow draws into one of them, and the ground it
 * returns is what the button methods build on.
 */
#include "gameUI/shop/welfare/AwardListWindow.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Texts.h"

using namespace engine;

namespace {

constexpr int kClose = 100;
constexpr int kPriority = -131, kNpcZ = 5;
constexpr int kTextClaim = 26922;
constexpr Size kListSize{446, 442}, kRowSize{446, 96}, kGroundSize{446, 94};
constexpr Point kListPlace{353, 532};
constexpr float kFirstRewardX = 119, kRewardStep = 82;

}

bool AwardListWindow::InitList(int title, int listTag) {
	static const Button<AwardListWindow> kButtons[] = {{kClose, &AwardListWindow::CloseWindow}};
	SetButtons("touchlibaoMenu", kButtons);
	if (!InitWindow("ccb/huodong_7rilibao.ccbi", {kPriority})) return false;
	m_npc->setZ(kNpcZ);
	m_titleLab->setText(Str(title));
	ObjGridScrollView* list = ObjGridScrollView::spriteWithData(kListSize, 1);
	list->setPosition(kListPlace);
	Root()->addChild(list, 1, listTag);
	FollowPriority(list);
	m_list = list;
	return true;
}

void AwardListWindow::SetRowCount(int count) {
	// The old cells can stay on an equal count, because ResetRow empties a cell before it draws.
	if (count == m_list->getCellNum()) return;
	m_list->ClearAll();
	for (int row = 0; row < count; ++row) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kRowSize);
		m_list->addCell(cell);
	}
}

Node* AwardListWindow::ResetRow(int row, const std::string& title, const std::vector<Reward>& rewards, const RewardLook& look, float titleY) {
	Node* cell = m_list->getCellByIndex(row);
	if (!cell) return nullptr;
	cell->removeAllChildren();
	// Places in a cell count downward from its top, hence the minus; on the ground they count
	// upward.
	Node* ground = AddPanel(cell, "cm_load_diban.qelp", kGroundSize, {kRowSize.width / 2, -kRowMiddle});
	AddLabel(ground, title, {15, titleY, Anchor::kLeft, 1}, kRowText);
	AddPicture(ground, "7rilibao_horLine.qelp", {70, kRowMiddle});
	// Rewards stand at x 119, 201, 283 and 365, so a fourth comes close to kActionPlace at 383.
	float x = kFirstRewardX;
	for (const Reward& reward : rewards) {
		AddReward(ground, reward, {x, kRowMiddle}, priority() - 2, look);
		x += kRewardStep;
	}
	return ground;
}

// It lies over a fourth reward, and is asked before it.
MenuItem* AwardListWindow::AddRowButton(Node* ground, const Callback<int>& pressed, int row) {
	// A smaller number is asked earlier: priority() - 3 here against priority() - 2 for the
	// rewards.
	MenuItem* button = AddIdButton(ground, "uis_btn_ysmall_sel.qelp", kActionPlace, priority() - 3, pressed, row);
	button->setPicture(MenuItem::Disabled, "uis_btn_ysmall_nor.qelp");
	return button;
}

void AwardListWindow::AddClaimButton(Node* ground, const Callback<int>& pressed, int row, bool isEnabled) {
	MenuItem* button = AddRowButton(ground, pressed, row);
	button->setEnabled(isEnabled);
	button->setGrey(!isEnabled);
	AddCaption(button, Str(kTextClaim), kRowText);
}
