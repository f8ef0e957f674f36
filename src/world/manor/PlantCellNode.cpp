/*
 * Draws one plot with its plant and turns choices about it into server requests. InitData comes
 * first, because UpdateData looks up the land picture that it adds; UpdateData then removes
 * whatever belonged to the former plant and draws anew from the copied cell. A manor's plant is
 * drawn once per update from the state bits in the cell, while ShowStage checks a yard's plant
 * each second against its deadlines. The request methods read the same copied cell and leave the
 * plot's looks to a later UpdateData.
 */
#include "world/manor/PlantCellNode.h"
#include "control/Page.h"
#include "control/kit/Items.h"
#include "control/kit/Marks.h"
#include "control/text/AysLabel.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/manor/OprBar.h"
#include "net/social/Home.h"
#include "net/social/Manor.h"
#include "world/manor/PlantRules.h"

using namespace engine;

namespace {

enum {
	kTextRipe = 26413,
	kTextWithered = 28270,
	kTextNeedsHome = 28319,
};
constexpr Point kMarkPlace{0, 170};
constexpr float kMarksApart = 24;

const JiaYuanSeedInfo& SeedOf(const PlantCell& cell) { return DataConsts::GetInstance()->GetJiaYuanSeedInfo(cell.m_seedId); }

// An empty text still yields a label under its tag, so callers can go on to use the result, as
// ShowTexts does with setVisible.
Label* AddText(Node* plot, const std::string& text, float y, int tag, Color color = Style::kWhite) {
	Label* label = AddLabel(plot, "", {0, y, Anchor::kCentre, 1, tag}, {Style::kSmallSize, color});
	if (!text.empty()) SetShadowedText(label, text);
	return label;
}

void AddHint(Node* plot, int text, int tag) {
	AysLabel* hint = AysLabel::create();
	hint->transToShadowColor(true);
	hint->Init(Str(text), {Style::kDesignWidth, Style::kTextSize, Style::kRed, -130});
	hint->setPosition(-30, 90);
	plot->addChild(hint, 1, tag);
}

// The offset x is added to kMarkPlace: 24 puts the mark at (24, 170). The inner picture is a child
// of the frame and goes when the frame's tag is removed.
void AddMark(Node* plot, const char* frame, const std::string& picture, float x, int tag) {
	Sprite* mark = AddPicture(plot, frame, {kMarkPlace + Point{x, 0}, Anchor::kTop, 0, tag});
	AddPicture(mark, picture, Middle(mark));
}

// Reward kinds 1, 2 and 4 have pictures of their own, so kind 2 gives plant_gain_type_2; any other
// kind shows the picture of the reward item.
std::string FruitPicture(const PlantCell& cell) {
	const bool isCurrency = cell.m_rewardKind == 1 || cell.m_rewardKind == 2 || cell.m_rewardKind == 4;
	return isCurrency ? Format("UI/faction_plant/plant_gain_type_%d.qelp", cell.m_rewardKind) : ItemPicture(cell.m_rewardItemId);
}

// The stage's number is the index into stagePics: with {5, 6, 7}, kGrowing is 1 and gives zz6.
// Withered plants share one picture, and a list too short for the stage gives an empty name
// instead of a read past its end.
std::string StagePicture(const JiaYuanSeedInfo& seed, PlantStage stage) {
	if (stage == PlantStage::kWithered) return "UI/home/plant/KW.qelp";
	return size_t(stage) < seed.stagePics.size() ? Format("UI/home/plant/zz%d.qelp", seed.stagePics[size_t(stage)]) : "";
}

}

PlantCellNode* PlantCellNode::create() { return Create<PlantCellNode>(); }

PlantCellNode::PlantCellNode() : MapObject({}, kBehindMenus) {}

void PlantCellNode::InitData(const PlantCell& cell) {
	m_cell = cell;
	// The land stays hidden until UpdateData knows whether the plot is open.
	AddPicture(this, "UI/faction_plant/plant_land_closed.qelp", {0, -10, Anchor::kBottom, 0, kLand})->setVisible(false);
	AddSelection("UI/faction_plant/plant_land_selected.qelp");
}

void PlantCellNode::UpdateData(const PlantCell& cell) {
	m_cell = cell;
	// Forgetting the shown stage makes the next ShowStage draw even if the stage is the same,
	// since the tags removed below include its plant. The timer stops here too, or it would go on
	// asking for the seed of a plot that has become empty.
	m_shownStage.reset();
	unschedule(&PlantCellNode::ShowStage);
	for (int tag : {kOwnFrame, kWaterMark, kPestMark, kFruit, kPlant, kBarBack, kName, kPlanter, kCount, kClock, kRipeHint, kWitheredHint}) removeChildByTag(tag);
	if (Sprite* land = childByTag<Sprite>(kLand)) {
		land->setPicture(m_cell.m_opened ? "UI/faction_plant/plant_land_opened.qelp" : "UI/faction_plant/plant_land_closed.qelp");
		land->setVisible(true);
	}
	// An empty plot is done once its land is drawn; everything below needs a seed.
	if (m_cell.m_seedId < 1) return;

	const bool isOwn = m_cell.m_ownerId == MyHero().id;
	ShowTexts(isOwn);
	if (IsInYard())
		ShowYardPlant();
	else
		ShowManorPlant(isOwn);
}

void PlantCellNode::ShowTexts(bool isOwn) {
	// The conditional yields a temporary string, which this reference keeps alive to the end of
	// the method.
	const std::string& ownText = isOwn ? m_cell.m_cellText : "";
	AddText(this, IsInYard() ? SeedOf(m_cell).name : ownText, 50, kName);
	AddText(this, isOwn ? "" : m_cell.m_ownerName, 30, kPlanter, DataConsts::GetInstance()->GetPlantSeedQualityFontColor(m_cell.m_quality));
	// Harvest counts show for the owner's plant when its ripe bit is set. They share height 25
	// with the clock of ShowProgress.
	AddText(this, isOwn ? Format("%d/%d", m_cell.m_count, m_cell.m_maxCount) : "", 25, kCount)->setVisible(m_cell.m_state & PlantCell::kRipe);
}

void PlantCellNode::ShowProgress() {
	const int growTime = SeedOf(m_cell).growTime;
	Sprite* back = AddPicture(this, "UI/faction_plant/plant_bluebar_back.qelp", {0, 35, Anchor::kCentre, 1, kBarBack});
	Sprite* bar = AddPicture(back, "UI/faction_plant/plant_bluebar.qelp", {0, 0, Anchor::kLeft, 0, kBar});
	// The bar is anchored at its left, so moving it half its width left of the middle centres the
	// full bar in its back.
	bar->setPosition(Middle(back) - Point{bar->size().width / 2, 0});
	const bool isGrowing = !m_cell.m_ripe.IsOver();
	// The bar shows the part of the growing time that has passed: 50 seconds left of 200 give 1 -
	// 0.25 = 0.75. A growing time of 0 would be a division by zero and gives an empty bar.
	CutBar(bar, growTime > 0 ? 1 - Ratio(m_cell.m_ripe.SecondsLeft(), growTime) : 0);
	back->setVisible(isGrowing);
	if (isGrowing) AddTimer(this, m_cell.m_ripe, TimerLabel::kClock, {0, 25, Anchor::kCentre, 1, kClock}, {}, {16, Style::kWhite, 0.5f});
}

void PlantCellNode::ShowManorPlant(bool isOwn) {
	const bool isRipe = m_cell.m_state & PlantCell::kRipe;
	if (isOwn) {
		ShowProgress();
		// The ripe bit comes with the cell and the clock runs on the deadline, so both can be
		// there at once; without this the clock would cover the count at the same place.
		if (isRipe) removeChildByTag(kClock);
		AddPicture(this, "UI/faction_plant/plant_land_selected2.qelp", {0, 0, Anchor::kBottom, 0, kOwnFrame});
	}
	AddPicture(this, Format("UI/faction_plant/plant_seed_tree_%d.qelp", m_cell.m_cellValue2), {0, 0, Anchor::kBottom, 0, kPlant});

	// The fruit shows while some of the harvest is left and there is a reward to show for it.
	if (isRipe && m_cell.m_count < m_cell.m_maxCount && m_cell.m_rewardCount >= 1) AddMark(this, "UI/faction_plant/plant_seed_fruit_bg.qelp", FruitPicture(m_cell), 0, kFruit);
	const bool isDry = m_cell.m_state & PlantCell::kNeedsWater, hasPests = m_cell.m_state & PlantCell::kHasPests;
	// A single mark stands in the middle. With both, water goes to 24 and pests to -24, so that
	// they don't cover each other.
	const float aside = isDry && hasPests ? kMarksApart : 0;
	if (isDry) AddMark(this, "UI/faction_plant/plant_state_bg.qelp", "UI/faction_plant/plant_state_water.qelp", aside, kWaterMark);
	if (hasPests) AddMark(this, "UI/faction_plant/plant_state_bg.qelp", "UI/faction_plant/plant_state_bug.qelp", -aside, kPestMark);
}

void PlantCellNode::ShowYardPlant() {
	ShowProgress();
	// The timer must be set before the first ShowStage, which stops it at once for a plant that
	// has already withered. In the other order such a plant would be checked for ever.
	schedule(&PlantCellNode::ShowStage, 1);
	ShowStage();
}

void PlantCellNode::ShowStage() {
	const JiaYuanSeedInfo& seed = SeedOf(m_cell);
	const PlantStage stage = StageInYard(m_cell, seed.growTime);
	// Most ticks end here. An empty m_shownStage equals no stage, so the first call after
	// UpdateData goes on.
	if (stage == m_shownStage) return;
	m_shownStage = stage;

	AddPicture(this, StagePicture(seed, stage), {0, 0, Anchor::kBottom, 0, kPlant});
	// This relies on the order of PlantStage: sprouting and growing plants keep their bar and
	// clock.
	if (stage < PlantStage::kRipe) return;
	// The ripe hint is in this list because a plant may wither while it shows. A ripe plant keeps
	// the timer running for that change; a withered one has no later stage and stops it.
	for (int tag : {kBarBack, kClock, kRipeHint}) removeChildByTag(tag);
	if (stage == PlantStage::kRipe) return AddHint(this, kTextRipe, kRipeHint);
	AddHint(this, kTextWithered, kWitheredHint);
	unschedule(&PlantCellNode::ShowStage);
}

// ---- Requests

void PlantCellNode::SendToManor(int op) const { MsgDealMgr::QueryFactionPlantAction(ManorGuildId(), m_cell.m_areaId, m_cell.m_cellIndex, op); }
// A yard request names the plot by its area alone, without the cell index that manor requests
// carry. The default -1 stands for a seed or an option that the operation doesn't use.
void PlantCellNode::SendToYard(int op, int seedId, int option) const { MsgDealMgr::QueryJiaYuanZhongZhi(op, m_cell.m_areaId, seedId, option, 0); }

void PlantCellNode::Sow(int seedId) {
	if (IsInYard()) return SendToYard(HomeOp::kSow, seedId);
	MsgDealMgr::QueryFactionPlantSeed(ManorGuildId(), m_cell.m_areaId, m_cell.m_cellIndex, seedId);
}

void PlantCellNode::Water() { SendToManor(ManorOp::kWater); }
void PlantCellNode::KillPests() { SendToManor(ManorOp::kKillBugs); }
void PlantCellNode::Dig() { IsInYard() ? SendToYard(HomeOp::kDig) : SendToManor(ManorOp::kDig); }
void PlantCellNode::SpeedUp(int hours) { SendToYard(HomeOp::kSpeedUp, -1, hours); }
void PlantCellNode::Harvest() { IsInYard() ? SendToYard(HomeOp::kHarvest) : SendToManor(ManorOp::kHarvest); }

// A manor's request goes out as it is. In a yard, a player without IsOpenJiaYuan gets a tip and
// nothing is sent.
void PlantCellNode::Steal() {
	if (!IsInYard()) return SendToManor(ManorOp::kSteal);
	if (!MyHero().IsOpenJiaYuan) return Tip(kTextNeedsHome);
	SendToYard(HomeOp::kSteal);
}

// Runs twice for one purchase: the first call asks and hands itself over as the callback, and the
// call after the player's consent finds HasAgreedTo true and sends.
void PlantCellNode::Buy() {
	constexpr int kTextPlotCoins = 23855, kTextBuyPlot = 28318;
	const std::vector<PlantArea>& areas = Home().areas;
	// The number of open plots in the first area picks the price of the next one. Without areas,
	// or with all plots open, there is no price and nothing happens.
	const std::optional<PlotPrice> price = areas.empty() ? std::nullopt : NextPlotPrice(areas.front().m_openCount);
	if (!price || Home().newPlot.IsDue()) return;
	const std::string question = Str(kTextBuyPlot, price->amount, Str(price->isIngots ? int(kTextIngots) : kTextPlotCoins));
	if (!HasAgreedTo(question)) return AskOverBar(question, {this, &PlantCellNode::Buy});
	// Marked before sending, so that another tap stops at the IsDue check above while the answer
	// is due.
	Home().newPlot.Await(AwaitedAnswer::kLongest);
	MsgDealMgr::QueryJiaYuan(HomeOp::kOpenPlot);
}
