/*
 * Puts questions to the player and turns his answers into requests to the server or into windows.
 * Two methods open a dialog themselves; the rest are handlers for a dialog's buttons, often in
 * pairs that send the same request with kAccept or kRefuse. Apart from the death note, which also
 * closes windows and moves a guide on, the handlers keep no state of their own.
 */
#include "control/dialogs/DeathNoteDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/AskPlayer.h"
#include "data/Texts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/Common.h"
#include "net/activity/ServerBoss.h"
#include "net/battle/Duels.h"
#include "net/battle/Dungeon.h"
#include "net/battle/Tower.h"
#include "net/shop/Welfare.h"
#include "net/social/Marriage.h"
#include "net/social/Masters.h"
#include "shell/GameScene.h"
#include <iterator>

using namespace MsgDealMgr;

static const int kTextTooFewIngots = 14406;
static const int kRechargePriority = -150, kLordPriority = -133, kLordZ = 100;

void GameLayer::TipsYuanBao() {
	if (DialogOKCancel* dialog = Ask(Str(kTextTooFewIngots), {GameScene::sharedGameScene(), &GameScene::ChongZhi})) dialog->setPriority(kRechargePriority);
}

// The name serves the question alone: ChallengeSender sends its request without it.
void GameLayer::ChallengeBaZhu(const std::string& name) {
	if (DialogOKCancel* dialog = AskToo(name, kLordZ, {this, &GameLayer::ChallengeSender}, {})) dialog->setPriority(kLordPriority);
}

void GameLayer::ChallengeSender() { QueryChallengeBazhu(); }

// ---- After a defeat

void GameLayer::onDeathDialogClosed(engine::Node* dialog, int choice) {
	static const Destination kWaysToGrow[] = {
		[] { GoTo::Pets(); },
		[] { GoTo::Forge(0); },
		[] { GoTo::Market(); },
		[] { GoTo::Pets(2); },
		[] { GoTo::Pets(6); },
		[] { GoTo::Pets(1); },
		[] { GoTo::Forge(1); },
		[] { GoTo::Hero(1); },
		[] { GoTo::Forge(2); },
		[] { GoTo::Pets(3); },
	}; // in the order of the note's icons, which count from 1
	// No guide has the number -1, so this closes all the feature windows unless a guide is
	// running. It must come before the destination opens, or it would close, for example, the pet
	// window just chosen. A timeout is no choice and leaves the windows as they are.
	if (choice != DeathNoteDialog::kTimeout) ChooseLayer(-1);
	// Choice 1 takes entry 0 and choice 10 takes entry 9. Any other value opens nothing, but the
	// note still closes and the guide still moves on.
	if (choice >= 1 && choice <= int(std::size(kWaysToGrow))) kWaysToGrow[choice - 1]();
	dialog->removeFromParent(); // which frees the hero
	// Last, so that the guide's next step finds the note gone and the chosen window open.
	CallGuideNextStep(true);
}

void GameLayer::OnConfirmRevive() { QueryCopyDeadRevive(true); }
// Refusing is an answer too: the server is told before the dialog goes.
void GameLayer::OnCancelRevive(engine::Node* dialog) {
	QueryCopyDeadRevive(false);
	dialog->removeFromParent();
}

void GameLayer::OnReBornCallBack() { QueryMsBossReBorn(Consent::kAccept); }
void GameLayer::OnCancelReBornCallBack() { QueryMsBossReBorn(Consent::kRefuse); }

// ---- Masters and marriages

void GameLayer::ShituConfirmCallBack() { QueryBeShitu(Consent::kAccept); }
void GameLayer::ShituCancelCallBack() { QueryBeShitu(Consent::kRefuse); }
void GameLayer::MarriageOkCallBack() { QueryMarriageInfo(MarriageOp::kProposal, Consent::kAccept); }
void GameLayer::MarriageCancelCallBack() { QueryMarriageInfo(MarriageOp::kProposal, Consent::kRefuse); }
void GameLayer::DivorceOkCallBack() { QueryMarriageInfo(MarriageOp::kDivorce, Consent::kAccept); }
void GameLayer::DivorceCancelCallBack() { QueryMarriageInfo(MarriageOp::kDivorce, Consent::kRefuse); }
void GameLayer::StartMarriageOkCallBack() { QueryMarriageInfo(MarriageOp::kBegin, 0); }
// No request goes out here; the player is taken to the market.
void GameLayer::GiveMarriageCardOkCallBack() { GoTo::Market(); }

// ---- Gifts

void GameLayer::TakeGongziCallBack() { QueryKaifuHuodong(WelfareEvent::kSalary, WelfareOp::kTake, 0); }
// This asks for the state and takes nothing; TakeHorseCallBack1 is the one that sends kTake.
void GameLayer::TakeHorseCallBack() { QueryKaifuHuodong(WelfareEvent::kMount, WelfareOp::kState, 0); }
void GameLayer::TakeHorseCallBack1() { QueryKaifuHuodong(WelfareEvent::kMount, WelfareOp::kTake, 0); }
void GameLayer::TakeLibaoCallBack() { QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kTake, 0); }

// ---- Duels

void GameLayer::AgreePKPlayer(engine::Node* question) { QueryPKWithPlayer(PKOp::kAnswer, Consent::kAccept, PlayerOf(question)); }
void GameLayer::RefusePKPlayer(engine::Node* question) { QueryPKWithPlayer(PKOp::kAnswer, Consent::kRefuse, PlayerOf(question)); }
void GameLayer::AgreeMatchPlayer(engine::Node* question) { QueryMatchWithPlayer(MatchOp::kAnswer, Consent::kAccept, PlayerOf(question)); }
void GameLayer::RefuseMatchPlayer(engine::Node* question) { QueryMatchWithPlayer(MatchOp::kAnswer, Consent::kRefuse, PlayerOf(question)); }

void GameLayer::OnConfirmForcePK(engine::Node*) {}
// The dialog is handed on to the menu, which deals with leaving; without a menu nothing happens.
void GameLayer::OnCancelForcePK(engine::Node* dialog) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->ExitCopyCallBack(dialog);
}
