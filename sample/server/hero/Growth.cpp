// Medals, spirit core, realm, transformation, the ascended look and the world's level.
#include "sample/server/hero/Growth.h"
#include "data/Lists.h"
#include "data/records/Collection.h"
#include "data/records/Medal.h"
#include "data/tables/DataConsts.h"
#include "net/Common.h"
#include "net/hero/FeiSheng.h"
#include "net/hero/JingJie.h"
#include "net/hero/Medals.h"
#include "net/hero/Transform.h"
#include "net/hero/YaoLing.h"
#include "sample/server/Events.h"
#include "sample/server/Hero.h"
#include "sample/server/Server.h"

namespace sample {

// Keeps what a hero grows besides his level, and answers the game's questions about it. Most of it
// lives in the hero's Growth: handlers change it there and reply with the new state. The
// transformation is partly derived, since being a veteran decides the shape and Growth only
// whether it is hidden. Two events work without a request: entering sends the realm, and becoming
// a veteran adds the medals.
static constexpr int kTopCore = 10;
static constexpr int kRealmItem = 612, kItemsARealm = 10;
static constexpr const char* kRealms[] = {"Seeker", "Adept", "Master", "Sage"};
static constexpr int kTopRealm = int(std::size(kRealms)) - 1;
static constexpr int kShape = 2, kShapeSeconds = 1800;

namespace {
// Core runs from 0 to kTopCore. Realm is an index into kRealms, from 0 to kTopRealm.
struct Growth {
	std::vector<MedalInfo> medals;
	int core = 0;
	int realm = 0;
	bool showsRealm = false, tookSalary = false;
	bool hidesShape = true;
};
}

// ---- Medals

static void ListMedals(Hero& hero, qov_Stream&) {
	const std::vector<MedalInfo>& medals = hero.State<Growth>().medals;
	Body body = Body().Byte(int(medals.size()));
	for (const MedalInfo& medal : medals) body.Word(medal.id).Byte(medal.worn).Byte(medal.ticked).UInt(medal.value);
	hero.Send(Msg::kMedalList, body);
}

// Wearing is exclusive, ticking isn't. If medal 1 is worn and 5 is put on, the loop clears 1 in
// the same pass; taking one off clears them all. A medal that isn't owned changes nothing and is
// answered with a 0 and a text.
template <int Op> static void MarkMedal(Hero& hero, qov_Stream& request) {
	const int id = request.ReadWord(), isOn = request.ReadByte();
	std::vector<MedalInfo>& medals = hero.State<Growth>().medals;
	MedalInfo* owned = FindPtrBy(&MedalInfo::id, id, medals);
	if (owned && Op == MedalOp::kTick) owned->ticked = isOn;
	if (owned && Op == MedalOp::kWear)
		for (MedalInfo& medal : medals) medal.worn = &medal == owned && isOn;
	hero.Send(Msg::kMedal, Body().Byte(Op).Word(id).Byte(isOn).Byte(owned != nullptr).Text(owned ? "" : "That medal isn't yours."));
}

// ---- Spirit core

static int CoreCost(int level) { return 50 * (level + 1); }
// The cost is that of the next step, the other number what the level gives now: level 2 sends 150
// and 640.
static Body CoreState(int level) { return Body().Word(CoreCost(level)).UInt(320 * level); }

int CoreLevel(Hero& hero) { return hero.State<Growth>().core; }

static void TellCore(Hero& hero, qov_Stream&) { hero.Send(Msg::kYaoLing, Body().Byte(YaoLingOp::kState).Add(CoreState(hero.State<Growth>().core))); }

static void ImproveCore(Hero& hero, qov_Stream&) {
	int& level = hero.State<Growth>().core;
	Body body = Body().Byte(YaoLingOp::kImprove);
	// The level is tested first, so a full-grown core never costs ingots. The price is that of the
	// level before it is raised.
	if (level >= kTopCore || !Pay(hero, kIngots, CoreCost(level))) return hero.Send(Msg::kYaoLing, body.Byte(Result::kFailed).Text("Your core can't grow now."));
	++level;
	hero.Send(Msg::kYaoLing, body.Byte(Result::kDone).Byte(level).Add(CoreState(level)));
}

// ---- Realm

static int Salary(int realm) { return 2000 * (realm + 1); }

static Body RealmRecord(int realm) {
	// Above the top there is no realm, but the record must keep its layout. The ten zeros stand
	// for the rank, the eight attributes and the salary.
	if (realm > kTopRealm) return Body().UInt(0).Text("").Zeros(10 * 4);
	Body body = Body().UInt(1001 + realm).Text(kRealms[realm]).UInt(realm + 1);
	// Each realm fills one attribute more, from four in the first to seven in the last. In the
	// second realm the third attribute is 2 * (20 + 30) = 100.
	for (int attribute = 0; attribute < 8; ++attribute) body.UInt(attribute < 4 + realm ? (realm + 1) * (20 + 15 * attribute) : 0);
	return body.UInt(Salary(realm));
}

static void TellRealm(Hero& hero) {
	const Growth& growth = hero.State<Growth>();
	Body body = Body().Byte(JingJieOp::kState).Byte(growth.showsRealm).Byte(growth.tookSalary).Add(RealmRecord(growth.realm));
	// The items for the next rise stand between the present realm and the next one. At the top,
	// the next is the empty record.
	hero.Send(Msg::kJingJie, body.UInt(kRealmItem).UInt(kItemsARealm * (growth.realm + 1)).Add(RealmRecord(growth.realm + 1)));
}

static void ShowRealm(Hero& hero, qov_Stream& request) {
	const bool shows = hero.State<Growth>().showsRealm = request.ReadByte();
	hero.Send(Msg::kJingJie, Body().Byte(JingJieOp::kShowTitle).Byte(shows));
}

static void PaySalary(Hero& hero, qov_Stream&) {
	Growth& growth = hero.State<Growth>();
	// exchange sets the flag and returns its old value, so only the first request pays; later ones
	// get the same answer without coins.
	if (!std::exchange(growth.tookSalary, true)) Give(hero, kCoins, Salary(growth.realm));
	hero.Send(Msg::kJingJie, Body().Byte(JingJieOp::kSalary).Byte(growth.tookSalary));
}

static void Rise(Hero& hero, qov_Stream&) {
	int& realm = hero.State<Growth>().realm;
	// The steps cost 10, 20 and 30 items. At the top the test ends before TakeItem, so none are
	// lost.
	if (realm == kTopRealm || !TakeItem(hero, kRealmItem, kItemsARealm * (realm + 1))) return hero.Tip("You can't rise now.");
	++realm;
	TellRealm(hero);
}

// ---- A veteran's shape

int ShapeOf(const Hero& hero) { return hero.isVeteran ? DataConsts::GetInstance()->GetHuaXingConfigDataByID(kShape).monster_id : 0; }
bool IsShapeHidden(Hero& hero) { return hero.State<Growth>().hidesShape; }

static void TellShape(Hero& hero, qov_Stream&) {
	// Id 0 tells the game that there is no shape, as for everyone who isn't a veteran.
	hero.Send(Msg::kTransform, Body().Byte(TransformOp::kInfo).UInt(hero.isVeteran ? kShape : 0).UInt(kShapeSeconds).Byte(IsShapeHidden(hero)));
}

template <int Op> static void ShowShape(Hero& hero, qov_Stream&) {
	hero.State<Growth>().hidesShape = Op == TransformOp::kHide;
	hero.Send(Msg::kTransform, Body().Byte(Op).Byte(Result::kDone).Text(""));
}

// ---- Examples

static void SwitchLook(Hero& hero, qov_Stream& request) { hero.Send(Msg::kFeiSheng, Body().Byte(FeiShengOp::kSwitchLook).Byte(request.ReadByte())); }

static void TellWorldLevel(Hero& hero, qov_Stream&) {
	hero.Send(Msg::kWorldLevel, Body().Byte(1).UInt(87).Text("Heroes below the world level\ngain more experience."));
}

static const On<Entered> kTellsRealm{TellRealm};

static const On<BecameVeteran> kGivesMedals{[](Hero& hero) {
	for (int id : {1, 2, 5, 12, 14}) {
		// The reference is good only until the next emplace_back, which may move the medals; each
		// is filled before that.
		MedalInfo& medal = hero.State<Growth>().medals.emplace_back();
		medal.id = id;
		medal.ticked = id <= 2;
		medal.value = DataConsts::GetInstance()->GetPowerFight(id);
	}
}};

static const Answers kGrowth{
	{Msg::kMedalList, ListMedals},
	{Msg::kMedal, MedalOp::kWear, MarkMedal<MedalOp::kWear>},
	{Msg::kMedal, MedalOp::kTick, MarkMedal<MedalOp::kTick>},
	{Msg::kYaoLing, YaoLingOp::kState, TellCore},
	{Msg::kYaoLing, YaoLingOp::kImprove, ImproveCore},
	{Msg::kJingJie, JingJieOp::kShowTitle, ShowRealm},
	{Msg::kJingJie, JingJieOp::kSalary, PaySalary},
	{Msg::kJingJie, JingJieOp::kRise, Rise},
	{Msg::kTransform, TransformOp::kInfo, TellShape},
	{Msg::kTransform, TransformOp::kShow, ShowShape<TransformOp::kShow>},
	{Msg::kTransform, TransformOp::kHide, ShowShape<TransformOp::kHide>},
	{Msg::kFeiSheng, FeiShengOp::kSwitchLook, SwitchLook},
	{Msg::kWorldLevel, TellWorldLevel},
};

}
