// What the server keeps for the game: its numbered settings, and whether the hero may be attacked.
#include "net/battle/Duels.h"
#include "sample/server/Server.h"

namespace sample {

namespace {
// Keeps a hero's settings in the state of that hero: a row of numbers under the keys 0 to 100, all
// 0 at first, and a value for forced fights. Save stores one number without a reply, List sends as
// many as were asked for, and the other two handlers read or set the forced fights.
struct Settings {
	std::vector<uint32_t> values = std::vector<uint32_t>(101);
	int mayBeAttacked = 0;
};
}

static void Save(Hero& hero, qov_Stream& request) {
	std::vector<uint32_t>& values = hero.State<Settings>().values;
	const size_t key = request.ReadByte();
	// A key above 100 is ignored, and its value stays unread.
	if (key < values.size()) values[key] = request.ReadUInt();
}

static void List(Hero& hero, qov_Stream& request) {
	const std::vector<uint32_t>& values = hero.State<Settings>().values;
	// The request may ask for up to 255, but no more than the 101 that exist are sent. The count
	// in the reply is the one after this cut.
	const size_t count = std::min<size_t>(request.ReadByte(), values.size());
	Body body;
	body.Byte(int(count)).Byte(1);
	for (size_t key = 0; key < count; ++key) body.UInt(values[key]);
	hero.Send(Msg::kSettings, body);
}

static void TellForcedFights(Hero& hero, qov_Stream&) {
	hero.Send(Msg::kForcePvp, Body().Byte(ForcePvpOp::kState).Byte(hero.State<Settings>().mayBeAttacked));
}

static void SetForcedFights(Hero& hero, qov_Stream& request) {
	// The new value is stored and sent back in the same step, so the reply shows what the server
	// now holds.
	const int state = hero.State<Settings>().mayBeAttacked = request.ReadByte();
	hero.Send(Msg::kForcePvp, Body().Byte(ForcePvpOp::kSet).Byte(state).Byte(1));
}

static const Answers kSettings{
	{Msg::kSaveSetting, Save},
	{Msg::kSettings, List},
	{Msg::kForcePvp, ForcePvpOp::kState, TellForcedFights},
	{Msg::kForcePvp, ForcePvpOp::kSet, SetForcedFights},
};

}
