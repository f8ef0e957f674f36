// Lists of 50 and of 5,000 rows: opening one, and a frame while a finger drags it.
#include "bench/Allocations.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/NineSlice.h"
#include "engine/Touch.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include "sample/pictures/Pictures.h"
#include "shell/Format.h"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Open() adds rows without content, and the list calls Fill() for a row when it needs one. With 80
// a row and a height of 470, about six are in view at a time.
struct Page : Layer {
	void Fill(ObjScrollCell* row, int index) {
		NineSlice* back = NineSlice::create("cm_pop_back.qelp");
		back->setContentSize({340, 76});
		back->setAnchor({0, 1});
		row->addChild(back);
		for (int i = 0; i < 3; ++i) {
			Label* label = Label::create(Format("row %d", index + i));
			// Halfway down the back, which hangs from its top edge and is 76 high.
			label->setPosition(float(60 + i * 100), -38);
			row->addChild(label);
		}
		row->SetDelay(false);
	}
	void OnTap(int) {}
	ObjScrollView* Open(int rows) {
		ObjScrollView* list = ObjScrollView::spriteWithSize({350, 470});
		list->setPosition(100, 500);
		list->setCallBack({this, &Page::OnTap});
		list->setDelayCreator({this, &Page::Fill});
		for (int i = 0; i < rows; ++i) {
			ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
			row->setSize({350, 80});
			row->SetDelay(true);
			list->addCell(row);
		}
		addChild(list);
		return list;
	}
};

Page* Show() {
	files::setPackage(SAMPLE_PACKAGE);
	SamplePictures::Install();
	director().setDrawing(true);
	Scene* scene = Scene::create();
	Page* page = Create<Page>();
	scene->addChild(page);
	director().runScene(scene);
	// A first frame for the empty page, so that entering the scene isn't counted with the list.
	director().step(0.025f);
	return page;
}

// With its first frame, and closing it.
void openList(benchmark::State& state) {
	Page* page = Show();
	for (auto _ : state) {
		ObjScrollView* list = page->Open(int(state.range(0)));
		director().step(0.025f);
		// Without this each iteration would leave a list behind, and later frames would cost more.
		list->removeFromParent();
		director().step(0.025f);
	}
	director().clear();
}
BENCHMARK(openList)->Arg(50)->Arg(5000)->Unit(benchmark::kMicrosecond);

// Forth and back, over rows that have been filled.
void dragList(benchmark::State& state) {
	ObjScrollView* list = Show()->Open(int(state.range(0)));
	list->showBottom();
	Point finger{200, 400};
	touches().began(0, finger);
	float way = 0, step = -15;
	const auto frame = [&] {
		// The direction turns after the limit is passed, so `way` runs between -315 and 15, and
		// finger.y between 85 and 415, with 22 frames for each stretch.
		if (way < -300 || way > 0) step = -step;
		way += step;
		finger.y += step;
		touches().moved(0, finger);
		director().step(0.025f);
	};
	// More than the 44 frames of one full turn, so each position of the finger has occurred before
	// counting begins.
	for (int i = 0; i < 100; ++i) frame();
	const int64_t before = allocations();
	for (auto _ : state) frame();
	state.counters["allocations"] = benchmark::Counter(double(allocations() - before), benchmark::Counter::kAvgIterations);
	touches().ended(0, finger);
	director().clear();
}
BENCHMARK(dragList)->Arg(50)->Arg(5000)->Unit(benchmark::kMicrosecond);

}
