/*
 * Fills the side panels of the equipment page: the wedding ring, the set tiers, the spirit core's
 * levels and the current transformation. Each panel opens at one shared place, and its method
 * gives up when no panel comes back. What they show is read from the hero and social stores, apart
 * from the shape's id and time, which arrive as arguments of ShowTransformTips. Their buttons lead
 * to another window or page, or send a transformation request and close the panel.
 */
#include "control/Page.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/RichText.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/records/Collection.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/Panels.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroRules.h"
#include "gameUI/hero/character/HeroYaoLing.h"
#include "net/hero/Transform.h"

using namespace engine;

namespace {

enum {
	kTextEndShape = 11647, // its name
	kTextSet = 15819,
	kTextCoreLevel = 15822,
	kTextOwnShape = 15836,
	kTextHowToTransform = 15837,
	kTextShape = 15838, // its name
	kTextShapeAttributes = 15840, // plus the kind
	kTextGo = 26725,
	kTextTimeLeft = 27914,
	kTextNoRing = 28272,
	kTextShowShape = 28396,
	kTextHideShape = 28397,
};

constexpr struct {
	int title, description;
	float y;
	Color color;
} kSetTiers[] = {
	{15813, 15814, 300, {0, 255, 14}},
	{15815, 15816, 215, {224, 38, 233}},
	{15817, 15818, 130, {239, 186, 0}},
};

constexpr Point kPanelPlace{130, 75};
constexpr int kSetPanelTag = 450, kListTag = 202;
constexpr int kDim = 80, kLitTitle = 200; // opacities
constexpr int kPlainKinds = 19; // of a shape's attributes; the next nineteen are the same in hundredths of a percent

// A title between two lines, with room for a list.
LayerEx* ShowListPanel(LayerEx* page, const std::string& title) {
	LayerEx* panel = ShowPanel(page, kPanelPlace);
	if (!panel) return nullptr;
	AddPanelText(panel, title, {20, 392}, Style::kPale);
	AddPanelLine(panel, {20, 365});
	AddPanelLine(panel, {20, 80});
	return panel;
}

ObjScrollView* AddList(LayerEx* panel, float x) {
	ObjScrollView* list = Put(panel, ObjScrollView::spriteWithSize({275, 260}), {x, 345, Anchor::kTopLeft, 0, kListTag});
	list->setPriority(panel->priority() - 2);
	return list;
}

// The label is made first because its height decides the rest. A label 40 high puts the star's
// centre at -20 and makes the row 50 high.
ObjScrollCell* CoreRow(int text, bool isReached) {
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	const Label* label = AddLabel(row, Str(text), {50, 0, Anchor::kTopLeft}, {Style::kTextSize, isReached ? Style::kDarkGreen : Style::kGrey, 215});
	AddPicture(row, isReached ? "star.qelp" : "xuexijineng_star.qelp", {0, -label->size().height / 2, Anchor::kLeft});
	row->setSize({275, label->size().height + 10});
	return row;
}

ObjScrollCell* ShapeRow(int kind, int value) {
	// Kinds 20 to 38 reuse the names of kinds 1 to 19. Kind 20 with a value of 150 takes the name
	// of kind 1 and reads "+1.50%".
	const bool isPercent = kind > kPlainKinds;
	const std::string name = Str(kTextShapeAttributes + (isPercent ? kind - kPlainKinds : kind)) + "：";
	// A negative number brings its own minus, so a sign is added for gains alone. Zero does not
	// get here, since ShowTransformTips skips it.
	const std::string number = (value > 0 ? "+" : "") + (isPercent ? Format("%.2f%%", value / 100.0) : std::to_string(value));
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({215, 30});
	const Label* label = AddLabel(row, name, {0, 0, Anchor::kTopLeft}, {Style::kTextSize, Style::kPale});
	AddLabel(row, number, {label->size().width, 0, Anchor::kTopLeft}, {Style::kTextSize, value > 0 ? Style::kDarkGreen : Style::kRed});
	return row;
}

}

void HeroEquipPage::ClosePanel() { removeChildByTag(kPanelTag); }

// ---- Ring, set and spirit core

void HeroEquipPage::ShowRingPanel() {
	const CoupleData& couple = Social().couple;
	// A ring quality below 1 stands for no ring, which gets a tip instead of a panel.
	if (couple.ringQuality < 1) return Tip(kTextNoRing);
	const WeddingRing ring{Format("ring/ring%d.qelp", couple.ringPic), couple.ringQuality, {couple.CurHp, couple.CurAttack, couple.CurDef}};
	::ShowRingPanel(this, kPanelPlace, ring, kToMarriage, {this, &HeroEquipPage::ToMarriage});
}

// Removing the window comes last because this page lives inside it, so nothing here should use the
// page after that call.
void HeroEquipPage::ToMarriage() {
	OpenMarriage();
	RemoveWindow<HeroLayer>();
}

void HeroEquipPage::ShowSetPanel() {
	LayerEx* panel = ShowPanel(this, kPanelPlace, kSetPanelTag);
	if (!panel) return;
	AddPanelText(panel, Str(kTextSet), {110, 358}, Style::kGold)->setOpacity(kLitTitle);
	AddPanelLine(panel, {35, 335});
	const int reached = SetTier(m_hero);
	int tier = 0;
	for (const auto& row : kSetTiers) {
		// Tiers count from 1, so a reached tier of 0 lights nothing. Only the reached row is lit:
		// at tier 2 the middle row is bright, and the first stays as dim as the third.
		const bool isLit = ++tier == reached;
		AddPanelText(panel, Str(row.title), {30, row.y}, Style::kWhite)->setOpacity(isLit ? kLitTitle : kDim);
		AddPanelText(panel, Str(row.description), {50, row.y - 35}, row.color)->setOpacity(isLit ? 255 : kDim);
	}
}

void HeroEquipPage::ShowSpiritCorePanel() {
	const int level = MyHero().yaoLing;
	// The gate is tried before a panel is made, so a closed gate leaves the page as it was.
	LayerEx* panel = Passes(HeroYaoLing::kGate) ? ShowListPanel(this, Str(kTextCoreLevel, level)) : nullptr;
	if (!panel) return;
	ObjScrollView* list = AddList(panel, 25);
	// Rows count from 0, so at level 3 rows 0, 1 and 2 get the bright star and the rest are grey.
	for (int row = 0; row < HeroYaoLing::kLevels; ++row) list->addCell(CoreRow(HeroYaoLing::kLevelTexts[row], row < level));
	AddPanelButton(panel, kToSpiritCore, kTextGo, Style::kSmallSize, {this, &HeroEquipPage::ToSpiritCore});
}

void HeroEquipPage::ToSpiritCore() {
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->SelPageByIndex(HeroLayer::kSpiritCore);
}

// ---- Transformation

void HeroEquipPage::AskForShape() { MsgDealMgr::QueryTransform(TransformOp::kInfo); }

void HeroEquipPage::ShowTransformTips(int shapeId, int seconds) {
	// An id below 1 means that the hero has no shape. The panel then explains how to get one, and
	// the remembered name stays as it was.
	if (shapeId < 1) {
		if (LayerEx* panel = ShowListPanel(this, Str(kTextOwnShape))) AddPanelText(panel, Str(kTextHowToTransform), {20, 335}, Style::kPale);
		return;
	}
	const HuaXingConfigData& shape = DataConsts::GetInstance()->GetHuaXingConfigDataByID(shapeId);
	// Kept for the question in AskToEndShape, which is not handed the shape. It is stored before
	// the panel is tried, so it is up to date even if none opens.
	m_shapeName = shape.name;
	LayerEx* panel = ShowListPanel(this, Str(kTextShape, shape.name));
	if (!panel) return;
	ObjScrollView* list = AddList(panel, 35);
	// Types and values are two maps that share their index. An attribute is left out if it has no
	// value, if its value is zero, or if its kind lies outside 1 to 38, for which ShapeRow has no
	// name.
	for (const auto& [index, kind] : shape.attrTypes) {
		const auto value = shape.attrValues.find(index);
		if (value != shape.attrValues.end() && value->second != 0 && kind >= 1 && kind <= 2 * kPlainKinds) list->addCell(ShapeRow(kind, value->second));
	}
	ShowShapeTime(panel, seconds);
	AddPanelButton(panel, kEndShape, MyHero().ShapeState == 0 ? kTextHideShape : kTextShowShape, Style::kSmallSize, {this, &HeroEquipPage::SwitchShape});
}

// The countdown gets ClosePanel as its callback, so the panel does not outlast the time that it
// shows. The callback is set before the timing starts.
void HeroEquipPage::ShowShapeTime(LayerEx* panel, int seconds) {
	ReplaceText(panel, Str(kTextTimeLeft), {450, Style::kTextSize, Style::kDarkGreen}, {35, 115}, 10, kNoTag);
	TimerLabel* countdown = TimerLabel::CreateTimer(float(seconds), TimerLabel::kUnits, Style::kTextSize, Style::kDarkGreen, 0);
	Put(panel, countdown, {186, 101, Anchor::kLeft, 10});
	countdown->SetCallBack({this, &HeroEquipPage::ClosePanel});
	countdown->StartTiming(0, 1);
}

// Reads the state again at the press, so the request follows the store rather than the text on the
// button. Without a transformed monster nothing is sent, but the panel closes all the same.
// ShapeState is not changed here.
void HeroEquipPage::SwitchShape() {
	if (MyHero().TransformMonsterId > 0) MsgDealMgr::QueryTransform(MyHero().ShapeState == 0 ? TransformOp::kHide : TransformOp::kShow);
	ClosePanel();
}

// The request waits for the answer to this question. The name comes from the last
// ShowTransformTips with a real shape.
void HeroEquipPage::AskToEndShape() { Ask(Str(kTextEndShape, m_shapeName), {this, &HeroEquipPage::EndShape}); }

void HeroEquipPage::EndShape() {
	MsgDealMgr::QueryTransform(TransformOp::kRemove);
	ClosePanel();
}
