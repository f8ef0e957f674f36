#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include <vector>

struct RoomInfo {
	int id = 0;
	int players = 0, capacity = 0;
};

// The rooms of an activity, four in a row: fishing's and the events'. A room is entered by a tap, also a full one.
class RoomWindow : public LayerEx {
public:
	static constexpr int kListTag = 111, kColumns = 4;

protected:
	bool InitRooms(int title, const WindowLook& look = {});
	void ShowRooms(const std::vector<RoomInfo>& rooms, int leastRows = 0); // in place of those before
	virtual void EnterRoom(int index) = 0; // of those shown

private:
	WIDGET(Menu, m_Menu);
	engine::RefPtr<ObjScrollView> m_list;
};
