#pragma once
#include "data/records/Plant.h"
#include "world/map/MapObject.h"

// A place for furniture in a home, with the piece that stands there or is tried out.
class FurnCellNode : public MapObject {
public:
	enum Child {
		kMarker = 1,
		kPicture = 203,
		kButtons = 205,
		kName = 300
	};
	enum Button {
		kTakeAway = 200,
		kTurn = 201
	};

	static FurnCellNode* create();
	FurnCellNode();
	void InitData(const PlantFurniture& piece);
	void UpdateData(const PlantFurniture& piece, bool withButtons); // with them it is only tried out: the server doesn't know
	const PlantFurniture& GetData() const { return m_piece; }
	void updataBtn(bool isShown); // an empty place has none
	void SetEnabled(bool isEnabled) { m_isEnabled = isEnabled; }

	bool touchBegan(const engine::Touch& touch) override;

private:
	bool IsHit(engine::Point point) const override { return IsOnTile(point); }
	void FurnChangeCallBack(engine::Node* button);
	void TakeAway(bool isPlaced);
	void Turn(bool isPlaced);

	PlantFurniture m_piece;
	bool m_isPlaced = false; // the server knows of it
	bool m_isEnabled = false;
};
