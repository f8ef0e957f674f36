/*
 * Shows a reward as a picture with five texts around it: init builds the panel and its close
 * button, then loadData splits the reward string at its bars and adds the contents.
 */
#include "gameUI/activity/contest/PopAwardBox.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "data/Fields.h"
#include "data/Texts.h"

using namespace engine;

static constexpr TextLook kGold{Style::kTextSize, Style::kOchre}, kPale{Style::kTextSize, {245, 245, 233}};

PopAwardBox* PopAwardBox::create() { return Create<PopAwardBox>(); }

bool PopAwardBox::init() {
	constexpr int kPriority = -131;
	if (!Layer::init()) return false;
	setTouchEnabled(true);
	AddPanel(this, "cm_pop_layer_back.qelp", {312, 456}, {0, 0, Anchor::kBottomLeft});
	FollowPriority(AddIdButton(this, "bg_close_pop.qelp", {282, 430}, kPriority, {this, &PopAwardBox::CloseWindow}, 0)->parent());
	setPriority(kPriority);
	return true;
}

// Children are added without removing earlier ones, so a second call would draw over the first.
// The box number picks the picture: 2 gives xian_box2.qelp.
void PopAwardBox::loadData(const std::string& reward, int box) {
	// In order: title, the line below it, wrapped text, and two lines at the foot.
	std::string parts[5];
	Fields fields(reward + '|', '|'); // the last one may lack its end
	for (std::string& part : parts) fields.Read(part);

	Node* frame = AddPicture(this, "UI/wupingkuang.qelp", {60, 390});
	AddPicture(frame, Format("xian_box%d.qelp", box), Middle(frame))->setScale(0.95f);
	AddLabel(this, parts[0], {120, 400, Anchor::kLeft}, kGold);
	AddLabel(this, parts[1], {120, 370, Anchor::kLeft}, kPale);
	ReplaceText(this, parts[2], {300, kPale.size, kPale.color}, {30, 320}, 0, kNoTag);
	AddLabel(this, parts[3], {30, 60, Anchor::kLeft}, kGold);
	AddLabel(this, parts[4], {30, 30, Anchor::kLeft}, kGold);
}
