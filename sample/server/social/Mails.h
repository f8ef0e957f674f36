#pragma once
#include "sample/server/Hero.h"

namespace sample {

struct Mail {
	std::string text;
	std::vector<PItem> items{};
	std::vector<PetData> pets{};
	int coins = 0, ingots = 0;
	uint32_t senderId = 0;
	std::string sender = "System";
};
void SendMail(Hero& to, const Mail& mail); // he hears of it at once

}
