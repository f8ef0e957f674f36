#pragma once

class qov_Stream;

// What the hero leaves behind when he walks. The market's message brings it.
namespace MsgDealMgr { // tolua_export
void QueryFoodItemList(); // tolua_export
void QueryBuyFoot(int id); // tolua_export
void QueryEquipFoot(int id); // tolua_export
void QueryUnEquipFoot(int id); // tolua_export

void DealFootItemList(qov_Stream& body); // tolua_export
bool DealFootprints(int op, qov_Stream& body); // the market's operations about them; false for any other
} // tolua_export
