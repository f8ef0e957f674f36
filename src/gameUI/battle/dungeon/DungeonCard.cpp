/*
 * Builds a card in steps: init lays out the face and title, then one of the Show methods adds
 * pictures looked up by id, the cost and perhaps a dot. init has to come first, because later
 * parts are placed by the size it sets, and Lock last, because it greys the icon that a Show
 * method has added. The card hangs below its origin, from y = 0 down to minus its height, hence
 * the negative places.
 */
#include "gameUI/battle/dungeon/DungeonCard.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "gameUI/battle/dungeon/DungeonRules.h"

using namespace engine;
using namespace DungeonRules;

namespace {

enum {
	kTextCostInCoins = 22407,
	kTextOtherCost = 22418
};
constexpr int kMarkZ = 20;
constexpr Point kTop{0.5f, 1};
constexpr const char* kUnknown = "petcopy_quality_unknown.qelp";

// By the card's kind.
const struct {
	const char* panel;
	Size size;
	float gap; // above it
	// Indexed by the card's place, which must be below kMostPetDungeons. The rows of kFaces
	// themselves follow the order of DungeonCard::Kind.
	int titles[kMostPetDungeons];
} kFaces[] = {
	{"bg_qian9.qelp", {131, 160}, 0, {26811, 26812, 26813, 26814, 26833, 26815}},
	{"txt_bg.qelp", {133, 166}, 5, {26816, 26817, 26818, 26819, 26820, 26821}},
};

// The first row of each table is for every id that it lacks.
struct Picture {
	int id;
	const char* picture;
	// Only kBadges fills this in; in the other tables it stays null and isn't read.
	const char* frame = nullptr;
};
const Picture kIcons[] = {
	{-1, "copycard_jinbi.qelp"},
	{1, "copycard_kaiqi.qelp"},
	{2, "copycard_qianghua.qelp"},
	{4, "copycard_shengjie.qelp"},
	{5, "copycard_qianneng.qelp"},
	{100, "copycard_kaiqi.qelp"},
	{101, "copycard_cuilian.qelp"},
	{102, "copycard_zhanwei.qelp"},
	{104, "copycard_cailiao.qelp"},
};
const Picture kGrades[] = {{-1, kUnknown}, {0, "copy_chu.qelp"}, {1, "copy_chu.qelp"}, {2, "copy_zhong.qelp"}, {3, "copy_gao.qelp"}, {4, "copy_ding.qelp"}};
const Picture kPetIcons[] = {
	{-1, "copycard_ranzhumilin.qelp"},
	{1, "copycard_jueguxuanya.qelp"},
	{2, "copycard_miwusenlin.qelp"},
	{3, "copycard_hupozhaoze.qelp"},
	{4, "copycard_tongtianta.qelp"},
	{5, "copycard_richangboss.qelp"},
	{6, "copycard_sanqianyaosha_qidai.qelp"},
	{7, "copycard_minghehuanjing_qidai.qelp"},
};
const Picture kBadges[] = {
	{-1, kUnknown, "copy_chongdikuang.qelp"},
	{0, "copy_chuji.qelp", "copy_chongdikuang.qelp"},
	{1, "copy_zhongji.qelp", "copy_chongdikuang.qelp"},
	{2, "copy_gaoji.qelp", "copy_chongdikuang.qelp"},
	{3, "copy_jineng.qelp", "copy_shudikuang.qelp"},
	{4, "copy_jinhua.qelp", "copy_dandikuang.qelp"},
	{5, "copy_huanhua.qelp", "copy_dandikuang.qelp"},
};

// Dungeon 3, for example, has no row in kIcons and gets "copycard_jinbi.qelp". A new row must not
// be put ahead of the first one, or it would become the fallback.
template <size_t Count> const Picture& Find(const Picture (&table)[Count], int id) {
	for (const Picture& row : table)
		if (row.id == id) return row;
	return table[0];
}

}

bool DungeonCard::init(Kind kind, int place, Size size) {
	if (!ObjScrollCell::init()) return false;
	setSize(size);
	// Kept for HasDot, whose rules go by the card's place and not by the dungeon's id.
	m_place = place;
	const auto& look = kFaces[kind];
	const float middle = kFaceSize.width / 2;
	Node* face = AddPanel(this, "bg_3x.qelp", kFaceSize, {Centre(0)});
	AddPanel(face, look.panel, look.size, {middle, kFaceSize.height - look.gap, kTop});
	AddCaption(AddPanel(face, "bg_money.qelp", {130, 36}, {middle, kFaceSize.height * 0.13f - 2}), Str(look.titles[place]));
	return true;
}

// A picture that can't be found is replaced by kUnknown, so the card still shows something there.
Sprite* DungeonCard::Add(const char* picture, Point at, int z, Node* parent) {
	return AddPicture(parent ? parent : this, findPicture(picture) ? picture : kUnknown, {at, Anchor::kCentre, z});
}

void DungeonCard::AddDot() { Add("yuandian_1.qelp", {getSize().width - 10, -12}, kMarkZ); }

void DungeonCard::ShowDungeon(const CopyInfo& dungeon) {
	m_icon = Add(Find(kIcons, dungeon.id).picture, Centre(20), 1);
	// The inner Add returns the plate, which becomes the parent of the grade's picture; {30, 19}
	// is therefore measured on the plate and not on the card.
	Add(Find(kGrades, dungeon.grade).picture, {30, 19}, 1, Add("copy_levelLabel_Icon.qelp", {42, -17}, kMarkZ));
	AddLabel(this, Str(kTextCostInCoins, dungeon.cost), {getSize().width / 2, -getSize().height - 5, kTop});
	// Grade 0 means that the dungeon isn't open, so rounds left don't earn it a dot.
	if (dungeon.grade > 0 && RoundsLeft(dungeon) > 0) AddDot();
}

void DungeonCard::ShowPromise() { Add("copy_weikaifang.qelp", Centre(23), 1); }

void DungeonCard::ShowPetDungeon(const MineInfo& dungeon, int listValue) {
	m_icon = Add(Find(kPetIcons, dungeon.id).picture, Centre(20), 1);
	const Picture& badge = Find(kBadges, dungeon.id);
	Add(badge.frame, {42, -15}, kMarkZ);
	Add(badge.picture, {30, -15}, kMarkZ);
	if (dungeon.cost != 0) ShowCost(dungeon);
	// The count in the bag has a meaning only where the cost is an item's id. HasDot looks at it
	// for card 2 alone.
	if (!HasDot(m_place, dungeon, {Coins(), CountInBag(dungeon.cost), listValue})) return;
	AddDot();
	// A redDot of 3 writes "3" on the dot; with kDotByRule the dot stays bare.
	if (dungeon.redDot != kDotByRule) AddLabel(this, std::to_string(dungeon.redDot), {getSize().width - 12, 4, kTop, kMarkZ}, {Style::kTextSize, Style::kWhite});
}

// Below the card, clear of its title.
void DungeonCard::ShowCost(const MineInfo& dungeon) {
	const Point bottom{getSize().width / 2, -getSize().height};
	// Here cost is the item's id, so the amount shown is a fixed "x1".
	if (dungeon.costKind == kCostsItem) {
		AddPicture(this, ItemPicture(dungeon.cost), {bottom + Point{-17, -16}})->setScale(0.6f);
		AddLabel(this, "x1", {bottom + Point{17, -16}});
	} else {
		AddLabel(this, Str(dungeon.costKind == kCostsCoins ? kTextCostInCoins : kTextOtherCost, dungeon.cost), {bottom + Point{0, -5}, kTop});
	}
}

void DungeonCard::Lock() {
	Add("copy_jijiangkaiqi.qelp", Centre(-20), 1);
	Add("copy_cardlock.qelp", Centre(30), 1);
	// A card that only promises dungeons has no icon to grey.
	if (m_icon) m_icon->setGrey(true);
}
