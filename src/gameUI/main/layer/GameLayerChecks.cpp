// What the in-game layer looks after by itself: gains, items worth using, improvements, the pet's hunger.
#include "control/ScreenMgr.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Place.h"
#include "data/ItemMgr.h"
#include "data/MyPets.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Action.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/hero/Equipment.h"
#include "net/pet/PetOperations.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include <algorithm>

using namespace engine;

// ---- Gains fly to where they are kept

static const float kFlightInterval = 0.5f;
static const int kFlightZ = 90;
// Design coordinates; Fly converts them to the real screen.
static const Point kFlightStart{480, 360}, kBagButton{907, 130}, kHeroPortrait{140, 600};
static const int kSoundCoins = 36, kSoundItem = 28;
static const float kItemSoundPause = 10;

// Scenes where gains wait in the queue instead of flying.
static bool HoldsCoinsBack(int scene) { return scene == 166; }
static bool HoldsItemsBack(int scene) { return scene == 162 || scene == 164; }

// A picture waits 0.2 seconds, flies for one second and removes itself. As a new gain may start
// every half second, several can be in the air together.
static void Fly(Node* layer, const std::string& picture, Point to) {
	const ScreenMgr& screen = *ScreenMgr::GetInstance();
	Sprite* gain = AddPicture(layer, picture, {screen.GetRelativePoint(kFlightStart), Anchor::kCentre, kFlightZ});
	gain->runAction(action::sequence({action::delay(0.2f), action::sineInOut(action::moveTo(1, screen.GetRelativePoint(to))), action::removeSelf()}));
}

static bool IsBagShown(const GameLayer& layer) {
	return FindChild<HeroBagPage>(layer.GetBagLayer(), HeroBagPage::kTag) || FindChild<HeroBagPage>(layer.GetHeroMainLayer(), HeroBagPage::kTag);
}

// Must be called again after new gains arrive, since the timer stops itself once nothing is left.
void GameLayer::StartGetItemOrMoneyCheck() { schedule(&GameLayer::OnGetItemUpdate, kFlightInterval); }

// Starts at most one gain a tick, in a fixed order: firstGain, secondGain, then the items from the
// front. Battles, loading screens and the script's pause flag only delay this; the gains stay
// stored.
void GameLayer::OnGetItemUpdate() {
	if (IsWindowOpen<BattleLayer>() || GameScene::sharedGameScene()->GetLoadingLayer()) return;
	if (LuaMgr::GetInstance()->executeReadBoolean("G_ISPAUSE_ITEMTOBAG_ANI")) return;
	BattleAwardInfo& gains = BattleLayer::Params().m_award;
	// Only firstGain and the items are dropped here; secondGain still flies to the portrait.
	if (IsBagShown(*this)) { // the player sees them there
		gains.firstGain = -1;
		gains.itemIds.clear();
	}

	if (gains.firstGain > 0) {
		// Returning here also holds up secondGain and the items, because they are looked at only
		// after firstGain is gone. The timer goes on and tries again.
		if (HoldsCoinsBack(MyHero().sid)) return;
		SoundMgr::GetInstance()->PlayEffect(kSoundCoins);
		Fly(this, "item/equip3006.qelp", kBagButton);
		gains.firstGain = -1;
	} else if (gains.secondGain > 0) {
		Fly(this, "item/equip3008.qelp", kHeroPortrait);
		gains.secondGain = -1;
	} else if (!gains.itemIds.empty()) {
		if (HoldsItemsBack(MyHero().sid)) return;
		const ItemMgr& items = *ItemMgr::GetInstance();
		const int id = gains.itemIds.front();
		gains.itemIds.erase(gains.itemIds.begin());
		// An id without an item record flies no picture, yet it has left the queue, so it can't
		// block those behind it.
		if (items.getItem(id)) Fly(this, items.GetItemPicFileName(id), kBagButton);
		SoundMgr::GetInstance()->PlayEffectLock(kSoundItem, kItemSoundPause);
	} else {
		unschedule(&GameLayer::OnGetItemUpdate);
	}
}

// ---- Items to use and to wear

static const float kSuggestInterval = 15, kWindowInterval = 0.5f;
static const Point kSuggestionPlace{700, 40};

// Two ids are worth using at any time. Ids 2375 to 2378 count only from level 9 to 29 with fewer
// than 50 pets: at level 30, or with 50 pets, the answer is no.
static bool IsWorthUsing(int itemId) {
	if (itemId == 2341 || itemId == 2342) return true;
	const bool givesPet = itemId >= 2375 && itemId <= 2378;
	const bool wantsPets = MyHero().level >= 9 && MyHero().level <= 29 && MyPets().size() < 50;
	return givesPet && wantsPets;
}

static void SuggestUsing(const PItem& item) {
	// A suggestion that is still open stays as it is, so repeated looks don't stack dialogs.
	if (IsWindowOpen<ItemOrSkillRecvDialog>()) return;
	ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>();
	if (!dialog) return;
	dialog->AddUseItemInfo(item.m_id, item.m_num);
	ScreenMgr::GetInstance()->ConvertNodePoint(dialog, kSuggestionPlace);
}

// By a window, not by what scripts keep on the screen.
static bool IsCovered(const GameLayer& layer) {
	return std::any_of(layer.children().begin(), layer.children().end(), [](const Node* child) {
		// All four conditions must hold: a hidden window, or one that lets touches through,
		// doesn't delay suggestions.
		return child->tag() > BattleLayer::kPlace.tag && child->isVisible() && child->isTouchEnabled() && child->coversBelow();
	});
}

// Looks at once; the update itself sets the timer.
void GameLayer::StartAutoUseItemCheck() { OnAutoUseItemUpdate(); }

void GameLayer::OnAutoUseItemUpdate() {
	const bool waits = IsCovered(*this);
	// Set anew on every look, as the interval depends on the state: half a second while a window
	// covers the layer, 15 seconds between suggestions otherwise.
	schedule(&GameLayer::OnAutoUseItemUpdate, waits ? kWindowInterval : kSuggestInterval);
	if (waits) return;
	CEquip& items = ItemStore();
	items.ResetGotEquip(); // the last look may have ended early, and what it saw may be gone
	for (const PItem& item : items.GetPackageList()) {
		// Leaves before the rest of the package is checked for equipment, so equipment is offered
		// only once no item is worth using.
		if (IsWorthUsing(item.m_id)) return SuggestUsing(item); // again and again, until it is used
		items.CheckEquipPush(item, MyHero().professional, MyHero().level);
	}
	// Reached only after the whole package was seen without an item to use: the old suggestion
	// goes, the equipment found by CheckEquipPush is dealt with, and the timer ends.
	RemoveWindow<ItemOrSkillRecvDialog>();
	MsgDealMgr::DealMsgPushEquip(this);
	unschedule(&GameLayer::OnAutoUseItemUpdate);
}

// ---- Improvements

void GameLayer::CheckCanImprove() { scheduleOnce(&GameLayer::CheckImprovements, 0.5f); }
void GameLayer::CheckImprovements() { CheckImproveMgr::getInstance()->CheckAllImproveItem(); }

// ---- The fighting pet's food

static const int kSettingFeedPet = 34, kPetFood = 750, kContentLoyalty = 70;

// Feeds at most one food a call, and only if the setting is 1 and a fighting pet has loyalty below
// 70; at exactly 70 it gets nothing.
void GameLayer::AutoUseFood() {
	DataMgr& data = *DataMgr::GetInstance();
	const std::vector<PetData>& pets = data.GetPet().pets;
	const auto pet = std::find_if(pets.begin(), pets.end(), [](const PetData& one) { return one.IsFight(); });
	// The test for a missing pet must come before its loyalty is read, because the end of the list
	// can't be dereferenced.
	if (data.GetWorld().settings[kSettingFeedPet] != 1 || pet == pets.end() || pet->Property.loyal >= kContentLoyalty) return;
	const int slot = data.GetEquip().FindPackageItemById(kPetFood);
	// The request goes out only if one food could be taken from the slot.
	if (SeenItem::At(slot).Take(1)) MsgDealMgr::QueryPetUseItem(PetOp::kUseItem, pet->pos, slot, 0);
}
