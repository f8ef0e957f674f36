/*
 * Draws a panel with a scrolling row for each friend in the store. create ties loadData to
 * Own::kFriends through Follow, and loadData builds the whole content from the store instead of
 * changing single rows.
 */
#include "gameUI/shop/welfare/FriendListLayer.h"
#include "control/kit/Follow.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"

using namespace engine;

static ObjScrollCell* FriendRow(const FriendsData& player) {
	// Places in a row count downward from its top: -40 is the middle of its height of 80.
	constexpr Point kHead{50, -40};
	const DataConsts& consts = *DataConsts::GetInstance();
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({240, 80});
	AddPanel(row, "bg_3.qelp", {240, 79}, {130, -40});
	AddPicture(row, "wupingkuang.qelp", kHead)->setScale(0.8f);
	AddPicture(row, HeroPicture(player.prof, player.sex), kHead)->setScale(0.7f);
	AddLabel(row, player.name, {90, -10, Anchor::kTopLeft});
	AddLabel(row, Str(kTextLevel, player.level) + "【" + consts.GetProfNameBy5BaseIndex(player.prof) + "】", {90, -40, Anchor::kTopLeft});
	return row;
}

FriendListLayer* FriendListLayer::create() {
	FriendListLayer* list = Create<FriendListLayer>();
	Follow(Own::kFriends, {list, &FriendListLayer::loadData});
	return list;
}

void FriendListLayer::loadData() {
	// Panel and list are made anew below, so without this each load would stack another pair on
	// the old one.
	removeAllChildren();
	AddPanel(this, "cm_pop_layer_back.qelp", {260, 400}, {0, 0, Anchor::kBottomLeft});
	ObjScrollView* list = Put(this, ObjScrollView::spriteWithSize({260, 370}), {0, 385, Anchor::kTopLeft, 0, kListTag});
	list->setPriority(-131);
	// Entries with id 0 are passed over, so the list can have fewer rows than m_friendData has
	// entries.
	for (const FriendsData& player : Social().m_friendData)
		if (player.id != 0) list->addCell(FriendRow(player));
}
