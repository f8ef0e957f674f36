/*
 * Builds the hero's body, mount, other shapes, riding partner and floating artifact from the
 * hero's data. The body has two models, standing and running, of which one at a time is shown.
 * LayersOf works out the pictures a model should have, FitModel loads or removes the difference,
 * ShowBody swaps the models and PlayBody turns everything to the current facing. The mount is a
 * set of separate children around the body. Setters therefore write the data first and then call
 * UpdateHeroUrva, or UpdateHorseUrva when mount or speed may change too.
 */
#include "control/Page.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/records/Figure.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/AniFile.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include <algorithm>

using namespace engine;

// The values go as numbers to GetEffectDataByInf, so their order must stay.
enum EffectType {
	kGlow,
	kWings,
	kHorse,
	kLights
};
constexpr int kBaseSpeed = 180;
constexpr int kAscendedLevel = 120; // looks different above it
constexpr float kStandInterval = 0.3f, kRunInterval = 0.07f, kFishingInterval = 0.1f, kArtifactInterval = 0.1f;
constexpr int kFirstFoolShape = 60, kLastFoolShape = 63; // they carry a bubble
const char* const kFishing = "hero/diaoyu_npc";

// ---- The body: a picture of the hero with its clothes, and on it what shines, flies or glows

std::string qov_hero::BodyName() const {
	if (IsTransformed()) {
		std::vector<int> twofold; // these shapes have a male and a female look
		LuaMgr::GetInstance()->executeReadLuaTable("GTab_HuaXing_Id", twofold);
		// A listed shape gets the sex into its name: shape 12 with sex 1 is "Monster/btm12_1_", an
		// unlisted one is "Monster/btm12_".
		const bool isTwofold = std::find(twofold.begin(), twofold.end(), m_shapeId) != twofold.end();
		return isTwofold ? Format("Monster/btm%d_%d_", m_shapeId, m_data.sex) : Format("Monster/btm%d_", m_shapeId);
	}
	static const char* const kFigures[] = {"M_z_0_", "F_z_0_", "M_f_0_", "F_f_0_", "M_c_0_", "F_c_0_"};
	// The table holds pairs by sex: profession 1 with sex 1 is 1 * 2 + 1 = 3, "F_f_0_". Profession
	// 3 gives 6 or more, which is logged and shown as the first figure.
	int figure = m_data.professional % 5 * 2 + m_data.sex;
	if (figure < 0 || figure > 5) {
		LogInfo("UpdateHeroFileName:heroID:%d,heroProf:%d,heroSex:%d", m_data.id, m_data.professional, m_data.sex);
		figure = 0;
	}
	const std::string name = (IsRiding() ? "Ride/" : "hero/") + std::string(kFigures[figure]);
	// Both conditions are needed, and level 120 itself still has the ordinary look.
	if (!m_data.isFeiShengModel || m_data.level <= kAscendedLevel) return name;
	return name + (IsRiding() && figure == 5 ? "Fs_" : "fs_"); // that is how the files are called
}

std::vector<HeroEffectData> qov_hero::Effects() const {
	std::vector<HeroEffectData> effects;
	const DataConsts& tables = *DataConsts::GetInstance();
	const auto add = [&](int type, int id, int horseId, bool ascended, int level) {
		effects.push_back(tables.GetEffectDataByInf(type, id, m_data.professional, m_data.sex, horseId, ascended, level));
	};
	// The glow depends on horse, ascension and level as well; wings and lights are asked with
	// fixed values for these.
	if (m_data.IsWeapon()) add(kGlow, m_data.LightEffect, m_data.GetHorseId(), m_data.isFeiShengModel, m_data.level);
	if (m_data.WingsId > 0) add(kWings, m_data.WingsId, 0, true, 0);
	if (m_data.lightsId > 0) add(kLights, m_data.lightsId, 0, true, 0);
	return effects;
}

std::vector<qov_hero::Layer> qov_hero::LayersOf(bool runs) const {
	const auto layer = [](const std::string& picture, const std::string& animation) { return Layer{picture + ".qelp", animation + ".ani", {}}; };
	if (m_isFishing) return {layer(kFishing, kFishing)};

	const DataConsts& tables = *DataConsts::GetInstance();
	// A shape has no riding pictures, so a transformed hero must not take the horse's affixes.
	const bool rides = IsRiding() && !IsTransformed();
	const int horseId = m_data.GetHorseId();
	const HorseResInfo& horse = tables.GetHorseResInfo(horseId);
	const std::string body = BodyName();
	const char* const standing = IsTransformed() ? "zd" : "fd";
	std::string pace = runs ? "pb" : standing;
	if (rides) pace = runs ? tables.GetRidePbAffix(horseId) : "zd";
	// The body has to be the first layer, because FitModel takes a change there as a new model. On
	// foot and standing, figure 0 becomes "hero/M_z_0_fd.qelp".
	std::vector<Layer> layers{rides ? layer(body + horse.Png + pace, body + horse.Ani + pace) : layer(body + pace, body + pace)};
	if (IsTransformed()) return layers;

	for (const HeroEffectData& effect : Effects()) {
		std::string picture = pace, animation = pace;
		// The glow keeps the body's pace; for wings and lights the table is asked about the horse.
		if (effect.type != kGlow) tables.GetWingAffix(rides, horseId, picture, animation, runs);
		for (size_t i = 0; i < effect.pngFileNameVec.size(); ++i) {
			layers.push_back(layer(effect.pngFileNameVec[i] + picture, effect.aniFileNameVec[i] + animation));
			// One order for each facing, which PlayBody looks up when the hero turns.
			layers.back().zOrders = effect.zOrders;
		}
	}
	return layers;
}

// Only what differs is loaded: servers report the same looks again and again.
bool qov_hero::FitModel(Model& model, bool runs) {
	// A model not made yet needs no fitting: MakeModel reads the data when it is first wanted.
	if (!model.node) return false;
	std::vector<Layer>& has = model.layers;
	std::vector<Layer> wanted = LayersOf(runs);
	const auto holds = [](const std::vector<Layer>& list, const Layer& layer) { return std::find(list.begin(), list.end(), layer) != list.end(); };
	bool changes = false;
	// Another body makes the loaded parts useless, so the node is emptied and the whole list is
	// loaded again.
	if (has.empty() || !(has.front() == wanted.front())) {
		model.node->resetAniData();
		has.clear();
	}
	int part = 0;
	for (auto layer = has.begin(); layer != has.end();) {
		if (holds(wanted, *layer)) {
			// The node numbers only loaded parts, so failed ones must not count. With body loaded,
			// glow failed and wings loaded, the wings are part 1 although they are third in the
			// list. After a removal the number stays, since the next part moves up to it.
			part += layer++->isLoaded;
			continue;
		}
		if (layer->isLoaded) model.node->removeAnim(part);
		layer = has.erase(layer);
		changes = true;
	}
	for (Layer& layer : wanted) {
		if (holds(has, layer)) continue;
		// A failed part is listed too, marked as not loaded, so that the numbering can skip it.
		layer.isLoaded = model.node->addAnimWithName(layer.picture, layer.animation, 1, Style::kWhite) >= 0;
		has.push_back(std::move(layer));
		changes = true;
	}
	return changes;
}

UrvaAnim* qov_hero::GetHeroNode() const { return childByTag<UrvaAnim>(kBody); }

void qov_hero::MakeModel(Model& model, bool runs) {
	if (model.node) return;
	model.node = UrvaAnim::create();
	// A model is made when first needed, possibly long after the hero became translucent, and has
	// to catch up.
	if (m_isTranslucent) model.node->setOpacity(kTranslucent);
	FitModel(model, runs);
}

// Loads the running pictures ahead, so that the first step need not wait for them. A riding
// partner is let through without a map.
void qov_hero::PrepareToRun() {
	if (!Map() && !m_isPartner) return; // it never does
	MakeModel(m_run, true);
	for (MountLayer& layer : m_mount) LoadMount(layer, true);
}

void qov_hero::ShowBody() {
	const bool runs = m_moveState != Facing::kNone;
	Model& shown = runs ? m_run : m_stand;
	MakeModel(shown, runs);
	if (!shown.node->parent()) {
		// TakeOver reads the former body, so it must run before that one is removed.
		if (UrvaAnim* before = GetHeroNode()) shown.node->TakeOver(*before);
		removeChildByTag(kBody);
		addChild(shown.node, 3, kBody);
	}
	PlayBody();
}

void qov_hero::PlayBody() {
	UrvaAnim* body = GetHeroNode();
	if (!body || m_isResting) return;
	if (m_isFishing) { // towards the water
		// At (300, 270) the ratio is 300 / 200 = 1.5, so the hero is mirrored and plays action 1;
		// at (500, 270) it is 2.5 and action 0 is played unmirrored.
		const bool looksAway = position().x / (position().y - 70) < 2;
		body->setFlipX(looksAway);
		return body->PlayActionRepeat(looksAway, kFishingInterval, true);
	}
	const bool runs = m_moveState != Facing::kNone;
	const Facing::View view = *Facing::OfHero(m_facing);
	const float interval = runs ? kRunInterval : kStandInterval;
	int part = 0;
	for (const Layer& layer : (runs ? m_run : m_stand).layers)
		if (layer.isLoaded) body->ChangeZorderByIndex(part++, layer.zOrders.size() > size_t(m_facing) ? layer.zOrders[size_t(m_facing)] : 1);
	body->setFlipX(view.flip);
	body->PlayActionRepeat(view.action, interval, true);
	for (const MountLayer& layer : m_mount) {
		layer.node->setFlipX(view.flip);
		layer.node->PlayActionRepeat(view.action, interval, false);
	}
	ShenQiMoveUpdate();
}

void qov_hero::UpdateHeroUrva() {
	// Two separate calls, because joining them with || would skip the running model whenever the
	// standing one changed.
	const bool standChanges = FitModel(m_stand, false), runChanges = FitModel(m_run, true);
	if (standChanges || runChanges) PlayBody();
	UpdateZhaoZi();
}

void qov_hero::UpdateGender(int sex) {
	m_data.sex = sex;
	UpdateHeroUrva();
}

void qov_hero::UpdateFsModel(const HeroData& data) {
	m_data.isFeiShengModel = data.isFeiShengModel;
	m_data.level = data.level;
	UpdateHeroUrva();
}

void qov_hero::UpdateFishModel(const HeroData& data) {
	// Compared before the data is overwritten, otherwise the names would always be equal.
	const bool isRenamed = data.name != m_data.name;
	if (&data != &m_data) m_data = data;
	if (isRenamed) UpdateHeroName(data.name); // some are known by their number first
	UpdateHorseUrva();
}

void qov_hero::UpdateLights(int id) {
	m_data.lightsId = id;
	UpdateHeroUrva();
}

void qov_hero::UpdateWings(int id) {
	m_data.WingsId = id;
	UpdateHeroUrva();
}

void qov_hero::SetWeaponEffect(int weaponId, int glowId) {
	m_data.SetWeaponId(weaponId);
	m_data.LightEffect = glowId;
	UpdateHeroUrva();
}

void qov_hero::SetFishingMode(bool on) {
	if (on == m_isFishing) return;
	if (on) StopMove();
	// Set before the update, since both LayersOf and SetHorseNodesVisible read it.
	m_isFishing = on;
	UpdateHorseUrva();
}

void qov_hero::HideHeroShadow(bool hide) {
	if (Node* shadow = childByTag(kShadow)) shadow->setVisible(!hide);
}

// ---- The mount

void qov_hero::UpdateHorseUrva() {
	const int horseId = m_data.GetHorseId();
	if (horseId != m_mountId) MakeMount();
	SetHorseNodesVisible(true);
	UpdateHeroUrva();
	if (Node* shadow = childByTag(kShadow)) shadow->setPosition(5, IsRiding() ? 10 : 5);

	const size_t index = size_t(m_data.HorseExInfo.UseIndex);
	// The mount's speed is a percentage: 50 gives 180 + 90 = 270. A negative index becomes huge as
	// size_t and so means no bonus. While a parade has saved the normal speed, the result goes
	// there, so the parade keeps its pace and recoverSpeed brings the new value.
	const float bonus = IsRiding() && index < m_data.Horse.size() ? float(m_data.Horse[index].BasicSpeed) / 100 : 0;
	(m_savedSpeed ? m_savedSpeed : m_speed) = Truncate(float(kBaseSpeed) + float(kBaseSpeed) * bonus);
	for (const RefPtr<MonsterNode>& companion : {m_followPet, m_convoyCart})
		if (companion) companion->SetSpeed(float(m_speed));
}

void qov_hero::MakeMount() {
	for (const MountLayer& layer : m_mount) layer.node->removeFromParent();
	m_mount.clear();
	// Noted before the layers are made, because LoadMount asks for the running affix by this id.
	m_mountId = m_data.GetHorseId();
	if (!m_mountId) return;
	const HeroEffectData mount = DataConsts::GetInstance()->GetEffectDataByInf(kHorse, m_mountId, m_data.professional, m_data.sex, 0, true, 0);
	for (size_t i = 0; i < std::min(mount.pngFileNameVec.size(), kMountLayers); ++i) {
		m_mount.push_back({UrvaAnim::create(), mount.pngFileNameVec[i], {}});
		// The body has z 3, so the first layer at 2 lies behind the rider and the second at 4 in
		// front.
		addChild(m_mount.back().node, 2 * int(i + 1), kMount + int(i));
	}
	ShowMount();
	PlayBody();
	PrepareToRun();
}

void qov_hero::ShowMount() {
	for (MountLayer& layer : m_mount) layer.node->initAnimWithName(LoadMount(layer, m_moveState != Facing::kNone), ".qelp", ".ani");
}

std::string qov_hero::LoadMount(MountLayer& layer, bool runs) const {
	const std::string name = layer.name + (runs ? DataConsts::GetInstance()->GetRidePbAffix(m_mountId) : "zd");
	// Keeps one loaded animation per pace, with runs as index, so a change of pace does not load
	// it again.
	if (!layer.loaded[runs]) layer.loaded[runs] = Animation::Load(name + ".qelp", name + ".ani");
	return name;
}

void qov_hero::SetRideHorse(const std::vector<HorseData>& horses, int index) {
	// A place outside the list, also a negative one, counts as a default mount. Only id and speed
	// are compared, so a report that changes neither is ignored.
	const auto mountOf = [](const std::vector<HorseData>& owned, int place) {
		const HorseData none, &mount = size_t(place) < owned.size() ? owned[size_t(place)] : none;
		return std::pair(mount.id, mount.BasicSpeed);
	};
	if (mountOf(horses, index) == mountOf(m_data.Horse, m_data.HorseExInfo.UseIndex)) return;
	if (&horses != &m_data.Horse) m_data.Horse = horses;
	m_data.HorseExInfo.UseIndex = index;
	UpdateHorseUrva();
	UpdateMedalTeamPos();
	// The partner's own mount stays hidden, but its body needs the riding pose.
	if (m_partner) m_partner->SetRideHorse(m_data.Horse, index);
}

void qov_hero::HideRideHorse() { SetRideHorse(MyHero().Horse, HorseOthInf::kNone); }

std::vector<UrvaAnim*> qov_hero::GetHorseNodes() const {
	std::vector<UrvaAnim*> nodes;
	for (const MountLayer& layer : m_mount) nodes.push_back(layer.node);
	return nodes;
}

void qov_hero::SetHorseNodesOpacity(int opacity) {
	for (const MountLayer& layer : m_mount) layer.node->setOpacity(opacity);
}

void qov_hero::SetHorseNodesVisible(bool visible) {
	// visible is only a wish: a shape, fishing or sitting behind another hero still hides the
	// mount, so callers can pass true after each change.
	for (const MountLayer& layer : m_mount) layer.node->setVisible(visible && !IsTransformed() && !m_isPartner && !m_isFishing);
}

// ---- Other shapes

void qov_hero::SetTransformShape(bool on, int monsterId, const std::string& label) {
	// Under the lock, a hero of my server without a shape of its own ignores the call altogether,
	// even one that switches a shape off.
	const bool isLocked = WorldStore().isShapeLocked && m_data.serverId == MyHero().serverId && m_data.TransformMonsterId == 0;
	if (isLocked) return;
	int shape = monsterId > 0 ? monsterId : m_data.TransformMonsterId;
	// The player can hide only its own shape. With own shape 30 and ShapeState 1, a call for 30
	// ends as 0, while a call for 45 still shows 45.
	const bool isHiddenByPlayer = m_data.ShapeState == 1 && shape == m_data.TransformMonsterId;
	if (!on || isHiddenByPlayer) shape = 0;
	if (shape == m_shapeId) return;
	LogInfo("MonsterId = %d", monsterId);
	// Has to be set first: body, mount and marks below all depend on the shape.
	m_shapeId = shape;
	UpdateHeroUrva();
	SetHorseNodesVisible(true);
	ShowShapeMarks(label);
	UpdateMedalTeamPos();
}

void qov_hero::ShowShapeMarks(const std::string& label) {
	for (int tag : {kShapeMark, kShapeLabel}) removeChildByTag(tag);
	// The name gives way only if a label takes its place.
	HideHeroName(IsTransformed() && !label.empty());
	if (m_shapeId == kFairyShape) ObjectHelper::CreateSprite("UI/flyFaryFont.qelp", {0.5f, 0.5f}, {0, 160}, this, kShapeMark, 1, true);
	if (m_shapeId >= kFirstFoolShape && m_shapeId <= kLastFoolShape)
		if (Sprite* bubble = ObjectHelper::CreateSprite("UI/yurenjie_qipao.qelp", {0.5f, 0.5f}, {0, 100}, this, kShapeMark, 19, true)) bubble->setScale(0.8f);
	if (!IsTransformed() || label.empty()) return;
	RemoveTitleByType(0);
	auto* text = CEffectStrokeLabel::create(label, GetGlobalFontName(), Style::kTextSize, 1, Style::kWhite, Style::kBlack);
	text->setPosition(-text->size().width / 2, -text->size().height);
	addChild(text, 4, kShapeLabel);
}

void qov_hero::UpdateShapeState(int state) {
	m_data.ShapeState = state;
	// A shape given by the scene stays; the new state is stored for later.
	if (!HasSceneShape()) SetTransformShape(m_data.TransformMonsterId > 0, m_data.TransformMonsterId, "");
}

// ---- Two on one mount

void qov_hero::AddDoubleRide(const HeroData& partner) {
	CancellDoubleRide();
	m_partner = create(partner);
	// Must be set before the next call, which reads it to keep the partner's mount hidden, and
	// before the start.
	m_partner->m_isPartner = true;
	m_partner->SetHorseNodesVisible(false);
	m_partner->HideHeroName(true);
	m_partner->StartNow();
	addChild(m_partner, 5);
	ChangePosByDir();
}

void qov_hero::CancellDoubleRide() {
	if (!m_partner) return;
	std::exchange(m_partner, nullptr)->removeFromParent();
	// ChangePosByDir had moved the body aside to make room.
	if (UrvaAnim* body = GetHeroNode()) body->setPosition({});
}

void qov_hero::ChangePosByDir() {
	UrvaAnim* body = GetHeroNode();
	if (!body || !m_partner) return;
	// The order follows the numbers in m_facing, starting with 0.
	enum {
		kLowerRight,
		kDown,
		kLowerLeft,
		kLeft,
		kUpperLeft,
		kUp,
		kUpperRight,
		kRight
	};
	const auto looks = [this](std::initializer_list<int> facings) { return std::find(facings.begin(), facings.end(), m_facing) != facings.end(); };
	body->setPosition(-32, 10);
	body->setZ(4);
	// The body stays at z 4 and the partner moves around it: facing up it sits at height 30 with z
	// 5, facing lower left at 30 with z 3.
	m_partner->setPosition(32, looks({kDown, kLowerLeft, kUp, kUpperRight}) ? 30 : -10);
	m_partner->setZ(looks({kUp, kUpperRight, kLowerRight, kRight}) ? 5 : 3);
}

// ---- The artifact that floats beside it

void qov_hero::SetShenqiType(int artifactId) {
	if (artifactId == m_data.ShenQiId) return;
	m_data.ShenQiId = artifactId;
	CreateShenqi();
}

void qov_hero::CreateShenqi() {
	removeChildByTag(kArtifact);
	if (m_data.ShenQiId <= 0) return;
	UrvaAnim* artifact = UrvaAnim::Loop(Format("UI/shenqi/shenqi_move_%d", m_data.ShenQiId), kArtifactInterval);
	artifact->setPosition(40, 80);
	artifact->setVisible(!HasSceneShape());
	addChild(artifact, 10, kArtifact);
	ShenQiMoveUpdate();
}

void qov_hero::ShenQiMoveUpdate() {
	// One place for each of the eight facings, in the order used by ChangePosByDir. Facing left on
	// a mount leads to (35, 85 + 20).
	static const Point kSides[] = {{-30, 85}, {-40, 100}, {-30, 90}, {35, 85}, {35, 85}, {35, 80}, {25, 70}, {-35, 80}};
	constexpr float kTurnTime = 0.5f, kRiderHeight = 20;
	Node* artifact = childByTag(kArtifact);
	if (!artifact) return;
	// A glide still under way would pull towards the old side.
	artifact->stopAllActions();
	artifact->runAction(action::moveTo(kTurnTime, kSides[m_facing] + Point{0, IsRiding() ? kRiderHeight : 0}));
}
