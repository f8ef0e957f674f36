#pragma once
#include "data/records/ChiBang.h"
#include "data/records/Convoy.h"
#include "data/records/Horse.h"
#include "data/records/Item.h"
#include "data/records/LazyArray.h"
#include "data/records/Medal.h"
#include "data/records/NodeLink.h"
#include "data/records/Pet.h"
#include <array>
#include <cstdint>
#include <string>
#include <vector>

class qov_hero;

// Body training.
struct LianTiInfo final : __BaseStruct { // tolua_export
	int value1 = 0, value2 = 0;
}; // tolua_export

// One piece of pet armour.
struct PetKaiJiaInfo final : __BaseStruct { // tolua_export
	int quality = 0; // 0 to 7
	int level = 0; // stars
	int kind = 0; // 1 to 4
	int zhandouli = 0;
	int value = 0;
	int bonusPercent = 0; // from the gems of its fighting position
}; // tolua_export

// Attributes and money.
struct HeroDetailData final : __BaseStruct { // tolua_export
	static constexpr int kArmourSets = 5; // fighting positions
	static constexpr int kArmourPieces = 4;
	using ArmourSet = std::array<PetKaiJiaInfo, kArmourPieces>;

	int64_t exp = 0;
	int baseAttr[5] = {}; // what items can require
	int Hp = 0, HpMax = 0;
	int Tili = 0; // stamina
	int Ad = 0, Ap = 0, Speed = 0, Def = 0;
	int Hit = 0, Avoid = 0, Crid = 0;
	int BeatBack = 0, Combo = 0, HurtBack = 0, CutHurt = 0;
	int Parry = 0, Block = 0, Tenacity = 0;
	int AdCrit = 0, AdBeatBack = 0, ApBeatBack = 0, ApCrit = 0;
	int Potential = 0; // skill points
	int Daohagn = 0; // cultivation
	int Gong = 0; // merit
	std::string GongName;
	int PkVal = 0;
	int Prestige = 0;
	int64_t coin = 0, lockedCoin = 0; // what the hero can spend is their sum
	int64_t BindTongBao = 0; // bound ingots
	int64_t yuanbao = 0;
	int shopPoint = 0; // currency of the arena's shop
	LazyArray<ArmourSet, kArmourSets> petArmour;

	int GetHp() const { return Hp; } // tolua_export
	int GetHpMax() const { return HpMax; } // tolua_export
	int GetTili() const { return Tili; } // tolua_export
	int GetAd() const { return Ad; } // tolua_export
	int GetAp() const { return Ap; } // tolua_export
	int GetSpeed() const { return Speed; } // tolua_export
	int GetDef() const { return Def; } // tolua_export
	int GetHit() const { return Hit; } // tolua_export
	int GetAvoid() const { return Avoid; } // tolua_export
	int GetCrid() const { return Crid; } // tolua_export
	int GetBeatBack() const { return BeatBack; } // tolua_export
	int GetCombo() const { return Combo; } // tolua_export
	int GetHurtBack() const { return HurtBack; } // tolua_export
	int GetCutHurt() const { return CutHurt; } // tolua_export
	int GetParry() const { return Parry; } // tolua_export
	int GetBlock() const { return Block; } // tolua_export
	int GetTenacity() const { return Tenacity; } // tolua_export
	int GetAdCrit() const { return AdCrit; } // tolua_export
	int GetAdBeatBack() const { return AdBeatBack; } // tolua_export
	int GetApBeatBack() const { return ApBeatBack; } // tolua_export
	int GetApCrit() const { return ApCrit; } // tolua_export
	int GetPotential() const { return Potential; } // tolua_export
	int GetDaohagn() const { return Daohagn; } // tolua_export
	int GetGong() const { return Gong; } // tolua_export
	const std::string& GetGongName() const { return GongName; } // tolua_export
	int GetPkVal() const { return PkVal; } // tolua_export
	int GetPrestige() const { return Prestige; } // tolua_export
	int64_t GetBindTongBao() const { return BindTongBao; } // tolua_export
}; // tolua_export

// What a hero wears. Of most others only the weapon is known, as the map shows it: that alone takes no slots.
class WornItems {
public:
	static constexpr int kSlots = 10, kWeaponSlot = 4;

	const PItem& operator[](size_t slot) const { return m_items[slot]; }
	PItem& Write(size_t slot) {
		if (!m_items) m_items.Write(kWeaponSlot).m_id = m_shownWeapon;
		return m_items.Write(slot);
	}
	int WeaponId() const { return m_items ? m_items[kWeaponSlot].m_id : m_shownWeapon; }
	void SetWeaponId(int id) { (m_items ? m_items.Write(kWeaponSlot).m_id : m_shownWeapon) = id; }

private:
	LazyArray<PItem, kSlots> m_items;
	int m_shownWeapon = 0;
};

// A hero: the player's own, a team member, another player, a guard, a statue.
struct HeroData final : __BaseStruct { // tolua_export
	HeroData() = default; // tolua_export

	static constexpr int kEquipSlots = WornItems::kSlots;
	static constexpr int kWeaponSlot = WornItems::kWeaponSlot;
	static constexpr int kAnyWeapon = 1; // for a figure that is only drawn with one
	static constexpr int kNotPublished = 255;
	static constexpr int kBeastEscort = 1, kMineEscort = 2; // of ConvoyState
	enum State {
		kFighting = 1,
		kEnemy = 4,
		kSteal = 8,
		kMagicFire = 16,
		kFlyFary = 32
	};

	int id = 0;
	int roleType = 0;
	std::string name;
	int vipLevel = 0;
	int face = 0; // 0 to 7
	int sex = 0; // 0 male, 1 female
	int headPic = 0, headFrame = 0; // chosen portrait and its frame
	int professional = 0; // 1, 2 or 5
	int mid = 0; // picture of the map
	int sid = 0; // scene
	int level = 0;
	int yaoLing = 0; // level of the spirit core
	float posx = 0, posy = 0; // y from the top
	int FactionId = 0; // 0 none
	std::string FactionName;
	int FactionRankType = 0;
	int showFactionName = 0;
	bool isFeiSheng = false; // may ascend
	int JieYiId = 0; // sworn brotherhood, 0 none
	std::string JieYiName;
	int showJieYiName = 0;
	bool isFeiShengModel = true; // which of an ascended hero's two looks is shown
	int HuaHuanId = 0; // aura
	int showMasterName = 0;
	std::string masterName;
	int showSpouseName = 0;
	std::string spouseName;
	std::string jingJieName; // realm
	int jingJieGrade = 0;
	int showJingJie = 0;
	int zhanDouLi = 0; // fight power
	int HolyBeastZdl = 0;
	int state = 0; // State bits
	int huoDongState = -1; // 1 fishing
	int LightEffect = 1; // glow of the weapon
	std::vector<int> IsFirstCharge; // by recharge product
	std::vector<int> VecownBiaoqing; // owned emoticon packs
	bool IsOpenJiaYuan = false; // has a home
	bool IsVisitJiaYuan = false; // its button has been used

	int ConvoyState = 0; // 0 none, or one of the escorts above
	ConvoyData ConvoyFollow; // the cart

	std::string titleText;
	int titleValue = 0;
	int PackageOpenNum = 0; // open slots of the bag
	int PackageOpenProgress = 0; // of the next slot
	std::vector<HorseData> Horse;
	HorseOthInf HorseExInfo;
	HeroDetailData DetailData;
	WornItems equip;
	std::vector<PetData> VecFightPet;
	std::vector<PetRef> VecZhuZhanPet; // assisting pets, by place
	AdditionInfo MedalAdditionInfo;
	AdditionInfo ShenQiAdditionInfo;
	int MedalId = 0;
	int ShenQiId = 0; // artifact
	NodeLink<qov_hero> HeroNode;
	int followPetId = 0;
	int followPetQuality = 0;
	std::string followPetName;
	int TeamId = 0; // the leader's id, 0 none
	int teamTarget = kNotPublished; // what the team finder lists it for
	bool isAFK = false; // stepped away from its team
	int WingsId = 0;
	std::vector<ChiBangData> MyChiBangVec;
	ChiBangOtherInfo ChiBangExInfo;
	std::vector<int> coupleRing; // flag, quality, three values
	int serverId = 0, serverNum = 0; // while players of several servers meet
	int TransformMonsterId = 0; // above 0 while transformed
	int ShapeState = 0; // 1: the shape is hidden
	int lightsId = 0;
	int shieldValue = 0; // above 0: a ring under the hero
	int footId = 0; // footprints
	int64_t createTime = 0; // seconds since 1970

	// Wedding parade. The second kind's pair replaces the first when both ids are set.
	int marriageState = 0;
	int marriageId1 = 0, marriageId2 = 0; // the first leads the car
	int hyMarriageState = 0;
	int hyMarriageId1 = 0, hyMarriageId2 = 0;

	bool IsFightingState() const { return state & kFighting; } // tolua_export
	bool IsEnemyState() const { return state & kEnemy; } // tolua_export
	bool IsStealState() const { return state & kSteal; } // tolua_export
	bool IsMagicFireState() const { return state & kMagicFire; } // tolua_export
	bool IsFlyFaryState() const { return state & kFlyFary; } // tolua_export
	bool IsTeam() const { return TeamId > 0; } // tolua_export
	bool IsLeader() const { return TeamId > 0 && TeamId == id; } // tolua_export
	bool IsRide() const { return HorseExInfo.UseIndex != HorseOthInf::kNone; } // tolua_export
	int GetHorseExInfo_UseIndex() const { return HorseExInfo.UseIndex; } // tolua_export
	int GetHorseId() const; // tolua_export
	bool IsWeapon() const { return GetWeaponId() != 0; } // tolua_export
	int GetWeaponId() const { return equip.WeaponId(); } // tolua_export
	void SetWeaponId(int id) { equip.SetWeaponId(id); }
	bool IsEquipChiBang() const { return ChiBangExInfo.UseIndex != ChiBangOtherInfo::kNone; } // tolua_export
	int GetWingId() const { return WingsId; } // tolua_export
	PetData GetVecFightPetByIndex(int index) const; // tolua_export
	void ResetIFC(bool fill); // tolua_export
	qov_hero* GetHeroNode() const { return HeroNode; } // tolua_export
	int Getid() const { return id; } // tolua_export
	int GetroleType() const { return roleType; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int GetvipLevel() const { return vipLevel; } // tolua_export
	int Getface() const { return face; } // tolua_export
	int Getsex() const { return sex; } // tolua_export
	int Getprofessional() const { return professional; } // tolua_export
	int Getmid() const { return mid; } // tolua_export
	int Getsid() const { return sid; } // tolua_export
	int Getlevel() const { return level; } // tolua_export
	float Getposx() const { return posx; } // tolua_export
	float Getposy() const { return posy; } // tolua_export
	int GetFactionId() const { return FactionId; } // tolua_export
	const std::string& GetFactionName() const { return FactionName; } // tolua_export
	int GetFactionRankType() const { return FactionRankType; } // tolua_export
	int GetshowFactionName() const { return showFactionName; } // tolua_export
	int GetJieYiId() const { return JieYiId; } // tolua_export
	const std::string& GetJieYiName() const { return JieYiName; } // tolua_export
	int GetshowJieYiName() const { return showJieYiName; } // tolua_export
	int GetHuaHuanId() const { return HuaHuanId; } // tolua_export
	int GetshowMasterName() const { return showMasterName; } // tolua_export
	int GetzhanDouLi() const { return zhanDouLi; } // tolua_export
	int GetHolyBeastZdl() const { return HolyBeastZdl; } // tolua_export
	int Getstate() const { return state; } // tolua_export
	int GethuoDongState() const { return huoDongState; } // tolua_export
	int GetLightEffect() const { return LightEffect; } // tolua_export
	const std::vector<int>& GetIsFirstCharge() const { return IsFirstCharge; } // tolua_export
	const std::vector<int>& GetVecownBiaoqing() const { return VecownBiaoqing; } // tolua_export
	bool GetIsOpenJiaYuan() const { return IsOpenJiaYuan; } // tolua_export
	int GetPackageOpenNum() const { return PackageOpenNum; } // tolua_export
	const std::vector<HorseData>& GetHorse() const { return Horse; } // tolua_export
	HorseOthInf& GetHorseExInfo() { return HorseExInfo; } // tolua_export
	HeroDetailData& GetDetailData() { return DetailData; } // tolua_export
	const std::vector<PetData>& GetVecFightPet() const { return VecFightPet; } // tolua_export
	std::vector<int> GetVecZhuZhanPet() const; // positions // tolua_export
	int GetMedalId() const { return MedalId; } // tolua_export
	int GetShenQiId() const { return ShenQiId; } // tolua_export
	int GetTeamId() const { return TeamId; } // tolua_export
	int GetWingsId() const { return WingsId; } // tolua_export
	const std::vector<ChiBangData>& GetMyChiBangVec() const { return MyChiBangVec; } // tolua_export
	ChiBangOtherInfo& GetChiBangOtherInfo() { return ChiBangExInfo; } // tolua_export
	AdditionInfo GetMedalAdditionInfo() const { return MedalAdditionInfo; } // tolua_export
	void Setname(const std::string& value) { name = value; } // tolua_export
	void SetFactionName(const std::string& value) { FactionName = value; } // tolua_export
	void SetJieYiName(const std::string& value) { JieYiName = value; } // tolua_export
	void SetHorse(const std::vector<HorseData>& value) { Horse = value; } // tolua_export
	void SetDetailData(const HeroDetailData& value) { DetailData = value; } // tolua_export
	void SetMedalAdditionInfo(const AdditionInfo& value) { MedalAdditionInfo = value; } // tolua_export
}; // tolua_export

struct VIPDataInfo final : __BaseStruct { // tolua_export
	int vipLevel = 0;
	int vipMoney = 0;
	Deadline mcEnd; // of the month card
	int mcType = 0; // 0: no month card
	int mcGiftState = 0, mcGiftMonState = 0, mcGiftMoneyCount = 0;

	bool IsVip() const { return vipLevel > 0; } // tolua_export
	bool IsTop() const { return vipLevel == 15; } // tolua_export
	bool IsMc() const { return mcType != 0; } // tolua_export
	int GetvipLevel() const { return vipLevel; } // tolua_export
	int GetvipMoney() const { return vipMoney; } // tolua_export
	int GetmcLeftTime() const { return mcEnd.SecondsLeft(); } // tolua_export
	int GetmcType() const { return mcType; } // tolua_export
	int GetmcGiftState() const { return mcGiftState; } // tolua_export
	int GetmcGiftMonState() const { return mcGiftMonState; } // tolua_export
	int GetmcGiftMoneyCount() const { return mcGiftMoneyCount; } // tolua_export
}; // tolua_export
