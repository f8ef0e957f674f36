#include "world/characters/qov_hero.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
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
	if (!m_isHidden) Count(true);
	if (m_isHidden && !isVisible()) Rest();
	setFootId(m_data.footId);
	ShowConvoy();
}

void qov_hero::exit() {
	Unlink();
	Count(false);
	RemoveCompanion(m_followPet);
	RemoveCompanion(m_convoyCart);
	cleanFootPrint();
	Node::exit();
}

void qov_hero::Unlink() {
	SetLeader(nullptr);
	for (qov_hero* follower : m_followers) follower->m_leader = nullptr;
	m_followers.clear();
}

bool qov_hero::touchBegan(const Touch& touch) {
	if (IsMine() || !kTapArea.contains(toNode(touch.location))) return false;
	m_tapped(this);
	return true;
}

// ---- Showing

static CHero& Heroes() { return DataMgr::GetInstance()->GetHero(); }

void qov_hero::Count(bool shown) {
	if (shown == m_isCounted || IsMine()) return;
	m_isCounted = shown;
	int& number = DataMgr::GetInstance()->GetWorld().shownHeroNum;
	number = std::max(number + (shown ? 1 : -1), 0); // a new scene begins at 0
}

void qov_hero::Start() {
	const bool isTeamMate = m_data.IsTeam() && m_data.TeamId == MyHero().TeamId;
	if (!m_isHidden || DataMgr::GetInstance()->GetWorld().shownHeroNum >= Heroes().MaxNearNum) return;
	if (m_data.IsTeam() && !m_data.IsLeader() && !m_data.isAFK) return; // its leader shows it
	if (MySceneType() == CHero::kGuildBattle && !m_data.IsEnemyState() && !isTeamMate) return; // only enemies and the own team
	StartNow();
}

void qov_hero::StartNow() {
	if (!m_isHidden) return;
	m_isHidden = m_isResting = false;
	setVisible(true);
	if (Map()) Count(true);
	PlayBody();
	for (qov_hero* follower : m_followers) follower->StartNow();
	if (m_followPet) m_followPet->Start();
}

void qov_hero::Stop() {
	if (m_isHidden || (m_data.IsTeam() && m_data.TeamId == MyHero().TeamId)) return;
	for (qov_hero* follower : m_followers) follower->Stop();
	m_isHidden = true;
	setVisible(false);
	Count(false);
	Rest();
	if (m_followPet) m_followPet->Stop();
}

// Nobody sees it: its pictures stand still.
void qov_hero::Rest() {
	m_isResting = true;
	if (UrvaAnim* body = GetHeroNode()) body->stop();
	for (const MountLayer& layer : m_mount) layer.node->stop();
}

// ---- Team

void qov_hero::SetLeader(qov_hero* leader) {
	if (leader == this) return;
	if (m_leader && m_leader != leader) {
		auto& others = m_leader->m_followers;
		others.erase(std::remove(others.begin(), others.end(), this), others.end());
	}
	m_leader = leader;
	if (!leader) return;
	RemoveCompanion(m_followPet);
	if (IsMine()) leader->StartNow();
}

void qov_hero::SetTeamId(int id) {
	m_data.TeamId = id;
	if (IsMine())
		Heroes().SetMyTeamID(id);
	else if (GameMap* map = FindWindow<GameMap>())
		map->setNearPlayerTeamId(m_data.id, id);
	UpdateLeaderMark();
}

void qov_hero::AddFollowHero(qov_hero* member) {
	if (!member || member == this || IsFollow(member->m_data.id)) return;
	if (IsMine()) member->StartNow();
	SetLeader(nullptr); // who leads follows nobody: they would walk after each other for ever
	member->SetLeader(this);
	m_followers.push_back(member);
	RemoveCompanion(m_followPet);
	const size_t back = 2 * m_followers.size();
	member->setPosition(HasTrail(back) ? Behind(back) : position());
	if (member->IsMine() && Map()) Map()->SetCameraPos(Map()->Flip(member->position()));
	if (!m_isHidden) member->StartNow();
}

void qov_hero::RemoveAllFollow() {
	while (!m_followers.empty()) RemoveFollowById(m_followers.back()->m_data.id);
}

void qov_hero::RemoveFollowById(int id) {
	const auto found = std::find_if(m_followers.begin(), m_followers.end(), [id](const qov_hero* one) { return one->m_data.id == id; });
	if (found == m_followers.end()) return;
	qov_hero* member = *found;
	m_followers.erase(found);
	member->m_leader = nullptr;
	member->SetTeamId(0);
}

bool qov_hero::IsFollow(int id) const {
	return std::any_of(m_followers.begin(), m_followers.end(), [id](const qov_hero* one) { return one->m_data.id == id; });
}

bool qov_hero::IsFollowed() const { return m_data.ConvoyState != 0 || !m_followers.empty() || m_followPet; }

void qov_hero::setFollowVisible(bool visible) {
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->setVisible(visible);
	for (size_t i = 0; i < m_followers.size(); ++i)
		if (HasTrail(3 * (i + 1))) m_followers[i]->setVisible(visible);
	if (visible && Map()) Map()->SetCameraPos(Map()->Flip(position()));
}
