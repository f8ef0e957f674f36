// A veteran's main screen, with menu, tracker and chat strip, over the busy village: what a frame costs without the GPU.
#include "bench/Allocations.h"
#include "bench/Crowd.h"
#include "bench/Measure.h"
#include "engine/Director.h"
#include "engine/draw/Renderer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "shell/link/Messages.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <cstdio>

using namespace engine;

static const int kFrames = 2400; // a minute

// The server stands still meanwhile: `happen` is all that the game is told.
template <class Happen> static void Measure(const char* name, Happen happen) {
	std::vector<double> times;
	times.reserve(kFrames);
	int allocating = 0, draws = 0;
	for (int frame = 0; frame < kFrames; ++frame) {
		happen(frame);
		const int64_t allocated = allocations();
		const double began = Microseconds();
		director().step(director().frameInterval());
		times.push_back(Microseconds() - began);
		allocating += allocations() != allocated;
		draws = std::max(draws, renderer().drawCalls());
		while (NetMsgMgr::extractSendMsg()) continue;
	}
	std::printf("%-24s %9.1f %9.1f %10d %10d of %d\n", name, Median(times), Quantile(times, 0.99), draws, allocating, kFrames);
}

TEST_CASE_FIXTURE(GameTest, "measure") {
	PlayVeteran();
	REQUIRE((FindWindow<GameMenu>() && FindWindow<TaskTrackLayer>() && FindWindow<ChatMiniShowLayer>()));
	for (int index = 0; index < Crowd::kPlayers; ++index) Reply(Msg::kPlayerInOut, Crowd::Arrival(index));
	director().setDrawing(true);
	Step(Crowd::kFramesToAppear * director().frameInterval());

	qov_hero* hero = FindWindow<GameMap>()->GetHeroNode();
	const auto walk = [&](int frame) {
		NetMsgMgr::addRecvMsg(Frame(Msg::kMove, Crowd::Move(frame).Bytes()));
		if (frame % 40 == 0) hero->SetDirection({frame % 80 ? 1.f : -1.f, 0}); // the player runs to and fro
	};
	std::printf("%-24s %9s %9s %10s %18s\n", "main screen", "median us", "99% us", "most draws", "frames allocating");
	Measure("all stand", [](int) {});
	Measure("all begin to walk", walk); // what is loaded once comes now
	Measure("all walk", walk);
}
