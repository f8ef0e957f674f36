#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "data/tables/DataConsts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "shell/helpers/ObjectHelper.h"

// Rewards above the item ids.
static const int kFirstSpecial = 60000, kPetReward = 60002;
static const struct {
	int reward, picture, name;
} kCurrencies[] = {{60000, 3006, 25043}, {60001, 3021, 25044}, {60003, 3012, 25045}, {60006, 3007, 25046}, {60007, 3008, 25047}};

std::string DataConsts::GFunc_setRewardInMenuItem(engine::Node* item, int rewardId, int count, int, const PetData* pet, int scale) {
	enum Tag {
		kCount = 101,
		kIcon = 102
	};
	std::string name, icon;
	if (rewardId == kPetReward && pet) {
		icon = Format("MonsterHead/MonsterHead%d.qelp", pet->id);
		name = pet->name;
	} else if (rewardId >= 1 && rewardId < kFirstSpecial) {
		if (const CItem* known = ItemMgr::GetInstance()->getItem(rewardId)) {
			icon = ItemMgr::PictureFile(known->m_pic);
			name = known->m_name;
		}
	}
	for (const auto& currency : kCurrencies)
		if (currency.reward == rewardId) {
			icon = ItemMgr::PictureFile(currency.picture);
			name = Str(currency.name);
		}

	item->removeChildByTag(kCount);
	item->removeChildByTag(kIcon);
	const engine::Point centre{item->size().width / 2, item->size().height / 2};
	if (rewardId != kPetReward) {
		engine::Label* label = engine::Label::create();
		label->setAnchor({1, 0.5f});
		label->setPosition(centre + engine::Point{32, -18});
		item->addChild(label, 10, kCount);
		ObjectHelper::DefaultUILabelTTF(label);
		ObjectHelper::setLvImgNumInLabelTTF(label, count, false, -1, -1, {});
	}
	if (engine::Sprite* picture = icon.empty() ? nullptr : engine::Sprite::create(icon)) {
		picture->setScale(rewardId == kPetReward ? 0.9f * float(scale) : float(scale));
		picture->setPosition(centre);
		item->addChild(picture, 1, kIcon);
	}
	return name;
}
