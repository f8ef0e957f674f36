/*
 * Builds sample replies value by value, in the order in which the dialog's readers take them, for
 * the tour and the dialog's test alike.
 */
#pragma once
#include "tests/support/Body.h"

// The two replies that fill the scores' dialog, behind their operation.

inline Body DebateScores() {
	Body body;
	body.UInt(10000).Word(3).Word(6);
	int rank = 0;
	for (const char* name : {"Lin Feng", "Mei", "Old Wu", "Shan", "Yue", "Tao"}) {
		++rank;
		// Integer division gives falling scores: 25000, 12500, 8333 and so on.
		body.Word(rank).UInt(100 + rank).Text(name).UInt(25000 / rank);
	}
	return body.UInt(10001).Word(0).Word(2).Word(1).UInt(1).Text("Wardens").UInt(91000).Word(2).UInt(2).Text("Red Cranes").UInt(9500);
}

inline Body BossScores() {
	Body body;
	body.UInt(1).UInt(1).Text("Lin Feng").UInt(4000000000).UInt(7);
	body.UInt(2).UInt(1).Text("Wardens").UInt(910000).UInt(2).Text("Red Cranes").UInt(9500).UInt(2);
	return body.UInt(25000).UInt(640);
}
