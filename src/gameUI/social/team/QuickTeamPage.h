#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjScrollCell;
struct BrifHeroInfo;

// The teams that look for members, ten at a time, by their target.
class QuickTeamPage : public LayerEx {
public:
	static constexpr int kTag = 10; // in the team window, as the other pages
	enum {
		kMatch = 100,
		kNextPage,
		kPublish,
		kOwnServer
	};
	static QuickTeamPage* create();
	bool init() override;

	void RadioCallBack(int target);
	void SetStart(int start) { m_start = start; } // of the page that the server sends
	void LoadTeamList(const std::vector<BrifHeroInfo>& teams);

private:
	void AddTabs();
	void AddServerFilter();
	void AskFrom(int start);
	void ShowButtons();
	ObjScrollCell* CreateTeamCell(const BrifHeroInfo& team);
	void Join(int teamId);
	void Match();
	void NextPage() { AskFrom(m_start + m_loaded); }
	void Publish();
	void SwitchServerFilter();

	WIDGET(Menu, teamMenu);
	int m_target = 0;
	int m_start = 0, m_loaded = 0;
	bool m_onlyOwnServer = true;
};
