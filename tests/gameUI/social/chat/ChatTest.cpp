/*
 * Tests the chat from the strip on the main screen to the page, its pickers and the loudspeaker.
 * Most tests play the server themselves: Hear() feeds a line in, a tap sends one out, and Sent()
 * is compared with the expected bytes. Others use the sample server, where further players can
 * join. The draft in the input, the channel it belongs to and the world's waiting time outlive a
 * change of tab, so the order of steps matters in the longer tests.
 */
#include "data/stores/CChat.h"
#include "engine/platform/Files.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/chat/BagPicker.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatEmotionLayer.h"
#include "gameUI/social/chat/ChatEmotionPackageLayer.h"
#include "gameUI/social/chat/ChatInput.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/chat/TrumPetDialog.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

CChat& Chat() { return DataMgr::GetInstance()->GetChat(); }
ChatMiniShowLayer* Strip() { return FindWindow<ChatMiniShowLayer>(); }
ObjScrollView* LinesOf(Node* page) { return TheOnly<ObjScrollView>(page); }

struct ChatTest : SocialTest {
	ChatPage* Open() {
		Begin();
		Tap(Strip(), ChatMiniShowLayer::kChat);
		Step(0.5f);
		REQUIRE(FindWindow<ChatPage>());
		return FindWindow<ChatPage>();
	}
	// The default sender 77 is a stranger. To play the echo of the hero's own line, pass
	// MyHero().id.
	void Hear(int channel, const std::string& text, int sender = 77) { Reply(26, PublicLine(channel, sender, "Plum", text)); }
	void Pick(Node* picker, int cell) { Tap(TheOnly<ObjGridScrollView>(picker)->getCellByIndex(cell)->toWindow({30, -30})); }
};

}

TEST_CASE("chat: who may say something where") {
	// The rows stand on both sides of the limits. The first number is the level: 21 is refused in
	// the world and 22 is not, while a private line passes at level 1. In the scene channel the
	// second number is refused at 121 and at 150 but not at 151. Being in a team, the third value,
	// opens the team's channel and not the guild's.
	const struct {
		int channel;
		Speaker speaker;
		int refusal;
	} kCases[] = {
		{Channel::kWorld, {21, 1}, 14402},
		{Channel::kWorld, {22, 130}, 0},
		{Channel::kPrivate, {1, 130}, 0},
		{Channel::kTeam, {22, 1, false, true}, 21402},
		{Channel::kTeam, {22, 1, true}, 0},
		{Channel::kGuild, {22, 1, true}, 15201},
		{Channel::kScene, {22, 121}, 13401},
		{Channel::kScene, {22, 150}, 13401},
		{Channel::kScene, {22, 151}, 0},
	};
	for (const auto& one : kCases) CHECK(RefusalOf(one.channel, one.speaker) == one.refusal);
}

TEST_CASE_FIXTURE(ChatTest, "chat: a line is read field by field; an empty one and a refusal aren't kept") {
	Game();
	// The fields hold different numbers, so two that were read in the wrong order would show up
	// below.
	Reply(26, Body().Byte(3).UInt(77).Text("Plum").Byte(9).Byte(2).Byte(1).Word(4).Word(5).Word(6).Text("Hi"));
	Hear(1, "");
	// Channel 8 carries a refusal: its text becomes a tip and doesn't enter the history.
	Reply(26, Body().Byte(8).Byte(1).Byte(0).Text("Muted."));
	Step(0.6f);
	CHECK(Tips() == "Muted.");
	REQUIRE(Chat().history.size() == 1);
	const ChatMsgNode& line = Chat().history[0];
	CHECK(std::vector{line.channel, line.sendId, line.value, line.profession, line.sex, line.titleId, line.headFrame, line.headPic} == std::vector{3, 77, 9, 2, 1, 4, 5, 6});
	CHECK(line.name + line.text == "PlumHi");
}

TEST_CASE_FIXTURE(ChatTest, "chat: lines keep their order while the history is built, and 25 of them stay") {
	Game();
	// Of n0 to n24 the page shows all but n3, which makes 24. With "first" and "last" there are
	// 26, so n0 falls out, n1 moves to row 0 and n4 to row 2.
	for (int i = 0; i < 25; ++i) Hear(i == 3 ? Channel::kPersonal : Channel::kWorld, "n" + std::to_string(i));
	ChatPage* page = OpenWindow<ChatPage>();
	// These two arrive before the page has had a step to build its rows, and must still end up
	// behind the older ones.
	Hear(1, "first");
	Hear(1, "last");
	Step(1);
	ObjScrollView* lines = LinesOf(page);
	REQUIRE(lines->GetCellNum() == 25);
	CHECK(Says(lines->getCellByIndex(0), "n1"));
	CHECK(Says(lines->getCellByIndex(2), "n4")); // the personal channel is closed
	CHECK(Says(lines->getCellByIndex(24), "last"));

	page->RadioCallBack(3);
	Step(0.2f);
	// None of the lines was said in the guild, so its tab is empty.
	CHECK(lines->GetCellNum() == 0);
	CHECK(Chat().sendType == Channel::kGuild);
	page->RadioCallBack(5);
	CHECK(All<EditBox>(page).empty());
	Tap(page, ChatPage::kClose);
	Step(0.5f);
	CHECK(!FindWindow<ChatPage>());
}

TEST_CASE_FIXTURE(ChatTest, "chat: the text stays until it is echoed, and the world waits ten seconds whatever arrives") {
	ChatPage* page = Open();
	const MenuItem* send = finger::findButton(page, ChatPage::kSend);
	Type(page, "Hello");
	MyHero().level = 21;
	Tap(page, ChatPage::kSend);
	CHECK(Tipped(14402));
	MyHero().level = 22;
	// Sent() hands out a request once. This makes sure that the refused tap has sent nothing, and
	// leaves the next check with its own request alone.
	CHECK(Sent(26) == "");
	Tap(page, ChatPage::kSend);
	CHECK(Sent(26) == Spelled(26, Body().Byte(1).Text("Hello")));
	CHECK(page->Input()->Line() == "Hello");
	Step(1);
	Tap(page, ChatPage::kSend);
	CHECK(Sent(26) == ""); // it is on its way
	// A refusal ends the wait for the echo: the same text can go out again at once, without the
	// ten seconds.
	Reply(26, Body().Byte(8).Byte(1).Byte(0).Text("Not so fast."));
	Step(0.5f);
	Tap(page, ChatPage::kSend);
	CHECK(Sent(26) == Spelled(26, Body().Byte(1).Text("Hello")));
	// The echo is known by the hero's id and the same text. The voice line further down has his id
	// too, but other words, so the new draft survives it.
	Hear(1, "Hello", MyHero().id);
	CHECK(page->Input()->Line() == "");
	Type(page, "Half a l");
	Hear(1, "[V7,2][/V]", MyHero().id); // what he has spoken
	CHECK(page->Input()->Line() == "Half a l");
	page->Input()->Clear();

	page->RadioCallBack(1);
	Type(page, "Again");
	Hear(2, "elsewhere");
	CHECK(!send->isEnabled());
	// The scene has no such wait, so the button comes back on its tab and is locked again on the
	// world's.
	page->RadioCallBack(2);
	CHECK(send->isEnabled());
	page->RadioCallBack(1);
	// Eight seconds are still too few; with the next 2.5 it is 10.5, past the ten.
	Step(8);
	CHECK(!send->isEnabled());
	Step(2.5f);
	Tap(send);
	CHECK(Sent(26) == Spelled(26, Body().Byte(1).Text("Again")));

	page->RadioCallBack(0); // what is begun keeps its channel
	CHECK(Chat().sendType == Channel::kWorld);
	Hear(3, "elsewhere");
	CHECK(Chat().sendType == Channel::kWorld);
	// With the echo the draft is gone, and from here the channel may follow what is heard.
	Hear(1, "Again", MyHero().id);
	Hear(2, "here"); // on the tab of all it answers the newest player
	CHECK(Chat().sendType == Channel::kScene);

	page->RadioCallBack(4);
	Type(page, "Anyone?");
	Tap(send);
	CHECK(Sent(26) == ""); // he has no team
	// The team's channel has refused the draft, which is still in the input. From the tab of all
	// it goes to the world, once the ten seconds since "Again" are over.
	page->RadioCallBack(0);
	Step(10);
	Tap(send);
	CHECK(Sent(26) == Spelled(26, Body().Byte(1).Text("Anyone?")));
	Hear(1, "Anyone?", MyHero().id);

	MyHero().FactionId = 5;
	// The draft becomes an answer to the guild. Unlike the one for the team it must not slip into
	// another channel when he loses the guild, not even after a line from the scene.
	Hear(4, "What now?");
	Type(page, "We meet at the well");
	MyHero().FactionId = 0; // he is thrown out
	Hear(2, "hello");
	Tap(send);
	CHECK(Sent(26) == ""); // the others mustn't read it
	// Just the first line break is taken out; the second stays.
	CHECK(ChatPage::ProcessInputMsg("a\nb\nc") == "ab\nc");
}

TEST_CASE_FIXTURE(ChatTest, "chat: what others type is only drawn, and a head is its message's sender") {
	ChatPage* page = Open();
	// Numbers at the ends of int, tags that never close and printf signs must pass through the
	// drawing unharmed. The seven lines fill rows 0 to 6.
	for (const char* text : {"[F2147483647][E-2147483648][F-1]", "[V", "[I", "[N", "[Vx,2147483647][/V]", "%s%n[", "[N5][/N]I am five"}) Hear(1, text);
	Step(2);
	Sent();
	TapInRow(LinesOf(page), 6);
	Choose(3);
	// Row 6 claims to be from player 5 in its text, but the request names 4D, which is 77, the
	// sender of the message.
	CHECK(Sent(122) == "122: 4D 00 00 00");

	Hear(1, "[I4]Sword[I]");
	Step();
	Tap(TheOnly<Label>(TheOnly<LabelButton>(LinesOf(page)->getCellByIndex(7))));
	// The link asks for item 4 of the sender 77, both taken from the line that was tapped.
	CHECK(Sent(194) == "194: 4D 00 00 00 04");

	Hear(1, "mine", MyHero().id);
	TapInRow(LinesOf(page), 8);
	CHECK(All<HeroInteractDialog>().empty());
}

TEST_CASE_FIXTURE(ChatTest, "chat: items, emoticons and stickers are inserted as tags") {
	sample::Hero& hero = PlayVeteran();
	ChatPage* page = Open();
	ChatInput* input = page->Input();
	input->Toggle(ChatInput::kEmoticon);
	// The cell's index is the emoticon's number: cell 6 gives [E6].
	Pick(TheOnly<ChatEmotionLayer>(), 6);
	Shot("chat_emoticons");
	// A tap beside the picker closes it.
	Tap({900, 600});
	CHECK(All<Picker>().empty());
	CHECK(input->Line() == "[E6]");

	MyHero().VecownBiaoqing = {999999, 21};
	const files::PictureProvider provider = files::pictureProvider();
	// This provider denies one picture and passes every other name on. It is in place just while
	// the sticker picker is built, then the old one returns.
	files::setPictureProvider({[=](const std::string& name) { return name != "UI/bqb1/999999.qelp" && provider.exists(name); },
		[=](const std::string& name) { return name == "UI/bqb1/999999.qelp" ? nullptr : provider.picture(name); }});
	input->Toggle(ChatInput::kSticker);
	files::setPictureProvider(provider);
	Shot("chat_stickers");
	TheOnly<ObjGridScrollView>(input)->setSelectByIndex(10); // the missing picture has shifted nothing
	CHECK(input->Line() == "[E6][F20]");
	CHECK(!ChatEmotionPackageLayer::StickerAt(12));

	input->Clear();
	input->Toggle(ChatInput::kItem);
	Settle();
	Step(0.5f);
	Shot("chat_bag");
	Pick(TheOnly<BagPicker>(), 1);
	Tap(All<MenuItem>(TheOnly<ItemInfoDialog>()).back());
	// The tag holds the bag's cell and the item's name. The next check makes sure that cell 1 is
	// the same item on the server, as the number would otherwise point at another.
	CHECK(input->Line() == "[I1]【" + Bag()[1].m_item->m_name + "】[I]");
	CHECK(Bag()[1].m_id == hero.bag[1].m_id);
	CHECK(All<Picker>().empty());
}

TEST_CASE_FIXTURE(ChatTest, "chat: scripts use the pickers too") {
	NameInScripts("layer", Game());
	for (std::string picker : {"ChatEmotionLayer", "ChatEmotionPackageLayer"}) {
		// The callback leaves the index in a global, which is cleared first so that the second
		// picker can't pass with the first one's result.
		CHECK(Script("picked = nil local picker = " + picker + ":spriteWithNULL() picker:setPriority(-140) layer:addChild(picker, 50) "
															   "picker:setScriptCallback(picker, function(index) picked = index end)") == "");
		Pick(TheOnly<Picker>(), 2);
		CHECK(Script("return picked") == "2");
		// Closes this picker, or TheOnly() would find two in the next round.
		Tap({900, 600});
	}
}

TEST_CASE_FIXTURE(ChatTest, "chat: two players hear each other on their channels alone; one gets a villager's answer") {
	sample::Hero& hero = Play([](sample::Hero& one) { one.level = 22; });
	ChatPage* page = Open();
	page->RadioCallBack(2);
	Type(page, "Anybody here?");
	Tap(page, ChatPage::kSend);
	Step(2);
	// His own line and one by somebody else: while he is alone on the server, he gets an answer.
	REQUIRE(Chat().history.size() == 2);
	CHECK(Chat().history[1].sendId != int(hero.id));

	sample::Hero& other = Link().Join("Meili");
	other.scene = 2;
	Type(page, "Only here");
	Tap(page, ChatPage::kSend);
	Link().Ask(other, 26, Body().Byte(1).Text("Hello world"));
	Settle();
	// Meili is in another scene and hears one line, the echo of her own. "Only here" didn't reach
	// her, while her words to the world reach his strip.
	CHECK(Link().Heard(other, 26).size() == 1);
	CHECK(Shows(Strip(), "Meili"));
}

TEST_CASE_FIXTURE(ChatTest, "strip: waiting lines follow one another past those it doesn't show, then it rests") {
	Game();
	ChatMsgNode line;
	line.name = "Plum";
	for (int i = 0; i < 12; ++i) {
		// Even numbers go to the system's channel, which the strip leaves out. Of the odd ones the
		// last four remain: n5, n7, n9 and n11.
		line.channel = i % 2 ? Channel::kWorld : Channel::kSystem;
		line.text = "n" + std::to_string(i);
		Strip()->addChatText(line);
	}
	CHECK(!Shows(Strip(), "n11"));
	Step(1);
	CHECK(TextsOf(Strip()) == "Plum|:n5|Plum|:n7|Plum|:n9|Plum|:n11|");
	// With nothing left to show, the timer must be gone.
	CHECK(!Strip()->isScheduled(&ChatMiniShowLayer::ContinueChat));
}

TEST_CASE_FIXTURE(ChatTest, "strip: its buttons line up; in a battle it leads to the contacts alone") {
	Game();
	Strip()->SetTeamBtnVisible(true);
	CHECK(Strip()->childByTag(ChatMiniShowLayer::kTeamVoice)->position().x == 176);
	NameInScripts("strip", Strip());
	CHECK(Script("strip:SetFactionBtnVisible(true) strip:ResetBtnState(nil) strip:updateBtn() strip:ContinueChat() strip:setPriority(-130)") == "");
	// The guild's button has come in before it and pushes it from 176 to 249.
	CHECK(Strip()->childByTag(ChatMiniShowLayer::kTeamVoice)->position().x == 249);
	CHECK(!finger::findButton(Strip(), ChatMiniShowLayer::kSocial));

	// The battle begins between press and release; the tap still counts, and the page opens at the
	// height for battles.
	Press(finger::middle(finger::findButton(Strip(), ChatMiniShowLayer::kChat)));
	Game()->SetBattleMode(true);
	Release();
	REQUIRE(FindWindow<ChatPage>());
	CHECK(FindWindow<ChatPage>()->z() == 9002);
	RemoveWindow<ChatPage>();

	Tap(Strip(), ChatMiniShowLayer::kSocial);
	SocialMainLayer* social = FindWindow<SocialMainLayer>();
	REQUIRE(social);
	// Tab 4 is the mail, which is refused during a battle, so the contacts stay.
	social->RadioCallBack(4);
	CHECK(social->z() == 9003);
	CHECK(social->GetSelectedPage() == SocialMainLayer::kContactsPage);
	CHECK(TheOnly<FriendChatPage>()->priority() == -154);
}

TEST_CASE_FIXTURE(ChatTest, "strip: scripts show and press its buttons") {
	Game();
	NameInScripts("strip", Strip());
	CHECK(Script("strip:SetTeamBtnVisible(true) strip:ResetVoiceIcon(true)") == "");
	CHECK(finger::findButton(Strip(), ChatMiniShowLayer::kSocial));
	// The search returns a const button, but scripts need one they may change.
	NameInScripts("button", const_cast<MenuItem*>(finger::findButton(Strip(), ChatMiniShowLayer::kChat)));
	CHECK(Script("strip:touchChatButton(button)") == "");
	CHECK(FindWindow<ChatPage>());
}

TEST_CASE_FIXTURE(ChatTest, "loudspeaker: it sends up to 50 characters with colour and topic, for an item") {
	PlayVeteran();
	NameInScripts("strip", Strip());
	CHECK(Script("strip:onAllServerTouchBack(nil)") == "");
	TrumPetDialog* dialog = TheOnly<TrumPetDialog>();
	const auto refusal = [&](const std::string& text, int tip) {
		Type(dialog, text);
		Tap(dialog, TrumPetDialog::kSend);
		return Tipped(tip);
	};
	std::string fifty;
	// Each of these characters takes three bytes in UTF-8, so the limit has to count characters:
	// 150 bytes pass, and one more character doesn't.
	for (int i = 0; i < 50; ++i) fifty += "好";
	CHECK(refusal("", 26614));
	CHECK(refusal(fifty + "!", 26616));
	CHECK(refusal(fifty, 13408)); // opened from the strip it has no item
	dialog->setLayerByItemId(3234);
	dialog->RadioCallBack(1);
	Game()->setTopic(6);
	Tap(dialog, TrumPetDialog::kSend);
	// The item comes first, then the text, then the colour, where button 1 goes out as 3, and the
	// topic 6.
	CHECK(Sent(47) == Spelled(47, Body().Word(3234).Text(fifty).Byte(3).Byte(6)));
	CHECK(All<TrumPetDialog>().empty());
}
