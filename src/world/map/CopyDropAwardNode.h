#pragma once
#include "data/records/Copy.h"
#include "world/map/MapObject.h"

// An egg or a box on a dungeon's map, which waits to be opened. Its place is its middle.
class CopyDropAwardNode : public MapObject {
public:
	static constexpr int kTimeTag = 100;

	static CopyDropAwardNode* create();
	CopyDropAwardNode();

	void SetData(const CopyDropAward& drop);
	const CopyDropAward& GetData() const { return m_data; }

private:
	CopyDropAward m_data;
};
