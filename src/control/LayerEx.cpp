/*
 * Opens a page's layout, stands it on the screen and decides which touches the page takes.
 * InitPart and InitMapPanel go through InitWindow, which loads the layout and then sets the
 * priority. Menus found in a layout, and lists or boxes made later, are held weakly as followers,
 * and their priorities are worked out anew from the layer's own whenever that is set. A touch area
 * marks a page as part of something larger.
 */
#include "control/LayerEx.h"
#include "control/ScreenMgr.h"
#include "control/Window.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/InputBox.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/Texts.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "shell/GameScene.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <algorithm>

using namespace engine;

constexpr Point kTabBar{54, 510}; // left of the design's middle: it keeps its place at every width

namespace {
// A script's window. With a number stronger than any window's it is a lock, and no cover (Touch.h).
class ScriptLayer : public LayerEx {
	// Smaller numbers are stronger, so a script's layer numbered below the limit fails the second
	// test and covers nothing.
	bool coversBelow() const override { return LayerEx::coversBelow() && priority() >= TouchDispatcher::kStrongestInWindows; }
};
}

LayerEx* LayerEx::create() { return Create<ScriptLayer>(); }

// ---- Opening

bool LayerEx::InitWindow(const std::string& layout, const WindowLook& look) {
	if (!Layer::init()) return false;
	setTouchEnabled(true);
	if (look.dims) addChild(ColorLayer::create(Style::kBlack, Style::kDimming));
	setCoversBelow(look.dims);
	if (!LoadLayout(layout, look)) return false;
	if (look.centre != WindowLook::kNothing) showInTheMiddle(look.centre == WindowLook::kPage ? this : Root());
	// Stands after the load, because the menus found there were numbered by the layer's earlier
	// priority. At -130, and unless kMenuPriority is lower still, they now get -130 - 1 = -131.
	setPriority(look.priority);
	return true;
}

bool LayerEx::InitPart(const std::string& layout, int priority) {
	// An empty area differs from none: with it touchBegan refuses each touch, and enter() doesn't
	// take the part for a window.
	TakeTouchesIn({});
	return InitWindow(layout, {priority, false, WindowLook::kNothing});
}

bool LayerEx::InitMapPanel(const std::string& layout, Rect area, int priority) {
	if (!InitPart(layout, priority)) return false;
	TakeTouchesIn(area);
	// Changing ahead alone moves nothing; the setPriority below hands out the new numbers.
	// Controls followed later still get their own ahead, 1 by default.
	for (Follower& menu : m_followers) menu.ahead = 0;
	setPriority(priority);
	return true;
}

Node* LayerEx::LoadLayout(const std::string& layout, const WindowLook& look) {
	return LoadCCBI(layout, this, GetGlobalFontName(), look.tag, look.z, true, look.labelMode);
}

Node* LayerEx::LoadCCBI(const std::string& file, Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode) {
	return Load(file, parent, font, tag, z, clickAnimation, labelMode);
}

void LayerEx::layoutLoaded(Node* root) {
	if (!m_root) m_root = root;
	FollowMenus(root);
}

void LayerEx::FollowMenus(Node* node) {
	if (dynamic_cast<Menu*>(node)) FollowPriority(node);
	for (Node* child : node->children()) FollowMenus(child);
}

// Windows are covers (Touch.h). Not so the pages in a window, which lie over its tabs, nor the panels on the map, which share it.
void LayerEx::enter() {
	// Only a page directly on the in-game layer or the scene counts, and it becomes a cover even
	// if it was opened without dimming.
	const bool isWindow = (parent() == InGameLayer() || parent() == director().scene()) && !m_touchArea;
	if (isWindow) setCoversBelow(true);
	NoteIfPage();
	Layer::enter();
	if (m_root && !m_checked) ReportMissing();
	m_checked = true;
}

// What lies over a part of its window, and takes all touches there. A script's lock is nothing to see.
void LayerEx::NoteIfPage() const {
	if (!coversBelow() && !m_touchArea && isTouchEnabled() && priority() >= TouchDispatcher::kStrongestInWindows) touches().noteChange();
}

// Pictures are worth keeping while a layout's reader still is.
void LayerEx::exit() {
	NoteIfPage();
	Layer::exit();
	// The first exit after a load only drops the reader. An exit that finds none starts the
	// scene's timer, if there is a game scene.
	if (m_reader)
		m_reader = nullptr;
	else if (GameScene* scene = GameScene::Current())
		scene->StartRemoveUnsedTexTimer();
}

void LayerEx::CloseWindow() {
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundClose);
	removeFromParent();
}

void LayerEx::Withdraw() {
	setVisible(false);
	if (parent())
		removeFromParent();
	else
		runAction(action::removeSelf());
}

void LayerEx::HideUntilFilled() {
	setVisible(false);
	scheduleOnce(&LayerEx::LeaveIfHidden, AwaitedAnswer::kLongest);
}

void LayerEx::LeaveIfHidden() {
	// The timer runs on after the answer, so being visible by then is what keeps the page.
	if (!isVisible()) removeFromParent();
}

// ---- Places

void LayerEx::showInTheMiddle(Node* node) {
	if (node) node->setPosition(calPosToUIByOffset({}));
}

Point LayerEx::getCCBIOffset() const {
	const Size window = director().windowSize();
	// Half of the room left over: a window 1136 wide and a layer 960 wide give 88. A larger layer
	// gives a negative offset.
	return {(window.width - size().width) / 2, (window.height - size().height) / 2};
}

Point LayerEx::calPosToUIByOffset(Point designPoint) const { return ScreenMgr::GetInstance()->GetRelativePointByCenterUI(designPoint); }

void LayerEx::adaptPosToUIByOffset(Node* node, Point designPoint) {
	if (node) node->setPosition(calPosToUIByOffset(designPoint));
}

void LayerEx::resetUIByBasicLayerAndBtnsInVec(Node* root, RadioButtonConsole* tabs, const std::vector<std::string>& names, const std::vector<Node*>& pictures) {
	if (tabs) {
		tabs->setPosition(ScreenMgr::GetInstance()->GetRelativePoint(kTabBar));
		tabs->resetByBasicLayerInVec(pictures, names);
	}
	showInTheMiddle(root);
}

// ---- Controls

bool LayerEx::touchBegan(const Touch& touch) { return !m_touchArea || (m_touchArea->width > 0 && m_touchArea->contains(toNode(touch.location))); }

// Before the layer itself and, where a script's panel has no number, before who stands on the map behind it.
static int NumberAhead(const LayerEx* layer, int ahead) { return std::min(layer->priority(), kMenuPriority) - ahead; }

void LayerEx::setPriority(int priority) {
	Layer::setPriority(priority);
	for (const Follower& follower : m_followers)
		if (follower.control) follower.control->setPriority(NumberAhead(this, follower.ahead));
}

void LayerEx::FollowPriority(Node* control, int ahead) {
	if (!control) return;
	// Destroyed controls leave empty entries, swept out here so that the list doesn't grow as a
	// page replaces its controls.
	m_followers.erase(std::remove_if(m_followers.begin(), m_followers.end(), [](const Follower& one) { return !one.control; }), m_followers.end());
	m_followers.push_back({control, ahead});
	control->setPriority(NumberAhead(this, ahead));
}

MenuItem* LayerEx::Item(int tag) const {
	// Goes through the followed menus of all layouts in the order they were added, so the first
	// one with the tag wins.
	for (const Follower& follower : m_followers)
		if (const auto* menu = dynamic_cast<Menu*>(follower.control.get()))
			if (MenuItem* item = menu->item(tag)) return item;
	ReportMissing(tag);
	return MenuItem::create();
}

ObjScrollView* LayerEx::AddScrollList(Size size, Point designPoint, int z, int tag, int ahead) {
	ObjScrollView* list = Put(this, ObjScrollView::spriteWithSize(size), {calPosToUIByOffset(designPoint), Anchor::kTopLeft, z, tag});
	FollowPriority(list, ahead);
	return list;
}

EditBox* LayerEx::AddInput(const WeakPtr<EditBoxDelegate>& page, const InputLook& look, Point designPoint, int z) {
	EditBox* box = MakeInput(look, page);
	adaptPosToUIByOffset(box, designPoint);
	addChild(box, z);
	FollowPriority(box, 2); // some stand on a button
	return box;
}

MenuItem* LayerEx::AddButton(Menu* menu, const char* selector, int tag, const std::string& picture, Point at, int z) {
	MenuItem* item = MenuItem::create(picture);
	if (!item) return nullptr;
	item->setPressAnimation();
	item->setPosition(at);
	// The callback comes from the page's button tables: a press looks up the item's tag there, and
	// a tag in no row calls nothing. Without a table for the selector the callback is empty.
	item->setCallback(buttonHandler(selector));
	menu->addChild(item, z, tag);
	return item;
}
