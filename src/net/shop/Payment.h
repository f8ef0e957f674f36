#pragma once
#include <string>

class qov_Stream;

// Msg::kDirectOffer
namespace DirectOfferOp {
enum {
	kTime = 1, // how long it still holds
};
}

// What is bought with real money. The channel's SDK takes the payment; here stand prices and receipts.
namespace MsgDealMgr { // tolua_export
void QueryPayPriceList(); // tolua_export
void QueryPayServerId(); // nothing can be bought until the answer has come // tolua_export
void QueryIosPayCheck(int kind); // tolua_export
void QueryIosPaySuccessCheck(int kind, const std::string& first, const std::string& second, int extra); // the receipt's two parts // tolua_export
void QueryMorvPay(); // tolua_export
void QueryCheckChongzhi(); // tolua_export
void QueryZhiGouInfo(int op); // the offer to buy directly // tolua_export
void QueryDebugPay(int unused1, int unused2, const std::string& unused3, const std::string& unused4); // does nothing; scripts call it // tolua_export

void DealMsgPayPricelist(qov_Stream& body); // tolua_export
std::string DealMsgIosPayCheck(qov_Stream& body); // the product, empty unless its purchase is under way // tolua_export
void DealMsgIosPayCallBack(qov_Stream& body); // tolua_export
} // tolua_export
