// A friendly bout with somebody nearby. Villagers are always ready for one.
#include "net/battle/Duels.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"
#include "sample/server/social/Friends.h"

namespace sample {

static void Spar(Hero& hero, qov_Stream& request) {
	request.ReadByte(); // always 1
	const Hero* other = FindHero(*hero.server, request.ReadUInt());
	if (!other || !IsVillager(*other)) return hero.Tip("Only villagers spar here.");
	if (!StartBattle(hero, {{FighterOf(*other)}, "A friendly bout"})) hero.Tip("One fight at a time!");
}

static const Answers kSparring{{Msg::kMatch, MatchOp::kChallenge, Spar}};

}
