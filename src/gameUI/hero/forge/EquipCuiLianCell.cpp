/*
 * Draws one hole of a piece as a row: either the attribute, its value and the gem in it, or a text
 * that tells what opens it. Both ways go through ShowTexts(), where the quality picks the colour.
 */
#include "gameUI/hero/forge/EquipCuiLianCell.h"
#include "control/kit/Place.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/ForgeRules.h"

using namespace engine;

constexpr int kTextHole = 27259; // behind an attribute's name

std::string EquipCuiLianCell::GemPicture(int attribute) { return ItemMgr::PictureFile(DataConsts::GetInstance()->GetCuilianStonePid(attribute)); }
std::string EquipCuiLianCell::HoleName(const std::string& attribute) { return attribute + Str(kTextHole); }

EquipCuiLianCell* EquipCuiLianCell::create() { return Create<EquipCuiLianCell>(); }

bool EquipCuiLianCell::init() { return LayerEx::init() && LoadLayout("ccb/duanzao_mingwen5.ccbi"); }

// Fill a cell once: nothing here removes an earlier gem or shows again the hole that ShowEmpty()
// hides. EquipCuiLianPage makes new cells whenever it lists the holes.
void EquipCuiLianCell::ShowLine(const ItemAttr& line) {
	ShowTexts(Forge::AttributeName(line.type), Format("+%d", line.value), Forge::LineQuality(line));
	m_diseSprite->setPicture(kHolePicture);
	AddPicture(m_diseSprite, GemPicture(line.type), {Middle(m_diseSprite)});
}

void EquipCuiLianCell::ShowEmpty(const std::string& whatOpensIt) {
	ShowTexts("", whatOpensIt, 0);
	m_diseSprite->setVisible(false);
}

void EquipCuiLianCell::ShowTexts(const std::string& attribute, const std::string& text, int quality) {
	m_Label1->setText(HoleName(attribute));
	m_Label2->setText(text);
	m_Label2->setFontSize(Style::kTextSize);
	m_Label2->setColor(Forge::QualityColor(quality));
}
