/*
 * Shows one of three views, chosen from the store: a pupil with his master, a player who may look
 * for a master, or a master with his places for pupils. UpdateLayerInfo picks the view and fills
 * it, while tasks are asked for separately and enter through LoadTaskList. ShowStage keeps the
 * side and stage that later decide which places are locked, what the stage window marks and
 * whether graduation is allowed. Buttons send requests and leave the store alone, so the page
 * changes when it is next told to update.
 */
#include "gameUI/social/master/ShituPage.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Figures.h"
#include "control/kit/Marks.h"
#include "control/kit/PlayerMenu.h"
#include "control/kit/PlayerRow.h"
#include "control/text/PlainText.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "gameUI/social/master/ShiTuJinduanZhilian.h"
#include "gameUI/social/master/ShiTuLevelLayer.h"
#include "gameUI/social/master/ShiTuLiLian.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "net/hero/Titles.h"
#include "net/social/Masters.h"
#include "net/world/Players.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kViewMaster = 100,
	kTitle = 101,
	kLeave = 102,
	kGraduate = 103,
	kStages = 200
};
// In the master's panel.
enum {
	kNameTag = 1,
	kLevelTag = 3,
	kStageTag = 4,
	kFigureTag = 10
};
enum {
	kTextNotOpen = 13200,
	kTextPlaceLocked = 20808, // and the stage
	kTextAskToPart = 20810, // name, relation
	kTextTooYoung = 20811,
	kTextStageTooLow = 20812,
	kTextAskToGraduate = 20813,
	kTextMyMaster = 26488,
	kTextMyTasks = 26489,
	kTextFindMaster = 26490,
	kTextMyPupils = 26491,
	kTextTheirTasks = 26492,
	kTextDismiss = 26494,
	kTextMasterLevel = 26507,
	kTextMasterStage = 26508,
	kTextMaster = 26509,
	kTextPupil = 26510
};
enum {
	kTrialTask = 2,
	kBondTask = 5
};
constexpr int kFirstPupilLevel = 28, kGraduationLevel = 40;
constexpr int kGraduationStage = 2;
constexpr int kPlaces = 3;
constexpr int kPopupZ = 10, kQuestionPriority = -150;
constexpr Size kRowSize{335, 95};
constexpr Color kStageColor = Style::kDarkGreen;

// The question gets -150, lower than the page's -131 and the panels' -140. AskAbout can give null,
// and then there is nothing to set. A player id passed here is what Dismiss gets back through
// PlayerOf.
void AskSurely(const std::string& text, const Callback<Node*>& ok, int player = 0) {
	if (DialogOKCancel* question = AskAbout(player, text, ok)) question->setPriority(kQuestionPriority);
}

// All panels share one tag, so a new one takes the place of the last. A null panel is passed on as
// well.
void ShowPanel(ShituPage* page, LayerEx* panel) {
	if (panel) panel->setCoversBelow(true);
	ReplaceChild(page, panel, kPopupZ, ShituPage::kPopupTag);
}

// Without a pupil the row is an empty frame, with a lock if the place is locked. With a pupil
// isLocked has no effect.
ObjScrollCell* createPupilCell(const FriendsData* pupil, bool isLocked) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	AddPanel(row, "email_fromname_back.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
	const Spot head{45, -kRowSize.height / 2, Anchor::kCentre, 10};
	if (!pupil) {
		Node* frame = AddPicture(row, "wupingkuang.qelp", head);
		if (isLocked) AddPicture(frame, "objectFrame_lock.qelp", Middle(frame));
		return row;
	}
	Node* frame = AddPortrait(row, pupil->prof, pupil->sex, head);
	AddLabel(frame, pupil->name, {96, 69, Anchor::kTopLeft});
	const Label* level = AddLabel(frame, Str(kTextLevel, pupil->level), {96, 25, Anchor::kTopLeft});
	// The level's width varies with its digits, so the stage name is placed 5 after its end.
	AddLabel(frame, StageName(Side::Apprentice, pupil->optVal), {96 + level->size().width + 5, 25, Anchor::kTopLeft}, {Style::kTextSize, kStageColor});
	ShowDot(row, pupil->msgUread, {325, -17.5f, Anchor::kCentre, 10, kMarkTag});
	return row;
}

}

ShituPage* ShituPage::create() { return Create<ShituPage>(); }

bool ShituPage::init() {
	static const Button<ShituPage> kButtons[] = {
		{kViewMaster, &ShituPage::ViewMaster},
		{kTitle, &ShituPage::SwitchTitle},
		{kLeave, &ShituPage::AskToLeave},
		{kGraduate, &ShituPage::AskToGraduate},
		{kStages, &ShituPage::ShowStages},
	};
	SetButtons("TouchShifuMenu", kButtons);
	if (!InitWindow("ccb/shejiao_shitu.ccbi", {-131, false})) return false;
	m_pupilList = AddList(lintLab1, kPupilsTag);
	m_pupilList->setCallBack({this, &ShituPage::OnSelPupil});
	m_pupilList->setSelEffectFile("email_fromname_back_sel.qelp");
	m_taskList = AddList(linstLab2, kTasksTag);
	for (Sprite* bar : std::initializer_list<Sprite*>{expBarBack, expBar}) bar->setAnchor(Anchor::kLeft);
	return true;
}

ObjScrollView* ShituPage::AddList(const Node* area, int tag) {
	ObjScrollView* list = Put(Root(), ObjScrollView::spriteWithSize(area->size()), {area->position(), Anchor::kTopLeft, 1, tag});
	list->setFlashSelEffect(false);
	FollowPriority(list);
	return list;
}

// ---- What is shown

void ShituPage::UpdateLayerInfo() {
	const HeroData& me = MyHero();
	const FriendsData& master = Social().master;
	// A player whose master is himself counts as a master. With no master at all, levels 28 to 39
	// seek one, and those below 28 or from 40 up get the master's view.
	const bool isPupil = master.id != 0 && master.id != me.id;
	const bool seeksMaster = master.id == 0 && me.level >= kFirstPupilLevel && me.level < kGraduationLevel;
	const bool isMaster = !isPupil && !seeksMaster;

	m_pupilList->ClearAll();
	m_taskList->ClearAll();
	// A copy, so that a row number still means the same pupil if the store changes before the next
	// update.
	m_pupils = Social().m_TeachAndStuData;
	TishiNode->setVisible(master.id == 0);
	ShifuNode->setVisible(isPupil);
	m_pupilList->setVisible(isMaster);
	ShowAll({titleLab[1], lvMenu, expBarBack, expBar}, !seeksMaster);
	titleLab[0]->setVisible(true);
	titleLab[0]->setText(Str(isMaster ? kTextMyPupils : kTextMyMaster));
	titleLab[1]->setText(Str(isMaster ? kTextTheirTasks : kTextMyTasks));
	descLab->setText(seeksMaster ? Str(kTextFindMaster) : "");

	if (isMaster) {
		// Must come before LoadPupilData, which compares the places with the m_stage set here.
		ShowStage(Side::Master, master);
		return LoadPupilData();
	}
	// The player's own progress is kept in the same store list as a master's pupils. A seeker may
	// not be in it, so an empty record stands in.
	const FriendsData* own = FindApprentice(me.id);
	ShowStage(Side::Apprentice, own ? *own : FriendsData());
	if (!isPupil) return;
	ShowMaster(master);
	MsgDealMgr::QueryDealShitu(ShiTuOp::kTasks, me.id);
}

// Also records m_side and m_stage, which OnSelPupil, ShowStages and AskToGraduate read later.
void ShituPage::ShowStage(Side side, const FriendsData& who) {
	m_side = side;
	m_stage = who.optVal;
	const std::string picture = StagePicture(side, m_stage);
	SetButtonPicture(Item(kStages), picture);
	// A stage outside the tables has no picture, so its button is hidden.
	Item(kStages)->setVisible(!picture.empty());

	const int look = side == Side::Master ? 1 : 2;
	expBarBack->setPicture(Format("huodong_shitu_Exbg%d.qelp", look));
	expBar->setPicture(Format("huodong_shitu_Exf%d.qelp", look));
	CutBar(expBar, Ratio(who.CurExp, who.MaxExp));
	// The text is a child of the bar but is centred by the back's width, so its place does not
	// depend on how far the bar is cut.
	AddLabel(expBar, Format("%d/%d", who.CurExp, who.MaxExp), {expBarBack->size().width / 2, Middle(expBar).y, Anchor::kCentre, 1, 0});
}

void ShituPage::ShowMaster(const FriendsData& master) {
	// Lit from level 40, but this is only its look: AskToGraduate tests the level again when it is
	// pressed.
	LightSmallButton(Item(kGraduate), MyHero().level >= kGraduationLevel);
	UpdateHideNameState(MyHero().showMasterName == 1);
	const std::pair<int, std::string> lines[] = {
		{kNameTag, master.name},
		{kLevelTag, Str(kTextMasterLevel, master.level)},
		{kStageTag, Str(kTextMasterStage, StageName(Side::Master, master.optVal))},
	};
	for (const auto& [tag, text] : lines)
		if (auto* label = FindChild<Label>(ShifuNode, tag)) label->setText(text);

	// The figure is made from the few fields that a friend's record has, and the rest of HeroData
	// keeps its defaults.
	HeroData figure;
	figure.id = master.id;
	figure.name = master.name;
	figure.sex = master.sex;
	figure.professional = master.prof;
	if (const Node* name = ShifuNode->childByTag(kNameTag)) ShowHeroFigure(ShifuNode, figure, {name->position() + Point{0, 100}, Anchor::kBottomLeft, 10, kFigureTag});
}

// There are three rows however many pupils there are. At stage 0 only place 0 is open, and each
// stage opens one more.
void ShituPage::LoadPupilData() {
	for (int place = 0; place < kPlaces; ++place) {
		const FriendsData* pupil = size_t(place) < m_pupils.size() ? &m_pupils[size_t(place)] : nullptr;
		ObjScrollCell* row = createPupilCell(pupil, place > m_stage);
		if (pupil) AddIdButton(row, "mail_show_heroinfo_button.qelp", {310, -47.5f, Anchor::kCentre, 10}, priority() - 2, {this, &ShituPage::onCheckPupilInfo}, pupil->id);
		m_pupilList->addCell(row);
	}
	// Selecting the first row also asks for that pupil's tasks, so the task list need not wait for
	// a press.
	if (!m_pupils.empty()) OnSelPupil(0);
}

void ShituPage::LoadTaskList(const std::vector<HelpInfo>& tasks, int playerId) {
	m_taskList->ClearAll();
	// Null if the tasks belong to someone who is not in the store's list; the rows are then made
	// without a dot.
	const FriendsData* pupil = FindApprentice(playerId);
	for (const HelpInfo& task : tasks) {
		ShituTaskCell* cell = ShituTaskCell::AddTo(m_taskList, priority() - 1, {this, &ShituPage::DealTaskCellCallBack});
		if (!cell) return;
		cell->LoadData(task, playerId);
		// An id of 0 wraps round to a huge number, which the size test on the next line turns
		// down.
		const size_t kind = size_t(task.id - 1);
		ShowDot(cell->parent(), pupil && kind < pupil->isShow.size() && pupil->isShow[kind] == 1, {474, -31, Anchor::kCentre, 10, kMarkTag});
	}
}

void ShituPage::UpdateHideNameState(bool isShown) { SetButtonPicture(Item(kTitle), isShown ? "bangpai_showNameF.qelp" : "bangpai_showNameT.qelp"); }

// ---- Rows and buttons

void ShituPage::OnSelPupil(int row) {
	// The locked test comes first, so a locked place gives a tip while an open, empty one does
	// nothing. The tip's text goes with the stage: 20808 at stage 0, 20809 at stage 1.
	if (row > m_stage) return Tip(kTextPlaceLocked + m_stage);
	if (size_t(row) >= m_pupils.size()) return;
	m_pupilList->selCell(row, true);
	MsgDealMgr::QueryDealShitu(ShiTuOp::kTasks, m_pupils[size_t(row)].id);
}

// The pupil is looked up by id in the page's copy, and the menu gets a record with just his id and
// name.
void ShituPage::onCheckPupilInfo(int playerId) {
	const FriendsData* pupil = FindPtrBy(&FriendsData::id, playerId, m_pupils);
	if (!pupil) return;
	HeroData player;
	player.id = pupil->id;
	player.name = pupil->name;
	ShowPlayerMenu(this, player, {{kTextViewPlayer, Players::View}, {kTextDismiss, {this, &ShituPage::AskToDismiss}}}, {375, 50});
}

// The panel is put up before its request goes out, so that it is there when the reply comes. Kinds
// 1, 3 and 4 only give a tip, and others are ignored.
void ShituPage::DealTaskCellCallBack(int kind, int playerId) {
	if (kind == kTrialTask) {
		ShowPanel(this, ShiTuLiLian::create());
		MsgDealMgr::QueryDealShitu(ShiTuOp::kTrial, playerId);
	} else if (kind == kBondTask) {
		ShowPanel(this, ShiTuJinduanZhilian::create());
		MsgDealMgr::QueryDealShitu(ShiTuOp::kBond, playerId);
	} else if (kind >= 1 && kind < kBondTask) {
		Tip(kTextNotOpen);
	}
}

void ShituPage::ViewMaster() { MsgDealMgr::QueryOtherPlayerInfo(Social().master.id, PlayerView::kWindow, 0); }

// Both requests carry the same new state, the reverse of the stored one. The button's picture
// waits for UpdateHideNameState.
void ShituPage::SwitchTitle() {
	const bool shows = MyHero().showMasterName == 0;
	MsgDealMgr::QueryHideMasterName(shows);
	MsgDealMgr::DealHeroTitleShow(HeroTitle::kMaster, shows);
}

void ShituPage::ShowStages() {
	ShiTuLevelLayer* stages = ShiTuLevelLayer::create();
	if (stages) stages->SelShituNode(m_side, m_stage);
	ShowPanel(this, stages);
}

// ---- Parting

void ShituPage::AskToDismiss(const HeroData& pupil) { AskSurely(Str(kTextAskToPart, PlainText(pupil.name), Str(kTextPupil)), {this, &ShituPage::Dismiss}, pupil.id); }
void ShituPage::AskToLeave() { AskSurely(Str(kTextAskToPart, PlainText(Social().master.name), Str(kTextMaster)), {this, &ShituPage::Leave}); }

// The level is tested before the stage. At level 40, stage 1 gives a tip, stage 2 asks first and
// stage 3 sends the request at once; at level 39 each of them gives the first tip.
void ShituPage::AskToGraduate() {
	if (MyHero().level < kGraduationLevel) return Tip(kTextTooYoung);
	if (m_stage < kGraduationStage) return Tip(kTextStageTooLow);
	if (m_stage > kGraduationStage) return Graduate(); // nothing more is to be earned
	AskSurely(Str(kTextAskToGraduate), {this, &ShituPage::Graduate});
}

void ShituPage::Dismiss(Node* question) { MsgDealMgr::QueryDealShitu(ShiTuOp::kDismiss, PlayerOf(question)); }
void ShituPage::Leave() { MsgDealMgr::QueryDealShitu(ShiTuOp::kLeave, 0); }
void ShituPage::Graduate() { MsgDealMgr::QueryDealShitu(ShiTuOp::kGraduate, 0); }
