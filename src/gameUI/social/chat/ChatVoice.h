#pragma once
#include "control/NodeSingleton.h"
#include "control/kit/Place.h"
#include <map>
#include <optional>
#include <string>

class LongPressButton;
namespace engine::http {
struct Response;
}

// Voice messages. While a button is held the device records; it reports what it understood, the clip goes to the voice service,
// and the id that it gets there is sent as a chat line. Who taps that line fetches the clip.
class ChatVoice : public NodeSingleton<ChatVoice> { // tolua_export
public:
	static ChatVoice* GetInstance() { return NodeSingleton::GetInstance(); } // tolua_export
	void SetParentTarget(engine::Node* /*scene*/) {} // tolua_export
	void cleanup() override;

	static bool IsOffered(); // one edition has no voices
	// It calls `held` when it is held long enough, which may start a press; letting go ends that.
	static LongPressButton* AddButton(engine::Node* parent, const std::string& picture, const Spot& spot, const engine::Callback<engine::Node*>& held);

	void StartPress(int channel, int partner = 0); // the recording goes there, whatever happens meanwhile
	void startTalk(); // on the store's channel // tolua_export
	void stopTalk(); // tolua_export
	void CancelTalk(); // nothing is sent: the player didn't let go, the touch was taken from him or the app left the screen
	void UploadRecording(); // the device has finished it

	void Play(const std::string& clip); // by its id; one is fetched at a time
	void stopPlay(); // tolua_export

private:
	struct Recording {
		int channel, partner;
		int64_t began, length; // milliseconds
		std::string words;
		bool awaitsWords; // not soon after another press: they might be that one's, for other ears
	};
	bool MayTalkToWorld(int64_t now);
	void StopRecorder(bool isSent);
	void UploadIfRecorded();
	void Upload();
	void Uploaded(const engine::http::Response& response);
	static void Send(const Recording& recording, const std::string& clip);
	void Fetched(const engine::http::Response& response);

	std::optional<Recording> m_held, m_finished;
	int64_t m_reportsEnd = 0; // until then the device may still report on the last press
	bool m_owesPrivateWords = false; // it hasn't reported since a private one, and may do so later yet
	std::map<std::string, Recording> m_uploads; // by their requests' tags
	int m_uploadCount = 0;
	std::optional<int64_t> m_lastWorldPress;
	bool m_isFetching = false;
}; // tolua_export
