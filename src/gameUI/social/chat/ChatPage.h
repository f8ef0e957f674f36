#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Chat.h"
#include "engine/NineSlice.h"
#include <deque>

class ChatInput;
class ObjScrollCell;
class ObjScrollView;
struct AysLabelData;

// The chat window: a panel that slides in from the left, with a tab for each public channel. The game goes on beside it.
class ChatPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{30, 100};
	enum {
		kSend = 100,
		kInsert,
		kClose
	};
	static ChatPage* create();
	ChatPage();
	~ChatPage() override;
	bool init() override;

	void Show(bool on); // once it is out of sight it closes
	void RadioCallBack(int tab); // from the top
	void LoadData(int channel); // its lines are shown, and it is the one to write to
	void addChatLine(const ChatMsgNode& line);
	void ResetSendText(); // the server has echoed a line of the player's
	void SetCDTime(); // shows how long the player must wait for his next line, if he must
	void ResetVoiceBtnState();
	ChatInput* Input() const;

	static std::string ProcessInputMsg(const std::string& text); // as it goes out

private:
	bool touchBegan(const engine::Touch& touch) override;
	void AddTabs();
	void Close() { Show(false); }
	bool IsWriting() const;
	void ChangeChatChanel(int channel);

	void AddWaitingLines();
	void AddLine(const ChatMsgNode& line);
	ObjScrollCell* MakeSystemLine(const ChatMsgNode& line);
	ObjScrollCell* MakePlayerLine(const ChatMsgNode& line);
	void RoleHeadCallBack(int playerId);
	void ChatOptionCallBack(AysLabelData link);

	void Send();
	void OfferInserts();
	void Talk();

	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(Menu, m_shenSuoButtonMenu);
	WIDGET(Label, m_contentLab);
	WIDGET(Label, m_fasongLab);
	WIDGET(NineSlice, chatbkgSpr);
	WIDGET(NineSlice, m_bkg9Spr);
	WIDGET(Sprite, m_voiceSpr);
	engine::RefPtr<ObjScrollView> m_lines;
	engine::RefPtr<ChatInput> m_input;
	std::deque<ChatMsgNode> m_waiting; // a few become rows in each frame
	std::pair<int, std::string> m_sent; // the channel and the line, until its echo
	int m_channel = 0; // of the tab
	bool m_isShown = false;
};
