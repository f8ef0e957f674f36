#pragma once
#include "control/LayerEx.h"

struct ItemAttr;

// A hole of a piece, as a row.
class EquipCuiLianCell : public LayerEx {
public:
	static constexpr const char* kHolePicture = "baise_kung.qelp";
	static std::string GemPicture(int attribute); // what lies in a hole with that attribute
	static std::string HoleName(const std::string& attribute);

	static EquipCuiLianCell* create();
	bool init() override;
	void ShowLine(const ItemAttr& line);
	void ShowEmpty(const std::string& whatOpensIt);

private:
	void ShowTexts(const std::string& attribute, const std::string& text, int quality);

	WIDGET(Sprite, m_diseSprite);
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_Label2);
};
