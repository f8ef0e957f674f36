#pragma once
#include "gameUI/social/manor/OprBar.h"

// The furniture that fits a place of the home. What the player owns is put there, the rest is tried out.
class RoomOprLayer : public OprBar {
public:
	static constexpr WindowPlace kPlace{220, 202};
	static constexpr int kShelfTag = 3;
	static constexpr int kFurniture = 0; // the one display type that shows something

	static RoomOprLayer* create();

	void setCellPos(int slot) { m_slot = slot; }
	void SetData(MapObject* place, int displayType);
	void SetSeedList(const std::vector<int>& entries); // of the slot's list of furniture

private:
	void Choose(const Ware& piece) override;
	void TryOut(int id) const;

	int m_slot = 0;
};
