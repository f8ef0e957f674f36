#pragma once
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuTable.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include <algorithm>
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

	// Those that are seen, but for the layout's own: "always 701 813". Groups that are all there go by their name, the others by tags.
	static std::string Shown() {
		using namespace MenuButton;
		static const std::set<int> kOfLayout{kBag, kMarket, kFoldBottom, kHelp, kSkills, kPortrait, kMap, kVip, kPets};
		static const std::pair<std::string, std::set<int>> kGroups[] = {
			{"always", {kSocial, kRanking, kHook}},
			{"own", {kFlowers, kSwornBrothers, kGrowthPlan}}, // always on the player's own server
		};
		std::set<int> seen;
		for (const MenuEntry& entry : MenuEntries())
			if (Button(entry.tag) && Button(entry.tag)->isVisible() && !kOfLayout.count(entry.tag)) seen.insert(entry.tag);
		std::string words;
		for (const auto& [name, tags] : kGroups) {
			if (!std::includes(seen.begin(), seen.end(), tags.begin(), tags.end())) continue;
			words += name + ' ';
			for (int tag : tags) seen.erase(tag);
		}
		for (int tag : seen) words += std::to_string(tag) + ' ';
		if (!words.empty()) words.pop_back();
		return words;
	}

	DialogOKCancel* Question() {
		for (engine::Node* child : Game()->children())
			if (auto* question = dynamic_cast<DialogOKCancel*>(child)) return question;
		return nullptr;
	}
	void Agree(const engine::Node* question) { Tap(question, 101); }
};
