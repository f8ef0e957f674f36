/*
 * Plays a story's talk between two bars that slide in and out. LoadData queues lines as they come,
 * and UpdateINF draws the front one. A tap drops that line and draws the next; if none is left, it
 * asks the server and starts a timer that removes the layer unless a line arrives. Passing the
 * line flagged as last also sends a request, then slides the bars out, after which AnimatePlayEnd
 * removes the layer. m_isAnimating holds back drawing while the bars move, and m_isOpen tells
 * AnimatePlayEnd which of the two slides has ended.
 */
#include "gameUI/main/talk/PlotChatLayer.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/text/RichText.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/main/NpcTalk.h"
#include "world/map/GameMap.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kPriority = -148, kBarZ = 1, kLineZ = 2;
constexpr float kTopBarHeight = 110, kBottomBarHeight = 160, kTopBarGone = 720;
constexpr float kSlide = 0.5f, kPatience = 3; // for the server's next line
constexpr int kFontSize = 22, kLineGap = 8;
constexpr Color kTextColor = Style::kCream, kOthersName{0, 216, 255}, kOwnName = Style::kOchre;

constexpr int kPlayer = 1; // a portrait's kind
constexpr struct Speaker {
	int kind;
	const char* portrait;
	Color name;
	float textX, textWidth;
} kSpeakers[] = {
	{0, "npchead/npchead%d.qelp", kOthersName, 350, 544},
	{kPlayer, nullptr, kOwnName, -905, 544}, // from the right edge
	{2, "MonsterBody/Monsterbody%d.qelp", kOthersName, 350, 544},
	{3, "UI/HorseBody%d.qelp", kOthersName, 350, 544},
	{9, nullptr, kOthersName, 0, 570},
};
constexpr Speaker kUnknownSpeaker{-1, nullptr, Style::kWhite, 0, 570};

// A kind that isn't in the table still gets a usable speaker: no portrait, a white name and a text
// column of its own.
const Speaker& SpeakerOf(int kind) {
	for (const Speaker& speaker : kSpeakers)
		if (speaker.kind == kind) return speaker;
	return kUnknownSpeaker;
}

}

PlotChatLayer* PlotChatLayer::create() { return Create<PlotChatLayer>(); }

bool PlotChatLayer::init() {
	if (!LayerEx::init()) return false;
	setPriority(kPriority);
	setTouchEnabled(true);
	const float width = std::max(size().width, Style::kDesignWidth), height = std::max(size().height, Style::kDesignHeight);
	setContentSize({width, height});

	AddPanel(this, "UI/BlackBkg.qelp", size(), {0, 0, Anchor::kBottomLeft});
	// Both bars start just outside the layer. The top one hangs from its upper edge, so at height
	// + 110 its lower edge touches the top of the layer, and sliding to height brings it fully in.
	Node* top = AddPanel(this, "UI/BlackBkg_top.qelp", {width, kTopBarHeight}, {0, height + kTopBarHeight, Anchor::kTopLeft, kBarZ, kTopBar});
	AddPicture(top, "UI/Plot_hua.qelp", {width / 2, 0, {0.5f, 0}});
	AddPanel(top, "UI/Plot_xian.qelp", {width, 1}, {0, 0, Anchor::kBottomLeft});
	AddPanel(this, "UI/BlackBkg_bottom.qelp", {width, kBottomBarHeight}, {0, -kBottomBarHeight, Anchor::kBottomLeft, kBarZ, kBottomBar});
	Slide(height, 0);

	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && MyHero().ConvoyState == HeroData::kMineEscort && MyEscort().IsMineWaiting) menu->ChangeConvoyBtnState(nullptr);
	return true;
}

// Plot mode is ended here and not where the layer is closed, so it ends both after the last line
// and when the wait for the server runs out.
void PlotChatLayer::exit() {
	LayerEx::exit();
	if (GameLayer* layer = GameLayer::Current(); layer && layer->m_plotMode) layer->SetPlotMode(false);
}

// ---- The bars

void PlotChatLayer::Slide(float topBarY, float bottomBarY) {
	m_isAnimating = true;
	Node *top = ChildIn(this, kTopBar), *bottom = ChildIn(this, kBottomBar);
	// Stopping the old actions also drops a pending AnimatePlayEnd, so a closing slide that starts
	// during the opening one gets a single call at its own end.
	top->stopAllActions();
	bottom->stopAllActions();
	top->runAction(action::moveTo(kSlide, {0, topBarY}));
	// Only the bottom bar carries the callback. Both slides take the same time, so its end stands
	// for both.
	bottom->runAction(action::sequence({action::moveTo(kSlide, {0, bottomBarY}), action::call(this, &PlotChatLayer::AnimatePlayEnd)}));
}

void PlotChatLayer::AnimatePlayEnd() {
	if (!m_isOpen) return removeFromParent();
	m_isAnimating = false;
	if (m_lines.empty()) return;
	UpdateINF();
	Node* mark = AddPicture(this, "UI/PlotContinue.qelp", {size().width - 100, 565, Anchor::kCentre, kLineZ + 1, kContinueMark});
	mark->runAction(action::repeatForever(action::sequence({action::fadeTo(1, 50), action::fadeTo(1, 255)})));
}

// ---- Lines

void PlotChatLayer::LoadData(const NpcChatData& line) {
	// A line has come, so the layer must no longer remove itself. This also lets taps through
	// again, since ClickToNext ignores them while the timer runs.
	unschedule(&PlotChatLayer::GiveUp);
	m_lines.push_back(line);
	UpdateINF();
}

void PlotChatLayer::UpdateINF() {
	// A line that comes during the opening slide waits in the queue until AnimatePlayEnd draws it.
	// Past this check the queue must not be empty, which each caller sees to.
	if (m_isAnimating) return;
	const NpcChatData& line = m_lines.front();
	const Speaker& speaker = SpeakerOf(line.portraitKind);
	const bool isPlayer = speaker.kind == kPlayer;
	const float right = director().windowSize().width;

	if (isPlayer) {
		const std::string picture = HeroPicture(MyHero().professional, MyHero().sex, HeroCut::kBust);
		AddPicture(this, picture, {right, 50, Anchor::kBottomRight, kLineZ, kPortrait})->setScale(0.8f);
	} else {
		Put(this, speaker.portrait ? Sprite::create(Format(speaker.portrait, line.portraitId)) : nullptr, {0, 50, Anchor::kBottomLeft, kLineZ, kPortrait});
	}

	Node* plate = AddPicture(this, "UI/Plot_huawen.qelp", {isPlayer ? right - 170 : 170, 25, Anchor::kCentre, kLineZ, kNamePlate});
	Put(plate, CEffectStrokeLabel::create(line.npcName, GetGlobalFontName(), kFontSize, 0, speaker.name, Style::kBlack), {Middle(plate), Anchor::kCentre, 0, kName});

	RichTextStyle style{speaker.textWidth, kFontSize, kTextColor};
	style.lineGap = kLineGap;
	// The player's column counts from the right edge: in a window 1280 wide it starts at 1280 -
	// 905 = 375 and ends at 919.
	ReplaceText(this, line.chatText, style, {speaker.textX + (isPlayer ? right : 0), 150}, kLineZ, kText);
}

bool PlotChatLayer::touchBegan(const Touch&) {
	ClickToNext();
	return true;
}

void PlotChatLayer::ClickToNext() {
	if (isScheduled(&PlotChatLayer::GiveUp)) return; // the next line is asked for already, and its wait has an end
	// The flag has to be read before the pop, which destroys the line.
	const bool wasLast = !m_lines.empty() && m_lines.front().lineFlag == kLastLine;
	if (!m_lines.empty()) m_lines.pop_front();
	if (!wasLast && !m_lines.empty()) return UpdateINF();
	RequestChatData();
	if (!wasLast) return;
	// From here on AnimatePlayEnd removes the layer. The slide takes half a second, well before
	// the timer just started would do it.
	m_isOpen = false;
	for (Tag tag : {kPortrait, kText, kNamePlate, kContinueMark}) removeChildByTag(tag);
	Slide(kTopBarGone, -kBottomBarHeight);
}

void PlotChatLayer::RequestChatData() {
	MsgDealMgr::QueryNpcChatOption(0);
	scheduleOnce(&PlotChatLayer::GiveUp, kPatience);
}
