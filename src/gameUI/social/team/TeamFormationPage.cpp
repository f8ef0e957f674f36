/*
 * Shows where the team's heroes and pets stand in battle, with a list of them beside the figures.
 * init reshapes the borrowed pet layout, adds an empty list and an empty node for the figures,
 * then asks for the formation. The data arrives through LoadTeamList, which TeamLayer calls with
 * the store's formation. It sorts the entries, refills the list and draws the figures anew, the
 * first entry as the leader in the centre and the others on their numbered places.
 */
#include "gameUI/social/team/TeamFormationPage.h"
#include "control/kit/Figures.h"
#include "control/lists/ScrollViewCell.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/social/Team.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kTextHint = 27130;
enum {
	kListTag = -2,
	kHintTag = 1,
	kPlacesTag = 4, // these four hold a child for each place
	kNumbersTag,
	kLightsTag,
	kNamesTag
};
// Places 1 to 5 are for the others. The leader's ground is child 6 of the places group, and the
// plate is child 7 of the numbers group.
constexpr int kPlaces = 5, kCentre = 6, kBeastPlate = 7;
constexpr int kOfPetsAlone[] = {8, 9, 20, 21, 22, 25};
constexpr int kFirstPetButton = 111;
constexpr float kLeaderMarkY = 110;

}

TeamFormationPage* TeamFormationPage::create() { return Create<TeamFormationPage>(); }
TeamFormationPage::TeamFormationPage() = default;
TeamFormationPage::~TeamFormationPage() = default;

bool TeamFormationPage::init() {
	static const Button<TeamFormationPage> kButtons[] = {{kToPets, &TeamFormationPage::GoToPets}};
	SetButtons("onMenuClick", kButtons);
	if (!InitPage("ccb/pet_formation.ccbi")) return false;
	for (int tag : kOfPetsAlone)
		if (Node* child = Root()->childByTag(tag)) child->setVisible(false);
	for (int place = 1; place <= kPlaces; ++place) {
		// The buttons of places 1 to 5 have the tags 111 to 115. They go because nothing can be
		// moved on this page.
		m_menu->removeChildByTag(kFirstPetButton + place - 1);
		if (Node* light = Inner(kLightsTag, place)) light->setVisible(false);
	}
	if (auto* plate = dynamic_cast<Sprite*>(Inner(kNumbersTag, kBeastPlate))) plate->setPicture("lingshou_name.qelp");
	if (auto* hint = Root()->childByTag<Label>(kHintTag)) {
		hint->setText(Str(kTextHint));
		hint->setPosition(hint->position() + Point{50, 0});
	}
	if (MenuItem* button = AddButton(m_menu, "onMenuClick", kToPets, "uis_btn_y1_sel.qelp", {795, 70}, 1)) AddPicture(button, "chongwuchuzhan_font.qelp", Middle(button));

	m_list = Put(this, ScrollViewCell::createCellList({250, 470}, ListRow::kPet, ScrollViewCell::kPick), {calPosToUIByOffset({52, 502}), Anchor::kTopLeft, 1, kListTag});
	FollowPriority(m_list);
	m_figures = Put(Root(), Node::create(), {0, 0, Anchor::kBottomLeft, 12});
	// Asked last, because LoadTeamList uses m_list and m_figures without a null check.
	MsgDealMgr::QueryMyTeamFormation();
	return true;
}

// Goes down two levels, first to the group and then to the child numbered by place. Null if either
// is absent, so callers test the result or its cast.
Node* TeamFormationPage::Inner(int groupTag, int tag) const {
	const Node* group = Root()->childByTag(groupTag);
	return group ? group->childByTag(tag) : nullptr;
}

void TeamFormationPage::LoadTeamList(std::vector<TeamFormation>& places) {
	// This reorders the caller's own vector. Entries with the same pos keep their order, and the
	// lowest pos comes to the front, which makes it the leader below.
	std::stable_sort(places.begin(), places.end(), [](const TeamFormation& one, const TeamFormation& other) { return one.pos < other.pos; });
	ShowRows(places);
	// The names belong to the layout and not to m_figures, so they are blanked apart. Otherwise a
	// place that has become empty would keep its old name.
	m_figures->removeAllChildren();
	for (int place = 1; place <= kPlaces; ++place)
		if (auto* name = dynamic_cast<Label*>(Inner(kNamesTag, place))) name->setText("");
	// The address tells the first entry from the rest. With no entries the loop doesn't run, so
	// front() isn't reached.
	for (const TeamFormation& place : places) &place == &places.front() ? ShowLeader(place) : ShowOther(place);
}

void TeamFormationPage::ShowRows(const std::vector<TeamFormation>& places) {
	CHero& store = Heroes();
	m_list->RemoveAllCell();
	m_list->LoadPetCell(int(places.size()), false);
	// Row tags count from 1 in the sorted order, heroes and pets together.
	int tag = 0;
	for (const TeamFormation& place : places) {
		if (place.kind == TeamFormation::kHero)
			m_list->AddHeroCell(++tag, place.hero, store.IsLeader() && store.TeamFull());
		else
			m_list->AddPetCell(++tag, place.pet, false, true, false);
	}
}

void TeamFormationPage::ShowLeader(const TeamFormation& place) {
	const Node* ground = Inner(kPlacesTag, kCentre);
	// A pet at the front gets its row in the list but no figure here.
	if (!ground || place.kind != TeamFormation::kHero) return;
	qov_hero* figure = ShowHeroFigure(m_figures, place.hero, {ground->position(), Anchor::kCentre, 1}, {true});
	AddPicture(figure, "UI/duiwuButton.qelp", {0, kLeaderMarkY, {0.5f, 0}, 100}); // giving the figure a team would change its player's
}

void TeamFormationPage::ShowOther(const TeamFormation& place) {
	// An entry whose pos is outside 1 to 5 keeps its row but gets no figure and no name.
	const Node* ground = place.pos >= 1 && place.pos <= kPlaces ? Inner(kPlacesTag, place.pos) : nullptr;
	if (!ground) return;
	const bool isHero = place.kind == TeamFormation::kHero;
	const int quality = place.pet.Property.qualityStar;
	if (isHero)
		ShowHeroFigure(m_figures, place.hero, {ground->position(), Anchor::kCentre, 1})->setScale(0.8f);
	else if (Node* model = ShowPetModel(m_figures, place.pet.id, quality, ground->position()))
		model->setScale(0.7f);
	if (auto* name = dynamic_cast<Label*>(Inner(kNamesTag, place.pos))) {
		name->setText(isHero ? NameWithServer(place.hero) : place.pet.name);
		// Quality counts from 1 and the colours from 0, so a pet of quality 3 takes colour 2.
		name->setColor(isHero ? Style::kText : DataConsts::GetInstance()->GetPetQualityColor(quality - 1));
	}
}

void TeamFormationPage::GoToPets() {
	// The new window opens first, since this page sits inside TeamLayer and may go with it.
	// Nothing of the page should be used after the removal.
	OpenWindow<PetLayer>();
	RemoveWindow<TeamLayer>();
}
