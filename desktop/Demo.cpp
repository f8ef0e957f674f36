/*
 * Shows the engine's nodes in a grid of captioned boxes that can be watched and tried by hand.
 * Launching sets the design size and runs a scene with one Showcase, whose init builds the samples
 * with the small functions above it and passes them to add, which places each in the next free
 * box. Most helpers return the node they were given, so a sample reads as one nested expression.
 * Showcase also feeds the table its rows and receives the taps of the menu, which it counts.
 */
#include "desktop/Demo.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Effects.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/LayoutReader.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/TableView.h"

using namespace engine;

namespace {

constexpr int kColumns = 6;
// kBox is the step from box to box, with a gap of 6 in its width. kInside is what a sample may
// fill: 150 - 6 - 2 * 7 = 130 wide, and 150 high, which leaves room for the caption above.
constexpr Size kBox{150, 190}, kInside{130, 150};
constexpr Point kMiddle{kInside.width / 2, kInside.height / 2};
constexpr Color kInk{70, 45, 25}, kRed{200, 60, 40}, kBlue{60, 110, 200};

// Returns the node with its own type, so that the call can stand inside another one and the result
// still has the methods of T.
template <class T> T* at(Point position, T* node) {
	node->setPosition(position);
	return node;
}
template <class T> T* tinted(Color color, T* node) {
	node->setColor(color);
	return node;
}

Node* group(std::initializer_list<Node*> nodes) {
	Node* all = Node::create();
	for (Node* node : nodes) all->addChild(node);
	return all;
}

Label* text(const std::string& words, Point position, float size = 16) { return at(position, tinted(kInk, Label::create(words, "", size))); }

Node* turning(float seconds, Node* node) {
	node->runAction(action::repeatForever(action::rotateBy(seconds, 360)));
	return node;
}

Node* filling(Progress* bar) {
	// Each round goes from 0 to 100 in four seconds, and the next begins at 0 again, so the bar
	// drops back at once instead of emptying slowly.
	bar->runAction(action::repeatForever(action::progress(4, 0, 100)));
	return bar;
}

Node* texts() {
	Label* wrapped = text("A longer text wraps; 中文也换行。", {kMiddle.x, 40}, 14);
	wrapped->setArea({kInside.width, 0});
	return group({text("Latin, 中文", {kMiddle.x, 130}, 20), text("no glyph: \U0001F409", {kMiddle.x, 95}), wrapped});
}

Node* bars() {
	Progress* pie = Progress::create(Sprite::create("demo/pie.qelp"));
	pie->setRadial(false);
	return group({at({kMiddle.x, 115}, filling(Progress::create(Sprite::create("demo/bar.qelp")))), at({kMiddle.x, 55}, filling(pie))});
}

Node* clip() {
	ClipBox* box = ClipBox::create({100, 100});
	box->addChild(ColorLayer::create(kBlue, 80, {100, 100}));
	box->addChild(at({50, 50}, turning(8, Sprite::create("demo/clipped.qelp"))));
	// The 100 by 100 clip is centred by its corner: (130 - 100) / 2 = 15 and (150 - 100) / 2 = 25.
	return at({15, 25}, box);
}

Node* stencil() {
	Node* shape = Sprite::create("demo/shape.qelp");
	// The turning shape is handed over as the stencil, not added as a child: it decides where the
	// red layer and the text show through, and this changes as it turns.
	StencilClip* clip = StencilClip::create(at(kMiddle, turning(6, shape)));
	clip->addChild(ColorLayer::create(kRed, 255, kInside));
	clip->addChild(text("stencil", kMiddle));
	return clip;
}

Node* batch() {
	SpriteBatch* all = SpriteBatch::create("demo/thumb.qelp");
	for (int i = 0; i < 25; ++i) {
		Sprite* one = Sprite::create(all->texture());
		// Five in a row, 25 apart: number 7 stands in column 2 of row 1, at 65, 50.
		all->addChild(at({15.f + float(i % 5) * 25, 25.f + float(i / 5) * 25}, one));
		// The two delays add up to 3 seconds for each sprite, so each round lasts 3.6 and the
		// jumps stay one wave however long it runs. Number 7 waits 0.7, jumps for 0.6 and waits
		// 2.3. The last, 24, still has 0.6 left to wait; more than 31 sprites would make that
		// delay negative.
		one->runAction(action::repeatForever(action::sequence({action::delay(0.1f * float(i)), action::jumpBy(0.6f, {}, 12, 1), action::delay(3 - 0.1f * float(i))})));
	}
	return all;
}

Node* drawing() {
	DrawNode* lines = DrawNode::create();
	const Point corners[] = {{20, 30}, {110, 40}, {90, 120}, {40, 100}};
	// Four corners give three segments, so the line stays open; the widths are 3, 5 and 7, and the
	// middle one is red.
	for (int i = 0; i < 3; ++i) lines->addSegment(corners[i], corners[i + 1], float(3 + 2 * i), i == 1 ? kRed : kBlue);
	return lines;
}

Node* particles(Particles* emitter) {
	ClipBox* box = ClipBox::create(kInside);
	box->addChild(ColorLayer::create({20, 30, 60}, 255, kInside));
	// An emitter whose gravity pulls down starts at the upper edge, so that its particles fall
	// through the whole box; others start in the middle.
	box->addChild(at({kMiddle.x, emitter->style().gravity.y < 0 ? kInside.height : kMiddle.y}, emitter));
	return box;
}

Node* texture() { // what was drawn into it, as it stands
	RenderTexture* picture = RenderTexture::create(int(kInside.width), 60);
	// Without a render texture the sample is null, and add then shows the box with its caption
	// alone.
	if (!picture) return nullptr;
	picture->begin(kBlue, 120);
	picture->add(text("drawn once", {kMiddle.x, 30}));
	picture->end();
	return at(kMiddle, picture);
}

Node* layout() {
	const char* bytes = R"({"size": ["100%", "100%"], "children": [
		{"nine": "cm_pop_back.qelp", "at": ["50%", "50%"], "size": ["100%", "80%"]},
		{"label": "from a layout", "at": ["50%", "50%"], "color": "#743b15"}]})";
	// The percentages refer to kInside, passed here as the size of the parent: 80% of the height
	// is 120.
	return LayoutReader::create()->read(bytes, nullptr, kInside);
}

// Boxes with a caption and one kind of node in each.
class Showcase : public Layer, public TableSource {
public:
	static Showcase* create() { return Create<Showcase>(); }
	bool init() override;

private:
	void add(const char* caption, Node* content);
	Node* menu();
	// Both buttons share one count, and the tag set in menu tells them apart: a third tap, on the
	// right one, gives "3 right".
	void onTap(Node* button) { m_answer->setText(std::to_string(++m_taps) + (button->tag() == 1 ? " left" : " right")); }

	// Forty rows of height 30 make 1200, while the table is 150 high, so about five show at a time
	// and the rest must be scrolled to.
	int cellCount(TableView*) override { return 40; }
	Size cellSize(TableView*, int) override { return {kInside.width, 30}; }
	TableCell* cellAt(TableView* table, int index) override;

	RefPtr<Label> m_answer;
	int m_boxes = 0, m_taps = 0;
};

void Showcase::add(const char* caption, Node* content) {
	// The row is an integer division, made before the conversion to float. Box 8 is in column 2 of
	// row 1: x = 35 + 300 = 335, y = 430 - 205 = 225. Three rows of six fit the design size; a
	// nineteenth box would start at y = -185, below the screen.
	const Point corner{35 + float(m_boxes % kColumns) * kBox.width, 430 - float(m_boxes / kColumns) * (kBox.height + 15)};
	++m_boxes;
	addChild(at(corner, ColorLayer::create({238, 222, 190}, 255, {kBox.width - 6, kBox.height})));
	addChild(at({corner.x + kBox.width / 2 - 3, corner.y + kBox.height - 14}, tinted(kInk, Label::create(caption, "", 14))));
	// The sample goes into a group, and the group is what gets moved. Setting the position on the
	// sample itself would overwrite the place it was given within the box.
	if (content) addChild(at({corner.x + 7, corner.y + 8}, group({content})));
}

Node* Showcase::menu() {
	Menu* menu = Menu::create();
	for (int i = 1; i <= 2; ++i) {
		MenuItem* item = MenuItem::create("demo/button.qelp", "demo/pressed.qelp");
		item->setTag(i);
		item->setCallback({this, &Showcase::onTap});
		item->setPressAnimation();
		// The two buttons stand at x = 33 and 97, 32 to each side of the middle.
		menu->addChild(at({kMiddle.x - 96 + 64 * float(i), 100}, item));
	}
	m_answer = text("tap one", {kMiddle.x, 35});
	return group({menu, m_answer});
}

TableCell* Showcase::cellAt(TableView* table, int index) {
	// A cell that scrolled out may come back from reuse with its label still in it. The label is
	// therefore added only to a new cell, under tag 1, and its text is set each time; otherwise
	// the old row's number would stay.
	TableCell* cell = table->reuse();
	if (!cell) {
		cell = TableCell::create();
		cell->addChild(text("", {kMiddle.x, 15}), 0, 1);
	}
	cell->childByTag<Label>(1)->setText("row " + std::to_string(index + 1));
	return cell;
}

bool Showcase::init() {
	if (!Layer::init()) return false;
	setTouchEnabled(true);
	NineSlice* frame = NineSlice::create("cm_pop_back.qelp");
	frame->setContentSize({110, 60});
	NineSlice* field = NineSlice::create("cm_pop_back.qelp");
	EditBox* box = EditBox::create({120, 36}, field);
	box->setFont("", 16);
	box->setFontColor(kInk);
	box->setPlaceholder("type here");
	box->setPlaceholderColor({150, 130, 110});
	Sprite* mirrored = Sprite::create("demo/picture.qelp");
	mirrored->setFlip(true, false);
	Sprite* grey = Sprite::create("demo/picture.qelp");
	grey->setGrey(true);
	TableView* table = TableView::create(this, kInside);

	add("sprites", group({at({35, 110}, Sprite::create("demo/picture.qelp")), at({95, 110}, mirrored), at({35, 40}, grey), at({95, 40}, turning(6, Sprite::create("demo/picture.qelp")))}));
	add("nine-slice", at(kMiddle, frame));
	add("labels", texts());
	add("digits", group({at({kMiddle.x, 100}, DigitLabel::create("0123", "ImageNum/demo.qelp", 18, 26)), at({kMiddle.x, 50}, DigitLabel::create("4567", "ImageNum/demo.qelp", 18, 26))}));
	add("menu", menu());
	add("slider", at(kMiddle, Slider::create("demo/track.qelp", "demo/progress.qelp", "demo/thumb.qelp")));
	add("edit box", at(kMiddle, box));
	// The table has the size of kInside and so needs no position of its own.
	add("table", table);
	add("clip box", clip());
	add("stencil clip", stencil());
	add("progress", bars());
	add("sprite batch", batch());
	add("lines", drawing());
	add("render texture", texture());
	add("snow", particles(Particles::createSnow()));
	add("sun", particles(Particles::createSun()));
	add("layout", layout());
	return true;
}

}

bool Demo::applicationDidFinishLaunching() {
	director().setDesignSize({960, 640}, SizePolicy::FixedHeight);
	Scene* scene = Scene::create();
	scene->addChild(Showcase::create());
	director().runScene(scene);
	return true;
}

void Demo::applicationDidEnterBackground() { director().pause(); }
void Demo::applicationWillEnterForeground() { director().resume(); }
