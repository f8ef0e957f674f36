/*
 * Runs the two tabs of a tracker and fills the team tab from the hero store. A change of the team
 * comes in through UpdateAll, which has each open tracker copy the members into m_teamList, sort
 * them and draw a row for each in that order, so a tapped row's number is also an index into that
 * list. The tap opens a popup with the options for that member, and the popup answers with an
 * index into the same options. The panel takes touches in one area at a time, that of the tab in
 * m_tab.
 */
#include "gameUI/main/tracker/TeamTracker.h"
#include "control/ScreenMgr.h"
#include "control/kit/Level.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/social/Team.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

constexpr int kTextAway = 27117;
constexpr Size kEmptyRow{256, 67};
constexpr float kAreaTop = 215, kAreaOfPlace = 90; // more than its row
constexpr Color kOwnColor{239, 186, 0}, kOthersColor = Style::kCyan;
constexpr int kPopupPriority = -133, kPopupZ = 100;

struct Option {
	int text;
	void (*choose)(int memberId);
};
constexpr Option kComeBack{27102, [](int) { MsgDealMgr::QueryBackTeam(); }};
constexpr Option kStepAway{27103, [](int) { MsgDealMgr::QueryAFKTeam(); }};
constexpr Option kRecall{27104, [](int) { MsgDealMgr::QueryCallBackTeam(); }};
constexpr Option kLeave{27105, [](int) { MsgDealMgr::QueryLeaveTeam(); }};
constexpr Option kMakeLeader{27106, MsgDealMgr::QueryTeamLeader};
constexpr Option kExpel{27107, MsgDealMgr::QueryExpelTeam};

// The place in the result is the number that the popup sends back, so the order here ties a text
// to its action. Another member gets options only if his TeamId is the player's own id; otherwise
// the list is empty and no popup opens.
std::vector<Option> OptionsFor(const HeroData& member) {
	if (member.id == MyHero().id) return {member.IsLeader() ? kRecall : (member.isAFK ? kComeBack : kStepAway), kLeave};
	if (member.TeamId == MyHero().id) return {kMakeLeader, kExpel};
	return {};
}

}

// Only the team list is made here. SetLayerType uses both lists without a check, so the caller has
// to add its own under kTaskListTag before a tab is chosen.
bool TeamTracker::InitTabs(Head head, int priority, const Look& look) {
	if (!InitPanel(head, priority, m_taskArea)) return false;
	m_look = look;
	AddList(kListHeight, kTeamListTag)->setSelEffectFile("UI/wanfakuangxuanzhe_new.qelp");
	return true;
}

ObjScrollView* TeamTracker::TeamList() const { return ChildIn<ObjScrollView>(this, kTeamListTag); }

// ---- Tabs

void TeamTracker::SelectTab(int tag) {
	// The gate is asked only for the team tab. A player it turns away lands on the tasks or, if
	// the look has showsLockedTeam, on the team tab without the TeamLayer window.
	const bool opensTeam = tag == kTeamTab && Passes(kTeamGate);
	SetLayerType(opensTeam || (tag == kTeamTab && m_look.showsLockedTeam) ? kTeam : kTasks);
	if (opensTeam) OpenWindow<TeamLayer>();
}

void TeamTracker::SetLayerType(int tab) {
	if (tab != kTasks && tab != kTeam) return;
	m_tab = Tab(tab);
	// The rows are rebuilt from the store at each choice of the tab, also when it is already
	// showing.
	if (tab == kTeam) UpdateTeamView(Heroes().GetMyTeam());
	TeamList()->setVisible(tab == kTeam);
	ChildIn(this, kTaskListTag)->setVisible(tab == kTasks);
	SetButtonPicture(PanelButton(kFirstTab), tab == kTasks ? m_look.shownTasks : m_look.coveredTasks);
	SetButtonPicture(PanelButton(kTeamTab), tab == kTeam ? "teamIcon_nor.qelp" : "teamIcon_sel.qelp");
	TakeTouchesOfTab();
}

// The top edge is held: a height of 100 at top 215 gives y 115. From kListHeight up, the height is
// cut to 228 and the given width gives way to kWidth.
Rect TeamTracker::AreaOfList(float top, float height, float width) {
	return height < kListHeight ? Rect(0, top - height, width, height) : Rect(0, top - kListHeight, kWidth, kListHeight);
}

// While the team tab is showing, the new area is only kept, and takes effect when the tasks come
// back.
void TeamTracker::SetTaskArea(Rect area) {
	m_taskArea = area;
	TakeTouchesOfTab();
}

void TeamTracker::TakeTouchesOfTab() { TakeTouchesIn(m_tab == kTasks ? m_taskArea : m_teamArea); }

// ---- The team

void TeamTracker::UpdateAll() {
	for (TeamTracker* tracker : std::initializer_list<TeamTracker*>{FindWindow<TaskTrackLayer>(), FindWindow<TaskTrackFactionLayer>()}) {
		if (!tracker) continue;
		// Read before the update refills m_teamList. It tells a tracker that has just lost its
		// team from one that had none and may stay on its team tab.
		const bool wasInTeam = !tracker->m_teamList.empty();
		tracker->UpdateTeamView(Heroes().GetMyTeam());
		if (wasInTeam && !Heroes().IsTeam() && tracker->m_tab == kTeam) tracker->SetLayerType(kTasks); // nobody is left to show
	}
}

void TeamTracker::UpdateTeamView(const std::vector<HeroData>& members) {
	const bool isInTeam = Heroes().IsTeam();
	m_teamList.clear();
	if (isInTeam) std::copy_if(members.begin(), members.end(), std::back_inserter(m_teamList), [](const HeroData& one) { return one.id != 0; });
	// Sorting has to come before the rows are added, since OnTeamViewCallBack looks a row up by
	// its number.
	Heroes().SortTeam(m_teamList);

	TeamList()->ClearAll();
	// The empty rows shown without a team stand for nobody, so taps on them get no callback.
	TeamList()->setCallBack(isInTeam ? Callback<int>(this, &TeamTracker::OnTeamViewCallBack) : nullptr);
	for (const HeroData& member : m_teamList) AddMember(member);
	for (int place = 0; !isInTeam && place < CHero::kTeamSize; ++place) AddRow(TeamList(), kEmptyRow, 1);
	// Two members give 2 * 90 = 180, an area from 215 down to 35; three give 270, which is over
	// 228, so the whole list takes touches.
	m_teamArea = AreaOfList(kAreaTop, isInTeam ? kAreaOfPlace * float(members.size()) : kListHeight);
	TakeTouchesOfTab();
}

void TeamTracker::AddMember(const HeroData& member) {
	Node* row = AddRow(TeamList(), {m_look.memberWidth, kEmptyRow.height}, 1);
	const float height = kEmptyRow.height - 1;
	// The ground hangs down from the row's y 0. This node sits 66 lower, so that the rest can be
	// placed upwards from the ground's bottom edge.
	Node* content = Put(row, Node::create(), {0, -height, Anchor::kBottomLeft});

	Node* head = AddPortrait(content, member.professional, member.sex, {40, height / 2});
	head->setScale(0.8f);
	if (member.isAFK) SetShadowedText(AddLabel(head, "", m_look.awayMark, {m_look.awaySize, Style::kRed}), Str(kTextAway));

	const TextLook look{Style::kSmallSize, member.id == MyHero().id ? kOwnColor : kOthersColor};
	AddLabel(content, m_look.namesServers ? NameWithServer(member) : member.name, {84, 45, Anchor::kLeft}, look);
	AddLabel(content, Format("LV.%d", member.level), {84, 15, Anchor::kLeft}, look);
	if (member.IsLeader()) AddPicture(content, "UI/duiwuButton.qelp", {200, 23});
}

void TeamTracker::OnTeamViewCallBack(int row) {
	if (row < 0 || row >= int(m_teamList.size())) return;
	const HeroData& member = m_teamList[size_t(row)];
	std::vector<std::string> texts;
	for (const Option& option : OptionsFor(member)) texts.push_back(Str(option.text));
	HeroInteractDialog* popup = texts.empty() || !parent() ? nullptr : HeroInteractDialog::create();
	if (!popup) return;
	popup->setPriority(kPopupPriority);
	popup->reLoadData(member);
	popup->InitShow(texts);
	popup->setCallBack({this, &TeamTracker::OptionCallBack});
	ScreenMgr::GetInstance()->ConvertNodePoint(popup, {250, 0});
	parent()->addChild(popup, kPopupZ);
}

// The member is the popup's own copy: the choice means what it said, whatever has become of the team.
void TeamTracker::OptionCallBack(int option, const HeroData& member) {
	const std::vector<Option> options = OptionsFor(member);
	// The options are worked out again from the popup's member, so the index fits its texts: for
	// the player's own row while away and not leader, 0 is kComeBack and 1 is kLeave.
	if (option >= 0 && option < int(options.size())) options[size_t(option)].choose(member.id);
}
