#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The loudspeaker: a message to the players of all servers.
class TrumPetDialog : public LayerEx {
public:
	static constexpr int kTag = 904;
	static TrumPetDialog* create();
	void setTopic(int topic);
	void setLayerByItemId(int itemId); // which loudspeaker is used
};
