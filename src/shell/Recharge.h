#pragma once
#include <string>

// How an edition takes real money.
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
		kKorea,
		kCardOnline, // the two of the card service (WendaLayer); it asks for the price by itself
		kPointCard
	};
	Call call = kNone;
	bool pauses = false; // messages wait while the Java side shows its page
};
PayRoute PayRouteOfEdition(); // by the channel code, and for some by the update server's payType

// If not, the player is told why.
bool MayRecharge();
bool MayPay(); // also because nobody knows the server that takes the money

// Every purchase begins here, whatever offered it and whenever: if he may pay by now, the Java side opens its page.
void StartPayment(PayRoute::Call call, int money = 0, const std::string& productId = "");

int IngotsPerUnit(); // of real money
std::string StoreProductId(int money); // what the stores call the product of that price
