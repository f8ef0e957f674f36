#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjScrollCell;
class ObjScrollView;

// The panel on the left edge that every tracker is: one layout, which slides out of sight and back. Beside its lists it keeps
// the touches in one area from the map.
class TrackerPanel : public LayerEx {
public:
	enum ButtonTag {
		kFirstTab = 100,
		kTeamTab = 101,
		kSlideOut = 103,
		kSlideIn = 104
	};
	engine::MenuItem* PanelButton(int tag) const; // the layout has two sets: of the one that is shown

protected:
	static constexpr float kWidth = 263, kListTop = 193;
	enum Head {
		kQuestHead,
		kSceneHead // of the trackers that belong to one kind of scene
	};
	bool InitPanel(Head head, int priority, engine::Rect touchArea);
	engine::Node* SceneHead() const { return TaskTrackNode1; }
	virtual void SelectTab(int /*tag*/) {}

	void SlideOut() { Slide(true); }
	bool IsSlidOut() const { return m_isHidden; }
	void MoveButton(int tag, float right);

	void PlaceList(engine::Node* list, int tag);
	ObjScrollView* AddList(float height, int tag);
	static ObjScrollCell* AddRow(ObjScrollView* list, engine::Size size, float gap); // on the dark ground, less that gap
	static engine::Node* AddGround(engine::Node* row, engine::Size size, float top = 0);
	static engine::Node* AddRing(engine::Node* row, engine::Size size, engine::Point centre); // light that runs around a row

private:
	void SlideIn() { Slide(false); }
	void Slide(bool out);
	engine::Point Place(bool out) const;
	bool touchBegan(const engine::Touch& touch) override;

	WIDGET(Node, TaskTrackNode);
	WIDGET(Node, TaskTrackNode1);
	WIDGET(Menu, m_zhuizongMenu);
	WIDGET(Menu, m_zhuizongMenu1);
	Head m_head = kQuestHead;
	bool m_isHidden = false;
};
