/*
 * Tests spoken messages with a phone and a voice service that the fixture plays. A press starts
 * the recorder through the Java table, its end writes a clip, and the recognised words come
 * separately through NativeBridge_talkAysText(). The clip is uploaded, and the id in the service's
 * answer goes into the chat line together with the words. Clip, words and upload can each be late
 * or missing, so the tests check above all that a line never gets the parts of another press.
 */
#include "boot/device/NativeBridge.h"
#include "data/stores/CChat.h"
#include "engine/Touch.h"
#include "engine/platform/Http.h"
#include "engine/platform/Java.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "shell/GameScene.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/HttpServer.h"
#include "tests/support/Script.h"
#include "tests/support/TempFolder.h"
#include <thread>

using namespace engine;

namespace {

struct VoiceTest : SocialTest {
	TempFolder storage;
	JavaTable phone;
	int starts = 0, stops = 0;
	bool isDiskFull = false;
	// Declared before the service, whose handler reads it, so that it is still there when the
	// service is taken down.
	std::atomic<const char*> answer{R"({"fid": "3,ab"})"};
	HttpServer service{[this](const HttpServer::Request&) { return HttpServer::Answer{answer.load()}; }};

	VoiceTest() {
		phone.set("GetStorageDirectory", "()Ljava/lang/String;", [this](const java::Arguments&) { return storage / "voice"; });
		phone.set("onStartListening", "()V", [this](const java::Arguments&) { return ++starts; });
		phone.set("onStopListening", "()V", [this](const java::Arguments&) {
			// Clips are numbered from 0 by the stops so far, which lets a test tell whose
			// recording was uploaded. With a full disk the old file stays as it is.
			if (!isDiskFull) storage.write("voice/upVoice.wav", "recording " + std::to_string(stops));
			return ++stops;
		});
		java::setBackEnd(&phone);
		Begin();
		Script("voice_service = '" + service.url() + "'");
	}
	~VoiceTest() {
		// Transfers end first, while the service and the folder still exist. The Java table is
		// unhooked before it is destroyed with the other members.
		http::shutDown();
		java::setBackEnd(nullptr);
	}

	void Speak(int channel, float seconds, int partner = 0) {
		ChatVoice::GetInstance()->StartPress(channel, partner);
		Leap(seconds);
		ChatVoice::GetInstance()->stopTalk();
	}
	template <class Condition> void Until(Condition isMet) {
		for (int tries = 0; !isMet(); ++tries) {
			// Fails after 20000 rounds of at least a millisecond instead of hanging.
			REQUIRE(tries < 20000);
			std::this_thread::sleep_for(std::chrono::milliseconds(1)); // for the thread of the transfers
			Step();
		}
	}
	std::string NextLine() {
		std::string sent;
		// Sent() gives a request once, so it has to be gathered while waiting.
		Until([&] { return !(sent += Sent(26)).empty(); });
		return sent;
	}
	// For hero 1001, three seconds and "secret" this is "[N1001][/N][V3,ab,3][/V]secret"; the
	// "3,ab" is the id from the service's answer.
	static std::string Voice(int seconds, const std::string& words) { return Format("[N%d][/N][V3,ab,%d][/V]%s", MyHero().id, seconds, words); }
};

}

TEST_CASE_FIXTURE(VoiceTest, "voice: a private recording stays private, whatever is pressed while it is uploaded") {
	// Words without a press belong to nobody and must not turn up in the next line.
	NativeBridge_talkAysText("nobody has pressed");
	Speak(Channel::kPrivate, 3.2f, 77);
	NativeBridge_talkAysText("secret");
	DataMgr::GetInstance()->GetChat().sendType = Channel::kWorld;
	ChatVoice::GetInstance()->StartPress(Channel::kWorld);
	NativeBridge_talkAysText("still held");
	// 3.2 seconds are told as 3. Channel, partner and words are those of the first press, though
	// the chat's channel has changed and another press is running.
	CHECK(NextLine() == Spelled(26, Body().Byte(7).Text(Voice(3, "secret")).Byte(1).UInt(77)));
	REQUIRE(service.requests().size() == 1);
	CHECK(service.requests()[0].path == "/upload");
	CHECK(service.requests()[0].body.find("name=\"file\"; filename=\"upVoice.wav\"") != std::string::npos);
}

TEST_CASE_FIXTURE(VoiceTest, "voice: presses in a row all arrive, and none with the words of another") {
	Speak(Channel::kPrivate, 2, 77);
	Speak(Channel::kScene, 3);
	// Both presses are over before any words come, so nobody can tell whose they are. Both lines
	// go out without words rather than risk a secret in the scene.
	for (const char* words : {"secret", "public"}) NativeBridge_talkAysText(words);
	const std::string both = Spelled(26, Body().Byte(7).Text(Voice(2, "")).Byte(1).UInt(77)) + Spelled(26, Body().Byte(2).Text(Voice(3, "")));
	std::string sent;
	Until([&] { return (sent += Sent(26)).size() >= both.size(); });
	CHECK(sent == both);
	REQUIRE(service.requests().size() == 2);
	for (size_t i = 0; i < 2; ++i) CHECK(service.requests()[i].body.find("recording " + std::to_string(i)) != std::string::npos);

	Leap(11);
	// The short press costs nothing: the next one may follow at once.
	Speak(Channel::kScene, 1); // too short, and the device stays silent
	Speak(Channel::kScene, 4);
	// No words come, yet the line is sent in the end. The silence must not shift the words of the
	// following press.
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(4, ""))));
	Leap(11);
	Speak(Channel::kScene, 2);
	NativeBridge_talkAysText("again");
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(2, "again"))));
}

TEST_CASE_FIXTURE(VoiceTest, "voice: a device that writes late or stays silent mixes nothing up") {
	const auto write = [this](const char* clip) { storage.write("voice/upVoice.wav", clip); };
	// Keeps the stop from writing the file, so that the test can write it later.
	isDiskFull = true; // it writes when it has understood the words
	Speak(Channel::kPrivate, 2, 77);
	ChatVoice::GetInstance()->StartPress(Channel::kScene);
	// While the first clip is missing, a new press gets a tip and doesn't reach the recorder.
	CHECK((starts == 1 && Tips() == Str(13406, 10)));
	write("secret clip");
	NativeBridge_talkAysText("secret");
	CHECK(NextLine() == Spelled(26, Body().Byte(7).Text(Voice(2, "secret")).Byte(1).UInt(77)));
	Speak(Channel::kScene, 3);
	Leap(3);
	write("public clip");
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(3, ""))));
	CHECK(service.requests().back().body.find("public clip") != std::string::npos);
	ChatVoice::GetInstance()->StartPress(Channel::kPrivate, 77);
	// A cancelled recording may be written late too, so the presses after it are refused on every
	// channel. The three starts are the two spoken ones and this one.
	ChatVoice::GetInstance()->CancelTalk();
	for (int channel : {Channel::kScene, Channel::kPrivate}) {
		ChatVoice::GetInstance()->StartPress(channel, 78);
		CHECK((starts == 3 && Tips() == Str(13406, 10)));
	}

	isDiskFull = false;
	Leap(11);
	Speak(Channel::kPrivate, 2, 77); // not a word comes for it
	Leap(11);
	CHECK(NextLine() == Spelled(26, Body().Byte(7).Text(Voice(2, "")).Byte(1).UInt(77)));
	Speak(Channel::kScene, 4);
	// These words belong to the private press before. The scene's line has to go out without them.
	NativeBridge_talkAysText("secret"); // but now
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(4, ""))));
}

TEST_CASE_FIXTURE(VoiceTest, "voice: a press ends once, also at the limit or after a refusal") {
	CChat& chat = DataMgr::GetInstance()->GetChat();
	chat.sendType = Channel::kTeam;
	Press(FindWindow<ChatMiniShowLayer>()->childByTag(ChatMiniShowLayer::kWorldVoice)->toWindow({}));
	// Held long enough to count as a long touch and not as a tap.
	Step(0.6f);
	CHECK(chat.isVoiceClick);
	// The limit ends the press by itself, so the release must not stop the recorder a second time.
	// The line tells 59 seconds.
	Leap(61);
	CHECK(stops == 1);
	Release();
	CHECK(stops == 1);
	CHECK(chat.sendType == Channel::kTeam); // where typed text goes
	NativeBridge_talkAysText("long");
	CHECK(NextLine() == Spelled(26, Body().Byte(1).Text(Voice(59, "long"))));

	Leap(15);
	Speak(Channel::kWorld, 1.4f);
	CHECK(Tipped(13404));
	Speak(Channel::kWorld, 0.6f);
	CHECK(Tips() == Str(13406, 10));
	MyHero().level = 21;
	Speak(Channel::kScene, 2);
	// The long press and the one of 1.4 seconds reached the recorder. The one that came too soon
	// and the one at level 21 did not.
	CHECK((starts == 2 && stops == 2));
	CHECK(!chat.isVoiceClick);
}

TEST_CASE_FIXTURE(VoiceTest, "voice: what the player didn't end himself isn't sent") {
	const Point button = FindWindow<ChatMiniShowLayer>()->childByTag(ChatMiniShowLayer::kWorldVoice)->toWindow({});
	// The first round ends by a cancelled touch alone. In the second the talk is cancelled first,
	// and the touch that ends later must not stop it again.
	for (bool isPaused : {false, true}) {
		CAPTURE(isPaused);
		Leap(16);
		Press(button);
		Step(3);
		REQUIRE(starts == stops + 1);
		if (isPaused) ChatVoice::GetInstance()->CancelTalk(); // at once; the touch only ends when the app is back
		if (isPaused) CHECK(stops == starts);
		touches().cancelAll();
		CHECK(stops == starts);
		NativeBridge_talkAysText("overheard");
		Release();
	}
	Leap(11);
	Speak(Channel::kScene, 2);
	NativeBridge_talkAysText("heard");
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(2, "heard"))));
	// One upload, for the last press: the two cancelled clips never left the phone.
	CHECK(service.requests().size() == 1);
}

TEST_CASE_FIXTURE(VoiceTest, "voice: a script's press ends with its release, or when a battle begins") {
	auto* strip = FindWindow<ChatMiniShowLayer>();
	NameInScripts("strip", strip);
	NameInScripts("button", strip->childByTag(ChatMiniShowLayer::kWorldVoice));
	for (const char* end : {"strip:onLongTouchEnded(button)", "strip:ResetBtnState(button)", "strip:onFightMode(true)"}) {
		CAPTURE(end);
		CHECK(Script("strip:onLongTouchBegan(button)") == "");
		Leap(16);
		// Still recording after 16 seconds, so it is the script's call that ends it.
		CHECK(stops == starts - 1);
		CHECK(Script(end) == "");
		CHECK(stops == starts);
	}
}

TEST_CASE_FIXTURE(VoiceTest, "voice: what a hero has said isn't sent in the name of the next") {
	Speak(Channel::kPrivate, 2, 77);
	NativeBridge_talkAysText("secret");
	ChatVoice::GetInstance()->StartPress(Channel::kScene);
	// Leaves with one clip perhaps still being uploaded and another press held.
	GameScene::Current()->LeaveAccount();
	CHECK(stops == starts);
	NativeBridge_talkAysText("cut off");
	Begin();
	Speak(Channel::kScene, 2);
	NativeBridge_talkAysText("mine");
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(2, "mine"))));
	// The first hero's clip and the new one's. The first may be uploaded, but no line comes of it,
	// and the held one isn't uploaded at all.
	Until([&] { return service.requests().size() == 2; }); // the first may be on its way longer
}

TEST_CASE_FIXTURE(VoiceTest, "voice: without an id nothing is sent") {
	for (const char* odd : {"{}", "[1]", R"({"fid": {}})", "no json"}) {
		answer = odd;
		const size_t before = service.requests().size();
		Leap(11);
		Speak(Channel::kScene, 2);
		NativeBridge_talkAysText("lost");
		// No line will tell that the upload is over, so the request itself is awaited.
		Until([&] { return service.requests().size() > before; });
	}
	answer = R"({"fid": "3,ab"})";
	Leap(11);
	Speak(Channel::kScene, 2);
	NativeBridge_talkAysText("heard");
	// A line sent for one of the odd answers would turn up here as well.
	CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(2, "heard"))));
}

TEST_CASE_FIXTURE(VoiceTest, "voice: what the phone couldn't record isn't replaced by the recording before") {
	for (const char* words : {"kept", "lost", "kept again"}) {
		isDiskFull = std::string(words) == "lost";
		Leap(11);
		Speak(Channel::kScene, 2);
		NativeBridge_talkAysText(words);
		if (!isDiskFull) CHECK(NextLine() == Spelled(26, Body().Byte(2).Text(Voice(2, words))));
	}
	// For "lost" the file of "kept" still lies in the folder, and must not be uploaded a second
	// time.
	CHECK(service.requests().size() == 2);
}

TEST_CASE_FIXTURE(VoiceTest, "voice: one clip is fetched at a time, and its id can't change the address") {
	answer = "clip";
	ExpectError("is damaged"); // it is no sound
	// An empty id fetches nothing; the next one does, and "second" is turned away with a tip while
	// that runs.
	ChatVoice::GetInstance()->Play("");
	ChatVoice::GetInstance()->Play("a&b=../c d");
	ChatVoice::GetInstance()->Play("second");
	CHECK(Tipped(13407));
	Until([&] { return storage.read("voice/dlVoice.wav") == "clip"; });
	REQUIRE(service.requests().size() == 1);
	// The signs that could add a parameter are escaped, so the whole id stays one value.
	CHECK(service.requests()[0].path == "/listen?fid=a%26b%3D..%2Fc%20d");
	CHECK(Script("ChatVoice:GetInstance():stopPlay()") == "");
}
