#pragma once
#include "control/LayerEx.h"

// The player's place in a full server's queue. Its button leaves the queue.
class NotifyLineUpDialog : public LayerEx {
public:
	static NotifyLineUpDialog* create();

	void setData(const std::string& title, const std::string& text);
};
