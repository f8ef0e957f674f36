#include "desktop/Road.h"
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "shell/GameScene.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <cmath>
#include <cstdio>

using namespace engine;

static const float kPause = 0.5f; // between two taps
static const float kCovered = 280; // by the menu and the tracker, at the sides; half of it above and below
static const float kStride = 200; // how far from the hero the ground is tapped

// Each is tried again until it answers that it is reached.
struct Road::Station {
	const char* name;
	bool (Road::*isReached)();
};
const Road::Station Road::kStations[] = {
	{"first scene", &Road::SeeFirstScene},
	{"login", &Road::LogIn},
	{"server list", &Road::OpenServerList},
	{"hero created", &Road::CreateHero},
	{"in game", &Road::Enter},
	{"walked", &Road::Walk},
	{"talked", &Road::Talk},
	{"changed map", &Road::ChangeMap},
};

bool Road::IsAtEnd() const { return m_station == int(std::size(kStations)); }
const char* Road::Next() const { return kStations[m_station].name; }

static const GameMap* Map() { return static_cast<const GameMap*>(GameMap::MyHeroNode()->parent()); }

void Road::Step(float seconds) {
	if (IsAtEnd() || (m_pause -= seconds) > 0) return;
	m_pause = kPause;
	const Station& station = kStations[m_station];
	if (!(this->*station.isReached)()) return;
	std::printf("%s", station.name);
	if (m_station >= kEntering) {
		const Point at = Map()->Flip(GameMap::MyHeroNode()->position());
		std::printf(": scene %d at %.0f, %.0f", MyHero().sid, at.x, at.y);
	}
	std::printf("\n");
	std::fflush(stdout);
	++m_station;
}

template <class T> static T* LoginScreen() {
	LoginMainLayer* console = LoginMainLayer::Current();
	return console ? console->Screen<T>() : nullptr;
}

// Whatever it asks, the answer is OK.
bool Road::SeeFirstScene() {
	if (LoginMainLayer::Current()) return true;
	finger::tap(director().scene(), 101);
	return false;
}

bool Road::LogIn() {
	if (auto* screen = LoginScreen<LoginInputLayer>()) {
		finger::type(finger::find<EditBox>(screen, 0), "player1");
		finger::type(finger::find<EditBox>(screen, 1), "secret1");
		finger::tap(screen, 102);
	}
	return LoginScreen<LoginStartLayer>();
}

bool Road::OpenServerList() {
	if (auto* screen = LoginScreen<LoginStartLayer>()) finger::tap(screen, 107);
	return LoginScreen<LoginSelectServerLayer>();
}

bool Road::CreateHero() {
	if (auto* screen = LoginScreen<LoginSelectServerLayer>()) { // the second tap on a server enters it
		auto* servers = finger::find<ObjScrollView>(screen, 1);
		if (ObjScrollCell* first = servers ? servers->getCellByIndex(0) : nullptr) finger::tap(first->toWindow({100, -40}));
	}
	if (auto* screen = LoginScreen<LoginCreateHeroLayer>()) finger::tap(screen, 101);
	return GameLayer::Current();
}

bool Road::HasLoaded() { return GameLayer::Current() && !GameLayer::Current()->m_loading && !GameScene::Current()->GetLoadingLayer(); }

bool Road::Enter() {
	if (!HasLoaded() || !GameMap::MyHeroNode()) return false;
	m_start = GameMap::MyHeroNode()->position();
	m_scene = MyHero().sid;
	return true;
}

// By a tap on the ground in that direction; somewhat beside it after one that led nowhere.
void Road::WalkTowards(Point mapPoint) {
	const Node* hero = GameMap::MyHeroNode();
	const Point at = hero->position();
	const bool isStuck = std::hypot(at.x - m_last.x, at.y - m_last.y) < 5;
	m_detour = isStuck ? m_detour + 1 : 0;
	m_last = at;
	const float turn = float((m_detour + 1) / 2) * (m_detour % 2 ? 0.6f : -0.6f);
	const float angle = std::atan2(mapPoint.y - at.y, mapPoint.x - at.x) + turn;
	const float stride = std::min(kStride, std::hypot(mapPoint.x - at.x, mapPoint.y - at.y));
	finger::tap(hero->parent()->toWindow({at.x + std::cos(angle) * stride, at.y + std::sin(angle) * stride}));
}

bool Road::Walk() {
	const Point at = GameMap::MyHeroNode()->position();
	if (std::hypot(at.x - m_start.x, at.y - m_start.y) > kStride / 2) return true;
	WalkTowards({m_start.x + kStride, m_start.y});
	return false;
}

bool Road::Talk() {
	if (auto* dialog = FindWindow<NPCChatDialog>()) {
		m_hasTalked = true;
		for (int option : {104, 103, 102, 101}) // the last one says goodbye
			if (finger::tap(dialog, option)) break;
		return false;
	}
	if (m_hasTalked) return true;
	const auto* npc = finger::find<NpcNode>(Map());
	if (!npc) return false;
	const Point at = npc->toWindow({0, 40});
	const Size window = director().windowSize();
	if (Rect{kCovered, kCovered / 2, window.width - 2 * kCovered, window.height - kCovered}.contains(at))
		finger::tap(at);
	else
		WalkTowards(npc->position());
	return false;
}

bool Road::ChangeMap() {
	if (!HasLoaded() || !GameMap::MyHeroNode()) return false;
	if (MyHero().sid != m_scene) return true;
	WalkTowards(Map()->Flip(DataConsts::GetInstance()->GetMapPathDataById(m_scene)->gates.front().pos));
	return false;
}
