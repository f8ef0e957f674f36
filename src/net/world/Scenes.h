#pragma once

class qov_Stream;

// Msg::kEncounter
namespace Encounter {
enum {
	kReady = 1, // for the next one
	kHunt = 2, // looks for monsters
	kStopHunt = 3,
};
}

// Walking, from scene to scene, and into fights with the monsters there.
namespace MsgDealMgr { // tolua_export
void QueryHeroMove(int id, int x, int y); // y counts from the map's top // tolua_export
void QueryGotoNextScene(int sceneId, int gate); // tolua_export
void QueryChangeCity(int sceneId); // tolua_export
void QueryChangeSceneDone(); // tolua_export
void QueryCanBattle(int mode); // an Encounter // tolua_export

void DealMsgChangeScene(qov_Stream& body); // into the hero's record; the map stays // tolua_export
void DealMsgAutoPath(qov_Stream& body); // tolua_export
} // tolua_export
