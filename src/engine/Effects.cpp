/*
 * Draws what a plain sprite can't: part of a picture by percentage, a picture made from other
 * nodes, and thick round-ended lines. Progress and DrawNode build their quads anew in each draw
 * from the stored values, so a change shows the next time they are drawn. RenderTexture is filled
 * between begin and end; while it isn't open, add and end do nothing.
 */
#include "engine/Effects.h"
#include "engine/Director.h"
#include <algorithm>
#include <cmath>

namespace engine {

static const float kPi = 3.14159265f;

// ---- Progress

Progress* Progress::create(Sprite* picture) { return Create<Progress>(picture); }

bool Progress::init(Sprite* picture) {
	if (!picture || !Node::init()) return false;
	// Not added as a child: draw takes its quad, texture, blend and shader, and the setters pass
	// colour and opacity on to it.
	m_picture = picture;
	setAnchor({0.5f, 0.5f});
	setContentSize(picture->size());
	return true;
}

void Progress::setBar(Point midpoint, Point change) {
	m_midpoint = midpoint;
	m_change = change;
	m_radial = false;
}

void Progress::setRadial(bool reversed) {
	m_radial = true;
	m_reversed = reversed;
}

// NaN fails the comparison and becomes 0.
void Progress::setPercent(float percent) { m_percent = percent > 0 ? std::min(percent, 100.f) : 0; }

void Progress::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	m_picture->setOpacity(opacity);
}

void Progress::setColor(Color color) {
	Node::setColor(color);
	m_picture->setColor(color);
}

// A place in the picture, from (0, 0) in the lower left corner to (1, 1).
static Vertex inside(const Quad& quad, Point at) {
	// Three corners are enough as long as the quad is a parallelogram, turned or not. What isn't
	// moved below, such as the colour, comes from the lower left corner.
	const Vertex *corner = quad.corners, *right = corner + 1, *up = corner + 2;
	Vertex result = *corner;
	auto move = [&](float Vertex::*part) { result.*part += at.x * (right->*part - corner->*part) + at.y * (up->*part - corner->*part); };
	move(&Vertex::x);
	move(&Vertex::y);
	move(&Vertex::u);
	move(&Vertex::v);
	return result;
}

// Where the hand of a clock meets the picture's edge.
static Point onEdge(float turn, bool reversed) {
	float x = std::sin(turn * 2 * kPi) * (reversed ? -1.f : 1.f), y = std::cos(turn * 2 * kPi);
	// Stretches the hand until its longer part is 0.5, half the picture. A turn of 0.125 has x and
	// y of 0.707, so it reaches (1, 1), the upper right corner.
	float reach = 0.5f / std::max(std::abs(x), std::abs(y));
	return {0.5f + x * reach, 0.5f + y * reach};
}

void Progress::draw(Renderer& renderer, const Transform& world) {
	if (m_percent <= 0 || !m_picture->hasPicture()) return;
	const Quad whole = m_picture->quad(world);
	const float shown = m_percent / 100;
	auto add = [&](Point a, Point b, Point c, Point d) {
		Quad part = whole;
		int corner = 0;
		for (Point at : {a, b, c, d}) part.corners[corner++] = inside(whole, at);
		renderer.add(part, m_picture->texture(), m_picture->blend(), m_picture->shader());
	};
	if (!m_radial) {
		// An axis with a change of 0 keeps its full length. At 25 percent with change (1, 0) the
		// size is (0.25, 1); a midpoint x of 0.5 then shows 0.375 to 0.625, growing both ways.
		Point size{1 - m_change.x * (1 - shown), 1 - m_change.y * (1 - shown)};
		Point from{m_midpoint.x * (1 - size.x), m_midpoint.y * (1 - size.y)}, to = from + size;
		add(from, {to.x, from.y}, {from.x, to.y}, to);
		return;
	}
	// The turns at which the hand passes a corner of the picture. Between two of them it stays on
	// one edge, so a triangle from the middle covers that part exactly. 50 percent takes three: to
	// 0.125, to 0.375 and to 0.5.
	const float corners[] = {0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
	for (int i = 0; i < 5 && corners[i] < shown; ++i) {
		Point end = onEdge(std::min(corners[i + 1], shown), m_reversed);
		// The end given twice folds the quad into a triangle.
		add({0.5f, 0.5f}, onEdge(corners[i], m_reversed), end, end);
	}
}

namespace {
struct MoveProgress : Action {
	MoveProgress(float time, float from, float to) : Action(time), from(from), to(to) {}
	void update(float t) override {
		// The last step sets the goal itself, so no rounding is left. A target that isn't a
		// Progress is left alone.
		if (auto* progress = dynamic_cast<Progress*>(target())) progress->setPercent(t < 1 ? from + (to - from) * t : to);
	}
	float from, to;
};
}

Action* action::progress(float time, float fromPercent, float toPercent) {
	Action* move = new MoveProgress(time, fromPercent, toPercent);
	releaseAtFrameEnd(move);
	return move;
}

// ---- Render texture

RenderTexture* RenderTexture::create(int width, int height) { return Create<RenderTexture>(width, height); }

bool RenderTexture::init(int width, int height) {
	// As sharp as the screen, so that text in it stays so.
	const Size frame = director().frameSize(), window = director().windowSize();
	// Each axis has its own scale, since ExactFit may stretch them differently. A frame 1920
	// pixels wide over a window of 960 points gives 2.
	m_texture = Texture::createTarget(width, height, frame.width / window.width, frame.height / window.height);
	if (!m_texture || !Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	setContentSize(m_texture->size());
	// An empty round clears the new target and shows whether it can be drawn into; if not, init
	// fails.
	begin();
	if (!m_isOpen) return false;
	end();
	return true;
}

void RenderTexture::begin(Color color, int opacity) { m_isOpen = renderer().beginTarget(m_texture, color, opacity); }

void RenderTexture::add(Node* node) {
	if (m_isOpen && node) node->visit(renderer(), {});
}

void RenderTexture::end() {
	if (m_isOpen) renderer().endTarget();
	m_isOpen = false;
}

void RenderTexture::draw(Renderer& renderer, const Transform& world) {
	// The texture is read from v 1 back to 0, because a GL target has its bottom row first.
	renderer.addRect(world, Rect({}, size()), {0, 1, 1, -1}, m_texture, color(), opacity());
}

// ---- Draw node

DrawNode* DrawNode::create() { return Create<DrawNode>(); }

void DrawNode::addSegment(Point from, Point to, float radius, Color color, int opacity) { m_segments.push_back({from, to, radius, color, opacity}); }

void DrawNode::draw(Renderer& renderer, const Transform& world) {
	const int kSteps = 6; // of a quarter circle
	for (const Segment& segment : m_segments) {
		const Point way = segment.to - segment.from;
		const float length = way.length();
		// A segment without length has no direction; any will do, and it becomes a round dot.
		const Point along = length > 0 ? way * (1 / length) : Point{1, 0}, across{-along.y, along.x};
		Quad slice(world, {}, {}, segment.color, segment.opacity);
		// Cuts across the segment, from tip to tip: 0 to 6 open the first round end, 7 to 13 close
		// the other. Cut 6 lies at 0 and cut 7 at the full length, both at full width, so the quad
		// between them is the straight part.
		for (int i = 0; i < 2 * (kSteps + 1); ++i) {
			bool isEnd = i > kSteps;
			float angle = kPi / 2 * float(isEnd ? 2 * kSteps + 1 - i : i) / float(kSteps);
			float at = isEnd ? length + segment.radius * std::cos(angle) : -segment.radius * std::cos(angle);
			float half = segment.radius * std::sin(angle);
			for (int side : {0, 2}) {
				Vertex& now = slice.corners[side + 1];
				// The last cut becomes the near side of the next quad. The first cut has none
				// before it, so nothing is drawn until the second.
				slice.corners[side] = now;
				Point point = world.apply(segment.from + along * at + across * (side ? half : -half));
				now.x = point.x;
				now.y = point.y;
			}
			if (i > 0) renderer.add(slice, nullptr);
		}
	}
}

}
