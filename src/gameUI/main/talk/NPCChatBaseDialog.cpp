/*
 * Gives the NPC dialogs their common part. Open loads the layout and puts a dimming layer under
 * it; ShowNpc then fills in name, portrait and speech. Open has to succeed first, because the rest
 * works on the layout's widgets.
 */
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include "control/Page.h"
#include "control/text/AysLabel.h"
#include "shell/Format.h"
#include "world/characters/NpcPortrait.h"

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

void NPCChatBaseDialog::ShowNpc(const std::string& name, int portraitKind, int portraitId, const std::string& text) {
	npcNameLabel->setText(name);
	// The size drops by one until the name fits. The lower limit ends the loop for a name that
	// would be too wide at any size.
	for (float size = npcNameLabel->fontSize(); npcNameLabel->size().width > kNameWidth && size > 1;) npcNameLabel->setFontSize(--size);
	npcHeadSprite->setPicture(NpcPortrait(portraitKind, portraitId));

	RichTextStyle style;
	style.width = npcNoteLabel->area().width;
	style.priority = -131;
	ReplaceText(this, text, style, calPosToUIByOffset(npcNoteLabel->position()), 1, kTextTag);
}

void NPCChatBaseDialog::ShowButton(int tag, bool shown) {
	if (engine::MenuItem* button = menuMain->item(tag)) button->setVisible(shown);
}
