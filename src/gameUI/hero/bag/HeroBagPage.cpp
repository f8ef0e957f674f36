/*
 * Fills the item page of the bag: the grid, and the selected item's name, texts, recipe and
 * buttons. init asks for the bag, ReLoadData takes the answer into m_items and schedules AddCells,
 * which builds the cells in batches. Later changes come slot by slot through UpdateSlot. The
 * selection is kept as slot and id and looked up in the bag again before use, so it turns empty
 * once the slot holds something else; ShowSelection then clears what depended on it.
 */
#include "gameUI/hero/bag/HeroBagPage.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/RichText.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "engine/Effects.h"
#include "engine/Sprite.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/ItemViews.h"

using namespace engine;

namespace {

enum {
	kTextExtraGrade = 26726,
	kTextPower = 26730,
	kTextUse = 26733,
	kTextWear = 26734,
	kTextBlank = 27271,
};
constexpr int kSortTexts[] = {26727, 26728, 26729, 0, 26732, 26732, 26748}; // by ItemSort

constexpr int kCellsAFrame = 30;
constexpr int kIconTag = 1, kLockTag = 2, kCountTag = 1, kProgressTag = 1;
constexpr int kDescriptionTag = -4, kSourceTag = -5, kRecipeTag = 100;
constexpr int kFreeSlots = 24, kProgressASlot = 2400; // each slot beyond them takes so much longer to open
constexpr Color kPowerColor = Style::kCyan, kSourceColor = Style::kBlue;

// Up to index 24 there is no progress to draw, which also keeps the divisor above zero. With 26
// slots open the next one needs (26 - 24) * 2400 = 4800, so a progress of 1200 fills a quarter.
void AddOpeningProgress(Node* lock, int slot) {
	Sprite* picture = slot > kFreeSlots ? Sprite::create("item/itemLockBkg.qelp") : nullptr;
	if (!picture) return;
	Progress* progress = Put(lock, Progress::create(picture), {Middle(lock), Anchor::kCentre, 2, kProgressTag});
	progress->setScale(2);
	progress->setRadial(true);
	progress->setPercent(100 * Ratio(MyHero().PackageOpenProgress, (slot - kFreeSlots) * kProgressASlot));
}

}

HeroBagPage* HeroBagPage::create() { return Create<HeroBagPage>(); }
HeroBagPage* HeroBagPage::Find() { return FindChild<HeroBagPage>(FindWindow<BagLayer>(), kTag); }

bool HeroBagPage::init() {
	// One handler serves the whole range of tags, so kSort has to stay the first of the enum and
	// kStore the last.
	static const Button<HeroBagPage> kButtons[] = {{kSort, kStore, &HeroBagPage::Press}};
	SetButtons("touchRoundButtonMenu", kButtons);
	if (!InitPage("ccb/hero_bag.ccbi")) return false;
	m_grid = AddItemGrid(this, {this, &HeroBagPage::BagScrollCallBack});
	FollowPriority(m_grid);
	m_openSlots = MyHero().PackageOpenNum;
	ShowBalance(m_tbaoLabel, Ingots);
	ShowBalance(m_tbaoLabel2, BoundIngots);
	ShowBalance(m_moneyLabel, Coins);
	m_moneyLabel2->setText("");
	ShowSelection();
	ItemMgr::GetInstance()->NewResetBagItem(); // its answer fills the grid
	return true;
}

// ---- The grid

Node* HeroBagPage::CreateItemCell(const PItem& item, int slot) {
	Node* frame = MakeItemFrame();
	// An empty slot has id 0, and an item whose type isn't known yet has no m_item; both get the
	// bare frame.
	if (item.m_id != 0 && item.m_item) {
		Node* icon = Put(frame, ItemQualityBack::create(item), {Middle(frame), Anchor::kCentre, 0, kIconTag});
		if (item.m_num > 1) ShowDigits(icon, item.m_num, Digits::kPlain, {icon->size().width + 28, -30, Anchor::kBottomRight, 0, kCountTag});
	}
	const int open = MyHero().PackageOpenNum;
	if (slot < open) return frame;
	Node* lock = AddPicture(frame, "herobag_lock.qelp", {Middle(frame), Anchor::kCentre, 1, kLockTag});
	if (slot == open) AddOpeningProgress(lock, slot);
	return frame;
}

// Keeps a copy, because AddCells reads it over later frames. Emptying the grid also sets AddCells
// back to the first cell, so a reload during a fill starts over. The selection survives if its
// slot still holds the same item.
void HeroBagPage::ReLoadData(const std::vector<PItem>& items) {
	m_items = items;
	m_openSlots = MyHero().PackageOpenNum;
	m_grid->ClearAll();
	schedule(&HeroBagPage::AddCells);
	if (!m_selected.InBag()) m_selected = {};
	ShowSelection();
}

// The number of cells in the grid tells how far it has come. For 70 items the calls add slots 0 to
// 29, 30 to 59 and 60 to 69, and the last one ends the schedule; an empty list ends it at once.
void HeroBagPage::AddCells() {
	const int first = m_grid->getCellNum(), end = std::min(first + kCellsAFrame, int(m_items.size()));
	for (int slot = first; slot < end; ++slot) SetGridCell(m_grid, slot, CreateItemCell(m_items[size_t(slot)], slot));
	// The mark has to wait for the batch that brings its cell.
	if (m_selected.slot >= first && m_selected.slot < end) m_grid->setSelectByIndex(m_selected.slot);
	if (end == int(m_items.size())) unschedule(&HeroBagPage::AddCells);
}

void HeroBagPage::UpdateSlot(int slot) {
	const std::vector<PItem>& bag = MyBag();
	// The cast makes a negative slot huge, so it fails this test too.
	if (size_t(slot) < std::min(bag.size(), m_items.size())) {
		m_items[size_t(slot)] = bag[size_t(slot)];
		// A cell that isn't there yet will be built by AddCells from the entry just changed.
		if (slot < m_grid->getCellNum()) SetGridCell(m_grid, slot, CreateItemCell(bag[size_t(slot)], slot));
	}
	if (slot == m_asked.slot) Welfare().purchase.Came(); // what is made needn't have another answer
	if (slot == m_selected.slot) {
		if (!m_selected.InBag()) Unselect();
		ShowSelection();
	}
}

// Redraws from the first slot that was locked to the one that is now. From 30 to 32 open, slots 30
// and 31 lose their locks and 32 gets the progress; with no change slot 30 alone is drawn again,
// with its newer progress.
void HeroBagPage::ShowOpenedSlots() {
	const int seen = std::exchange(m_openSlots, MyHero().PackageOpenNum);
	const int last = std::min(m_openSlots, int(m_items.size())); // the first locked one, with its progress
	for (int slot = std::max(seen, 0); slot <= last; ++slot) UpdateSlot(slot);
}

// ---- The selected item

void HeroBagPage::BagScrollCallBack(int slot) {
	Select(slot);
	// Select comes first, as it tells whether the slot is empty; a locked slot without an item
	// leads to the offer.
	if (m_selected.id == 0 && slot >= MyHero().PackageOpenNum) OfferExtension();
}

void HeroBagPage::Select(int slot) {
	m_selected = SeenItem::At(slot);
	ShowSelection();
}

// What has come in place of the selected item waits for a tap of its own: the next one on a button was meant for the other.
void HeroBagPage::Unselect() {
	// The texts and buttons stay as they are until ShowSelection runs, which UpdateSlot calls
	// next.
	m_selected = {};
	m_grid->setSelectByIndex(-1);
}

void HeroBagPage::ShowSelection() {
	const PItem* item = m_selected.InBag();
	if (item && !item->m_item) item = nullptr; // the server hasn't told yet what it is
	for (Label* line : std::initializer_list<Label*>{m_nameLabel, m_nameLabel2, m_nameLabel3}) line->setText("");
	m_nameLabel4->setVisible(!item);
	// Taken away before the early return, or an empty selection would keep the last item's texts.
	removeChildByTag(kDescriptionTag);
	removeChildByTag(kSourceTag);
	ShowButtons(item);
	ShowRecipe(item);
	if (!item) return;

	ShowName(*item);
	ReplaceText(this, item->m_item->m_desc, {265}, calPosToUIByOffset({605, 417}), 1, kDescriptionTag);
	ReplaceText(this, item->m_item->m_from, {265, Style::kTextSize, kSourceColor}, calPosToUIByOffset({605, 353}), 1, kSourceTag);
}

void HeroBagPage::ShowName(const PItem& item) {
	const ItemSort sort = SortOf(item);
	const std::string level = IsGear(sort) && item.m_qhLevel > 0 ? Format("+%d", item.m_qhLevel) : "";
	const std::string blank = sort == ItemSort::kBlankStone ? Str(kTextBlank) : "";
	const std::string grade = IsGear(sort) && item._addExtraAttrNum > 0 ? Str(kTextExtraGrade) : "";
	// Gear at level 5 has "+5" before its name inside the brackets, and the extra grade after
	// them.
	m_nameLabel->setText("【" + level + item.m_item->m_name + blank + "】" + grade);
	m_nameLabel->setColor(sort == ItemSort::kBlankStone ? Style::kWhite : EngravingColor(item).value_or(Style::kDarkGreen));

	const float left = m_nameLabel->position().x;
	if (const int kind = kSortTexts[int(sort)]) m_nameLabel2->setText(Str(kind));
	m_nameLabel2->setColor(Style::kDarkGreen);
	// Comes after the name is set, because the offset depends on its width.
	SetX(m_nameLabel2, left + m_nameLabel->size().width + 20);
	if (IsGear(sort)) m_nameLabel3->setText(Str(kTextPower) + std::to_string(ItemMgr::GetInstance()->CalcFTP(item)));
	m_nameLabel3->setColor(kPowerColor);
	SetX(m_nameLabel3, left);
	ShowAll({m_nameLabel, m_nameLabel2, m_nameLabel3}, true);
}

void HeroBagPage::ShowRecipe(const PItem* item) {
	const ItemMgr& items = *ItemMgr::GetInstance();
	Node *from = Item(kComposeFrom), *to = Item(kComposeTo);
	// The old pictures go first, so that an item without a recipe leaves both places empty.
	from->removeChildByTag(kRecipeTag);
	to->removeChildByTag(kRecipeTag);
	const bool composes = item && items.IsCompoundItem(*item);
	Item(kCompose)->setEnabled(composes);
	if (!composes) return;

	AddPicture(to, items.GetItemPicFileName(items.GetCompoundItemTargetId(*item)), {Middle(to), Anchor::kCentre, 10, kRecipeTag});
	Node* picture = AddPicture(from, items.GetItemPicFileName(item->m_id), {Middle(from), Anchor::kCentre, 10, kRecipeTag});
	Label* count = AddLabel(picture, "", {picture->size().width - 5, 16, Anchor::kRight});
	HaveNeed(count, item->m_num, items.GetCompoundItemNum(item->m_id));
	SetShadowedText(count, count->text());
}

void HeroBagPage::ShowButtons(const PItem* item) {
	const ItemMgr& items = *ItemMgr::GetInstance();
	// With no item all three flags are false and the buttons vanish. Storing goes by the same test
	// as discarding.
	const bool isWorn = item && item->IsEquip();
	const bool uses = isWorn || (item && items.CanUse(*item)), discards = item && items.CanDiscard(*item);
	m_canUseLabel->setText(Str(isWorn ? kTextWear : kTextUse));
	m_canUseLabel->setVisible(uses);
	Item(kUse)->setVisible(uses);
	m_canAbandonLabel->setVisible(discards);
	Item(kDiscard)->setVisible(discards);
	m_cangKuLabel->setVisible(discards);
	Item(kStore)->setVisible(discards);
	Item(kLock)->setVisible(false);
}
