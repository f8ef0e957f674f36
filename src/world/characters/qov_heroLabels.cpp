/*
 * Draws the texts and marks around a hero: name row and title at the feet, medal and other marks
 * over the head, rings around the body. Each is a child found by its tag, so whether a mark is
 * shown is read from the children and not from a flag. Setters store the value in the hero's data,
 * then make or remove the child. Changes to the row end in LayOutNames, because a new width moves
 * its neighbours, and the medal and leader mark get their places from UpdateMedalTeamPos.
 * ChooseTitle picks one title by rank and ShowTitle puts it in place of the former.
 */
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "gameUI/main/menu/GameMenu.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"

using namespace engine;

enum {
	kTextSpouse = 27020, // behind the other's name
	kTextMaster = 27702
};
constexpr Color kMyName{252, 250, 49}, kOtherName{245, 245, 233}, kMyTitle{150, 255, 187}, kOtherTitle{245, 245, 233};
constexpr Color kShieldColor{254, 239, 100};
constexpr float kRowHeight = 35; // of a title above the name
constexpr int kMarkZ = 20;

// ---- The name, with the server in front in scenes where several meet, and the VIP mark

void qov_hero::CreateNames() {
	const HeroData& me = MyHero();
	// Starts in the plain color even for an enemy. UpdateState compares with the color on screen,
	// so its first report of an enemy state turns the name red.
	Write(kName, 10, m_data.name, IsMine() ? kMyName : kOtherName);
	if (m_data.serverId != me.serverId && (MySceneType() == CHero::kServerWar || MySceneType() == CHero::kServerField)) Write(kServerPrefix, 10, Format("s%d.", m_data.serverNum), Style::kRed);
	const Title title = ChooseTitle();
	if (title.tag == kSpouseTitle) ShowTitle(title); // the others when the server tells them
	LayOutNames();
}

// Makes the label, or only changes it.
Label* qov_hero::Write(int tag, int z, const std::string& text, Color color) {
	auto* label = childByTag<Label>(tag);
	if (!label) {
		label = ObjectHelper::CreateUILabelTTF(text, color, Style::kTextSize);
		// LayOutNames counts from the lower left corner of the texts, so this anchor must stay.
		label->setAnchor({0, 0});
		addChild(label, z, tag);
	}
	label->setText(text);
	label->setColor(color);
	return ObjectHelper::textAddShadow(label, text, 1, 255, false);
}

Color qov_hero::NameColor() const {
	if (m_data.IsEnemyState()) return Style::kRed;
	return IsMine() ? kMyName : kOtherName;
}

void qov_hero::UpdateHeroName(const std::string& name) {
	m_data.name = name;
	const Label* label = childByTag<Label>(kName);
	// Keeps the color on screen, which may come from SetHeroNameColor and is not stored in the
	// data.
	Write(kName, 10, name, label ? label->color() : NameColor());
	LayOutNames();
}

void qov_hero::HideHeroName(bool hide) {
	for (int tag : {kName, kServerPrefix})
		if (Node* label = childByTag(tag)) label->setVisible(!hide);
}

void qov_hero::SetHeroNameColor(Color color) {
	// A missing name or title passes through the cast as null and is skipped.
	for (const Node* node : {childByTag(kName), TitleNode()})
		if (const auto* label = dynamic_cast<const Label*>(node)) Write(label->tag(), label->z(), label->text(), color);
}

void qov_hero::UpdateState(int state) {
	const Node* name = childByTag(kName);
	// The former state is read from the label, so this has to come before the name is written
	// again. If nothing changes, the return below also spares a color set by SetHeroNameColor.
	const bool wasEnemy = name && name->color() == Style::kRed;
	m_data.state = state;
	if (m_data.IsEnemyState() == wasEnemy) return;
	Write(kName, 10, m_data.name, NameColor());
	if (TitleNode()) ShowTitle(ChooseTitle());
}

void qov_hero::SetVipLevel(int level) {
	if (level == m_data.vipLevel) return;
	m_data.vipLevel = level;
	CreateVipLevel();
}

void qov_hero::CreateVipLevel() {
	removeChildByTag(kVipMark);
	// The mark is made even under a scene shape, only invisible; UpdateMedalTeamPos can show it
	// again later.
	if (m_data.vipLevel > 0) AddVipMark(this, m_data.vipLevel, {0, 0, Anchor::kBottomLeft, 10, kVipMark})->setVisible(!HasSceneShape());
	LayOutNames();
}

// All of the row hangs from the place of the feet, or from the title below them.
void qov_hero::LayOutNames() {
	Node *name = childByTag(kName), *mark = childByTag(kVipMark), *prefix = childByTag(kServerPrefix), *title = TitleNode();
	// A title takes the place at the feet and pushes the row 35 down: a name 20 high stands at -20
	// without a title and at -55 with one.
	const float top = title ? -kRowHeight : 0, gap = title ? 5 : 0;
	const Size size = name ? name->size() : Size();
	const float n = size.width, v = mark ? mark->size().width : 0, p = prefix ? prefix->size().width : 0;
	float x = -n / 2;
	// x is the left edge of the name. With a name 100 wide, a mark of 30 and a prefix of 20, x is
	// 160 / 2 - 100 - 5 = -25; the prefix then starts at -45 and the mark at -80. With the mark
	// alone x is 15 - 50 - 5 = -40.
	if (prefix)
		x = mark ? (n + v + p + 10) / 2 - n - 5 : (n + p + 5) / 2 - n;
	else if (mark)
		x = v / 2 - float(int(n / 2)) - 5;
	if (name) name->setPosition(x, top - size.height);
	if (mark) mark->setPosition(prefix ? x - p - v - 5 : x - v - gap, top - mark->size().height);
	if (prefix) prefix->setPosition(x - p, top - size.height);
	if (title) title->setPosition(-title->size().width / 2, -title->size().height - 5);
}

// ---- One title

Node* qov_hero::TitleNode() const {
	// The first hit is enough, because ShowTitle clears a title of another kind before it writes a
	// new one.
	for (int tag : kTitles)
		if (Node* title = childByTag(tag)) return title;
	return nullptr;
}

// The order of the checks is the rank: a spouse title hides a faction title, which shows once the
// spouse flag is off. A title needs both its text and its flag. The empty result has tag 0 and
// means no title.
qov_hero::Title qov_hero::ChooseTitle() const {
	const DataConsts& tables = *DataConsts::GetInstance();
	const HeroData &he = m_data, &me = MyHero();
	const auto color = [&](bool isMine) {
		if (he.IsEnemyState()) return Style::kRed;
		return isMine ? kMyTitle : kOtherTitle;
	};
	if (HasSceneShape() || (!IsMine() && MySceneType() == CHero::kDisguised)) return {};
	if (!he.spouseName.empty() && he.showSpouseName) return {kSpouseTitle, he.spouseName + Str(kTextSpouse), color(IsMine())};
	if (!he.masterName.empty() && he.showMasterName == 1) return {kMasterTitle, he.masterName + Str(kTextMaster), color(IsMine())};
	// Members of my own faction get the color of my own titles, not only my hero. The JieYi title
	// below works the same way, while the jingJie title takes its color from the table even for an
	// enemy.
	if (he.FactionId >= 1 && he.showFactionName) return {kFactionTitle, he.FactionName + tables.GetFactionRankTypeName(he.FactionRankType), color(he.FactionId == me.FactionId)};
	if (!he.jingJieName.empty() && he.showJingJie) return {kRealmTitle, he.jingJieName, tables.getJingJieColor_Stroke(he.jingJieGrade)};
	if (!he.JieYiName.empty() && he.showJieYiName == 1) return {kJieYiTitle, he.JieYiName, color(he.JieYiId == me.JieYiId)};
	return {};
}

void qov_hero::ShowTitle(const Title& title) {
	const auto* shown = dynamic_cast<const Label*>(TitleNode());
	// Stops if the same tag, text and color are already shown, or if nothing is shown and nothing
	// is wanted.
	if (shown ? shown->tag() == title.tag && shown->text() == title.text && shown->color() == title.color : title.tag == 0) return;
	if (shown && shown->tag() != title.tag) RemoveTitleByType(0);
	if (title.tag) Write(title.tag, 4, title.text, title.color);
	LayOutNames();
}

void qov_hero::UpdateTitleShow(const HeroData& data) {
	// The caller may pass the hero's own data just to have the title chosen again; then there is
	// nothing to copy.
	if (&data != &m_data) {
		m_data.spouseName = data.spouseName;
		m_data.showSpouseName = data.showSpouseName;
		m_data.masterName = data.masterName;
		m_data.showMasterName = data.showMasterName;
		m_data.FactionId = data.FactionId;
		m_data.FactionName = data.FactionName;
		m_data.FactionRankType = data.FactionRankType;
		m_data.showFactionName = data.showFactionName;
		m_data.jingJieName = data.jingJieName;
		m_data.jingJieGrade = data.jingJieGrade;
		m_data.showJingJie = data.showJingJie;
		m_data.JieYiId = data.JieYiId;
		m_data.JieYiName = data.JieYiName;
		m_data.showJieYiName = data.showJieYiName;
	}
	ShowTitle(ChooseTitle());
}

void qov_hero::RemoveTitleByType(int type) {
	// Types count from 1, so type 3 removes kTitles[2]. A type outside 1 to 5 removes all of them,
	// which ShowTitle uses with 0.
	for (int i = 0; i < 5; ++i)
		if (i == type - 1 || type < 1 || type > 5) removeChildByTag(kTitles[i]);
	LayOutNames();
}

void qov_hero::UpdateFactionName(const std::string& name, int rankType, int, int factionId) {
	m_data.FactionName = name;
	m_data.FactionRankType = rankType;
	m_data.FactionId = factionId;
	// Redrawn only if this title is the one on show. The choice is made anew, so a faction id of 0
	// lets a lower title take its place.
	if (childByTag(kFactionTitle)) ShowTitle(ChooseTitle());
}

void qov_hero::UpdateJieYiName(const std::string& name, int, int jieYiId) {
	m_data.JieYiName = name;
	m_data.JieYiId = jieYiId;
	if (childByTag(kJieYiTitle)) ShowTitle(ChooseTitle());
}

// ---- What stands over the head

static bool IsTallHorse(int id) { return id == 4 || id == 14; }

float qov_hero::HeadHeight() const {
	// A transformed hero shows no mount, so it counts as standing on the ground even while riding.
	if (!IsRiding() || IsTransformed()) return 140;
	const int horseId = m_data.GetHorseId();
	if (IsTallHorse(horseId)) return 220;
	return horseId == 2 ? 210 : 190;
}

float qov_hero::AdjustHeadPos() const {
	if (!IsMine()) return 0;
	// Leaves room for what already stands there: on horse 2 with medal and leader mark it is 210 +
	// 20 + 60 = 290.
	return HeadHeight() + (childByTag(kMedal) ? 20 : 0) + (childByTag(kLeaderMark) ? 60 : 0);
}

void qov_hero::SetMedalType(int medalId) {
	if (medalId < 0 || medalId > DataConsts::GetInstance()->GetMedalNum()) return;
	// The same id is still worked on if the medal is missing though one is wanted, or is there
	// though none is.
	if (medalId == m_data.MedalId && !childByTag(kMedal) == !medalId) return;
	m_data.MedalId = medalId;
	CreateMedal();
}

void qov_hero::CreateMedal() {
	removeChildByTag(kMedal);
	const std::string picture = Format("chenghao%d.qelp", m_data.MedalId);
	if (m_data.MedalId > 0 && pictureExists(picture)) ObjectHelper::CreateSprite(picture, {0.5f, 0.5f}, {}, this, kMedal, kMarkZ, true);
	UpdateMedalTeamPos();
}

// Where the marks stand, and which of them a shape or an escort hides.
void qov_hero::UpdateMedalTeamPos() {
	const bool isTall = IsRiding() && !IsTransformed() && IsTallHorse(m_data.GetHorseId());
	const float height = HeadHeight() + (isTall ? 5 : 0);
	Node *medal = childByTag(kMedal), *leader = childByTag(kLeaderMark);
	if (medal) medal->setPosition(0, height);
	if (leader) leader->setPosition(0, height + (medal ? 20 : 0));
	// A scene shape hides all of these, an escort only the medal. Whoever changes shape, mount or
	// escort has to call this afterwards.
	for (Node* mark : {medal, leader, childByTag(kVipMark), childByTag(kArtifact), TitleNode()})
		if (mark) mark->setVisible(!HasSceneShape() && !(mark == medal && m_data.ConvoyState > 0));
}

void qov_hero::UpdateLeaderMark() {
	removeChildByTag(kLeaderMark);
	if (m_data.IsLeader()) ObjectHelper::CreateSprite("UI/duiwuButton.qelp", {0.5f, 0}, {}, this, kLeaderMark, kMarkZ, true);
	UpdateMedalTeamPos();
}

void qov_hero::SetBattleState(int state) {
	// Replaces the lowest eight bits and keeps the flags above them: 0x305 with a new state of 2
	// becomes 0x302.
	m_data.state = (m_data.state & ~255) | (state & 255);
	if (!m_data.IsFightingState() || MySceneType() == CHero::kDisguised) return removeChildByTag(kBattleMark);
	if (childByTag(kBattleMark)) return;
	UrvaAnim* mark = UrvaAnim::Loop("UI/jiaozhan", 0.1f);
	mark->setPosition(0, IsRiding() ? HeadHeight() : 110);
	addChild(mark, 2, kBattleMark);
}

// Fighting by itself and walking by itself take each other's place.
void qov_hero::SetHookState(bool on) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetHookMenuState(on);
	if (!on) return removeChildByTag(kHookMark);
	removeChildByTag(kAutoPathMark);
	if (Node* mark = childByTag(kHookMark)) return mark->setPosition(0, AdjustHeadPos()); // every search says it again
	ObjectHelper::CreateSprite("guajizhong_art.qelp", {0.5f, 0.5f}, {0, AdjustHeadPos()}, this, kHookMark, kMarkZ, true);
}

void qov_hero::SetAutoPathState(bool on) {
	if (!on) return removeChildByTag(kAutoPathMark);
	if (m_leader || childByTag(kAutoPathMark)) return;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetHookMenuState(false);
	removeChildByTag(kHookMark);
	// The escort's sign stands in the same place, so the text moves up: on foot without other
	// marks from 140 to 230.
	const float overSign = childByTag(kConvoySign) ? 90 : 0;
	ObjectHelper::CreateSprite("zidongxunluText.qelp", {0.5f, 0.5f}, {0, AdjustHeadPos() + overSign}, this, kAutoPathMark, kMarkZ, true);
}

// ---- Rings

// In the place of the one with that tag.
UrvaAnim* qov_hero::AddRing(int tag, int z, const std::string& name, float interval, int opacity, Color color) {
	UrvaAnim* ring = UrvaAnim::create();
	ring->setColor(color);
	ring->initAnimWithName(name, ".qelp", ".ani");
	ring->setColor(color);
	ring->setOpacity(opacity);
	ring->PlayActionRepeat(0, interval, false);
	ReplaceChild(this, ring, z, tag);
	return ring;
}

void qov_hero::SetIsChoose(bool chosen) {
	if (!chosen)
		removeChildByTag(kChosen);
	else if (!childByTag(kChosen))
		addChild(UrvaAnim::Loop("UI/npcxuanzhong", 0.1f), 0, kChosen);
}

void qov_hero::SetLightRing(bool on, int opacity, Color color) {
	if (!on) return removeChildByTag(kLightRing);
	AddRing(kLightRing, 101, "UI/mb_light_ring", 0.15f, opacity, color)->setPosition(10, -10);
}

void qov_hero::UpdateZhaoZi() {
	if (m_data.shieldValue < 1) return removeChildByTag(kShieldRing);
	// An existing ring is only moved. UpdateHeroUrva calls this after a change of mount, which
	// lifts the ring by 10.
	Node* ring = childByTag(kShieldRing);
	if (!ring) {
		ring = AddRing(kShieldRing, 102, "UI/mb_light_ring", 0.2f, 180, kShieldColor);
		ring->setScale(1.3f);
	}
	ring->setPosition(0, IsRiding() ? 10 : 0);
}

void qov_hero::AddGuangHuan(int auraId) {
	if (auraId == m_data.HuaHuanId && (auraId == 0 || childByTag(kAura))) return;
	m_data.HuaHuanId = auraId;
	removeChildByTag(kAura);
	std::vector<std::string> names;
	LuaMgr::GetInstance()->executeReadLuaTable("GTab_GuangHuan_AniName", names);
	// Checked after the old ring is gone, so an id beyond the list leaves the hero without one.
	// Ids count from 1: id 1 takes names[0].
	if (auraId < 1 || size_t(auraId) > names.size()) return;
	AddRing(kAura, 0, names[size_t(auraId) - 1], 0.2f, 180, Style::kWhite)->setScale(1.3f);
}
