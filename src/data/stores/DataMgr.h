#pragma once
#include <vector>

class CAccount;
class CActivity;
class CBattleNumAni;
class CChallenge;
class CChat;
class CClimbTower;
class CCopy;
class CDailyBoss;
class CEquip;
class CFaction;
class CGuide;
class CHero;
class CJiaYuan;
class CJieYi;
class CMainMenu;
class CPet;
class CPopInfoQueue;
class CShenQi;
class CShieldModule;
class CSocial;
class CTask;
class CWarReport;
class CWelfare;
class CWorld;
struct CangBaotuData;
struct DailyTaskInfo;
struct EventTime;
struct FlyFaryFieldInfo;
struct HelpInfo;
struct LevelUpInfo;
struct MCAwardInfo;
struct Pet_Exchange;
struct PrivilegeCard;
struct RankListInfo;
struct ShopMysteryInfo;

// What the client knows about the player and the world around, as the server last reported it: one store for each feature,
// each in a header of its own.
class DataMgr { // tolua_export
public:
	using CAccount = ::CAccount; // tolua_export
	using CBattleNumAni = ::CBattleNumAni; // tolua_export
	using CChallenge = ::CChallenge; // tolua_export
	using CChat = ::CChat; // tolua_export
	using CClimbTower = ::CClimbTower; // tolua_export
	using CCopy = ::CCopy; // tolua_export
	using CDailyBoss = ::CDailyBoss; // tolua_export
	using CEquip = ::CEquip; // tolua_export
	using CFaction = ::CFaction; // tolua_export
	using CGuide = ::CGuide; // tolua_export
	using CHero = ::CHero; // tolua_export
	using CJiaYuan = ::CJiaYuan;
	using CJieYi = ::CJieYi; // tolua_export
	using CMainMenu = ::CMainMenu; // tolua_export
	using CPet = ::CPet; // tolua_export
	using CPopInfoQueue = ::CPopInfoQueue; // tolua_export
	using CShenQi = ::CShenQi; // tolua_export
	using CShieldModule = ::CShieldModule; // tolua_export
	using CSocial = ::CSocial; // tolua_export
	using CTask = ::CTask;
	using CWarReport = ::CWarReport; // tolua_export
	using InnerBindPhoneTime = ::EventTime; // tolua_export
	using TangBaoCiFuTime = ::EventTime; // tolua_export

	DataMgr(); // a second one, for a script alone // tolua_export
	~DataMgr();
	DataMgr(const DataMgr&) = delete;
	static DataMgr* GetInstance(); // tolua_export
	// Forgets everything, on the way back to the login. This object and the stores stay where they are, since scripts
	// keep them; what stands in a store's lists is gone.
	static void FreeInstance(); // tolua_export

	CAccount& GetAccount(); // tolua_export
	CActivity& GetActivity();
	CBattleNumAni& GetBattleNumAni(); // tolua_export
	CChallenge& GetChallenge(); // tolua_export
	CChat& GetChat(); // tolua_export
	CClimbTower& GetClimbTower(); // tolua_export
	CCopy& GetCopy(); // tolua_export
	CDailyBoss& GetDailyboss(); // tolua_export
	CEquip& GetEquip(); // tolua_export
	CFaction& GetFaction(); // tolua_export
	CGuide& GetGuide(); // tolua_export
	CHero& GetHero(); // tolua_export
	CJiaYuan& GetJiaYuan();
	CJieYi& GetJieYi(); // tolua_export
	CMainMenu& GetMainMenu(); // tolua_export
	CPet& GetPet(); // tolua_export
	CPopInfoQueue& GetPopInfoQueue(); // tolua_export
	CShenQi& GetShenQi(); // tolua_export
	CShieldModule& GetSysShield(); // tolua_export
	CSocial& GetSocial(); // tolua_export
	CTask& GetTask();
	CWarReport& GetWarReport(); // tolua_export
	CWelfare& GetWelfare();
	CWorld& GetWorld();

	// Scripts ask for these here; native code goes to their stores.
	std::vector<int>& GetsettingData(); // tolua_export
	std::vector<RankListInfo>& GetRankList(); // tolua_export
	std::vector<HelpInfo>& Getm_helpInfo(); // tolua_export
	std::vector<HelpInfo>& GetCommonAnnounceInfo(); // tolua_export
	MCAwardInfo& Getm_CardInfo(); // tolua_export
	PrivilegeCard GetPrivilegeCardInfo(); // tolua_export
	std::vector<MCAwardInfo>& GetVipAwardInfo(); // tolua_export
	LevelUpInfo& Getm_LevelUpInfo(); // tolua_export
	std::vector<DailyTaskInfo>& Getm_TaskList(); // tolua_export
	CangBaotuData& Getm_BaoZangInfo(); // tolua_export
	FlyFaryFieldInfo& Getm_FlyFaryInfo(); // tolua_export
	std::vector<Pet_Exchange>& GetPetExchange(); // tolua_export
	ShopMysteryInfo& GetMysteryInfo(); // tolua_export
	EventTime& GetTangBaoCiFuTime(); // tolua_export
	EventTime& GetInnerBindPhoneTime(); // tolua_export
	bool GetPrivilegeShowRed(); // tolua_export

private:
	struct Stores;
	Stores& m_stores;
}; // tolua_export
