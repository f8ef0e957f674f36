/*
 * Plays through a fixed table of stations, one after the other. Step is fed the game's time and,
 * after each pause, takes stock of the hero and asks the current station, which either reports
 * success or makes a tap. On success that stock becomes the baseline in m_before, and the timer
 * and the half-way flag start afresh for the next station.
 */
#include "desktop/Road.h"
#include "control/kit/Money.h"
#include "data/stores/CChat.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CTask.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/GameScene.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <cstdio>
#include <tuple>

using namespace engine;

static const float kLongestTry = 240; // seconds of the game, for one station

// Each looks at the game. It answers that it is reached, or does the one tap that leads on from what is on the screen.
struct Road::Station {
	const char* name;
	bool (Road::*isReached)();
};
// m_station is an index into this table, so its order is the order of play. "in game" must keep
// the index that kEntering holds, since IsInGame rests on it.
const Road::Station Road::kStations[] = {
	{"first scene", &Road::SeeFirstScene},
	{"login", &Road::LogIn},
	{"server list", &Road::OpenServerList},
	{"hero created", &Road::CreateHero},
	{"in game", &Road::Enter},
	{"walked", &Road::Walk},
	{"talked", &Road::Talk},
	{"changed map", &Road::ChangeMap},
	{"quest taken", &Road::TakeQuest},
	{"guided through the pets", &Road::LearnPets},
	{"guided through the forge", &Road::LearnForge},
	{"battle won", &Road::WinBattle},
	{"quest finished", &Road::FinishQuest},
	{"item worn", &Road::WearItem},
	{"strengthened", &Road::Strengthen},
	{"pet raised", &Road::RaisePet},
	{"chatted", &Road::Chat},
	{"bought", &Road::Buy},
	{"dungeon left", &Road::VisitDungeon},
};

bool Road::IsAtEnd() const { return m_station == int(std::size(kStations)); }
bool Road::IsLost() const { return m_tried > kLongestTry; }
const char* Road::Next() const { return kStations[m_station].name; }
bool Road::HasLoaded() { return GameLayer::Current() && !GameLayer::Current()->m_loading && !GameScene::Current()->GetLoadingLayer(); }

void Road::Step(float seconds) {
	m_tried += seconds;
	if (IsAtEnd() || (m_pause -= seconds) > 0) return;
	m_pause = kPause;
	const bool isOnMap = HasLoaded() && GameMap::MyHeroNode();
	// While a map loads there is no hero to ask about. m_tried has been raised already, so a load
	// that never ends still makes the road lost.
	if (IsInGame() && !isOnMap) return;
	if (isOnMap) m_now = Standing::Now();
	if (!(this->*kStations[m_station].isReached)()) return;

	std::printf("%s", Next());
	if (isOnMap) {
		const Point at = FindWindow<GameMap>()->Flip(m_now.place);
		std::printf(": scene %d at %.0f, %.0f", m_now.scene, at.x, at.y);
	}
	std::printf("\n");
	std::fflush(stdout);
	++m_station;
	m_before = m_now;
	m_tried = 0;
	m_isHalfWay = false;
}

Road::Standing Road::Standing::Now() {
	DataMgr& data = *DataMgr::GetInstance();
	const HeroData& hero = MyHero();
	Standing now{GameMap::MyHeroNode()->position(), hero.sid, hero.level, hero.DetailData.exp, Ingots(), int(data.GetTask().trackList.size())};
	for (int slot = 0; slot < HeroData::kEquipSlots; ++slot) {
		now.worn += hero.equip[slot].m_id != 0;
		// Worn and carried pieces go into one sum, so that putting a piece on doesn't pass for
		// strengthening it.
		now.strengthenings += hero.equip[slot].m_qhLevel;
	}
	for (const PItem& item : data.GetEquip().packageList) {
		now.carried += item.m_num;
		now.strengthenings += item.m_qhLevel;
	}
	for (const PetData& pet : data.GetPet().pets) now.petLevels += pet.Property.level;
	for (const ChatMsgNode& line : data.GetChat().history) now.linesSaid += line.sendId == hero.id;
	return now;
}

// Level comes first, so a level-up counts even if it lowers the experience: level 5 with 10 beats
// level 4 with 900.
bool Road::HasGainedExp() const { return std::tie(m_now.level, m_now.exp) > std::tie(m_before.level, m_before.exp); }
