// The field, and who stands on it.
#include "gameUI/battle/fight/BattleLayer.h"
#include "boot/update/qov_Download.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Once.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fight/RoundDisplay.h"
#include "gameUI/battle/fighters/BattleHero.h"
#include "gameUI/battle/fighters/BattleMonster.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/battle/BattleReaders.h"
#include "shell/LuaMgr.h"

using namespace engine;
using namespace BattleRules;

namespace {

constexpr int kPriority = -149;
constexpr int kFasterChannel = 709; // its players get one speed step more
constexpr Point kMiddle{480, 320}, kTitlePlace{480, 615}, kTitleBesideBoss{580, 520}, kModePlace{97, 615};
constexpr Color kTitleColor{245, 194, 16};
constexpr int kLastPlainQuality = 2;

struct Places {
	std::array<Point, kSlots> slots;
	std::array<Point, kBeastSlots> beasts;
};
Places places; // as the content has them: not swapped

// A coordinate that the script lacks is that of the point before.
void ReadPlaces() {
	LuaMgr::GetInstance()->executeScriptFile("ConfigData/battlePos.lua");
	ScriptEngine& scripts = *ScriptEngine::current();
	// Shared by both loops below: a first beast without coordinates gets those of the last slot.
	Point last;
	const auto read = [&](const char* prefix, size_t index) {
		// The index is followed by 0 for x and 1 for y: index 0 reads BT00 and BT01, index 11
		// reads BT110 and BT111.
		const std::string x = prefix + std::to_string(index) + '0', y = prefix + std::to_string(index) + '1';
		if (scripts.isGlobalNumber(x.c_str())) last.x = float(scripts.globalInt(x.c_str()));
		if (scripts.isGlobalNumber(y.c_str())) last.y = float(scripts.globalInt(y.c_str()));
		// Only the result is adapted to the window. The point kept for the next call stays in the
		// script's own coordinates, or a borrowed one would be shifted twice.
		return InMiddle(last);
	};
	for (size_t i = 0; i < kSlots; ++i) places.slots[i] = read("BT", i);
	for (size_t i = 0; i < kBeastSlots; ++i) places.beasts[i] = read("HB", i);
}

// Turns an index into that of the place where it is drawn. With 12 slots and swapped halves 0
// becomes 6 and 8 becomes 2. An index out of range is first taken as 0, so it is swapped as well.
size_t DrawnIndex(int index, int count) {
	if (index < 0 || index >= count) index = 0;
	return size_t(BattleLayer::_IsPositionFlip ? (index + count / 2) % count : index);
}

}

// ---- What outlives a battle

BattleParams& BattleLayer::Params() { return WorldStore().battle; }

// The comparison counts as 0 or 1: a rate of 2 is stored as 3 on that channel.
void BattleLayer::SetSpeedUpRate(int rate) { Params().m_speedUpRate = rate + (qov_Download::GetClientADCode() == kFasterChannel); }

Point BattleLayer::GetUnitPos(int index) { return places.slots[DrawnIndex(index, kSlots)]; }
Point BattleLayer::GetHolyBeastPos(int index) { return places.beasts[DrawnIndex(index, kBeastSlots)]; }

int BattleLayer::GetUnitZorder(int index) {
	static const int kZ[kSlots] = {2, 3, 2, 3, 2, 3, 3, 2, 3, 2, 3, 2};
	return kZ[DrawnIndex(index, kSlots)];
}

void BattleLayer::ShowBossHp(const BattleUnitData& boss, const std::vector<int>& buffs) {
	GameLayer* game = GameLayer::Current();
	if (game && Params().m_battleType == BattleParams::kWorldBoss) game->ShowMsBossHpBar(true, boss.m_id, boss.m_name, boss.m_hp, boss.m_maxHp, 20000, 50, buffs);
}

// ---- Opening

BattleLayer* BattleLayer::create() { return Create<BattleLayer>(); }
// The header only declares BattleMainMenu and RoundDisplay, so what creates and destroys their
// holders stands here, where both classes are complete.
BattleLayer::BattleLayer() = default;
BattleLayer::~BattleLayer() = default;

bool BattleLayer::init() {
	if (!Layer::init()) return false;
	setPriority(kPriority);
	setTouchEnabled(true);
	RemoveWindow<DialogOKCancel>(); // whatever dialog has that place

	AddBackground();
	// Params count from 0 and the display from 1: a battle joined at start round 0 shows round 1.
	m_round = Params().m_startRound + 1;
	m_menu = BattleMainMenu::create(this);
	addChild(m_menu, 15, kMenu);
	AddPicture(this, "BattleUI/battle_auto_mode_flag.qelp", {AtLeft(kModePlace), Anchor::kCentre, 0, kAutoMark});
	AddPicture(this, "BattleUI/battle_manual_mode_flag.qelp", {AtLeft(kModePlace), Anchor::kCentre, 0, kManualMark});
	// Both marks must have been added by now, as ShowMode finds them by their tags.
	ShowMode();
	m_display = RoundDisplay::create(this);
	m_display->Show(m_round);
	m_display->PlayBattleStartAnimate();
	if (!Params().GetAutoMode()) BattleGuides::StartWithBattle();
	return true;
}

void BattleLayer::AddBackground() {
	const Size window = director().windowSize();
	if (Node* rim = Put(this, NineSlice::create("BattleUI/BattleLayerBg9.qelp", {50, 50, 21, 21}), InMiddle(kMiddle))) rim->setContentSize({window.width + 100, window.height + 100}); // seen when the field shakes
	// The larger ratio covers the window without distorting the picture. For a window of 1200 x
	// 600 and a picture of 800 x 600 they are 1.5 and 1, so it is scaled by 1.5 and juts out above
	// and below.
	if (Node* ground = Put(this, Sprite::create("BattleUI/BattleLayerBg.qelp"), InMiddle(kMiddle))) ground->setScale(std::max(window.width / ground->size().width, window.height / ground->size().height));
}

// Markers belong to places on the screen, not to slots, so they take the points unswapped. With
// swapped halves the fighter of slot 1 stands on marker 6, which bears the digit 0.
void BattleLayer::AddSlotMarkers() {
	constexpr int kNone = -1, kDigits[kSlots] = {5, 7, kNone, 8, 6, 9, 0, 2, kNone, 3, 1, 4};
	for (int i = 0; i < kSlots; ++i) {
		Sprite* marker = AddPicture(this, "BattleUI/BattleUnitPosBg.qelp", {places.slots[size_t(i)], Anchor::kCentre, 0, kSlotMarkers + i});
		marker->setOpacity(75);
		if (kDigits[i] != kNone) PutNode(marker, MakeDigits(std::to_string(kDigits[i]), "BattleUI/BattleUnitPosNum1.qelp", 10), Middle(marker));
	}
}

void BattleLayer::ShowMode() {
	ChildIn(this, kAutoMark)->setVisible(Params().GetAutoMode());
	ChildIn(this, kManualMark)->setVisible(!Params().GetAutoMode());
}

// ---- The line-up

void BattleLayer::setData(qov_Stream& body) {
	const BattleLineUp lineUp = ReadLineUp(body);
	// The player's own slot has to be known before anybody is placed, since it decides whether the
	// halves are swapped. Hence a loop of its own.
	for (const BattleUnitData& unit : lineUp.fighters) {
		if (!IsOwn(unit) || !IsSlot(unit.m_slot)) continue;
		m_ownSlot = unit.m_slot;
		m_speedLimit = unit.m_speedLimit;
		m_fixedSpeed = unit.m_fixedSpeed;
	}
	// This is static and outlives the battle, so it is set either way. For one who only watches,
	// m_ownSlot is still -1 and the halves stay as they are.
	_IsPositionFlip = IsSlot(m_ownSlot) && IsFirstHalf(m_ownSlot);
	if (HasFixedSpeed()) {
		SetSpeedUpRate(m_fixedSpeed);
		m_menu->UpdateSpeedUpMenuItem(m_fixedSpeed);
	}

	// Must come before the markers and fighters, whose points it reads in.
	ReadPlaces();
	AddSlotMarkers();
	for (const BattleUnitData& beast : lineUp.beasts) AddHolyBeast(beast);
	for (const BattleUnitData& unit : lineUp.fighters) {
		if (!IsSlot(unit.m_slot)) continue;
		BattleUnitNode* fighter = MakeFighter(unit);
		SetOnSlot(fighter);
		if (unit.m_hidden) SpecialShowUnit(fighter);
	}
	// ShowWorldBoss moves this label by its tag, so it has to exist before that call.
	AddLabel(this, lineUp.title, {InMiddle(kTitlePlace), Anchor::kCentre, 0, kTitle}, {Style::kTextSize, kTitleColor});
	ShowOwnAnger();
	SetOtherHeroPreparing(true);
	if (Params().m_battleType == BattleParams::kWorldBoss) ShowWorldBoss(lineUp.bossBuffs);
	if (OwnHero() && !OwnHero()->IsAlive()) scheduleOnce(&BattleLayer::LeaveChoiceToServer, 0); // behind rounds that have waited with this
}

// The kind is compared too, as a monster may bear the same number as the hero.
bool BattleLayer::IsOwn(const BattleUnitData& unit) const { return unit.m_kind == BattleUnitData::kHero && unit.m_id == MyHero().id; }

BattleUnitNode* BattleLayer::MakeFighter(const BattleUnitData& unit) {
	if (unit.m_kind == BattleUnitData::kHero) return Dress(BattleHero::spriteWithData(unit));
	// Quality 0 means none and is white. The colours are counted from 0, so quality 3 asks for
	// colour 2.
	return Dress(BattleMonster::spriteWithData(unit, unit.m_quality == 0 ? Style::kWhite : DataConsts::GetInstance()->GetPetQualityColor(unit.m_quality - 1)));
}

// Gives a new fighter what his data call for, but neither adds him to the field nor enters him in
// m_fighters; SetOnSlot does that. The slot must have been checked by the caller.
BattleUnitNode* BattleLayer::Dress(BattleUnitNode* fighter) {
	const BattleUnitData& unit = fighter->getBattleUnitData();
	fighter->setZ(GetUnitZorder(unit.m_slot - 1));
	fighter->SetTouchCallBack({this, &BattleLayer::TouchUnitCallBack});
	fighter->ShowLv(Params().m_battleType != BattleParams::kNoLevels);
	fighter->AssignBuff(unit.m_buffMask);
	if (unit.m_quality > kLastPlainQuality) fighter->SetQualityEffect(unit.m_quality);
	return fighter;
}

void BattleLayer::SetOnSlot(BattleUnitNode* fighter) {
	const int slot = fighter->Slot();
	// Asked before the entry is overwritten, or the one who stood there would stay on the layer
	// with nothing pointing to him.
	if (BattleUnitNode* old = Fighter(slot)) old->removeFromParent();
	m_fighters[size_t(slot - 1)] = fighter;
	fighter->setTag(slot);
	// A joiner is a child already, put there hidden by AddJoiner. He only changes his tag, for
	// slot 4 from 504 to 4.
	if (!fighter->parent()) addChild(fighter);
	fighter->ShowBossLife();
}

void BattleLayer::createMonsterWithUnitData(const BattleUnitData& unit) {
	if (!IsSlot(unit.m_slot)) return;
	BattleUnitNode* monster = Dress(BattleMonster::spriteWithData(unit, Style::kWhite));
	monster->setPosition(GetUnitPos(unit.m_slot - 1));
	// Replaces the order that Dress has just set by the place.
	monster->setZ(2);
	SetOnSlot(monster);
}

void BattleLayer::LetGo(const BattleUnitNode& fighter) {
	// His slot may have gone to another meanwhile, who must keep it. Only the entry is cleared;
	// the node remains a child of the layer and so is still drawn.
	if (&fighter == Fighter(fighter.Slot())) m_fighters[size_t(fighter.Slot() - 1)] = nullptr;
}

void BattleLayer::AddHolyBeast(const BattleUnitData& unit) {
	if (!IsBeastSlot(unit.m_slot)) return;
	BattleUnitNode* beast = BattleMonster::spriteWithData(unit, Style::kWhite);
	beast->ShowHpAndName(false, true);
	// Fighters are drawn at 2 or 3, so a beast on the right is in front of them and one on the
	// left behind. Its tag is 3000 and the slot, and a beast that has the tag already is replaced.
	ReplaceChild(this, beast, beast->position().x > kMiddle.x ? 4 : 0, kBeasts + unit.m_slot);
	m_beasts[size_t(unit.m_slot - 1)] = beast;
}

void BattleLayer::ShowWorldBoss(const std::vector<int>& buffs) {
	const BattleUnitNode* boss = Fighter(kBossSlot);
	// Without a boss on his slot there is no bar to fill, and the title keeps its place in the
	// middle.
	if (!boss) return;
	ShowBossHp(boss->getBattleUnitData(), buffs);
	if (GameLayer* game = GameLayer::Current()) game->ShowMsBossBuffIcon(true, buffs);
	ChildIn(this, kTitle)->setPosition(InMiddle(kTitleBesideBoss));
}

// It runs on the field's time, whatever becomes of the fighter.
void BattleLayer::SpecialShowUnit(BattleUnitNode* fighter) {
	constexpr float kInterval = 0.2f;
	PlayOnce(this, "BattleUI/monster_born", {fighter->position(), Anchor::kCentre, fighter->z() - 1}, {0, kInterval});
	const float time = fighter->BeginEntrance("Monster/btm59_chuchang", kInterval);
	// While this isn't 0, IsBusy holds back the records of a round and the end of the battle.
	// OnEntranceShown takes it down again, so each show that is counted here must reach that call.
	++m_entranceShows;
	runAction(action::sequence({action::delay(time), action::call(fighter, &BattleUnitNode::EndEntrance), action::call(this, &BattleLayer::OnEntranceShown)}));
}

// ---- Who is there

static BattleUnitNode* IfOnField(BattleUnitNode* fighter) { return fighter && fighter->parent() ? fighter : nullptr; }

// A fighter who was taken off the layer may still be held elsewhere and reached by the weak
// pointer. He counts as gone once he has no parent.
BattleUnitNode* BattleLayer::Fighter(int slot) const { return IsSlot(slot) ? IfOnField(m_fighters[size_t(slot - 1)]) : nullptr; }
BattleUnitNode* BattleLayer::HolyBeast(int slot) const { return IsBeastSlot(slot) ? IfOnField(m_beasts[size_t(slot - 1)]) : nullptr; }
bool BattleLayer::IsSelfHeroAlive() const { return OwnHero() && OwnHero()->IsAlive(); }

void BattleLayer::updateMenuHeroSkills() { m_menu->UpdateSkillMenu(); }

void BattleLayer::ShowOwnAnger() {
	// Without an own hero on the field the menu keeps the figures it had.
	if (const BattleUnitNode* hero = OwnHero()) m_menu->UpdateAnger(hero->getBattleUnitData().m_anger, hero->getBattleUnitData().m_maxAnger);
}

// Monsters and the player's own hero are passed over. One without hp is told false even when the
// hint is to be shown, so it also disappears from heroes who have fallen.
void BattleLayer::SetOtherHeroPreparing(bool shown) {
	for (BattleUnitNode* fighter : m_fighters)
		if (fighter && fighter->IsHero() && !IsOwn(fighter->getBattleUnitData())) fighter->ShowPreparingHint(shown && fighter->getBattleUnitData().m_hp > 0);
}
