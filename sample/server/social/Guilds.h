#pragma once
#include "sample/server/Server.h"

// The guilds, for their window and their manors.
namespace sample {

struct GuildMember {
	uint32_t id;
	std::string name;
	int level, profession, post, merit;
	int secondsAway;
};

struct Guild {
	int id;
	std::string name, notice;
	int level, exp;
	std::vector<GuildMember> members{};
	std::vector<uint32_t> applicants{};
};

Guild* FindGuild(Server& server, int id); // null
int PlantsOf(Server& server, int guildId); // in its manor
void GiveSeeds(Hero& hero); // to a new member
void TellGuild(Hero& hero); // its own, after a change

}
