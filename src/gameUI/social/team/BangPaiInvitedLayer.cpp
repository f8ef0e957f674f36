/*
 * Lists open guild invitations or team requests, each row with a button to refuse and one to
 * accept. Update is the entry after a change in the store: it sets the main menu's button, then
 * rebuilds the open window or removes it when the list is empty. An answer sends its message,
 * erases the entry from the store and calls Update, and that is how the answered row disappears.
 * m_subject records which of the two lists is on show, so a change in the other doesn't disturb
 * it.
 */
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/social/Guild.h"
#include "net/social/Team.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kTextTeamInvitations = 26424,
	kTextGuildInvitations,
	kTextAccept = 26456,
	kTextRefuse = 26460,
	kTextApplications
};
constexpr int kListTag = 200;

}

BangPaiInvitedLayer* BangPaiInvitedLayer::create() { return Create<BangPaiInvitedLayer>(); }

bool BangPaiInvitedLayer::init() {
	// The range covers every possible number, so each item of this menu closes the window.
	static const Button<BangPaiInvitedLayer> kButtons[] = {{INT_MIN, INT_MAX, &BangPaiInvitedLayer::CloseWindow}};
	SetButtons("touchbangpaiMenu", kButtons);
	return InitPage("ccb/bangpai_yaoqing.ccbi");
}

void BangPaiInvitedLayer::Update(Subject subject) {
	const std::vector<FactionInviteInfo>& guilds = Guilds().invitations;
	const std::vector<BrifHeroInfo>& teams = Heroes().applications;
	const bool isForTeams = subject == kTeams, isAny = isForTeams ? !teams.empty() : !guilds.empty();
	// Done before looking for the window, because the menu's button must follow the store even
	// while no window is open.
	if (GameMenu* menu = FindWindow<GameMenu>()) isForTeams ? menu->TurnOnInviteTeamButton(isAny) : menu->TurnOnInviteBangPaiButton(isAny);
	BangPaiInvitedLayer* window = FindWindow<BangPaiInvitedLayer>();
	if (!window || window->m_subject != subject) return;
	if (!isAny) return window->removeFromParent();
	isForTeams ? window->LoadData(teams) : window->LoadData(guilds);
}

ObjScrollView* BangPaiInvitedLayer::NewList(Subject subject, int title) {
	m_subject = subject;
	text_title->setText(Str(title));
	touches().noteChange(); // one of the old list may have been answered
	return AddScrollList({630, 407}, {166, 502}, 100, kListTag);
}

// ---- Guilds

template <int Answer> void BangPaiInvitedLayer::AnswerGuild(int guildId) {
	std::vector<FactionInviteInfo>& invitations = Guilds().invitations;
	// A button hands over only an id, so the answer is a template argument and each button gets a
	// method of its own. An invitation that is gone gives a negative index: nothing is sent and
	// only the view is refreshed.
	if (const int index = FindBy(&FactionInviteInfo::factionId, guildId, invitations); index >= 0) {
		MsgDealMgr::QueryFactionDealInvite(Answer, guildId);
		invitations.erase(invitations.begin() + index);
	}
	// Has to stay the last step, since it takes this window off its parent once the list is empty.
	Update(kGuilds);
}

void BangPaiInvitedLayer::LoadData(const std::vector<FactionInviteInfo>& invitations) {
	ObjScrollView* list = NewList(kGuilds, kTextGuildInvitations);
	for (const FactionInviteInfo& one : invitations) {
		// The row shows the inviter's name and level but carries the guild's id, as AnswerGuild
		// searches by factionId.
		PlayerRow* row = PlayerRow::create({one.factionId, one.roleName, one.level, one.profession, one.sex});
		AddPicture(row, "UI/bangpai_yaoqingjiarufnt.qelp", {312, -25});
		AddLabel(row, "【" + one.factionName + "】", {312, -48}, {Style::kSmallSize});
		row->AddButton(kTextRefuse, priority() - 2, {this, &BangPaiInvitedLayer::AnswerGuild<Consent::kRefuse>});
		row->AddButton(kTextAccept, priority() - 2, {this, &BangPaiInvitedLayer::AnswerGuild<Consent::kAccept>});
		list->addCell(row);
	}
}

// ---- Teams

// Leaders are asked for a place in their team, all others to join one.
template <int Answer> void BangPaiInvitedLayer::AnswerTeam(int playerId) {
	std::vector<BrifHeroInfo>& requests = Heroes().applications;
	if (const int index = FindBy(&BrifHeroInfo::id, playerId, requests); index >= 0) { // else he has taken it back
		const bool isLeader = MyHero().IsLeader();
		// Returns before the erase, so the request stays in the list and can be answered later
		// from a place where teaming is possible.
		if (!isLeader && !CanTeamHere()) return;
		(isLeader ? MsgDealMgr::AccpetPlayerTeam : MsgDealMgr::AccpetJoinTeam)(playerId, Answer);
		requests.erase(requests.begin() + index);
	}
	Update(kTeams);
}

void BangPaiInvitedLayer::LoadData(const std::vector<BrifHeroInfo>& teamRequests) {
	// Uses the same test of leadership as AnswerTeam, so the title fits what accepting does.
	ObjScrollView* list = NewList(kTeams, MyHero().IsLeader() ? kTextApplications : kTextTeamInvitations);
	for (const BrifHeroInfo& one : teamRequests) {
		PlayerRow* row = PlayerRow::create({one.id, one.name, one.level, one.profession, one.sex});
		row->AddButton(kTextRefuse, priority() - 2, {this, &BangPaiInvitedLayer::AnswerTeam<Consent::kRefuse>});
		row->AddButton(kTextAccept, priority() - 2, {this, &BangPaiInvitedLayer::AnswerTeam<Consent::kAccept>});
		list->addCell(row);
	}
}
