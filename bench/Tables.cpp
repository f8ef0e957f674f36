// What the configuration costs in its full size: loading it when the game starts, and one look-up.
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "tests/support/Body.h"
#include "tests/support/TempFolder.h"
#include <benchmark/benchmark.h>

static const int kItems = 20000, kSkills = 3000, kPets = 2000, kTexts = 8000;
static const char kText[] = "一段说明文字，大约和真的一样长。";

static const TempFolder& Package() {
	static const TempFolder package;
	// The initialiser of this local static runs once, on the first call, so every benchmark shares
	// one set of files however they are ordered. The files are written before setPackage makes
	// their folder the game's package.
	static const bool written = [] {
		Body items, skills, pets;
		items.Word(kItems);
		for (int id = 1; id <= kItems; ++id) items.Word(id).Byte(13).Byte(1).Byte(0).Text("长剑").Word(id).UInt(1).UInt(2).UInt(3).Text(kText).Text("商店").UInt(0);
		skills.Word(kSkills);
		for (int id = 1; id <= kSkills; ++id) skills.Word(id).Text("火雨").Byte(1).Byte(1).Byte(0).Text(kText);
		pets.Word(kPets);
		for (int id = 1; id <= kPets; ++id) pets.Word(id).Text("灰狼").Byte(1).Word(0).Byte(0).Word(5).Word(1).Byte(1).Byte(3).Zeros(80).Text("10|17|").Text("1|3|2|2|");
		package.write("ConfigData/item.dat", items.Bytes());
		package.write("ConfigData/skill_detail.dat", skills.Bytes());
		package.write("ConfigData/pet_monsters.dat", pets.Bytes());
		// This sink drops each message, so the price of writing a log stays out of the measured
		// load.
		SetLogSink([](LogLevel, const char*, const char*) {});
		engine::files::setPackage(package.path());
		return true;
	}();
	(void)written;
	return package;
}

static DataConsts& Loaded() {
	// The package has to be set before LoadFromFile, which reads the files generated there.
	Package();
	DataConsts& consts = *DataConsts::GetInstance();
	if (consts.GetItemList().empty()) {
		consts.LoadFromFile();
		for (int id = 21000; id < 21000 + kTexts; ++id) consts.UpdateResourceStr(id, kText);
	}
	return consts;
}

static void LoadAll(benchmark::State& state) {
	Package();
	for (auto _ : state) {
		// Freeing the last instance and making a new one happen with the clock stopped; only
		// LoadFromFile is timed, and it starts from a new object each round.
		state.PauseTiming();
		DataConsts::FreeInstance();
		DataConsts::GetInstance();
		state.ResumeTiming();
		DataConsts::GetInstance()->LoadFromFile();
	}
}
BENCHMARK(LoadAll)->Unit(benchmark::kMillisecond);

static void FindItem(benchmark::State& state) {
	const DataConsts& consts = Loaded();
	int id = 1;
	// Each id comes from the one before, so the look-ups jump about instead of running along the
	// table: 1, 38, 1185, then 36742 % 20000 = 16742. The remainder keeps them from 0 to 19999.
	for (auto _ : state) benchmark::DoNotOptimize(consts.getCItemByID(id = (id * 31 + 7) % kItems));
}
BENCHMARK(FindItem);

static void FindSkill(benchmark::State& state) {
	const DataConsts& consts = Loaded();
	int id = 1;
	for (auto _ : state) benchmark::DoNotOptimize(consts.GetSkillDetail(id = (id * 31 + 7) % kSkills));
}
BENCHMARK(FindSkill);

static void FindText(benchmark::State& state) {
	Loaded();
	int id = 1;
	// The ids stay from 21000 to 28999, the span that the loop in Loaded uses. Taking the address
	// keeps a copy of the text out of the measurement.
	for (auto _ : state) benchmark::DoNotOptimize(&Str(21000 + (id = (id * 31 + 7) % kTexts)));
}
BENCHMARK(FindText);
