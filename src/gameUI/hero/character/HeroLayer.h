#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The hero window: attributes and gear, skills, spirit core, realm, and the scripts' album.
class HeroLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{33, 10};
	enum PageIndex {
		kState,
		kSkills,
		kSpiritCore,
		kRealm,
		kAlbum
	};

	static HeroLayer* create(); // tolua_export
	bool init() override;

	// Each does nothing unless its page is shown.
	void UpdatebagEquipData(); // tolua_export
	void UpdateSkillLayer(int skillId, int level); // tolua_export
	void ShowHeroMedalPage(); // tolua_export
	void UpdateJingJieData(); // the realm page, and the dot that calls there // tolua_export
	void UpdateJingJieDot(); // tolua_export

private:
	bool MayOpen(int page) override;
	LayerEx* MakePage(int page) override;
	void CloseWindow() override;
}; // tolua_export
