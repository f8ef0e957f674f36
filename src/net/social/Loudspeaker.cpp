#include "net/social/Loudspeaker.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Replies.h"
#include "shell/helpers/SystemHelper.h"

void MsgDealMgr::DealAcrossSerMsgInfo(qov_Stream& body) {
	AllSerMsgInfo line;
	line.sendId = int(body.ReadUInt());
	line.name = body.ReadString();
	line.serverNum = body.ReadByte();
	line.text = body.ReadString();
	line.colorKind = body.ReadByte();
	line.bannerStyle = body.ReadByte();
	SystemHelper::FilterLimitedMsg(line.text, false);
	if (line.text.empty()) return;

	if (line.serverNum == 0)
		line.showText = Format("[c4]%s[/c]:%s", PlainText(line.name), line.text);
	else
		line.showText = Format("[c4]%s%d %s:[/c]%s", Str(kTextVipMark), line.serverNum, PlainText(line.name), line.text);
	DataMgr::GetInstance()->GetChat().CrossServerMsgList.push_back(line);
	if (GameLayer* layer = GameLayer::Current()) layer->reStarScroll(line.colorKind, line.bannerStyle);
}

static const Replies kLoudspeaker{{Msg::kCrossServerChat, MsgDealMgr::DealAcrossSerMsgInfo}};
