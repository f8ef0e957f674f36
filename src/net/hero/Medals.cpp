/*
 * Keeps the hero's medals in step with the server: a full list replaces the store, while the
 * smaller messages change it in place. Copies of one medal share a single entry that counts them.
 * MyHero().MedalId is derived from the entry marked as worn, so a change of that mark is followed
 * by ShowWornMedal, which also updates the hero on the map and the equipment page.
 */
#include "net/hero/Medals.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroMedalPage.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryMedalList() { QueryMsgHeader(Msg::kMedalList); }
void QueryShowMedal(int op, int medalId, int flag) { Request(Msg::kMedal).Byte(op).Word(medalId).Byte(flag).Send(); }

// ---- Replies

// The list says which one is worn.
static void ShowWornMedal() {
	// With no medal worn the id becomes 0, and that 0 is passed on to the hero's node as well.
	const MedalInfo* worn = FindPtrBy(&MedalInfo::worn, 1, Heroes().medals);
	MyHero().MedalId = worn ? worn->id : 0;
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->SetMedalType(MyHero().MedalId);
	if (HeroEquipPage* page = HeroEquipPage::Find()) page->UpdateData(MyHero());
}

static void Add(const MedalInfo& medal, std::vector<MedalInfo>& medals) {
	// A second copy adds no entry: it raises times, takes the newer value and keeps a worn or
	// ticked mark that either copy has. LoseMedal relies on this count.
	MedalInfo* held = FindPtrBy(&MedalInfo::id, medal.id, medals);
	if (!held) return medals.push_back(medal);
	held->value = medal.value;
	held->worn |= medal.worn;
	held->ticked |= medal.ticked;
	++held->times;
}

void DealMsgMedalList(qov_Stream& body) {
	// Built aside and then moved in, so that entries which the server no longer lists are gone and
	// the counts start afresh.
	std::vector<MedalInfo> medals;
	ReadList(body, body.ReadByte(), [&](int) {
		MedalInfo medal;
		medal.id = body.ReadWord();
		medal.worn = body.ReadByte();
		medal.ticked = body.ReadByte();
		medal.value = int(body.ReadUInt());
		Add(medal, medals);
	});

	CHero& store = Heroes();
	store.medals = std::move(medals);
	store.SortMedalList();
	ShowWornMedal();
	if (HeroMedalPage* page = HeroMedalPage::Find()) page->SetDefaultMedal();
}

static void GainMedal(qov_Stream& body) {
	MedalInfo medal;
	medal.id = body.ReadWord();
	medal.value = int(body.ReadUInt());
	CHero& store = Heroes();
	Add(medal, store.medals);
	store.SortMedalList();
	// Compared after the sort, so the improvement hint is renewed only if the gained medal has
	// come out first.
	if (store.medals.front().id == medal.id) CheckImproveMgr::getInstance()->UpdateMedal();
	if (HeroMedalPage* page = HeroMedalPage::Find()) page->SetDefaultMedal();
}

static void LoseMedal(qov_Stream& body) {
	std::vector<MedalInfo>& medals = Heroes().medals;
	const int index = FindBy(&MedalInfo::id, body.ReadWord(), medals);
	// An entry with times 2 drops to 1 and stays; one with times 1 drops to 0 and is removed
	// below. An unknown id gives a negative index and changes nothing.
	if (index < 0 || --medals[size_t(index)].times > 0) return;
	// Must come before the erase, while the index still points at the lost medal.
	CheckImproveMgr::getInstance()->RemoveMedal(index);
	medals.erase(medals.begin() + index);
	ShowWornMedal();
	if (HeroMedalPage* page = HeroMedalPage::Find()) page->SetDefaultMedal();
}

static void WearMedal(qov_Stream& body) {
	int id = body.ReadWord();
	int isWorn = body.ReadByte();
	if (body.ReadByte() == Result::kDone) {
		// Clears the mark on the others in the same pass, so at most one id is worn; with isWorn 0
		// none is.
		for (MedalInfo& medal : Heroes().medals) medal.worn = medal.id == id ? isWorn : 0;
		ShowWornMedal();
		if (HeroMedalPage* page = HeroMedalPage::Find()) page->WearMedal(id, isWorn);
	}
	// The text is the last part of the body and is read whatever the result was.
	TipText(body);
}

static void TickMedal(qov_Stream& body) {
	int id = body.ReadWord();
	int isTicked = body.ReadByte();
	if (body.ReadByte() != Result::kFailed) {
		for (MedalInfo& medal : Heroes().medals)
			if (medal.id == id) medal.ticked = isTicked;
		if (HeroMedalPage* page = HeroMedalPage::Find()) {
			page->showSelect(id, isTicked);
			page->updateMedalShow();
		}
	}
	TipText(body);
}

static void DealMedal(qov_Stream& body) {
	switch (body.ReadByte()) {
	case MedalOp::kGained: return GainMedal(body);
	case MedalOp::kLost: return LoseMedal(body);
	case MedalOp::kWear: return WearMedal(body);
	case MedalOp::kTick: return TickMedal(body);
	}
}

static const Replies kMedals{
	{Msg::kMedalList, DealMsgMedalList},
	{Msg::kMedal, DealMedal},
};

}
