/*
 * Lists players with an invite button each, for the guild or for a team. The LoadData overload
 * that is called sets m_isForTeam and the buttons' callback: a guild invitation takes the row out,
 * a team invitation leaves it and marks it as sent. Rows and Listed() keep the same order, so an
 * index found in one is used for the other.
 */
#include "gameUI/social/guild/NearPlayerListLayer.h"
#include "control/text/InputBox.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/records/Hero.h"
#include "gameUI/social/chat/PaperInput.h"
#include "gameUI/social/guild/GuildLook.h"
#include "gameUI/social/guild/GuildRules.h"
#include "net/social/Guild.h"
#include "net/social/Team.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextNotFound = 15231,
	kTextInvited = 15232,
	kTextInvite = 26425,
	kTextSearchHint = 26457,
	kTextSent = 26459,
};
constexpr int kRowsInSight = 4;

}

NearPlayerListLayer* NearPlayerListLayer::create() { return Create<NearPlayerListLayer>(); }

NearPlayerListLayer::NearPlayerListLayer() : PlayerListDialog({kListTag, {166, 467}, 315, kTextInvite}) {}

bool NearPlayerListLayer::init() {
	static const Button<NearPlayerListLayer> kButtons[] = {
		{100, &NearPlayerListLayer::CloseWindow},
		{101, &NearPlayerListLayer::InviteAll},
		{102, &NearPlayerListLayer::Search},
	};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitPage("ccb/bangpai_fujinwanjia.ccbi")) return false;
	setCoversBelow(true);
	WriteInInk(AddInput(this, {kTextSearchHint, 50, false, {380, 30}}, {265, 493}, 10))->setTag(kSearchTag);
	return true;
}

void NearPlayerListLayer::LoadData(const std::vector<ApplayInfo>& players) {
	m_isForTeam = false;
	ShowPlayers(players, {this, &NearPlayerListLayer::OnBangPaiInviteClicked});
}

void NearPlayerListLayer::LoadData(const std::vector<HeroData>& players) {
	m_isForTeam = true;
	// The heroes are reduced to the same brief records the guild list uses, so both overloads
	// share ShowPlayers.
	std::vector<ApplayInfo> briefs;
	for (const HeroData& player : players) briefs.push_back(BriefOf(player));
	ShowPlayers(briefs, {this, &NearPlayerListLayer::InviteToTeam});
}

void NearPlayerListLayer::OnBangPaiInviteClicked(int playerId) {
	// TakeOut is false for a player no longer listed, so a second call for the same id sends
	// nothing.
	if (TakeOut(playerId)) MsgDealMgr::QueryFactionInvite(playerId);
}

void NearPlayerListLayer::InviteToTeam(int playerId) {
	const int index = FindBy(&ApplayInfo::id, playerId, Listed());
	// Nothing is sent or stamped unless he is still listed and teaming is allowed here.
	if (index < 0 || !CanTeamHere()) return;
	MsgDealMgr::QueryTeamInvite(playerId);
	Tip(kTextInvited);
	// The stamp is a child of the row, so it scrolls along with it.
	AddLabel(List()->getCellByIndex(index), Str(kTextSent), {560, -16, Anchor::kCentre, 1, kSentTag}, {Style::kSmallSize, GuildLook::kGood});
}

void NearPlayerListLayer::InviteAll() {
	// The query has to come before TakeAllOut, which empties the very vector that Listed() refers
	// to.
	if (!m_isForTeam && !Listed().empty()) MsgDealMgr::QueryFactionInvite(Listed());
	TakeAllOut();
}

void NearPlayerListLayer::Search() {
	PlayClick();
	const std::string& name = ChildIn<EditBox>(this, kSearchTag)->text();
	// Only the whole name matches, and of equal names the first one wins.
	const auto found = std::find_if(Listed().begin(), Listed().end(), [&](const ApplayInfo& player) { return player.name == name; });
	if (found == Listed().end()) return Tip(kTextNotFound);
	const int index = int(found - Listed().begin());
	// Indexes 0 to 3 are taken to be in sight without scrolling; index 4, the fifth row, is the
	// first that moves the list.
	const ObjScrollCell* row = index >= kRowsInSight ? List()->getCellByIndex(index) : nullptr;
	if (row) List()->SetCellMove(index, row->getSize().height, 0);
}
