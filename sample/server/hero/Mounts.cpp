// Mounts. Their window belongs to the game's scripts, so only the lists and riding are answered. A veteran owns the first.
#include "net/hero/Mounts.h"
#include "net/Common.h"
#include "sample/server/Server.h"
#include <iterator>

namespace sample {

namespace {

// Answers the lists of mounts and the wish to ride or get off. Ownership isn't stored but follows
// from Owns, so the only state is whether the hero rides. Values and speed are computed from the
// mount's id, and the lists and the riding answer use the same formulas.
constexpr int kOnFoot = 255, kFirstMount = 1;
constexpr const char* kDescriptions[] = {"A patient horse.", "A swift horse.", "Slow, but safe."}; // by the id less 1

struct Stable {
	bool isRiding = false;
};

// Mount 1 has 300, mount 3 has 340.
int SpeedOf(int mount) { return 280 + 20 * mount; }
Body ValuesOf(int mount) { return Body().UInt(10 * mount).UInt(5 * mount).UInt(100 * mount).UInt(SpeedOf(mount)); }
bool Owns(const Hero& hero, int mount) { return hero.isVeteran && mount == kFirstMount; }

void ListOwned(Hero& hero, qov_Stream&) {
	const bool hasOne = Owns(hero, kFirstMount);
	Body body = Body().Byte(MountOp::kList).Byte(hasOne);
	// The record follows only if the count before it is 1.
	if (hasOne) body.Byte(kFirstMount).UInt(0).Add(ValuesOf(kFirstMount));
	hero.Send(Msg::kMount, body.Byte(hero.State<Stable>().isRiding ? 0 : kOnFoot).Zeros(1 + 1 + 3 * 4)); // it isn't strengthened
}

void ListAll(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(MountOp::kCatalogue).Byte(int(std::size(kDescriptions)));
	// Ids count from 1 in step with the descriptions, so the order of that table decides which
	// text a mount gets.
	int mount = 0;
	for (const char* description : kDescriptions) {
		++mount;
		body.Byte(mount).Text(description).Zeros(1 + 4 + 4).Add(ValuesOf(mount)).Byte(Owns(hero, mount)); // none is for sale
	}
	hero.Send(Msg::kMount, body);
}

void Ride(Hero& hero, qov_Stream& request) {
	const int mount = request.ReadByte();
	Body body = Body().Byte(MountOp::kRide).Byte(mount);
	// Owns refuses kOnFoot, so a request to get off clears the flag here and still gets kDone
	// below.
	hero.State<Stable>().isRiding = Owns(hero, mount);
	if (mount != kOnFoot && !Owns(hero, mount)) return hero.Send(Msg::kMount, body.Byte(Result::kFailed).Text("That mount isn't yours."));
	hero.Send(Msg::kMount, body.Byte(Result::kDone).UInt(SpeedOf(kFirstMount)));
}

const Answers kMounts{
	{Msg::kMount, MountOp::kList, ListOwned},
	{Msg::kMount, MountOp::kCatalogue, ListAll},
	{Msg::kMount, MountOp::kRide, Ride},
};

}

}
