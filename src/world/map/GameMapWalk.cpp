/*
 * Turns taps, clicks on NPCs and quest targets into walks of the player's own character, and does
 * what he came for when he arrives. The walks go through setAutoMove, which finds the way on
 * m_grid and hands it to the character. What follows depends on his path end callback:
 * OnHeroMoveCallBack after a click on an NPC, OnAutoChatCallBack on an automatic route.
 * AutoPathMgr keeps a route over several scenes, and ResumeWalk takes it up again after each
 * entry. Node positions are map points, Flip converts between them and grid points, and CellOf
 * turns grid points into cells.
 */
#include "control/Page.h"
#include "control/ScreenMgr.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CTask.h"
#include "data/stores/CWorld.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/main/NpcTalk.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "world/UrvaAnim.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>
#include <cmath>

using engine::Point;

static const int kTapMarkTag = 1111;
static const float kTalkDistance = 120; // points
static const float kUseItemDistance = 100;
static const int kFirstFightScene = 170; // a new player can't walk there

static bool IsNearNpc(Point a, Point b) { return a.distanceTo(b) < kTalkDistance; }

// The player had set out for a fight: encounters count again.
static void AllowBattle() {
	// The flag is taken and cleared in one step, so repeated taps send the query once.
	if (std::exchange(BattleLayer::Params().m_autoTask, false)) MsgDealMgr::QueryCanBattle(Encounter::kStopHunt);
}

// Has to run before setAutoMoveEffect, which does nothing while isHook is set.
void GameMap::StopAutoFight() {
	if (!std::exchange(WorldStore().isHook, false)) return;
	if (GameLayer* layer = GameLayer::Current()) layer->CheckHook(false);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetHookMenuState(false);
}

// A mine's escort that went by itself is led by hand from now on.
static void TakeOverMineEscort() {
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && MyEscort().IsMineWaiting) menu->ChangeConvoyBtnState(nullptr);
}

// The character if he may walk by himself. It is null while a leader or the parade moves him, so
// that a tap can't pull him away.
qov_hero* GameMap::Walker() const {
	qov_hero* hero = GetHeroNode();
	return hero && !hero->getLeader() && !isMarriageRole(MyHero()) ? hero : nullptr;
}

// ---- Taps

// While a login is repeated he sets out only when it has succeeded.
static void TellWhyHeStands() {
	const GameScene* scene = GameScene::Current();
	if (scene && scene->m_isComingBack && !scene->IsQuietLogin()) WaitFor(Msg::kStartGame);
}

bool GameMap::touchBegan(const engine::Touch& touch) {
	const Point place = toNode(touch.location);
	if (m_isLayoutMode) {
		const auto isHit = [&](const engine::Sprite* thing) { return thing && thing->box().contains(place); };
		// Searched from the back, so of things that overlap the one last in the list is dragged.
		const auto top = std::find_if(m_things.rbegin(), m_things.rend(), isHit);
		if (top != m_things.rend()) m_dragged = *top;
		return true;
	}
	const HeroData& me = MyHero();
	// Checked before StopALL, so that an ignored tap doesn't break off anything that is under way.
	if ((me.level == 1 && me.sid == kFirstFightScene) || isMarriageRole(me)) return false;
	StopALL();
	m_lastTouch = place;
	// In fishing mode the tap still ends the old route and the gathering, but starts no walk.
	if (!IsChangeFishMode()) MoveToPosition(place);
	TellWhyHeStands();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->OpenFuLiButton(false);
	return false;
}

void GameMap::MoveToPosition(Point mapPoint) {
	StopAutoFight();
	const Point cell = CellOf(Flip(mapPoint));
	// A negative cell tells setAutoMove that there is nothing to walk, so (-1, 4) has to become
	// (0, 4).
	setAutoMove({std::max(cell.x, 0.f), std::max(cell.y, 0.f)}); // the map may be smaller than the screen

	if (!m_tapMark) {
		m_tapMark = UrvaAnim::create();
		m_tapMark->initAnimWithName("UI/dianjidimian", ".qelp", ".ani");
		m_tapMark->endCallback = {this, &GameMap::OnClickAniCallBack};
	}
	// OnClickAniCallBack takes the mark off the map after its animation. The same mark is put back
	// at the next tap.
	if (!m_tapMark->parent()) addChild(m_tapMark, 2, kTapMarkTag);
	m_tapMark->PlayAction(0, 0.1f);
	m_tapMark->setPosition(mapPoint);

	AutoPathMgr::GetInstance()->ResetTaskTrack();
	AllowBattle();
	setAutoMoveEffect(false);
	const HeroData& me = MyHero();
	if (me.ConvoyState == HeroData::kMineEscort) TakeOverMineEscort();
	GameMenu* menu = me.ConvoyState == HeroData::kBeastEscort && MyEscort().IsAutoConvoy ? FindWindow<GameMenu>() : nullptr;
	if (menu) menu->ChangeYunShouBtn();
}

void GameMap::OnClickAniCallBack() { m_tapMark->removeFromParent(); }

void GameMap::OnNPCClick(engine::Node* node) {
	auto* npc = dynamic_cast<NpcNode*>(node);
	if (!npc || isMarriageRole(MyHero())) return;
	// Otherwise OnHeroMoveCallBack would also handle the plant of an earlier tap when he reaches
	// the NPC.
	m_plantTarget = nullptr;
	StopCommonCollect();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetBottomMenuHide(true);

	const NPCData data = npc->GetNPCData();
	// The selection is more than a ring: OnHeroMoveCallBack reads it to know whom to talk to.
	ResetSelectedNPC(FindNPCInd(data.id, data.serialNum));
	qov_hero* hero = GetHeroNode();
	if (hero && IsNearNpc(npc->position(), hero->position())) {
		LogInfo("Npc->GetNPCData().id = %d, Npc->GetNPCData().serialNum = %d", data.id, data.serialNum);
		if (!AutoPathMgr::GetInstance()->IsValidAutoPath()) hero->SetPathEndCallback({}); // whoever he was walking to has to wait
		return MsgDealMgr::QueryNpcChatOpen(data.id, data.serialNum, 0);
	}
	StopAutoFight();
	Point beside;
	// The goal is a cell two away from the NPC, on the side nearest to the character, and not the
	// NPC's own cell.
	FindNearestPath(data.pos, beside);
	setAutoMove(beside);
	if (hero) hero->SetPathEndCallback({this, &GameMap::OnHeroMoveCallBack});
	AutoPathMgr::GetInstance()->ResetPath();
	AutoPathMgr::GetInstance()->ResetTaskTrack();
	AllowBattle();
	setAutoMoveEffect(false);
	if (MyHero().ConvoyState != 0) TakeOverMineEscort();
}

// The end of a walk to what the player has tapped.
void GameMap::OnHeroMoveCallBack(bool arrived, engine::Node*) {
	// A walk that was broken off only switches the effect off below. An index below 0 means that
	// no NPC is selected.
	if (arrived && m_selectedNpc >= 0) {
		const NPCData& npc = m_npcs[size_t(m_selectedNpc)];
		MsgDealMgr::QueryNpcChatOpen(npc.id, npc.serialNum, std::max(0, AutoPathMgr::GetInstance()->GetTaskTrack().TaskId));
	}
	if (engine::Node* object = arrived ? m_plantTarget.get() : nullptr) {
		OnPlantObjectReached(object);
		m_plantTarget = nullptr;
	}
	setAutoMoveEffect(false);
}

void GameMap::ResetSelectedNPC(int index) {
	const auto ring = [this](bool shown) {
		if (m_selectedNpc < 0) return;
		if (NpcNode* node = m_npcs[size_t(m_selectedNpc)].node) node->SetIsChoose(shown);
	};
	// The old ring has to go before the index changes, because the lambda finds its NPC through
	// m_selectedNpc.
	ring(false);
	m_selectedNpc = index;
	ring(true);
}

// ---- Ways

void GameMap::setAutoMove(Point cell) {
	AutoPathMgr& walk = *AutoPathMgr::GetInstance();
	// A negative cell means that there is nothing to walk here. It counts as arrival, except on
	// the last map of a talk quest: there OnAutoMoveCallBack is called with the NPC's position and
	// comes back here with a real cell.
	if (cell.x < 0 || cell.y < 0) {
		setAutoMoveEffect(false);
		const TaskTrackData& target = walk.GetTaskTrack();
		if (!walk.IsEndMap(m_player.sid) || target.Op != TaskTrackData::kTalk) return OnAutoChatCallBack(true, nullptr);
		if (const NPCData* npc = FindNPC(target.OpVal, true)) OnAutoMoveCallBack(npc->pos);
		return;
	}
	qov_hero* hero = Walker();
	if (!hero) return;
	const Point from = CellOf(Flip(hero->position()));
	// Cuts a coordinate beyond the map down to the last cell: on a map 10 cells wide, 12 becomes
	// 9. Negative ones were dealt with above.
	const auto inside = [](float at, float length) { return at * kCellSize >= length ? int(length / kCellSize) - 1 : int(at); };
	m_grid.FindPath(int(from.x), int(from.y), inside(cell.x, m_mapSize.width), inside(cell.y, m_mapSize.height));
	std::vector<Point> way;
	for (CAStar::SPoint step : m_grid.path) way.push_back({float(step.x), float(step.y)});
	hero->StartAutoMove(way);
}

static const Point kNeighbours[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};

// Looks at the eight cells exactly `away` steps off and takes the walkable one nearest to `to`.
// From (10, 10) towards (20, 10) with away 2 that is (12, 10), at distance 8, if it can be walked
// on. If none can, the cell itself comes back and the distance is -1.
Point GameMap::CalcPointNearestDest(Point cell, Point to, float away, float* distance) const {
	Point best = cell;
	float least = -1;
	for (Point neighbour : kNeighbours) {
		const Point at = cell + neighbour * away;
		const float far = at.distanceTo(to);
		if ((least >= 0 && far > least) || !IsCanWalk(int(at.x), int(at.y))) continue; // of equal ones the last
		best = at;
		least = far;
	}
	if (distance) *distance = least;
	return best;
}

// The result is the straight distance in cells from the chosen cell to the character, not the
// length of a way. It is -1 without a character or a walkable cell, and `cell` is then the one
// that holds gridPoint.
float GameMap::FindNearestPath(Point gridPoint, Point& cell) const {
	cell = CellOf(gridPoint);
	const qov_hero* hero = GetHeroNode();
	float distance = -1;
	if (hero) cell = CalcPointNearestDest(cell, hero->GetLogicPoint(), 2, &distance);
	return distance;
}

float GameMap::CalcHeroBetweenNPCDistance(int npcId, Point& gridPoint) const {
	const int index = FindNPCInd(npcId, true);
	// gridPoint stays untouched here. AutoPath and ResumeWalk rely on it: they fill in the quest's
	// own place first and keep it if the NPC isn't found.
	if (index < 0 || !GetHeroNode()) return -1;
	Point cell;
	const float distance = FindNearestPath(m_npcs[size_t(index)].pos, cell);
	gridPoint = cell * kCellSize;
	return distance;
}

Point GameMap::CalcMoveDirection(Point from, Point to) {
	const auto sign = [](float value) { return float((value > 0) - (value < 0)); };
	// Whole cells are compared, so that a slight drift doesn't turn a straight walk into a
	// diagonal one: 3.2 cells across and 0.4 up gives (3, 0), hence (1, 0).
	const Point cells{std::trunc(to.x / kCellSize - from.x / kCellSize), std::trunc(to.y / kCellSize - from.y / kCellSize)};
	const Point way = cells == Point{} ? to - from : cells; // less than a cell
	return {sign(way.x), sign(way.y)};
}

bool GameMap::IsBesideNpc(int npcId) {
	const NPCData* npc = FindNPC(npcId, true);
	const qov_hero* hero = GetHeroNode();
	return npc && hero && IsNearNpc(Flip(npc->pos), hero->position());
}

// True means that the talk has been asked for and no walk is needed.
bool GameMap::CheckNearNpc(int npcId) {
	if (!IsBesideNpc(npcId)) return false;
	const NPCData* npc = FindNPC(npcId, true);
	MsgDealMgr::QueryNpcChatOpen(npc->id, npc->serialNum, 0);
	return true;
}

// ---- Automatic walks

void GameMap::BindAutoMoveCallBack() { AutoPathMgr::GetInstance()->SetCallBackSEL({this, &GameMap::OnAutoMoveCallBack}); }

void GameMap::AutoPath(TaskTrackData& target, bool changeCity) {
	const int scene = MyHero().sid;
	const float delay = changeCity ? AutoPathMgr::ChangeCity(target.SceneId) : 0;
	Point to{float(target.PosX), float(target.PosY)};
	if (target.OpVal > 0) {
		if (CheckNearNpc(target.OpVal)) return;
		// Replaces the quest's coordinates with a walkable place near the NPC, if he is on this
		// map.
		CalcHeroBetweenNPCDistance(target.OpVal, to);
	}
	AutoPathMgr::GetInstance()->CreatePath(scene, target.SceneId, to, target, false, delay);
}

void GameMap::OnAutoMoveCallBack(Point gridPoint) {
	qov_hero* hero = Walker();
	if (!hero) return AutoPathMgr::GetInstance()->ResetPath();
	setAutoMoveEffect(true);
	Point cell = gridPoint;
	// A negative point is passed on as it is, for setAutoMove to treat as an arrival. A blocked
	// cell is swapped for a free neighbour on the character's side.
	if (gridPoint.x >= 0 && gridPoint.y >= 0) {
		cell = CellOf(gridPoint);
		if (!IsCanWalk(int(cell.x), int(cell.y))) cell = CalcPointNearestDest(cell, hero->GetLogicPoint(), 1, nullptr);
	}
	// Set before setAutoMove, which may call OnAutoChatCallBack at once. For a kWalk target that
	// sets a callback of its own, and a later line here would overwrite it.
	hero->SetPathEndCallback({this, &GameMap::OnAutoChatCallBack});
	setAutoMove(cell);
}

// The end of an automatic walk on this map. On the way's last map the player does what he came for.
void GameMap::OnAutoChatCallBack(bool arrived, engine::Node*) {
	AutoPathMgr& walk = *AutoPathMgr::GetInstance();
	AllowBattle();
	if (!arrived) {
		walk.ResetPath();
		return setAutoMoveEffect(false);
	}
	// Short of the last map, the end of a walk means that he stands at the way on to the next
	// scene.
	if (!walk.IsEndMap(m_player.sid) || !walk.IsCurPathTypeValid()) return walk.PassGate(m_player.sid);

	const TaskTrackData target = walk.GetTaskTrack();
	qov_hero* hero = GetHeroNode();
	switch (target.Op) {
	case TaskTrackData::kTalk:
		MsgDealMgr::QueryNpcChatOpen(target.OpVal, 0, target.TaskId);
		setAutoMoveEffect(false);
		if (hero) {
			const Point at = Flip(hero->position());
			MsgDealMgr::QueryHeroMove(Msg::kMove, int(at.x), int(at.y));
		}
		break;
	case TaskTrackData::kFight:
		// Before isHook is set, since setAutoMoveEffect would ignore the call afterwards.
		setAutoMoveEffect(false);
		WorldStore().hookTarget = target.OpVal;
		WorldStore().isHook = true;
		if (GameLayer* layer = parent() ? GameLayer::Current() : nullptr) layer->CheckHook(true);
		break;
	case TaskTrackData::kWalk: {
		const int npc = FindNPCInd(target.OpVal, true);
		// Returns with the route kept, unlike the cases that break and reach ResetPath below.
		if (npc < 0 || !hero) return;
		ResetSelectedNPC(npc);
		// A second walk, up to the NPC. The talk is opened by OnHeroMoveCallBack, which needs the
		// selection made above.
		hero->SetPathEndCallback({this, &GameMap::OnHeroMoveCallBack});
		setAutoMove(CellOf(m_npcs[size_t(npc)].pos));
		break;
	}
	case TaskTrackData::kUseItem: setAutoMoveEffect(false); break;
	default: return;
	}
	walk.ResetPath();
}

// After entering a scene: where a walk over several goes on.
bool GameMap::ResumeWalk() {
	// Returns false only if he is on the last map and nothing is left to do there.
	AutoPathMgr& walk = *AutoPathMgr::GetInstance();
	if (!walk.IsValidAutoPath()) {
		GameLayer* layer = GameLayer::Current();
		if (layer && WorldStore().isHook) layer->CheckHook(true);
		return true;
	}
	const TaskTrackData& target = walk.GetTaskTrack();
	const NPCData* npc = FindNPC(target.OpVal, true);
	const Point place{float(target.PosX), float(target.PosY)};
	Point to = walk.GetPathByScene(m_player.sid);
	if (!walk.IsEndMap(m_player.sid)) {
		// For other targets a negative point stays, so that setAutoMove takes this stretch as done
		// and PassGate is called.
		if (to.x < 0 && to.y < 0 && target.Op == TaskTrackData::kTalk) to = npc ? npc->pos : place;
	} else if (target.Op == TaskTrackData::kTalk || target.Op == TaskTrackData::kWalk) {
		to = place;
		// Moves the goal beside the NPC. If that fails, `to` is still the quest's place.
		if (npc) CalcHeroBetweenNPCDistance(target.OpVal, to);
	} else if (target.Op == TaskTrackData::kFight) {
		const MoveMonsterData* monster = FindPtrBy(&MoveMonsterData::Pic, target.OpVal, m_monsters);
		to = monster ? monster->Pos : place;
	} else if (target.Op == TaskTrackData::kNone || to == Point{-1, -1}) {
		walk.ResetPath(); // he has arrived: the next scene that he enters mustn't send him back here
		return false;
	}
	OnAutoMoveCallBack(to);
	setAutoMoveEffect(true);
	return true;
}

void GameMap::setAutoMoveEffect(bool on) {
	qov_hero* hero = GetHeroNode();
	// While he hunts automatically the state is left alone, whichever way it is to be switched.
	if (hero && !WorldStore().isHook) hero->SetAutoPathState(on);
}

void GameMap::StopHeroMove() {
	if (qov_hero* hero = GetHeroNode()) {
		hero->SetHookState(false);
		// Set directly, because setAutoMoveEffect would do nothing during a hunt.
		hero->SetAutoPathState(false);
	}
	if (qov_hero* hero = Walker()) hero->StopMove();
	AutoPathMgr::GetInstance()->ResetPath();
}

// Doesn't halt the character himself. It drops what waits at the end of his walk, the gathering
// and the route, so that nothing old happens when the next walk ends.
void GameMap::StopALL() {
	if (qov_hero* hero = Walker()) hero->SetPathEndCallback({});
	StopCommonCollect();
	AutoPathMgr::GetInstance()->ResetPath();
	setAutoMoveEffect(false);
}

// ---- Quests that want an item used at a place

void GameMap::UseTaskItemCallBack(Point cell) {
	const Point at = cell * kCellSize;
	const TaskTrackData* near = nullptr;
	bool isWanted = false; // in this scene
	for (const TaskTrackData& quest : QuestStore().useItemList) {
		if (quest.Op != TaskTrackData::kUseItem || quest.SceneId != m_player.sid) continue;
		isWanted = true;
		const Point way{std::trunc(at.x - float(quest.PosX)), std::trunc(at.y - float(quest.PosY))};
		// The first quest in the list that is near enough wins. With the player at (300, 200) and
		// the place at (240, 120) the way is (60, 80), whose length of 100 still counts.
		if (!near && way.length() <= kUseItemDistance) near = &quest;
	}
	if (!near) {
		// Closed only if a quest wants an item in this scene but he is too far off. Without such a
		// quest the window is left alone.
		if (isWanted) RemoveWindow<ItemOrSkillRecvDialog>();
		return;
	}
	auto* window = FindWindow<ItemOrSkillRecvDialog>();
	// The item is added only when the window is opened, so that further steps near the place don't
	// add it again.
	if (!window && (window = OpenWindow<ItemOrSkillRecvDialog>())) {
		window->AddUseItemInfo(near->OpVal, 1);
		ScreenMgr::GetInstance()->ConvertNodePoint(window, {700, 40});
	}
	if (window) window->createArrow();
}
