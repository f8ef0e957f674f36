/*
 * Sends the requests of a guild's manor and takes in its replies: plots, guards, fire, tree and
 * guild tasks. DealMsgFactionZone reads the operation and picks the handler from kOperations; the
 * handler updates the guild store and then has the map or an open window show what is stored.
 * DealManor lays the ground: it clears and refills the areas and guards, draws bare plots and asks
 * for each area's details, which come to DealPlots. Most actions are answered with a text alone,
 * and their effect on the manor comes as a message of its own.
 */
#include "net/social/Manor.h"
#include "control/Page.h"
#include "data/Lists.h"
#include "data/records/Plant.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "gameUI/social/manor/PlantGodTreeOprLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/RecordReaders.h"
#include "net/Refusal.h"
#include "shell/link/Request.h"
#include "world/manor/PlantRules.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

static void Send(int op, int guildId) { Request(Msg::kManor).Byte(op).UInt(guildId).Send(); }
// The value, a guard's post or a kind of prayer, travels as one byte.
static void Send(int op, int guildId, int value) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(value).Send(); }

// Names no guild; the reply says whose manor it is, and DealManor keeps that id for the requests
// about its plots.
void QueryFactionPlantInfo() { Request(Msg::kManor).Byte(ManorOp::kInfo).Send(); }

// The shared form of the requests about one plot: operation, guild, area, cell.
void QueryFactionPlantAction(int guildId, int area, int cell, int op) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(area).Byte(cell).Send(); }
void QueryFactionPlantCellDetail(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kCell); }
void QueryFactionPlantWater(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kWater); }
void QueryFactionPlantBug(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kKillBugs); }
void QueryFactionPlantDig(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kDig); }
void QueryFactionPlantGain(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kHarvest); }
void QueryFactionPlantSteal(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kSteal); }
// The seed stands between the guild and the area, so this can't go through
// QueryFactionPlantAction.
void QueryFactionPlantSeed(int guildId, int area, int cell, int seedId) { Request(Msg::kManor).Byte(ManorOp::kSow).UInt(guildId).Word(seedId).Byte(area).Byte(cell).Send(); }

void QueryFactionGuardSet(int guildId, int post) { Send(ManorOp::kSetGuard, guildId, post); }
void QueryFactionGuardRemove(int guildId, int post) { Send(ManorOp::kRemoveGuard, guildId, post); }
// 1 and 2 are the forms that DealGuard knows as kBrief and kWhole; the reply repeats the one it
// uses.
void QueryFactionGuardInfo(int guildId, int post, bool isWhole) { Request(Msg::kManor).Byte(ManorOp::kGuard).UInt(guildId).Byte(post).Byte(isWhole ? 2 : 1).Send(); }

void QueryFactionMagicFireOpr(int guildId, bool light) { Send(light ? ManorOp::kLightFire : ManorOp::kPutOutFire, guildId); }
void QueryFactionGodTreeDetail(int guildId) { Send(ManorOp::kTree, guildId); }
void QueryFactionGodTreePray(int guildId, int kind) { Send(ManorOp::kPray, guildId, kind); }
void QueryFactionGodGreeCanRob(int guildId) { Send(ManorOp::kCanRobTree, guildId); }
void QueryFactionGodGreeRob(int guildId) { Send(ManorOp::kRobTree, guildId); }

void QueryTakeFactionTaskAward(int taskId) { Request(Msg::kManor).Byte(ManorOp::kTakeTaskAward).Byte(taskId).Send(); }

// ---- Replies

PlantCell ReadPlantCell(qov_Stream& body) {
	// The order of the reads is the order of the message. DealPlotChanged gets some of the same
	// fields in another order, so the two can't share a reader.
	PlantCell cell;
	cell.m_ownerId = int(body.ReadUInt());
	cell.m_ownerName = body.ReadString();
	cell.m_quality = body.ReadByte();
	cell.m_state = body.ReadWord();
	cell.m_count = body.ReadByte();
	cell.m_maxCount = body.ReadByte();
	cell.m_ripe = ReadDeadline(body);
	cell.m_cellValue1 = int(body.ReadUInt());
	cell.m_cellText = body.ReadString();
	cell.m_cellValue2 = body.ReadWord();
	cell.m_rewardKind = body.ReadByte();
	cell.m_rewardItemId = body.ReadWord();
	cell.m_cellValue3 = int(body.ReadUInt());
	cell.m_rewardCount = body.ReadByte();
	return cell;
}

static void TipIfAny(const std::string& text) {
	if (!text.empty()) Tip(text);
}

void ReadPlantActionResult(qov_Stream& body) {
	// The number and the byte are passed over to reach the text. Nothing is stored here: plots,
	// guards and the fire change by kCellChanged, kCellSown, kGuardChanged and kFireChanged.
	body.ReadUInt();
	body.ReadByte();
	TipIfAny(body.ReadString());
}

}

using namespace MsgDealMgr;

namespace {

constexpr int kAllCells = 255;
constexpr int kBurning = 2; // of the fire's states
constexpr engine::Point kTreePlace{2298, 1126}, kFirePlace{1118, 738};

// After the hero's id.
void ReadBriefGuard(qov_Stream& body, int heroId, PlantGuard& guard) {
	HeroData& hero = guard.m_hero;
	hero.id = heroId;
	hero.vipLevel = body.ReadByte();
	hero.sex = body.ReadByte() == 1;
	hero.name = body.ReadString();
	hero.level = body.ReadByte();
	hero.professional = body.ReadByte();
	guard.m_hasHero = true;
	// The guard may be a stored one with another hero's details, which no longer count.
	guard.m_hasDetail = false;
}

// A post without a hero: apart from the guild and its number, everything keeps the defaults of
// PlantGuard.
PlantGuard FreePost(int guildId, int post) {
	PlantGuard guard;
	guard.m_ownerId = guildId;
	guard.m_index = post;
	return guard;
}

// ---- The whole manor

PlantArea ReadArea(qov_Stream& body) {
	PlantArea area;
	area.m_areaId = body.ReadByte();
	area.m_cellCount = body.ReadByte();
	area.m_openCount = body.ReadByte();
	area.m_info1 = body.ReadByte();
	area.m_info2 = body.ReadByte();
	area.m_openLevel = body.ReadByte();
	area.m_info3 = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		PlantCell cell;
		cell.m_areaId = area.m_areaId;
		cell.m_cellIndex = body.ReadByte();
		cell.m_seedId = body.ReadWord();
		// The level belongs to the area; each of its cells gets a copy.
		cell.m_openLevel = area.m_openLevel;
		// Checked after the cell is read, so that a dropped one doesn't shift those behind it.
		// With 9 cells, places 0 to 8 are kept and 9 is dropped.
		if (cell.m_cellIndex < area.m_cellCount) area.m_cells.push_back(cell);
	});
	return area;
}

// A post has no number in the message: its place in the list is its number, and also the id of the
// area whose opening level it takes. The areas must therefore be in the store before this is
// called.
void ReadGuards(qov_Stream& body, CFaction& guilds) {
	ReadList(body, body.ReadByte(), [&](int post) {
		PlantGuard guard = FreePost(guilds.plantFactionId, post);
		if (const PlantArea* area = FindPtrBy(&PlantArea::m_areaId, post, guilds.plantAreas)) guard.m_openLevel = area->m_openLevel;
		// Id 0 marks a free post, and no hero's data follow it.
		if (const int heroId = int(body.ReadUInt()); heroId > 0) ReadBriefGuard(body, heroId, guard);
		// A post beyond the last area is read all the same, to keep the stream in step, and only
		// then dropped.
		if (post < kManorAreas) guilds.UpdatePlantGuard(post, guard);
	});
}

// Its plots are bare until their details come.
void ShowArea(GameMap& map, const PlantArea& area, int guildLevel) {
	for (int index = 0; index < area.m_cellCount; ++index) {
		const std::optional<engine::Point> place = PlotPlace(area.m_areaId, index);
		// No place is known for this plot, so drawing of the area ends here.
		if (!place) break;
		PlantCell cell;
		cell.m_areaId = area.m_areaId;
		cell.m_cellIndex = index;
		// The open plots are the first ones: with an open count of 3 they are 0, 1 and 2.
		cell.m_opened = index < area.m_openCount;
		// Only the middle plot carries the level, as 9 / 2 = 4 for nine plots; the others get 0.
		cell.m_openLevel = index == area.m_cellCount / 2 ? area.m_openLevel : 0;
		map.AddPlantCell(area.m_areaId, cell, *place, true);
		map.UpdatePlantCell(area.m_areaId, cell);
	}
	// The first argument is true while the guild is below the area's level: area 5 and guild 4
	// give true, guild 5 gives false.
	map.AddPlantOpenDescLabel(area.m_openLevel > guildLevel, area.m_openLevel, DataConsts::GetInstance()->GetPlantCellLabelPos(area.m_areaId));
}

void DealManor(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	// The player may have left the manor before the reply came. It is dropped before anything is
	// cleared, so the stored data stay as they were.
	if (!map || MyHero().sid != kManorScene) return;
	CFaction& guilds = Guilds();
	// Areas and guards are added one by one below, so what is left of another manor has to go
	// first.
	guilds.ClearAllPlantData();
	// Holds until DealCanRob brings the answer for this tree.
	guilds.canRobGodTree = false;
	guilds.SetMyGuild(int(body.ReadUInt()));
	guilds.plantFactionId = int(body.ReadUInt());
	guilds.plantFactionName = body.ReadString();
	const int guildLevel = guilds.plantFactionLevel = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		PlantArea area = ReadArea(body);
		// The area has been read whole by now, so dropping one with an unknown id leaves the
		// stream at the next.
		if (area.m_areaId < kManorAreas) guilds.AddPlantArea(std::move(area));
	});
	const int treeLevel = body.ReadByte();
	guilds.isMagicFireBurning = body.ReadByte() == kBurning;
	ReadGuards(body, guilds);

	// The scene is the same for every guild, so the map may still hold objects from an earlier
	// reply; they go before the new ones are added.
	map->RemoveAllPlantObjects();
	for (const PlantArea& area : guilds.plantAreas) {
		ShowArea(*map, area, guildLevel);
		// One request for each area brings all its plots, and DealPlots fills in the bare ones
		// just drawn.
		QueryFactionPlantCellDetail(guilds.plantFactionId, area.m_areaId, kAllCells);
	}
	map->AddPlantGodTree(guilds.plantFactionName, treeLevel, kTreePlace);
	map->AddPlantMagicFire(kFirePlace);
	map->UpdateMagicFire(guilds.isMagicFireBurning);
	// A guard's post counts as open from its level on: level 3 is open to a guild of level 3, not
	// to one of level 2.
	for (const PlantGuard& guard : guilds.plantGuards) map->AddPlantGuard(guard.m_openLevel <= guildLevel, guard, DataConsts::GetInstance()->GetPlantGuardPosition(guard.m_index));
	map->scheduleOnce(&GameMap::DelayShowPlantUI, 1);
}

// ---- Plots

void ShowPlot(int area, int index) {
	// Draws what the store holds, so callers update the store first. An unknown plot or a closed
	// map is passed over.
	const PlantCell* cell = Guilds().GetPlantCellPtr(area, index);
	GameMap* map = FindWindow<GameMap>();
	if (cell && map) map->UpdatePlantCell(area, *cell);
}

// Sets what a plot's record in the message doesn't contain. A plot named this way also counts as
// opened.
void Name(PlantCell& cell, int area, int index, int seedId) {
	cell.m_areaId = area;
	cell.m_cellIndex = index;
	cell.m_seedId = seedId;
	cell.m_opened = true;
}

void ReadSownPlot(qov_Stream& body, int areaId, int index, int seedId) {
	// Read before the area and the index are checked: DealPlots has more plots to read after this
	// one, even if this one isn't stored.
	PlantCell cell = ReadPlantCell(body);
	Name(cell, areaId, index, seedId);
	const PlantArea* area = FindPtrBy(&PlantArea::m_areaId, areaId, Guilds().plantAreas);
	if (area && index < area->m_cellCount) Guilds().UpdatePlantCell(areaId, cell);
}

void DealPlots(qov_Stream& body) {
	body.ReadUInt(); // the guild, here and below
	const int area = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		const int index = body.ReadByte();
		// Seed 0 means a bare plot with no record behind it; the next index follows at once, and
		// the stored cell stays as it is.
		if (const int seedId = body.ReadWord()) ReadSownPlot(body, area, index, seedId);
		ShowPlot(area, index);
	});
}

void DealPlotSown(qov_Stream& body) {
	body.ReadUInt();
	const int area = body.ReadByte();
	const int index = body.ReadByte();
	const int seedId = body.ReadWord();
	// This message is about a sown plot only; one that becomes bare comes to DealPlotChanged.
	if (seedId == 0) return;
	ReadSownPlot(body, area, index, seedId);
	ShowPlot(area, index);
}

void DealPlotChanged(qov_Stream& body) {
	body.ReadUInt();
	const int area = body.ReadByte();
	const int index = body.ReadByte();
	PlantCell* cell = Guilds().GetPlantCellPtr(area, index);
	// The rest stays unread, which is harmless because the message holds just this one plot.
	if (!cell) return;
	if (body.ReadWord() == 0) { // the seed; another one comes as kCellSown
		// The reset wipes the old plant along with the plot's area and index, so these are set
		// again.
		Name(*cell = {}, area, index, 0);
	} else {
		// Only what changes while a plant grows is sent. The owner, the greatest count, and the
		// kind and item of the reward stay as ReadPlantCell got them.
		cell->m_state = body.ReadWord();
		cell->m_quality = body.ReadByte();
		cell->m_cellValue2 = body.ReadWord();
		cell->m_ripe = ReadDeadline(body);
		cell->m_cellValue1 = int(body.ReadUInt());
		cell->m_count = body.ReadByte();
		cell->m_cellValue3 = int(body.ReadUInt());
		cell->m_rewardCount = body.ReadByte();
	}
	ShowPlot(area, index);
}

void DealSowing(qov_Stream& body) {
	body.ReadUInt();
	// Unlike the other plot actions, this reply has a result byte that decides how the rest is
	// read. The new plant itself comes as kCellSown.
	body.ReadByte() == Result::kFailed ? ReadRefusal(body) : TipIfAny(body.ReadString());
}

// ---- Guards

void ShowGuard(const PlantGuard& guard) {
	// The guard's window and the map are served independently; either may be absent.
	if (FactionGuardLayer* window = FindWindow<FactionGuardLayer>()) window->UpdateLayerInfo(guard);
	if (GameMap* map = FindWindow<GameMap>()) map->UpdatePlantGuard(guard);
}

void ShowGuardDetails(const HeroData& hero) {
	// The old window goes first, since the new one is added under the same tag.
	RemoveWindow<HeroInfoLayer>();
	HeroInfoLayer* window = InGameLayer() ? HeroInfoLayer::CreateWithData(hero) : nullptr;
	if (!window) return;
	InGameLayer()->addChild(window, HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
	window->SetPriority(FactionGuardLayer::kPriority - 2); // before the buttons of the guard's window
}

void DealGuard(qov_Stream& body) {
	enum {
		kBrief = 1,
		kWhole = 2
	};
	const int guildId = int(body.ReadUInt());
	const int post = body.ReadByte();
	const int form = body.ReadByte();
	// The place before the hero's id is kept because the id is looked at first, while
	// ReadHeroDetailData has to start from it.
	const int heroBegins = int(body.Position());
	const int heroId = int(body.ReadUInt());
	// No hero, an unknown post or an unknown form: nothing is stored and no window is touched.
	if (heroId == 0 || post >= kManorAreas || (form != kBrief && form != kWhole)) return;
	PlantGuard guard = FreePost(guildId, post);
	if (form == kBrief) {
		ReadBriefGuard(body, heroId, guard);
	} else {
		body.Seek(heroBegins);
		ReadHeroDetailData(body, guard.m_hero);
		guard.m_hasDetail = true;
	}
	Guilds().UpdatePlantGuard(post, guard);
	// The brief form refreshes the map and the guard's window, the whole one opens the hero's
	// window instead.
	form == kBrief ? ShowGuard(guard) : ShowGuardDetails(guard.m_hero);
}

// Works on the stored guard itself. Hero 0 frees the post, any other id puts that hero there with
// brief data.
void DealGuardChanged(qov_Stream& body) {
	const int guildId = int(body.ReadUInt());
	const int post = body.ReadByte();
	const int heroId = int(body.ReadUInt());
	PlantGuard* guard = Guilds().GetPlantGuardPtr(post);
	if (!guard) return;
	if (heroId == 0)
		*guard = FreePost(guildId, post);
	else
		ReadBriefGuard(body, heroId, *guard);
	ShowGuard(*guard);
}

// ---- Fire and tree

void DealFire(qov_Stream& body) {
	body.ReadUInt();
	Guilds().isMagicFireBurning = body.ReadByte() == kBurning;
	if (GameMap* map = FindWindow<GameMap>()) map->UpdateMagicFire(Guilds().isMagicFireBurning);
}

void ShowTree() {
	PlantGodTree& tree = Guilds().godTree;
	// DealPrayed puts new lines in front, so the cut takes the oldest. The smaller of the two
	// sizes is used because resize would otherwise fill a short log with empty lines.
	tree.m_log.resize(std::min<size_t>(tree.m_log.size(), PlantGodTree::kLogLines));
	if (auto* window = FindWindow<PlantGodTreeOprLayer>()) window->UpdateLayerInfo(tree);
}

void DealTree(qov_Stream& body) {
	// Emptied first, since the log below is appended to and would otherwise repeat its lines with
	// each reply.
	PlantGodTree& tree = Guilds().godTree = {};
	tree.m_guildId = int(body.ReadUInt());
	tree.m_exp = int(body.ReadUInt());
	tree.m_expMax = int(body.ReadUInt());
	tree.m_level = int(body.ReadUInt());
	tree.m_value1 = body.ReadByte();
	tree.m_value2 = body.ReadByte();
	tree.m_value3 = int(body.ReadUInt());
	tree.m_prayCountA = body.ReadByte();
	tree.m_prayCountB = body.ReadByte();
	tree.m_prayPrice = body.ReadWord();
	tree.m_text1 = body.ReadString();
	tree.m_text2 = body.ReadString();
	ReadList(body, body.ReadByte(), [&](int) { tree.m_log.push_back(body.ReadString()); });
	ShowTree();
}

void DealPrayed(qov_Stream& body) {
	body.ReadUInt();
	const int kind = body.ReadByte();
	auto* window = FindWindow<PlantGodTreeOprLayer>();
	// Comes before the result is looked at, so the window learns of the answer to a paid prayer
	// even when it is a refusal.
	if (window && kind == Prayer::kPaid) window->PrayerAnswered();
	if (!ReadSuccess(body)) return;
	PlantGodTree& tree = Guilds().godTree;
	(kind == Prayer::kFree ? tree.m_prayCountB : tree.m_prayCountA) = body.ReadByte();
	// The price is in the message only after a paid prayer; reading it after a free one would eat
	// into the text that follows.
	if (kind == Prayer::kPaid) tree.m_prayPrice = body.ReadWord();
	TipText(body);
	tree.m_log.insert(tree.m_log.begin(), body.ReadString());
	tree.m_level = int(body.ReadUInt());
	ShowTree();
}

void DealCanRob(qov_Stream& body) {
	body.ReadUInt();
	// Kept in the store as well, so the answer is not lost when the bar isn't open.
	Guilds().canRobGodTree = body.ReadByte() == 1;
	if (PlantOprLayer* bar = FindWindow<PlantOprLayer>()) bar->SetRobBtnEnabled(Guilds().canRobGodTree);
}

// ---- Tasks

void ShowTasks() {
	if (auto* tracker = FindWindow<TaskTrackFactionLayer>()) tracker->ReloadTaskList(Guilds().tasks);
}

// Gives a copy, so a change reaches the store only when the caller hands it to UpdateTaskInfo. An
// id that isn't in the list gives nothing.
std::optional<FactionTaskInfo> KnownTask(int id) {
	const FactionTaskInfo* task = FindPtrBy(&FactionTaskInfo::m_taskId, id, Guilds().tasks);
	return task ? std::optional(*task) : std::nullopt;
}

void DealTasks(qov_Stream& body) {
	ReadList(body, body.ReadByte(), [&](int) {
		FactionTaskInfo task;
		task.m_taskId = body.ReadByte();
		task.m_name = body.ReadString();
		task.m_goal = body.ReadByte();
		task.m_progress = body.ReadByte();
		task.m_done = body.ReadByte() == 1;
		Guilds().UpdateTaskInfo(task.m_taskId, task);
	});
	ShowTasks();
}

void DealTaskAward(qov_Stream& body) {
	std::optional<FactionTaskInfo> task = KnownTask(body.ReadByte());
	// Read before the task is checked, so the player gets the tip even if the task isn't in the
	// list.
	const bool isDone = ReadResultAndTip(body) == Result::kDone;
	if (!task) return;
	task->m_done = isDone;
	Guilds().UpdateTaskInfo(task->m_taskId, *task);
	ShowTasks();
}

void DealTaskProgress(qov_Stream& body) {
	std::optional<FactionTaskInfo> task = KnownTask(body.ReadByte());
	// The message has no name and no goal, so progress of a task that DealTasks hasn't brought yet
	// can't be shown.
	if (!task) return;
	task->m_progress = body.ReadByte();
	task->m_done = body.ReadByte() == 1;
	Guilds().UpdateTaskInfo(task->m_taskId, *task);
	ShowTasks();
}

// Ties each operation to its handler; a new reply needs a row here. Actions that only bring a text
// share ReadPlantActionResult.
constexpr Reply kOperations[] = {
	{ManorOp::kInfo, DealManor},
	{ManorOp::kCell, DealPlots},
	{ManorOp::kSow, DealSowing},
	{ManorOp::kWater, ReadPlantActionResult},
	{ManorOp::kKillBugs, ReadPlantActionResult},
	{ManorOp::kDig, ReadPlantActionResult},
	{ManorOp::kHarvest, ReadPlantActionResult},
	{ManorOp::kSteal, ReadPlantActionResult},
	{ManorOp::kSetGuard, ReadPlantActionResult},
	{ManorOp::kRemoveGuard, ReadPlantActionResult},
	{ManorOp::kCellChanged, DealPlotChanged},
	{ManorOp::kCellSown, DealPlotSown},
	{ManorOp::kGuard, DealGuard},
	{ManorOp::kLightFire, ReadPlantActionResult},
	{ManorOp::kPutOutFire, ReadPlantActionResult},
	{ManorOp::kFireChanged, DealFire},
	{ManorOp::kTree, DealTree},
	{ManorOp::kPray, DealPrayed},
	{ManorOp::kCanRobTree, DealCanRob},
	{ManorOp::kRobTree, ReadPlantActionResult},
	{ManorOp::kGuardChanged, DealGuardChanged},
	{ManorOp::kTasks, DealTasks},
	{ManorOp::kTakeTaskAward, DealTaskAward},
	{ManorOp::kTaskProgress, DealTaskProgress},
};

}

// The operation's byte is consumed here, so a handler starts at the one behind it.
void MsgDealMgr::DealMsgFactionZone(qov_Stream& body) { DealOperation(kOperations, body.ReadByte(), body); }

static const Replies kManor{{Msg::kManor, DealMsgFactionZone}};
