/*
 * Draws the map's picture behind a clipped window, marks the sights on it and lets the player
 * scroll it or pick a place to walk to. init() hangs marks, line and marker on m_picture, so
 * sliding that one node moves them all. While scheduled, realTimeHeroPos() places the marker,
 * redraws the line and, unless the last touch was a drag, scrolls after the marker. A press halts
 * this until it turns into a drag, ends or is cancelled. Without a map or picture m_picture stays
 * null, nothing is scheduled and no press is taken up.
 */
#include "world/views/CurrentMapClip.h"
#include "control/kit/Once.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Effects.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <cmath>

using namespace engine;

static const int kPriority = -132;
static const Point kFoot{0.5f, 0}; // an anchor
static const Point kPressCorner{8, -25}, kReleaseCorner{-72, -72}; // of areas as large as the window
static const float kTapSlack = 3;
static const Color kLineColor = Style::kYellow;

CurrentMapClip* CurrentMapClip::create(Size window, const std::vector<MapSight>& sights, const Arrows& arrows) { return Create<CurrentMapClip>(window, sights, arrows); }

bool CurrentMapClip::init(Size window, const std::vector<MapSight>& sights, const Arrows& arrows) {
	setContentSize(window);
	setPriority(kPriority);
	setSwallowsTouches(false);
	setTouchEnabled(true);
	m_arrows = arrows;

	const GameMap* map = FindWindow<GameMap>();
	Sprite* picture = Sprite::create(Format("map/map%d.qelj", DataConsts::GetInstance()->GetMapPicIdBySid(MyHero().sid)));
	if (map && picture) m_scale = {map->GetMapSize(), picture->size()};
	// The conversions divide by these sizes, so nothing may be placed while one is zero. True is
	// still returned: the node exists, only without a picture.
	if (!m_scale.IsKnown()) return true;
	m_picture = Put(this, picture, {0, 0, Anchor::kBottomLeft, 0, kPictureTag});
	m_axes[0] = {kAcross, &Point::x, window.width, picture->size().width};
	m_axes[1] = {kUpright, &Point::y, window.height, picture->size().height};

	for (const MapSight& sight : sights) AddMark(sight);
	m_line = Put(picture, DrawNode::create(), {0, 0, Anchor::kBottomLeft, 0, kLineTag});
	m_marker = AddLoop(picture, "UI/role", {0, 0, kFoot, 0, kMarkerTag});
	m_coordinates = AddLabel(picture, "", {0, 0});
	m_coordinates->setVisible(false);
	// Centre() reads the marker's position, so it must be set first. Centre() also makes the first
	// calls of m_arrows, whose receiver has to be ready by now.
	PlaceMarker();
	for (const Axis& axis : m_axes) Centre(axis);
	scheduleRunOrNot(true);
	return true;
}

// The first case that fits wins: a badge hides the quest state, and an NPC without a badge whose
// state is outside 0 to 3 gets no mark. State 2 takes kQuestMarks[1].
void CurrentMapClip::AddMark(const MapSight& sight) {
	static const char* const kQuestMarks[] = {"UI/renwuweijie", "UI/renwuweiwancheng", "UI/renwuyiwancheng"}; // by state, from 1
	const Point at = m_scale.ToPicture(sight.at);
	if (sight.kind == MapSight::kExit) {
		AddPicture(m_picture, MapSight::kExitPicture, at);
	} else if (sight.kind == MapSight::kMonster) {
		AddLabel(m_picture, sight.name, {at + Point{0, 16}, kFoot}, {15, MapSight::kMonsterColor});
		AddPicture(m_picture, "UI/monsterNPC.qelp", at);
	} else if (sight.badge) {
		AddPicture(m_picture, sight.badge, at);
	} else if (sight.questState == 0) {
		AddPicture(m_picture, "UI/landian.qelp", {at, kFoot});
	} else if (sight.questState >= 1 && sight.questState <= 3) {
		AddLoop(m_picture, kQuestMarks[sight.questState - 1], {at, kFoot})->setScale(0.87f);
	}
}

// Not a ClipBox: that would hear of no touch beside the window.
void CurrentMapClip::visit(Renderer& renderer, const Transform& parent) {
	// The margin shifts the clip and not the picture, whose position therefore counts from the
	// frame's corner. Each push needs its pop, or what is drawn later would be clipped too.
	renderer.pushClip((parent * toParent()).apply(Rect({kMargin, kMargin}, size())));
	Node::visit(renderer, parent);
	renderer.popClip();
}

// ---- The player's marker

void CurrentMapClip::scheduleRunOrNot(bool runs) {
	if (runs && m_picture)
		schedule(&CurrentMapClip::realTimeHeroPos);
	else
		unschedule(&CurrentMapClip::realTimeHeroPos);
}

void CurrentMapClip::realTimeHeroPos() {
	PlaceMarker();
	drawLine();
	if (m_isTap)
		for (const Axis& axis : m_axes) Follow(axis);
}

void CurrentMapClip::PlaceMarker() {
	if (const qov_hero* hero = GameMap::MyHeroNode()) m_marker->setPosition(m_scale.ToPicture(hero->GetLogicPoint() * GameMap::kCellSize));
	m_coordinates->setPosition(m_marker->position());
}

void CurrentMapClip::UpdateHeroPos(Point cell) {
	if (m_coordinates) m_coordinates->setText(Format("X:%3.1f Y:%3.1f", cell.x * GameMap::kCellSize, cell.y * GameMap::kCellSize));
}

void CurrentMapClip::getEndPosFromCurrWorld(bool drawsLine, Point gridPoint) {
	m_drawsLine = drawsLine;
	if (m_picture) m_target = m_scale.ToPicture(gridPoint);
}

void CurrentMapClip::drawLine() {
	m_line->clear();
	// Measured in grid points, because a cell's length on the picture depends on the map's scale.
	// Within a cell on both axes the target jumps to the marker and then goes along with it, so no
	// line returns while the steps stay that short.
	const Point from = m_marker->position(), way = m_scale.ToGrid(m_target) - m_scale.ToGrid(from);
	if (std::abs(way.x) <= GameMap::kCellSize && std::abs(way.y) <= GameMap::kCellSize)
		m_target = from;
	else if (m_drawsLine)
		m_line->addSegment(from, m_target, 1, kLineColor);
}

// ---- The picture's place

void CurrentMapClip::ShowArrows(const Axis& axis, bool hasMoreBefore, bool hasMoreBehind) {
	// An upright axis counts from below, so "before" means below, but m_arrows wants above first.
	if (axis.direction == kUpright) std::swap(hasMoreBefore, hasMoreBehind);
	m_arrows(axis.direction, hasMoreBefore, hasMoreBehind);
}

void CurrentMapClip::Slide(const Axis& axis, float to, bool hasMoreBefore, bool hasMoreBehind) {
	Point place = m_picture->position();
	place.*axis.of = to;
	m_picture->setPosition(place);
	ShowArrows(axis, hasMoreBefore, hasMoreBehind);
}

// For a window of 400 and a picture of 1000, a marker at 300 gives 8 + 200 - 300 = -92, which
// shows it in the window's middle. At 900 it lies beyond 1000 - 200, so the picture stops at
// End(), -592.
void CurrentMapClip::Centre(const Axis& axis) {
	const float marker = m_marker->position().*axis.of, half = axis.window / 2;
	if (marker < half)
		Slide(axis, 0, false, true);
	else if (marker > axis.picture - half)
		Slide(axis, axis.End(), true, false);
	else
		Slide(axis, kMargin + half - marker, true, true);
}

// Half a window at a time, when the marker has left it.
void CurrentMapClip::Follow(const Axis& axis) {
	const float place = m_picture->position().*axis.of, half = axis.window / 2;
	const float marker = place + m_marker->position().*axis.of;
	if (marker < kMargin) {
		// With a window of 400, a picture at -300 and the marker at 290 on it, the marker shows at
		// -10, left of the margin. The picture moves to -100 and the marker to 190. Where half a
		// window would go too far, the picture stops at its edge.
		if (place + half <= kMargin) return Slide(axis, place + half, true, true);
		if (place < kMargin) Slide(axis, 0, false, true);
	} else if (marker > kMargin + axis.window) {
		if (place - half >= axis.End()) return Slide(axis, place - half, true, true);
		if (place > axis.End()) Slide(axis, axis.End(), true, false);
	}
}

// ---- Touches

bool CurrentMapClip::touchBegan(const Touch& touch) {
	m_isPressed = m_picture && Rect(kPressCorner, size()).contains(toNode(touch.location));
	if (!m_isPressed) return true;
	m_lastTouch = touch.location;
	m_isTap = true;
	// Otherwise the picture could slide under the finger and the tap would hit another place.
	scheduleRunOrNot(false);
	return true;
}

void CurrentMapClip::touchMoved(const Touch& touch) {
	if (!m_isPressed) return;
	const Point way = touch.location - touch.start; // not the last move alone: a slow drag is one too
	// Once past the slack the touch stays a drag, even if the finger comes back. The marker moves
	// on again, but Follow() no longer pulls the picture away.
	if (m_isTap && (std::abs(way.x) > kTapSlack || std::abs(way.y) > kTapSlack)) {
		m_isTap = false;
		scheduleRunOrNot(true);
	}
	// Taken once for both axes, as Slide() and m_lastTouch change within the loop. An axis pulled
	// past its limit keeps its place and only sets its arrows.
	const Point wanted = m_picture->position() + touch.location - m_lastTouch;
	for (const Axis& axis : m_axes) {
		const float to = wanted.*axis.of;
		if (to > kMargin) {
			ShowArrows(axis, false, true);
		} else if (to < axis.End()) {
			ShowArrows(axis, true, false);
		} else {
			Slide(axis, to, true, true);
			m_lastTouch = touch.location;
		}
	}
}

void CurrentMapClip::touchEnded(const Touch& touch) {
	// Touches beside the window arrive here too, since touchBegan() accepts each one.
	GameMap::StopAutoFight();
	if (!std::exchange(m_isPressed, false)) return;
	if (m_isTap && Rect(kReleaseCorner, size()).contains(toNode(touch.location))) WalkTo(m_picture->toNode(touch.location));
	scheduleRunOrNot(true);
}

void CurrentMapClip::touchCancelled(const Touch&) {
	m_isPressed = false;
	scheduleRunOrNot(true);
}

void CurrentMapClip::WalkTo(Point picturePoint) {
	const GameMap* map = FindWindow<GameMap>();
	const Point to = m_scale.ToGrid(picturePoint), cell = GameMap::CellOf(to);
	// Refused before the target is set, so a tap on blocked ground leaves an earlier line and path
	// alone.
	if (!map || !map->IsCanWalk(int(cell.x), int(cell.y))) return;
	getEndPosFromCurrWorld(true, to);
	AutoPathMgr::GetInstance()->CreatePath(MyHero().sid, MyHero().sid, to, TaskTrackData::kTalk, false, 0);
}
