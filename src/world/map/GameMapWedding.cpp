// The wedding parade. The couple's characters are hidden, and the leader's carries the car. Only his own game walks the way: the
// others follow his reports.
#include "control/kit/Once.h"
#include "data/records/Activity.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Effects.h"
#include "engine/Log.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "gameUI/social/marriage/MarriageNode.h"
#include "gameUI/social/marriage/Procession.h"
#include "net/social/Marriage.h"
#include "net/social/Parade.h"
#include "net/world/Scenes.h"
#include "shell/link/Messages.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

constexpr int kParadeSpeed = 20;
constexpr int kEffectZ = 10000;
// The index of the last step walked, before there is one. initMarriageFlowPath adds 1 and so skips
// nothing.
constexpr int kBeforeFirstStep = -1;

bool& IsRunning() { return Social().isMarriageRunning; }
bool IsSecondKind(const HeroData& player) { return player.hyMarriageState > 0; }

void SaveStart(Point start) { (IsSecondKind(MyHero()) ? MsgDealMgr::SaveHYMarriagePathData : MsgDealMgr::SaveMarriagePathData)(int(start.x), int(start.y), kBeforeFirstStep); }

void ClearWedding(HeroData& player) { player.marriageState = player.hyMarriageState = player.marriageId1 = player.marriageId2 = player.hyMarriageId1 = player.hyMarriageId2 = 0; }

void GetIn(qov_hero* character) {
	if (!character) return;
	character->setVisible(false);
	// The speed has to be saved before it is changed, because GetOut restores it.
	character->saveSpeed();
	character->SetSpeed(kParadeSpeed);
}

// The character tells who rode along: a message may have cleared his record already.
void GetOut(HeroData& player, qov_hero* character) {
	ClearWedding(player);
	if (!character) return;
	ClearWedding(character->GetHeroData());
	// Whoever didn't ride along keeps his speed, his walk and his visibility. Only the wedding
	// data is cleared for him.
	if (!character->IsInParade()) return;
	character->setMarriageNode(nullptr);
	character->StopMove();
	character->recoverSpeed();
	character->setVisible(!character->IsHidden());
}

void ShowBar(bool isShown, bool isCouple = false, bool isSecondKind = false) {
	// Hiding only looks for the bar, so that it isn't opened just to be closed.
	MarriageMenu* bar = isShown ? OpenWindow<MarriageMenu>() : FindWindow<MarriageMenu>();
	if (!bar) return;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->HideMenuMenuExceptChatMenu(isShown);
	if (!isShown) return bar->openMenuMarrige(false);
	bar->setData(isCouple, isSecondKind);
	bar->queryData();
}

}

bool GameMap::isMarriageRole(const HeroData& player) {
	// An id of 0 has to be ruled out, since it would match an empty marriageId. Both kinds of
	// wedding are compared with marriageId1 and marriageId2, because StartParade writes these two
	// for either kind.
	return (player.marriageState != 0 || player.hyMarriageState != 0) && player.id != 0 && (player.id == player.marriageId1 || player.id == player.marriageId2);
}

bool GameMap::isMarriageLeaderRole(const HeroData& player) {
	// The first of the couple leads. The second does so only when marriageId1 is 0.
	return isMarriageRole(player) && player.id == (player.marriageId1 != 0 ? player.marriageId1 : player.marriageId2);
}

// ---- It begins

void GameMap::startMarriage(int type, int leaderId, int partnerId) { StartParade(&HeroData::marriageState, type, leaderId, partnerId); }
void GameMap::startHYMarriage(int type, int leaderId, int partnerId) { StartParade(&HeroData::hyMarriageState, type, leaderId, partnerId); }

// `kind` is the state field to be set, which is what tells the two kinds of wedding apart from
// here on.
void GameMap::StartParade(int HeroData::*kind, int type, int leaderId, int partnerId) {
	HeroData& me = MyHero();
	qov_hero* hero = GetHeroNode();
	m_paradeScene = me.sid;
	for (int id : {leaderId, partnerId}) {
		HeroData* player = FindPlayer(id);
		if (!player) continue;
		player->*kind = type;
		player->marriageId1 = leaderId;
		player->marriageId2 = partnerId;
		if (qov_hero* character = ShownCharacter(*player)) character->setMarriageData(*player);
	}
	// After the records are written: IsLed turns down anyone with a wedding role, so the couple no
	// longer follows a team leader.
	UpdateCharacters(); // nobody leads them any more
	if (hero && isMarriageLeaderRole(me)) {
		const Point start = Flip(hero->position());
		SaveStart(start);
		LogInfo("save posX===============%d,posY===============%d,index=================%d==========================", int(start.x), int(start.y), kBeforeFirstStep);
		// setMarriageStartPosAndIndex makes a car only for the awaited leader. The leader's own
		// game knows the start already, so it calls that method itself.
		m_awaitedLeader = me.id;
		setMarriageStartPosAndIndex(int(start.x), int(start.y), kBeforeFirstStep);
	}
	checkHideMarraigeHeroNode();
	OnNearPlayerUpdate();
}

void GameMap::AskMarriageCar(const HeroData& leader) {
	// Remembered so that ShowMarriageCar doesn't ask for the same leader again at each look.
	m_awaitedLeader = leader.id;
	m_paradeScene = MyHero().sid;
	QueryParade(IsSecondKind(leader), {MarriageOp::kCar, ParadeOp::kCar});
}

void GameMap::setMarriageStartPosAndIndex(int x, int y, int step) {
	// Taken and reset in one step, so a second call makes no second car. If the leader can't be
	// shown now, ShowMarriageCar is free to ask again.
	const HeroData* leader = FindPlayer(std::exchange(m_awaitedLeader, 0));
	qov_hero* character = leader && isMarriageLeaderRole(*leader) ? ShownCharacter(*leader) : nullptr;
	if (!character) return;

	createMarriageCar(*leader, character);
	ShowBar(true, isMarriageRole(MyHero()), IsSecondKind(*leader));
	// Elsewhere the start and the step aren't used, because only the leader's own game lays out
	// the way.
	if (leader == &MyHero()) initMarriageFlowPath(character, {float(x), float(y)}, step);
}

void GameMap::createMarriageCar(const HeroData& leader, qov_hero* character) {
	// There is one car at a time, so an earlier one gives way.
	if (m_car) m_car->removeFromParent();
	MarriageNode* car = MarriageNode::create(IsSecondKind(leader) ? leader.hyMarriageState : leader.marriageState, IsSecondKind(leader));
	car->setPosition(character->position());
	addChild(car, character->z());
	m_car = car;
	m_carLeader = leader.id;
	IsRunning() = true;
	// The character needs the leader's data as well as the car: GetOut later looks at him and not
	// only at the record.
	character->setMarriageData(leader);
	character->setMarriageNode(car);
	GetIn(character);
	checkHideMarraigeHeroNode();
}

void GameMap::initMarriageFlowPath(qov_hero* leader, Point start, int lastStep) {
	// A start with 0 in either coordinate counts as none, and the way then begins where the leader
	// stands.
	const Point first = start.x != 0 && start.y != 0 ? Procession::StartCell(start, m_mapSize) : CellOf(Flip(leader->position()));
	const std::vector<Point> cells = Procession::Waypoints(first, m_mapSize);
	std::vector<Point> way;
	for (size_t i = 1; i < cells.size(); ++i) {
		// Joins each waypoint to the next, so `way` is the whole parade cell by cell. It has to be
		// built from the saved start, or lastStep would count along a different way.
		m_grid.FindPath(int(cells[i - 1].x), int(cells[i - 1].y), int(cells[i].x), int(cells[i].y));
		for (CAStar::SPoint step : m_grid.path) way.push_back({float(step.x), float(step.y)});
	}
	// After step 4 of a way of 20, five steps are dropped and 15 remain, with a base index of 4. A
	// lastStep of -1 drops none, and one past the end drops all. The sum is made in 64 bits so
	// that the largest int can't overflow.
	const int walked = int(std::clamp<int64_t>(int64_t(lastStep) + 1, 0, int64_t(way.size())));
	way.erase(way.begin(), way.begin() + walked);

	leader->SetPathEndCallback({this, &GameMap::OnMarriageOverCallBack});
	leader->setBaseIndex(walked - 1);
	leader->setMarriageStartPos(int(start.x), int(start.y));
	leader->StartAutoMove(way);
}

void GameMap::checkHideMarraigeHeroNode() {
	// That is the partner only. The leader is hidden by createMarriageCar, together with the
	// making of his car.
	const auto ridesAlong = [](const HeroData& player) { return isMarriageRole(player) && !isMarriageLeaderRole(player); };
	if (ridesAlong(MyHero())) GetIn(GetHeroNode());
	for (const HeroData& player : m_near)
		if (ridesAlong(player)) GetIn(player.HeroNode);
}

// ---- It goes on

// Called whenever the near players are looked at.
void GameMap::ShowMarriageCar(HeroData& leader, bool isInView) {
	if (!m_car) {
		// Asked once per leader, until the answer or RemoveMarriageCar resets m_awaitedLeader.
		if (isInView && m_awaitedLeader != leader.id) AskMarriageCar(leader);
		return;
	}
	// Goes on only when the visibility changes. Otherwise each look at the near players would open
	// the bar and query its data again.
	if (m_carLeader != leader.id || m_car->isVisible() == isInView) return;
	m_car->setVisible(isInView);
	ShowBar(isInView, isMarriageRole(MyHero()), IsSecondKind(leader));
}

void GameMap::syncMarriageFlowPosByLeader(const HeroData& leader) {
	HeroData& me = MyHero();
	// Only the partner is drawn along, and only by the leader named in his own record.
	if (!isMarriageRole(me) || isMarriageLeaderRole(me) || leader.id != me.marriageId1) return;
	if (qov_hero* hero = GetHeroNode()) hero->AddMovePath({leader.posx, leader.posy});
	me.posx = leader.posx;
	me.posy = leader.posy;
	// His place changes without a walk of his own, so it is reported to the server here.
	MsgDealMgr::QueryHeroMove(Msg::kMove, int(me.posx), int(me.posy));
}

// The partner takes the reins.
void GameMap::checkChangeMarriageLeader(HeroData& leaving) {
	if (!isMarriageLeaderRole(leaving)) return;
	// Read before ClearWedding sets it to 0.
	const int partnerId = leaving.marriageId2;
	if (leaving.id == m_carLeader || leaving.id == m_awaitedLeader) RemoveMarriageCar();
	ClearWedding(leaving);
	HeroData* partner = FindPlayer(partnerId);
	if (!partner || !isMarriageRole(*partner)) return;
	// With 7 leading and 9 as partner, 9's record now holds 9 and 0, which makes him the leader
	// for isMarriageLeaderRole.
	partner->marriageId1 = partnerId;
	partner->marriageId2 = 0;
	if (partner == &MyHero()) AskMarriageCar(*partner); // that of a near player is asked for when he is looked at
}

void GameMap::setMarriageMenuData(int kind, Deadline candyWait, int candyLeft, Deadline loveWait, int loveLeft) {
	if (MarriageMenu* bar = FindWindow<MarriageMenu>()) bar->setMarraigeActionData(kind, candyWait, candyLeft, loveWait, loveLeft);
}

void GameMap::showMarriageHappyValue(int value, bool isSecondKind) {
	if (m_car) m_car->showLoveValue(value, isSecondKind);
}

void GameMap::showMarriageLoveFlag(int playerId) {
	const HeroData* player = FindPlayer(playerId);
	if (!player) return;
	if (isMarriageRole(*player)) {
		// The couple's characters are hidden during the parade, so the sign for either of them is
		// shown on the car.
		if (m_car) m_car->showMarriageLoveFlag();
	} else if (qov_hero* character = ShownCharacter(*player)) {
		character->showMarriageLoveFlag();
	}
}

// ---- It ends

void GameMap::OnMarriageOverCallBack() { QueryParade(IsSecondKind(MyHero()), {MarriageOp::kParadeEnd, ParadeOp::kEnd}); }

void GameMap::finishMarriage() {
	RemoveMarriageCar();
	// Before GetOut, which clears the role and the kind that are looked at here. The saved start
	// of (0, 0) is what initMarriageFlowPath reads as none.
	if (isMarriageLeaderRole(MyHero())) SaveStart({});
	GetOut(MyHero(), GetHeroNode());
	for (HeroData& player : m_near) GetOut(player, player.HeroNode);
}

void GameMap::RemoveMarriageCar() {
	// The awaited leader is forgotten too, so that an answer still under way doesn't bring a car
	// back.
	m_carLeader = m_awaitedLeader = 0;
	IsRunning() = false;
	if (!m_car) return;
	// For a car out of view ShowMarriageCar has closed the bar already.
	if (m_car->isVisible()) ShowBar(false);
	m_car->removeFromParent();
	m_car = nullptr;
}

void GameMap::LeaveParade() {
	const int scene = std::exchange(m_paradeScene, 0);
	// The player's role is dropped only if he is now in another scene than the parade's. In the
	// same scene his record keeps it.
	if (scene != 0 && scene != MyHero().sid) ClearWedding(MyHero());
	RemoveMarriageCar();
}

// The login has told that it is over: it ended while the player was away.
void GameMap::LeaveEndedParade() {
	qov_hero* hero = GetHeroNode();
	// The record no longer names a role, but the character is still set up for the parade. Only
	// this mismatch needs mending.
	if (!hero || isMarriageRole(MyHero()) || !hero->IsInParade()) return;
	RemoveMarriageCar();
	GetOut(MyHero(), hero);
}

// ---- Festive things

void GameMap::playMarriageFlowerEffect() {
	constexpr float kFallTime = 15;
	Particles* snow = InGameLayer() ? Particles::createSnow() : nullptr;
	if (!snow) return;
	ParticleStyle style = snow->style();
	style.count = 120;
	style.startSize = 30, style.startSizeSpread = 10;
	style.life = 8, style.lifeSpread = 3;
	style.speed = 70, style.speedSpread = 10;
	// Sets all four parts of both colours to 1, so that the flower picture keeps its own colours
	// from start to end.
	for (float* color : {style.startColor, style.endColor}) std::fill_n(color, 4, 1.f);
	const Size window = director().windowSize();
	if (Node* flowers = Put(InGameLayer(), Particles::create(style, "marriage/marriage_flower.qelp"), {window.width / 2, window.height, Anchor::kBottomLeft, kEffectZ}))
		flowers->runAction(action::sequence({action::delay(kFallTime), action::removeSelf()}));
}

void GameMap::playMarrigeFireEffect() {
	static constexpr Point kBursts[] = {{120, -160}, {250, 50}, {-200, -100}, {-170, 130}, {250, -150}, {300, 100}, {-300, -90}, {120, -160}}; // from the middle
	constexpr float kPause = 0.09f, kStepTime = 0.05f;
	float wait = 0;
	for (Point offset : kBursts) {
		// The offset is copied, because the burst runs after the loop is over. The window and the
		// layer are looked up only then, and without a layer the burst is left out.
		const auto burst = [offset](Node*) {
			const Size window = director().windowSize();
			if (Node* layer = InGameLayer()) PlayOnce(layer, "marriage/marriage_fire", {Point{window.width / 2, window.height / 2} + offset, Anchor::kBottomLeft, kEffectZ}, {0, kStepTime});
		};
		// The waits add up: the first burst comes after 0.09 seconds, the second after 0.18 and
		// the eighth after 0.72.
		runAction(action::sequence({action::delay(wait += kPause), action::call(std::function<void(Node*)>(burst))}));
	}
}

// Ids and texts belong together by index, so there has to be a text for each id. An NPC that isn't
// found or has no node is passed over.
void GameMap::YuRenJieShowDia(const YuRenJie& event) {
	for (size_t i = 0; i < event.npcIds.size(); ++i)
		if (const NPCData* npc = FindNPC(event.npcIds[i], false); npc && npc->node) npc->node->SetDia(event.texts[i]);
}
