// Scripts run the forge: they open its window, and show in it what the server answers.
#include "control/effects/SoundMgr.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "net/hero/Equipment.h"

enum {
	kTextComposed = 15408,
	kTextConverted = 15409,
	kTextRecast = 15410
};
static const int kSoundForged = 39;

engine::Node* GameLayer::ShowDuanZaoLayerFunc() {
	showDuanZaoLayerByIndex(0);
	return GetDuanZaoLayer();
}

void GameLayer::showDuanZaoLayerByIndex(int page) { CallScript("ShowDuanZaoLayer", page); }

void GameLayer::LoadDuanZaoLayerWithItemPos(int bagKind, int position) {
	OpenWindow<DuanZaoLayer>();
	CallScript("LoadDuanZaoLayerWithItemPosLua", bagKind, position);
}

template <class... Arguments> static void TellOpenForge(const char* function, const Arguments&... arguments) {
	if (IsWindowOpen<DuanZaoLayer>()) CallScript(function, arguments...);
}

void GameLayer::UpdateDuanZaoStoneAndItemNum() { TellOpenForge("UpdateDuanZaoStoneAndItemNum"); }

// ---- Replies

static const char kUpdateItem[] = "UpdateDuanZaoLayerItem";
static const int kPieceChanged = 1, kPieceStrengthened = 100; // what it is told

void GameLayer::UpdateDuanZaoEnforceInfo(qov_Stream& body) { TellOpenForge("UpdateDuanZaoEnforceInfo", body); }

void GameLayer::DuanZaoProEquipEnforce(qov_Stream& body) {
	body.ReadByte(); // the result; the text says it too
	TipText(body);
	TellOpenForge(kUpdateItem, kPieceStrengthened);
}

void GameLayer::DuanZaoProEquipHengCheng(qov_Stream& body) {
	enum {
		kFirstCompose = 2,
		kConvert = 6, // these two only scripts ask for
		kRecast = 7
	};
	const int op = body.ReadByte();
	const int result = body.ReadByte();
	if (op < kFirstCompose || op > ComposeOp::kUpgradePlain) return;
	const bool isDone = op <= kConvert ? result != 0 : result == 1;
	if (!isDone) return TipText(body);

	if (op < kConvert) {
		Tip(kTextComposed);
		SoundMgr::GetInstance()->PlayEffect(kSoundForged);
	} else if (op == kConvert) {
		CallScript(kUpdateItem, int(body.ReadByte()));
		Tip(kTextConverted);
	} else if (op == kRecast) {
		Tip(kTextRecast);
		TellOpenForge(kUpdateItem, kPieceChanged);
	} else {
		TipText(body);
		SoundMgr::GetInstance()->PlayEffect(kSoundForged);
		TellOpenForge(kUpdateItem, kPieceChanged);
	}
}

static const Replies kForge{
	{Msg::kForgeEnforce, ReadInLayer<GameLayer, &GameLayer::DuanZaoProEquipEnforce>},
	{Msg::kForgeEnforceInfo, ReadInLayer<GameLayer, &GameLayer::UpdateDuanZaoEnforceInfo>},
	{Msg::kForgeRefine, ReadInLayer<GameLayer, &GameLayer::DuanZaoProEquipShengHua>},
	{Msg::kForgeIdentify, ReadInLayer<GameLayer, &GameLayer::DuanZaoBlueCrystalIdentify>},
	{Msg::kForgeCompose, ReadInLayer<GameLayer, &GameLayer::DuanZaoProEquipHengCheng>},
};
