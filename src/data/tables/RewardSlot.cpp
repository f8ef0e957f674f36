/*
 * Shows a reward inside a menu item, as an icon with a count, and returns the reward's name. It
 * can be called again on the same item, since it first removes the two children it finds by tag.
 */
#include "control/kit/RewardIcon.h"
#include "data/records/Pet.h"
#include "data/tables/DataConsts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "shell/helpers/ObjectHelper.h"

std::string DataConsts::GFunc_setRewardInMenuItem(engine::Node* item, int rewardId, int count, int, const PetData* pet, int scale) {
	enum Tag {
		kCount = 101,
		kIcon = 102
	};
	const bool isPet = rewardId == Reward::kPet;
	Reward reward{rewardId < Reward::kTitle ? rewardId : 0, count}; // titles, wings and mounts have no picture here
	// The reward gets its own copy, so it doesn't depend on how long the caller's pet lives.
	if (isPet && pet) reward.pet = std::make_shared<PetData>(*pet);

	item->removeChildByTag(kCount);
	item->removeChildByTag(kIcon);
	const engine::Point centre{item->size().width / 2, item->size().height / 2};
	if (!isPet) {
		engine::Label* label = engine::Label::create();
		// Anchored at its right edge, so longer counts grow to the left.
		label->setAnchor({1, 0.5f});
		label->setPosition(centre + engine::Point{32, -18});
		item->addChild(label, 10, kCount);
		ObjectHelper::DefaultUILabelTTF(label);
		ObjectHelper::setLvImgNumInLabelTTF(label, count, false, -1, -1, {});
	}
	const std::string icon = RewardPicture(reward);
	// Without a picture name or a sprite the slot has no icon, yet the name is still returned.
	if (engine::Sprite* picture = icon.empty() ? nullptr : engine::Sprite::create(icon)) {
		picture->setScale(isPet ? 0.9f * float(scale) : float(scale));
		picture->setPosition(centre);
		item->addChild(picture, 1, kIcon);
	}
	return RewardName(reward);
}
