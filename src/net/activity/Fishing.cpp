/*
 * Sends the fishing requests and spreads the replies over the hero, the stores, the map and the
 * fishing windows. Requests and replies share one message, and the byte of the operation comes
 * first in both. DealMsgFishing reads that byte and hands the rest of the body to one reader,
 * which must take the fields in the order they were sent. Some replies lead to a new request:
 * after a catch or a bite the hero's own basket is asked for again.
 */
#include "net/activity/Fishing.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "gameUI/activity/fishing/FishOtherInfoLayer.h"
#include "gameUI/activity/fishing/FishRomeLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

void MsgDealMgr::QueryFishingInfo(int op, int id, int value) {
	Request request(Msg::kFishing);
	request.Byte(op);
	// Operations 2 to 4 and 7 carry an id, and 7 alone a value behind it. So kPlayers (3) sends
	// its byte and the id, while kCast (5) sends nothing but its byte.
	if ((op >= FishingOp::kEnter && op <= FishingOp::kBasket) || op == FishingOp::kOtherBasket) request.UInt(id).ByteIf(op == FishingOp::kOtherBasket, value);
	request.Send();
}

// The 255 travels with kOtherBasket alone; for the other operations QueryFishingInfo leaves the
// value out.
void AskFishing(int op, int id) { MsgDealMgr::QueryFishingInfo(op, id, 255); }

static void ReadRooms(qov_Stream& body) {
	FishRomeLayer* window = IsWindowOpen<FishRomeLayer>() ? nullptr : OpenWindow<FishRomeLayer>(); // an open one stays as it is
	if (!window) return;
	ReadList(body, body.ReadUInt(), [&](int) {
		const int room = int(body.ReadUInt());
		window->addRoomInfo(room, body.ReadByte());
	});
	// The rooms are built once the whole list has been added.
	window->createAllRoom();
}

static void ReadEntered(qov_Stream& body) {
	// Cleared before the result is looked at, so a refused entry also leaves the hero without a
	// cast rod.
	MyHero().huoDongState = 0;
	if (body.ReadByte() == Result::kFailed || MySceneType() != CHero::kFishing) return;
	ActivityStore().fishingRoomId = int(body.ReadUInt());
	if (auto* panel = OpenWindow<FishOtherInfoLayer>()) panel->PlaceOnScreen();
}

static Angler ReadAngler(qov_Stream& body) {
	Angler angler;
	angler.id = int(body.ReadUInt());
	angler.name = body.ReadString();
	return angler;
}

static void ReadAnglers(qov_Stream& body) {
	std::vector<Angler> anglers;
	// The list is gathered first and handed over whole; without the panel it is dropped.
	ReadList(body, body.ReadByte(), [&](int) { anglers.push_back(ReadAngler(body)); });
	if (auto* panel = FindWindow<FishOtherInfoLayer>()) panel->loadHeroList(std::move(anglers));
}

static void ReadComingOrGoing(qov_Stream& body) {
	enum {
		kLeaves,
		kArrives
	};
	const int change = body.ReadByte();
	// The name comes with both changes, though leaving needs just the id. A change other than 0 or
	// 1 does nothing.
	const Angler angler = ReadAngler(body);
	auto* panel = FindWindow<FishOtherInfoLayer>();
	if (panel && change == kLeaves) panel->removeOtherList(angler.id);
	if (panel && change == kArrives) panel->addOtherList(angler);
}

static void ReadBasket(qov_Stream& body) {
	const int owner = int(body.ReadUInt());
	std::vector<int> fish;
	ReadList(body, body.ReadByte(), [&](int) { fish.push_back(int(body.ReadUInt())); });
	// The owner's id picks the basket, so a late reply can't fill the basket of another player.
	if (FishBasket* basket = FishBasket::Find(owner)) basket->ShowFish(std::move(fish));
}

static void ReadRod(qov_Stream& body, bool isCast) {
	if (body.ReadByte() != Result::kDone) return;
	// The hero and the map follow the rod even when the control panel is closed; what comes after
	// is for the panel.
	MyHero().huoDongState = isCast;
	if (GameMap* map = FindWindow<GameMap>()) map->SetSelfFishingMode(isCast);
	FishControlLayer* panel = FindWindow<FishControlLayer>();
	if (!panel) return;
	panel->setYuGanSpr(isCast);
	// A deadline is in the body after a cast only. Stopping hands over an empty Deadline and reads
	// nothing more.
	panel->StartTime(isCast ? ReadDeadline(body) : Deadline());
}

static void ReadNextBite(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return;
	if (auto* panel = FindWindow<FishControlLayer>()) panel->StartTime(ReadDeadline(body));
	if (IsWindowOpen<FishSelfBasketLayer>()) AskFishing(FishingOp::kBasket, MyHero().id);
}

static void SwitchButton(bool on) {
	// The flag goes to the store first, so that it holds even while there is no menu to switch the
	// button on.
	MenuStore().setActive(on, MenuFlag::kFishing);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnFishingButton(on);
}

static void DealMsgFishing(qov_Stream& body) {
	if (!InGameLayer()) return;
	switch (body.ReadByte()) {
	case FishingOp::kRooms: return ReadRooms(body);
	case FishingOp::kEnter: return ReadEntered(body);
	case FishingOp::kPlayers: return ReadAnglers(body);
	case FishingOp::kBasket: return ReadBasket(body);
	case FishingOp::kCast: return ReadRod(body, true);
	case FishingOp::kStop: return ReadRod(body, false);
	case FishingOp::kTime: return ReadNextBite(body);
	case FishingOp::kOpens: return SwitchButton(true);
	case FishingOp::kCloses: return SwitchButton(false);
	case FishingOp::kPlayerInOut: return ReadComingOrGoing(body);
	case FishingOp::kCatch:
		// The reply doesn't say what was caught, so the basket is asked for and comes back through
		// ReadBasket.
		if (body.ReadByte() == Result::kDone) AskFishing(FishingOp::kBasket, MyHero().id);
	}
}

static const Replies kFishing{{Msg::kFishing, DealMsgFishing}};
