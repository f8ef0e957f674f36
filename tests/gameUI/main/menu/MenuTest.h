#pragma once
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include <set>

// A game whose menu can be made anew for any level and scene, as a new map makes it.
struct MenuTest : GameTest {
	MenuTest() { Game(); }

	GameMenu& Enter(int level, int scene = 1) {
		MyHero().level = level;
		MyHero().sid = scene;
		RemoveWindow<GameMenu>();
		OpenWindow<GameMenu>()->ShowStoredButtons();
		Sent();
		return Menu();
	}

	static GameMenu& Menu() { return *FindWindow<GameMenu>(); }
	static CMainMenu& Store() { return DataMgr::GetInstance()->GetMainMenu(); }
	static engine::MenuItem* Button(int tag) { return Menu().FindButton(tag); }
	static engine::Node* On(int tag, int child) { return Button(tag) ? Button(tag)->childByTag(child) : nullptr; }
	static std::string Text(const engine::Node* parent, int tag) { return parent->childByTag<engine::Label>(tag)->text(); }

	// The tags of those that are seen, but for the layout's own: "801 811".
	static std::string Shown() {
		static const std::set<int> kOfLayout{700, 702, 800, 802, 803, 814, 815, 816, 817};
		std::string tags;
		for (int tag = 700; tag < 1100; ++tag)
			if (Button(tag) && Button(tag)->isVisible() && !kOfLayout.count(tag)) tags += (tags.empty() ? "" : " ") + std::to_string(tag);
		return tags;
	}

	DialogOKCancel* Question() {
		for (engine::Node* child : Game()->children())
			if (auto* question = dynamic_cast<DialogOKCancel*>(child)) return question;
		return nullptr;
	}
	void Agree(const engine::Node* question) { Tap(question, 101); }
};
