#pragma once
#include "engine/Types.h"
#include <string>

namespace Channel {
enum {
	kAll, // only a tab; what is said there goes to the world
	kWorld,
	kScene,
	kTeam,
	kGuild,
	kPersonal,
	kClosed,
	kPrivate,
	kResult, // of sending a line
	kSystem,
	kCount
};
inline bool IsWorld(int channel) { return channel == kAll || channel == kWorld; }
}

struct ChannelLook {
	static constexpr int kNoTab = -1;
	int tab; // in the chat window, from the top
	const char* badge; // there; "": none
	const char* stripBadge; // null: the strip doesn't show its lines
	engine::Color stripColor;
};
const ChannelLook& LookOf(int channel); // of any number

struct Speaker {
	int level = 0;
	int scene = 0;
	bool hasTeam = false, hasGuild = false;

	static Speaker Me();
};
int RefusalOf(int channel, const Speaker& speaker); // the text that says why he can't write or speak there; 0: he can
bool MaySay(int channel); // the player; else he gets that text as a tip
