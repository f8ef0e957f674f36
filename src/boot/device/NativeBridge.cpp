/*
 * Brings reports from the app's Java part to the game. The native functions at the end run on
 * Java's thread and only post work to the director; the functions above them then do it on the
 * main thread, mostly inside GameScene::Tell. JNI_OnLoad comes before all of this: it makes the
 * Java back end available when the library is loaded.
 */
#include "boot/device/NativeBridge.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "data/stores/CChat.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/platform/Jni.h"
#include "net/shop/ShareGift.h"
#include "shell/GameApplication.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"

using namespace engine;

std::atomic<bool> isExitWanted{false};

void NativeBridge_GoExitGame() {
	LogInfo("NativeBridge_GoExitGame");
	GameApplication::EndGame();
}

void NativeBridge_GoPayFinish() {
	LogInfo("NativeBridge_GoPayFinish");
	GameScene::Tell([](GameScene& scene) { scene.m_isPaying = false; });
}

void NativeBridge_GoBackToShare(int kind) {
	LogInfo("NativeBridge_GoBackToShare");
	GameScene::Tell([kind](GameScene& scene) {
		// This kind only sets a flag on the scene; any other asks the server for the gift of that
		// kind.
		if (kind == gameShareShowLayer::kServerChosen)
			scene.m_isShared = true;
		else
			MsgDealMgr::QueryKeshShareGift(kind);
	});
}

void NativeBridge_talkAysText(const std::string& text) {
	GameScene::Tell([text](GameScene& scene) {
		// Korean editions and channel 709 send the recording with an empty text. The text has to
		// be stored before uploadVoiceData() starts.
		const bool isUnderstood = !qov_Download::IsKoreaSdk() && !qov_Download::IsChannel({709});
		ChatStore().SetVoice_ays_text(isUnderstood ? text : "");
		scene.uploadVoiceData();
	});
}

void SendInformation(const char*) { LogInfo("NativeBridge_talkAysText"); }

static void ForgetSavedAccount() {
	UserConfig& config = *UserConfig::GetInstance();
	config.SetUserAccount("", false);
	config.SetUserPassword("", false);
	config.SetLastHeroName("", false);
	config.SetLastSelServerName("", false);
	config.SetLastSelServerId(0, false);
	config.setCreateTime(0);
	// Has to come last: config refers to this instance and mustn't be used afterwards.
	UserConfig::FreeInstance();
}

void NativeBridge_GoBackToLogin() {
	LogInfo("NativeBridge_GoBackToLogin");
	GameScene::Tell([](GameScene& scene) {
		// Forgotten first, so that the login finds no saved account.
		ForgetSavedAccount();
		scene.GoBackToLogin();
	});
}

// ---- As Java calls them

extern "C" {

#define BRIDGE_CLASS "qov/NativeBridge"
// Has to match BRIDGE_CLASS, with underscores for slashes, or Java won't find the methods.
#define BRIDGE_METHOD(name) Java_qov_NativeBridge_##name

JNIEXPORT void JNICALL BRIDGE_METHOD(GoExitGame)(JNIEnv*, jclass) {
	isExitWanted = true;
	director().post([] {
		// Asked again when the posted work runs: if the app has started the game anew meanwhile
		// and cleared the flag, the old wish to leave does nothing.
		if (isExitWanted) NativeBridge_GoExitGame();
	});
}
JNIEXPORT void JNICALL BRIDGE_METHOD(GoPayFinish)(JNIEnv*, jclass) { director().post(NativeBridge_GoPayFinish); }
JNIEXPORT void JNICALL BRIDGE_METHOD(GoBackToShare)(JNIEnv*, jclass, jint kind) {
	director().post([kind] { NativeBridge_GoBackToShare(kind); });
}
JNIEXPORT void JNICALL BRIDGE_METHOD(talkAysText)(JNIEnv* env, jclass, jstring text) {
	// The text is converted before posting, because a jstring is valid only on this thread and
	// during this call.
	director().post([text = jni::text(env, text)] { NativeBridge_talkAysText(text); });
}
JNIEXPORT void JNICALL BRIDGE_METHOD(GoBackToLogin)(JNIEnv*, jclass) { director().post(NativeBridge_GoBackToLogin); }

// Java has loaded this library: from now on the game reaches the app.
JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
	// Static because the back end is used long after this function has returned.
	static JniBackEnd app;
	void* env = nullptr;
	if (machine->GetEnv(&env, JNI_VERSION_1_6) != JNI_OK) return JNI_ERR;
	// Looked up here because FindClass uses the app's class loader during loading; a thread
	// attached from native code would find only system classes. JNI_ERR makes Java refuse the
	// library.
	jclass bridge = static_cast<JNIEnv*>(env)->FindClass(BRIDGE_CLASS);
	if (!bridge) return JNI_ERR;
	jni::start(static_cast<JNIEnv*>(env), bridge);
	java::setBackEnd(&app);
	return JNI_VERSION_1_6;
}
}
