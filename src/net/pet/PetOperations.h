#pragma once
#include <string>
#include <vector>

class qov_Stream;

// Msg::kPet
namespace PetOp {
enum {
	kLost = 0,
	kGained = 1,
	kChanged = 2,
	kFollow = 3, // it goes with the hero
	kJoinFormation = 4,
	kLeaveFormation = 5,
	kUseItem = 6, // food, a skill book
	kRename = 9,
	kLearnSkill = 10,
	kLock = 13,
	kUnlock = 14,
	kTransferLevel = 15,
	kStopFollowing = 16,
	kPlainResult = 18, // nothing but a refusal is shown
	kReroll = 19,
	kRerollResult = 20, // likewise
	kEvolve = 21,
	kSuccess = 22, // a tip says so
	kEvolvePreview = 23, // the power afterwards
	kUpgrade = 24,
	kUpgradePreview = 26,
	kHuanHua = 27,
	kHuanHuaPreview = 28,
	kChooseFormation = 29,
	kFormations = 30,
	kRecommended = 31, // kinds of pets
	kRandomSkill = 32,
	kXueMai = 33,
	kJiCheng = 34,
	kJiChengPreview = 35,
	kJueXingInfo = 36,
	kJueXing = 37,
	kXiLian = 38, // a PetXiLianStep follows
};
}

// Behind PetOp::kXiLian.
namespace PetXiLianStep {
enum {
	kMaterials = 1,
	kRefine = 2,
	kDecide = 3, // keeps or discards the result
};
}

// Msg::kPetSkill
namespace PetSkillOp {
enum {
	kLearnt = 1,
	kFirstResult = 3, // of these two only a refusal is shown
	kSecondResult = 5,
	kRaised = 10,
};
}

// What the player does with his pets. A request names a pet by its place in the list (PetData::pos), 255 is none.
namespace MsgDealMgr { // tolua_export
// kRename and kUnlock send the text, kUpgrade its number.
void QueryPetStateDeal(int op); // tolua_export
void QueryPetStateDeal(int op, int pet, const std::string& text); // tolua_export
void QueryPetStateDeal(int op, int pet, int value); // tolua_export
void QueryPetUseItem(int op, int pet, int bagSlot, int value); // tolua_export
void QueryPetFormation(int op, int formation); // tolua_export

void QueryPetSkillStudy(int pet, int bagSlot, int skillSlot); // tolua_export
void QueryPetLearnSkill(int pet, int skillId); // tolua_export
void QueryPetRandSkill(int pet, int skillSlot); // tolua_export

void QueryPetEvolution(int op, int pet, const std::vector<int>& materials); // kEvolve takes up to five // tolua_export
void QueryPetHuanHua(int pet, int material1, int material2, int material3); // tolua_export
void QueryWeakPetXueMai(int pet, int bloodline); // tolua_export
void QueryPetJiCheng(int op, int mainPet, int subPet, int option); // inheritance // tolua_export
void QueryJueXingInfo(int op, int pet); // awakening // tolua_export
void QueryPetXiLianInfo(int step); // refining // tolua_export
void QueryPetXiLian(int step, int mainPet, int materialPet); // tolua_export
void QueryPetXiLianSave(int step, int keep); // tolua_export

int DealMsgUpdatePetInfo(qov_Stream& body); // the operation; -1 for some that failed // tolua_export
void UpdatePetMaterials(); // the bag has changed: the open pages count again
} // tolua_export
