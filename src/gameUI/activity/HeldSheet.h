#pragma once
#include "engine/SpriteFrame.h"
#include <string>

// A sheet of pictures that stays loaded as long as its window lives: HeldSheet m_sheet{"ccb_res/huodong_diaoyu4"};
class HeldSheet {
public:
	explicit HeldSheet(const std::string& base) : m_list(base + ".plist"), m_isLoaded(engine::frames().addSheet(m_list, base + ".qelp")) {}
	~HeldSheet() {
		if (m_isLoaded) engine::frames().removeSheet(m_list);
	}
	HeldSheet(const HeldSheet&) = delete;
	HeldSheet& operator=(const HeldSheet&) = delete;

private:
	std::string m_list;
	bool m_isLoaded;
};
