#pragma once
#include "control/LayerEx.h"

class ScrollViewCell;
struct TeamFormation;

// Where the members and their pets stand in a battle, only to look at. It borrows the layout of the pets' formation.
class TeamFormationPage : public LayerEx {
public:
	static constexpr int kToPets = 100;
	static TeamFormationPage* create();
	TeamFormationPage();
	~TeamFormationPage() override;
	bool init() override;

	void LoadTeamList(std::vector<TeamFormation>& places); // sorts them

private:
	void ShowRows(const std::vector<TeamFormation>& places);
	void ShowLeader(const TeamFormation& place);
	void ShowOther(const TeamFormation& place);
	engine::Node* Inner(int groupTag, int tag) const; // null
	void GoToPets();

	WIDGET(Menu, m_menu);
	engine::RefPtr<ScrollViewCell> m_list;
	engine::RefPtr<engine::Node> m_figures;
};
