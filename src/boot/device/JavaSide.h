#pragma once
#include "engine/platform/Java.h"

// The app's Java part has two classes, the channel's API and the activity. Where they lie depends on the channel.
extern const char kOfficialActivity[]; // is there in every official edition, before the channel is known
std::string GetSdkApiClassPath();
std::string GetActivityClassPath();

// Calls of their methods. The log names the method and never an argument. False when the Java part lacks the method.
bool CallSdkApi(const char* method, const engine::java::Arguments& arguments = {});
bool CallActivity(const char* method, const engine::java::Arguments& arguments = {});
