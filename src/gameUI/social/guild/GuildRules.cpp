/*
 * Decides what the guild window allows and shows: options for a member, time since the last visit,
 * the fill of the experience bar, and whom to invite nearby. Most of it depends only on the
 * arguments and fixed texts. MyGuild hands out a reference to the shared record, so a change
 * through it is seen by all its readers.
 */
#include "gameUI/social/guild/GuildRules.h"
#include "control/Page.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CFaction.h"
#include "data/stores/DataMgr.h"
#include "net/social/Guild.h"
#include <algorithm>
#include <cmath>

FactionInfo& MyGuild() { return DataMgr::GetInstance()->GetFaction().info; }

bool MayUseGuild() {
	constexpr int kTextNotOnThisServer = 26524;
	if (!IsCrossServer()) return true;
	Tip(kTextNotOnThisServer);
	return false;
}

bool HasApplicationsToAnswer(const FactionInfo& guild) { return GuildPost::IsOfficer(guild.selfRank) && guild.isExistApply != 0; }

std::vector<MemberOption> MemberOptions(int ownPost, int memberPost, bool isMultiServer) {
	using Option = MemberOption;
	std::vector<Option> options{Option::kView, Option::kInviteToTeam, Option::kAddFriend, Option::kWriteMail, Option::kVisitHome};
	// A smaller number is the higher post, so an officer can't change or expel an equal or a
	// superior.
	if (GuildPost::IsOfficer(ownPost) && ownPost < memberPost && !isMultiServer) options.insert(options.end(), {Option::kChangePost, Option::kExpel});
	if (ownPost == GuildPost::kLeader) options.push_back(Option::kHandOver);
	return options;
}

std::string LastOnlineText(int secondsAgo) {
	enum {
		kTextOnline = 26448,
		kTextDaysAgo = 26449,
		kTextHoursAgo = 26450,
		kTextMinutesAgo = 26451
	};
	constexpr uint32_t kMinute = 60, kHour = 3600, kDay = 86400;
	// As unsigned, a negative number becomes huge and ends up in the days branch.
	const uint32_t seconds = uint32_t(secondsAgo);
	if (seconds == 0) return Str(kTextOnline);
	// Division drops the rest: 59 seconds give 0 minutes, and 7199 seconds give 1 hour below.
	if (seconds < kHour) return std::to_string(seconds / kMinute) + Str(kTextMinutesAgo);
	if (seconds < kDay) return std::to_string(seconds / kHour) + Str(kTextHoursAgo);
	return std::to_string(seconds / kDay) + Str(kTextDaysAgo);
}

float GuildExpRatio(int exp, int needed) {
	if (exp <= 0 || needed <= 0) return 0;
	// Any progress shows at least a tenth. 25 of 100 gives floor(3.5) / 10 = 0.3, an exact 30 of
	// 100 already gives 0.4, and a full 100 of 100 would give 1.1 without the cap.
	return std::min(std::floor(10 * float(exp) / float(needed) + 1) / 10, 1.f);
}

ApplayInfo BriefOf(const HeroData& player) {
	ApplayInfo brief;
	brief.id = player.id;
	brief.name = player.name;
	brief.level = player.level;
	brief.fightPower = player.zhanDouLi;
	brief.profession = player.professional;
	brief.sex = player.sex;
	return brief;
}

std::vector<ApplayInfo> PlayersToInvite(const std::vector<HeroData>& players, engine::Point gridPoint) {
	constexpr int64_t kReach = 800;
	constexpr size_t kMost = 10;
	std::vector<ApplayInfo> chosen;
	for (const HeroData& player : players) {
		// The differences are taken in 64 bits so that their squares don't overflow.
		const int64_t across = int64_t(player.posx) - int64_t(gridPoint.x), down = int64_t(player.posy) - int64_t(gridPoint.y);
		// Comparing squares avoids a root: 300 across and 400 down is 500 away and counts, exactly
		// 800 doesn't.
		if (chosen.size() < kMost && player.FactionId == 0 && across * across + down * down < kReach * kReach) chosen.push_back(BriefOf(player));
	}
	return chosen;
}
