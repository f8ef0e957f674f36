/*
 * Holds the stores as members of one heap object and hands out references to them. GetInstance
 * makes the shared object at its first call; FreeInstance later rebuilds its contents in the same
 * memory, so references to the stores themselves stay usable. The header only declares the store
 * types, which is why their full definitions are included here. The getters at the end reach past
 * a store to a single part of it.
 */
#include "data/stores/DataMgr.h"
#include "data/stores/CAccount.h"
#include "data/stores/CActivity.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CChat.h"
#include "data/stores/CClimbTower.h"
#include "data/stores/CCopy.h"
#include "data/stores/CDailyBoss.h"
#include "data/stores/CEquip.h"
#include "data/stores/CFaction.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CJieYi.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CPet.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/CShenQi.h"
#include "data/stores/CShieldModule.h"
#include "data/stores/CSocial.h"
#include "data/stores/CTask.h"
#include "data/stores/CWarReport.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include <new>

// A new store needs a member here, and a declaration and a getter in the header. Members are built
// in this order and destroyed in reverse. A store's constructor mustn't call GetInstance, not even
// through helpers such as Social(): at that time the shared object is still being made, or its
// stores are being rebuilt.
struct DataMgr::Stores {
	CAccount account;
	CActivity activity;
	CBattleNumAni battleNumAni;
	CChallenge challenge;
	CChat chat;
	CClimbTower climbTower;
	CCopy copy;
	CDailyBoss dailyBoss;
	CEquip equip;
	CFaction faction;
	CGuide guide;
	CHero hero;
	CJiaYuan jiaYuan;
	CJieYi jieYi;
	CMainMenu mainMenu;
	CPet pet;
	CPopInfoQueue popInfoQueue;
	CShenQi shenQi;
	CShieldModule sysShield;
	CSocial social;
	CTask task;
	CWarReport warReport;
	CWelfare welfare;
	CWorld world;
};

// Each DataMgr owns its own set of stores, so what is changed in a second one doesn't show in the
// shared one. Copying is forbidden, since two objects would delete the same stores.
DataMgr::DataMgr() : m_stores(*new Stores) {}
DataMgr::~DataMgr() { delete &m_stores; }

DataMgr* DataMgr::GetInstance() {
	// Made once and never deleted, so the stores can still be reached while other static objects
	// are destroyed at exit.
	static DataMgr* data = new DataMgr;
	return data;
}

void DataMgr::FreeInstance() {
	Stores& stores = GetInstance()->m_stores;
	// m_stores is a reference and can't be bound to a new object, so the old contents are
	// destroyed and new ones built at the same address. A CHero& taken before then names the fresh
	// hero, but a pointer to an element of a store's vector is dead. No store's method may go on
	// using its members after calling this.
	stores.~Stores();
	new (&stores) Stores;
}

CAccount& DataMgr::GetAccount() { return m_stores.account; }
CActivity& DataMgr::GetActivity() { return m_stores.activity; }
CBattleNumAni& DataMgr::GetBattleNumAni() { return m_stores.battleNumAni; }
CChallenge& DataMgr::GetChallenge() { return m_stores.challenge; }
CChat& DataMgr::GetChat() { return m_stores.chat; }
CClimbTower& DataMgr::GetClimbTower() { return m_stores.climbTower; }
CCopy& DataMgr::GetCopy() { return m_stores.copy; }
CDailyBoss& DataMgr::GetDailyboss() { return m_stores.dailyBoss; }
CEquip& DataMgr::GetEquip() { return m_stores.equip; }
CFaction& DataMgr::GetFaction() { return m_stores.faction; }
CGuide& DataMgr::GetGuide() { return m_stores.guide; }
CHero& DataMgr::GetHero() { return m_stores.hero; }
CJiaYuan& DataMgr::GetJiaYuan() { return m_stores.jiaYuan; }
CJieYi& DataMgr::GetJieYi() { return m_stores.jieYi; }
CMainMenu& DataMgr::GetMainMenu() { return m_stores.mainMenu; }
CPet& DataMgr::GetPet() { return m_stores.pet; }
CPopInfoQueue& DataMgr::GetPopInfoQueue() { return m_stores.popInfoQueue; }
CShenQi& DataMgr::GetShenQi() { return m_stores.shenQi; }
CShieldModule& DataMgr::GetSysShield() { return m_stores.sysShield; }
CSocial& DataMgr::GetSocial() { return m_stores.social; }
CTask& DataMgr::GetTask() { return m_stores.task; }
CWarReport& DataMgr::GetWarReport() { return m_stores.warReport; }
CWelfare& DataMgr::GetWelfare() { return m_stores.welfare; }
CWorld& DataMgr::GetWorld() { return m_stores.world; }

std::vector<int>& DataMgr::GetsettingData() { return m_stores.world.settings; }
std::vector<HelpInfo>& DataMgr::Getm_helpInfo() { return m_stores.world.helps; }
std::vector<HelpInfo>& DataMgr::GetCommonAnnounceInfo() { return m_stores.world.announcements; }
std::vector<RankListInfo>& DataMgr::GetRankList() { return m_stores.challenge.rankList; }
MCAwardInfo& DataMgr::Getm_CardInfo() { return m_stores.welfare.monthCard; }
std::vector<MCAwardInfo>& DataMgr::GetVipAwardInfo() { return m_stores.welfare.vipAwards; }
// Returns a copy, unlike its neighbours: a change made to it doesn't reach the store.
PrivilegeCard DataMgr::GetPrivilegeCardInfo() { return m_stores.welfare.privilegeCard; }
bool DataMgr::GetPrivilegeShowRed() { return m_stores.welfare.GetPrivilegeShowRed(); }
ShopMysteryInfo& DataMgr::GetMysteryInfo() { return m_stores.welfare.mystery; }
std::vector<Pet_Exchange>& DataMgr::GetPetExchange() { return m_stores.welfare.petExchange; }
LevelUpInfo& DataMgr::Getm_LevelUpInfo() { return m_stores.activity.m_LevelUpInfo; }
std::vector<DailyTaskInfo>& DataMgr::Getm_TaskList() { return m_stores.activity.m_TaskList; }
CangBaotuData& DataMgr::Getm_BaoZangInfo() { return m_stores.activity.baoZang; }
FlyFaryFieldInfo& DataMgr::Getm_FlyFaryInfo() { return m_stores.activity.flyFary; }
EventTime& DataMgr::GetTangBaoCiFuTime() { return m_stores.activity.tangBaoCiFu; }
EventTime& DataMgr::GetInnerBindPhoneTime() { return m_stores.activity.innerBindPhone; }
