/*
 * Counts loading progress in one number shared by all layers, while the loading calls load
 * nothing.
 */
#include "boot/ResourceLoadLayer.h"
#include "engine/Pending.h"
#include <algorithm>

static int s_progress = 0;

// An empty screen that counts, so that maps can be loaded.
PENDING ResourceLoadLayer* ResourceLoadLayer::create() {
	// Needed because setProgress can't go down: after a load that reached 100, the next would
	// start there.
	s_progress = 0;
	return engine::Create<ResourceLoadLayer>();
}
PENDING bool ResourceLoadLayer::isLoadingRes() const { return true; }
PENDING int ResourceLoadLayer::GetProgress() const { return s_progress; }
PENDING void ResourceLoadLayer::LoadResoruce() {}
PENDING void ResourceLoadLayer::ResByid(int) {}
// The lower bound is the current value: at 40, 30 stays 40, 70 gives 70 and 130 gives 100.
PENDING void ResourceLoadLayer::setProgress(int percent) { s_progress = std::clamp(percent, s_progress, 100); }
