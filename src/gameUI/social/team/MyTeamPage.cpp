/*
 * Shows the player's team in three columns, each a list with the member in its first cell and his
 * pet in the second, above the buttons that run the team. UpdateLayer redraws everything from the
 * hero store, and the buttons and menus send requests to the server. Two things are kept from the
 * last drawing: m_shownIds tells whom a tap on a column means, and m_isInTeam tells whether the
 * button creates or leaves. m_target is the chosen goal, which reaches the server only with a
 * publishing request.
 */
#include "gameUI/social/team/MyTeamPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Popup.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/team/TeamInvitedLayer.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/social/Team.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

enum {
	kTextComeBack = 27102,
	kTextStepAway,
	kTextGather,
	kTextLeave,
	kTextMakeLeader,
	kTextExpel,
	kTextView = 27111,
	kTextAddFriend,
	kTextInvite = 27127,
	kTextLeaderHasNoPet,
	kTextMemberHasNoPet
};
enum {
	kLeaveCaptionTag = 1,
	kAwayCaptionTag,
	kPublishCaptionTag,
	kLevelsTag,
	kTargetMarkTag = 8,
	kLayoutTag = 222
};

// The leader stands in the middle.
constexpr struct {
	// A column's number is the member's position in the team, not his place on the screen: column
	// 0 stands at x 303, column 1 to its right at 514 and column 2 to its left at 91. The tags
	// belong to nodes of the layout that ShowColumn switches.
	Point at;
	int placeholderTag, groundTag;
} kPlaces[MyTeamPage::kColumns] = {{{303, 485}, 5, 302}, {{514, 485}, 6, 303}, {{91, 485}, 7, 301}};
constexpr float kMiddle = 103; // of a column

// A member with an id below 1 stands for a free place and gets the picture and text that invite
// someone.
ObjScrollCell* CreatePlayerCell(const HeroData& member) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({208, 285});
	if (member.id < 1) {
		AddPicture(cell, "dalanjiahao.qelp", {kMiddle, -142});
		AddLabel(cell, Str(kTextInvite), {kMiddle, -242});
		return cell;
	}
	ShowHeroFigure(cell, member, {kMiddle, -177});
	AddPicture(cell, "zhandouli_labelfont.qelp", {53, -205});
	ShowDigits(cell, member.zhanDouLi, Digits::kPower, {146, -205});
	AddPanel(cell, "bg_r.qelp", {170, 35}, {kMiddle, -245});
	AddLabel(cell, NameWithServer(member), {kMiddle, -245});
	return cell;
}

void AddPet(ObjScrollCell* cell, const PetData& pet) {
	static constexpr const char* kTypes[] = {"pet_wugong.qelp", "pet_fagong.qelp", "pet_fangyu.qelp", "pet_qixue.qelp", "pet_sudu.qelp"};
	constexpr int kStars = 3;
	Sprite* frame = AddPicture(cell, "wupingkuang.qelp", {62, -48});
	PutNode(frame, PetDataMgr::GetInstance()->CreatePetHead(pet.id, 0.9f, false, false), Middle(frame));
	// petType counts from 1, so type 1 takes kTypes[0]. Other values outside the table just get no
	// picture.
	if (pet.petType >= 1 && pet.petType <= int(std::size(kTypes))) AddPicture(frame, kTypes[pet.petType - 1], {0, frame->size().height - 14, Anchor::kCentre, 2});
	// Three stars are drawn in any case, grey from avoluteStar on: with 2, those at x 130 and 150
	// are bright and the one at 170 is grey.
	for (int star = 0; star < kStars; ++star)
		AddPicture(cell, star < pet.Property.avoluteStar ? "star.qelp" : "star_gray.qelp", {130 + 20 * float(star), -21})->setScale(0.6f);
	AddLabel(cell, Format("Lv%d", pet.Property.level), {148, -44}, {Style::kSmallSize});
	SetShadowedText(AddLabel(cell, "", {148, -69}, {Style::kSmallSize, DataConsts::GetInstance()->GetPetQualityColor(pet.Property.qualityStar - 1)}), pet.name);
}

ObjScrollCell* CreatePetCell(const HeroData& member) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({208, 100});
	// The first pet stands for all. An empty list and a first pet with an id below 1 both count as
	// having none.
	if (!member.VecFightPet.empty() && member.VecFightPet.front().id >= 1) {
		AddPet(cell, member.VecFightPet.front());
	} else {
		AddPicture(cell, "chongwuzhuazi.qelp", {106, -31});
		AddLabel(cell, Str(member.IsLeader() ? kTextLeaderHasNoPet : kTextMemberHasNoPet), {106, -69}, {Style::kSmallSize});
	}
	return cell;
}

}

MyTeamPage* MyTeamPage::create() { return Create<MyTeamPage>(); }
MyTeamPage::MyTeamPage() = default;
MyTeamPage::~MyTeamPage() = default;

bool MyTeamPage::init() {
	static const Button<MyTeamPage> kButtons[] = {
		{kFirstTarget, kFirstTarget + TeamTarget::kCount - 1, &MyTeamPage::ChooseTarget},
		{kCreateOrLeave, &MyTeamPage::CreateOrLeave},
		{kAwayOrBack, &MyTeamPage::AwayOrBack},
		{kPublish, &MyTeamPage::Publish},
	};
	// A list reports only the tapped row, so each column needs its own instance of TapRow to know
	// which one it was.
	static constexpr void (MyTeamPage::*kTaps[kColumns])(int) = {&MyTeamPage::TapRow<0>, &MyTeamPage::TapRow<1>, &MyTeamPage::TapRow<2>};
	SetButtons("ontouchMenu", kButtons);
	if (!InitWindow("ccb/wodeduiwu.ccbi", {-130, false, WindowLook::kNothing, true, kLayoutTag})) return false;
	adaptPosToUIByOffset(Root(), {48, 27});
	for (int column = 0; column < kColumns; ++column) {
		m_columns[column] = AddScrollList({207, 385}, kPlaces[column].at, 10);
		m_columns[column]->setCallBack({this, kTaps[column]});
	}
	// Draws what the store has now, so the page isn't blank until the answer to the request below.
	// The columns must exist by then.
	UpdateLayer();
	MsgDealMgr::QueryMyTeamInfo();
	return true;
}

// ---- What it shows

void MyTeamPage::UpdateLayer() {
	CHero& store = Heroes();
	const std::vector<HeroData>& team = store.GetMyTeam();
	// Without a team, or past its last member, a column gets nullptr and shows its placeholder. A
	// team of two fills columns 0 and 1.
	for (int column = 0; column < kColumns; ++column) ShowColumn(column, store.IsTeam() && column < int(team.size()) ? &team[size_t(column)] : nullptr);
	// A stored target of kCount or more is no choice from these buttons, so the one made on this
	// page stays.
	if (store.myHero.teamTarget < TeamTarget::kCount) m_target = store.myHero.teamTarget;
	ShowTarget();
	ShowButtons();
	if (std::exchange(m_isInTeam, store.IsTeam()) != store.IsTeam()) touches().noteChange(); // "leave" founds one now, or the other way round
}

void MyTeamPage::ShowColumn(int column, const HeroData* member) {
	ObjScrollView* list = m_columns[column];
	list->ClearAll();
	// The id is kept and not the pointer, because the store's team can change while this drawing
	// is on the screen.
	m_shownIds[column] = member ? member->id : 0;
	Child<Node>(kPlaces[column].placeholderTag)->setVisible(!member);
	Child<Node>(kPlaces[column].groundTag)->setVisible(member && member->id >= 1);
	if (!member) return;
	list->setSelEffectFile(member->id >= 1 ? "selectduiwukuang1.qelp" : "selectduiwukuang2.qelp");
	list->addCell(CreatePlayerCell(*member));
	list->addCell(CreatePetCell(*member));
}

void MyTeamPage::ShowTarget() {
	CHero& store = Heroes();
	Child<Node>(kTargetMarkTag)->setPosition(Item(kFirstTarget + m_target)->position());
	// Without a team the levels are those of target 0, whichever button is marked.
	Child<Label>(kLevelsTag)->setText(TeamTarget::Of(store.IsTeam() ? m_target : 0).Levels(store.GetTeamLeader().level));
}

void MyTeamPage::ShowButtons() {
	constexpr Point kAwayPlace{92, 37};
	CHero& store = Heroes();
	// A button's caption is a separate sprite of the layout, so both have to be shown and hidden
	// together.
	const auto show = [this](int button, int captionTag, bool isShown, const char* caption) {
		Item(button)->setVisible(isShown);
		Child<Sprite>(captionTag)->setVisible(isShown);
		Child<Sprite>(captionTag)->setPicture(caption);
	};
	show(kCreateOrLeave, kLeaveCaptionTag, true, store.IsTeam() ? "tuichuduiwuFont.qelp" : "chuangjianduiwuFont.qelp");
	show(kPublish, kPublishCaptionTag, store.IsLeader(), store.isTeamPublished ? "cancelpublishdiwu.qelp" : "publishduiwuFont.qelp");
	// Never visible together with the publish button: that one needs a leader, this one a member
	// who isn't.
	show(kAwayOrBack, kAwayCaptionTag, store.IsTeam() && !store.IsLeader(), store.myHero.isAFK ? "comebackteamFont.qelp" : "zanliduiwuFont.qelp");
	Item(kAwayOrBack)->setPosition(kAwayPlace);
	Child<Node>(kAwayCaptionTag)->setPosition(kAwayPlace);
}

// ---- Members

std::vector<PlayerAction> MyTeamPage::OptionsFor(const HeroData& member) {
	using namespace MsgDealMgr;
	const PlayerAction leave{kTextLeave, [](const HeroData&) { QueryLeaveTeam(); }};
	const PlayerAction gather{kTextGather, [](const HeroData&) { QueryCallBackTeam(); }};
	const PlayerAction comeBack{kTextComeBack, [](const HeroData&) { QueryBackTeam(); }};
	const PlayerAction stepAway{kTextStepAway, [](const HeroData&) { QueryAFKTeam(); }};
	const PlayerAction makeLeader{kTextMakeLeader, [](const HeroData& one) { QueryTeamLeader(one.id); }};
	const PlayerAction expel{kTextExpel, [](const HeroData& one) { QueryExpelTeam(one.id); }};
	const PlayerAction view{kTextView, Players::View}, addFriend{kTextAddFriend, Players::AddFriend};

	// The order of the tests matters: the player himself comes first, so he never gets the actions
	// meant for others. Being leader then adds the right to pass on the lead and to expel.
	if (member.id == MyHero().id && member.IsLeader()) return {gather, leave};
	if (member.id == MyHero().id) return {member.isAFK ? comeBack : stepAway, leave};
	if (Heroes().IsLeader()) return {view, makeLeader, addFriend, expel};
	return {view, addFriend};
}

void MyTeamPage::TapMember(int column) {
	const int id = m_shownIds[column];
	if (id != 0) {
		// Looked up again by id. If he has left the team since the drawing, the tap does nothing.
		if (const HeroData* member = FindPtrBy(&HeroData::id, id, Heroes().team)) ShowPlayerMenu(this, *member, OptionsFor(*member), {305, 50});
	} else if (TeamInvitedLayer* popup = TeamInvitedLayer::create()) {
		ShowPopup(this, popup);
		if (const GameMap* map = FindWindow<GameMap>()) popup->LoadData(map->getNearPlayer());
	}
}

// ---- Buttons

void MyTeamPage::ChooseTarget(int button) {
	const HeroData& me = MyHero();
	// A published team is withdrawn under its old target before another is chosen. The new one
	// isn't sent from here; it waits in m_target for Publish.
	if (me.teamTarget != HeroData::kNotPublished) MsgDealMgr::QueryPublishTeam(TeamOp::kWithdraw, me.teamTarget, me.id);
	// Button numbers start at kFirstTarget, so button 102 is target 2.
	m_target = button - kFirstTarget;
	ShowTarget();
}

// As it shows: the store may know more already.
void MyTeamPage::CreateOrLeave() {
	m_isInTeam ? MsgDealMgr::QueryLeaveTeam() : MsgDealMgr::QueryCreateTeam();
	UpdateLayer(); // the list that would show it needn't come
}

void MyTeamPage::AwayOrBack() {
	// The button is hidden from leaders, but the lead may have changed since ShowButtons ran. A
	// leader then calls the others back instead of stepping away.
	if (Heroes().IsLeader()) return MsgDealMgr::QueryCallBackTeam();
	MyHero().isAFK ? MsgDealMgr::QueryBackTeam() : MsgDealMgr::QueryAFKTeam();
}

// Goes by the same flag as the caption in ShowButtons, so one button both publishes and withdraws.
void MyTeamPage::Publish() { MsgDealMgr::QueryPublishTeam(Heroes().isTeamPublished ? TeamOp::kWithdraw : TeamOp::kPublish, m_target, MyHero().id); }
