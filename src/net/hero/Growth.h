#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kMount
namespace MountOp {
enum {
	kList = 1,
	kStrengthen = 2,
	kAdvance = 3,
	kRide = 4, // mount 255 dismounts
	kCatalogue = 5,
	kBuy = 6,
};
}

// Msg::kYaoLing
namespace YaoLingOp {
enum {
	kImprove = 1,
	kState = 2,
};
}

// Msg::kMedal
namespace MedalOp {
enum {
	kGained = 0,
	kLost = 1,
	kWear = 2,
	kTick = 3, // it counts in the sum
};
}

// Msg::kWings
namespace WingsOp {
enum {
	kState = 1,
	kUpgrade = 2,
	kWear = 3,
	kCatalogue = 4,
	kObtain = 5,
	kUpgradePreview = 6,
};
}

// Msg::kJingJie
namespace JingJieOp {
enum {
	kState = 1,
	kShowTitle = 2,
	kSalary = 3,
	kRise = 4,
};
}

// Msg::kTransform
namespace TransformOp {
enum {
	kInfo = 2, // which shape, and for how long
	kRemove = 4,
	kChanged = 5,
	kShow = 10,
	kHide = 11,
};
}

// Msg::kFeiSheng
namespace FeiShengOp {
enum {
	kDoor = 1,
	kSwitchLook = 4,
	kLook = 5,
};
}

// Msg::kPortrait
namespace PortraitOp {
enum {
	kFrame = 2,
	kPicture = 3,
};
}
// Msg::kPetAssist
namespace AssistOp {
enum {
	kList = 2,
};
}

// What may stand over the hero's head.
namespace HeroTitle {
enum {
	kGuild = 0,
	kMaster = 1,
	kMarriage = 2,
	kJingJie = 3,
	kJieYi = 4,
};
}

// How the hero grows: skills, mounts, spirit core, medals, wings, realm, transformation and ascension.
namespace MsgDealMgr { // tolua_export
void QueryHeroSkill(); // tolua_export
void QuerySkillDesc(int skillId); // tolua_export
void QueryLearnHeroSkill(int skillId); // tolua_export
void QueryUpdateSkill(int skillId, int part); // tolua_export

// The last values go with kStrengthen only.
void QueryHorseInfo(int op, int sub, int first, int second); // tolua_export
void QueryHorseRideInfo(int op, int mountId); // tolua_export
void DealMsgHorseInfo(engine::Node* unused, qov_Stream& body); // tolua_export

void QueryYaoLingImprove(int op); // tolua_export

void QueryMedalList(); // tolua_export
void QueryShowMedal(int op, int medalId, int flag); // tolua_export

void QueryChiBangInfo(int op, int first, int second); // tolua_export
void QueryChiBangData(); // all about the wings // tolua_export

void QueryJingJieInfo(int op, int value); // kState isn't sent: it comes by itself // tolua_export
// The type is a HeroTitle. Switching one on hides the others.
void DealHeroTitleShow(int type, int isShow); // tolua_export

void QueryTransform(int op); // tolua_export
void QueryShowFeiSheng(); // tolua_export
void QueryFsQieHuanModel(int model); // tolua_export

void DealMsgHeroSkillList(qov_Stream& body); // tolua_export
void DealMsgUpdateSkill(qov_Stream& body, int& skillId, int& level); // tolua_export
void DealMsgUpgrade(qov_Stream& body); // the hero has gained a level // tolua_export
void DealMsgLearnSkill(qov_Stream& body); // tolua_export
void DealMsgYaoLingImprove(qov_Stream& body); // tolua_export
void DealMsgChiBangInfo(qov_Stream& body); // tolua_export
void DealMsgMedalList(qov_Stream& body); // tolua_export
void DealMsgJingJieInfo(qov_Stream& body); // tolua_export
} // tolua_export
