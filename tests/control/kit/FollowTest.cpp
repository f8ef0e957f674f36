/*
 * Checks that pages and labels redraw themselves when the player's own things change. The fixture
 * starts a game and adds bare pages that count how often they are shown. The cases then feed in
 * server messages or report a change directly, and compare the counts or the texts. Following ends
 * up showing the page at once, so a new page starts at a count of 1.
 */
#include "control/kit/Follow.h"
#include "control/LayerEx.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

constexpr int kIngots = 27;
Body Amount(int ingots) { return Body().Byte(0).Byte(kIngots).UInt(ingots); }

struct Page : Layer {
	void Show() {
		++m_shown;
		// Runs after the counting, so a page that removes itself here still has this showing in
		// its count.
		if (m_act) m_act();
	}
	int m_shown = 0;
	std::function<void()> m_act;
};

struct FollowTest : GameTest {
	FollowTest() { Game(); }
	Page* Add() {
		Page* page = Create<Page>();
		InGameLayer()->addChild(page);
		Follow(Own::kValues, {page, &Page::Show});
		return page;
	}
};

}

TEST_CASE_FIXTURE(FollowTest, "follow: a page shows its own things when they change, once for all messages of a frame") {
	Page* page = Add();
	CHECK(page->m_shown == 1);
	// All three wait for the same frame: the count goes from 1 to 2, not to 4.
	for (int ingots : {5, 6, 7}) NetMsgMgr::addRecvMsg(Frame(Msg::kHeroValue, Amount(ingots).Bytes()));
	Step();
	CHECK(page->m_shown == 2);
	// Following anew shows the page at once, which makes 3. The money message after it must leave
	// the count there, as the items have taken its place.
	Follow(Own::kItems, {page, &Page::Show}); // in place of the money
	Reply(Msg::kHeroValue, Amount(8));
	Step(1);
	CHECK(page->m_shown == 3);
	OwnChanged(Own::kItems);
	Step(1);
	CHECK(page->m_shown == 4);
}

TEST_CASE_FIXTURE(FollowTest, "follow: whoever has left the stage hears nothing, also when another page or a script has just removed him") {
	// The references keep the pages alive once they are off the stage, so that their counts can
	// still be read.
	RefPtr<Page> away = Add(), first = Add(), second = Add();
	Label* money = Label::create();
	second->addChild(money);
	ShowBalance(money, Ingots);
	Add()->removeFromParent();
	away->removeFromParent(false);
	// This runs while the followers are being told. The second page is still waiting for its turn
	// when it is removed, so its count must stay at 1.
	first->m_act = [&] {
		second->removeFromParent();
		first->removeAllChildren();
		first->removeFromParent();
		Add(); // what it opens follows at once
	};
	Reply(Msg::kHeroValue, Amount(9));
	CHECK((away->m_shown == 1 && first->m_shown == 2 && second->m_shown == 1));
	Step();
	// Back on the stage, the page follows again: its count goes from 1 to 2, while the first page,
	// still away, stays at 2.
	InGameLayer()->addChild(away);
	Reply(Msg::kHeroValue, Amount(10));
	CHECK((away->m_shown == 2 && first->m_shown == 2));
}

TEST_CASE_FIXTURE(FollowTest, "follow: a label shows what it was last told to") {
	Label* label = Label::create();
	Node* slot = Node::create();
	for (Node* node : {static_cast<Node*>(label), slot}) InGameLayer()->addChild(node);
	ShowBalance(label, Ingots);
	ShowBalance(label, Coins);
	Reply(Msg::kHeroValue, Amount(4321));
	CHECK(!Says(label, "4321"));

	constexpr int kStone = 611;
	// The 3 is a fixed number, so a change of the bag must not touch it. InBag below counts the
	// bag itself and gives 7/5.
	ShowMaterial(slot, {kStone, 3, 5}, {nullptr, label}); // counted by the page
	OwnChanged(Own::kItems);
	Step();
	CHECK(label->text() == "3/5");
	ShowMaterial(slot, Material::InBag(kStone, 5), {nullptr, label});
	MyBag().resize(1);
	MyBag()[0].m_id = kStone;
	MyBag()[0].m_num = 7;
	OwnChanged(Own::kItems);
	Step();
	CHECK(label->text() == "7/5");
}

TEST_CASE_FIXTURE(GameTest, "follow: the hero's page tells the guild that he has come to") {
	Game();
	HeroLayer* window = OpenWindow<HeroLayer>();
	window->SelPageByIndex(HeroLayer::kState);
	Reply(Msg::kMyGuild, Body().Byte(1).UInt(4).Text("Red Cranes"));
	CHECK(Says(window, "Red Cranes"));
	for (const auto& [card, name] : {std::pair(2504, "Blue Cranes"), {2503, "Wang the Second"}}) {
		Reply(Msg::kUseCard, Body().Word(card).Text(name).Byte(1).Text("Done."));
		CHECK(Says(window, name));
	}
	Reply(Msg::kMyGuild, Body().Byte(1).UInt(0));
	CHECK(!Says(window, "Red Cranes"));
}
