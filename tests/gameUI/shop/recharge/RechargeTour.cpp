/*
 * Fills the recharge pages with made-up data for the tour, without waiting for a reply. Filled
 * writes a reward message and hands its stream straight to the page, while Products gives its page
 * a price list.
 */
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/shop/recharge/FirstPayPage.h"
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "gameUI/shop/recharge/PayTypeShowLayer.h"
#include "gameUI/shop/recharge/SecondPayPage.h"
#include "sample/server/Records.h"
#include "tests/support/Tour.h"

using namespace engine;

// The count of 4 is fixed: two items, a pet with its record, and lastReward. That must therefore
// be exactly one reward, beginning with its id.
template <class Page> static Node* Filled(Page* page, bool canClaim, const Body& lastReward) {
	Body body = Body().Byte(canClaim).Byte(0).UInt(888).Byte(4).Word(1901).Word(10).Word(2377).Word(2);
	body.Word(60002).Add(sample::PetRecord(sample::MakePet(6))).Add(lastReward);
	qov_Stream stream = body.Stream();
	page->reLoadLayerInfo(stream);
	return page;
}

static Node* Products(GameTest&) {
	// The flags go by the product's place in the list, so the second product is the one already
	// bought.
	MyHero().IsFirstCharge = {1, 0, 1};
	IosOfficialPayPage* page = Shows(IosOfficialPayPage::create());
	page->ShowProducts({{60}, {300, 30}, {680, 68, 2377, 2}, {980, 98}, {1280, 128}, {1980, 198}, {3280, 328}, {6480, 648, 2378, 1}, {9990, 999}});
	return page;
}

static const Tour kRecharge{
	{"IosOfficialPayPage", Products},
	{"PayTypeShowLayer", [](GameTest&) { return Shows(PayTypeShowLayer::create()); }},
	{"FirstPayPage", [](GameTest&) { return Filled(OpenWindow<FirstPayPage>(), false, Body().Word(1011).Word(1)); }},
	{"SecondPayPage", [](GameTest&) { return Filled(Shows(SecondPayPage::create()), true, Body().Word(60009).Byte(1).UInt(500).Zeros(40)); }},
};
