/*
 * Feeds each table loader cut and random versions of its file and checks that it returns and keeps
 * a bounded amount of memory. The intact bytes come from the sample package; then the package is
 * switched to a temporary folder, where each damaged version is written before a fresh Tables is
 * filled from it.
 */
#include "data/tables/Tables.h"
#include "engine/platform/Files.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include <random>
#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
static size_t AllocatedBytes() { return __sanitizer_get_current_allocated_bytes(); }
#else
// Without the address sanitizer both readings are 0, so the memory check below holds trivially and
// only a crash or a hang fails the test.
static size_t AllocatedBytes() { return 0; }
#endif

static const struct {
	const char* file;
	void (*load)(Tables&);
	const char* first = nullptr; // read before it
} kFiles[] = {
	{"configData.dat", LoadGrowth},
	{"furniture.dat", LoadFurniture},
	{"hit_f_c.dat", LoadHits, "hit_monster.dat"},
	{"hit_monster.dat", LoadHits},
	{"home_seed.dat", LoadSeeds},
	{"item.dat", LoadItems},
	{"lingshou.dat", LoadLingShou},
	{"lingshou_level_attr.dat", LoadLingShou, "lingshou.dat"},
	{"map_path.dat", LoadPathScenes},
	{"map_scene.dat", LoadScenes},
	{"map_size.dat", LoadMapSizes},
	{"medal.dat", LoadMedals},
	{"mount.dat", LoadHorses},
	{"pet_monsters.dat", LoadPets},
	{"skill_detail.dat", LoadSkills},
	{"skill_levelup.dat", LoadSkillLevels},
	{"transform.dat", LoadHuaXing},
	{"xianyuan_card.dat", LoadXianYuan},
	{"xianyuan_chapter.dat", LoadXianYuan, "xianyuan_card.dat"},
};

TEST_CASE_FIXTURE(GameTest, "tables: cut off and random files load as what is readable") {
	TempFolder package;
	// The fixed seed repeats the same noise in each run, so a failure can be reproduced.
	std::mt19937 random(1);
	for (const auto& one : kFiles) {
		CAPTURE(one.file);
		const std::string path = std::string("ConfigData/") + one.file;
		std::string whole, first;
		engine::files::setPackage(SamplePackage());
		if (!engine::files::readText(path, whole)) whole = "x|Medal|for all|||||||||5\rx|Another||||\r";
		if (one.first) REQUIRE(engine::files::readText(std::string("ConfigData/") + one.first, first));
		engine::files::setPackage(package.path());
		// The file read first stays whole, so only the file under test is damaged.
		if (one.first) package.write(std::string("ConfigData/") + one.first, first);

		auto load = [&](const std::string& bytes) {
			package.write(path, bytes);
			size_t before = AllocatedBytes();
			Tables tables;
			one.load(tables);
			// Measured while tables is still alive: 100 input bytes with no first file may keep
			// just under 68000 bytes. A loader that reserves room for a huge count found in the
			// noise goes over this.
			CHECK(AllocatedBytes() < before + 64000 + 40 * (bytes.size() + first.size()));
		};
		for (size_t length = 0; length <= std::min<size_t>(whole.size(), 300); ++length) load(whole.substr(0, length));
		for (int time = 0; time < 100; ++time) {
			std::string noise(random() % 2000, '\0');
			// Even rounds draw only the bytes 0xFF, 0 and 1; odd rounds draw any byte.
			for (char& byte : noise) byte = char(time % 2 ? random() : random() % 3 - 1); // also with small and with huge counts
			load(noise);
		}
	}
}
