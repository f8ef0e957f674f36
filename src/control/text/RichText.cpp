#include "control/text/RichText.h"
#include "control/text/PlainText.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr engine::Color kItemLink{255, 0, 255};

// Colours by the number in their tag; the others leave the colour as it was.
struct NumberedColor {
	int number;
	engine::Color color;
};
const NumberedColor kColors[] = {
	{1, Style::kRed},
	{2, Style::kBlue},
	{3, Style::kDarkGreen},
	{4, Style::kOchre},
	{5, {255, 76, 207}},
	{6, Style::kGrey},
	{7, Style::kViolet},
	{8, Style::kOrange},
	{9, Style::kText},
	{10, Style::kText},
	{11, {176, 176, 176}},
	{12, Style::kBrightGreen},
	{13, {0, 216, 255}},
	{14, {185, 122, 255}},
	{15, {255, 197, 86}},
	{16, Style::kWhite},
	{17, {70, 88, 255}},
	{30, {96, 182, 255}},
	{31, {234, 232, 1}},
	{32, {40, 234, 28}},
	{33, {245, 245, 233}},
	{34, {196, 120, 249}},
	{35, {234, 199, 141}},
};

// The number that a text begins with, or 0.
int Number(std::string_view text) {
	text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
	if (!text.empty() && text[0] == '+') text.remove_prefix(1);
	int number = 0;
	std::from_chars(text.data(), text.data() + text.size(), number);
	return number;
}

// Whoever follows a link may count on with it.
float Coordinate(std::string_view text) {
	constexpr int kFarthest = 1 << 24;
	return float(std::clamp(Number(text), -kFarthest, kFarthest));
}

// Takes what stands before the next comma, or all, off the text.
std::string_view TakeField(std::string_view& text) {
	const size_t comma = text.find(',');
	const std::string_view field = text.substr(0, comma);
	text.remove_prefix(comma == text.npos ? text.size() : comma + 1);
	return field;
}

class Composer {
public:
	Composer(std::string_view text, const RichTextStyle& style, const RichTextMeasure& measure, std::string_view breakAfter)
		: m_text(text), m_shown(text), m_style(style), m_measure(measure), m_breakAfter(breakAfter), m_x(style.indent), m_indent(style.indent) {}

	RichText Compose() {
		std::replace(m_shown.begin(), m_shown.end(), kPlainBracket, '[');
		m_out.rect = {0, float(-m_style.fontSize), m_style.width, float(m_style.fontSize)};
		while (m_at < m_text.size()) {
			const unsigned char lead = m_text[m_at];
			if (lead == '[') {
				const Step step = m_pending == kNothing ? OpenTag() : CloseTag();
				if (step == Step::Stop) return std::move(m_out);
				if (step == Step::Moved) continue;
				if (step == Step::DropRest) break;
			} else if (m_pending == kVoice) { // its text isn't shown
				++m_at;
				continue;
			} else if (lead == '\n') {
				BreakLine(m_at, m_at + 1);
				continue;
			} else {
				m_lineWidth = int(m_lineWidth + m_style.fontSize * (lead < 0xDF ? 0.5f : 1.f));
				m_at = std::min(m_at + std::max(StringHelper::Calc_utf8_len(char(lead)), 1), m_text.size());
			}
			if (IsLineFull() && !(m_at < m_text.size() && m_text[m_at] == '\n')) {
				const size_t end = WordEnd();
				BreakLine(end, end);
			}
		}
		Finish();
		return std::move(m_out);
	}

private:
	enum class Step {
		Go,
		Moved, // the tag is read again on a new line
		DropRest,
		Stop // with what was drawn so far
	};
	enum Pending {
		kNothing,
		kPlace,
		kColor,
		kName,
		kItem,
		kVoice
	};

	std::string_view Run(size_t end) const { return std::string_view(m_shown).substr(m_start, end - m_start); }

	Step OpenTag() {
		m_x = int(m_x + Draw(Run(m_at)));
		m_start = m_at;
		if (m_at + 1 >= m_text.size()) return Step::Stop;
		const char letter = m_text[m_at + 1];
		const size_t end = m_text.find(']', letter == ']' ? m_at + 1 : m_at + 2);
		if (end == m_text.npos) {
			if (letter != 'I' && letter != 'E' && letter != 'F') return Step::Stop;
			m_start = m_text.size();
			return Step::DropRest;
		}
		std::string_view body = letter == ']' ? std::string_view() : m_text.substr(m_at + 2, end - m_at - 2);
		AysLabelData record;
		record.id = m_out.nameId;
		switch (letter) {
		case 'd':
			if (std::count(body.begin(), body.end(), ',') < 2) return Step::Stop;
			record.specialType = AysLabelData::kPoint;
			record.id = Number(TakeField(body));
			record.pos.x = Coordinate(TakeField(body));
			record.pos.y = Coordinate(body);
			m_pending = kPlace;
			break;
		case 'N':
			record.specialType = AysLabelData::kName;
			record.id = Number(TakeField(body));
			if (m_at == 0 || m_text.substr(0, 2) != "[N") m_out.nameId = record.id; // what a chat line says can't speak for others
			m_pending = kName;
			break;
		case 'I':
			record.specialType = AysLabelData::kItem;
			record.localPos = Number(body);
			m_pending = kItem;
			break;
		case 'V':
			record.specialType = AysLabelData::kVoice;
			if (body.find(',') != body.npos)
				record.voiceid = TakeField(body);
			else
				body = {};
			record.time = Number(body);
			m_pending = kVoice;
			break;
		case 'c': {
			const int number = Number(body);
			for (const NumberedColor& one : kColors)
				if (one.number == number) m_color = one.color;
			m_pending = kColor;
			break;
		}
		case 'E':
			if (!AddEmoticon(Number(body))) return Step::Moved;
			break;
		case 'F':
			if (m_measure.hasSticker(Number(body)) && !AddSticker(Number(body))) return Step::Moved;
			break;
		}
		if (record.specialType) m_out.records.push_back(std::move(record));
		m_start = m_at = end + 1;
		return Step::Go;
	}

	Step CloseTag() {
		if (m_pending == kVoice)
			AddVoice();
		else
			m_x = int(m_x + Draw(Run(m_at)));
		m_pending = kNothing;
		m_color = m_style.color;
		const size_t end = m_text.find(']', m_at);
		if (end == m_text.npos) return Step::Stop;
		m_start = m_at = end + 1;
		return Step::Go;
	}

	// Adds the text as what is open now, and answers its width.
	float Draw(std::string_view text) {
		if (text.empty()) return 0;
		RichText::Kind kind = RichText::kLink;
		engine::Color color = m_style.color;
		switch (m_pending) {
		case kPlace: color = Style::kGreen; break;
		case kItem: color = kItemLink; break;
		case kColor:
			kind = RichText::kColored;
			color = m_color;
			break;
		case kName: break;
		default: kind = RichText::kText;
		}
		Add(kind, {float(m_x), float(m_y)}, color, int(m_out.records.size()) - 1, text);
		const float width = m_measure.width(text);
		m_widest = std::max(m_widest, m_x + width);
		return width;
	}

	void Add(RichText::Kind kind, engine::Point place, engine::Color color, int number, std::string_view text = {}) {
		m_out.pieces.push_back({kind, place, color, number, std::string(text)});
	}

	void AddVoice() {
		Add(RichText::kVoice, {float(m_x), float(m_y)}, m_style.color, int(m_out.records.size()) - 1);
		if (!m_style.bubbles) m_x = 0;
		m_y -= m_style.fontSize + m_style.lineGap;
		m_lineWidth -= 3 * m_indent;
		m_indent = 0;
	}

	// Pictures that don't fit go to the next line; one that is wider than a line stands on its own.
	bool MovesOn(int right) {
		if (m_style.width <= 0 || right < m_style.width || m_x == 0) return false;
		NewLine(m_at);
		return true;
	}

	bool AddEmoticon(int number) {
		constexpr int kDrop = 6; // a line that begins with one that was moved stands lower
		const float size = m_style.fontSize * 1.6f;
		const int right = int(m_x + size);
		if (MovesOn(right)) {
			m_y -= kDrop;
			return false;
		}
		Add(RichText::kEmoticon, {m_x + size / 2, m_y - m_style.fontSize * 0.5f}, Style::kWhite, number);
		Advance(right);
		return true;
	}

	// The first sticker makes its line as high as itself, and what stood there already sinks to its foot.
	bool AddSticker(int number) {
		const int right = m_x + RichText::kStickerSize;
		if (MovesOn(right)) return false;
		const int sink = RichText::kStickerSize - m_style.fontSize;
		if (!m_lineHasSticker) {
			for (size_t i = m_lineStart; i < m_out.pieces.size(); ++i) m_out.pieces[i].place.y -= sink;
			m_y -= sink;
		}
		m_lineHasSticker = true;
		Add(RichText::kSticker, {m_x + RichText::kStickerSize * 0.5f, m_y + sink - RichText::kStickerSize * 0.5f}, Style::kWhite, number);
		Advance(right);
		return true;
	}

	void Advance(int right) {
		m_lineWidth += right - m_x;
		m_x = right;
		m_widest = std::max(m_widest, float(right));
	}

	// The character that reaches the limit still stands on the line. Measuring is for the second half of a line only.
	bool IsLineFull() const {
		if (m_style.width <= 0) return false;
		const float left = m_style.width - (m_lineWidth + m_indent);
		if (m_pending == kNothing && std::abs(left) <= m_style.width * 0.5f) return m_x + m_measure.width(Run(m_at)) >= m_style.width;
		return left <= 0;
	}

	size_t WordEnd() const {
		const std::string_view run = Run(m_at);
		if (run.empty() || (run.back() & 0x80)) return m_at;
		const size_t last = run.find_last_of(m_breakAfter);
		return last == run.npos ? m_at : m_start + last + 1;
	}

	void BreakLine(size_t end, size_t next) {
		Draw(Run(end));
		NewLine(next);
	}

	void NewLine(size_t next) {
		m_start = m_at = next;
		++m_breaks;
		m_y -= m_style.fontSize + m_style.lineGap;
		m_x = m_lineWidth = m_indent = 0;
		m_lineStart = m_out.pieces.size();
		m_lineHasSticker = false;
	}

	void Finish() {
		m_pending = kNothing;
		const bool cut = m_style.lineLimit != 0 && m_breaks >= m_style.lineLimit;
		const std::string_view rest = cut ? std::string_view() : Run(m_text.size());
		float width = m_x + Draw(rest);
		if (!rest.empty() || m_y == 0 || m_x > 0) m_y -= m_style.fontSize;
		if (m_breaks > 0) width = m_style.width > 0 ? m_style.width : m_widest;
		m_out.rect = {0, float(m_y), width > 0 ? width : m_style.fontSize, float(-m_y)};
	}

	const std::string_view m_text;
	std::string m_shown; // the same bytes, without marks
	const RichTextStyle& m_style;
	const RichTextMeasure& m_measure;
	const std::string_view m_breakAfter;
	RichText m_out;
	size_t m_at = 0; // the next character
	size_t m_start = 0; // of the run that isn't drawn yet
	size_t m_lineStart = 0; // first piece of the line
	int m_x, m_y = 0;
	int m_lineWidth = 0; // estimated from the bytes
	int m_indent;
	int m_breaks = 0;
	float m_widest = 0;
	Pending m_pending = kNothing;
	engine::Color m_color; // white until the first tag has closed
	bool m_lineHasSticker = false;
};

}

RichText LayOutRichText(std::string_view text, const RichTextStyle& style, const RichTextMeasure& measure, std::string_view breakAfter) {
	return Composer(text, style, measure, breakAfter).Compose();
}
