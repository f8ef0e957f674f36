#pragma once
#include "engine/Node.h"
#include <cstdint>
#include <string>

namespace engine {
class DigitLabel;
}

// A whole number in one of 39 kinds of digit pictures (the table in the .cpp). It has no minus sign.
class ImageNumConsole : public engine::Node { // tolua_export
public:
	static ImageNumConsole* createWithNumber(int value, int type, float scale); // tolua_export
	using Node::init;
	bool init(int value, int type, float scale);

	// Keeps the kind of digits; `type` counts only where there are none yet. The scale is 1 afterwards.
	void ChangeVal(int value, int type); // tolua_export
	void SetType(int type, float scale); // tolua_export
	void ShowNumber(int64_t value, int type); // changes the kind too, and keeps the scale
	const std::string& text() const;

	void setOpacity(int opacity) override;
	void setColor(engine::Color color) override;

private:
	void Show(const std::string& text, int type, float scale);

	engine::RefPtr<engine::DigitLabel> m_digits;
	int m_type = -1;
}; // tolua_export
