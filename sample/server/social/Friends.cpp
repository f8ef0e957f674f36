// Friends, the blacklist, and finding players.
#include "sample/server/social/Friends.h"
#include "net/Common.h"
#include "net/social/Friends.h"
#include "sample/server/social/Teams.h"
#include <set>

namespace sample {

namespace {
// Keeps each hero's friends and blacklist and answers the requests that show, change or search
// them. The table at the end routes messages to handlers, which change the sets in the hero's
// Circle and send back a packed Body. Whoever a request names is looked up by id through Other,
// which has already answered when it returns null. The sets hold bare pointers, so whatever goes
// out or is looped over passes through ById first.
struct Circle {
	std::set<Hero*> friends, blocked;
};
}

bool IsVillager(const Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	return std::find(crowd.begin(), crowd.end(), &hero) != crowd.end();
}

bool Blocks(Hero& hero, const Hero& other) { return hero.State<Circle>().blocked.count(const_cast<Hero*>(&other)); }

// A set of pointers is ordered by address, which differs from run to run; sorting by id gives a
// steady order. The result is a copy, so a caller may change the set while looping over it.
static std::vector<Hero*> ById(const std::set<Hero*>& heroes) {
	std::vector<Hero*> sorted(heroes.begin(), heroes.end());
	std::sort(sorted.begin(), sorted.end(), [](const Hero* one, const Hero* other) { return one->id < other->id; });
	return sorted;
}

static Body Listed(const Hero& hero) {
	const int scene = hero.peer || IsVillager(hero) ? hero.scene : kNowhere;
	return Body().UInt(hero.id).Text(hero.name).Byte(hero.level).Byte(hero.profession).Byte(hero.sex).UInt(StatsOf(hero).power).Word(scene).Word(0);
}

static void TellFriends(Hero& hero) {
	const std::vector<Hero*> friends = ById(hero.State<Circle>().friends);
	Body body;
	// Counts as a row, hence the size + 1. The 23 zero bytes stand for what follows the name in
	// the other rows: three bytes, the power, two words and three more numbers.
	body.Byte(int(friends.size()) + 1).UInt(0).Text("System").Zeros(3 + 4 + 2 + 2 + 3 * 4); // the game's service comes first
	for (Hero* one : friends) body.Add(Listed(*one)).UInt(TeamOf(*one)).UInt(one->guild.id).UInt(IsVillager(*one) ? one->level * 60 : 0);
	hero.Send(Msg::kFriendList, body);
}

static void TellBlocked(Hero& hero, qov_Stream&) {
	const std::vector<Hero*> blocked = ById(hero.State<Circle>().blocked);
	Body body;
	body.Byte(int(blocked.size()));
	for (const Hero* one : blocked) body.Add(Listed(*one));
	hero.Send(Msg::kBlackList, body);
}

// Whom he names, unless it is himself or nobody: then he is told so under that message's id.
static Hero* Other(Hero& hero, qov_Stream& request, int id) {
	Hero* other = FindHero(*hero.server, request.ReadUInt());
	if (other && other != &hero) return other;
	hero.Send(id, Body().Byte(Result::kFailed).Text("There is no such player."));
	return nullptr;
}

// Friendship is mutual, and nobody is asked.
static void AddFriend(Hero& hero, qov_Stream& request) {
	// This byte comes before the id and must be consumed, or Other would read the wrong id.
	request.ReadByte();
	Hero* other = Other(hero, request, Msg::kAddFriend);
	if (!other) return;
	if (Blocks(*other, hero)) return hero.Send(Msg::kAddFriend, Body().Byte(Result::kFailed).Text(other->name + " doesn't want to."));
	// insert reports false for someone already in the set, so the test and the change are one
	// step.
	if (!hero.State<Circle>().friends.insert(other).second) return hero.Send(Msg::kAddFriend, Body().Byte(Result::kFailed).Text("You are friends already."));
	other->State<Circle>().friends.insert(&hero);
	hero.Send(Msg::kAddFriend, Body().Byte(Result::kDone));
	other->Tip(hero.name + " is your friend now.");
	TellFriends(*other);
}

static void Block(Hero& hero, qov_Stream& request) {
	Hero* other = Other(hero, request, Msg::kAddBlack);
	if (!other) return;
	hero.State<Circle>().blocked.insert(other);
	hero.Send(Msg::kAddBlack, Body().Byte(Result::kDone));
}

template <std::set<Hero*> Circle::*List> static void Remove(Hero& hero, qov_Stream& request) {
	// List picks which of the two sets this instance works on. An unknown id changes nothing, and
	// no answer is sent.
	std::set<Hero*>& list = hero.State<Circle>().*List;
	const uint32_t id = request.ReadUInt();
	for (Hero* one : ById(list))
		if (one->id == id) list.erase(one);
}

static Body Found(Hero& hero, const std::string& partOfName) {
	std::vector<Hero*> everybody = Players(*hero.server);
	for (Hero* villager : Crowd(*hero.server)) everybody.push_back(villager);
	Body rows;
	int count = 0;
	for (const Hero* one : everybody) {
		// An empty partOfName is found at position 0 of every name, which is how Recommend gets
		// everybody but the hero himself.
		if (one == &hero || one->name.find(partOfName) == std::string::npos) continue;
		rows.UInt(one->id).Byte(one->profession).Byte(one->sex).Byte(one->level).UInt(StatsOf(*one).power).Text(one->name);
		++count;
	}
	return Body().Byte(count).Add(rows);
}

static void Search(Hero& hero, qov_Stream& request) { hero.Send(Msg::kSearchPlayer, Body().Byte(SearchOp::kByName).Add(Found(hero, request.ReadString()))); }
static void Recommend(Hero& hero, qov_Stream&) { hero.Send(Msg::kSearchPlayer, Body().Byte(SearchOp::kRecommend).Byte(Result::kDone).Add(Found(hero, ""))); }

static const On<BecameVeteran> kKnowsPeople{[](Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// Needs a crowd of at least four. From five on, the blocked last villager is not one of these
	// friends.
	hero.State<Circle>().friends.insert(crowd.begin(), crowd.begin() + 4);
	hero.State<Circle>().blocked.insert(crowd.back());
}};

static const Answers kFriends{
	{Msg::kFriendList, [](Hero& hero, qov_Stream&) { TellFriends(hero); }},
	{Msg::kAddFriend, AddFriend},
	{Msg::kDeleteFriend, Remove<&Circle::friends>},
	{Msg::kBlackList, TellBlocked},
	{Msg::kAddBlack, Block},
	{Msg::kDeleteBlack, Remove<&Circle::blocked>},
	{Msg::kSearchPlayer, SearchOp::kByName, Search},
	{Msg::kSearchPlayer, SearchOp::kRecommend, Recommend},
};

}
