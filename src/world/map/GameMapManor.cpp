/*
 * Puts the objects of guild manors and home yards on the map, updates them and takes them away.
 * Each plot, guard and piece of furniture has a tag worked out from its own data; the Update
 * methods work out the same tag again and do nothing if no such node is there. A tap uses an
 * object at once if the hero is near, or else sends him there first. The title methods try again
 * until the main menu has its label.
 */
#include "control/Page.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "world/characters/qov_hero.h"
#include "world/manor/FurnCellNode.h"
#include "world/manor/PlantCellNode.h"
#include "world/manor/PlantGodTreeNode.h"
#include "world/manor/PlantGuardNode.h"
#include "world/manor/PlantMagicFireNode.h"
#include "world/manor/PlantTaps.h"
#include "world/map/GameMap.h"

using engine::Label;
using engine::Point;

namespace {

enum {
	kTextOwnManorWelcome = 14606,
	kTextOtherManorWelcome = 14607,
	kTextAreaOpensAt = 14609,
	kTextOwnManor = 26516,
};
constexpr int kAreaLabelTag = 0, kTreeTag = 200000, kFireTag = 200001;
constexpr Point kToTileFoot{0, -50}, kToTreeFoot{-20, -55};
constexpr float kReach = 2; // cells
constexpr float kTitleWait = 0.5f;

// Area 2 with index 5 gives 12005 for a plot and 102005 for furniture. The ranges stay apart while
// indexes are below 1000 and areas below 90; beyond that a plot could share a tag with furniture.
int PlotTag(int area, const PlantCell& cell) { return 10000 + area * 1000 + cell.m_cellIndex; }
int FurnitureTag(int area, const PlantFurniture& piece) { return 100000 + area * 1000 + piece.slot; }
// Guards begin above the tree (200000) and the fire (200001), so index 0 gives 200100.
int GuardTag(const PlantGuard& guard) { return 200100 + guard.m_index; }

// True if the node is of one of the Kinds or derived from it; null is none of them.
template <class... Kinds> bool IsA(const engine::Node* node) { return (dynamic_cast<const Kinds*>(node) || ...); }

void RemoveChildren(engine::Node* map, bool (*goes)(const engine::Node*)) {
	// Runs backwards, because removing a child moves the later ones down and a forward loop would
	// skip the next.
	for (int i = map->childCount() - 1; i >= 0; --i)
		if (engine::Node* child = map->childAt(i); child && goes(child)) child->removeFromParent();
}

Label* PlaceTitle() { return FindChild<Label>(FindWindow<GameMenu>(), MenuChild::kMapName); }

}

// ---- Manors and yards

void GameMap::AddPlantObject(MapObject* object, Point at, int tag) {
	object->setPosition(at);
	object->SetClickCallback({this, &GameMap::OnPlantObjectClick});
	// The tag given here is the only key by which the Update methods find the object again.
	ReplaceChild(this, object, 1, tag);
}

void GameMap::AddPlantCell(int area, const PlantCell& cell, Point at, bool showMark) {
	PlantCellNode* plot = PlantCellNode::create();
	plot->InitData(cell);
	if (!showMark) plot->removeChildByTag(MapObject::kSelectionTag);
	AddPlantObject(plot, at + kToTileFoot, PlotTag(area, cell));
}

void GameMap::UpdatePlantCell(int area, const PlantCell& cell) {
	if (auto* plot = childByTag<PlantCellNode>(PlotTag(area, cell))) plot->UpdateData(cell);
}

void GameMap::AddPlantOpenDescLabel(bool isShown, int level, Point at) {
	Label* label = AddLabel(this, Str(kTextAreaOpensAt, level), {at, Anchor::kCentre, 4}, {Style::kTextSize, Style::kWhite});
	label->setTag(kAreaLabelTag); // all have it
	label->setVisible(isShown);
	label->setOpacity(125);
	label->setRotation(-35);
}

void GameMap::AddPlantGodTree(const std::string& guildName, int level, Point at) {
	PlantGodTreeNode* tree = PlantGodTreeNode::create();
	tree->InitData(guildName, level);
	AddPlantObject(tree, at + kToTreeFoot, kTreeTag);
}

void GameMap::AddPlantMagicFire(Point at) {
	PlantMagicFireNode* fire = PlantMagicFireNode::create();
	fire->InitData();
	AddPlantObject(fire, at, kFireTag);
}

void GameMap::UpdateMagicFire(bool isLit) {
	auto* fire = childByTag<PlantMagicFireNode>(kFireTag);
	if (!fire) return;
	const bool isRaider = !Guilds().IsPlantFactionBelongMe();
	fire->UpdateData(isLit);
	// The flag means opposite things to the two sides. For the manor's own guild it is on while
	// the fire is lit, for a raider while it is out: a lit fire gives (true, false) to the one and
	// (false, true) to the other.
	fire->SetFlagFire(isRaider ? !isLit : isLit, isRaider);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnMagicFireButton(isLit);
}

void GameMap::AddPlantGuard(bool isOpen, const PlantGuard& guard, Point at) {
	PlantGuardNode* post = PlantGuardNode::create();
	post->InitData(isOpen, guard);
	AddPlantObject(post, at, GuardTag(guard));
}

void GameMap::UpdatePlantGuard(const PlantGuard& guard) {
	if (auto* post = childByTag<PlantGuardNode>(GuardTag(guard))) post->UpdateData(guard);
}

void GameMap::UpdateJiaYuanGuard(const HeroData& hero) {
	// Goes on after a match, so a hero who holds several posts is renewed in each. The stored
	// guard is changed first, because the node is updated from it.
	for (PlantGuard& guard : Home().guards) {
		if (guard.m_hero.id != hero.id) continue;
		guard.m_hero = hero;
		UpdatePlantGuard(guard);
	}
}

void GameMap::RemoveAllPlantObjects() {
	// The labels share tag 0, which other nodes may have as well, so the type is asked too.
	RemoveChildren(this, [](const Node* node) { return IsA<PlantCellNode, Landmark, PlantGuardNode>(node) || (node->tag() == kAreaLabelTag && IsA<Label>(node)); });
}

// ---- Furniture

void GameMap::AddFurniture(int area, const PlantFurniture& piece, Point at, bool) {
	FurnCellNode* place = FurnCellNode::create();
	place->InitData(piece);
	AddPlantObject(place, at + kToTileFoot, FurnitureTag(area, piece));
}

void GameMap::UpdateFurnCell(int area, const PlantFurniture& piece, bool withButtons) {
	if (auto* place = childByTag<FurnCellNode>(FurnitureTag(area, piece))) place->UpdateData(piece, withButtons);
}

void GameMap::SetFurnCellEnabled(int area, const PlantFurniture& piece, bool on) {
	// Furniture can be switched on only while decorating. Outside it, a call with true switches
	// the piece off, and so does SetAllFurnEnabled(true) for the whole yard.
	if (auto* place = childByTag<FurnCellNode>(FurnitureTag(area, piece))) place->SetEnabled(on && Home().isDecorating);
}

void GameMap::SetAllFurnEnabled(bool on) {
	for (const PlantFurniture& piece : Home().furniture) SetFurnCellEnabled(FurnitureArea(), piece, on);
}

void GameMap::RemoveAllRoomObjects() { RemoveChildren(this, IsA<FurnCellNode>); }

// ---- Taps. From afar the player takes one step towards the object first.

void GameMap::OnPlantObjectClick(MapObject* object, Point tap) {
	ResetSelectedNPC(-1);
	qov_hero* hero = GetHeroNode();
	// The tap is added to the object's position, so a large object is measured from the place
	// touched.
	const Point target = CellOf(Flip(object->position() + tap));
	// Two cells straight away is near enough; two across and one up is about 2.24, so he walks.
	// Without a hero node the object is used at once.
	if (!hero || hero->GetLogicPoint().distanceTo(target) <= kReach) return OnPlantObjectReached(object);

	StopALL();
	// Kept for the end of the walk, when the path callback has no object of its own to go by.
	m_plantTarget = object;
	if (IsA<FurnCellNode>(object)) object->SetSelectedEffect(true, false);
	setAutoMove(CalcPointNearestDest(hero->GetLogicPoint(), target, 1, nullptr));
	hero->SetPathEndCallback({this, &GameMap::OnHeroMoveCallBack});
}

void GameMap::OnPlantObjectReached(Node* object) {
	// The object may have been taken off the map during the walk; then nothing is done.
	if (!object->isRunning()) return;
	if (IsA<PlantCellNode, PlantMagicFireNode>(object)) StopCommonCollect();
	// The cast is unchecked, so callers must pass a MapObject although the parameter is a plain
	// Node.
	UsePlantObject(static_cast<MapObject*>(object));
}

// ---- Titles

void GameMap::DelayShowPlantUI() {
	if (MySceneType() != CHero::kGuildManor) return DelayShowJiaYuanUI();
	Label* title = PlaceTitle();
	// Each retry starts again from the scene check, so a player who has moved to a yard meanwhile
	// gets the yard's title.
	if (!title) return scheduleOnce(&GameMap::DelayShowPlantUI, kTitleWait);
	const CFaction& guilds = Guilds();
	const bool isOwn = guilds.IsPlantFactionBelongMe();
	title->setText(isOwn ? Str(kTextOwnManor) : guilds.plantFactionName);
	title->setColor(isOwn ? engine::Color{145, 114, 81} : Style::kRed);
	Tip(Str(isOwn ? kTextOwnManorWelcome : kTextOtherManorWelcome, guilds.plantFactionName));
}

void GameMap::DelayShowJiaYuanUI() {
	// This also ends the retries once he has left the yard.
	if (!IsInYard()) return;
	if (Label* title = PlaceTitle()) return title->setText(Home().name);
	scheduleOnce(&GameMap::DelayShowJiaYuanUI, kTitleWait);
}
