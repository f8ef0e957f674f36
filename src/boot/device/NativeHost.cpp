// engine/Host.h as the app's Java part calls it: the native methods of qov.NativeHost (docs/app.md).
#include "boot/device/NativeBridge.h"
#include "engine/Director.h"
#include "engine/Host.h"
#include "engine/platform/Jni.h"
#include "shell/GameApplication.h"

using namespace engine;

// The JVM looks a native method up by its exported symbol: Java, package, class and method joined
// by underscores. So start becomes Java_qov_NativeHost_start, and the name given here has to match
// the Java side letter for letter; extern "C" below keeps C++ from mangling it.
#define HOST_METHOD(name) Java_qov_NativeHost_##name

extern "C" {

JNIEXPORT void JNICALL HOST_METHOD(start)(JNIEnv* env, jclass, jstring package, jstring storage) {
	// A process can outlive its activity, and its globals with it. The flag is therefore cleared
	// ahead of the early return, or a new activity would begin with a wish to exit left by the one
	// before.
	isExitWanted = false;
	if (host::isStarted()) return; // a new activity in the old process: the game goes on
	// The strings are converted during the call because a jstring is a local reference, valid only
	// until the method returns.
	host::start(std::make_unique<GameApplication>(), jni::text(env, package), jni::text(env, storage));
}
JNIEXPORT void JNICALL HOST_METHOD(surfaceCreated)(JNIEnv*, jclass) { host::surfaceCreated(); }
// The casts are explicit because braces forbid narrowing an int to a float.
JNIEXPORT void JNICALL HOST_METHOD(surfaceChanged)(JNIEnv*, jclass, jint width, jint height) { host::surfaceChanged({float(width), float(height)}); }
JNIEXPORT jboolean JNICALL HOST_METHOD(frame)(JNIEnv*, jclass, jfloat seconds) { return host::frame(seconds); }
JNIEXPORT jfloat JNICALL HOST_METHOD(frameInterval)(JNIEnv*, jclass) { return director().frameInterval(); }
JNIEXPORT void JNICALL HOST_METHOD(pause)(JNIEnv*, jclass) { host::pause(); }
JNIEXPORT void JNICALL HOST_METHOD(resume)(JNIEnv*, jclass) { host::resume(); }
JNIEXPORT void JNICALL HOST_METHOD(end)(JNIEnv*, jclass) { host::end(); }

JNIEXPORT void JNICALL HOST_METHOD(touchBegan)(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) { host::touchBegan(finger, {x, y}); }
JNIEXPORT void JNICALL HOST_METHOD(touchMoved)(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) { host::touchMoved(finger, {x, y}); }
JNIEXPORT void JNICALL HOST_METHOD(touchEnded)(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) { host::touchEnded(finger, {x, y}); }
JNIEXPORT void JNICALL HOST_METHOD(touchesCancelled)(JNIEnv*, jclass) { host::touchesCancelled(); }
JNIEXPORT void JNICALL HOST_METHOD(backKey)(JNIEnv*, jclass) { host::backKey(); }

JNIEXPORT void JNICALL HOST_METHOD(insertText)(JNIEnv* env, jclass, jint entry, jstring text) { host::insertText(entry, jni::text(env, text)); }
JNIEXPORT void JNICALL HOST_METHOD(eraseLast)(JNIEnv*, jclass, jint entry) { host::eraseLast(entry); }
JNIEXPORT void JNICALL HOST_METHOD(replaceText)(JNIEnv* env, jclass, jint entry, jstring text) { host::replaceText(entry, jni::text(env, text)); }
JNIEXPORT void JNICALL HOST_METHOD(typingDone)(JNIEnv*, jclass, jint entry) { host::typingDone(entry); }
JNIEXPORT void JNICALL HOST_METHOD(keyboardShown)(JNIEnv*, jclass, jint height) { host::keyboardShown(height); }
}
