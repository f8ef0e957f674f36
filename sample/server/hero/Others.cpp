// A look at another player. Those that nobody plays own one of everything.
#include "net/Common.h"
#include "sample/server/Hero.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include "sample/server/hero/Gear.h"

namespace sample {

// Answers a request to look at another player. A hero of the server's crowd is shown through a
// made-up record, any other through his own. The made-up one is built afresh for each request and
// thrown away, so the hero in the world isn't touched.
static constexpr int kPets = 3;

// The order and width of these fields are the layout that is sent, so a value can change but none
// can be dropped or moved.
static Body ExamplePossessions() {
	Body body;
	body.Byte(1).Byte(3); // the mount and its level
	for (int value : {60, 40, 500, 10, 12, 8, 90}) body.UInt(value);
	body.Byte(kPets); // sets of armour
	for (int set = 0; set < kPets; ++set)
		for (int kind = 1; kind <= 4; ++kind) body.Byte(set + kind).Byte(2 * kind).Byte(kind).UInt(150 * kind).UInt(40 * kind);
	body.Word(5); // the medal
	for (int value : {900, 120, 0, 15, 0, 60, 0, 0, 1350}) body.UInt(value);
	body.UInt(1); // the artifact
	for (int value : {200, 90, 1200, 0, 30, 0, 0, 0, 1800}) body.UInt(value);
	body.Text("Jade gourd").Byte(1); // the wings
	return body.Byte(1).Byte(3).UInt(600).UInt(80).UInt(50).Text("Wanderer").UInt(0); // ring, title, no shape
}

// Only identity and looks are copied; Dress then fills the places, which are all empty in a new
// Hero.
static Body ExampleRecord(const Hero& person) {
	Hero shown;
	shown.id = person.id;
	shown.name = person.name;
	shown.sex = person.sex;
	shown.profession = person.profession;
	shown.level = person.level;
	Dress(shown);
	for (int place = 0; place < kPets; ++place) {
		// Pets 1 to 3 get the fighting places 0 to 2, at the person's level.
		PetData& pet = shown.pets.emplace_back(MakePet(place + 1, person.level));
		pet.state = PetData::kFight;
		pet.fightPos = place;
	}
	return HeroDetailRecord(shown, ExamplePossessions());
}

static void Describe(Hero& hero, qov_Stream& request) {
	const Hero* other = FindHero(*hero.server, request.ReadUInt());
	// The id comes before the view in the request, so the two are read in separate statements. The
	// view goes back in refusals too.
	Body body = Body().Byte(request.ReadByte()); // for which view
	if (!other) return hero.Send(Msg::kOtherPlayer, body.Byte(Result::kFailed).Text("Nobody knows that player."));
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	const bool isExample = std::find(crowd.begin(), crowd.end(), other) != crowd.end();
	hero.Send(Msg::kOtherPlayer, body.Byte(Result::kDone).Add(isExample ? ExampleRecord(*other) : HeroDetailRecord(*other)));
}

static const Answers kOthers{{Msg::kOtherPlayer, Describe}};

}
