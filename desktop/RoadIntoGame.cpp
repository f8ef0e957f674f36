// From the first scene to the second map.
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "control/lists/ObjScrollView.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "desktop/Road.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <cmath>

using namespace engine;

static const float kCovered = 280; // by the menu and the tracker, at the sides; half of it above and below
static const float kStride = 200; // how far from the hero the ground is tapped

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

bool Road::Enter() { return HasLoaded() && GameMap::MyHeroNode(); }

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
	const Point start = m_before.place, way = m_now.place - start;
	if (std::hypot(way.x, way.y) > kStride / 2) return true;
	WalkTowards({start.x + kStride, start.y});
	return false;
}

bool Road::Talk() {
	if (auto* dialog = FindWindow<NPCChatDialog>()) {
		m_isHalfWay = true;
		for (int option : {104, 103, 102, 101}) // the last one says goodbye
			if (finger::tap(dialog, option)) break;
		return false;
	}
	if (m_isHalfWay) return true;
	const auto* npc = finger::find<NpcNode>(FindWindow<GameMap>());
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
	if (m_now.scene != m_before.scene) return true;
	WalkTowards(FindWindow<GameMap>()->Flip(DataConsts::GetInstance()->GetMapPathDataById(m_now.scene)->gates.front().pos));
	return false;
}
