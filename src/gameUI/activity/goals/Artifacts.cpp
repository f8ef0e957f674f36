/*
 * Looks artifacts up in the store and names their icons.
 */
#include "gameUI/activity/goals/Artifacts.h"
#include "data/stores/CShenQi.h"
#include "shell/Format.h"

std::vector<UnitTarget*> Artifacts::All() { return ArtifactStore().GetAllUnit(); }

UnitTarget* Artifacts::At(int index) {
	const std::vector<UnitTarget*> all = All();
	// A negative index becomes a huge size_t and so gives null too.
	return size_t(index) < all.size() ? all[size_t(index)] : nullptr;
}

std::string Artifacts::Icon(int index) { return Format("currTarget/target_icon_%d.qelp", index); }
