/*
 * Sends the hero's questions about growth and deals with the answers. A reply enters through the
 * table at the end; its handler reads the fields in the order they were sent, changes the stored
 * hero first, and then refreshes whichever window, page or figure on the map exists at that
 * moment. Nothing is stored when a question is sent: the state changes when the server answers.
 * Several messages begin with an operation byte that decides how the rest is laid out, so a field
 * read too early or too late shifts all that follow.
 */
#include "net/hero/Growth.h"
#include "boot/device/CallJava.h"
#include "control/Page.h"
#include "data/Lists.h"
#include "data/SkillMgr.h"
#include "data/records/Activity.h"
#include "data/stores/CFaction.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CJieYi.h"
#include "data/stores/CPet.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "engine/Log.h"
#include "engine/platform/Platform.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroMedalPage.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/hero/character/HeroStatePage.h"
#include "gameUI/hero/character/HeroYaoLing.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/Notices.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/social/Guild.h"
#include "net/social/Relations.h"
#include "shell/LuaMgr.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

enum {
	kTextLevelUp = 11613,
	kTextTitleHidden = 25085,
	kTextTitleShown = 25086,
	kTextAscendedLook = 28299,
	kTextPlainLook = 28300,
	kTextPortraitChanged = 28327
};

namespace MsgDealMgr {

// ---- Requests

void QueryHeroSkill() { QueryMsgHeader(Msg::kSkillList); }
void QuerySkillDesc(int skillId) { Request(Msg::kSkillDesc).Word(skillId).Send(); }
void QueryLearnHeroSkill(int skillId) { Request(Msg::kLearnSkill).Word(skillId).Send(); }
void QueryUpdateSkill(int skillId, int part) { Request(Msg::kSkillPart).Word(skillId).Byte(part).Send(); }

// The message grows with the operation. Most useful to know: sub goes out with kStrengthen alone,
// and the two numbers only if sub is also 2. For kRide use QueryHorseRideInfo(), which adds the
// mount as a byte.
void QueryHorseInfo(int op, int sub, int first, int second) {
	Request request(Msg::kMount);
	request.Byte(op);
	if (op == MountOp::kStrengthen) request.Byte(sub);
	if (op == MountOp::kStrengthen && sub == 2) request.UInt(first).UInt(second);
	request.Send();
}

void QueryHorseRideInfo(int op, int mountId) { Request(Msg::kMount).Byte(op).Byte(mountId).Send(); }

void QueryYaoLingImprove(int op) { Request(Msg::kYaoLing).Byte(op).Send(); }

void QueryMedalList() { QueryMsgHeader(Msg::kMedalList); }
void QueryShowMedal(int op, int medalId, int flag) { Request(Msg::kMedal).Byte(op).Word(medalId).Byte(flag).Send(); }

void QueryChiBangInfo(int op, int first, int second) {
	Request request(Msg::kWings);
	request.Byte(op);
	if (op == WingsOp::kWear || op == WingsOp::kObtain) request.Byte(first);
	// The leading byte is 1 if both values are set and 2 if either is 0: first 0 and second 5 go
	// out as 2, 0, 5.
	if (op == WingsOp::kUpgrade) request.Byte(first != 0 && second != 0 ? 1 : 2).Word(first).Byte(second);
	request.Send();
}

void QueryChiBangData() {
	// None of these three operations sends the two values, so -1 is just a filler.
	for (int op : {WingsOp::kCatalogue, WingsOp::kState, WingsOp::kUpgradePreview}) QueryChiBangInfo(op, -1, -1);
}

void QueryJingJieInfo(int op, int value) {
	// Anything outside kShowTitle to kRise is dropped without a word. Within it, value goes out
	// with kShowTitle only.
	if (op < JingJieOp::kShowTitle || op > JingJieOp::kRise) return;
	Request(Msg::kJingJie).Byte(op).ByteIf(op == JingJieOp::kShowTitle, value).Send();
}

void QueryTransform(int op) { Request(Msg::kTransform).Byte(op).Send(); }
void QueryShowFeiSheng() { Request(Msg::kFeiSheng).Byte(FeiShengOp::kDoor).Send(); }
void QueryFsQieHuanModel(int model) { Request(Msg::kFeiSheng).Byte(FeiShengOp::kSwitchLook).Byte(model).Send(); }

// ---- Titles

void DealHeroTitleShow(int type, int isShow) {
	LogInfo("MsgDealMgr::DealHeroTitleShow type,isShow--------->%d,%d", type, isShow);
	// Switching a title off needs no more, as the others aren't affected.
	if (isShow == 0) return;
	DataMgr& data = *DataMgr::GetInstance();
	// The order must be that of HeroTitle, because the index is compared with type. A row moved or
	// inserted would hide the title just switched on and spare another. The lambdas capture
	// nothing, which is what lets them be kept as plain function pointers.
	const struct {
		bool isShown;
		void (*hide)();
	} titles[] = {
		{data.GetFaction().info.isShowBPName != 0, [] { QueryIsShowBPName(0); }},
		{MyHero().showMasterName != 0, [] { QueryHideMasterName(0); }},
		{data.GetSocial().couple.IsShowName, [] { QueryMarriageInfo(MarriageOp::kShowName, 0); }},
		{data.GetHero().jingJie.titleShown != 0, [] { QueryJingJieInfo(JingJieOp::kShowTitle, 0); }},
		{data.GetJieYi().info.IsShowJieYiNamee != 0, [] { QueryIsShowJieYiName(0); }},
	};
	// Only sends requests. With type 3, say, the guild, master, marriage and sworn rows are looked
	// at, and those shown are asked to be hidden; the flags themselves aren't touched here.
	for (int i = 0; i < int(std::size(titles)); ++i)
		if (i != type && titles[i].isShown) titles[i].hide();
}

// ---- The open pages of the hero window

static HeroStatePage* StatePage() { return FindChild<HeroStatePage>(FindWindow<HeroLayer>(), HeroStatePage::kTag); }
// This page and the medal page are children of the state page, not of the hero window itself, so
// they are looked for there. The result is null unless the page is open, and callers check it.
static HeroEquipPage* EquipPage() { return FindChild<HeroEquipPage>(StatePage(), HeroEquipPage::kTag); }
static HeroMedalPage* MedalPage() { return FindChild<HeroMedalPage>(StatePage(), HeroMedalPage::kTag); }

// ---- Level

static const int kFirstCelebratedLevel = 6;

void DealMsgUpgrade(qov_Stream& body) {
	DataMgr& data = *DataMgr::GetInstance();
	LevelUpInfo& info = data.Getm_LevelUpInfo();
	// Emptied before the early returns below, so that pets of an earlier level don't linger in a
	// record that already has the new numbers.
	info.petIds.clear();
	info.petValues.clear();
	info.oldLevel = body.ReadByte();
	info.heroPowerBefore = int(body.ReadUInt());
	info.petPowerBefore = int(body.ReadUInt());
	info.newLevel = body.ReadByte();
	info.heroPowerAfter = int(body.ReadUInt());
	info.petPowerAfter = int(body.ReadUInt());
	// Stands above the returns, so this report is made for each level gained. The one to the
	// platform at the end is made only if the notice is queued.
	ReportRole(RoleEvent::LevelUp);
	// New levels 2 to 5 get just a line of text; from 6 on the notice is queued. The pets and
	// slots that follow in the message then stay unread.
	if (info.newLevel < kFirstCelebratedLevel) return Tip(kTextLevelUp);
	// While a feature is being pushed or a guide runs, the level passes without a notice.
	if (FuncPushMgr::GetInstance()->IsPlaying() || data.GetGuide().isGuiding) return;

	ReadList(body, body.ReadByte(), [&](int) {
		info.petIds.push_back(body.ReadWord());
		info.petValues.push_back(body.ReadByte());
	});
	info.openSlots = body.ReadByte();
	QueueNotice(QueueData::kLevelUp);
	engine::platform::reportLevelUp(std::to_string(MyHero().id), info.newLevel);
}

// ---- Skills and spirit core

// One that the tables lack isn't kept.
static void KeepSkill(int id, int level) {
	const SkillMgr& rules = *SkillMgr::GetInstance();
	const SkillDetail* known = rules.getSkillById(id);
	if (!known) return;
	// A copy, so the level is set on the hero's own skill and the entry in the tables is left
	// alone. It replaces the stored skill with the same id or is added as a new one.
	SkillDetail skill = *known;
	skill.level = level;
	rules.UpdateSkill(skill);
	ReplaceOrAppend(&SkillDetail::id, id, DataMgr::GetInstance()->GetHero().skills, skill);
}

void DealMsgHeroSkillList(qov_Stream& body) {
	// The list is merged into the stored skills, which aren't cleared first: one the message
	// doesn't name stays.
	ReadList(body, body.ReadByte(), [&](int) {
		const int id = body.ReadWord(), level = body.ReadWord();
		KeepSkill(id, level);
	});
	if (BattleLayer* battle = FindWindow<BattleLayer>()) battle->updateMenuHeroSkills();
}

// Hands the id and level it read back to its caller, which needs them to update the screen. A
// skill the hero has just gets the new level; a new one is built from the tables by KeepSkill(),
// and if they lack it nothing is stored, though both values are still returned.
void DealMsgUpdateSkill(qov_Stream& body, int& skillId, int& level) {
	skillId = body.ReadWord();
	level = body.ReadWord();
	if (SkillDetail* learnt = DataMgr::GetInstance()->GetHero().GetSkillDetailById(skillId))
		learnt->level = level;
	else
		KeepSkill(skillId, level);
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(Improvement::kRaiseSkill);
}

static void DealSkillUpdate(qov_Stream& body) {
	int skillId = 0, level = 0;
	DealMsgUpdateSkill(body, skillId, level);
	GameLayer* layer = GameLayer::Current();
	// Level 1 means a skill just learnt. The animation is left out for a hero of level 1 and while
	// a battle is open.
	if (layer && level == 1 && MyHero().level != 1 && !IsWindowOpen<BattleLayer>()) layer->GetSkillAni(skillId);
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdateSkillLayer(skillId, level);
}

static void DealSkillDesc(qov_Stream& body) {
	// Read in a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
	// so two reads within one call could swap the id and the text.
	int skillId = body.ReadWord();
	SkillMgr::GetInstance()->SetSkillDescBySkillId(skillId, body.ReadString());
}

void DealMsgLearnSkill(qov_Stream& body) {
	// The result is skipped, as the text is shown either way, but it must be read to get to the
	// text.
	body.ReadByte();
	TipText(body);
}

void DealMsgYaoLingImprove(qov_Stream& body) {
	int op = body.ReadByte();
	// An answer to kImprove has a result and, on success, the new level in front of the cost and
	// value; kState starts with the cost at once. Both meet below. A result that is neither kDone
	// nor kFailed ends here without a text.
	if (op == YaoLingOp::kImprove) {
		int result = body.ReadByte();
		if (result == Result::kFailed) TipText(body);
		if (result != Result::kDone) return;
		MyHero().yaoLing = body.ReadByte();
	} else if (op != YaoLingOp::kState) {
		return;
	}
	int cost = body.ReadWord();
	int value = int(body.ReadUInt());
	if (HeroYaoLing* page = FindChild<HeroYaoLing>(FindWindow<HeroLayer>(), HeroYaoLing::kTag)) page->uploadYaoLingInfo(cost, value);
}

// ---- Medals

void DealMsgMedalList(qov_Stream& body) {
	// Gathered aside and moved into the store in one go, then sorted there, so the page is
	// refreshed from the complete, sorted list.
	std::vector<MedalInfo> medals;
	int worn = 0;
	ReadList(body, body.ReadByte(), [&](int) {
		MedalInfo medal;
		medal.id = body.ReadWord();
		medal.worn = body.ReadByte();
		medal.ticked = body.ReadByte();
		medal.value = int(body.ReadUInt());
		if (medal.worn == 1) worn = medal.id;
		medals.push_back(medal);
	});

	CHero& store = DataMgr::GetInstance()->GetHero();
	store.medals = std::move(medals);
	store.SortMedalList();
	if (worn != 0) {
		store.myHero.MedalId = worn;
		if (qov_hero* hero = GameMap::MyHeroNode()) hero->SetMedalType(worn);
	}
	if (HeroMedalPage* page = MedalPage()) page->SetDefaultMedal();
}

static void GainMedal(qov_Stream& body) {
	MedalInfo medal;
	medal.id = body.ReadWord();
	medal.value = int(body.ReadUInt());
	CHero& store = DataMgr::GetInstance()->GetHero();
	store.medals.push_back(medal);
	store.SortMedalList();
	// Looked at after sorting: the improvement is reported only if the new medal has come out
	// first.
	if (store.medals.front().id == medal.id) CheckImproveMgr::getInstance()->UpdateMedal();
}

static void LoseMedal(qov_Stream& body) {
	std::vector<MedalInfo>& medals = DataMgr::GetInstance()->GetHero().medals;
	int index = FindBy(&MedalInfo::id, body.ReadWord(), medals);
	// An id the hero doesn't have changes nothing.
	if (index < 0) return;
	// Must come before the erase, as afterwards the index would belong to the next medal or to
	// none.
	CheckImproveMgr::getInstance()->RemoveMedal(index);
	medals.erase(medals.begin() + index);
}

static void WearMedal(qov_Stream& body) {
	int id = body.ReadWord();
	int isWorn = body.ReadByte();
	if (body.ReadByte() == Result::kDone) {
		MyHero().MedalId = isWorn ? id : 0;
		// Wearing one takes off the rest. If 7 is worn and 12 is put on, 7 gets 0 and 12 gets 1;
		// taking 12 off again leaves all at 0.
		for (MedalInfo& medal : DataMgr::GetInstance()->GetHero().medals) medal.worn = medal.id == id ? isWorn : 0;
		if (qov_hero* hero = GameMap::MyHeroNode()) hero->SetMedalType(MyHero().MedalId);
		if (HeroEquipPage* page = EquipPage()) page->UpdateData(MyHero());
		if (HeroMedalPage* page = MedalPage()) page->WearMedal(id, isWorn);
	}
	// The text is shown on failure, too, when nothing above has changed.
	TipText(body);
}

static void TickMedal(qov_Stream& body) {
	int id = body.ReadWord();
	int isTicked = body.ReadByte();
	// Any result but kFailed counts here, while wearing a medal asks for kDone.
	if (body.ReadByte() != Result::kFailed) {
		// Unlike wearing, a tick leaves the other medals as they are, so several can be ticked at
		// once.
		for (MedalInfo& medal : DataMgr::GetInstance()->GetHero().medals)
			if (medal.id == id) medal.ticked = isTicked;
		if (HeroMedalPage* page = MedalPage()) {
			page->showSelect(id, isTicked);
			page->updateMedalShow();
		}
	}
	TipText(body);
}

static void DealMedal(qov_Stream& body) {
	// Takes the operation byte off the message; the handler chosen reads from just behind it. An
	// unknown operation is ignored.
	switch (body.ReadByte()) {
	case MedalOp::kGained: return GainMedal(body);
	case MedalOp::kLost: return LoseMedal(body);
	case MedalOp::kWear: return WearMedal(body);
	case MedalOp::kTick: return TickMedal(body);
	}
}

// ---- Realm

static JingJieData ReadJingJie(qov_Stream& body) {
	JingJieData level;
	level.levelCode = int(body.ReadUInt());
	level.name = body.ReadString();
	// The order of this list is the order in the message, not a matter of taste: moving a member
	// puts its number into another field.
	for (int JingJieData::*value : {&JingJieData::grade, &JingJieData::attr1, &JingJieData::attr2, &JingJieData::attr3, &JingJieData::attr4,
			 &JingJieData::attr5, &JingJieData::attr6, &JingJieData::attr7, &JingJieData::attr8, &JingJieData::money})
		level.*value = int(body.ReadUInt());
	return level;
}

static void RefreshJingJie(bool isTitleChanged) {
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdateJingJieData();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateJingJieDot();
	// The titles over the head are redrawn only for changes that can show there, which a new
	// salary state can't.
	if (isTitleChanged) ShowMyTitles();
}

void DealMsgJingJieInfo(qov_Stream& body) {
	JingJieInfo& realm = DataMgr::GetInstance()->GetHero().jingJie;
	HeroData& me = MyHero();
	switch (body.ReadByte()) {
	case JingJieOp::kState:
		// The flag is kept twice, in the realm's record and in the hero's data, and both are set
		// together here and in kShowTitle so that they can't differ.
		realm.titleShown = me.showJingJie = body.ReadByte();
		realm.salaryState = body.ReadByte();
		// The current level, the item with its number, and the next level follow each other in the
		// message. Both levels have the same layout, so one reader serves for them.
		realm.cur = ReadJingJie(body);
		realm.itemId = int(body.ReadUInt());
		realm.itemNum = int(body.ReadUInt());
		realm.next = ReadJingJie(body);
		// The hero's data has its own copy of the name and grade, which must be renewed before the
		// titles are redrawn.
		me.jingJieName = realm.cur.name;
		me.jingJieGrade = realm.cur.grade;
		RefreshJingJie(true);
		break;
	case JingJieOp::kShowTitle:
		realm.titleShown = me.showJingJie = body.ReadByte();
		RefreshJingJie(true);
		Tip(realm.titleShown == 1 ? kTextTitleShown : kTextTitleHidden);
		break;
	case JingJieOp::kSalary:
		realm.salaryState = body.ReadByte();
		RefreshJingJie(false);
		break;
	}
}

// ---- Transformation and ascension

static void DealTransform(qov_Stream& body) {
	HeroData& me = MyHero();
	qov_hero* hero = GameMap::MyHeroNode();
	int op = body.ReadByte();
	if (op == TransformOp::kInfo) {
		int shapeId = int(body.ReadUInt()), seconds = int(body.ReadUInt());
		me.ShapeState = body.ReadByte();
		if (HeroEquipPage* page = EquipPage()) page->ShowTransformTips(shapeId, seconds);
	} else if (op == TransformOp::kChanged) {
		me.TransformMonsterId = int(body.ReadUInt());
		me.ShapeState = body.ReadByte();
		LogInfo("monsterId = %d", me.TransformMonsterId);
		LogInfo("shapeState = %d", me.ShapeState);
		// The stored hero is already up to date at this point; without a figure on the map there
		// is just nothing more to change.
		if (!hero) return;
		// The figure has data of its own to be brought in line before its shape is set.
		hero->GetHeroData().TransformMonsterId = me.TransformMonsterId;
		hero->GetHeroData().ShapeState = me.ShapeState;
		// A monster id of 0 switches the transformation off.
		hero->SetTransformShape(me.TransformMonsterId > 0, me.TransformMonsterId, "");
	} else if (op == TransformOp::kShow || op == TransformOp::kHide) {
		int result = body.ReadByte();
		TipText(body);
		if (result != Result::kDone) return;
		// Becomes 1 when the shape is hidden and 0 when it is shown. The server doesn't send it
		// here; it follows from the operation.
		me.ShapeState = op == TransformOp::kHide;
		if (hero) hero->UpdateShapeState(me.ShapeState);
		if (HeroEquipPage* page = EquipPage()) page->setShapeState(me.ShapeState);
	}
}

static void DealFeiSheng(qov_Stream& body) {
	HeroData& me = MyHero();
	int op = body.ReadByte();
	if (op == FeiShengOp::kDoor) {
		int state = body.ReadByte();
		// Three cases: 0 turns the button off, 1 turns it on and marks the hero as ascended, and
		// any other state turns it on without the mark.
		me.isFeiSheng = state == 1;
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnFeiShengButton(state != 0);
	} else if (op == FeiShengOp::kSwitchLook || op == FeiShengOp::kLook) {
		me.isFeiShengModel = body.ReadByte() == 1;
		if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateFsModel(me);
		// kSwitchLook gets a text for the player; kLook changes the look silently.
		if (op == FeiShengOp::kSwitchLook) Tip(me.isFeiShengModel ? kTextAscendedLook : kTextPlainLook);
		if (HeroEquipPage* page = EquipPage()) page->updateFsModel();
	}
}

static void DealSkillPart(qov_Stream& body) {
	// Any other first byte leaves the page as it is and the rest unread.
	if (body.ReadByte() != 1) return;
	int cost1 = int(body.ReadUInt()), cost2 = int(body.ReadUInt()), level = body.ReadByte();
	if (HeroSkillUpPage* page = FindChild<HeroSkillUpPage>(FindWindow<HeroLayer>(), HeroSkillUpPage::kTag)) page->UpdateSkillPartInfo(cost1, cost2, level, level);
}

// ---- Portrait and assisting pets

static void DealPortrait(qov_Stream& body) {
	const int op = body.ReadByte();
	// The result is read only for the two known operations, and the id only after kDone; the order
	// of the conditions keeps the reads in step with the message.
	if ((op != PortraitOp::kFrame && op != PortraitOp::kPicture) || body.ReadByte() != Result::kDone) return;
	const bool isFrame = op == PortraitOp::kFrame;
	const int id = body.ReadWord();
	(isFrame ? MyHero().headFrame : MyHero().headPic) = id;
	Tip(kTextPortraitChanged);
	if (SysSetLayer* settings = FindWindow<SysSetLayer>()) isFrame ? settings->setTouXiangKuang(id) : settings->setTouXiang(id);
}

static void DealPetAssist(qov_Stream& body) {
	// Other operations are ignored, and the stored positions stay.
	if (body.ReadByte() != AssistOp::kList) return;
	std::vector<int>& positions = MyHero().VecZhuZhanPet;
	positions.clear();
	ReadList(body, body.ReadUInt(), [&](int) { positions.push_back(int(body.ReadUInt())); });
	// The message names positions, not pets, so each pet's mark is worked out again from its
	// place. One in kEmptySlot never assists, even if that number were in the list.
	for (PetData& pet : DataMgr::GetInstance()->GetPet().pets)
		pet.isZhuZhan = pet.pos != FormationInfo::kEmptySlot && std::count(positions.begin(), positions.end(), pet.pos) > 0;
	LuaMgr::GetInstance()->executeGlobalFunction("PetAssistLayer_ReLoadPetList");
}

// Ties each message to its handler. Handlers that are also called from elsewhere with extra
// arguments, such as DealMsgUpdateSkill(), are entered through a wrapper that takes the stream
// alone.
static const Replies kGrowth{
	{Msg::kSkillList, DealMsgHeroSkillList},
	{Msg::kSkillUpdate, DealSkillUpdate},
	{Msg::kLevelUp, DealMsgUpgrade},
	{Msg::kPetAssist, DealPetAssist},
	{Msg::kPortrait, DealPortrait},
	{Msg::kYaoLing, DealMsgYaoLingImprove},
	{Msg::kSkillDesc, DealSkillDesc},
	{Msg::kMedalList, DealMsgMedalList},
	{Msg::kMedal, DealMedal},
	{Msg::kLearnSkill, DealMsgLearnSkill},
	{Msg::kSkillPart, DealSkillPart},
	{Msg::kTransform, DealTransform},
	{Msg::kJingJie, DealMsgJingJieInfo},
	{Msg::kFeiSheng, DealFeiSheng},
};

}
