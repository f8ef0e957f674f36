#pragma once

class qov_Stream;
struct WindsAdditionData;

// Msg::kWings
namespace WingsOp {
enum {
	kState = 1,
	kUpgrade = 2,
	kWear = 3,
	kCatalogue = 4,
	kObtain = 5,
	kUpgradePreview = 6,
};
}

namespace MsgDealMgr { // tolua_export
void QueryChiBangInfo(int op, int first, int second); // tolua_export
void QueryChiBangData(); // all about the wings // tolua_export

void ReadWindsAdditionInfo(WindsAdditionData& wings, qov_Stream& body); // tolua_export
void DealMsgChiBangInfo(qov_Stream& body); // tolua_export
} // tolua_export
