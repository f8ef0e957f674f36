#pragma once
#include "data/records/Copy.h"
#include "engine/Node.h"

// An egg or a box on a dungeon's map, which waits to be opened. Its place is its middle.
class CopyDropAwardNode : public engine::Node {
public:
	static constexpr int kTimeTag = 100;

	static CopyDropAwardNode* create();
	bool init() override;
	bool touchBegan(const engine::Touch& touch) override;

	void SetData(const CopyDropAward& drop);
	const CopyDropAward& GetData() const { return m_data; }
	void SetClickCallback(const engine::Callback<engine::Node*>& callback) { m_clicked = callback; }

private:
	void OnTimeUpdate();

	CopyDropAward m_data;
	engine::Callback<engine::Node*> m_clicked;
	int m_secondsLeft = 0;
};
