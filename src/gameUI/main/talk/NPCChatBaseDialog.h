#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// What an NPC says, with his portrait. There is one at a time: RemoveWindow<NPCChatBaseDialog>() closes whichever it is.
class NPCChatBaseDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{9, 20};

protected:
	bool Open(int priority);
	void ShowNpc(const std::string& name, int portraitKind, int portraitId, const std::string& text);
	void ShowButton(int tag, bool shown); // of menuMain; the options have some of the same tags

	WIDGET(Menu, menuMain);
	WIDGET(Menu, menuOptions);
	WIDGET(Sprite, npcHeadSprite);
	WIDGET(Label, npcNameLabel);
	WIDGET(Label, npcNoteLabel); // where his text stands
	WIDGET(Node, tabAcceptTask);
	WIDGET(Node, tabFinishTask);
	WIDGET(Node, tabOptionSelect);
};
