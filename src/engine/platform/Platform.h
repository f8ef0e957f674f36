#pragma once
#include <functional>
#include <string>
#include <vector>

// What the device does for the game besides Java calls; the host installs it. Main thread only.
namespace engine::platform {

struct Services {
	std::function<void(const std::string& title, const std::string& text)> messageBox; // without one, the log gets it
	// An event of the analytics service with its values, in the order of the function below that reports it.
	std::function<void(const char* event, const std::vector<std::string>& values)> analytics;
};
void install(Services services);

void messageBox(const std::string& title, const std::string& text);

// Analytics. No results.
void reportEnterGame(const std::string& account, const std::string& server, int level, const std::string& accountName);
void reportLevelUp(const std::string& account, int level);
void reportCharge(const std::string& orderId);

}
