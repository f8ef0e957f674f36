/*
 * Decides whether a request frame is one of a fixed set of queries, and which one. The message id
 * comes from bytes 2 and 3 of the frame; up to three bytes of the body, behind kFrameHeader, are
 * then compared with the rows of kRepeatable. The result is the index of the first row that fits,
 * or kNotRepeatable. That index is only as lasting as the table: adding or moving a row renumbers
 * those after it, so it should not be stored or sent.
 */
#include "net/RepeatableRequests.h"
#include "net/activity/Activity.h"
#include "net/activity/Arena.h"
#include "net/activity/DailyActivities.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/Fishing.h"
#include "net/activity/KunLun.h"
#include "net/activity/LeiTai.h"
#include "net/activity/LunDao.h"
#include "net/activity/MoneyTree.h"
#include "net/activity/Quiz.h"
#include "net/activity/ServerBoss.h"
#include "net/activity/ShenQi.h"
#include "net/activity/SignIn.h"
#include "net/activity/Tournament.h"
#include "net/activity/Worship.h"
#include "net/battle/Duels.h"
#include "net/battle/Dungeon.h"
#include "net/battle/Tower.h"
#include "net/battle/XiuXian.h"
#include "net/hero/Forge.h"
#include "net/hero/YaoLing.h"
#include "net/main/Help.h"
#include "net/pet/PetGems.h"
#include "net/pet/PetOperations.h"
#include "net/shop/IngotExchange.h"
#include "net/shop/Market.h"
#include "net/shop/OfflineExp.h"
#include "net/shop/PetDraw.h"
#include "net/shop/Vip.h"
#include "net/shop/Welfare.h"
#include "net/social/FriendGift.h"
#include "net/social/Guild.h"
#include "net/social/GuildBattle.h"
#include "net/social/Home.h"
#include "net/social/Mail.h"
#include "net/social/Manor.h"
#include "net/social/Marriage.h"
#include "net/social/Masters.h"
#include "net/social/Team.h"
#include "shell/link/Messages.h"
#include "shell/link/Request.h"

// Bytes are compared as 0 to 255, so -1 can't be mistaken for a value on the wire.
static constexpr int kAny = -1;

// A message, and how its body begins.
static const struct {
	// A row names only the bytes it needs, and the rest match whatever is there: a row with the
	// message alone takes every request of that message. A 0 is a real demand, unlike kAny, so the
	// kActivity rows want a zero byte behind the operation. Leaving it out would accept other
	// values there too.
	int message, first = kAny, second = kAny, third = kAny;
} kRepeatable[] = {
	{Msg::kFriendList},
	{Msg::kItemDefinition},
	{Msg::kPet, PetOp::kEvolvePreview},
	{Msg::kPet, PetOp::kHuanHuaPreview},
	{Msg::kPet, PetOp::kRecommended},
	{Msg::kPet, PetOp::kXiLian, PetXiLianStep::kMaterials},
	{Msg::kTeam, TeamOp::kInfo},
	{Msg::kTeam, TeamOp::kFormation},
	{Msg::kTeam, TeamOp::kList},
	{Msg::kGuild, GuildOp::kList},
	{Msg::kGuild, GuildOp::kApplications},
	{Msg::kGuild, GuildOp::kMembers},
	{Msg::kGuild, GuildOp::kManorInfo},
	{Msg::kGuild, GuildOp::kHasApplications},
	{Msg::kMyGuild, MyGuildOp::kAll},
	{Msg::kYaoLing, YaoLingOp::kState},
	{Msg::kGuildBattle, GuildBattleOp::kList},
	{Msg::kGuildBattle, GuildBattleOp::kScore},
	{Msg::kGuildBattle, GuildBattleOp::kCrossList},
	{Msg::kGuildBattle, GuildBattleOp::kCrossScore},
	{Msg::kGuildBattle, GuildBattleOp::kCrossList2},
	{Msg::kForgeRefine, RefineOp::kCuiLianCount},
	{Msg::kShiTu, ShiTuOp::kTasks},
	{Msg::kManor, ManorOp::kGuard},
	{Msg::kManor, ManorOp::kTree},
	{Msg::kMail, MailOp::kList},
	{Msg::kXiuXian, XiuXianOp::kChapters},
	{Msg::kActivity, ActivityOp::kKunLun, 0, KunLunOp::kRanking},
	{Msg::kActivity, ActivityOp::kKunLun, 0, KunLunOp::kInfo},
	{Msg::kActivity, ActivityOp::kKunLun, 0, KunLunOp::kRooms},
	{Msg::kActivity, ActivityOp::kLingQi, 0},
	{Msg::kActivity, ActivityOp::kSignIn, 0, SignInOp::kPage},
	{Msg::kActivity, ActivityOp::kGiftList, 0},
	{Msg::kArena, ArenaOp::kOpen},
	{Msg::kArena, ArenaOp::kHeroes},
	{Msg::kArena, ArenaOp::kRecords},
	{Msg::kHelp, HelpOp::kTitles},
	{Msg::kDailyActivities, DailyOp::kList},
	{Msg::kDiceBoard, DiceOp::kPlayers},
	{Msg::kDiceBoard, DiceOp::kCooldown},
	{Msg::kDungeon, DungeonOp::kSweepInfo},
	{Msg::kTower, TowerOp::kLords},
	{Msg::kTower, TowerOp::kFloor},
	{Msg::kFishing, FishingOp::kPlayers},
	{Msg::kOfflineExp, OfflineExpOp::kPage},
	{Msg::kVip, VipOp::kCards},
	{Msg::kMarket, MarketOp::kGoods},
	{Msg::kMarket, MarketOp::kDiscountShop},
	{Msg::kMarket, MarketOp::kMysteryShop},
	{Msg::kMarket, MarketOp::kPaidGoods},
	{Msg::kMarket, MarketOp::kFootprints},
	{Msg::kWelfare, WelfareEvent::kMoneyTree, MoneyTreeOp::kOpen},
	{Msg::kWelfare, WelfareEvent::kOnlineAward, WelfareOp::kState},
	{Msg::kWelfare, WelfareEvent::kSevenDays, WelfareOp::kState},
	{Msg::kWelfare, WelfareEvent::kLevelPacks, LevelPackOp::kTimes},
	{Msg::kWelfare, WelfareEvent::kForScripts, ScriptsEventOp::kState},
	{Msg::kStageGoals, GoalOp::kAll},
	{Msg::kStageGoals, GoalOp::kFollowing},
	{Msg::kPetDraw, PetDrawOp::kState},
	{Msg::kDailyBoss, DailyBossOp::kList},
	{Msg::kDailyBoss, DailyBossOp::kAwards},
	{Msg::kLeiTai, LeiTaiOp::kState},
	{Msg::kWorship, WorshipOp::kPage},
	{Msg::kPetGems, GemOp::kAll},
	{Msg::kQuiz, QuizOp::kBegin}, // or to go on
	{Msg::kLunDao, LunDaoOp::kRanking},
	{Msg::kLunDao, LunDaoOp::kInfo},
	{Msg::kLunDao, LunDaoOp::kRooms},
	{Msg::kTournament, TournamentOp::kOpen},
	{Msg::kTournament, TournamentOp::kBracket},
	{Msg::kTournament, TournamentOp::kTimer},
	{Msg::kTournament, TournamentOp::kScore},
	{Msg::kTournament, TournamentOp::kLaterBracket},
	{Msg::kForcePvp, ForcePvpOp::kState},
	{Msg::kMarriage, MarriageOp::kTasks},
	{Msg::kMarriage, MarriageOp::kHappiness},
	{Msg::kMarriage, MarriageOp::kMenu},
	{Msg::kMarriage, MarriageOp::kTrial},
	{Msg::kCrossServerBoss, ServerBossOp::kRanking},
	{Msg::kCrossServerBoss, ServerBossOp::kRooms},
	{Msg::kCrossServerBoss, ServerBossOp::kBosses},
	{Msg::kHome, HomeOp::kGuard},
	{Msg::kFriendGift, FriendGiftOp::kOffer},
	{Msg::kTournamentAwards, TournamentAwardOp::kList},
	{Msg::kIngotExchange, IngotOp::kOffers},
	{Msg::kIngotExchange, IngotOp::kMyOrders},
	{Msg::kIngotExchange, IngotOp::kRecords},
};

// Bytes beyond those a row names are not looked at, so two requests for different pages or ids can
// share a kind; whoever must tell them apart has to compare the frames. The first row has kind 0,
// so test against kNotRepeatable and not for zero.
int KindOfRepeatable(const std::string& frame) {
	// A byte past the end counts as 0, so a short or empty frame is never read out of bounds, and
	// a row that wants 0 also fits a frame that ends before that byte. Without the uint8_t cast,
	// 0xC8 would become -56 where char is signed and match no operation.
	const auto byte = [&](size_t at) { return at < frame.size() ? int(uint8_t(frame[at])) : 0; };
	// Positions count from the start of the body: 0 is the byte right behind the header.
	const auto fits = [&](int wanted, size_t at) { return wanted == kAny || wanted == byte(kFrameHeader + at); };
	// The low byte comes first: 0x2C followed by 0x01 gives 300.
	const int message = byte(2) | byte(3) << 8;
	// The first fit wins, so a broad row placed above a narrower one of the same message would
	// take its frames and change their kind.
	for (const auto& one : kRepeatable)
		if (one.message == message && fits(one.first, 0) && fits(one.second, 1) && fits(one.third, 2)) return int(&one - kRepeatable);
	return kNotRepeatable;
}
