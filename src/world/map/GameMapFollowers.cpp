/*
 * Hands changes in what goes along with the player's own character to its node, and answers the
 * questions about escorts and fishing. The methods for followers do nothing while there is no hero
 * node. The callbacks turn the player's answer into a request to the server.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/AskPlayer.h"
#include "data/MyPets.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "net/activity/Escort.h"
#include "net/activity/Fishing.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// ---- What the player's own character takes along

void GameMap::UpdataFollowPet() {
	qov_hero* hero = GetHeroNode();
	if (!hero) return;
	// The first pet that passes both tests is taken, so the order of MyPets() decides between
	// several. If none does, the call after the loop passes -1 and no name.
	for (const PetData& pet : MyPets())
		if (pet.IsAtLook() && pet.pos != -1) return hero->AddPetFllow(pet.picId, pet.name, pet.Property.qualityStar);
	hero->AddPetFllow(-1, "", -1);
}

void GameMap::AddConvoyFollow(const ConvoyData& convoy, int state) {
	if (qov_hero* hero = GetHeroNode()) hero->UpdateConvoy(convoy, state);
}

// The pet is chosen afresh from the pet list once the escort has been taken off.
void GameMap::DelConvoyFollow(const ConvoyData& convoy) {
	if (qov_hero* hero = GetHeroNode()) hero->DelConvoy(convoy);
	UpdataFollowPet();
}

void GameMap::SetFollowShengQi(int artifactId) {
	if (qov_hero* hero = GetHeroNode()) hero->SetShenqiType(artifactId);
}

void GameMap::UpdateRide(const std::vector<HorseData>& horses, int index) {
	if (qov_hero* hero = GetHeroNode()) hero->SetRideHorse(horses, index);
}

void GameMap::setMyHeroFootId(int id) {
	if (qov_hero* hero = GetHeroNode()) hero->setFootId(id);
}

void GameMap::CheckHeroWeaponEffect() {
	qov_hero* hero = GetHeroNode();
	const int sceneType = MySceneType();
	if (hero && sceneType != CHero::kFishing && sceneType != CHero::kDisguised) hero->SetWeaponEffect(MyHero().GetWeaponId(), MyHero().LightEffect);
}

// ---- Escorts

void GameMap::ConvoyOptionCallBack(Node*) { MsgDealMgr::QueryConvoyFightConfirm(m_selected); }
void GameMap::ConvoyServerCallBack(Node*) { MsgDealMgr::QueryConvoyGoToNpc(); }

// Whom the question is about, or else the player tapped last.
void GameMap::ConvoyGoToFightCallBack(Node* question) {
	// The player asked about may have gone or finished his escort by the time of the answer.
	// Either case falls back to m_selected, which has to pass the same test.
	const HeroData* player = FindNear(PlayerOf(question));
	if (!player || player->ConvoyState == 0) player = FindNear(m_selected);
	if (!player || player->ConvoyState == 0) return;
	if (player->ConvoyState == HeroData::kBeastEscort)
		MsgDealMgr::QueryConvoyFightConfirm(player->id);
	else
		MsgDealMgr::QueryConvoyGoldFightConfirm(player->id);
}

// ---- Fishing

static const int kIsFishing = 1; // of HeroData::huoDongState
static const int kTextStopFishingTitle = 14405, kTextStopFishing = 14603;
static const int kQuestionZ = 100, kQuestionPriority = -135;

bool GameMap::SetSelfFishingMode(bool on) {
	qov_hero* hero = GetHeroNode();
	if (!hero || MySceneType() != CHero::kFishing) return false;
	MyHero().huoDongState = on ? kIsFishing : 0;
	hero->SetFishingMode(on);
	return true;
}

// True means that he is fishing, whether or not a question could be opened. It relies on the state
// that SetSelfFishingMode stores.
bool GameMap::IsChangeFishMode() {
	if (!GetHeroNode() || MySceneType() != CHero::kFishing || MyHero().huoDongState != kIsFishing) return false;
	if (DialogOKCancel* question = AskToo("", kQuestionZ, {this, &GameMap::StopFishingCallBack}, {})) {
		question->SetText(Str(kTextStopFishingTitle), Str(kTextStopFishing));
		question->SetPriority(kQuestionPriority);
		question->ChangeButtonColor();
	}
	return true;
}

void GameMap::StopFishingCallBack() {
	MsgDealMgr::QueryFishingInfo(FishingOp::kStop, -1, 255);
	// Walks to the last touch as it stands when the question is answered.
	MoveToPosition(m_lastTouch);
}
