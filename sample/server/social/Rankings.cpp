// The players and the crowd, ranked. Where the sample keeps no such number, the level stands in for it.
#include "net/social/Flowers.h"
#include "net/social/Guild.h"
#include "net/social/Rank.h"
#include "sample/server/World.h"

namespace sample {

// The one measure for both sorting and showing: TellRanking orders by it, and AddRow writes it
// into the rows of all kinds but kLevel, which sends the level itself.
static int64_t Score(const Hero& hero, int kind) {
	switch (kind) {
	case RankKind::kLevel: return hero.level;
	case RankKind::kPower: return StatsOf(hero).power;
	// A hero of level 10 with 500 coins scores 500 + 7000 = 7500.
	case RankKind::kWealth: return Amount(hero, kCoins) + hero.level * 700;
	case RankKind::kGuilds:
	// Whole division: levels 1 to 11 give 1, level 24 gives 1 + 2 = 3.
	case RankKind::kHomes: return 1 + hero.level / 12;
	}
	// Kinds without a case of their own end here, kPets among them.
	return hero.level * (30 + kind);
}

// After id and name, each kind has its own layout, so the order of the calls in a case is the
// order of the fields in the message.
static void AddRow(Body& body, const Hero& hero, int kind) {
	const int64_t score = Score(hero, kind);
	const int vip = hero.vipLevel;
	body.UInt(hero.id).Text(hero.name);
	switch (kind) {
	case RankKind::kLevel: body.Byte(hero.level).Byte(hero.profession).Text(hero.guild.name).Byte(vip); break;
	case RankKind::kPower:
	case RankKind::kWealth: body.Byte(hero.profession).Text(hero.guild.name).UInt(score).Byte(vip); break;
	case RankKind::kPets: body.Byte(1 + hero.level / 20).UInt(hero.level).UInt(score).Byte(vip); break;
	case RankKind::kGuilds: body.Byte(int(score)).Text(hero.guild.post == GuildPost::kLeader ? hero.guild.name : hero.name + "'s band").UInt(0); break;
	case RankKind::kHomes: body.Text("Cottage").Byte(int(score)); break;
	default: body.Byte(hero.profession).UInt(score);
	}
}

static void TellRanking(Hero& hero, qov_Stream& request) {
	const int kind = request.ReadByte();
	std::vector<Hero*> ranked = Players(*hero.server);
	for (Hero* villager : Crowd(*hero.server)) ranked.push_back(villager);
	// Highest score first. The sort is stable, so at equal scores players stay ahead of the crowd,
	// as they were put in first.
	std::stable_sort(ranked.begin(), ranked.end(), [=](const Hero* one, const Hero* other) { return Score(*one, kind) > Score(*other, kind); });
	Body body = Body().Byte(kind).Byte(int(ranked.size()));
	for (const Hero* one : ranked) AddRow(body, *one, kind);
	hero.Send(Msg::kRankList, body);
}

// Only the crowd has got any.
static void TellFlowers(Hero& hero, qov_Stream&) {
	constexpr int kUnranked = -1, kTitled = 3;
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	const int count = int(crowd.size());
	Body body = Body().Byte(FlowerOp::kRanking).UInt(kUnranked).UInt(hero.id).Text(hero.name).UInt(0).UInt(0).Byte(count);
	for (int rank = 0; rank < count; ++rank) {
		const Hero& one = *crowd[size_t(rank)];
		// With a crowd of five, the first gets 99 * 5 = 495 and the last 99. Ranks 0 to 2 carry
		// the titles 1 to 3, later ones 0.
		body.UInt(rank).UInt(one.id).Text(one.name).UInt(99 * (count - rank)).UInt(rank < kTitled ? rank + 1 : 0);
	}
	hero.Send(Msg::kFlowers, body);
}

static const Answers kRankings{{Msg::kRankList, TellRanking}, {Msg::kFlowers, FlowerOp::kRanking, TellFlowers}};

}
