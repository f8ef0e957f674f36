#pragma once
#include "engine/platform/Java.h"
#include <jni.h>

// The app's real Java part. Only what deals with Java's own objects needs this header; all others call through Java.h.
namespace engine {

// Everything here may be used from any thread; one that Java doesn't know is attached until it ends.
namespace jni {

// First of all, from a native method of the app. Its class loader finds the app's other classes, which threads that
// Java didn't start could not find by themselves.
void start(JNIEnv* env, jclass classOfTheApp);
JNIEnv* environment(); // this thread's; null before start()

// Local references made inside are gone with it: a thread that never returns to Java would keep them.
struct LocalFrame {
	explicit LocalFrame(JNIEnv* env) : env(env) { env->PushLocalFrame(32); }
	~LocalFrame() { env->PopLocalFrame(nullptr); }
	LocalFrame(const LocalFrame&) = delete;
	JNIEnv* env;
};

// A local reference; null when there is no such class. No exception stays pending.
jclass findClass(JNIEnv* env, const std::string& classPath);
// Whether the last call threw. The exception is logged by its class and cleared.
bool hasThrown(JNIEnv* env);

std::string text(JNIEnv* env, jstring text); // UTF-8; empty for null
jstring newText(JNIEnv* env, const std::string& text); // a local reference

}

class JniBackEnd : public java::BackEnd {
public:
	bool call(const std::string& classPath, const std::string& method, const std::string& signature, const java::Arguments& arguments, java::Argument& result) override;
};

}
