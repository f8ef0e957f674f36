// Pets are drawn in the market. The luck goes round: every tenth is a rare one.
#include "net/Common.h"
#include "net/shop/PetDraw.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include <algorithm>

namespace sample {
namespace {

constexpr int kPlain = 1, kSingleKinds = 3; // the others cost a bell
// The numbers have to stay in a row. Kind 2 takes bell 2376 and kind 3 takes 2377, both worked out
// from the first, and RingBell tests for the whole range.
constexpr int kFirstBell = 2376, kChime = 2378;
constexpr int kPlainPrice = 10, kFreePlainDraws = 5;
constexpr int kWaits[] = {600, 24 * 3600, 72 * 3600}; // until the next free one
constexpr int kShown[] = {3, 4, 5, 6, 7, 8}, kCommon[] = {12, 17, 21, 1, 2}, kRound = 10;
constexpr size_t kMostPets = 100;

// One count of draws serves single calls, tens and bells alike, so each of them brings the rare
// pet nearer. The free times are kept by kind, less one.
struct Luck {
	int draws = 0, freeLeft = kFreePlainDraws;
	double freeAt[kSingleKinds] = {};
};

int WaitOf(Hero& hero, int kind) { return hero.server->SecondsUntil(hero.State<Luck>().freeAt[kind - 1]); }
// With 0 or 10 draws made it says 10, with 9 it says 1.
std::string UntilRare(Hero& hero) { return std::to_string(kRound - hero.State<Luck>().draws % kRound); }

// Counts first, then picks by the new number. Draw 1 gives kCommon[1], kind 17; draw 10 gives
// kShown[1], kind 4; draw 60 is back at kShown[0], kind 3.
PetData Drawn(Hero& hero) {
	const size_t draw = size_t(++hero.State<Luck>().draws);
	return TrainedPet(draw % kRound == 0 ? kShown[draw / kRound % std::size(kShown)] : kCommon[draw % std::size(kCommon)], 1);
}

void TellState(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(PetDrawOp::kState).Byte(int(std::size(kShown)));
	for (int kind : kShown) body.Add(PetRecord(TrainedPet(kind, 1)));
	body.Byte(hero.State<Luck>().freeLeft);
	for (int kind = 1; kind <= kSingleKinds; ++kind) body.UInt(WaitOf(hero, kind));
	hero.Send(Msg::kPetDraw, body.Word(kPlainPrice).Word(20).Word(90).Word(800).Text(UntilRare(hero)));
}

void DrawOne(Hero& hero, qov_Stream& request) {
	const int kind = std::clamp<int>(request.ReadByte(), 1, kSingleKinds);
	Luck& luck = hero.State<Luck>();
	Body body = Body().Byte(PetDrawOp::kDrawOne).Byte(kind);
	if (hero.pets.size() >= kMostPets) return hero.Send(Msg::kPetDraw, body.Byte(Result::kFailed).Text("You have too many pets."));
	// A plain call is free only while some of the five are left; the other kinds just have to
	// wait. A paid call leaves both the count and the waiting time alone.
	if (WaitOf(hero, kind) <= 0 && (kind != kPlain || luck.freeLeft > 0)) {
		luck.freeLeft -= kind == kPlain;
		luck.freeAt[kind - 1] = hero.server->Seconds() + kWaits[kind - 1];
	} else if (kind == kPlain ? !Pay(hero, kIngots, kPlainPrice) : !TakeItem(hero, kFirstBell + kind - 2)) {
		return hero.Send(Msg::kPetDraw, body.Byte(Result::kFailed).Text("You can't pay for this call."));
	}
	PresentPet(hero, Drawn(hero));
	hero.Send(Msg::kPetDraw, body.Byte(Result::kDone).Byte(luck.freeLeft).UInt(WaitOf(hero, kind)));
	TellState(hero, request); // only this says how many calls are left to a rare one
}

void DrawTen(Hero& hero) {
	Body body = Body().Byte(PetDrawOp::kDrawTen).Byte(0);
	// All ten have to fit before the chime is taken, so more than 90 pets is too many.
	if (hero.pets.size() + kRound > kMostPets) return hero.Send(Msg::kPetDraw, body.Byte(Result::kFailed).Text("You have too many pets."));
	if (!TakeItem(hero, kChime)) return hero.Send(Msg::kPetDraw, body.Byte(Result::kFailed).Text("You have no chime."));
	body.Byte(Result::kDone).Byte(kRound);
	for (int i = 0; i < kRound; ++i) {
		const PetData pet = Drawn(hero);
		AddPet(hero, pet);
		body.Word(pet.id).Text(pet.name).Byte(pet.Property.qualityStar).Byte(pet.petType).Byte(0).Byte(pet.Property.avoluteStar);
	}
	// Ten draws leave this number as it was. After 3 draws it is 7; the seventh pet of the ten is
	// the rare one, and at 13 draws it is 7 again.
	hero.Send(Msg::kPetDraw, body.Text(UntilRare(hero)));
}

void TellRules(Hero& hero, qov_Stream&) {
	hero.Send(Msg::kPetDraw, Body().Byte(PetDrawOp::kRules).Text("Each call brings a pet.\nFrom time to time one is free;\nthe others cost a bell.\nEvery tenth pet is a rare one."));
}

const Answers kDraws{
	{Msg::kPetDraw, PetDrawOp::kState, TellState},
	{Msg::kPetDraw, PetDrawOp::kDrawOne, DrawOne},
	{Msg::kPetDraw, PetDrawOp::kDrawTen, [](Hero& hero, qov_Stream&) { DrawTen(hero); }},
	{Msg::kPetDraw, PetDrawOp::kRules, TellRules},
};

const On<BecameVeteran> kChimes{[](Hero& hero) { GiveItem(hero, kChime, 2); }};

}

// True means that the item was a bell, even if no pet came of it. DrawTen makes its own tests and
// takes the chime itself, so it isn't taken here as well.
bool RingBell(Hero& hero, int bell) {
	if (bell < kFirstBell || bell > kChime) return false;
	if (bell == kChime)
		DrawTen(hero);
	else if (hero.pets.size() >= kMostPets)
		hero.Tip("You have too many pets.");
	else if (TakeItem(hero, bell))
		PresentPet(hero, Drawn(hero));
	return true;
}

}
