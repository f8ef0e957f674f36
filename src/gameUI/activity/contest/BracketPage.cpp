/*
 * Holds what the tournament's pages do alike: sending match, fight and player requests, and
 * restyling bet buttons. Prepare must come first, since OpenMatch puts its page and series into
 * the request. OpenMatch puts up the bet dialog at once, before the match's data has come.
 */
#include "gameUI/activity/contest/BracketPage.h"
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "net/activity/Tournament.h"
#include "net/world/Players.h"

using namespace engine;

bool BracketPage::InitBracket(const std::string& layout) {
	if (!InitWindow(layout, {-130, false, WindowLook::kNothing})) return false;
	adaptPosToUIByOffset(Root(), {48, 26});
	return true;
}

void BracketPage::Prepare(int page, int series) {
	m_page = page;
	m_series = series;
	Item(kFight)->setEnabled(series == WeiWoDuXianLayer::kOwnSeries);
}

void BracketPage::ShowBetButton(int node, const BetButtonLook& look) {
	MenuItem* button = BetButton(node);
	if (!button) return;
	// try_emplace leaves an existing entry alone, so this stays the picture from the first call
	// and can be restored after a look has replaced it.
	Node* ofLayout = m_layoutPictures.try_emplace(node, button->picture(MenuItem::Normal)).first->second;
	if (look.picture)
		button->setPicture(MenuItem::Normal, look.picture);
	else if (button->picture(MenuItem::Normal) != ofLayout)
		button->setPicture(MenuItem::Normal, ofLayout);
	button->setEnabled(look.isEnabled);
}

void BracketPage::OpenMatch(int node) {
	ReplaceChild(parent(), WWDXBetDialog::create(), WWDXBetDialog::kZ, WWDXBetDialog::kTag);
	MsgDealMgr::QueryWWDXNodeInfo(m_page, node, m_series);
}

void BracketPage::Fight() { MsgDealMgr::QueryWWDXBattle(); }

void BracketPage::ShowPlayer(const Contender& player) {
	if (player.id > 0) MsgDealMgr::QueryOtherPlayerInfo(player.id, PlayerView::kWindow, 0);
}
