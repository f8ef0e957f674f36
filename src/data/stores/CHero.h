#pragma once
#include "data/records/Hero.h"
#include "data/records/JieYi.h"
#include "data/records/JingJie.h"
#include "data/records/ShenQi.h"
#include "data/records/Team.h"
#include <vector>

// The player's own hero and all that hangs on it.
class CHero { // tolua_export
public:
	static constexpr int kTeamSize = 3;
	enum SceneKind { // those between have no name
		kUnknown = -1, // it may be a dungeon, too
		kOrdinary = 0,
		kDungeon = 2,
		kFishing = 3,
		kDisguised = 4, // nobody shows who he is
		kLocked = 5, // can't be left by a button
		kArena = 6,
		kGuildManor = 7,
		kGuildBattleLobby = 8,
		kGuildBattle = 9,
		kTower = 10,
		kTrial = 11,
		kFlyingFairies = 12,
		kServerWar = 13, // players of several servers, as in the field and the guild battle below
		kDebate = 14,
		kTournament = 15,
		kServerField = 16,
		kServerGuildBattleLobby = 17,
		kServerGuildBattle = 18,
		kAprilFool = 22,
		kHomeYard = 23,
		kHomeRoom = 24,
		kContest = 25
	};

	HeroData renShenGuoHero; // the rival of the ginseng-fruit event
	HeroData otherHero; // the player looked at last
	HeroData myHero;
	std::vector<MedalInfo> medals;
	std::vector<SkillDetail> skills;
	std::vector<HeroData> team; // the player included; an entry with id 0 is an empty place
	std::vector<TeamFormation> formation;
	std::vector<BrifHeroInfo> applications; // to the player's team, and invitations to others; one of a player
	std::vector<BrifHeroInfo> publishedTeams; // of the team finder
	VIPDataInfo vip;
	ConvoyData yunShou; // the escort task
	EscortProgress escort;
	bool isJustCreated = false; // the hero, since this login
	bool isTeamPublished = false;
	int powerUpdate = 0; // last change of the fight power, until it is shown
	std::vector<ServerHorseList> serverHorses;
	std::vector<ServerShenQiList> serverShenQis;
	std::vector<ServerChiBang> serverChiBangs;
	JingJieInfo jingJie;
	std::vector<JieYiMemberInfo> jieYiTeam;
	int sceneType = 0; // SceneKind; an unknown scene keeps the last one
	int MaxNearNum = 20; // other players drawn at most

	bool IsTeam() const; // tolua_export
	int GetTeamerNum() const; // tolua_export
	bool TeamFull() const; // tolua_export
	HeroData& GetTeamLeader(); // tolua_export copied
	bool IsLeader(); // tolua_export
	int GetTeamLevel() const; // tolua_export
	void UpdateTeam(int teamId, int unused = 0); // tolua_export
	void UpdateTeamData(int id, const HeroData& hero, bool add); // tolua_export
	void SortTeam(std::vector<HeroData>& list) const; // tolua_export
	// 0 instead while the level locks the feature.
	void SetMyTeamID(int id); // tolua_export
	void UpdateApplayList(const BrifHeroInfo& entry, bool clear); // tolua_export

	SkillDetail* GetSkillDetailById(int id); // tolua_export copied
	void SortMedalList(); // tolua_export

	int FindHorse(int id) const; // tolua_export
	// In the catalogue, as the hero's record has them; so also the wings. Of a mount that wasn't his before, the catalogue may know more.
	void KeepOwnedHorses(const std::vector<HorseData>& before);
	void UpdateHorseGetState(int id); // one is his from now on // tolua_export
	void SortHorseList(); // tolua_export
	int GetHorsePower(int id, int level, int mode) const; // tolua_export
	int FindChiBang(int id) const; // tolua_export
	void KeepOwnedChiBangs();
	void UpdateChiBangGetState(int id); // tolua_export
	void SortChiBangList(); // tolua_export
	int GetBattlePowerByServerChiBang(const ServerChiBang& wing) const; // tolua_export

	bool IsJingJieCanUpgrate() const; // tolua_export
	bool IsInSpaicialScene(); // tolua_export
	void SetMaxNearNumByMap(int mapId) { MaxNearNum = mapId == -1 ? 0 : 20; } // tolua_export
	void UpdateMyJieYiZhanDuiData(...) {} // tolua_export

	HeroData& GetRenShenGuoOtherHeroInfo() { return renShenGuoHero; } // tolua_export
	HeroData& GetOtherHeroInfo() { return otherHero; } // tolua_export
	HeroData& GetMyHeroInfo() { return myHero; } // tolua_export
	HeroData GetMyHeroInfoCopy() const { return myHero; } // tolua_export
	HorseOthInf GetMyHorseExInfoCopy() const { return myHero.HorseExInfo; } // tolua_export
	int GetMyId() const { return myHero.id; } // tolua_export
	int GetMyLevel() const { return myHero.level; } // tolua_export
	int GetPacSize() const { return myHero.PackageOpenNum; } // tolua_export
	std::vector<MedalInfo>& GetMedalList() { return medals; } // tolua_export
	std::vector<SkillDetail>& GetHeroSkills() { return skills; } // tolua_export
	std::vector<HeroData>& GetMyTeam(); // with the player's own values as they are now // tolua_export
	std::vector<TeamFormation>& GetMyTeamFormation() { return formation; } // tolua_export
	std::vector<BrifHeroInfo>& GetApplayList() { return applications; } // tolua_export
	std::vector<BrifHeroInfo>& GetPublishTeamList() { return publishedTeams; } // tolua_export
	VIPDataInfo& GetMyVIPInfo() { return vip; } // tolua_export
	ConvoyData& GetYunShouData() { return yunShou; } // tolua_export
	bool GetIsJustCreated() const { return isJustCreated; } // tolua_export
	bool GetIsTeamPublished() const { return isTeamPublished; } // tolua_export
	int GetMyPowerUpdate() const { return powerUpdate; } // tolua_export
	std::vector<ServerHorseList>& Getm_ServerHorseList() { return serverHorses; } // tolua_export
	std::vector<ServerHorseList>& GetServerHorseList() { return serverHorses; } // tolua_export
	std::vector<ServerChiBang>& Getm_ServerChiBangList() { return serverChiBangs; } // tolua_export
	std::vector<ServerChiBang>& GetServerChiBangList() { return serverChiBangs; } // tolua_export
	std::vector<JieYiMemberInfo>& GetMyJieYiZhanDuiInfo() { return jieYiTeam; } // tolua_export
	int GetSceneType(); // tolua_export
	static int KindOfScene(int sceneId);
}; // tolua_export

CHero& Heroes();
// The player's own hero: what most code wants of the whole store.
HeroData& MyHero();
VIPDataInfo& MyVip();
EscortProgress& MyEscort();
int MySceneType(); // CHero::SceneKind
