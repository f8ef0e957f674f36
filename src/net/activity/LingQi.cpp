/*
 * Asks for the state of the spirit donations, sends a donation and takes in both answers.
 * DealDonations sets the number left from the server's count, and DealDonated then lowers it by
 * one for each success. Both keep the menu's flag and number in step with it.
 */
#include "net/activity/LingQi.h"
#include "control/kit/Level.h"
#include "control/kit/Money.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"
#include <algorithm>

namespace MsgDealMgr {
void QueryLingQiButton(int op) { Request(Msg::kActivity).Word(op).Send(); }
// The amount goes along with kDonateLingQi alone.
void QueryAnimaInfo(int op, int amount) { Request(Msg::kActivity).Word(op).ByteIf(op == ActivityOp::kDonateLingQi, amount).Send(); }
}

void DealDonations(qov_Stream& body) {
	AnimaInfo info;
	info.spirit = int(body.ReadUInt());
	info.donationsLeft = body.ReadByte();
	// The body doesn't say how many levels there are: it must hold a token and a reward for each
	// one in AnimaInfo.
	for (AnimaInfo::Level& level : info.levels) {
		level.token = body.ReadWord();
		level.reward = int64_t(body.ReadULongInt());
	}
	// The flag follows the server's count, the number also the gate: with 3 left and the gate
	// closed, the flag is on and animaNum is 0.
	MenuStore().setActive(info.donationsLeft != 0, MenuFlag::kDonation);
	MenuStore().animaNum = IsOpen(MenuRules::kDonationGate) ? info.donationsLeft : 0;
	if (auto* window = FindWindow<AnimaDonateLayer>()) window->ReLoadAnimaInfo(info);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kDonation);
}

void DealDonated(qov_Stream& body) {
	static const std::vector<int> kTokenSources{From::kDonation, From::kMarket, From::kFlyingFairies};
	// Stands before the returns, so that a refusal also counts as the answer to the purchase.
	Welfare().purchase.Came();
	body.ReadByte(); // the level
	const int result = body.ReadByte();
	if (result == Result::kFailed) return ShowWhereToGet(body.ReadString(), kTokenSources);
	if (result != Result::kDone) return;
	int& left = MenuStore().animaNum;
	// Stops at 0: from 1 it falls to 0, which turns the flag off, and from 0 it stays there.
	left = std::max(left - 1, 0);
	MenuStore().setActive(left != 0, MenuFlag::kDonation);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kDonation);
	if (auto* window = FindWindow<AnimaDonateLayer>()) window->SetAnimaVal(int(body.ReadUInt()));
}
