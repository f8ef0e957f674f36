/*
 * Builds a two-row list and passes the index of a tapped row to the callback given by setCallBack.
 * The row index itself serves as the Service, with no translation between. The opener gives the
 * callback after create(), since init sets none.
 */
#include "gameUI/shop/recharge/PayTypeShowLayer.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"

using namespace engine;

namespace {

constexpr int kClose = 100;
// Must keep the order of the enum Service: row 0 is reported as kOnline, row 1 as kChatApp.
constexpr struct {
	int name;
	const char* picture;
} kServices[] = {
	{27915, "chenghaomainicon1.qelp"},
	{27916, "wanfamainicon1.qelp"},
};

ObjScrollCell* ServiceRow(int name, const char* picture) {
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	const Size size = AddPicture(row, "payType_bg.qelp", {0, 0, Anchor::kTopLeft})->size();
	// The extra 3 make the gap to the next row.
	row->setSize({size.width, size.height + 3});
	AddPicture(row, picture, {0.18f * size.width, -size.height / 2, Anchor::kCentre, 100});
	AddLabel(row, Str(name), {0.6f * size.width, -size.height / 2, Anchor::kCentre, 100}, {Style::kTextSize, Style::kText, 160, Align::Center});
	return row;
}

}

PayTypeShowLayer* PayTypeShowLayer::create() { return Create<PayTypeShowLayer>(); }

bool PayTypeShowLayer::init() {
	static const Button<PayTypeShowLayer> kButtons[] = {{kClose, &PayTypeShowLayer::Close}};
	SetButtons("touchGuanBiMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen_charge.ccbi", {-131, false, WindowLook::kPage})) return false;
	ObjScrollView* list = Put(this, ObjScrollView::spriteWithSize({460, 230}), {295, 416, Anchor::kTopLeft, 1, kListTag});
	list->setStaySelEffect(true);
	list->setCallBack({this, &PayTypeShowLayer::indexCallBack});
	for (const auto& service : kServices) list->addCell(ServiceRow(service.name, service.picture));
	FollowPriority(list);
	return true;
}
