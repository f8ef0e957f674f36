#pragma once
#include "control/NodeSingleton.h"
#include "gameUI/main/guide/GuideCatalogue.h"
#include <vector>

// Runs a tutorial over the live windows. Each step darkens all but one area, and only a touch in there reaches the button below.
// The button's window then calls GuideStep() (control/Page.h); when nobody does, the guide gives up.
// The game starts guides with GameLayer::CreateGuideByIndex.
class GuideMgr : public NodeSingleton<GuideMgr> { // tolua_export
public:
	static constexpr int kRunningGuideSetting = 47; // the server keeps the guide that runs; 0 for none
	static GuideMgr* GetInstance() { return NodeSingleton::GetInstance(); } // tolua_export

	void setLayerTarget(engine::Node* scene) { m_target = scene; } // where it is drawn // tolua_export
	void CreateGuideWithIndex(int guide); // in place of a running one; an unknown one changes nothing // tolua_export
	void RunNextStep(); // nothing unless the last touch was in the step's area // tolua_export
	void CloseCurrGuide(); // the server still takes it for running // tolua_export
	void RunYellowArrow(); // the quest tracker's finger // tolua_export

	void AllowAnotherTouch(); // the touched button isn't ready yet

	bool IsRunning() const { return !m_steps.empty(); }
	engine::Rect Area() const { return IsRunning() ? Current().rect : engine::Rect(); } // of the step that is shown or awaited

	bool touchBegan(const engine::Touch& touch) override;

private:
	struct GuideItem {
		GuideCatalogue::Step step;
		engine::Rect rect; // in the window
	};
	static std::vector<GuideItem> MakeGuideListWithIndex(int guide);
	const GuideItem& Current() const { return m_steps[m_currentStep]; }

	void BeginStep();
	void SetHighlightRect();
	void OnShowGuideTips();
	void OnShowFingerCircleUpdate();
	void Finish();
	void Clear();
	void Show(engine::Node* node, int z, int tag = engine::kNoTag);
	void RemoveStep();

	engine::WeakPtr<engine::Node> m_target;
	std::vector<engine::WeakPtr<engine::Node>> m_shown; // of this step
	std::vector<GuideItem> m_steps; // none while no guide runs
	size_t m_currentStep = 0;
	engine::Point m_lastTouch;
	int64_t m_lockedUntil = 0; // steady milliseconds: one touch a second counts
	int64_t m_patientUntil = 0; // the same: the step waits for a button that isn't ready
	bool m_isBusy = false; // between two steps
	bool m_hasShownStep = false; // of any guide
}; // tolua_export
