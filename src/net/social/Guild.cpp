/*
 * Sends the player's guild requests and turns the server's messages into changes of the store
 * behind Guilds() and of the open windows. The Query functions only send; an answer arrives later,
 * through DealMsgBangPai for the player's own guild or through DealMsgBangPaiOption, which picks a
 * handler from kOperations by the first byte. Handlers read the fields strictly in the order of
 * the message, and those that keep data change the store before they tell BangPaiLayer. Entering
 * or losing a guild goes through SetMyGuild, so that store, window, menu and chat strip change
 * together.
 */
#include "net/social/Guild.h"
#include "control/kit/Follow.h"
#include "data/Lists.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/guild/GuildRules.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "net/main/NpcTalk.h"
#include "shell/link/Request.h"

namespace {

enum {
	kTextJoined = 11605,
	kTextLeft = 11606,
};
// The number of ids goes out in one byte, so this must stay at 255 or less, and the 1024 given to
// the request below has to hold them all.
constexpr size_t kInvitationsPerFrame = 254;
constexpr int kOnePlayer = 1, kSeveralPlayers = 2; // whom an invitation is for

}

namespace MsgDealMgr {

// ---- Requests

static void Send(int op) { Request(Msg::kGuild).Byte(op).Send(); }
static void Send(int op, int value) { Request(Msg::kGuild).Byte(op).UInt(value).Send(); }

// Goes out under kMyGuild, so the answer comes to DealMsgBangPai and not to the table of
// operations.
void QueryFactionInfo() { Request(Msg::kMyGuild).Byte(MyGuildOp::kAll).Send(); }
void QueryFactionList() { Send(GuildOp::kList); }
void QueryFactionMemberList() { Send(GuildOp::kMembers); }

void QueryBangPaiCreateCost() { Send(GuildOp::kCreateCost); }
// The reply to kCreate is read for its result alone; the new guild's data comes with a kMyGuild
// message.
void QueryBangPaiCreateByMoney(const std::string& name, const std::string& notice) { RequestOf<2048>(Msg::kGuild).Byte(GuildOp::kCreate).Text(name).FreeText(notice).Send(); }
void QueryFactionCreateByToken(const std::string& name, const std::string& notice) { QueryBangPaiCreateByMoney(name, notice); }
// Goes out under Msg::kNpcTalk instead of Msg::kGuild. A kText byte before each text tells its
// kind, where the direct request sends the texts bare.
void QueryFactionCreateByMoney(const std::string& name, const std::string& notice) {
	RequestOf<2048> request(Msg::kNpcTalk);
	request.Byte(NpcOp::kQuestion).Byte(2).Byte(NpcValue::kText).Text(name).Byte(NpcValue::kText).FreeText(notice).Send();
}

void QueryBangPaiJoin(int guildId) { Send(GuildOp::kJoin, guildId); }
void QueryFactionApplyList() { Send(GuildOp::kApplications); }
void QueryIsExitApply() { Send(GuildOp::kHasApplications); }
void QueryFactionDealApply(int answer, int playerId) { Request(Msg::kGuild).Byte(GuildOp::kAnswerApplication).Byte(answer).UInt(playerId).Send(); }
void QueryFactionDealAllApply(int answer) { Request(Msg::kGuild).Byte(GuildOp::kAnswerAllApplications).Byte(answer).Send(); }
void QueryFactionInvite(int playerId) { Request(Msg::kGuild).Byte(GuildOp::kInvite).Byte(kOnePlayer).UInt(playerId).Send(); }

// Splits a long list into several requests: 300 players go out as 254 and 46. Each request carries
// its own count before the ids, and kSeveralPlayers in place of kOnePlayer.
void QueryFactionInvite(const std::vector<ApplayInfo>& players) {
	InFrames(players, kInvitationsPerFrame, [](auto first, auto last) {
		RequestOf<1024> request(Msg::kGuild);
		request.Byte(GuildOp::kInvite).Byte(kSeveralPlayers).Byte(int(last - first));
		for (; first != last; ++first) request.UInt(first->id);
		request.Send();
	});
}

// The guild goes before the answer here, while QueryFactionDealApply puts the answer before the
// player. Fields have no names in the message, only their order, so neither may be turned round to
// match the other.
void QueryFactionDealInvite(int answer, int guildId) { Request(Msg::kGuild).Byte(GuildOp::kAnswerInvitation).UInt(guildId).Byte(answer).Send(); }

void QueryFactionFireMember(int playerId) { Send(GuildOp::kExpel, playerId); }
void QueryFactionExit() { Send(GuildOp::kLeave); }
void QueryNominateFactionBoss(int playerId) { Send(GuildOp::kMakeLeader, playerId); }
void QueryFactionChangePostIndex(int playerId, int post) { Request(Msg::kGuild).Byte(GuildOp::kChangePost).UInt(playerId).Byte(post).Send(); }
void QueryFactionChangeAnnoucement(const std::string& notice) { Request(Msg::kGuild).Byte(GuildOp::kChangeNotice).FreeText(notice).Send(); }
void QueryIsShowBPName(int isShown) { Request(Msg::kGuild).Byte(GuildOp::kShowName).Byte(isShown).Send(); }

void QueryFactionDrawWages() { Send(GuildOp::kDrawWages); }
void QueryFactionContribution(int amount) { Send(GuildOp::kContribute, amount); }
void QueryTakeFactionAward() { Request(Msg::kGuild).Word(GuildOp::kTakeAward).Send(); } // the only operation of two bytes

void QueryBangPaiEnterZone(int guildId) { Send(GuildOp::kEnterManor, guildId); }
void QueryFactionZoneInfo() { Send(GuildOp::kManorInfo); }

}

namespace {

// Wanted is what the method takes and Given what the caller passes. With one pack for both, a
// method that takes a const reference would not match a plain value, as the two deductions would
// differ. When the window is closed nothing happens, so whatever must outlast that has to be in
// the store already.
template <class... Wanted, class... Given> void TellWindow(void (BangPaiLayer::*update)(Wanted...), const Given&... values) {
	if (BangPaiLayer* window = FindWindow<BangPaiLayer>()) (window->*update)(values...);
}

void TipWhateverResult(qov_Stream& body) { ReadResultAndTip(body); }

// ---- Joining

void DealList(qov_Stream& body) {
	CFaction& guilds = Guilds();
	// The message brings the list anew, so guilds that are no longer in it must not stay behind.
	guilds.ClearFactionList();
	// The count is an argument, so it is taken from the body before the first entry is read.
	ReadList(body, body.ReadWord(), [&](int) {
		FactionInfo guild;
		guild.rank = body.ReadWord();
		guild.id = int(body.ReadUInt());
		guild.name = body.ReadString();
		guild.level = body.ReadByte();
		guild.bangZhuName = body.ReadString();
		guild.memberNum = body.ReadWord();
		guild.MaxMemberNum = body.ReadWord();
		guild.plantNum = body.ReadWord();
		guild.gongGao = body.ReadString();
		guild.isInAskJoin = body.ReadByte();
		guilds.UpdateFactionList(guild.id, guild);
	});
	TellWindow(&BangPaiLayer::LoadBangPaiList, guilds.factions);
}

void DealApplied(qov_Stream& body) {
	// The id stands before the result and has to be read first, even if a refusal makes it
	// useless.
	const int guildId = int(body.ReadUInt());
	if (!ReadResult(body)) return;
	// The guild may be missing from the store, for instance when no list has been loaded. The
	// window is told either way.
	if (FactionInfo* guild = FindPtrBy(&FactionInfo::id, guildId, Guilds().factions)) guild->isInAskJoin = 1;
	TellWindow(&BangPaiLayer::UpdateAskJoinBangPai, guildId);
}

void DealInvited(qov_Stream& body) {
	if (body.ReadByte() == kOnePlayer) ReadResult(body); // of several, nobody is told
}

void DealInvitation(qov_Stream& body) {
	FactionInviteInfo invitation;
	invitation.factionId = int(body.ReadUInt());
	// Not kept, but it has to be read: the guild's name comes right after it.
	body.ReadUInt();
	invitation.factionName = body.ReadString();
	invitation.roleName = body.ReadString();
	invitation.profession = body.ReadByte();
	invitation.sex = body.ReadByte();
	invitation.level = body.ReadByte();
	LogInfo("%s, %d, %d, %d", invitation.roleName.c_str(), invitation.profession, invitation.sex, invitation.level);
	// There is at most one invitation from each guild: a second one from the same guild takes the
	// place of the first.
	ReplaceOrAppend(&FactionInviteInfo::factionId, invitation.factionId, Guilds().invitations, invitation);
	BangPaiInvitedLayer::Update(BangPaiInvitedLayer::kGuilds);
}

void DealInvitationAnswered(qov_Stream& body) {
	if (!ReadResult(body)) return;
	// The whole list goes, not just the invitation that was answered. The message says nothing of
	// the guild itself.
	Guilds().invitations.clear();
	BangPaiInvitedLayer::Update(BangPaiInvitedLayer::kGuilds);
	Tip(kTextJoined);
}

// The list is not stored: it goes straight to the window and is lost if that is closed. Opening
// the list therefore takes a new QueryFactionApplyList.
void DealApplications(qov_Stream& body) {
	std::vector<ApplayInfo> applications;
	ReadList(body, body.ReadByte(), [&](int) {
		// The reference holds for this entry only, as the next emplace_back may move the vector.
		ApplayInfo& player = applications.emplace_back();
		player.id = int(body.ReadUInt());
		player.name = body.ReadString();
		player.level = body.ReadByte();
		player.fightPower = int(body.ReadUInt());
		player.profession = body.ReadByte();
		player.sex = body.ReadByte();
	});
	TellWindow(&BangPaiLayer::LoadAskJoinList, applications);
}

void DealHasApplications(qov_Stream& body) {
	Guilds().info.isExistApply = body.ReadByte();
	// The dot does not follow the flag alone: the rule is given all of the guild's info, which
	// holds the player's post too. That is why KeepPost asks it again.
	TellWindow(&BangPaiLayer::UpdateRedDotShow, HasApplicationsToAnswer(Guilds().info));
}

// "Accept all" answers all who have applied, so an open list must show them.
void DealNewApplication(qov_Stream& body) {
	// The body is laid out as for kHasApplications, so the same function reads it and sets the
	// dot.
	DealHasApplications(body);
	const auto* window = FindWindow<BangPaiLayer>();
	// Asks for the list only while it is on screen; otherwise the dot is enough.
	if (window && window->childByTag<BangPaiApplyToJoinLayer>(BangPaiApplyToJoinLayer::kTag)) MsgDealMgr::QueryFactionApplyList();
}

// ---- Members

void DealMembers(qov_Stream& body) {
	std::vector<FactionMemberInfo>& members = Guilds().members;
	// Each message replaces the list as a whole. Its count is one byte, so it can bring 255
	// members at most.
	members.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		FactionMemberInfo& member = members.emplace_back();
		member.roleId = int(body.ReadUInt());
		member.roleName = body.ReadString();
		member.roleLevel = body.ReadByte();
		member.roleWeiJie = body.ReadByte();
		member.roleProfession = body.ReadByte();
		member.gongXian = int(body.ReadUInt());
		member.lastOnlineTime = int(body.ReadUInt());
	});
	TellWindow(&BangPaiLayer::LoadMemberList, members);
}

// Writes a post wherever it is kept: in the member list, if the player is found there, and for the
// hero also in the guild's info, from which his titles and the red dot follow. The rows of the
// window are left to the caller, which knows the fitting update.
void KeepPost(int playerId, int post) {
	if (FactionMemberInfo* member = FindPtrBy(&FactionMemberInfo::roleId, playerId, Guilds().members)) member->roleWeiJie = post;
	if (playerId != MyHero().id) return;
	Guilds().SetMyPost(post);
	ShowMyTitles();
	TellWindow(&BangPaiLayer::UpdateRedDotShow, HasApplicationsToAnswer(Guilds().info)); // he answers them, or no more
}

void DealExpelled(qov_Stream& body) {
	const int playerId = int(body.ReadUInt());
	if (body.ReadByte() != Result::kDone) return;
	// For the hero himself the whole guild is gone, so there is no member list left to correct.
	if (playerId == MyHero().id) return SetMyGuild(0);
	CFaction& guilds = Guilds();
	// The number is kept apart from the member list, which may not have been loaded, so it is
	// lowered on its own. It stops at 0 instead of going to -1.
	guilds.info.memberNum = std::max(guilds.info.memberNum - 1, 0);
	// A negative index means that the member is not in the list; erasing at it would be undefined.
	if (const int index = FindBy(&FactionMemberInfo::roleId, playerId, guilds.members); index >= 0) guilds.members.erase(guilds.members.begin() + index);
	TellWindow(&BangPaiLayer::DelMemberByRoleId, playerId);
}

void DealHandedOver(qov_Stream& body) {
	const int playerId = int(body.ReadUInt());
	const bool isDone = ReadResultAndTip(body) == Result::kDone;
	if (!isDone || playerId <= 0) return;
	// The message names only the new leader, so a hero who led until now is lowered here. This
	// must come before the next step: if he is named himself, his post goes from 1 to 4 and back
	// to 1, while the other order would leave him at 4.
	if (Guilds().info.selfRank == GuildPost::kLeader) KeepPost(MyHero().id, GuildPost::kMember);
	KeepPost(playerId, GuildPost::kLeader);
	TellWindow(&BangPaiLayer::UpdateBangZhuChuangWei, playerId);
}

void DealPostChanged(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	const int playerId = int(body.ReadUInt());
	const int post = body.ReadByte();
	// Posts run from 1 to 4. A 0 or a 5 is dropped before it reaches the store or the window.
	if (!GuildPost::Exists(post)) return;
	KeepPost(playerId, post);
	TellWindow(&BangPaiLayer::UpdateMemberWeiJie, playerId, post);
}

// ---- The player's own guild

void ReadGuild(qov_Stream& body) {
	CFaction& guilds = Guilds();
	FactionInfo& guild = guilds.info;
	// This is the free function, not the store's method of the same name: it also closes the
	// window and sets the buttons.
	SetMyGuild(int(body.ReadUInt()));
	// The reference shows the id that has just been stored. Without a guild the message is read no
	// further.
	if (guild.id <= 0) return;
	guilds.SetMyGuildName(body.ReadString());
	guild.level = body.ReadByte();
	guild.memberNum = body.ReadWord();
	guild.MaxMemberNum = body.ReadWord();
	guild.gongGao = body.ReadString();
	guild.Exp = int(body.ReadUInt());
	guild.MaxExp = int(body.ReadUInt());
	guilds.SetMyPost(body.ReadByte());
	guild.selfBangGong = int(body.ReadUInt());
	// SetMyGuild showed the titles before the name, the post and this flag were read, so
	// DealMsgBangPai shows them once more at the end.
	MyHero().showFactionName = body.ReadByte();
}

void ShowGuildName(int isShown) {
	MyHero().showFactionName = isShown;
	ShowMyTitles();
	TellWindow(&BangPaiLayer::UpdateMyFactionInfo);
}

// Whether the player is still in it, the answer to the question tells.
void DealLeft(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) return;
	Tip(kTextLeft);
	ShowGuildName(0);
	// The answer reaches ReadGuild, and an id of 0 there makes SetMyGuild close the window.
	// Nothing is cleared before that.
	MsgDealMgr::QueryFactionInfo();
}

void DealNameShown(qov_Stream& body) {
	// Read before the result because it comes first, though it is used only if the request has not
	// failed.
	const int isShown = body.ReadByte();
	if (ReadResultAndTip(body) != Result::kFailed) ShowGuildName(isShown);
}

void DealNotice(qov_Stream& body) {
	if (!ReadResult(body)) return;
	// The text is read only after a success, and the window gets the stored copy.
	Guilds().info.gongGao = body.ReadString();
	TellWindow(&BangPaiLayer::UpdateGongGao, Guilds().info.gongGao);
}

void DealContributed(qov_Stream& body) {
	if (!ReadResult(body)) return;
	int values[3]; // their meaning is unknown
	// Read one by one into an array, because C++ does not fix the order in which arguments are
	// evaluated: three reads inside the call could swap the values.
	for (int& value : values) value = int(body.ReadUInt());
	TellWindow(&BangPaiLayer::UpdateContributionMsg, values[0], values[1], values[2]);
}

void DealManorInfo(qov_Stream& body) {
	FactionZoneInfo manor;
	manor.level = body.ReadByte();
	manor.value1 = int(body.ReadUInt());
	manor.value2 = body.ReadByte();
	manor.value3 = body.ReadByte();
	manor.value4 = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		PlantCellBrief& cell = manor.cells.emplace_back();
		cell.name = body.ReadString();
		cell.state = body.ReadWord();
		cell.ripe = ReadDeadline(body);
	});
	// A second list follows the cells, with a count of its own.
	ReadList(body, body.ReadByte(), [&](int) { manor.notes.push_back(body.ReadString()); });
	Guilds().UpdateManorInfo(manor);
	TellWindow(&BangPaiLayer::UpdateManorInfo, manor);
}

// A handler gets the body with the operation byte already taken, so it starts at the field after
// it. A new answer needs a row here besides its value in GuildOp.
constexpr Reply kOperations[] = {
	{GuildOp::kCreate, TipWhateverResult},
	{GuildOp::kList, DealList},
	{GuildOp::kJoin, DealApplied},
	{GuildOp::kInvite, DealInvited},
	{GuildOp::kAnswerInvitation, DealInvitationAnswered},
	{GuildOp::kApplications, DealApplications},
	{GuildOp::kMembers, DealMembers},
	{GuildOp::kExpel, DealExpelled},
	{GuildOp::kLeave, DealLeft},
	{GuildOp::kChangeNotice, DealNotice},
	{GuildOp::kMakeLeader, DealHandedOver},
	{GuildOp::kChangePost, DealPostChanged},
	{GuildOp::kDrawWages, TipWhateverResult},
	{GuildOp::kContribute, DealContributed},
	{GuildOp::kInvitation, DealInvitation},
	{GuildOp::kEnterManor, [](qov_Stream& body) { ReadResult(body); }},
	{GuildOp::kManorInfo, DealManorInfo},
	{GuildOp::kTakeAward, TipWhateverResult},
	{GuildOp::kHasApplications, DealHasApplications},
	{GuildOp::kNewApplication, DealNewApplication},
	{GuildOp::kShowName, DealNameShown},
};

}

void SetMyGuild(int id) {
	// Taken before the store changes, to tell a loss from having had no guild. From 7 to 0 the
	// window closes; from 0 to 0 it stays, so a player without a guild can go on looking at the
	// list.
	const int before = Guilds().info.id;
	Guilds().SetMyGuild(id);
	if (id == 0 && before != 0) RemoveWindow<BangPaiLayer>(); // all that it shows was the guild's
	// The button needs both a guild and the flag, so leaving turns it off whatever the flag says.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnRobButton(id != 0 && MenuRules::IsSet(MenuFlag::kGuildRaid));
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->SetFactionBtnVisible(id != 0);
	ShowMyTitles();
}

void MsgDealMgr::DealMsgBangPai(qov_Stream& body) {
	switch (body.ReadByte()) {
	case MyGuildOp::kAll:
		ReadGuild(body);
		break;
	case MyGuildOp::kContribution: {
		FactionInfo& guild = Guilds().info;
		int guildId = int(body.ReadUInt());
		int contribution = int(body.ReadUInt());
		// A contribution to some other guild, such as one the player has just left, must not
		// overwrite the present one. Nothing has changed then, so the refresh below is skipped
		// too.
		if (guildId != guild.id) return;
		guild.selfBangGong = contribution;
		break;
	}
	}
	if (BangPaiLayer* window = FindWindow<BangPaiLayer>()) window->UpdateMyFactionInfo();
	ShowMyTitles();
	OwnChanged(Own::kGuild);
}

void MsgDealMgr::DealMsgBangPaiOption(qov_Stream& body) {
	if (!InGameLayer()) return;
	const int op = body.ReadByte();
	// Looking at guilds and their members is open to everybody; any other operation is dealt with
	// only if MayUseGuild() allows it.
	const bool isOnlyLooking = op == GuildOp::kList || op == GuildOp::kMembers;
	if (isOnlyLooking || MayUseGuild()) DealOperation(kOperations, op, body);
}

// Nothing here uses this object by name: building it at start-up ties each message to its
// function.
static const Replies kGuild{
	{Msg::kGuild, MsgDealMgr::DealMsgBangPaiOption},
	{Msg::kMyGuild, MsgDealMgr::DealMsgBangPai},
};
