/*
 * Sends the requests for a new hero and for the cards that change a name or sex, and carries the
 * answers into the stores, the hero on the map and the windows that show him. A created hero
 * enters the game at once: DealCreateHero stores his id and sends the start request with it. The
 * card answers share one message, whose item id decides what follows.
 */
#include "net/account/CreateHero.h"
#include "boot/device/CallJava.h"
#include "boot/login/LoginMainLayer.h"
#include "control/Window.h"
#include "control/kit/Follow.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/tracker/TeamTracker.h"
#include "gameUI/social/team/TeamLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "net/account/EnterGame.h"
#include "shell/UserConfig.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// Adds only what the mode needs: the name to check, or the sex for which a name is suggested. With
// another mode the request ends after the mode byte.
void QueryCheckHeroName(int id, int mode, int sex, const std::string& name) {
	RequestOf<1024> request(id);
	request.Byte(mode);
	if (mode == HeroNameOp::kCheck) request.Text(name);
	if (mode == HeroNameOp::kSuggest) request.Byte(sex);
	request.Send();
}

void QueryCreateHero(int id, const std::string& name, int first, int sex, int profession, int fourth, int fifth) {
	RequestOf<1024>(id).Text(name).Byte(first).Byte(sex).Byte(profession).Byte(fourth).Byte(fifth).Send();
}
void QueryChangeName(int itemId, const std::string& name) { Request(Msg::kUseCard).Word(itemId).Text(name).Send(); }
void QueryChangeGender(int itemId) { Request(Msg::kUseCard).Word(itemId).Send(); }

// The item id selects the layout: a loudspeaker brings one byte, the gender card a result and, if
// done, the sex, and other items a name and a result. TipText reads on from there, so each branch
// must take exactly its own part.
void DealMsgChangeName(qov_Stream& body) {
	enum {
		kGenderCard = 2571,
		kHeroNameCard = 2503,
		kLoudspeaker = 2815,
		kCrossLoudspeaker = 3234
	};
	HeroData& me = MyHero();
	qov_hero* hero = GameMap::MyHeroNode();
	const int item = body.ReadWord();
	if (item == kLoudspeaker || item == kCrossLoudspeaker) {
		body.ReadByte();
	} else if (item == kGenderCard) {
		if (body.ReadByte() == Result::kDone) {
			me.sex = body.ReadByte();
			if (hero) hero->UpdateGender(me.sex);
			if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpDataShow();
		}
	} else { // a new name for the hero or for the guild
		const std::string name = body.ReadString();
		// The store changes even while no hero stands on the map; only the update of his node
		// depends on that.
		if (body.ReadByte() != Result::kFailed) {
			if (item == kHeroNameCard)
				me.name = name;
			else
				Guilds().SetMyGuildName(name);
			if (hero && item == kHeroNameCard) hero->UpdateHeroName(name);
			if (hero && item != kHeroNameCard) hero->UpdateFactionName(name, me.FactionRankType, me.id, me.FactionId);
		}
	}
	OwnChanged(Own::kValues | Own::kGuild);
	TeamTracker::UpdateAll(); // it shows the player too
	if (TeamLayer* window = FindWindow<TeamLayer>()) window->UpdateNowLayer();
	TipText(body);
}

}

static void DealCreateHero(qov_Stream& body) {
	if (!ReadResult(body)) {
		if (LoginMainLayer* console = LoginMainLayer::Current()) console->DealMsgCreateHeroRefused();
		return;
	}
	HeroData& me = MyHero();
	Heroes().isJustCreated = true;
	me.id = int(body.ReadUInt());
	me.name = body.ReadString();
	// Skipped to reach the creation time.
	for (int i = 0; i < 3; ++i) body.ReadByte();
	me.createTime = body.ReadUInt();
	UserConfig::GetInstance()->setCreateTime(me.createTime);
	// Needs the id read above. The answer to this request then brings the complete hero.
	MsgDealMgr::QueryStartGame(Msg::kStartGame, me.id);
	ReportRole(RoleEvent::Created);
}

static const Replies kCreateHero{
	{Msg::kHeroName, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgCheckHeroName>},
	{Msg::kCreateHero, DealCreateHero},
	{Msg::kUseCard, MsgDealMgr::DealMsgChangeName},
};
