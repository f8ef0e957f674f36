#pragma once
#include "engine/Singleton.h"
#include "engine/Types.h"
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {
class Label;
class Node;
}
struct BT_Buff;
struct CItem;
struct HeroEffectData;
struct HorseResInfo;
struct HuaXingConfigData;
struct JiaYuanSeedInfo;
struct LingShouConfigData;
struct LingShouLevelAddData;
struct MapInfo;
struct PetData;
struct PItem;
struct PlantFurniture;
struct SkillActionParam;
struct SkillDetail;
struct SkillLevelUpInfo;
struct UnitHitData;
struct XianYuanCard;
struct XianYuanChapter;
struct XueMaiData;
struct Tables;

// The account server and the client's version, from "config_ip_version.lua".
extern std::string SERVER_HOST;
extern int SERVER_PORT;
extern int G_VERSION_CODE; // what the resource update compares
extern int G_SHOW_VERSION_CODE; // what the player sees

// The game's configuration, looked up by id: data files, built-in tables and resource texts (data/Texts.h has Str for those).
// Records that are handed out belong to it and stay valid until the process ends. An id that is missing gives null or what stands beside the function.
class DataConsts : public Singleton<DataConsts> { // tolua_export
public:
	DataConsts(); // tolua_export
	~DataConsts();
	static DataConsts* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	static void ForgetTables(); // as good as a new one; what was handed out stays valid // tolua_export as FreeInstance

	void LoadFromFile(); // all tables, once; again only restores the texts
	static void ReadIpAndClientVersion();
	const std::vector<std::string>& GetPlists() const; // sprite sheets that stay loaded while in the game

	// The value, the default for a negative index, and 0 past the end: callers tell the last level by that 0.
	static int VectorSafeVal(const std::vector<int>& list, int index, int byDefault);
	// These give the default on both sides.
	static int64_t VectorSafeVal(const std::vector<int64_t>& list, int index, int64_t byDefault);
	static int VectorSafeVal(const std::vector<std::vector<int>>& rows, int row, int column, int byDefault);

	// Resource texts.
	void LoadResourceStr(const char* path);
	std::string GetResourceStr(int id) const; // "" // tolua_export
	const std::string& GetText(int id) const; // the same without a copy; for Str
	void UpdateResourceStr(int id, const std::string& text); // tolua_export
	// A gate is a text "minLevel|message". True while the level is too low; a text without a bar locks nothing.
	static bool IsLimitedLevel(const std::string& rule, int level, std::string& message); // tolua_export
	static int GetLimitLevel(const std::string& rule); // 0 // tolua_export
	static std::string GetLimitedMsg_Lua(const std::string& rule, int level); // "" when open // tolua_export
	void GetVipRightByLevel(int vipLevel, std::vector<std::string>& rights) const; // tolua_export
	std::string GetPetCopyDescById(int index) const; // tolua_export
	std::string GetMineDescById(int kind) const; // tolua_export

	// Names of small numbers.
	std::string getDiamondStr(int kind) const; // tolua_export
	std::string GetColorNameByIndex(int index) const; // tolua_export
	std::string TransPetQualityName(int quality) const; // tolua_export
	std::string GetProfNameBy5BaseIndex(int profession) const; // tolua_export
	std::string GetFactionRankTypeName(int type) const; // tolua_export
	std::string GetVipNameByType(int type) const; // tolua_export
	const char* GetItemAttrName(int index) const; // attribute kind - 1; "" // tolua_export
	std::string getChannelName(int channelCode) const; // "" // tolua_export
	std::string GetGlobalFontName() const; // tolua_export
	// Puts a reward's icon and count on a menu item and answers its name. The pet is read for pet rewards only.
	static std::string GFunc_setRewardInMenuItem(engine::Node* item, int rewardId, int count, int unused, const PetData* pet, int scale);

	// Recharge: amounts and gifts of the wares, which the server can reset.
	std::vector<int> GetPayPriceData() const; // tolua_export
	std::vector<int> GetPayGiftData() const; // tolua_export
	std::vector<int> GetPayPriceDataByAdCode(int channelCode) const;
	int GetWaresidByMoney(int money) const; // from 1, which also stands for "none" // tolua_export
	int GetWaresidByMoneyByAdCode(int money, int channelCode) const;
	void ResetPayPriceData(int slotId, int value); // tolua_export

	// Growth of heroes, mounts, pets and equipment. Lists count from 0.
	int64_t GetHeroLevelUpExp(int index) const; // level - 1 // tolua_export
	int GetHorseHpAdd(int level) const; // tolua_export
	int GetHorseHurtAdd(int level) const; // tolua_export
	int GetHorseDefenseAdd(int level) const; // tolua_export
	int GetHorseSpeedAdd(int level) const; // tolua_export
	int GetHorseStrenLuck(int level) const; // tolua_export
	int GetHorseStrenMoney(int level) const; // tolua_export
	int GetHorseStrenStone(int row, int column) const; // row: level + 1; item, count // tolua_export
	int GetHorseAdvMoney(int index) const; // tolua_export
	int GetHorseAdvPill(int index) const; // tolua_export
	int GetPetSplitExp(int aptitude) const; // tolua_export
	int GetPetSplitExpI(int itemId) const; // of the pills that feed pets // tolua_export
	int GetPetAdvExp(int index) const; // tolua_export
	int GetPetAdvExp(int quality, int star, int column) const; // pets of quality 7 to 9 // tolua_export
	int GetPetAdvPill(int index) const; // tolua_export
	int GetPetArmorAdvStone(int row, int column) const; // row: stage * 13 + star; count, item // tolua_export
	int GetPetLevelUpPill(int level) const; // tolua_export
	int GetItemAttrLimitVal(int index) const; // attribute kind - 1 // tolua_export
	int GetStrenStoneNum(int level) const; // 0 when there is no further level // tolua_export
	int GetStrenStoneID(int level) const; // tolua_export
	int GetNpcHeight(int npcId) const; // 135 // tolua_export

	// Bloodlines of pets.
	int FindXmIdx(int level, int step) const; // 0 also when missing // tolua_export
	const XueMaiData& GetXueMaiData(int row) const; // row 0 when out of range
	std::pair<int, int> GetXueMaiCostItem(int row) const; // how many of the items 613 and 614; row 0 when out of range
	int GetXueMaiExp(int index) const; // steps of a level - 1
	int GetXueMaiMaxLevel() const;

	// Scenes and maps.
	const MapInfo* GetMapPathDataById(int sceneId) const; // tolua_export
	const std::vector<MapInfo>& GetMapPathInfoList() const; // the gates that auto-walk searches // tolua_export
	int FindMapInfoBySceneID(int sceneId) const; // its place in that list, or -1
	int GetMapPicIdBySid(int sceneId) const; // -1 // tolua_export
	std::string GetMapNameById(int sceneId) const; // "" // tolua_export
	engine::Size GetMapSizeById(int mapId) const; // 0 x 0 // tolua_export
	int GetMapSliceMaxCount(int width, int height) const; // tolua_export

	// Skills and battle.
	SkillDetail* GetSkillDetail(int skillId) const;
	const std::vector<SkillDetail>& GetSkillDetailList() const; // tolua_export
	const std::vector<SkillDetail>& GetVecSkillDetail() const { return GetSkillDetailList(); } // tolua_export
	const SkillLevelUpInfo* GetSkillLevelUpInfo(int skillId, int level) const; // what raising it to that level costs
	const std::vector<SkillLevelUpInfo>& GetSkillLevelUpInfoList() const; // tolua_export
	std::string GetHeroSkillDesc(int skillId, int level) const; // tolua_export
	const UnitHitData* GetMonsterHitById(int monsterId) const; // tolua_export
	const UnitHitData* GetHeroHitByIdx(int index) const; // tolua_export
	int GetHipcIdx(int profession, int sex) const; // tolua_export
	const SkillActionParam* GetSkillActionParam(int skillId) const; // tolua_export
	const BT_Buff& GetBuffInfoById(int buffId) const; // an empty one

	// Items, in the order of their ids.
	CItem* getCItemByID(int itemId) const;
	int GetItemPlace(int itemId) const; // in the list below, or -1
	const std::vector<CItem*>& GetItemList() const; // tolua_export
	int GetItemMaxNum() const; // tolua_export
	// Takes the item over, or answers false: the caller then keeps it.
	bool AddItem(std::unique_ptr<CItem>&& item); // tolua_export
	static int GetPetSkillIdByBookId(int bookItemId); // 0
	int GetPetSkillBookOpt(int row, int column) const; // tolua_export
	int GetPetSkillBookSize() const; // tolua_export
	static int getDiamondId(int kind, int level); // 0 // tolua_export
	static int getDiaTypeById(int itemId); // 1 // tolua_export
	static std::vector<int> getDiaInfo(int itemId); // the first gem's // tolua_export
	int GetCuilianStonePid(int attribute) const; // tolua_export
	void GetItemAttrMaxValue(int attribute, int& value) const; // leaves it alone // tolua_export

	// Pet templates.
	const PetData* GetPetTemplate(int petId) const;
	const std::vector<PetData>& GetVecPetDataList() const; // tolua_export
	std::map<int, const PetData*> GetPetDataList() const; // by id, for scripts // tolua_export
	const std::vector<int>& GetHuanHuaPetType(int petId) const; // the pet's id, then what its illusion needs; empty // tolua_export
	const std::vector<int>& GetHuanHuaPetQuality(int petId) const; // tolua_export

	// Mounts and the looks of heroes.
	int IsFindHorse(int horseId) const; // its index, -1 // tolua_export
	const HorseResInfo& GetHorseResInfo(int horseId) const; // an empty one
	int GetHorseNum() const; // tolua_export
	std::string GetHorseName(int horseId) const; // tolua_export
	bool IsSoldHorse(int horseId) const; // tolua_export
	int GetTopAdvanceId() const; // tolua_export
	std::string GetRidePbAffix(int horseId) const; // tolua_export
	void GetWingAffix(bool riding, int horseId, std::string& picture, std::string& animation, int unused) const; // tolua_export
	int getFirstWingsID() const { return 1; } // tolua_export
	HeroEffectData GetEffectDataByInf(int kind, int id, int profession, int sex, int horseId, bool ascended, int level) const; // tolua_export
	std::string GetHeroPicFileName(int profession, int sex, int kind) const; // tolua_export

	// Medals.
	int GetMedalNum() const; // tolua_export
	std::string GetMedalNote(int medalId, int column) const; // tolua_export
	const std::vector<std::string>& GetMedalInfo(int medalId) const;
	int GetPowerFight(int medalId) const; // tolua_export
	int GetMedalColorIdx(int medalId) const; // tolua_export
	engine::Color GetMedalQualityColor(int index) const;

	// Home: seeds and furniture. What is missing gives an empty record.
	const JiaYuanSeedInfo& GetJiaYuanSeedInfo(int seedId) const;
	const PlantFurniture& GetVecFurnitureById(int furnitureId) const;
	int GetFurnSyntheticMoney(int furnitureId) const; // tolua_export
	int GetFurnSyntheticXL(int furnitureId) const; // tolua_export
	const std::vector<PItem>& GetFurnSyntheticItemList(int furnitureId) const; // tolua_export
	std::string GetFurnPic(int furnitureId) const; // tolua_export
	const std::vector<PItem>& GetFurnList(); // tolua_export

	// Collections: cards, spirit beasts, transformations. What is missing gives a default record.
	const XianYuanCard& getXianYuanCardByID(int id) const; // tolua_export
	const XianYuanChapter& getXianYuanChapterByID(int id) const; // tolua_export
	const std::vector<XianYuanCard>& GetVecXianYuanCards() const; // tolua_export
	const std::vector<XianYuanChapter>& GetVecXianYuanChapters() const; // tolua_export
	const LingShouConfigData& GetLingShouDataByID(int id) const;
	const std::vector<LingShouConfigData>& GetVecLingShouDatas() const; // tolua_export
	const LingShouLevelAddData& GetLingShouLevelAdByIDLevel(int id, int level) const; // tolua_export
	int countLingShouAddedValue(int id, int level, int attribute) const; // up to that level // tolua_export
	int getLingShouAddValueByLevel(int id, int level, int attribute) const; // of that level alone // tolua_export
	const HuaXingConfigData& GetHuaXingConfigDataByID(int id) const; // tolua_export
	const std::vector<HuaXingConfigData>& GetVecHuaXingDatas() const; // tolua_export

	// Places on maps and pages; (0, 0) when out of range.
	engine::Point GetPlantCellPosition(int area, int index) const; // tolua_export
	engine::Point GetPlantCellLabelPos(int area) const; // tolua_export
	engine::Point GetPlantGuardPosition(int index) const; // tolua_export
	engine::Point GetJiaYuanPlantGuardPosition(int index, int homeLevel) const;
	engine::Point GetMobaiHeroPosition(int rank) const; // from 1 // tolua_export
	engine::Point GetXJDHHeroPosition(int index) const;
	engine::Point GetXiuxianPos(int chapter, int index) const; // tolua_export

	// Colours of qualities.
	engine::Color GetPlantSeedQualityFontColor(int quality) const; // tolua_export
	engine::Color GetDuanzaoQualityFontColor(int quality) const; // tolua_export
	engine::Color GetPetQualityColor(int index) const; // quality - 1 // tolua_export
	engine::Color getJingJieColor(int type) const;
	engine::Color getJingJieColor_Stroke(int type) const;
	void setJingJieLabelColor(engine::Label* label, int type) const;
	std::vector<std::string> GetFlowerFallingImage() const; // tolua_export

private:
	Tables* m_tables;
}; // tolua_export
