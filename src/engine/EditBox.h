#pragma once
#include "engine/Node.h"
#include <string>

namespace engine {

class EditBox;
class Label;
class NineSlice;

// A page that has edit boxes implements what it needs of this. It is held weakly.
class EditBoxDelegate {
public:
	virtual void editBegan(EditBox*) {}
	virtual void textChanged(EditBox*, const std::string& /*text*/) {}
	virtual void editEnded(EditBox*) {}
	virtual void editReturned(EditBox*) {} // however the entry ends, and before the press that ended it is handled

protected:
	~EditBoxDelegate() = default;
};

// One line that a player types into. Setting its text from code raises no event.
class EditBox : public Node {
public:
	static EditBox* create(Size size = {}, NineSlice* background = nullptr);
	using Node::init;
	bool init(Size size, NineSlice* background);

	const std::string& text() const { return m_text; }
	void setText(const std::string& text);
	void setFont(const std::string& font, float size);
	void setFontColor(Color color, int opacity = 255); // opacity 0 where a label of the screen shows the text
	void setPlaceholder(const std::string& text);
	void setPlaceholderFont(const std::string& font, float size);
	void setPlaceholderColor(Color color);
	void setMaxLength(int characters) { m_maxLength = characters; } // of what is typed; 0: no limit
	int maxLength() const { return m_maxLength; }
	void setDelegate(const WeakPtr<EditBoxDelegate>& delegate) { m_delegate = delegate; }
	void setEnabled(bool enabled); // a disabled box shows fixed text
	bool isEnabled() const { return m_enabled; }
	void setMasked(bool masked); // shows dots; what it was told as input flag says nothing about that
	bool isMasked() const { return m_masked; }

	// Numbers of the device keyboard, kept as the screens give them.
	void setInputMode(int mode) { m_inputMode = mode; } // 8 free text, 1 e-mail
	void setInputFlag(int flag) { m_inputFlag = flag; } // 1 sensitive: no suggestions, no learning
	void setReturnType(int type) { m_returnType = type; } // 1 "done"
	int inputMode() const { return m_inputMode; }
	int inputFlag() const { return m_inputFlag; }
	int returnType() const { return m_returnType; }
	// What the box shows while the device keyboard is open.
	void setTemporaryText(const std::string& text);
	std::string shownText() const; // what stands in the box now, the placeholder included

	void open(); // as if tapped
	void close(); // ends the entry, with its events
	bool isOpen() const;

	bool touchBegan(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void setContentSize(Size size) override;
	void exit() override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	friend class TextInput;
	void refresh();
	// To the delegate, unless the box has been removed meanwhile.
	template <class... Arguments> void report(void (EditBoxDelegate::*event)(EditBox*, Arguments...), Arguments... arguments);

	std::string m_text, m_temporaryText;
	RefPtr<NineSlice> m_background;
	RefPtr<Label> m_label, m_placeholder;
	WeakPtr<EditBoxDelegate> m_delegate;
	int m_maxLength = 0, m_inputMode = 8, m_inputFlag = 0, m_returnType = 1;
	bool m_enabled = true, m_masked = false;
};

// The device keyboard, as the host drives it. It writes into the open box. A press beside the box ends the entry first.
class TextInput : public TouchHandler {
public:
	EditBox* box() const { return m_box; } // null while none is open
	void insert(const std::string& text); // typed or pasted
	void eraseLast();
	void replace(const std::string& text); // the device's own field reports its whole text
	void done();
	// Asked to show and hide the keyboard; the desktop and the device install theirs. A tap on the open box asks to show it again.
	Callback<EditBox*> onOpen, onClose;

	bool touchBegan(const Touch& touch) override;

private:
	friend class EditBox;
	void change(const std::string& text);
	void leave(); // without events
	WeakPtr<EditBox> m_box;
};
TextInput& textInput();

}
