#pragma once
#include "data/records/Map.h"
#include "engine/Node.h"
#include "world/UrvaAnim.h"
#include <string>

namespace engine {
class NineSlice;
}

// An NPC on the map, or a monster or mount that stands there like one. Its place is the point between its feet.
class NpcNode : public engine::Node {
public:
	static NpcNode* create(const NPCData& data);
	using Node::init;
	bool init(const NPCData& data);
	bool touchBegan(const engine::Touch& touch) override;

	const NPCData& GetNPCData() const { return m_data; } // its own copy
	void Start(); // shows it
	void Stop();
	void SetState(int state); // the quest mark
	bool SetLogo(int logo);
	void SetIsChoose(bool chosen);
	void SetDia(const std::string& text); // what it says
	void SetClickCallback(const engine::Callback<engine::Node*>& callback) { m_clicked = callback; }

private:
	enum Child {
		kModel = 100,
		kEffect = 101,
		kChosen = 111,
		kQuestMark = 112,
		kLogo = 113
	};
	bool ShowModel();
	void MakeBubble();

	NPCData m_data;
	engine::Callback<engine::Node*> m_clicked;
	engine::RefPtr<UrvaAnim> m_model; // empty until it is shown
	engine::RefPtr<engine::NineSlice> m_bubble;
	int m_state = -1;
	int m_height = 0; // of the model; marks stand above it
	bool m_isStopped = true;
};
