#pragma once
#include "engine/Singleton.h"
#include <string>

// What the client keeps on the device between runs.
class UserConfig : public Singleton<UserConfig> {
public:
	// Texts under a key that the caller builds.
	std::string GetSocialMail(const std::string& key);
	void SetSocialMail(const std::string& key, const std::string& value, bool flush);
	std::string GetWarReport(const std::string& key);
	void SetWarReport(const std::string& key, const std::string& value, bool flush);
	void Flush();
};
