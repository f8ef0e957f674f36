#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "net/Replies.h"
#include "net/social/Team.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// Which team a player is in stands in his record: SetTeam writes it, and UpdateCharacters brings the characters in line with it.
// Members walk behind their leader, except those who have stepped away (isAFK), those in a parade, and those whose leader is on
// another map.

using engine::Point;

bool GameMap::IsLed(const HeroData& player) { return player.IsTeam() && !player.IsLeader() && !player.isAFK && !isMarriageRole(player); }

const HeroData* GameMap::LeaderOf(const HeroData& player) {
	const HeroData* leader = IsLed(player) ? FindPlayer(player.TeamId) : nullptr;
	return leader && leader->IsLeader() ? leader : nullptr;
}

void GameMap::SetTeam(int playerId, int leaderId, bool isAway) {
	CHero& heroes = Heroes();
	HeroData* near = FindNear(playerId);
	if (near) KeepPlace(*near);
	for (HeroData* record : {near, FindPtrBy(&HeroData::id, playerId, heroes.team), playerId == heroes.myHero.id ? &heroes.myHero : nullptr}) {
		if (!record) continue;
		record->TeamId = leaderId;
		if (record == &heroes.myHero) heroes.SetMyTeamID(leaderId); // unless his level forbids it
		record->isAFK = isAway && record->IsTeam() && !record->IsLeader();
	}
}

// The server doesn't tell where a member is led. His record has to know when he stops.
void GameMap::KeepPlace(HeroData& player) {
	if (!IsLed(player)) return;
	const qov_hero* character = player.HeroNode;
	const HeroData* leader = FindPlayer(player.TeamId);
	if (!leader) return;
	const Point place = character && character->getLeader() ? Flip(character->position()) : Point{leader->posx, leader->posy};
	player.posx = place.x;
	player.posy = place.y;
}

// All who are in that team; to 0: it ends. They walk on their own until the server tells that they follow the new leader.
void GameMap::MoveTeam(int to, int from) {
	if (from <= 0 || to == from) return;
	for (const std::vector<HeroData>* players : {&m_near, &Heroes().team})
		for (const HeroData& player : *players)
			if (player.TeamId == from) SetTeam(player.id, to, true);
	if (MyHero().TeamId == from) SetTeam(MyHero().id, to, true);
	if (to > 0) SetTeam(to, to, false);
}

void GameMap::PlacePlayer(int playerId, Point gridPoint) {
	qov_hero* character = playerId == MyHero().id ? GetHeroNode() : nullptr;
	if (HeroData* player = FindNear(playerId)) {
		player->posx = gridPoint.x;
		player->posy = gridPoint.y;
		if (!character) character = player->HeroNode;
	}
	if (character) character->PlaceAt(Flip(gridPoint));
}

// ---- What the server tells. The list of the player's own team holds more than this, so he asks for it again.

void GameMap::PlayerCreateTeam(int id) {
	SetTeam(id, id, false);
	if (id == MyHero().id) MsgDealMgr::QueryMyTeamInfo();
	UpdateCharacters();
}

void GameMap::AddTeamPlayer(int leader, int member, bool isAFK) {
	SetTeam(leader, leader, false);
	SetTeam(member, leader, isAFK);
	if (MyHero().TeamId == leader) MsgDealMgr::QueryMyTeamInfo();
	UpdateCharacters();
}

void GameMap::AddTeamPlayer(qov_Stream& body) {
	const auto readLooks = [&](HeroData& player) {
		player.face = body.ReadByte();
		player.name = body.ReadString();
		player.sex = body.ReadByte();
		player.professional = body.ReadByte();
	};
	HeroData leader;
	const int leaderId = leader.id = leader.TeamId = int(body.ReadUInt());
	leader.posx = body.ReadWord();
	leader.posy = body.ReadWord();
	readLooks(leader);
	std::vector<HeroData> members;
	const auto readMember = [&](int) {
		HeroData& member = members.emplace_back();
		member.id = int(body.ReadUInt());
		readLooks(member);
	};
	const int count = body.ReadByte();
	ReadList(body, count, readMember);
	ReadList(body, 1, readMember); // the one who has just joined
	MeetMembers(std::move(members), leader);
	Meet(std::move(leader));
	SetTeam(leaderId, leaderId, false);
	if (MyHero().TeamId == leaderId) MsgDealMgr::QueryMyTeamInfo();
	UpdateCharacters();
}

void GameMap::PlayerLeaveTeam(int leader, int member, Point pos, int) {
	const int myTeam = MyHero().TeamId;
	const bool isMine = member == MyHero().id || myTeam == leader || myTeam == member;
	MoveTeam(leader == member ? 0 : leader, member); // he may have led it himself
	SetTeam(member, 0, false);
	if (!MyHero().IsTeam()) Heroes().team.clear();
	if (isMine) MsgDealMgr::QueryMyTeamInfo();
	UpdateCharacters();
	PlacePlayer(member, pos);
}

void GameMap::ChangeTeamLeader(int to, int from) {
	if (from == -1) {
		const HeroData* player = FindPlayer(to);
		if (!player) player = FindPtrBy(&HeroData::id, to, Heroes().team); // on another map
		if (!player) return;
		from = player->TeamId;
	}
	PromoteTeamLeader(to, from);
}

void GameMap::PromoteTeamLeader(int to, int from) {
	const int myTeam = MyHero().TeamId;
	if (to == from) return;
	if (myTeam != 0 && (myTeam == to || myTeam == from)) MsgDealMgr::QueryMyTeamInfo();
	MoveTeam(to, from);
	UpdateCharacters();
}

void GameMap::MissTeamLeader(int to, int from, const std::vector<MemberPos>& members) {
	if (to == from) return;
	PromoteTeamLeader(to, from);
	for (const MemberPos& member : members) PlacePlayer(member.id, member.pos);
}

void GameMap::AFKTeam(int leader, int member, Point, int) {
	SetTeam(member, leader, true);
	const HeroData& me = MyHero();
	if (me.TeamId == leader && me.id != leader && me.id != member) MsgDealMgr::QueryMyTeamInfo();
	UpdateCharacters();
}

void GameMap::UpdateMyTeam() {
	for (const HeroData& member : Heroes().team) SetTeam(member.id, member.TeamId, member.isAFK);
	UpdateCharacters();
}

void GameMap::setNearPlayerTeamId(int id, int teamId) {
	const HeroData* player = FindPlayer(id);
	if (!player) return;
	SetTeam(id, teamId, player->TeamId != 0 && player->TeamId != teamId);
	UpdateCharacters();
}
