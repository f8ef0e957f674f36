/*
 * Shows and removes the scene's own dialogs: leaving the game, a lost connection, the login queue;
 * it also sends the answer to a trade request. The dialogs are children of the scene and are found
 * by their tags, so no other state tells whether one is open. Their Show functions look for the
 * tag first and don't open a second one.
 */
#include "boot/device/CallJava.h"
#include "boot/device/GameProxy.h"
#include "boot/device/SaborSdk.h"
#include "boot/update/qov_Download.h"
#include "control/Style.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/NotifyLineUpDialog.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/shop/Trade.h"
#include "shell/GameApplication.h"
#include "shell/GameScene.h"

// By their z the exit question lies above the disconnect dialog, and that one above the login
// queue.
static const int kDisconnectTag = 8866, kDisconnectZ = 1111;
static const int kLineUpTag = 9, kLineUpZ = 102;
static const int kExitTag = 8877, kExitZ = 10000;

enum {
	kTextExitTitle = 15416,
	kTextExit = 15417,
	kTextDisconnectTitle = 15418,
	kTextDisconnect = 15419
};

static const int kOwnExitChannel = 316;

void GameScene::ShowExitDialog() {
	if (childByTag(kExitTag)) return;
	// For this channel the Java side takes over, and OnDialogBtnOK isn't reached through a dialog
	// of the game.
	if (qov_Download::GetClientADCode() == kOwnExitChannel) return CallJava_goFuloExit();
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (!dialog) return;
	dialog->SetText(Str(kTextExitTitle), Str(kTextExit));
	dialog->SetPriority(-201);
	dialog->ChangeButtonColor();
	dialog->SetOKCallBack({this, &GameScene::OnDialogBtnOK});
	addChild(dialog, kExitZ, kExitTag);
}

void GameScene::HideExitDialog() { removeChildByTag(kExitTag); }

// The exit is reported before EndGame, while the game still runs.
void GameScene::OnDialogBtnOK(engine::Node*) {
	if (qov_Download::GetClientADCode() == kSaborChannel) GameProxy::releaseResource();
	ReportRole(RoleEvent::Exit);
	GameApplication::EndGame();
}

// An empty text stands for the usual one. If the dialog is already open it keeps its first text,
// and the new one is dropped.
void GameScene::ShowDisconnectDialog(const std::string& text) {
	if (AsksToReconnect()) return;
	NoteDialog1* dialog = NoteDialog1::create();
	if (!dialog) return;
	dialog->SetText(Str(kTextDisconnectTitle), text.empty() ? Str(kTextDisconnect) : text, 1, Style::kText);
	dialog->SetPriority(-200);
	dialog->HideCloseButton();
	dialog->SetCallBack({this, &GameScene::OnDialogDisConnBtnOK});
	addChild(dialog, kDisconnectZ, kDisconnectTag);
}

void GameScene::HideDisconnectDialog() { removeChildByTag(kDisconnectTag); }
bool GameScene::AsksToReconnect() const { return childByTag(kDisconnectTag) != nullptr; }

// Gives the open dialog or a new one, and null if none could be created.
NotifyLineUpDialog* GameScene::ShowLineUpDialog() {
	if (auto* shown = childByTag<NotifyLineUpDialog>(kLineUpTag)) return shown;
	NotifyLineUpDialog* dialog = NotifyLineUpDialog::create();
	if (dialog) addChild(dialog, kLineUpZ, kLineUpTag);
	return dialog;
}

void GameScene::HideLineUpDialog() { removeChildByTag(kLineUpTag); }

// ---- Another player wants to trade

void GameScene::AcceptUserTrade(engine::Node*) { MsgDealMgr::QueryAcceptTrade(Consent::kAccept); }
void GameScene::NotAcceptUserTrade(engine::Node*) { MsgDealMgr::QueryAcceptTrade(Consent::kRefuse); }
