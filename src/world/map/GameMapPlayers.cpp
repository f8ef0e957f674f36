/*
 * Keeps the records of the other players near the hero and brings their characters in line with
 * them. Server messages change the records in m_near; UpdateCharacters then decides who is seen,
 * builds characters and ties followers to their leaders. A record goes on changing while its
 * character is hidden or not yet built, and the character is dressed from it when it appears.
 * m_nearIndex gives each id its place in m_near, so the two must change together. The player
 * himself is not in the list; his record is MyHero(). Taps lead from a character to an escort
 * fight, a guild battle, a duel or the menu for a player.
 */
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/AskPlayer.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "engine/Director.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/activity/Escort.h"
#include "net/battle/Duels.h"
#include "net/social/GuildBattle.h"
#include "net/social/Team.h"
#include "net/world/Players.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>

using engine::Point;

static const int kTextGuildFight = 14601, kTextFight = 14602, kTextDisguise = 27767;
static const int kDisguiseShape = 31;
static const int kDuelPriority = -135;
static const float kNearHeight = 880; // characters are built before they can be seen

// ---- The list

int GameMap::GetNearPlayerIdx(int id) const {
	const auto found = m_nearIndex.find(id);
	return found == m_nearIndex.end() ? -1 : found->second;
}

// The pointer leads into m_near, so adding or removing a player can make it invalid. Keep the id
// instead and look it up again.
HeroData* GameMap::FindNear(int id) {
	const int index = GetNearPlayerIdx(id);
	return index < 0 ? nullptr : &m_near[size_t(index)];
}

HeroData* GameMap::FindPlayer(int id) { return id == MyHero().id ? &MyHero() : FindNear(id); }
qov_hero* GameMap::ShownCharacter(const HeroData& player) const { return player.id == MyHero().id ? GetHeroNode() : player.GetHeroNode(); }

// The id must not be in the list yet, which Meet checks: a second record would take over the index
// entry and leave the first out of reach by id.
void GameMap::AddSingleNearPlayer(HeroData&& player) {
	// Taken before the move, after which the parameter should no longer be read.
	const int id = player.id;
	m_nearIndex[id] = int(m_near.size());
	m_near.push_back(std::move(player));
	MsgDealMgr::QueryPlayerInfo(id);
}

void GameMap::RemoveNearPlayer(int index) {
	HeroData& player = m_near[size_t(index)];
	checkChangeMarriageLeader(player);
	if (qov_hero* character = player.HeroNode) character->removeFromParent();
	// Needs the id from the record, so it precedes the erase; afterwards the reference would stand
	// for the next player.
	m_nearIndex.erase(player.id);
	m_near.erase(m_near.begin() + index);
	// Later records have moved down by one: after removing index 2 of five, the former 3 and 4 are
	// entered as 2 and 3.
	for (size_t i = size_t(index); i < m_near.size(); ++i) m_nearIndex[m_near[i].id] = int(i);
}

void GameMap::ClearAllNearPlayer() {
	// A car that follows the player himself stays, since he isn't among those cleared.
	if (m_carLeader != MyHero().id) RemoveMarriageCar();
	for (HeroData& player : m_near)
		if (qov_hero* character = player.HeroNode) character->removeFromParent();
	m_near.clear();
	m_nearIndex.clear();
}

// ---- Messages

static void ReadPerson(qov_Stream& body, HeroData& player) {
	player.name = body.ReadString();
	player.sex = body.ReadByte();
	player.professional = body.ReadByte();
	player.level = body.ReadByte();
	player.FactionId = int(body.ReadUInt());
	player.FactionRankType = body.ReadByte();
	player.FactionName = body.ReadString();
	player.showFactionName = body.ReadByte();
	if (player.FactionId == 0) player.showFactionName = 0;
	if (!IsCrossServer()) return;
	player.serverId = int(body.ReadUInt());
	player.serverNum = int(body.ReadUInt());
}

// Unless he is known already.
void GameMap::Meet(HeroData&& player) {
	if (player.id > 0 && player.id != MyHero().id && !FindNear(player.id)) AddSingleNearPlayer(std::move(player));
}

// They come behind their leader. Who has stepped away is listed among them, and still walks on his own.
void GameMap::MeetMembers(std::vector<HeroData>&& members, const HeroData& leader) {
	for (HeroData& member : members) {
		const int id = member.id;
		member.posx = leader.posx;
		member.posy = leader.posy;
		member.face = leader.face;
		Meet(std::move(member));
		// Looked up again because the member has been moved from, and because Meet keeps the old
		// record of a player already known. It is that record which tells whether he has stepped
		// away.
		const HeroData* player = FindPlayer(id);
		SetTeam(id, leader.id, player && player->isAFK);
	}
}

// A player who is there, and the members who walk behind him.
void GameMap::OprNearTeamPlayer(qov_Stream& body, HeroData&& player) {
	const bool isLeader = body.ReadByte() == 1;
	player.TeamId = int(body.ReadUInt());
	if (isLeader) player.TeamId = player.id;
	// Someone listed on his own who belongs to a team without leading it must have stepped away.
	// Player 7 in team 3 is marked so; player 3, its leader, is not.
	player.isAFK = player.IsTeam() && !player.IsLeader();
	player.posx = body.ReadWord();
	player.posy = body.ReadWord();
	player.face = body.ReadByte();
	ReadPerson(body, player);
	// The count is read for any player, but entries are read only behind a leader.
	const int count = body.ReadByte();
	std::vector<HeroData> members;
	if (isLeader)
		ReadList(body, count, [&](int) {
			HeroData& member = members.emplace_back();
			member.id = int(body.ReadUInt());
			ReadPerson(body, member);
		});
	const HeroData& me = MyHero();
	// Meet passes over the player himself, so a change of his own team has to be taken from the
	// message here.
	if (player.id == me.id && player.IsTeam() && player.TeamId != me.TeamId) SetTeam(me.id, player.TeamId, player.isAFK);
	// The members copy their place from the leader, so they go first: Meet moves his record away.
	// As he isn't in m_near yet, the reference also outlasts the growth of the list.
	MeetMembers(std::move(members), player);
	Meet(std::move(player));
}

// Replaces the whole list, which is why it is cleared before reading. The player himself may be
// among the entries and can need his parade set up, although he isn't added.
void GameMap::DealMsgAllPlayerInfo(qov_Stream& body) {
	ClearAllNearPlayer();
	LeaveEndedParade();
	const HeroData& me = MyHero();
	const int count = body.ReadByte();
	ReadList(body, count, [&](int) {
		HeroData player;
		player.id = int(body.ReadUInt());
		if (player.id <= 0) return; // nothing follows
		if (player.id == me.id) {
			if (GetHeroNode() && isMarriageLeaderRole(me))
				AskMarriageCar(me);
			else if (GetHeroNode() && isMarriageRole(me))
				GetHeroNode()->setVisible(false);
		}
		OprNearTeamPlayer(body, std::move(player));
	});
	if (me.IsTeam() && !Heroes().IsTeam()) MsgDealMgr::QueryMyTeamInfo(); // from before the login
	UpdateCharacters();
}

void GameMap::DealMsgPlayerMoveUpdate(qov_Stream& body) {
	HeroData* player = FindNear(int(body.ReadUInt()));
	const Point to = ReadPoint(body);
	if (!player) return;
	if (qov_hero* character = player->HeroNode) character->AddMovePath(to);
	// The record takes the destination at once while the character is still walking there, so
	// tests of what is in view run ahead of what is drawn.
	player->posx = to.x;
	player->posy = to.y;
	if (isMarriageLeaderRole(*player)) syncMarriageFlowPosByLeader(*player);
}

void GameMap::DealMsgPlayerIOScence(qov_Stream& body) {
	const int id = int(body.ReadUInt());
	const bool comes = body.ReadByte() != 0;
	if (id <= 0 || id == MyHero().id) return;
	if (comes) {
		// He is known already, so the rest of the message is left unread.
		if (FindNear(id)) return;
		HeroData player;
		player.id = id;
		OprNearTeamPlayer(body, std::move(player));
		return UpdateCharacters();
	}
	// Backwards, because RemoveNearPlayer moves later records down. If leader 3 goes, member 7
	// behind him goes too, but a member who has stepped away stays.
	for (int i = int(m_near.size()) - 1; i >= 0; --i) { // his followers go with him
		const HeroData& player = m_near[size_t(i)];
		if (player.id == id || (player.TeamId == id && !player.isAFK)) RemoveNearPlayer(i);
	}
	UpdateCharacters();
}

void GameMap::DealMsgAdjustPlayerPos(qov_Stream& body) {
	const int id = int(body.ReadUInt());
	const Point to = ReadPoint(body);
	const int face = body.ReadByte();
	const auto put = [&](HeroData& player) {
		player.posx = to.x;
		player.posy = to.y;
		player.face = face;
	};
	if (id == m_player.id) {
		put(MyHero());
		// The player's place is held in two records, and both must agree.
		put(m_player);
		const bool isSeen = GetHeroNode() && !FindWindow<BattleLayer>();
		// A point of -1, -1 means that nothing is waiting. During a battle, or without a hero
		// node, the new place is stored instead of being shown.
		WorldStore().savedPos = isSeen ? Point{-1, -1} : to; // he is put there after the battle
		if (isSeen) PlaceHero(to);
	} else if (HeroData* player = FindNear(id)) {
		put(*player);
		PlacePlayer(id, to);
	}
}

// What a character looks like: all of it (message 34), or what can change (36).
void GameMap::ReadLooks(qov_Stream& body, HeroData& player, bool isFull) const {
	const auto number = [&] { return int(body.ReadUInt()); };
	if (isFull) player.name = body.ReadString();
	player.headFrame = number();
	player.headPic = number();
	number(); // two values that nothing uses
	number();
	if (isFull) body.ReadString();
	player.FactionId = number();
	player.FactionName = body.ReadString();
	player.FactionRankType = body.ReadByte();
	// The full form doesn't carry this flag, so the value from ReadPerson stands.
	if (!isFull) player.showFactionName = body.ReadByte();
	if (player.FactionId == 0) player.showFactionName = 0;
	player.masterName = body.ReadString();
	player.showMasterName = body.ReadByte();
	player.spouseName = body.ReadString();
	player.showSpouseName = body.ReadByte();
	player.jingJieName = body.ReadString();
	player.jingJieGrade = number();
	player.showJingJie = body.ReadByte();
	if (isFull) {
		player.zhanDouLi = number();
		player.sex = body.ReadByte();
		player.level = body.ReadByte();
		player.professional = body.ReadByte();
	}
	player.SetWeaponId(body.ReadWord());
	body.ReadByte();
	body.ReadWord();
	player.LightEffect = body.ReadByte();
	player.state = number();
	player.MedalId = body.ReadWord();
	player.ShenQiId = number();
	player.vipLevel = body.ReadByte();
	body.ReadWord();
	body.ReadByte();
	player.followPetId = body.ReadWord();
	// Name and quality are sent only with a pet. Reading them for id 0 would eat into the horse's
	// data.
	if (player.followPetId != 0) {
		player.followPetName = body.ReadString();
		player.followPetQuality = body.ReadByte();
	}
	MsgDealMgr::ReadHorseInUse(body, player);
	body.ReadByte();
	body.ReadByte();
	player.huoDongState = body.ReadByte();
	player.ConvoyState = body.ReadByte();
	player.ConvoyFollow.Quality = body.ReadByte();
	player.WingsId = body.ReadByte();
	if (IsCrossServer()) {
		player.serverId = number();
		player.serverNum = number();
	}
	player.TransformMonsterId = number();
	player.ShapeState = body.ReadByte();
	player.marriageState = body.ReadByte();
	player.marriageId1 = number();
	player.marriageId2 = number();
	player.footId = number();
	player.JieYiId = number();
	player.JieYiName = body.ReadString();
	player.showJieYiName = body.ReadByte();
	if (player.JieYiId == 0) player.showJieYiName = 0;
	body.ReadByte();
	player.hyMarriageState = body.ReadByte();
	player.hyMarriageId1 = number();
	player.hyMarriageId2 = number();
	// When both of these ids are set they take the place of the ordinary pair, so code that uses
	// marriageId1 and marriageId2 needn't tell the two cases apart.
	if (player.hyMarriageId1 > 0 && player.hyMarriageId2 > 0) {
		player.marriageId1 = player.hyMarriageId1;
		player.marriageId2 = player.hyMarriageId2;
	}
	player.isFeiShengModel = body.ReadByte() != 0;
	player.HuaHuanId = body.ReadByte();
}

void GameMap::DealMsgSinglePlayerInfo(qov_Stream& body) {
	HeroData* player = FindNear(int(body.ReadUInt()));
	if (!player) return;
	ReadLooks(body, *player, true);
	if (qov_hero* character = player->HeroNode) CheckSingleNearPlayer(*player, character);
}

void GameMap::DealMsgPlayerUpdateState(qov_Stream& body) {
	HeroData* player = FindNear(int(body.ReadUInt()));
	if (!player) return;
	ReadLooks(body, *player, false);
	qov_hero* character = player->HeroNode;
	if (!character) return;
	// Passed on even while he is hidden; the rest of his looks waits until UpdateCharacter shows
	// him again.
	character->setMarriageData(*player);
	if (!character->IsHidden()) CheckSingleNearPlayer(*player, character); // else when he is seen again
}

// ---- Characters

// In some scenes all players look alike, whatever they wear. False elsewhere.
static bool DressForScene(qov_hero* character, const HeroData& player) {
	switch (MySceneType()) {
	case CHero::kDisguised:
	case CHero::kDebate: character->SetTransformShape(true, kDisguiseShape, Str(kTextDisguise)); return true;
	case CHero::kFishing: character->SetFishingMode(player.huoDongState == 1); return true;
	case CHero::kFlyingFairies: character->SetTransformShape(player.IsFlyFaryState(), qov_hero::kFairyShape, ""); return true;
	}
	return false;
}

void GameMap::CreateHero(HeroData& player) {
	qov_hero* character = qov_hero::create(player);
	// The link stays null, and a later update tries again.
	if (!character) return;
	character->setPosition(Flip({player.posx, player.posy}));
	character->SetTapCallback({this, &GameMap::OnNearPlayerClick});
	// The order follows the map row, so a character with a larger posy is drawn in front of one
	// with a smaller.
	addChild(character, int(player.posy / kCellSize + 1));
	player.HeroNode = character;
}

// Dresses a character from the record. It is used both when new data arrives and when a hidden
// character comes back, so it has to set things anew, not build on what was there.
void GameMap::CheckSingleNearPlayer(const HeroData& player, qov_hero* character) {
	character->AddGuangHuan(player.HuaHuanId);
	character->UpdateFsModel(player);
	character->UpdateState(player.state);
	character->SetBattleState(player.state);
	if (!DressForScene(character, player)) {
		character->SetMedalType(player.MedalId);
		character->SetShenqiType(player.ShenQiId);
		character->SetVipLevel(player.vipLevel);
		character->SetRideHorse(player.Horse, player.HorseExInfo.UseIndex);
		character->AddPetFllow(player.followPetId, player.followPetName, player.followPetQuality);
		character->GetHeroData().TransformMonsterId = player.TransformMonsterId;
		character->UpdateShapeState(player.ShapeState);
		character->SetTransformShape(player.TransformMonsterId != 0, player.TransformMonsterId, "");
	}
	// From here on the settings apply in each scene, the disguised ones included.
	character->UpdateConvoy(player.ConvoyFollow, player.ConvoyState);
	character->UpdateTitleShow(player);
	character->setMarriageData(player);
	character->setFootId(player.footId);
	character->UpdateFishModel(player); // and all that it wears
}

static bool IsSeen(const HeroData& player) { return player.HeroNode && !player.HeroNode->IsHidden(); }

// Of those in view, who walk on their own: they share a limited number of places.
bool GameMap::MayBeSeen(const HeroData& player, int seen) const {
	if (player.IsTeam() && player.TeamId == MyHero().TeamId) return true;
	if (MySceneType() == CHero::kGuildBattle && !player.IsEnemyState()) return false;
	const int most = Heroes().MaxNearNum;
	return most > 0 && (seen < most || IsSeen(player) || player.ConvoyState != 0); // an escort is there to be robbed
}

// Brings the characters in line with the players' records: who is seen, and who walks behind whom. Building one takes time, so only
// the next of those in view gets his, and with him those who follow him.
void GameMap::UpdateCharacters(bool buildsNext) {
	qov_hero* hero = GetHeroNode();
	if (!hero) return;
	const HeroData &me = MyHero(), *myLeader = LeaderOf(me);
	const engine::Rect view(GetCameraLeftDownPoint(Flip(hero->position())), {engine::director().windowSize().width, kNearHeight});
	int seen = int(std::count_if(m_near.begin(), m_near.end(), IsSeen));
	// Leaders and single players come first, because the second loop shows a follower only if his
	// leader's character is shown. Neither loop may add or remove records, as myLeader points into
	// the list.
	for (HeroData& player : m_near) {
		if (LeaderOf(player)) continue;
		const bool isMyLeader = &player == myLeader, wasSeen = IsSeen(player);
		const bool isInView = isMyLeader || view.contains(Flip({player.posx, player.posy}));
		const bool isSeen = isInView && MayBeSeen(player, seen);
		// A player with a part in the parade is built even if the limit leaves him out of sight.
		const bool isNeeded = isSeen || (isInView && isMarriageRole(player)); // he carries the car
		// std::exchange hands out the one turn and takes it back. It stands last in the condition,
		// so the turn isn't spent on someone who already has a character or needs none, nor on the
		// player's own leader, who is built regardless.
		if (!player.HeroNode && isNeeded && (isMyLeader || std::exchange(buildsNext, false))) CreateHero(player);
		UpdateCharacter(player, nullptr, isInView, isSeen);
		// The difference is 1 for someone who has just appeared, -1 for someone who has gone and 0
		// otherwise, which keeps the count right for the next player.
		seen += IsSeen(player) - wasSeen;
	}
	for (HeroData& player : m_near) {
		const HeroData* leader = LeaderOf(player);
		if (!leader) continue;
		qov_hero* first = ShownCharacter(*leader);
		const bool isSeen = first && !first->IsHidden();
		if (!player.HeroNode && isSeen) CreateHero(player);
		UpdateCharacter(player, first, isSeen, isSeen);
	}

	qov_hero* first = myLeader ? ShownCharacter(*myLeader) : nullptr;
	// Asked before SetLeader below, so the hero is halted once, on joining, and not at each update
	// while he follows.
	if (first && !hero->getLeader()) { // from now on he goes where that one goes
		StopAutoFight();
		StopALL();
		StopHeroMove();
	}
	hero->SetTeam(me.TeamId, me.isAFK);
	hero->SetLeader(first);
	hero->ShowPet();
}

void GameMap::UpdateCharacter(HeroData& player, qov_hero* leader, bool isInView, bool isSeen) {
	if (qov_hero* character = player.HeroNode) {
		character->SetTeam(player.TeamId, player.isAFK);
		character->SetLeader(leader);
		if (!isSeen) {
			character->Stop();
		} else if (character->IsHidden()) {
			// A follower isn't put at his recorded place, since he goes by his leader.
			if (!leader) character->PlaceAt(Flip({player.posx, player.posy}));
			character->StartNow();
			CheckSingleNearPlayer(player, character); // what has changed meanwhile
		}
		if (isSeen) character->ShowPet();
		// Comes after the branch that brings him back into view, so that this has the last word.
		if (isMarriageRole(player)) character->setVisible(false); // the car stands for him
	}
	if (isMarriageLeaderRole(player) && !isMarriageLeaderRole(MyHero())) ShowMarriageCar(player, isInView); // there is one car, his own first
}

void GameMap::OnNearPlayerUpdate() {
	if (GetHeroNode() && isMarriageLeaderRole(MyHero())) ShowMarriageCar(MyHero(), true); // he may have logged in during his parade
	// This call lets one more character be built, so a crowd fills in over several updates.
	UpdateCharacters(true);
}

// True for the two scenes in which HidePlayersAsSet disregards the player's setting.
bool GameMap::CanHideNearPlayer() const { return MySceneType() == CHero::kDisguised || MySceneType() == CHero::kFlyingFairies; }

void GameMap::StopNearPleayerShow(bool hide) {
	// Hiding passes -1 in place of the scene type from which the limit is otherwise chosen.
	Heroes().SetMaxNearNumByMap(hide ? -1 : MySceneType());
	UpdateCharacters();
}

void GameMap::HidePlayersAsSet() {
	constexpr int kHide = 1;
	// With the setting on, a disguised scene still gives !true, so nobody is hidden; an ordinary
	// scene gives true and hides them.
	StopNearPleayerShow(!CanHideNearPlayer() && WorldStore().settings[CWorld::kSettingHidePlayers] == kHide);
}

void GameMap::setMyHeroAndFollowVisible(bool visible) {
	qov_hero* hero = GetHeroNode();
	if (!hero) return;
	hero->setVisible(visible);
	hero->setFollowVisible(visible);
}

// ---- Taps

void GameMap::OnNearPlayerClick(engine::Node* node) {
	auto* character = dynamic_cast<qov_hero*>(node);
	if (!character || isMarriageRole(MyHero())) return;
	// Must run while m_selected still names the previous player, whose mark it removes.
	clearSelNearPlayer();
	const HeroData& player = character->GetHeroData();
	// Set before the branches below, because the escort callbacks fall back to it when the
	// question no longer leads to a player on escort.
	m_selected = player.id;
	if (player.ConvoyState == HeroData::kBeastEscort) return MsgDealMgr::QueryConvoyFight(player.id);
	if (player.ConvoyState == HeroData::kMineEscort) return MsgDealMgr::QueryConvoyGoldFight(player.id);

	const int sceneType = MySceneType();
	if (player.IsEnemyState()) {
		// A team that walks together is attacked through its leader. Player 7 in team 3 gives
		// target 3; if he has stepped away or has no team, the target is 7 himself.
		if (sceneType == CHero::kGuildBattle) return MsgDealMgr::QueryFactionBattle(player.TeamId > 0 && !player.isAFK ? player.TeamId : player.id, GuildBattleOp::kAttack);
		const std::string name = PlainText(player.name), guild = PlainText(player.FactionName);
		const std::string question = guild.empty() ? Str(kTextFight, name, player.level) : Str(kTextGuildFight, guild, name, player.level);
		if (DialogOKCancel* dialog = AskAbout(player.id, question, {this, &GameMap::OnFactionZonePKCallBack})) dialog->SetPriority(kDuelPriority);
		return;
	}
	// In these scenes the tap is remembered in m_selected, but it opens no menu and sets no mark.
	if (sceneType == CHero::kFlyingFairies || sceneType == CHero::kDisguised || sceneType == CHero::kDebate || sceneType == CHero::kArena) return;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CreateNearPlayerShow(player);
	character->SetIsChoose(true);
}

void GameMap::OnFactionZonePKCallBack(engine::Node* dialog) {
	// If PlayerOf finds no id, the dialog's z order is taken as the player's id.
	const int player = PlayerOf(dialog), target = player != 0 || !dialog ? player : dialog->z();
	if (IsCrossServer() && MySceneType() == CHero::kServerGuildBattle)
		MsgDealMgr::QueryFactionBattle(target, GuildBattleOp::kCrossAttack);
	else
		MsgDealMgr::QueryFactionZonePK(target);
}

void GameMap::clearSelNearPlayer() {
	// Zero stands for nobody. The player may have left since the tap, or have no character, so
	// both are checked before the mark is removed.
	const HeroData* player = m_selected == 0 ? nullptr : FindNear(m_selected);
	if (player && player->HeroNode) player->HeroNode->SetIsChoose(false);
	m_selected = 0;
}
