/*
 * Makes a window with two tabs, the groups and the final. Both use one page class: MakePage passes
 * false for tab 0 and true for the other, and the page chooses its texts and requests by that.
 */
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"

constexpr int kTextGroups = 15243, kTextFinal = 15244;

MultiSerBangPaiLayer* MultiSerBangPaiLayer::create() { return engine::Create<MultiSerBangPaiLayer>(); }

bool MultiSerBangPaiLayer::init() {
	static const Tab kTabs[] = {
		Tab{kTextGroups, nullptr}.Under(MultiSerBangPaiPageLayer::kTag),
		Tab{kTextFinal, nullptr}.Under(MultiSerBangPaiPageLayer::kTag),
	};
	TabLook look;
	look.rootTag = 200;
	look.barTag = 201;
	look.pageZ = 1000;
	return InitTabs(MultiSerBangPaiPageLayer::kTextTitle, kTabs, look);
}

LayerEx* MultiSerBangPaiLayer::MakePage(int page) { return engine::Create<MultiSerBangPaiPageLayer>(page != 0); }
