/*
 * Each row opens one of the talk windows and returns it: the first sends a query and settles until
 * the reply has opened the dialog, the second opens the dialog itself and hands it a message body
 * built here.
 */
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "net/main/NpcTalk.h"
#include "tests/support/Body.h"
#include "tests/support/Tour.h"

static const int kStoryteller = 100;

static const Tour kTalk{
	{"NPCChatDialog", [](GameTest& game) {
		 MsgDealMgr::QueryNpcChatOpen(kStoryteller, kStoryteller, 0);
		 game.Settle();
		 return FindWindow<NPCChatDialog>();
	 }},
	{"NPCChatTaskDialog", [](GameTest&) {
		 const Body quest = Body().Byte(0).Word(4).UInt(70000).Text("The lost net").Text("0|Old fisher|x|My net is gone.\nCould you look for it by the old quarry?|Find the net (0/1)|1,5;");
		 qov_Stream stream = quest.Stream();
		 NPCChatTaskDialog* dialog = OpenWindow<NPCChatTaskDialog>();
		 dialog->DealTaskNetMsg(stream);
		 return dialog;
	 }},
};
