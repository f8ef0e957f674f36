/*
 * One room window serves three events. Each step finds the event in kEvents by the scene the hero
 * is in now, and takes from that row the title, the request for the rooms or the request to move.
 * In other scenes no request is sent.
 */
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "control/kit/OpenAsking.h"
#include "data/stores/CHero.h"
#include "net/activity/KunLun.h"
#include "net/activity/LunDao.h"
#include "net/activity/ServerBoss.h"

namespace {

using namespace MsgDealMgr;

constexpr int kTextKunLun = 25035, kTextDebate = 27850, kTextServerBoss = 23619;

const struct RoomEvent {
	int sceneKind, title;
	void (*askRooms)();
	void (*move)(int position); // in the list, from 1
} kEvents[] = {
	{CHero::kDisguised, kTextKunLun, QueryKunLunShanRoomInfo, QueryChangeKunLunRoom},
	{CHero::kDebate, kTextDebate, [] { QueryLunDaoInfo(LunDaoOp::kRooms, -1); }, [](int position) { QueryLunDaoInfo(LunDaoOp::kChangeRoom, position); }},
	{CHero::kServerField, kTextServerBoss, QueryMsBossRoomInfo, QueryMsBossChangeRoom},
};

const RoomEvent* CurrentEvent() {
	for (const RoomEvent& event : kEvents)
		if (event.sceneKind == MySceneType()) return &event;
	return nullptr;
}

}

void KunLunRoomLayer::OpenAndAsk() {
	const RoomEvent* event = CurrentEvent();
	if (event) OpenAsking<KunLunRoomLayer>(event->askRooms);
}

KunLunRoomLayer* KunLunRoomLayer::create() { return engine::Create<KunLunRoomLayer>(); }

bool KunLunRoomLayer::init() {
	const RoomEvent* event = CurrentEvent();
	// A window made outside the three scenes still gets a title, the Kunlun one.
	return InitRooms(event ? event->title : kTextKunLun);
}

void KunLunRoomLayer::EnterRoom(int index) {
	// The list counts from 0 and the request from 1, so the first room is sent as 1.
	if (const RoomEvent* event = CurrentEvent()) event->move(index + 1);
}
