#pragma once
#include "data/records/Plant.h"
#include "world/manor/PlantRules.h"
#include "world/map/MapObject.h"

// A plot of a manor or of a home's yard, with what grows on it.
class PlantCellNode : public MapObject {
public:
	enum Child {
		kLand = 1,
		kOwnFrame = 3,
		kWaterMark = 200,
		kPestMark = 201,
		kFruit = 202,
		kPlant = 203,
		kBarBack = 204,
		kBar = 205, // in its back
		kName = 300,
		kPlanter = 301,
		kCount = 302,
		kClock = 303,
		kRipeHint = 1200,
		kWitheredHint = 1201
	};

	static PlantCellNode* create();
	PlantCellNode();
	void InitData(const PlantCell& cell);
	void UpdateData(const PlantCell& cell);
	const PlantCell& GetData() const { return m_cell; }

	// Requests about this plot. Bars and questions call them, and so send nothing once it has gone.
	void Sow(int seedId);
	void Water();
	void KillPests();
	void Dig();
	void SpeedUp(int hours);
	void Harvest();
	void Steal();
	void Buy(); // asks first

private:
	bool IsHit(engine::Point point) const override { return IsOnTile(point); }
	void ShowTexts(bool isOwn);
	void ShowProgress();
	void ShowManorPlant(bool isOwn);
	void ShowYardPlant();
	void ShowStage();
	void SendToManor(int op) const;
	void SendToYard(int op, int seedId = -1, int option = -1) const;

	PlantCell m_cell;
	std::optional<PlantStage> m_shownStage;
};
