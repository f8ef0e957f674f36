#include "net/shop/Trade.h"
#include "control/Page.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/link/Request.h"

enum {
	kTextWantsTrade = 27730, // name, level
	kTextTradeEnded = 11607,
	kTextTradeFailed = 11608,
	kTextTradeDone = 11609
};

namespace MsgDealMgr {

void QueryAcceptTrade(int accept) { Request(Msg::kTrade).Byte(TradeOp::kAnswer).Byte(accept).Send(); }

static void AskTrade(qov_Stream& body) {
	body.ReadUInt(); // the player. The answer doesn't name him: a later one's question takes the place of his
	const std::string name = PlainText(body.ReadString());
	body.ReadByte();
	const int level = body.ReadByte();
	GameScene* scene = GameScene::sharedGameScene();
	const std::string question = Str(kTextWantsTrade, name, level);
	const engine::Callback<engine::Node*> accept(scene, &GameScene::AcceptUserTrade);
	if (!IsAskedAlready(question, accept)) AskToo(question, 100, accept, {scene, &GameScene::NotAcceptUserTrade});
}

// What the two players offer comes here too (4 and 5), but nothing shows it.
void DealMsgSaveTrade(qov_Stream& body) {
	if (!InGameLayer()) return;
	switch (body.ReadByte()) {
	case TradeOp::kAsked: return AskTrade(body);
	case TradeOp::kEnded: return Tip(kTextTradeEnded);
	case TradeOp::kOutcome: return Tip(body.ReadByte() == Result::kFailed ? kTextTradeFailed : kTextTradeDone);
	}
}

static const Replies kTrade{{Msg::kTrade, DealMsgSaveTrade}};

}
