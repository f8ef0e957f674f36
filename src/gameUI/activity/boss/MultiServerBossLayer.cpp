/*
 * Shows three bosses side by side, with their state, rewards and buffs, and a button to join the
 * fight. init builds the frame, the empty grid and the button, so it must run before LoadBossList.
 * That method reads the bosses one by one and turns each into a card at once through
 * CreateBossCell, which calls AddBuffs if there are any. Taps on a buff open its description, and
 * Join sends the request.
 */
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "control/kit/Popup.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "data/records/Config.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "net/Replies.h"
#include "net/activity/ServerBoss.h"

using namespace engine;

namespace {

constexpr int kJoin = 100, kClose = 834, kRootTag = -2, kGridTag = -3;
constexpr int kBosses = 3;
constexpr int kTextTitle = 23619, kTextRewards = 27909, kTextBuffs = 28242;
constexpr Size kCardSize{280, 440};
// Places on a card are measured from its top left corner with y negative downwards, so the middle
// is at (140, -220).
constexpr Point kMiddle{kCardSize.width / 2, -kCardSize.height / 2};
const char* const kStatePictures[] = {"not_refresh_font.qelp", "yisuaxin_font.qelp", "yijibai_font.qelp"};

}

// One boss as the message gives it, without the name. It lives only while its card is being built.
struct MultiServerBossLayer::Boss {
	int id = 0;
	size_t state = 0; // to come, there, killed
	std::string text;
	int rewards[3] = {};
	std::vector<int> buffs;
};

MultiServerBossLayer* MultiServerBossLayer::create() { return Create<MultiServerBossLayer>(); }

bool MultiServerBossLayer::init() {
	static const Button<MultiServerBossLayer> kButtons[] = {
		{kJoin, &MultiServerBossLayer::Join},
		{kClose, &MultiServerBossLayer::CloseWindow},
	};
	SetClickingButtons("touchLayerMenu", kButtons, kClose);
	WindowLook look;
	look.tag = kRootTag;
	if (!InitWindow("ccb/basicLayer.ccbi", look)) return false;
	text_title->setText(Str(kTextTitle));
	text_title->setFontSize(Style::kTitleSize);
	text_title->setColor(Style::kText);
	AddPanel(Root(), "bg_r.qelp", {850, 450}, {475, 330, Anchor::kCentre, 10});
	// Three cards of 280 fill the width of 840 exactly.
	m_grid = Put(this, ObjGridScrollView::spriteWithData({840, 440}, kBosses), {calPosToUIByOffset({55, 550}), Anchor::kTopLeft, 1, kGridTag});
	FollowPriority(m_grid);
	// The menu's name and the tag are those registered above, which is how a tap on this added
	// button reaches Join.
	if (MenuItem* join = AddButton(m_layerMenu, "touchLayerMenu", kJoin, "uis_btn_y1_sel.qelp", {470, 60}, 100)) AddPicture(join, "goto_adventure_font.qelp", Middle(join));
	return true;
}

void MultiServerBossLayer::LoadBossList(qov_Stream& body) {
	m_grid->ClearAll();
	// The message gives no count of bosses, so exactly three are read.
	for (int index = 0; index < kBosses; ++index) {
		Boss boss;
		boss.id = int(body.ReadUInt());
		body.ReadString(); // its name is a picture
		// Held unsigned, so that the single comparison in CreateBossCell is enough to check the
		// range.
		boss.state = body.ReadUInt();
		boss.text = body.ReadString();
		for (int& reward : boss.rewards) reward = int(body.ReadUInt());
		ReadList(body, body.ReadByte(), [&](int) { boss.buffs.push_back(body.ReadWord()); });
		m_grid->addCell(CreateBossCell(index, boss));
	}
}

ObjScrollCell* MultiServerBossLayer::CreateBossCell(int index, const Boss& boss) {
	ObjScrollCell* card = ObjScrollCell::spriteWithSize(kCardSize);
	AddPicture(card, Format("ms_boss_bg_%d.qelp", index + 1), kMiddle);
	AddPicture(card, Format("monsterName%d.qelp", boss.id), {kMiddle.x, -25});
	AddPicture(card, Format("MonsterBody/MonsterBody%d.qelp", boss.id), kMiddle + Point{0, 80})->setScale(0.65f);
	AddLabel(card, boss.text, kMiddle - Point{0, 65});
	AddPicture(card, "text_tips.qelp", kMiddle - Point{0, 100});
	AddLabel(card, Str(kTextRewards), kMiddle - Point{0, 100});
	// States 0 to 2 each have a picture; any other value leaves the card without one.
	if (boss.state < std::size(kStatePictures)) AddPicture(card, kStatePictures[boss.state], {60, -100})->setRotation(-45);

	RewardLook look;
	look.leastCount = 1; // no counts come with them
	look.popupPlace = {243, 30};
	look.frame = "huangse_kung.qelp";
	// The three icons stand 85 apart, at x 60, 145 and 230.
	for (size_t i = 0; i < std::size(boss.rewards); ++i) AddReward(card, {boss.rewards[i]}, {60 + 85 * float(i), -380, Anchor::kCentre, 101}, priority() - 2, look);
	if (!boss.buffs.empty()) AddBuffs(card, boss.buffs);
	return card;
}

void MultiServerBossLayer::AddBuffs(Node* card, const std::vector<int>& buffs) {
	const TextLook look{Style::kTextSize, Style::kWhite};
	Node* frame = AddPicture(card, "ShenJieBossBuf/shenjieboss_buff_dikuang.qelp", {kMiddle + Point{0, 30}, Anchor::kCentre, 100});
	AddLabel(frame, Str(kTextBuffs), {20, frame->size().height - 20, Anchor::kLeft}, look);
	float x = 80;
	for (int buff : buffs) {
		// The button belongs to the card but the name to the frame, so their places are measured
		// from different origins. The first buff has its button at x 86 on the card and its name
		// at x 80 in the frame; the second has both 105 further on.
		AddIdButton(card, Format("ShenJieBossBuf/shenjieboss_buff_%d.qelp", buff), {x + 6, kMiddle.y + 30, Anchor::kCentre, 101}, priority() - 2, {this, &MultiServerBossLayer::onClickBuffBtn}, buff);
		AddLabel(frame, DataConsts::GetInstance()->GetBuffInfoById(buff).name, {x, 20}, look);
		x += 105;
	}
}

// One handler serves all buff buttons, since each hands back the id it was made with. The dialog
// is filled before it is shown.
void MultiServerBossLayer::onClickBuffBtn(int buff) {
	ItemInfoDialog* info = ItemInfoDialog::create();
	if (!info) return;
	info->LoadBuff(buff);
	ShowPopup(this, info, {320, 160});
}

// Only sends the request; it neither closes the window nor changes the cards.
void MultiServerBossLayer::Join() { MsgDealMgr::QueryJoinMsBoss(); }
