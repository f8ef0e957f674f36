#include "control/text/TimerLabel.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "sample/server/Hero.h"
#include "sample/server/pet/Pets.h"
#include "sample/server/social/Guilds.h"
#include "tests/support/Body.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Visit.h"
#include <algorithm>
#include <ctime>
#include <optional>

using namespace engine;

// ---- What a player sees, a line for each text, picture and button. What moves by itself is left out: the time changes it, too.

namespace {

class Look {
public:
	explicit Look(const Node* window) {
		Add(window);
		std::sort(m_lines.begin(), m_lines.end());
	}

	// What this shows and the other doesn't; empty when that is nothing.
	std::string Beyond(const Look& other) const {
		static const size_t kMostTold = 8;
		std::vector<Line> lines;
		std::set_difference(m_lines.begin(), m_lines.end(), other.m_lines.begin(), other.m_lines.end(), std::back_inserter(lines));
		std::string text;
		for (size_t i = 0; i < std::min(lines.size(), kMostTold); ++i) text += "\n    " + lines[i].first;
		return lines.size() > kMostTold ? text + "\n    and " + std::to_string(lines.size() - kMostTold) + " more" : text;
	}

private:
	using Line = std::pair<std::string, const Texture*>;

	void Add(const Node* node) {
		if (!node->isVisible() || node->opacity() == 0 || dynamic_cast<const TimerLabel*>(node)) return;
		if (node->actionCount() == 0) AddLine(node);
		for (const Node* child : node->children()) Add(child);
	}

	void AddLine(const Node* node) {
		Line line;
		if (const auto* label = dynamic_cast<const Label*>(node)) line.first = label->text();
		if (const auto* digits = dynamic_cast<const DigitLabel*>(node)) line.first = digits->text();
		if (const auto* button = dynamic_cast<const MenuItem*>(node)) line.first = "button " + std::to_string(button->tag()) + (button->isEnabled() ? "" : ", disabled");
		if (const auto* sprite = dynamic_cast<const Sprite*>(node); sprite && sprite->hasPicture()) {
			const Size size = sprite->textureRect().size();
			line = {"a picture of " + std::to_string(int(size.width)) + " x " + std::to_string(int(size.height)), sprite->texture()};
			m_pictures.push_back(sprite->frame()); // what nobody uses is made anew
		}
		if (line.first.find_first_not_of(' ') == std::string::npos) return;
		line.first += "   in " + Describe(node->parent());
		m_lines.push_back(line);
	}

	std::vector<Line> m_lines;
	std::vector<RefPtr<SpriteFrame>> m_pictures;
};

// ---- What the server tells while it is open

class News {
public:
	explicit News(GameTest& game) : m_game(game), m_hero(game.Play()) {
		for (int id = kFirstMaterial; id <= kLastMaterial; ++id)
			if (const PItem item = sample::MakeItem(id); item.m_id != 0 && !item.IsEquip()) m_materials.push_back(id);
	}

	// A friend to be: lists of players show him before that, too.
	void Prepare() { m_stranger = &m_game.Link().Join("Newcomer " + std::to_string(++m_strangers)); }

	void Tell() {
		using namespace sample;
		for (Value value : {kPrestige, kPotential, kCoins, kIngots, kStamina, kBoundIngots, kBoundCoins, kShopPoints, kContribution}) Give(m_hero, value, 1111);
		for (int id : m_materials) GiveItem(m_hero, id);
		GiveExp(m_hero, 1000000);
		if (PetData* pet = PetAt(m_hero, 0)) {
			++pet->Property.level;
			Reckon(*pet);
			TellPet(m_hero, 0);
		}
		AddPet(m_hero, TrainedPet(2, 12));
		if (Guild* guild = FindGuild(*m_hero.server, m_hero.guild.id)) {
			guild->exp += 10;
			TellGuild(m_hero);
		}
		m_game.Link().Ask(*m_stranger, Msg::kAddFriend, Body().Byte(0).UInt(m_hero.id));
	}

private:
	static constexpr int kFirstMaterial = 501, kLastMaterial = 4000;
	GameTest& m_game;
	sample::Hero& m_hero;
	sample::Hero* m_stranger = nullptr;
	int m_strangers = 0;
	std::vector<int> m_materials;
};

}

void WalkFollowing(const std::vector<TourRow>& rows) {
	std::optional<Visit> visit;
	std::optional<News> news;
	int game = 0;
	TourRow::Act start = nullptr;
	for (const TourRow& row : rows) {
		if (row.start == TourRow::kAtLogin) continue;
		const std::clock_t began = std::clock();
		const bool isFirst = !visit || row.start != start;
		if (isFirst) {
			news.reset();
			visit.emplace(row);
		} else
			visit->Next(row);
		start = row.start;
		if (!(isFirst ? visit->OpenFirst() : visit->Open()) || !visit->Game().IsPlaying() || visit->IsAlwaysThere()) continue;
		if (!news || std::exchange(game, visit->Games()) != visit->Games()) news.emplace(visit->Game());
		news->Prepare();
		visit->Close(false);
		if (!visit->Open()) continue;
		visit->Game().Step(0.5f);
		visit->CloseOthers();
		visit->Begin("news from the server");
		news->Tell();
		visit->Game().Settle();
		visit->Game().Step(0.5f);
		visit->CloseOthers();
		const Node* window = visit->Window();
		if (!window) {
			std::printf("%s has closed\n", row.name);
			continue;
		}
		const Look kept(window);
		visit->Close(false);
		if (!visit->Open()) continue;
		visit->Game().Step(0.5f);
		visit->CloseOthers();
		const Look fresh(visit->Window());
		const std::string lacking = fresh.Beyond(kept), old = kept.Beyond(fresh);
		if (!lacking.empty() || !old.empty()) visit->Fail("it still shows" + old + "\n  and one that is opened anew shows" + lacking);
		visit->Close(false);
		std::printf("%s follows: %.2f s\n", row.name, double(std::clock() - began) / CLOCKS_PER_SEC);
		std::fflush(stdout);
	}
}
