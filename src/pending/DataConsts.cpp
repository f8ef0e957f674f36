#include "data/tables/DataConsts.h"
#include "data/records/Collection.h"
#include "data/records/Config.h"
#include "data/records/Figure.h"
#include "data/records/Map.h"
#include "data/records/Pet.h"
#include "data/records/Plant.h"
#include "engine/Pending.h"

PENDING void DataConsts::LoadFromFile() {}
PENDING void DataConsts::ReadIpAndClientVersion() {}
PENDING const std::vector<std::string>& DataConsts::GetPlists() const {
	static const std::vector<std::string> none;
	return none;
}
PENDING void DataConsts::LoadResourceStr(const char*) {}
PENDING void DataConsts::GetVipRightByLevel(int, std::vector<std::string>&) const {}
PENDING std::string DataConsts::GetPetCopyDescById(int) const { return ""; }
PENDING std::string DataConsts::GetMineDescById(int) const { return ""; }
PENDING std::string DataConsts::getDiamondStr(int) const { return ""; }
PENDING std::string DataConsts::GetColorNameByIndex(int) const { return ""; }
PENDING std::string DataConsts::TransPetQualityName(int) const { return ""; }
PENDING std::string DataConsts::GetProfNameBy5BaseIndex(int) const { return ""; }
PENDING std::string DataConsts::GetFactionRankTypeName(int) const { return ""; }
PENDING std::string DataConsts::GetVipNameByType(int) const { return ""; }
PENDING const char* DataConsts::GetItemAttrName(int) const { return ""; }
PENDING const char* DataConsts::getChannelName(int) const { return ""; }
PENDING std::string DataConsts::GFunc_setRewardInMenuItem(engine::Node*, int, int, int, const PetData*, int) { return ""; }
PENDING std::vector<int> DataConsts::GetPayPriceData() const { return {}; }
PENDING std::vector<int> DataConsts::GetPayGiftData() const { return {}; }
PENDING std::vector<int> DataConsts::GetPayPriceDataByAdCode(int) const { return {}; }
PENDING int DataConsts::GetWaresidByMoney(int) const { return 1; }
PENDING int DataConsts::GetWaresidByMoneyByAdCode(int, int) const { return 1; }
PENDING void DataConsts::ResetPayPriceData(int, int) {}
PENDING int64_t DataConsts::GetHeroLevelUpExp(int) const { return 0; }
PENDING int DataConsts::GetHorseHpAdd(int) const { return 0; }
PENDING int DataConsts::GetHorseHurtAdd(int) const { return 0; }
PENDING int DataConsts::GetHorseDefenseAdd(int) const { return 0; }
PENDING int DataConsts::GetHorseSpeedAdd(int) const { return 0; }
PENDING int DataConsts::GetHorseStrenLuck(int) const { return 0; }
PENDING int DataConsts::GetHorseStrenMoney(int) const { return 0; }
PENDING int DataConsts::GetHorseStrenStone(int, int) const { return 0; }
PENDING int DataConsts::GetHorseAdvMoney(int) const { return 0; }
PENDING int DataConsts::GetHorseAdvPill(int) const { return 0; }
PENDING int DataConsts::GetPetSplitExp(int) const { return 0; }
PENDING int DataConsts::GetPetSplitExpI(int) const { return 0; }
PENDING int DataConsts::GetPetAdvExp(int) const { return 0; }
PENDING int DataConsts::GetPetAdvExp(int, int, int) const { return 0; }
PENDING int DataConsts::GetPetAdvPill(int) const { return 0; }
PENDING int DataConsts::GetPetArmorAdvStone(int, int) const { return 0; }
PENDING int DataConsts::GetPetLevelUpPill(int) const { return 0; }
PENDING int DataConsts::GetItemAttrLimitVal(int) const { return 0; }
PENDING int DataConsts::GetStrenStoneNum(int) const { return 0; }
PENDING int DataConsts::GetStrenStoneID(int) const { return 0; }
PENDING int DataConsts::GetNpcHeight(int) const { return 135; }
PENDING int DataConsts::FindXmIdx(int, int) const { return 0; }
PENDING const XueMaiData& DataConsts::GetXueMaiData(int) const {
	static const XueMaiData none;
	return none;
}
PENDING std::pair<int, int> DataConsts::GetXueMaiCostItem(int) const { return {}; }
PENDING int DataConsts::GetXueMaiExp(int) const { return 0; }
PENDING int DataConsts::GetXueMaiMaxLevel() const { return 0; }
PENDING const MapInfo* DataConsts::GetMapPathDataById(int) const { return nullptr; }
PENDING const std::vector<MapInfo>& DataConsts::GetMapPathInfoList() const {
	static const std::vector<MapInfo> none;
	return none;
}
PENDING int DataConsts::GetMapPicIdBySid(int) const { return -1; }
PENDING std::string DataConsts::GetMapNameById(int) const { return ""; }
PENDING engine::Size DataConsts::GetMapSizeById(int) const { return {}; }
PENDING int DataConsts::GetMapSliceMaxCount(int, int) const { return 0; }
PENDING SkillDetail* DataConsts::GetSkillDetail(int) const { return nullptr; }
PENDING const std::vector<SkillDetail>& DataConsts::GetSkillDetailList() const {
	static const std::vector<SkillDetail> none;
	return none;
}
PENDING const SkillLevelUpInfo* DataConsts::GetSkillLevelUpInfo(int, int) const { return nullptr; }
PENDING const std::vector<SkillLevelUpInfo>& DataConsts::GetSkillLevelUpInfoList() const {
	static const std::vector<SkillLevelUpInfo> none;
	return none;
}
PENDING std::string DataConsts::GetHeroSkillDesc(int, int) const { return ""; }
PENDING const UnitHitData* DataConsts::GetMonsterHitById(int) const { return nullptr; }
PENDING const UnitHitData* DataConsts::GetHeroHitByIdx(int) const { return nullptr; }
PENDING int DataConsts::GetHipcIdx(int, int) const { return 0; }
PENDING const SkillActionParam* DataConsts::GetSkillActionParam(int) const { return nullptr; }
PENDING const BT_Buff& DataConsts::GetBuffInfoById(int) const {
	static const BT_Buff none;
	return none;
}
PENDING CItem* DataConsts::getCItemByID(int) const { return nullptr; }
PENDING const std::vector<CItem*>& DataConsts::GetItemList() const {
	static const std::vector<CItem*> none;
	return none;
}
PENDING int DataConsts::GetItemMaxNum() const { return 0; }
PENDING bool DataConsts::AddItem(CItem*) { return false; }
PENDING int DataConsts::GetPetSkillIdByBookId(int) { return 0; }
PENDING int DataConsts::GetPetSkillBookOpt(int, int) const { return 0; }
PENDING int DataConsts::GetPetSkillBookSize() const { return 0; }
PENDING int DataConsts::getDiamondId(int, int) { return 0; }
PENDING int DataConsts::getDiaTypeById(int) { return 1; }
PENDING std::vector<int> DataConsts::getDiaInfo(int) { return {}; }
PENDING int DataConsts::GetCuilianStonePid(int) const { return 0; }
PENDING void DataConsts::GetItemAttrMaxValue(int, int&) const {}
PENDING const PetData* DataConsts::GetPetTemplate(int) const { return nullptr; }
PENDING const std::vector<PetData>& DataConsts::GetVecPetDataList() const {
	static const std::vector<PetData> none;
	return none;
}
PENDING const std::vector<int>& DataConsts::GetHuanHuaPetType(int) const {
	static const std::vector<int> none;
	return none;
}
PENDING const std::vector<int>& DataConsts::GetHuanHuaPetQuality(int) const {
	static const std::vector<int> none;
	return none;
}
PENDING int DataConsts::IsFindHorse(int) const { return -1; }
PENDING int DataConsts::GetHorseNum() const { return 0; }
PENDING std::string DataConsts::GetHorseName(int) const { return ""; }
PENDING bool DataConsts::IsSoldHorse(int) const { return false; }
PENDING int DataConsts::GetTopAdvanceId() const { return 0; }
PENDING std::string DataConsts::GetRidePbAffix(int) const { return "zd"; }
PENDING void DataConsts::GetWingAffix(bool, int, std::string&, std::string&, int) const {}
PENDING HeroEffectData DataConsts::GetEffectDataByInf(int, int, int, int, int, bool, int) const { return {}; }
PENDING std::string DataConsts::GetHeroPicFileName(int, int, int) const { return "UI/error.qelp"; }
PENDING int DataConsts::GetMedalNum() const { return 0; }
PENDING std::string DataConsts::GetMedalNote(int, int) const { return ""; }
PENDING const std::vector<std::string>& DataConsts::GetMedalInfo(int) const {
	static const std::vector<std::string> none;
	return none;
}
PENDING int DataConsts::GetPowerFight(int) const { return 0; }
PENDING int DataConsts::GetMedalColorIdx(int) const { return 0; }
PENDING engine::Color DataConsts::GetMedalQualityColor(int) const { return {}; }
PENDING const JiaYuanSeedInfo& DataConsts::GetJiaYuanSeedInfo(int) const {
	static const JiaYuanSeedInfo none;
	return none;
}
PENDING const PlantFurniture& DataConsts::GetVecFurnitureById(int) const {
	static const PlantFurniture none;
	return none;
}
PENDING int DataConsts::GetFurnSyntheticMoney(int) const { return 0; }
PENDING int DataConsts::GetFurnSyntheticXL(int) const { return 0; }
PENDING const std::vector<PItem>& DataConsts::GetFurnSyntheticItemList(int) const {
	static const std::vector<PItem> none;
	return none;
}
PENDING std::string DataConsts::GetFurnPic(int) const { return ""; }
PENDING const std::vector<PItem>& DataConsts::GetFurnList() {
	static const std::vector<PItem> none;
	return none;
}
PENDING const XianYuanCard& DataConsts::getXianYuanCardByID(int) const {
	static const XianYuanCard none;
	return none;
}
PENDING const XianYuanChapter& DataConsts::getXianYuanChapterByID(int) const {
	static const XianYuanChapter none;
	return none;
}
PENDING const std::vector<XianYuanCard>& DataConsts::GetVecXianYuanCards() const {
	static const std::vector<XianYuanCard> none;
	return none;
}
PENDING const std::vector<XianYuanChapter>& DataConsts::GetVecXianYuanChapters() const {
	static const std::vector<XianYuanChapter> none;
	return none;
}
PENDING const LingShouConfigData& DataConsts::GetLingShouDataByID(int) const {
	static const LingShouConfigData none;
	return none;
}
PENDING const std::vector<LingShouConfigData>& DataConsts::GetVecLingShouDatas() const {
	static const std::vector<LingShouConfigData> none;
	return none;
}
PENDING void DataConsts::UpdateLingShouIsHaveById(int, int) {}
PENDING const LingShouLevelAddData& DataConsts::GetLingShouLevelAdByIDLevel(int, int) const {
	static const LingShouLevelAddData none;
	return none;
}
PENDING int DataConsts::countLingShouAddedValue(int, int, int) const { return 0; }
PENDING int DataConsts::getLingShouAddValueByLevel(int, int, int) const { return 0; }
PENDING const HuaXingConfigData& DataConsts::GetHuaXingConfigDataByID(int) const {
	static const HuaXingConfigData none;
	return none;
}
PENDING const std::vector<HuaXingConfigData>& DataConsts::GetVecHuaXingDatas() const {
	static const std::vector<HuaXingConfigData> none;
	return none;
}
PENDING engine::Point DataConsts::GetPlantCellPosition(int, int) const { return {}; }
PENDING engine::Point DataConsts::GetPlantCellLabelPos(int) const { return {}; }
PENDING engine::Point DataConsts::GetPlantGuardPosition(int) const { return {}; }
PENDING engine::Point DataConsts::GetJiaYuanPlantGuardPosition(int, int) const { return {}; }
PENDING engine::Point DataConsts::GetMobaiHeroPosition(int) const { return {}; }
PENDING engine::Point DataConsts::GetXJDHHeroPosition(int) const { return {}; }
PENDING engine::Point DataConsts::GetXiuxianPos(int, int) const { return {}; }
PENDING engine::Color DataConsts::GetPlantSeedQualityFontColor(int) const { return {}; }
PENDING engine::Color DataConsts::GetDuanzaoQualityFontColor(int) const { return {}; }
PENDING engine::Color DataConsts::GetPetQualityColor(int) const { return {}; }
PENDING engine::Color DataConsts::getJingJieColor(int) const { return {}; }
PENDING engine::Color DataConsts::getJingJieColor_Stroke(int) const { return {}; }
PENDING void DataConsts::setJingJieLabelColor(engine::Label*, int) const {}
PENDING std::vector<std::string> DataConsts::GetFlowerFallingImage() const { return {}; }
