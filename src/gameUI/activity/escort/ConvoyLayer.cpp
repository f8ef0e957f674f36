/*
 * Shows the hero store's escort task, sends draws for a better beast and the request to set out.
 * setData reads how the start is to be confirmed, and Start then sends the request at once or
 * after a question. When the escort is agreed, the static setTask marks the hero as escorting,
 * sends him walking and closes the window. Draws are gated by escortDraw in the activity store,
 * not by the window.
 */
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Digits.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/records/Task.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/escort/ConvoyQualityDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/activity/Escort.h"
#include "shell/link/qov_Stream.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kDraw,
	kStart,
	kTick,
	kPickQuality
};
enum Text {
	kTextBestAlready = 19200,
	kTextFreeDraw = 19201,
	kTextBehindCost = 23855,
	kTextFirstQuality = 26202,
	kTextBeforeCost = 26216,
};
// init uses this to index m_mingchengLabel, which has five labels, so a longer kEscortBeasts needs
// more labels too.
constexpr int kQualities = int(std::size(kEscortBeasts));
constexpr Size kCardSize{166, 338};

// Cards stand 168 apart: quality 2 begins at 57 + 336 = 393.
Point CardCorner(int quality) { return {57 + 168 * float(quality), 167}; }
ConvoyData& Task() { return Heroes().yunShou; }
bool IsUnderWay() { return MyHero().ConvoyState != 0; }

void ShowInColor(Label* label, const std::string& text, int quality) {
	label->setColor(DataConsts::GetInstance()->GetPetQualityColor(quality));
	SetShadowedText(label, text);
}

std::string DrawText(const ConvoyData& task) {
	// The best quality has the last index, hence the - 1. During an escort the text speaks of the
	// draw's cost even then.
	if (task.Quality >= kQualities - 1 && !IsUnderWay()) return Str(kTextBestAlready);
	return task.RefreshNum < 1 ? Str(kTextFreeDraw) : Str(kTextBeforeCost) + std::to_string(task.RefreshNum) + Str(kTextBehindCost);
}

void WalkTo(int scene, int npc) {
	TaskTrackData target = AutoPathMgr::TalkTo(npc, scene);
	if (GameMap* map = FindWindow<GameMap>()) map->AutoPath(target, false);
}

}

ConvoyLayer* ConvoyLayer::create() { return Create<ConvoyLayer>(); }

bool ConvoyLayer::init() {
	// The second entry is a range: kDraw to kPickQuality all go to Press, which tells them apart.
	static const Button<ConvoyLayer> kButtons[] = {{kClose, &ConvoyLayer::CloseWindow}, {kDraw, kPickQuality, &ConvoyLayer::Press}};
	SetClickingButtons("touchhusongMenu", kButtons);
	if (!InitWindow("ccb/huodong_husongshenshou.ccbi")) return false;
	for (int quality = 0; quality < kQualities; ++quality) {
		const Point middle = CardCorner(quality) + Point{kCardSize.width / 2, kCardSize.height / 2};
		AddPicture(Root(), Format("Petchouqu/petname_%d.qelp", kEscortBeasts[quality]), {middle, Anchor::kCentre, 10})->setScale(0.4f);
		ShowInColor(m_mingchengLabel[quality], Str(kTextFirstQuality + quality), quality);
	}
	if (!IsUnderWay()) setMode(false);
	return true;
}

void ConvoyLayer::setMode(bool isUnderWay) { m_buttonSprite1->setPicture(isUnderWay ? "xunluqianwang_Font.qelp" : "kaishihusong_Font.qelp"); }

void ConvoyLayer::setData(qov_Stream& body) {
	m_startsUnasked = body.ReadByte() == 1;
	m_startQuestion = body.ReadString();
	UpdateINF();
}

void ConvoyLayer::UpdateINF() {
	const ConvoyData& task = Task();
	// Outside this range the frame is hidden and the name empty, and colour 0 is used so that no
	// unknown quality is looked up.
	const bool isKnown = task.Quality >= 0 && task.Quality < kQualities;
	m_xuanzheSprite->setVisible(isKnown);
	m_xuanzheSprite->setPosition(CardCorner(task.Quality));
	ShowInColor(m_Label1, isKnown ? Str(kTextFirstQuality + task.Quality) : "", isKnown ? task.Quality : 0);
	ShowDigits(m_Label2, uint32_t(task.Award));
	m_Label3->setText(Format("%d/%d", task.DoneNum, task.TotalNum));
	m_Label4->setText(DrawText(task));
}

// ---- Buttons

void ConvoyLayer::Press(int button) {
	switch (button) {
	case kDraw: return Draw();
	case kStart: return Start();
	// The tick has no field of its own: its visibility is the state that Draw reads.
	case kTick: return m_OKSprite->setVisible(!m_OKSprite->isVisible());
	case kPickQuality: return PickQuality();
	}
}

void ConvoyLayer::Draw() {
	// Since the wait is kept in the store, closing and reopening the window doesn't forget a draw
	// that is still due. Without the tick, 0 is sent as the wanted quality.
	if (ActivityStore().escortDraw.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryConvoyQuality(m_OKSprite->isVisible() ? m_wantedQuality : 0);
}

void ConvoyLayer::PickQuality() {
	ConvoyQualityDialog* picker = ConvoyQualityDialog::create();
	if (!picker) return;
	picker->setCallBack({this, &ConvoyLayer::SetWantedQuality});
	ShowPopup(this, picker, {510, 110});
}

void ConvoyLayer::SetWantedQuality(int index) {
	// The dialog counts from the second quality: index 3 becomes quality 4, and its colour name is
	// looked up under 5.
	m_wantedQuality = index + 1;
	ShowInColor(m_Label7, DataConsts::GetInstance()->GetColorNameByIndex(m_wantedQuality + 1), m_wantedQuality);
}

void ConvoyLayer::Start() {
	if (IsUnderWay()) return;
	if (m_startsUnasked) return Accept();
	if (DialogOKCancel* question = AskToo(m_startQuestion, 100, {this, &ConvoyLayer::Accept}, {})) question->ChangeButtonColor();
}

void ConvoyLayer::Accept() { MsgDealMgr::QueryConvoyTaskRecv(); }

// ---- Under way

void ConvoyLayer::setTask(int scene, int npc) {
	// Must be read before ConvoyState is set below, which would make it true in any case.
	const bool wasUnderWay = IsUnderWay();
	HeroData& me = MyHero();
	me.ConvoyState = HeroData::kBeastEscort;
	me.ConvoyFollow = Task();
	// The copied task may hold another target, so the one passed in is written over it.
	me.ConvoyFollow.TargetScene = scene;
	me.ConvoyFollow.TargetNpc = npc;
	if (ConvoyLayer* window = FindWindow<ConvoyLayer>()) window->setMode(true);
	MsgDealMgr::ShowEscort();
	// A repeated call only refreshes the hero's data; it starts no second walk and leaves the
	// window open.
	if (wasUnderWay) return;
	WalkTo(scene, npc);
	RemoveWindow<ConvoyLayer>();
}

void ConvoyLayer::setDescData() {
	// Comes first, because setTask may remove this window.
	UpdateINF();
	setTask(Task().TargetScene, Task().TargetNpc);
}

void ConvoyLayer::YunShouNextStep() { WalkTo(Task().TargetScene, Task().TargetNpc); }
