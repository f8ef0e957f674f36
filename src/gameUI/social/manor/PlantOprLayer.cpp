#include "gameUI/social/manor/PlantOprLayer.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "net/ScriptCalls.h"
#include "net/social/Home.h"
#include "world/manor/PlantCellNode.h"
#include "world/manor/PlantGodTreeNode.h"
#include "world/manor/PlantMagicFireNode.h"
#include "world/map/GameMap.h"

namespace {

enum Tag {
	kWater = 101,
	kPests = 102,
	kDig = 103,
	kRob = 104,
	kLight = 105,
	kPutOut = 106,
	kOneHour = 110,
	kThreeHours = 111,
	kSixHours = 112,
	kDigInYard = 113,
};
enum {
	kTextReallyDig = 15200,
	kTextReallySpeedUp = 28314,
};

void SetLook(engine::Node* button, bool isEnabled) {
	const engine::Color tint = isEnabled ? Style::kWhite : OprBar::kGrey;
	button->setColor(tint);
	for (engine::Node* child : button->children())
		if (dynamic_cast<engine::Sprite*>(child)) child->setColor(tint);
}

}

struct PlantOprLayer::Action {
	Tag tag;
	int caption; // 0: none
	const char* picture;
	void (PlantOprLayer::*act)(const Action& action);
	struct {
		float seconds;
		int caption;
	} work = {}; // the bar that fills first
	struct {
		int ingots, hours;
	} speedUp = {};
};

const PlantOprLayer::Action PlantOprLayer::kActions[] = {
	{kWater, 26467, "UI/faction_plant/plant_btn_flag_water.qelp", &PlantOprLayer::Water, {2, 26462}},
	{kPests, 26468, "UI/faction_plant/plant_btn_flag_bug.qelp", &PlantOprLayer::KillPests, {2, 26463}},
	{kDig, 26469, "UI/faction_plant/plant_btn_flag_remove.qelp", &PlantOprLayer::AskToDig},
	{kRob, 26470, "UI/faction_plant/plant_btn_flag_rob.qelp", &PlantOprLayer::Rob, {20, 26464}},
	{kLight, 26471, "UI/faction_plant/plant_btn_flag_fire.qelp", &PlantOprLayer::Light, {5, 26465}},
	{kPutOut, 26472, "UI/faction_plant/plant_btn_flag_outfire.qelp", &PlantOprLayer::PutOut, {5, 26466}},
	{kOneHour, 0, "UI/home/plant/jiayuan_zz_speed1.qelp", &PlantOprLayer::AskToSpeedUp, {}, {2, 1}},
	{kThreeHours, 0, "UI/home/plant/jiayuan_zz_speed3.qelp", &PlantOprLayer::AskToSpeedUp, {}, {5, 3}},
	{kSixHours, 0, "UI/home/plant/jiayuan_zz_speed6.qelp", &PlantOprLayer::AskToSpeedUp, {}, {9, 6}},
	{kDigInYard, 26469, "UI/faction_plant/plant_btn_flag_remove.qelp", &PlantOprLayer::AskToDig},
};

PlantOprLayer* PlantOprLayer::create() { return engine::Create<PlantOprLayer>(); }

void PlantOprLayer::SetData(MapObject* object, DisplayType type) {
	SetObject(object);
	m_type = type;
	if (type == kManorSeeds || type == kYardSeeds) {
		if (Node* back = type == kYardSeeds ? childByTag(kBackTag) : nullptr) back->setOpacity(255);
		return AddShelf(kShelfTag);
	}
	removeChildByTag(kBackTag);
	if (type == kRobTree) ShowButton(kRob, 0, false);
	if (type == kLightFire) ShowButton(kLight, 0);
	if (type == kPutOutFire) ShowButton(kPutOut, 0);
	if (const auto* plot = Object<PlantCellNode>(); plot && type == kPlant) ShowPlantButtons(*plot);
}

// ---- Seeds

void PlantOprLayer::SetSeedList(const std::vector<int>& slots) {
	const bool isYard = m_type == kYardSeeds;
	const CEquip& items = ItemStore();
	const std::vector<PItem>& list = isYard ? items.jiaYuanLists[HomeStore::kSeeds] : items.packageList;
	std::vector<Ware> seeds;
	for (int slot : slots) {
		if (isYard && slot == kMoreSeeds) seeds.push_back({0, 0, "", "UI/faction_plant/plant_seed_add.qelp"});
		if (slot < 0 || slot >= int(list.size())) continue;
		const PItem& seed = list[size_t(slot)];
		seeds.push_back(isYard ? WareOf(seed.m_id, seed.m_num) : WareOf(seed.m_id, seed.m_num, "UI/faction_plant/plant_seed%d.qelp"));
	}
	ShowWares(std::move(seeds));
}

void PlantOprLayer::Choose(const Ware& seed) {
	if (auto* plot = Object<PlantCellNode>(); plot && seed.id > 0) plot->Sow(seed.id);
	if (seed.id == 0 && m_type == kYardSeeds) CallScript("ShowJiaYuanZzCangKu");
	Dismiss();
}

// ---- Buttons

void PlantOprLayer::ShowButton(int tag, float x, bool looksEnabled) {
	for (const Action& action : kActions)
		if (action.tag == tag) SetLook(AddAction(tag, x, action.caption ? Str(action.caption) : "", action.picture, {this, &PlantOprLayer::OnOprMenuClick}), looksEnabled);
}

void PlantOprLayer::ShowPlantButtons(const PlantCellNode& plot) {
	const PlantCell& cell = plot.GetData();
	if (!IsInYard()) {
		ShowButton(kWater, -100, cell.m_state & PlantCell::kNeedsWater);
		ShowButton(kPests, 0, cell.m_state & PlantCell::kHasPests);
		ShowButton(kDig, 100, cell.m_ownerId == MyHero().id && cell.m_state & PlantCell::kCanDig);
	} else if (!cell.m_ripe.IsOver()) {
		ShowButton(kOneHour, -150);
		ShowButton(kThreeHours, -50);
		ShowButton(kSixHours, 50);
		ShowButton(kDigInYard, 150);
	} else {
		ShowButton(kDigInYard, 0);
	}
}

void PlantOprLayer::SetRobBtnEnabled(bool isEnabled) {
	if (Node* button = ChildIn(this, kMenuTag)->childByTag(kRob)) SetLook(button, isEnabled);
}

void PlantOprLayer::OnOprMenuClick(Node* button) {
	if (!Object()) return Dismiss();
	for (const Action& action : kActions)
		if (action.tag == button->tag()) return (this->*action.act)(action);
}

// What is of no use goes out at once, and the server says why.
template <class Thing> void PlantOprLayer::Perform(bool takesTime, const Action& action, void (Thing::*request)()) {
	Thing* object = Object<Thing>();
	GameMap* map = FindWindow<GameMap>();
	if (object && !takesTime) (object->*request)();
	if (object && takesTime && map) map->StartCommonCollect(action.work.seconds, object, Str(action.work.caption), {object, request});
	Dismiss();
}

static bool Has(const PlantCellNode* plot, PlantCell::State state) { return plot && plot->GetData().m_state & state; }

void PlantOprLayer::Water(const Action& action) { Perform(Has(Object<PlantCellNode>(), PlantCell::kNeedsWater), action, &PlantCellNode::Water); }
void PlantOprLayer::KillPests(const Action& action) { Perform(Has(Object<PlantCellNode>(), PlantCell::kHasPests), action, &PlantCellNode::KillPests); }
void PlantOprLayer::Rob(const Action& action) { Perform(Guilds().canRobGodTree, action, &PlantGodTreeNode::Rob); }
void PlantOprLayer::Light(const Action& action) { Perform(!Guilds().isMagicFireBurning, action, &PlantMagicFireNode::Light); }
void PlantOprLayer::PutOut(const Action& action) { Perform(Guilds().isMagicFireBurning, action, &PlantMagicFireNode::PutOut); }

// ---- Questions

void PlantOprLayer::Ask(const std::string& text, void (PlantOprLayer::*ok)()) {
	const auto* plot = Object<PlantCellNode>();
	if (!plot) return;
	m_askedSeed = plot->GetData().m_seedId;
	m_askedOwner = plot->GetData().m_ownerId;
	AskOverBar(text, {this, ok});
}

PlantCellNode* PlantOprLayer::AskedPlot() const {
	auto* plot = Object<PlantCellNode>();
	return plot && plot->GetData().m_seedId == m_askedSeed && plot->GetData().m_ownerId == m_askedOwner ? plot : nullptr;
}

void PlantOprLayer::AskToDig(const Action&) { Ask(Str(kTextReallyDig), &PlantOprLayer::OnPlantDigCallBack); }

void PlantOprLayer::OnPlantDigCallBack() {
	if (PlantCellNode* plot = AskedPlot()) plot->Dig();
	Dismiss();
}

void PlantOprLayer::AskToSpeedUp(const Action& action) {
	const auto* plot = Object<PlantCellNode>();
	if (!plot || plot->GetData().m_ripe.IsOver()) return;
	m_hours = action.speedUp.hours;
	Ask(Str(kTextReallySpeedUp, action.speedUp.ingots, m_hours), &PlantOprLayer::OnPlantDigSpeedCallBack);
}

void PlantOprLayer::OnPlantDigSpeedCallBack() {
	if (PlantCellNode* plot = AskedPlot(); plot && !plot->GetData().m_ripe.IsOver()) plot->SpeedUp(m_hours);
	Dismiss();
}
