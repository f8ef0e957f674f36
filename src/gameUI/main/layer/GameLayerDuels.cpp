#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Battle.h"

enum {
	kAnswer = 1
}; // what both messages call it

void GameLayer::AgreePKPlayer(engine::Node*) { MsgDealMgr::QueryPKWithPlayer(kAnswer, 1, m_pkRequester); }
void GameLayer::RefusePKPlayer(engine::Node*) { MsgDealMgr::QueryPKWithPlayer(kAnswer, 0, m_pkRequester); }
void GameLayer::AgreeMatchPlayer(engine::Node*) { MsgDealMgr::QueryMatchWithPlayer(kAnswer, 1, m_matchRequester); }
void GameLayer::RefuseMatchPlayer(engine::Node*) { MsgDealMgr::QueryMatchWithPlayer(kAnswer, 0, m_matchRequester); }

void GameLayer::OnConfirmForcePK(engine::Node*) {}
void GameLayer::OnCancelForcePK(engine::Node* dialog) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->ExitCopyCallBack(dialog);
}
