#include "gameUI/social/marriage/ChangxiangSishou.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Digits.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "net/social/Relations.h"

using namespace engine;

namespace {

enum {
	kClose = 99,
	kFirstClaim = 100
};
// Of m_Label.
enum {
	kSpouse,
	kLevel,
	kValue,
	kFirstCondition,
	kFirstReward = 5,
	kFirstCaption = 7
};
constexpr int kTextNotYet = 20824, kTextSpouse = 20826, kTextReward = 27825;
constexpr struct {
	int condition, met, unmet;
} kVowTexts[CoupleVows::kCount] = {{27819, 27820, 27821}, {27822, 27823, 27824}};
constexpr int kMetColor = 3, kUnmetColor = 1; // of rich texts
constexpr int kFirstLineTag = 300, kFirstStampTag = 320;
constexpr Color kValueColor = Style::kOrange;

}

ChangxiangSishou* ChangxiangSishou::create() { return Create<ChangxiangSishou>(); }

bool ChangxiangSishou::init() {
	static const Button<ChangxiangSishou> kButtons[] = {
		{kClose, &ChangxiangSishou::CloseWindow},
		{kFirstClaim, kFirstClaim + CoupleVows::kCount - 1, &ChangxiangSishou::Claim},
	};
	SetButtons(kAnySelector, kButtons);
	return InitWindow("ccb/couple_sishou.ccbi", {-140, false});
}

void ChangxiangSishou::onLoadData(const CoupleVows& vows) {
	m_vows = vows;
	const std::string& spouse = DataMgr::GetInstance()->GetSocial().couple.roleName;
	ShowLine(kSpouse, Format("%s:[c2]%s[/c]", Str(kTextSpouse), spouse));
	ShowDigits(m_Label[kLevel], vows.level);
	m_Label[kValue]->setText(std::to_string(vows.value));
	m_Label[kValue]->setColor(kValueColor);

	for (int i = 0; i < CoupleVows::kCount; ++i) {
		const CoupleVows::Vow& vow = vows.vows[i];
		ShowLine(kFirstCondition + i, Str(kVowTexts[i].condition, spouse, Str(vow.isMet ? kVowTexts[i].met : kVowTexts[i].unmet)));
		ShowLine(kFirstReward + i, Str(kTextReward, vow.isMet ? kMetColor : kUnmetColor, vow.reward));
		const bool isClaimed = vow.state == CoupleVows::kClaimed;
		Item(kFirstClaim + i)->setVisible(!isClaimed);
		m_Label[kFirstCaption + i]->setVisible(!isClaimed);
		AddPicture(Root(), "mail_lingqufujian_artFont.qelp", {Item(kFirstClaim + i)->position(), Anchor::kCentre, 1, kFirstStampTag + i})->setVisible(isClaimed);
	}
}

void ChangxiangSishou::ShowLine(int label, const std::string& text) {
	const Point firstLine = m_Label[label]->position() + Point{0, Style::kTextSize / 2.f};
	ReplaceText(Root(), text, {m_Label[label]->size().width}, firstLine, 1, kFirstLineTag + label);
}

void ChangxiangSishou::Claim(int button) {
	const int vow = button - kFirstClaim;
	if (m_vows.vows[vow].state == CoupleVows::kUnmet) return Tip(kTextNotYet);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kVows, VowOp::kClaimFirst + vow);
}
