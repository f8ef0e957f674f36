#pragma once
#include "gameUI/pet/window/PetFrame.h"

// The pet window. Its pages read the store and send their own requests; replies find them with Page<T>().
class PetLayer : public PetFrame { // tolua_export
public:
	static constexpr WindowPlace kPlace{35, 10};
	enum PageIndex {
		kFormation,
		kState,
		kEvolution,
		kBloodline,
		kIllusion,
		kSkills,
		kArmour, // from here on without a tab. This one is a window of its own, which takes this one's place.
		kInheritance,
		kRefining
	};

	static PetLayer* create();
	bool init() override;

	template <class T> static T* Page() { return FindChild<T>(FindWindow<PetLayer>(), T::kTag); } // null unless it is open

private:
	LayerEx* MakePage(int page) override;
}; // tolua_export
