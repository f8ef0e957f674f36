#include "net/Replies.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Watch.h"
#include <random>

TEST_CASE("router: each message has one handler") {
	for (int id = 0; id < Replies::kIds; ++id) CHECK_MESSAGE(Replies::RowsOf(id) <= 1, id);
}

// Every handler there is, also those written after this test. Most messages begin with an operation, so each gets its turn;
// what follows are small numbers and short texts, counts as large as they come, or anything.
TEST_CASE_FIXTURE(GameTest, "router: no message from the server does harm") {
	static const int kOperations = 48, kLongest = 64;
	static const size_t kMostMemory = 16 << 20; // for one message
	std::mt19937 random(7);
	GameScene* scene = Start();
	for (bool isInGame : {false, true}) {
		if (isInGame) Game();
		for (int id = 0; id < Replies::kIds; ++id) {
			if (!Replies::RowsOf(id)) continue;
			for (int i = 0; i < 3 * kOperations; ++i) {
				std::string body(i ? random() % kLongest : 0, '\xFF');
				if (i % 3 == 1)
					for (char& c : body) c = char(random() % 4 ? 0 : random() % 4);
				if (i % 3 == 2)
					for (char& c : body) c = char(random());
				if (!body.empty()) body[0] = char(i / 3);
				Watch watch("message " + std::to_string(id) + (isInGame ? "" : " before the game"), body);
				INFO(watch.What());
				scene->DispatchNetMsg(Frame(id, body));
				CHECK(watch.Allocated() < kMostMemory);
			}
		}
	}
}
