/*
 * Lets the player pick a server and reach the pages for the account's security. LoadServers sorts
 * the account's servers into m_areas, whose order matches the rows of the area list; choosing an
 * area refills the server list, whose rows are built on demand from m_curArea and their index.
 * Entering goes through the login console, with either the selected row or the last server used.
 * The side buttons depend on the edition and channel, and on whether a phone and a real name are
 * registered.
 */
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/account/ModifyPasswordLayer.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/ServerChoice.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "engine/NineSlice.h"
#include "shell/UserConfig.h"
#include "shell/helpers/ObjectHelper.h"
#include <iterator>
#include <map>

using namespace engine;

namespace {

enum {
	kSwitchAccount = 100,
	kEnter = 101,
	kShare = 102,
	kPassword = 103,
	kPhone = 104,
	kRealName = 105
};
enum {
	kSwitchGround = 130, // nodes of the layout, behind these buttons
	kEnterGround = 140,
	kShareGround = 150
};
constexpr int kPageZ = 105, kAreaButton = 10;

constexpr Size kAreaSize{212, 75}, kAreaButtonSize{212, 68}, kServerSize{415, 95};
constexpr float kServerX = 14; // in its row
// Negative because a row's contents are placed downwards from its top: half of 95 gives -47.5.
constexpr float kMiddle = -kServerSize.height / 2; // of a server's row

enum {
	kTextTimes = 16434, // behind an area's number
	kTextQuiet = 16436,
	kTextFull = 16437,
	kTextOldArea = 16442,
	kTextNoServer = 16426,
	kTextNoHero = 27724,
	kTextRecommended = 27727,
	kTextBindPhone = 28189,
	kTextIsRealName = 28198,
	kTextNameRegistered = 28199,
	kTextRegisterName = 28200,
	kTextChangePhone = 28203,
	kTextPhoneNeedsName = 28206,
	kTextPasswordNeedsPhone = 28208
};

// How busy a server is.
const struct {
	// Indexed by a server's onlineState: 0 is quiet, 1 has a colour but no text, 2 is full.
	Color color;
	int text;
} kLoads[] = {{Style::kDarkGreen, kTextQuiet}, {Style::kOchre, 0}, {Style::kOrange, kTextFull}};

Label* AddText(Node* parent, const std::string& text, Color color, Point at, Point anchor, int z = 2) {
	return AddLabel(parent, text, {at, anchor, z}, {22, color});
}

}

LoginSelectServerLayer* LoginSelectServerLayer::create() { return Create<LoginSelectServerLayer>(); }

bool LoginSelectServerLayer::init() {
	static const Button<LoginSelectServerLayer> kButtons[] = {{kSwitchAccount, kRealName, &LoginSelectServerLayer::OnButton}};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/xuanzefuwuqi.ccbi", {-130, false})) return false;
	// Has to follow InitWindow, since it moves nodes of the layout.
	SpreadButtons();
	ChooseButtons();
	updateRealNameBtn();

	m_areaList = ObjScrollView::spriteWithSize({218, 430});
	m_areaList->setCallBack({this, &LoginSelectServerLayer::SelServerArea});
	adaptPosToUIByOffset(m_areaList, {154, 550});
	m_serverList = ObjScrollView::spriteWithSize({430, 430});
	m_serverList->setCallBack({this, &LoginSelectServerLayer::ServerRadioCallBack});
	// Set before LoadServers, which already adds rows that rely on it.
	m_serverList->setDelayCreator({this, &LoginSelectServerLayer::CreateServerCell});
	m_serverList->setStaySelEffect(true);
	m_serverList->setSelEffectFile("bg_4.qelp", true, {8, 8, 203, 78});
	m_serverList->setSelCellSize(kServerSize);
	adaptPosToUIByOffset(m_serverList, {362, 543});
	for (ObjScrollView* list : {m_areaList.get(), m_serverList.get()}) {
		addChild(list);
		FollowPriority(list, 2);
	}
	// Comes last because it selects the first area and so needs both lists ready.
	LoadServers();
	return true;
}

// ---- Areas: what is recommended, then the newest servers first

void LoginSelectServerLayer::LoadServers() {
	const std::vector<ServerInfo>& servers = MyAccount().servers;
	const UserConfig& config = *UserConfig::GetInstance();
	// The kept name decides whether there is a last server at all; the id is looked up only when
	// the name isn't empty.
	if (!config.GetLastSelServerName().empty()) {
		const int last = FindBy(&ServerInfo::serverId, config.GetLastSelServerId(), servers);
		if (last >= 0)
			m_lastServer = servers[size_t(last)];
		else
			ForgetLastServer();
	}

	std::vector<ServerInfo> recommended;
	// An id of -1 stands for no last server. A real one leads the recommended area, whatever its
	// state.
	if (m_lastServer.serverId != -1) recommended.push_back(m_lastServer);
	// The descending order puts the highest page first and page 0, the old area, last.
	std::map<int, std::vector<ServerInfo>, std::greater<int>> pages;
	for (const ServerInfo& server : servers) {
		// A recommended server is listed in its own page as well. With 7 as the last server, 7 and
		// 9 on page 2 with state 1, and 3 on page 0 with state 0, the areas are {7, 9}, {7, 9} and
		// {3}.
		pages[server.page].push_back(server);
		if (server.state > 0 && server.serverId != m_lastServer.serverId) recommended.push_back(server);
	}
	if (!recommended.empty()) {
		// Each caption is added together with its entry in m_areas, here and below, because
		// SelServerArea uses the row index for both.
		AddArea(Str(kTextRecommended));
		m_areas.push_back(std::move(recommended));
	}
	for (auto& [page, area] : pages) {
		AddArea(page == 0 ? Str(kTextOldArea) : Format("%d %s", page, Str(kTextTimes)));
		m_areas.push_back(std::move(area));
	}
	// Without any servers m_areas is empty, and this call returns at once.
	SelServerArea(0);
}

void LoginSelectServerLayer::AddArea(const std::string& caption) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kAreaSize);
	NineSlice* button = AddPanel(cell, "xzfw_uis_btn_y2_nor.qelp", kAreaButtonSize, {2, 0, Anchor::kTopLeft, 0, kAreaButton});
	AddText(button, caption, Style::kText, Middle(button), Anchor::kCentre);
	m_areaList->addCell(cell);
}

void LoginSelectServerLayer::SelServerArea(int area) {
	// A tap on the area already shown changes nothing, so the selected server stays selected.
	if (area == m_curArea || area >= int(m_areas.size())) return;
	m_curArea = area;
	// The old index would point at another server in the new area, and a first tap on that row
	// would enter it instead of selecting it.
	m_selCell = -1;
	for (int i = 0; i < m_areaList->GetCellNum(); ++i)
		ChildIn<NineSlice>(m_areaList->getCellByIndex(i), kAreaButton)->setPicture(i == area ? "xzfw_uis_btn_y2_sel.qelp" : "xzfw_uis_btn_y2_nor.qelp");
	m_serverList->ClearAll();
	// Only the number of rows is given here; CreateServerCell fills them. A row is 415 + 2 * 14 =
	// 443 wide, which leaves the margin on both sides.
	AddLazyRows(m_serverList, m_areas[size_t(area)].size(), {kServerSize.width + 2 * kServerX, kServerSize.height});
}

// ---- Servers

void LoginSelectServerLayer::CreateServerCell(ObjScrollCell* cell, int index) {
	cell->SetDelay(false);
	// The index counts within the current area, so m_curArea has to be set before rows are
	// requested.
	const ServerInfo& server = m_areas[size_t(m_curArea)][size_t(index)];
	AddPanel(cell, "bg_3.qelp", kServerSize, {kServerX, -1, Anchor::kTopLeft});
	// A state outside the table, such as -1 or 3, is drawn as the bare name in the normal text
	// colour.
	const bool isLoadKnown = server.onlineState >= 0 && server.onlineState < int(std::size(kLoads));
	// For an unknown state entry 0 merely gives the reference something to refer to; its colour
	// and text aren't used.
	const auto& load = kLoads[isLoadKnown ? server.onlineState : 0];
	AddText(cell, isLoadKnown && load.text ? server.name + Str(load.text) : server.name, isLoadKnown ? load.color : Style::kText, {30, kMiddle}, {0, 0.5f});

	// Heroes are matched by serverNum, not by serverId as the last server is. The result is an
	// index into heroes, or negative if the player has none there.
	const int hero = MyAccount().IsFindHero(server.serverNum);
	if (hero >= 0) {
		AddHero(cell, MyAccount().heroes[size_t(hero)]);
	} else {
		ObjectHelper::CreateSprite("ServerChoose/renwutianjia_tubiao.qelp", {0.5f, 0.5f}, {226, kMiddle}, cell, kNoTag, 2, true);
		AddText(cell, Str(kTextNoHero), Style::kText, {260, kMiddle}, {0, 0.5f});
	}
	if (isLoadKnown && server.state == kPreferredServer) ObjectHelper::CreateSprite("ServerChoose/xingfu_tubiao.qelp", {0.5f, 0.5f}, {45, -31}, cell, kNoTag, 4, true);
}

void LoginSelectServerLayer::AddHero(ObjScrollCell* cell, const ServerHeroInfo& hero) {
	AddText(cell, hero.heroName, Style::kText, {335, kMiddle}, {1, 0.5f});
	Sprite* frame = ObjectHelper::CreateSprite("xzfw_kuang.qelp", {0, 0.5f}, {340, kMiddle}, cell, kNoTag, 2, true);
	// Picture and level are children of the frame, so without it only the name is shown.
	if (!frame) return;
	ObjectHelper::CreateSprite(HeroPicture(hero.profession, hero.sex), {0, 0.5f}, {4, 39}, frame, kNoTag, 0, true);
	Label* level = AddText(frame, "", Style::kText, {25, 15}, {0.5f, 0.5f});
	level->setScale(0.8f);
	ShowLevelDigits(level, hero.level);
}

// The first tap selects a server, the second enters it.
void LoginSelectServerLayer::ServerRadioCallBack(int index) {
	if (index != m_selCell)
		m_selCell = index;
	else
		Enter(m_areas[size_t(m_curArea)][size_t(index)]);
}

void LoginSelectServerLayer::EnterGame() {
	// A selected row takes precedence over the last server, which is used only while nothing is
	// selected in the current area.
	if (m_selCell >= 0) return Enter(m_areas[size_t(m_curArea)][size_t(m_selCell)]);
	if (m_lastServer.serverId == -1) return Tip(kTextNoServer);
	// Goes straight to the console and not through Enter, so the first-login flag isn't touched.
	LoginMainLayer::Current()->EnterServer(m_lastServer);
}

void LoginSelectServerLayer::Enter(const ServerInfo& server) {
	// The flag changes only if the console accepts the server; for a closed one it stays as it
	// was.
	if (LoginMainLayer::Current()->EnterServer(server)) UserConfig::GetInstance()->SetIsFirstLogin("false", true);
}

// ---- Buttons

// On a wide screen they move out to its edges.
void LoginSelectServerLayer::SpreadButtons() {
	// The root's x is the free space beside the layout. At 80 the switch button moves 80 to the
	// left and the others 80 to the right; at 0 everything stays.
	const Point outwards{Root()->position().x, 0};
	for (Node* node : std::initializer_list<Node*>{Item(kSwitchAccount), Child<Node>(kSwitchGround)}) node->setPosition(node->position() - outwards);
	for (Node* node : std::initializer_list<Node*>{Item(kEnter), Item(kPassword), Item(kPhone), Item(kRealName), Child<Node>(kEnterGround), mSmxx, mBdsj, mXgmm}) node->setPosition(node->position() + outwards);
	for (Label* label : std::initializer_list<Label*>{m_pLabelRealName, m_pLabelBindPhone, m_pLabelModifyPassword}) {
		label->setPosition(label->position() + outwards);
		label->setVisible(false); // the pictures say it
	}
}

void LoginSelectServerLayer::ShowButton(int tag, bool shows) {
	Item(tag)->setVisible(shows);
	// The background or picture that belongs to a button is a separate node and would remain on
	// the screen if it weren't switched along with it.
	if (tag == kSwitchAccount) Child<Node>(kSwitchGround)->setVisible(shows);
	if (tag == kShare) Child<Node>(kShareGround)->setVisible(shows);
	if (tag == kPassword) mXgmm->setVisible(shows);
	if (tag == kPhone) mBdsj->setVisible(shows);
	if (tag == kRealName) mSmxx->setVisible(shows);
}

void LoginSelectServerLayer::ChooseButtons() {
	// The rules below run from general to special, and a later one overrides an earlier one. In an
	// edition that isn't official the password button is hidden first, shown again if
	// IsAccountFirst holds, and hidden for good on channel 5.
	const bool isOfficial = qov_Download::IsBrelmOfficial();
	if (!qov_Download::HasOwnAccounts()) ShowButton(kSwitchAccount, false);
	if (!isOfficial)
		for (int tag : {kShare, kRealName, kPassword}) ShowButton(tag, false);
	// May set the visibility of the phone button itself, so it runs before the channel rules that
	// have the last word on it.
	updateBindPhoneBtnState();
	if (qov_Download::IsChannel({3, 4, 6, 8})) ShowButton(kPhone, false);
	if (qov_Download::IsAccountFirst())
		for (int tag : {kPassword, kRealName}) ShowButton(tag, true);
	if (qov_Download::IsChannel({5, 11, 23, 28}))
		for (int tag : {kPassword, kPhone, kRealName}) ShowButton(tag, false);
}

void LoginSelectServerLayer::updateRealNameBtn() {
	const bool isRegistered = MyAccount().IsRealName == 1;
	mSmxx->setPicture(isRegistered ? "login_ysm.qelp" : "login_smxx.qelp");
	m_pLabelRealName->setText(Str(isRegistered ? kTextNameRegistered : kTextRegisterName));
}

void LoginSelectServerLayer::updateBindPhoneBtnState() {
	const bool isBound = MyAccount().IsBindPhone != 0;
	mBdsj->setPicture(isBound ? "login_xgsj.qelp" : "login_bdsj.qelp");
	m_pLabelBindPhone->setText(Str(isBound ? kTextChangePhone : kTextBindPhone));
	// Outside the official edition a bound phone can be changed on these four channels only. While
	// none is bound, the visibility is left alone.
	if (isBound && !qov_Download::IsBrelmOfficial()) ShowButton(kPhone, qov_Download::IsChannel({325, 335, 339, 340}));
}

void LoginSelectServerLayer::OnButton(int tag) {
	PlayClick();
	switch (tag) {
	case kSwitchAccount:
		// The heroes belong to the account being left; CreateServerCell would otherwise show them
		// beside the next one's servers.
		MyAccount().heroes.clear();
		LoginMainLayer::Current()->ConnectACLoginIfNeeded(false); // a game server was tried before
		return LoginMainLayer::Current()->SetCurrentLayer(LoginMainLayer::kInput);
	case kEnter: return EnterGame();
	case kShare:
		if (gameShareShowLayer* page = gameShareShowLayer::create(gameShareShowLayer::kServerChosen)) addChild(page, 100);
		break;
	case kPassword: return onClickModifyPasswordBtn();
	case kPhone: return onClickBindPhoneBtn();
	case kRealName: return onClickRealNameBtn();
	}
}

// ---- The account's security

template <class Page> Page* LoginSelectServerLayer::Open(int tag) {
	Page* page = Page::create();
	// Each kind of page has one tag, so a newly opened page takes the place of an earlier one. The
	// page may be null, which is why the callers test it.
	ReplaceChild(this, page, kPageZ, tag);
	return page;
}

void LoginSelectServerLayer::onClickRealNameBtn() {
	if (MyAccount().IsRealName != 0) return Tip(kTextIsRealName);
	if (auto* page = Open<RegisterRealNameLayer>(kRealNamePage)) page->setType(RegisterRealNameLayer::kAccount);
}

void LoginSelectServerLayer::onClickBindPhoneBtn() {
	// Three cases: without a phone one is bound; with a phone but no real name the player is told
	// to register the name first; with both, the name is checked before the phone may change.
	if (MyAccount().IsBindPhone == 0) {
		if (auto* page = Open<VerifyPhoneLayer>(kPhonePage)) page->setType(VerifyPhoneLayer::kBind);
	} else if (MyAccount().IsRealName == 0) {
		Tip(kTextPhoneNeedsName);
	} else if (auto* page = Open<RegisterRealNameLayer>(kRealNamePage)) {
		page->setType(RegisterRealNameLayer::kCheck);
	}
}

void LoginSelectServerLayer::onClickModifyPasswordBtn() {
	// The new password depends on a check by phone, so an account without one gets no further.
	if (MyAccount().IsBindPhone == 0) return Tip(kTextPasswordNeedsPhone);
	if (auto* page = Open<VerifyPhoneLayer>(kPhonePage)) page->setType(VerifyPhoneLayer::kVerify);
}

void LoginSelectServerLayer::showModifyPasswordLayer(const std::string& phone) {
	if (auto* page = Open<ModifyPasswordLayer>(kPasswordPage)) page->setPhoneNum(phone);
}

void LoginSelectServerLayer::showModifyBindVerifyPhoneCodeLayer(const std::string& name, const std::string& idNumber) {
	// Uses the same tag as binding and verifying, so only one phone page is open at a time and
	// updateGetCheckCodeTime finds it whatever its type.
	auto* page = Open<VerifyPhoneLayer>(kPhonePage);
	if (!page) return;
	page->setType(VerifyPhoneLayer::kReplace);
	page->setRealNameAndIDCode(name, idNumber);
}

void LoginSelectServerLayer::updateGetCheckCodeTime() {
	// The player may have closed the page by then; in that case nothing happens.
	if (auto* page = childByTag<VerifyPhoneLayer>(kPhonePage)) page->setCDTime();
}
