#include "control/text/TimerLabel.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/platform/Files.h"
#include "sample/server/Hero.h"
#include "sample/server/pet/Pets.h"
#include "sample/server/shop/Vip.h"
#include "sample/server/social/Guilds.h"
#include "tests/support/Body.h"
#include "tests/support/Environment.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Visit.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <ctime>
#include <optional>

using namespace engine;

namespace {

// ---- The pictures' names

class PictureNames {
public:
	PictureNames() {
		const files::PictureProvider provider = files::pictureProvider();
		s_names.clear();
		const auto picture = [provider](const std::string& name) {
			SpriteFrame* frame = provider.picture(name);
			if (frame) s_names[frame->texture()] = name;
			return frame;
		};
		files::setPictureProvider({provider.exists, picture});
	}
	static std::string Of(const Texture* picture) {
		const auto found = s_names.find(picture);
		return found == s_names.end() ? "" : found->second;
	}

private:
	static inline std::map<const Texture*, std::string> s_names;
};

// ---- What a player sees: a line for each text, picture and button. What moves by itself is left out, since the time changes it, too.

class Look {
public:
	Look(const Node* window, const TourRow& row) : m_row(row) {
		Add(window);
		std::sort(m_lines.begin(), m_lines.end());
	}

	// What this shows and the other doesn't; empty when that is nothing.
	std::string Beyond(const Look& other) const {
		static const size_t kMostTold = 8;
		std::vector<std::string> lines;
		std::set_difference(m_lines.begin(), m_lines.end(), other.m_lines.begin(), other.m_lines.end(), std::back_inserter(lines));
		std::string text;
		for (size_t i = 0; i < std::min(lines.size(), kMostTold); ++i) text += "\n    " + lines[i];
		return lines.size() > kMostTold ? text + "\n    and " + std::to_string(lines.size() - kMostTold) + " more" : text;
	}

private:
	void Add(const Node* node) {
		if (!node->isVisible() || node->opacity() == 0 || dynamic_cast<const TimerLabel*>(node) || dynamic_cast<const UrvaAnim*>(node)) return;
		const std::string line = node->actionCount() == 0 ? LineOf(node) : "";
		if (line.find_first_not_of(' ') != std::string::npos && !(m_row.stays && line.find(m_row.stays) != std::string::npos)) m_lines.push_back(line + "   in " + Describe(node->parent()));
		for (const Node* child : node->children()) Add(child);
	}

	static std::string LineOf(const Node* node) {
		if (const auto* label = dynamic_cast<const Label*>(node)) return label->text();
		if (const auto* digits = dynamic_cast<const DigitLabel*>(node)) return digits->text();
		if (const auto* button = dynamic_cast<const MenuItem*>(node)) return "button " + std::to_string(button->tag()) + (button->isEnabled() ? "" : ", disabled");
		const auto* sprite = dynamic_cast<const Sprite*>(node);
		if (!sprite || !sprite->hasPicture()) return "";
		const Size size = sprite->textureRect().size(); // that of a bar tells how full it is
		return "picture " + PictureNames::Of(sprite->texture()) + ' ' + std::to_string(int(size.width)) + " x " + std::to_string(int(size.height));
	}

	const TourRow& m_row;
	std::vector<std::string> m_lines;
};

// ---- What the server tells while it is open

class News {
public:
	explicit News(GameTest& game) : m_game(game), m_hero(game.Play()) {
		m_hero.bag.resize(kSlots);
		for (int id = kFirstMaterial; id <= kLastMaterial; ++id)
			if (const PItem item = sample::MakeItem(id); item.m_id != 0 && !item.IsEquip()) m_materials.push_back(id);
		ChangeItems(); // what is the first of its kind may be chosen when a window opens
	}

	// A friend to be: lists of players show him before that, too.
	void Prepare() { m_stranger = &m_game.Link().Join("Newcomer " + std::to_string(++m_strangers)); }

	// What comes last must be seen by itself: a page may show all anew with any of them.
	void Tell(int last) {
		static constexpr void (News::*kKinds[])() = {&News::ChangeItems, &News::ChangePets, &News::ChangeGuild, &News::GainFriend, &News::GainLevel, &News::ChangeMoney};
		for (size_t i = 0; i < std::size(kKinds); ++i) (this->*kKinds[(i + size_t(last)) % std::size(kKinds)])();
	}

private:
	void ChangeMoney() {
		using namespace sample;
		for (Value value : {kPrestige, kPotential, kCoins, kIngots, kStamina, kBoundIngots, kBoundCoins, kShopPoints, kContribution}) Give(m_hero, value, 1111);
	}

	void ChangeItems() {
		for (int id : m_materials) sample::GiveItem(m_hero, id);
	}

	void GainLevel() {
		sample::GiveExp(m_hero, 1000000);
		++m_hero.vipLevel;
		sample::TellVip(m_hero);
	}

	void ChangePets() {
		if (PetData* pet = sample::PetAt(m_hero, 0)) {
			++pet->Property.level;
			sample::Reckon(*pet);
			sample::TellPet(m_hero, 0);
		}
		sample::AddPet(m_hero, sample::MakePet(1, 10)); // a weak one: at the end of most lists
	}

	void ChangeGuild() {
		sample::Guild* guild = sample::FindGuild(*m_hero.server, m_hero.guild.id);
		if (!guild) return;
		guild->exp += 10;
		sample::TellGuild(m_hero);
	}

	void GainFriend() { m_game.Link().Ask(*m_stranger, Msg::kAddFriend, Body().Byte(0).UInt(m_hero.id)); }

	static constexpr int kFirstMaterial = 501, kLastMaterial = 4000, kSlots = 200;
	PictureNames m_names;
	GameTest& m_game;
	sample::Hero& m_hero;
	sample::Hero* m_stranger = nullptr;
	int m_strangers = 0;
	std::vector<int> m_materials;
};

class Lap {
public:
	explicit Lap(int lastNews) : m_lastNews(lastNews) {}

	void Walk(const TourRow& row) {
		if (m_visit && row.start == m_row->start) // they share a game
			m_visit->Next(row);
		else
			Begin(row);
		m_row = &row;
		if (!m_visit->Game().IsPlaying() || !Open() || m_visit->IsAlwaysThere()) return;
		Watch();
		m_visit->Begin("news from the server");
		m_news->Tell(m_lastNews);
		const std::optional<Look> kept = Watch();
		if (!kept) return m_visit->Fail("it has closed");
		m_visit->Close(false);
		if (!m_visit->Open() || IsNewGame()) return;
		const std::optional<Look> fresh = Watch();
		if (!fresh) return;
		m_visit->Begin("what it shows after news from the server");
		const std::string old = kept->Beyond(*fresh), lacking = fresh->Beyond(*kept);
		if (!old.empty() || !lacking.empty()) m_visit->Fail("while it is open:" + old + "\n  opened anew:" + lacking);
		m_visit->Close(false);
	}

private:
	void Begin(const TourRow& row) {
		m_news.reset();
		m_visit.emplace(row);
		m_visit->Start();
	}

	bool IsNewGame() const { return !m_news || m_game != m_visit->Games(); }

	// The news needs some preparation before it opens; and what it showed may be used up, so that it needs another game.
	bool Open() {
		for (int tries = 0; tries < 3; ++tries) {
			if (IsNewGame()) m_news.emplace(m_visit->Game());
			m_game = m_visit->Games();
			m_news->Prepare();
			if (!m_visit->Open()) return false;
			if (!IsNewGame()) return true;
			m_visit->Close(false);
		}
		return false;
	}

	std::optional<Look> Watch() {
		m_visit->Game().Settle();
		m_visit->Game().Step(0.5f);
		m_visit->CloseOthers();
		if (!m_visit->Window()) return {};
		return Look(m_visit->Window(), *m_row);
	}

	std::optional<Visit> m_visit;
	std::optional<News> m_news;
	const TourRow* m_row = nullptr;
	int m_game = 0; // that of the news
	int m_lastNews;
};

}

void WalkFollowing(const std::vector<TourRow>& rows) {
	for (int round = 0; round < FromEnvironment("ROUNDS", 1); ++round) {
		Lap lap(round);
		for (const TourRow& row : rows) {
			if (row.start == TourRow::kAtLogin || (row.stays && !*row.stays)) continue;
			const std::clock_t began = std::clock();
			lap.Walk(row);
			std::printf("%s follows, %.2f s\n", row.name, double(std::clock() - began) / CLOCKS_PER_SEC);
			std::fflush(stdout);
		}
	}
}
