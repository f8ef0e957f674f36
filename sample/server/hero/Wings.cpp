// Wings: one pair, which every hero has from its level on. Raising and earning others is asked only by the real game's scripts.
#include "sample/server/hero/Wings.h"
#include "data/records/ChiBang.h"
#include "net/Common.h"
#include "net/hero/Wings.h"
#include "sample/server/Hero.h"
#include "sample/server/Server.h"

namespace sample {

static constexpr int kCraneWings = 1, kOpeningLevel = 35, kTopLevel = 10;
static constexpr int kPower = 1035;

namespace {
struct Back {
	int wings = 0;
};
}

int WornWings(Hero& hero) { return hero.State<Back>().wings; }

static bool OwnsWings(const Hero& hero) { return hero.level >= kOpeningLevel; }

// Attack, defence, life, speed and dodge; the other five are 0.
static Body Values() { return Body().UInt(120).UInt(60).UInt(900).UInt(80).UInt(15).Zeros(5 * 4); }

static void Catalogue(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(WingsOp::kCatalogue).Byte(kTopLevel).Byte(1);
	body.Byte(kCraneWings).Text("Crane wings").Text("The first that an immortal grows.").Byte(0).UInt(0).UInt(0); // they have no price
	hero.Send(Msg::kWings, body.Add(Values()).UInt(kPower));
}

static void State(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(WingsOp::kState).Byte(WornWings(hero) ? 0 : ChiBangOtherInfo::kNone);
	body.Byte(0).Byte(0).UInt(0); // never raised
	if (!OwnsWings(hero)) return hero.Send(Msg::kWings, body.Byte(0).Zeros(11 * 4));
	hero.Send(Msg::kWings, body.Byte(1).Byte(kCraneWings).Add(Values()).UInt(kPower).Add(Values()));
}

static void Wear(Hero& hero, qov_Stream& request) {
	const int id = request.ReadByte();
	hero.State<Back>().wings = id == kCraneWings && OwnsWings(hero) ? id : 0;
	const bool isDone = WornWings(hero) != 0 || id == ChiBangOtherInfo::kNone;
	hero.Send(Msg::kWings, Body().Byte(WingsOp::kWear).Byte(id).Byte(isDone ? Result::kDone : Result::kFailed).Text(isDone ? "" : "They aren't yours."));
}

static void PreviewUpgrade(Hero& hero, qov_Stream&) { hero.Send(Msg::kWings, Body().Byte(WingsOp::kUpgradePreview).Byte(0)); } // none

static const Answers kWings{
	{Msg::kWings, WingsOp::kCatalogue, Catalogue},
	{Msg::kWings, WingsOp::kState, State},
	{Msg::kWings, WingsOp::kWear, Wear},
	{Msg::kWings, WingsOp::kUpgradePreview, PreviewUpgrade},
};

}
