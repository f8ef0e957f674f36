/*
 * Puts a standing figure on the map with its name, shadow, quest mark, logo, ring and speech
 * bubble, and reports a touch as soon as it begins. init builds the fixed parts and settles the
 * height at which the marks are placed; the animation is loaded only when Start first shows it.
 * Stop halts it and takes away quest mark and ring. The next Start renews the mark from m_state,
 * while the ring has to be chosen again.
 */
#include "world/characters/NpcNode.h"
#include "control/Page.h"
#include "control/kit/Level.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/characters/Walking.h"

using namespace engine;

enum Kind {
	kNpc = 0,
	kMonster = 2,
	kMount = 3
};
enum {
	kTextEscortLevel = 22613
};
constexpr int kLinkPriority = -140;
constexpr float kModelInterval = 0.15f, kLoopInterval = 0.1f;
constexpr Color kNameColor{96, 243, 238};
const Rect kTapArea(-40, 0, 80, 110);

// From here on NPCs have one picture for all directions and a glow; the first of them is measured.
constexpr int kFirstUnturned = 50, kLastMeasured = 55;
// 101 to 108 are the exception above kFirstUnturned: they have a file for each view again.
static bool IsTurned(int model) { return model < kFirstUnturned || (model >= 101 && model <= 108); }

NpcNode* NpcNode::create(const NPCData& data) { return Create<NpcNode>(data); }

bool NpcNode::init(const NPCData& data) {
	frames().addSheet("ccb_res/liaotian.plist", "ccb_res/liaotian.qelp");
	m_data = data;
	m_height = DataConsts::GetInstance()->GetNpcHeight(data.modelId);
	setPosition(data.pos);
	m_model = UrvaAnim::create();
	addChild(m_model, 2, kModel);

	Label* name = ObjectHelper::CreateUILabelTTF(data.name, kNameColor, Style::kTextSize);
	name->setAnchor({0, 0.5f});
	name->setPosition(-name->size().width / 2, -name->size().height);
	addChild(name, 2);
	// Has to come before SetState and SetLogo, which place their pictures at m_height. If the
	// picture isn't found, the table's height stays, but the name still moves up to it.
	if (data.kind == kNpc && data.modelId >= kFirstUnturned && data.modelId <= kLastMeasured) {
		const SpriteFrame* picture = findPictureSoon(Format("NPC/NPC%d.qelp", data.modelId));
		if (picture) m_height = int(picture->wholeSize().height);
		name->setPosition(-name->size().width / 2, float(m_height));
	}
	ObjectHelper::textAddShadow(name, data.name, 1, 255, true);
	ObjectHelper::CreateSprite("UI/shadow.qelp", {0.5f, 0.5f}, {}, this, kNoTag, 1, true);

	setPriority(engine::kMenuPriority);
	setTouchEnabled(true);
	SetState(data.taskState);
	SetLogo(data.logo);
	return true;
}

bool NpcNode::touchBegan(const Touch& touch) {
	if (!kTapArea.contains(toNode(touch.location))) return false;
	m_clicked(this);
	return true;
}

// ---- The model

void NpcNode::Start() {
	if (!std::exchange(m_isStopped, false)) return;
	setVisible(true);
	if (!ShowModel()) return;
	// SetState ignores a state that is already set. With m_state at -1, which no masked state can
	// equal, it makes the mark again that Stop took away.
	SetState(std::exchange(m_state, -1));
	// Only the number counts here, so 101 to 108 glow too. Stop leaves the glow in place, hence
	// the search for it.
	if (m_data.kind == kNpc && m_data.modelId >= kFirstUnturned && !childByTag(kEffect)) addChild(UrvaAnim::Loop("NPC/NPCEffectAni", kLoopInterval), 3, kEffect);
}

// False when the model can't look that way.
bool NpcNode::ShowModel() {
	static const char* const kMounts[] = {"Ride/R_fj_qczd", "Ride/R_hl_qczd", "Ride/R_jwh_qczd", "Ride/R_fh_qczd"};
	static const Facing::View kOnlyView{0, false};
	const Facing::View* view = Facing::OfOthers(m_data.face);
	std::string name;
	int action = view ? view->action : 0;
	if (m_data.kind == kMonster) {
		name = Format("Monster/btm%d_zd", m_data.modelId);
	} else if (m_data.kind == kMount) {
		if (m_data.modelId >= 1 && m_data.modelId <= 4) name = kMounts[m_data.modelId - 1];
	} else if (m_data.kind == kNpc) {
		name = Format("NPC/NPC%d", m_data.modelId);
		// Model 12 with face 4 has the view {1, true}, so it plays action 0 of NPC/NPC12_2,
		// flipped. Model 60 plays NPC/NPC60 for any face, even one out of range.
		if (IsTurned(m_data.modelId))
			name += Format("_%d", action + 1); // a file for each view
		else
			view = &kOnlyView;
		action = 0;
	}
	// A kind or mount number without files counts as shown, with no animation.
	if (name.empty()) return true;
	if (!view) return false;
	if (!m_model->IsInitAnimation()) m_model->initAnimWithName(name, ".qelp", ".ani");
	m_model->setFlipX(view->flip);
	m_model->PlayActionRepeat(action, kModelInterval, true);
	return true;
}

void NpcNode::Stop() {
	if (std::exchange(m_isStopped, true)) return;
	setVisible(false);
	m_model->stopCurrentAni();
	removeChildByTag(kChosen);
	removeChildByTag(kQuestMark);
}

// ---- Marks

void NpcNode::SetState(int state) {
	static const char* const kMarks[] = {nullptr, "UI/renwuweijie", "UI/renwuweiwancheng", "UI/renwuyiwancheng"}; // to take, under way, to hand in
	// Only the low four bits count: 18 gives 2. For 0 and for 4 to 15 there is no mark.
	state &= 15;
	if (state == m_state) return;
	m_state = state;
	removeChildByTag(kQuestMark);
	if (state < 1 || state > 3) return;
	UrvaAnim* mark = UrvaAnim::Loop(kMarks[state], kLoopInterval);
	mark->setPosition(0, float(m_height));
	addChild(mark, 3, kQuestMark);
}

bool NpcNode::SetLogo(int logo) {
	static const char* const kLogos[] = {nullptr, "UI/biaoju_lanFont.qelp", "UI/husong_lanFont.qelp", "UI/seedShop_lanfont.qelp", "UI/npc_chanlenge_font.qelp"};
	constexpr int kEscort = 2;
	if (logo < 1 || logo > 4) return true;
	if (logo == kEscort && !IsOpen({kTextEscortLevel})) return true;
	const Point place{0, float(m_height)};
	// A logo that is already there keeps its picture and only gets the height; false tells the
	// caller so.
	if (Node* shown = childByTag(kLogo)) {
		SetY(shown, place.y);
		return false;
	}
	ObjectHelper::CreateSprite(kLogos[logo], {0.5f, 0.5f}, place, this, kLogo, 1, true);
	return true;
}

// Choosing it twice adds no second ring. At depth 0 the ring lies below the shadow at 1 and the
// model at 2.
void NpcNode::SetIsChoose(bool chosen) {
	if (!chosen)
		removeChildByTag(kChosen);
	else if (!childByTag(kChosen) && m_data.kind != NPCData::kNoRing)
		addChild(UrvaAnim::Loop("UI/npcxuanzhong", kLoopInterval), 0, kChosen);
}

// ---- Speech. Few ever speak: the bubble is made for the first words.

void NpcNode::MakeBubble() {
	m_bubble = NineSlice::create("liaotian_msgback_yellow.qelp");
	if (!m_bubble) return;
	m_bubble->setAnchor({0.5f, 0.5f});
	m_bubble->setPosition(0, 130);
	addChild(m_bubble, 20);
}

void NpcNode::SetDia(const std::string& text) {
	if (!m_bubble) MakeBubble();
	if (!m_bubble) return;
	m_bubble->removeAllChildren();
	RichTextStyle style;
	style.width = 230;
	style.priority = kLinkPriority;
	style.lineGap = 5;
	AysLabel* speech = AysLabel::create(text, style);
	// The bubble fits itself to the text: 100 by 40 gives 120 by 62, with the text placed at (6,
	// 55).
	const Size size{speech->textRect().width + 20, speech->textRect().height + 22};
	m_bubble->setContentSize(size);
	speech->setPosition(6, size.height - 7);
	m_bubble->addChild(speech);
}
