/*
 * Reads the player's balances from the hero store and checks costs against them. A check that
 * fails also turns to the player: for coins through the box of ShowWhereToGet, for ingots through
 * the game layer.
 */
#include "control/kit/Money.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"

namespace {

enum {
	kTextGotIt = 16211,
	kTextTooFewCoins = 17628
};
constexpr int kBoxZ = 100;

}

int64_t Coins() { return MyHero().DetailData.coin + MyHero().DetailData.lockedCoin; }
int64_t Ingots() { return MyHero().DetailData.yuanbao; }
int64_t BoundIngots() { return MyHero().DetailData.BindTongBao; }

bool CanPayCoins(int64_t cost) {
	// Having exactly the cost is enough.
	if (cost <= Coins()) return true;
	ShowWhereToGetCoins();
	return false;
}

bool CanPayIngots(int64_t cost) {
	if (cost <= Ingots()) return true;
	if (GameLayer* layer = GameLayer::Current()) layer->TipsYuanBao();
	return false;
}

void ShowWhereToGetCoins() { ShowWhereToGet(kTextTooFewCoins, {From::kMoneyTree, From::kMarket, From::kDailyActivities}); }

void ShowWhereToGet(int text, const std::vector<int>& ways) { ShowWhereToGet(Str(text), ways); }

void ShowWhereToGet(const std::string& text, const std::vector<int>& ways) {
	GameLayer* layer = GameLayer::Current();
	NoteDialog1* box = layer ? NoteDialog1::create() : nullptr;
	// Without a game layer there is nowhere to put the box, so nothing is shown; CanPayCoins still
	// answers false.
	if (!box) return;
	layer->addChild(box, kBoxZ);
	box->SetButtonFont(Str(kTextGotIt));
	box->SetJumpItemInfo(ways, text);
}
