/*
 * Sends the wing requests and takes in the replies, which DealMsgChiBangInfo hands out by their
 * first byte. Owned wings lie in MyChiBangVec; what is worn is kept twice, as a position in that
 * list in UseIndex and as an id in WingsId, from which the hero is drawn. Replies change this data
 * first and redraw the hero or the window afterwards. Upgrading and obtaining also send new
 * requests, so that the figures they affect are fetched again.
 */
#include "net/hero/Wings.h"
#include "control/Window.h"
#include "control/effects/SoundMgr.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryChiBangInfo(int op, int first, int second) {
	Request request(Msg::kWings);
	request.Byte(op);
	if (op == WingsOp::kWear || op == WingsOp::kObtain) request.Byte(first);
	// The leading byte is 1 only if both values are nonzero: 5 and 2 send 1, 5, 2, while 5 and 0
	// send 2, 5, 0.
	if (op == WingsOp::kUpgrade) request.Byte(first != 0 && second != 0 ? 1 : 2).Word(first).Byte(second);
	request.Send();
}

void QueryChiBangData() {
	// These three operations send no arguments, so the -1 values don't reach the server.
	for (int op : {WingsOp::kCatalogue, WingsOp::kState, WingsOp::kUpgradePreview}) QueryChiBangInfo(op, -1, -1);
}

// ---- Replies

constexpr int kSoundUpgraded = 39;
constexpr const char* kButtonPicture = "chibangIcon_sel.qelp";

static void ReadValues(qov_Stream& body, std::initializer_list<int*> values) {
	// Reads in the order of the list, so callers must name the fields as they follow in the body.
	for (int* value : values) *value = int(body.ReadUInt());
}

void ReadWindsAdditionInfo(WindsAdditionData& wings, qov_Stream& body) {
	wings.wingId = body.ReadByte();
	wings.fightPower = int(body.ReadUInt());
	// The size of the array decides how many numbers are taken from the body.
	for (int& value : wings.values) value = int(body.ReadUInt());
}

// A template because owned wings and catalogue entries are different types with the same ten
// fields, sent in the same order.
template <class Wings> static void ReadBaseValues(qov_Stream& body, Wings& wings) {
	ReadValues(body, {&wings.BasicAttack, &wings.BasicRecovery, &wings.BasicHP, &wings.BasicSpeed, &wings.BasicShanBi});
	ReadValues(body, {&wings.BasicMimgZhong, &wings.BasicBaoJi, &wings.BasicRenXing, &wings.BasicFanShang, &wings.BasicJianShang});
}

static void ReadProgress(qov_Stream& body, ChiBangOtherInfo& state) {
	state.qhLevel = body.ReadByte();
	state.qhStar = body.ReadByte();
	state.qhExp = int(body.ReadUInt());
}

static void RefreshWindow() {
	if (GameLayer* layer = GameLayer::Current()) layer->UpdateChiBangLayer();
}

static void ShowOnHero() {
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateWings(MyHero().WingsId);
}

static void DealState(qov_Stream& body) {
	ChiBangOtherInfo& state = MyHero().ChiBangExInfo;
	std::vector<ChiBangData>& owned = MyHero().MyChiBangVec;
	state.UseIndex = body.ReadByte();
	ReadProgress(body, state);
	owned.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		ChiBangData& wings = owned.emplace_back();
		wings.Id = body.ReadByte();
		ReadBaseValues(body, wings);
	});
	// Called once the list is complete, and before the totals are read from the rest of the body.
	Heroes().KeepOwnedChiBangs();
	ReadValues(body, {&state.FightPower, &state.TotalAttack, &state.TotalRecovery, &state.TotalHP, &state.TotalSpeed, &state.TotalShanBi});
	ReadValues(body, {&state.TotalMimgZhong, &state.TotalBaoJi, &state.TotalRenXing, &state.TotalFanShang, &state.TotalJianShang});
	// Wings that are no longer owned can't stay on: if the worn id isn't in the fresh list it
	// becomes 0, before the hero is drawn below.
	if (FindBy(&ChiBangData::Id, MyHero().WingsId, owned) < 0) MyHero().WingsId = 0;
	ShowOnHero();
	RefreshWindow();

	GameMenu* menu = FindWindow<GameMenu>();
	// The menu gets its wings button only when there is at least one pair to show.
	if (!menu || owned.empty()) return;
	menu->AddHrMenuItem(kButtonPicture, kButtonPicture, {0, 0}, MenuButton::kWings, true);
	menu->ReSetMenuPosition();
}

static void DealUpgrade(qov_Stream& body) {
	// They are of no use here but must be read past, as the result comes after them.
	body.ReadByte(); // these three repeat the request
	body.ReadWord();
	body.ReadByte();
	const int result = body.ReadByte();
	if (result == Result::kDone) {
		// The new level, star and experience are in the body only on success, ahead of the text.
		ReadProgress(body, MyHero().ChiBangExInfo);
		SoundMgr::GetInstance()->PlayEffect(kSoundUpgraded);
	}
	// Other results bring no text to read, so the body is left alone.
	if (result == Result::kDone || result == Result::kFailed) TipText(body);
	// Asked for after a refusal as well, so the preview is renewed whatever came of the upgrade.
	QueryChiBangInfo(WingsOp::kUpgradePreview, -1, -1);
}

static void DealWear(qov_Stream& body) {
	HeroData& hero = MyHero();
	const int id = body.ReadByte(), result = body.ReadByte();
	if (result == Result::kDone || result == Result::kFailed) {
		const bool wears = result == Result::kDone && id != ChiBangOtherInfo::kNone; // a refusal takes the old ones off too
		const int index = wears ? FindBy(&ChiBangData::Id, id, hero.MyChiBangVec) : -1;
		// With ids 3 and 5 owned, wearing 5 gives UseIndex 1 and WingsId 5. Taking wings off, or a
		// refusal, gives kNone and 0.
		hero.ChiBangExInfo.UseIndex = index < 0 ? ChiBangOtherInfo::kNone : index;
		hero.WingsId = wears ? id : 0;
		TipText(body);
	}
	ShowOnHero();
	RefreshWindow();
}

static void DealCatalogue(qov_Stream& body) {
	std::vector<ServerChiBang>& catalogue = Heroes().serverChiBangs;
	// Stands ahead of the count in the body, so it is read before the list.
	MyHero().ChiBangExInfo.MaxLevel = body.ReadByte();
	catalogue.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		ServerChiBang& wings = catalogue.emplace_back();
		wings.Id = body.ReadByte();
		wings.Name = body.ReadString();
		wings.Desc = body.ReadString();
		wings.getWay = body.ReadByte();
		ReadValues(body, {&wings.ExValue, &wings.ExItemId});
		ReadBaseValues(body, wings);
		wings.BasicZhandouli = int(body.ReadUInt());
		// Not part of the message: it is worked out from the owned list as it stands when the
		// catalogue arrives.
		wings.IsGet = FindBy(&ChiBangData::Id, wings.Id, MyHero().MyChiBangVec) >= 0;
	});
}

static void DealObtain(qov_Stream& body) {
	const int id = body.ReadByte(), result = body.ReadByte();
	// The text follows both outcomes, so it is shown before a failure ends the work.
	TipText(body);
	if (result == Result::kFailed) return;
	Heroes().UpdateChiBangGetState(id);
	QueryChiBangInfo(WingsOp::kCatalogue, -1, -1);
	QueryChiBangInfo(WingsOp::kState, -1, -1);
}

static void DealUpgradePreview(qov_Stream& body) {
	ChiBangOtherInfo& state = MyHero().ChiBangExInfo;
	state.SrcID = body.ReadByte();
	// A source id of 0 ends the body, so the target and the figures keep their former values;
	// users of the preview should look at SrcID first.
	if (state.SrcID != 0) {
		state.TargetID = body.ReadByte();
		ReadValues(body, {&state.CurAttack, &state.CurRecovery, &state.CurHP, &state.CurSpeed});
		ReadValues(body, {&state.NextAttack, &state.NextRecovery, &state.NextHP, &state.NextSpeed, &state.LimitExp});
	}
	RefreshWindow();
}

void DealMsgChiBangInfo(qov_Stream& body) {
	// An operation without a case here is ignored, and its body stays unread.
	switch (body.ReadByte()) {
	case WingsOp::kState: return DealState(body);
	case WingsOp::kUpgrade: return DealUpgrade(body);
	case WingsOp::kWear: return DealWear(body);
	case WingsOp::kCatalogue: return DealCatalogue(body);
	case WingsOp::kObtain: return DealObtain(body);
	case WingsOp::kUpgradePreview: return DealUpgradePreview(body);
	}
}

static const Replies kWingReplies{{Msg::kWings, DealMsgChiBangInfo}};

}
