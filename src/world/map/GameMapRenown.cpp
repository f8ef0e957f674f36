// Players of renown who stand on the map: the statues of the best, and the champions of the sword contest.
#include "control/kit/Once.h"
#include "control/kit/OpenAsking.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "net/activity/Worship.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include "world/manor/WorshipNode.h"
#include "world/map/GameMap.h"

using namespace engine;

static constexpr int kWorshipMap = 11;
static constexpr int kStatueZ = 1, kChampionZ = 10;
static constexpr int kChampionMedal = 91;

// A node may have left the map on its own, so a weak pointer can be empty here. The list is
// cleared either way.
static void RemoveAll(std::vector<WeakPtr<Node>>& nodes) {
	for (const WeakPtr<Node>& node : nodes)
		if (node) node->removeFromParent();
	nodes.clear();
}

// On a map other than kWorshipMap nothing happens, so statues already listed aren't removed
// either. Without removeOld the new statues join the old ones.
void GameMap::InitMobaiModel(const std::vector<WorshipModel>& statues, bool removeOld) {
	if (m_player.mid != kWorshipMap) return;
	if (removeOld) RemoveAll(m_statues);
	for (const WorshipModel& statue : statues) AddMobaiModel(statue);
}

void GameMap::AddMobaiModel(const WorshipModel& statue) {
	const Point place = DataConsts::GetInstance()->GetMobaiHeroPosition(statue.id);
	// A place of (0, 0) means there is none for this id, and no statue is made.
	WorshipNode* node = place == Point{} ? nullptr : WorshipNode::create();
	if (!node) return;
	node->InitData(statue);
	node->SetClickCallback({this, &GameMap::OnMobaiClick});
	node->setPosition(place);
	// The statue's id becomes the node's tag, which OnMobaiClick sends to the server.
	addChild(node, kStatueZ, statue.id);
	m_statues.emplace_back(node);
}

void GameMap::OnMobaiClick(MapObject* statue, Point) {
	if (isMarriageRole(MyHero())) return;
	OpenAsking<WorshipPage>([&] { MsgDealMgr::QueryWorshipInfo(WorshipOp::kPage, statue->tag(), 0, 0); });
}

void GameMap::addXJDHchampion(const std::vector<HeroData>& champions) {
	RemoveAll(m_champions);
	for (size_t index = 0; index < champions.size(); ++index) {
		const HeroData& champion = champions[index];
		// The place goes by the index in the list. When the second champion gets no figure, the
		// third still stands on place 2 and doesn't move up.
		const Point place = DataConsts::GetInstance()->GetXJDHHeroPosition(int(index));
		qov_hero* figure = place == Point{} ? nullptr : qov_hero::create(champion);
		if (!figure) continue;
		figure->setPosition(place);
		figure->setTouchEnabled(false);
		figure->SetTransformShape(champion.TransformMonsterId != 0, -1, "");
		figure->StartNow(); // before it is on the map, where it would take the room of a player
		figure->SetMedalType(kChampionMedal);
		addChild(figure, kChampionZ);

		UrvaAnim* ring = AddLoop(this, "UI/mb_light_ring", {place + Point{15, 0}, Anchor::kCentre, kChampionZ}, 0.2f);
		ring->setColor({254, 239, 100});
		ring->setOpacity(180);
		// The ring is a child of the map and not of the figure, so it has to be listed too, or
		// RemoveAll would leave it lying there.
		m_champions.insert(m_champions.end(), {figure, ring});
	}
}
