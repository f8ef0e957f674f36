#pragma once
#include "control/LayerEx.h"
#include <vector>

// What the tower's two panels share: one layout with a scene for each, figures to touch in it, and their awards.
class TowerPanel : public LayerEx {
protected:
	static constexpr int kClose = 100;
	static constexpr const char* kSelector = "touchtongtiantaMenu";
	static constexpr engine::Color kNameColor = Style::kYellow;
	enum SceneKind {
		kFloor,
		kLords // stands over the floor's panel, which darkens the screen
	};

	bool InitPanel(SceneKind kind);
	engine::Node* Scene() const { return m_scene; }
	template <class T> T* InScene(int tag) const { return ChildIn<T>(m_scene, tag); }
	void MarkFigure(int tag); // none when the scene has no such child
	void ShowAwards(const std::vector<int>& ids);
	static void Click();
	static bool IsInTeam();

	virtual void SceneTouched(engine::Point point) = 0;
	void touchEnded(const engine::Touch& touch) override { SceneTouched(m_scene->toNode(touch.location)); }

private:
	WIDGET(Node, tongtiantaNode);
	WIDGET(Node, bazhuNode);
	engine::RefPtr<engine::Node> m_scene, m_mark;
	engine::RefPtr<engine::Menu> m_awards;
};
