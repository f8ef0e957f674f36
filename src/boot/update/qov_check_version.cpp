#include "boot/update/qov_check_version.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/ServerConfig.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Effects.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/GameApplication.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <cmath>
#include <iterator>

using namespace engine;

namespace {

constexpr float kLook = 0.5f, kNextCover = 5; // seconds
constexpr int kFirstCover = 101, kCovers = 3; // tags; the first is the one in front
constexpr int kExitTag = 100, kNoteTag = 200, kWaitTag = 300, kLineTag = 55;
constexpr int kLeastStorage = 120; // megabytes
constexpr int kWiFi = 1, kNoNetwork = 3;
constexpr double kMegabyte = 1 << 20;
constexpr Color kVersionColor = Style::kGold;

enum {
	kTextNote = 11801, // the title of all notes
	kTextBegins = 22200,
	kTextNoNetwork = 22201,
	kTextCopyPrepared = 22202,
	kTextNoStorage = 22207,
	kTextCopyBegins = 22208,
	kTextCopied = 22209,
	kTextCopying = 22212,
	kTextChecking = 22214,
	kTextStepOffered = 22215,
	kTextAppOffered = 22216,
	kTextVersion = 22220,
	kTextMaxVersion = 22221,
	kTextLoadingApp = 22222,
	kTextUnpacked = 22224,
	kTextUnpacking = 22225,
	kTextLoading = 22226,
	kTextFirstVersion = 22227,
	kTextExitTitle = 22232,
	kTextExit = 22233,
	kTextOfferedForMoney = 22244, // the player may pay for the transfer
	kTextOfferedOtherwise = 22245
};

// What can go wrong. The player may try again where that can help.
const struct {
	ResourceUpdate::State state;
	int text;
	bool isForGood;
} kFailures[] = {
	{ResourceUpdate::kNoResources, 22210, true},
	{ResourceUpdate::kNoCheckFile, 22211, true},
	{ResourceUpdate::kBadCheck, 22218, true},
	{ResourceUpdate::kBadOffer, 22229, true},
	{ResourceUpdate::kNotReached, 22219, false},
	{ResourceUpdate::kNotWritten, 22229, true},
	{ResourceUpdate::kNotUnpacked, 22230, false},
	{ResourceUpdate::kWrongFile, 22231, false},
};

// The lyrics of the music, and how long each line stays.
const struct {
	const char* picture;
	float seconds;
} kLines[] = {{"geci/03.png", 7}, {"geci/04.png", 5}, {"geci/05.png", 7}, {"geci/06.png", 6}, {"geci/07.png", 6}, {"geci/08.png", 11}, {"geci/09.png", 11}};

}

qov_check_version* qov_check_version::create() { return Create<qov_check_version>(); }

Scene* qov_check_version::scene() {
	Scene* scene = Scene::create();
	scene->addChild(create());
	return scene;
}

bool qov_check_version::init() {
	if (!Layer::init()) return false;
	setBackKeyEnabled(true);
	const Size window = director().windowSize();
	const Point middle{window.width / 2, window.height / 2};
	for (int i = 0; i < kCovers; ++i)
		if (Sprite* cover = Sprite::create(Format("cover%d.qelj", i + 1))) {
			cover->setPosition(middle);
			addChild(cover, -1 - i, kFirstCover + i);
		}
	schedule(&qov_check_version::BackGroundImageUpdate, kNextCover);

	m_status = Label::create(Str(kTextBegins), GetGlobalFontName(), 20);
	m_status->setPosition(middle.x, 48);
	addChild(m_status, 2);
	Sprite *bar = Sprite::create("loading_setiao.qelp"), *frame = Sprite::create("loading_kuang.qelp");
	m_bar = Progress::create(bar ? bar : Sprite::create());
	m_bar->setBar({0, 0}, {1, 0});
	m_bar->setPosition(middle.x, 18);
	addChild(m_bar, 12);
	if (frame) {
		frame->setPosition(m_bar->position());
		addChild(frame, 13);
	}
	if (!qov_Download::IsKoreaSdk()) scrollMusicWords();

	if (CallJava_GetNetConnectType() == kNoNetwork) {
		ShowNote(kTextNoNetwork, &qov_check_version::ErrorHandle);
		return true;
	}
	if (CallJava_GetStorageDirectory().empty()) {
		ShowNote(kTextNoStorage, &qov_check_version::ErrorHandle);
		return true;
	}
	CallJava_GetNetworkInfo(); // remembered from now on
	m_update = std::make_unique<ResourceUpdate>(qov_Download::GetUpdateSettings());
	if (!NeedCopyResourceToSDCard()) {
		CheckVersion();
		return true;
	}
	m_status->setText(Str(kTextCopyPrepared));
	m_update->GetSettings().report(ResourceUpdate::kCopyBegins);
	schedule(&qov_check_version::FollowUpdate, kLook);
	return true;
}

// ---- The update

bool qov_check_version::NeedCopyResourceToSDCard() const {
	std::string text;
	ResourceState packaged, here;
	if (!files::readText(m_update->GetSettings().folder + "checkFile", text)) return true;
	const bool isReadable = ReadResourceState(text, here);
	if (UserConfig::GetInstance()->GetCopyResoureFlag().empty()) return true;
	if (!files::readText("checkFile", text)) return false;
	if (!ReadResourceState(text, packaged)) {
		LogError(">> checkVersion:NeedCopyResourceToSDCard Splite file error.");
		return false;
	}
	return !isReadable || packaged.version > here.version;
}

void qov_check_version::FollowUpdate() {
	const ResourceUpdate::State state = m_update->GetState();
	switch (state) {
	case ResourceUpdate::kNone: return BeginCopy();
	case ResourceUpdate::kCopying: return ShowCopy();
	case ResourceUpdate::kCopied:
		UserConfig::GetInstance()->SetCopyResoureFlag("CopyResoureFlag");
		UseResources();
		ShowStatus(Str(kTextCopied), 0);
		return CheckVersion();
	case ResourceUpdate::kChecking: return ShowWaiting();
	case ResourceUpdate::kCurrent: return EnterGameScene();
	case ResourceUpdate::kStepOffered: return Offer(kTextStepOffered);
	case ResourceUpdate::kAppOffered: return Offer(kTextAppOffered);
	case ResourceUpdate::kLoading: return ShowLoading();
	case ResourceUpdate::kLoadingApp: return ShowLoadingApp();
	case ResourceUpdate::kUnpacking: {
		const int files = m_update->GetFiles(), all = m_update->GetAllFiles();
		const float percent = all > 0 ? float(files) / float(all) * 100 : 0;
		return ShowStatus(Format("%s %.2f%%, %d/%d", Str(kTextUnpacking), percent, files, all), percent);
	}
	case ResourceUpdate::kStepDone:
		ShowStatus(Str(kTextUnpacked), 100);
		UseResources();
		m_hasAgreed = true; // to all steps that follow
		return CheckVersion();
	case ResourceUpdate::kAppLoaded:
		removeChildByTag(kExitTag);
		return CallJava_InstallApp(); // again and again, until the player lets it
	default: return Fail(state);
	}
}

void qov_check_version::BeginCopy() {
	if (files::fullPath(ResourceUpdate::kPackage) == ResourceUpdate::kPackage) {
		UseResources();
		return CheckVersion();
	}
	if (CallJava_GetStorageAvailableSize() < kLeastStorage) return ShowNote(kTextNoStorage, &qov_check_version::ErrorHandle);
	m_status->setText(Str(kTextCopyBegins));
	m_update->Copy();
}

void qov_check_version::CheckVersion() {
	m_speed = m_speeds = 0;
	m_update->Check();
	schedule(&qov_check_version::FollowUpdate, kLook);
}

void qov_check_version::Offer(int question) {
	removeChildByTag(kWaitTag);
	removeChildByTag(kLineTag);
	if (m_hasAgreed) return StartUpdate();
	const int forMoney = qov_Download::updateTextType == 1 ? kTextOfferedOtherwise : kTextOfferedForMoney;
	ShowNote(CallJava_GetNetConnectType() == kWiFi ? question : forMoney, &qov_check_version::StartUpdate);
}

void qov_check_version::StartUpdate() {
	m_received = 0;
	m_update->Load();
	schedule(&qov_check_version::FollowUpdate, kLook);
	if (!m_localVersion) return;
	m_localVersion->setText(Str(kTextVersion, m_update->GetLocalVersion()));
	m_maxVersion->setText(Str(kTextMaxVersion, m_update->GetMaxVersion()));
}

void qov_check_version::Fail(ResourceUpdate::State failure) {
	for (const auto& one : kFailures) {
		if (one.state != failure) continue;
		if (failure == ResourceUpdate::kNotUnpacked || failure == ResourceUpdate::kWrongFile) m_hasAgreed = true;
		return ShowNote(one.text, one.isForGood ? &qov_check_version::ErrorHandle : &qov_check_version::CheckVersion);
	}
}

void qov_check_version::UseResources() {
	files::addSearchPath(m_update->GetSettings().folder);
	ReadUpdatedVersion();
}

void qov_check_version::EnterGameScene() {
	unscheduleAll();
	UseResources();
	m_update->GetSettings().report(ResourceUpdate::kEnters);
	GameScene* game = GameScene::sharedGameScene();
	game->ReconnectServer(SERVER_HOST, SERVER_PORT);
	director().runScene(game);
}

void qov_check_version::ErrorHandle() {
	LogInfo("the player leaves before the game has begun");
	GameApplication::EndGame();
}

// ---- Questions

// The update isn't looked at until the player has answered.
void qov_check_version::ShowNote(int text, void (qov_check_version::*ok)()) {
	unschedule(&qov_check_version::FollowUpdate);
	removeChildByTag(kExitTag);
	removeChildByTag(kWaitTag);
	NoteDialog1* note = NoteDialog1::create();
	if (!note) return;
	note->SetText(Str(kTextNote), Str(text), int(Align::Center), Style::kText);
	note->SetCallBack({this, ok});
	note->HideCloseButton();
	ReplaceChild(this, note, 100, kNoteTag);
}

bool qov_check_version::keyBackClicked() {
	if (childByTag(kNoteTag) || childByTag(kExitTag)) return true;
	if (DialogOKCancel* dialog = DialogOKCancel::create()) {
		dialog->SetText(Str(kTextExitTitle), Str(kTextExit));
		dialog->SetOKCallBack({this, &qov_check_version::ErrorHandle});
		addChild(dialog, 101, kExitTag);
	}
	return true;
}

// ---- How far it is

void qov_check_version::ShowStatus(const std::string& text, float percent) {
	m_status->setText(text);
	m_bar->setPercent(percent);
}

void qov_check_version::ShowWaiting() {
	m_status->setText(Str(kTextChecking));
	if (childByTag(kWaitTag)) return;
	UrvaAnim* circle = UrvaAnim::create();
	circle->initAnimWithName("jiazaiquan.qelp", "jiazaiquan.ani");
	circle->PlayActionRepeat(0, 0.1f, false);
	circle->setAnchor({0.5f, 0.5f});
	circle->setPosition(director().windowSize().width / 2, 320);
	addChild(circle, 99, kWaitTag);
}

// It creeps on while the copy stands still, so that nobody thinks it hangs.
void qov_check_version::ShowCopy() {
	const int64_t total = m_update->GetTotal();
	if (total <= 0) return;
	const float copied = float(m_update->GetReceived()) * 100 / float(total);
	if (copied > m_copied + 0.1f)
		m_copied = copied;
	else if (m_copied < 99.9f)
		m_copied += 0.1f;
	ShowStatus(Format("%s %.1f%%", Str(kTextCopying), m_copied), m_copied);
}

void qov_check_version::ShowLoading() {
	constexpr int64_t kLeastShown = 10;
	const int64_t received = m_update->GetReceived(), total = m_update->GetTotal();
	if (total <= 0) return;
	const int64_t speed = (received - std::exchange(m_received, received)) * 2 / 1024;
	int64_t shown = speed;
	if (speed > 0) {
		m_speed = shown = m_speeds == 0 ? speed : (m_speed * (m_speeds - 1) + speed) / m_speeds; // the first one counts little
		++m_speeds;
	}
	const double part = double(received) / double(total);
	ShowStatus(Format("%s %.2fMB/%.2fMB, %dKB/s", Str(kTextLoading), double(received) / kMegabyte, double(total) / kMegabyte, std::max(shown, kLeastShown)), float(part * 100));
	ShowVersions();
}

void qov_check_version::ShowLoadingApp() {
	const int64_t received = m_update->GetReceived(), total = m_update->GetTotal();
	if (total <= 0) return;
	const double percent = double(received) / double(total) * 100;
	ShowStatus(Format("%s %.2f%% , %dkb/s", Str(kTextLoadingApp), percent, (received - std::exchange(m_received, received)) / 512), float(percent));
}

void qov_check_version::ShowVersions() {
	if (m_localVersion) return;
	m_localVersion = AddVersionLabel(45);
	m_localVersion->setText(Format("%s%d", Str(kTextFirstVersion), m_update->GetLocalVersion()));
	m_maxVersion = AddVersionLabel(25);
	m_maxVersion->setText(Str(kTextMaxVersion, m_update->GetMaxVersion()));
}

CEffectStrokeLabel* qov_check_version::AddVersionLabel(float y) {
	CEffectStrokeLabel* label = CEffectStrokeLabel::create("", GetGlobalFontName(), 20, 0.5f, kVersionColor, Style::kBlack);
	label->setAnchor({0, 1});
	label->setPosition(30, y);
	addChild(label, 1000);
	return label;
}

// ---- Covers and lyrics

void qov_check_version::BackGroundImageUpdate() {
	for (int i = 0; i < kCovers; ++i)
		if (!childByTag(kFirstCover + i)) return unschedule(&qov_check_version::BackGroundImageUpdate);
	ChildIn(this, kFirstCover)->runAction(action::sequence({turnPage(1, false), action::call(this, &qov_check_version::SpriteCallBack), turnPage(1, true)}));
}

// The front cover goes to the back.
void qov_check_version::SpriteCallBack() {
	Node* covers[kCovers];
	for (int i = 0; i < kCovers; ++i) covers[i] = ChildIn(this, kFirstCover + i);
	for (int i = 0; i < kCovers; ++i) {
		const int place = (i + kCovers - 1) % kCovers;
		covers[i]->setTag(kFirstCover + place);
		covers[i]->setZ(-1 - place);
	}
}

// Each is revealed from the left.
void qov_check_version::scrollMusicWords() {
	removeChildByTag(kLineTag);
	const auto& line = kLines[m_line];
	m_line = (m_line + 1) % int(std::size(kLines));
	Sprite* words = Sprite::create(line.picture);
	if (!words) return;
	words->setAnchor({0, 0.5f});
	const float width = words->size().width;
	ColorLayer* shape = ColorLayer::create(Style::kWhite, 255, {width, 100});
	shape->setPosition(0, -50);
	shape->setAnchor({0, 0.5f});
	shape->setScale(0.1f, 1);
	shape->runAction(action::scaleTo(1, 1));
	StencilClip* clip = StencilClip::create(shape);
	clip->addChild(words);
	clip->setPosition((director().windowSize().width - width) / 2, 100);
	clip->runAction(action::sequence({action::delay(1 + line.seconds), action::call(this, &qov_check_version::scrollMusicWords)}));
	addChild(clip, 0, kLineTag);
}
