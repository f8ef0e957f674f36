#pragma once
#include "sample/server/Server.h"

// The scenes and who is in them.
constexpr int kHeroLevel = 20; // above it, the game travels to far scenes without walking

void PlaceNewcomer(Hero& hero);
void SendOwnHero(Peer& peer); // answers the start of the game
void MoveToScene(Server& server, Peer& peer, int scene); // beside its gate to where the hero comes from
void LeaveWorld(Server& server, Peer& peer);

void SendPeople(Peer& peer); // the scene's NPCs (Npcs.cpp)

void WalkCrowd(Server& server); // twice a second: players that nobody plays (Crowd.cpp)
const std::vector<Hero*>& Crowd(); // who of them is in a scene now

void TellArrival(Server& server, const Hero& hero, const Peer* butNot = nullptr); // to all in the scene
void TellLeaving(Server& server, const Hero& hero, const Peer* butNot = nullptr);
void TellScene(Server& server, int scene, int id, const Body& body, const Peer* butNot = nullptr);
