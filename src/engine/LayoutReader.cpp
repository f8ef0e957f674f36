/*
 * Turns JSON layouts into trees of nodes in two steps. parse() reads the bytes into a Plan, a tree
 * of plain values that findPlan() keeps, and build() makes nodes from it, resolving percentages
 * against the parent's real size. LayoutReader::read() runs both, then hands the named nodes to
 * the owner, asks it for the buttons' handlers and reports the root last. A field that isn't
 * understood is logged and reading goes on, while broken JSON gives no nodes at all.
 */
#include "engine/LayoutReader.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <json/json.h>
#include <memory>
#include <unordered_map>

namespace engine {

// What damaged files may cost at most.
constexpr size_t kMaxBytes = 1 << 20;
// Nodes are counted by their opening braces. The depth is that of the JSON, where a "children"
// array is a level too, so each generation of nodes takes two.
constexpr int kMaxNodes = 5000, kMaxDepth = 100;
constexpr float kMaxLength = 1e6f;
constexpr size_t kMaxKept = 1000; // layouts

namespace {

// A share of the parent's length and points on top.
struct Length {
	float percent = 0, points = 0;
	// "100%-40" in a parent 320 wide gives 320 - 40 = 280.
	float in(float whole) const { return whole * percent / 100 + points; }
};
struct Lengths {
	Length x, y;
	Point in(Size whole) const { return {x.in(whole.width), y.in(whole.height)}; }
};

enum class Kind {
	Node,
	Layer,
	Fill,
	Sprite,
	NineSlice,
	Label,
	Menu,
	Button
};

// A node as the file describes it, ready to be built any number of times.
struct Plan {
	Kind kind = Kind::Node;
	std::string name, selector, text, font;
	// One for each button state; sprites and nine-slices use just the first.
	std::string pictures[MenuItem::kStates];
	std::vector<std::string> sheets;
	std::vector<Plan> children;
	Lengths position, size;
	Point anchor, scale{1, 1};
	float insets[4] = {};
	float fontSize = 20;
	Color color;
	int opacity = 255, tag = kNoTag, z = 0;
	Align align = Align::Left;
	VerticalAlign verticalAlign = VerticalAlign::Top;
	// The first three tell a given value from a default: a layer with size 0 is empty, one without
	// a size fills its parent.
	bool hasSize = false, hasAnchor = false, hasInsets = false, hidden = false;
};

// ---- Values. Each answers whether the file holds what is expected; if not, the field keeps its default.

using Value = Json::Value;

bool read(std::string& out, const Value& value) {
	if (value.isString()) out = value.asString();
	return value.isString();
}

bool read(int& out, const Value& value) {
	if (value.isInt()) out = value.asInt();
	return value.isInt();
}

bool read(bool& out, const Value& value) {
	if (value.isBool()) out = value.asBool();
	return value.isBool();
}

bool read(float& out, const Value& value) {
	// A number out of range is clamped, so 1e9 becomes 1e6; a percentage string out of range is
	// refused instead.
	if (value.isNumeric()) out = float(std::clamp(value.asDouble(), double(-kMaxLength), double(kMaxLength)));
	return value.isNumeric();
}

// 120, "50%", "100%-40"
bool read(Length& out, const Value& value) {
	if (!value.isString()) return read(out.points, value);
	std::string text = value.asString();
	char* end;
	// "100%-40" stops at the percent sign with 100, and the rest reads as -40. For "50%" nothing
	// is left, which gives 0 points.
	float percent = std::strtof(text.c_str(), &end);
	if (end == text.c_str() || *end != '%') return false;
	const char* points = end + 1;
	Length length{percent, std::strtof(points, &end)};
	// Refuses anything left after the points. The comparison is written as a negated <= so that
	// "nan%" fails too.
	if (*end || !(std::abs(length.percent) <= kMaxLength && std::abs(length.points) <= kMaxLength)) return false;
	out = length;
	return true;
}

// The overload of read() for the element type decides what is allowed: a pair of Length takes
// percentages, a pair of floats just numbers.
template <class T> bool readPair(T& first, T& second, const Value& value) { return value.isArray() && value.size() == 2 && read(first, value[0]) && read(second, value[1]); }
bool read(Lengths& out, const Value& value) { return readPair(out.x, out.y, value); }
bool read(Point& out, const Value& value) { return readPair(out.x, out.y, value); }

// "#rrggbb" or, with the opacity, "#rrggbbaa"
bool readColor(Plan& plan, const Value& value) {
	std::string text = value.isString() ? value.asString() : "";
	if ((text.size() != 7 && text.size() != 9) || text[0] != '#' || text.find_first_not_of("0123456789abcdefABCDEF", 1) != std::string::npos) return false;
	// The check above leaves only hex digits, so stoi can't throw. "#ff8000" gives 255, 128 and 0.
	auto byte = [&](size_t i) { return uint8_t(std::stoi(text.substr(i, 2), nullptr, 16)); };
	plan.color = {byte(1), byte(3), byte(5)};
	if (text.size() == 9) plan.opacity = byte(7);
	return true;
}

// "right bottom", in any order
bool readAlign(Plan& plan, const Value& value) {
	static const struct {
		const char* word;
		void (*set)(Plan&);
	} kWords[] = {
		{"left", [](Plan& p) { p.align = Align::Left; }},
		{"center", [](Plan& p) { p.align = Align::Center; }},
		{"right", [](Plan& p) { p.align = Align::Right; }},
		{"top", [](Plan& p) { p.verticalAlign = VerticalAlign::Top; }},
		{"middle", [](Plan& p) { p.verticalAlign = VerticalAlign::Center; }},
		{"bottom", [](Plan& p) { p.verticalAlign = VerticalAlign::Bottom; }},
	};
	std::string text;
	if (!read(text, value)) return false;
	// "right bottom" is read as 0 to 5 and 6 to 12; then begin is 13 and the loop ends. An empty
	// text or a double space makes an empty word, which matches nothing and is refused.
	for (size_t begin = 0; begin <= text.size();) {
		size_t end = std::min(text.find(' ', begin), text.size());
		auto word = std::find_if(std::begin(kWords), std::end(kWords), [&](const auto& one) { return text.compare(begin, end - begin, one.word) == 0; });
		if (word == std::end(kWords)) return false;
		word->set(plan);
		begin = end + 1;
	}
	return true;
}

// Stops at the first element that can't be read. The element is added before it is read, so it
// stays in the list with its defaults, and those after it are left out.
template <class T, class Read> bool readList(std::vector<T>& out, const Value& value, Read readOne) {
	if (!value.isArray()) return false;
	for (const Value& one : value)
		if (!readOne(out.emplace_back(), one)) return false;
	return true;
}

// ---- Nodes

bool readPlan(Plan& plan, const Value& value);

bool readChildren(Plan& plan, const Value& value) { return readList(plan.children, value, readPlan); }

// A lone string is the picture of the first state; an array gives the states in order and may be
// shorter, but not longer, than the array it fills.
bool readPictures(Plan& plan, const Value& value) {
	if (!value.isArray()) return read(plan.pictures[0], value);
	if (value.size() > MenuItem::kStates) return false;
	return std::all_of(value.begin(), value.end(), [&, i = 0](const Value& one) mutable { return read(plan.pictures[i++], one); });
}

template <Kind kind, bool (*readContent)(Plan&, const Value&)> bool readKind(Plan& plan, const Value& value) {
	// Set before the content is read, so {"sprite": 5} is logged and still builds an empty sprite.
	plan.kind = kind;
	return readContent(plan, value);
}
// The member is a template argument, so each field gets a plain function that fits the table
// below, and the member's type picks the overload of read().
template <auto field> bool readField(Plan& plan, const Value& value) { return read(plan.*field, value); }

const std::unordered_map<std::string, bool (*)(Plan&, const Value&)> kFields{
	// What kind of node it is, with its content.
	{"layer", readKind<Kind::Layer, readChildren>},
	{"menu", readKind<Kind::Menu, readChildren>},
	{"fill", readKind<Kind::Fill, readColor>},
	{"sprite", readKind<Kind::Sprite, readPictures>},
	{"nine", readKind<Kind::NineSlice, readPictures>},
	{"button", readKind<Kind::Button, readPictures>},
	{"label", readKind<Kind::Label, readField<&Plan::text>>},
	// What any node may have.
	{"children", readChildren},
	{"name", readField<&Plan::name>},
	{"tag", readField<&Plan::tag>},
	{"z", readField<&Plan::z>},
	{"at", readField<&Plan::position>},
	{"size", [](Plan& plan, const Value& value) { return plan.hasSize = read(plan.size, value); }},
	{"anchor", [](Plan& plan, const Value& value) { return plan.hasAnchor = read(plan.anchor, value); }},
	{"scale", [](Plan& plan, const Value& value) { return value.isArray() ? read(plan.scale, value) : read(plan.scale.x, value) && read(plan.scale.y, value); }},
	{"color", readColor},
	{"hidden", readField<&Plan::hidden>},
	{"selector", readField<&Plan::selector>},
	{"sheets", [](Plan& plan, const Value& value) { return readList(plan.sheets, value, [](std::string& sheet, const Value& name) { return read(sheet, name); }); }},
	// Nine-slices and labels.
	{"insets", [](Plan& plan, const Value& value) { return plan.hasInsets = value.isArray() && value.size() == 4 && std::all_of(value.begin(), value.end(), [&, i = 0](const Value& one) mutable { return read(plan.insets[i++], one); }); }},
	{"font", [](Plan& plan, const Value& value) { return value.isArray() ? value.size() == 2 && read(plan.font, value[0]) && read(plan.fontSize, value[1]) : read(plan.fontSize, value); }},
	{"align", readAlign},
};

bool readPlan(Plan& plan, const Value& value) {
	if (!value.isObject()) return false;
	// The lookup on a const value gives null for a missing name and adds nothing to the object.
	const Value& name = value["name"];
	// JsonCpp goes through the keys in alphabetical order, not in that of the file. A node with
	// both "label" and "sprite" therefore ends up as a sprite.
	for (auto field = value.begin(); field != value.end(); ++field) {
		auto known = kFields.find(field.name());
		if (known == kFields.end() || !known->second(plan, *field)) LogError("layout: \"%.50s\" isn't understood in %.200s", field.name().c_str(), name.isString() ? name.asCString() : "a node");
	}
	return true;
}

// One selector may stand above many buttons.
void handDownSelector(Plan& plan) {
	for (Plan& child : plan.children) {
		// A child's own selector wins and is what its children inherit. The parent has to come
		// before the recursion, or grandchildren would miss it.
		if (child.selector.empty()) child.selector = plan.selector;
		handDownSelector(child);
	}
}

std::shared_ptr<const Plan> parse(std::string_view bytes) {
	// Text after the layout and duplicate keys are errors here. The stack limit makes the parser
	// throw, and so also bounds the recursion of readPlan(), handDownSelector() and build().
	static const std::unique_ptr<Json::CharReader> reader = [] {
		Json::CharReaderBuilder builder;
		builder["collectComments"] = false;
		builder["failIfExtra"] = true;
		builder["rejectDupKeys"] = true;
		builder["stackLimit"] = kMaxDepth;
		return std::unique_ptr<Json::CharReader>(builder.newCharReader());
	}();
	Value value;
	std::string errors;
	auto plan = std::make_shared<Plan>();
	try {
		// Checked before the parser spends any time or memory. Each node needs a brace, and those
		// within strings count as well, so the count is never too low.
		if (bytes.size() > kMaxBytes || std::count(bytes.begin(), bytes.end(), '{') > kMaxNodes)
			errors = "too large";
		else if (reader->parse(bytes.data(), bytes.data() + bytes.size(), &value, &errors) && !readPlan(*plan, value))
			errors = "not a node";
	} catch (const Json::Exception& error) { // too deep
		errors = error.what();
	}
	// The text is also the sign of failure: the parser fills it when it fails, the other cases set
	// it themselves.
	if (!errors.empty()) {
		LogError("layout: %.200s", errors.c_str());
		return nullptr;
	}
	handDownSelector(*plan);
	return plan;
}

// Pages are opened and cells made from the same bytes again and again: what was understood once is kept.
std::shared_ptr<const Plan> findPlan(std::string_view bytes) {
	struct Kept {
		std::string bytes;
		std::shared_ptr<const Plan> plan;
	};
	static auto* all = new std::unordered_map<size_t, Kept>;
	size_t key = std::hash<std::string_view>()(bytes);
	auto kept = all->find(key);
	// The key is just a hash, which different layouts may share, so the bytes decide. On a clash
	// the newer layout takes the place.
	if (kept != all->end() && kept->second.bytes == bytes) return kept->second.plan;
	std::shared_ptr<const Plan> plan = parse(bytes);
	// Drops everything at the limit. Plans still being built from live on through their shared
	// pointers.
	if (all->size() >= kMaxKept) all->clear();
	// Bad bytes aren't kept, so each attempt parses them and logs the error again.
	if (plan) (*all)[key] = {std::string(bytes), plan};
	return plan;
}

// ---- Building

struct Built {
	// Points into the plan's tree, so whoever holds this list must hold the plan as well.
	const Plan* plan;
	Node* node;
};

// A missing picture leaves an empty node: it still marks a place and has a name.
template <class T> T* withPicture(const std::string& picture) {
	T* node = picture.empty() ? nullptr : T::create(picture);
	return node ? node : T::create();
}

Node* createNode(const Plan& plan, Size size) {
	switch (plan.kind) {
	case Kind::Node: return Node::create();
	case Kind::Layer: return Layer::create();
	case Kind::Fill: return ColorLayer::create(plan.color, plan.opacity, size);
	case Kind::Sprite: return withPicture<Sprite>(plan.pictures[0]);
	case Kind::Menu: return Menu::create();
	case Kind::NineSlice: {
		auto* node = withPicture<NineSlice>(plan.pictures[0]);
		if (plan.hasInsets) node->setInsets(plan.insets[0], plan.insets[1], plan.insets[2], plan.insets[3]);
		return node;
	}
	case Kind::Button: {
		auto* node = MenuItem::create();
		for (int state = 0; state < MenuItem::kStates; ++state)
			if (!plan.pictures[state].empty()) node->setPicture(MenuItem::State(state), plan.pictures[state]);
		return node;
	}
	case Kind::Label: {
		auto* node = Label::create(plan.text, plan.font, plan.fontSize);
		// The size becomes the label's area: ["100%", 0] wraps at the parent's width and is as
		// high as the text needs.
		if (plan.hasSize) node->setArea(size);
		node->setAlign(plan.align, plan.verticalAlign);
		return node;
	}
	}
	return nullptr;
}

Node* build(const Plan& plan, Size parentSize, std::vector<Built>& built) {
	const bool fillsParent = plan.kind == Kind::Layer || plan.kind == Kind::Fill || plan.kind == Kind::Menu;
	const Point given = plan.size.in(parentSize);
	// Layers, fills and menus take the parent's size if none is given. For the other kinds the
	// zero size made here goes unused.
	const Size size = plan.hasSize || !fillsParent ? Size{given.x, given.y} : parentSize;
	// Before the node is created, so that its pictures and those of its children can come from
	// these sheets.
	for (const std::string& sheet : plan.sheets) frames().addSheet(sheet);
	Node* node = createNode(plan, size);
	// A label has already set its own size from the area and the text; the bare numbers would
	// overwrite it, for instance with a height of 0.
	if ((plan.hasSize || fillsParent) && plan.kind != Kind::Label) node->setContentSize(size);
	if (plan.hasAnchor) node->setAnchor(plan.anchor);
	node->setPosition(plan.position.in(parentSize));
	node->setScale(plan.scale.x, plan.scale.y);
	node->setColor(plan.color);
	node->setOpacity(plan.opacity);
	node->setVisible(!plan.hidden);
	node->setTag(plan.tag);
	node->setZ(plan.z);
	// Parents come before their children, and the owner is given the nodes in this order.
	built.push_back({&plan, node});
	// The size the node really has, which may come from its picture or text. With 50% in 50% of
	// 320, the inner node is 80 wide.
	for (const Plan& child : plan.children) node->addChild(build(child, node->size(), built));
	return node;
}

}

LayoutReader* LayoutReader::create() { return Create<LayoutReader>(); }

Node* LayoutReader::read(std::string_view bytes, LayoutOwner* owner, Size parentSize) {
	if (bytes.empty()) return nullptr;
	std::shared_ptr<const Plan> plan = findPlan(bytes); // the owner may read other layouts meanwhile
	if (!plan) return nullptr;
	std::vector<Built> built;
	Node* root = build(*plan, parentSize, built);
	if (!owner) return root;
	// The owner is called only once the whole tree stands, so it may already reach parents and
	// children of the node it gets.
	for (const Built& one : built) {
		// The cast holds because createNode() makes a MenuItem for each plan of this kind.
		if (one.plan->kind == Kind::Button && !one.plan->selector.empty()) static_cast<MenuItem*>(one.node)->setCallback(owner->buttonHandler(one.plan->selector));
		if (!one.plan->name.empty()) owner->assignMember(one.plan->name, one.node);
	}
	owner->layoutLoaded(root);
	return root;
}

}
