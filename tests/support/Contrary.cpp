/*
 * Bends what the sample server sends before the game gets it, so that tests meet orders, silences
 * and numbers that the sample alone wouldn't produce. A table names each liberty and pairs it with
 * a function that changes one batch of messages; m_taken holds one flag for each row.
 * Contrary::Bend wraps a batch in a Wire, lets the taken rows change it in table order, passes
 * their requests on to the server and returns what is due. Messages held back wait in m_late from
 * one call to the next. Ignores and Takes answer for the liberties that can't be had by changing
 * messages.
 */
#include "tests/support/Contrary.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "net/activity/Arena.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/Escort.h"
#include "net/battle/Battle.h"
#include "net/battle/Dungeon.h"
#include "net/battle/PetDungeon.h"
#include "net/pet/PetGems.h"
#include "net/pet/PetOperations.h"
#include "net/social/Guild.h"
#include "net/social/Manor.h"
#include "net/social/Marriage.h"
#include "net/social/Team.h"
#include "shell/link/Messages.h"
#include "tests/support/Body.h"
#include "tests/support/Environment.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"
#include <algorithm>
#include <cstdlib>
#include <iterator>

namespace {

using Messages = Contrary::Messages;
using Wire = Contrary::Wire;
using Bend = std::function<void(Wire& wire)>;

constexpr size_t kHeader = 4; // length of the body, id

// Messages with that id whose bodies begin so.
struct Kind {
	int id;
	// First bytes of the body, usually the operation and sometimes its result. Left empty, it
	// matches each message with the id.
	std::vector<int> start{};

	// The size is checked first because std::equal reads as many bytes as start has. The cast
	// matters for values above 127, which a signed char would turn negative.
	bool Is(const qov_NetMsg& message) const {
		if (IdOf(message) != id || message.bytes.size() < kHeader + start.size()) return false;
		return std::equal(start.begin(), start.end(), message.bytes.begin() + kHeader, [](int wanted, char byte) { return uint8_t(byte) == wanted; });
	}
};

// ---- Order

bool IsAny(const std::vector<Kind>& kinds, const qov_NetMsg& message) {
	return std::any_of(kinds.begin(), kinds.end(), [&](const Kind& kind) { return kind.Is(message); });
}

// A message comes before the last of the others, behind which the sample sends it.
Bend Overtakes(const Kind& fast, const std::vector<Kind>& slow) {
	// Kinds are captured by value, since the bend is kept in the table long after the arguments
	// are gone. With the order slow, x, fast the rotation gives fast, slow, x. Forgetting the
	// passed message afterwards keeps a second fast one from jumping over the first. The size
	// doesn't change, so the iterators stay valid.
	return [=](Wire& wire) {
		auto passed = wire.messages.end();
		for (auto message = wire.messages.begin(); message != wire.messages.end(); ++message) {
			if (IsAny(slow, *message)) passed = message;
			if (!fast.Is(*message) || passed == wire.messages.end()) continue;
			std::rotate(passed, message, message + 1);
			passed = wire.messages.end();
		}
	};
}

// All of a kind come first, or last.
Bend First(const Kind& kind) {
	// The partition is stable: apart from the move to the front, messages keep their order among
	// themselves.
	return [=](Wire& wire) { std::stable_partition(wire.messages.begin(), wire.messages.end(), [&](const qov_NetMsg& message) { return kind.Is(message); }); };
}
Bend Last(const Kind& kind) {
	return [=](Wire& wire) { std::stable_partition(wire.messages.begin(), wire.messages.end(), [&](const qov_NetMsg& message) { return !kind.Is(message); }); };
}

Bend Late(const Kind& kind, float seconds) {
	return [=](Wire& wire) {
		// Gathers the messages to be held back at the end, in their order, so that they can be
		// moved out and their emptied shells erased in one piece. Without the erase the game would
		// get messages with no bytes.
		const auto late = std::stable_partition(wire.messages.begin(), wire.messages.end(), [&](const qov_NetMsg& message) { return !kind.Is(message); });
		for (auto message = late; message != wire.messages.end(); ++message) wire.late.emplace_back(seconds, std::move(*message));
		wire.messages.erase(late, wire.messages.end());
	};
}

// ---- Silence and repetition

Bend Never(const std::vector<Kind>& kinds) {
	return [=](Wire& wire) {
		wire.messages.erase(std::remove_if(wire.messages.begin(), wire.messages.end(), [&](const qov_NetMsg& message) { return IsAny(kinds, message); }), wire.messages.end());
	};
}

Bend Twice(const std::vector<Kind>& kinds) {
	return [=](Wire& wire) {
		Messages all;
		// The copy comes directly behind its original, not after the whole batch.
		for (const qov_NetMsg& message : wire.messages) all.insert(all.end(), IsAny(kinds, message) ? 2 : 1, message);
		wire.messages = std::move(all);
	};
}

// Behind a message others come unasked.
Bend Besides(const Kind& kind, const Messages& others) {
	// Goes by index because inserting may move the whole vector. The inserted messages are visited
	// too, so none of the others may match the kind, or the loop would never end.
	return [=](Wire& wire) {
		for (size_t i = 0; i < wire.messages.size(); ++i)
			if (kind.Is(wire.messages[i])) wire.messages.insert(wire.messages.begin() + std::ptrdiff_t(i) + 1, others.begin(), others.end());
	};
}

// In place of a message comes what answers a request.
Bend Instead(const Kind& kind, qov_NetMsg (*request)(const qov_NetMsg& message)) {
	// The requests are made before the messages they are made from are erased. Their answers
	// aren't part of this batch: Contrary::Bend only appends the requests to the server's input.
	return [=](Wire& wire) {
		for (const qov_NetMsg& message : wire.messages)
			if (kind.Is(message)) wire.requests.push_back(request(message));
		Never({kind})(wire);
	};
}

// ---- Numbers

// Where a number stands: behind these fields. A digit is a field's width, t a text.
struct Place {
	// With before "24" the number stands 2 + 4 = 6 bytes behind the kind's first bytes; with "tt"
	// it stands behind two texts of whatever length.
	Kind kind;
	const char* before;
	int width;
};

// The stream serves only to find the place; the bytes are written into the message itself. For a
// sweep's info with "2112" it skips 4 bytes of header, 1 of operation and 2 + 1 + 1 + 2 of fields,
// so the number starts at byte 11. If the body ends earlier, Left is 0 and nothing is written.
void Write(int number, const Place& place, qov_NetMsg& message) {
	qov_Stream body;
	body.CreateReadStreamFromBuf(message.bytes.data(), uint32_t(message.bytes.size()), false);
	for (size_t i = 0; i < kHeader + place.kind.start.size(); ++i) body.ReadByte();
	for (const char* field = place.before; *field; ++field) {
		if (*field == 't') body.ReadString();
		// The letter t has to be excluded here, as its distance from '0' would pass for a width.
		for (int width = *field - '0'; *field != 't' && width > 0; --width) body.ReadByte();
	}
	const size_t at = message.bytes.size() - body.Left();
	// Low byte first. Widths go up to 8, and shifting a 32-bit number that far is undefined, hence
	// the 64 bits; the sign is carried along, so -1 fills each byte with FF.
	for (int i = 0; i < std::min(place.width, int(body.Left())); ++i) message.bytes[at + size_t(i)] = char(int64_t(number) >> (8 * i));
}

// Each place is tried on each message, so one message may get several numbers: a mine's step has
// two places in kUnread.
Bend Says(int number, const std::vector<Place>& places) {
	return [=](Wire& wire) {
		for (qov_NetMsg& message : wire.messages)
			for (const Place& place : places)
				if (place.kind.Is(message)) Write(number, place, message);
	};
}

// Used with 0 and with -1, so a field belongs here only if the game gets along with both. Widths
// of 3 or 5 are fine, since Write fills bytes and doesn't care where one field ends and the next
// begins.
const std::vector<Place> kUnread{
	{{Msg::kBattleStart}, "", 4},
	{{Msg::kBattleEnd}, "", 4},
	{{Msg::kItemTip}, "1", 1},
	{{Msg::kBagExtend}, "", 1},
	{{Msg::kFingerGuess}, "", 1},
	{{Msg::kLearnSkill}, "", 1},
	{{Msg::kNpcTalk, {1}}, "tt", 1},
	{{Msg::kPet, {PetOp::kLock}}, "", 1},
	{{Msg::kPet, {PetOp::kEvolvePreview}}, "", 1},
	{{Msg::kPet, {PetOp::kUpgradePreview}}, "", 1},
	{{Msg::kPet, {PetOp::kHuanHua}}, "", 1},
	{{Msg::kPet, {PetOp::kRandomSkill}}, "", 3},
	{{Msg::kPetGems, {GemOp::kSet}}, "", 1},
	{{Msg::kPetGems, {GemOp::kTakeOut}}, "", 1},
	{{Msg::kPetGems, {GemOp::kUpgrade}}, "", 1},
	{{Msg::kPetDungeon, {PetDungeonOp::kEnter}}, "", 1},
	{{Msg::kPetDungeon, {PetDungeonOp::kSweep}}, "", 2},
	{{Msg::kDungeon, {DungeonOp::kSweepInfo}}, "2112", 2},
	{{Msg::kDungeon, {DungeonOp::kRevive}}, "", 1},
	{{Msg::kDungeon, {DungeonOp::kClearCooldown}}, "", 2},
	{{Msg::kEscort, {EscortOp::kConfirmFight}}, "", 4},
	{{Msg::kEscort, {EscortOp::kFight}}, "", 4},
	{{Msg::kEscort, {EscortOp::kConfirmGoldFight}}, "", 4},
	{{Msg::kEscort, {EscortOp::kGoldFight}}, "", 4},
	{{Msg::kEscort, {EscortOp::kMineStep}}, "", 2},
	{{Msg::kEscort, {EscortOp::kMineStep}}, "24", 8},
	{{Msg::kArena, {ArenaOp::kOpen}}, "", 1},
	{{Msg::kMarriage, {MarriageOp::kWeddingTimes}}, "", 2},
	{{Msg::kMarriage, {MarriageOp::kBook}}, "", 5},
	{{Msg::kMarriage, {MarriageOp::kAnswerApplication}}, "4", 1},
	{{Msg::kMarriage, {MarriageOp::kParadeEnd}}, "", 8},
	{{Msg::kManor, {ManorOp::kCell}}, "", 4},
	{{Msg::kManor, {ManorOp::kSow}}, "", 4},
	{{Msg::kManor, {ManorOp::kCellChanged}}, "", 4},
	{{Msg::kManor, {ManorOp::kCellSown}}, "", 4},
	{{Msg::kManor, {ManorOp::kFireChanged}}, "", 4},
	{{Msg::kManor, {ManorOp::kPray}}, "", 4},
	{{Msg::kManor, {ManorOp::kCanRobTree}}, "", 4},
	{{Msg::kManor, {ManorOp::kRobTree}}, "", 5},
	{{Msg::kManor, {ManorOp::kWater}}, "", 5},
	{{Msg::kManor, {ManorOp::kHarvest}}, "", 5},
	{{Msg::kManor, {ManorOp::kLightFire}}, "", 5},
};

// Shared by the liberty that moves formations ahead of these messages and the one that drops them.
// It has to stand above kLiberties, whose rows copy it when they are initialized.
const std::vector<Kind> kPetsLeave{{Msg::kPet, {PetOp::kLost}}, {Msg::kPet, {PetOp::kEvolve}}, {Msg::kPet, {PetOp::kHuanHua}}, {Msg::kPet, {PetOp::kXiLian, PetXiLianStep::kRefine}}};

// ---- What the server does besides

bool Has(const Wire& wire, const Kind& kind) {
	return std::any_of(wire.messages.begin(), wire.messages.end(), [&](const qov_NetMsg& message) { return kind.Is(message); });
}

// It goes on with the battle that the game shows, where the sample begins it anew.
void GoOn(Wire& wire) {
	// Static, so that the lambda below can return it without a capture: Instead takes a plain
	// function pointer.
	static const qov_NetMsg kPlayOn = Frame(Msg::kBattleRound, Body().Byte(BattleAct::kAuto).Zeros(11).Bytes());
	const auto start = std::find_if(wire.messages.begin(), wire.messages.end(), [](const qov_NetMsg& message) { return IdOf(message) == Msg::kBattleStart; });
	// Compares the first four bytes of both bodies. The check for an empty battle comes first,
	// because std::string::compare throws when it is told to start behind the end.
	const bool isSame = start != wire.messages.end() && !wire.battle.bytes.empty() && start->bytes.compare(kHeader, 4, wire.battle.bytes, kHeader, 4) == 0; // its number
	// All three must hold: the same battle, a login in this batch and the battle still on show.
	// Otherwise the game needs the start and gets it unchanged.
	if (isSame && Has(wire, {Msg::kStartGame}) && FindWindow<BattleLayer>()) Instead({Msg::kBattleStart}, [](const qov_NetMsg&) { return kPlayOn; })(wire);
}

// Nobody promises an answer before the hero is in.
struct IgnoreEarlyHeartbeats {
	void operator()(Wire& wire) {
		wire.messages.erase(std::remove_if(wire.messages.begin(), wire.messages.end(), [this](const qov_NetMsg& message) {
			// A login closes the gate and the start of the game opens it, in the order of the
			// messages, so in one batch only the heartbeats between the two are dropped. The flag
			// stays in the table's copy of this object and so carries over to the next batch.
			if (IdOf(message) == Msg::kGameLogin || IdOf(message) == Msg::kStartGame) isIn = IdOf(message) == Msg::kStartGame;
			return !isIn && IdOf(message) == Msg::kHeartbeat;
		}),
			wire.messages.end());
	}
	bool isIn = true;
};

// Who comes back is let in with his second try.
struct RefuseLoginOnce {
	void operator()(Wire& wire) {
		for (qov_NetMsg& message : wire.messages) {
			// The start of the game arms the refusal again. In between, the second successful
			// login passes because wasRefused is still set, and outside the game layer no login is
			// refused.
			if (IdOf(message) == Msg::kStartGame) wasRefused = false;
			if (wasRefused || !InGameLayer() || !Kind{Msg::kGameLogin, {Result::kDone}}.Is(message)) continue;
			message = Frame(Msg::kGameLogin, Body().Byte(Result::kFailed).Text("Not now.").Bytes());
			wasRefused = true;
		}
	}
	bool wasRefused = false;
};

void ChangeScene(Wire& wire) {
	for (int scene : {2, 1}) wire.requests.push_back(Frame(Msg::kChangeCity, Body().Word(scene).Bytes())); // he may be in one of them
}

// The next battle begins at once, and the change of scene ends it without a word.
void LeaveNextBattle(Wire& wire) {
	// Acts only if the batch ends a battle without starting another, so the game never gets two
	// starts from here. The remembered start is sent again, and the requests for a change of scene
	// follow.
	if (!Has(wire, {Msg::kBattleEnd}) || Has(wire, {Msg::kBattleStart})) return;
	wire.messages.push_back(wire.battle);
	ChangeScene(wire);
}

void ChangeSceneBehindQuestion(Wire& wire) {
	if (Has(wire, {Msg::kDungeon, {DungeonOp::kDied}})) ChangeScene(wire);
}

// The start of a sweep is followed by what that dungeon gives, where the sample tells how far the sweep is.
void OfferBegunSweep(Wire& wire) {
	// Only a sweep that has just begun counts; a state told at another time passes unchanged. The
	// two bytes behind the state's operation are handed on in the request, so the state must be at
	// least three bytes long.
	if (!Has(wire, {Msg::kDungeon, {DungeonOp::kSweep, Result::kDone}})) return;
	Instead({Msg::kDungeon, {DungeonOp::kSweepState}}, [](const qov_NetMsg& state) {
		return Frame(Msg::kDungeon, Body().Byte(DungeonOp::kSweepInfo).Byte(state.bytes[kHeader + 1]).Byte(state.bytes[kHeader + 2]).Bytes());
	})(wire);
}

void SwapTeamRequests(Wire& wire) {
	for (qov_NetMsg& message : wire.messages) {
		// Both questions are asked before the byte is written, or the changed message would match
		// the other kind. The rest of the body stays, as only the operation differs.
		const bool isApplication = Kind{Msg::kTeam, {TeamOp::kAnswerApplication}}.Is(message), isInvitation = Kind{Msg::kTeam, {TeamOp::kAnswerInvitation}}.Is(message);
		if (isApplication || isInvitation) message.bytes[kHeader] = char(isApplication ? TeamOp::kAnswerInvitation : TeamOp::kAnswerApplication);
	}
}

// Whoever is told that pets leave knows by himself where the others stand.
void KeepFormations(Wire& wire) {
	const bool leave = std::any_of(wire.messages.begin(), wire.messages.end(), [](const qov_NetMsg& message) { return IsAny(kPetsLeave, message); });
	// Looks at this batch alone: formations that come without a pet leaving are let through.
	if (leave) Never({{Msg::kPet, {PetOp::kFormations}}})(wire);
}

// ---- The table

const Kind kOwnChoice{Msg::kBattleRound, {BattleOp::kChoice}}, kRound{Msg::kBattleRound, {BattleOp::kRound}};

struct Liberty {
	// What Take, Takes and the variable CONTRARY go by, so a renamed row must be renamed there as
	// well.
	const char* name;
	Bend bend; // none: it lies with the request, or with a test's own server
	bool (*ignores)(int request) = nullptr; // now and then
};

// The order of the rows counts, as each bend works on what the one before has left. With all
// taken, texts moved to the front by one row go to the end by the next, and the bag then goes
// behind them; large numbers overwrite the zeros. A row with neither function has an effect only
// where somebody asks Takes for it.
const Liberty kLiberties[] = {
	// Order
	{"round before own choice", Overtakes(kRound, {kOwnChoice})},
	{"own choice in the next turn", Late(kOwnChoice, 6)},
	{"formation before the pet's end", Overtakes({Msg::kPet, {PetOp::kFormations}}, kPetsLeave)},
	{"texts first", First({Msg::kTip})},
	{"texts last", Last({Msg::kTip})},
	{"bag last", Last({Msg::kBag})},
	{"scene changes behind a question", ChangeSceneBehindQuestion},
	{"next battle ends with the scene", LeaveNextBattle},

	// Silence
	{"refused without a text", Never({{Msg::kTip}})},
	{"formation not told behind the pet's end", KeepFormations},
	{"heartbeats ignored until the hero is in", IgnoreEarlyHeartbeats()},
	{"battle commands ignored", nullptr, [](int request) { return request == Msg::kBattleRound; }},
	{"requests ignored", nullptr, [](int request) { return !IsOfTheWorld(request) && request < Msg::kAccountLogin; }},

	// Something else, or again
	{"battle goes on after a login", GoOn},
	{"login refused once", RefuseLoginOnce()},
	{"all bosses after a victory", Instead({Msg::kDailyBoss, {DailyBossOp::kTask2}}, [](const qov_NetMsg&) { return Frame(Msg::kDailyBoss, Body().Byte(DailyBossOp::kList).Bytes()); })},
	{"sweep begins with its awards", OfferBegunSweep},
	{"lists twice", Twice({{Msg::kBagList}, {Msg::kEquipList}, {Msg::kPetList}, {Msg::kPet, {PetOp::kFormations}}, {Msg::kNpcList}, {Msg::kPlayerList}, {Msg::kPlayerInfo}, {Msg::kTeam, {TeamOp::kInfo}}, {Msg::kTeamUpdate}})},
	{"guild's news for all", Besides({Msg::kGuild, {GuildOp::kMembers}}, {Frame(Msg::kGuild, Body().Byte(GuildOp::kLeave).Byte(Result::kDone).Bytes()), Frame(Msg::kGuild, Body().Byte(GuildOp::kMakeLeader).UInt(1).Byte(Result::kDone).Text("").Bytes())})},
	{"team's requests of the other kind", SwapTeamRequests},
	{"whole team listed", nullptr},

	// Numbers
	{"unread numbers are 0", Says(0, kUnread)},
	{"unread numbers are large", Says(-1, kUnread)},
	{"arena's badge is 0", Says(0, {{{Msg::kArena, {ArenaOp::kStanding, Result::kDone}}, "4", 2}, {{Msg::kArena, {ArenaOp::kCount}}, "", 1}})},
	{"mine's step is a kind", Says(1, {{{Msg::kEscort, {EscortOp::kGoldInfo}}, "2", 4}, {{Msg::kEscort, {EscortOp::kNextMine}}, "2", 4}})},
};

}

Contrary::Contrary() : m_taken(std::size(kLiberties)) {
	const char* wish = std::getenv("CONTRARY");
	// Unset and empty mean the same: no liberty is taken.
	if (!wish || !*wish) return;
	std::string(wish) == "any" ? TakeAny(unsigned(FromEnvironment("SEED", 1))) : Take(wish);
}

// An unknown name fails the test instead of quietly changing nothing. Calls add up, and a liberty
// taken by name applies each time, not by chance.
void Contrary::Take(const std::string& liberty) {
	const auto row = std::find_if(std::begin(kLiberties), std::end(kLiberties), [&](const Liberty& one) { return one.name == liberty; });
	REQUIRE_MESSAGE(row != std::end(kLiberties), "there is no liberty \"", liberty, '"');
	m_taken[size_t(row - kLiberties)] = true;
}

// Marks each row as taken and leaves it to IsTaken to pick about a third of them each time. The
// same seed repeats a run only while the questions come in the same order.
void Contrary::TakeAny(unsigned seed) {
	m_isRandom = true;
	m_random.seed(seed);
	std::fill(m_taken.begin(), m_taken.end(), true);
}

// The assignment does two things: it ends the random choice, and its value false fills the flags.
// Messages already held back stay; Forget drops those.
void Contrary::TakeNone() { std::fill(m_taken.begin(), m_taken.end(), m_isRandom = false); }

// Not a mere question: in random mode each call on a taken row draws a number, so it should be
// asked once for each decision.
bool Contrary::IsTaken(size_t row) { return m_taken[row] && (!m_isRandom || m_random() % 3 == 0); }

// Unlike Take, this gives false for a name that isn't in the table.
bool Contrary::Takes(const std::string& liberty) {
	for (size_t row = 0; row < m_taken.size(); ++row)
		if (kLiberties[row].name == liberty) return IsTaken(row);
	return false;
}

// A matching row that is taken ignores one request in four; with random choice that makes 1/3 *
// 1/4, or one in twelve. Numbers are drawn only for rows that match and are taken.
bool Contrary::Ignores(const qov_NetMsg& request) {
	for (size_t row = 0; row < m_taken.size(); ++row)
		if (kLiberties[row].ignores && kLiberties[row].ignores(IdOf(request)) && IsTaken(row) && m_random() % 4 == 0) return true;
	return false;
}

// False while messages are still held back, so whoever waits for the game to settle can tell that
// something is yet to come.
bool Contrary::IsQuiet() const { return m_late.empty(); }
void Contrary::Forget() { m_late.clear(); }

// The seconds are the time since the last call, by which held-back messages come nearer. Requests
// made by the bends are appended to server.
Contrary::Messages Contrary::Bend(Messages messages, float seconds, std::string& server) {
	Wire wire{std::move(messages), m_battle};
	// Done before the bends run, so a start that one of them removes is remembered all the same;
	// of several, the last counts.
	for (const qov_NetMsg& message : wire.messages)
		if (IdOf(message) == Msg::kBattleStart) m_battle = message;
	// An empty batch runs no bend and draws no random number, so calls without messages don't
	// shift a seeded run.
	for (size_t row = 0; row < m_taken.size() && !wire.messages.empty(); ++row)
		if (kLiberties[row].bend && IsTaken(row)) kLiberties[row].bend(wire);
	for (const qov_NetMsg& request : wire.requests) server += request.bytes;

	// Nothing of a battle or a scene comes after its end.
	const bool isEnd = Has(wire, {Msg::kBattleStart}) || Has(wire, {Msg::kBattleEnd}) || Has(wire, {Msg::kChangeScene});
	Messages due;
	// The time is taken off in any case, whether or not the message is due. One held back for 6
	// seconds has 4, 2 and then 0 left with calls 2 seconds apart, and comes with the third. The
	// end of a battle or scene brings all of them at once.
	for (auto& [left, message] : m_late)
		if ((left -= seconds) <= 0 || isEnd) due.push_back(std::move(message));
	// Uses the same condition as the loop above, so exactly the messages that were moved out are
	// erased; the time beside them is still valid.
	m_late.erase(std::remove_if(m_late.begin(), m_late.end(), [&](const auto& one) { return one.first <= 0 || isEnd; }), m_late.end());
	// Added only after the countdown, or this call's seconds would be taken off messages that have
	// just been held back.
	m_late.insert(m_late.end(), std::make_move_iterator(wire.late.begin()), std::make_move_iterator(wire.late.end()));
	// The older messages are already in due, so they reach the game before this batch.
	due.insert(due.end(), std::make_move_iterator(wire.messages.begin()), std::make_move_iterator(wire.messages.end()));
	return due;
}
