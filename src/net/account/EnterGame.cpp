/*
 * Takes the player from the account login into the game, and back into it when the login is
 * repeated. The game login is answered with the account's data, and the start request with the
 * whole hero, which DealMsgStartGame reads into the stores. DealStartGame then shows the game
 * layer or, if there is one already, lets ComeBack bring the map, team, battle and windows in line
 * with the new data. A refusal of either step ends in DealRefused. A change of server empties what
 * belongs to the old one and starts the game login again.
 */
#include "net/account/EnterGame.h"
#include "boot/device/CallJava.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Follow.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/CTask.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/platform/Platform.h"
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/account/Account.h"
#include "net/activity/Escort.h"
#include "net/main/Clock.h"
#include "net/shop/ShareGift.h"
#include "net/social/Chat.h"
#include "net/social/Guild.h"
#include "net/social/Team.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "shell/link/AskedOnce.h"
#include "shell/link/PageRequests.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <utility>

static const float kSamePlace = 50; // points: a hero who comes back this near stays where the map shows it

namespace MsgDealMgr {

std::string QueryGameLogin(int accountId, const std::string& ticket, const std::string& clientVersion, int serverId, const std::string& extra) {
	RequestOf<1024> request(Msg::kGameLogin);
	request.UInt(accountId).Text(ticket).Text(clientVersion).UInt(serverId);
	request.Text(CallJava_GetNetworkInfo()).Text(DeviceId()).Text(CallJava_PhoneIMIE()).Text(extra);
	return SendAsHex(request);
}

void QueryStartGame(int id, int heroId) { RequestOf<1024>(id).UInt(heroId).Send(); }

// With a hero id of 0 the reading ends, and the name and values keep what they held before.
void DealmsgAccountInfo(qov_Stream& body) {
	CAccount& account = MyAccount();
	account.multiServerFlag = body.ReadByte();
	account.data.gameAccountId = int(body.ReadUInt());
	account.data.heroId = int(body.ReadUInt());
	if (account.data.heroId == 0) return;
	account.data.heroName = body.ReadString();
	for (int& value : account.data.heroValues) value = body.ReadByte();
}

// Reads the hero strictly in the order of the message; values without a use are still read, since
// skipping one would shift the rest.
void DealMsgStartGame(qov_Stream& body) {
	DataMgr& data = *DataMgr::GetInstance();
	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;

	me.id = ReadNumber(body);
	me.name = body.ReadString();
	body.ReadByte();
	me.sex = body.ReadByte();
	me.professional = body.ReadByte();
	me.headFrame = body.ReadWord();
	me.headPic = body.ReadWord();
	me.sid = body.ReadWord();
	// The map's picture isn't part of the message. It is looked up by the scene id, which
	// therefore has to be read first.
	me.mid = DataConsts::GetInstance()->GetMapPicIdBySid(me.sid);
	me.posx = body.ReadWord();
	me.posy = body.ReadWord();
	me.level = body.ReadByte();

	// Cut while still unsigned: a value of 2^63 or more would turn negative if it were cast first.
	detail.exp = int64_t(std::min<uint64_t>(body.ReadULongInt(), INT64_MAX / 2)); // with room for what is gained
	me.zhanDouLi = ReadNumber(body);
	me.HolyBeastZdl = ReadNumber(body);
	for (int& value : detail.baseAttr) value = body.ReadWord();
	detail.Hp = ReadNumber(body);
	detail.HpMax = ReadNumber(body);
	detail.Tili = body.ReadWord();
	// The order of this list is the order in the message, so its entries can't be rearranged.
	for (int HeroDetailData::*value : {&HeroDetailData::Ad, &HeroDetailData::Ap, &HeroDetailData::Speed, &HeroDetailData::Def, &HeroDetailData::Hit,
			 &HeroDetailData::Avoid, &HeroDetailData::Crid, &HeroDetailData::BeatBack, &HeroDetailData::Combo, &HeroDetailData::HurtBack,
			 &HeroDetailData::CutHurt, &HeroDetailData::Parry, &HeroDetailData::Block, &HeroDetailData::Tenacity})
		detail.*value = ReadNumber(body);
	detail.lockedCoin = body.ReadUInt();
	detail.yuanbao = body.ReadUInt();
	detail.coin = body.ReadUInt();
	detail.Potential = ReadNumber(body);
	detail.Daohagn = ReadNumber(body);
	detail.Gong = body.ReadByte();
	detail.PkVal = body.ReadWord();
	detail.Prestige = body.ReadWord();
	ReadNumber(body); // four values that nothing uses
	body.ReadByte();
	body.ReadByte();
	ReadNumber(body);

	me.PackageOpenNum = body.ReadByte();
	me.PackageOpenProgress = ReadNumber(body);
	detail.BindTongBao = body.ReadUInt();
	me.titleText = body.ReadString();
	me.ConvoyState = body.ReadByte();
	me.ConvoyFollow.Quality = body.ReadByte();
	me.LightEffect = body.ReadByte();

	CFaction& guilds = data.GetFaction();
	SetMyGuild(ReadNumber(body));
	guilds.SetMyPost(body.ReadByte());
	guilds.SetMyGuildName(body.ReadString());
	// Read in any case to keep the place in the stream. Without a guild, at id 0, the name stays
	// hidden whatever the server sent.
	const int isGuildShown = body.ReadByte();
	me.showFactionName = me.FactionId == 0 ? 0 : isGuildShown;

	const int rechargeOpen = body.ReadByte();
	me.yaoLing = body.ReadByte();
	me.WingsId = body.ReadByte();
	// Only a cross server sends these two numbers, so it must be settled before this point which
	// kind of server answers.
	if (IsCrossServer()) {
		me.serverId = ReadNumber(body);
		me.serverNum = ReadNumber(body);
	}
	me.TransformMonsterId = ReadNumber(body);
	me.ShapeState = body.ReadByte();
	me.createTime = body.ReadUInt();
	me.marriageState = body.ReadByte();
	me.marriageId1 = ReadNumber(body);
	me.marriageId2 = ReadNumber(body);
	me.footId = ReadNumber(body);

	me.JieYiId = ReadNumber(body);
	me.JieYiName = body.ReadString();
	me.showJieYiName = body.ReadByte();
	if (me.JieYiId == 0) me.showJieYiName = 0;

	ReadNumber(body); // three values that nothing uses
	ReadNumber(body);
	body.ReadByte();
	me.hyMarriageState = body.ReadByte();
	me.hyMarriageId1 = ReadNumber(body);
	me.hyMarriageId2 = ReadNumber(body);
	// This pair replaces the one read earlier only when both ids are set. With 7 and 0, for
	// example, marriageId1 and marriageId2 stay as they were.
	if (me.hyMarriageId1 > 0 && me.hyMarriageId2 > 0) {
		me.marriageId1 = me.hyMarriageId1;
		me.marriageId2 = me.hyMarriageId2;
	}
	me.isFeiShengModel = body.ReadByte() != 0;
	me.HuaHuanId = body.ReadByte();
	me.IsOpenJiaYuan = body.ReadByte() == 1;

	// Stored and announced only after the last field, so that whoever follows these values finds
	// the complete hero and not a mix of old and new.
	data.GetWelfare().rechargeOpen = rechargeOpen;
	OwnChanged(Own::kValues); // a repeated login leaves the windows open

	UserConfig& config = *UserConfig::GetInstance();
	if (me.createTime > 0) config.setCreateTime(me.createTime); // he may be another one than the last
	engine::platform::reportEnterGame(std::to_string(me.id), config.GetLastSelServerName(), me.level, me.name);
	if (qov_Download::IsTaiWanSdk()) CallJava_goTaiWanLoginSuc(config.GetLastSelServerId());
}

// Both directions restart the game login, but only kGo is followed by an address, an account id
// and a ticket. For kComeBack nothing more is read, and another kind changes nothing.
void DealMsgCrossServer(qov_Stream& body) {
	enum {
		kGo = 1,
		kComeBack = 2
	};
	const int kind = body.ReadByte();
	if (kind != kGo && kind != kComeBack) return;
	DataMgr& data = *DataMgr::GetInstance();
	if (kind == kGo) {
		const std::string ip = body.ReadString();
		const int port = int(body.ReadUInt());
		MyAccount().loginAccountId = int(body.ReadUInt());
		MyAccount().loginTicket = body.ReadString();
		UserConfig& config = *UserConfig::GetInstance();
		config.SetCrossServerIp(ip, false);
		config.SetCrossServerPort(port, false);
		config.SetCrossServerId(int(body.ReadUInt()), true);
		// Emptied only on the way to the other server. The list of tracked tasks below is cleared
		// in both directions.
		data.GetHero().team.clear();
		data.GetHero().applications.clear();
		data.GetSocial().m_friendData.clear();
		data.GetSocial().m_tmpChatFriend.clear();
		data.GetChat().history.clear();
	}
	data.GetTask().trackList.clear();
	GameScene::sharedGameScene()->ReStartGameLogin(kind == kGo);
}

}

// To the server, or with this hero. It may only be busy: who plays may try once more. Or the ticket has expired: then the way on leads
// through a new account login.
static void DealRefused(const std::string& reason) {
	// While the login console exists, it shows the reason and handles the refusal itself.
	// Otherwise the player is in the game, and m_wasRefused decides between another try and the
	// way back to the login. DealStartGame clears that mark once a start succeeds.
	if (LoginMainLayer* console = LoginMainLayer::Current()) {
		Tip(reason);
		return console->DealMsgGameLoginRefused();
	}
	GameScene* scene = GameScene::sharedGameScene();
	// Sets the mark and yields its old value: false at the first refusal, which opens the dialog,
	// and true at the second, which goes on below.
	if (!std::exchange(scene->m_wasRefused, true)) return scene->ShowDisconnectDialog(reason);
	// Posted, so the scene isn't torn down from within the handling of its own message. The reason
	// is captured by value because the caller's string is a temporary, and the scene is fetched
	// again when the call runs.
	engine::director().post([reason] {
		GameScene::sharedGameScene()->GoBackToLogin();
		Tip(reason);
	});
}

static void DealGameLogin(qov_Stream& body) {
	GameScene* scene = GameScene::sharedGameScene();
	LoginMainLayer* console = LoginMainLayer::Current();
	// Comes before the result is looked at, because a refusal is an answer too.
	scene->DealLoginAnswered();
	if (body.ReadByte() != Result::kDone) return DealRefused(body.ReadString());
	MsgDealMgr::DealmsgAccountInfo(body);
	// Without a console the login was repeated from within the game, and the scene itself goes on
	// with the account's data.
	if (console)
		console->DealMsgAccountData(MyAccount().data);
	else
		scene->DealMsgAccountData(MyAccount().data);
	ReportRole(RoleEvent::LoggedIn);
}

// In what the start of the game tells of him. The answers to its first requests bring the rest.
static void DressAnew(qov_hero& hero) {
	const HeroData& me = MyHero();
	HeroData& shown = hero.GetHeroData();
	if (me.name != shown.name) hero.UpdateHeroName(me.name);
	hero.AddGuangHuan(me.HuaHuanId);
	hero.setFootId(me.footId);
	hero.UpdateTitleShow(me);
	if (MySceneType() != CHero::kFlyingFairies) { // there he has that scene's shape
		shown.TransformMonsterId = me.TransformMonsterId;
		shown.ShapeState = me.ShapeState;
		hero.SetTransformShape(me.TransformMonsterId > 0, me.TransformMonsterId, "");
	}
	// Plain assignments that draw nothing by themselves. That is why the rebuilding of the body
	// has to come after them.
	shown.sex = me.sex;
	shown.professional = me.professional;
	shown.WingsId = me.WingsId;
	shown.LightEffect = me.LightEffect;
	hero.UpdateFsModel(me); // and with it the whole body
}

// The server's place must be near both the place noted in the map's data and the one where the
// node stands, which Flip first turns into the map's way of counting. The limit itself is too far:
// 30 across and 40 down make exactly 50. The test for a hero comes first, since the last one uses
// his position.
static bool IsWhereShown(const GameMap& map) {
	const HeroData &me = MyHero(), &shown = map.GetHeroData();
	const qov_hero* hero = map.GetHeroNode();
	const auto isNear = [&](engine::Point place) { return place.distanceTo({me.posx, me.posy}) < kSamePlace; };
	return hero && shown.id == me.id && shown.sid == me.sid && isNear({shown.posx, shown.posy}) && isNear(map.Flip(hero->position()));
}

// What may have ended while nobody could tell the game.
static void EndWhatIsOver() {
	RemoveWindow<ConvoyLayer>(); // what a draw costs by now, only its NPC tells
	MsgDealMgr::ShowEscort();
	WorldStore().savedPos = {-1, -1};
	GameLayer* layer = GameLayer::Current();
	// A battle that is over is closed at once, and one still running waits to be started again.
	// Without a battle window only the layer's battle mode is left to switch off.
	if (BattleLayer* battle = FindWindow<BattleLayer>()) {
		if (battle->IsEnded())
			battle->EndNow();
		else
			battle->AwaitRestart();
	} else if (layer->IsBattle()) {
		layer->SetBattleMode(false); // one that waited is forgotten
	}
}

// The login was repeated while playing: the server tells everything anew, and the hero stays where he is if he can.
// False when he does.
static bool ComeBack(GameLayer* layer) {
	GameMap* map = FindWindow<GameMap>();
	// Judged before the map is cleared. It can only be true if there is a map, so the branch for
	// staying uses the pointer without another test.
	const bool stays = map && IsWhereShown(*map);
	if (map) {
		map->ClearAllMonster();
		map->ClearAllNPC();
		map->SetFightMode(false);
	}
	// The mark is taken back first, because after a repeated login the first requests are needed
	// once more.
	layer->m_firstLoadSent = false;
	layer->DealFirstLoadRqest();
	CHero& heroes = Heroes();
	// The team counts as none until the answer to the request below tells of one.
	heroes.team.clear(); // it may have ended
	heroes.SetMyTeamID(0);
	MsgDealMgr::QueryMyTeamInfo();
	if (stays) {
		DressAnew(*map->GetHeroNode());
		EndWhatIsOver();
	} else {
		// The hero is now elsewhere, is another one or has no map yet, so the scene is set up from
		// the new data.
		if (map) map->ForgetScene();
		layer->ChangeScene(MyHero());
	}
	PageRequests::AskAgain(); // now: the answers for windows that went with the scene would open them again
	if (AskedOnce::Add(AskedOnce::kServerTime, 0)) MsgDealMgr::QuerySYSTime(); // its answer comes behind theirs
	return !stays;
}

// The order matters: the data must be in the stores before the game layer is shown or ComeBack
// compares it with the map. A refusal leaves before anything of the game's state is changed.
static void DealStartGame(qov_Stream& body) {
	GameScene* scene = GameScene::sharedGameScene();
	scene->DealLoginAnswered();
	if (body.ReadByte() != Result::kDone) return DealRefused(body.ReadString());
	scene->StartHeartbeat();
	scene->m_isInGame = true;
	// From here a later refusal counts as the first again and gets the dialog.
	scene->m_isComingBack = scene->m_wasRefused = false;

	CAccount& account = MyAccount();
	// Empties the name and password that were kept for the login.
	account.user = {};
	MsgDealMgr::DealMsgStartGame(body);
	MsgDealMgr::QuerryBiaoqingbao();
	scene->RemoveLoginConsole();
	// A hero who stayed where he was returns here, so a short break isn't reported as another
	// entry and asks for no gift. A new layer or a changed scene goes on.
	if (!scene->GetGameLayer())
		scene->ShowGameLayer();
	else if (!ComeBack(scene->GetGameLayer()))
		return;

	LogInfo("qov_Download::GetClientADCode()------->%d", qov_Download::GetClientADCode());
	ReportRole(RoleEvent::Entered);
	// The account's flag was set by the answer to the game login, which comes before this one.
	if (qov_Download::IsBrelmOfficial() && scene->m_isShared && account.multiServerFlag != 1) MsgDealMgr::QueryKeshShareGift(gameShareShowLayer::kServerChosen);
}

static const Replies kEnterGame{
	{Msg::kGameLogin, DealGameLogin},
	{Msg::kStartGame, DealStartGame},
	{Msg::kCrossServer, MsgDealMgr::DealMsgCrossServer},
};
