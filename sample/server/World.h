#pragma once
#include "sample/server/Server.h"

// The scenes and who is in them.
namespace sample {

// ---- Heroes
std::vector<Hero*> Players(Server& server); // those that are played now
std::vector<Hero*> Crowd(Server& server); // six that nobody plays: examples for friends, rivals, members, ranks
Hero* FindHero(Server& server, uint32_t id); // among both; null
Hero* FindHero(Server& server, const std::string& name);

// ---- What the villager Gao offers
void MakeVeteran(Hero& hero);
void StartEvents(Hero& hero);
bool AreEventsOn(Hero& hero);
bool IsTooYoung(Hero& hero, int level); // then whom the hero talks to sends it to Gao

// ---- Scenes
constexpr int kNowhere = 0; // the scene of one who is away
void PlaceNewcomer(Hero& hero);
void MoveToScene(Hero& hero, int scene); // beside its gate to where the hero comes from
void MoveTo(Hero& hero, int scene, int x, int y);
void TellScene(const Hero& hero, int id, const Body& body); // the others in the hero's scene
void TellArrival(const Hero& hero);
void TellLeaving(const Hero& hero);
void TellLooks(const Hero& hero); // they have changed

// ---- Coming and going
struct Login {
	uint32_t loginId;
	std::string ticket;
	int gameServer;
	Hero& hero;
};
// An account with a hero, in one go. Both have that name, which is the password, too.
Login AddPlayer(Server& server, const std::string& name, int sex = 0, int profession = 1);
void EnterWorld(Peer& peer, Hero& hero);
void LeaveWorld(Peer& peer);

}
