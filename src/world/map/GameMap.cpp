/*
 * Holds the map on screen: its walking grid, its sliced picture, its gates and the player's own
 * hero. ResetData clears the old scene, and ChangeScene then loads grid and picture, places hero
 * and camera, opens panels, adds gates and reports to the server. ShowScenery builds a map to look
 * at, without touches or timers. The scene id in m_player decides between a full build and keeping
 * what stands, and m_slices tells later loops how many picture tags to look up.
 */
#include "world/map/GameMap.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Screen.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "net/activity/AprilFools.h"
#include "net/social/Manor.h"
#include "shell/Format.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Messages.h"
#include "shell/link/qov_Stream.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include "world/paths/AutoPathMgr.h"
#include <cmath>
#include <utility>

static const int kFishingMap = 33, kArenaScene = 51;
static const int kSliceTag = 100, kGateTag = 1000;
static const float kSliceSize = 512;
static const int kMostCells = 2048; // in a row or column

GameMap* GameMap::create() { return engine::Create<GameMap>(); }

bool GameMap::init() {
	if (!Node::init()) return false;
	// No scene has this id, so the first ChangeScene builds everything.
	m_player.sid = m_player.mid = -1;
	schedule(&GameMap::OnNearPlayerUpdate, 0.5f);
	setSwallowsTouches(false);
	setTouchEnabled(true);
	return true;
}

// Null both without a map and on a map without the hero, so callers must check.
qov_hero* GameMap::MyHeroNode() {
	const GameMap* map = FindWindow<GameMap>();
	return map ? map->GetHeroNode() : nullptr;
}

qov_hero* GameMap::GetHeroNode() const { return childByTag<qov_hero>(kMyHeroTag); }

// ---- Entering a scene

void GameMap::ResetData(int sceneId, int mapId) {
	CWorld& world = WorldStore();
	world.savedPos = {-1, -1};
	EndCollect();
	// The exchange switches layout mode off and tells whether it was on; the pendant is brought
	// back just in that case.
	if (GameLayer* layer = std::exchange(m_isLayoutMode, false) ? GameLayer::Current() : nullptr) layer->setPendantVisible(true);
	// The same player in the same scene keeps the map. Manors are always rebuilt, because their
	// scene id is the same for different guilds' manors. What stands above happens in either case,
	// so a running collection ends even if the map stays.
	if (sceneId != kManorScene && sceneId == m_player.sid && MyHero().id == m_player.id) return;

	ClearAllCreature();
	removeAllChildren();
	m_things.clear();
	// With no shining cells IsOpacity answers false everywhere, until a new block file fills them.
	m_shining.clear();
	// Emptied together with the children, or AddGate would number the new gates on from the old
	// count.
	m_gates.clear();
	m_slices = 0;
	m_player.sid = -1; // the next ChangeScene builds it all, also when the player has turned back meanwhile
	m_mapSize = DataConsts::GetInstance()->GetMapSizeById(mapId);
	SoundMgr::GetInstance()->StopAllVoices();
	AddMapEffects(mapId);
}

void GameMap::ClearAllCreature() {
	LeaveParade();
	ClearAllNearPlayer();
	ClearAllMonster();
	ClearAllNPC();
	removeChildByTag(kMyHeroTag);
}

void GameMap::ChangeScene(const HeroData& player, bool) {
	ResetSelectedNPC(-1);
	m_plantTarget = nullptr;
	if (player.sid == m_player.sid && player.sid != kManorScene) { // back from a battle, or logged in again
		// The grid and picture are kept if there are slices. Gates are not added on this path,
		// since they still stand.
		if (m_slices == 0) LoadMapPathAndImage(player.mid);
		CheckHeroNode(player);
		ShowActivityUI(); // the change has removed the panels
		MsgDealMgr::QueryMsgHeader(Msg::kChangeScene);
		return;
	}
	// Stored before the rest, because CheckHeroNode below is given this copy.
	m_player = player;
	LoadMapPathAndImage(player.mid);
	CheckHeroNode(m_player);
	ShowActivityUI();
	ShowGates(player.sid);
	HidePlayersAsSet();
	MsgDealMgr::QueryMsgHeader(Msg::kChangeScene);
	if (!ResumeWalk()) return;
	if (qov_hero* hero = GetHeroNode()) hero->BreakConvoyCheck();
	if (MySceneType() == CHero::kAprilFool) MsgDealMgr::QueryYuRenJie(AprilFoolsOp::kTexts);
}

void GameMap::ShowScenery(const HeroData& player) {
	setTouchEnabled(false);
	// This also stops the half-second update of near players that init has started.
	unscheduleAll();
	// Compared before m_player is overwritten below; afterwards the ids would match and a new map
	// would never be loaded.
	if (player.sid != m_player.sid) {
		removeAllChildren();
		m_gates.clear();
		LoadMapPathAndImage(player.mid);
		ShowGates(player.sid);
	}
	m_player = player;
	SetCameraPos({player.posx, player.posy});
	MsgDealMgr::QueryMsgHeader(Msg::kChangeScene); // the server hears of every map that is built
}

// Moves the hero if he is on the map and creates him if not, then lets camera and units follow.
// Creation may fail, so the hero is tested again before his shape is set.
void GameMap::CheckHeroNode(const HeroData& player) {
	LogInfo("GameMap::CheckHeroNode Data.id-------->%d", player.id);
	const engine::Point place{player.posx, player.posy};
	qov_hero* hero = GetHeroNode();
	if (hero) {
		hero->PlaceAt(Flip(place));
	} else if ((hero = qov_hero::create(MyHero()))) {
		hero->setPosition(Flip(place));
		addChild(hero, CalcCreatureZOrder(player.posy, kMyHero), kMyHeroTag);
		// A hero who appears while a story talk is open has to wait like one who was already
		// there.
		hero->SetPause(IsWindowOpen<PlotChatLayer>());
		hero->SetMoveCallback({this, &GameMap::UseTaskItemCallBack});
		UpdataFollowPet();
		hero->UpdateTitleShow(MyHero());
	}
	const FlyFaryFieldInfo& field = ActivityStore().flyFary;
	if (hero && MySceneType() == CHero::kFlyingFairies) hero->SetTransformShape(field.transformFlag == 1, qov_hero::kFairyShape, "");
	SetCameraPos(place);
	UpdateUnitWithCamera(place);
}

void GameMap::ShowGates(int sceneId) {
	const MapInfo* scene = DataConsts::GetInstance()->GetMapPathDataById(sceneId);
	if (!scene) return;
	for (const MapGateData& gate : scene->gates) {
		AddGate(gate.pos);
		// Gates in a manor bear a title. A picture that can't be made leaves the gate without one.
		engine::Sprite* title = sceneId == kManorScene ? engine::Sprite::create("UI/exitgate_font.qelp") : nullptr;
		if (!title) continue;
		title->setPosition(Flip(gate.pos) + engine::Point{0, 25});
		addChild(title, 1, 0);
	}
}

void GameMap::AddGate(engine::Point gridPoint) {
	UrvaAnim* gate = UrvaAnim::Loop("UI/chuansong", 0.1f);
	gate->setPosition(Flip(gridPoint));
	// The tag is taken before the gate is stored, so it matches the index in m_gates: the first
	// gate gets 1000, the second 1001. The list keeps flipped positions, not grid points.
	addChild(gate, 1, kGateTag + int(m_gates.size()));
	m_gates.push_back(gate->position());
}

void GameMap::StartPlayBgMusic(const HeroData& player) { SoundMgr::GetInstance()->PlayBGMusicByMapId(player.sid); }

// The shift x is counted from the middle of the design width, so -133 stands left of it. A panel
// that is already open is left where it is.
template <class Panel> static void ShowPanel(float x) {
	if (FindWindow<Panel>()) return;
	Panel* panel = OpenWindow<Panel>();
	if (panel) panel->setPosition(InMiddle({(Style::kDesignWidth - panel->size().width) * 0.5f + x, 90}));
}

void GameMap::ShowActivityUI() {
	if (MyHero().mid == kFishingMap) ShowPanel<FishControlLayer>(0);
	if (MyHero().sid == kArenaScene) ShowPanel<LeiTaiLayer>(-133);
}

// Freezes the map for a fight and frees it afterwards. A repeated call with the same value changes
// nothing.
void GameMap::SetFightMode(bool on) {
	if (on == m_isFighting) return;
	m_isFighting = on;
	if (on) AutoPathMgr::GetInstance()->ResetPath();
	if (qov_hero* hero = GetHeroNode()) hero->SetPause(on);
	// The walker is halted when a fight begins; at its end he is not sent on from here.
	if (qov_hero* hero = on ? Walker() : nullptr) hero->SetDirection({0, 0});
	// Map and slices change layers together. Slices loaded during a fight get the same 100 in
	// PlaceSlices.
	const int z = on ? 100 : -1;
	for (int i = 0; i < m_slices; ++i)
		if (Node* slice = childByTag(kSliceTag + i)) slice->setZ(z);
	setZ(z);
}

// ---- The grid and the picture

// A block file holds, little-endian: columns and rows (16 bits each); a bit for each cell, row after row, set where nobody can
// walk, in columns * rows / 8 + 1 bytes; and to its end the cells that creatures shine through, x and y a byte each.
void GameMap::LoadMapPathAndImage(int mapId) {
	qov_Stream file;
	// Without a readable file the method leaves before touching the grid, and no slices are
	// placed.
	if (!file.CreateReadStreamFromSelf(Format("map/map_block/map%d.map", mapId).c_str())) return;
	const int columns = file.ReadWord(), rows = file.ReadWord();
	// The bound keeps columns * rows at 4194304 or less, well within an int.
	if (columns > kMostCells || rows > kMostCells) return;

	m_mapSize = DataConsts::GetInstance()->GetMapSizeById(mapId);
	// These counts come from the map's size and index m_shining, while the walking grid takes its
	// counts from the file.
	m_columns = int(m_mapSize.width / kCellSize);
	m_rows = int(m_mapSize.height / kCellSize);
	m_grid.Init(mapId, columns, rows, kCellSize);
	int bits = file.ReadByte();
	for (int i = 0; i < columns * rows; ++i) {
		// Each byte is read from its lowest bit: cell 10 is bit 2 of the second byte, and with 4
		// columns it lies at x 2, y 2.
		m_grid.SetCanWalk(!(bits >> i % 8 & 1), i % columns, i / columns);
		// The next byte is fetched after every eighth cell, even after the last one. So 16 cells
		// take 3 bytes, which leaves the file exactly at the shining cells.
		if (i % 8 == 7) bits = file.ReadByte();
	}
	m_shining.assign(file.Left() > 0 ? size_t(m_columns * m_rows) : 0, false);
	while (file.Left() > 0) {
		const int x = file.ReadByte(), y = file.ReadByte();
		// Cells beyond the map are skipped. Without the test on x, one would land in the next row.
		if (x < m_columns && y < m_rows) m_shining[size_t(x + y * m_columns)] = true;
	}
	PlaceSlices(mapId);
}

void GameMap::PlaceSlices(int mapId) {
	m_slices = DataConsts::GetInstance()->GetMapSliceMaxCount(int(m_mapSize.width), int(m_mapSize.height));
	engine::Point place; // from left to right, the lowest row first
	for (int i = 0; i < m_slices; ++i) {
		// A missing slice still takes up this standard size, so the ones after it keep their
		// places.
		engine::Size size{kSliceSize, kSliceSize};
		if (engine::Sprite* slice = engine::Sprite::create(Format("map/map_image/map%d_%d.qelj", mapId, i))) {
			slice->setAnchor({0, 0});
			slice->setPosition(place);
			addChild(slice, m_isFighting ? 100 : 0, kSliceTag + i);
			size = slice->size();
		} else {
			LogError("LoadMapPathAndImage:map=%d width=%d height=%d count=%d", mapId, int(m_mapSize.width), int(m_mapSize.height), m_slices);
		}
		place.x += size.width;
		// On a map 1280 wide, slices of 512 start at 0, 512 and 1024; the next would start at
		// 1536, so a new row begins at 0, one slice higher.
		if (place.x >= m_mapSize.width) place = {0, place.y + size.height};
	}
}

bool GameMap::IsOpacity(engine::Point cell) const {
	// Rounding down matters below zero: a cast would turn -0.5 into 0 and take a point outside the
	// map for one in it.
	const int x = int(std::floor(cell.x)), y = int(std::floor(cell.y));
	return !m_shining.empty() && x >= 0 && y >= 0 && x < m_columns && y < m_rows && m_shining[size_t(x + y * m_columns)];
}

// Creatures in the same row share a base, and those with a larger gridY are drawn in front. The
// type adds 4 to 6 to order them within reach of each other: in row 10 the three types get 16, 14
// and 15. An unknown type gets 0.
int GameMap::CalcCreatureZOrder(float gridY, int type) const {
	static const int kAhead[] = {6, 4, 5}; // of CreatureType
	return type < kNpc || type > kMyHero ? 0 : int(gridY) / int(kCellSize) + kAhead[type];
}
