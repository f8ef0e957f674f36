/*
 * Builds a list row for one player, and the portrait and head frame that other pages can use
 * alone. PlayerRow::init lays out the fixed parts and notes the player's id and the place of the
 * last button. AddButton relies on both, so it comes after init, and each call moves the place
 * further left.
 */
#include "control/kit/PlayerRow.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "net/ScriptCalls.h"
#include "shell/LuaMgr.h"

using namespace engine;

namespace {

constexpr int kTextLevelCaption = 26412;
constexpr float kHeight = 98, kPaperHeight = 94;
constexpr float kLastButtonFromEnd = 70, kButtonGap = 8;

std::string ProfessionName(int profession) {
	static constexpr struct {
		int profession, text;
	} kNames[] = {{1, 26453}, {2, 26454}, {5, 26455}};
	// A profession that is not in the table gives an empty text, so the row then shows the level
	// alone.
	for (const auto& name : kNames)
		if (name.profession == profession) return Str(name.text);
	return "";
}

}

Sprite* AddPortrait(Node* parent, int profession, int sex, const Spot& spot) {
	Sprite* frame = AddPicture(parent, "wupingkuang.qelp", spot);
	// The head is a child of the frame, so it moves and goes with it.
	AddPicture(frame, HeroPicture(profession, sex), Middle(frame));
	return frame;
}

// The scripts know which frames are animations.
void AddHeadFrame(Node* parent, int frame, const Spot& spot) {
	constexpr int kStill = 1, kMoving = 2;
	LuaMgr& scripts = *LuaMgr::GetInstance();
	// The script leaves its answer in a global variable, so the read below has to follow this call
	// directly.
	CallScript("getTouXiangKuangType", frame);
	const int kind = scripts.executeReadInt("GVar_TouXiangKuang_Type");
	const std::string base = Format("UI/touxiangkuang/%d", frame);
	// The old ornament is removed here because a kind other than these two adds nothing that would
	// replace it.
	PutNode(parent, nullptr, spot);
	if (kind == kStill) AddPicture(parent, base + ".qelp", spot);
	if (kind == kMoving) AddLoop(parent, base, spot, 0.3f);
}

PlayerRow* PlayerRow::create(const Player& player, float width) { return Create<PlayerRow>(player, width); }

bool PlayerRow::init(const Player& player, float width) {
	if (!ObjScrollCell::init()) return false;
	m_playerId = player.id;
	// A row 630 wide has its first button centred at 560.
	m_nextButtonX = width - kLastButtonFromEnd;
	setSize({width, kHeight});
	// Places count down from the row's top edge, hence the negative heights below. The paper is 4
	// lower than the row is high, which leaves a gap before the next one.
	AddPanel(this, "cm_load_diban.qelp", {width, kPaperHeight}, {0, 0, Anchor::kTopLeft});
	AddPortrait(this, player.profession, player.sex, {55, -45});
	AddLabel(this, player.name, {100, -25, Anchor::kLeft});
	AddLabel(this, Str(kTextLevelCaption) + std::to_string(player.level) + ProfessionName(player.profession), {100, -70, Anchor::kLeft});
	// Whatever is added after this line is missing from rows without a power.
	if (player.power < 0) return true;
	AddPanel(this, "zhandouli_diwen.qelp", {210, 20}, {260, -55, Anchor::kLeft});
	AddPicture(this, "zhandouli_labelfont.qelp", {310, -40});
	ShowDigits(this, player.power, Digits::kPower, {355, -40, Anchor::kLeft});
	return true;
}

MenuItem* PlayerRow::AddButton(int caption, int priority, const Callback<int>& tapped, const std::string& picture) {
	MenuItem* button = AddIdButton(this, picture, {m_nextButtonX, -50}, priority, tapped, m_playerId);
	AddCaption(button, Str(caption));
	// After a button 100 wide at 560 the next is centred at 452, so buttons of equal width stand 8
	// apart.
	m_nextButtonX -= button->size().width + kButtonGap;
	return button;
}
