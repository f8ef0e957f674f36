/*
 * Shows one line of text or its placeholder, and takes what the device keyboard types into the box
 * that is open. The single TextInput points to that box, so opening another first ends the entry
 * in progress, with its events. Typing goes through change into setText and on to the delegate. An
 * entry ends through done, which reports, or leave, which doesn't. A delegate may close or remove
 * boxes inside a report, so the code holds references and asks again afterwards.
 */
#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Utf8.h"
#include <algorithm>
#include <limits>

namespace engine {

constexpr int kBeforeAllOthers = std::numeric_limits<int>::min();
static const std::string kMask = "\u25CF";

EditBox* EditBox::create(Size size, NineSlice* background) { return Create<EditBox>(size, background); }

bool EditBox::init(Size size, NineSlice* background) {
	if (!Node::init()) return false;
	m_background = background;
	for (RefPtr<Label>* label : {&m_label, &m_placeholder}) {
		*label = Label::create();
		(*label)->setAnchor({0, 0.5f});
	}
	setAnchor({0.5f, 0.5f});
	setContentSize(size);
	setPriority(kMenuPriority);
	setTouchEnabled(true);
	return true;
}

void EditBox::setContentSize(Size size) {
	Node::setContentSize(size);
	if (m_background) {
		m_background->setAnchor({0, 0});
		m_background->setContentSize(size);
	}
	m_placeholder->setPosition(0, size.height / 2);
	refresh();
}

// ---- What it shows

void EditBox::setText(const std::string& text) {
	// Both are set, because an open box shows the temporary text and a closed one the other.
	m_text = m_temporaryText = text;
	refresh();
}

void EditBox::setTemporaryText(const std::string& text) {
	m_temporaryText = text;
	refresh();
}

void EditBox::setFont(const std::string& font, float size) {
	m_label->setFont(font);
	m_label->setFontSize(size);
	refresh();
}

void EditBox::setFontColor(Color color, int opacity) {
	m_label->setColor(color);
	m_label->setOpacity(opacity);
}

void EditBox::setPlaceholder(const std::string& text) { m_placeholder->setText(text); }

void EditBox::setPlaceholderFont(const std::string& font, float size) {
	m_placeholder->setFont(font);
	m_placeholder->setFontSize(size);
}

void EditBox::setPlaceholderColor(Color color) { m_placeholder->setColor(color); }

void EditBox::setMasked(bool masked) {
	m_masked = masked;
	refresh();
}

void EditBox::refresh() {
	const std::string& text = isOpen() ? m_temporaryText : m_text;
	std::string dots;
	if (m_masked)
		for (int i = utf8::count(text); i > 0; --i) dots += kMask;
	// Comes before the placing, which measures the label. In an open box 200 wide, a label of 260
	// stands at -60, so that its right end meets the box's.
	m_label->setText(m_masked ? dots : text);
	// Of a text that is too long, the end is seen while it is typed, and then its beginning.
	m_label->setPosition(isOpen() ? std::min(0.f, size().width - m_label->size().width) : 0, size().height / 2);
}

std::string EditBox::shownText() const { return (m_label->text().empty() ? m_placeholder : m_label)->text(); }

void EditBox::draw(Renderer& renderer, const Transform& world) {
	if (m_background) m_background->visit(renderer, world);
	Label* label = m_label->text().empty() ? m_placeholder : m_label;
	bool isTooLong = label->size().width > size().width;
	if (isTooLong) renderer.pushClip(world.apply(Rect({}, size())));
	label->visit(renderer, world);
	if (isTooLong) renderer.popClip();
}

// ---- The entry

template <class... Arguments> void EditBox::report(void (EditBoxDelegate::*event)(EditBox*, Arguments...), Arguments... arguments) {
	// The handler may drop the last other reference to either. If editEnded takes the box off the
	// stage, isRunning is false afterwards and editReturned isn't sent.
	RefPtr<Ref> self(this), held(m_delegate.counted());
	if (EditBoxDelegate* delegate = m_delegate; delegate && isRunning()) (delegate->*event)(this, arguments...);
}

bool EditBox::isOpen() const { return textInput().box() == this; }

void EditBox::open() {
	TextInput& input = textInput();
	if (isOpen()) return void(input.onOpen(this)); // the keyboard may have gone by itself
	RefPtr<EditBox> held(this);
	input.done();
	if (input.box() || !m_enabled || !isRunning()) return; // after what the other box reported
	input.m_box = this;
	touches().add(&input, kBeforeAllOthers, false);
	m_temporaryText = m_text;
	refresh();
	report(&EditBoxDelegate::editBegan);
	if (isOpen()) input.onOpen(this);
}

void EditBox::close() {
	if (isOpen()) textInput().done();
}

void EditBox::setEnabled(bool enabled) {
	// Set before closing, so that a delegate that calls open from the closing events can't start a
	// new entry.
	m_enabled = enabled;
	if (!enabled) close();
}

bool EditBox::touchBegan(const Touch& touch) { return m_enabled && windowBox().contains(touch.location); }

void EditBox::touchEnded(const Touch& touch) {
	if (windowBox().contains(touch.location)) open();
}

void EditBox::exit() {
	// Without this the keyboard would go on writing into a box that is off the stage.
	if (isOpen()) textInput().leave();
	Node::exit();
}

// ---- The keyboard

TextInput& textInput() {
	static TextInput* one = new TextInput;
	return *one;
}

void TextInput::insert(const std::string& text) {
	if (!m_box) return;
	const std::string& before = m_box->m_text;
	// With a limit of 10 and 8 characters there, a paste of 5 gives its first 2.
	int room = m_box->m_maxLength > 0 ? m_box->m_maxLength - utf8::count(before) : std::numeric_limits<int>::max();
	change(before + std::string(utf8::first(text, room)));
}

void TextInput::eraseLast() {
	if (m_box) change(std::string(utf8::first(m_box->m_text, utf8::count(m_box->m_text) - 1)));
}

void TextInput::replace(const std::string& text) {
	if (m_box) change(m_box->m_maxLength > 0 ? std::string(utf8::first(text, m_box->m_maxLength)) : text);
}

void TextInput::change(const std::string& text) {
	RefPtr<EditBox> box(m_box);
	if (box->m_text == text) return;
	box->setText(text);
	// The type is spelled out because the event would deduce a reference and the argument a plain
	// string, which don't agree.
	box->report<const std::string&>(&EditBoxDelegate::textChanged, text);
}

void TextInput::done() {
	RefPtr<EditBox> box(m_box);
	if (!box) return;
	// Comes before the events, so that a delegate can open the next box from editEnded.
	leave();
	box->report(&EditBoxDelegate::editEnded);
	box->report(&EditBoxDelegate::editReturned);
}

void TextInput::leave() {
	RefPtr<EditBox> box(m_box);
	// Cleared before refresh, which asks isOpen and now shows the final text from its beginning.
	// Callers make sure that a box is open.
	m_box = nullptr;
	touches().remove(this);
	box->refresh();
	onClose(box);
}

bool TextInput::touchBegan(const Touch& touch) {
	if (m_box && !m_box->windowBox().contains(touch.location)) done();
	// The press isn't claimed, so a button under it still gets it, after the entry has ended.
	return false;
}

}
