/*
 * Shows one stage of the battle: its conditions, the guilds in it and the button to enter. init
 * prepares the layout and asks for the stage's list; loadMultiSerInfo stores the answer in
 * m_battle, from which ShowConditions writes the lines and CreateCell the rows. Rows are made on
 * request by index, so whoever changes m_battle must also reset the list. m_isFinal selects the
 * entry of kRounds and the differences in layout.
 */
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"
#include "control/kit/Help.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "net/social/GuildBattle.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kRules = 100, kEnter = 101, kListTag = 10;
// With 3 guilds the list still has 7 rows, the last 4 of them blank.
constexpr size_t kLeastRows = 7;
constexpr Size kRowSize{628, 50};
constexpr float kLineStep = 15;
constexpr int kTextLeader = 26402, kTextBeforeGroup = 26822, kTextAfterGroup = 15255;
constexpr MenuItem::State kLooks[] = {MenuItem::Normal, MenuItem::Selected};

// Indexed by isFinal: the groups come first, the final second.
constexpr struct Round {
	int list, enter; // requests
	int description, hours, rule1, rule2; // texts
} kRounds[] = {
	{GuildBattleOp::kCrossList, GuildBattleOp::kCrossEnter, 15247, 15249, 15251, 15252},
	{GuildBattleOp::kCrossList2, GuildBattleOp::kCrossEnter2, 15248, 15250, 15253, 15254},
};

}

std::string getGroupByNum(int group) {
	static constexpr int kWords[] = {27251, 27252, 27253, 27254, 27255, 27256, 27257, 27258, 27277, 27278};
	std::string number;
	// Ten numbers have a word of their own; 11 is written in digits. Zero or less leaves the
	// number out, and only the two texts around it remain.
	if (group > 0) number = group <= int(std::size(kWords)) ? Str(kWords[group - 1]) : std::to_string(group);
	return Str(kTextBeforeGroup) + number + Str(kTextAfterGroup);
}

bool MultiSerBangPaiPageLayer::init(bool isFinal) {
	static const Button<MultiSerBangPaiPageLayer> kButtons[] = {
		{kRules, &MultiSerBangPaiPageLayer::ShowRules},
		{kEnter, &MultiSerBangPaiPageLayer::Enter},
	};
	SetClickingButtons("m_touchmenu", kButtons, kNoTag);
	if (!InitPage("ccb/multiserbangpai_battle.ccbi")) return false;
	m_isFinal = isFinal;
	// Taken from the layout before ShowConditions moves this label, so that each call starts from
	// the same height and the lines don't creep down.
	m_secondLineY = m_bpscore->position().y;
	// The layout's own pictures are held here, because loadMultiSerInfo may replace them on the
	// button and later need them back.
	for (MenuItem::State look : kLooks) m_closedLook[look] = Item(kEnter)->picture(look);
	m_bpdesc->setText(Str(kRounds[isFinal].description));
	m_bpopen->setText(Str(kRounds[isFinal].hours));
	if (isFinal) {
		m_bpTitle->setText(Str(kTextLeader));
		for (Label* label : std::initializer_list<Label*>{m_bptwo, m_bpthree}) label->setPosition(label->position() - Point{0, kLineStep});
		m_bpfour->setVisible(false);
	}
	m_list = AddScrollList({kRowSize.width, 340}, {50, 461}, 9, kListTag);
	m_list->setSelEffectFile("bangpai_lingdi_tiao3.qelp");
	m_list->setDelayCreator({this, &MultiSerBangPaiPageLayer::CreateCell});
	// Asked last, when the labels and the list that the answer fills are in place.
	MsgDealMgr::QueryFactionBattleInfo(kRounds[isFinal].list);
	return true;
}

void MultiSerBangPaiPageLayer::loadMultiSerInfo(const FactionBattleInfo& battle) {
	m_battle = battle;
	ShowConditions();
	// A single unmet condition is enough to give the button its closed look.
	const bool mayEnter = std::all_of(std::begin(battle.conditions), std::end(battle.conditions), [](const FactionBattleCondition& one) { return one.met != 0; });
	for (MenuItem::State look : kLooks) {
		if (mayEnter)
			Item(kEnter)->setPicture(look, "bangpai_battleNor.png");
		else if (Item(kEnter)->picture(look) != m_closedLook[look].get())
			Item(kEnter)->setPicture(look, m_closedLook[look].get());
	}
	ResetLazyRows(m_list, std::max(battle.ids.size(), kLeastRows), kRowSize);
	m_list->setSelectByIndex(0);
}

void MultiSerBangPaiPageLayer::ShowConditions() {
	Label* const lines[] = {m_bplevel, m_bpscore, m_bpmylevel, m_bpjointime};
	float y = m_secondLineY;
	for (size_t i = 0; i < std::size(lines); ++i) {
		const FactionBattleCondition& condition = m_battle.conditions[i];
		lines[i]->setText(condition.text);
		lines[i]->setColor(condition.met ? Style::kDarkGreen : Style::kRed);
		// In the final the first line stays put and the others close up: an empty one is hidden,
		// each shown one goes 15 lower. With m_secondLineY at 200 and only the third line empty,
		// the second lands at 185 and the fourth at 170.
		if (!m_isFinal || i == 0) continue;
		lines[i]->setVisible(!condition.text.empty());
		if (!condition.text.empty()) lines[i]->setPosition({lines[i]->position().x, y -= kLineStep});
	}
}

void MultiSerBangPaiPageLayer::CreateCell(ObjScrollCell* row, int index) {
	row->SetDelay(false);
	AddPanel(row, index % 2 ? "bangpai_lingdi_tiao1.qelp" : "bangpai_lingdi_tiao2.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
	const size_t guild = size_t(index);
	// Rows past the guilds only fill up the list and keep just their background. The vectors of
	// m_battle run in parallel, so one index must fit ids, names, values, amounts and, in the
	// final, texts.
	if (guild >= m_battle.groups.size()) return;
	const bool isOwn = m_battle.ids[guild] == Guilds().info.id;
	const auto write = [&](const std::string& text, float x) { AddLabel(row, text, {x, -kRowSize.height / 2, Anchor::kCentre, 10}, {Style::kTextSize, isOwn ? Style::kDarkGreen : Style::kText}); };
	write(m_battle.names[guild], 95);
	write(std::to_string(m_battle.values[guild]), 228);
	// The final shows a text from the server in this column, the groups a caption made from the
	// group's number.
	write(m_isFinal ? m_battle.texts[guild] : getGroupByNum(m_battle.groups[guild]), 362);
	write(std::to_string(m_battle.amounts[guild]), 541);
}

void MultiSerBangPaiPageLayer::ShowRules() { ShowHelpLines(this, kTextTitle, {kRounds[m_isFinal].rule1, kRounds[m_isFinal].rule2}); }
void MultiSerBangPaiPageLayer::Enter() { MsgDealMgr::QueryFactionBattleInfo(kRounds[m_isFinal].enter); }
