#pragma once

// Knows what the player could improve right now.
class CheckImproveMgr {
public:
	static CheckImproveMgr* getInstance();

	void CheckImproveItemByIdx(int kind); // 0 to 15
	void UpdateMedal();
	void RemoveMedal(int index);
	void CheckAllImproveItem();
};
