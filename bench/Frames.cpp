// Two scenes and what a frame of them costs: timers, actions, sorting and filled buffers, without the GPU and its driver.
#include "bench/Allocations.h"
#include "control/text/AysLabel.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/text/ImageNumConsole.h"
#include "control/text/TimerLabel.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include "sample/pictures/Pictures.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

Texture* blank(int width, int height) { return Texture::create(width, height, nullptr); }

// Shared by the three benchmarks: ten frames pass before counting, so that first-time work stays
// out of the averages, and the director is cleared at the end for the next scene.
void run(benchmark::State& state, Scene* scene) {
	director().setDrawing(true);
	director().runScene(scene);
	for (int i = 0; i < 10; ++i) director().step(0.025f);
	const int64_t before = allocations();
	int64_t drawCalls = 0, quads = 0;
	for (auto _ : state) {
		director().step(0.025f);
		drawCalls += renderer().drawCalls();
		quads += renderer().quads();
	}
	using benchmark::Counter;
	// The sums are divided by the number of iterations: 500 frames with 30,000 quads in all are
	// reported as 60.
	state.counters["draw_calls"] = Counter(double(drawCalls), Counter::kAvgIterations);
	state.counters["quads"] = Counter(double(quads), Counter::kAvgIterations);
	state.counters["allocations"] = Counter(double(allocations() - before), Counter::kAvgIterations);
	director().clear();
}

// 10,000 sprites from four textures that all move.
void movingSprites(benchmark::State& state) {
	Scene* scene = Scene::create();
	Texture* textures[] = {blank(64, 64), blank(64, 64), blank(64, 64), blank(64, 64)};
	for (int i = 0; i < 10000; ++i) {
		// Sprites added one after another never share a texture, which makes it hard to join them
		// into few draw calls.
		Sprite* sprite = Sprite::create(textures[i % 4]);
		sprite->setPosition(float(i * 37 % 960), float(i * 53 % 640));
		Point way{float(i % 7 - 3) * 10, float(i % 5 - 2) * 10};
		// Two seconds out and two back, so the sprites don't drift off; a way has at most 30
		// across and 20 up or down.
		sprite->runAction(action::repeatForever(action::sequence({action::moveBy(2, way), action::moveBy(2, way * -1)})));
		scene->addChild(sprite);
	}
	run(state, scene);
}
BENCHMARK(movingSprites)->Unit(benchmark::kMillisecond);

// Someone who walks through the town: mount, body, weapon, wings and halo, and three lines above the head.
class Character : public Node {
public:
	static Character* create(int number) { return Create<Character>(number); }
	using Node::init;
	bool init(int number) {
		// From -3 to 3 across and -1.5 to 1.5 up in a frame. Number 12 gets (0, -1.5), and number
		// 7 gets (0, 0) and stays in place.
		m_way = {float(number % 5 - 2) * 1.5f, float(number % 3 - 1) * 1.5f};
		const struct {
			const char* part;
			int looks;
		} kParts[] = {{"glow", 2}, {"wings", 6}, {"mount", 8}, {"body", 6}, {"weapon", 8}};
		UrvaAnim* model = UrvaAnim::create();
		// 7 has no factor in common with 2, 6 or 8, so consecutive numbers run through all looks;
		// number 5 gives 35, thus glow1, wings5, mount3, body5 and weapon3.
		for (const auto& [part, looks] : kParts) model->addAnimWithName(Format("hero/%s%d.qelp", part, number * 7 % looks), Format("hero/%s.ani", part), model->childCount(), {});
		model->PlayActionRepeat(1, 0.1f, false);
		addChild(model);
		const char* kLines[] = {"剑侠%d", "Lv.%d", "<逍遥帮%d>"};
		for (int i = 0; i < 3; ++i) {
			// Numbers repeat after 20, so in a town of 60 three characters at a time share their
			// texts.
			Node* line = CEffectStrokeLabel::create(Format(kLines[i], number % 20), "", 18, 1, {}, {});
			line->setAnchor({0.5f, 0.5f});
			line->setPosition(0, float(115 + i * 20));
			addChild(line);
		}
		schedule(&Character::walk);
		return Node::init();
	}

private:
	void walk() {
		Point to = position() + m_way;
		// A step may end just outside, and the next one leads back: with 3 a frame, 1259 becomes
		// 1262, then 1259 again.
		if (to.x < 300 || to.x > 1260) m_way.x = -m_way.x;
		if (to.y < 200 || to.y > 840) m_way.y = -m_way.y;
		setPosition(to);
		// Who stands lower on the map is drawn in front. A changed y also changes the order, so
		// the map has children to sort in nearly every frame.
		setZ(-int(to.y));
	}
	Point m_way;
};

// What lies around the town on the main screen: buttons with captions, numbers, countdowns and the chat's last lines.
void addMainScreen(Scene* scene) {
	Texture* sheet = blank(1024, 512);
	Menu* menu = Menu::create();
	scene->addChild(menu, 100);
	for (int i = 0; i < 40; ++i) {
		MenuItem* item = MenuItem::create(Sprite::create(sheet, {float(i % 10 * 80), float(i / 10 * 80), 80, 80}));
		// Two rows at the bottom and two from 520 up: button 15 lies at (528, 120), button 25 at
		// (528, 520).
		item->setPosition(float(48 + i % 10 * 96), float(i < 20 ? 40 + i / 10 * 80 : 520 + (i - 20) / 10 * 80));
		Label* text = Label::create("按钮" + std::to_string(i), "", 18);
		text->setPosition(40, 10);
		item->addChild(text);
		if (i % 4 == 0) {
			TimerLabel* timer = TimerLabel::CreateTimer(3600, TimerLabel::kClock, 18, {}, 1);
			timer->setPosition(40, -8);
			timer->StartTiming(i, 1);
			item->addChild(timer);
		}
		menu->addChild(item);
	}
	for (int i = 0; i < 6; ++i) {
		ImageNumConsole* number = ImageNumConsole::createWithNumber(123456 * i, 22, 0.4f);
		number->setPosition(float(100 + i * 150), 620);
		scene->addChild(number, 100);
		AysLabel* line = AysLabel::create("[c2][World][/c][N17]剑侠[/N]: 谁来帮忙？[c3]三缺一[/c] [I5]倚天剑[/I] [E3]", {400, 20, Style::kWhite});
		line->setPosition(20, float(180 + i * 24));
		scene->addChild(line, 100);
	}
}

// 60 characters on a map of slices, with the main screen on top.
void town(benchmark::State& state) {
	files::setPackage(SAMPLE_PACKAGE);
	SamplePictures::Install();
	Scene* scene = Scene::create();
	Node* map = Node::create();
	// Moves the characters' range, 300 to 1260 by 200 to 840, to 0 to 960 by 0 to 640 on the
	// screen.
	map->setPosition(-300, -200);
	scene->addChild(map);
	for (int i = 0; i < 15; ++i) {
		Sprite* slice = Sprite::create(blank(512, 512));
		slice->setAnchor({0, 0});
		slice->setPosition(float(i % 5 * 512), float(i / 5 * 512));
		// Far below each character's z, which is about -840 at the lowest.
		map->addChild(slice, -10000);
	}
	for (int i = 0; i < 60; ++i) {
		Character* character = Character::create(i);
		character->setPosition(float(300 + i * 157 % 960), float(200 + i * 211 % 640));
		map->addChild(character);
	}
	addMainScreen(scene);
	run(state, scene);
}
BENCHMARK(town)->Unit(benchmark::kMillisecond);

// 200 labels that show something else in every frame.
class Ticker : public Node {
public:
	static Ticker* create(int number) { return Create<Ticker>(number); }
	using Node::init;
	bool init(int number) {
		m_count = number;
		m_label = Label::create();
		addChild(m_label);
		schedule(&Ticker::count);
		return Node::init();
	}

private:
	void count() {
		++m_count;
		// Ticker 1 starts at 100, so its first text has 101 and 3737; ticker 0 shows the same a
		// hundred frames later.
		m_label->setText(Format("剩余%d 秒 (HP %d)", m_count, m_count * 37));
	}
	Label* m_label = nullptr;
	int m_count = 0;
};

void changingLabels(benchmark::State& state) {
	Scene* scene = Scene::create();
	for (int i = 0; i < 200; ++i) {
		Ticker* ticker = Ticker::create(i * 100);
		ticker->setPosition(float(100 + i % 5 * 180), float(10 + i / 5 * 15));
		scene->addChild(ticker);
	}
	run(state, scene);
}
BENCHMARK(changingLabels)->Unit(benchmark::kMillisecond);

}
