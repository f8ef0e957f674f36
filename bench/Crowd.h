#pragma once
#include "sample/server/Body.h"

// The village on a busy evening: players near its square, of whom the map shows 20.
namespace Crowd {
constexpr int kPlayers = 300, kFirstId = 500000;
constexpr int kFramesToAppear = kPlayers * 20 + 40; // one character each half second

inline Body Arrival(int index) {
	Body body;
	body.UInt(kFirstId + index).Byte(1).Byte(0).UInt(0).Word(900 + index * 37 % 760).Word(500 + index * 53 % 540).Byte(0);
	body.Text("Plum").Byte(index % 2).Byte(1 + index % 2).Byte(30);
	return body.UInt(0).Byte(0).Text("").Byte(0).Byte(0);
}

// One in each frame, so that each tells where it is every 7.5 seconds.
inline Body Move(int frame) { return Body().UInt(kFirstId + frame % kPlayers).Word(900 + frame * 37 % 760).Word(500 + frame * 53 % 540); }
}
