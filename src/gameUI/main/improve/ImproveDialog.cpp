/*
 * Shows one row for each kind that CheckImproveMgr lists, and a tapped row calls that kind's open
 * function with what was found. LoadImproveDialog builds the rows and m_entries side by side, and
 * the row number links the two. It runs at the end of init and again whenever
 * CheckImproveItemByIdx finds the dialog open.
 */
#include "gameUI/main/improve/ImproveDialog.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include <climits>

using namespace engine;

static constexpr Color kTitleColor = Style::kPale;
static constexpr Size kListSize{190, 250}, kRowSize{183, 58};
static constexpr float kWidth = 204, kHeightOfRow = 62, kMostHeight = 315;
static constexpr size_t kRowsInSight = 4;
static const Rect kCloseArea{150, 303, 42, 33};

ImproveDialog* ImproveDialog::create() { return Create<ImproveDialog>(); }

bool ImproveDialog::init() {
	// The range spans every int, so whichever button of this menu is pressed closes the window.
	static const Button<ImproveDialog> kButtons[] = {{INT_MIN, INT_MAX, &ImproveDialog::CloseWindow}};
	SetButtons("touchcaiquanMenu", kButtons);
	if (!InitWindow("ccb/tisheng.ccbi", {-130, false, WindowLook::kNothing})) return false;
	text_title->setColor(kTitleColor);
	ObjScrollView* list = Put(this, ObjScrollView::spriteWithSize(kListSize), {12, 250, Anchor::kTopLeft, 1, kListTag});
	list->setCallBack({this, &ImproveDialog::onClickImproveItem});
	// It stays open below the windows that it opens: nothing of it may be asked before them.
	FollowPriority(list, 0);
	FollowPriority(m_anjianMenu, 0);
	// Needs the list to be in place already, since List() finds it by tag and its result is used
	// unchecked.
	LoadImproveDialog();
	return true;
}

ObjScrollView* ImproveDialog::List() const { return ChildIn<ObjScrollView>(this, kListTag); }

void ImproveDialog::LoadImproveDialog() {
	// Asks for the manager without creating it; if there is none, the rows stay as they are.
	const CheckImproveMgr* hints = CheckImproveMgr::getInstanceCpy();
	if (!hints) return;
	List()->ClearAll();
	m_entries.clear();
	for (int index = 0; index < Improvement::kKinds; ++index) {
		const auto kind = Improvement::Kind(index);
		if (!hints->IsListed(kind)) continue;
		m_entries.push_back({kind, hints->Found(kind)});
		ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
		AddCaption(AddPicture(row, "uis_btn_y4_nor.qelp", {0, 0, Anchor::kTopLeft}), Str(RowOf(kind).text), {Style::kTitleSize});
		List()->addCell(row);
	}
	if (m_entries.empty()) return Withdraw();
	// One spare row height is added for the frame: 2 rows give 62 * 3 = 186, 4 give 310. From 5
	// rows on the height stays at 315 and the list scrolls.
	m_bgSprite->setContentSize({kWidth, m_entries.size() <= kRowsInSight ? kHeightOfRow * float(m_entries.size() + 1) : kMostHeight});
}

void ImproveDialog::onClickImproveItem(int row) {
	if (row < 0 || row >= int(m_entries.size())) return;
	PlayClick();
	const Entry entry = m_entries[size_t(row)]; // what opens may have the list made anew
	RowOf(entry.kind).open(entry.found);
}

bool ImproveDialog::touchBegan(const Touch& touch) {
	if (kCloseArea.contains(toNode(touch.location))) CloseWindow();
	return true;
}
