/*
 * Gives a hero what goes along with it on the map: a pet, an escort's cart or beast with its sign,
 * footprints and the state of a wedding parade. Pet and cart come from the same helper and hang on
 * the map, not on the hero, so they have to be taken off explicitly. The update methods store new
 * data first and then rebuild the nodes, which needs a map. A cart leaves no room for the pet, and
 * the escort state must be current before the marks over the head are placed again.
 */
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Level.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/marriage/MarriageNode.h"
#include "net/activity/Escort.h"
#include "net/social/Marriage.h"
#include "net/social/Parade.h"
#include "shell/GameScene.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

constexpr Color kMyPet = Style::kYellow;

// ---- The pet and the cart: models on the map that walk along the trail

MonsterNode* qov_hero::AddCompanion(int monsterId, Color nameColor) {
	MoveMonsterData data;
	data.Id = data.Pic = monsterId;
	data.Face = 1;
	data.Speed = m_speed;
	MonsterNode* companion = MonsterNode::create(data, nameColor, false);
	companion->setPosition(PlaceBehind());
	Map()->addChild(companion, 1);
	return companion;
}

void qov_hero::RemoveCompanion(RefPtr<MonsterNode>& companion) {
	if (companion) companion->removeFromParent();
	companion = nullptr;
}

// Without a trail of three steps the hero's own place serves, 10 lower in both cases: a hero at
// (200, 100) gives (200, 90).
Point qov_hero::PlaceBehind() const { return (HasTrail(3) ? Behind(3) : position()) - Point{0, 10}; }

void qov_hero::AddPetFllow(int petId, const std::string& name, int quality) {
	if (HasSceneShape()) return;
	m_pet = {petId, name, quality};
	ShowPet();
}

void qov_hero::ShowPet() {
	if (HasSceneShape() || !Map()) return;
	const bool hasRoom = !m_leader && m_followers.empty() && !m_convoyCart;
	// A negative id and a lack of room both end as 0, so the next line compares 0 with 0 and stops
	// when no pet is wanted and none is shown.
	const int petId = hasRoom ? std::max(m_pet.id, 0) : 0;
	if (petId == (m_followPet ? m_followPet->GetData().Id : 0)) return;
	RemoveCompanion(m_followPet);
	if (petId == 0) return;
	// Qualities start at 1 but the colors are asked from 0: quality 1 asks for color 0.
	m_followPet = AddCompanion(petId, DataConsts::GetInstance()->GetPetQualityColor(m_pet.quality - 1));
	m_followPet->AddPetQualityEffect(m_pet.quality);
	Label* label = ObjectHelper::CreateUILabelTTF(m_pet.name, IsMine() ? kMyPet : Style::kWhite, Style::kTextSize);
	label->setAnchor({0, 0});
	label->setPosition(-label->size().width / 2, -label->size().height);
	ObjectHelper::textAddShadow(label, m_pet.name, 1, 255, true);
	m_followPet->addChild(label, 2);
	m_isHidden ? m_followPet->Stop() : m_followPet->Start();
}

// ---- Escorts

enum {
	kTextBeast = 26202, // and the four better ones behind it
	kTextBeastCart = 26207,
	kTextMine = 26208,
	kTextMineCart = 26215,
	kTextAskToStop = 22000
};
constexpr int kQualities = int(std::size(kEscortBeasts));

void qov_hero::UpdateConvoy(const ConvoyData& data, int state) {
	// The last condition compares "no cart" with "no escort". After a call without a map the cart
	// is missing although the state is not 0, so the same report builds it later.
	const bool isSame = state == m_data.ConvoyState && data.Quality == m_data.ConvoyFollow.Quality && !m_convoyCart == !state;
	m_data.ConvoyFollow = data;
	m_data.ConvoyState = state;
	if (!isSame) ShowConvoy();
}

void qov_hero::DelConvoy(const ConvoyData& data) {
	m_data.ConvoyFollow = data;
	// Must be 0 before HideConvoy, whose UpdateMedalTeamPos keeps the medal hidden while the state
	// is above 0.
	m_data.ConvoyState = 0;
	HideConvoy();
}

void qov_hero::HideConvoy() {
	if (!m_convoyCart) return;
	RemoveCompanion(m_convoyCart);
	removeChildByTag(kConvoySign);
	UpdateMedalTeamPos();
}

void qov_hero::ShowConvoy() {
	static const Color kColors[] = {Style::kWhite, {0, 255, 14}, Style::kCyan, {224, 38, 233}, {255, 122, 0}, {239, 186, 0}};
	constexpr int kMineCart = 10000;
	if (m_data.ConvoyState == 0) return HideConvoy();
	if (!Map()) return;
	const bool isBeast = m_data.ConvoyState == HeroData::kBeastEscort;
	// A quality outside the table falls back to 0, which keeps the lookups below in range.
	const int quality = m_data.ConvoyFollow.Quality > 0 && m_data.ConvoyFollow.Quality < kQualities ? m_data.ConvoyFollow.Quality : 0;
	RemoveCompanion(m_convoyCart);
	RemoveCompanion(m_followPet);
	if (IsMine() && !isBeast && MyEscort().MineText.empty()) MsgDealMgr::QueryConvoyGoldInfo();

	m_convoyCart = AddCompanion(isBeast ? kEscortBeasts[quality] : kMineCart, Style::kWhite);
	m_isHidden ? m_convoyCart->Stop() : m_convoyCart->Start();
	const std::string text = Str((isBeast ? kTextBeast : kTextMine) + quality) + Str(isBeast ? kTextBeastCart : kTextMineCart);
	// isBeast adds 1, so at quality 0 a beast gets the second color and a mine cart the first. The
	// color table therefore needs one entry more than there are qualities.
	auto* label = CEffectStrokeLabel::create(text, GetGlobalFontName(), Style::kTextSize, 1, kColors[quality + isBeast], Style::kBlack);
	label->setPosition(-label->size().width / 2, -label->size().height - 30);
	m_convoyCart->addChild(label, 2);

	removeChildByTag(kConvoySign);
	Sprite* sign = ObjectHelper::CreateSprite(Format(isBeast ? "husong_%d.qelp" : "yabiao_%d.qelp", quality + 1 + isBeast), {0.5f, 0}, {0, 130}, this, kConvoySign, 2, true);
	if (sign) AddLevelTo(sign);
	UpdateMedalTeamPos();
}

// Groups of levels that may attack each other's escorts.
static int LevelBand(int level) {
	// Bands are five levels wide above 45 and three wide from 27 on. The two scales meet: 45 gives
	// 18 / 3 + 1 = 7, 46 gives 1 / 5 + 7 = 7, and 50 is the first of band 8.
	if (level > 45) return (level - 45) / 5 + 7;
	return level >= 27 ? (level - 27) / 3 + 1 : 0;
}

void qov_hero::AddLevelTo(Sprite* sign) const {
	const int level = m_data.level, myLevel = Heroes().GetTeamLevel();
	Sprite* frame = ObjectHelper::CreateSprite("huise_dikuang.qelp", {0.5f, 1}, {26, 0}, sign, 10, 1, true);
	if (frame) frame->setScale(1.2f);
	const std::string text = "Lv." + LevelNumber(level);
	// Red means that my band is the higher one: my 50 against 45 is 8 - 7 = 1, red; my 44 against
	// 46 is 6 - 7 = -1, the link color.
	auto* label = CEffectStrokeLabel::create(text, GetGlobalFontName(), Style::kSmallSize, 1, LevelBand(myLevel) - LevelBand(level) < 1 ? Style::kLink : Style::kRed, Style::kBlack);
	label->setPosition(7, -22);
	sign->addChild(label, 2);
}

void qov_hero::BreakConvoyCheck() {
	if (MyHero().ConvoyState == HeroData::kMineEscort) scheduleOnce(&qov_hero::BreakConvoyCallBack, 0.1f);
}

void qov_hero::BreakConvoyCallBack() {
	constexpr int kNotice = 4;
	constexpr WindowPlace kPlace{DialogOKCancel::kPlace.tag, 100};
	const HeroData& me = MyHero();
	GameLayer* layer = GameLayer::Current();
	// The state is asked again because it may have changed during the delay. The dialog belongs to
	// the moment when waiting begins, hence the look at both waiting flags.
	if (me.ConvoyState != HeroData::kMineEscort || IsPathMoving() || !MyEscort().IsMineWaiting || MyEscort().WasMineWaiting) return;
	if (!layer || layer->m_loading || layer->childByTag(kPlace.tag)) return;
	ConvoyNotifyDialog* dialog = ConvoyNotifyDialog::createDialog(me, 0, kNotice);
	if (!dialog) return;
	dialog->SetText(Str(kTextAskToStop));
	dialog->SetCallBack({GameScene::Current(), &GameScene::OnConvoyMineCallBack});
	layer->addChild(dialog, kPlace.z, kPlace.tag);
}

// ---- Footprints

void qov_hero::setFootId(int id) {
	m_data.footId = id;
	// A running schedule is kept when the id changes, since updateFootPrint reads the id anew for
	// each print.
	if (id <= 0 || !Map())
		cleanFootPrint();
	else if (!isScheduled(&qov_hero::updateFootPrint))
		schedule(&qov_hero::updateFootPrint);
}

void qov_hero::updateFootPrint() {
	constexpr float kStride = 80, kFadeTime = 2;
	constexpr size_t kMost = 3;
	if (position().distanceTo(m_lastFootPrint) < kStride) return;
	// Noted before the picture is loaded, so a missing one is tried once per stride and not at
	// each call.
	m_lastFootPrint = position();
	if (m_footPrints.size() == kMost) {
		m_footPrints.front()->removeFromParent();
		m_footPrints.erase(m_footPrints.begin());
	}
	Sprite* print = Sprite::create(Format("footPrint/foot%d.qelp", m_data.footId));
	if (!print) return;
	print->setPosition(position());
	print->runAction(action::fadeOut(kFadeTime));
	Map()->addChild(print, z());
	m_footPrints.push_back(print);
}

void qov_hero::cleanFootPrint() {
	unschedule(&qov_hero::updateFootPrint);
	for (const RefPtr<Node>& print : m_footPrints) print->removeFromParent();
	m_footPrints.clear();
}

// ---- Weddings. The leader carries the car along the parade's way; who comes later begins at its last step.

void qov_hero::setMarriageNode(MarriageNode* car) {
	m_car = car;
	if (car) car->setOpacity(m_isTranslucent ? kTranslucent : kOpaque);
}

void qov_hero::setMarriageStartPos(int x, int y) { m_paradeStart = {float(x), float(y)}; }

void qov_hero::setMarriageData(const HeroData& data) {
	// A state of 0 leaves the stored one alone, while the two ids are always taken over.
	if (data.marriageState) m_data.marriageState = data.marriageState;
	if (data.hyMarriageState) m_data.hyMarriageState = data.hyMarriageState;
	m_data.marriageId1 = data.marriageId1;
	m_data.marriageId2 = data.marriageId2;
}

void qov_hero::SaveParadeStep() {
	if (!m_car || !IsMine()) return;
	const auto save = m_data.hyMarriageState ? &MsgDealMgr::SaveHYMarriagePathData : &MsgDealMgr::SaveMarriagePathData;
	save(int(m_paradeStart.x), int(m_paradeStart.y), m_paradeStep++);
}

void qov_hero::syncMarriageHeroPosition() {
	if (const GameMap* map = Map()) TellPlace(map->Flip(position()));
}

void qov_hero::saveSpeed() {
	// The first saved speed wins: a second call would store the parade's speed as the normal one.
	// 0 stands for nothing saved, which is also what recoverSpeed leaves behind.
	if (!m_savedSpeed) m_savedSpeed = m_speed;
}

void qov_hero::recoverSpeed() {
	if (!m_savedSpeed) return;
	m_speed = std::exchange(m_savedSpeed, 0);
	m_paradeStart = {};
}

void qov_hero::showMarriageLoveFlag() {
	constexpr float kShownTime = 10;
	Sprite* flag = ObjectHelper::CreateSprite("marriage/marraige_wish_flag.qelp", {0.5f, 0}, {0, IsRiding() ? 180.f : 110.f}, this, kNoTag, 0, true);
	if (flag) flag->runAction(action::sequence({action::delay(kShownTime), action::removeSelf()}));
}
