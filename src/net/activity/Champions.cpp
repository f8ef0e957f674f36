/*
 * Asks the server for the contest's timer and list of champions, and brings the answers to the
 * menu and the map. Requests and replies share one message number, and the byte that follows it
 * selects the operation. The replies are read into local values and handed to a window only if it
 * is open; nothing is kept here for a window that opens later.
 */
#include "net/activity/Champions.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

void MsgDealMgr::QueryXJDHTimer(int kind) { Request(Msg::kChampions).Byte(ChampionsOp::kTimer).Byte(kind).Send(); }
void MsgDealMgr::QueryXJDHchampion() { Request(Msg::kChampions).Byte(ChampionsOp::kList).Send(); }

static void ReadTimer(qov_Stream& body) {
	const int kind = body.ReadByte();
	const std::string text = body.ReadString();
	const int seconds = ReadNumber(body); // below 0: no banner
	// The menu alone isn't enough: the player must also stand in one of these two scenes,
	// otherwise the timer is dropped.
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && (MySceneType() == CHero::kContest || MySceneType() == CHero::kServerWar)) menu->ShowXJDHTimer(kind, text, seconds);
}

static HeroData ReadChampion(qov_Stream& body) {
	constexpr int kFace = 2;
	HeroData champion;
	champion.id = int(body.ReadUInt());
	champion.isFeiSheng = body.ReadByte() != 0;
	champion.name = body.ReadString();
	champion.professional = body.ReadByte();
	champion.sex = body.ReadByte();
	// Unused, but it has to be read to reach the light effect behind it.
	body.ReadByte();
	champion.LightEffect = body.ReadByte();
	champion.SetWeaponId(HeroData::kAnyWeapon);
	champion.face = kFace;
	champion.serverId = MyHero().serverId; // else it would be marked as a foreign one
	return champion;
}

static void ReadChampions(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) return;
	std::vector<HeroData> champions;
	// The byte in front of the entries is their number.
	ReadList(body, body.ReadByte(), [&](int) { champions.push_back(ReadChampion(body)); });
	if (GameMap* map = FindWindow<GameMap>()) map->addXJDHchampion(champions);
}

void MsgDealMgr::DealMsgXJDH(qov_Stream& body) {
	switch (body.ReadByte()) {
	case ChampionsOp::kTimer: return ReadTimer(body);
	case ChampionsOp::kList: return ReadChampions(body);
	}
}

static const Replies kChampions{{Msg::kChampions, MsgDealMgr::DealMsgXJDH}};
