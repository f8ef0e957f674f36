#pragma once
#include "control/LayerEx.h"
#include "control/kit/PlayerMenu.h"

class ObjScrollView;

// The members of the player's team, each with his first pet, and what he can do about it.
class MyTeamPage : public LayerEx {
public:
	static constexpr int kColumns = 3;
	enum {
		kFirstTarget = 100,
		kCreateOrLeave = 200,
		kAwayOrBack,
		kPublish
	};
	static MyTeamPage* create();
	MyTeamPage();
	~MyTeamPage() override;
	bool init() override;

	void UpdateLayer(); // from the store
	void TapMember(int column);
	static std::vector<PlayerAction> OptionsFor(const HeroData& member);

private:
	template <int Column> void TapRow(int row) {
		if (row == 0) TapMember(Column); // the second is his pet
	}
	void ShowColumn(int column, const HeroData* member);
	void ShowButtons();
	void ShowTarget();
	void ChooseTarget(int button);
	void CreateOrLeave();
	void AwayOrBack();
	void Publish();

	WIDGET(Menu, myTeamMenu);
	engine::RefPtr<ObjScrollView> m_columns[kColumns];
	int m_shownIds[kColumns] = {}; // 0: a free place
	int m_target = 0;
	bool m_isInTeam = false;
};
