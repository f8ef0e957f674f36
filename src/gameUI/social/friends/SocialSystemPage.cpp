/*
 * Shows a grid of service items and runs the chosen one. Each entry of kItems pairs a text with a
 * function; init makes the cells in the order of the table, and OnSelItem uses the index of a cell
 * to mark it and to find its function. Table and grid must therefore keep the same order.
 */
#include "gameUI/social/friends/SocialSystemPage.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Place.h"
#include "control/kit/Popup.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Texts.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/main/settings/qov_gameOurInfo.h"
#include "gameUI/social/friends/Contact.h"
#include "net/main/Announcements.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

// The grid and the papers can share 111, because the grid is looked up under the root and a paper
// under its cell.
constexpr int kLayoutTag = 200, kGridTag = 111, kPaperTag = 111;
constexpr Size kGridSize{840, 480}, kCellSize{280, 124};
constexpr int kServiceWebPage = 1;
constexpr char kPaper[] = "email_fromname_back.qelp", kChosenPaper[] = "email_fromname_back_sel.qelp";

void WriteToService(Node* page) {
	WriteMailTo(Str(kTextSystem));
	page->removeFromParent();
}

void ShowHelpOver(Node* page) {
	// Lower numbers are ahead. With the page at -131 the help gets -133, unless it is already
	// further ahead, as at -140.
	if (auto* help = OpenWindow<HelpLayer>()) help->setPriority(std::min(help->priority(), page->priority() - 2));
}

void ShowContacts(Node* page) {
	if (auto* contacts = qov_gameOurInfo::create()) ShowPopup(page, contacts);
}

// The functions are plain pointers, so a lambda here can't capture anything. The web page must
// stay the last entry, because init leaves it out by counting one less.
const struct {
	int text;
	void (*open)(Node* page);
} kItems[] = {
	{23846, WriteToService},
	{23847, ShowHelpOver},
	{23848, [](Node*) { ShowAnnouncements(); }},
	{23849, ShowContacts},
	{28395, [](Node*) { CallJava_goWeb(kServiceWebPage); }}, // only where the update server switches it on
};

}

SocialSystemPage* SocialSystemPage::create() { return Create<SocialSystemPage>(); }

bool SocialSystemPage::init() {
	// The range takes in every possible tag, so each button of this layout closes the window.
	static const Button<SocialSystemPage> kButtons[] = {{INT_MIN, INT_MAX, &SocialSystemPage::CloseWindow}};
	SetButtons("touchLayerMenu", kButtons);
	WindowLook look{-131};
	look.tag = kLayoutTag;
	if (!InitWindow("ccb/basicLayer.ccbi", look)) return false;
	text_title->setText(Str(kTextSystem));
	text_title->setFontSize(Style::kTitleSize);
	text_title->setColor(Style::kText);

	auto* grid = Put(Root(), ObjGridScrollView::spriteWithData(kGridSize, 3), {55, 540, Anchor::kTopLeft, 1, kGridTag});
	grid->setCallBack({this, &SocialSystemPage::OnSelItem});
	FollowPriority(grid);
	// Cells reach downwards from their top edge, hence the negative height: the middle is at 140,
	// -62.
	const Point middle{kCellSize.width / 2, -kCellSize.height / 2};
	// The comparison counts as 1 or 0: a flag of 1 gives all five cells, any other value four.
	for (size_t index = 0; index < std::size(kItems) - (onlineChatFlag != 1); ++index) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kCellSize);
		AddPanel(cell, kPaper, {kCellSize.width - 20, kCellSize.height - 30}, {middle, Anchor::kCentre, 1, kPaperTag});
		AddLabel(cell, Str(kItems[index].text), {middle, Anchor::kCentre, 10}, {Style::kTitleSize});
		grid->addCell(cell);
	}
	return true;
}

void SocialSystemPage::OnSelItem(int index) {
	const auto* grid = ChildIn<ObjGridScrollView>(Root(), kGridTag);
	// An index without a cell ends here, before it can be used on kItems.
	if (!grid->getCellByIndex(index)) return;
	for (int cell = 0; cell < grid->GetCellNum(); ++cell)
		if (auto* paper = grid->getCellByIndex(cell)->childByTag<NineSlice>(kPaperTag)) paper->setPicture(cell == index ? kChosenPaper : kPaper);
	// Must stay last, since an item may remove this page, as WriteToService does.
	kItems[index].open(this);
}

void SocialSystemPage::CloseWindow() {
	// A web page that was opened from here is left together with the window.
	CallJava_exitWebView();
	LayerEx::CloseWindow();
}
