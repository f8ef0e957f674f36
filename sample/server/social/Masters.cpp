// Masters and apprentices. The other side is always one of the crowd: Wen finds the young a master, and a veteran somebody to teach.
#include "net/Common.h"
#include "net/Relations.h"
#include "sample/server/Npcs.h"
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include <algorithm>

namespace sample {
namespace {

// Keeps a Relation in each hero's state, with the hero himself as either the master or the pupil.
// Wen's Offer only asks; AnswerOffer fills the relation, Part takes a pupil out, and both finish
// with Tell, which sends the list anew. An empty list of pupils stands for having no relation, and
// the functions test that rather than the master.
constexpr int kBondCoins = 500;
constexpr int kFirstLevel = 28, kGraduationLevel = 40; // of an apprentice

// Both sides are pointers to heroes that it doesn't own, and one of them is the hero who has this
// state.
struct Relation {
	const Hero* master = nullptr;
	std::vector<const Hero*> pupils;
	bool showsTitle = false, isBondClaimed = false;
};

// Leaves out the id, which Tell writes in front of it.
Body Person(const Hero& hero) { return Body().Text(hero.name).Byte(hero.profession).Byte(hero.sex).Byte(hero.level); }

void Tell(Hero& hero) {
	const Relation& relation = hero.State<Relation>();
	Body body = Body().Byte(ShiTuOp::kList).Byte(hero.isVeteran).UInt(300).UInt(hero.isVeteran ? 120 : 0);
	// A zero stands where the master's id would be and ends the message. It also guards the next
	// line, since master is null until an offer is accepted.
	if (relation.pupils.empty()) return hero.Send(Msg::kShiTu, body.UInt(0));
	body.UInt(relation.master->id).Add(Person(*relation.master)).Byte(int(relation.pupils.size()));
	// The first byte is the pupil's stage, one for each 20 levels and at most 3; the last numbers
	// are his progress in it. Level 28 gives stage 1 and 8 of 20.
	for (const Hero* pupil : relation.pupils) body.Byte(std::min(pupil->level / 20, 3)).UInt(pupil->id).Add(Person(*pupil)).UInt(20).UInt(pupil->level % 20).Byte(relation.showsTitle);
	hero.Send(Msg::kShiTu, body);
}

// Decides the hero's side: from level 40 he is offered a pupil, below it a master.
bool Teaches(const Hero& hero) { return hero.level >= kGraduationLevel; }

void Offer(Hero& hero) {
	if (!hero.State<Relation>().pupils.empty()) return Say(hero, "You have your company already.\nYour friends' window shows it.");
	if (IsTooYoung(hero, kFirstLevel)) return;
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// A teacher is offered the first of the crowd, a learner the last. AnswerOffer picks by the
	// same rule, so the name asked about is the one he gets.
	if (Teaches(hero)) return hero.Send(Msg::kShiTu, Body().Byte(ShiTuOp::kAskMaster).Text(crowd.front()->name + " wants to learn from you.\nWill you be a master?"));
	hero.Send(Msg::kShiTu, Body().Byte(ShiTuOp::kAskApprentice).Text(crowd.back()->name + " would teach you.\nWill you be an apprentice?"));
}

void AnswerOffer(Hero& hero, qov_Stream& request) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// The empty list is required again here, so a repeated acceptance can't replace a relation
	// that exists.
	const bool accepts = request.ReadByte() == Consent::kAccept && hero.State<Relation>().pupils.empty();
	// Replaces the whole record, so the title and the bond's claim start afresh. At level 45 the
	// hero is the master and the first of the crowd his pupil; at 30 the last of the crowd is the
	// master and he the only pupil.
	if (accepts) hero.State<Relation>() = Teaches(hero) ? Relation{&hero, {crowd.front()}} : Relation{crowd.back(), {&hero}};
	const char* const outcome = Teaches(hero) ? "You have an apprentice now." : "You have a master now.";
	hero.Send(Msg::kShiTu, Body().Byte(ShiTuOp::kAnswer).Byte(accepts).Byte(Result::kDone).Text(accepts ? outcome : "Another time."));
	Tell(hero);
}

// Serves three ops. Dismissing reads the pupil's id from the request and sends it back; leaving
// and graduating use the hero's own id and read nothing.
template <int Op> void Part(Hero& hero, qov_Stream& request) {
	const uint32_t id = Op == ShiTuOp::kDismiss ? request.ReadUInt() : hero.id;
	std::vector<const Hero*>& pupils = hero.State<Relation>().pupils;
	// The master stays set even when the list becomes empty; Tell looks at the list first and so
	// ignores him.
	pupils.erase(std::remove_if(pupils.begin(), pupils.end(), [=](const Hero* pupil) { return pupil->id == id; }), pupils.end());
	Body body = Body().Byte(Op);
	if (Op == ShiTuOp::kDismiss) body.UInt(id);
	hero.Send(Msg::kShiTu, body.Byte(Result::kDone).Text("Your ways part."));
	Tell(hero);
}

void ListTasks(Hero& hero, qov_Stream& request) {
	static const char* const kTasks[][2] = {{"By word of mouth", "Ask your master daily."}, {"Trials", "One for each stage."}, {"Share alike", "The master earns a part."},
		{"Bluer than indigo", "Outgrow your master."}, {"The golden bond", "Spend time together."}};
	// The id is read only to be sent back; the list is the same for everyone.
	Body body = Body().Byte(ShiTuOp::kTasks).UInt(request.ReadUInt()).Byte(Result::kDone).Byte(int(std::size(kTasks)));
	// The second and the fifth task carry 2 as their last byte, the others 1.
	for (int i = 0; i < int(std::size(kTasks)); ++i) body.Byte(i + 1).Text(kTasks[i][0]).Text(kTasks[i][1]).Byte(i == 1 || i == 4 ? 2 : 1);
	hero.Send(Msg::kShiTu, body);
}

void ListTrials(Hero& hero, qov_Stream& request) {
	// The 4 must match the pairs of text and byte below.
	Body body = Body().Byte(ShiTuOp::kTrial).UInt(request.ReadUInt()).Byte(Result::kDone).Byte(4);
	hero.Send(Msg::kShiTu, body.Text("Win a battle together.").Byte(1).Text("Clear a dungeon together.").Byte(0).Text("Climb ten floors of the tower.").Byte(0).Text("Beat your master.").Byte(0));
}

void ListBond(Hero& hero, qov_Stream& request) {
	constexpr int kGoals = 7;
	Body body = Body().Byte(ShiTuOp::kBond).UInt(request.ReadUInt()).Byte(Result::kDone).UInt(7500).Byte(kGoals);
	// Hours 1 and 2 are marked with 1, hours 3 to 7 with 0.
	for (int hours = 1; hours <= kGoals; ++hours) body.Text("Hour " + std::to_string(hours)).Byte(hours <= 2);
	hero.Send(Msg::kShiTu, body.Byte(0));
}

void ClaimBond(Hero& hero, qov_Stream& request) {
	// The exchange marks the claim and tells whether it is the first, so the coins are paid once
	// for a relation.
	const bool isGiven = !std::exchange(hero.State<Relation>().isBondClaimed, true);
	if (isGiven) Give(hero, kCoins, kBondCoins);
	hero.Send(Msg::kShiTu, Body().Byte(ShiTuOp::kClaimBond).UInt(request.ReadUInt()).Byte(isGiven).Text(isGiven ? "The bond pays." : "You have had it."));
}

void ShowTitle(Hero& hero, qov_Stream& request) {
	// Stores the choice and keeps a copy for the answer; any byte but 1 hides the title.
	const bool shows = hero.State<Relation>().showsTitle = request.ReadByte() == 1;
	hero.Send(Msg::kShiTu, Body().Byte(ShiTuOp::kShowName).Byte(shows).Byte(Result::kDone).Text(shows ? "All see whose apprentice you are." : "The title is hidden."));
}

// Ties the ops to their handlers; dismissing, leaving and graduating are three forms of Part.
const Answers kMasters{
	{Msg::kShiTu, ShiTuOp::kList, [](Hero& hero, qov_Stream&) { Tell(hero); }},
	{Msg::kShiTu, ShiTuOp::kAnswer, AnswerOffer},
	{Msg::kShiTu, ShiTuOp::kDismiss, Part<ShiTuOp::kDismiss>},
	{Msg::kShiTu, ShiTuOp::kLeave, Part<ShiTuOp::kLeave>},
	{Msg::kShiTu, ShiTuOp::kGraduate, Part<ShiTuOp::kGraduate>},
	{Msg::kShiTu, ShiTuOp::kTasks, ListTasks},
	{Msg::kShiTu, ShiTuOp::kTrial, ListTrials},
	{Msg::kShiTu, ShiTuOp::kBond, ListBond},
	{Msg::kShiTu, ShiTuOp::kClaimBond, ClaimBond},
	{Msg::kShiTu, ShiTuOp::kShowName, ShowTitle},
};
// Puts Offer behind Wen's first choice; the second has no handler.
const Npcs kWen{{131, 1, 1620, 900, 1, "Master Wen", "Nobody learns alone.", {{"Find me company.", Offer}, {"I will try."}}}};

}
}
