#pragma once
#include "engine/Layer.h"
#include <string>

// Presents a feature's icon on the darkened screen. After a tap, or a while, the icon flies to its place. It takes every touch.
class PushShow : public engine::Layer {
public:
	static constexpr int kZ = 1000; // in the in-game layer

	struct Icon {
		std::string picture;
		std::string caption; // a picture at its foot, for an icon that has no words of its own
		engine::Point home; // in the window
	};
	static PushShow* create(const Icon& icon, const engine::Callback<>& leaves, const engine::Callback<>& arrived);
	using Layer::init;
	bool init(const Icon& icon, const engine::Callback<>& leaves, const engine::Callback<>& arrived);

	bool touchBegan(const engine::Touch& touch) override;

private:
	void setHighLightRect();
	void PlayPushEffect();

	Icon m_look;
	engine::Callback<> m_leaves, m_arrived;
	engine::RefPtr<engine::Node> m_stage; // all that stays behind; null before and after
	engine::RefPtr<engine::Node> m_icon;
};
