/*
 * Draws small scenes into a GL context and compares the pixels read back, mostly as text with a
 * letter for each pixel, rows from the top and a dot where nothing shows. Nodes are placed from
 * the lower left, so a sprite at y 0 appears in the last row. The renderer's counts of draw calls
 * and quads show whether sprites were really batched, which the pixels can't tell. Further cases
 * cover shared texture pages, memory use of a standing scene, and the loss of the context.
 */
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Effects.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "engine/platform/Files.h"
#include "tests/support/GameTest.h"
#include "tests/support/GlContext.h"
#include "tests/support/Pixels.h"
#include "tests/support/TempFolder.h"

using namespace engine;

namespace {

// Moves the anchor from a sprite's middle to its corner, so that the position names the pixel at
// its lower left. Returns the node in its own type for use inside other calls.
template <class T> T* at(float x, float y, T* node) {
	node->setAnchor({0, 0});
	node->setPosition(x, y);
	return node;
}

// A frame that lies turned in a sheet: the list is the only way to get one.
SpriteFrame* turnedFrame(const TempFolder& folder) {
	// The list gives the upright size of 3 x 2, though the frame fills 2 x 3 in the sheet. The
	// column of w beside it belongs to nobody and would show up if the place were read wrongly.
	folder.write("turned.plist", "<plist><dict><key>frames</key><dict><key>turned.png</key><dict><key>frame</key><string>{{1,0},{3,2}}</string><key>offset</key><string>{0.5,-1}</string>"
								 "<key>rotated</key><true/><key>sourceSize</key><string>{4,4}</string></dict></dict></dict></plist>");
	// R G B        Y R
	// Y W b   ->   W G
	//              b B
	frames().addSheet(folder / "turned.plist", pixels::texture("wYR\nwWG\nwbB\n"));
	return frames().find("turned.png");
}

}

TEST_CASE_FIXTURE(GameTest, "drawing: sprites stand upright, flipped, cut and turned as told") {
	GlContext gl(6, 4);
	TempFolder folder;
	Texture* texture = pixels::texture("RG\nBW\n");
	Sprite* sprite = at(1, 1, Sprite::create(texture));
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n.RG...\n.BW...\n......\n");
	sprite->setFlip(true, false);
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n.GR...\n.WB...\n......\n");
	sprite->setFlip(false, true);
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n.BW...\n.RG...\n......\n");
	sprite->setFlip(false, false);
	// Mirrored about its lower edge at y 1, the sprite hangs below it. BW lands in the last row
	// and RG falls off the surface.
	sprite->setScale(1, -1);
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n......\n......\n.BW...\n");
	sprite->setScale(1);
	sprite->setRotation(90);
	// Turned clockwise about its corner, the sprite reaches down from there, so the corner moves
	// up to keep it in view.
	sprite->setPosition(1, 3);
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n.BR...\n.WG...\n......\n");
	sprite->setRotation(0);
	sprite->setPosition(1, 1);
	sprite->setTextureRect({1, 0, 1, 2});
	CHECK(pixels::letters(gl.draw(sprite)) == "......\n.G....\n.W....\n......\n");

	// One column is trimmed away at the left and two rows at the top.
	Sprite* turned = at(1, 0, Sprite::create(turnedFrame(folder)));
	CHECK(pixels::letters(gl.draw(turned)) == "......\n......\n..RGB.\n..YWb.\n");
	// The trimmed margins are flipped with the pixels: the empty column is now at the right and
	// the two empty rows are at the bottom.
	turned->setFlip(true, true);
	CHECK(pixels::letters(gl.draw(turned)) == ".bWY..\n.BGR..\n......\n......\n");
	turned->setFlip(false, false);
	// The part is given as if the frame lay upright, starting at x 1, so x 2 is its second column.
	// The trimmed margins no longer count.
	turned->setTextureRect({2, 0, 1, 2});
	CHECK(pixels::letters(gl.draw(turned)) == "......\n......\n.G....\n.W....\n");
	frames().clear();
}

TEST_CASE_FIXTURE(GameTest, "drawing: batches never change what lies on top") {
	GlContext gl(64, 64);
	// Many sprites over each other in a fixed mess: of a shared page or their own, grey, brighter; some turned, some half transparent.
	Node* scene = Node::create();
	Texture* textures[] = {pixels::texture("RY\n"), pixels::texture(std::string(1100, 'G') + "\n"), pixels::texture("B\n"), pixels::texture("W\n")};
	std::vector<Sprite*> sprites;
	for (int i = 0; i < 300; ++i) {
		// The factors and the remainders scatter the sprites without chance, so each run draws the
		// same picture.
		Sprite* sprite = at(float(i * 37 % 61), float(i * 53 % 59), Sprite::create(textures[i % 4], {0, 0, 1, 1}));
		sprite->setScale(float(2 + i % 9), float(2 + i % 5));
		if (i % 5 == 0) sprite->setRotation(float(i));
		if (i % 3 == 0) sprite->setOpacity(100);
		if (i % 7 == 0) sprite->setGrey(true);
		if (i % 11 == 0) sprite->setBlend({BlendFactor::SourceAlpha, BlendFactor::One});
		scene->addChild(sprite);
		sprites.push_back(sprite);
	}
	Bitmap batched = gl.draw(scene);
	// 300 sprites in fewer than 100 calls: without this check, a renderer that never batches would
	// pass as well.
	CHECK(renderer().drawCalls() < 100);

	// The same, each drawn at once.
	renderer().beginFrame({64, 64}, {64, 64});
	for (Sprite* sprite : sprites) {
		sprite->visit(renderer(), {});
		// A flush after each sprite keeps strictly to the order of the scene. Batching may save
		// calls, but every byte of the frame has to stay the same.
		renderer().flush();
	}
	CHECK(renderer().drawCalls() == 300);
	CHECK(readFrame().pixels == batched.pixels);

	// Beyond the right edge of a surface 64 wide, nothing is worth a draw call.
	for (Sprite* sprite : sprites) sprite->setPosition(200, 0);
	gl.draw(scene);
	CHECK(renderer().drawCalls() == 0);
}

TEST_CASE_FIXTURE(GameTest, "drawing: pictures share pages without touching each other") {
	std::vector<PagePlace> places;
	for (int i = 0; i < 17; ++i) places.push_back(PagePlace::find(512, 512));
	CHECK(places[0].page != places[16].page);
	places[5].leave();
	// Slightly narrower than the place that was left, and still put there.
	PagePlace again = PagePlace::find(500, 512);
	CHECK(again.page == places[5].page);
	CHECK(again.x == places[5].x);
	CHECK(again.y == places[5].y);
	// Takes the old entry's position in the list, so the loop below leaves each place just once.
	places[5] = again;
	for (const PagePlace& place : places) place.leave();

	GlContext gl(40, 20);
	Node* scene = Node::create();
	Sprite* red = at(0, 0, Sprite::create(pixels::texture("R\n", 31)));
	Sprite* green = at(20, 0, Sprite::create(pixels::texture("G\n", 31)));
	for (Sprite* sprite : {red, green}) {
		// Shrinking 31 pixels to 20 reads between pixels. At the edges a neighbour on the same
		// page would mix in, and the strict letters would no longer match.
		sprite->setScale(20.f / 31);
		scene->addChild(sprite);
	}
	std::string row = std::string(20, 'R') + std::string(20, 'G') + "\n", all;
	for (int i = 0; i < 20; ++i) all += row;
	CHECK(pixels::letters(gl.draw(scene)) == all);
	// One call proves that both pictures lie on one page; otherwise the check of their edges would
	// mean little.
	CHECK(renderer().drawCalls() == 1);

	renderer().beginFrame({40, 20}, {20, 1}, {5, 10}); // the same in a part of the surface
	scene->visit(renderer(), {});
	renderer().endFrame();
	// 40 units squeezed into 20 pixels leave ten of each colour.
	CHECK(pixels::letters(readFrame()) == std::string(10, 'R') + std::string(10, 'G') + "\n");

	// A picture that goes before the frame is drawn doesn't leave its place to the next one.
	auto going = RefPtr<Texture>(pixels::texture("R\n", 31));
	drainReleasePool();
	renderer().beginFrame({40, 20}, {40, 20});
	// This only queues the quad. The texture is let go and another made before endFrame draws it,
	// and still red has to appear, not blue.
	renderer().addRect({}, {0, 0, 40, 20}, {0, 0, 1, 1}, going, {}, 255);
	going = nullptr;
	pixels::texture("B\n", 31);
	renderer().endFrame();
	CHECK(pixels::letters(readFrame()).substr(0, 41) == std::string(40, 'R') + "\n");

	// Letters fill their place from the top. The blue that had it before doesn't shine through at the edge of the last.
	const RefPtr<Texture> beside = pixels::texture("W\n", 31); // keeps the page
	drainReleasePool();
	Texture* letters = Texture::createMask(31, 31);
	const uint8_t empty[31 * 3] = {};
	// Writes three of 31 rows. Smoothing at the lower edge of the third also reads the fourth,
	// which therefore has to be cleared of old colour.
	letters->writeMask(0, 0, 31, 3, empty);
	renderer().beginFrame({40, 20}, {40, 20});
	renderer().addRect({}, {0, 0, 40, 20}, {0, 0, 1, 3.f / 31}, letters, {}, 255);
	renderer().endFrame();
	CHECK(pixels::letters(readFrame()).find_first_not_of(".\n") == std::string::npos);
}

TEST_CASE_FIXTURE(GameTest, "drawing: more quads than 16-bit indexes reach") {
	GlContext gl(200, 100);
	Node* scene = Node::create();
	Texture* texture = pixels::texture("W\n");
	for (int i = 0; i < 200 * 100; ++i) scene->addChild(at(float(i % 200), float(i / 200), Sprite::create(texture)));
	Bitmap frame = gl.draw(scene);
	CHECK(frame.pixels == std::string(frame.pixels.size(), '\xff'));
	// 20000 quads have 80000 corners, while 16-bit indexes reach 65536, enough for 16384 quads.
	// The rest takes a second call.
	CHECK(renderer().drawCalls() == 2);
	CHECK(renderer().quads() == 20000);
}

// The sanitizer's; there is none in other builds.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*)(const volatile void*, size_t), void (*)(const volatile void*)) __attribute__((weak));
static int s_allocations;

TEST_CASE_FIXTURE(GameTest, "drawing: a standing scene allocates nothing, nor does a finger that moves over it or a model that is swapped") {
	// A weak function that nobody defines has a null address, so without the sanitizer the case
	// ends here.
	if (!__sanitizer_install_malloc_and_free_hooks) return;
	// Static, so the hooks are installed once in a process. They stay in place, which is why the
	// counter is set to 0 right before the frames that matter.
	static bool counts = __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++s_allocations; }, [](const volatile void*) {});
	REQUIRE(counts);
	Scene* scene = Scene::create();
	ClipBox* list = ClipBox::create({300, 300});
	scene->addChild(list);
	for (int i = 0; i < 50; ++i) {
		NineSlice* row = NineSlice::create(SpriteFrame::create(pixels::texture("RGB\nYWy\nrgb\n")));
		row->setPosition(100, float(i * 10));
		row->addChild(Sprite::create(pixels::texture("R\n")), -1);
		row->addChild(Label::create("等级 12", "", 18));
		row->setGrey(i % 2);
		list->addChild(row);
	}
	Menu* menu = Menu::create();
	MenuItem* button = MenuItem::create(Sprite::create(pixels::texture("R\n", 40)));
	menu->addChild(button);
	scene->addChild(menu);
	director().setDrawing(true);
	director().runScene(scene);
	touches().began(0, {1, 1});
	RefPtr<Node> model = list->childAt(0);
	auto play = [&](int frames) {
		for (int i = 0; i < frames; ++i) {
			// With false the model keeps its state while it is out, as when a list swaps its rows.
			model->removeFromParent(false);
			list->addChild(model);
			touches().moved(0, {float(i), 1});
			director().step(0.025f);
		}
	};
	// The first frames may allocate while buffers grow and pictures and letters are prepared. Only
	// what comes after them has to be free of it.
	play(3);
	// Makes sure that the finger is on the button, so that its moves really reach somebody.
	CHECK(button->isPressed());
	s_allocations = 0;
	play(10);
	CHECK(s_allocations == 0);
	touches().cancelAll();
	// Shows that the rows were drawn; a scene that draws nothing wouldn't allocate either.
	CHECK(renderer().quads() > 300);
	director().setDrawing(false);
	director().clear();
}

TEST_CASE_FIXTURE(GameTest, "drawing: opacity, colour, grey and blends") {
	GlContext gl(4, 1);
	Sprite* sprite = at(0, 0, Sprite::create(pixels::texture("WRB \n")));
	sprite->setOpacity(128);
	CHECK(pixels::letters(gl.draw(sprite)) == "wrb.\n");
	sprite->setOpacity(255);
	sprite->setColor({255, 0, 0});
	// The colour multiplies: white becomes red, red stays, and blue has nothing left to show.
	CHECK(pixels::letters(gl.draw(sprite)) == "RR..\n");
	sprite->setColor({255, 255, 255});
	sprite->setGrey(true);
	Bitmap grey = gl.draw(sprite);
	// Grey weighs the channels as the eye does: red gives 0.299 * 255 = 76 and blue 0.114 * 255 =
	// 29. Index 4 is where the second pixel starts, 8 the third.
	CHECK(uint8_t(grey.pixels[4]) == 76);
	CHECK(uint8_t(grey.pixels[5]) == 76);
	CHECK(uint8_t(grey.pixels[8]) == 29);
	sprite->setGrey(false);
	CHECK(pixels::letters(gl.draw(sprite)) == "WRB.\n");

	Node* scene = Node::create();
	scene->addChild(at(0, 0, Sprite::create(pixels::texture("GGGG\n"))));
	sprite->setBlend({BlendFactor::SourceAlpha, BlendFactor::One});
	scene->addChild(sprite);
	// Light is added: white stays white, and red over green gives yellow.
	CHECK(pixels::letters(gl.draw(scene)).substr(0, 2) == "WY");
	sprite->setBlend({BlendFactor::One, BlendFactor::Zero});
	// One and Zero replace what is there, so even the sprite's empty fourth pixel wipes out the
	// green.
	CHECK(pixels::letters(gl.draw(scene)) == "WRB.\n");
}

TEST_CASE_FIXTURE(GameTest, "drawing: pictures come back after the phone took the GL context") {
	TempFolder folder;
	savePng(folder.write("a.png", ""), pixels::bitmap("RG\n"));
	Node* scene = Node::create();
	scene->addChild(at(0, 0, Sprite::create(folder / "a.png"))); // before there is any context
	scene->addChild(at(2, 0, Sprite::create(pixels::texture("BW\n"))));
	GlContext gl(4, 1);
	CHECK(pixels::letters(gl.draw(scene)) == "RGBW\n");
	gl.lose();
	// Without a context there is no picture to read back, and drawing must still do no harm.
	CHECK_FALSE(gl.draw(scene));
	gl.create();
	// One picture has a file to be read again, the other was made in memory. Both have to return
	// in the same sprites.
	CHECK(pixels::letters(gl.draw(scene)) == "RGBW\n");
	textures().clear();
}

TEST_CASE_FIXTURE(GameTest, "drawing: what is copied has a figure's pixels at once, and a damaged sheet in it is nobody's picture") {
	TempFolder folder;
	savePng(folder.write("whole.png", ""), pixels::bitmap("RG\n"));
	const std::string bytes = folder.read("whole.png");
	// Cut near the end, so the header still gives a sound size and loadSoon accepts the file.
	folder.write("cut.png", bytes.substr(0, bytes.size() - 20));
	GlContext gl(2, 1);
	textures().setExact(false);
	RenderTexture* copy = at(0, 0, RenderTexture::create(2, 1));
	ExpectError("cut.png");
	copy->begin();
	// Both lie on the same spot. No frame passes between loading and copying, so the pixels can't
	// be waited for and must be read during the copy.
	for (const char* name : {"cut.png", "whole.png"}) copy->add(at(0, 0, Sprite::create(textures().loadSoon(folder / name))));
	copy->end();
	CHECK(pixels::letters(gl.draw(copy)) == "RG\n");
	// The copy reported the damage once, and asking for the picture directly reports it again and
	// gives null.
	ExpectError("cut.png");
	CHECK_FALSE(textures().load(folder / "cut.png"));
	textures().clear();
}
