/*
 * Requests and reads the statues, the page of one statue, and the outcome of praise or contempt.
 * DealMsgMobaiInfo picks the reader by the first byte. What is read goes into the arena store
 * first, and the map or the window is then refreshed from the store, so it stays current even
 * while neither is open.
 */
#include "net/activity/Worship.h"
#include "data/stores/CChallenge.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryMobaiInfo(int op) { Request(Msg::kWorship).Byte(op).Send(); }

void QueryWorshipInfo(int op, int statue, int playerId, int roleType) {
	Request request(Msg::kWorship);
	request.Byte(op).UInt(statue);
	if (op != WorshipOp::kPage) request.UInt(playerId).Byte(roleType);
	request.Send();
}

static void DealStatues(qov_Stream& body) {
	std::vector<WorshipModel> statues;
	ReadList(body, body.ReadByte(), [&](int) {
		WorshipModel statue;
		HeroData& hero = statue.hero;
		statue.id = int(body.ReadUInt());
		hero.id = int(body.ReadUInt());
		// The record of an empty place ends behind this id, so returning here leaves the body at
		// the next statue.
		if (hero.id == 0) return; // nobody stands there: the place keeps what it has
		hero.roleType = body.ReadByte();
		hero.name = body.ReadString();
		hero.professional = body.ReadByte();
		hero.level = body.ReadWord();
		hero.sex = body.ReadByte();
		hero.LightEffect = body.ReadByte();
		hero.DetailData.GongName = body.ReadString();
		hero.SetWeaponId(HeroData::kAnyWeapon);
		hero.WingsId = body.ReadByte();
		statues.push_back(std::move(statue));
	});

	CChallenge& store = ArenaStore();
	for (const WorshipModel& statue : statues) store.UpdateMbModelInfo(statue, statue.id);
	if (GameMap* map = FindWindow<GameMap>()) map->InitMobaiModel(store.worshipModels, true);
}

// Both ways to a page end here. The log is cut to kLogLines and the ids to the same length, so
// that a line and its player keep the same index.
static void KeepPage(WorshipPageInfo& page) {
	page.logTexts.resize(std::min<size_t>(page.logTexts.size(), WorshipPageInfo::kLogLines));
	page.logRoleIds.resize(page.logTexts.size());
	CChallenge& store = ArenaStore();
	store.UpdateWorshipInfo(page);
	if (WorshipPage* window = FindWindow<WorshipPage>()) window->UpdateLayer(store.worship);
}

static void DealWorshipPage(qov_Stream& body) {
	WorshipPageInfo page;
	page.statueIndex = int(body.ReadUInt());
	page.roleId = int(body.ReadUInt());
	// Without a player the message leaves out these fields and goes on with the three values
	// below.
	if (page.roleId != 0) {
		page.roleType = body.ReadByte();
		page.name = body.ReadString();
		page.profession = body.ReadByte();
		page.level = body.ReadWord();
		page.sex = body.ReadByte();
		page.text = body.ReadString();
		page.praiseNum = int(body.ReadUInt());
		page.despiseNum = int(body.ReadUInt());
	}
	page.value1 = body.ReadByte();
	page.value2 = body.ReadByte();
	page.value3 = body.ReadByte();
	body.ReadUInt();
	int lines = body.ReadByte();
	ReadList(body, lines, [&](int) {
		page.logRoleIds.push_back(int(body.ReadUInt()));
		page.logTexts.push_back(body.ReadString());
	});
	KeepPage(page);
}

static void DealWorshipResult(qov_Stream& body, int WorshipPageInfo::*counter) {
	// The reply brings one counter and one log line, so the rest is taken from the stored page.
	// The member pointer says which counter is meant.
	WorshipPageInfo page = ArenaStore().worship;
	page.statueIndex = int(body.ReadUInt());
	page.roleId = int(body.ReadUInt());
	page.roleType = body.ReadByte();
	if (body.ReadByte() == Result::kDone) {
		page.*counter = int(body.ReadUInt());
		// The newest line goes to the front of both lists; if the log was full, KeepPage drops the
		// oldest at the back.
		page.logRoleIds.insert(page.logRoleIds.begin(), int(body.ReadUInt()));
		page.logTexts.insert(page.logTexts.begin(), body.ReadString());
	}
	// The text follows either outcome, but after a failure no counter and no log line stand before
	// it.
	TipText(body);
	KeepPage(page);
}

void DealMsgMobaiInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case WorshipOp::kStatues: return DealStatues(body);
	case WorshipOp::kPage: return DealWorshipPage(body);
	case WorshipOp::kDespise: return DealWorshipResult(body, &WorshipPageInfo::despiseNum);
	case WorshipOp::kPraise: return DealWorshipResult(body, &WorshipPageInfo::praiseNum);
	}
}

static const Replies kWorship{{Msg::kWorship, DealMsgMobaiInfo}};

}
