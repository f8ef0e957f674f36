#pragma once
#include <vector>

struct Pet_Exchange;

// The offers of the pet exchange, apart from how they look.

// Items, then the player's pets from the plainest on, then empty places. It fills in the pets' qualities.
void SortExchangeList(std::vector<Pet_Exchange>& offers);

int MostToHandIn(const Pet_Exchange& offer); // at once; at least 1

// Colours of rich texts, for the question before an exchange.
int GetPetNameColor(int quality);
int GetItemNameColor(int itemId);
