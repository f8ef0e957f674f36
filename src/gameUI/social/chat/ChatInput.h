#pragma once
#include "control/kit/Place.h"
#include "control/text/InputBox.h"
#include "control/widgets/LongPressButton.h"
#include <string>

// Where a chat line is written or spoken: the edit box, the voice button, and the pickers that insert an item, an emoticon or a
// sticker. It is a child of its page, which gives it its own priority.
class ChatInput : public engine::Node, public engine::EditBoxDelegate {
public:
	enum Insert {
		kItem,
		kEmoticon,
		kSticker,
		kInserts
	};
	struct Look {
		InputLook box;
		Spot boxSpot, voiceSpot; // in the layout
		const char* voicePicture;
		const char* linkEnd; // of an item's tag
		int inserts; // so many are offered
	};
	using Node::init;
	bool init(engine::Node* layout, const Look& look, const engine::Callback<engine::Node*>& voiceHeld);

	std::string Line() const; // as it is sent; empty when nothing is written
	bool IsBegun() const; // a line is being written
	void Clear();
	void Offer(bool isOffered); // else nothing of it is seen
	void EndPress(); // as if the finger on the voice button had been lifted

	void OfferInserts(engine::Point topLeft); // the menu of them, at this point of the window
	void Toggle(int insert);
	void Append(const std::string& text);
	void setPriority(int priority) override;

private:
	void editReturned(engine::EditBox* box) override;
	void ShowItem(int slot);
	void InsertItem();
	void InsertEmoticon(int number);
	void InsertSticker(int index);

	engine::RefPtr<engine::EditBox> m_box;
	engine::RefPtr<LongPressButton> m_voice;
	const char* m_linkEnd = "";
	std::string m_link; // to the item whose popup is open
	int m_inserts = 0;
};
