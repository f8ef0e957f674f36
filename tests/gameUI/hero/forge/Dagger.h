#pragma once
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/hero/forge/ItemDuanZaoListPage.h"
#include "gameUI/main/layer/GameLayer.h"
#include "sample/server/Hero.h"
#include "tests/support/GameTest.h"
#include <algorithm>

// The sample's veteran carries a dagger of a series, with sockets and lines.
inline int DaggerSlot(const sample::Hero& hero) {
	constexpr int kLastOfSeries = 8;
	return int(std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_id > 0 && item.m_id <= kLastOfSeries; }) - hero.bag.begin());
}

// Opened by the sample's script. Null when something has closed it meanwhile.
inline DuanZaoLayer* ForgeWithDagger(GameTest& game, int page) {
	GameLayer::Current()->showDuanZaoLayerByIndex(page);
	DuanZaoLayer* forge = FindWindow<DuanZaoLayer>();
	auto* list = FindChild<ItemDuanZaoListPage>(forge, ItemDuanZaoListPage::kTag);
	const int row = list->GetSelItemIndex({Forge::kInBag, DaggerSlot(game.Play())});
	list->ScrollToRow(row);
	forge->GetItemTouchIndex(row, 1);
	game.Settle();
	return FindWindow<DuanZaoLayer>();
}
