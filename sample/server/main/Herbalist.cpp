// Herbalist Yun has a basket to collect from, and a tale that is played as a cutscene.
#include "net/main/NpcTalk.h"
#include "sample/server/Npcs.h"
#include <iterator>
#include <utility>

namespace sample {

// Offers a talk with two choices: collecting herbs and hearing a tale. Collect marks the visit and
// starts the collecting, and Reward pays when the Collected event arrives while the mark is set;
// kStopCollect clears it. TellTale needs no state and sends its script in one message.
static constexpr int kHerbalist = 124, kHerb = 611, kGathering = 1, kSeconds = 3;
static constexpr int kTale = 20;

namespace {
struct Visit {
	bool isCollecting = false;
};
}

static void Collect(Hero& hero) {
	hero.State<Visit>().isCollecting = true;
	hero.Send(Msg::kNpcTalk, Body().Byte(NpcOp::kCollect).Byte(kGathering).Word(kHerbalist).Word(kHerbalist).UInt(kSeconds));
}

static void Reward(Hero& hero, int npc) {
	// The NPC is compared first, so that collecting elsewhere leaves the mark alone. The exchange
	// clears it as it reads it, so one collecting pays once.
	if (npc != kHerbalist || !std::exchange(hero.State<Visit>().isCollecting, false)) return;
	hero.Tip(GiveItem(hero, kHerb) ? "Among the herbs lies something for you." : "Your bag is full.");
}

static void TellTale(Hero& hero) {
	static const char* const kSteps[] = {
		"3:1280:768",
		"4:0:300:220",
		"4:124:130:260",
		"1:124:Once a wolf came into\nthe village.",
		"2:UI/plot_spark:700:300:4",
		"4:10001:700:240",
		"1:124:There it is again!",
		"6:400:200",
		"5:UI/finger:700:280:1:0",
		"1:0:A tap on its nose will\nsend it home.",
		"7:700:380:200:200",
		"8:1:900:480",
		"5:UI/finger:0:0:1:1",
		"1:124:And so it was.",
	};
	// The script begins with its number and the count of steps, and each step ends in a bar:
	// "20|14|3:1280:768|" and so on. Taking the count from the table keeps the two in agreement.
	std::string script = std::to_string(kTale) + "|" + std::to_string(std::size(kSteps)) + "|";
	for (const char* step : kSteps) script += std::string(step) + "|";
	hero.Send(Msg::kCutscene, Body().Text(script));
}

static const Npcs kYun{
	{kHerbalist, 1, 1290, 620, 3, "Herbalist Yun", "Will you help me sort my basket?\nOr would you rather hear a tale?", {{"I'll help.", Collect}, {"A tale, please.", TellTale}, {"Neither."}}},
};

static const On<Collected> kHears{Reward};

static const Answers kAnswers{
	{Msg::kStopCollect, [](Hero& hero, qov_Stream&) { hero.State<Visit>().isCollecting = false; }},
};

}
