#pragma once
#include <string>

// How an edition takes real money. GameScene::GetMoneyNum goes that way.
struct PayRoute {
	enum Call {
		kNone,
		kChannel,
		kPlatformStore,
		kOnline,
		kChatApp,
		kChoice, // the player's, between the two before
		kDrovane,
		kTaiWan,
		kKorea
	};
	Call call = kNone;
	bool pauses = false; // messages wait while the Java side shows its page
	bool remembers = false; // the amount
};
PayRoute PayRouteOfEdition(); // by the channel code, and for some by the update server's payType

// Hands the purchase to the Java side. False when no page of it was opened.
bool StartPayment(PayRoute::Call call, int money, const std::string& productId);

int IngotsPerUnit(); // of real money
std::string StoreProductId(int money); // what the stores call the product of that price
