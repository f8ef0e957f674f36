/*
 * Drives the aggregator SDK over JNI and hands its reports to the game's listeners. A request
 * first stores its listener in an atomic pointer, then goes through CallStub, which builds the
 * Java signature from the arguments and calls the SDK's one stub object. For a listener Java gets
 * an object of the SDK's own class; its reports arrive at the native functions at the end, which
 * read the stored pointer and call it on the SDK's thread. There is one pointer for each kind of
 * listener, so a report goes to whichever was set last.
 */
#include "boot/device/GameProxy.h"
#include "engine/Log.h"
#include "engine/platform/Jni.h"
#include <atomic>
#include <initializer_list>
#include <mutex>
#include <vector>

using namespace engine;

// Where the SDK's Java classes lie. Its SdkProxy has the native methods at the end of this file.
#define SDK_PACKAGE "jorv/sdk/"
// Java finds native methods by this name: the package and class with underscores for slashes. It
// has to change together with SDK_PACKAGE.
#define SDK_METHOD(name) Java_jorv_sdk_SdkProxy_##name

static const char kTag[] = "JNIMsg", kText[] = "Ljava/lang/String;";

// Written by the thread that asks and read by the SDK's threads, hence atomic. That protects the
// pointer only: a thread may have read it just before it is replaced, so a listener has to stay
// alive after another takes its place.
static std::atomic<InitCallBack*> s_initCallback;
static std::atomic<JorvUserListener*> s_userListener;
static std::atomic<PayCallBack*> s_payCallBack;
static std::atomic<ExitCallBack*> s_exitCallBack;
static std::atomic<QUIBExitCallBack*> s_quibExitCallBack;

// ---- The SDK's objects

static jobject New(JNIEnv* env, const char* className) {
	// Each step runs only when the one before gave something, since JNI mustn't be given a null
	// class or method. One question at the end covers all three.
	jclass found = jni::findClass(env, className);
	jmethodID make = found ? env->GetMethodID(found, "<init>", "()V") : nullptr;
	jobject made = make ? env->NewObject(found, make) : nullptr;
	return jni::hasThrown(env) ? nullptr : made;
}

// The SDK's one object, kept from the first use on.
static jobject GetGameProxyObject(JNIEnv* env) {
	static std::mutex lock;
	static jobject object;
	// Two threads may make their first call together; the lock lets only one of them create the
	// reference.
	std::lock_guard<std::mutex> held(lock);
	if (object) return object;
	jclass stub = jni::findClass(env, SDK_PACKAGE "GameProxyNativeStub");
	jmethodID get = stub ? env->GetStaticMethodID(stub, "getInstance", "()L" SDK_PACKAGE "GameProxyNativeStub;") : nullptr;
	jobject instance = get ? env->CallStaticObjectMethod(stub, get) : nullptr;
	// A local reference is good only for this thread and this call, so a global one is kept. A
	// failure isn't remembered: object stays null and the next call tries again. hasThrown stands
	// first so that it is asked even when instance is null.
	if (!jni::hasThrown(env) && instance) object = env->NewGlobalRef(instance);
	return object;
}

namespace {

// Of a call: an int, a text, or a new listener, by the interface that the method takes and the class that reports to SdkProxy.
struct Argument {
	// The constructors convert implicitly, which lets a caller write plain numbers and strings in
	// the braces of CallStub.
	Argument(int number) : type("I") { value.i = number; }
	Argument(const std::string& text) : type(kText), text(&text) {}
	Argument(const char* interface, const char* listener) : type(interface), listener(listener) {}

	const char* type;
	// Borrowed, not copied: the string has to live until CallStub returns. A temporary in the
	// call's own braces does.
	const std::string* text = nullptr;
	const char* listener = nullptr;
	// Filled here only for a number. For a text or a listener CallStub sets the object in its own
	// copy.
	jvalue value{};
};

}

// True means that the Java method was found and ran without an exception, not that the SDK did
// what was asked. False also covers a thread without Java and a listener object that couldn't be
// made.
static bool CallStub(const char* method, std::initializer_list<Argument> arguments, std::string* answer = nullptr) {
	JNIEnv* env = jni::environment();
	if (!env) return false;
	jni::LocalFrame frame(env);
	jobject stub = GetGameProxyObject(env);
	if (!stub) return false;
	// The types are strung together in the order of the arguments. Pay, for example, gives
	// "(ILjava/lang/String;ILjava/lang/String;Ljava/lang/String;Ljorv/sdk/PayCallBack;)V".
	std::string signature = "(";
	std::vector<jvalue> values;
	for (const Argument& argument : arguments) {
		signature += argument.type;
		values.push_back(argument.value);
		if (argument.text) values.back().l = jni::newText(env, *argument.text);
		// Without its listener object the call isn't made at all, though the caller has already
		// stored the new listener pointer.
		if (argument.listener && !(values.back().l = New(env, argument.listener))) return false;
	}
	signature += answer ? std::string(")") + kText : ")V";
	// Name and signature have to fit the Java method exactly; otherwise the id is null, neither
	// call below is made and the exception turns the answer to false.
	jmethodID id = env->GetMethodID(env->GetObjectClass(stub), method, signature.c_str());
	if (id && answer) {
		jobject text = env->CallObjectMethodA(stub, id, values.data());
		// After an exception the returned reference means nothing, so the answer keeps what it
		// held before.
		if (!env->ExceptionCheck()) *answer = jni::text(env, static_cast<jstring>(text));
	} else if (id) {
		env->CallVoidMethodA(stub, id, values.data());
	}
	return !jni::hasThrown(env);
}

static void Log(const char* line) { LogTagged(LogLevel::Info, kTag, "%s", line); }

// ---- What the game asks of it

void GameProxy::Init(InitCallBack* listener) {
	// Stored before the call, because the SDK may report from another thread before CallStub has
	// returned.
	s_initCallback = listener;
	if (CallStub("init", {{"L" SDK_PACKAGE "JorvInitCallback;", SDK_PACKAGE "JorvInitCallbackNativeImpl"}})) Log("调用Init方法完毕");
}

void GameProxy::SetUserListener(JorvUserListener* listener) {
	s_userListener = listener;
	if (CallStub("setUserListener", {{"L" SDK_PACKAGE "JorvUserListener;", SDK_PACKAGE "JorvUserListenerNativeImpl"}})) Log("调用SetUserListener完毕");
}

// Stands for a null text, since Java always gets a string. Only null is replaced: an empty text
// goes out empty.
static const char kNoValue[] = "NOVALUE";

void GameProxy::Login(const char* customText) {
	Log(customText ? "调用Login方法  自定义参数有值" : "调用Login方法  自定义参数为NULL");
	// The std::string is spelled out because the compiler won't chain two conversions, from a C
	// string to a string and on to an Argument.
	if (CallStub("login", {std::string(customText ? customText : kNoValue)})) Log("调用Login方法完毕");
}

void GameProxy::Logout(const char* customText) {
	Log(customText ? "调用Logout方法  自定义参数有值" : "调用Logout方法  自定义参数为NULL");
	if (CallStub("logout", {std::string(customText ? customText : kNoValue)})) Log("调用Logout方法完毕");
}

// Pay and Charge both report through this class and share s_payCallBack, so a second request
// before the first has reported takes over its result.
static Argument NewPayListener() { return {"L" SDK_PACKAGE "PayCallBack;", SDK_PACKAGE "PayCallBackNativeImpl"}; }

void GameProxy::Pay(int unitPrice, const std::string& unitName, int count, const std::string& order, const std::string& notifyAddress, PayCallBack* listener) {
	s_payCallBack = listener;
	if (CallStub("pay", {unitPrice, unitName, count, order, notifyAddress, NewPayListener()})) Log("调用Pay定额支付完毕");
}

void GameProxy::Charge(int unitPrice, const std::string& unitName, int count, const std::string& order, const std::string& notifyAddress, PayCallBack* listener) {
	s_payCallBack = listener;
	if (CallStub("charge", {unitPrice, unitName, count, order, notifyAddress, NewPayListener()})) Log("调用Charge非定额支付完毕");
}

bool GameProxy::Exit(ExitCallBack* listener) {
	s_exitCallBack = listener;
	// Both ways out call a Java method named "exit"; the interface in the signature picks the
	// overload. On false no report will come from this call, so the caller has to end the game
	// some other way.
	if (!CallStub("exit", {{"L" SDK_PACKAGE "JorvExitCallBack;", SDK_PACKAGE "JorvExitCallBackNativeImpl"}})) return false;
	Log("调用Exit（old）退出完毕");
	return true;
}

bool GameProxy::Exit(QUIBExitCallBack* listener) {
	s_quibExitCallBack = listener;
	if (!CallStub("exit", {{"L" SDK_PACKAGE "QUIBExitCallBack;", SDK_PACKAGE "QUIBExitCallBackNativeImpl"}})) return false;
	Log("调用Exit退出完毕");
	return true;
}

void GameProxy::SetExtRoleData(const std::string& json) {
	// The text is passed on unchecked, so it has to be complete JSON already.
	if (CallStub("setExtData", {json})) Log("调用setExtRoleData用户信息扩展完毕");
}

void GameProxy::releaseResource() {
	JNIEnv* env = jni::environment();
	if (!env) return;
	jni::LocalFrame frame(env);
	// This object isn't the stub, so CallStub can't be used, and the stub isn't created just to
	// release things. The listener pointers stay as they are.
	jobject release = New(env, SDK_PACKAGE "JorvNativeApplicationDestroy");
	jmethodID id = release ? env->GetMethodID(env->GetObjectClass(release), "releaseResource", "()V") : nullptr;
	if (id) env->CallVoidMethod(release, id);
	if (!jni::hasThrown(env) && id) Log("调用Release资源释放完毕");
}

std::string GameProxy::GetAndroidManifestMeta(const std::string& key) {
	std::string value;
	// The result needn't be checked: on failure value is still empty, the same as for a key that
	// isn't there.
	CallStub("getAndroidManifestMeta", {key}, &value);
	return value;
}

std::string GameProxy::GetChannelLabel() {
	const std::string label = GetAndroidManifestMeta("CHANNEL_LABEL");
	// An edition without the label, or a run without Java, gets this fixed one, so callers never
	// see an empty label.
	return label.empty() ? "quib_test" : label;
}

// ---- What it reports

static JorvUser ReadUser(JNIEnv* env, jobject javaUser) {
	// The getters are looked up by these exact strings, so getProdcutCode has to keep its
	// spelling.
	static const struct {
		const char* getter;
		std::string JorvUser::*field;
	} kFields[] = {
		{"getUserID", &JorvUser::userId},
		{"getUsername", &JorvUser::userName},
		{"getToken", &JorvUser::token},
		{"getChannelID", &JorvUser::channelId},
		{"getProdcutCode", &JorvUser::productCode},
		{"getChannelUserId", &JorvUser::channelUserId},
		{"getChannelLabel", &JorvUser::channelLabel},
	};
	JorvUser user;
	// Without a Java user all the fields stay empty, and the listener is still called.
	if (!javaUser) return user;
	jni::LocalFrame frame(env);
	jclass userClass = env->GetObjectClass(javaUser);
	for (const auto& one : kFields) {
		jmethodID id = env->GetMethodID(userClass, one.getter, "()Ljava/lang/String;");
		jobject text = id ? env->CallObjectMethod(javaUser, id) : nullptr;
		// Asked anew for each getter: one that is missing or throws leaves only its own field
		// empty, and the next is still read.
		if (!jni::hasThrown(env)) user.*one.field = jni::text(env, static_cast<jstring>(text));
	}
	return user;
}

extern "C" {

JNIEXPORT void JNICALL SDK_METHOD(prepared)(JNIEnv* env, jclass caller) { jni::start(env, caller); }

JNIEXPORT void JNICALL SDK_METHOD(onInitSuccess)(JNIEnv*, jclass) {
	// The pointer is read once into a local, so the test and the call see the same listener even
	// if another thread replaces it in between. The other reports do the same.
	if (InitCallBack* listener = s_initCallback) listener->onInitSuccess("success");
}
JNIEXPORT void JNICALL SDK_METHOD(onInitFailure)(JNIEnv* env, jclass, jstring reason) {
	if (InitCallBack* listener = s_initCallback) listener->onInitFailed(jni::text(env, reason));
}

JNIEXPORT void JNICALL SDK_METHOD(onLoginSuccess)(JNIEnv* env, jclass, jobject javaUser, jstring customText) {
	// Read and logged even when no listener is set. The last logged line is the manifest's label,
	// so it can be compared with the one that came with the user.
	const JorvUser user = ReadUser(env, javaUser);
	for (const std::string& line : {user.channelId, user.channelLabel, user.userName, user.productCode, GameProxy::GetChannelLabel()})
		LogTagged(LogLevel::Info, "JniSDK", "%s", line.c_str()); // never the id or the token
	if (JorvUserListener* listener = s_userListener) listener->onLoginSuccess(user, jni::text(env, customText));
}
JNIEXPORT void JNICALL SDK_METHOD(onLoginFailed)(JNIEnv* env, jclass, jstring reason, jstring customText) {
	if (JorvUserListener* listener = s_userListener) listener->onLoginFailed(jni::text(env, reason), jni::text(env, customText));
}
JNIEXPORT void JNICALL SDK_METHOD(onLogout)(JNIEnv* env, jclass, jstring customText) {
	// A null text comes back as "NOVALUE", the same word that Logout sends for null, so a listener
	// sees one form for both.
	if (JorvUserListener* listener = s_userListener) listener->onLogout(customText ? jni::text(env, customText) : kNoValue);
}

JNIEXPORT void JNICALL SDK_METHOD(payCallBackSuccess)(JNIEnv* env, jclass, jstring text) {
	if (PayCallBack* listener = s_payCallBack) listener->onPaySuccess(jni::text(env, text));
}
JNIEXPORT void JNICALL SDK_METHOD(payCallBackFail)(JNIEnv* env, jclass, jstring text) {
	if (PayCallBack* listener = s_payCallBack) listener->onPayFail(jni::text(env, text));
}

JNIEXPORT void JNICALL SDK_METHOD(exitCallBackOnExit)(JNIEnv*, jclass) {
	// The older way out: this and exitCallBackNo3rd serve ExitCallBack, while the two functions
	// below serve QUIBExitCallBack. The listeners are kept apart, so setting one leaves the other
	// in place.
	if (ExitCallBack* listener = s_exitCallBack) listener->onGameExit();
}
JNIEXPORT void JNICALL SDK_METHOD(exitCallBackNo3rd)(JNIEnv*, jclass) {
	if (ExitCallBack* listener = s_exitCallBack) listener->onNo3rd();
}

JNIEXPORT void JNICALL SDK_METHOD(onGameExit)(JNIEnv*, jclass) {
	if (QUIBExitCallBack* listener = s_quibExitCallBack) listener->onGameExit();
}
JNIEXPORT void JNICALL SDK_METHOD(onChannelExit)(JNIEnv*, jclass) {
	if (QUIBExitCallBack* listener = s_quibExitCallBack) listener->onChannelExit();
}
}
