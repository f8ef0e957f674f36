#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct PlantGuard;

// A guard's post of a guild's manor or of a home: who stands there, and what can be done about it.
class FactionGuardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{202, 10};
	static constexpr int kPriority = -130;
	static FactionGuardLayer* create();
	bool init() override;

	void SetPost(int post) { m_post = post; }
	void UpdateLayerInfo(const PlantGuard& guard); // when it shows that post

private:
	template <class T = engine::Node> T* InPanel(int panel, int tag) const;
	void ShowLock(int level);
	void ShowManorGuard(const PlantGuard& guard);
	void ShowYardGuard(const PlantGuard& guard);
	void ShowLastLine(const std::string& text);

	void Close() { removeFromParent(); }
	void ViewGuard();
	void TakePost();
	void LeavePost();
	void Hire(int button);

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Menu, m_bangpaiMenu1); // of a locked post
	int m_post = 0;
	bool m_isGuarded = false;
};
