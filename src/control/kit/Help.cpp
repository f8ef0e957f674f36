/*
 * Opens a note box over a page, with title and texts looked up by id through Str. ShowHelp and
 * ShowRules share ShowBox, which has already shown the box when they fill in the text;
 * ShowHelpLines fills its other kind of box first. If the box can't be created, nothing is shown.
 */
#include "control/kit/Help.h"
#include "control/dialogs/NoteDialog0.h"
#include "control/dialogs/NoteDialog3.h"
#include "control/kit/Place.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"

using namespace engine;

static NoteDialog0* ShowBox(Node* page, int title, Point at) {
	NoteDialog0* box = NoteDialog0::create();
	if (!box) return nullptr;
	box->setTitle(Str(title));
	ShowPopup(page, box, at);
	return box;
}

void ShowHelp(Node* page, int title, int text, Point at) {
	if (NoteDialog0* box = ShowBox(page, title, at)) box->setText(Str(text), Align::Left);
}

void ShowRules(Node* page, int title, int text, Point at) {
	NoteDialog0* box = ShowBox(page, title, at);
	if (!box) return;
	AddPanel(box, "bg_r.qelp", {380, 220}, {220, 158, Anchor::kCentre, 1});
	box->setScrollText(Str(text));
}

void ShowHelpLines(Node* page, int title, std::initializer_list<int> lines) {
	NoteDialog3* box = NoteDialog3::create();
	if (!box) return;
	std::vector<std::string> texts;
	for (int line : lines) texts.push_back(Str(line));
	box->setTitleSprite(Str(title));
	box->setMessage(texts);
	box->setMode(0); // OK answers no NPC
	ShowPopup(page, box);
}
