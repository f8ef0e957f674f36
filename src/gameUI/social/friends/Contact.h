#pragma once
#include <string>

struct HeroData;
struct PcChatMsg;

// How other windows get in touch with a player. Both open the social window.
void WriteMailTo(const std::string& name);
void ChatWith(const PcChatMsg& player); // who he is, without a text; he becomes a recent contact
void ChatWithHero(const HeroData& player);

void EndFriendship(int playerId); // at once here; the server doesn't answer
