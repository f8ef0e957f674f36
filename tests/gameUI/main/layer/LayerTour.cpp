/*
 * Puts the notices, banners and other short-lived displays of the main screen up for the tour.
 * Notices are queued and then given time to open; banners get their message first and are woken
 * afterwards. The banner rows end with LetRunOut(), so that no text is left over for the row
 * after.
 */
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/BossHpBar.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "gameUI/main/notices/BroadCastMgr.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "tests/support/Body.h"
#include "tests/support/Tour.h"

template <QueueData::Kind Kind> static engine::Node* Notice(GameTest& game) {
	// A notice isn't opened by this call but by a later check of the queue, so some time has to
	// pass before its dialog can be returned.
	QueueNotice(Kind, "You were defeated.", "2|8|4|");
	game.Step(0.2f);
	return game.Game()->GetIndependDialog();
}

template <int Style> static engine::Node* Banner(GameTest& game) {
	AllSerMsgInfo message;
	message.showText = "[c4]Mei:[/c]Who joins me at the old quarry tonight?";
	message.bannerStyle = Style;
	DataMgr::GetInstance()->GetChat().CrossServerMsgList.push_back(message);
	OpenWindow<AllServerBanner>()->Wake();
	// An announcement runs at the same time as the loudspeaker, so the picture shows both bands.
	game.Reply(62, Body().Text("The fishing pond opens in ten minutes."));
	game.Step(4);
	return FindWindow<AllServerBanner>();
}

// Both bands remove their children when they have nothing more to say, so having none is the sign
// that they have finished.
static void LetRunOut(GameTest& game) {
	while (FindWindow<AllServerBanner>()->childCount() > 0 || BroadCastMgr::GetInstance()->childCount() > 0) game.Step(1);
}

static const Tour kLayer{
	{"HelpLayer", Opens<HelpLayer>},
	{"GetFirstWingsPopLayer", Opens<GetFirstWingsPopLayer>},
	{"GetFirstWingsPopLayer_artifact", [](GameTest& game) {
		 OpenWindow<GetFirstWingsPopLayer>()->setShenQiId(1);
		 return Opens<GetFirstWingsPopLayer>(game);
	 }},
	{"BossHpBar", [](GameTest& game) {
		 // Half of the life is left: of three bars worth 1000000 each the first is full, the
		 // second half full and the third empty.
		 game.Game()->ShowMsBossHpBar(true, 1, "Old Ironhide", 1500000, 3000000, 5, 0, {});
		 game.Game()->ShowMsBossBuffIcon(true, {1, 2, 3});
		 return FindWindow<BossHpBar>();
	 }},
	{"Notice_death", Notice<QueueData::kDeath>},
	{"Notice_revive", Notice<QueueData::kRevive>},
	{"Notice_rebirth", Notice<QueueData::kMsBossRevive>},
	{"AllServerBanner_plain", Banner<0>, TourRow::kVeteran, LetRunOut, true},
	{"AllServerBanner_topic", Banner<1>, TourRow::kVeteran, LetRunOut, true},
};
