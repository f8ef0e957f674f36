/*
 * Says how each channel looks and who may speak in it. RefusalOf decides from the Speaker it is
 * given, without touching the game's state; MaySay feeds it the player and shows the refusal as a
 * tip.
 */
#include "gameUI/social/chat/Channels.h"
#include "control/Page.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"

namespace {

enum {
	kTextSilentScene = 13401,
	kTextTooLow = 14402,
	kTextNoGuild = 15201
};
constexpr int kPublicFrom = 22; // level
constexpr int kFirstSilentScene = 121, kLastSilentScene = 150; // nobody may give away who he is
constexpr engine::Color kViolet{204, 0, 255};
constexpr int kNoTab = ChannelLook::kNoTab;

constexpr ChannelLook kUnknown{kNoTab, "", nullptr, Style::kCream};
// Rows are found by channel number, so they must keep the order of the Channel enum.
constexpr ChannelLook kChannels[Channel::kCount] = {
	{0, "", "ld_world.qelp", Style::kCream},
	{1, "liaotian_world.qelp", "ld_world.qelp", Style::kCream},
	{2, "liaotian_current.qelp", "ld_current.qelp", Style::kCream},
	{4, "liaotian_team.qelp", "ld_team.qelp", Style::kCream},
	{3, "liaotian_bangpai.qelp", "ld_bang.qelp", Style::kCream},
	{kNoTab, "liaotian_current.qelp", "ld_personal.qelp", kViolet},
	kUnknown,
	{kNoTab, "", "ld_personal.qelp", kViolet},
	kUnknown,
	{5, "liaotian_sys.qelp", nullptr, Style::kCream},
};

}

const ChannelLook& LookOf(int channel) { return channel >= 0 && channel < Channel::kCount ? kChannels[channel] : kUnknown; }

Speaker Speaker::Me() {
	const HeroData& me = MyHero();
	return {me.level, me.sid, Heroes().IsTeam(), me.FactionId != 0};
}

// The first refusal that fits wins, so the order matters: at level 21 without a team, the team
// channel answers kTextTooLow, not kTextNotInTeam. Private talk is let through before the level is
// looked at.
int RefusalOf(int channel, const Speaker& speaker) {
	if (channel == Channel::kPrivate) return 0;
	if (speaker.level < kPublicFrom) return kTextTooLow;
	if (channel == Channel::kTeam && !speaker.hasTeam) return kTextNotInTeam;
	if (channel == Channel::kGuild && !speaker.hasGuild) return kTextNoGuild;
	if (channel == Channel::kScene && speaker.scene >= kFirstSilentScene && speaker.scene <= kLastSilentScene) return kTextSilentScene;
	return 0;
}

bool MaySay(int channel) {
	const int refusal = RefusalOf(channel, Speaker::Me());
	if (refusal) Tip(refusal);
	return !refusal;
}
