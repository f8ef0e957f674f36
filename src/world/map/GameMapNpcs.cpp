/*
 * Keeps the map's NPCs and monsters as records, each with a link to its node, which may be null.
 * Positions and states are written to the record first, so a node built later starts from current
 * data. NPC nodes are built when their place comes into view and then stay; monster nodes are
 * started and stopped as they enter and leave it. Automatic fighting picks its goals from the
 * monster records, so it needs no nodes.
 */
#include "control/Style.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "net/shop/Welfare.h"
#include "net/world/MapObjects.h"
#include "net/world/Scenes.h"
#include "shell/link/Messages.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

using engine::Point;

// Serves both kinds of record through a pointer to the member that holds the node. The link is
// cleared because the node may be gone once its parent lets go of it.
template <class Record, class Link> static void TakeAway(Record& record, Link Record::*link) {
	if (engine::Node* node = record.*link) node->removeFromParent();
	record.*link = nullptr;
}

// ---- NPCs

void GameMap::AddNPC(const NPCData& npc) {
	const int known = FindNPCInd(npc.id, npc.serialNum);
	if (known < 0) {
		m_npcs.push_back(npc);
	} else {
		// Must come before the assignment, which overwrites the link and would leave the old node
		// on the map with nothing pointing to it.
		TakeAway(m_npcs[size_t(known)], &NPCData::node);
		m_npcs[size_t(known)] = npc;
	}
	MsgDealMgr::QueryNPCState(npc.id, npc.serialNum);
}

void GameMap::AddNPCEnd() {
	// The map is moved under the window, so its negated position is the window's corner in map
	// coordinates. ViewAround supplies just the size.
	ShowNpcs({Point{} - position(), ViewAround({}).size()});
	// The automatic walk may have waited for one of them.
	AutoPathMgr& walk = *AutoPathMgr::GetInstance();
	const TaskTrackData& target = walk.GetTaskTrack();
	if (!walk.IsValidAutoPath() || !walk.IsEndMap(m_player.sid) || (target.Op != TaskTrackData::kTalk && target.Op != TaskTrackData::kWalk)) return;
	const NPCData* npc = FindNPC(target.OpVal, true);
	if (!npc) return;
	Point beside;
	// The result is in cells, while the callback takes points, hence the factor.
	FindNearestPath(npc->pos, beside);
	OnAutoMoveCallBack(beside * kCellSize);
}

// Once built, an NPC stays.
void GameMap::ShowNpcs(const engine::Rect& view) {
	for (size_t i = 0; i < m_npcs.size(); ++i) {
		NPCData& npc = m_npcs[i];
		const Point place = Flip(npc.pos);
		// Null here covers three cases: already built, out of view, or not created. The last two
		// get another chance at the next call.
		NpcNode* node = npc.node || !view.contains(place) ? nullptr : NpcNode::create(npc);
		if (!node) continue;
		node->SetClickCallback({this, &GameMap::OnNPCClick});
		node->setVisible(true);
		node->setPosition(place);
		addChild(node, CalcCreatureZOrder(npc.pos.y, kNpc));
		node->Start();
		npc.node = node;
		// An NPC can be selected before it has a node, so the mark is made up for here.
		if (int(i) == m_selectedNpc) node->SetIsChoose(true);
	}
}

void GameMap::RemoveNPCById(int id, int serialNum) {
	const int index = FindNPCInd(id, serialNum);
	if (index < 0) return;
	TakeAway(m_npcs[size_t(index)], &NPCData::node);
	m_npcs.erase(m_npcs.begin() + index);
	// The selection is an index and has to follow the shift: with 5 selected, removing 3 makes it
	// 4, and removing 5 clears it.
	if (m_selectedNpc == index)
		m_selectedNpc = -1;
	else if (m_selectedNpc > index)
		--m_selectedNpc;
}

void GameMap::ClearAllNPC() {
	for (NPCData& npc : m_npcs) TakeAway(npc, &NPCData::node);
	m_npcs.clear();
	m_selectedNpc = -1;
}

// Changes a single record with this id, whereas SetNpcLogo goes through each NPC that shares it.
void GameMap::SetNpcState(int npcId, int state) {
	NPCData* npc = FindNPC(npcId, false);
	if (!npc) return;
	npc->taskState = state;
	if (npc->node) npc->node->SetState(state);
}

void GameMap::SetNpcLogo(int npcId, int logo) {
	for (NPCData& npc : m_npcs) {
		if (npc.id != npcId || npc.logo == logo) continue;
		npc.logo = logo;
		if (npc.node) npc.node->SetLogo(logo);
	}
}

// Several NPCs may share an id. With nearest set, the one closest to the hero is returned; without
// a hero node it falls back to the plain search by id. Distances are cut to whole points and a tie
// keeps the earlier record: 120.2 and 120.9 both count as 120.
int GameMap::FindNPCInd(int id, bool nearest) const {
	const qov_hero* hero = nearest ? GetHeroNode() : nullptr;
	if (!hero) return FindBy(&NPCData::id, id, m_npcs);
	const Point from = hero->GetLogicPoint() * kCellSize;
	int best = -1, least = 0;
	for (size_t i = 0; i < m_npcs.size(); ++i) {
		if (m_npcs[i].id != id) continue;
		const int distance = int(m_npcs[i].pos.distanceTo(from));
		if (best >= 0 && distance >= least) continue;
		best = int(i);
		least = distance;
	}
	return best;
}

// The type of the second argument selects the overload: FindNPCInd(5, 1) looks for serial number
// 1, FindNPCInd(5, true) for the nearest.
int GameMap::FindNPCInd(int id, int serialNum) const {
	for (size_t i = 0; i < m_npcs.size(); ++i)
		if (m_npcs[i].id == id && m_npcs[i].serialNum == serialNum) return int(i);
	return -1;
}

// The pointer leads into m_npcs, so it must not be kept across adding or removing an NPC.
NPCData* GameMap::FindNPC(int id, bool nearest) {
	const int index = FindNPCInd(id, nearest);
	return index < 0 ? nullptr : &m_npcs[size_t(index)];
}

// ---- Monsters

void GameMap::AddMonster(const MoveMonsterData& monster) {
	MoveMonsterData* known = FindPtrBy(&MoveMonsterData::Id, monster.Id, m_monsters);
	if (known) {
		TakeAway(*known, &MoveMonsterData::Monster);
		*known = monster;
	} else {
		known = &m_monsters.emplace_back(monster);
	}
	const qov_hero* hero = GetHeroNode();
	// Out of view, the monster is only recorded; ShowMonster builds its node later.
	if (hero && ViewAround(Flip(hero->position())).contains(Flip(known->Pos))) ShowMonster(*known, true);
}

// Unlike AddMonster, this builds nodes for monsters out of view too, and then starts or stops
// each. Without a hero node they are built but neither started nor stopped.
void GameMap::InitMonster(const std::vector<MoveMonsterData>& monsters) {
	ClearAllMonster();
	m_monsters = monsters;
	const qov_hero* hero = GetHeroNode();
	const engine::Rect view = hero ? ViewAround(Flip(hero->position())) : engine::Rect();
	for (MoveMonsterData& monster : m_monsters) {
		CreateMonster(monster);
		if (hero) ShowMonster(monster, view.contains(Flip(monster.Pos)));
	}
}

void GameMap::CreateMonster(MoveMonsterData& monster) {
	MonsterNode* node = MonsterNode::create(monster, Style::kWhite, false);
	// The link stays null, so ShowMonster tries again when the monster is next in view.
	if (!node) return;
	node->setPosition(Flip(monster.Pos));
	addChild(node, CalcCreatureZOrder(monster.Pos.y, kMonster));
	monster.Monster = node;
}

// Its bar stands in place of the main menu, and mustn't outlast it.
static void LoseSightOf(GameMap& map, const MoveMonsterData& monster) {
	const MarriageMenu* bar = monster.Pic == kNewYearBeast ? FindWindow<MarriageMenu>() : nullptr;
	// The window also serves weddings, so it is left alone unless it is the beast that it shows.
	if (bar && bar->IsBeastShown()) map.showNianshouMenu(false);
}

// Who comes into view gets a node and walks; who leaves it stops.
void GameMap::ShowMonster(MoveMonsterData& monster, bool isInView) {
	const bool isBeast = monster.Pic == kNewYearBeast;
	if (isInView && !monster.Monster) CreateMonster(monster);
	if (MonsterNode* node = monster.Monster) {
		if (isInView && isBeast) node->setScale(2);
		isInView ? node->Start() : node->Stop();
	}
	// The bar is dealt with even if no node could be built.
	if (!isInView) return LoseSightOf(*this, monster);
	if (!isBeast) return;
	showNianshouMenu(true);
	MsgDealMgr::QueryNianshouInfo(NianShouOp::kState);
}

void GameMap::MoveMonster(int id, Point gridPoint) {
	MoveMonsterData* monster = FindPtrBy(&MoveMonsterData::Id, id, m_monsters);
	if (!monster) return;
	monster->Pos = gridPoint; // where it goes counts, also while it is on the way
	if (MonsterNode* node = monster->Monster) node->AddMovePath(gridPoint);
}

void GameMap::RemoveMonsterById(int id) {
	const int index = FindBy(&MoveMonsterData::Id, id, m_monsters);
	if (index < 0) return;
	// Reads the record, so it has to come before the erase.
	LoseSightOf(*this, m_monsters[size_t(index)]);
	TakeAway(m_monsters[size_t(index)], &MoveMonsterData::Monster);
	m_monsters.erase(m_monsters.begin() + index);
}

void GameMap::ClearAllMonster() {
	for (MoveMonsterData& monster : m_monsters) {
		LoseSightOf(*this, monster);
		TakeAway(monster, &MoveMonsterData::Monster);
	}
	m_monsters.clear();
}

// ---- The new-year beast, which the server moves around the main town

void GameMap::SetNianshouPos(int, Point gridPoint) {
	for (MoveMonsterData& monster : m_monsters)
		if (monster.Pic == kNewYearBeast && monster.Monster) monster.Pos = gridPoint;
}

void GameMap::ShowNianshouTalk(const std::string& text) {
	for (MoveMonsterData& monster : m_monsters) {
		if (!monster.Monster) CreateMonster(monster);
		MonsterNode* node = monster.Monster;
		if (!node) continue;
		node->Start();
		if (monster.Pic == kNewYearBeast) node->showTalkStr(text, true);
	}
}

void GameMap::showNianshouMenu(bool show) {
	GameLayer* layer = GameLayer::Current();
	if (!show && layer) layer->ShowMsBossHpBar(false, 0, "", 0, 0, 0, 0, {});
	// Hiding uses FindWindow, so that a closed window isn't opened just to be hidden.
	MarriageMenu* bar = show ? OpenWindow<MarriageMenu>() : FindWindow<MarriageMenu>();
	if (bar) bar->openMenuNianshou(show);
	// The main menu stays reduced while a wedding is shown, even when the beast has gone.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->HideMenuMenuExceptChatMenu(show || (bar && bar->IsWeddingShown()));
}

// ---- Automatic fighting: the player runs towards monsters, and the server begins the battles.

static const int kReached = 31; // points
static const int kRoamer = 1; // type of the monsters to begin with

// One step of the automatic fight, meant to be repeated: what is left to do is kept in the world
// store as hookTarget, the kind of monster (-1 for any), and hookPos, the goal in node
// coordinates.
void GameMap::SearchMonster(bool) {
	qov_hero* hero = m_isFighting ? nullptr : GetHeroNode();
	if (!hero) return;
	hero->SetHookState(true);
	DataMgr& data = *DataMgr::GetInstance();
	CWorld& world = data.GetWorld();
	const Point at = hero->position();
	const auto distanceTo = [&](const MoveMonsterData& monster) { return int(Flip(monster.Pos).distanceTo(at)); };
	const auto nearest = [&](auto isWanted) {
		const MoveMonsterData* best = nullptr;
		for (const MoveMonsterData& monster : m_monsters)
			if (isWanted(monster) && distanceTo(monster) > 0 && (!best || distanceTo(monster) < distanceTo(*best))) best = &monster;
		return best;
	};
	const auto isOfKind = [&](const MoveMonsterData& monster) { return world.hookTarget == -1 || monster.Pic == world.hookTarget; };

	const int sceneType = MySceneType();
	if (sceneType == CHero::kDungeon || sceneType == CHero::kTower) { // to the next monster, then to the exit
		if (const MoveMonsterData* monster = nearest(isOfKind))
			world.hookPos = Flip(monster->Pos);
		else if (!m_gates.empty())
			world.hookPos = m_gates[0];
	} else { // to and fro between far monsters
		// With no kind set, the nearest roamer fixes it for the following steps too. If there is
		// none, it stays -1 and any kind will do.
		const MoveMonsterData* first = world.hookTarget == -1 ? nearest([](const MoveMonsterData& monster) { return monster.Type == kRoamer; }) : nullptr;
		if (first) world.hookTarget = first->Pic;
		// More than 31 points from the goal he keeps to it and no position is sent. At 31 or less
		// a new goal is looked for below.
		if (world.hookPos.x >= 0 && int(world.hookPos.distanceTo(at)) > kReached) return setAutoMove(CellOf(Flip(world.hookPos)));
		// Looks for the farthest monster, not the nearest, so that he crosses the map. With a cell
		// smaller than 200 points, distances of 200, 900 and 500 raise the bar to 200, then 900,
		// and the third is passed over.
		int most = int(kCellSize);
		for (const MoveMonsterData& monster : m_monsters) {
			const Point cell = CellOf(monster.Pos);
			if (!isOfKind(monster) || distanceTo(monster) <= most || !IsCanWalk(int(cell.x), int(cell.y))) continue;
			most = distanceTo(monster);
			world.hookPos = Flip(monster.Pos);
		}
	}
	// No goal has been found yet.
	if (world.hookPos.x <= 0) return;
	const Point grid = Flip(at), from = CellOf(grid), to = CellOf(Flip(world.hookPos));
	if (int(from.x) != int(to.x) || int(from.y) != int(to.y)) setAutoMove(to);
	// Sent even if he is already in the goal's cell and no walk was started.
	MsgDealMgr::QueryHeroMove(Msg::kMove, int(grid.x), int(grid.y));
}
