/*
 * Makes a task's row for a list: a picture chosen by the task's kind, two texts and a button.
 * AddTo builds the row and stores the callback, then LoadData or LoadCoupleData fills it. Both go
 * through Show, which keeps the kind and player that the button later reports.
 */
#include "gameUI/social/master/ShituTaskCell.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"

using namespace engine;

namespace {

constexpr Size kRowSize{504, 102};
constexpr int kPictureHolder = 101, kPictureTag = 10;
constexpr int kKinds = 5;
// Both tables are in the order of task ids, from 1.
constexpr const char* wfFileName[kKinds] = {"kouchuanxinshou.qelp", "tongxinxiulian.qelp", "xiangruyimo.qelp", "qingcuyulan.qelp", "jinduanzilian.qelp"};
constexpr const char* fqwfFileName[kKinds] = {"fuqi_shuangxiu.qelp", "fuqi_sishou.qelp", "fuqi_xiangai.qelp", "fuqi_yijia.qelp", "fuqi_yijia.qelp"};

constexpr int kTextGo = 26495, kTextLook = 26518;
// States 1 and 2 share a text, and only the button's look tells them apart.
constexpr int kStateTexts[] = {kTextGo, kTextGo, 26496, 26497, 26498, kTextLook}; // from state 1
constexpr int kClosed = 1, kOpen = 2; // states

const char* PictureOf(const char* const (&pictures)[kKinds], int kind) { return kind >= 1 && kind <= kKinds ? pictures[kind - 1] : ""; }

}

void LightSmallButton(MenuItem* button, bool isLit) { SetButtonPicture(button, isLit ? "uis_btn_ysmall_sel.qelp" : "uis_btn_ysmall_nor.qelp"); }

ShituTaskCell* ShituTaskCell::create() { return Create<ShituTaskCell>(); }

bool ShituTaskCell::init() {
	static const Button<ShituTaskCell> kButtons[] = {{kButton, &ShituTaskCell::Report}};
	SetButtons("touchanjianMenu", kButtons);
	return InitPart("ccb/shejiao_shitu_targetcell.ccbi");
}

ShituTaskCell* ShituTaskCell::AddTo(ObjScrollView* list, int priority, const Pressed& pressed) {
	ShituTaskCell* task = create();
	if (!task) return nullptr;
	task->m_pressed = pressed;
	task->setPriority(priority);
	// The row's content hangs down from its top, so the cell is lowered by the full height of 102
	// to lie inside it.
	task->setPosition(0, -kRowSize.height);
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	row->addChild(task, 1, kTag);
	list->addCell(row);
	return task;
}

void ShituTaskCell::LoadData(const HelpInfo& task, int playerId) {
	// State 0 wraps round to a huge index, so it fails the size test like a state above 6 and
	// gives an empty caption.
	const size_t state = size_t(task.opType - 1);
	Show(task, playerId, PictureOf(wfFileName, task.id), state < std::size(kStateTexts) ? Str(kStateTexts[state]) : "");
	Light(task.opType != kClosed);
}

// Here the caption follows the kind and not the state: kinds 1 and 5 get one text, the others the
// second. The button is lit in state 2 alone, where LoadData lights it in any state but 1.
void ShituTaskCell::LoadCoupleData(const HelpInfo& task, int playerId) {
	Show(task, playerId, PictureOf(fqwfFileName, task.id), Str(task.id == 1 || task.id == kKinds ? kTextGo : kTextLook));
	Light(task.opType == kOpen);
}

void ShituTaskCell::Show(const HelpInfo& task, int playerId, const char* picture, const std::string& caption) {
	m_kind = task.id;
	m_playerId = playerId;
	AddPicture(Item(kPictureHolder), picture, {Middle(Item(kPictureHolder)), Anchor::kCentre, 1, kPictureTag});
	m_target->setText(task.title);
	m_desc->setText(task.text);
	btn_font->setText(caption);
}

void ShituTaskCell::Light(bool isLit) { LightSmallButton(Item(kButton), isLit); }
