/*
 * Builds the scrolling description of one item. SetItem empties the view, lets a Rows writer fill
 * a new node and adds that node as a single cell. The writer keeps a cursor, m_y, that starts at 0
 * and goes down into negative numbers; a text is hung at the cursor, and moving on to the next row
 * is a separate step, which is how two texts can share a row. Write chooses the layout by the
 * item's kind, first from the gear table and then from a switch. The height is known only when the
 * last row is written, so the sizes are set after that.
 */
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/lists/ScrollViewNode.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

constexpr int kRowsTag = 300;
constexpr int kPriority = -132;
constexpr int kRow = 22; // a row's height
constexpr float kHeaderX = -8;

constexpr Color kBonus{204, 255, 119}, kGreen{0, 255, 14};

enum {
	kTextClass = 27204,
	kTextItemPrice = 27205,
	kTextAttack = 27206,
	kTextDefence = 27207,
	kTextHealth = 27208,
	kTextEngravedFor = 27210,
	kTextEngraved = 27211,
	kTextTokenKind = 27212,
	kTextTokenValue = 27213,
	kTextStrength = 27214,
	kTextDurability = 27215,
	kTextAmount = 27216,
	kTextAmount2 = 27217,
	kTextUses = 27218,
	kTextSpeed = 27219,
	kTextGem = 27220,
	kTextAttributes = 27221,
	kTextForWeapons = 27222,
	kTextForArmour = 27223,
	kTextGreenSocket = 27224,
	kTextCyanSocket = 27225,
	kTextBrownSocket = 27226,
	kTextRerolled = 27275
};

// Professions are numbered 1, 2 and 5.
const struct {
	int profession, name;
} kClasses[] = {{1, 25035}, {2, 27826}, {5, 27827}};

enum Value {
	kAttack,
	kDefence,
	kHealth,
	kNone
};

// How gear of these kinds is described.
enum PricePlace {
	kBesideClass,
	kBelowClass,
	kBelowClassLeft
};
// One row per range of kinds, both ends included. An item with a single value fills the second
// place with kNone, which WriteGear skips.
const struct Gear {
	int first, last;
	PricePlace price;
	Color priceColor;
	Value values[2];
	Color source;
} kGear[] = {
	{0, 5, kBelowClass, Style::kCream, {kAttack, kNone}, Style::kCream},
	{31, 36, kBesideClass, Style::kText, {kDefence, kHealth}, Style::kBlue},
	{37, 42, kBesideClass, Style::kText, {kDefence, kNone}, Style::kBlue},
	{43, 45, kBelowClassLeft, Style::kCream, {kAttack, kHealth}, Style::kBlue},
	{46, 48, kBesideClass, Style::kCream, {kAttack, kNone}, Style::kBlue},
	{49, 52, kBelowClassLeft, Style::kCream, {kAttack, kHealth}, Style::kBlue},
};
// Kind 31 gives index 0 in kClasses, 32 gives 1, 33 gives 2, and 34 is back at 0. A new range must
// keep to this step of three, or the class names shift.
constexpr int kFirstGearByClass = 31; // from here on three kinds in a row are for the three classes
constexpr int kForAllClasses = 52;

bool IsAmong(int id, int first, int last) { return id >= first && id <= last; }

// Attribute types count from 1, the table of names from 0.
std::string AttributeName(const ItemAttr& attribute) { return DataConsts::GetInstance()->GetItemAttrName(attribute.type - 1); }

}

// Writes the rows one below the other.
class ShowItemInfoDialog::Rows {
public:
	Rows(Node* node, float width, const PItem& item, bool showsPrice) : m_node(node), m_width(width), m_item(item), m_showsPrice(showsPrice) {}

	void Write();
	// The cursor's depth with a margin of 10, or the lowest edge of a text if that is deeper. With
	// the cursor at -220 and texts down to 215 it is 230.
	float Height() const { return std::max(float(10 - m_y), m_lowest); }

private:
	// Leaves the cursor where it is, so that another text can follow in the same row; Row is the
	// variant that steps down.
	Label* Text(const std::string& text, Color color, float x = 0);
	void Row(const std::string& text, Color color) {
		Text(text, color);
		m_y -= kRow;
	}
	void Line();
	// Doesn't end the row, even when no price is shown; the caller steps down.
	void Price(Color color, float x) {
		if (m_showsPrice) Text(Format("%s%d", Str(kTextItemPrice), m_item.m_price), color, x);
	}
	void PriceBlock(Color color, float x, bool hasText);
	void ValueRow(Value value, Color color);
	void ClassRow();

	void WriteGear(const Gear& gear);
	void WriteStone();
	void WriteToken();
	void WriteMountGear();
	void Description(Color text, Color source, int gap = 0);

	// The column to the right, 15 past the middle: 165 for a width of 300.
	float Right() const { return m_width / 2 + 15; }

	const RefPtr<Node> m_node;
	const float m_width;
	// Only a reference, so the item has to outlive the writer. SetItem uses the writer up before
	// it returns.
	const PItem& m_item;
	const bool m_showsPrice;
	int m_y = 0; // of the next row
	float m_lowest = 0; // what the texts fill
};

Label* ShowItemInfoDialog::Rows::Text(const std::string& text, Color color, float x) {
	Label* label = Label::create(text, GetGlobalFontName(), Style::kTextSize);
	label->setColor(color);
	label->setAnchor({0, 1});
	label->setPosition(x, float(m_y));
	m_node->addChild(label);
	// The cursor is negative, so subtracting it adds the depth: a label 20 high at -44 reaches
	// down to 64.
	m_lowest = std::max(m_lowest, label->size().height - float(m_y));
	return label;
}

void ShowItemInfoDialog::Rows::Line() {
	if (Sprite* line = Sprite::create("UI/wuping_line.qelp")) {
		line->setAnchor({0, 1});
		line->setPosition(0, float(m_y - kRow / 2));
		m_node->addChild(line);
	}
	// The row is used up even without the picture, so what follows stands at the same height
	// either way.
	m_y -= kRow;
}

// Ends the row that has been written, if any.
void ShowItemInfoDialog::Rows::PriceBlock(Color color, float x, bool hasText) {
	// With neither a price nor a text before it there is no row to end, and a blank row with a
	// line below it would be left over.
	if (!m_showsPrice && !hasText) return;
	Price(color, x);
	m_y -= kRow;
	Line();
}

void ShowItemInfoDialog::Rows::ValueRow(Value value, Color color) {
	const CItem& base = *m_item.m_item;
	const struct {
		// In the order of the enum Value, which is the index here. kNone has no row and must not
		// get this far.
		int text, base, current;
	} kValues[] = {
		{kTextAttack, base.Attack, m_item.m_attack},
		{kTextDefence, base.Recovery, m_item.m_fangyu},
		{kTextHealth, base.AddHp, m_item.m_addQiXue},
	};
	const auto& row = kValues[value];
	const Label* label = Text(Format("%s%d", Str(row.text), row.base), color);
	// The base value stays as it is and the gain follows 4 further on: base 100 and current 130
	// give "100" and "+30".
	if (m_item.m_qhLevel) Text(Format("+%d", row.current - row.base), kBonus, label->size().width + 4);
	m_y -= kRow;
}

void ShowItemInfoDialog::Rows::ClassRow() {
	const int kind = m_item.m_type;
	size_t index = 0;
	int profession = kind;
	// From 31 on the class follows from the place within its three. Below that the kind is itself
	// the profession's number, so kind 5 finds the third row.
	if (kind >= kFirstGearByClass) {
		index = size_t(kind - kFirstGearByClass) % std::size(kClasses);
		profession = kClasses[index].profession;
	} else {
		for (size_t i = 0; i < std::size(kClasses); ++i)
			if (kClasses[i].profession == kind) index = i;
	}
	// Red tells that the hero is of another profession than the one the item is for.
	Text(Format("%s%s", Str(kTextClass), Str(kClasses[index].name)), MyHero().professional == profession ? Style::kCream : Style::kRed);
}

// ---- Gear

void ShowItemInfoDialog::Rows::WriteGear(const Gear& gear) {
	m_y -= kRow;
	// A kind for all classes has no class row, so its price moves up into that place.
	if (m_item.m_type != kForAllClasses) {
		ClassRow();
		// Beside the class the price shares its row at -22; otherwise it goes one row lower, to
		// -44.
		if (gear.price != kBesideClass) m_y -= kRow;
	}
	Price(gear.priceColor, gear.price == kBelowClassLeft ? 0 : Right());
	m_y -= kRow;
	Line();
	for (Value value : gear.values)
		if (value != kNone) ValueRow(value, Style::kCream);
	Line();

	// The count comes with the item and is held to kMaxCuiLian, so the loop below doesn't run past
	// that many entries.
	if (const int count = std::min(m_item._addCuiLianAttrNum, PItem::kMaxCuiLian); count > 0) {
		Text(Str(kTextAttributes), Style::kCream, kHeaderX);
		m_y -= kRow;
		for (int i = 0; i < count; ++i) Row(Format("%s:%d", AttributeName(m_item.m_cuiLian[i]), m_item.m_cuiLian[i].value), Style::kCyan);
		Line();
	}
	// The header's row is kept free first, as only the loop shows whether there is a line to stand
	// under it; entries of type 0 are left out.
	const int header = m_y;
	m_y -= kRow;
	for (int i = 0; i < std::min(m_item._addXiLianAttrNum, PItem::kMaxXiLian); ++i) {
		const ItemXiLianAttr& line = m_item.m_xiLian[i];
		if (line.type) Row(Format("%s:%d", AttributeName({line.type, line.value}), line.value), Style::kCyan);
	}
	// From a header at -200 the cursor starts at -222. One line takes it to -244, so the header is
	// written at -200 and the cursor put back. Without a line it is still at -222, and the row
	// stays as a gap.
	if (const int end = m_y; end < header - kRow) {
		m_y = header;
		Text(Str(kTextRerolled), Style::kCream, kHeaderX);
		m_y = end;
		Line();
	}
	// Both the kind and the id of the base item must fit, and an empty inscription gives no row.
	if (IsAmong(m_item.m_type, 46, 48) && IsAmong(m_item.m_item->m_id, 475, 476) && !m_item.inscription.empty()) {
		Row(Format("%s%s%s%s", m_item.inscription, Str(kTextEngravedFor), MyHero().name, Str(kTextEngraved)), kBonus);
		Line();
	}
	Description(Style::kCream, gear.source);
}

void ShowItemInfoDialog::Rows::WriteMountGear() {
	m_y -= kRow;
	Price(Style::kText, Right());
	m_y -= kRow;
	Line();
	ValueRow(kDefence, Style::kText);
	Row(Format("%s%d", Str(kTextSpeed), m_item.m_addSpeed), Style::kText);
	Line();

	// These are ends, not counts: with 1 green and 2 cyan sockets, index 0 is green, 1 and 2 are
	// cyan, and from 3 on they are brown.
	const int green = m_item.slotCount1, cyan = green + m_item.slotCount2;
	const int sockets = std::min(cyan + m_item.slotCount3, PItem::kMaxCuiLian);
	for (int i = 0; i < sockets; ++i) {
		const ItemAttr& gem = m_item.m_cuiLian[i];
		// A type other than 0 means that the socket is filled; then the gem is named instead of
		// the socket's colour.
		if (gem.type)
			Row(Format("%s%s%d", Str(kTextGem), AttributeName(gem), gem.value), Style::kText);
		else if (i < green)
			Row(Str(kTextGreenSocket), kGreen);
		else if (i < cyan)
			Row(Str(kTextCyanSocket), Style::kCyan);
		else
			Row(Str(kTextBrownSocket), Style::kText);
	}
	if (sockets > 0) Line();
	Description(Style::kText, Style::kBlue);
}

// ---- What isn't worn

void ShowItemInfoDialog::Rows::WriteStone() {
	const ItemAttr& attribute = m_item.m_cuiLian[0];
	// For these ids the first attribute holds two plain numbers, so its type is printed as it is
	// and not looked up as a name. They end here, without a description.
	if (IsAmong(m_item.m_id, 2076, 2078)) {
		Price(Style::kText, Right());
		return Row(Format("%d%s%d%s", attribute.type, Str(kTextTokenKind), attribute.value, Str(kTextTokenValue)), kBonus);
	}
	// The strength is on the left and the price on the right of one row. Without a strength this
	// block, price included, is left out.
	if (m_item.m_qhLevel) {
		Text(Format("%s%d", Str(kTextStrength), m_item.m_qhLevel), Style::kText);
		PriceBlock(Style::kText, Right(), true);
	}
	if (m_item._addCuiLianAttrNum) {
		Row(Format("%s%d", AttributeName(attribute), attribute.value), Style::kText);
		if (m_item.m_id == 615) Row(Str(ItemMgr::GetInstance()->IsWeapon(attribute.type) ? kTextForWeapons : kTextForArmour), Style::kText);
		Line();
	}
	Description(Style::kCream, Style::kOrange);
}

void ShowItemInfoDialog::Rows::WriteToken() {
	// Ranges of item ids, not of kinds. An id that is in none of them gets just its price and
	// description.
	static const struct {
		int first, last, text;
		bool isAmount; // else its durability
	} kTokens[] = {
		{1804, 1804, kTextAmount, true},
		{1805, 1805, kTextAmount2, true},
		{1809, 1809, kTextUses, false},
		{1815, 1815, kTextUses, false},
		{1822, 1822, kTextAmount, true},
		{1827, 1829, kTextDurability, true},
	};
	PriceBlock(Style::kText, Right(), false);
	for (const auto& token : kTokens)
		if (IsAmong(m_item.m_id, token.first, token.last)) {
			Row(Format("%s%d", Str(token.text), token.isAmount ? m_item.m_amount : m_item.m_naijiu), Style::kText);
			Line();
		}
	Description(Style::kCream, Style::kOrange);
}

void ShowItemInfoDialog::Rows::Write() {
	// The table comes first and takes kinds 0 to 5 and 31 to 52; the switch sees what is left.
	for (const Gear& gear : kGear)
		if (IsAmong(m_item.m_type, gear.first, gear.last)) return WriteGear(gear);
	switch (m_item.m_type) {
	case 13:
		return WriteStone();
	case 14:
	case 16:
		PriceBlock(Style::kText, Right(), false);
		return Description(Style::kText, Style::kBlue);
	case 15:
		// Other ids of this kind go straight to the description and show no price.
		if (IsAmong(m_item.m_id, 1101, 1103)) {
			Text(Format("%s%d", Str(kTextDurability), m_item.m_naijiu), kBonus);
			PriceBlock(Style::kText, Right(), true);
		}
		return Description(Style::kOchre, Style::kBlue);
	case 19:
		return WriteToken();
	case 22:
		return WriteMountGear();
	default:
		// Here the price has no text beside it and stands on the left, and the two paragraphs are
		// set half a row further apart.
		PriceBlock(Style::kText, 0, false);
		return Description(Style::kCream, Style::kOrange, kRow / 2);
	}
}

// What it is for, and where it comes from.
void ShowItemInfoDialog::Rows::Description(Color text, Color source, int gap) {
	const auto paragraph = [this](const std::string& words, Color color, int down) {
		// An empty text leaves the cursor alone, so it makes no gap.
		if (words.empty()) return;
		m_y -= down;
		Label* label = Text(words, color);
		label->setArea({m_width, 0});
		// Text measured the label before it had this area, so the lowest edge is taken again with
		// its new height.
		m_lowest = std::max(m_lowest, label->size().height - float(m_y));
		// Ends half a row above the text's lower edge, which the next paragraph's step down makes
		// up for. From -200 a text 60 high ends at -260 and the cursor goes to -249; 11 further
		// down the next one starts at -260, plus the gap.
		m_y = int(float(m_y + down) - label->size().height + kRow / 2);
	};
	paragraph(m_item.m_item->m_desc, text, 0);
	paragraph(m_item.m_item->m_from, source, kRow / 2 + gap);
}

// ---- The panel

ShowItemInfoDialog* ShowItemInfoDialog::spriteWithNULL(Size size) { return Create<ShowItemInfoDialog>(size); }

bool ShowItemInfoDialog::init(Size size) {
	if (!LayerEx::init()) return false;
	setContentSize(size);
	m_view = ScrollViewNode::spriteWithSize(size);
	m_view->setPosition(0, size.height);
	addChild(m_view, 0, kRowsTag);
	FollowPriority(m_view, 0);
	setPriority(kPriority);
	return true;
}

bool ShowItemInfoDialog::SetItem(const PItem* item, int showsPrice) {
	// Emptied before the check, so that a missing item doesn't leave the one before on show.
	m_view->clearAll();
	if (!item || !item->m_item) return false;
	Node* node = Node::create();
	// Only 1 shows the price; any other number hides it.
	Rows rows(node, size().width, *item, showsPrice == 1);
	rows.Write();
	node->setContentSize({size().width, rows.Height()});
	m_view->addCell(node);
	m_view->setMaxHeight(int(rows.Height()));
	return true;
}

// ---- Colours of names

Color ShowItemInfoDialog::getItemColorByLevel(int level) {
	static const int kColors[] = {0, 1, 2, 2, 3, 4, 5, 6, 7, 7}; // of pet qualities, by tier
	const int tier = level / 10;
	if (tier <= 0) return Style::kCream;
	// Below level 10 the name is cream. Level 35 is tier 3 and takes the third entry, quality 2;
	// from level 100 on it stays at the tenth, quality 7.
	return DataConsts::GetInstance()->GetPetQualityColor(kColors[std::min(tier, 10) - 1]);
}

void ShowItemInfoDialog::setClassColor(const PItem* item, const char* text, Label* label) {
	// The text is only tested for null; its words have no effect on the colour.
	if (item && text && label) label->setColor(getItemColorByLevel(item->m_roleLevel));
}
