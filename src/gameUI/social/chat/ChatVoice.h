#pragma once
#include "control/NodeSingleton.h"

// Records and plays voice messages.
class ChatVoice : public NodeSingleton<ChatVoice> {
public:
	void SetParentTarget(engine::Node* scene);
};
