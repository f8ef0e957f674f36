#pragma once
#include "control/LayerEx.h"

// Covers the screen while a map is loaded, and loads the map's pictures meanwhile.
class ResourceLoadLayer : public LayerEx {
public:
	static constexpr int kTag = 4, kZ = 102; // in the game scene

	static ResourceLoadLayer* create();
	bool init() override;
	void exit() override;

	void ResByid(int mapId); // the map whose pictures come next
	void LoadResoruce(); // one picture; the progress grows by one
	bool isLoadingRes() const { return m_next >= m_count; } // all of them are there
	void setProgress(int percent); // kept within 0 and 100; it never falls
	int GetProgress() const { return m_progress; }

private:
	void AddCover();
	void AddTip();
	void AddStar();

	WIDGET(Label, m_tapsLabel); // marks the place of the percentage
	engine::RefPtr<engine::Sprite> m_bar;
	engine::RefPtr<class CEffectStrokeLabel> m_percent;
	int m_progress = 0;
	int m_mapId = 0, m_next = 0, m_count = 0; // pictures
};
