/*
 * Lists players who can be invited to the team, each with a button. LoadData filters the players
 * and builds the rows, and a row's button calls Invite with that player's id. Invite sends the
 * request and then marks the row in the list that LoadData made.
 */
#include "gameUI/social/team/TeamInvitedLayer.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/records/Hero.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/social/Team.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kTextInvitationSent = 15232,
	kTextInvite = 25025,
	kTextTitle = 25027,
	kTextInvited = 26459
};
constexpr int kListTag = 300, kButtonTag = 1;

}

TeamInvitedLayer* TeamInvitedLayer::create() { return Create<TeamInvitedLayer>(); }

bool TeamInvitedLayer::init() {
	// The range covers every int, so any item of this menu closes the window.
	static const Button<TeamInvitedLayer> kButtons[] = {{INT_MIN, INT_MAX, &TeamInvitedLayer::CloseWindow}};
	SetButtons("touchbangpaiMenu", kButtons);
	if (!InitPage("ccb/bangpai_yaoqing.ccbi")) return false;
	text_title->setText(Str(kTextTitle));
	return true;
}

void TeamInvitedLayer::LoadData(const std::vector<HeroData>& players) {
	auto* list = AddScrollList({636, 430}, {168, 505}, 100, kListTag);
	for (const HeroData& player : players) {
		// Left out are players who already have a team, those whose level doesn't open the team
		// gate, and enemies.
		if (player.TeamId != 0 || !IsOpen(kTeamGate, player.level) || player.IsEnemyState()) continue;
		PlayerRow* row = PlayerRow::create({player.id, NameWithServer(player), player.level, player.professional, player.sex, player.zhanDouLi});
		row->AddButton(kTextInvite, priority() - 2, {this, &TeamInvitedLayer::Invite})->parent()->setTag(kButtonTag);
		list->addCell(row);
	}
}

void TeamInvitedLayer::Invite(int playerId) {
	// When this check refuses, nothing is sent and the row keeps its button.
	if (!CanTeamHere()) return;
	MsgDealMgr::QueryTeamInvite(playerId);
	Tip(kTextInvitationSent);
	const auto* list = ChildIn<ObjScrollView>(this, kListTag);
	// The loop doesn't stop at a match, so a player listed twice is marked in both rows. The mark
	// takes the tag that LoadData gave to the button's parent.
	for (int index = 0; index < list->GetCellNum(); ++index)
		if (auto* row = dynamic_cast<PlayerRow*>(list->getCellByIndex(index)); row && row->PlayerId() == playerId)
			AddLabel(row, Str(kTextInvited), {555, -50, Anchor::kCentre, 1, kButtonTag}, {Style::kTextSize, Style::kRed})->setRotation(-45);
}
