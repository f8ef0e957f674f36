/*
 * Lists the guilds, with the player's own pinned apart from them, and sends his requests to join,
 * found or visit one. init() asks for the list and keeps the menu off; reLoadData() fills the rows
 * and turns it on. m_selectedId carries the choice from RowTapped() to the buttons and over a
 * reload. It holds an id and not an index, since a new list may be in another order.
 */
#include "gameUI/social/guild/BangPaiListPage.h"
#include "control/text/InputBox.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "gameUI/social/chat/PaperInput.h"
#include "gameUI/social/guild/GuildRules.h"
#include "net/social/Guild.h"
#include <algorithm>
#include <utility>

using namespace engine;

namespace {

enum {
	kApply = 100,
	kFound = 101,
	kVisit = 102,
	kSearch = 103,
};
enum {
	kTextSearchHint = 15224,
	kTextCannotApply = 15225,
	kTextChooseGuild = 15226,
	kTextCannotFound = 15227,
	kTextTypeName = 15229,
	kTextNotFound = 15230,
};

const Column<FactionInfo> kColumns[] = {
	{40, [](const FactionInfo& guild) { return std::to_string(guild.level); }},
	{158, [](const FactionInfo& guild) { return guild.name; }},
	{296, [](const FactionInfo& guild) { return Format("%d/%d", guild.memberNum, guild.MaxMemberNum); }},
	{405, [](const FactionInfo& guild) { return std::to_string(guild.plantNum); }},
	{541, [](const FactionInfo& guild) { return guild.bangZhuName; }},
};

bool HasGuild() { return MyGuild().id > 0; }

void StampApplied(ObjScrollCell* row) {
	if (!row) return;
	AddPicture(row, "yishenqing_artFont.qelp", {541, -row->getSize().height / 2, Anchor::kCentre, 100, BangPaiListPage::kAppliedTag})->setRotation(-45);
}

}

BangPaiListPage* BangPaiListPage::create() { return Create<BangPaiListPage>(); }

bool BangPaiListPage::init() {
	static const Button<BangPaiListPage> kButtons[] = {
		{kApply, &BangPaiListPage::Apply},
		{kFound, &BangPaiListPage::Found},
		{kVisit, &BangPaiListPage::VisitManor},
		{kSearch, &BangPaiListPage::Search},
	};
	SetButtons("m_touchliebiaomenu", kButtons);
	if (!InitPage("ccb/bangpai_liebiao.ccbi")) return false;
	TakeTouchesIn({});
	m_menu->setEnabled(false); // until the list has come
	// The label just marks a place; ShowNotice() puts the announcement there.
	m_bangpaizongzi->setVisible(false);
	WriteInInk(AddInput(this, {kTextSearchHint, 50, false, {380, 30}}, {100, 65}, 10))->setTag(kSearchTag);
	MsgDealMgr::QueryFactionList();
	return true;
}

// ---- The rows

void BangPaiListPage::reLoadData(const std::vector<FactionInfo>& guilds) {
	m_guilds.clear();
	m_own = {};
	for (const FactionInfo& guild : guilds) {
		// Guilds without members are left out, the player's own too.
		if (guild.memberNum == 0) continue;
		if (HasGuild() && guild.id == MyGuild().id)
			m_own = guild;
		else
			m_guilds.push_back(guild);
	}
	// Read before exchange() clears the choice. If guild 31 was chosen and the new rows are 12,
	// 31, 40, selected is 1 and GoToRow() brings it back. If 31 has gone, selected is negative and
	// m_selectedId stays 0, so Apply() can't send the old id.
	const bool hasChosen = m_selectedId != 0;
	const int selected = FindBy(&FactionInfo::id, std::exchange(m_selectedId, 0), m_guilds);
	removeChildByTag(kNoticeTag);
	ShowRows(m_guilds.size(), m_own.id != 0);
	// Comes first, so that a row chosen before the reload can take the selection over from the
	// pinned one.
	if (m_own.id != 0) PinnedRowSelected();
	if (selected > 0)
		GoToRow(selected);
	else if (selected == 0 || (!hasChosen && !HasGuild())) // one that has gone isn't replaced
		List()->setSelectByIndex(0);
	setMenuState();
	m_menu->setEnabled(true);
}

void BangPaiListPage::CreateCell(ObjScrollCell* row, int index) {
	const FactionInfo& guild = m_guilds[size_t(index)];
	FillStripedRow(row, Stripe(index), kColumns, guild, false);
	if (!HasGuild() && guild.isInAskJoin == 1) StampApplied(row);
}

void BangPaiListPage::FillPinnedRow(ObjScrollCell* row) { FillStripedRow(row, GuildLook::kSelectedStripe, kColumns, m_own, true); }

void BangPaiListPage::RowTapped(int index) {
	m_selectedId = m_guilds[size_t(index)].id;
	ShowNotice(m_bangpaizongzi, m_guilds[size_t(index)].gongGao);
}

void BangPaiListPage::PinnedRowSelected() {
	// With the pinned row selected, VisitManor() finds 0 here and takes the id of the player's
	// guild instead.
	m_selectedId = 0;
	ShowNotice(m_bangpaizongzi, MyGuild().gongGao);
}

void BangPaiListPage::UpdateAskJoinBangPai(int guildId) {
	const int index = FindBy(&FactionInfo::id, guildId, m_guilds);
	if (index < 0) return;
	// The flag makes CreateCell() stamp the row if it is built again; the next line stamps the one
	// that exists now, if there is one.
	m_guilds[size_t(index)].isInAskJoin = 1;
	StampApplied(List()->getCellByIndex(index));
}

// ---- The buttons. Grey ones still answer.

void BangPaiListPage::setMenuState() {
	// With a guild, applying and founding go grey. Without one and with no guild listed, applying
	// and visiting do, and founding keeps its look.
	if (!HasGuild() && !m_guilds.empty()) return;
	for (int button : {kApply, HasGuild() ? kFound : kVisit})
		SetButtonPicture(Item(button), "uis_btn_y1_nor.qelp");
}

void BangPaiListPage::Apply() {
	if (!MayUseGuild()) return;
	if (HasGuild()) return Tip(kTextCannotApply);
	if (m_selectedId == 0) return Tip(kTextChooseGuild);
	MsgDealMgr::QueryBangPaiJoin(m_selectedId);
}

void BangPaiListPage::Found() {
	if (!MayUseGuild()) return;
	if (HasGuild()) return Tip(kTextCannotFound);
	// The cost is asked for first; the request to found the guild is sent by BangPaiCreateLayer.
	MsgDealMgr::QueryBangPaiCreateCost();
}

void BangPaiListPage::VisitManor() {
	const int guildId = m_selectedId != 0 ? m_selectedId : MyGuild().id;
	if (MayUseGuild() && guildId != 0) MsgDealMgr::QueryBangPaiEnterZone(guildId);
}

void BangPaiListPage::Search() {
	if (!MayUseGuild()) return;
	const std::string& name = ChildIn<EditBox>(this, kSearchTag)->text();
	if (name.empty()) return Tip(kTextTypeName);
	// The player's guild isn't in m_guilds, so the search below would miss it.
	if (HasGuild() && name == MyGuild().name) return SelectPinnedRow();
	const auto found = std::find_if(m_guilds.begin(), m_guilds.end(), [&](const FactionInfo& guild) { return guild.name == name; });
	if (found == m_guilds.end()) return Tip(kTextNotFound);
	// Moves by two rows a frame, so a row ten further down is reached in about five frames.
	GoToRow(int(found - m_guilds.begin()), 2 * int(kRowSize.height));
}

void BangPaiListPage::GoToRow(int index, int step) {
	List()->SetCellMove(index, kRowSize.height, step);
	List()->setSelectByIndex(index);
}
