/*
 * Runs static Java methods for C++ callers and brings an int or a UTF-8 text back. start() keeps
 * the virtual machine and the app's class loader in globals. A call then takes its thread's
 * environment, looks the class up through that loader, converts the arguments and clears whatever
 * Java threw. The globals have no lock, so start() must be done before other threads come here.
 */
#include "engine/platform/Jni.h"
#include "engine/Log.h"
#include "engine/Utf8.h"
#include <algorithm>

namespace engine {

namespace {

JavaVM* s_machine;
jobject s_loader; // a global reference
jmethodID s_loadClass;

// The thread_local in environment() makes one for a thread that Java doesn't know, and destroys it
// when the thread ends. Threads that Java started don't get that far, so they are not detached
// here.
struct Attachment {
	Attachment() {
#ifdef __ANDROID__
		s_machine->AttachCurrentThread(&env, nullptr);
#else
		s_machine->AttachCurrentThread(reinterpret_cast<void**>(&env), nullptr);
#endif
	}
	~Attachment() {
		if (env) s_machine->DetachCurrentThread();
	}
	JNIEnv* env = nullptr;
};

}

namespace jni {

void start(JNIEnv* env, jclass classOfTheApp) {
	if (s_machine) return;
	env->GetJavaVM(&s_machine);
	LocalFrame frame(env);
	jmethodID getLoader = env->GetMethodID(env->GetObjectClass(classOfTheApp), "getClassLoader", "()Ljava/lang/ClassLoader;");
	jobject loader = env->CallObjectMethod(classOfTheApp, getLoader);
	if (hasThrown(env) || !Check(loader)) return;
	s_loadClass = env->GetMethodID(env->FindClass("java/lang/ClassLoader"), "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
	// The local reference goes with the frame and holds for this thread only; a global one lasts
	// and works in all threads.
	s_loader = env->NewGlobalRef(loader);
}

JNIEnv* environment() {
	void* env = nullptr;
	if (!s_machine || s_machine->GetEnv(&env, JNI_VERSION_1_6) == JNI_OK) return static_cast<JNIEnv*>(env);
	static thread_local Attachment attachment;
	return attachment.env;
}

jclass findClass(JNIEnv* env, const std::string& classPath) {
	std::string name = classPath;
	// FindClass takes java/lang/String, but loadClass wants java.lang.String.
	std::replace(name.begin(), name.end(), '/', '.');
	jstring javaName = newText(env, name);
	jobject found = s_loader ? env->CallObjectMethod(s_loader, s_loadClass, javaName) : nullptr;
	// loadClass throws for an unknown class, and few JNI calls are allowed while an exception is
	// pending.
	if (env->ExceptionCheck()) {
		env->ExceptionClear();
		found = nullptr;
	}
	env->DeleteLocalRef(javaName);
	return static_cast<jclass>(found);
}

bool hasThrown(JNIEnv* env) {
	if (!env->ExceptionCheck()) return false;
	LocalFrame frame(env);
	jthrowable thrown = env->ExceptionOccurred();
	env->ExceptionClear();
	// Not its message, which may hold what the player typed.
	jclass thrownClass = env->GetObjectClass(thrown);
	jobject name = env->CallObjectMethod(thrownClass, env->GetMethodID(env->GetObjectClass(thrownClass), "getName", "()Ljava/lang/String;"));
	if (!env->ExceptionCheck()) LogError("Java threw %s", text(env, static_cast<jstring>(name)).c_str());
	env->ExceptionClear();
	return true;
}

// JNI's own UTF-8 functions write characters beyond the basic plane in another way.
std::string text(JNIEnv* env, jstring text) {
	if (!text) return "";
	std::u16string units(size_t(env->GetStringLength(text)), 0);
	env->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
	std::string out;
	for (size_t i = 0; i < units.size(); ++i) {
		char32_t character = units[i];
		bool isPair = (character & 0xFC00) == 0xD800 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
		// Each half of a pair carries ten bits: D83D DE00 gives 0x10000 + 0xF400 + 0x200 =
		// 0x1F600. A half without its partner goes on as it is.
		if (isPair) character = 0x10000 + ((character & 0x3FF) << 10) + (units[++i] & 0x3FF);
		utf8::append(out, character);
	}
	return out;
}

jstring newText(JNIEnv* env, const std::string& text) {
	std::u16string units;
	for (size_t at = 0; at < text.size();) {
		char32_t character = utf8::next(text, at);
		if (character > 0x10FFFF) character = utf8::kUnknown;
		if (character >= 0x10000) {
			units += char16_t(0xD800 + ((character - 0x10000) >> 10));
			character = 0xDC00 + (character & 0x3FF);
		}
		units += char16_t(character);
	}
	return env->NewString(reinterpret_cast<const jchar*>(units.data()), jsize(units.size()));
}

}

bool JniBackEnd::call(const std::string& classPath, const std::string& method, const std::string& signature, const java::Arguments& arguments, java::Argument& result) {
	JNIEnv* env = jni::environment();
	if (!env) return false;
	jni::LocalFrame frame(env);
	jclass owner = jni::findClass(env, classPath);
	jmethodID id = owner ? env->GetStaticMethodID(owner, method.c_str(), signature.c_str()) : nullptr;
	if (!id) {
		// GetStaticMethodID throws when it finds nothing. Without a pending exception this does
		// nothing.
		env->ExceptionClear();
		return false;
	}
	std::vector<jvalue> values(arguments.size());
	for (size_t i = 0; i < values.size(); ++i)
		if (const int* number = std::get_if<int>(&arguments[i]))
			values[i].i = *number;
		else
			values[i].l = jni::newText(env, std::get<std::string>(arguments[i]));

	char kind = signature.back();
	if (kind == 'V')
		env->CallStaticVoidMethodA(owner, id, values.data());
	else if (kind == 'I')
		result = env->CallStaticIntMethodA(owner, id, values.data());
	else {
		jobject object = env->CallStaticObjectMethodA(owner, id, values.data());
		if (!env->ExceptionCheck()) result = jni::text(env, static_cast<jstring>(object));
	}
	return !jni::hasThrown(env);
}

}
