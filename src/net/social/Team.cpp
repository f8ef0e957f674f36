/*
 * Sends the player's team requests and reads the two messages that come back: Msg::kTeam for the
 * player's own team and the team finder, Msg::kTeamUpdate for team changes among the players on
 * the map. A request starts with its op byte, and DealMsgTeamInfo reads the same kind of byte to
 * choose a reader for the rest of the body. The readers fill the CHero store first, and the
 * windows are refreshed from it afterwards. The body is read strictly in sequence, so even unused
 * fields have to be consumed in their place.
 */
#include "net/social/Team.h"
#include "control/Page.h"
#include "data/Lists.h"
#include "data/PetDataMgr.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/tracker/TeamTracker.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "gameUI/social/team/QuickTeamPage.h"
#include "gameUI/social/team/TeamFormationPage.h"
#include "gameUI/social/team/TeamLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

enum {
	kTextTeamCreated = 11604,
	kTextCalledJustNow = 18801,
	kTextNotHere = 21400,
};
static const int64_t kCallPause = 3000; // milliseconds

// Shows the tip itself when it refuses, so a caller needs no message of its own and shouldn't ask
// just to find out.
bool CanTeamHere() {
	if (MySceneType() != CHero::kArena) return true;
	Tip(kTextNotHere);
	return false;
}

namespace MsgDealMgr {

static void Send(int op) { Request(Msg::kTeam).Byte(op).Send(); }
static void Send(int op, int playerId) { Request(Msg::kTeam).Byte(op).UInt(playerId).Send(); }
// The answer goes out before the player's id, the other way round from the parameters.
static void SendAnswer(int op, int playerId, int answer) { Request(Msg::kTeam).Byte(op).Byte(answer).UInt(playerId).Send(); }

// ---- Members

void QueryCreateTeam() {
	if (CanTeamHere()) Send(TeamOp::kCreate);
}
void QueryApplyTeam(int playerId) {
	if (CanTeamHere()) Send(TeamOp::kApply, playerId);
}
// Has no scene check, so an applicant can be answered from an arena too.
void AccpetPlayerTeam(int playerId, int answer) { SendAnswer(TeamOp::kAnswerApplication, playerId, answer); }
void QueryTeamInvite(int playerId) {
	if (CanTeamHere()) Send(TeamOp::kInvite, playerId);
}
void AccpetJoinTeam(int playerId, int answer) {
	if (CanTeamHere()) SendAnswer(TeamOp::kAnswerInvitation, playerId, answer);
}
void QueryLeaveTeam() { Send(TeamOp::kLeave); }
void QueryExpelTeam(int playerId) { Send(TeamOp::kExpel, playerId); }
void QueryTeamLeader(int playerId) { Send(TeamOp::kMakeLeader, playerId); }
void QueryAFKTeam() { Send(TeamOp::kStepAway); }
void QueryBackTeam() {
	if (CanTeamHere()) Send(TeamOp::kComeBack);
}

void QueryCallBackTeam() {
	// Starting one pause below zero lets the first call through even if the clock still stands at
	// 0: 0 - (-3000) is 3000, which is not less than the pause.
	static int64_t last = -kCallPause;
	int64_t now = engine::steadyMilliseconds();
	if (now - last < kCallPause) return Tip(kTextCalledJustNow);
	// Moves on only when a call is really sent, so impatient tapping doesn't lengthen the wait.
	// After a call at 10000, one at 12999 gets the tip and one at 13000 goes out.
	last = now;
	Send(TeamOp::kCallBack);
}

// ---- Data

void QueryMyTeamInfo() { Send(TeamOp::kInfo); }
void QueryMyTeamFormation() { Send(TeamOp::kFormation); }
void QueryUpdateTeamFormation() { Send(TeamOp::kSaveFormation); }
void QueryReorderTeam() { QueryUpdateTeamFormation(); }

// ---- Team finder

void QueryPublishTeam(int op, int kind, int playerId) { Request(Msg::kTeam).Byte(op).Byte(kind).UInt(playerId).Send(); }
void QueryTeamList(int kind, int count, int from) { Request(Msg::kTeam).Byte(TeamOp::kList).Byte(kind).Byte(count).Word(from).Send(); }
void QueryQuickTeam(int kind, int row) { Request(Msg::kTeam).Byte(TeamOp::kJoinListed).Byte(kind).UInt(row).Send(); }
void QueryQuickTeam(int kind) { Request(Msg::kTeam).Byte(TeamOp::kJoinAny).Byte(kind).Send(); }

// Looks under the one tag the pages of the team window share; callers take null to mean that this
// page isn't the one shown.
template <class Page> static Page* ShownPage() { return FindChild<Page>(FindWindow<TeamLayer>(), TeamLayer::kPageTag); }

// ---- Records. What the small numbers of pets, requests and listed teams mean is taken from what the windows show.

static void ReadServer(qov_Stream& body, HeroData& hero) {
	// The two server numbers are in the body only in cross-server play. Reading them otherwise
	// would shift every field that follows.
	if (!IsCrossServer()) return;
	hero.serverId = int(body.ReadUInt());
	hero.serverNum = int(body.ReadUInt());
}

static PetData ReadPet(qov_Stream& body, int kind) {
	PetData pet;
	// The lookup fills the whole record from the pet's kind, so it has to come before the fields
	// from the body, which replace part of it.
	PetDataMgr::GetInstance()->FindPetDataById(kind, &pet);
	pet.name = body.ReadString();
	pet.Property.qualityStar = body.ReadByte();
	pet.Property.avoluteStar = body.ReadByte();
	pet.Property.level = body.ReadByte();
	return pet;
}

static HeroData ReadMember(qov_Stream& body) {
	HeroData member;
	member.id = int(body.ReadUInt());
	// An id of 0 is the entire record; reading on would eat into the next one.
	if (member.id == 0) return member;
	// Here 0 means away. In ReadPlace it is the other way round: there a number above 0 means
	// away.
	member.isAFK = body.ReadByte() == 0;
	member.name = body.ReadString();
	member.level = body.ReadByte();
	member.professional = body.ReadByte();
	member.sex = body.ReadByte();
	member.zhanDouLi = int(body.ReadUInt());
	body.ReadWord();
	ReadServer(body, member);
	body.ReadUInt();
	member.SetWeaponId(HeroData::kAnyWeapon);
	// Kind 0 stands for no pet, and then no pet fields follow.
	if (const int petKind = body.ReadWord()) {
		member.VecFightPet.push_back(ReadPet(body, petKind));
		// Read here and not in ReadPet, because the places of a formation use ReadPet too and
		// don't carry this number.
		member.VecFightPet.back().Property.zhandouli = int(body.ReadUInt());
	}
	return member;
}

// False for an empty place.
static bool ReadPlace(qov_Stream& body, TeamFormation& place) {
	place.pos = body.ReadByte();
	place.kind = body.ReadByte();
	if (place.kind == TeamFormation::kHero) {
		HeroData& hero = place.hero;
		hero.id = int(body.ReadUInt());
		// An empty hero place ends after its id, so nothing else may be read for it.
		if (hero.id <= 0) return false;
		hero.isAFK = body.ReadUInt() > 0;
		hero.name = body.ReadString();
		hero.professional = body.ReadByte();
		hero.sex = body.ReadByte();
		hero.level = body.ReadByte();
		ReadServer(body, hero);
		body.ReadUInt();
		hero.face = place.pos;
		hero.SetWeaponId(HeroData::kAnyWeapon);
		return true;
	}
	// A place that is neither hero nor pet has no further fields and counts as empty, just like a
	// pet of kind 0.
	const int petKind = place.kind == TeamFormation::kPet ? body.ReadWord() : 0;
	if (petKind == 0) return false;
	// The flag precedes the pet's own fields, but can be applied only after ReadPet has returned a
	// fresh record.
	const bool fights = body.ReadUInt() > 0;
	place.pet = ReadPet(body, petKind);
	place.pet.state = fights ? PetData::kFight : 0;
	place.pet.pos = 0;
	return true;
}

// ---- The player's team

static void DealRequest(qov_Stream& body) {
	BrifHeroInfo player;
	player.id = int(body.ReadUInt());
	player.name = body.ReadString();
	player.profession = body.ReadByte();
	player.sex = body.ReadByte();
	player.level = body.ReadByte();
	Heroes().UpdateApplayList(player, false);
	BangPaiInvitedLayer::Update(BangPaiInvitedLayer::kTeams);
}

static void DropRequests() {
	Heroes().applications.clear();
	BangPaiInvitedLayer::Update(BangPaiInvitedLayer::kTeams);
}

// Keeps the hero's target, the published flag and the target of each member in step. It reaches
// just the members now in the store, so it has to run after the team is rebuilt.
static void SetTarget(int target) {
	CHero& store = Heroes();
	store.myHero.teamTarget = target;
	store.isTeamPublished = target != HeroData::kNotPublished;
	for (HeroData& member : store.team) member.teamTarget = target;
}

static void DealMembers(qov_Stream& body) {
	CHero& store = Heroes();
	const int target = body.ReadByte();
	int leader = 0;
	store.team.clear();
	ReadList(body, body.ReadByte(), [&](int index) {
		HeroData member = ReadMember(body);
		// The first member is the leader, and his id serves as the team's id. Members 501, 502,
		// 503 all get TeamId 501; an empty list leaves 0, which ShowTeam takes as no team.
		if (index == 0) leader = member.id;
		member.TeamId = leader;
		store.UpdateTeamData(member.id, member, true);
	});
	// Null when the hero isn't in the list, and then he doesn't count as away.
	const HeroData* me = FindPtrBy(&HeroData::id, store.myHero.id, store.team);
	store.SetMyTeamID(leader);
	store.myHero.isAFK = me && me->isAFK;
	if (GameMap* map = FindWindow<GameMap>()) map->UpdateMyTeam();
	SetTarget(target);
	// The formation on the open page may no longer fit the new members, so it is asked for again;
	// DealFormation takes the reply.
	if (ShownPage<TeamFormationPage>()) QueryMyTeamFormation();
}

static void DealFormation(qov_Stream& body) {
	std::vector<TeamFormation>& formation = Heroes().formation;
	formation.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		// Each place is read straight into the vector and taken out again if it is empty. Of three
		// places with the middle one empty two remain, so an index isn't a place number: use pos.
		if (!ReadPlace(body, formation.emplace_back())) formation.pop_back();
	});
}

// ---- The finder

static void DealPublication(qov_Stream& body, bool isPublished) {
	const int target = body.ReadByte();
	body.ReadUInt(); // the leader
	// Target and leader come before the result and are read even for a refusal, which then leaves
	// the store as it was.
	if (ReadResultAndTip(body) != Result::kDone) return;
	SetTarget(isPublished ? target : HeroData::kNotPublished);
	// After a withdrawal the pointer stays null, so the finder isn't opened.
	if (TeamLayer* window = isPublished ? FindWindow<TeamLayer>() : nullptr) window->ShowFinder(target);
}

static void DealListedTeams(qov_Stream& body) {
	std::vector<BrifHeroInfo>& teams = Heroes().publishedTeams;
	// The store holds just the batch of this reply, not the whole list; that is why the page is
	// told the start separately.
	teams.clear();
	const int target = body.ReadByte();
	const int start = body.ReadWord();
	ReadList(body, body.ReadByte(), [&](int) {
		BrifHeroInfo& team = teams.emplace_back();
		team.type = target;
		team.id = int(body.ReadUInt());
		team.name = body.ReadString();
		team.profession = body.ReadByte();
		team.level = body.ReadByte();
		team.memberNum = body.ReadByte();
		if (IsCrossServer()) team.serverId = int(body.ReadUInt());
	});
	if (QuickTeamPage* page = ShownPage<QuickTeamPage>()) page->SetStart(start);
}

static void DealMatch(qov_Stream& body) {
	body.ReadByte(); // the target
	// A match closes the team window. Otherwise the listed teams are dropped, and the refresh at
	// the end of DealMsgTeamInfo shows the window without them.
	if (ReadResult(body))
		RemoveWindow<TeamLayer>();
	else
		Heroes().publishedTeams.clear();
}

static void ShowTeam() {
	TeamTracker::UpdateAll();
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->SetTeamBtnVisible(MyHero().TeamId != 0);
}

void DealMsgTeamInfo(qov_Stream& body) {
	if (!InGameLayer()) return;
	const int op = body.ReadByte();
	switch (op) {
	case TeamOp::kCreate:
		if (GameMap* map = FindWindow<GameMap>()) map->PlayerCreateTeam(int(body.ReadUInt()));
		Tip(kTextTeamCreated);
		break;
	// These ops send an answer when they go out; coming in, they bring the player whose request is
	// to be listed. Both have the same layout.
	case TeamOp::kAnswerApplication:
	case TeamOp::kAnswerInvitation: DealRequest(body); break;
	case TeamOp::kInfo:
		if (ReadResult(body)) DealMembers(body);
		break;
	case TeamOp::kFormation:
		if (ReadResult(body)) DealFormation(body);
		break;
	case TeamOp::kSaveFormation: ReadResult(body); break;
	case TeamOp::kRequestsVoid:
		if (ReadResult(body)) DropRequests();
		break;
	case TeamOp::kPublish:
	case TeamOp::kWithdraw: DealPublication(body, op == TeamOp::kPublish); break;
	case TeamOp::kList: DealListedTeams(body); break;
	case TeamOp::kJoinAny: DealMatch(body); break;
	}
	// Relies on the order of the TeamOp numbers: from kInfo (16) on, replies change what the
	// window shows. kRequestsVoid (19) is left out, as DropRequests updates its own window. The
	// window is looked up only now because DealMatch may have removed it.
	if (TeamLayer* window = FindWindow<TeamLayer>(); window && op >= TeamOp::kInfo && op != TeamOp::kRequestsVoid) window->UpdateNowLayer();
	ShowTeam();
}

// ---- Teams on the map

static engine::Point ReadStand(qov_Stream& body) {
	const float x = body.ReadWord(), y = body.ReadWord();
	body.ReadByte(); // where he faces
	return {x, y};
}

static void ChangeTeam(GameMap& map, qov_Stream& body) {
	const auto readId = [&] { return int(body.ReadUInt()); };
	const int change = body.ReadByte();
	// This change has a layout of its own, so the body is handed over before the leader's id is
	// read.
	if (change == TeamChange::kJoinedUnknown) return map.AddTeamPlayer(body);
	const int leader = readId();
	// Changes that carry just the leader's id end in this switch; the rest go on to read a
	// member's id. A new change belongs in the switch that matches its fields.
	switch (change) {
	case TeamChange::kCreated: return map.PlayerCreateTeam(leader);
	// The team ends by its leader leaving it, hence his id twice.
	case TeamChange::kEnded: return map.PlayerLeaveTeam(leader, leader, ReadStand(body), 0);
	case TeamChange::kNewLeader: return map.ChangeTeamLeader(leader, -1);
	}
	const int member = readId();
	switch (change) {
	case TeamChange::kJoined:
	case TeamChange::kCameBack:
	case TeamChange::kJoinedAway: return map.AddTeamPlayer(leader, member, change == TeamChange::kJoinedAway);
	case TeamChange::kLeft: return map.PlayerLeaveTeam(leader, member, ReadStand(body), 0);
	// Takes the member first and then the leader, unlike the calls around it.
	case TeamChange::kPromoted: return map.PromoteTeamLeader(member, leader);
	case TeamChange::kSteppedAway:
		map.AFKTeam(leader, member, ReadStand(body), 0);
		// Steps away in other teams reach this code too, but don't concern the window.
		if (TeamLayer* window = FindWindow<TeamLayer>(); window && leader == MyHero().TeamId) window->UpdateNowLayer();
		break;
	case TeamChange::kLeaderLost: {
		std::vector<GameMap::MemberPos> members;
		// Values in braces are evaluated from left to right, so the id is read before the
		// position. As arguments of an ordinary call they would have no fixed order.
		ReadList(body, body.ReadByte(), [&](int) { members.push_back({readId(), ReadStand(body)}); });
		return map.MissTeamLeader(member, leader, members);
	}
	}
}

void DealMsgUpdateTeam(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	ChangeTeam(*map, body);
	ShowTeam();
}

static const Replies kTeam{{Msg::kTeam, DealMsgTeamInfo}, {Msg::kTeamUpdate, DealMsgUpdateTeam}};

}
