#pragma once
#include "gameUI/social/manor/OprBar.h"

class PlantCellNode;

// What can be done with a plot, with another guild's tree, or with the magic fire.
class PlantOprLayer : public OprBar {
public:
	static constexpr WindowPlace kPlace{200, 201};
	static constexpr int kShelfTag = 200;
	static constexpr int kMoreSeeds = -1; // in a yard's list: the cell that opens the storehouse
	enum DisplayType {
		kManorSeeds,
		kPlant,
		kRobTree,
		kLightFire,
		kPutOutFire,
		kYardSeeds
	};

	static PlantOprLayer* create();

	void SetData(MapObject* object, DisplayType type);
	void SetSeedList(const std::vector<int>& slots); // of the bag; in a yard, of the home's seeds
	void SetRobBtnEnabled(bool isEnabled); // only its look

private:
	struct Action;
	static const Action kActions[];
	void ShowButton(int tag, float x, bool looksEnabled = true);
	void ShowPlantButtons(const PlantCellNode& plot);
	void OnOprMenuClick(engine::Node* button);
	void Choose(const Ware& seed) override;

	template <class Thing> void Perform(bool takesTime, const Action& action, void (Thing::*request)());
	void Water(const Action& action);
	void KillPests(const Action& action);
	void Rob(const Action& action);
	void Light(const Action& action);
	void PutOut(const Action& action);
	void AskToDig(const Action& action);
	void AskToSpeedUp(const Action& action);
	void OnPlantDigCallBack();
	void OnPlantDigSpeedCallBack();
	void Ask(const std::string& text, void (PlantOprLayer::*ok)());
	PlantCellNode* AskedPlot() const; // null once something else grows there

	DisplayType m_type = kManorSeeds;
	int m_askedSeed = 0, m_askedOwner = 0; // of the plant that is asked about
	int m_hours = 0; // and by how much it would be sped up
};
