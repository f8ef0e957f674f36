/*
 * Builds characters for windows: a hero's record or a pet's kind is turned into a node, Stand
 * places it without touches and by its own anchor, and only then is it started.
 */
#include "control/kit/Figures.h"
#include "control/kit/Follow.h"
#include "data/PetDataMgr.h"
#include "data/stores/CHero.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"

using namespace engine;

// Characters have no size, and their anchor is their own matter.
static void Stand(Node* parent, Node* character, Spot spot) {
	if (character) {
		character->setTouchEnabled(false);
		spot.anchor = character->anchor();
	}
	PutNode(parent, character, spot);
}

qov_hero* ShowHeroFigure(Node* parent, const HeroData& hero, const Spot& spot, const FigureLook& look) {
	HeroData plain = hero;
	plain.face = look.face;
	plain.TeamId = plain.state = plain.showMasterName = 0;
	if (!look.showsName) plain.FactionId = 0;
	if (!look.rides) plain.HorseExInfo.UseIndex = HorseOthInf::kNone;
	qov_hero* figure = qov_hero::create(plain);
	Stand(parent, figure, spot);
	figure->StartNow();
	figure->HideHeroName(!look.showsName);
	figure->HideHeroShadow(!look.showsName);
	const bool isAsNow = hero.id == MyHero().id && hero.vipLevel == MyHero().vipLevel; // else it was given without the mark, and stays so
	// If the record has VIP level 0 while the player has 5, the figure doesn't follow; with 5 in
	// both it takes on later changes.
	if (isAsNow) Follow(Own::kValues, figure, [=] { figure->SetVipLevel(MyHero().vipLevel); });
	return figure;
}

MonsterNode* ShowPetModel(Node* parent, int kind, int quality, const Spot& spot, bool isHolyBeast, int face) {
	MonsterNode* model = PetDataMgr::GetInstance()->CreateMoveMonsterPet(kind, face, isHolyBeast);
	Stand(parent, model, spot);
	// Checked only after Stand, which must run with null as well for the model before to go.
	if (!model) return nullptr;
	model->Start();
	model->AddPetQualityEffect(quality);
	return model;
}
