/*
 * Draws small scenes into a GlContext and compares the pixels as rows of letters, top row first,
 * while node positions count from the bottom. A capital is a full colour, a small letter about
 * half as bright, a dot black. Where time matters, the director runs a scene and is stepped by
 * hand, then cleared so that nothing runs on into the next test. Some tests lose and recreate the
 * context between draws to check what survives.
 */
#include "engine/Effects.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/NineSlice.h"
#include "engine/platform/Files.h"
#include "tests/support/GameTest.h"
#include "tests/support/GlContext.h"
#include "tests/support/Pixels.h"
#include "tests/support/TempFolder.h"
#include <random>

using namespace engine;

namespace {

// Anchors the node at its lower left corner, so x and y name the pixel where it starts; a centred
// anchor would put odd sizes on half pixels.
template <class T> T* at(float x, float y, T* node) {
	node->setAnchor({0, 0});
	node->setPosition(x, y);
	return node;
}

const Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255}, kWhite{255, 255, 255};

}

TEST_CASE_FIXTURE(GameTest, "clip box: cuts what it holds, scaled to the frame, and nothing else") {
	GlContext gl(12, 8);
	Node* scene = Node::create();
	// Two pixels a point (12 over 6) times this half make one local unit one pixel.
	scene->setScale(0.5f);
	scene->addChild(ColorLayer::create(kRed, 255, {12, 8}));
	ClipBox* box = at(2, 2, ClipBox::create({4, 4}));
	scene->addChild(box);
	box->addChild(at(-10, -10, ColorLayer::create(kGreen, 255, {30, 30})));
	ClipBox* inner = at(2, 2, ClipBox::create({20, 20}));
	box->addChild(inner);
	inner->addChild(ColorLayer::create(kBlue, 255, {2, 1}));
	// Starts at height 6, where the outer box ends, so it must not show although the inner box
	// would allow it.
	inner->addChild(at(0, 2, ColorLayer::create(kWhite, 255, {2, 10})));
	scene->addChild(at(8, 0, ColorLayer::create(kWhite, 255, {2, 2})));
	const char* kExpected = "RRRRRRRRRRRR\n"
							"RRRRRRRRRRRR\n"
							"RRGGGGRRRRRR\n"
							"RRGGBBRRRRRR\n"
							"RRGGGGRRRRRR\n"
							"RRGGGGRRRRRR\n"
							"RRRRRRRRWWRR\n"
							"RRRRRRRRWWRR\n";
	CHECK(pixels::letters(gl.draw(scene, {6, 4})) == kExpected);
	// Measured in points of the frame, 4 × 0.5 = 2 and 20 × 0.5 = 10, and not cut down to the
	// outer box.
	CHECK(*inner->clipBox() == Rect(2, 2, 10, 10));

	// A list that is scrolled out of sight costs nothing.
	box->setPosition(-20, 0);
	gl.draw(scene, {6, 4});
	CHECK(renderer().quads() == 2);
}

TEST_CASE_FIXTURE(GameTest, "nine-slice: corners stay, the middle grows") {
	GlContext gl(40, 25);
	auto drawn = [&](Node* node) { return pixels::letters(gl.draw(node), 5); };
	NineSlice* slices = at(0, 0, NineSlice::create(SpriteFrame::create(pixels::texture("RGB\nYWy\nrgb\n", 5))));
	CHECK(slices->size() == Size{15, 15});
	slices->setContentSize({30, 20});
	CHECK(drawn(slices) == "........\nRGGGGB..\nYWWWWy..\nYWWWWy..\nrggggb..\n");

	// Without a strip at the left and at the bottom; a new picture keeps the size.
	slices->setInsets(0, 5, 5, 0);
	slices->setPicture(SpriteFrame::create(pixels::texture("GGB\nWWy\nWWy\n", 5)));
	CHECK(drawn(slices) == "........\nGGGGGB..\nWWWWWy..\nWWWWWy..\nWWWWWy..\n");
	slices->setInsets(10, 5, 5, 5); // the corners share what room there is
	// Sides of 10 and 5 in a width of 7.5 shrink to 5 and 2.5; the scale doubles them to 10 and 5
	// pixels, two letters and one.
	slices->setContentSize({7.5f, 15});
	slices->setScale(2, 1);
	CHECK(drawn(slices).substr(18) == "GGB.....\nWWy.....\nWWy.....\n");

	NineSlice* empty = NineSlice::create();
	empty->setContentSize({5, 5});
	gl.draw(empty);
	CHECK(renderer().quads() == 0);
	CHECK_FALSE(NineSlice::create("none.qelp"));

	// The second rectangle counts from the upper left of the first. It leaves 5 pixels at the left
	// and top and none at the right and bottom, so G, B and W stretch but R doesn't.
	NineSlice* part = at(0, 0, Create<NineSlice>(SpriteFrame::create(pixels::texture("....\n.RG.\n.BW.\n....\n", 5)), Rect(5, 5, 10, 10), Rect(5, 5, 5, 5)));
	part->setContentSize({15, 15});
	CHECK(drawn(part).substr(18) == "RGG.....\nBWW.....\nBWW.....\n");
}

TEST_CASE_FIXTURE(GameTest, "stencil: shows its subtree where the shape is seen") {
	GlContext gl(6, 3);
	Node* scene = Node::create();
	Sprite* shape = at(0, 0, Sprite::create(pixels::texture("W W W \n  WWWW\nWWW   \n")));
	StencilClip* clip = StencilClip::create(shape);
	scene->addChild(clip);
	clip->addChild(ColorLayer::create(kRed, 255, {6, 3}));
	// Nested shapes intersect: of columns 1 and 2, only what the outer shape also covers turns
	// green.
	StencilClip* inner = StencilClip::create(at(1, 0, ColorLayer::create(kWhite, 255, {2, 3})));
	clip->addChild(inner);
	inner->addChild(ColorLayer::create(kGreen, 255, {6, 3}));
	clip->addChild(ColorLayer::create(kBlue, 255, {6, 1}), 1);
	scene->addChild(at(5, 0, ColorLayer::create(kWhite, 255, {1, 1})));
	CHECK(pixels::letters(gl.draw(scene)) == "R.G.R.\n..GRRR\nBBB..W\n");

	clip->setShape(at(0, 0, ColorLayer::create(kWhite, 255, {1, 3})));
	CHECK(pixels::letters(gl.draw(scene)) == "R.....\nR.....\nB....W\n");
	clip->setShape(nullptr);
	CHECK(pixels::letters(gl.draw(scene)) == "......\n......\n.....W\n");

	// The shape's actions run, though it is no child.
	Scene* stage = Scene::create();
	RefPtr<Node> growing = ColorLayer::create(kWhite, 255, {1, 3});
	clip->setShape(growing);
	stage->addChild(scene);
	director().runScene(stage);
	growing->runAction(action::scaleTo(1, 5, 1));
	for (int i = 0; i < 3; ++i) director().step(0.5f);
	CHECK(growing->scaleX() == 5);
	CHECK(clip->childCount() == 3);
	director().clear();
	CHECK_FALSE(growing->isRunning());
}

TEST_CASE_FIXTURE(GameTest, "progress: bars and pies") {
	GlContext gl(4, 4);
	Sprite* picture = Sprite::create(pixels::texture("RRGG\nRRGG\nBBWW\nBBWW\n"));
	Progress* progress = at(0, 0, Progress::create(picture));
	progress->setPercent(50);
	CHECK(pixels::letters(gl.draw(progress)) == "RR..\nRR..\nBB..\nBB..\n");
	// The first pair is the point the bar grows from, the second how much each axis takes part:
	// here x alone, so the 1 in the first pair changes nothing.
	progress->setBar({0, 1}, {1, 0});
	CHECK(pixels::letters(gl.draw(progress)) == "RR..\nRR..\nBB..\nBB..\n");
	progress->setBar({0, 0}, {0, 1});
	CHECK(pixels::letters(gl.draw(progress)) == "....\n....\nBBWW\nBBWW\n");
	progress->setBar({0.5f, 0.5f}, {1, 1});
	CHECK(pixels::letters(gl.draw(progress)) == "....\n.RG.\n.BW.\n....\n");
	// False turns clockwise from the top, true the other way, so a quarter is the upper right here
	// and the upper left below.
	progress->setRadial(false);
	progress->setPercent(25);
	CHECK(pixels::letters(gl.draw(progress)) == "..GG\n..GG\n....\n....\n");
	progress->setRadial(true);
	CHECK(pixels::letters(gl.draw(progress)) == "RR..\nRR..\n....\n....\n");
	progress->setPercent(75);
	CHECK(pixels::letters(gl.draw(progress)) == "RR..\nRR..\nBBWW\nBBWW\n");
	progress->setPercent(200);
	CHECK(progress->percent() == 100);
	CHECK(pixels::letters(gl.draw(progress)) == "RRGG\nRRGG\nBBWW\nBBWW\n");
	progress->setPercent(-1);
	CHECK(pixels::letters(gl.draw(progress)) == "....\n....\n....\n....\n");

	Scene* stage = Scene::create();
	stage->addChild(progress);
	director().runScene(stage);
	progress->runAction(action::progress(10, 99, 0));
	for (int i = 0; i < 6; ++i) director().step(1);
	// One step moves 9.9 and the tolerance is at least 0.2 × (1 + 49.5), about 10, so the check
	// holds whether or not the first step already counts as time.
	CHECK(progress->percent() == doctest::Approx(49.5f).epsilon(0.2));
	for (int i = 0; i < 6; ++i) director().step(1);
	CHECK(progress->percent() == 0);
	director().clear();
}

TEST_CASE_FIXTURE(GameTest, "render texture: upright as a node, upside down as a picture, half transparent as drawn") {
	GlContext gl(4, 2);
	Node* scene = Node::create();
	scene->addChild(ColorLayer::create(kWhite, 255, {4, 1}));
	RenderTexture* drawn = at(0, 0, RenderTexture::create(2, 2));
	scene->addChild(drawn);
	drawn->begin();
	drawn->add(at(0, 0, Sprite::create(pixels::texture("RG\nBY\n"))));
	drawn->end();
	CHECK(pixels::letters(gl.draw(scene)) == "RG..\nBYWW\n");
	Sprite* copy = at(2, 0, Sprite::create(drawn->texture()));
	scene->addChild(copy);
	CHECK(pixels::letters(gl.draw(scene)) == "RGBY\nBYRG\n");
	// Rows of a drawn texture start at the bottom, those of a loaded picture at the top; the flip
	// makes up for it.
	copy->setFlip(false, true);
	CHECK(pixels::letters(gl.draw(scene)) == "RGRG\nBYBY\n");

	// Half of white over nothing, then over black and over white.
	copy->removeFromParent();
	// begin() has to start from an empty texture, or the earlier letters would show through the
	// half-transparent layers.
	drawn->begin();
	drawn->add(ColorLayer::create(kWhite, 128, {1, 2}));
	drawn->add(at(1, 0, ColorLayer::create({0, 0, 0}, 128, {1, 2})));
	drawn->end();
	// Half white over white has to stay W: 0.5 + 0.5. Multiplying by alpha twice would give 0.25 +
	// 0.5, a darker pixel.
	CHECK(pixels::letters(gl.draw(scene)) == "w...\nWwWW\n");

	// It comes back after the phone took the context.
	renderer().contextWillGo();
	gl.lose();
	gl.create();
	CHECK(pixels::letters(gl.draw(scene)) == "w...\nWwWW\n");
	CHECK_FALSE(RenderTexture::create(0, 10));
	CHECK_FALSE(RenderTexture::create(10, 100000));
}

TEST_CASE_FIXTURE(GameTest, "render texture: a dimmed window with a hole") {
	GlContext gl(5, 3);
	ColorLayer* dim = ColorLayer::create({0, 0, 0}, 127, {5, 3});
	dim->setBlend({BlendFactor::One, BlendFactor::Zero});
	ColorLayer* hole = at(1, 1, ColorLayer::create({0, 0, 0}, 0, {3, 1}));
	// Zero drops what is there, and the layer itself is black with alpha 0, so the result is fully
	// clear. Ordinary blending with alpha 0 would leave the dimming as it was.
	hole->setBlend({BlendFactor::DestinationAlpha, BlendFactor::Zero});
	RenderTexture* mask = RenderTexture::create(5, 3);
	mask->setPosition(2.5f, 1.5f);
	mask->begin();
	mask->add(dim);
	mask->add(hole);
	mask->end();
	Node* scene = Node::create();
	scene->addChild(ColorLayer::create(kWhite, 255, {5, 3}));
	scene->addChild(mask);
	CHECK(pixels::letters(gl.draw(scene)) == "wwwww\nwWWWw\nwwwww\n");
}

TEST_CASE_FIXTURE(GameTest, "map slices: side by side without a seam, wherever the camera stands") {
	GlContext gl(216, 144); // 2.25 pixels a point
	Node* map = Node::create();
	const std::string row(16, 'W');
	std::string letters;
	for (int i = 0; i < 16; ++i) letters += row + "\n";
	// Ten columns and six rows of 16 points cover -16 to 144 and -16 to 80, so shifts of up to
	// 14.43 and -8.19 never bare an edge of the 96 by 64 view.
	for (int i = 0; i < 60; ++i) map->addChild(at(float(i % 10 * 16 - 16), float(i / 10 * 16 - 16), Sprite::create(pixels::texture(letters))));
	for (int step = 0; step < 40; ++step) {
		map->setPosition(float(step) * 0.37f, float(step) * -0.21f);
		Bitmap frame = gl.draw(map, {96, 64});
		CHECK(frame.pixels == std::string(frame.pixels.size(), '\xff'));
	}
}

TEST_CASE_FIXTURE(GameTest, "particles: never more than asked, gone when finished, safe from a list of nonsense") {
	Scene* stage = Scene::create();
	director().runScene(stage);
	Particles* sun = Particles::createSun();
	sun->style().count = 40;
	sun->style().duration = 1;
	sun->setRemovedWhenFinished(true);
	stage->addChild(sun);
	for (int i = 0; i < 40; ++i) director().step(0.025f);
	CHECK(sun->alive() > 20);
	CHECK(sun->alive() <= 40);
	CHECK(stage->childCount() == 1);
	for (int i = 0; i < 100; ++i) director().step(0.025f);
	CHECK(stage->childCount() == 0);

	TempFolder folder;
	auto entry = [](const std::string& key, const std::string& value) { return "<key>" + key + "</key><real>" + value + "</real>"; };
	auto load = [&](const std::string& entries) { return Particles::create(folder.write("ring.plist", "<plist><dict>" + entries + "</dict></plist>")); };
	// 1e30 fits no int, so it must be limited before any conversion to one, and nan makes ordinary
	// comparisons false. A destination factor of 1 means additive.
	Particles* ring = load(entry("maxParticles", "1e30") + entry("particleLifespan", "0") + entry("speed", "nan") + entry("startParticleSize", "64") + entry("blendFuncDestination", "1"));
	REQUIRE(ring);
	CHECK(ring->style().startSize == 64);
	CHECK(ring->style().additive);
	stage->addChild(ring);
	for (int i = 0; i < 10; ++i) director().step(1);
	CHECK(ring->alive() <= 2000);
	CHECK_FALSE(Particles::create(folder / "none.plist"));
	director().clear();
}

TEST_CASE_FIXTURE(GameTest, "shaders: one of the game's own, with its numbers") {
	GlContext gl(2, 1);
	// The part times 0.0 reads colour and picture without letting them show, so u_red alone
	// decides the pixel.
	ShaderProgram* program = ShaderProgram::create("varying vec4 v_color; varying vec2 v_texCoord; uniform sampler2D u_texture; uniform float u_red;\n"
												   "void main() { gl_FragColor = vec4(u_red, 0.0, 0.0, 1.0) + 0.0 * v_color * texture2D(u_texture, v_texCoord); }");
	REQUIRE(program);
	program->setFloat("u_red", 1);
	Sprite* sprite = at(0, 0, Sprite::create(pixels::texture("WG\n")));
	sprite->setShader(program);
	CHECK(pixels::letters(gl.draw(sprite)) == "RR\n");
	program->setFloat("u_red", 0.5f);
	CHECK(pixels::letters(gl.draw(sprite)) == "rr\n");
	gl.lose();
	gl.create();
	// No setFloat() since the loss: the program must be built again and bring its 0.5 back by
	// itself.
	CHECK(pixels::letters(gl.draw(sprite)) == "rr\n");
	ExpectError("a shader doesn't compile");
	CHECK_FALSE(ShaderProgram::create("void main() { nonsense }"));
	CHECK_FALSE(ShaderProgram::find("ShaderOfSomebodyElse"));
}
