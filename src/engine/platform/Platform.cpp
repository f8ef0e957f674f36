/*
 * Hands messages and analytics events to the functions that the host installed. Without them a
 * message goes to the log and an event is dropped, so calls before install() do no harm. Event
 * values are all text, with numbers in decimal.
 */
#include "engine/platform/Platform.h"
#include "engine/Log.h"
#include <utility>

namespace engine::platform {

static Services& services() {
	static Services services;
	return services;
}

static void report(const char* event, const std::vector<std::string>& values) {
	if (services().analytics) services().analytics(event, values);
}

// The parameter hides the function of the same name, hence the qualifier.
void install(Services services) { platform::services() = std::move(services); }

void messageBox(const std::string& title, const std::string& text) {
	if (services().messageBox)
		services().messageBox(title, text);
	else
		LogError("%s%s%s", title.c_str(), title.empty() ? "" : ": ", text.c_str());
}

void reportEnterGame(const std::string& account, const std::string& server, int level, const std::string& accountName) { report("enterGame", {account, server, std::to_string(level), accountName}); }
void reportLevelUp(const std::string& account, int level) { report("levelUp", {account, std::to_string(level)}); }
void reportCharge(const std::string& orderId) { report("charge", {orderId}); }

}
