/*
 * Asks the server for the player's settings, stores the list it sends back and reports a setting
 * changed here. Both directions share the settings vector of the world store, which is never
 * resized here, so its size decides which keys are kept.
 */
#include "net/main/Settings.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

static const int kSettingsAsked = 100;

namespace MsgDealMgr {

void QuerySettingInfo() { Request(Msg::kSettings).Byte(kSettingsAsked).Byte(1).Send(); }

void DealMsgSaveSettingInfo(int key, int value) {
	std::vector<int>& settings = WorldStore().settings;
	if (key >= 0 && key < int(settings.size())) settings[size_t(key)] = value;
	Request(Msg::kSaveSetting).Byte(key).UInt(value).Send();
}

void DealMsgSetttingInfo(qov_Stream& body) {
	std::vector<int>& settings = WorldStore().settings;
	int count = body.ReadByte();
	if (body.ReadByte() == 1)
		ReadList(body, count, [&](int i) {
			int value = int(body.ReadUInt());
			// A list longer than the vector is still read through; the extra values are dropped.
			if (i < int(settings.size())) settings[size_t(i)] = value;
		});

	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnButtonByLevel(MyHero().level);
	if (GameMap* map = FindWindow<GameMap>()) map->HidePlayersAsSet();
}

static const Replies kSettings{{Msg::kSettings, DealMsgSetttingInfo}};

}
