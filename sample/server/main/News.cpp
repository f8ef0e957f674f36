// The announcements that greet a player.
#include "sample/server/main/News.h"
#include "sample/server/Server.h"
#include <iterator>

namespace sample {

// Answers a request for the notice board with the texts of this table, provided that the board has
// been posted on the server.
static constexpr struct {
	const char *title, *text;
} kNews[] = {
	{"Welcome", "This is the sample: a small world to try the game in.\nThe list at the left edge of the map shows\nyour first quest."},
	{"In a hurry?", "[c3]Storyteller Gao[/c] in the village makes you a veteran,\nand starts the timed events."},
	{"Nothing lasts", "The sample's server forgets everything when it ends."},
};

static void TellNews(Hero& hero, qov_Stream&) {
	constexpr int kNoLogo = 0, kShowsText = 0;
	// Without a posted board there is no answer at all, not even an empty list, so the game has
	// nothing to open.
	if (!hero.server->State<NoticeBoard>().isPosted) return;
	Body body = Body().Byte(int(std::size(kNews)));
	// Each entry takes two texts and two bytes, and the count in front tells how many entries to
	// read.
	for (const auto& one : kNews) body.Text(one.title).Text(one.text).Byte(kNoLogo).Byte(kShowsText);
	hero.Send(Msg::kNoticeBoard, body);
}

static const Answers kNoticeBoard{{Msg::kNoticeBoard, TellNews}};

}
