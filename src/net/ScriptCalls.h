#pragma once
#include "engine/Types.h"
#include "shell/LuaMgr.h"
#include <optional>
#include <string>
#include <vector>

class qov_Stream;
namespace engine {
class Node;
}

// Calls a global function of the scripts. Nothing happens before they are ready, or when they lack it.
template <class... Arguments> void CallScript(const char* name, const Arguments&... arguments) {
	LuaMgr& scripts = *LuaMgr::GetInstance();
	if (scripts.IsReady()) scripts.executeGlobalFunction(name, arguments...);
}

// What replies tell the scripts, and ask of them. The reply knows whether their window is open.
namespace ToScripts {

void RebirthItemChanged(); // its slot in the bag
void VipChanged();
// The page of a WelfareEvent that they show; they read the body, which stands behind the event's byte. Others pass unheard.
void WelfarePage(int event, qov_Stream& body);
void WelfareAwards(const std::vector<int>& ids, const std::vector<int>& counts, const std::vector<std::string>& texts); // for them to show
void RivalLoaded(); // of the ginseng fruit, into the hero's store
void HomeOpened(); // the player's own

// Where a piece of furniture stands in a room of that layout, if they know. They get the asker along.
std::optional<engine::Point> FurniturePlace(engine::Node* asker, int layout, int group, int slot);

}
