/*
 * Lists the players who fish in the room and opens a basket on a tap. init builds the list and
 * asks for the room's players; loadHeroList, addOtherList and removeOtherList then change
 * m_anglers and have ShowRows build all rows anew. A row's number is an index into m_anglers, so
 * the two must change together. Separately, Slide moves the panel off the left edge and back, and
 * ShowHandle shows the button for the opposite move.
 */
#include "gameUI/activity/fishing/FishOtherInfoLayer.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "net/activity/Fishing.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kSlideAway = 101, kSlideBack = 102;
constexpr int kTextFreePlace = 27763;
// Missing players are made up with free places: 3 anglers give 17 of them, while 25 anglers give
// 25 rows and none free.
constexpr size_t kLeastRows = 20;
constexpr Size kListSize{276, 268}, kRowSize{275, 72};
constexpr float kAwayX = -278;
constexpr Color kOwnName = Style::kOchre, kOthersName = Style::kCream;

ObjScrollCell* MakeRow(const Angler* angler) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	AddPicture(row, "diaoyu_itemgraybg.qelp", {0, 0, Anchor::kTopLeft});
	AddPicture(row, "wupingkuang.qelp", {35, -36})->setScale(0.75f);
	const Spot name{88, -36, Anchor::kLeft, 2};
	if (angler) {
		AddPicture(row, "yulan_roundButton_nor.qelp", {12, -15, Anchor::kTopLeft});
		AddLabel(row, angler->name, name, {Style::kTextSize, angler->id == MyHero().id ? kOwnName : kOthersName});
	} else {
		AddPicture(row, "diaoyu_wenhao.qelp", {15, -18, Anchor::kTopLeft});
		AddLabel(row, Str(kTextFreePlace), name, {Style::kTextSize, Style::kWhite});
	}
	return row;
}

}

FishOtherInfoLayer* FishOtherInfoLayer::create() { return Create<FishOtherInfoLayer>(); }

bool FishOtherInfoLayer::init() {
	static const Button<FishOtherInfoLayer> kButtons[] = {{kSlideAway, kSlideBack, &FishOtherInfoLayer::Slide}};
	SetClickingButtons("touchtaMenu", kButtons, kNoTag);
	if (!InitMapPanel("ccb/huodong_diaoyu1.ccbi")) return false;
	auto* list = Put(this, ObjScrollView::spriteWithSize(kListSize), {1, 265, Anchor::kTopLeft, 0, kListTag});
	list->setStaySelEffect(true);
	list->setSelEffectFile("diaoyu_itemgraybg_sel.qelp");
	list->setCallBack({this, &FishOtherInfoLayer::OpenBasket});
	FollowPriority(list, 0);
	list->setSwallowsTouches(true); // the map lies below
	PlaceOnScreen();
	const int room = ActivityStore().fishingRoomId;
	// -1 means that no room is known, so there is nothing to ask for.
	if (room != -1) AskFishing(FishingOp::kPlayers, room);
	return true;
}

void FishOtherInfoLayer::PlaceOnScreen() {
	// A slide still running would go on moving the panel away from the position set next.
	stopAllActions();
	setPosition(2, 185);
	m_isAway = false;
	ShowHandle();
}

void FishOtherInfoLayer::loadHeroList(std::vector<Angler> anglers) {
	m_anglers = std::move(anglers);
	ShowRows();
}

void FishOtherInfoLayer::addOtherList(const Angler& angler) {
	// A player already listed is replaced by id, so hearing of him twice gives no second row.
	ReplaceOrAppend(&Angler::id, angler.id, m_anglers, angler);
	ShowRows();
}

void FishOtherInfoLayer::removeOtherList(int id) {
	const int row = FindBy(&Angler::id, id, m_anglers);
	// An id that isn't listed changes nothing, and the rows needn't be built again.
	if (row < 0) return;
	m_anglers.erase(m_anglers.begin() + row);
	ShowRows();
}

// The list stays where the player has dragged it.
void FishOtherInfoLayer::ShowRows() {
	auto* list = ChildIn<ObjScrollView>(this, kListTag);
	// Read before the rows are cleared, as it describes the list as the player left it.
	const float offset = list->Offset();
	list->ClearAll();
	for (size_t row = 0; row < std::max(kLeastRows, m_anglers.size()); ++row) list->addCell(MakeRow(row < m_anglers.size() ? &m_anglers[row] : nullptr));
	// Fewer rows may have moved the end up, so the old offset is limited to the new one: content
	// 1800 high in a view of 268 allows at most 1532.
	list->ScrollTo(std::min(offset, float(list->getMaxHeight()) - kListSize.height));
}

void FishOtherInfoLayer::OpenBasket(int row) {
	// Free places are rows past the end of m_anglers, and a tap on them does nothing.
	if (row >= 0 && size_t(row) < m_anglers.size()) FishBasket::OpenOf(m_anglers[size_t(row)].id, m_anglers[size_t(row)].name);
}

void FishOtherInfoLayer::Slide(int button) {
	// A tap during a slide is ignored, so two moves never run against each other.
	if (actionCount() > 0) return;
	m_isAway = button == kSlideAway;
	// The handles are swapped only when the move of 0.2 seconds is over, though m_isAway changes
	// at once. The height is kept; only x goes to -278 or back to 0.
	runAction(action::sequence({action::moveTo(0.2f, {m_isAway ? kAwayX : 0, position().y}), action::call(this, &FishOtherInfoLayer::ShowHandle)}));
}

void FishOtherInfoLayer::ShowHandle() {
	btn_in->setVisible(!m_isAway);
	btn_out->setVisible(m_isAway);
}
