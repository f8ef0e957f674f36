/*
 * Sends the pet requests and applies the replies to the owned pets, their formations, skills and
 * open pages. DealPet hands each kPet message to DealMsgUpdatePetInfo, which picks a handler by
 * the leading operation byte, and then refreshes windows by the operation it returns. Requests and
 * replies are tied together by the waits in PowerStore: a request starts one, its reply ends it,
 * and petPower holds the earlier strength to compare with. Steps that use up pets also put up a
 * cover, since positions may shift once those pets are gone.
 */
#include "net/pet/PetOperations.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/effects/BattleNumChangeAni.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Once.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/raise/PetEvoPage.h"
#include "gameUI/pet/raise/PetJicheng.h"
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "gameUI/pet/raise/PetSkillPage.h"
#include "gameUI/pet/raise/PetTransformPage.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/raise/PetXiLianLayer.h"
#include "gameUI/pet/raise/PetXuemaiPage.h"
#include "gameUI/pet/stance/PetArmourPage.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetFormationPage.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/PetStatePage.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/pet/Pets.h"
#include "shell/GameScene.h"
#include "shell/helpers/Deadline.h"
#include "shell/link/Request.h"
#include <utility>

namespace MsgDealMgr {

// ---- Requests

static const int kNoPet = 255;
static const int kNoMaterial = 255;
static const size_t kMaterials = 5;

// Whatever is asked for before the answer may take another pet than the player sees. The cover ends after ten seconds; the next
// sacrifice waits longer when the network stands still.
static void AwaitSacrifice() {
	PowerStore().sacrifice.Await(AwaitedAnswer::kLongest);
	PetStore().sacrificeAsked = Deadline::Now();
	WaitFor(kWaitForPets);
}

// Undoes AwaitSacrifice. The handlers call it without looking at the result, so a refusal lifts
// the cover as well.
static void SacrificeAnswered() {
	PowerStore().sacrifice.Came();
	WaitAniMgr::GetInstance()->RemoveWaitAnimation(kWaitForPets);
}

void QueryPetStateDeal(int op) { Request(Msg::kPet).Byte(op).Send(); }

void QueryPetStateDeal(int op, int pet, const std::string& text) {
	Request request(Msg::kPet);
	request.Byte(op).Byte(pet);
	// The text is part of the message for renaming and unlocking alone; for other operations it is
	// ignored.
	if (op == PetOp::kRename || op == PetOp::kUnlock) request.Text(text);
	request.Send();
}

void QueryPetStateDeal(int op, int pet, int value) { Request(Msg::kPet).Byte(op).Byte(pet).ByteIf(op == PetOp::kUpgrade, value).Send(); }

void QueryPetUseItem(int op, int pet, int bagSlot, int value) { Request(Msg::kPet).Byte(op).Byte(pet).Byte(bagSlot).UInt(value).Send(); }

void QueryPetFormation(int op, int formation) {
	DataMgr& data = *DataMgr::GetInstance();
	data.GetBattleNumAni().formation.Await();
	// The strength is taken before the request leaves, because ShowPowerChange later subtracts it
	// from the new one.
	data.GetBattleNumAni().petPower = PetDataMgr::GetInstance()->GetFightPetBattlePower(data.GetPet().pets);
	Request(Msg::kPet).Byte(op).Byte(formation).Send();
}

// The skill slot travels in the value field of the item request.
void QueryPetSkillStudy(int pet, int bagSlot, int skillSlot) { QueryPetUseItem(PetOp::kUseItem, pet, bagSlot, skillSlot); }

void QueryPetLearnSkill(int pet, int skillId) {
	// The pet number 255 means none is chosen, and then nothing is sent.
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kLearnSkill).Byte(pet).Word(skillId).Send();
}
void QueryPetRandSkill(int pet, int skillSlot) {
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kRandomSkill).Byte(pet).Byte(skillSlot).Send();
}
void QueryWeakPetXueMai(int pet, int bloodline) {
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kXueMai).Byte(pet).Byte(bloodline).Send();
}

void QueryPetEvolution(int op, int pet, const std::vector<int>& materials) {
	Request request(Msg::kPet);
	request.Byte(op).Byte(pet);
	// An evolve request carries exactly five material words: materials 7 and 9 are sent as 7, 9,
	// 255, 255, 255, and anything past the fifth is left out.
	if (op == PetOp::kEvolve)
		for (size_t i = 0; i < kMaterials; ++i) request.Word(i < materials.size() ? materials[i] : kNoMaterial);
	request.Send();
	if (op == PetOp::kEvolve) AwaitSacrifice();
}

void QueryPetHuanHua(int pet, int material1, int material2, int material3) {
	Request(Msg::kPet).Byte(PetOp::kHuanHua).Byte(pet).Byte(material1).Byte(material2).Byte(material3).Send();
	AwaitSacrifice();
}

void QueryPetJiCheng(int op, int mainPet, int subPet, int option) {
	Request(Msg::kPet).Byte(op).Byte(mainPet).Byte(subPet).Byte(option).Send();
	if (op == PetOp::kJiCheng) AwaitSacrifice();
}

void QueryJueXingInfo(int op, int pet) { Request(Msg::kPet).Byte(op).Byte(pet).Send(); }
void QueryPetXiLianInfo(int step) { Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Send(); }

void QueryPetXiLian(int step, int mainPet, int materialPet) {
	// A copy is kept because the material may be gone from the list when the result is shown. If
	// no pet has that position, the earlier copy stays.
	if (const PetData* material = MyPet(materialPet)) PetStore().refiningMaterial = *material;
	Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Byte(mainPet).Byte(materialPet).Send();
	AwaitSacrifice();
}

void QueryPetXiLianSave(int step, int keep) {
	Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Byte(keep).Send();
	AwaitSacrifice();
}

// ---- Replies

constexpr int kTextSuccess = 11612;
// Serves both as the operation of a failed reply and as the position of a pet that was not found.
constexpr int kFailed = -1;

static void Skip(qov_Stream& body, int bytes) {
	while (bytes-- > 0) body.ReadByte();
}

// ---- The power of those that fight

static int FightersPower() { return PetDataMgr::GetInstance()->GetFightPetBattlePower(MyPets()); }

static void ShowPowerChange() {
	// The caller must have set petPower to the strength before the change. From 1200 to 1350 it
	// shows 150; an equal strength shows nothing.
	const int change = Truncate(double(FightersPower()) - PowerStore().petPower);
	if (change != 0) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(change, 0.5f);
}

// ---- Pets come, change and go

static void ReadPet(PetData& pet, qov_Stream& body) {
	// The position in the list is not part of this record; callers read it first to know which pet
	// to fill.
	pet.fightPos = body.ReadByte();
	ReadPetInfo(pet, body);
}

static void DealGained(qov_Stream& body) {
	PetData pet;
	pet.pos = body.ReadByte();
	ReadPet(pet, body);
	if (MyPet(pet.pos)) return QueryPetListInfo(); // the server has told it ahead of one that leaves, or twice
	MyPets().push_back(pet);
	UpdatePetListByFormation();
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(Improvement::kEvolvePet);
}

static void DealChanged(qov_Stream& body) {
	PetData* pet = MyPet(body.ReadByte());
	if (!pet) return;
	// Strength and bloodlines must be taken before ReadPet overwrites the pet in place.
	const int before = FightersPower();
	const std::vector<PetXueMai> bloodlines = pet->xueMai;
	ReadPet(*pet, body);
	if (pet->xueMai != bloodlines) PowerStore().bloodline.Came(); // this brings the next price, not the answer to the step
	CBattleNumAni& awaited = PowerStore();
	// An awaited formation, upgrade or sacrifice shows nothing here and leaves petPower alone:
	// DealChooseFormation still needs the value stored when the formation was asked for.
	if (awaited.formation.IsComing() || awaited.upgrade.IsComing() || awaited.sacrifice.IsComing()) return;
	awaited.petPower = before;
	ShowPowerChange();
}

static bool DealReroll(qov_Stream& body) {
	if (!ReadResult(body)) return false;
	// For an unknown pet the points stay unread, yet the reroll counts as done.
	if (PetData* pet = MyPet(body.ReadByte())) {
		for (int& points : pet->growUp.points) points = body.ReadByte();
		pet->growUp.freePoints = body.ReadWord();
	}
	return true;
}

static void DealLevelTransfer(qov_Stream& body) {
	if (body.ReadByte() == Result::kDone && InGameLayer()) PlayOnce(InGameLayer(), "UI/dengjizhuanyi", {582, 246, Anchor::kCentre, 200});
}

static void DealRecommended(qov_Stream& body) {
	PetStore().recommended.clear();
	ReadList(body, body.ReadByte(), [&](int) { PetStore().recommended.push_back(body.ReadWord()); });
}

// ---- Formations

static void FormationChanged() {
	// The pets are brought in line with the formation before the page draws it.
	UpdatePetListByFormation();
	if (PetFormationPage* page = PetLayer::Page<PetFormationPage>()) page->RefreshFormation();
}

static void DealSlot(qov_Stream& body, bool isFilled) {
	if (body.ReadByte() == Result::kDone) {
		const int pos = body.ReadByte();
		const size_t formation = body.ReadByte(), slot = body.ReadByte();
		FormationInfo& all = PetStore().formation;
		// Both indexes come from the server, so they are checked before anything changes. A bad
		// one leaves even the current formation as it was.
		if (formation < all.formations.size() && slot < all.formations[formation].size()) {
			all.current = int(formation);
			// Leaving a formation writes an empty reference into the slot.
			all.formations[formation][slot] = isFilled ? PetRef(pos) : PetRef();
			FormationChanged();
		}
	}
	// The text follows the result in either case; the three position bytes come before it only on
	// success.
	TipText(body);
}

static void DealChooseFormation(qov_Stream& body) {
	const int formation = body.ReadByte();
	if (body.ReadByte() == Result::kDone) {
		PetStore().formation.current = formation;
		FormationChanged();
	}
	TipText(body);
	// The exchange clears the wait, so one request shows its change at most once, and a refusal
	// clears it too. It has to come after FormationChanged for the new strength to count.
	if (std::exchange(PowerStore().formation, {}).IsDue()) ShowPowerChange();
}

static void DealFormations(qov_Stream& body) {
	FormationInfo& all = PetStore().formation;
	all.current = body.ReadByte();
	all.count = body.ReadByte();
	all.slots = body.ReadByte();
	const auto before = std::exchange(all.formations, {});
	ReadList(body, all.count, [&](int) {
		// The slots are created empty at full length, then filled by index.
		std::vector<PetRef>& slots = all.formations.emplace_back(size_t(all.slots));
		ReadList(body, all.slots, [&](int slot) { slots[size_t(slot)] = PetRef(body.ReadByte()); });
	});
	all.beastKind = int(body.ReadUInt());
	// The time moves only when the formations differ, so a repeated identical list does not look
	// like news.
	if (all.formations != before) PetStore().formationTold = Deadline::Now();
	FormationChanged(); // it follows the pet list, by which an open page has just been drawn
}

// ---- Growth

static PetGrowth ReadGrowth(qov_Stream& body, int pos) {
	PetGrowth growth;
	// The message holds three whole groups one after another: before, after, gain. The position is
	// not among them and comes from the caller.
	for (auto* group : {&growth.before, &growth.after, &growth.gain})
		for (int& value : *group) value = int(body.ReadUInt());
	growth.pos = pos;
	growth.newSkill = body.ReadWord();
	return growth;
}

static void Celebrate(PetUpgradePage::Success success, const PetGrowth& growth) {
	// The popup is opened only for a growth worth showing; otherwise the pointer is null and
	// nothing happens.
	if (PetUpgradePage* popup = growth.IsWorthShowing() ? PetUpgradePage::Open() : nullptr) popup->OprSuccessCallBack(success, growth);
}

// The pets that were used up, then the one that has gained by it: its position among those that remain, or kFailed.
static int ReadSacrifice(qov_Stream& body) {
	std::vector<int> used;
	ReadList(body, body.ReadByte(), [&](int) { used.push_back(body.ReadByte()); });
	// The used pets must leave first, because the position read next counts among those that
	// remain. Looking it up earlier could fill the wrong pet.
	PetsLeave(used, PetStore().sacrificeAsked);
	PetData* pet = MyPet(body.ReadByte());
	if (!pet) return kFailed;
	ReadPet(*pet, body);
	return pet->pos;
}

static bool DealEvolve(qov_Stream& body) {
	SacrificeAnswered();
	PetEvoPage* page = PetLayer::Page<PetEvoPage>();
	if (body.ReadByte() == Result::kFailed) {
		// Without the page the refusal's text is neither read nor shown.
		if (!page) return false;
		TipText(body);
		page->OnEatPetLoseCallBack();
		return false;
	}
	// Runs even with the page closed, so the pet list stays right; just the growth that follows is
	// then left unread.
	const int pos = ReadSacrifice(body);
	if (pos == kFailed || !page) return pos != kFailed;
	page->ClearEatenPetList();
	Celebrate(PetUpgradePage::kEvolved, ReadGrowth(body, pos));
	return true;
}

static void DealUpgrade(qov_Stream& body) {
	PowerStore().upgrade.Came();
	if (!ReadSuccess(body)) return;
	body.ReadString();
	const int pos = body.ReadByte();
	// Asks for the next preview of the same pet at once; DealNextPower takes the answer to the
	// page.
	QueryPetStateDeal(PetOp::kUpgradePreview, pos, "");
	const PetGrowth growth = ReadGrowth(body, pos);
	PetUpgradePage* page = PetLayer::Page<PetUpgradePage>();
	if (page && growth.IsWorthShowing()) page->OprSuccessCallBack(PetUpgradePage::kUpgraded, growth);
}

static bool DealIllusion(qov_Stream& body) {
	SacrificeAnswered();
	PetTransformPage* page = PetLayer::Page<PetTransformPage>();
	body.ReadByte(); // its position before
	// A refusal returns true, so the caller still gets the operation. Only a gaining pet that
	// cannot be found makes it a failure.
	if (!ReadResult(body)) return true;
	const int pos = ReadSacrifice(body);
	if (pos == kFailed) return false;
	if (page) page->LoadPetList();
	Celebrate(PetUpgradePage::kTransformed, ReadGrowth(body, pos));
	return true;
}

static void DealBloodline(qov_Stream& body) {
	BloodlineGrowth growth;
	growth.pos = body.ReadByte();
	growth.bloodline = body.ReadByte();
	if (!ReadResult(body)) {
		// A refusal ends the wait here. A success leaves that to DealChanged, which ends it when
		// the pet arrives with new bloodlines.
		PowerStore().bloodline.Came();
		if (PetXuemaiPage* page = PetLayer::Page<PetXuemaiPage>()) page->OnRefused();
		return;
	}
	for (BloodlineGrowth::State* state : {&growth.before, &growth.after}) {
		state->level = body.ReadByte();
		state->step = body.ReadByte();
		for (int& value : state->values) value = int(body.ReadUInt());
	}
	// Only a new level opens the popup: going from level 3 to level 4 does, a further step within
	// level 3 does not.
	if (PetUpgradePage* popup = growth.before.level != growth.after.level ? PetUpgradePage::Open() : nullptr) popup->OprSuccessCallBack(growth);
}

// ---- Previews

template <class Page> static bool DealNextPower(qov_Stream& body) {
	body.ReadByte(); // the pet
	if (!ReadResult(body)) return false;
	// 64 bits hold the whole unsigned range; as an int, a power above 2147483647 would turn
	// negative.
	const int64_t power = body.ReadUInt();
	if (Page* page = PetLayer::Page<Page>()) page->SetNextPower(power);
	return true;
}

static void DealIllusionPreview(qov_Stream& body) {
	const int pos = body.ReadByte();
	if (!ReadResult(body)) return;
	const int item = body.ReadWord(), count = body.ReadByte();
	// The previewed form lives in a local record, so the player's own pet stays untouched.
	PetData form;
	ReadPetInfo(form, body);
	// The transform page comes first. Without it the same reply opens the information dialog over
	// the state page, and with neither open it is dropped.
	if (PetTransformPage* page = PetLayer::Page<PetTransformPage>())
		page->UpdateIllusionInfo(pos, form.Property.zizhi, form.Property.zhandouli, item, count, form.name);
	else if (PetLayer::Page<PetStatePage>())
		ComPetInfoDialog::Show(form);
}

// For the replies that only their page reads.
template <class Page> static void HandOver(qov_Stream& body, void (Page::*read)(qov_Stream&)) {
	if (Page* page = PetLayer::Page<Page>()) (page->*read)(body);
}

// Only the list tells which pets are left after either step. Until it has come, a request could name another one than the player sees.
static void DealRefining(qov_Stream& body) {
	// The step is read from a copy of the stream, so the page's own reader still finds it at the
	// front of the body.
	const int step = qov_Stream(body).ReadByte();
	HandOver(body, &PetXiLianLayer::DealJiChengInfo);
	if (step != PetXiLianStep::kRefine && step != PetXiLianStep::kDecide) return;
	SacrificeAnswered();
	// This second wait follows directly on the lifted cover and lasts for the list request.
	Request(Msg::kPetList).SendAndWait(kTextWait);
}

static void DealAwakening(int op, qov_Stream& body) {
	if (auto* page = FindChild<PetJueXingPage>(PetLayer::Page<PetStatePage>(), PetJueXingPage::kTag)) page->DealPetJueXingInfo(op, body);
}

// ---- The message

int DealMsgUpdatePetInfo(qov_Stream& body) {
	const int op = body.ReadByte();
	// Stays true for the operations whose handlers report no outcome; those that can fail
	// overwrite it.
	bool isDone = true;
	switch (op) {
	case PetOp::kLost: PetsLeave({body.ReadByte()}); break;
	case PetOp::kGained: DealGained(body); break;
	case PetOp::kChanged: DealChanged(body); break;
	case PetOp::kJoinFormation:
	case PetOp::kLeaveFormation: DealSlot(body, op == PetOp::kJoinFormation); break;
	case PetOp::kLock:
	case PetOp::kRandomSkill:
		// One byte precedes the text for a lock, three for a random skill.
		Skip(body, op == PetOp::kLock ? 1 : 3);
		TipText(body);
		break;
	case PetOp::kTransferLevel: DealLevelTransfer(body); break;
	case PetOp::kPlainResult:
	case PetOp::kRerollResult: ReadResult(body); break;
	case PetOp::kReroll: isDone = DealReroll(body); break;
	case PetOp::kEvolve: isDone = DealEvolve(body); break;
	case PetOp::kSuccess:
		isDone = ReadResult(body);
		if (isDone) Tip(kTextSuccess);
		break;
	// With the pet window closed this counts as failed, even if the server sent a power.
	case PetOp::kEvolvePreview: isDone = DealNextPower<PetEvoPage>(body) && FindWindow<PetLayer>(); break;
	case PetOp::kUpgrade: DealUpgrade(body); break;
	case PetOp::kUpgradePreview: isDone = DealNextPower<PetUpgradePage>(body); break;
	case PetOp::kHuanHua: isDone = DealIllusion(body); break;
	case PetOp::kHuanHuaPreview: DealIllusionPreview(body); break;
	case PetOp::kChooseFormation: DealChooseFormation(body); break;
	case PetOp::kFormations: DealFormations(body); break;
	case PetOp::kRecommended: DealRecommended(body); break;
	case PetOp::kXueMai: DealBloodline(body); break;
	case PetOp::kJiCheng:
		// The wait ends before the page reads the reply, so a closed page cannot leave the cover
		// standing.
		SacrificeAnswered();
		HandOver(body, &PetJicheng::DealJiChengInfo);
		break;
	case PetOp::kJiChengPreview: HandOver(body, &PetJicheng::DealCheckZhuPetInfo); break;
	case PetOp::kJueXingInfo:
	case PetOp::kJueXing: DealAwakening(op, body); break;
	case PetOp::kXiLian: DealRefining(body); break;
	}
	return isDone ? op : kFailed;
}

static void DealPet(qov_Stream& body) {
	const int op = DealMsgUpdatePetInfo(body);
	if (op == PetOp::kLost || op == PetOp::kGained || op == PetOp::kChanged) GameScene::sharedGameScene()->UpdatePetsSoon();
	// A failed reroll or evolution has come back as -1, matches nothing here and redraws neither
	// window. kRerollResult matches whatever its result was.
	if (op == PetOp::kReroll || op == PetOp::kRerollResult || op == PetOp::kEvolve) {
		if (PetLayer* window = FindWindow<PetLayer>()) window->UpdatePetLayer();
		if (PetStanceLayer* window = FindWindow<PetStanceLayer>()) window->UpdateStanceLayer();
	}
	if (GameMenu* menu = FindWindow<GameMenu>()) {
		// The menu is refreshed after every kPet message, failed ones included.
		menu->UpDataPetShow();
		menu->UpDataShow(); // its power counts the fighting pets
	}
}

void UpdatePetMaterials() {
	if (PetEvoPage* page = PetLayer::Page<PetEvoPage>()) page->UpdateEvoPillNum();
	if (auto* page = FindChild<PetArmourPage>(FindWindow<PetStanceLayer>(), PetArmourPage::kTag)) page->UpdateJieStoneNum();
}

// ---- Skills

// Of a position that no pet has, the number counts as an index.
static void DealSkillList(qov_Stream& body) {
	const size_t pos = body.ReadByte();
	PetData* pet = MyPet(int(pos));
	if (!pet && pos < MyPets().size()) pet = &MyPets()[pos];
	if (!pet) return;
	ReadList(body, body.ReadByte(), [&](int) {
		const int slot = body.ReadByte(), id = body.ReadWord(), level = body.ReadByte();
		// The three fields are read before the slot is checked, so the next entry starts in the
		// right place.
		if (slot >= PetData::kSkillSlots) return;
		SkillDetail& skill = pet->skills[slot];
		// A different skill in the slot starts from the known record, or from a blank one if there
		// is none. The same skill keeps its other fields and just gets its level.
		if (const SkillDetail* known = SkillMgr::GetInstance()->getSkillById(id); skill.id != id) skill = known ? *known : SkillDetail(); // not the old one's name
		// Set again because a blank record does not carry the id.
		skill.id = id;
		skill.level = level;
		SkillMgr::GetInstance()->UpdateSkill(skill);
	});
}

// With its window closed nobody waits for the result.
static void DealSkill(qov_Stream& body) {
	const int op = body.ReadByte();
	PetSkillPage* page = PetLayer::Page<PetSkillPage>();
	if (op == PetSkillOp::kFirstResult || op == PetSkillOp::kSecondResult) ReadResult(body);
	const bool isAwaited = (op == PetSkillOp::kRaised && FindWindow<PetLayer>()) || (op == PetSkillOp::kLearnt && page);
	// The result is read before the page is tested: a raised skill still gets its result handled
	// when the pet window is open on another page.
	if (isAwaited && ReadSuccess(body) && page) page->UpdateSkillLayer();
}

static const Replies kPetOperations{
	{Msg::kPet, DealPet},
	{Msg::kPetSkillList, DealSkillList},
	{Msg::kPetSkill, DealSkill},
};

}
