/*
 * Takes the money tree's replies into the activity store and then has its window show them.
 */
#include "net/activity/MoneyTree.h"
#include "data/stores/CActivity.h"
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "net/Common.h"
#include "net/shop/Welfare.h"
#include "shell/link/qov_Stream.h"

namespace MsgDealMgr {

void QueryShakeMoneyTree(int event, int op) { QueryKaifuHuodong(event, op, 0); }

void DealMsgYaoQianShu(qov_Stream& body, int op) {
	ShakeMoneyTreeData& tree = ActivityStore().moneyTree;
	tree.op = op;
	tree.result = body.ReadByte();
	if (tree.result == Result::kFailed) return TipText(body); // the numbers stay
	// The numbers come only with a success of these two operations; otherwise the fields below are
	// emptied without reading.
	bool hasNumbers = tree.result == Result::kDone && (op == MoneyTreeOp::kOpen || op == MoneyTreeOp::kShake);
	tree.text.clear();
	// Opening has one byte more than shaking, ahead of the rest, so these lines must keep their
	// order.
	tree.value = hasNumbers && op == MoneyTreeOp::kOpen ? body.ReadByte() : 0;
	tree.freeTimes = hasNumbers ? body.ReadByte() : 0;
	tree.rest = hasNumbers ? ReadDeadline(body) : Deadline();
	tree.price = hasNumbers ? int(body.ReadUInt()) : 0;
	tree.money = hasNumbers ? int(body.ReadUInt()) : 0;
}

}

void DealMoneyTree(qov_Stream& body) {
	MsgDealMgr::DealMsgYaoQianShu(body, body.ReadByte());
	ShakeMoneyTree::ShowReply();
}
