#pragma once
#include "control/text/RichText.h"
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <deque>

namespace engine {
class Menu;
class MenuItem;
}

// A text with colours, links, pictures and voice messages (control/text/RichText.h). Its place is the first line's top left corner,
// the text runs downwards; textRect() is what it fills. A second text adds to the first.
class AysLabel : public engine::Node { // tolua_export
public:
	static AysLabel* create(); // tolua_export
	static AysLabel* create(const std::string& text, const RichTextStyle& style);
	void Init(const std::string& text, const RichTextStyle& style);

	// The same with all options in a row. Of the size only the width counts.
	static AysLabel* create(const std::string& text, engine::Size size, int linkPriority, engine::Color color, int fontSize, bool outline, int lineGap, int indent, int lineLimit, bool bubbleMode, bool shadow); // tolua_export
	void triggleInit(const std::string& text, engine::Size size, int linkPriority, engine::Color color, int fontSize, bool outline, int lineGap, int indent, int lineLimit, bool bubbleMode, bool shadow); // tolua_export

	// Before the text is laid out.
	void transToShadowColor(bool bright) { m_brightColors = bright; } // tolua_export
	void setNewlineSingals(const std::vector<int>& characters); // a line rather ends behind one of these than in a word

	const engine::Rect& textRect() const { return m_rect; }
	AysLabelData* getAysData(); // tolua_export
	void setPriority(int priority) override; // tolua_export

	// What a touched link, name, item or voice message reports to. Set it after the layout.
	void setCallBack(const engine::Callback<AysLabelData>& callback) { m_tapped = callback; }
	void setScriptCallback(engine::Node* /*label*/, const engine::ScriptHandler& handler) { m_tapped = handler; } // tolua_export

	// A touched voice message shows a playing clip in its place for as long as the clip lasts. The sound is the owner's matter.
	void stopVoiceAni(); // tolua_export
	void RemoveActionSender(engine::Node* animation); // tolua_export

	void setOpacity(int opacity) override;
	void setColor(engine::Color color) override;

private:
	engine::Node* MakePiece(const RichText::Piece& piece, const RichTextStyle& style);
	engine::Node* MakeVoice(const RichText::Piece& piece, const RichTextStyle& style);
	void FitTouchArea(const RichTextStyle& style);
	bool IsOwn(int record) const;
	engine::MenuItem* VoiceItem(int record) const;
	void LabelCallBack(int record);
	void SpeakVoiceCallBack(engine::Node* item);
	void ShowBubble(bool shows);

	engine::Rect m_rect;
	std::deque<AysLabelData> m_records; // they stay where they are: scripts hold them
	std::vector<engine::RefPtr<engine::Node>> m_pieces;
	engine::Handler<AysLabelData> m_tapped;
	std::string m_breakAfter;
	int m_playing = -1; // record
	bool m_bubbles = false;
	bool m_brightColors = false;
}; // tolua_export
