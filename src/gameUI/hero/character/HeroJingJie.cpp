/*
 * Shows the current realm and the next one as two columns laid out from one table, with the salary
 * and the material for rising. The lists and headings are built once in init; updateData then
 * refills everything and can be called again whenever the record changes. The buttons send
 * requests and leave the display alone until fresh data comes through updateData. A next grade of
 * 0 marks the top realm, which moves the columns, greys the rise button and stops its request.
 */
#include "gameUI/hero/character/HeroJingJie.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Items.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "net/hero/JingJie.h"
#include "net/hero/Titles.h"

using namespace engine;

// One side of the page. Each side has its own tags, by which ShowColumn finds its list and labels
// among the children of the same layer.
struct HeroJingJie::Column {
	bool isNext;
	int listTag, levelTag, nameTag;
	float width;
	float listX, listXAtTop; // at the top there is no next realm
	float headingX, nameX, nameXAtTop, levelX;
};

namespace {

enum {
	kTextHeading = 25079,
	kTextStage = 25080, // behind its number
	kTextHelpTitle = 25081,
	kTextRules = 25082,
	kTextTooFewItems = 25083,
	kTextAtTop = 25084,
};

// Listed in the order of the rows, which differs from that of the fields. Pointers to members let
// one loop read the same attribute from either realm.
constexpr struct {
	int text;
	int JingJieData::*value;
} kAttributes[] = {
	{25071, &JingJieData::attr1},
	{25072, &JingJieData::attr5},
	{25073, &JingJieData::attr2},
	{25074, &JingJieData::attr6},
	{25075, &JingJieData::attr8},
	{25076, &JingJieData::attr3},
	{25077, &JingJieData::attr7},
	{25078, &JingJieData::attr4},
};

enum {
	kSalary = 501,
	kRise,
	kTitle,
	kHelp,
	kMaterial = 510
};
// Only kWaiting lets the button be pressed. kTaken hides it behind a picture, while any other
// state leaves it visible but grey.
enum SalaryState {
	kWaiting,
	kTaken,
	kNoSalary
};
constexpr int kTakenTag = 222, kCountTag = 224, kCountZ = 200; // above the icon
constexpr float kListTop = 355, kNameY = 420;
constexpr const char *kButton = "cm_competeBtn.qelp", *kGreyButton = "cm_competeBtn_gray.qelp";

const JingJieInfo& Realm() { return Heroes().jingJie; }
bool IsAtTop(const JingJieInfo& realm) { return realm.next.grade == 0; }

// A value of zero greys the row's name and number. A gain of zero or less adds no third label.
ObjScrollCell* AttributeRow(int text, int value, int64_t gain) {
	const TextLook look{Style::kTextSize, value == 0 ? Style::kDarkGrey : Style::kText};
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({225, 26});
	AddLabel(row, Str(text), {0, -10, Anchor::kLeft}, look);
	AddLabel(row, Format("+%d", value), {60, -10, Anchor::kLeft}, look);
	if (gain > 0) AddLabel(row, '+' + std::to_string(gain), {138, -10, Anchor::kLeft}, {Style::kTextSize, Style::kDarkGreen});
	return row;
}

}

const HeroJingJie::Column HeroJingJie::kColumns[2] = {
	{false, 220, 225, 226, 168, 162, 162, 136, 186, 221, 260},
	{true, 221, 227, 228, 225, 656, 676, 650, 700, 735, 775},
};

HeroJingJie* HeroJingJie::create() { return Create<HeroJingJie>(); }

bool HeroJingJie::init() {
	static const Button<HeroJingJie> kButtons[] = {
		{kSalary, &HeroJingJie::TakeSalary},
		{kRise, &HeroJingJie::Rise},
		{kTitle, &HeroJingJie::SwitchTitle},
		{kHelp, &HeroJingJie::Help},
		{kMaterial, &HeroJingJie::LookAtMaterial},
	};
	SetButtons("touchRoundButtonMenu", kButtons);
	if (!InitWindow("ccb/hero_jingjie.ccbi", {-130, false, WindowLook::kPage})) return false;
	for (const Column& column : kColumns) {
		ObjScrollView* list = Put(this, ObjScrollView::spriteWithSize({column.width, 208}), {column.listX, kListTop, Anchor::kTopLeft, 9, column.listTag});
		list->setFlashSelEffect(false);
		FollowPriority(list, 0);
		AysLabel* heading = AysLabel::create();
		heading->transToShadowColor(true);
		heading->Init(Str(kTextHeading), {210});
		heading->setPosition(column.headingX, 390);
		addChild(heading, 9);
	}
	// Comes after the loop because ShowColumn looks up the lists by tag and uses them at once.
	updateData(Realm());
	return true;
}

// ---- Showing

void HeroJingJie::updateData(const JingJieInfo& realm) {
	ShowDigits(m_moneyLabel, realm.cur.money, Digits::kGold);
	ShowDigits(m_moneyLabel2, realm.next.money, Digits::kGold);
	for (const Column& column : kColumns) ShowColumn(column, realm);
	// Just the picture turns grey. The button stays enabled, so that Rise can say why nothing
	// happens.
	SetButtonPicture(kRise, IsAtTop(realm) ? kGreyButton : kButton);
	SetButtonPicture(kTitle, MyHero().showJingJie ? "jinjie_showNameF.qelp" : "jinjie_showNameT.qelp");
	ShowSalary(realm.salaryState);
	ShowMaterial(realm.itemId, realm.itemNum);
}

void HeroJingJie::ShowColumn(const Column& column, const JingJieInfo& realm) {
	const bool isAtTop = IsAtTop(realm);
	// At the top the second column falls back to the current realm, since the next record holds no
	// realm to show.
	const JingJieData& shown = column.isNext && !isAtTop ? realm.next : realm.cur;
	ObjScrollView* list = ChildIn<ObjScrollView>(this, column.listTag);
	list->setPosition(isAtTop ? column.listXAtTop : column.listX, kListTop);
	list->ClearAll();
	for (const auto& attribute : kAttributes) {
		// Both columns start from the current value and differ in the gain. With 100 now and 130
		// next, the left row reads "+100" and the right one "+100" and "+30". The left gain is
		// always zero, as it compares the realm with itself. Widening before the subtraction keeps
		// it from overflowing an int.
		const int value = realm.cur.*attribute.value;
		list->addCell(AttributeRow(attribute.text, value, int64_t(shown.*attribute.value) - value));
	}

	Label* name = AddLabel(this, shown.name, {isAtTop ? column.nameXAtTop : column.nameX, kNameY, Anchor::kCentre, 10, column.nameTag});
	// The current grade colours both names, the next realm's too.
	DataConsts::GetInstance()->setJingJieLabelColor(name, realm.cur.grade);
	// The top realm shows no stage. The label has to go, since an earlier update may have left
	// one.
	if (isAtTop) return removeChildByTag(column.levelTag);
	// The last three digits of the code are the stage, so 3007 gives 7.
	const std::string stage = std::to_string(shown.levelCode % 1000) + Str(kTextStage);
	AddLabel(this, stage, {column.levelX, kNameY, Anchor::kCentre, 10, column.levelTag}, {Style::kTextSize, Style::kOrange});
}

// Both states get the same picture, so a disabled button looks just as its caller chose.
void HeroJingJie::SetButtonPicture(int tag, const char* picture) {
	Item(tag)->setPicture(MenuItem::Normal, picture);
	Item(tag)->setPicture(MenuItem::Disabled, picture);
}

void HeroJingJie::ShowSalary(int state) {
	Item(kSalary)->setEnabled(state == kWaiting);
	Item(kSalary)->setVisible(state != kTaken);
	m_canUseLabel->setVisible(state != kTaken);
	SetButtonPicture(kSalary, state == kWaiting ? kButton : kGreyButton);
	// Removed on each update, so the picture neither piles up nor stays when the state changes
	// back.
	removeChildByTag(kTakenTag);
	if (state == kTaken) AddPicture(this, "jinjie_yilingqu.qelp", {222, 80, Anchor::kCentre, 10, kTakenTag});
}

void HeroJingJie::ShowMaterial(int itemId, int need) {
	Node* slot = Item(kMaterial);
	// Starts empty and is handed on to be filled. The call below needs its leading colons, because
	// inside this class the bare name means this method.
	Label* count = AddLabel(slot, "", {Middle(slot) - Point{0, 20}, Anchor::kCentre, kCountZ, kCountTag});
	::ShowMaterial(slot, Material::InBag(itemId, need), {txt_itemname, count, Style::kBrightGreen});
}

// ---- Buttons

void HeroJingJie::TakeSalary() { MsgDealMgr::QueryJingJieInfo(JingJieOp::kSalary, 0); }

void HeroJingJie::Rise() {
	AwaitedAnswer& answer = PowerStore().realm;
	// While an answer is due a further press does nothing, so a quick double press sends one
	// request.
	if (answer.IsDue()) return;
	if (IsAtTop(Realm())) return Tip(kTextAtTop);
	if (!Material::InBag(Realm().itemId, Realm().itemNum).IsEnough()) return Tip(kTextTooFewItems);
	MsgDealMgr::QueryJingJieInfo(JingJieOp::kRise, 0);
	// Marked only once a request has gone out. Had a refused press been marked too, the next press
	// would wait for an answer that nobody was asked for.
	answer.Await();
}

void HeroJingJie::SwitchTitle() {
	const bool shows = !MyHero().showJingJie;
	// Turning the title on takes two requests, the hero's title first and then the realm's own
	// switch. Turning it off takes the second alone.
	if (shows) MsgDealMgr::DealHeroTitleShow(HeroTitle::kJingJie, 1);
	MsgDealMgr::QueryJingJieInfo(JingJieOp::kShowTitle, shows);
}

void HeroJingJie::Help() { ShowHelp(this, kTextHelpTitle, kTextRules, {260, 105}); }

void HeroJingJie::LookAtMaterial() { ShowItemPopup(this, Realm().itemId, {243, 100}); }
