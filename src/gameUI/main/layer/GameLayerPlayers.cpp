/*
 * Carries out what the player picks from another player's menu, shows the items he touches, and
 * passes news on to the social window and the loudspeaker. The window calls look their target up
 * each time and do nothing when it is closed, so callers needn't check.
 */
#include "boot/update/qov_Download.h"
#include "control/kit/PlayerMenu.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/social/chat/TrumPetDialog.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/battle/Duels.h"
#include "net/social/Friends.h"
#include "net/social/Guild.h"
#include "shell/link/Messages.h"

using namespace MsgDealMgr;

// ---- A player nearby

static const int kSceneWithoutSparring = 51, kTextNoSparring = 14400;

static void LookAt(const HeroData& player) {
	Players::View(player);
	WaitFor(Msg::kOtherPlayer);
}

static void Spar(const HeroData& player) {
	// In this scene no challenge is sent; the player gets a tip instead.
	if (MyHero().sid == kSceneWithoutSparring) return Tip(kTextNoSparring);
	QueryMatchWithPlayer(MatchOp::kChallenge, 1, player.id);
}

// An action without a case is ignored.
void GameLayer::SelNearPlayerCallBack(int action, const HeroData& player) {
	switch (action) {
	case kLookAt: return LookAt(player);
	case kTeamUp: return Players::TeamUp(player);
	case kInviteToGuild: return QueryFactionInvite(player.id);
	case kAddFriend: return QueryAddFriend(player.id);
	case kSpar: return Spar(player);
	case kWriteMail: return WriteMailTo(player.name);
	case kChat: return ChatWithHero(player);
	case kVisitHome: return GoTo::HomeOf(player.id);
	}
}

// ---- What he wears

static const engine::Point kItemPlace{290, 115};
static const int kItemPriority = -132, kItemZ = 200;
static const int kItemAbovePlayerPriority = -156, kItemAbovePlayerZ = 9010; // his window may lie over a battle

void GameLayer::BagEquipScrollCallBack(const PItem& item, engine::Point moved, int) {
	// The callback also reports scrolling: any movement, even on one axis, means that the list was
	// dragged and no item was chosen.
	if (moved.x != 0 || moved.y != 0) return;
	const bool isAbove = IsWindowOpen<HeroInfoLayer>();
	// The call gets a copy, so the caller's item can't be changed through it. While the other
	// player's window is open, the depth is 9010, which is above the 9002 that the chat takes in
	// battle, instead of 200.
	PItem shown = item;
	ItemMgr::GetInstance()->ShowItemInfoLayer(item.m_id, shown, kItemPlace, this, isAbove ? kItemAbovePlayerPriority : kItemPriority, isAbove ? kItemAbovePlayerZ : kItemZ);
}

// ---- Friends and chat

void GameLayer::UpdateSocialList(int list) {
	if (SocialMainLayer* window = FindWindow<SocialMainLayer>()) window->UpdateSocialList(list);
}

void GameLayer::SocialMainLayer_IsFirstEnter(bool isFirst) {
	if (SocialMainLayer* window = FindWindow<SocialMainLayer>()) window->SetFirstEnter(isFirst);
}

// The loudspeaker stands in, or beside, the chat strip or the bag's page that opened it.
void GameLayer::setTopic(int topic) {
	// The first loudspeaker found in this order gets the topic and ends the search, so one in this
	// layer comes before one in the chat strip or the bag.
	const engine::Node* const parents[] = {this, GetMiniChatLayer(), GetBagLayer(), FindChild<engine::Node>(GetBagLayer(), HeroBagPage::kTag)};
	for (const engine::Node* parent : parents)
		if (auto* dialog = FindChild<TrumPetDialog>(parent, TrumPetDialog::kTag)) return dialog->setTopic(topic);
}

// Any value other than 1 counts as off.
bool GameLayer::GetOnLineChatConfig2() const { return qov_Download::GetOnLineChatConfig() == 1; }
