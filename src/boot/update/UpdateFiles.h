#pragma once
#include <string>

// The update server's small files: one line of fields with a | between them. A field is a key, of which only the length
// counts, and a value. Where several addresses are given, `random` chooses one. False when fields are missing.

// A version of the app itself.
struct AppOffer {
	int version = 0;
	std::string md5, url;
};
bool ReadAppOffer(const std::string& line, AppOffer& offer, unsigned random);

// The resources that a folder holds, and where the server says what comes next. The folder's own check file.
struct ResourceState {
	int version = 0;
	std::string nextCheck;
};
bool ReadResourceState(const std::string& line, ResourceState& state);
std::string WriteResourceState(const ResourceState& state);

// A package of resources, and what the folder holds afterwards.
struct ResourceStep {
	int from = 0; // the version that it changes
	bool isNeeded = true;
	std::string md5, url;
	int files = 0;
	ResourceState after;
};
bool ReadResourceStep(const std::string& line, ResourceStep& step, unsigned random);
bool ReadWholeResources(const std::string& line, ResourceStep& step, unsigned random); // whatever was there before
