/*
 * Fills the page in two steps. init builds two empty scroll lists and sends the zone query;
 * UpdateLayerInfo then writes five figures, the notes and a row for each plant cell. It finds
 * labels and lists again by tag, so it needs a page whose init succeeded, and it clears both lists
 * first, so it can run again with newer data.
 */
#include "gameUI/social/guild/BangPaiManorPage.h"
#include "control/kit/Marks.h"
#include "control/text/AysLabel.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/records/Plant.h"
#include "gameUI/social/guild/GuildLook.h"
#include "gameUI/social/guild/GuildRules.h"
#include "net/social/Guild.h"
#include <climits>

using namespace engine;

namespace {

constexpr int kTextRipe = 26413, kTextGrowing = 26417;
constexpr int kValues = 5; // the layout's labels from 1 on
constexpr Size kListSize{456, 160};

void AddCentredText(Node* row, const std::string& text, float width, float x) {
	AysLabel* label = ReplaceText(row, text, {width}, {}, 1, kNoTag);
	// x is the wished middle: a text 100 wide with x 77 starts at 27.
	label->setPosition(x - label->textRect().width / 2, -12);
}

ObjScrollCell* PlantRow(const PlantCellBrief& plant, int index) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({450, 50});
	ShowStripe(row, Stripe(index + 1));
	AddCentredText(row, plant.name, 157, 77);
	AddTimer(row, plant.ripe, TimerLabel::kUnits, {227, -26}, {}, {Style::kTextSize, GuildLook::kGood, 0});
	// Ripeness is one bit of the state, so other bits that are set don't change the text.
	AddCentredText(row, Str(plant.state & PlantCell::kRipe ? kTextRipe : kTextGrowing), 150, 383);
	return row;
}

}

BangPaiManorPage* BangPaiManorPage::create() { return Create<BangPaiManorPage>(); }

bool BangPaiManorPage::init() {
	// The range covers every int, so whichever button of the menu is pressed leads to Enter.
	static const Button<BangPaiManorPage> kButtons[] = {{INT_MIN, INT_MAX, &BangPaiManorPage::Enter}};
	SetButtons("touchBangpaiMenu", kButtons);
	if (!InitPage("ccb/bangpai_manor.ccbi")) return false;
	AddScrollList(kListSize, {442, 495}, 1, kNotesTag)->setFlashSelEffect(false);
	AddScrollList(kListSize, {442, 281}, 1, kPlantsTag)->setFlashSelEffect(false);
	for (int tag = 1; tag <= kValues; ++tag) Child<Label>(tag)->setColor(GuildLook::kGood);
	MsgDealMgr::QueryFactionZoneInfo();
	return true;
}

void BangPaiManorPage::UpdateLayerInfo(const FactionZoneInfo& manor) {
	// The last figure is a difference: value3 50 and value4 20 show 30.
	const int values[kValues] = {manor.level, manor.value1, manor.value2, manor.value3, manor.value3 - manor.value4};
	for (int i = 0; i < kValues; ++i) Child<Label>(1 + i)->setText(Format(i == 0 ? "Lv.%d" : "%d", values[i]));

	ObjScrollView* notes = ChildIn<ObjScrollView>(this, kNotesTag);
	notes->ClearAll();
	for (const std::string& note : manor.notes)
		if (!note.empty()) AddNoteRow(notes, note, {420});

	ObjScrollView* plants = ChildIn<ObjScrollView>(this, kPlantsTag);
	plants->ClearAll();
	// The count before adding is the new row's index, which keeps the stripes alternating from the
	// first row on.
	for (const PlantCellBrief& plant : manor.cells) plants->addCell(PlantRow(plant, plants->GetCellNum()));
}

void BangPaiManorPage::Enter() { MsgDealMgr::QueryBangPaiEnterZone(MyGuild().id); }
