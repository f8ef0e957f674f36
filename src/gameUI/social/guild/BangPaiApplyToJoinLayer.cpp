/*
 * Lists those who ask to join the guild and sends the answers. init asks for the applications,
 * LoadData shows them, and an answer to one or to all also takes the rows out without waiting for
 * the server.
 */
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "net/Common.h"
#include "net/social/Guild.h"

static const int kTextAccept = 26456;
static const int kAcceptAll = 101, kRefuseAll = 102;

BangPaiApplyToJoinLayer* BangPaiApplyToJoinLayer::create() { return engine::Create<BangPaiApplyToJoinLayer>(); }

BangPaiApplyToJoinLayer::BangPaiApplyToJoinLayer() : PlayerListDialog({kListTag, {166, 507}, 347, kTextAccept}) {}

bool BangPaiApplyToJoinLayer::init() {
	static const Button<BangPaiApplyToJoinLayer> kButtons[] = {
		{100, &BangPaiApplyToJoinLayer::CloseWindow},
		{kAcceptAll, kRefuseAll, &BangPaiApplyToJoinLayer::AnswerAll},
	};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitPage("ccb/bangpai_rubangshenqing.ccbi")) return false;
	setCoversBelow(true);
	MsgDealMgr::QueryFactionApplyList();
	return true;
}

void BangPaiApplyToJoinLayer::LoadData(const std::vector<ApplayInfo>& applications) { ShowPlayers(applications, {this, &BangPaiApplyToJoinLayer::Accept}); }

void BangPaiApplyToJoinLayer::Accept(int playerId) {
	// The answer goes out only if the row was still there, so a second tap on the same player
	// sends nothing.
	if (TakeOut(playerId)) MsgDealMgr::QueryFactionDealApply(Consent::kAccept, playerId);
}

void BangPaiApplyToJoinLayer::AnswerAll(int button) {
	MsgDealMgr::QueryFactionDealAllApply(button == kAcceptAll ? Consent::kAccept : Consent::kRefuse);
	TakeAllOut();
}
