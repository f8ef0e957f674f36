/*
 * Checks how AniFile reads .ani files and how UrvaAnim plays their actions. The tests write small
 * files byte by byte into a temporary folder, load them as the parts of one figure, advance time
 * with Step and read from the width of each part's sprite which frame it shows. The main rule
 * under test is that the parts keep step: they join, loop and end at the same place in an action.
 * Later tests cover late pictures, placement, ghosts and memory.
 */
#include "engine/Action.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/GlContext.h"
#include "tests/support/Pixels.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Watch.h"
#include "world/AniFile.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

// Frame i shows module i, which is 10 + i wide and 20 high. Action 0: frames 0 1 2 3; action 1: 4; action 2 is empty; action 3: 1 2 1 3.
std::string Bytes(int shift = 0) {
	// The order is modules (x, y, width, height), frames (piece count, then dx, dy, module and
	// flags of each piece) and actions (entry count, then two bytes per entry, the first being the
	// frame). Negative offsets are masked to 16 bits. The shift moves pieces sideways only, so it
	// doesn't affect what Shown reads.
	Body body;
	body.Byte(8);
	for (int i = 0; i < 8; ++i) body.Word(i * 20).Word(0).Word(10 + i).Word(20);
	body.Byte(8);
	for (int i = 0; i < 8; ++i) body.Byte(1).Word(shift).Word(-20 & 0xFFFF).Byte(i).Byte(0);
	body.Byte(4);
	body.Byte(4).Byte(0).Byte(0).Byte(1).Byte(0).Byte(2).Byte(0).Byte(3).Byte(0);
	body.Byte(1).Byte(4).Byte(0);
	body.Byte(0);
	body.Byte(4).Byte(1).Byte(0).Byte(2).Byte(0).Byte(1).Byte(0).Byte(3).Byte(0);
	return body.Bytes();
}

struct AnimationTest : GameTest {
	AnimationTest() {
		Game();
		// The letter's code becomes the shift, 97 for a.ani and 98 for b.ani, while all files have
		// the same frames and actions. Parts in step therefore show equal digits.
		for (const char* name : {"a.ani", "b.ani", "c.ani", "d.ani", "e.ani", "f.ani"}) folder.write(name, Bytes(name[0]));
		files::addSearchPath(folder.path());
		Game()->addChild(anim = UrvaAnim::create());
	}
	// Which frame each part shows, by the width of its module; '-' without a sprite.
	std::string Shown() {
		std::string all;
		for (int i = 0; i < UrvaAnim::kMostParts; ++i) {
			const auto* part = anim->childByTag<Sprite>(UrvaAnim::kPartTag + i);
			all += part ? char('0' + int(part->size().width) - 10) : '-';
		}
		// Only trailing dashes are cut, so a gap between parts stays visible. Without a single
		// sprite the search gives npos, and npos + 1 is 0, which leaves an empty string.
		return all.substr(0, all.find_last_not_of('-') + 1);
	}
	TempFolder folder;
	RefPtr<UrvaAnim> anim;
};

struct Owner : Ref {
	void OnEnd(Node* sender) {
		// The figure reports the end of each part, so three parts that end together count as 3,
		// unless the first call starts another action.
		++ends;
		auto* anim = dynamic_cast<UrvaAnim*>(sender);
		if (removes) anim->removeFromParent();
		if (next >= 0) anim->PlayActionRepeat(next, 0.1f, false);
	}
	void OnFrame() { ++frames; }
	int ends = 0, frames = 0, next = -1;
	bool removes = false;
};

}

TEST_CASE("animation file: frames keep two pieces, short files read as zeros, damaged ones are harmless") {
	Body body;
	body.Byte(1).Word(1).Word(2).Word(3).Word(4);
	body.Byte(2).Byte(3);
	// Three pieces are written but two are kept. The third must still be read past, or the next
	// frame would start in the middle of it.
	for (int i = 1; i <= 3; ++i) body.Word(i).Word(-i & 0xFFFF).Byte(i).Byte(1);
	body.Byte(1).Word(9).Word(9).Byte(0).Byte(2);
	// The second byte of an entry, here 77, doesn't show up in the action that is read.
	body.Byte(1).Byte(2).Byte(1).Byte(77).Byte(0).Byte(77);
	const AniFile file = AniFile::Read(body.Bytes() + "more");
	CHECK(file.modules == std::vector<Rect>{{1, 2, 3, 4}});
	REQUIRE(file.frames.size() == 2);
	CHECK((file.frames[0].count == 2 && file.frames[0].pieces[1].dx == 2 && file.frames[0].pieces[1].dy == -2));
	CHECK((file.frames[1].count == 1 && file.frames[1].pieces[0].flags == 2));
	CHECK(file.actions == std::vector<AniFile::Action>{{1, 0}});

	// Five bytes hold the module count, x and y. Width and height then read as 0, and so do the
	// counts of frames and actions, which leaves both lists empty.
	const AniFile cut = AniFile::Read(body.Bytes().substr(0, 5));
	CHECK((cut.modules.size() == 1 && cut.modules[0].height == 0 && cut.frames.empty() && cut.actions.empty()));
}

TEST_CASE_FIXTURE(AnimationTest, "animation: plays once, keeps its last frame and tells every part's end") {
	auto owner = RefPtr<Owner>::adopt(new Owner);
	anim->initAnimWithName("a.qelp", "a.ani");
	anim->endCallback = {owner.get(), &Owner::OnEnd};
	anim->frameCallback = {owner.get(), &Owner::OnFrame};
	anim->frameCallbackStep = 2;
	// PlayAction shows its first frame at the next step, while PlayActionRepeat, used below, has
	// one in place when it returns.
	anim->PlayAction(0, 0.1f);
	CHECK(Shown() == "");
	for (const char* shown : {"0", "1", "2", "3", "3"}) {
		CHECK(owner->ends == 0);
		Step(0.1f);
		CHECK(Shown() == shown);
		if (*shown == '3') break;
	}
	CHECK((owner->ends == 1 && owner->frames == 1));
	Step(1);
	CHECK((owner->ends == 1 && Shown() == "3"));

	anim->addAnimWithName("b.qelp", "b.ani", 2, {});
	anim->addAnimWithName("c.qelp", "c.ani", 3, {});
	anim->PlayAction(0, 0.1f);
	Step(1);
	CHECK((owner->ends == 4 && Shown() == "333"));

	// The owner starts something else: the parts stay together.
	owner->next = 0;
	anim->PlayAction(1, 0.1f);
	Step(0.1f);
	// The first part's end starts action 0 for the whole figure, so the other two ends are not
	// told: the count goes from 4 to 5 and not to 7.
	CHECK((owner->ends == 5 && Shown() == "000"));
	Step(0.1f);
	CHECK(Shown() == "111");
	owner->next = -1;
	// The figure leaves its parent inside its own callback. The fixture's RefPtr keeps it alive,
	// so its parent can still be asked for afterwards.
	owner->removes = true;
	anim->PlayAction(1, 0);
	Step();
	CHECK(anim->parent() == nullptr);
}

TEST_CASE_FIXTURE(AnimationTest, "animation: parts join, leave and loop together") {
	anim->initAnimWithName("a.qelp", "a.ani");
	anim->PlayActionRepeat(0, 0.1f, true);
	CHECK(Shown() == "1"); // two steps at once
	// The result is the index of the new part. A joiner takes over the current place of the
	// others, which is why all three show 2 after the next step.
	CHECK(anim->addAnimWithName("b.qelp", "b.ani", 2, {}) == 1);
	CHECK(anim->addAnimWithName("c.qelp", "c.ani", 3, {}) == 2);
	for (const char* shown : {"222", "333", "000", "111"}) {
		Step(0.1f);
		CHECK(Shown() == shown);
	}
	anim->removeAnim("b.ani");
	Step(0.1f);
	CHECK(Shown() == "22");
	CHECK(anim->childByTag(112)->z() == 3); // c has moved up
	anim->ChangeZorderByIndex("c.ani", -1);
	anim->stop();
	Step(1);
	CHECK(Shown() == "22");
	anim->resume();
	Step(0.1f);
	CHECK(Shown() == "33");
	CHECK(anim->childByTag(112)->z() == -1);

	anim->SetCurrentAction(3); // 1 2 1 3
	Step(0.2f);
	// The others stand on the second 1 of the list. A joiner that merely looked for frame 1 would
	// land on the first and show 2 next, not 3.
	CHECK(anim->addAnimWithName("d.qelp", "d.ani", 0, {}) == 2);
	Step(0.1f);
	CHECK(Shown() == "333");

	anim->addAnimWithName("e.qelp", "e.ani", 0, {});
	anim->addAnimWithName("f.qelp", "f.ani", 0, {});
	ExpectError("addAnimWithName:over size");
	// a, c, d, e and f fill the figure, so a sixth part is refused with an error and -1. A file
	// that can't be found gives -1 too.
	CHECK(anim->addAnimWithName("a.qelp", "a.ani", 0, {}) == -1);
	anim->initAnimWithName("b", ".qelp", ".ani");
	CHECK(anim->addAnimWithName("a.qelp", "none.ani", 0, {}) == -1);
	anim->PlayActionRepeat(0, 0.1f, false);
	CHECK(Shown() == "0"); // nothing is left of the others
}

TEST_CASE_FIXTURE(AnimationTest, "animation: what points outside its lists is skipped") {
	anim->initAnimWithName("a.qelp", "a.ani");
	// The file has actions 0 to 3, so 4 is the first number past the end.
	for (int action : {-1, 4, 255}) {
		anim->PlayAction(action, 0.1f);
		anim->PlayActionRepeat(action, 0.1f, true);
		anim->SetCurrentAction(action);
		anim->playFirstFrameIndex(action);
	}
	CHECK(Shown() == "");
	anim->PlayActionRepeat(2, 0.1f, true); // an empty one stands still
	Step(1);
	CHECK(Shown() == "0");
	// Each of the three entries has a flaw: frame 0 uses module 9 of a list of one, frame 1 has no
	// pieces, and frame 200 doesn't exist.
	folder.write("odd.ani", Body().Byte(1).Word(0).Word(0).Word(5).Word(5).Byte(2).Byte(1).Word(0).Word(0).Byte(9).Byte(0).Byte(0).Byte(1).Byte(3).Byte(0).Byte(0).Byte(1).Byte(0).Byte(200).Byte(0).Bytes());
	anim->addAnimWithName("a.qelp", "odd.ani", 0, {});
	anim->PlayActionRepeat(0, 0.1f, true);
	Step(1);
	// The parts have four and three entries. The action ends with the third, so the longer part
	// stops at frame 2 instead of 3. A negative delay must not keep it from getting there.
	anim->PlayAction(0, -1);
	Step(1);
	CHECK(Shown() == "2"); // the shorter part has ended it
}

TEST_CASE_FIXTURE(AnimationTest, "animation: what has ended loses a part at once, and stops on whole points") {
	anim->initAnimWithName("a.qelp", "a.ani");
	anim->addAnimWithName("b.qelp", "b.ani", 2, {});
	anim->PlayAction(0, 0.1f, false, 0);
	Step(1);
	CHECK(Shown() == "33");
	// Nothing is playing any more, so the removal has to take effect without a further step.
	anim->removeAnim(1);
	CHECK(Shown() == "3");

	folder.write("odd.ani", Body().Byte(1).Word(0).Word(0).Word(21).Word(31).Byte(1).Byte(1).Word(-30 & 0xFFFF).Word(-40 & 0xFFFF).Byte(0).Byte(0).Byte(1).Byte(1).Byte(0).Byte(0).Bytes());
	anim->initAnimWithName("a.qelp", "odd.ani");
	anim->PlayActionRepeat(0, 1, false);
	// The centre lies at -30 + 21 / 2 = -19.5 and 40 - 31 / 2 = 24.5. Stopping rounds both away
	// from zero, to -20 and 25.
	CHECK(anim->childByTag(111)->position() == Point{-19.5f, 24.5f});
	anim->stopCurrentAni();
	CHECK(anim->childByTag(111)->position() == Point{-20, 25});
}

TEST_CASE_FIXTURE(AnimationTest, "animation: the last pictures stay until a worker has read the new ones") {
	folder.write("whole.ani", Bytes());
	for (const char* color : {"R", "G", "B"}) {
		std::string picture;
		// The last module reaches from 140 to 157, so a picture 160 wide covers them all.
		for (int row = 0; row < 20; ++row) picture += std::string(160, *color) + '\n';
		savePng(folder.write(std::string(color) + ".qelp", ""), pixels::bitmap(picture));
	}
	GlContext gl(10, 20);
	textures().setExact(false);
	const auto seen = [&](UrvaAnim* figure) { return pixels::letter(gl.draw(figure).pixels.data()); };
	const auto show = [](UrvaAnim* figure, const char* picture) {
		figure->initAnimWithName(picture, "whole.ani");
		figure->PlayActionRepeat(0, 1, false);
	};
	show(anim, "R.qelp");
	textures().finishReading();
	CHECK(seen(anim) == 'R');
	show(anim, "G.qelp");
	// The new picture hasn't been waited for yet, but the figure must not be blank meanwhile.
	// TakeOver below gives the same promise to a second figure that replaces the first.
	CHECK(seen(anim) != '.');
	textures().finishReading();
	CHECK(seen(anim) == 'G');

	UrvaAnim* other = UrvaAnim::create();
	show(other, "B.qelp");
	other->TakeOver(*anim);
	CHECK(seen(other) != '.');
	textures().finishReading();
	CHECK(seen(other) == 'B');
}

TEST_CASE_FIXTURE(AnimationTest, "animation: places, flips, heights and standing pictures") {
	// A piece of 20 x 30 at (10, -40) from the foot; the second frame has two.
	folder.write("place.ani", Body().Byte(2).Word(0).Word(0).Word(20).Word(30).Word(0).Word(0).Word(20).Word(130).Byte(3).Byte(1).Word(10).Word(-40 & 0xFFFF).Byte(0).Byte(0).Byte(1).Word(10).Word(-40 & 0xFFFF).Byte(0).Byte(3).Byte(2).Word(0).Word(0).Byte(0).Byte(0).Word(50).Word(0).Byte(1).Byte(0).Byte(3).Byte(1).Byte(0).Byte(0).Byte(1).Byte(1).Byte(0).Byte(1).Byte(2).Byte(0).Bytes());
	anim->initAnimWithName("a.qelp", "place.ani");
	// Positions are centres, with y upwards: 10 + 20 / 2 = 20 and 40 - 30 / 2 = 25. The flags 3 of
	// the second frame turn the piece over its left and lower edge, which moves it by its own size
	// to 0 and -5. Flipping the figure mirrors 20 to -20, and the piece's own flip still takes off
	// another 20.
	const auto placeOf = [&](int action) {
		anim->PlayActionRepeat(action, 1, false);
		return anim->childByTag(111)->position();
	};
	CHECK(placeOf(0) == Point{20, 25});
	CHECK(placeOf(1) == Point{0, -5});
	anim->setFlipX(true);
	CHECK(placeOf(0) == Point{-20, 25});
	CHECK(placeOf(1) == Point{-40, -5});
	anim->setFlipY(true);
	CHECK(placeOf(0) == Point{-20, -25});
	anim->stopCurrentAni();
	CHECK(anim->childByTag(111)->position() == Point{20, 25});
	// A piece 30 high gives a height of 100, and one of 130 gives 130.
	CHECK(anim->GetHeight() == 100);
	anim->playFirstFrameIndex(2);
	// A standing picture has a sprite for each piece of its frame, while playing goes back to one
	// sprite per part.
	CHECK(anim->childCount() == 2);
	anim->PlayActionRepeat(2, 1, false);
	CHECK((anim->childCount() == 1 && anim->GetHeight() == 130));

	anim->setColor({1, 2, 3});
	CHECK(anim->childByTag(111)->color() == Color{});
	anim->setOpacity(7);
	CHECK(anim->childByTag(111)->opacity() == 7);
}

TEST_CASE_FIXTURE(AnimationTest, "animation: a character with all its parts, and its ghosts") {
	Game()->addChild(ColorLayer::create({120, 160, 110}, 255), -1);
	UrvaAnim* model = nullptr;
	for (int i = 0; i < 6; ++i) {
		Node* character = Node::create();
		character->setPosition(100 + float(i) * 150, 250);
		model = UrvaAnim::create();
		int z = 0;
		for (const char* part : {"glow", "wings", "mount", "body", "weapon"}) model->addAnimWithName(std::string("hero/") + part + ".qelp", std::string("hero/") + part + ".ani", z++, {});
		model->setFlipX(i >= 3);
		model->PlayActionRepeat(i % 2, 0.1f, false);
		character->addChild(model);
		Game()->addChild(character);
		if (i == 5) {
			const int before = Game()->childCount();
			model->setGhost(true, 0.5f);
			character->runAction(action::moveBy(0.5f, {-80, 0}));
			// One ghost comes for each of the five parts. They are children of the layer and not
			// of the character, so they don't move along with it.
			CHECK(Game()->childCount() == before + 5);
		}
	}
	Step(0.4f);
	Shot("characters");
	model->setGhost(false, 0);
	Step(2);
	// The watch starts once the move is over and the ghosts have had two seconds to go. From then
	// on, playing six figures must not allocate at all.
	const Watch watch("steady play", "");
	Step(1);
	CHECK(watch.Allocated() == 0);
}
