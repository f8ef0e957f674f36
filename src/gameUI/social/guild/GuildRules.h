#pragma once
#include "data/records/Faction.h"
#include "engine/Types.h"

struct HeroData;

// The rules of the guild window, apart from what shows them.

FactionInfo& MyGuild(); // id 0: none
bool MayUseGuild(); // not where players of several servers meet; it says so then
bool HasApplicationsToAnswer(const FactionInfo& guild);

// What the player can do with a member. Each is the id of its text.
enum class MemberOption {
	kView = 26302,
	kInviteToTeam = 26303,
	kAddFriend = 26304,
	kWriteMail = 26305,
	kVisitHome = 28308,
	kChangePost = 26306,
	kExpel = 26307,
	kHandOver = 26308,
};
std::vector<MemberOption> MemberOptions(int ownPost, int memberPost, bool isMultiServer);

std::string LastOnlineText(int secondsAgo);
float GuildExpRatio(int exp, int needed); // in tenths, rounded up

// The first ten of those players who have no guild and stand near that point.
std::vector<ApplayInfo> PlayersToInvite(const std::vector<HeroData>& players, engine::Point gridPoint);
ApplayInfo BriefOf(const HeroData& player);
