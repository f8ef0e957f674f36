/*
 * Shows the card of a chosen player and, on a touch, opens the list of what can be done with him.
 * UpDataShow keeps a copy of the player, which selCallBack later hands to the list together with
 * the callback from setCallBack. Both must therefore be set before the card is of use.
 */
#include "gameUI/main/menu/BattleDisplayCell.h"
#include "control/Window.h"
#include "control/kit/AnyButton.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/kit/Screen.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

enum {
	kTextJoinTeam = 26423,
	kTextInviteToTeam = 26424,
	kTextInviteToGuild = 26425,
	kTextAddFriend = 26426,
	kTextSpar = 26427,
	kTextWriteMail = 26428,
	kTextChat = 26429
};

constexpr WindowPlace kListPlace{29, 10};
constexpr int kGuildButton = 103; // of the list
constexpr int kPortraitTag = 124;
constexpr Size kTouchArea{62, 62};

// Three things must hold: the hero is in a guild, his rank is below 3, and the player has no
// guild. Rank 2 may invite, rank 3 may not.
bool MayInviteToGuild(const HeroData& player) {
	constexpr int kFirstPostWithoutRight = 3;
	const FactionInfo& guild = Guilds().info;
	return guild.id > 0 && guild.selfRank < kFirstPostWithoutRight && player.FactionId < 1;
}

}

BattleDisplayCell* BattleDisplayCell::create() { return Create<BattleDisplayCell>(); }

bool BattleDisplayCell::init() {
	SetButtons("touchKuangMenu", kAnyButton<BattleDisplayCell, &BattleDisplayCell::selCallBack>);
	return InitWindow("ccb/wanjia_tongxiangkuang.ccbi", {-130, false, WindowLook::kNothing});
}

void BattleDisplayCell::UpDataShow(const HeroData& player) {
	m_player = player;
	const std::string head = HeroPicture(player.professional, player.sex);
	AddPicture(this, head, {36, 38, Anchor::kCentre, 2, kPortraitTag})->setScale(0.82f);
	m_dengji->setText(std::to_string(player.level));
}

bool BattleDisplayCell::touchBegan(const Touch& touch) {
	// The area starts at the card's origin, so (30, 30) hits and (70, 30) misses. Without a
	// callback even a hit falls through and removes the card.
	if (m_chosen && Rect({}, kTouchArea).contains(toNode(touch.location))) {
		selCallBack();
		return true;
	}
	// No member is used after this, as the removal may end the card's life.
	removeFromParent();
	if (GameMap* map = FindWindow<GameMap>()) map->clearSelNearPlayer();
	return false;
}

void BattleDisplayCell::selCallBack() {
	Node* layer = InGameLayer();
	// A list that is already open blocks a second one, so repeated taps do nothing.
	HeroInteractDialog* list = m_chosen && layer && !WindowAt(kListPlace) ? HeroInteractDialog::create() : nullptr;
	if (!list) return;
	layer->addChild(list, kListPlace.z, kListPlace.tag);

	// Joining is offered if he has a team and the hero has none; in the other cases it is an
	// invitation.
	const bool joins = m_player.IsTeam() && !Heroes().IsTeam();
	std::vector<std::string> texts{Str(kTextViewPlayer), Str(joins ? kTextJoinTeam : kTextInviteToTeam)};
	if (MayInviteToGuild(m_player))
		texts.push_back(Str(kTextInviteToGuild));
	else
		list->adjustIdx(kGuildButton, 1);
	// With the guild's text there are 2 + 1 + 4 + 1 = 8 entries. Without it there are 7, and those
	// after it stand one place earlier.
	for (int text : {kTextAddFriend, kTextSpar, kTextWriteMail, kTextChat}) texts.push_back(Str(text));
	texts.push_back(Str(kTextVisitHome));

	list->reLoadData(m_player);
	list->InitShow(texts);
	list->setCallBack(m_chosen);
	list->setPosition(AtLeft({350, 80}));
	if (MySceneType() == CHero::kTournament) list->setEnableByVec({1, 0, 0, 0, 0, 0, 0, 0}); // rivals are only looked at
}
