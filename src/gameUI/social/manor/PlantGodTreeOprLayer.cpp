#include "gameUI/social/manor/PlantGodTreeOprLayer.h"
#include "control/dialogs/NoteDialog4.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/records/Plant.h"
#include "data/stores/CWorld.h"
#include "gameUI/social/guild/GuildLook.h"
#include "net/social/Manor.h"
#include "world/manor/PlantRules.h"

using namespace engine;

namespace {

enum { // of the layout
	kBar = 2,
	kName = 11,
	kLevel = 12,
	kExp = 13,
	kSecondTitle = 14,
	kSecondNumber = 15,
	kPaidPrayers = 16,
	kFreePrayers = 17,
};
enum {
	kTextBeforePrice = 15210,
	kTextAfterPrice = 15211,
	kTextNoPrayersLeft = 15233,
};
constexpr int kNotesTag = 111;
constexpr int kPrayQuestion = 8; // of those that can be waved off

}

PlantGodTreeOprLayer* PlantGodTreeOprLayer::create() { return Create<PlantGodTreeOprLayer>(); }

bool PlantGodTreeOprLayer::init() {
	static const Button<PlantGodTreeOprLayer> kButtons[] = {
		{100, &PlantGodTreeOprLayer::Close},
		{101, &PlantGodTreeOprLayer::AskToPray},
		{102, &PlantGodTreeOprLayer::PrayForFree},
	};
	SetButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/faction_mysterytree.ccbi")) return false;
	AddScrollList({354, 380}, {530, 560}, 1, kNotesTag)->setFlashSelEffect(false);
	ShowGrowth(0);
	Child<Label>(kName)->setColor(GuildLook::kGood);
	Child<Label>(kSecondTitle)->setColor(GuildLook::kGood);
	Child<Label>(kExp)->setColor(Style::kWhite);
	MsgDealMgr::QueryFactionGodTreeDetail(ManorGuildId());
	return true;
}

void PlantGodTreeOprLayer::ShowGrowth(float ratio) {
	Sprite* bar = Child<Sprite>(kBar);
	ShowCappedBar(bar, ratio, {10, bar->size().height * 0.52f});
}

void PlantGodTreeOprLayer::UpdateLayerInfo(const PlantGodTree& tree) {
	m_paidPrayers = tree.m_prayCountA;
	m_price = tree.m_prayPrice;
	Child<Label>(kName)->setText(tree.m_text1);
	ShowDigits(Child<Label>(kLevel), tree.m_level, Digits::kGold);
	Child<Label>(kExp)->setText(Format("%d/%d", tree.m_exp, tree.m_expMax));
	ShowGrowth(tree.m_exp > tree.m_expMax ? 0 : Ratio(tree.m_exp, tree.m_expMax));
	Child<Label>(kSecondTitle)->setText(tree.m_text2);
	ShowDigits(Child<Label>(kSecondNumber), tree.m_value3, Digits::kGold);
	Child<Label>(kPaidPrayers)->setText(std::to_string(tree.m_prayCountA));
	Child<Label>(kFreePrayers)->setText(std::to_string(tree.m_prayCountB));

	ObjScrollView* notes = ChildIn<ObjScrollView>(this, kNotesTag);
	notes->ClearAll();
	for (const std::string& note : tree.m_log) AddNoteRow(notes, note, {300, Style::kSmallSize});
}

void PlantGodTreeOprLayer::AskToPray() {
	if (m_prayer.IsDue()) return;
	if (m_paidPrayers < 1) return Tip(kTextNoPrayersLeft);
	if (WorldStore().noteFlags[kPrayQuestion]) return PrayGodTree();
	Node* scene = InGameLayer() ? InGameLayer()->parent() : nullptr;
	NoteDialog4* question = scene ? NoteDialog4::create() : nullptr;
	if (!question) return;
	question->setText(kPrayQuestion, Format("%s[c3]%d[/c3]%s", Str(kTextBeforePrice), m_price, Str(kTextAfterPrice)));
	question->setOkCallBack({this, &PlantGodTreeOprLayer::PrayGodTree});
	scene->addChild(question, 10);
}

void PlantGodTreeOprLayer::PrayGodTree() {
	m_prayer.Await();
	MsgDealMgr::QueryFactionGodTreePray(ManorGuildId(), Prayer::kPaid);
}

void PlantGodTreeOprLayer::PrayForFree() { MsgDealMgr::QueryFactionGodTreePray(ManorGuildId(), Prayer::kFree); }
