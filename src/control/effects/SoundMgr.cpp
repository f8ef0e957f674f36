/*
 * Plays music and effects by number and keeps them in line with the player's settings. A number is
 * an index into kFiles; FileOf turns it into a path. Effects pass through PlayEffect, which
 * m_isEnabled can silence as a whole, and a repeated effect is a timer on the parent layer that
 * plays m_loopId at each tick. Music has no such switch: it is started even when closed in the
 * settings, and then paused.
 */
#include "control/effects/SoundMgr.h"
#include "engine/Node.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Platform.h"
#include "engine/platform/Sound.h"
#include "shell/Format.h"
#include "shell/UserConfig.h"
#include <iterator>

namespace sound = engine::sound;

namespace {

// By id, below "sound/". The first are music.
const char* const kFiles[] = {
	"BackGroundSign", // 0
	"GmBackGroundSign",
	"MainCastleSign",
	"ValleySign",
	"SnowFieldSign",
	"GrassLandSign",
	"battle",
	"BattleSign",
	"CiKeMeng",
	"YuDaoMeng",
	"YueShanGong", // 10
	"KunLunYuXu",
	"GeneralScene",
	"XingHeWan",
	"GameMusicEff/EffectMShiFa",
	"GameMusicEff/EffectWMShiFa",
	"GameMusicEff/EffectMShouChuang",
	"GameMusicEff/EffectWMShouChuang",
	"GameMusicEff/EffectMSiWang",
	"GameMusicEff/EffectWMSiWang",
	"GameMusicEff/EffectAcceptTask", // 20
	"GameMusicEff/EffcetOverTask",
	"GameMusicEff/EffectShengJi",
	"GameMusicEff/EffectMGj",
	"GameMusicEff/EffectWMGj",
	"man_sound",
	"woman_sound",
	"GameMusicEff/BtnClick",
	"GameMusicEff/GoodsIntoEquip",
	"GameMusicEff/paodong",
	"GameMusicEff/EffCaiJi", // 30
	"GameMusicEff/EffChongWuChouJiang",
	"GameMusicEff/EffDaKaiBeiBao",
	"GameMusicEff/EffDiTuChuanSong",
	"GameMusicEff/EffGuaiWuBeiJi",
	"GameMusicEff/EffGuanBiAnNiu",
	"GameMusicEff/EffJinQianHuoDe",
	"GameMusicEff/EffJinYanHuoDe",
	"GameMusicEff/EffLingQuJiangli",
	"GameMusicEff/EffQiangHuaChengGong",
	"GameMusicEff/EffQiangHuaShiBai", // 40
	"GameMusicEff/EffQieHuanAnNiu",
	"GameMusicEff/EffRenWuXinZou",
	"GameMusicEff/EffGuaiWuGongJi",
	"GameMusicEff/EffGuaiWuSiWang",
	"GameMusicEff/EffWuPinFangXia",
	"GameMusicEff/EffWuPinNaQi",
	"GameMusicEff/EffXinGongNengTiShi",
	"GameMusicEff/EffZhanDouLiTiShen",
	"GameMusicEff/EffZhuJieMianAnNiu",
	"GameMusicEff/EffZuoQiXingZou", // 50
	"DaZhaoMusicEff/EffFanJiangDaoHai",
	"DaZhaoMusicEff/EffJiFengLieCi",
	"DaZhaoMusicEff/EffLeiJieMieShi",
	"DaZhaoMusicEff/EffLeiJieMieShi",
	"DaZhaoMusicEff/EffNuYiKuangDao",
	"DaZhaoMusicEff/EffShiPoTianJing",
	"DaZhaoMusicEff/EffWuHuoFenTian",
	"DaZhaoMusicEff/EffXukongMinMie",
	"DaZhaoMusicEff/EffPoXingZhuiYue",
	"HeroMusicEff/EffBaiYingCi", // 60
	"HeroMusicEff/EffBinDong",
	"HeroMusicEff/EffDuLongZuan",
	"HeroMusicEff/EffHuTiShenDun",
	"HeroMusicEff/EffHuanMoJian",
	"HeroMusicEff/EffHuanYingMiZong",
	"HeroMusicEff/EffHunShui",
	"HeroMusicEff/EffHunLuan",
	"HeroMusicEff/EffJingZhun",
	"HeroMusicEff/EffLieDiJi",
	"HeroMusicEff/EffLingKongBaoJi", // 70
	"HeroMusicEff/EffLinShenShu",
	"HeroMusicEff/EffQiXingDun",
	"HeroMusicEff/EffTianGangHuiTi",
	"HeroMusicEff/EffTianJianShu",
	"MousterPetMusicEff/EffBaoYanShu",
	"MousterPetMusicEff/EffBinRenShu",
	"MousterPetMusicEff/EffDiYuHuo",
	"MousterPetMusicEff/EffDingCangHai",
	"MousterPetMusicEff/EffHuoQiuShu",
	"MousterPetMusicEff/EffJuHuoFenTian", // 80
	"MousterPetMusicEff/EffNuHaiKuangTao",
	"MousterPetMusicEff/EffNuLeiJi",
	"MousterPetMusicEff/EffPanGengCuoJie",
	"MousterPetMusicEff/EffNuYiTu",
	"MousterPetMusicEff/EffShanBengPo",
	"MousterPetMusicEff/EffShenLongZhao",
	"MousterPetMusicEff/EffShenXingShu",
	"MousterPetMusicEff/EffSiYao",
	"MousterPetMusicEff/EffTianJiangGanLin",
	"MousterPetMusicEff/EffWuLeiHongDing", // 90
	"MousterPetMusicEff/EffXuanHeXieShui",
	"MousterPetMusicEff/EffYeRenShu",
	"MousterPetMusicEff/EffZhongJi",
};

// Both ends of the range belong to it; music is an index into kFiles.
struct MapMusic {
	int firstMap, lastMap, music;
};
const MapMusic kMapMusic[] = {
	{1, 2, 5},
	{3, 4, 12},
	{5, 5, 5},
	{6, 8, 3},
	{9, 10, 11},
	{11, 11, 2},
	{12, 12, 9},
	{13, 13, 10},
	{14, 14, 8},
	{54, 55, 13},
	{121, 150, 11},
	{161, 169, 6},
	{170, 170, 11},
	{171, 172, 6},
};
constexpr int kFirstMusic = 0, kUsualMusic = 1;

std::string FileOf(int id, const char* asker) {
	// The check covers negative numbers too. A number outside the table brings up a message box
	// and gives an empty path, on which the callers return false.
	if (id >= 0 && id < int(std::size(kFiles))) return std::string("sound/") + kFiles[id] + ".mp3";
	engine::platform::messageBox("", Format("SoundMgr::%s idx=%d Not Found", asker, id));
	return "";
}

}

SoundMgr::~SoundMgr() { sound::stopMusic(); }

// What still sounds is stopped first; then the switch and the volume are read from the settings
// again, and the first music starts.
void SoundMgr::BeginAnew() {
	StopEffectLoop();
	StopAllEffects();
	m_isEnabled = !UserConfig::GetInstance()->GetIsEffectClosed(true);
	SetEffectVolume();
	PlayBGMusic(kFirstMusic);
}

// ---- Effects

bool SoundMgr::PlayEffect(int id, bool loop) {
	// Silenced effects return false before the number is looked up, so a wrong one brings no
	// message then.
	if (!m_isEnabled) return false;
	const std::string file = FileOf(id, "PlayEffect");
	if (file.empty()) return false;
	sound::playEffect(file, loop);
	// Taken from the settings with each effect, which also ends a volume set by
	// SetEffectVolumeDirect.
	SetEffectVolume();
	return true;
}

void SoundMgr::PlayEffectLock(int id, float seconds) {
	if (id < 0 || UserConfig::GetInstance()->GetIsEffectClosed(true)) return;
	// Set before the lock is tested, so a running loop changes to this effect even if the call
	// itself stays silent.
	m_loopId = id;
	const int64_t now = engine::steadyMilliseconds();
	// One lock serves all numbers. With 0.5 seconds, a call at 1000 ms locks until 1500; another
	// at 1200 plays nothing and doesn't lengthen the lock.
	if (now < m_lockedUntil) return;
	m_lockedUntil = now + int64_t(seconds * 1000);
	PlayEffect(id);
}

void SoundMgr::PlayEffectLoop(int id, float seconds) {
	if (id < 0 || UserConfig::GetInstance()->GetIsEffectClosed(true)) return;
	m_loopId = id;
	m_loopSeconds = seconds;
	// Without a layer the number and the interval are still kept, and setParentLayer starts the
	// loop from them.
	if (m_layer) m_layer->schedule(engine::Callback<float>(this, &SoundMgr::PlayLoopId), seconds);
}

void SoundMgr::StopEffectLoop() {
	// 0 also tells setParentLayer that there is no loop to carry over.
	m_loopSeconds = 0;
	if (m_layer) m_layer->unschedule(engine::Callback<float>(this, &SoundMgr::PlayLoopId));
}

// Reads the number at each tick, so changing m_loopId is enough to change a running loop.
void SoundMgr::PlayLoopId() { PlayEffect(m_loopId); }

void SoundMgr::setParentLayer(engine::Node* layer) {
	// Kept aside, as StopEffectLoop sets it to 0. The timer must be taken off the old layer before
	// m_layer changes, or it would go on there.
	const float seconds = m_loopSeconds;
	StopEffectLoop();
	m_layer = layer;
	if (seconds > 0) PlayEffectLoop(m_loopId, seconds);
}

void SoundMgr::PauseAllEffects() {
	sound::stopAllEffects();
	// What was playing is stopped for good. The loop's timer runs on, but its ticks play nothing
	// until ResumeAllEffects or BeginAnew sets this again.
	m_isEnabled = false;
}

// Leaves effects enabled, so the next one is heard.
void SoundMgr::StopAllEffects() { sound::stopAllEffects(); }

void SoundMgr::ResumeAllEffects() {
	// While effects are closed in the settings, this doesn't bring them back.
	if (UserConfig::GetInstance()->GetIsEffectClosed(true)) return;
	sound::stopAllEffects();
	m_isEnabled = true;
	SetEffectVolume();
}

// ---- Music

bool SoundMgr::PlayBGMusic(int id) {
	const std::string file = FileOf(id, "PlayBGMusic");
	if (file.empty()) return false;
	sound::playMusic(file, true);
	SetMusicVolume();
	if (UserConfig::GetInstance()->GetIsMusicClosed(true)) sound::pauseMusic(); // switched on again, it goes on
	return true;
}

void SoundMgr::PlayBGMusicByMapId(int mapId) {
	// Kept for maps that are in no row. The loop doesn't stop at a hit, so of overlapping rows the
	// last would count: map 7 gets music 3, map 20 gets 1.
	int music = kUsualMusic;
	for (const MapMusic& row : kMapMusic)
		if (mapId >= row.firstMap && mapId <= row.lastMap) music = row.music;
	PlayBGMusic(music);
}

void SoundMgr::PauseBGMusic() { sound::pauseMusic(); }
void SoundMgr::StopBGMusic() { sound::stopMusic(); }
void SoundMgr::StopAllVoices() { sound::stopMusic(); }

void SoundMgr::ResumeBGMusic() {
	// Music that is closed in the settings stays paused, whoever asks.
	if (UserConfig::GetInstance()->GetIsMusicClosed(true)) return;
	sound::resumeMusic();
	SetMusicVolume();
}

// ---- Volumes

void SoundMgr::SetMusicVolume() { sound::setMusicVolume(UserConfig::GetInstance()->GetMusicVolume()); }
void SoundMgr::SetEffectVolume() { sound::setEffectVolume(UserConfig::GetInstance()->GetEffectVolume()); }
// Sounds at once but isn't written to the settings; the next SetMusicVolume, as in PlayBGMusic,
// replaces it.
void SoundMgr::SetMusicVolumeDirect(float volume) { sound::setMusicVolume(volume); }
void SoundMgr::SetEffectVolumeDirect(float volume) { sound::setEffectVolume(volume); }
// Asks the player and not the settings, so a volume that was set directly shows here.
float SoundMgr::GetMusicVolume() const { return sound::musicVolume(); }
