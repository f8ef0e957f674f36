/*
 * Shows the guilds in the guild battle and the conditions for taking part, and sends the sign-up.
 * init asks for the list; loadbpBattleList keeps the answer, colours the conditions and sets the
 * number of rows, and CreateCell fills each row from the kept copy.
 */
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "control/kit/Help.h"
#include "gameUI/social/guild/GuildRules.h"
#include "net/social/Guild.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kSignUp = 101;
constexpr int kTextRulesTitle = 26424, kTextFirstRule = 15236; // of three
constexpr size_t kFewestRows = 7; // blank ones fill the table

// Only refers to the page's data, so it must not outlive the call that fills a row.
struct Entry {
	const FactionBattleInfo& battle;
	size_t index;
};
// Each column has its place and a function for its text. The lists of the record run in parallel,
// and one index gives one guild in all of them.
const Column<Entry> kColumns[] = {
	{95, [](const Entry& guild) { return guild.battle.names[guild.index]; }},
	{228, [](const Entry& guild) { return std::to_string(guild.battle.values[guild.index]); }},
	{362, [](const Entry& guild) { return guild.battle.texts[guild.index]; }},
	{541, [](const Entry& guild) { return std::to_string(guild.battle.amounts[guild.index]); }},
};

}

BangPaiBattlePage* BangPaiBattlePage::create() { return Create<BangPaiBattlePage>(); }

bool BangPaiBattlePage::init() {
	static const Button<BangPaiBattlePage> kButtons[] = {
		{100, &BangPaiBattlePage::ShowRules},
		{kSignUp, &BangPaiBattlePage::SignUp},
	};
	SetButtons("m_touchmenu", kButtons);
	if (!InitPage("ccb/bangpai_battle.ccbi")) return false;
	MsgDealMgr::QueryFactionBattleInfo(GuildBattleOp::kList);
	return true;
}

void BangPaiBattlePage::loadbpBattleList(const FactionBattleInfo& battle) {
	// Kept before ShowRows, because CreateCell reads this copy and not the argument.
	m_battle = battle;
	bool areAllMet = true;
	// Conditions come without names: the first belongs to the level label, the fifth to m_bpopen.
	// The order of the labels below must match the record.
	const FactionBattleCondition* condition = battle.conditions;
	for (const auto* label : {&m_bplevel, &m_bpmember, &m_bpmylevel, &m_bpjointime, &m_bpopen}) {
		(*label)->setText(condition->text);
		(*label)->setColor(condition->met ? GuildLook::kGood : Style::kRed);
		areAllMet = areAllMet && condition->met;
		++condition;
	}
	m_bpdesc->setText(battle.desc);
	if (areAllMet)
		SetButtonPicture(Item(kSignUp), "bangpai_battleNor.png");
	// Three guilds still give seven rows, four of them blank; nine give nine.
	ShowRows(std::max(battle.ids.size(), kFewestRows), false);
	List()->setSelectByIndex(0);
}

void BangPaiBattlePage::CreateCell(ObjScrollCell* row, int index) {
	// Rows beyond the guilds get just their stripe; reading the lists there would run past their
	// end.
	if (size_t(index) >= m_battle.ids.size()) return ShowStripe(row, Stripe(index));
	FillStripedRow(row, Stripe(index), kColumns, Entry{m_battle, size_t(index)}, m_battle.ids[size_t(index)] == MyGuild().id);
}

void BangPaiBattlePage::ShowRules() { ShowHelpLines(this, kTextRulesTitle, {kTextFirstRule, kTextFirstRule + 1, kTextFirstRule + 2}); }
void BangPaiBattlePage::SignUp() { MsgDealMgr::QueryFactionBattleInfo(GuildBattleOp::kEnter); }
