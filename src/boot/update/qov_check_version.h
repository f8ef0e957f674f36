#pragma once
#include "boot/update/ResourceUpdate.h"
#include "control/LayerEx.h"
#include <memory>

class CEffectStrokeLabel;
namespace engine {
class Progress;
}

// The first scene: covers, a line that says what happens, and a progress bar. Behind them the packaged resources are copied to the
// phone's storage, then updates are looked for and loaded. In the end it makes way for the game scene.
class qov_check_version : public LayerEx {
public:
	static engine::Scene* scene();
	static qov_check_version* create();
	bool init() override;
	bool keyBackClicked() override;

private:
	// ---- The update, looked at twice a second
	bool NeedCopyResourceToSDCard() const;
	void FollowUpdate();
	void BeginCopy();
	void CheckVersion();
	void Offer(int question);
	void StartUpdate(); // the player agrees
	void Fail(ResourceUpdate::State failure);
	void UseResources(); // what lies in the storage by now
	void EnterGameScene();
	void ErrorHandle(); // ends the program

	// ---- What the player sees of it
	void ShowNote(int text, void (qov_check_version::*ok)());
	void ShowStatus(const std::string& text, float percent);
	void ShowWaiting();
	void ShowCopy();
	void ShowLoading();
	void ShowLoadingApp();
	void ShowVersions();
	CEffectStrokeLabel* AddVersionLabel(float y);

	void BackGroundImageUpdate(); // the next cover
	void SpriteCallBack();
	void scrollMusicWords(); // one line after another

	std::unique_ptr<ResourceUpdate> m_update;
	engine::RefPtr<engine::Label> m_status;
	engine::RefPtr<engine::Progress> m_bar;
	engine::RefPtr<CEffectStrokeLabel> m_localVersion, m_maxVersion;
	bool m_hasAgreed = false; // what follows is loaded without a question
	int m_line = 0; // of the lyrics
	float m_copied = 0; // the percentage on screen
	int64_t m_received = 0; // bytes, half a second ago
	int64_t m_speed = 0, m_speeds = 0; // the average, in KB a second, and of how many
};
