#include "engine/Jni.h"
#include "engine/Director.h"
#include "tests/support/GameTest.h"
#include <atomic>
#include <cstdarg>
#include <mutex>
#include <thread>

using namespace engine;

// The virtual machine handles segmentation faults, keeps its memory to the end and synchronises in ways of its own.
extern "C" const char* __asan_default_options() { return "handle_segv=0:detect_stack_use_after_return=0"; }
extern "C" const char* __tsan_default_options() { return "handle_segv=0"; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libjvm.so\nleak:libjli.so\nleak:libjava.so\nleak:libjimage.so\nleak:libzip.so\n"; }
extern "C" const char* __tsan_default_suppressions() { return "called_from_lib:libjvm.so\nrace:libjvm.so\nmutex:libjvm.so\nthread:libjvm.so\nsignal:libjvm.so\ndeadlock:libjvm.so\n"; }

namespace {

const char* const kApp = "qov/test/TestApp";
std::vector<std::string> heard;
std::string complaints; // of the virtual machine about wrong use of JNI
std::mutex complaintsLock;

jint complain(FILE*, const char* format, va_list arguments) {
	char line[1000];
	int size = std::vsnprintf(line, sizeof(line), format, arguments);
	std::lock_guard<std::mutex> lock(complaintsLock);
	complaints += line;
	return size;
}

void JNICALL onHeard(JNIEnv* env, jclass, jstring text) {
	director().post([text = jni::text(env, text)] { heard.push_back(text); });
}

// As on a device, only the app's own class loader knows its classes.
jclass loadApp(JNIEnv* env) {
	jclass fileClass = env->FindClass("java/io/File"), loaderClass = env->FindClass("java/net/URLClassLoader");
	jobject file = env->NewObject(fileClass, env->GetMethodID(fileClass, "<init>", "(Ljava/lang/String;)V"), env->NewStringUTF(TEST_APP));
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
	JavaVMOption options[] = {{const_cast<char*>("-Xcheck:jni"), nullptr}, {const_cast<char*>("vfprintf"), reinterpret_cast<void*>(complain)}};
	JavaVMInitArgs arguments{JNI_VERSION_1_6, 2, options, JNI_FALSE};
	JavaVM* machine = nullptr;
	JNIEnv* env = nullptr;
	REQUIRE(JNI_CreateJavaVM(&machine, reinterpret_cast<void**>(&env), &arguments) == JNI_OK);
	env->PushLocalFrame(32);
	jclass app = loadApp(env);
	JNINativeMethod native{const_cast<char*>("heard"), const_cast<char*>("(Ljava/lang/String;)V"), reinterpret_cast<void*>(onHeard)};
	REQUIRE(env->RegisterNatives(app, &native, 1) == JNI_OK);
	jni::start(env, app);
	env->PopLocalFrame(nullptr);
}

struct JniTest : GameTest {
	JniTest() {
		static bool isStarted = (startMachine(), true);
		(void)isStarted;
		java::setBackEnd(&backEnd);
	}
	~JniTest() {
		java::setBackEnd(nullptr);
		std::lock_guard<std::mutex> lock(complaintsLock);
		CHECK(complaints == "");
	}
	JniBackEnd backEnd;
};

}

TEST_CASE_FIXTURE(JniTest, "jni: arguments and results keep their order and every character") {
	for (const std::string& text : {std::string("烈焰 <b>"), std::string("😀 beyond"), std::string(), std::string("zero\0inside", 11), std::string(5000, 'x')}) {
		CHECK(java::callVoid(kApp, "remember", "(Ljava/lang/String;ILjava/lang/String;)V", {text, -7, std::string("end")}));
		CHECK(java::callText(kApp, "remembered") == text + "|-7|end");
	}
	CHECK(java::callInt(kApp, "length", "(Ljava/lang/String;)I", {std::string("a\xff\xf0\x9f")}) == 4); // no UTF-8
	CHECK(java::callText(kApp, "nothing") == "");
}

TEST_CASE_FIXTURE(JniTest, "jni: what Java can't do is reported and leaves nothing behind") {
	CHECK_FALSE(java::callVoid("qov/test/None", "remember"));
	CHECK_FALSE(java::callInt(kApp, "none"));
	CHECK_FALSE(java::callInt(kApp, "remembered", "()I"));
	ExpectError("Java threw java.lang.IllegalStateException");
	CHECK_FALSE(java::callInt(kApp, "fail", "(I)I", {1}));
	ExpectError("other arguments");
	CHECK_FALSE(java::callInt(kApp, "fail", "(I)I"));
	CHECK_FALSE(jni::environment()->ExceptionCheck());
	CHECK(java::callText(kApp, "nothing") == "");
}

TEST_CASE_FIXTURE(JniTest, "jni: any thread may call") {
	std::atomic<int> sum{0};
	std::vector<std::thread> threads;
	for (int t = 0; t < 4; ++t)
		threads.emplace_back([&] {
			for (int i = 0; i < 100; ++i) sum += java::callInt(kApp, "length", "(Ljava/lang/String;)I", {std::string(size_t(i), 'x')}).value_or(-1000);
		});
	for (std::thread& thread : threads) thread.join();
	CHECK(sum == 4 * 4950);
}

TEST_CASE_FIXTURE(JniTest, "jni: calls from a thread of Java's reach the main thread in order") {
	heard.clear();
	CHECK(java::callVoid(kApp, "talk", "(I)V", {50}));
	CHECK(heard.empty());
	director().step(0.025f);
	REQUIRE(heard.size() == 51);
	for (size_t i = 0; i < 50; ++i) CHECK(heard[i] == "第" + std::to_string(i));
	CHECK(heard[50] == "");
}
