/*
 * Brings up the welfare windows for a tour. Four are opened through their buttons in the main
 * menu, with a wait for the answers, while the login gifts are built by hand and fed a body.
 */
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "gameUI/shop/welfare/LoginSerialLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "net/shop/Welfare.h"
#include "tests/support/Body.h"
#include "tests/support/Tour.h"

using namespace engine;

template <class Window, int Tag> static Node* FromMenu(GameTest& game) {
	FindWindow<GameMenu>()->Tap(Tag);
	game.Settle();
	return FindWindow<Window>();
}

static Node* LevelPacks(GameTest& game) {
	// The list is asked for before the button is tapped, and the wait in FromMenu covers both
	// answers.
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kLevelPacks, LevelPackOp::kList, 0);
	return FromMenu<LevelUpRewardLayer, MenuButton::kLevelRewards>(game);
}

static Node* LoginGifts(GameTest&) {
	LoginSerialLayer* window = Shows(LoginSerialLayer::create());
	const Body body = Body().Byte(1).Byte(1).Byte(0).Byte(0).Word(1901).Word(10).Word(60001).Word(50).Word(2377).Word(1);
	// The stream is a variable of its own because the window reads on from it.
	qov_Stream stream = body.Stream();
	window->UPDATE_LAYER_INFO(stream);
	return window;
}

static const Tour kAwards{
	{"LevelUpRewardLayer", LevelPacks},
	{"SevenDayLogLayer", FromMenu<SevenDayLogLayer, MenuButton::kSevenDays>},
	{"welfareOnLineAwardLayer", FromMenu<welfareOnLineAwardLayer, MenuButton::kOnlineGift>},
	{"OffLineExpLayer", FromMenu<OffLineExpLayer, MenuButton::kOfflineExp>},
	{"LoginSerialLayer", LoginGifts},
};
