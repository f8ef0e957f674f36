/*
 * Turns a grid point into a camera position by shifting the whole map node the opposite way, and
 * works out from the same corner point which creatures are in view. SetCameraPos moves the map,
 * while UpdateUnitWithCamera leaves it alone and refreshes monsters, NPCs and the treasure hint
 * for the point it is given. In layout mode touches shift the map or a decoration directly,
 * without a camera point.
 */
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "engine/Director.h"
#include "engine/Sprite.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/activity/TreasureMap.h"
#include "shell/Format.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/views/CurrentMapLayer.h"
#include <algorithm>

static const int kTextTreasureNear = 21837, kTextDig = 21838, kTextDigSpring = 21856, kTextDigOK = 27765, kTextDigTitle = 27766;
static const int kTreasureNear = 300, kTreasureHere = 50; // points
static constexpr WindowPlace kDigPlace{DialogOKCancel::kPlace.tag, 100};
static const int kThingZ = 7;
static const float kEdgeScroll = 10; // points a move

// Where the screen's edge comes to lie, so that the point is in the middle and nothing beyond the map is seen.
static float EdgeOf(float point, float length, float screen, float margin) {
	// With a length of 2000, a screen of 960 and no margin, point 300 gives -180 and is held at 0,
	// 1000 gives 520, and 1900 is held at 1040.
	const float edge = point - screen * 0.5f;
	if (edge <= -margin || length <= screen) return -margin; // a map smaller than the screen stays at this edge
	return point >= length - screen * 0.5f - margin ? length - screen - margin : edge;
}

engine::Point GameMap::GetCameraLeftDownPoint(engine::Point gridPoint) const {
	const engine::Size window = engine::director().windowSize(), screen = engine::director().visibleSize();
	// The margins are what the visible part lacks on each side of the full window. Taking marginY
	// off the point below puts it at half the design height: with 640 and 600 visible, y - 20 -
	// 300 is y - 320.
	const float marginX = (window.width - screen.width) * 0.5f, marginY = (Style::kDesignHeight - screen.height) * 0.5f;
	return {EdgeOf(gridPoint.x, m_mapSize.width, screen.width, marginX),
		EdgeOf(Flip(gridPoint).y - marginY, m_mapSize.height, screen.height, marginY)};
}

void GameMap::SetCameraPos(engine::Point gridPoint) {
	setPosition(engine::Point{} - GetCameraLeftDownPoint(gridPoint));
	CurrentMapLayer* overview = FindWindow<CurrentMapLayer>();
	qov_hero* hero = overview ? GetHeroNode() : nullptr;
	// The overview gets the character's own point, since the camera may be looking elsewhere.
	if (hero) overview->UpdateHeroPos(hero->GetLogicPoint());
}

engine::Rect GameMap::ViewAround(engine::Point gridPoint) const {
	// In map points, so grid points must go through Flip before they are tested against it.
	return {GetCameraLeftDownPoint(gridPoint), {engine::director().windowSize().width, Style::kDesignHeight}};
}

void GameMap::UpdateUnitWithCamera(engine::Point gridPoint) {
	const engine::Rect view = ViewAround(gridPoint);
	// Monsters out of view are passed on too, with false, so that ShowMonster can deal with those
	// who have just left it.
	for (MoveMonsterData& monster : m_monsters) ShowMonster(monster, view.contains(Flip(monster.Pos)));
	ShowNpcs(view);
	ShowTreasureHint(gridPoint);
}

void GameMap::PlaceHero(engine::Point gridPoint) {
	PlacePlayer(MyHero().id, gridPoint);
}

void GameMap::ShowTreasureHint(engine::Point gridPoint) {
	const CangBaotuData& treasure = ActivityStore().baoZang;
	if (treasure.siteScene == 0 || treasure.siteScene != m_player.sid) return;
	// The fraction is cut off, so 50.9 still counts as 50 and brings the dialog.
	const int distance = int(gridPoint.distanceTo({float(treasure.siteX), float(treasure.siteY)}));
	if (distance > kTreasureHere) {
		const bool isNear = distance <= kTreasureNear;
		if (isNear && !m_isTreasureHinted) Tip(kTextTreasureNear);
		// The flag falls back once the player is farther than 300 points, so walking 400, 290,
		// 200, 310, 290 gives the tip at both 290s and not at 200.
		m_isTreasureHinted = isNear;
		return;
	}
	engine::Node* layer = InGameLayer();
	// This runs again with each camera update; the tag keeps a second dialog from being stacked on
	// an open one.
	if (!layer || layer->childByTag(kDigPlace.tag) || treasure.value != 0) return;
	NoteDialog1* dialog = NoteDialog1::create();
	if (!dialog) return;
	dialog->SetText("", Str(treasure.digMode == 1 ? kTextDigSpring : kTextDig), 1, Style::kBlue);
	dialog->SetButtonFont(Str(kTextDigOK));
	dialog->ChanggeButtonColor();
	dialog->SetTitleFontFrame(Str(kTextDigTitle));
	dialog->SetCallBack({this, &GameMap::OnDig});
	layer->addChild(dialog, kDigPlace.z, kDigPlace.tag);
}

void GameMap::OnDig() { MsgDealMgr::QueryCangBaotuInfo(TreasureOp::kDig); }

// ---- Layout mode: the player arranges the manor's decorations.

void GameMap::SetLayoutMode(bool on) {
	m_isLayoutMode = on;
	m_dragged = nullptr;
}

void GameMap::AddHomeThing(int id, float x, float y) {
	engine::Sprite* thing = engine::Sprite::create(Format("UI/home/thing/home_thing_%d.qelp", id));
	if (!thing) return;
	// The window point less the map's position is a map point: with the map at (-500, -200), (300,
	// 100) becomes (800, 300).
	const engine::Point place = engine::Point{x, y} - position();
	thing->setPosition(std::clamp(place.x, 0.f, m_mapSize.width), std::clamp(place.y, 0.f, m_mapSize.height));
	addChild(thing, kThingZ, id);
	m_things.push_back(thing);
}

void GameMap::MoveMap(engine::Point by) {
	const engine::Size screen = engine::director().visibleSize();
	// For a map of 2000 on a screen of 960 the position stays within -1040 and 0. The min must
	// come last: a map of 800 makes the lowest 160, and the result is still 0.
	const auto clamp = [](float at, float lowest) { return std::min(0.f, std::max(at, lowest)); }; // a map smaller than the screen stays
	const engine::Point to = position() + by;
	setPosition(clamp(to.x, screen.width - m_mapSize.width), clamp(to.y, screen.height - m_mapSize.height));
}

void GameMap::touchMoved(const engine::Touch& touch) {
	if (!m_isLayoutMode) return;
	const engine::Size screen = engine::director().visibleSize();
	// A finger past the left or lower edge pushes the map by +10, which uncovers what lies on that
	// side; past the right or upper edge it is -10.
	const auto scroll = [](float at, float length) { return kEdgeScroll * float((at < 0) - (at > length)); };
	const engine::Point atEdge{scroll(touch.location.x, screen.width), scroll(touch.location.y, screen.height)};
	if (atEdge != engine::Point{}) {
		// Letting go of the decoration also sends this same move to the last branch, so the map
		// shifts by the edge step and by the finger's delta.
		m_dragged = nullptr;
		MoveMap(atEdge);
	}
	if (m_dragged)
		m_dragged->setPosition(m_dragged->position() + touch.delta());
	else
		MoveMap(touch.delta());
}
