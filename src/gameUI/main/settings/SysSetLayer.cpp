/*
 * Brings together sound, which is kept in UserConfig and applied through SoundMgr, settings kept
 * by the server, and account actions that differ by channel. Apart from closing, the buttons reach
 * touchShezhiButton, which picks the action by tag. Several ticks are switched by opacity, 255 or
 * 0, and _ZuduiJiaoyi reads that back as the present state. Changes for the server go through
 * SaveSetting, which asks for the settings again shortly after. Questions about the account go
 * through Confirm, and those that end the game meet in OnDialogBtnOK.
 */
#include "gameUI/main/settings/SysSetLayer.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/kit/PlayerRow.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/settings/qov_gameOurInfo.h"
#include "net/ScriptCalls.h"
#include "net/account/Account.h"
#include "net/battle/Duels.h"
#include "net/main/Settings.h"
#include "net/world/Scenes.h"
#include "shell/GameApplication.h"
#include "shell/UserConfig.h"
#include "world/map/GameMap.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kTextNotYet = 13200,
	kTextQuestion = 15416,
	kTextSwitchAccount = 15420,
	kTextLeaveGame = 15421,
	kTextDeleteAccount = 15422,
	kTextAccountDeleted = 15423,
};

enum {
	kMusicSlider = 10,
	kEffectsSlider = 11,
	kFrameTag = 1001,
	kPortraitTag = 1002,
};

enum {
	kClose = 100,
	kContact = 101,
	kAccount = 104,
	kMusic = 105,
	kEffects = 106,
	kUnbuilt = 107,
	kForcedFights = 108,
	kHidePlayersButton = 112,
	kFewPlayersButton = 114,
	kUnbuiltToo = 115,
	kShield = 301,
	kToTown = 302,
	kPortrait = 303,
	kTools = 304,
};
constexpr int kHiddenButtons[] = {200, 201, kTools};

constexpr int kSettingRefuseTeams = 44, kSettingRefuseTrades = 62;
constexpr int kChannelWithCentre = 25, kChannelWithClosedCentre = 211;
constexpr Point kPortraitPlace{268, 255};

// A setting that the store doesn't hold reads as 0.
int Setting(int key) { return DataConsts::VectorSafeVal(WorldStore().settings, key, 0); }
void Tick(Node* tick, bool on) { tick->setOpacity(on ? 255 : 0); }

void ShowName(Label* label, const std::string& name, Point at) {
	label->setText(name);
	label->setAnchor(Anchor::kLeft);
	label->setPosition(at);
}

// The tick means that the sound is off. The slider is then locked but still shows the stored
// volume, to which the player returns when switching it on.
void ShowVolume(Node* tick, Slider* slider, bool isOff, float volume) {
	Tick(tick, isOff);
	if (!slider) return;
	slider->setEnabled(!isOff);
	slider->setValue(volume);
}

}

SysSetLayer* SysSetLayer::create() { return Create<SysSetLayer>(); }

bool SysSetLayer::init() {
	// Closing has its own row before the wide one, whose range covers its tag as well;
	// touchShezhiButton has no case for it.
	static const Button<SysSetLayer> kButtons[] = {
		{kClose, &SysSetLayer::CloseWindow},
		{INT_MIN, INT_MAX, &SysSetLayer::touchShezhiButton},
	};
	SetButtons("touchShezhiMenu", kButtons);
	if (!InitWindow("ccb/shezhi_xitongshezhi.ccbi", {-131})) return false;

	ShowAccountButtons();
	Item(kForcedFights)->setVisible(true);
	text_forbidfight->setVisible(true);
	// Hidden until setShowForcePVPState brings the state that is asked for at the end of init.
	m_OKSprite4->setVisible(false);
	Tick(m_OKSprite3, false);
	for (int tag : kHiddenButtons) Item(tag)->setVisible(false);
	// The shield button goes to the same x as the contact button, whatever the layout says.
	SetX(Item(kShield), Item(kContact)->position().x);

	// Both sliders must exist before ShowSound, which finds them by their tags.
	AddSlider(kMusicSlider, m_anjiantiaoSprit[0]);
	AddSlider(kEffectsSlider, m_anjiantiaoSprit[1]);
	ShowSound();
	ShowNearPlayers();

	const HeroData& me = MyHero();
	ShowName(text_username, me.name, {377, 273});
	ShowName(text_servername, UserConfig::GetInstance()->GetLastSelServerName(), {397, 240});
	setTouXiang(me.headPic);
	setTouXiangKuang(me.headFrame);
	MsgDealMgr::QueryForcePVPState();
	return true;
}

void SysSetLayer::touchShezhiButton(int tag) {
	PlayClick();
	switch (tag) {
	case kContact: return OnContact();
	case kAccount: return OnAccount();
	case kMusic: return SwitchMusic();
	case kEffects: return SwitchEffects();
	case kUnbuilt:
	case kUnbuiltToo: return Tip(kTextNotYet);
	// Asks for the opposite of the last known state. The tick is left alone here and follows in
	// setShowForcePVPState.
	case kForcedFights: return MsgDealMgr::QuerySetForcePVPState(m_forcedFights == 0);
	case kHidePlayersButton: return _PlayerShow(kHidePlayers);
	case kFewPlayersButton: return _PlayerShow(kFewPlayers);
	case kToTown: return GoToTown();
	case kPortrait: return CallScript("ShowChangeHeadIconLayer");
	case kShield:
		CallScript("showSysShieldLayer");
		return CloseWindow();
	case kTools:
		// The layer may be gone after this, so what follows uses none of its members.
		removeFromParent();
		return CallScript("ShowClientTool");
	}
}

// The player came from the unfolded row.
void SysSetLayer::CloseWindow() {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetBottomMenuHide(false);
	LayerEx::CloseWindow();
}

// Leaves through removeFromParent and not CloseWindow, so the menu's bottom row is not unfolded on
// the way to another map.
void SysSetLayer::GoToTown() {
	constexpr int kTown = 11, kTownOfAllServers = 70;
	MsgDealMgr::QueryChangeCity(IsCrossServer() ? kTownOfAllServers : kTown);
	removeFromParent();
}

// ---- Sound

void SysSetLayer::AddSlider(int tag, Node* place) {
	// The sprite from the layout merely marks the spot: it is made invisible and lends the slider
	// its position.
	place->setOpacity(0);
	Slider* slider = Slider::create("UI/anjiantiao_bg.qelp", "UI/anjiantiao_Menu.qelp", "UI/anjian_Menu.qelp");
	if (!Put(this, slider, {calPosToUIByOffset(place->position()), Anchor::kCentre, 1, tag})) return;
	slider->setCallback({this, &SysSetLayer::OnSlide});
	FollowPriority(slider);
}

void SysSetLayer::ShowSound() {
	const UserConfig& config = *UserConfig::GetInstance();
	ShowVolume(m_OKSprite1, childByTag<Slider>(kMusicSlider), config.GetIsMusicClosed(true), config.GetMusicVolume());
	ShowVolume(m_OKSprite2, childByTag<Slider>(kEffectsSlider), config.GetIsEffectClosed(true), config.GetEffectVolume());
}

void SysSetLayer::SwitchMusic() {
	UserConfig& config = *UserConfig::GetInstance();
	// The new state is the reverse of the stored one. It is stored before ShowSound, which reads
	// the tick and the slider's lock back from the config.
	const bool isOff = !config.GetIsMusicClosed(true);
	config.SetIsMusicClosed(isOff);
	isOff ? SoundMgr::GetInstance()->PauseBGMusic() : SoundMgr::GetInstance()->ResumeBGMusic();
	ShowSound();
}

void SysSetLayer::SwitchEffects() {
	UserConfig& config = *UserConfig::GetInstance();
	const bool isOff = !config.GetIsEffectClosed(true);
	config.SetIsEffectClosed(isOff);
	isOff ? SoundMgr::GetInstance()->PauseAllEffects() : SoundMgr::GetInstance()->ResumeAllEffects();
	ShowSound();
}

void SysSetLayer::OnSlide(Slider* slider) {
	if (slider->tag() == kMusicSlider) {
		// The volume is both stored and applied during the slide, so it can be heard at once and
		// is there the next time the layer opens.
		UserConfig::GetInstance()->SetMusicVolume(slider->value());
		SoundMgr::GetInstance()->SetMusicVolumeDirect(slider->value());
	} else if (slider->tag() == kEffectsSlider) {
		UserConfig::GetInstance()->SetEffectsVolume(slider->value());
		SoundMgr::GetInstance()->SetEffectVolumeDirect(slider->value());
	}
}

void SysSetLayer::valueChanged(Node* sender, int) {
	// Senders that are not sliders are ignored.
	if (auto* slider = dynamic_cast<Slider*>(sender)) OnSlide(slider);
}

// ---- What the server keeps

void SysSetLayer::SaveSetting(int key, int value) {
	MsgDealMgr::DealMsgSaveSettingInfo(key, value);
	// The short wait gives the server time to take in the change before it is asked for its
	// settings.
	scheduleOnce(&SysSetLayer::QuerySetInfo, 0.4f);
}

void SysSetLayer::QuerySetInfo(float) {
	unschedule(&SysSetLayer::QuerySetInfo);
	MsgDealMgr::QuerySettingInfo();
}

// This tick stands for showing few players; it stays off when they are hidden altogether.
void SysSetLayer::ShowNearPlayers() { Tick(m_OKSprite9, Setting(CWorld::kSettingHidePlayers) == kFewPlayers); }

void SysSetLayer::_PlayerShow(NearPlayers choice) {
	// Pressing the choice in force takes it back: with kFewPlayers set, the same button sends 0,
	// while the other one sends kHidePlayers and so replaces it.
	const int chosen = Setting(CWorld::kSettingHidePlayers) == choice ? 0 : choice;
	SaveSetting(CWorld::kSettingHidePlayers, chosen);
	if (GameMap* map = FindWindow<GameMap>()) map->HidePlayersAsSet();
	ShowNearPlayers();
}

// Their ticks stand for accepting.
void SysSetLayer::_ZuduiJiaoyi(Requests kind) {
	Node* tick = kind == kTeamRequests ? static_cast<Sprite*>(m_OKSprite3) : m_OKSprite4;
	// The tick itself holds the state. At opacity 255 requests are accepted, so a press makes
	// refuses true, turns the tick off and sends 1; the next press sends 0.
	const bool refuses = tick->opacity() == 255;
	Tick(tick, !refuses);
	SaveSetting(kind == kTeamRequests ? kSettingRefuseTeams : kSettingRefuseTrades, refuses);
}

void SysSetLayer::setShowForcePVPState(int state) {
	// Kept because the next press of the button works out its request from it.
	m_forcedFights = state;
	m_OKSprite4->setVisible(state != 0);
}

// ---- The portrait

void SysSetLayer::setTouXiang(int id) {
	const HeroData& me = MyHero();
	// Without a chosen picture, that is with an id of 0 or less, the portrait follows from the
	// hero's profession and sex.
	const std::string picture = id > 0 ? Format("UI/touxiang/%d.qelp", id) : HeroPicture(me.professional, me.sex);
	// Depth 2 puts it under the frame, which has 3.
	AddPicture(this, picture, {calPosToUIByOffset(kPortraitPlace), Anchor::kCentre, 2, kPortraitTag});
}

// The scripts know which frames move.
void SysSetLayer::setTouXiangKuang(int id) { AddHeadFrame(this, id, {calPosToUIByOffset(kPortraitPlace), Anchor::kCentre, 3, kFrameTag}); }

// ---- The account: each channel has its own ways

void SysSetLayer::ShowAccountButtons() {
	// These are only the captions. OnContact and OnAccount test the channel on their own, so a
	// change here needs the matching change there, or a button will do something other than it
	// says.
	const auto &otherContact = m_Sprite[0], &contact = m_Sprite[1], &account = m_Sprite[2];
	otherContact->setOpacity(0);
	if (qov_Download::IsChannel({kChannelWithClosedCentre}) || (qov_Download::IsChannel({kChannelWithCentre}) && account)) {
		account->setPicture("yonghuzhongxin_font.qelp");
	} else if (qov_Download::IsChannel({205, 712})) {
		contact->setOpacity(0);
		otherContact->setOpacity(255);
	} else if (qov_Download::IsDrovaneSDK()) {
		account->setPicture("sz_qiehuanzhanghao.qelp");
	} else if (qov_Download::IsKoreaSdk()) {
		contact->setPicture("sz_delaccount.qelp");
		account->setPicture("sz_exitgame.qelp");
	}
}

void SysSetLayer::OnContact() {
	// On this SDK the contact button carries the caption for deleting the account, so it asks
	// about that. Elsewhere the page is added beside this layer, and without a parent none is
	// created.
	if (qov_Download::IsKoreaSdk())
		Confirm(kTextDeleteAccount, {this, &SysSetLayer::showDelAccount});
	else if (Node* page = parent() ? qov_gameOurInfo::create() : nullptr)
		parent()->addChild(page, 100);
}

void SysSetLayer::OnAccount() {
	// The two channels with their own rule are tested before the SDKs, so that rule wins where
	// both apply. Of the SDKs, two ask before the game ends and one ends it at once; whatever is
	// left gets the tip.
	if (qov_Download::IsChannel({kChannelWithCentre})) return CallJava_showPaskCenter();
	if (qov_Download::IsChannel({kChannelWithClosedCentre})) return Tip(kTextNotYet);
	if (qov_Download::IsDrovaneSDK() || qov_Download::IsKoreaSdk())
		Confirm(qov_Download::IsDrovaneSDK() ? kTextSwitchAccount : kTextLeaveGame, {this, &SysSetLayer::OnDialogBtnOK});
	else if (qov_Download::IsTaiWanSdk())
		ExitGame();
	else
		Tip(kTextNotYet);
}

// Sets the callback for OK alone and returns the dialog, so that a caller can add one for
// cancelling. The result is null if the dialog could not be created.
DialogOKCancel* SysSetLayer::Confirm(int text, const Callback<Node*>& ok) {
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (!dialog) return nullptr;
	dialog->SetText(Str(kTextQuestion), Str(text));
	dialog->SetOKCallBack(ok);
	dialog->SetPriority(-201);
	dialog->ChangeButtonColor();
	// A child of this layer, so it goes when the layer goes and its callbacks don't outlive their
	// target.
	addChild(dialog, 10000);
	return dialog;
}

// Sends the request and leaves the layer open; the game doesn't end here.
void SysSetLayer::showDelAccount() { MsgDealMgr::QueryDelAccount(); }

void SysSetLayer::showDelSucc() {
	// Both buttons lead to the same end, since there is no account left to go back to.
	if (DialogOKCancel* dialog = Confirm(kTextAccountDeleted, {this, &SysSetLayer::OnDialogBtnOK})) dialog->SetCancelCallBack({this, &SysSetLayer::OnDialogBtnOK});
}

void SysSetLayer::OnDialogBtnOK() {
	// The logout has to come before ExitGame, which ends the application.
	if (qov_Download::IsDrovaneSDK()) CallJava_goDrovaneLoginOut();
	ExitGame();
}

void SysSetLayer::ExitGame(Node*) { GameApplication::EndGame(); }
