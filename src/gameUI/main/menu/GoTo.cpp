/*
 * Turns a destination into the call that gets the player there. Window functions open a layer and
 * then set its page or mode, which they skip if the layer is null. The scripts' windows go through
 * the current GameLayer, and requests only send a query, some of them then waiting for a named
 * message. Walks turn an Npc into a TaskTrackData and hand it to the path finder. Nothing is kept
 * here between calls.
 */
#include "gameUI/main/menu/GoTo.h"
#include "control/Page.h"
#include "control/kit/OpenAsking.h"
#include "data/records/Task.h"
#include "data/stores/CAccount.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "net/ScriptCalls.h"
#include "net/activity/Arena.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/MoneyTree.h"
#include "net/activity/Quiz.h"
#include "net/battle/Trial.h"
#include "net/main/FairyField.h"
#include "net/shop/Welfare.h"
#include "shell/link/Messages.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include "world/views/CurrentMapLayer.h"
#include "world/views/WorldMapLayer.h"

using namespace MenuRules;

namespace {

constexpr int kTextNoMapHere = 14803;

// kAnyPage skips the selection, so the window stays on the page it opened with. Null is passed on
// to the caller.
template <class Window> LayerEx* OpenAt(int page) {
	Window* window = OpenWindow<Window>();
	if (window && page != GoTo::kAnyPage) window->SelPageByIndex(page);
	return window;
}

// Arguments is deduced from the method pointer and from the values alike, so the two must match
// exactly: an int page for an int parameter. Without a current GameLayer the call is dropped, and
// the method's result is ignored.
template <class Result, class... Arguments> void AskLayer(Result (GameLayer::*show)(Arguments...), Arguments... arguments) {
	if (GameLayer* layer = GameLayer::Current()) (layer->*show)(arguments...);
}

}

namespace GoTo {

// ---- Windows

LayerEx* Hero(int page) { return OpenAt<HeroLayer>(page); }
LayerEx* Bag(int page) { return OpenAt<BagLayer>(page); }
LayerEx* Pets(int page) { return OpenAt<PetLayer>(page); }
LayerEx* Market(int page) { return OpenAt<MarketLayer>(page); }

LayerEx* Guild(int page) {
	BangPaiLayer* window = OpenWindow<BangPaiLayer>();
	// Unlike OpenAt, this passes on every index, kAnyPage included, so callers name a real page.
	if (window) window->LoadLayerByIndex(page);
	return window;
}

LayerEx* Dungeons(DungeonKind kind, int preferred) {
	CopyLayer* window = OpenWindow<CopyLayer>();
	if (!window) return nullptr;
	// The window learns its kind before a dungeon is preferred. With kAnyDungeon it makes its own
	// choice.
	window->SetCopyLayerType(kind);
	if (preferred != kAnyDungeon) window->SelectWhenListed(preferred);
	return window;
}

bool MayListDungeons() { return !InScene({CHero::kLocked}); }

void Ranking() {
	if (RankListLayer* window = OpenWindow<RankListLayer>()) window->SetIsShowMeiliRank(IsOwnServer());
}

void FingerGuessForFun() {
	if (FingerGuessLayer* game = OpenWindow<FingerGuessLayer>()) game->SetNoAwardMode(true);
}

void Map() {
	// This test comes first because a scene on a cross server may also be of type 0, and would
	// then get the world map.
	if (IsManorOrHome() || IsCrossServer()) {
		if (CurrentMapLayer* window = OpenWindow<CurrentMapLayer>()) window->DisableWorldMap();
	} else if (IsOrdinaryScene()) {
		OpenWindow<WorldMapLayer>();
	} else {
		Tip(kTextNoMapHere);
	}
}

// ---- The scripts' windows

void Forge(int page) { AskLayer(&GameLayer::showDuanZaoLayerByIndex, page); }
void Mounts(int page) { AskLayer(&GameLayer::showHorsePageByIndex, page); }
void Wings() { AskLayer(&GameLayer::ShowChiBangLuaLayer); }
void Artifacts() { AskLayer(&GameLayer::ShowShengQiMainLayerFunc); }
void DailyActivities(int page) { AskLayer(&GameLayer::ShowDailyTaskLayerFunc, page); }
void Recharge() { AskLayer(&GameLayer::ShowZhiZunLayerFunc); }

void HomeOf(int playerId, const char* script) {
	// The second call carries no player, so the id has to be handed to the scripts before it.
	CallScript("SetEnterJiaYuanPlayerId", playerId);
	CallScript(script);
}

// ---- Requests

void Arena() {
	MsgDealMgr::QueryArenaList(ArenaOp::kOpen);
	WaitFor(Msg::kArena);
}

void DiceBoard() {
	MsgDealMgr::QueryRushGateInfo(DiceOp::kOpen, 0);
	WaitFor(Msg::kDiceBoard);
}

void Quiz() {
	MsgDealMgr::QueryQuestion(QuizOp::kBegin);
	WaitFor(Msg::kQuiz);
}

void SevenDays() {
	// The query is passed as a function, so that OpenAsking decides when to send it. The window
	// stays hidden until it is filled.
	const auto ask = [] { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kSevenDays, WelfareOp::kState, 0); };
	if (SevenDayLogLayer* window = OpenAsking<SevenDayLogLayer>(ask)) window->HideUntilFilled();
}

void MoneyTree() { MsgDealMgr::QueryShakeMoneyTree(WelfareEvent::kMoneyTree, MoneyTreeOp::kOpen); }
void Trial() { MsgDealMgr::QueryShiLianInfo(TrialOp::kBegin); }
void FlyingFairies() { MsgDealMgr::QueryFlyFaryField(FairyFieldOp::kEnter); }

// ---- Walks

static TaskTrackData TrackTo(const Npc& npc) { return AutoPathMgr::TalkTo(npc.id, npc.scene, npc.x, npc.y); }

void Walk(const Npc& npc) { Walk(TrackTo(npc)); }

void Walk(TaskTrackData target) {
	if (GameMap* map = FindWindow<GameMap>()) map->AutoPath(target, true);
}

void Convoy() {
	constexpr int kConvoyQuest = 213, kConvoyQuestType = 5;

	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	map->StopHeroMove();
	const HeroData& me = MyHero();
	// ChangeCity's result is the delay before the path begins. Below kTravelLevel it isn't called,
	// and the hero sets off at once.
	const float delay = me.level >= AutoPathMgr::kTravelLevel ? AutoPathMgr::ChangeCity(kConvoyMaster.scene) : 0;
	TaskTrackData quest = TrackTo(kConvoyMaster);
	// TrackTo only describes a talk with the convoy master; these two fields make the walk count
	// as the quest's.
	quest.TaskId = kConvoyQuest;
	quest.TaskType = kConvoyQuestType;
	AutoPathMgr::GetInstance()->CreatePath(me.sid, kConvoyMaster.scene, {kConvoyMaster.x, kConvoyMaster.y}, quest, false, delay);
}

}
