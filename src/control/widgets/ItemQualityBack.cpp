/*
 * Shows an item's icon, and for equipment a frame picked by level around it. Creation and later
 * changes all go through ChangeItemBg, which takes the old sprites down and builds new ones. With
 * a frame, the icon is the frame's child and the frame is the node's; without one, the icon hangs
 * on the node itself.
 */
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "engine/Sprite.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <iterator>

using namespace engine;

// By the level needed, in steps of ten; the last also glows.
static const char* const kFrames[] = {"baise_kung.qelp", "lvse_kung.qelp", "lanse_kung.qelp", "zise_kung.qelp", "zise_kung.qelp",
	"huangse_kung.qelp", "jinse_kung.qelp", "fense_kung.qelp", "hongse_kung.qelp", "hongse_kung.qelp"};
constexpr int kGlowing = int(std::size(kFrames)) - 1;
constexpr int kGlowTag = 666;

ItemQualityBack* ItemQualityBack::create(const PItem& item, bool) { return Create<ItemQualityBack>(item, item.m_item); }
ItemQualityBack* ItemQualityBack::create(const PItem& item, const CItem* icon, bool) { return Create<ItemQualityBack>(item, icon); }

bool ItemQualityBack::init(const PItem& item, const CItem* icon) {
	if (!Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	ChangeItemBg(item, icon);
	return true;
}

void ItemQualityBack::ChangeItemBg(const PItem& item) { ChangeItemBg(item, item.m_item); }

void ItemQualityBack::ChangeItemBg(const PItem& item, const CItem* icon) {
	if (m_icon) m_icon->removeFromParent();
	if (m_frame) m_frame->removeFromParent();
	m_frame = nullptr;
	// Without an icon or its picture the node stays empty.
	m_icon = icon ? Sprite::create(ItemMgr::PictureFile(icon->m_pic)) : nullptr;
	if (!m_icon) return;
	if (!item.IsEquip()) return addChild(m_icon);

	// Level 47 gives frame 4; 90 and above give 9, the glowing one, and negative levels give 0.
	const int level = std::clamp(item.m_roleLevel / 10, 0, kGlowing);
	m_frame = Sprite::create(kFrames[level]);
	// The icon is let go as well, so that icon() and getItemTexture() don't answer with a sprite
	// that isn't on the node.
	if (!m_frame) {
		m_icon = nullptr;
		return;
	}
	m_icon->setPosition(m_frame->size().width / 2, m_frame->size().height / 2);
	m_frame->addChild(m_icon);
	addChild(m_frame);
	if (level < kGlowing) return;
	UrvaAnim* glow = UrvaAnim::create();
	glow->initAnimWithName("item/equipLight.qelp", "item/equipLight.ani");
	glow->PlayActionRepeat(0, 0.1f, false);
	glow->setPosition(m_icon->size().width / 2, m_icon->size().height / 2);
	// As a child of the icon, the glow goes with it at the next change.
	m_icon->addChild(glow, 5, kGlowTag);
}

Texture* ItemQualityBack::getItemTexture() const { return m_icon ? m_icon->texture() : nullptr; }
