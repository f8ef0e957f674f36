/*
 * Draws the treasure map from the activity store and turns its buttons into requests. Every redraw
 * goes through UpdateCangbaoLayer, and siteScene decides what it shows: zero offers the searches,
 * any other value the found site and the way there. The two searches write digMode into the same
 * store before they ask. No button redraws the page, so UpdateCangbaoLayer has to be called again
 * once the store has changed.
 */
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "net/ScriptCalls.h"
#include "net/activity/TreasureMap.h"
#include "net/world/Scenes.h"
#include "world/views/ViewSectMapClip.h"

using namespace engine;

namespace {
enum {
	kClose = 100,
	kSearch = 110,
	kTravel = 120,
	kSearchSpring = 130
};
enum Text {
	kTextDigsLeft = 21839,
	kTextSite = 21840,
	kTextAlreadyThere = 21841,
	kTextSpringDigsLeft = 21853,
	kTextLaterSpringDig = 21854,
	kTextSecondSpringDig = 21855,
};
enum DigMode {
	kUsualDig,
	kSpringDig
};
constexpr int kClipTag = 255;

// Returns a reference, so that a digMode set through it lands in the store and not in a copy.
CangBaotuData& TreasureMap() { return ActivityStore().baoZang; }

}

CangBaotuPage* CangBaotuPage::create() { return Create<CangBaotuPage>(); }

bool CangBaotuPage::init() {
	static const Button<CangBaotuPage> kButtons[] = {
		{kClose, &CangBaotuPage::CloseWindow},
		{kSearch, &CangBaotuPage::Search},
		{kTravel, &CangBaotuPage::Travel},
		{kSearchSpring, &CangBaotuPage::SearchSpring},
	};
	SetClickingButtons("xunBaoMenu", kButtons);
	if (!InitWindow("ccb/huodong_cangbaotu.ccbi")) return false;
	UpdateCangbaoLayer();
	return true;
}

void CangBaotuPage::UpdateCangbaoLayer() {
	ShowSite(TreasureMap());
	ShowSearch(TreasureMap());
	ShowSpringSearch(TreasureMap());
}

void CangBaotuPage::ShowSite(const CangBaotuData& map) {
	ShowAll({m_goSpr, m_label2, Item(kTravel)}, map.siteScene != 0);
	// The old clip goes before the early return below, so it disappears with its site, and a
	// second update doesn't stack another clip under the same tag.
	removeChildByTag(kClipTag);
	if (map.siteScene == 0) return;
	m_label2->setText(Str(kTextSite, DataConsts::GetInstance()->GetMapNameById(map.siteScene)));
	ViewSectMapClip* clip = ViewSectMapClip::create(map.siteScene, {float(map.siteX), float(map.siteY)}, {827, 433}, 0.6f);
	// Without a clip the label and the travel button still work.
	if (clip) Put(this, clip, {calPosToUIByOffset({62, 120}), Anchor::kBottomLeft, 0, kClipTag})->setBaoXiang();
}

void CangBaotuPage::ShowSearch(const CangBaotuData& map) {
	ShowAll({m_getSpr, m_label1, m_label5, Item(kSearch)}, map.siteScene == 0);
	m_label1->setText(Str(kTextDigsLeft, map.digsAllowed - map.digsUsed));
}

void CangBaotuPage::ShowSpringSearch(const CangBaotuData& map) {
	// A spring search needs both: no site waiting to be dug, and the server's flag at exactly 1.
	const bool isOffered = map.siteScene == 0 && map.springAvailable == 1;
	ShowAll({m_getSpringSpr, m_label3, m_label4, Item(kSearchSpring)}, isOffered);
	// Appears from the third spring dig on. With 5 in total and 2 used, label 3 says 3 left, label
	// 4 has the later text and this sprite shows; with 1 used it stays hidden.
	m_yuanbaoSpr->setVisible(isOffered && map.springUsed > 1);
	m_label3->setText(Str(kTextSpringDigsLeft, map.springTotal - map.springUsed));
	// Before the first spring dig the label keeps the text it already has.
	if (map.springUsed > 0) m_label4->setText(Str(map.springUsed == 1 ? kTextSecondSpringDig : kTextLaterSpringDig));
}

void CangBaotuPage::Search() {
	TreasureMap().digMode = kUsualDig;
	MsgDealMgr::QueryCangBaotuInfo(TreasureOp::kSearch);
}

void CangBaotuPage::SearchSpring() {
	TreasureMap().digMode = kSpringDig;
	CallScript("clickSpringCangBaoTu", TreasureMap().springUsed);
}

void CangBaotuPage::Travel() {
	// Being in the site's scene already gives only a tip. Zero means no site, and then no request
	// is sent.
	const int scene = TreasureMap().siteScene;
	if (scene == MyHero().sid) return Tip(kTextAlreadyThere);
	if (scene != 0) MsgDealMgr::QueryChangeCity(scene);
}
