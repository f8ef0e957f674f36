#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"
#include "data/tables/DataConsts.h"
#include "tests/support/GameTest.h"
#include <map>

// A window with nothing but its frame, and one page, to try the kit's pieces on.
class Bench : public TabWindow {
public:
	static constexpr WindowPlace kPlace{9003, 10};
	static constexpr int kTextTitle = 1;
	static Bench* create() { return engine::Create<Bench>(); }
	bool init() override {
		static const Tab kTabs[] = {{kTextTitle, PageOf<LayerEx>}};
		TabLook look;
		look.pageZ = 1000;
		if (!InitTabs(kTextTitle, kTabs, look)) return false;
		ShowPage(0);
		return true;
	}
};

// Writes down what it is told.
struct Ear : engine::Ref {
	void Step() { heard += "step "; }
	void End() { heard += "end "; }
	void Id(int id) { heard += std::to_string(id) + ' '; }
	std::string heard;
};

struct KitTest : GameTest {
	KitTest() {
		Game();
		SetTexts({{Bench::kTextTitle, "Kit"}});
		page = OpenWindow<Bench>()->OpenPage();
	}
	static void SetTexts(const std::map<int, const char*>& texts) {
		for (const auto& [id, text] : texts) DataConsts::GetInstance()->UpdateResourceStr(id, text);
	}
	// The first of that class below the node.
	template <class T> static T* Below(const engine::Node* node) {
		for (engine::Node* child : node->children()) {
			if (auto* found = dynamic_cast<T*>(child)) return found;
			if (T* found = Below<T>(child)) return found;
		}
		return nullptr;
	}
	template <class T> static T* Shown() { return Below<T>(InGameLayer()); }

	LayerEx* page = nullptr;
	engine::RefPtr<Ear> ear = engine::RefPtr<Ear>::adopt(new Ear);
};
