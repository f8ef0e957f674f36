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
	static const std::vector<int> kCoinSources = {19, 1, 10};
	if (cost <= Coins()) return true;
	ShowWhereToGet(kTextTooFewCoins, kCoinSources);
	return false;
}

bool CanPayIngots(int64_t cost) {
	if (cost <= Ingots()) return true;
	if (GameLayer* layer = GameLayer::Current()) layer->TipsYuanBao();
	return false;
}

void ShowWhereToGet(int text, const std::vector<int>& jumps) { ShowWhereToGet(Str(text), jumps); }

void ShowWhereToGet(const std::string& text, const std::vector<int>& jumps) {
	GameLayer* layer = GameLayer::Current();
	NoteDialog1* box = layer ? NoteDialog1::create() : nullptr;
	if (!box) return;
	layer->addChild(box, kBoxZ);
	box->SetButtonFont(Str(kTextGotIt));
	box->SetJumpItemInfo(jumps, text);
}
