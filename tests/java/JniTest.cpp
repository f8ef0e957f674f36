/*
 * Tests the bridge between the game and Java in a real virtual machine, in both directions. The
 * machine starts with the first fixture and serves all later tests, while the back end is set and
 * taken away around each one. The game's calls are noted by the Java side and read back as text
 * with Calls. What Java reports from its own threads is queued for the main thread, so those tests
 * need a step of the director before they see it. The destructor looks for misuse of JNI and for
 * secrets in the log.
 */
#include "tests/java/JniTest.h"
#include "boot/device/CallJava.h"
#include "boot/device/GameProxy.h"
#include "boot/device/SaborSdk.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"
#include <atomic>
#include <cstdarg>
#include <mutex>
#include <thread>

using namespace engine;

// The virtual machine handles segmentation faults, keeps its memory to the end and synchronises in ways of its own.
extern "C" const char* __asan_default_options() { return "handle_segv=0:detect_stack_use_after_return=0"; }
extern "C" const char* __tsan_default_options() { return "handle_segv=0"; }
// Without these lists the sanitizers would blame the tests for what goes on inside the machine's
// own libraries.
extern "C" const char* __lsan_default_suppressions() { return "leak:libjvm.so\nleak:libjli.so\nleak:libjava.so\nleak:libjimage.so\nleak:libzip.so\n"; }
extern "C" const char* __tsan_default_suppressions() { return "called_from_lib:libjvm.so\nrace:libjvm.so\nmutex:libjvm.so\nthread:libjvm.so\nsignal:libjvm.so\ndeadlock:libjvm.so\n"; }

namespace {

// Needs no lock, as only the main thread touches it: onHeard posts its texts there.
std::vector<std::string> heard;
std::string complaints; // of the virtual machine about wrong use of JNI
std::mutex complaintsLock;

// Takes the place of the machine's vfprintf and, like it, returns the length. It may be called on
// any thread, hence the lock. A message longer than 999 characters is cut, which is still enough
// to fail the test.
jint complain(FILE*, const char* format, va_list arguments) {
	char line[1000];
	int size = std::vsnprintf(line, sizeof(line), format, arguments);
	std::lock_guard<std::mutex> lock(complaintsLock);
	complaints += line;
	return size;
}

// Runs on a thread of Java's. The text is copied at once, because the reference to the Java string
// is valid only during this call.
void JNICALL onHeard(JNIEnv* env, jclass, jstring text) {
	director().post([text = jni::text(env, text)] { heard.push_back(text); });
}

// As on a device, only the app's own class loader knows its classes.
jclass loadApp(JNIEnv* env) {
	// FindClass is enough for Java's own classes. The app's class comes from a loader made here,
	// so a later lookup by name with FindClass alone would not find it.
	jclass fileClass = env->FindClass("java/io/File"), loaderClass = env->FindClass("java/net/URLClassLoader");
	jobject file = env->NewObject(fileClass, env->GetMethodID(fileClass, "<init>", "(Ljava/lang/String;)V"), env->NewStringUTF(TEST_APP));
	// Checked after the steps that can throw: most JNI functions must not be called while an
	// exception is pending.
	REQUIRE_FALSE(env->ExceptionCheck());
	jobject address = env->CallObjectMethod(file, env->GetMethodID(fileClass, "toURL", "()Ljava/net/URL;"));
	REQUIRE_FALSE(env->ExceptionCheck());
	jobjectArray addresses = env->NewObjectArray(1, env->FindClass("java/net/URL"), address);
	jobject loader = env->NewObject(loaderClass, env->GetMethodID(loaderClass, "<init>", "([Ljava/net/URL;)V"), addresses);
	REQUIRE_FALSE(env->ExceptionCheck());
	jobject app = env->CallObjectMethod(loader, env->GetMethodID(loaderClass, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;"), env->NewStringUTF("qov.test.TestApp"));
	REQUIRE_FALSE(env->ExceptionCheck());
	return static_cast<jclass>(app);
}

void startMachine() {
	// The first option makes the machine check each use of JNI, and the second sends its messages
	// to complain. JNI_FALSE at the end of the arguments makes the start fail on an option it
	// doesn't know, instead of passing over it.
	JavaVMOption options[] = {{const_cast<char*>("-Xcheck:jni"), nullptr}, {const_cast<char*>("vfprintf"), reinterpret_cast<void*>(complain)}};
	JavaVMInitArgs arguments{JNI_VERSION_1_6, 2, options, JNI_FALSE};
	JavaVM* machine = nullptr;
	JNIEnv* env = nullptr;
	REQUIRE(JNI_CreateJavaVM(&machine, reinterpret_cast<void**>(&env), &arguments) == JNI_OK);
	// This thread never returns into Java, so nothing would free its local references. The frame
	// collects those made during the start and drops them together.
	env->PushLocalFrame(32);
	jclass app = loadApp(env);
	// Bound by hand, because a function in an unnamed namespace has no exported name for the
	// machine to find.
	JNINativeMethod native{const_cast<char*>("heard"), const_cast<char*>("(Ljava/lang/String;)V"), reinterpret_cast<void*>(onHeard)};
	REQUIRE(env->RegisterNatives(app, &native, 1) == JNI_OK);
	env->CallStaticVoidMethod(app, env->GetStaticMethodID(app, "load", "(Ljava/lang/String;)V"), env->NewStringUTF(TEST_GAME));
	REQUIRE_FALSE(env->ExceptionCheck());
	env->PopLocalFrame(nullptr);
}

}

JniTest::JniTest() {
	// A process can have only one virtual machine, so the first fixture starts it and the others
	// find it running. It is never shut down.
	[[maybe_unused]] static const bool isStarted = (startMachine(), true);
	java::setBackEnd(&backEnd);
}

JniTest::~JniTest() {
	java::setBackEnd(nullptr);
	// Some tests choose another code, and the next one must not inherit it.
	AD_CODE = 1;
	// This is why the sample ids, tokens and addresses contain the word: a line that logs one of
	// them gives itself away.
	for (const std::string& line : LogLines()) CHECK(line.find("secret") == std::string::npos);
	// The complaints are never cleared, so after one of them the later tests of the run fail too.
	// Look at the first failure.
	std::lock_guard<std::mutex> lock(complaintsLock);
	CHECK(complaints == "");
}

std::string JniTest::Calls() { return java::callText(kApp, "calls").value_or(""); }

TEST_CASE_FIXTURE(JniTest, "jni: arguments and results keep their order and every character") {
	// Each text is hard in its own way. JNI's UTF-8 differs from the usual one for characters
	// beyond 16 bits and for zero, and the 11 keeps the text from ending at its zero. The long one
	// outgrows a small buffer.
	for (const std::string& text : {std::string("烈焰 <b>"), std::string("😀 beyond"), std::string(), std::string("zero\0inside", 11), std::string(5000, 'x')}) {
		CHECK(java::callVoid(kApp, "remember", {text, -7, std::string("end")}));
		CHECK(java::callText(kApp, "remembered") == text + "|-7|end");
	}
	// Each of the three bad bytes becomes one character, so with the a there are four: nothing is
	// dropped or merged.
	CHECK(java::callInt(kApp, "length", {std::string("a\xff\xf0\x9f")}) == 4); // no UTF-8
	CHECK(java::callText(kApp, "nothing") == "");
}

TEST_CASE_FIXTURE(JniTest, "jni: what Java can't do is reported and leaves nothing behind") {
	CHECK_FALSE(java::callVoid("qov/test/None", "remember"));
	CHECK_FALSE(java::callInt(kApp, "none"));
	// This method exists but returns a text. JNI looks methods up by arguments and result
	// together, so asking for a number finds none.
	CHECK_FALSE(java::callInt(kApp, "remembered"));
	ExpectError("Java threw java.lang.IllegalStateException");
	CHECK_FALSE(java::callInt(kApp, "fail", {1}));
	// The same name without its argument is another method to JNI, and is missing like the ones
	// above.
	CHECK_FALSE(java::callInt(kApp, "fail"));
	// An exception left pending would spoil the next call from this thread, so the last line makes
	// one.
	CHECK_FALSE(jni::environment()->ExceptionCheck());
	CHECK(java::callText(kApp, "nothing") == "");
}

TEST_CASE_FIXTURE(JniTest, "jni: any thread may call") {
	std::atomic<int> sum{0};
	std::vector<std::thread> threads;
	for (int t = 0; t < 4; ++t)
		threads.emplace_back([&] {
			// The lengths 0 to 99 add up to 4950 for each thread. A call that fails takes 1000
			// away, so it can't go unnoticed in the sum.
			for (int i = 0; i < 100; ++i) sum += java::callInt(kApp, "length", {std::string(size_t(i), 'x')}).value_or(-1000);
		});
	for (std::thread& thread : threads) thread.join();
	CHECK(sum == 4 * 4950);
}

TEST_CASE_FIXTURE(JniTest, "jni: calls from a thread of Java's reach the main thread in order") {
	heard.clear();
	CHECK(java::callVoid(kApp, "talk", {50}));
	// The call has returned, yet nothing is heard: the texts wait in the director's queue until
	// the step.
	CHECK(heard.empty());
	director().step(0.025f);
	// Fifty numbered texts and an empty one that closes the talk.
	REQUIRE(heard.size() == 51);
	for (size_t i = 0; i < 50; ++i) CHECK(heard[i] == "第" + std::to_string(i));
	CHECK(heard[50] == "");
}

// ---- The game and the app

TEST_CASE_FIXTURE(JniTest, "bridge: what the game asks of the app") {
	AD_CODE = 1;
	ForgetDevice();
	java::callVoid(kApp, "install", {"/app.apk", "/storage"});
	CHECK(CallJava_GetStorageDirectory() == "/storage");
	CHECK(CallJava_GetStorageAvailableSize() == 500);
	CHECK(CallJava_GetNetConnectType() == 1);
	CHECK(CallJava_GetAndroidVersion() == "+"); // says nothing
	CHECK(CallJava_GetAndroidMacAddress() == "secret mac");
	CHECK(CallJava_GetAndroidPanelRatio() == "960*640");
	CHECK(CallJava_GetAPKFullPath() == "/app.apk");
	CHECK(CallJava_PhoneIMIE() == "");
	CHECK(CallJava_PhoneIMIE() == "+");
	CHECK(CallJava_GetNetworkInfo() == "WIFI");
	CHECK(CallJava_getDrovaneMid() == "secret mid");
	CHECK(CallJava_GetTimeZone() == 1);
	CHECK(CallJava_GetAvailleMemory() == 300);
	CHECK(CallJava_GetTotalMemory() == 1024);
	CHECK(CallJava_GetVoicePath() == "/storage/upVoice.wav");
	CHECK(CallJava_GetAdCode() == 327);
	CHECK(CallJava_getLoginType() == 2);
	CHECK(CallJava_GetSid() == "secret id");
	CHECK(CallJava_GetToken() == "secret token");

	CallJava_OnStartTalk();
	CallJava_OnStopTalk();
	CallJava_ClearData();
	CallJava_InstallApp();
	CallJava_goWebView("http://a", 3);
	CallJava_goWeb(1);
	CallJava_exitWebView();
	CallJava_zephShare(2, 5);
	CallJava_TavloShare(1, 5);
	// The Java methods often have other names than the functions here. The list ties each function
	// to its method and pins the order of the arguments.
	CHECK(Calls() == "onStartListening\nonStopListening\nonClearData\nStartInstall\ngoWebview http://a 3\nopenWebview 1\ngoRemoveWebView\nshareToZeph 2 5\nshareTextToTavlo 1 5\n");

	CallJava_goOfficalKeshLogin();
	CallJava_goOfficalZephLogin();
	CallJava_goSDKInit();
	CallJava_goSDKLogin();
	CallJava_goSDKExit();
	CallJava_goSDKPay(1000, 3, 6);
	CallJava_dunsaPay(1000, 3, 6, "ingots", "60ingots");
	CallJava_TavloPay(1000, 3, 6, "ingots", "60ingots");
	// In the line of goSDKPay a 1 that the caller didn't pass stands between the 3 and the 6. The
	// other two payments pass their arguments on as they are.
	CHECK(Calls() == "keshLogin\nzephLogin\ngoSDKInit\ngoSDKLogin\ngoSDKExit\ngoSDKPay 1000 3 1 6\ngoDunsaPay 1000 3 6 ingots 60ingots\ngoKeshPay 1000 3 6 ingots 60ingots\n");
}

TEST_CASE_FIXTURE(JniTest, "bridge: what the app reports to the game, on a thread of its own") {
	AD_CODE = 1;
	GameScene* scene = Start();
	scene->m_isPaying = true;
	java::callVoid(kApp, "pay");
	// Still unchanged, although Java has reported: the game's state may change only on the main
	// thread, in the step.
	CHECK(scene->m_isPaying);
	Step();
	CHECK_FALSE(scene->m_isPaying);

	java::callVoid(kApp, "share", {1});
	Step();
	// The 1 goes out as four bytes, the lowest first.
	CHECK(Sent() == "310: 01 00 00 00");

	java::callVoid(kApp, "say", {"你好"});
	Step();
	CHECK(DataMgr::GetInstance()->GetChat().GetVoice_ays_text() == "你好");

	// Holding a reference keeps the old screen's memory in use. Otherwise a new screen could get
	// the same address, and the comparison would take it for the old one.
	const engine::RefPtr<LoginMainLayer> console = scene->GetLoginConsole();
	java::callVoid(kApp, "logOut");
	Step();
	CHECK((scene->GetLoginConsole() && scene->GetLoginConsole() != console));

	java::callVoid(kApp, "exit");
	Step();
	CHECK(director().hasEnded());
}

TEST_CASE_FIXTURE(JniTest, "bridge: the aggregator SDK logs in, takes payments and reports, and ends the game") {
	// Chooses the aggregator SDK for the calls below. The fixture's destructor puts the code back.
	AD_CODE = 35;
	Start();
	CHECK(CallJava_GetSid() == "");
	const char kSdk[] = "jorv/sdk/GameProxyNativeStub";
	// Taps the button of the login screen and waits a little over a second, in which the login is
	// asked for or sent.
	const auto enter = [this] {
		Tap(LoginMainLayer::Current()->Screen<Node>(), 100);
		Step(1.1f);
	};
	// Allows the SDK one answer. Starting uses it up, so the login that follows is asked but stays
	// open, and the id is still empty.
	java::callVoid(kSdk, "answer", {1});
	StartSabor();
	CallJava_goSDKLogin(); // by itself: its window may still be open
	CHECK(Calls() == "init\nlogin login\n");
	CHECK(CallJava_GetSid() == "");
	java::callVoid(kSdk, "answer", {1});
	enter(); // the player has closed it, and thinks better of it
	CHECK(Calls() == "login login\n");
	CHECK(CallJava_GetSid() == "secret id");
	CHECK(CallJava_GetToken() == "secret token");

	Step(1);
	Sent();
	// The server refuses, so the next tap asks the SDK for a login again although an id is there.
	// With no answer from the SDK, the request still goes out after another second.
	Reply(501, Body().Byte(0).Text("busy"));
	enter();
	CHECK(Calls() == "login login\n"); // the token may have expired
	Step(1);
	CHECK(Sent(501) != ""); // the SDK says nothing new

	Script("pay_server = 'https://pay.example/'");
	CallJava_goSDKPay(1000, 3, 6);
	// The price of 6 becomes 600, for 60 ingots. The order's name begins with the second argument
	// and then the first, 3-1000.
	CHECK(Calls() == "pay 600 Ingots 60 3-1000-35-1600000004000 https://pay.example/pay/android_quibsdk_callback.php\n");
	MyAccount().loginAccountId = 1000;
	ReportRole(RoleEvent::Account);
	CHECK(Calls() == R"(setExtData {"_id":"enterServer","balance":0,"extra":"varsomel","partyName":"None","roleId":"1000","roleLevel":1,"roleName":"Player secret id","vip":1,"zoneId":1,"zoneName":"Player world"})"
					 "\n");

	// The first request shows the game's own dialog. The second, made while the dialog is there,
	// releases the SDK and leaves.
	CallJava_goSDKExit(); // it has no page that asks
	Step();
	CHECK(GameScene::Current()->childByTag(8877));
	CallJava_goSDKExit();
	CHECK(Calls() == "releaseResource\ngoSABORExit\n");
	// Once the SDK answers its new start after the logout, and once it doesn't. Only in the first
	// round can a login be asked for, yet both must end in the same way.
	for (int answers : {1, 0}) {
		java::callVoid(kSdk, "answer", {answers});
		java::callVoid(kSdk, "logOut");
		CHECK(Calls() == "releaseResource\ngoSABORLogout\n");
		CallJava_goSDKLogin();
		CHECK(Calls() == (answers ? "init\nlogin login\n" : "init\n"));
		CHECK((CallJava_GetSid() == "" && CallJava_GetToken() == "")); // the start screen that follows logs nobody in by itself
		EndSaborLogin(); // nor does a quick tap: its window may still come
		CallJava_goSDKLogin();
		CHECK(CallJava_GetSid() == "");
		// The same call that gave nothing a moment ago gives the id after ten seconds: by then the
		// game no longer waits for the SDK's window.
		Step(10);
		EndSaborLogin();
		CHECK(CallJava_GetSid() == "secret id");
		Calls();
	}

	GameScene::Current()->HideExitDialog();
	// A late answer with the same player, or with nobody, leaves the login screen as it is.
	// Another player's makes a new one.
	for (const char* player : {"secret id", "", "secret friend"}) { // the last one has come back, and the SDK answers after all, once with nobody
		Reply(501, Body().Byte(0).Text("busy"));
		Sent();
		enter();
		Step(1);
		CHECK(Sent(501) != "");
		// Held for the same reason as in the test above: the old screen's address must not be used
		// again.
		const RefPtr<LoginMainLayer> console = LoginMainLayer::Current();
		java::callVoid(kSdk, "succeed", {player});
		Step();
		CHECK((LoginMainLayer::Current() == console) == (player != std::string("secret friend")));
	}
	Step(3);
	CHECK(Sent(501) != "");
	CHECK(CallJava_GetSid() == "secret friend");
	CHECK(Calls() == "login login\nlogin login\n"); // after the first refusal the SDK was starting, after the others it was asked anew
}

TEST_CASE_FIXTURE(JniTest, "bridge: what else the aggregator SDK can do") {
	static struct final : PayCallBack, QUIBExitCallBack {
		void onPaySuccess(const std::string& text) override { events += text + ' '; }
		void onPayFail(const std::string& text) override { events += text + ' '; }
		void onGameExit() override { events += "game "; }
		void onChannelExit() override { events += "channel "; }
		std::string events;
	} listener;
	GameProxy::Charge(10, "Ingots", 60, "order", "http://pay", &listener);
	CHECK(GameProxy::Exit(&listener));
	// A missing text reaches Java as the word NOVALUE.
	GameProxy::Logout(nullptr);
	GameProxy::Logout("bye");
	GameProxy::Release();
	// No step comes before this check, so the listener hears of these events during the calls
	// themselves, unlike the reports that are queued for the main thread.
	CHECK(listener.events == "charged channel game ");
	CHECK(Calls() == "charge 10 Ingots 60 order http://pay\nlogout NOVALUE\nlogout bye\nreleaseResource\n");
	CHECK(GameProxy::GetAndroidManifestMeta("APP_KEY") == "APP_KEY 35");
}
