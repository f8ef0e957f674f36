/*
 * Gives the tests of the social windows a fixture and the byte layouts they speak in. The builders
 * make bodies that a test passes to Reply() as the server's words, and Spelled() writes an
 * expected request as Sent() would.
 */
#pragma once
#include "control/lists/ObjScrollView.h"
#include "control/text/AysLabel.h"
#include "control/widgets/LabelButton.h"
#include "data/stores/CAccount.h"
#include "data/stores/CSocial.h"
#include "desktop/Finger.h"
#include "engine/EditBox.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/SampleLink.h"

// What the tests of the social windows share.

// A request as Sent() tells it.
inline std::string Spelled(int id, const Body& body) {
	std::string text = std::to_string(id) + ':';
	// The bytes are unsigned, or those from 80 on would be printed as negative ints. Id 122 with
	// UInt(77) becomes "122: 4D 00 00 00".
	for (unsigned char byte : body.Bytes()) text += Format(" %02X", int(byte));
	return text;
}

inline Body PublicLine(int channel, int sender, const std::string& name, const std::string& text) {
	return Body().Byte(channel).UInt(sender).Text(name).Byte(0).Byte(1).Byte(0).Zeros(3 * 2).Text(text);
}
inline Body PrivateLine(int sender, const std::string& name, int receiver, const std::string& text) {
	return Body().Byte(7).UInt(sender).Text(name).Byte(3).Byte(2).Byte(1).Byte(44).UInt(5).UInt(6).UInt(receiver).UInt(1600000000).Text(text);
}

struct SocialTest : HeroTest {
	// Without the sample's server: the test plays it.
	void Begin() {
		Game();
		// A hero who is there already is kept, so Begin() may follow Play() or another Begin().
		if (IsPlaying() || MyHero().id != 0) return;
		MyHero().id = 1001;
		MyHero().name = "Me";
		MyHero().level = 40;
		MyHero().sid = 1;
	}
	void Type(engine::Node* page, const std::string& text, size_t box = 0) { finger::type(All<engine::EditBox>(page).at(box), text); }

	void TapRow(ObjScrollView* list, int row) { Tap(list->getCellByIndex(row)->toWindow({120, -20})); }
	void TapInRow(ObjScrollView* list, int row, size_t button = 0) { Tap(All<engine::MenuItem>(list->getCellByIndex(row)).at(button)); }
	// The options' tags start at 101: option 3 is the button 104.
	void Choose(int option) { Tap(TheOnly<HeroInteractDialog>(), 101 + option); }
};
