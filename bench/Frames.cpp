// Two scenes and what a frame of them costs: timers, actions, sorting and filled buffers, without the GPU and its driver.
#include "bench/Allocations.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Renderer.h"
#include "engine/Sprite.h"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

Texture* blank(int width, int height) { return Texture::create(width, height, nullptr); }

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
		Sprite* sprite = Sprite::create(textures[i % 4]);
		sprite->setPosition(float(i * 37 % 960), float(i * 53 % 640));
		Point way{float(i % 7 - 3) * 10, float(i % 5 - 2) * 10};
		sprite->runAction(action::repeatForever(action::sequence({action::moveBy(2, way), action::moveBy(2, way * -1)})));
		scene->addChild(sprite);
	}
	run(state, scene);
}
BENCHMARK(movingSprites)->Unit(benchmark::kMillisecond);

// Someone who walks through the town: a picture for each part, cut anew at every step, and three lines above the head.
class Character : public Node {
public:
	static Character* create(int number, const std::vector<std::vector<RefPtr<Texture>>>& looks) { return Create<Character>(number, looks); }
	using Node::init;
	bool init(int number, const std::vector<std::vector<RefPtr<Texture>>>& looks) {
		m_way = {float(number % 5 - 2) * 1.5f, float(number % 3 - 1) * 1.5f};
		for (const auto& textures : looks) {
			Sprite* part = Sprite::create(textures[size_t(number * 7) % textures.size()], {0, 0, 100, 130});
			m_parts.push_back(part);
			addChild(part);
		}
		const char* kLines[] = {"剑侠%d", "Lv.%d", "<逍遥帮%d>"};
		for (int i = 0; i < 3; ++i) {
			char text[40];
			std::snprintf(text, sizeof(text), kLines[i], number % 20);
			Label* line = Label::create(text, "", 18);
			line->setPosition(0, float(75 + i * 20));
			addChild(line);
		}
		schedule(&Character::walk);
		schedule(&Character::animate, 0.1f);
		return Node::init();
	}

private:
	void walk() {
		Point to = position() + m_way;
		if (to.x < 300 || to.x > 1260) m_way.x = -m_way.x;
		if (to.y < 200 || to.y > 840) m_way.y = -m_way.y;
		setPosition(to);
		setZ(-int(to.y));
	}
	void animate() {
		m_step = (m_step + 1) % 8;
		for (Sprite* part : m_parts) part->setTextureRect({float(m_step * 100), 0, 100, 130});
	}
	std::vector<Sprite*> m_parts;
	Point m_way;
	int m_step = 0;
};

// 60 characters on a map of slices, with 40 buttons and texts on top.
void town(benchmark::State& state) {
	Scene* scene = Scene::create();
	Node* map = Node::create();
	map->setPosition(-300, -200);
	scene->addChild(map);
	for (int i = 0; i < 15; ++i) {
		Sprite* slice = Sprite::create(blank(512, 512));
		slice->setAnchor({0, 0});
		slice->setPosition(float(i % 5 * 512), float(i / 5 * 512));
		map->addChild(slice, -10000);
	}
	// Mounts, bodies, weapons, wings and halos.
	std::vector<std::vector<RefPtr<Texture>>> looks;
	for (int kinds : {8, 6, 8, 6, 2}) {
		std::vector<RefPtr<Texture>> textures;
		for (int i = 0; i < kinds; ++i) textures.push_back(blank(800, 260));
		looks.push_back(textures);
	}
	for (int i = 0; i < 60; ++i) {
		Character* character = Character::create(i, looks);
		character->setPosition(float(300 + i * 157 % 960), float(200 + i * 211 % 640));
		map->addChild(character);
	}
	Texture* sheet = blank(1024, 512);
	Menu* menu = Menu::create();
	scene->addChild(menu, 100);
	for (int i = 0; i < 40; ++i) {
		MenuItem* item = MenuItem::create(Sprite::create(sheet, {float(i % 10 * 80), float(i / 10 * 80), 80, 80}));
		item->setPosition(float(48 + i % 10 * 96), float(i < 20 ? 40 + i / 10 * 80 : 520 + (i - 20) / 10 * 80));
		Label* text = Label::create("按钮" + std::to_string(i), "", 18);
		text->setPosition(40, 10);
		item->addChild(text);
		menu->addChild(item);
	}
	run(state, scene);
}
BENCHMARK(town)->Unit(benchmark::kMillisecond);

}
