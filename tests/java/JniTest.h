#pragma once
#include "engine/platform/Jni.h"
#include "tests/support/GameTest.h"

// A real virtual machine, in which the small app of this folder has loaded the game's library. It fails on wrong use of JNI, and
// on a line in the log that holds the word "secret".
struct JniTest : GameTest {
	static constexpr char kApp[] = "qov/test/TestApp";

	JniTest();
	~JniTest();
	static std::string Calls(); // what the game has called since the last question, a line each

	engine::JniBackEnd backEnd;
};
