/*
 * Declares a window that looks up players by name and also shows the blacklist. SetSerchType
 * chooses the view, and LoadPlayer ignores rows meant for the other one, so the view has to be set
 * before its rows are handed over.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/EditBox.h"
#include <vector>

class ObjGridScrollView;
struct FriendsData;

// Finds players, or shows the blacklist.
class SerchPlayerPage : public LayerEx, public engine::EditBoxDelegate { // tolua_export
public:
	static constexpr WindowPlace kPlace{100, 100};
	enum View {
		kSearch,
		kBlackList
	};
	// Tags of the buttons; 101 isn't used, and kFind is 103.
	enum {
		kClose = 100,
		kRecommend = 102,
		kFind
	};
	static SerchPlayerPage* create(); // tolua_export
	SerchPlayerPage();
	~SerchPlayerPage() override;
	bool init() override;

	void SetSerchType(int view); // and asks for what it shows // tolua_export
	void LoadPlayer(View view, const std::vector<FriendsData>& players); // unless it shows the other

private:
	ObjGridScrollView* AddGrid(engine::Node* view, const engine::Label* place);
	void Recommend();
	void Find();
	void Add(int playerId);
	void Remove(int playerId);

	WIDGET(Menu, serchMenu);
	WIDGET(Menu, friendMenu);
	WIDGET(Node, serchBlack);
	WIDGET(Node, serchFriend);
	WIDGET(Label, inputLabel);
	WIDGET(Label, balckLabel);
	WIDGET(Label, friendLabel);
	// One for each view. The hidden one keeps its rows until its own view is loaded again.
	engine::RefPtr<ObjGridScrollView> m_found, m_blocked;
	engine::RefPtr<engine::EditBox> m_name;
	int m_view = kSearch;
}; // tolua_export
