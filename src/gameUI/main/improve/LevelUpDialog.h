#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <vector>

struct LevelUpInfo;

// Celebrates a new level: the power gained, the pets' places, and what opens next.
class LevelUpDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{76, 99};
	static LevelUpDialog* create();
	bool init() override;
	void setData(const LevelUpInfo& levelUp); // in place of the level before; it closes by itself

	struct NextFeature {
		int level;
		std::vector<const char*> icons;
	};
	static NextFeature addOpenFunc(int level);

private:
	void ShowPower(const LevelUpInfo& levelUp);
	void ShowPetPlaces(int open);
	void ShowPets(const LevelUpInfo& levelUp);
	void ShowNextFeature(int level);
	void touchOKButton();
	void OnAutoClose() { removeFromParent(); }

	WIDGETS(Sprite, CircleSprite, 5);
	WIDGET(Node, powerpos);
	WIDGET(Label, m_level2); // the new level
	WIDGET(Label, m_level3); // that of the next feature
	WIDGET(Node, m_sprite1); // the words around that
	engine::RefPtr<engine::Node> m_content; // what one level has added to the layout
};
