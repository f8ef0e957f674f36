#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/widgets/LongPressButton.h"
#include "data/records/Chat.h"
#include "engine/NineSlice.h"
#include <deque>

class ObjScrollView;
struct AysLabelData;

// The last lines of the chat, over the map, with the buttons to speak. It does nothing between two lines.
class ChatMiniShowLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{13, 2};
	enum {
		kChat = 100,
		kSocial = 899, // in battles, when the main menu is away
		kWorldVoice = 900,
		kGuildVoice = 902,
		kTeamVoice = 903
	};
	static ChatMiniShowLayer* create(); // tolua_export
	ChatMiniShowLayer();
	~ChatMiniShowLayer() override;
	bool init() override;

	void addChatText(const ChatMsgNode& line); // tolua_export
	void ContinueChat(); // goes on to the newest line // tolua_export
	void onFightMode(bool on); // tolua_export

	void ResetVoiceIcon(bool showsSocial); // tolua_export
	void SetTeamBtnVisible(bool visible) { ShowVoiceButton(kTeamVoice, visible); } // tolua_export
	void SetFactionBtnVisible(bool visible) { ShowVoiceButton(kGuildVoice, visible); } // tolua_export
	void AddRedPointToSheJiao(bool on); // on its social button // tolua_export
	void touchChatButton(engine::Node* button) { PressButton(button); } // tolua_export
	void onAllServerTouchBack(...); // opens the loudspeaker // tolua_export

	void onLongTouchBegan(engine::Node* button); // tolua_export
	void onLongTouchEnded(...); // tolua_export
	void ResetBtnState(...); // as if the finger on a voice button had been lifted // tolua_export
	void updateBtn(...); // tolua_export

private:
	bool touchBegan(const engine::Touch& touch) override;
	bool IsCovered() const;
	void ShowVoiceButton(int tag, bool visible);
	void OpenChat();
	void OpenSocial();
	void ShowWaitingLines();
	void AddLine(const ChatMsgNode& line);
	void ChatOptionCallBack(AysLabelData link);

	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(NineSlice, m_liaotianSPrite);
	WIDGET(Sprite, m_msgTitle);
	engine::RefPtr<ObjScrollView> m_lines;
	engine::WeakPtr<LongPressButton> m_pressed;
	std::deque<ChatMsgNode> m_waiting; // while the line before makes room for itself
}; // tolua_export
