#include "gameUI/social/marriage/HejiShuangxiu.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "gameUI/social/master/ShituTaskCell.h"

enum {
	kOK = 98,
	kClose = 99,
	kFirstGrade = 100
};
constexpr const char* kGradeFrames[] = {"lvse_kung.qelp", "lanse_kung.qelp", "zise_kung.qelp", "huangse_kung.qelp", "jinse_kung.qelp"};
constexpr int kGrades = int(std::size(kGradeFrames));
constexpr int kBonusPerGrade = 10, kRingTag = 10;

HejiShuangxiu* HejiShuangxiu::create() { return engine::Create<HejiShuangxiu>(); }

bool HejiShuangxiu::init() {
	static const Button<HejiShuangxiu> kButtons[] = {
		{kOK, kClose, &HejiShuangxiu::CloseWindow},
		{kFirstGrade, kFirstGrade + kGrades - 1, &HejiShuangxiu::ShowBonus},
	};
	SetButtons(kAnySelector, kButtons);
	return InitWindow("ccb/couple_shuangxiu.ccbi", {-140, false});
}

void HejiShuangxiu::onLoadData(int grade) {
	if (grade < 0 || grade >= kGrades) grade = 0;
	ShowBonus(kFirstGrade + grade);
	SetButtonPicture(Item(kFirstGrade + grade), kGradeFrames[grade]);
	for (int one = 0; one < kGrades; ++one) {
		engine::Node* button = Item(kFirstGrade + one);
		AddPicture(button, one == grade ? "fuqi_zuanjie.qelp" : "fuqi_zuanjieGray.qelp", {Middle(button), Anchor::kCentre, 1, kRingTag});
	}
}

void HejiShuangxiu::ShowBonus(int button) { m_Label1->setText(Format("%d%%", (button - kFirstGrade + 1) * kBonusPerGrade)); }
