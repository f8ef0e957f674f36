#pragma once
#include "engine/Node.h"

struct CItem;
struct PItem;
namespace engine {
class Sprite;
class Texture;
}

// An item's icon; equipment stands on a frame whose colour tells the level that it needs.
class ItemQualityBack : public engine::Node { // tolua_export
public:
	static ItemQualityBack* create(const PItem& item, bool unused = false); // tolua_export
	static ItemQualityBack* create(const PItem& item, const CItem* icon, bool unused = false); // with another item's icon // tolua_export
	using Node::init;
	bool init(const PItem& item, const CItem* icon);

	void ChangeItemBg(const PItem& item); // tolua_export
	void ChangeItemBg(const PItem& item, const CItem* icon); // tolua_export
	engine::Texture* getItemTexture() const; // null without an icon // tolua_export
	engine::Sprite* icon() const { return m_icon; }
	engine::Sprite* frame() const { return m_frame; }

private:
	engine::RefPtr<engine::Sprite> m_frame, m_icon;
}; // tolua_export
