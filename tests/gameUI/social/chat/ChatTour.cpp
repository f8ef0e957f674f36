/*
 * Prepares the chat windows for a tour. Gossip() has the server send lines of different kinds, and
 * the other functions build on it: one opens the page, the next opens the emoticons on that page.
 */
#include "gameUI/social/chat/ChatInput.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/chat/TrumPetDialog.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/Tour.h"

static void Gossip(GameTest& game) {
	const sample::Hero& hero = game.Play();
	hero.Send(62, Body().Text("The bell rings: all events are open."));
	// The lines cover a voice clip, an item with an emoticon in the hero's own words, and plain
	// text long enough to wrap or be cut.
	hero.Send(26, PublicLine(2, 503, "Plum", "[Vclip,4][/V]Good morning"));
	hero.Send(26, PublicLine(4, int(hero.id), hero.name, "Look at my [I0]【Potion】[I] [E3]"));
	hero.Send(26, PublicLine(1, 501, "Little Fox", "Who comes along to the quarry? The foxes are loose."));
	game.Settle();
	game.Step(0.5f);
}

static ChatPage* Chatting(GameTest& game) {
	Gossip(game);
	OpenWindow<ChatPage>();
	game.Step(0.5f);
	return FindWindow<ChatPage>();
}

static ChatPage* ChoosingEmoticon(GameTest& game) {
	ChatPage* page = Chatting(game);
	// The page may be missing; then null is handed on.
	if (page) page->Input()->Toggle(ChatInput::kEmoticon);
	return page;
}

static const Tour kChat{
	TourRow{"ChatPage", Chatting}.Keeps("", "each opening brings lines of its own"),
	TourRow{"ChatEmotionLayer", ChoosingEmoticon}.Keeps("", "likewise"),
	{"ChatMiniShowLayer", [](GameTest& game) {
		 // The strip belongs to the main screen, so it is looked up, not opened.
		 Gossip(game);
		 return FindWindow<ChatMiniShowLayer>(); }, TourRow::kVeteran, [](GameTest&) {}, true},
	{"TrumPetDialog", [](GameTest&) {
		 TrumPetDialog* dialog = Shows(TrumPetDialog::create());
		 dialog->setLayerByItemId(3234);
		 return dialog;
	 }},
};
