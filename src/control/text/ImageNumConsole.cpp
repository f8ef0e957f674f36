/*
 * Shows a whole number as digits cut from a picture strip that is picked by type. Numbers become
 * bare digit text first, and every change of the number or the kind then goes through Show, which
 * creates the digit label once and later only replaces its text. Another kind of digits therefore
 * needs SetType, which drops the label so that Show builds a new one. Colour and opacity are kept
 * by the node and handed on to the label.
 */
#include "control/text/ImageNumConsole.h"
#include "engine/Label.h"
#include "engine/SpriteFrame.h"
#include <iterator>

using namespace engine;

// By type: ten equal cells, 0 to 9.
static const char* const kPictures[] = {
	"ImageNum/image_num_middle_gold1.qelp", // 0
	"ImageNum/image_num_middle_gold.qelp",
	"ImageNum/image_num_little_lv.qelp",
	"ImageNum/image_num_little_red.qelp",
	"ImageNum/image_num_little_huang_1.qelp",
	"ImageNum/image_num_little_white.qelp",
	"ImageNum/image_num_riqi_bai.qelp",
	"ImageNum/image_num_bigyuanbao.qelp",
	"ImageNum/image_num_little_huang.qelp",
	"ImageNum/image_num_shengji_middle.qelp",
	"ImageNum/image_num_qianghua_huang.qelp", // 10
	"ImageNum/image_num_middle_red.qelp",
	"ImageNum/image_num_middle_lv.qelp",
	"ImageNum/image_num_middle_pink.qelp",
	"ImageNum/image_num_daliysign.qelp",
	"ImageNum/image_num_vip_type.qelp",
	"ImageNum/image_num_vip_type1.qelp",
	"ImageNum/image_num_little_white1.qelp",
	"ImageNum/image_num_little_gray.qelp",
	"ImageNum/image_Num_middle_yello.qelp",
	"ImageNum/image_Num_payNum.qelp", // 20
	"ImageNum/image_Num_payGift.qelp",
	"ImageNum/image_Num_big_gold.qelp",
	"ImageNum/image_Num_little_gold.qelp",
	"ImageNum/image_Num_little_zong.qelp",
	"ImageNum/image_Num_middle_zong.qelp",
	"ImageNum/image_Num_little_red_stand.qelp",
	"ImageNum/image_Num_UI_goldNum.qelp",
	"ImageNum/image_num_shengji_hui.qelp",
	"ImageNum/image_Num_UI_questionNum.qelp",
	"ImageNum/image_num_discount.qelp", // 30
	"ImageNum/image_num_vip_num.qelp",
	"ImageNum/image_num_little_brown.qelp",
	"BattleMenu/skill_select_timer_num.qelp",
	"ImageNum/image_Num_little_yellow.qelp",
	"ImageNum/image_num_jijin.qelp",
	"ImageNum/image_num_green_xy.qelp",
	"ImageNum/image_num_hanyuan.qelp",
	"ImageNum/image_num_jijin_huihong.qelp",
};

// The bool counts as 0 or 1 characters to skip, so -45 gives "45". Cutting the text avoids
// negating the value, which would overflow for the smallest int64_t.
static std::string Digits(int64_t value) { return std::to_string(value).substr(value < 0); }

ImageNumConsole* ImageNumConsole::createWithNumber(int value, int type, float scale) { return Create<ImageNumConsole>(value, type, scale); }

bool ImageNumConsole::init(int value, int type, float scale) {
	if (!Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	Show(Digits(value), type, scale);
	return true;
}

void ImageNumConsole::Show(const std::string& text, int type, float scale) {
	// A label that exists keeps its strip: `type` isn't looked at here and m_type stays as it was.
	if (m_digits)
		m_digits->setText(text);
	else if (type >= 0 && type < int(std::size(kPictures))) {
		m_type = type;
		const SpriteFrame* picture = findPicture(kPictures[type]);
		// A strip 200 wide gives cells 20 wide; a remainder is cut off, so 205 gives 20 as well.
		if (picture) m_digits = DigitLabel::create(text, kPictures[type], int(picture->rect().width / 10), int(picture->rect().height));
		if (m_digits) {
			m_digits->setAnchor({0, 0});
			// The setters reach only a label that exists, so a new one has to fetch what was set
			// before.
			m_digits->setColor(color());
			m_digits->setOpacity(opacity());
			addChild(m_digits);
		}
	}
	setScale(scale);
	setContentSize(m_digits ? m_digits->size() : Size());
}

void ImageNumConsole::ChangeVal(int value, int type) { Show(Digits(value), type, 1); }

void ImageNumConsole::SetType(int type, float scale) {
	if (!m_digits) return;
	// The text is copied before its label goes. An unknown type then leaves no label, and text()
	// is empty.
	const std::string text = m_digits->text();
	m_digits->removeFromParent();
	m_digits = nullptr;
	Show(text, type, scale);
}

void ImageNumConsole::ShowNumber(int64_t value, int type) {
	// SetType rebuilds the label with the old digits, and Show then puts in the new ones. Without
	// a label SetType does nothing, and Show creates it with this type.
	if (type != m_type) SetType(type, scale());
	Show(Digits(value), type, scale());
}

const std::string& ImageNumConsole::text() const {
	// Static, so that the returned reference stays valid when there is no label.
	static const std::string kNone;
	return m_digits ? m_digits->text() : kNone;
}

void ImageNumConsole::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	if (m_digits) m_digits->setOpacity(opacity);
}

void ImageNumConsole::setColor(Color color) {
	Node::setColor(color);
	if (m_digits) m_digits->setColor(color);
}
