#include "gameUI/main/talk/NPCChatDialog.h"
#include "net/NpcTalk.h"
#include "tests/support/Tour.h"

static const int kStoryteller = 100;

static const Tour kTalk{
	{"NPCChatDialog", [](GameTest& game) {
		 MsgDealMgr::QueryNpcChatOpen(kStoryteller, kStoryteller, 0);
		 game.Settle();
		 return FindWindow<NPCChatDialog>();
	 }},
};
