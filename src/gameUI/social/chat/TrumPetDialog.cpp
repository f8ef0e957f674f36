/*
 * Lets the player write a message for a loudspeaker item and sends it with a colour and a topic.
 * The box's own text is hidden: m_text echoes each change, while m_message takes the filtered text
 * only when editing ends, and the counter and Send go by that. setLayerByItemId has to name the
 * item first, or Send refuses.
 */
#include "gameUI/social/chat/TrumPetDialog.h"
#include "control/text/RichText.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "gameUI/social/chat/PaperInput.h"
#include "net/ScriptCalls.h"
#include "net/social/Loudspeaker.h"
#include "shell/helpers/StringHelper.h"

using namespace engine;

namespace {

enum {
	kTextNoItem = 13408,
	kTextLeft = 26613,
	kTextEmpty,
	kTextOver,
	kTextTooLong
};
enum {
	kCounterPlaceTag = 1,
	kHintTag = 4,
	kColorsTag = 7,
	kFirstChoiceTag = 11, // what belongs to colour and topic
	kLastChoiceTag = 15,
	kBoxTag = 124,
	kCounterTag
};
constexpr int kPlainLoudspeaker = 2815;
// More can be typed than sent, so a text that is too long stays and can be shortened by the
// counter.
constexpr int kMostSent = 50, kMostTyped = 100; // characters
constexpr int kColors = 4;

}

TrumPetDialog* TrumPetDialog::create() { return Create<TrumPetDialog>(); }

bool TrumPetDialog::init() {
	static const Button<TrumPetDialog> kButtons[] = {
		{kSend, &TrumPetDialog::Send},
		{kClose, &TrumPetDialog::CloseWindow},
		{kTopic, &TrumPetDialog::ChooseTopic},
	};
	SetButtons("touchlabamenu", kButtons);
	if (!InitWindow("ccb/shejiao_xiaolaba.ccbi", {-131})) return false;
	FollowPriority(AddPaperInput(Root(), this, {0, kMostTyped, false, m_text->size()}, {m_text->position(), m_text->anchor(), m_inputBg->z(), kBoxTag}, true), 2);
	Child<Node>(kHintTag)->setColor(Style::kGrey);
	ShowCharactersLeft();

	auto* colors = RadioButtonConsole::spriteWithFileName(1, "UI/color_unselect.qelp", "UI/color_selected.qelp", {50, 28}, kColors, 0);
	colors->setCallBack({this, &TrumPetDialog::RadioCallBack});
	FollowPriority(Put(Root(), colors, {435, 225, Anchor::kCentre, 1, kColorsTag}));
	return true;
}

void TrumPetDialog::setLayerByItemId(int itemId) {
	m_itemId = itemId;
	// The plain loudspeaker offers neither colour nor topic; m_color and m_topic just keep their
	// values.
	if (itemId != kPlainLoudspeaker) return;
	Item(kTopic)->setVisible(false);
	txt_Selected->setVisible(false);
	for (Node* child : Root()->children())
		if (child->tag() == kColorsTag || (child->tag() >= kFirstChoiceTag && child->tag() <= kLastChoiceTag)) child->setVisible(false);
}

void TrumPetDialog::RadioCallBack(int reported) {
	// The console counts the other way round: 0 gives colour 4 and 3 gives colour 1. A negative
	// report leaves the colour as it was.
	if (reported >= 0) m_color = kColors - reported;
}

void TrumPetDialog::ChooseTopic() { CallScript("showTopicLayer", 0); }

// ---- The text

void TrumPetDialog::textChanged(EditBox*, const std::string& text) {
	Child<Node>(kHintTag)->setVisible(false);
	m_text->setText(text);
}

void TrumPetDialog::editReturned(EditBox* box) {
	m_message = Filtered(box->text(), kMostTyped);
	// The label is set again because filtering may have changed the text, so the player sees what
	// would be sent.
	textChanged(box, m_message);
	ShowCharactersLeft();
}

int TrumPetDialog::CharactersLeft() const { return kMostSent - StringHelper::CalcUnicodeLen(m_message); }

void TrumPetDialog::ShowCharactersLeft() {
	// A message of 60 characters leaves -10, which picks kTextOver and is passed to it with its
	// sign.
	const int left = CharactersLeft();
	ReplaceText(Root(), Str(left < 0 ? kTextOver : kTextLeft, left), {75, Style::kSmallSize}, Child<Node>(kCounterPlaceTag)->position(), 5, kCounterTag);
}

void TrumPetDialog::Send() {
	if (m_message.empty()) return Tip(kTextEmpty);
	if (CharactersLeft() < 0) return Tip(kTextTooLong);
	// The bag is counted at the tap, since the item may have been used up while the dialog was
	// open.
	if (m_itemId == 0 || CountInBag(m_itemId) <= 0) return Tip(kTextNoItem);
	MsgDealMgr::QueryAcrossSerChatMsg(m_itemId, m_message, m_color, m_topic);
	removeFromParent();
}
