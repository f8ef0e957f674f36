#pragma once
#include "data/records/Map.h"
#include "engine/Node.h"
#include <string>

// An NPC on the map, or a monster or mount that stands there like one.
class NpcNode : public engine::Node {
public:
	static NpcNode* create(const NPCData& data);

	const NPCData& GetNPCData() const; // its own copy
	void Start(); // shows it
	void Stop();
	void SetState(int state); // the quest mark
	bool SetLogo(int logo);
	void SetIsChoose(bool chosen);
	void SetDia(const std::string& text); // what it says
	void SetClickCallback(const engine::Callback<engine::Node*>& callback);
};
