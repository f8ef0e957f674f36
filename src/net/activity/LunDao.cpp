#include "net/activity/LunDao.h"
#include "shell/link/Messages.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryLunDaoInfo(int op, int value) {
	Request request(Msg::kLunDao);
	request.Byte(op);
	if (op == LunDaoOp::kChangeRoom) request.Word(value);
	request.Send();
}
