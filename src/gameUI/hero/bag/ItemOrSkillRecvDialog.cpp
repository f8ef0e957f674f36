/*
 * Shows one item with its picture and name and a button that wears or uses it. MSG_DEAL_REWARD and
 * AddUseItemInfo fill in the item and set m_isToUse, which Act reads to choose between WearAll and
 * Use. One item may follow another in the same dialog, so ShowItem sets the caption, picture and
 * name anew. Use looks the item up again in the bag, and both ways end with the dialog's removal.
 */
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "control/kit/Items.h"
#include "control/kit/Once.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "gameUI/hero/bag/ItemRules.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "net/hero/Bag.h"
#include "net/hero/Equipment.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {
enum {
	kTextUse = 23844,
	kTextWear = 23845,
	kTextCollecting = 27274,
};
constexpr int kFingerTag = -2, kPictureTag = -3; // the tracker's finger has the same tag
constexpr float kNameWidth = 145;
constexpr int kCollectedItem = 1003;
constexpr float kCollectSeconds = 2;
}

ItemOrSkillRecvDialog* ItemOrSkillRecvDialog::create() { return Create<ItemOrSkillRecvDialog>(); }

bool ItemOrSkillRecvDialog::init() {
	static const Button<ItemOrSkillRecvDialog> kButtons[] = {
		{kClose, &ItemOrSkillRecvDialog::CloseWindow},
		{kAct, &ItemOrSkillRecvDialog::Act},
		{kLook, &ItemOrSkillRecvDialog::Look},
	};
	SetButtons("touchTuisongMenu", kButtons);
	if (!InitPart("ccb/tuisongjiemian.ccbi", -151)) return false;
	// Kept because ShowItem shrinks the label, and the next name has to start from the full size.
	m_nameSize = m_nameLabel->fontSize();
	touches().noteChange(); // it opens by itself
	return true;
}

void ItemOrSkillRecvDialog::MSG_DEAL_REWARD(const PItem& item) {
	m_item = item;
	m_isToUse = false;
	Item(kLook)->setPicture(MenuItem::Normal, "objectFrame.qelp");
	ShowItem(kTextWear);
	createArrow();
}

void ItemOrSkillRecvDialog::AddUseItemInfo(int itemId, int count) {
	// An unknown id leaves the dialog as it was.
	if (!ItemMgr::GetInstance()->getItem(itemId)) return;
	const CEquip& items = ItemStore();
	const int slot = items.FindPackageItemById(itemId);
	// When the bag has none, an empty record with just the id is enough for the picture and the
	// name.
	m_item = slot >= 0 ? items.packageList[size_t(slot)] : PItem();
	m_item.m_id = itemId;
	m_isToUse = true;
	m_useCount = count;
	ShowItem(kTextUse);
	// A finger is added only beside a tracker that has none of its own, so that two don't point at
	// once.
	if (const Node* tracker = WindowAt(TaskTrackLayer::kPlace); tracker && !tracker->childByTag(kFingerTag)) createArrow();
}

void ItemOrSkillRecvDialog::ShowItem(int caption) {
	text_ok->setText(Str(caption));
	AddPicture(this, ItemPicture(m_item.m_id), {Item(kLook)->position(), Anchor::kCentre, 2, kPictureTag});
	m_nameLabel->setText(ItemName(m_item.m_id));
	// Back to the full size first, then one less at a time until the name is at most 145 wide. The
	// size can't fall below 1, so the loop ends even for a very long name.
	m_nameLabel->setFontSize(m_nameSize);
	while (m_nameLabel && m_nameLabel->size().width > kNameWidth && m_nameLabel->fontSize() >= 2) m_nameLabel->setFontSize(m_nameLabel->fontSize() - 1);
}

void ItemOrSkillRecvDialog::createArrow() {
	if (!childByTag(kFingerTag)) AddLoop(this, "UI/finger", {100, 0, Anchor::kBottomLeft, 4, kFingerTag}, 0.2f);
}

void ItemOrSkillRecvDialog::Act() {
	if (!m_isToUse) return WearAll();
	GameMap* map = FindWindow<GameMap>();
	if (m_item.m_id != kCollectedItem || !map) return Use();
	// Hidden and not removed, because the collecting calls back into this dialog: Use when it is
	// done, Leave otherwise. Either one removes it.
	setVisible(false);
	RemoveWindow<HeroLayer>();
	map->StartCommonCollect(kCollectSeconds, this, Str(kTextCollecting), {this, &ItemOrSkillRecvDialog::Use}, {this, &ItemOrSkillRecvDialog::Leave});
}

// The server puts on those that are better.
void ItemOrSkillRecvDialog::WearAll() {
	const std::vector<PItem>& bag = MyBag();
	// Sends a request for each piece of gear in the bag, not just for the one shown.
	for (size_t slot = 0; slot < bag.size(); ++slot)
		if (bag[slot].IsEquip()) MsgDealMgr::QueryPutOnEquip(int(slot));
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->CreateGuideFinger();
	removeFromParent();
}

// Wherever it lies by now.
void ItemOrSkillRecvDialog::Use() {
	// Without such an item the slot is negative, At gives an id of 0 and Take refuses, so no
	// request goes out.
	const SeenItem item = SeenItem::At(ItemStore().FindPackageItemById(m_item.m_id));
	if (item.Take(m_useCount)) MsgDealMgr::QueryItemUse(item.slot, m_useCount, UseOn::kHero);
	removeFromParent();
}

void ItemOrSkillRecvDialog::Look() {
	PItem shown = m_item;
	if (shown.m_id != 0) ItemMgr::GetInstance()->ShowItemInfoLayer(shown.m_id, shown, {290, 115}, parent(), -150, 300);
}
