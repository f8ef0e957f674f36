#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "net/Replies.h"
#include "net/Team.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// Members walk behind their leader, except those who have stepped away (isAFK): they belong to the team and walk on their own.

using engine::Point;

static int IdOf(qov_hero* character) { return character->GetHeroData().id; }

qov_hero* GameMap::CharacterOf(int playerId) {
	if (playerId == MyHero().id) return GetHeroNode();
	HeroData* player = FindNear(playerId);
	return player ? CreateHero(*player) : nullptr;
}

void GameMap::PlaceCharacter(qov_hero* character, Point gridPoint) {
	character->setPosition(Flip(gridPoint));
	character->ClearFollowPath();
	if (character == GetHeroNode()) SetCameraPos(gridPoint);
}

void GameMap::SetAway(qov_hero* character, bool isAway) {
	character->SetAFK(isAway);
	if (character == GetHeroNode()) MyHero().isAFK = isAway;
	if (HeroData* player = FindNear(IdOf(character))) player->isAFK = isAway;
}

void GameMap::JoinTeam(qov_hero* leader, qov_hero* member, bool isAway) {
	if (isAway) {
		member->SetLeader(nullptr);
	} else {
		leader->SetLeader(nullptr); // nobody may walk behind himself
		leader->AddFollowHero(member);
		member->SetLeader(leader);
	}
	member->SetTeamId(IdOf(leader));
	SetAway(member, isAway); // last: a new team id can change it
	member->StartNow();
}

void GameMap::LeaveTeam(qov_hero* character) {
	character->SetTeamId(0);
	character->SetLeader(nullptr);
	SetAway(character, false);
}

void GameMap::FollowNobody(qov_hero* character, int newLeader, int oldLeader) {
	if (IdOf(character) == oldLeader) character->RemoveAllFollow();
	character->SetLeader(nullptr);
	character->SetTeamId(newLeader);
	SetAway(character, IdOf(character) != newLeader);
}

// Brings the characters in line with the players' team ids.
void GameMap::CheckTeamState(int leaderId) {
	const HeroData& me = MyHero();
	const HeroData* leader = FindPlayer(leaderId);
	qov_hero* character = leaderId > 0 && leader && leader->TeamId == leaderId ? CharacterOf(leaderId) : nullptr;
	if (!character) return;
	for (HeroData& player : m_near) {
		if (player.TeamId != leaderId || player.id == leaderId) continue;
		if (qov_hero* member = CreateHero(player)) JoinTeam(character, member, player.isAFK);
	}
	if (me.TeamId == leaderId && me.id != leaderId && GetHeroNode()) JoinTeam(character, GetHeroNode(), me.isAFK);
	character->SetTeamId(leaderId);
	character->StartNow();
}

void GameMap::setNearPlayerTeamId(int id, int teamId) {
	HeroData* player = FindNear(id);
	if (!player) return;
	player->isAFK = teamId != 0 && player->TeamId != 0 && player->TeamId != teamId;
	player->TeamId = teamId;
}

// ---- What the server tells

void GameMap::PlayerCreateTeam(int id) {
	if (qov_hero* character = CharacterOf(id)) {
		character->SetTeamId(id);
		SetAway(character, false);
	}
	if (id == MyHero().id) MsgDealMgr::QueryMyTeamInfo();
}

void GameMap::AddTeamPlayer(int leader, int member, bool isAFK) {
	HeroData& me = MyHero();
	if (leader == me.id || member == me.id) {
		me.isAFK = member == me.id && isAFK;
		DataMgr::GetInstance()->GetHero().SetMyTeamID(leader);
		if (qov_hero* hero = GetHeroNode()) {
			hero->StartNow();
			SetAway(hero, me.isAFK);
		}
	}
	qov_hero* first = CharacterOf(leader);
	qov_hero* second = first ? CharacterOf(member) : nullptr;
	if (second) {
		first->SetTeamId(leader);
		SetAway(first, false);
		JoinTeam(first, second, isAFK);
	}
	if (me.TeamId == leader) MsgDealMgr::QueryMyTeamInfo();
}

void GameMap::AddTeamPlayer(qov_Stream& body) {
	const auto read = [&] {
		HeroData player;
		player.id = int(body.ReadUInt());
		return player;
	};
	const auto readLooks = [&](HeroData& player) {
		player.face = body.ReadByte();
		player.name = body.ReadString();
		player.sex = body.ReadByte();
		player.professional = body.ReadByte();
	};
	const auto add = [this](HeroData&& player) {
		if (player.id > 0 && player.id != MyHero().id && !FindNear(player.id)) AddSingleNearPlayer(std::move(player));
	};
	HeroData leader = read();
	leader.posx = body.ReadWord();
	leader.posy = body.ReadWord();
	readLooks(leader);
	const auto addMember = [&](int) {
		HeroData member = read();
		readLooks(member);
		member.posx = leader.posx;
		member.posy = leader.posy;
		member.face = leader.face;
		member.TeamId = leader.id;
		add(std::move(member));
	};
	const int members = body.ReadByte();
	ReadList(body, members, addMember);
	ReadList(body, 1, addMember); // the one who has just joined
	add(std::move(leader));
}

void GameMap::PlayerLeaveTeam(int leader, int member, Point pos, int) {
	const HeroData& me = MyHero();
	qov_hero* hero = GetHeroNode();
	if (member == me.id || leader == me.id || (hero && hero->GetHeroData().TeamId == leader)) MsgDealMgr::QueryMyTeamInfo();
	if (leader == member) return EndTeam(leader, pos);

	qov_hero* leaving = CharacterOf(member);
	if (leaving && leaving->GetHeroData().TeamId == member) ChangeTeamLeader(leader, member);
	qov_hero* first = CharacterOf(leader);
	if (first) first->RemoveFollowById(member);
	if (!leaving || (!first && leaving != hero)) return;
	LeaveTeam(leaving);
	PlaceCharacter(leaving, pos);
	if (leaving == hero || (first == hero && first->GetFollowHero().size() == 1)) UpdataFollowPet();
}

void GameMap::EndTeam(int leader, Point pos) {
	const auto leave = [&](qov_hero* character) {
		if (IdOf(character) == leader) {
			for (qov_hero* follower : character->GetFollowHero()) LeaveTeam(follower);
			PlaceCharacter(character, pos);
		}
		character->RemoveAllFollow();
		LeaveTeam(character);
	};
	for (HeroData& player : m_near)
		if (player.id == leader || player.TeamId == leader)
			if (qov_hero* character = CreateHero(player)) leave(character);
	qov_hero* hero = GetHeroNode();
	if (!hero || (IdOf(hero) != leader && hero->GetHeroData().TeamId != leader)) return;
	leave(hero);
	UpdataFollowPet();
}

void GameMap::ChangeTeamLeader(int to, int from) {
	const HeroData& me = MyHero();
	if (from == -1) {
		const HeroData* player = FindPlayer(to);
		if (!player) return;
		from = player->TeamId;
	}
	if (to == from) return;
	if (me.TeamId == from) MsgDealMgr::QueryMyTeamInfo();
	qov_hero* next = CharacterOf(to);
	qov_hero* last = next ? CharacterOf(from) : nullptr;
	if (!last) return;
	const std::vector<qov_hero*> members = last->GetFollowHero();
	last->RemoveAllFollow();
	last->SetTeamId(to);
	next->SetTeamId(to);
	for (qov_hero* member : members) member->SetTeamId(to);
	next->SetLeader(nullptr);
}

void GameMap::PromoteTeamLeader(int to, int from) {
	const int team = MyHero().TeamId;
	if (to == from || (team != to && team != from)) return;
	MsgDealMgr::QueryMyTeamInfo();
	if (qov_hero* hero = GetHeroNode()) FollowNobody(hero, to, from);
}

void GameMap::MissTeamLeader(int to, int from, const std::vector<MemberPos>& members) {
	if (to == from || !GetHeroNode()) return;
	PromoteTeamLeader(to, from);
	const auto place = [&](qov_hero* character) {
		for (const MemberPos& member : members)
			if (member.id == IdOf(character)) PlaceCharacter(character, member.pos);
	};
	place(GetHeroNode());
	for (HeroData& player : m_near) {
		qov_hero* character = player.TeamId == from ? CreateHero(player) : nullptr;
		if (!character) continue;
		place(character);
		FollowNobody(character, to, from);
	}
}

void GameMap::AFKTeam(int leader, int member, Point, int) {
	HeroData& me = MyHero();
	CHero& heroes = DataMgr::GetInstance()->GetHero();
	if (member == me.id) {
		me.isAFK = true;
		heroes.UpdateTeamData(me.id, me, true);
	} else if (HeroData* player = leader == me.id ? FindNear(member) : nullptr) {
		player->isAFK = true;
		heroes.UpdateTeamData(member, *player, true);
	} else if (me.TeamId == leader) {
		MsgDealMgr::QueryMyTeamInfo();
	}
	qov_hero* away = CharacterOf(member);
	if (!away) return;
	if (qov_hero* first = CharacterOf(leader)) {
		first->RemoveFollowById(member);
		away->SetLeader(nullptr);
		away->SetTeamId(leader);
	}
	SetAway(away, true);
	if (member == me.id) UpdataFollowPet();
}
