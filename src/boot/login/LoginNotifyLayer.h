#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Activity.h"

class ObjScrollView;

// What the server announces: one long text over the login screen, or a board of entries in the game.
class LoginNotifyLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{101, 100}; // of the board
	static LoginNotifyLayer* create(); // tolua_export
	~LoginNotifyLayer() override;
	bool init() override;

	void SetLogAnnounceText(const std::string& text, int size); // tolua_export
	void SetGameAnnounceText(const std::vector<HelpInfo>& entries, int size); // tolua_export
	void SetCallBack(const engine::Callback<LoginNotifyLayer*, int, int>& close) { m_close = close; } // with the button's tag and 0
	void setPriority(int priority) override { LayerEx::setPriority(priority); } // tolua_export

private:
	void AddTitle(const HelpInfo& entry);
	void onTouchTitleItem(int index);
	void OnButton(int tag);

	engine::Callback<LoginNotifyLayer*, int, int> m_close;
	std::vector<HelpInfo> m_entries;
	engine::RefPtr<ObjScrollView> m_titles, m_text;
	int m_size = 0; // of the text
}; // tolua_export
