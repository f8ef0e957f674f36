/*
 * Turns a tap on a manor or home object into a bar, a window or a request. UsePlantObject finds
 * the object's class and calls its handler; for plots, TapOnPlot in the rules makes the choice and
 * the code here carries it out. Bars are opened anew for each tap, so one never keeps the data of
 * the object tapped before.
 */
#include "world/manor/PlantTaps.h"
#include "control/kit/OpenAsking.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "gameUI/social/manor/PlantGodTreeOprLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "gameUI/social/manor/RoomOprLayer.h"
#include "net/social/Home.h"
#include "net/social/Manor.h"
#include "world/manor/FurnCellNode.h"
#include "world/manor/PlantCellNode.h"
#include "world/manor/PlantGodTreeNode.h"
#include "world/manor/PlantGuardNode.h"
#include "world/manor/PlantMagicFireNode.h"
#include "world/map/GameMap.h"

namespace {

enum {
	kTextNoSeeds = 14604,
	kTextStealing = 14605,
	kTextNothingToSteal = 28317,
};
constexpr int kFirstSeed = 1201, kLastSeed = 1400; // item ids, of manors
constexpr float kYardStealTime = 5, kManorStealTime = 10;

bool IsOwnManor() { return Guilds().IsPlantFactionBelongMe(); }

// The member pointer chooses the field that must not be 0. Counts of 3, 0 and 5 give the slots 0
// and 2: the results are places in the list, not item ids.
std::vector<int> SlotsWith(int PItem::*value, const std::vector<PItem>& list) {
	std::vector<int> slots;
	for (size_t slot = 0; slot < list.size(); ++slot)
		if (list[slot].*value != 0) slots.push_back(int(slot));
	return slots;
}

template <class Bar> Bar* OpenAnew() {
	RemoveWindow<Bar>();
	return OpenWindow<Bar>();
}

// Returns null when the bar can't be opened, so callers that go on to fill it must check.
PlantOprLayer* ShowBar(MapObject* object, PlantOprLayer::DisplayType type) {
	PlantOprLayer* bar = OpenAnew<PlantOprLayer>();
	if (bar) bar->SetData(object, type);
	return bar;
}

void ShowPlotBar(PlantCellNode* plot, PlantOprLayer::DisplayType type, const std::vector<int>& seeds = {}) {
	PlantOprLayer* bar = ShowBar(plot, type);
	if (!bar) return;
	bar->SetSeedList(seeds);
	// The plot is marked as selected after its bar has opened, so a failed opening leaves no mark.
	plot->SetSelectedEffect(true, true);
}

void OfferYardSeeds(PlantCellNode* plot) {
	std::vector<int> seeds = SlotsWith(&PItem::m_num, ItemStore().jiaYuanLists[HomeStore::kSeeds]);
	// The extra entry comes last and is there even without seeds, so a yard's bar is never empty
	// and needs no tip as a manor's does.
	seeds.push_back(PlantOprLayer::kMoreSeeds);
	ShowPlotBar(plot, PlantOprLayer::kYardSeeds, seeds);
}

void OfferManorSeeds(PlantCellNode* plot) {
	// The map is sorted by item id, so the bar lists seeds in that order and not by their place in
	// the package.
	std::map<int, int> slotById;
	ItemStore().FindPackageItemById(kFirstSeed, kLastSeed, slotById);
	std::vector<int> seeds;
	for (const auto& [id, slot] : slotById) seeds.push_back(slot);
	if (!seeds.empty()) return ShowPlotBar(plot, PlantOprLayer::kManorSeeds, seeds);
	Tip(kTextNoSeeds);
	plot->SetSelectedEffect(true, false);
}

void StealSlowly(PlantCellNode* plot, float seconds) {
	// The map runs the waiting time and gets Steal as its callback, so the request isn't sent from
	// here. Without a map on screen nothing happens.
	if (GameMap* map = FindWindow<GameMap>()) map->StartCommonCollect(seconds, plot, Str(kTextStealing), {plot, &PlantCellNode::Steal});
}

void OnPlantCellClick(PlantCellNode* plot) {
	// The visit is taken once, so the choice of action and the seeds or time picked below rest on
	// the same place and host.
	const PlotVisit visit = PlotVisit::Now();
	switch (TapOnPlot(plot->GetData(), visit)) {
	case PlotAction::kNothing: return;
	case PlotAction::kSow: return visit.isYard ? OfferYardSeeds(plot) : OfferManorSeeds(plot);
	case PlotAction::kBuy: return plot->Buy();
	case PlotAction::kTend: return ShowPlotBar(plot, PlantOprLayer::kPlant);
	case PlotAction::kHarvest: return plot->Harvest();
	case PlotAction::kStealSlowly: return StealSlowly(plot, visit.isYard ? kYardStealTime : kManorStealTime);
	case PlotAction::kStealAtOnce: return plot->Steal();
	case PlotAction::kNothingToSteal: return Tip(kTextNothingToSteal);
	}
}

void OnPlantGodTreeClick(PlantGodTreeNode* tree) {
	if (IsOwnManor()) {
		OpenWindow<PlantGodTreeOprLayer>();
		return;
	}
	// The bar opens before the server has said whether robbing is allowed; the question goes out
	// right after it.
	ShowBar(tree, PlantOprLayer::kRobTree);
	MsgDealMgr::QueryFactionGodGreeCanRob(ManorGuildId());
}

void OnPlantGuardClick(const PlantGuard& guard) {
	const bool isYard = IsInYard();
	// In a yard, the guard's post is for the owner alone.
	if (isYard && Home().ownerId != MyHero().id) return;
	FactionGuardLayer* window = OpenAsking<FactionGuardLayer>([&] {
		// A manor's post is asked about by owner and index. A yard asks when the first guard
		// hero's id is above 0, so an empty list sends nothing.
		if (!isYard)
			MsgDealMgr::QueryFactionGuardInfo(guard.m_ownerId, guard.m_index, false);
		else if (!Home().guardHeroIds.empty() && Home().guardHeroIds.front() > 0)
			MsgDealMgr::QueryJiaYuan(HomeOp::kGuard);
	});
	if (!window) return;
	window->SetPost(guard.m_index);
	// The window is filled at once with the guard the post already holds, without waiting for an
	// answer.
	window->UpdateLayerInfo(guard);
}

void OnFurnCellClick(FurnCellNode* place) {
	// The part of the home is checked first, so a tap outside a home leaves an open bar alone.
	RoomOprLayer* bar = HomePart() ? OpenAnew<RoomOprLayer>() : nullptr;
	if (!bar) return;
	const int slot = place->GetData().slot;
	place->updataBtn(true);
	bar->setCellPos(slot);
	bar->SetData(place, RoomOprLayer::kFurniture);
	// A slot without a list of pieces still gets its bar, just without choices. Pieces count here
	// by their id, not by their number as yard seeds do.
	if (const std::vector<PItem>* pieces = ItemStore().GetJiajuListByPos(slot)) bar->SetSeedList(SlotsWith(&PItem::m_id, *pieces));
	place->SetSelectedEffect(true, true);
}

}

// An object of another class falls through all the casts and is ignored, and so is null.
void UsePlantObject(MapObject* object) {
	if (auto* plot = dynamic_cast<PlantCellNode*>(object)) return OnPlantCellClick(plot);
	if (auto* tree = dynamic_cast<PlantGodTreeNode*>(object)) return OnPlantGodTreeClick(tree);
	if (auto* post = dynamic_cast<PlantGuardNode*>(object)) return OnPlantGuardClick(post->GetData());
	if (auto* place = dynamic_cast<FurnCellNode*>(object)) return OnFurnCellClick(place);
	// The same fire offers its guild to put it out and everyone else to light it.
	if (dynamic_cast<PlantMagicFireNode*>(object)) ShowBar(object, IsOwnManor() ? PlantOprLayer::kPutOutFire : PlantOprLayer::kLightFire);
}
