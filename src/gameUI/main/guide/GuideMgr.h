#pragma once
#include "control/NodeSingleton.h"

// The tutorial's masks and arrows.
class GuideMgr : public NodeSingleton<GuideMgr> {
public:
	void setLayerTarget(engine::Node* scene);
	void CreateGuideWithIndex(int guide);
	void RunNextStep();
	void CloseCurrGuide();
};
