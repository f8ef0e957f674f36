#pragma once
#include "boot/update/UpdateFiles.h"
#include "engine/platform/HttpClient.h"
#include <atomic>
#include <functional>
#include <thread>
#include <utility>
#include <vector>

// What the update has to know. It is asked from Java and scripts on the main thread, before the work begins.
struct UpdateSettings {
	std::string url; // of this edition's folder on the update server; ends with a slash, like the next one. "": there is no server
	std::string folder; // where the game finds what was copied or updated
	std::string package; // the installed app
	int appVersion = 0;
	std::vector<std::pair<const char*, std::atomic<int>*>> switches; // files that hold one number, and what they set
	std::function<void(int event)> report; // for the publisher's statistics; called by the worker
};

// Brings the game's resources and the app up to date: one step at a time, on a thread of its own. Whoever starts a step looks
// now and then how far it is. Until a package is unpacked whole, what was there before stays as it is; from then on the next
// Check() finishes what a kill or a power cut has interrupted.
class ResourceUpdate {
public:
	enum State {
		kNone,
		// At work
		kCopying,
		kChecking,
		kLoading, // resources
		kLoadingApp,
		kUnpacking,
		// Done
		kCopied,
		kCurrent,
		kStepOffered, // Load() takes what is offered
		kAppOffered,
		kStepDone, // the next Check() tells what follows
		kAppLoaded, // and lies there for the device's installer
		// Failed
		kNoResources, // nothing to copy
		kNoCheckFile, // beside them
		kBadCheck, // the server's files make no sense
		kBadOffer, // nor do they, by the time the offer is taken
		kNotReached, // the server
		kNotWritten,
		kNotUnpacked,
		kWrongFile,
	};
	enum Event {
		kCopyBegins = 1,
		kStepBegins,
		kAppBegins,
		kEnters
	};
	static bool HasFailed(State state) { return state >= kNoResources; }
	static constexpr char kPackage[] = "vintu2.res"; // packaged resources to copy; some builds have none

	explicit ResourceUpdate(UpdateSettings settings) : m_settings(std::move(settings)) {}
	~ResourceUpdate(); // stops

	void Copy() { Start(kCopying, &ResourceUpdate::CopyResources); } // the packaged resources to the folder
	void Check() { Start(kChecking, &ResourceUpdate::FindUpdates); }
	void Load() { Start(kLoading, &ResourceUpdate::TakeOffer); }

	State GetState() const { return m_state; }
	int64_t GetReceived() const { return m_state == kCopying ? m_copied.load() : m_client.received(); } // bytes
	int64_t GetTotal() const { return m_state == kCopying ? m_toCopy.load() : m_client.total(); } // 0: not known yet
	int GetFiles() const { return m_files; } // unpacked
	int GetAllFiles() const { return m_allFiles; }
	int GetLocalVersion() const { return m_localVersion; } // of the resources
	int GetMaxVersion() const { return m_maxVersion; } // the server's
	const UpdateSettings& GetSettings() const { return m_settings; }
	engine::http::Client& GetClient() { return m_client; }

private:
	void Start(State begins, State (ResourceUpdate::*work)());
	State CopyResources();
	State FindUpdates();
	State TakeOffer();

	State LoadUpdate();
	State Fetch(const std::string& name, std::string& line);
	State FindApp(AppOffer& offer);
	State FindStep(ResourceStep& step);
	State LoadStep(const ResourceStep& step);
	State LoadApp();
	State LoadFile(const std::string& url, const std::string& md5, const std::string& path);
	bool Unpack(const std::string& package, const ResourceState& after);
	bool TakeUnpacked(); // true when nothing waits, too
	void DropUnpacked();
	bool WriteCheckFile(const char* name, const std::string& text);

	const UpdateSettings m_settings;
	engine::http::Client m_client;
	std::atomic<State> m_state{kNone};
	std::atomic<int64_t> m_copied{0}, m_toCopy{0};
	std::atomic<int> m_files{0}, m_allFiles{9999}, m_localVersion{0}, m_maxVersion{0};
	bool m_wasOffered = false; // in this run: the game doesn't start without it any more
	std::thread m_thread;
};
