/*
 * Sends, lists, opens and collects mails, and hands the server's replies to the mail page, the
 * social window and the menu's button. The new mails are held in the social store; one that has
 * been collected or taken away is saved on the device and leaves that list. Collecting all is a
 * chain: CollectNextMail sends one request, its reply comes to DealCollected, and that calls
 * CollectNextMail again until nothing is left or the next mail can't be taken.
 */
#include "net/social/Mail.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/records/Mail.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

static const size_t kAttachments = 3;
static const int kNoAttachment = 255;
static const size_t kMailsPerFrame = 29;
static const int kMostPets = 50;
static const int kRun = 1; // the flag of collecting all
enum {
	kTextBagFull = 20803,
	kTextTooManyPets = 20814
};

// Looks only at the first mail that holds something, so a refusal there stops the run even if a
// later mail could be taken. Items are checked against the bag, and the pet limit counts only for
// a mail without items: with 49 pets it may be taken, with 50 it is refused.
NextMail NextToCollect(const std::vector<MailData>& mails, bool isBagFull, int pets) {
	for (const MailData& mail : mails) {
		if (!mail.item.empty()) return {&mail, isBagFull ? kTextBagFull : 0};
		if (mail.HasAttachments()) return {&mail, pets >= kMostPets ? kTextTooManyPets : 0};
		if (mail.HoldsSomething()) return {&mail};
	}
	return {};
}

// Sends at most one request; the run goes on when DealCollected gets the reply. True means that a
// reply is to be awaited.
bool CollectNextMail() {
	DataMgr& data = *DataMgr::GetInstance();
	const NextMail next = NextToCollect(Social().m_nrMailData, data.GetEquip().IsPackFull(), int(data.GetPet().pets.size()));
	if (next.refusal) Tip(next.refusal);
	if (next.refusal || !next.mail) return false;
	MsgDealMgr::QueryMailSend(MailOp::kTakeAttachments, next.mail->id, kRun);
	return true;
}

void KeepAsRead(int mailId) {
	CSocial& social = Social();
	std::vector<MailData>& mails = social.m_nrMailData;
	// Saving has to come before the erase in the loop's last part, since it reads the entry that
	// the erase destroys. The search starts anew each time, so duplicates of the id go too, and an
	// unknown id saves nothing.
	for (int index; (index = FindBy(&MailData::id, mailId, mails)) >= 0; mails.erase(mails.begin() + index))
		social.SaveMail(0, MyHero().id, mailId, mails[size_t(index)]);
	social.ReadMailOnce(MyHero().id);
}

void AskForMails() { MsgDealMgr::QueryMailSend(MailOp::kList, 0, 0); }

namespace MsgDealMgr {

void QueryMailSend(int op, int mailId, int flag) {
	Request request(Msg::kMail);
	request.Byte(op);
	// Other operations have no id in their request, so the flag follows the operation at once.
	if (op == MailOp::kTakeAttachments || op == MailOp::kOpen) request.UInt(mailId);
	request.Byte(flag).Send();
}

void QueryMailSend(int op, int, const std::vector<int>& mailIds) {
	// For other operations only the number of ids goes out, not the ids.
	if (op != MailOp::kActOnMails) {
		Request(Msg::kMail).Byte(op).UInt(int64_t(mailIds.size())).Send();
		return;
	}
	InFrames(mailIds, kMailsPerFrame, [=](auto first, auto last) {
		Request request(Msg::kMail);
		// Each frame states its own count, at most 29, not that of the whole list.
		request.Byte(op).UInt(last - first);
		for (; first != last; ++first) request.UInt(*first);
		request.Send();
	});
}

// The service learns what the player plays on.
static std::string TextFor(const MailData& mail) {
	// Only a mail addressed to the system gets the prefix: "Hi" goes out as
	// version@android@code$$$Hi.
	if (mail.from_name != Str(kTextSystem)) return mail.message;
	return qov_Download::GetClientVerion() + '@' + CallJava_GetAndroidVersion() + '@' + std::to_string(qov_Download::GetClientADCode()) + "$$$" + mail.message;
}

void QueryMailSend(MailData& mail) {
	RequestOf<1024> request(Msg::kMail);
	request.Byte(MailOp::kSend).Byte(1).Text(mail.from_name);
	// The request has three slots whatever the mail holds. One item at position 4, two pieces,
	// gives 4, 2 and then 255 four times; items after the third are left out.
	for (size_t i = 0; i < kAttachments; ++i) {
		bool isUsed = i < mail.item.size();
		request.Byte(isUsed ? mail.item[i].m_pos : kNoAttachment).Byte(isUsed ? mail.item[i].m_num : kNoAttachment);
	}
	request.UInt(mail.money).FreeText(TextFor(mail));
	// Emptied only once it is sent, so the player's text survives a failed attempt.
	if (!request.Send()) return;
	mail.from_name.clear();
	mail.message.clear();
	mail.money = 0;
}

static MailData ReadMail(qov_Stream& body) {
	MailData mail;
	mail.id = int(body.ReadUInt());
	mail.from_id = int(body.ReadUInt());
	mail.from_name = body.ReadString();
	mail.money = int(body.ReadUInt());
	mail.yuanbao = int(body.ReadUInt());
	mail.bdYuanbao = int(body.ReadUInt());
	mail.endTime = body.ReadUInt();
	ReadList(body, body.ReadByte(), [&](int) {
		// One count and one item are added per entry, so itemNum and item match by index.
		mail.itemNum.push_back(body.ReadByte());
		ReadItemData(&mail.item.emplace_back(), body);
	});
	ReadList(body, body.ReadByte(), [&](int) { ReadPetInfo(mail.pet.emplace_back(), body); });
	ReadList(body, body.ReadByte(), [&](int) { mail.touXiang.emplace_back().id = body.ReadWord(); });
	mail.message = body.ReadString();
	return mail;
}

static EmailPage* Page() { return FindChild<EmailPage>(FindWindow<SocialMainLayer>(), EmailPage::kTag); }

// The text is kept first: the server has it no more, whatever becomes of the run or the question.
static void DealCollected(qov_Stream& body) {
	const int mailId = int(body.ReadUInt());
	const int flag = body.ReadByte();
	if (!ReadResult(body)) {
		// A run has changed the list step by step, so after a failure it is asked for afresh. A
		// single mail that fails leaves the list as it is.
		if (flag != 0) AskForMails();
		return;
	}
	KeepAsRead(mailId);
	if (flag == kRun) {
		// The run has ended, by a refusal or for want of mails, and the list is brought in line
		// with the server.
		if (!CollectNextMail()) AskForMails();
	} else if (EmailPage* page = Page()) {
		page->AskToKeep(mailId);
	}
}

static void DealSent(qov_Stream& body) {
	const bool isRefused = body.ReadByte() == Result::kFailed;
	TipText(body);
	if (EmailPage* page = Page()) page->SendAnswered(isRefused);
}

static void DealRemovedMails(qov_Stream& body) {
	ReadList(body, body.ReadWord(), [&](int) {
		KeepAsRead(int(body.ReadUInt()));
		// Not used, but both must be read to reach the next entry's id.
		body.ReadByte();
		body.ReadString();
		AskForMails();
	});
}

void DealMsgMailList(engine::Node*, qov_Stream& body) {
	std::vector<MailData>& mails = Social().m_nrMailData;
	switch (body.ReadByte()) {
	case MailOp::kSend: return DealSent(body);
	case MailOp::kList:
		// The reply is the whole list, so the old one goes first.
		mails.clear();
		return ReadList(body, body.ReadByte(), [&](int) { mails.push_back(ReadMail(body)); });
	case MailOp::kTakeAttachments: return DealCollected(body);
	case MailOp::kOpen: return Social().ReadMailOnce(MyHero().id);
	case MailOp::kArrived:
		// The message brings no mail itself, only the news of one; the list that is asked for here
		// brings it.
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnEmailButton();
		return AskForMails();
	case MailOp::kActOnMails: return DealRemovedMails(body);
	}
}

static void DealMail(qov_Stream& body) {
	// The data must change first, since the window and the button below show what the store holds.
	DealMsgMailList(InGameLayer(), body);
	if (SocialMainLayer* window = FindWindow<SocialMainLayer>()) {
		window->UpdateSocialList(SocialMainLayer::kMails);
		return window->SetFirstEnter(false);
	}
	if (GameMenu* menu = FindWindow<GameMenu>(); menu && !Social().m_nrMailData.empty()) menu->TurnOnEmailButton();
	SocialMainLayer::UpdateUnreadMsgState();
}

static const Replies kMail{{Msg::kMail, DealMail}};

}
