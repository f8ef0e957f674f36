/*
 * Builds a character and keeps track of whether it is shown, who walks behind whom and which
 * companions go along. All but the player's own start hidden until StartNow, and Stop hides them
 * again. Leader and followers know each other, so SetLeader and Unlink change both sides; exit and
 * the destructor cut these links. Pet and cart are children of the map and wouldn't leave with
 * this node, so exit removes them itself.
 */
#include "world/characters/qov_hero.h"
#include "data/stores/CHero.h"
#include "engine/Touch.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/map/GameMap.h"
#include <algorithm>

using namespace engine;

constexpr int kPriority = -127;
const Rect kTapArea(-40, 0, 80, 110);

qov_hero* qov_hero::create(const HeroData& data) { return Create<qov_hero>(data); }
qov_hero::qov_hero() = default;
qov_hero::~qov_hero() { Unlink(); }

bool qov_hero::init(const HeroData& data) {
	m_data = data;
	// A face without a view becomes 0, so that m_facing starts as a valid index.
	m_facing = Facing::OfHero(data.face) ? data.face : 0;
	m_isHidden = !IsMine();
	setVisible(!m_isHidden);
	setPriority(kPriority);
	setTouchEnabled(true);

	CreateNames();
	ObjectHelper::CreateSprite("UI/shadow.qelp", {0.5f, 0.5f}, {}, this, kShadow, 1, true);
	m_data.HuaHuanId = 0;
	AddGuangHuan(data.HuaHuanId);
	UpdateShapeState(data.ShapeState);
	UpdateHorseUrva();
	ShowBody();
	CreateShenqi();
	CreateVipLevel();
	CreateMedal();
	UpdateLeaderMark();
	SetBattleState(data.state);
	UpdateState(data.state);
	return true;
}

GameMap* qov_hero::Map() const {
	auto* map = dynamic_cast<GameMap*>(parent());
	return map && map->tag() == GameMap::kPlace.tag ? map : nullptr; // a cutscene has another one
}

bool qov_hero::IsMine() const { return m_data.id == MyHero().id; }

Point qov_hero::GetLogicPoint() const {
	const GameMap* map = Map();
	return map ? GameMap::CellOf(map->Flip(position())) : Point();
}

// ---- On stage

void qov_hero::enter() {
	Node::enter();
	if (!Map()) return;
	if (m_isHidden && !isVisible()) Rest();
	if (!m_isHidden) PrepareToRun();
	setFootId(m_data.footId);
	ShowConvoy();
}

void qov_hero::exit() {
	Unlink();
	RemoveCompanion(m_followPet);
	RemoveCompanion(m_convoyCart);
	cleanFootPrint();
	Node::exit();
}

void qov_hero::Unlink() {
	SetLeader(nullptr);
	// Set directly, because SetLeader would erase from m_followers during this loop.
	for (qov_hero* follower : m_followers) follower->m_leader = nullptr;
	m_followers.clear();
}

bool qov_hero::touchBegan(const Touch& touch) {
	if (IsMine() || !kTapArea.contains(toNode(touch.location))) return false;
	m_tapped(this);
	return true;
}

// ---- Showing

void qov_hero::StartNow() {
	if (!m_isHidden) return;
	m_isHidden = m_isResting = false;
	setVisible(true);
	PlayBody();
	PrepareToRun();
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->Start();
}

void qov_hero::Stop() {
	if (m_isHidden || IsMine()) return;
	m_isHidden = true;
	setVisible(false);
	Rest();
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->Stop();
}

// Nobody sees it: its pictures stand still.
void qov_hero::Rest() {
	m_isResting = true;
	if (UrvaAnim* body = GetHeroNode()) body->stop();
	for (const MountLayer& layer : m_mount) layer.node->stop();
}

// ---- Team

// Who leads follows nobody, and who follows leads nobody: whatever is told in whatever order, nobody comes to walk behind himself.
void qov_hero::SetLeader(qov_hero* leader) {
	if (leader == m_leader || leader == this) return;
	if (m_leader) {
		auto& others = m_leader->m_followers;
		others.erase(std::remove(others.begin(), others.end(), this), others.end());
	}
	m_leader = leader;
	if (!leader) return;
	// The new leader may follow somebody, even this one; that link has to go before it leads.
	leader->SetLeader(nullptr);
	// Runs over a copy, because each call takes its follower out of m_followers.
	for (qov_hero* follower : GetFollowHero()) follower->SetLeader(nullptr);
	leader->m_followers.push_back(this);
	for (qov_hero* one : {this, leader}) one->ShowPet();
	// Two places of the trail for each follower, this one included: the third stands 6 back. While
	// the trail is too short, it starts on the leader's own place.
	const size_t back = 2 * leader->m_followers.size();
	PlaceAt(leader->HasTrail(back) ? leader->Behind(back) : leader->position());
}

void qov_hero::SetTeam(int id, bool isAway) {
	// Taken over even when the team stays the same.
	m_data.isAFK = isAway;
	if (id == m_data.TeamId) return;
	m_data.TeamId = id;
	UpdateLeaderMark();
}

void qov_hero::SetTeamId(int id) {
	// On the map the change goes through the map by the player's id; elsewhere it is made right
	// here, and the character no longer counts as away.
	if (GameMap* map = Map())
		map->setNearPlayerTeamId(m_data.id, id);
	else
		SetTeam(id, false);
}

bool qov_hero::IsFollowed() const { return m_data.ConvoyState != 0 || !m_followers.empty() || m_followPet; }

void qov_hero::setFollowVisible(bool visible) {
	// Only the visibility changes: the companions' own stopped state stays as it was.
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->setVisible(visible);
	for (qov_hero* follower : m_followers) follower->setVisible(visible);
	if (visible && Map()) Map()->SetCameraPos(Map()->Flip(position()));
}
