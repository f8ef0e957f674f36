/*
 * Turns the buttons of duel dialogs into replies to the server. Duels and matches use separate
 * requests and remember their requesters separately, so an answer to one doesn't touch the other.
 */
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Battle.h"
#include "net/Common.h"

void GameLayer::AgreePKPlayer(engine::Node*) { MsgDealMgr::QueryPKWithPlayer(PKOp::kAnswer, Consent::kAccept, m_pkRequester); }
void GameLayer::RefusePKPlayer(engine::Node*) { MsgDealMgr::QueryPKWithPlayer(PKOp::kAnswer, Consent::kRefuse, m_pkRequester); }
void GameLayer::AgreeMatchPlayer(engine::Node*) { MsgDealMgr::QueryMatchWithPlayer(MatchOp::kAnswer, Consent::kAccept, m_matchRequester); }
void GameLayer::RefuseMatchPlayer(engine::Node*) { MsgDealMgr::QueryMatchWithPlayer(MatchOp::kAnswer, Consent::kRefuse, m_matchRequester); }

// Staying needs no request.
void GameLayer::OnConfirmForcePK(engine::Node*) {}
void GameLayer::OnCancelForcePK(engine::Node* dialog) {
	// Leaving goes through the menu's own exit; without a menu nothing happens.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->ExitCopyCallBack(dialog);
}
