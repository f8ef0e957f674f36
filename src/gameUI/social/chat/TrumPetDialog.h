#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/EditBox.h"

// The loudspeaker: a message to the players of all servers, for an item.
class TrumPetDialog : public LayerEx, public engine::EditBoxDelegate {
public:
	static constexpr int kTag = 904, kZ = 904;
	enum {
		kSend = 100,
		kClose = 102,
		kTopic
	};
	static TrumPetDialog* create();
	bool init() override;

	void setLayerByItemId(int itemId); // which loudspeaker is used
	void setTopic(int topic) { m_topic = topic; }
	void RadioCallBack(int reported);

private:
	void textChanged(engine::EditBox* box, const std::string& text) override;
	void editReturned(engine::EditBox* box) override;
	int CharactersLeft() const;
	void ShowCharactersLeft();
	void ChooseTopic();
	void Send();

	WIDGET(Menu, m_menu);
	WIDGET(Node, m_inputBg);
	WIDGET(Label, m_text);
	WIDGET(Node, txt_Selected);
	std::string m_message;
	int m_color = 0; // none, or 1 to 4
	int m_topic = 1;
	int m_itemId = 0;
};
