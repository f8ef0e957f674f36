/*
 * Loads the help texts in two rounds: a list of titles replaces the stored one, and a request then
 * goes out for the text of each title. Each text is matched to its title by id, and an open help
 * window is reloaded after either reply.
 */
#include "net/main/Help.h"
#include "data/Lists.h"
#include "data/stores/CWorld.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryHelpInfo(int op, int id) { Request(Msg::kHelp).Byte(op).ByteIf(op == HelpOp::kText, id).Send(); }

// All titles at once, then a text for each.
void DealMsgHelpInfo(qov_Stream& body) {
	std::vector<HelpInfo>& helps = WorldStore().helps;
	int op = body.ReadByte();
	if (op == HelpOp::kTitles) {
		std::vector<HelpInfo> titles;
		ReadList(body, body.ReadByte(), [&](int) {
			HelpInfo& help = titles.emplace_back();
			help.id = body.ReadByte();
			help.title = body.ReadString();
		});
		helps = std::move(titles);
		for (const HelpInfo& help : helps) QueryHelpInfo(HelpOp::kText, help.id);
	} else if (op != HelpOp::kText) {
		return;
	} else if (body.ReadByte() == Result::kDone) {
		// A text whose id isn't in the current list is left unread and dropped.
		HelpInfo* help = FindPtrBy(&HelpInfo::id, body.ReadByte(), helps);
		if (help) help->text = body.ReadString();
	}
	if (HelpLayer* window = FindWindow<HelpLayer>()) window->ReloadTitleData();
}

static const Replies kHelp{{Msg::kHelp, DealMsgHelpInfo}};

}
