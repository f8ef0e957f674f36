/*
 * Plays a cutscene as a list of steps. Init takes the steps from the store, hides the world's map
 * and builds the stage, but begins no step: PlayCGEffect has to be called after it. Each step's
 * method answers how long to wait; zero goes on in the same call, and a negative answer leaves it
 * to a callback or a tap to schedule the next step. After the last step Close slides the bars out,
 * and GiveGameBack then restores the map and reports the plot to the server.
 */
#include "world/cutscene/CGPlotMgr.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "control/text/AysLabel.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/main/Settings.h"
#include "net/world/Cutscene.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {
enum Piece { // tags
	kVeil,
	kTopBar,
	kBottomBar,
	kBubble,
	kNpc,
	kMonster,
	kHero = GameMap::kMyHeroTag
};
}

// Among this node's children the flying hero lies just below the bars, the other actors above
// them. Effects use their values in the layer, where this whole node stands at kStageZ.
static const int kFlyingZ = 199, kStageZ = 200, kActorZ = 250, kBubbleZ = 400, kEffectZ = 403, kHintZ = 1000;
static const int kPriority = -149;
static const float kBarHeight = 80, kBarsIn = 0.5f, kBarsOut = 0.3f;
static const float kEffectInterval = 0.15f;
static const int kFlight = 9; // of the kinds of steps
static const int kFirstMonster = 10000; // of the actors; 0 is the hero
static const int kFaceAway = 4;

// What the content's first cutscenes rely on.
static const int kFirstPlot = 1, kSecondPlot = 2, kThirdPlot = 3;
static const int kSettingSawSecondPlot = 50;
static const int kFirstPlotNpcFace = 7;
static const int kGiantNpc = 135; // leaves the map for the stage, and shrinks while the hero speaks
static const float kGiantScale = 1.3f;
static const int kAutoFightScene = 53;

// The cutscene's own map, told by its tag. FindWindow<GameMap>() is used here for the world's map,
// which is hidden meanwhile.
static GameMap* PlotMap() { return FindChild<GameMap>(InGameLayer(), CGPlotMgr::kPlotMapPlace.tag); }

// Of a design point. No further than a window beyond the edges, so that every walk ends soon.
static Point NearScreen(Point point) {
	const Point at = OnScreen(point);
	const Size window = director().windowSize();
	// In a window 960 wide, x is kept between -960 and 1920, so 5000 becomes 1920.
	return {std::clamp(at.x, -window.width, 2 * window.width), std::clamp(at.y, -window.height, 2 * window.height)};
}

// ---- Beginning and end

void CGPlotMgr::Init() {
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	// Effects of a cutscene that is being replaced go with it, while those left by an earlier one
	// may play on. This has to precede ClearStage, which marks all that remain as left.
	for (const Effect& effect : m_effects)
		if (effect.node && !effect.isLeft) effect.node->removeFromParent();
	ClearStage();
	CGPlot& plot = WorldStore().plot;
	m_plotId = plot.m_plotId;
	m_steps = std::exchange(plot.m_steps, {}); // the next script may come while these are played
	m_next = 0;
	m_kind = 0;
	// ClearStage has taken this node out of its parent, so it can be added anew, even in the
	// middle of another cutscene.
	layer->addChild(this, kStageZ);
	setPriority(kPriority);
	setTouchEnabled(true);

	layer->SetPlotMode(true);
	if (GameMap* map = FindWindow<GameMap>()) {
		map->StopHeroMove();
		map->setVisible(false);
		map->setTouchEnabled(false);
	}
	ShowPlotMap();
	ShowBars();
	if (m_plotId == kSecondPlot) MsgDealMgr::DealMsgSaveSettingInfo(kSettingSawSecondPlot, 1);
}

void CGPlotMgr::ShowPlotMap() {
	// After a flight the map is still there and is used again.
	if (!PlotMap()) InGameLayer()->addChild(GameMap::create(), kPlotMapPlace.z, kPlotMapPlace.tag);
	if (GameMap* map = PlotMap()) map->ShowScenery(MyHero());
}

void CGPlotMgr::ShowBars() {
	const Size window = director().windowSize(), bar{window.width, kBarHeight};
	AddPanel(this, "UI/BlackBkg.qelp", window, {0, 0, Anchor::kBottomLeft, kStageZ, kVeil});
	// The bars start just outside the window: in one 640 high the upper bar's top edge goes from
	// 720 to 640, the lower bar's bottom edge from -80 to 0.
	AddPanel(this, "UI/PlotBkg.qelj", bar, {0, window.height + kBarHeight, Anchor::kTopLeft, kStageZ, kTopBar})->runAction(action::moveTo(kBarsIn, {0, window.height}));
	AddPanel(this, "UI/PlotBkg.qelj", bar, {0, -kBarHeight, Anchor::kBottomLeft, kStageZ, kBottomBar})->runAction(action::moveTo(kBarsIn, {0, 0}));
}

void CGPlotMgr::Close() {
	const float kOut = 60;
	for (Piece piece : {kHero, kMonster, kNpc, kVeil, kBubble}) removeChildByTag(piece);
	const auto slide = [this](Piece piece, float y) {
		Node* bar = ChildIn(this, piece);
		// A very short script may end while the bars still slide in, and that movement would work
		// against this one.
		bar->stopAllActions();
		bar->runAction(action::moveTo(kBarsOut, {0, y}));
	};
	slide(kTopBar, director().windowSize().height + kOut);
	slide(kBottomBar, -kOut);
	setTouchEnabled(false);
	scheduleOnce(&CGPlotMgr::OnPlotModeEnd, kBarsOut);
}

void CGPlotMgr::OnPlotModeEnd() {
	// Only a cutscene that has run to its end comes here; EndAtOnce calls GiveGameBack itself and
	// leaves the hook alone.
	GiveGameBack();
	if (MyHero().sid != kAutoFightScene) return;
	WorldStore().isHook = true;
	if (GameLayer* layer = GameLayer::Current()) layer->CheckHook(true);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetHookMenuState(true);
}

void CGPlotMgr::EndAtOnce() {
	// Without a parent no cutscene is running, and the server would be told of the last plot once
	// more.
	if (parent()) GiveGameBack();
}

void CGPlotMgr::GiveGameBack() {
	// This detaches the node but leaves m_kind and m_plotId as they were; both are needed below.
	ClearStage();
	if (GameMap* map = FindWindow<GameMap>()) {
		map->setVisible(true);
		map->setTouchEnabled(true);
	}
	if (GameLayer* layer = GameLayer::Current()) layer->SetPlotMode(false);
	if (GameMap* map = PlotMap(); map && m_kind != kFlight) map->removeFromParent(); // who has flown away isn't seen here again
	MsgDealMgr::QueryCGInfo(m_plotId);
}

// Nothing that was begun can start another step afterwards.
void CGPlotMgr::ClearStage() {
	// Effects that are over are forgotten. The others stay listed, marked as left: Init then
	// spares them, and FindLoop can still find a loop for a later script.
	const auto isGone = [](const Effect& effect) { return !effect.node || !effect.node->parent(); };
	m_effects.erase(std::remove_if(m_effects.begin(), m_effects.end(), isGone), m_effects.end());
	for (Effect& effect : m_effects) effect.isLeft = true;
	m_steps.clear();
	m_tapArea.reset();
	unscheduleAll();
	removeAllChildren();
	removeFromParent(false); // a clean-up would end this object, and with it the list of loops
}

// ---- Playing

void CGPlotMgr::PlayCGEffect() {
	// The order is the script's numbering: kind 1 is Speak and kind 9 is Fly, which kFlight has to
	// match. Numbers outside the table, such as 0 or 10, are passed over without a wait.
	static float (CGPlotMgr::*const kKinds[])(const CGData&) = {
		// from 1
		&CGPlotMgr::Speak,
		&CGPlotMgr::PlayOneEffect,
		&CGPlotMgr::MoveView,
		&CGPlotMgr::ShowActor,
		&CGPlotMgr::ShowLoop,
		&CGPlotMgr::Walk,
		&CGPlotMgr::AwaitTap,
		&CGPlotMgr::MoveLoop,
		&CGPlotMgr::Fly,
	};
	if (!parent()) return;
	while (m_next < m_steps.size()) {
		const CGData& step = m_steps[m_next++];
		if (Node* bubble = childByTag(kBubble)) bubble->removeAllChildren();
		m_kind = step.m_kind;
		const float wait = m_kind >= 1 && m_kind <= int(std::size(kKinds)) ? (this->*kKinds[m_kind - 1])(step) : kAtOnce;
		if (wait > 0) scheduleOnce(&CGPlotMgr::PlayCGEffect, wait);
		// A positive wait has been scheduled by now; a negative one means that the step's own
		// callback or a tap will do it.
		if (wait != kAtOnce) return;
	}
	Close();
}

// Not at once: a walk of no length ends while its step begins.
void CGPlotMgr::OnCGEffectEnd() {
	if (parent()) scheduleOnce(&CGPlotMgr::PlayCGEffect, 0);
}

bool CGPlotMgr::touchBegan(const Touch& touch) {
	// Every touch is swallowed. The area is cleared at the first hit, so a second tap during the
	// half second shows the hint and doesn't start another step.
	if (!m_tapArea) {
		Sprite* hint = AddPicture(this, "UI/tips.qelp", {NearScreen(NearScreen({490, 30})), Anchor::kCentre, kHintZ});
		hint->runAction(action::sequence({action::fadeOut(1), action::removeSelf()}));
	} else if (m_tapArea->contains(touch.location)) {
		m_tapArea.reset();
		scheduleOnce(&CGPlotMgr::PlayCGEffect, 0.5f);
	}
	return true;
}

float CGPlotMgr::AwaitTap(const CGData& step) {
	// The target is the middle of the area's upper edge: (400, 300) with a size of 100 by 50
	// covers x 350 to 450 and y 250 to 300.
	const Rect area(NearScreen(step.m_targetPos) - Point{step.m_size.width / 2, step.m_size.height}, step.m_size);
	if (area.width <= 0 || area.height <= 0 || !area.overlaps({{}, director().windowSize()})) return kAtOnce; // nobody could tap it
	m_tapArea = area;
	return kUntilTold;
}

float CGPlotMgr::MoveView(const CGData& step) {
	if (GameMap* map = PlotMap()) map->SetCameraPos(step.m_cameraPos);
	return 0.8f;
}

// ---- Actors: one of each kind

float CGPlotMgr::ShowActor(const CGData& step) {
	const float kAppears = 0.5f;
	const Point at = NearScreen(step.m_targetPos);
	// Actor 10014 is the monster with picture 14. An actor that can't be made costs no time.
	if (step.m_actorId >= kFirstMonster) return ShowMonster(step.m_actorId - kFirstMonster, at) ? kAppears : kAtOnce;
	if (step.m_actorId != 0) return ShowNpc(step.m_actorId, at) ? kAppears : kAtOnce;
	ShowHero(at, kActorZ, m_plotId == kSecondPlot || m_plotId == kThirdPlot ? kFaceAway : MyHero().face);
	return kAppears;
}

qov_hero* CGPlotMgr::ShowHero(Point at, int z, int face) {
	// A copy, so the actor can go without a mount and face another way while the player's own data
	// stay as they are.
	HeroData data = MyHero();
	data.HorseExInfo.UseIndex = HorseOthInf::kNone;
	data.face = face;
	return Put(this, qov_hero::create(data), {at, Anchor::kBottomLeft, z, kHero});
}

bool CGPlotMgr::ShowNpc(int id, Point at) {
	GameMap* map = FindWindow<GameMap>();
	NPCData* npc = map ? map->FindNPC(id, false) : nullptr;
	if (!npc) return false;
	if (m_plotId == kFirstPlot) npc->face = kFirstPlotNpcFace;
	// The actor is made from the map's record before RemoveNPCById below takes the giant off the
	// map; npc isn't used after that.
	NpcNode* actor = NpcNode::create(*npc);
	if (!actor) return false;
	Put(this, actor, {at, Anchor::kBottomLeft, kActorZ, kNpc})->Start();
	m_npcId = id;
	if (id != kGiantNpc) return true;
	map->RemoveNPCById(id, 0);
	actor->setScale(kGiantScale);
	return true;
}

bool CGPlotMgr::ShowMonster(int picture, Point at) {
	MoveMonsterData data;
	data.Id = data.Pic = picture;
	data.Face = 1;
	MonsterNode* actor = MonsterNode::create(data, Style::kWhite, false);
	if (!actor) return false;
	Put(this, actor, {at, Anchor::kBottomLeft, kActorZ, kMonster})->Start();
	actor->setScale(kGiantScale);
	NineSlice* mood = Put(actor, NineSlice::create("UI/BattleSpeakBkg2.qelp"), {0, 100, Anchor::kCentre, 10});
	if (mood) AddPicture(mood, "bq_14.qelp", {mood->size().width / 2, mood->size().height / 1.7f})->setScale(0.7f);
	return true;
}

float CGPlotMgr::Speak(const CGData& step) {
	const float kBytesPerSecond = 20;
	// Counts bytes, not letters: 50 bytes stay for 2.5 seconds, 10 bytes for the minimum of 1. The
	// time passes even if the speaker isn't on stage.
	const float wait = std::max(1.f, float(step.m_text.size()) / kBytesPerSecond);
	const bool isHero = step.m_actorId == 0;
	// Every id below kFirstMonster except 0 speaks through the NPC on stage, whatever its own id.
	const Piece other = step.m_actorId < kFirstMonster ? kNpc : kMonster;
	const Node* speaker = childByTag(isHero ? kHero : other);
	removeChildByTag(kBubble);
	if (!speaker) return wait;

	RichTextStyle style;
	style.width = 190;
	style.priority = -130;
	style.color = Style::kWhite;
	style.fontSize = Style::kSmallSize;
	style.outline = true;
	AysLabel* text = AysLabel::create(step.m_text, style);
	const float height = text->textRect().height;
	Node* bubble = AddPanel(this, "UI/BattleSpeakBkg.qelp", {220, height + 30}, {speaker->position() + Point{0, 150}, Anchor::kTopLeft, kBubbleZ, kBubble});
	text->setPosition(5, height + 20);
	bubble->addChild(text);
	if (Node* npc = childByTag(kNpc); npc && isHero && m_npcId == kGiantNpc) npc->runAction(action::scaleTo(3, 1));
	return wait;
}

float CGPlotMgr::Walk(const CGData& step) {
	auto* hero = childByTag<qov_hero>(kHero);
	if (!hero) return kAtOnce;
	// Callback and path come first, because MoveAlongCertainPath starts walking within the call
	// and a hero already at the place reports its end before it returns.
	hero->SetPathEndCallback({this, &CGPlotMgr::OnCGEffectEnd});
	hero->ResetCertainPath({NearScreen(step.m_targetPos)});
	hero->MoveAlongCertainPath();
	return kUntilTold;
}

float CGPlotMgr::Fly(const CGData&) {
	removeChildByTag(kVeil);
	textures().dropUnusedSoon();
	const qov_hero* player = GameMap::MyHeroNode();
	if (GameMap* map = PlotMap(); map && player) map->SetCameraPos(map->Flip(player->position()));
	qov_hero* hero = ShowHero({480, 260}, kFlyingZ, kFaceAway);
	if (!hero) return kAtOnce;
	AddLoop(hero, "UI/CG_cloud", {0, 0});
	// Takes 0.5 + 1 + 3 = 4.5 seconds, which is also the wait, so the next step begins when the
	// flight is over. The cloud is the hero's child and flies along.
	Action* flight = action::sequence({action::delay(0.5f), action::moveTo(1, {480, 320}), action::sineIn(action::moveTo(3, {-50, 520}))});
	return hero->runAction(flight)->duration();
}

// ---- Effects

float CGPlotMgr::PlayOneEffect(const CGData& step) {
	const Spot spot{NearScreen(step.m_targetPos), Anchor::kCentre, step.m_name == "UI/petEffect1" ? kBubbleZ : kEffectZ};
	// Has no id, so FindLoop never takes it for a loop. As a child of the layer it isn't removed
	// with the stage.
	m_effects.push_back({PlayOnce(parent(), step.m_name, spot, {0, kEffectInterval, {}, step.m_animParam, {this, &CGPlotMgr::OnCGEffectEnd}}), {}});
	return kUntilTold;
}

Node* CGPlotMgr::FindLoop(int id) const {
	// Several loops may share an id; the one added first is found.
	for (const Effect& effect : m_effects)
		if (effect.id == id && effect.node && effect.node->parent()) return effect.node;
	return nullptr;
}

float CGPlotMgr::ShowLoop(const CGData& step) {
	// Zero starts a loop under the given id, any other value removes it. Its entry stays in the
	// list until ClearStage, and FindLoop passes over it.
	if (step.m_param == 0)
		m_effects.push_back({AddLoop(parent(), step.m_name, {NearScreen(step.m_targetPos), Anchor::kCentre, kEffectZ}, kEffectInterval), step.m_actorId});
	else if (Node* loop = FindLoop(step.m_actorId))
		loop->removeFromParent();
	return kAtOnce;
}

float CGPlotMgr::MoveLoop(const CGData& step) {
	const float kTime = 0.5f;
	if (Node* loop = FindLoop(step.m_actorId)) {
		// Both actions run side by side: while the loop moves, it grows to 2.5 and shrinks to 0.5,
		// a quarter of a second each.
		loop->runAction(action::moveTo(kTime, NearScreen(step.m_targetPos)));
		loop->runAction(action::sequence({action::scaleTo(kTime / 2, 2.5f), action::scaleTo(kTime / 2, 0.5f)}));
	}
	return kTime;
}
