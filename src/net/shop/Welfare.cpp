#include "net/shop/Welfare.h"
#include "control/Page.h"
#include "data/records/Copy.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/main/NpcTalk.h"
#include "shell/LuaMgr.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryKaifuHuodong(int event, int op, int value) { Request(Msg::kWelfare).Byte(event).Byte(op).ByteIf(value != 0, value).Send(); }
void TakeKaifuAwad(int event, int op, int index) { Request(Msg::kWelfare).Byte(event).Byte(op).Byte(index).Send(); }
void QueryWelFareInfo(int event, int value) {
	const bool hasValue = event == WelfareEvent::kPetRace || event == WelfareEvent::kEquipRace || event == WelfareEvent::kDayRecharge;
	Request(Msg::kWelfare).Byte(event).ByteIf(hasValue, value).Send();
}
void QueryNianshouInfo(int op) { Request(Msg::kWelfare).Byte(WelfareEvent::kNianShou).Byte(op).Send(); }

static void AskForButton(int event, int op) { QueryKaifuHuodong(event, op, 0); }

void QueryFirstLoginKuaFuDuoBao() { AskForButton(WelfareEvent::kKuaFuDuoBao, ButtonOp::kKuaFuDuoBao); }
void QueryFirstRenShenGuo() { AskForButton(WelfareEvent::kRenShenGuo, ButtonOp::kRenShenGuo); }
void QueryFirstTangBaoCiFu() { AskForButton(WelfareEvent::kTangBaoCiFu, ButtonOp::kTangBaoCiFu); }
void QueryFirstYaoShiDuoBao() { AskForButton(WelfareEvent::kYaoShiDuoBao, ButtonOp::kYaoShiDuoBao); }
void QueryFirstFanpai() { AskForButton(WelfareEvent::kFanPai, ButtonOp::kFanPai); }
void QueryFirstXinFuKaiFu() { AskForButton(WelfareEvent::kXinFuKaiFu, ButtonOp::kXinFuKaiFu); }
void QueryFirstShuQiHuoDong() { AskForButton(WelfareEvent::kShuQiHuoDong, ButtonOp::kShuQiHuoDong); }
void QueryFirstBangDingShouJi() {}

void QueryVipInfo(int op) { Request(Msg::kVip).Byte(op).Send(); }
void QueryYuRenJie(int op) { Request(Msg::kAprilFools).Byte(op).Send(); }
void QueryKeshShareGift(int kind) { Request(Msg::kShareGift).UInt(kind).Send(); }

enum {
	kTextNoCode = 11642,
	kTextBlankInCode = 11643
};

void QuerySendPassWord(int event, const std::string& code) {
	if (code.empty()) return Tip(kTextNoCode);
	if (code.find(' ') != std::string::npos) return Tip(kTextBlankInCode);
	Request(Msg::kWelfare).Byte(event).Text(code).Send();
}

// ---- Replies

void DealMsgDayFirstRecharge(qov_Stream& body) {
	if (auto* own = FindWindow<WelFareKaiFuLayer>()) return own->DealMsgDayFirstRecharge(body);
	if (IsWindowOpen<WelFareKaiFuLayer>()) LuaMgr::GetInstance()->executeGlobalFunction("DealMsgDayFirstRecharge", body);
}

static int FestivalNpc(int kind) {
	switch (kind) {
	case 2: return 223;
	case 3: return 224;
	default: return 221;
	}
}

void DealMsgChristmasTreeInfo(qov_Stream& body) {
	CMainMenu& store = DataMgr::GetInstance()->GetMainMenu();
	GameMenu* menu = FindWindow<GameMenu>();
	ChristmasData& tree = store.christmas;
	tree.isShown = body.ReadByte() == 1;
	if (!tree.isShown) {
		if (menu) menu->OpenChristmasIconButton(false);
		return;
	}
	tree.kind = body.ReadByte();
	tree.npcId = FestivalNpc(tree.kind);
	tree.count = body.ReadByte();
	tree.leftTime = int(body.ReadUInt());
	tree.sceneId = int(body.ReadUInt());
	tree.posX = int(body.ReadUInt());
	tree.posY = int(body.ReadUInt());
	if (++store.christmasReplies > 1 && menu) menu->ResetChristmasIconButton(); // the menu begins with the first one
}

static void DealSettlement(qov_Stream& body) {
	CopyAwardData award;
	award.kind = 3;
	award.flag = body.ReadByte();
	award.amountA = int(body.ReadUInt());
	award.amountB = int(body.ReadUInt());
	ReadItemIdCountList(body, award.ids, award.counts);
	CopyAccountDialog::Show(award);
}

void DealMsgYuRenJie(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == AprilFoolsOp::kSettlement) return DealSettlement(body);
	if (op != AprilFoolsOp::kTexts && op != AprilFoolsOp::kCount) return;
	YuRenJie event;
	event.value = body.ReadByte();
	event.leftNum = body.ReadByte();
	if (op == AprilFoolsOp::kTexts) {
		ReadList(body, body.ReadByte(), [&](int) {
			event.npcIds.push_back(body.ReadWord());
			event.texts.push_back(body.ReadString());
		});
		event.count = int(event.npcIds.size());
		if (GameMap* map = FindWindow<GameMap>()) map->YuRenJieShowDia(event);
	}
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateYuRenJieLeft(event);
}

static const Replies kWelfare{
	{Msg::kDayFirstRecharge, DealMsgDayFirstRecharge},
	{Msg::kFestivalTree, DealMsgChristmasTreeInfo},
	{Msg::kAprilFools, DealMsgYuRenJie},
};

}
