/*
 * Holds four tabs that work on one piece, and a list of pieces shared by them. A touch in the list
 * is handed to whichever page is open; when a page is shown, PageShown() gives it the list and the
 * piece in m_brought. Results that arrive from outside are likewise passed to the open page, and
 * are dropped if there is none.
 */
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "control/kit/Gates.h"
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "gameUI/hero/forge/EquipStrengthPage.h"
#include "gameUI/hero/forge/EquipUpgradePage.h"
#include "gameUI/hero/forge/EquipXiLianPage.h"
#include "gameUI/hero/forge/ItemDuanZaoListPage.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/hero/Forge.h"

using namespace engine;

namespace {

enum {
	kTextForge = 23601,
	kTextStrengthen = 23801,
	kTextUpgrade = 23802,
	kTextRefine = 23803,
	kTextReroll = 23804
};
constexpr Gate kRefineGate{22605}, kRerollGate{22636};
constexpr int kClose = 834;
constexpr int kListZ = 10;
constexpr int kImprovements[] = {2, 3, 4}; // upgrading, inlaying, strengthening

}

DuanZaoLayer* DuanZaoLayer::create() { return Create<DuanZaoLayer>(); }

bool DuanZaoLayer::init() {
	// The last two pages let no touch through, so they must not be asked before the tabs and the list.
	static const Tab kTabs[] = {
		Tab{kTextStrengthen, PageOf<EquipStrengthPage>}.Ahead(1),
		Tab{kTextUpgrade, PageOf<EquipUpgradePage>, kGearUpgradeGate}.Ahead(1),
		{kTextRefine, PageOf<EquipCuiLianPage>, kRefineGate},
		{kTextReroll, PageOf<EquipXiLianPage>, kRerollGate},
	};
	TabLook look;
	look.priority = ForgePage::kLook.priority;
	look.rootTag = -4;
	look.barTag = -3;
	look.pageZ = 1000;
	look.repeats = true;
	look.tabSize = {150, 55};
	look.guide = TabLook::kAllTabs;
	look.closeStepsGuide = true;
	look.gatesCalls = false;
	look.closeTag = kClose;
	if (!InitTabs(kTextForge, kTabs, look)) return false;
	MsgDealMgr::QueryItemCuiLianNum();
	return true;
}

void DuanZaoLayer::CloseWindow() {
	TabWindow::CloseWindow();
	// Runs after the base class has closed the window, and uses no member of it.
	for (int kind : kImprovements) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(kind);
}

// ---- Pages

ItemDuanZaoListPage* DuanZaoLayer::List() {
	// Looked up by its tag first, so that the pages share one list and its callback is set once.
	if (auto* list = FindChild<ItemDuanZaoListPage>(this, ItemDuanZaoListPage::kTag)) return list;
	ItemDuanZaoListPage* list = ItemDuanZaoListPage::create();
	if (!list) return nullptr;
	addChild(list, kListZ, ItemDuanZaoListPage::kTag);
	FollowPriority(list);
	list->SetCallBack({this, &DuanZaoLayer::GetItemTouchIndex});
	return list;
}

void DuanZaoLayer::PageShown(int) {
	if (ItemDuanZaoListPage* list = List()) OpenPage<ForgePage>()->LoadData(list, m_brought);
}

void DuanZaoLayer::LoadLayerWithItemPos(int kind, int pos) {
	constexpr int kNoPage = -1;
	const PItem* item = Forge::ItemAt({kind, pos});
	if (!item || !List()) return;
	// Must be set before ShowPage(), because PageShown() hands it to the page. It is emptied
	// afterwards, so that a tab opened later does not start with this piece.
	m_brought = {kind, pos};
	ShowPage(item->IsEquip() ? int(kStrengthen) : kNoPage);
	m_brought = {};
}

void DuanZaoLayer::GetItemTouchIndex(int row, int) {
	if (auto* page = OpenPage<ForgePage>()) page->GetItemTouchIndex(row);
}

void DuanZaoLayer::UpdateLayerItem(int) {
	if (auto* page = OpenPage<ForgePage>()) page->UpdateLayerItem();
}

void DuanZaoLayer::UpdateEnforceEquipInfo(int successRate, int, int newMain, int, int newLife, int cost) {
	// Only the strengthening page takes these numbers; while another page is open they are
	// dropped.
	if (auto* page = OpenPage<EquipStrengthPage>()) page->UpdateEnforceInfo(successRate, newMain, newLife, cost);
}

// ---- For scripts alone

void DuanZaoLayer::SetCuiLianNum(int first, int second) {
	m_scriptNumbers[0] = first;
	m_scriptNumbers[1] = second;
}

// Gives back what SetCuiLianNum() stored, in the same order, or two zeros before that.
void DuanZaoLayer::GetXiLianNum(int& first, int& second) const {
	first = m_scriptNumbers[0];
	second = m_scriptNumbers[1];
}

void DuanZaoLayer::RemoveActionSender(Node* sender) {
	if (sender) sender->removeFromParent();
}
