/*
 * Stores the new frame or picture id once the server confirms it, then shows a tip and updates the
 * settings window if that is open.
 */
#include "net/hero/Portrait.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/Replies.h"

constexpr int kTextPortraitChanged = 28327;

namespace MsgDealMgr {

static void DealPortrait(qov_Stream& body) {
	const int op = body.ReadByte();
	// The result byte is read only for the two known operations, as the check stops at the first
	// mismatch.
	if ((op != PortraitOp::kFrame && op != PortraitOp::kPicture) || body.ReadByte() != Result::kDone) return;
	const bool isFrame = op == PortraitOp::kFrame;
	const int id = body.ReadWord();
	(isFrame ? MyHero().headFrame : MyHero().headPic) = id;
	Tip(kTextPortraitChanged);
	if (SysSetLayer* settings = FindWindow<SysSetLayer>()) isFrame ? settings->setTouXiangKuang(id) : settings->setTouXiang(id);
}

static const Replies kPortrait{{Msg::kPortrait, DealPortrait}};

}
