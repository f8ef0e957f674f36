#pragma once
#include "engine/Menu.h"
#include <string>

// What a dungeon or a floor may bring. A tap explains it. Its id never is a tag, so no table of buttons can mistake it.
class AwardIcon : public engine::MenuItem {
public:
	struct Frame {
		const char *normal, *pressed;
	};
	static constexpr Frame kFrame{"UI/objectFrame.qelp", "UI/objectFrame_sel.qelp"};
	static constexpr Frame kGreyFrame{"UI/objectFrame_hui.qelp", "UI/objectFrame_hui.qelp"};

	// Ids below 1 are currencies. Null, and nothing is added, for an award without a picture.
	static AwardIcon* Add(engine::Menu* menu, int id, engine::Point at, const Frame& frame = kFrame);
	using MenuItem::init;
	bool init(int id, const Frame& frame);

	const std::string& name() const { return m_name; }
	engine::Node* icon() const { return m_icon; }

private:
	void Explain();

	engine::RefPtr<engine::Node> m_icon;
	std::string m_name;
	int m_id = 0; // of an item, or of a currency's tip
};
