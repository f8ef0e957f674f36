#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Pet.h"

// Reveals the pets that were drawn, won or caught (CPet::showPets): one of them large, several one after another.
class PetShowLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{94, 100};
	static constexpr int kNoAgain = 1; // as PetShowInfo::drawMode
	enum DisplayType {
		kCaught = 0, // in a dungeon, which its button leaves
		kDraw = 1, // any other number too
		kScripted = 2
	};

	static PetShowLayer* create();
	bool init() override;

	void StartDraw(int displayType); // ends the show before
	void setShowShare(int displayType); // offers to tell others, in the official editions

private:
	void EndShow();
	void ShowButton(int tag, engine::Node* caption, bool isShown);
	void ReloadData(); // after the intro
	void RevealOne(const PetShowInfo& pet);
	void RevealSkills(const std::vector<int>& skills);
	void OnTenExtractCallBack(); // the next of several
	void OnDelayAnimate(); // and its burst

	void onTouchMenu(int button);
	void DrawAgain();
	void Leave();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, m_mingchengLdbel); // the place of the name
	WIDGET(Label, m_jinengLabel);
	WIDGETS(Label, m_jinengLab, 3);
	WIDGET(Sprite, m_guanghuanSprite); // the place of a single pet
	WIDGET(Sprite, m_yanseSprite);
	WIDGET(Sprite, m_nameSprite);
	WIDGETS(Sprite, m_starSprite, 6); // lit ones, then their ground
	WIDGETS(Sprite, m_jinengSprite, 3);
	WIDGET(Sprite, m_fanhuiSprite); // captions of the buttons
	WIDGET(Sprite, m_zailaiyiciSprite);
	WIDGET(Sprite, m_likaifubenSprite);
	WIDGET(Sprite, m_shareSp);

	std::vector<PetShowInfo> m_pets;
	std::vector<engine::Point> m_places;
	size_t m_revealed = 0, m_bursts = 0;
	int m_displayType = kDraw;
	int m_againKind = 2;
	int m_shareKind = 1;
	float m_shareX = 0, m_shareCaptionX = 0; // as the layout has them
};
