/*
 * Writes small pictures and sheet lists into a temporary folder that plays the package, and checks
 * what the decoder, the texture cache, the sheets and the sprites make of them. Most pictures are
 * spelled as text, a letter for each pixel and a line for each row. The caches and the picture
 * provider are shared by the whole program, so the fixture resets them after each case. Where
 * pictures load in the background, the cases run frames in a loop until the result has arrived,
 * since it is handed over in a frame and not at the moment it is read.
 */
#include "engine/Director.h"
#include "engine/Sprite.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include "tests/support/LogTest.h"
#include "tests/support/Pixels.h"
#include "tests/support/TempFolder.h"
#include <random>
#include <thread>
#include <turbojpeg.h>

using namespace engine;

namespace {

struct PictureTest : LogTest {
	PictureTest() { files::setPackage(folder.path()); }
	// Runs before the folder member is destroyed. A provider left behind would supply pictures
	// that later cases expect to be missing.
	~PictureTest() {
		frames().clear();
		textures().clear();
		files::setPictureProvider({});
	}
	// The empty write creates the file and gives its path, which savePng then fills.
	void paint(const std::string& name, const std::string& letters) { REQUIRE(savePng(folder.write(name, ""), pixels::bitmap(letters))); }
	// A sheet's list around the entries of one frame.
	void list(const std::string& name, const std::string& frame, const std::string& entries, const std::string& metadata = "") {
		// The texts go into the XML as they are, so names and entries must bring their own tags
		// and escapes.
		folder.write(name, "<plist><dict><key>frames</key><dict><key>" + frame + "</key><dict>" + entries + "</dict></dict><key>metadata</key><dict>" + metadata + "</dict></dict></plist>");
	}
	TempFolder folder;
};

std::string jpeg(int width, int height) {
	std::string pixels(size_t(width * height * 3), '\x60');
	unsigned char* bytes = nullptr;
	unsigned long size = 0;
	tjhandle compressor = tjInitCompress();
	// With a null buffer and size 0 the library allocates the output itself, which is why tjFree
	// has to release it. A pitch of 0 means rows without padding.
	tjCompress2(compressor, reinterpret_cast<unsigned char*>(pixels.data()), width, 0, height, TJPF_RGB, &bytes, &size, TJSAMP_420, 90, 0);
	std::string result(reinterpret_cast<char*>(bytes), size);
	tjFree(bytes);
	tjDestroy(compressor);
	return result;
}

}

TEST_CASE_FIXTURE(PictureTest, "pictures: told apart by content, refused when cut off, damaged or huge" * doctest::skip(kForThreads)) {
	// A PNG under a name that doesn't say so. decodePicture gets the bytes alone and has to go by
	// them.
	paint("icon.qelj", "RG\nB \nWY\n");
	std::string png = folder.read("icon.qelj");
	CHECK(pixels::letters(decodePicture(png)) == "RG\nB \nWY\n");
	std::string photo = jpeg(40, 30);
	CHECK(decodePicture(photo).width == 40);
	// Four bytes a pixel also for a JPEG, which has no alpha: it is filled with 0xff.
	CHECK(decodePicture(photo).pixels.substr(0, 4) == "\x60\x60\x60\xff");

	// The last 16 bytes are the data chunk's checksum and the empty end chunk. A cut within them
	// leaves the pixels whole, so only shorter pieces are required to fail.
	for (size_t i = 0; i < png.size() - 16; ++i) CHECK_FALSE(decodePicture(png.substr(0, i)));
	for (size_t i = 0; i < photo.size(); ++i) CHECK_FALSE(decodePicture(photo.substr(0, i)));

	// A fixed seed gives the same damage in every run. A damaged picture may decode or be refused;
	// either way the pixels must fit the size, which for a refused one is 0.
	std::mt19937 random(1);
	for (const std::string& whole : {png, photo})
		for (int i = 0; i < 2000; ++i) {
			std::string damaged = whole;
			for (int changes = 0; changes < 3; ++changes) damaged[random() % damaged.size()] = char(random());
			Bitmap picture = decodePicture(damaged);
			CHECK(picture.pixels.size() == size_t(picture.width) * size_t(picture.height) * 4);
		}

	std::string huge = photo;
	// Finds the baseline frame header. After the marker (2 bytes), the length (2) and the
	// precision (1) come height and width, here set to 65520 each, which would need some 17 GB of
	// pixels.
	size_t frameHeader = huge.find("\xff\xc0");
	huge.replace(frameHeader + 5, 4, "\xff\xf0\xff\xf0");
	CHECK_FALSE(decodePicture(huge));
}

TEST_CASE_FIXTURE(PictureTest, "textures: loaded once, dropped when nobody uses them") {
	paint("UI/star.qelp", "RG\n");
	folder.write("UI/broken.qelp", "no picture");
	RefPtr<Texture> star = textures().load("UI/star.qelp");
	REQUIRE(star);
	CHECK(star->size() == Size{2, 1});
	CHECK(textures().load("UI/star.qelp") == star);
	CHECK_FALSE(textures().load("UI/none.qelp"));
	// A missing file gives a quiet null. One that exists but can't be read is an error as well.
	ExpectError("broken.qelp");
	CHECK_FALSE(textures().load("UI/broken.qelp"));
	const auto loadAgain = [] {
		for (const char* name : {"UI/star.qelp", "UI/none.qelp"}) textures().load(name);
	};
	// Counts a texture that came from the cache too, and leaves out the missing one.
	CHECK(textures().loadedBy(loadAgain) == std::vector<RefPtr<Texture>>{star});

	// References waiting in the pool count as use, so they have to go before dropUnused can tell
	// who still holds a texture.
	drainReleasePool();
	textures().dropUnused();
	CHECK(textures().load("UI/star.qelp") == star);
	WeakPtr<Texture> watched = star.get();
	star = nullptr;
	textures().dropUnused();
	CHECK_FALSE(watched);

	struct Loader : Ref {
		void Loaded(Texture* texture) { got.push_back(texture); }
		std::vector<RefPtr<Texture>> got;
	};
	auto loader = RefPtr<Loader>::adopt(new Loader);
	textures().loadLater("UI/star.qelp", {loader.get(), &Loader::Loaded});
	textures().loadLater("UI/none.qelp", {loader.get(), &Loader::Loaded});
	// The callback never comes from within loadLater itself, even for a missing file. Answers
	// arrive during steps, in the order of the requests, with null for what isn't there.
	CHECK(loader->got.empty());
	while (loader->got.size() < 2) {
		std::this_thread::yield();
		director().step(0);
	}
	CHECK(loader->got[0]);
	CHECK(loader->got[0] == textures().load("UI/star.qelp"));
	CHECK_FALSE(loader->got[1]);
}

TEST_CASE_FIXTURE(PictureTest, "figures: a worker reads their pixels, whatever happens meanwhile") {
	const auto passFrame = [] { renderer().beginFrame({1, 1}, {1, 1}); };
	// Ends only when the texture stops coming, so a picture that fails has to stop as well, or the
	// loop would hang.
	const auto finish = [&](Texture* texture) {
		while (texture->isComing()) {
			std::this_thread::yield();
			passFrame();
		}
	};
	const std::string large = std::string(900, 'R') + '\n';
	for (int i = 0; i < 20; ++i) paint("hero/" + std::to_string(i) + ".qelp", large + large);
	const auto picture = [](int i) { return "hero/" + std::to_string(i) + ".qelp"; };
	renderer().contextCreated(); // that of nobody: GL does nothing

	RefPtr<Texture> first = textures().loadSoon(picture(0));
	// The size is known at once and layouts can use it, while the pixels are still on their way.
	CHECK(first->size() == Size{900, 2});
	CHECK(first->isComing());
	finish(first);
	CHECK(textures().loadSoon(picture(0)) == first);
	CHECK_FALSE(first->isComing());

	// Somebody needs at once what the worker is at; others are dropped.
	for (int i = 1; i < 10; ++i) textures().loadSoon(picture(i));
	// load can't return something half done: it has to finish the picture at once though loadSoon
	// asked for it before.
	Texture* needed = textures().load(picture(1));
	REQUIRE(needed);
	CHECK_FALSE(needed->isComing());
	drainReleasePool();
	textures().dropUnused();
	for (int i = 10; i < 20; ++i) textures().loadSoon(picture(i));
	RefPtr<Texture> last = textures().loadSoon(picture(19));
	drainReleasePool();
	// The cache forgets every texture, but the one held here still gets its pixels.
	textures().clear();
	finish(last);

	// The phone takes the context while one is under way. All come back, also those that had come.
	RefPtr<Texture> next = textures().loadSoon(picture(2));
	first = textures().loadSoon(picture(0));
	finish(first);
	textures().loadSoon(picture(3));
	renderer().contextGone();
	passFrame();
	renderer().contextCreated();
	CHECK(first->isComing());
	passFrame();
	// Waits for the worker; the frame after it hands the pixels over. No loop is needed here.
	textures().finishReading();
	passFrame();
	CHECK_FALSE(first->isComing());
	CHECK_FALSE(next->isComing());

	// The app is paused while some are under way, and keeps its context.
	for (int i = 5; i < 10; ++i) textures().loadSoon(picture(i));
	last = textures().loadSoon(picture(9));
	renderer().contextWillGo();
	finish(last);

	// Its size is sound, its pixels aren't.
	std::string damaged = folder.read(picture(4));
	// The header is untouched, so loadSoon returns a texture of the right size, and the error
	// comes later when the pixels are read. load reads them at once and gives null, with a second
	// error.
	folder.write("hero/cut.qelp", damaged.substr(0, damaged.size() - 20));
	ExpectError("cut.qelp");
	RefPtr<Texture> cut = textures().loadSoon("hero/cut.qelp");
	REQUIRE(cut);
	finish(cut);
	ExpectError("cut.qelp");
	CHECK_FALSE(textures().load("hero/cut.qelp"));
	CHECK_FALSE(textures().loadSoon("hero/none.qelp"));
	renderer().contextGone();
}

TEST_CASE_FIXTURE(PictureTest, "sheets: four formats, global names, counted loads") {
	paint("res/a.qelp", "RGBW\nRGBW\nRGBW\n");
	// A picture of 6 x 8 of which 2 x 3 pixels are left, 1 from the left and 4 from the top.
	const char* kFormats[] = {
		("<key>x</key><integer>1</integer><key>y</key><integer>0</integer><key>width</key><integer>2</integer><key>height</key><integer>3</integer>"
		 "<key>offsetX</key><real>-1</real><key>offsetY</key><real>-1.5</real><key>originalWidth</key><integer>6</integer><key>originalHeight</key><integer>8</integer>"),
		"<key>frame</key><string>{{1,0},{2,3}}</string><key>offset</key><string>{-1,-1.5}</string><key>sourceSize</key><string>{6,8}</string>",
		"<key>frame</key><string>{{1, 0}, {2, 3}}</string><key>offset</key><string>{-1, -1.5}</string><key>rotated</key><false/><key>sourceSize</key><string>{6, 8}</string>",
		"<key>textureRect</key><string>{{1,0},{2,3}}</string><key>spriteOffset</key><string>{-1,-1.5}</string><key>textureRotated</key><false/><key>spriteSourceSize</key><string>{6,8}</string>",
	};
	for (const char* format : kFormats) {
		// The same frame in four spellings. An offset counts from the middle with y up, so the
		// margins are (6 - 2) / 2 - 1 = 1 at the left and (8 - 3) / 2 + 1.5 = 4 at the top.
		list("res/a.plist", "button.png", format);
		REQUIRE(frames().addSheet("res/a.plist"));
		// Listed as .png and found as .qelp: the ending makes no difference. Nor does it matter
		// that the sheet is removed below by its picture's name.
		SpriteFrame* frame = frames().find("button.qelp");
		REQUIRE(frame);
		CHECK(frame->rect() == Rect(1, 0, 2, 3));
		CHECK(frame->wholeSize() == Size{6, 8});
		CHECK(frame->trimmed() == Point{1, 4});
		CHECK(Sprite::create("button.png")->size() == Size{6, 8});
		frames().removeSheet("res/a.qelp");
		CHECK_FALSE(frames().find("button.png"));
	}

	// Two pages use the sheet, and another sheet has a frame of the same name.
	paint("res/pictures/b.png", "Y\n");
	// The picture's name counts from the folder of the list, which leads to res/pictures/b.png.
	list("res/b.plist", "button.png", kFormats[1], "<key>textureFileName</key><string>pictures/b.png</string>");
	CHECK(frames().addSheet("res/a.plist", "res/a.qelp"));
	CHECK(frames().addSheet("res/b.plist"));
	CHECK(frames().addSheet("res/a.plist"));
	// The sheet was added twice, so one removal leaves it in place. The second uncovers the frame
	// of the same name in the other sheet, and a third, one too many, must do no harm.
	frames().removeSheet("res/a.plist");
	CHECK(frames().find("button.png")->texture() == textures().load("res/a.qelp"));
	frames().removeSheet("res/a.plist");
	CHECK(frames().find("button.png")->texture() == textures().load("res/pictures/b.png"));
	frames().removeSheet("res/a.plist");

	CHECK_FALSE(frames().addSheet("res/none.plist"));
	list("res/bad.plist", "x.png", "<key>frame</key><string>{{nan,inf},{</string>");
	// Numbers that make no sense cost the frame, not the whole sheet.
	CHECK(frames().addSheet("res/bad.plist", "res/a.qelp"));
	CHECK_FALSE(frames().find("x.png"));
}

TEST_CASE_FIXTURE(PictureTest, "sprites: a missing picture is null and replaces nothing") {
	paint("bar.qelp", "RGBW\nRGBW\n");
	paint("UI/bar.qelp", "R\n");
	paint("sheet.qelp", "RGB\n");
	list("sheet.plist", "bar.png", "<key>frame</key><string>{{1,0},{2,1}}</string>");
	Sprite* sprite = Sprite::create("bar.qelp");
	REQUIRE(sprite);
	CHECK(sprite->size() == Size{4, 2});
	CHECK(sprite->anchor() == Point{0.5f, 0.5f});

	// A bare name is a frame first and then a file; one with a folder is a file.
	CHECK(frames().addSheet("sheet.plist"));
	// The same name now means the sheet's frame of 2 x 1, where it meant the file of 4 x 2 before
	// the sheet was added.
	CHECK(sprite->setPicture("bar.qelp"));
	CHECK(sprite->size() == Size{2, 1});
	CHECK(sprite->setPicture("UI/bar.qelp"));
	CHECK(sprite->size() == Size{1, 1});

	CHECK_FALSE(Sprite::create("none.qelp"));
	CHECK_FALSE(Sprite::create("none.qelp", Rect(0, 0, 1, 1)));
	CHECK_FALSE(sprite->setPicture("UI/none.qelp"));
	CHECK(sprite->size() == Size{1, 1});
	CHECK(pictureExists("bar.png"));
	CHECK_FALSE(pictureExists("UI/none.qelp"));
	CHECK(Sprite::create()->size() == Size{});

	// A bar inside a sheet is cut by its width.
	CHECK(sprite->setPicture("bar.png"));
	Rect full = sprite->textureRect();
	// Counted in the sheet's pixels, so a part of a bar has to start from full.x and not from 0.
	CHECK(full == Rect(1, 0, 2, 1));
	sprite->setTextureRect({full.x, full.y, full.width * 0.25f, full.height});
	CHECK(sprite->size() == Size{0.5f, 1});
	// An empty width stays empty and isn't taken to mean the whole picture, so a bar can stand at
	// zero.
	sprite->setTextureRect({full.x, full.y, 0, full.height});
	CHECK(sprite->size() == Size{0, 1});

	// The first function says whether a picture exists, the second makes it. It makes a new one at
	// each call, so the last check shows that the result is kept.
	files::setPictureProvider({[](const std::string&) { return true; }, [](const std::string&) { return SpriteFrame::create(pixels::texture("WWW\n")); }});
	CHECK(Sprite::create("none.qelp")->size() == Size{3, 1});
	CHECK(frames().find("none.qelp"));
	CHECK(textures().load("UI/none.qelp")->width() == 3);
	CHECK(textures().load("UI/none.qelp") == textures().load("UI/none.qelp"));
}
