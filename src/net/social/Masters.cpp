/*
 * Sends the requests about masters and apprentices and deals the replies. A reply enters through
 * DealMsgShituInfo, whose first byte picks a handler from kOperations; the handler reads the rest
 * of the body in wire order. What must last goes into Social() and MyHero(), and the social
 * window, its master page or a popup on that page is refreshed if it is open. DealRelations fills
 * the store that DealTitle and DealAward rely on later.
 */
#include "net/social/Masters.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Gates.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/master/ShiTuJinduanZhilian.h"
#include "gameUI/social/master/ShiTuLiLian.h"
#include "gameUI/social/master/ShituPage.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryShituList() { Request(Msg::kShiTu).Byte(ShiTuOp::kList).Send(); }
void QueryBeShitu(int answer) { Request(Msg::kShiTu).Byte(ShiTuOp::kAnswer).Byte(answer).Send(); }
void QueryHideMasterName(int isShown) { Request(Msg::kShiTu).Byte(ShiTuOp::kShowName).Byte(isShown).Send(); }

void QueryDealShitu(int op, int id) {
	Request request(Msg::kShiTu);
	request.Byte(op);
	// The id goes out for kDismiss and for 8 to 11, kBond to kTrial. With 6 or 7 the op byte goes
	// alone and the id passed in is dropped.
	if (op == ShiTuOp::kDismiss || (op >= ShiTuOp::kBond && op <= ShiTuOp::kTrial)) request.UInt(id);
	request.Send();
}

}

namespace {

constexpr int kMasterRole = 0, kApprenticeRole = 1;

ShituPage* Page() { return FindChild<ShituPage>(FindWindow<SocialMainLayer>(), ShituPage::kTag); }
template <class Popup> Popup* OpenPopup() { return FindChild<Popup>(Page(), ShituPage::kPopupTag); }

void DealInvitation(qov_Stream& body) {
	if (GameLayer* layer = GameLayer::Current()) AskYesOrNo(body.ReadString(), {layer, &GameLayer::ShituConfirmCallBack}, {layer, &GameLayer::ShituCancelCallBack});
}

// Behind so many bytes that repeat the request and say how it went.
template <int Skipped> void DealTip(qov_Stream& body) {
	// The op byte isn't counted, as DealMsgShituInfo has already read it. A wrong count would make
	// TipText start inside another field.
	for (int i = 0; i < Skipped; ++i) body.ReadByte();
	TipText(body);
}

void DealAnswer(qov_Stream& body) {
	DealTip<2>(body);
	// The question is named by the same confirm callback that DealInvitation asked it with, so the
	// two must change together.
	EndQuestion({GameLayer::Current(), &GameLayer::ShituConfirmCallBack});
}

void ReadPerson(qov_Stream& body, FriendsData& person) {
	person.name = body.ReadString();
	person.prof = body.ReadByte();
	person.sex = body.ReadByte();
	person.level = body.ReadByte();
}

// The awards that wait for them come as kAward alone.
void ReadApprentice(qov_Stream& body, FriendsData& pupil, const std::vector<FriendsData>& known) {
	pupil.roleType = kApprenticeRole;
	pupil.optVal = body.ReadByte();
	pupil.id = ReadNumber(body);
	// The entry carries no award state, so what earlier kAward messages left is carried over by id
	// from the old list.
	if (const int before = FindBy(&FriendsData::id, pupil.id, known); before >= 0) {
		pupil.msgUread = known[size_t(before)].msgUread;
		pupil.isShow = known[size_t(before)].isShow;
	}
	ReadPerson(body, pupil);
	pupil.profession = DataConsts::GetInstance()->GetProfNameBy5BaseIndex(pupil.prof);
	pupil.MaxExp = ReadNumber(body);
	pupil.CurExp = ReadNumber(body);
	const int showsMaster = body.ReadByte();
	// The flag above is read for each apprentice to keep the stream in step, but it counts only in
	// the hero's own entry.
	if (pupil.id != MyHero().id) return;
	MyHero().showMasterName = showsMaster;
	MyHero().masterName = Social().master.name;
}

void DealRelations(qov_Stream& body) {
	// Empties the store for the new list while the old one stays at hand for ReadApprentice to
	// search.
	const std::vector<FriendsData> known = std::exchange(Social().m_TeachAndStuData, {});
	MyHero().showMasterName = 0;
	MyHero().masterName.clear();
	FriendsData& master = Social().master = {};
	master.optVal = body.ReadByte();
	master.MaxExp = ReadNumber(body);
	master.CurExp = ReadNumber(body);
	master.id = ReadNumber(body);
	// With id 0 nothing more is read, and the list and the hero's master name stay empty as
	// cleared above.
	if (master.id != 0) {
		master.roleType = kMasterRole;
		// The master's name must be stored before the apprentices are read, because ReadApprentice
		// copies it to the hero.
		ReadPerson(body, master);
		master.pupilNum = body.ReadByte();
		ReadList(body, master.pupilNum, [&](int) { ReadApprentice(body, Social().m_TeachAndStuData.emplace_back(), known); });
	}
	if (auto* window = FindWindow<SocialMainLayer>()) window->UpdateSocialList(SocialMainLayer::kMasters);
}

void DealBond(qov_Stream& body) {
	if (auto* popup = OpenPopup<ShiTuJinduanZhilian>()) popup->onReloadData(body);
}

void DealBondClaimed(qov_Stream& body) {
	body.ReadUInt();
	// The result is read before the popup is looked for, so it is dealt with even when the popup
	// is closed.
	const bool isClaimed = ReadResultAndTip(body) == Result::kDone;
	if (auto* popup = OpenPopup<ShiTuJinduanZhilian>()) popup->updateMenu(isClaimed);
}

void DealTasks(qov_Stream& body) {
	const int playerId = ReadNumber(body);
	if (!ReadResult(body)) return;
	const std::vector<HelpInfo> tasks = ReadRelationTasks(body);
	if (ShituPage* page = Page()) page->LoadTaskList(tasks, playerId);
}

void DealTrial(qov_Stream& body) {
	const int playerId = ReadNumber(body);
	const bool isOpen = ReadResult(body);
	if (auto* popup = OpenPopup<ShiTuLiLian>()) isOpen ? popup->onReloadData(body, playerId) : popup->removeFromParent();
}

void DealTitle(qov_Stream& body) {
	MyHero().showMasterName = body.ReadByte();
	MyHero().masterName = Social().master.name;
	DealTip<1>(body);
	if (ShituPage* page = Page()) page->UpdateHideNameState(MyHero().showMasterName == 1);
}

void DealAward(qov_Stream& body) {
	// Tasks count from 1 in the message: 3 gives index 2. A 0 wraps round to the largest size_t,
	// which the bound check below turns away.
	const size_t task = size_t(body.ReadByte()) - 1;
	FriendsData* pupil = FindApprentice(ReadNumber(body));
	const int state = body.ReadByte();
	if (pupil) pupil->msgUread = state == 1;
	if (pupil && task < pupil->isShow.size()) pupil->isShow[task] = state;
	SocialMainLayer::UpdateUnreadMsgState();
}

void DealOpenPage(qov_Stream&) {
	// With 4 pages and the master page at 1, for example, the tab would be 4 - 1 - 1 = 2.
	constexpr int kMasterTab = SocialMainLayer::kPages - 1 - SocialMainLayer::kMasterPage; // the tab bar counts from the right
	if (auto* window = Passes(kMasterGate) ? OpenWindow<SocialMainLayer>() : nullptr) window->RadioCallBack(kMasterTab);
}

const Reply kOperations[] = {
	{ShiTuOp::kAskMaster, DealInvitation},
	{ShiTuOp::kAskApprentice, DealInvitation},
	{ShiTuOp::kAnswer, DealAnswer},
	{ShiTuOp::kList, DealRelations},
	{ShiTuOp::kDismiss, DealTip<5>},
	{ShiTuOp::kLeave, DealTip<1>},
	{ShiTuOp::kGraduate, DealTip<1>},
	{ShiTuOp::kBond, DealBond},
	{ShiTuOp::kClaimBond, DealBondClaimed},
	{ShiTuOp::kTasks, DealTasks},
	{ShiTuOp::kTrial, DealTrial},
	{ShiTuOp::kShowName, DealTitle},
	{ShiTuOp::kAward, DealAward},
	{ShiTuOp::kOpenPage, DealOpenPage},
};

const Replies kMasters{{Msg::kShiTu, [](qov_Stream& body) { MsgDealMgr::DealMsgShituInfo(body); }}};

}

std::vector<HelpInfo> ReadRelationTasks(qov_Stream& body) {
	std::vector<HelpInfo> tasks;
	ReadList(body, body.ReadByte(), [&](int) {
		HelpInfo& task = tasks.emplace_back();
		task.id = body.ReadByte();
		task.title = body.ReadString();
		task.text = body.ReadString();
		task.opType = body.ReadByte();
	});
	return tasks;
}

// The titles are shown again after every operation, since the list and kShowName change the
// master's name or its visibility in MyHero().
int MsgDealMgr::DealMsgShituInfo(qov_Stream& body) {
	const int op = body.ReadByte();
	DealOperation(kOperations, op, body);
	ShowMyTitles();
	return op == ShiTuOp::kList;
}
