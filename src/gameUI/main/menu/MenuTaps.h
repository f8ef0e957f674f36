#pragma once

class GameMenu;

// What the main menu's buttons do, where that is more than a destination or a script's function. They are named like their tags.
namespace Taps {

// ---- The header and the column
void Bag();
void Forge();
void Portrait();
void Market();
void Skills();
void Pets();
void Social(GameMenu& menu);

// ---- The bottom row
void Guild();
void FoldBottom(GameMenu& menu);
void Mounts();
void Hook(GameMenu& menu);
void Furnish();
void Home(GameMenu& menu);

// ---- The top row
void FoldTop(GameMenu& menu);
void Dungeons();
void PetDungeons();
void Tournament();
void OwnHome();
void DecorateRoom();
void Leave(GameMenu& menu);
void MagicFire();
void DailyActivities();
void ServerBoss();
void ServerGuildBattle();
void PartnersHome();
void DecorateYard();

// ---- Activities
void Debate();
void GuildBattle();
void FlyingFairies(GameMenu& menu);
void FlowerFairy(GameMenu& menu);
void KunLun(GameMenu& menu);
void Ring(GameMenu& menu);
void Demon(GameMenu& menu);
void NextReward(GameMenu& menu);
void Quiz(GameMenu& menu);
void Fishing(GameMenu& menu);
void ChangeRoom();
void Scores();
void Escort(GameMenu& menu);
void Festival();
void AutoEscort(GameMenu& menu);
void AutoConvoy(GameMenu& menu);
void GuildBattleRules();

// ---- The welfare panel
void Welfare(GameMenu& menu);
void StageGoals();
void OnlineGift();
void MonthCard();
void ChannelForum();

// ---- Notices
void Improve(GameMenu& menu);
void Mail(GameMenu& menu);
void DiceBoard(GameMenu& menu);
void GuildInvitations();
void TeamInvitations();
void RedPacket(GameMenu& menu);
void LuckyBag(GameMenu& menu);

// ---- Events
void SecondPay();
void SummerEvents();
void NewServerEvents();
void Ginseng();
void FirstPay();
void OpeningEvents();
void FlipCards();
void WeddingInvite();
void WeddingStart();
void WeddingAsk();

}
