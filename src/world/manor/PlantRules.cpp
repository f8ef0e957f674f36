/*
 * Decides what a plot is and what a tap on it means, without drawing or sending anything. The
 * stage comes from a yard plant's two deadlines, and TapOnPlot weighs the cell against the
 * PlotVisit that Now takes from the stores. The rest looks up prices, places and the player's
 * whereabouts.
 */
#include "world/manor/PlantRules.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include <algorithm>
#include <iterator>

static bool IsRipeInYard(const PlantCell& cell) { return cell.m_ripe.IsOver() && !cell.m_withers.IsOver(); }

PlantStage StageInYard(const PlantCell& cell, int growTime) {
	if (cell.m_ripe.IsOver()) return IsRipeInYard(cell) ? PlantStage::kRipe : PlantStage::kWithered;
	// The first half of the growing time is sprouting. With a growing time of 101 the limit is 51:
	// 51 seconds left are still sprouting, 50 are growing.
	return cell.m_ripe.SecondsLeft() >= (growTime + 1) / 2 ? PlantStage::kSprouting : PlantStage::kGrowing;
}

PlotVisit PlotVisit::Now() {
	DataMgr& data = *DataMgr::GetInstance();
	const int me = MyHero().id;
	if (IsInYard()) return {true, data.GetJiaYuan().ownerId == me, me};
	return {false, data.GetFaction().IsPlantFactionBelongMe(), me};
}

PlotAction TapOnPlot(const PlantCell& cell, const PlotVisit& visit) {
	// Nothing grows here, so guests can do nothing. A host sows an open plot; a closed one can be
	// bought in a yard but not in a manor.
	if (cell.m_seedId < 1) {
		if (!visit.isHost) return PlotAction::kNothing;
		if (cell.m_opened) return PlotAction::kSow;
		return visit.isYard ? PlotAction::kBuy : PlotAction::kNothing;
	}
	const bool isFruitLeft = cell.m_count < cell.m_maxCount;
	if (visit.isYard) {
		if (visit.isHost) return IsRipeInYard(cell) ? PlotAction::kHarvest : PlotAction::kTend;
		if (!IsRipeInYard(cell)) return PlotAction::kNothing;
		return isFruitLeft ? PlotAction::kStealSlowly : PlotAction::kNothingToSteal;
	}
	// Manors go by the ripe bit of the cell, yards by the deadlines.
	if (!(cell.m_state & PlantCell::kRipe)) return PlotAction::kTend;
	if (cell.m_ownerId == visit.playerId) return PlotAction::kHarvest;
	// Slow stealing is for outsiders while fruit is left. Guild mates, and outsiders at an emptied
	// plant, send the request at once.
	return !visit.isHost && isFruitLeft ? PlotAction::kStealSlowly : PlotAction::kStealAtOnce;
}

// The count of open plots is the index of the next price: 4 open plots give 100000 coins, 10 give
// 100 ingots, and 12 or a negative count give none.
std::optional<PlotPrice> NextPlotPrice(int openPlots) {
	static constexpr PlotPrice kPrices[] = {{0, false}, {0, false}, {0, false}, {0, false}, {100000, false}, {200000, false},
		{400000, false}, {800000, false}, {1600000, false}, {3200000, false}, {100, true}, {200, true}};
	if (openPlots < 0 || openPlots >= int(std::size(kPrices))) return std::nullopt;
	return kPrices[openPlots];
}

std::optional<engine::Point> PlotPlace(int area, int index) {
	const engine::Point place = DataConsts::GetInstance()->GetPlantCellPosition(area, index);
	// The table's zero point stands for a plot that doesn't exist, so no real plot may lie there.
	if (place == engine::Point{}) return std::nullopt;
	return place;
}

int FurnitureArea() {
	constexpr int kLargeFromLevel = 6, kSmallHome = 6, kLargeHome = 7;
	return Home().level < kLargeFromLevel ? kSmallHome : kLargeHome;
}

bool IsInYard() { return MySceneType() == CHero::kHomeYard; }

std::optional<int> HomePart() {
	if (IsInYard()) return 0;
	if (MySceneType() == CHero::kHomeRoom) return 1;
	return std::nullopt;
}

int ManorGuildId() { return Guilds().plantFactionId; }
