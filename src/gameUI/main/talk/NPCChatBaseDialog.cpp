#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include "control/Page.h"
#include "control/text/AysLabel.h"
#include "shell/Format.h"

static const int kDimming = 150;
static const float kNameWidth = 100; // longer names get a smaller font
static const int kTextTag = 1;

bool NPCChatBaseDialog::Open(int priority) {
	WindowLook look;
	look.priority = priority;
	look.dims = false;
	look.labelMode = false;
	if (!InitWindow("ccb/npc_jiaohu.ccbi", look)) return false;
	addChild(engine::ColorLayer::create(Style::kBlack, kDimming), -1);
	npcNameLabel->setFontSize(Style::kTitleSize);
	npcNoteLabel->setText("");
	return true;
}

static std::string PortraitOf(int kind, int id) {
	switch (kind) {
	case 0:
		return Format("npchead/npchead%d.qelp", id);
	case 2:
		return Format("MonsterBody/Monsterbody%d.qelp", id);
	case 3:
		return Format("UI/HorseBody%d.qelp", id);
	}
	return "";
}

void NPCChatBaseDialog::ShowNpc(const std::string& name, int portraitKind, int portraitId, const std::string& text) {
	npcNameLabel->setText(name);
	for (float size = npcNameLabel->fontSize(); npcNameLabel->size().width > kNameWidth && size > 1;) npcNameLabel->setFontSize(--size);
	if (!npcHeadSprite->setPicture(PortraitOf(portraitKind, portraitId))) npcHeadSprite->setPicture("npchead/npc_head_defult.qelp");

	RichTextStyle style;
	style.width = npcNoteLabel->area().width;
	style.priority = -131;
	ReplaceText(this, text, style, calPosToUIByOffset(npcNoteLabel->position()), 1, kTextTag);
}

void NPCChatBaseDialog::ShowButton(int tag, bool shown) {
	if (engine::MenuItem* button = menuMain->item(tag)) button->setVisible(shown);
}
