/*
 * Puts the dialogs on screen with sample content, one function for each row of the kDialogs table.
 * A function opens its dialog, fills it and returns the node to be looked at. Some build the
 * dialog themselves, Question, Prompt and Notice feed the game a server reply and look up what it
 * opened, and Queue and WorldLevel use the game's own openers.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/DeathNoteDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/dialogs/InputNumDialog.h"
#include "control/dialogs/ListOptionDialog.h"
#include "control/dialogs/NoteDialog0.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/NoteDialog3.h"
#include "control/dialogs/NoteDialog4.h"
#include "control/dialogs/NotifyLineUpDialog.h"
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/dialogs/VipBoxDetailDialog.h"
#include "data/ItemMgr.h"
#include "data/records/Activity.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "data/stores/DataMgr.h"
#include "sample/server/Hero.h"
#include "shell/GameScene.h"
#include "tests/support/Tour.h"

using namespace engine;

// The first byte of a kNpcTalk reply, by which the game picks the dialog to open.
enum { // of an NPC's talk
	kNotice = 5,
	kPrompt = 32,
	kQuestion = 43
};

static Node* Frame(GameTest&) {
	BasicDialogLayer* frame = Shows(BasicDialogLayer::create());
	frame->setPosition(282, 40);
	return frame;
}

static Node* ConvoyNotice(GameTest&) {
	ConvoyNotifyDialog* notice = Shows(ConvoyNotifyDialog::createDialog(MyHero(), 10, ConvoyNotifyDialog::kChange));
	notice->SetText("Bandits have blocked the road\nto the mine.");
	// The scene's real handler, so the buttons lead where they lead in the game.
	notice->SetCallBack({GameScene::Current(), &GameScene::OnConvoyMineCallBack});
	return notice;
}

static Node* DeathNote(GameTest&) {
	DeathNoteDialog* note = Shows(DeathNoteDialog::create());
	note->SetData({2, 5, 7}, "You have been defeated.\nThis makes you stronger:");
	return note;
}

static Node* Question(GameTest& game) {
	// The order is kind, speaker, text, then the answers. The 2 matches the two pairs of number
	// and text after it, so it has to change along with them.
	game.Reply(Msg::kNpcTalk, Body().Byte(kQuestion).Text("Elder Song").Text("Will you carry this letter\nto the mason?").Byte(2).UInt(1).Text("Yes").UInt(2).Text("No"));
	// The game opened the dialog while it handled the reply, so it is looked up here and not
	// created.
	return FindWindow<DialogOKCancel>();
}

static Node* Prompt(GameTest& game) {
	game.Reply(Msg::kNpcTalk, Body().Byte(kPrompt).Text("0|Your name|Your wish"));
	return FindWindow<InputMsgDialog>();
}

static Node* Keypad(GameTest&) {
	InputNumDialog* keypad = Shows(InputNumDialog::create());
	// Purpose, limit and starting number, in that order: the pad opens at 12 and may go up to 99.
	keypad->LoadData(InputNumDialog::kUse, 99, 12);
	keypad->setPosition(250, 80);
	return keypad;
}

static Node* Options(GameTest&) {
	ListOptionDialog* options = Shows(ListOptionDialog::spriteWithData({"Whisper", "Invite", "Trade", "Block", "Report"}, 2, 20, {120, 50}));
	options->setPosition(360, 400);
	return options;
}

static Node* LongNote(GameTest&) {
	NoteDialog0* note = Shows(NoteDialog0::create());
	std::string text;
	// The line break at the end keeps the rules on rows of their own, from "Rule 1" to "Rule 20".
	for (int rule = 1; rule <= 20; ++rule) text += "Rule " + std::to_string(rule) + ": mind the [c3]foxes[/c].\n";
	note->setScrollText(text);
	note->setPosition(260, 160);
	return note;
}

static Node* Notice(GameTest& game) {
	game.Reply(Msg::kNpcTalk, Body().Byte(kNotice).Text("[c3]The gate opens at noon.[/c]"));
	// A plain message takes the same tagged place in the game layer as a question, though its
	// class is another, so it is found by the tag and not by type.
	return InGameLayer()->childByTag(DialogOKCancel::kPlace.tag);
}

static Node* Ways(GameTest&) {
	NoteDialog1* box = Shows(NoteDialog1::create());
	// Ways 10 and 19 have no button at hero level 21 or below, and a box without any way to offer
	// closes itself, so the picture depends on the hero's level.
	box->SetJumpItemInfo({1, 10, 19}, "You need [c3]12 more jade[/c].\nHere you can get some:");
	return box;
}

static Node* Lines(GameTest&) {
	NoteDialog3* tip = Shows(NoteDialog3::create());
	tip->setMessage({"Pets that rest grow stronger.", "Pets that fight grow faster."});
	return tip;
}

static Node* QuestionToWaveOff(GameTest&) {
	NoteDialog4* question = Shows(NoteDialog4::create());
	// 8 is the index of the stored flag, so OK or cancel in this dialog writes to the shared note
	// flags.
	question->setText(8, "Pray at the god tree\nfor 20 ingots?");
	return question;
}

static Node* Queue(GameTest&) {
	// The scene creates and adds this dialog. Its row below is the only one marked kAtLogin.
	NotifyLineUpDialog* queue = GameScene::Current()->ShowLineUpDialog();
	queue->setData("Moon Gate is full", "You are number 214.\nThis takes about 9 minutes.");
	return queue;
}

static Node* WorldLevel(GameTest&) {
	WorldLevelData world;
	// Must be set before setData, which removes the dialog at once without it.
	world.isShown = 1;
	world.level = 87;
	world.text = "Heroes below the world level\ngain more experience.";
	NotifyWorldLevelDialog* dialog = OpenWindow<NotifyWorldLevelDialog>();
	dialog->setData(world);
	return dialog;
}

static Node* ItemValues(GameTest&) {
	PItem sword = sample::MakeItem(1015);
	// The panel takes the description and base values from the record behind m_item, so the record
	// is looked up by id before SetItem.
	sword.m_item = ItemMgr::GetInstance()->getItem(sword.m_id);
	ShowItemInfoDialog* panel = ShowItemInfoDialog::spriteWithNULL({265, 235});
	panel->setPosition(300, 200);
	// The opaque backdrop is what gets shown, with the panel as its child; the panel alone is
	// returned.
	Shows(ColorLayer::create({60, 40, 30}, 255))->addChild(panel);
	panel->SetItem(&sword, true);
	return panel;
}

static Node* GiftBox(GameTest&) {
	MCAwardInfo& card = DataMgr::GetInstance()->GetWelfare().monthCard;
	// Ids and numbers pair up by index, so 611 comes 20 times. They are stored before the box is
	// filled.
	card.AwardId = {501, 611, 1903};
	card.AwardNum = {3, 20, 1};
	VipBoxDetailDialog* box = Shows(VipBoxDetailDialog::create());
	box->setVipInfo(1);
	return box;
}

static const Tour kDialogs{
	{"BasicDialogLayer", Frame},
	{"ConvoyNotifyDialog", ConvoyNotice},
	{"DeathNoteDialog", DeathNote},
	{"DialogOKCancel", Question},
	{"InputMsgDialog", Prompt},
	{"InputNumDialog", Keypad},
	{"ListOptionDialog", Options},
	{"NoteDialog0", LongNote},
	{"NoteDialog1", Notice},
	{"NoteDialog1_ways", Ways},
	{"NoteDialog3", Lines},
	{"NoteDialog4", QuestionToWaveOff},
	{"NotifyLineUpDialog", Queue, TourRow::kAtLogin},
	{"NotifyWorldLevelDialog", WorldLevel},
	{"ShowItemInfoDialog", ItemValues},
	{"VipBoxDetailDialog", GiftBox},
};
