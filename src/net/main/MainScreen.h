#pragma once

class GameLayer;
class qov_Stream;

// What the main screen shows of its own: tutorials, the world's level, how long nobody can attack the hero, and more.
namespace MsgDealMgr { // tolua_export
void QueryExitGuide(int value); // tolua_export
void QueryWorldLevel(); // tolua_export
void QueryLockTime(); // tolua_export

void DealMsgWorldLevel(qov_Stream& body); // tolua_export
void DealLockTimeInfo(GameLayer* unused, qov_Stream& body); // tolua_export
} // tolua_export
