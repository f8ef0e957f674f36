/*
 * Asks for offline experience and hands each reply whole to its page, which only a reply to kPage
 * opens.
 */
#include "net/shop/OfflineExp.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryOfflineExp(int op, int kind) {
	if (op == OfflineExpOp::kPage || op == OfflineExpOp::kTake)
		Request(Msg::kOfflineExp).Byte(op).ByteIf(op == OfflineExpOp::kTake, kind).Send();
	else
		MsgDealMgr::QueryMsgHeader(Msg::kOfflineExp);
}

static void DealOfflineExp(qov_Stream& body) {
	const uint32_t start = body.Position();
	OffLineExpLayer* page = body.ReadByte() == OfflineExpOp::kPage ? OpenWindow<OffLineExpLayer>() : FindWindow<OffLineExpLayer>();
	// The peek only chose between opening and finding the page; MSG_UI_INFO gets the body from the
	// operation byte on.
	body.Seek(int(start));
	if (page) page->MSG_UI_INFO(body);
}

static const Replies kOfflineExp{{Msg::kOfflineExp, DealOfflineExp}};
