/*
 * Fills the popup with one item or, through LoadBuff, with a buff. reLoadData keeps its own copy
 * of the item with the slot, context and numbers it came with, then builds the values, icon, name
 * and buttons. OptionsOf picks the options for the context, ShowOptions lays them on the buttons,
 * and m_options records what each button stands for. Both ways of filling begin with Clear, so the
 * popup can be filled again.
 */
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "control/Page.h"
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/kit/Place.h"
#include "control/text/RichText.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Config.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/bag/ItemViews.h"

using namespace engine;

namespace {

enum {
	kTextExtraGrade = 27269,
	kTextPower = 27270,
	kTextBlank = 27271,
	kTextBuff = 28256,
};
// A 0 leaves the kind line empty.
constexpr int kSortTexts[] = {27260, 27261, 27239, 0, 27242, 27242, 26439}; // by ItemSort

enum Line {
	kName,
	kStrengthenedName,
	kKind,
	kPower
};

constexpr const char* kDisplay = "zhanshi_buttonFont.qelp";
// Indexed by ItemOption, so the order has to follow that enum.
constexpr struct {
	const char* normal;
	const char* pressed = nullptr; // the same
} kPictures[ItemOption::kCount] = {
	{nullptr},
	{"zhuangbei_buttonFont.qelp"},
	{"duanzao_buttonFont.qelp"},
	{"shiyong_subButtonFont.qelp"},
	{"xiuli_baizi.qelp"},
	{"jilu_subButtonFont.qelp"},
	{"chongwu_subButtonFont.qelp"},
	{"learn_buttonFont.qelp"},
	{"hecheng_buttonFont.qelp"},
	{"bangding_roundButton_nor.qelp", "bangding_roundButton_sel.qelp"},
	{"jiasuo_roundButton_nor.qelp", "jiasuo_roundButton_sel.qelp"},
	{"jiesuo_roundButton_nor.qelp", "jiesuo_roundButton_sel.qelp"},
	{"diuqi_roundButton_nor.qelp", "diuqi_roundButton_sel.qelp"},
	{"xiexia_baizi.qelp"},
	{"shouchu_baizi.qelp"},
	{"goumai_baizi.qelp"},
	{"fangru_buttonFont.qelp"},
	{"tianjiafujian_baizi.qelp"},
	{"shouchu_baizi.qelp"},
	{kDisplay},
	{"lingqu_baizi.qelp"},
};

// The first six buttons change their own pictures; each later one has a sprite in m_Sprite,
// starting with button 6 at index 0. With three sprites there can't be more than nine buttons.
constexpr int kButtonCount = int(std::tuple_size_v<ItemOptions>), kRoundButtons = 6;
// The two equal tags are under different parents, the popup and m_wupinSprite.
constexpr int kValuesTag = 111, kIconTag = 111, kBuffPictureTag = 112, kBuffTextTag = 113;
const Rect kPanel{-20, 0, 400, 400};

}

ItemInfoDialog* ItemInfoDialog::create() { return Create<ItemInfoDialog>(); }

bool ItemInfoDialog::init() {
	static const Button<ItemInfoDialog> kButtons[] = {
		{kClose, &ItemInfoDialog::CloseWindow},
		{kFirstOption, kFirstOption + kButtonCount - 1, &ItemInfoDialog::PressOption},
	};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/wupin_popup.ccbi", {-150, false, WindowLook::kNothing})) return false;
	// Hides the buttons until an item brings its options.
	ShowOptions({});
	return true;
}

bool ItemInfoDialog::touchBegan(const Touch& touch) {
	// Measured in the popup's own coordinates: x from -20 to 380 and y from 0 to 400 count as
	// inside.
	if (!kPanel.contains(toNode(touch.location))) removeFromParent();
	return true;
}

void ItemInfoDialog::setEnabled(bool enabled) { m_wupinPopupMenu->setEnabled(enabled); }

void ItemInfoDialog::setPutInCallBack(Node*, const ScriptHandler& handler) { m_putIn = handler; }
void ItemInfoDialog::setSaveTradeCallBack(Node*, const ScriptHandler& handler) { m_saveTrade = handler; }
void ItemInfoDialog::setSellCallBack(Node*, const ScriptHandler& handler) { m_sell = handler; }

void ItemInfoDialog::setScriptPutInCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<ItemInfoDialog*>(dialog)) m_putIn = handler;
}

// ---- Filling

void ItemInfoDialog::Clear() {
	// Takes away what either filling may have left, so a buff's picture doesn't stay behind an
	// item or the other way round. The copied item and slot stay.
	for (int tag : {kValuesTag, kBuffPictureTag, kBuffTextTag}) removeChildByTag(tag);
	ShowQuestion(nullptr, {});
	m_wupinSprite->removeChildByTag(kIconTag);
	for (const auto& line : m_nameLabel) line->setText("");
	ShowOptions({});
}

void ItemInfoDialog::reLoadData(const PItem& item, int slot, int context, int x, int y) {
	// Without its type nothing can be shown, and what the popup held before stays.
	if (!item.m_item) return;
	Clear();
	m_item = item;
	m_slot = slot;
	m_context = context;
	m_x = x;
	m_y = y;

	ShowItemInfoDialog* values = ShowItemInfoDialog::spriteWithNULL({265, 235});
	values->setPosition(100, 80);
	// Gets a pointer to the popup's copy, as the caller's item may not last as long as the popup.
	values->SetItem(&m_item, context == kBuying && slot != kMarketSlot);
	addChild(values, 11, kValuesTag);
	FollowPriority(values);
	Put(m_wupinSprite, ItemQualityBack::create(m_item, true), {Middle(m_wupinSprite), Anchor::kCentre, 1, kIconTag});
	ShowName();
	// Needs m_context to be set already, as SetOptionImage picks the pictures by it.
	ShowOptions(OptionsOf(m_item, context));
}

void ItemInfoDialog::ShowName() {
	const ItemSort sort = SortOf(m_item);
	const std::string& name = m_item.m_item->m_name;
	if (const int kind = kSortTexts[int(sort)]) m_nameLabel[kKind]->setText(Str(kind));
	m_nameLabel[kKind]->setColor(Style::kCream);
	if (!IsGear(sort)) {
		m_nameLabel[kName]->setText(sort == ItemSort::kBlankStone ? name + Str(kTextBlank) : name);
		m_nameLabel[kName]->setColor(EngravingColor(m_item).value_or(Style::kOrange));
		return;
	}

	const bool isStrengthened = m_item.m_qhLevel > 0;
	// Strengthened gear has a label of its own, moved to where the plain name begins; the other
	// one stays empty from Clear.
	Label* line = m_nameLabel[isStrengthened ? kStrengthenedName : kName];
	line->setText((isStrengthened ? Format("+%d", m_item.m_qhLevel) : "") + name + (m_item._addExtraAttrNum > 0 ? Str(kTextExtraGrade) : ""));
	SetX(line, m_nameLabel[kName]->position().x);
	ShowItemInfoDialog::setClassColor(&m_item, "", line);
	m_nameLabel[kPower]->setText(Str(kTextPower) + std::to_string(ItemMgr::GetInstance()->CalcFTP(m_item)));
	m_nameLabel[kPower]->setColor(Style::kGold);
}

void ItemInfoDialog::LoadBuff(int buffId) {
	Clear();
	m_context = kBuff;
	const BT_Buff& buff = DataConsts::GetInstance()->GetBuffInfoById(buffId);
	AddPicture(this, Format("ShenJieBossBuf/shenjieboss_buff_%d.qelp", buffId), {134, 375, Anchor::kCentre, 100, kBuffPictureTag});
	m_nameLabel[kName]->setText(buff.name);
	m_nameLabel[kName]->setColor({255, 122, 0});
	m_nameLabel[kKind]->setText(Str(kTextBuff));
	m_nameLabel[kKind]->setColor(Style::kPale);
	ReplaceText(this, buff.desc, {260, Style::kTextSize, Style::kPale}, {95, 310}, 101, kBuffTextTag);
}

// ---- Options

void ItemInfoDialog::SetItemOption(const PItem& item) { ShowOptions(OptionsOf(item, kBag)); }

void ItemInfoDialog::ShowOptions(const ItemOptions& options) {
	// All are hidden first; SetOptionImage returns early for kNone, so unused buttons stay that
	// way.
	m_options = {};
	for (const auto& caption : m_Sprite) caption->setVisible(false);
	for (int button = 0; button < kButtonCount; ++button) {
		Item(kFirstOption + button)->setVisible(false);
		SetOptionImage(button, options[size_t(button)]);
	}
}

void ItemInfoDialog::SetOptionImage(int button, int option) {
	if (button < 0 || button >= kButtonCount || option <= ItemOption::kNone || option >= ItemOption::kCount) return;
	// Records the real option even in the chat, where the picture is the same for all.
	m_options[size_t(button)] = ItemOption::Id(option);
	const auto& pictures = kPictures[m_context == kChat ? ItemOption::kDisplay : option];
	MenuItem* item = Item(kFirstOption + button);
	if (button < kRoundButtons) {
		item->setPicture(MenuItem::Normal, pictures.normal);
		item->setPicture(MenuItem::Selected, pictures.pressed ? pictures.pressed : pictures.normal);
	} else {
		Sprite* caption = m_Sprite[button - kRoundButtons];
		// The caption stays hidden if its picture couldn't be set.
		caption->setVisible(caption->setPicture(pictures.normal));
	}
	// kBind is recorded like the others, but its button isn't shown.
	item->setVisible(option != ItemOption::kBind);
}
