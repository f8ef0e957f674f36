// The way of an escort to its mine: what the player answers on it, and the next step.
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/effects/TipsMgr.h"
#include "data/Texts.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/activity/Escort.h"
#include "net/main/NpcTalk.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

// Sets the automatic flag and sends the hunt query even when no map is open; only the walk needs
// one.
void GameScene::ConvoyMineToNextStep() {
	BattleLayer::Params().m_autoTask = true;
	MsgDealMgr::QueryCanBattle(Encounter::kHunt);
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	const EscortProgress& escort = MyEscort();
	// If the target stands on this map, the path stays in the hero's scene; otherwise MineTaskKind
	// serves as the scene.
	const bool isHere = map->FindNPC(escort.MineTargetId, false);
	TaskTrackData target = AutoPathMgr::TalkTo(escort.MineTargetId, isHere ? MyHero().sid : escort.MineTaskKind); // which may be the scene where he is
	map->AutoPath(target, false);
}

void GameScene::OnConvoyMineCallBack(engine::Node* dialog, int button, int notice) {
	constexpr int kBestCart = 4, kTextGiveBestCartUp = 15400, kTextCartIsKept = 15401;
	using Choice = ConvoyNotifyDialog::Choice;
	using Notice = ConvoyNotifyDialog::Notice;
	// Other codes are ignored, and the dialog stays open.
	if (button < Choice::kClose || button > Choice::kThird) return;
	EscortProgress& escort = MyEscort();
	auto* note = dynamic_cast<ConvoyNotifyDialog*>(dialog);
	const bool givesBestUp = button == Choice::kFirst && notice == Notice::kChange && MyHero().ConvoyFollow.Quality == kBestCart;
	// Changing the best cart takes a second press: the first one only swaps the text and returns
	// before the dialog is removed.
	if (givesBestUp && note && note->TakeFirstChange()) return note->SetText(Str(kTextGiveBestCartUp));

	// Shared by the answers that go on with the way; isAutomatic ends up in IsMineWaiting.
	auto walkOn = [&](bool isAutomatic) {
		escort.IsMineWaiting = isAutomatic;
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->ShowConvoyButton(true);
		ConvoyMineToNextStep();
	};
	// True after closing any notice, or after the third button on arrival; each other answer that
	// gets this far resets it.
	escort.WasMineWaiting = button == Choice::kClose || (button == Choice::kThird && notice == Notice::kArrived);
	if (button == Choice::kThird && notice == Notice::kArrived) {
		escort.IsMineWaiting = false;
		MsgDealMgr::QueryNpcChatOption(3);
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->ShowConvoyButton(false);
	} else if (button == Choice::kThird) {
		walkOn(true);
	} else if (button != Choice::kClose && notice == Notice::kStart) {
		// At the start both buttons walk on, but only the second does so as automatic.
		walkOn(button == Choice::kSecond);
	} else if (button != Choice::kClose && (notice == Notice::kChange || notice == Notice::kWaiting)) {
		if (notice == Notice::kWaiting) escort.IsMineWaiting = true;
		// The first button sends option 1, the second option 2, for a change as well as for
		// waiting.
		MsgDealMgr::QueryNpcChatOption(button == Choice::kFirst ? 1 : 2);
		if (button == Choice::kSecond && notice == Notice::kWaiting) TipsMgr::GetInstance()->SetCenterTip(Str(kTextCartIsKept));
	}
	// Removed last, since note points to the same dialog.
	if (dialog) dialog->removeFromParent();
}

void GameScene::ConvoyMineOverCallBack(engine::Node*) {
	// The notices end before the query for the finish goes out.
	EndEscortNotices();
	MsgDealMgr::QueryConvoyFinish();
}
