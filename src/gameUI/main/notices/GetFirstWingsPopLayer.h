#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Shows new wings, or a new artifact. At a touch, or after ten seconds, the hero puts them on.
class GetFirstWingsPopLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{208, 10};
	static GetFirstWingsPopLayer* create(); // tolua_export
	bool init() override;

	void setWindId(int wingsId); // tolua_export
	void setShenQiId(int artifactId); // tolua_export
	void packup(); // tolua_export

private:
	bool touchBegan(const engine::Touch& touch) override;

	engine::RefPtr<engine::Node> m_base;
	engine::RefPtr<engine::Label> m_label;
	int m_id = 0;
	bool m_isArtifact = false, m_isTaken = false;
}; // tolua_export
