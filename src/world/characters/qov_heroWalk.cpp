/*
 * Moves a hero over the map, either steered by a direction or along a queue of points taken one
 * leg at a time. SetWalk changes the mode and schedules OnWalk or stops it; OnWalk begins leg
 * after leg through StartLeg until the queue is empty, and EndWalk then reports the arrival. The
 * trail of past points gives followers, pet and cart their places behind the hero. Positions,
 * route and trail are in node coordinates; Flip turns them into the map's own and back.
 */
#include "data/stores/CWorld.h"
#include "gameUI/social/marriage/MarriageNode.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <cmath>

using namespace engine;

constexpr size_t kLongTrail = 200, kShortTrail = 20; // by the joystick a step is a frame, else a cell
constexpr float kDiagonal = 1.4142135623730951f;
constexpr float kMoveNews = 0.3f; // how often the owner hears of a joystick's steps
constexpr float kParadeNews = 0.1f;

// Floors, so that -0.5 becomes cell -1; a mere cast to int would make it 0, a cell of the map.
static Point WholeCellOf(Point grid) {
	const Point cell = GameMap::CellOf(grid);
	return {std::floor(cell.x), std::floor(cell.y)};
}
static int PlainDepth(Point grid) { return int(grid.y / GameMap::kCellSize + 1); }

// ---- What the player or the server wants

void qov_hero::SetDirection(Point direction) {
	// A running path is stopped before its owner is told false, so the callback finds the hero
	// standing and may give it new orders. A follower passes only with kNone: it can be stopped
	// this way, not steered.
	const int facing = Facing::Of(direction);
	if (facing == Facing::kUnknown) return;
	if (IsPathMoving()) {
		SetWalk(kStands);
		CallPathEnd(false, nullptr);
	}
	if (m_leader && facing != Facing::kNone) return; // it goes where he goes
	SetMoving(facing);
	// Set only when steering begins. If each change of direction moved the mark, a zigzag of short
	// strokes would never add up to a cell, and pet and cart would stay behind.
	if (m_walk != kJoystick) m_companionMark = position();
	SetWalk(facing == Facing::kNone ? kStands : kJoystick);
	// Followers of a steered hero are placed by SetUpdateMove, which makes them run but never
	// stops them, so they are stopped here.
	if (facing == Facing::kNone)
		for (qov_hero* follower : m_followers) follower->ResetToNormalState();
}

void qov_hero::SetMoveState(int directionIndex) { SetMoving(directionIndex - 1); }
void qov_hero::ResetToNormalState() { SetMoving(Facing::kNone); }

void qov_hero::StopMove() {
	// The callback is dropped uncalled, so whoever waits for the path hears nothing. Halt keeps
	// it, and EndWalk relies on that.
	SetPathEndCallback({});
	Halt();
}

void qov_hero::Halt() {
	SetWalk(kStands);
	ResetToNormalState();
}

void qov_hero::StartAutoMove(const std::vector<Point>& path) {
	const GameMap* map = Map();
	if (m_leader) return;
	if (path.empty() || !map) return CallPathEnd(true, nullptr);
	// The queue is filled before SetWalk, which takes its first point within the call and would
	// end the walk if it found none.
	m_route.clear();
	for (Point point : path) m_route.push_back(map->Flip(point));
	SetWalk(kRoute);
}

void qov_hero::AddMovePath(Point to, bool) {
	if (const GameMap* map = Map()) WalkTo(map->Flip(to));
}

// At once, whatever it is doing: what it hasn't reached yet is out of date.
void qov_hero::WalkTo(Point to) {
	if (m_isHidden) return PlaceHidden(to);
	// While reports are being followed, new points join the queue, but SetWalk abandons the leg
	// under way: halfway to A, a report of B sends the hero straight to B. The queue grows only
	// while the hero is held.
	if (m_walk != kReports) m_route.clear();
	m_route.push_back(to);
	SetWalk(kReports);
}

void qov_hero::ResetCertainPath(const std::vector<Point>& path) {
	m_preset = path;
	// The leg under way is still finished; the new points come after it.
	if (m_walk == kPreset) m_route = path;
}

void qov_hero::MoveAlongCertainPath() {
	if (m_walk == kPreset) return;
	m_route = m_preset;
	SetWalk(kPreset);
}

// It may set another one and walk on.
void qov_hero::CallPathEnd(bool arrived, Node* node) {
	// Emptied before the call. Clearing it afterwards would wipe out the callback that the call
	// has just set.
	std::exchange(m_pathEnd, {})(arrived, node);
}

// ---- Step by step

void qov_hero::SetWalk(Walk walk) {
	m_walk = walk;
	if (walk == kStands) {
		m_route.clear();
		unschedule(&qov_hero::OnWalk);
	} else if (!isScheduled(&qov_hero::OnWalk)) {
		schedule(&qov_hero::OnWalk);
	}
	if (walk == kRoute && IsMine() && m_car)
		schedule(&qov_hero::syncMarriageHeroPosition, kParadeNews);
	else
		unschedule(&qov_hero::syncMarriageHeroPosition);
	// The remaining modes follow the queue. A leg to the present position counts as walked, so
	// OnWalk takes the first point now and not a frame later.
	if (walk == kStands || walk == kJoystick) return;
	m_leg.Begin(position(), 1); // it is there already
	OnWalk(0);
}

bool qov_hero::IsHeld() const { return m_isPaused || (IsMine() && GameScene::Current() && GameScene::Current()->m_isComingBack); }

void qov_hero::OnWalk(float seconds) {
	if (m_walk == kJoystick) return StepByJoystick(seconds);
	// A reached point leads to the next leg within the same frame. Being held takes effect only
	// between legs and only while points remain, so a walk with none left can still end.
	while (m_walk != kStands && m_leg.Advance(*this, seconds)) {
		if (IsHeld() && !m_route.empty()) return; // it goes on when it may
		if (!StartLeg()) return EndWalk();
	}
	GameMap* map = Map();
	if (m_car) m_car->setPosition(position());
	if (map && IsMine()) map->SetCameraPos(map->Flip(position()));
}

bool qov_hero::StartLeg() {
	// First settles the point just reached, then takes the next. It also runs once after the last
	// point, so that one gets its depth, message and camera too before false ends the walk.
	if (GameMap* map = Map()) {
		const Point here = map->Flip(position());
		const bool isRoute = m_walk == kRoute;
		StandHere(isRoute ? map->CalcCreatureZOrder(here.y, GameMap::kMyHero) : PlainDepth(here));
		if (isRoute) {
			SaveParadeStep();
			TellPlace(here);
		}
		if (IsMine()) {
			map->SetCameraPos(here);
			map->UpdateUnitWithCamera(here);
		}
		if (isRoute) m_moved(GameMap::CellOf(here));
	}
	if (m_route.empty()) return false;

	const Point to = m_route.front();
	m_route.erase(m_route.begin());
	const int facing = Facing::Of(GameMap::CalcMoveDirection(position(), to));
	if (facing != Facing::kNone) SetMoving(facing);
	// The pace lent by a leader holds for one leg, then the hero's own speed counts again.
	m_leg.Begin(to, float(m_pace ? std::exchange(m_pace, 0) : m_speed));
	if (m_walk == kPreset) return true;
	Remember(to, kShortTrail);
	LeadFollowers();
	return true;
}

void qov_hero::EndWalk() {
	// Kept because Halt resets the mode. m_pathEnd is looked at before CallPathEnd, which empties
	// it.
	const Walk ended = m_walk;
	Halt();
	if (ended == kReports) return;
	if (ended == kRoute && !m_pathEnd && !WorldStore().isHook) SetAutoPathState(false);
	CallPathEnd(true, ended == kPreset ? this : nullptr);
}

void qov_hero::StepByJoystick(float seconds) {
	GameMap* map = Map();
	if (IsHeld() || !map) return;
	const Point direction = Facing::Step(m_moveState);
	// With a step of 1 on both axes, the diagonal would be 1.41 times too fast. At speed 100 and
	// 0.02 seconds, a straight step is 2 long and a diagonal one 1.41 on each axis, again 2 in
	// all.
	const float pace = float(m_speed) / (direction.x != 0 && direction.y != 0 ? kDiagonal : 1) * seconds;
	const Point to = position() + direction * pace;
	const Point grid = map->Flip(to), cell = WholeCellOf(grid), left = WholeCellOf(map->Flip(position()));
	// A step into a blocked cell is dropped whole; the hero doesn't slide along the edge.
	if (!map->IsCanWalk(int(cell.x), int(cell.y))) return;

	setPosition(to);
	Remember(to, kLongTrail);
	for (size_t i = 0; i < m_followers.size(); ++i)
		if (HasTrail(3 * (i + 1))) m_followers[i]->SetUpdateMove(Behind(3 * (i + 1)));
	// After each cell's length the companions are sent to the previous mark, so they keep about a
	// cell behind.
	if (to.distanceTo(m_companionMark) >= GameMap::kCellSize) LeadCompanion(std::exchange(m_companionMark, to));

	StandHere(PlainDepth(grid));
	TellPlace(grid);
	if (IsMine()) map->SetCameraPos(grid);
	if (IsMine() && cell != left) map->UpdateUnitWithCamera(grid);
	m_sinceMoved += seconds;
	if (m_sinceMoved <= kMoveNews) return;
	m_sinceMoved = 0;
	m_moved(GameMap::CellOf(grid));
}

void qov_hero::SetMoving(int facing) {
	if (facing == m_moveState || facing == Facing::kUnknown) return;
	const bool changesPace = facing == Facing::kNone || m_moveState == Facing::kNone;
	m_moveState = facing;
	// On kNone the last direction stays in m_facing, though m_moveState forgets it.
	if (facing != Facing::kNone) m_facing = facing;
	if (changesPace) ShowMount();
	ShowBody();
	if (m_car && facing != Facing::kNone) m_car->updateFace(facing);
	if (!m_partner) return;
	m_partner->SetMoving(facing);
	ChangePosByDir();
}

void qov_hero::StandHere(int depth) {
	setZ(depth);
	if (m_car) m_car->setZ(depth);
	const GameMap* map = Map();
	const bool isTranslucent = map && map->IsOpacity(GetLogicPoint());
	if (isTranslucent == m_isTranslucent) return;
	m_isTranslucent = isTranslucent;
	const int opacity = isTranslucent ? kTranslucent : kOpaque;
	for (const Model* model : {&m_stand, &m_run})
		if (model->node) model->node->setOpacity(opacity);
	SetHorseNodesOpacity(opacity);
	if (m_car) m_car->setOpacity(opacity);
}

void qov_hero::TellPlace(Point grid) const {
	if (IsMine()) MsgDealMgr::QueryHeroMove(Msg::kMove, int(grid.x), int(grid.y));
}

// ---- Those who walk behind it

void qov_hero::Remember(Point place, size_t most) {
	// Makes room for one entry and also cuts a trail left from steering: of 200 entries with most
	// 20, the oldest 181 go, 19 stay and the new one makes 20.
	if (m_trail.size() >= most) m_trail.erase(m_trail.begin(), m_trail.end() - long(most - 1));
	m_trail.reserve(most);
	m_trail.push_back(place);
}

void qov_hero::LeadFollowers() {
	const bool isRoute = m_walk == kRoute;
	if (HasTrail(3)) LeadCompanion(Behind(isRoute || m_convoyCart ? 3 : 2));
	// On a route the followers take entries 3, 6, 9 from the trail, otherwise 2, 3, 4. One without
	// enough trail ends the loop, since those after it need still more.
	for (size_t i = 0; i < m_followers.size(); ++i) {
		if (!HasTrail((isRoute ? 3 : 2) * (i + 1))) break;
		m_followers[i]->m_pace = m_speed;
		m_followers[i]->WalkTo(Behind(isRoute ? 3 * (i + 1) : i + 2));
	}
}

void qov_hero::LeadCompanion(Point to) {
	const GameMap* map = Map();
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion && map) companion->AddMovePath(map->Flip(to) - Point{0, 10});
}

// A step behind a leader whom the player steers.
void qov_hero::SetUpdateMove(Point to) {
	GameMap* map = Map();
	if (!map) return;
	const int facing = Facing::Of(GameMap::CalcMoveDirection(position(), to));
	if (facing != Facing::kNone) SetMoving(facing);
	Remember(to, kLongTrail);
	setPosition(to);
	StandHere(PlainDepth(map->Flip(to)));
	if (IsMine()) map->SetCameraPos(map->Flip(to));
}

// ---- Without walking

void qov_hero::PlaceAt(Point place) {
	// The shift is measured before Put changes the position. Followers move by the same shift and
	// keep their formation, but one that would land in a blocked cell goes to the leader's place.
	// The path's owner is told last, when everybody stands in the new place, as the callback may
	// start another walk.
	const Point by = place - position();
	const bool isCutShort = m_walk == kRoute && !m_car && by.length() > 2 * GameMap::kCellSize; // its way begins elsewhere
	if (m_walk == kReports || isCutShort) Halt();
	Put(place);
	m_trail.clear();
	PlaceCompanions();
	const GameMap* map = Map();
	for (qov_hero* follower : m_followers) {
		const Point beside = follower->position() + by, cell = map ? WholeCellOf(map->Flip(beside)) : Point();
		follower->PlaceAt(map && map->IsCanWalk(int(cell.x), int(cell.y)) ? beside : place);
	}
	if (isCutShort) CallPathEnd(false, nullptr);
}

// Where the server has seen it, while nobody does here.
void qov_hero::PlaceHidden(Point to) {
	Halt(); // it may have been seen walking
	Put(to);
	Remember(to, kShortTrail);
	PlaceCompanions();
	for (size_t i = 0; i < m_followers.size() && HasTrail(2 * (i + 1)); ++i) m_followers[i]->PlaceAt(Behind(i + 2));
}

void qov_hero::Put(Point place) {
	setPosition(place);
	if (m_car) m_car->setPosition(place);
	GameMap* map = Map();
	if (!map) return;
	const Point grid = map->Flip(place);
	StandHere(IsMine() ? map->CalcCreatureZOrder(grid.y, GameMap::kMyHero) : PlainDepth(grid));
	if (IsMine()) map->SetCameraPos(grid);
}

void qov_hero::PlaceCompanions() {
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->PlaceAt(PlaceBehind());
}
