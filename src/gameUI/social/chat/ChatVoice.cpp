/*
 * Has the device record a voice message, uploads the clip and sends the id that comes back as a
 * chat line; Play fetches a clip by such an id. A recording moves from m_held, while the button is
 * down, to m_finished, while its file and words are awaited, and to m_uploads until the service
 * answers. It is taken out of each place as it moves on, so a repeated callback finds nothing to
 * do. All recordings share one file, which is why the steps of a new press have a strict order.
 */
#include "gameUI/social/chat/ChatVoice.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/effects/SoundMgr.h"
#include "control/widgets/LongPressButton.h"
#include "data/Texts.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/platform/Sound.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatPage.h"
#include "net/social/Chat.h"
#include "shell/GameScene.h"
#include <algorithm>
#include <cctype>
#include <cstdio>
#include <json/json.h>
#include <memory>
#include <unistd.h>

using namespace engine;

namespace {

enum {
	kTextTooShort = 13404,
	kTextTooSoon = 13406, // the seconds left
	kTextStillFetching = 13407
};
constexpr int kSilentEdition = 709;
constexpr int64_t kShortest = 1500, kLongest = 60000, kWorldGap = 15000, kLongestReport = 10000; // milliseconds
constexpr float kWriting = 2; // seconds that the device usually needs for the clip
constexpr size_t kLargestClip = 16 << 20;
constexpr int kMostSecondsTold = 10, kSecondsOfTooLong = 59;

std::string RecordedFile() { return CallJava_GetStorageDirectory() + "/upVoice.wav"; }
bool IsRecorded() { return ::access(RecordedFile().c_str(), R_OK) == 0; }
std::string FetchedFile() { return CallJava_GetStorageDirectory() + "/dlVoice.wav"; }

// Seconds are rounded up and capped: 1 ms is told as 1, 4200 as 5 and 14000 as 10.
void TipTooSoon(int64_t left) { Tip(Str(kTextTooSoon, std::min<int64_t>((left + 999) / 1000, kMostSecondsTold))); }

void ShowRecording(bool on) {
	ChatStore().isVoiceClick = on;
	if (GameLayer* layer = GameLayer::Current()) layer->ShowVoiceMac(on);
	if (on)
		SoundMgr::GetInstance()->PauseBGMusic();
	else
		SoundMgr::GetInstance()->ResumeBGMusic();
}

// The id comes from another player's line.
std::string PercentEncoded(const std::string& text) {
	static constexpr char kHex[] = "0123456789ABCDEF";
	std::string encoded;
	// Bytes are encoded, not characters: "a/b" becomes "a%2Fb". They must be unsigned, since a
	// negative value is no valid input for isalnum and would spoil the index into kHex.
	for (unsigned char byte : text) {
		if ((byte < 0x80 && std::isalnum(byte)) || byte == '-' || byte == '.' || byte == '_' || byte == '~')
			encoded += char(byte);
		else
			encoded += {'%', kHex[byte >> 4], kHex[byte & 15]};
	}
	return encoded;
}

// An unreadable answer, one that is no object and one without an id all give the empty string,
// which Uploaded takes as failure.
std::string ClipIdIn(const std::string& answer) {
	Json::Value root;
	try {
		const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
		if (!reader->parse(answer.data(), answer.data() + answer.size(), &root, nullptr)) return "";
		return root.isObject() ? root["fid"].asString() : "";
	} catch (const Json::Exception&) { // nested too deep, or the id is no text
		return "";
	}
}

}

bool ChatVoice::IsOffered() { return !qov_Download::IsChannel({kSilentEdition}); }

LongPressButton* ChatVoice::AddButton(Node* parent, const std::string& picture, const Spot& spot, const Callback<Node*>& held) {
	LongPressButton* button = Put(parent, LongPressButton::create(Sprite::create(picture), held, {GetInstance(), &ChatVoice::stopTalk}, {}), spot);
	button->setLongCancelSelecter({GetInstance(), &ChatVoice::CancelTalk});
	// Where voices aren't offered the button is hidden rather than left out, so the caller gets
	// one in either case.
	button->setVisible(IsOffered());
	return button;
}

void ChatVoice::cleanup() {
	CancelTalk(); // else the device would go on listening
	NodeSingleton::cleanup();
}

// ---- Recording

void ChatVoice::startTalk() { StartPress(ChatStore().sendType, ChatStore().personalId); }

void ChatVoice::StartPress(int channel, int partner) {
	if (m_held) return; // a second finger
	const int64_t now = steadyMilliseconds();
	ChatStore().isVoiceClick = false;
	if (!MaySay(channel)) return;
	if (!IsRecorded() && now < m_reportsEnd) return TipTooSoon(m_reportsEnd - now); // it would be taken for the next one's
	// This check comes last because it also notes the time of the press: one that is refused for
	// another reason mustn't start the gap.
	if (Channel::IsWorld(channel) && !MayTalkToWorld(now)) return;
	if (m_finished) Upload(); // the device records over it
	// The words are awaited only if no earlier press can still be reported on and no private words
	// are outstanding. Otherwise the clip goes out without any.
	m_held = Recording{channel, partner, now, 0, "", now >= m_reportsEnd && !m_owesPrivateWords};
	ShowRecording(true);
	std::remove(RecordedFile().c_str()); // else it goes out as the new one when the device has no room for that
	CallJava_OnStartTalk();
	// Reaching the limit counts as letting go, so the clip is sent.
	scheduleOnce(&ChatVoice::stopTalk, float(kLongest) / 1000);
}

bool ChatVoice::MayTalkToWorld(int64_t now) {
	// The gap runs from the start of the last press, even if that one was cancelled. With it at
	// 100000 and now at 112000, 3000 ms are left.
	const int64_t left = m_lastWorldPress ? *m_lastWorldPress + kWorldGap - now : 0;
	if (left > 0)
		TipTooSoon(left);
	else
		m_lastWorldPress = now;
	return left <= 0;
}

void ChatVoice::stopTalk() { StopRecorder(true); }
void ChatVoice::CancelTalk() { StopRecorder(false); }

// The device writes the clip, and reports what it has understood: at once, late or never.
void ChatVoice::StopRecorder(bool isSent) {
	// Release, cancel and time limit may all arrive for one press; the first takes the recording
	// and the others return.
	std::optional<Recording> recording = std::exchange(m_held, std::nullopt);
	if (!recording) return;
	unschedule(&ChatVoice::stopTalk);
	ShowRecording(false);
	const int64_t now = steadyMilliseconds();
	recording->length = now - recording->began;
	// This and the private mark are set before the early returns, because the device may report on
	// a cancelled or too short press as well.
	m_reportsEnd = now + kLongestReport;
	m_owesPrivateWords |= recording->channel == Channel::kPrivate;
	CallJava_OnStopTalk();
	if (!isSent) return;
	if (recording->length < kShortest) return Tip(kTextTooShort);
	m_finished = recording;
	// A report normally sends the clip sooner. Without one it goes after 10 seconds, or after 2 if
	// no words are awaited; while the file is missing, the schedule tries again at the same
	// interval.
	schedule(&ChatVoice::UploadIfRecorded, recording->awaitsWords ? float(kLongestReport) / 1000 : kWriting);
}

// ---- Sending

void GameScene::uploadVoiceData() { ChatVoice::GetInstance()->UploadRecording(); }

void ChatVoice::UploadRecording() {
	// Any report settles the private words owed, even when no clip is waiting for it.
	m_owesPrivateWords = false;
	if (!m_finished || !m_finished->awaitsWords) return;
	m_finished->words = ChatStore().Voice_ays_text;
	Upload();
}

void ChatVoice::UploadIfRecorded() {
	if (IsRecorded()) Upload();
}

void ChatVoice::Upload() {
	unschedule(&ChatVoice::UploadIfRecorded);
	// m_finished must be set here, as it is dereferenced below; the callers see to that. The
	// schedule ends first, so it can't fire for a recording already taken.
	std::optional<Recording> recording = std::exchange(m_finished, std::nullopt);
	http::Request request;
	request.url = qov_Download::GetServer("voice_service", "upload");
	request.tag = std::to_string(++m_uploadCount);
	request.fileField = "file";
	request.filePath = RecordedFile();
	request.answered = {this, &ChatVoice::Uploaded};
	// Each upload keeps its own channel and partner under its tag, so several can be under way and
	// their answers may come in any order.
	m_uploads.emplace(request.tag, std::move(*recording));
	http::send(request);
}

void ChatVoice::Uploaded(const http::Response& response) {
	// The entry is taken out before the answer is judged, so failed uploads don't stay in the map.
	const auto upload = m_uploads.extract(response.tag);
	const std::string clip = response.success ? ClipIdIn(response.body) : "";
	if (clip.empty()) return LogInfo("a voice message wasn't taken: status %d", response.status);
	if (upload) Send(upload.mapped(), clip);
}

void ChatVoice::Send(const Recording& recording, const std::string& clip) {
	// Asked again, because the right to speak may have changed during the upload.
	if (!MaySay(recording.channel)) return;
	// Part seconds are dropped: 4700 ms are told as 4, and a length above 60000 as 59.
	const int64_t seconds = recording.length > kLongest ? kSecondsOfTooLong : recording.length / 1000;
	const std::string line = ChatPage::ProcessInputMsg(Format("[N%d][/N][V%s,%d][/V]\n%s", MyHero().id, clip, seconds, recording.words));
	if (recording.channel == Channel::kPrivate)
		MsgDealMgr::QuerySendPriateMsg(Channel::kPrivate, recording.partner, line);
	else
		MsgDealMgr::QuerySendChatMsg(recording.channel, line);
}

// ---- Listening

void ChatVoice::Play(const std::string& clip) {
	if (clip.empty()) return;
	if (std::exchange(m_isFetching, true)) return Tip(kTextStillFetching);
	// Each clip is written to the same file, so the sound loaded from it for the last one has to
	// go first.
	sound::unloadEffect(FetchedFile());
	http::Request request;
	request.url = qov_Download::GetServer("voice_service", "listen?fid=" + PercentEncoded(clip));
	request.largestBody = kLargestClip;
	request.answered = {this, &ChatVoice::Fetched};
	http::send(request);
}

void ChatVoice::Fetched(const http::Response& response) {
	// Reset before the failure check, or one failed fetch would block all later ones.
	m_isFetching = false;
	const std::string file = FetchedFile();
	if (!response.success || !files::write(file, response.body.data(), response.body.size())) return LogInfo("a voice message can't be played: status %d", response.status);
	SoundMgr::GetInstance()->PauseBGMusic(); // its line resumes it
	ChatStore().VoicePlayID = sound::playEffect(file);
}

void ChatVoice::stopPlay() {
	sound::pauseEffect(ChatStore().VoicePlayID);
	SoundMgr::GetInstance()->ResumeBGMusic();
}
