/*
 * Opens the map window of the player's scene with a scrolling picture on one side and a lazily
 * filled list on the other, both fed from m_sights. The picture reports through arrowShow() where
 * more of it lies. A tap on a row starts a path in rightListCallBack() and hands the same target
 * to the picture, which draws the line to it. The picture and the list share no state beyond that;
 * row numbers are indexes into m_sights, which is filled once in init() and must keep its order.
 */
#include "world/views/CurrentMapLayer.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "shell/Format.h"
#include "world/characters/NpcPortrait.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include "world/views/CurrentMapClip.h"
#include "world/views/WorldMapLayer.h"
#include <algorithm>

using namespace engine;

static const int kClose = 100, kWorldMap = 101, kUnusedButton = 102;
static const int kRootTag = 210, kClipTag = 211, kOrnamentTag = 131, kUnusedOrnamentTag = 132;
static const int kTextNotInManor = 15234;
static const Size kRowSize{211, 100};
static const Color kExitColor{0, 252, 255};

CurrentMapLayer* CurrentMapLayer::create() { return Create<CurrentMapLayer>(); }

bool CurrentMapLayer::init() {
	static const Button<CurrentMapLayer> kButtons[] = {
		{kClose, &CurrentMapLayer::CloseWindow},
		{kWorldMap, &CurrentMapLayer::ShowWorldMap},
	};
	SetButtons("touchDituMenu", kButtons);
	WindowLook look{-131, false};
	look.tag = kRootTag;
	if (!InitWindow("ccb/ditu_dangqian.ccbi", look)) return false;
	FollowPriority(m_dituMenu, 2); // before the picture
	// Without a map the sights stay empty and no list is built, yet the window still opens.
	const GameMap* map = FindWindow<GameMap>();
	if (map) m_sights = SightsOf(*map, MyHero().sid);

	// The frame has a margin on both sides: one 616 wide leaves a window of 600.
	const Size window{m_mapbg->size().width - 2 * CurrentMapClip::kMargin, m_mapbg->size().height - 2 * CurrentMapClip::kMargin};
	// Must come before the clip: its init() already calls arrowShow(), which looks the arrows up
	// by tag and uses them unchecked.
	AddArrows(calPosToUIByOffset(m_mapbg->position()), window);
	CurrentMapClip* clip = CurrentMapClip::create(window, m_sights, {this, &CurrentMapLayer::arrowShow});
	Put(Root(), clip, {m_mapbg->position(), Anchor::kBottomLeft, m_mapbg->z(), kClipTag});
	// The clip joins the window after these nodes were loaded, so they are lifted over it.
	for (Node* above : std::initializer_list<Node*>{m_dituMenu, Child<Node>(kOrnamentTag), Child<Node>(kUnusedOrnamentTag)}) above->setZ(clip->z() + 100);
	Item(kUnusedButton)->setVisible(false);
	Child<Node>(kUnusedOrnamentTag)->setVisible(false);
	if (map) AddList();
	return true;
}

CurrentMapClip* CurrentMapLayer::getCurClip() const { return Root()->childByTag<CurrentMapClip>(kClipTag); }
void CurrentMapLayer::UpdateHeroPos(Point cell) {
	if (CurrentMapClip* clip = getCurClip()) clip->UpdateHeroPos(cell);
}

void CurrentMapLayer::DisableWorldMap() {
	Item(kWorldMap)->setPicture(MenuItem::Normal, "uis_btn_ysmall_nor.qelp");
	Item(kWorldMap)->setEnabled(false);
}

// In the guild manor the player only gets a tip and this window stays. Otherwise it removes itself
// as the last step, after which no member may be touched.
void CurrentMapLayer::ShowWorldMap() {
	PlayClick();
	if (MySceneType() == CHero::kGuildManor) return Tip(kTextNotInManor);
	OpenWindow<WorldMapLayer>();
	removeFromParent();
}

// ---- Arrows: more of the picture lies there

void CurrentMapLayer::AddArrows(Point corner, Size window) {
	// Arrows start hidden and carry their Piece as tag. They hang on the layer itself, while the
	// clip hangs on Root(), so arrowShow() searches this.
	const auto add = [&](Piece arrow, const char* picture, Point at) { AddPicture(this, picture, {corner + at, Anchor::kCentre, 0, arrow})->setVisible(false); };
	add(kArrowUp, "UI/arrow_up.qelp", {window.width / 2, window.height});
	add(kArrowDown, "UI/arrow_down.qelp", {window.width / 2, CurrentMapClip::kMargin});
	add(kArrowLeft, "UI/arrow_left.qelp", {CurrentMapClip::kMargin, window.height / 2});
	add(kArrowRight, "UI/arrow_right.qelp", {window.width, window.height / 2});
}

void CurrentMapLayer::arrowShow(int direction, bool upOrLeft, bool downOrRight) {
	const bool isUpright = direction == CurrentMapClip::kUpright;
	ChildIn(this, isUpright ? kArrowUp : kArrowLeft)->setVisible(upOrLeft);
	ChildIn(this, isUpright ? kArrowDown : kArrowRight)->setVisible(downOrRight);
}

// ---- The list

void CurrentMapLayer::AddList() {
	ObjScrollView* list = ObjScrollView::spriteWithSize({kRowSize.width, 536});
	list->setSelEffectFile("bg_2.qelp");
	list->setStaySelEffect(true);
	list->setCallBack({this, &CurrentMapLayer::rightListCallBack});
	list->setDelayCreator({this, &CurrentMapLayer::FillRow});
	adaptPosToUIByOffset(list, {695, 573});
	addChild(list, 10, kList);
	FollowPriority(list);
	AddLazyRows(list, m_sights.size(), kRowSize);
}

void CurrentMapLayer::FillRow(ObjScrollCell* row, int index) {
	// The rows must keep the order of MapSight::Kind, which is used as the index.
	static const struct {
		float frameX;
		Point nameAt;
		Color color;
	} kLooks[] = {
		// by MapSight::Kind
		{5, {86, -2}, Style::kWhite},
		{5, {86, -3}, MapSight::kMonsterColor},
		{10, {94, -3}, kExitColor},
	};
	const int kFrontZ = 10;
	const MapSight& sight = m_sights[size_t(index)];
	const auto& look = kLooks[sight.kind];
	row->SetDelay(false);
	AddPanel(row, "bg_1.qelp", {kRowSize.width, 96}, {0, -50, Anchor::kLeft});
	Sprite* frame = AddPicture(row, "wupingkuang.qelp", {look.frameX, -50, Anchor::kLeft, kFrontZ});
	if (sight.kind != MapSight::kNpc)
		AddPicture(frame, sight.kind == MapSight::kExit ? MapSight::kExitPicture : Format("MonsterHead/MonsterHead%d.qelp", sight.model), {38, 38});
	else if (Sprite* portrait = Put(frame, Sprite::create(NpcPortrait(sight.npcKind, sight.model)), {38, 48}))
		portrait->setScale(0.2f);
	if (sight.badge) AddPicture(row, sight.badge, {96, -40, {0, 1.3f}, kFrontZ});

	Label* name = AddLabel(row, sight.name, {look.nameAt, Anchor::kLeft, kFrontZ}, {25, look.color});
	name->setPosition(look.nameAt - Point{0, 0.9f * name->size().height}); // by its middle, as a long one gets smaller
	// An NPC's name has 211 - 86 - 6 = 119 points of room. One 170 wide at size 25 is set to 25 *
	// 119 / 170 = 17.5. The size never falls below 1.
	const float room = kRowSize.width - look.nameAt.x - 6;
	if (name->size().width > room) name->setFontSize(std::max(1.f, name->fontSize() * room / name->size().width));
}

void CurrentMapLayer::rightListCallBack(int index) {
	const int scene = MyHero().sid;
	const MapInfo* info = DataConsts::GetInstance()->GetMapPathDataById(scene);
	if (!info) return;
	const Point to = m_sights[size_t(index)].at;
	// SightsOf() copies a gate's position unchanged, so an exact comparison finds it again. The
	// point decides and not the sight's kind: whatever stands exactly on a gate is treated as that
	// gate.
	const auto gate = std::find_if(info->gates.begin(), info->gates.end(), [&](const MapGateData& one) { return one.pos == to; });
	GameMap::StopAutoFight();
	// A gate with a target leads on into that scene; one with -1 is walked to like any other point
	// of this scene.
	if (gate != info->gates.end() && gate->targetScene != -1)
		AutoPathMgr::GetInstance()->CreatePath(scene, gate->targetScene, {-1, -1}, TaskTrackData::kNone, false, 0);
	else
		AutoPathMgr::GetInstance()->CreatePath(scene, scene, to, TaskTrackData::kTalk, false, 0);
	CurrentMapClip* clip = getCurClip();
	if (!clip) return;
	// Even for another scene the line ends at the gate, as only this scene is on the picture. A
	// picture the player has dragged stays where it is, for a list tap doesn't reset that.
	clip->getEndPosFromCurrWorld(true, to);
	clip->scheduleRunOrNot(true);
}
