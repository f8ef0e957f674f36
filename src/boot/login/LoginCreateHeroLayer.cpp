/*
 * Lets the player pick a hero and a name, and sends both to the server. UpdateINF is the hub: a
 * hero's index decides pictures, voice, sex and profession, and the change ends with a name that
 * suits the sex. Names come from a stock per sex that SuggestName uses up and DealMsgCheckHeroName
 * refills, or from the input box through editReturned; both ways end in SetName, whose verdict
 * CreateHero obeys. While the screen is entered the music is turned down, and exit restores it.
 */
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/account/AccountForm.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/AnyButton.h"
#include "control/kit/HeroPicture.h"
#include "control/text/InputBox.h"
#include "engine/Director.h"
#include "net/Replies.h"
#include "net/account/CreateHero.h"
#include "shell/Format.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

// Men stand at even places, women behind them.
const struct {
	// The index in this table is what m_heroIndex holds, and its parity is the sex, so entries may
	// only be added or moved in pairs. It also numbers the pictures: index 2 uses jscj_3 and
	// jscj_x3.
	int button, profession;
	const char* sect;
} kHeroes[] = {
	{103, 5, "z_yaomodian.qelp"},
	{104, 5, "z_yaomodian.qelp"},
	{102, 1, "z_kuenlunshan.qelp"},
	{111, 1, "z_kuenlunshan.qelp"},
	{112, 2, "z_yixiuge.qelp"},
	{113, 2, "z_yixiuge.qelp"},
};

enum {
	kBack = 100,
	kCreate = 101,
	kNameFrame = 105,
	kRandomName = 106
};
enum {
	kGround = 115, // of the layout, as wide as the window
	kGlowTag = 101
};
enum {
	kSoundMan = 25,
	kSoundWoman = 26
};
constexpr int kLongestName = 6; // characters
constexpr float kQuietMusic = 0.4f; // the heroes speak

enum {
	kTextForbidden = 16413,
	kTextPlaceholder = 16420,
	kTextNameMasked = 16422,
	kTextNoName = 16424,
	kTextNameCharacters = 16425
};

}

LoginCreateHeroLayer* LoginCreateHeroLayer::create() { return Create<LoginCreateHeroLayer>(); }

bool LoginCreateHeroLayer::init() {
	// The range 102 to 113 also covers tags that are no heroes, such as 105; OnHero finds no entry
	// of kHeroes for such a tag and does nothing but click.
	static const Button<LoginCreateHeroLayer> kButtons[] = {
		{kBack, &LoginCreateHeroLayer::CloseScreen},
		{kCreate, &LoginCreateHeroLayer::CreateHero},
		{kRandomName, &LoginCreateHeroLayer::OnRandomName},
		{102, 113, &LoginCreateHeroLayer::OnHero},
	};
	SetButtons(kAnySelector, kButtons);
	AddBackground(this, "jscj_bg.qelj");
	if (!InitWindow("ccb/jiaosexuanze1.ccbi", {-130, false})) return false;
	SpreadLayout();

	Item(kNameFrame)->setEnabled(false);
	const float y = Item(kNameFrame)->position().y;
	m_box = AddInput(this, {kTextPlaceholder, 20, false, {200, 40}, 24}, {370, y - 23}, 9);
	m_mark = AddMark(this, calPosToUIByOffset({295, y - 20}), 1);
	m_mark->setAnchor({0, 0.5f});
	if (!qov_Download::IsBrelmOfficial()) { // there is no account screen to go back to
		Item(kBack)->setVisible(false);
		Item(kBack)->setEnabled(false);
	}
	// m_heroIndex starts at -1, so 0 isn't taken for a repeat. The call comes after m_box and
	// m_mark are made, as SetName uses them, and until it has run Sex() would give -1, no index
	// for m_names.
	UpdateINF(0);
	return true;
}

// On a wide screen, buttons and pictures move out to the edge that they are nearer to. What belongs to the name stays at its box.
void LoginCreateHeroLayer::SpreadLayout() {
	const float width = director().windowSize().width;
	// With the root at x 80, a node at 60 in the left half goes to -20, and one at 800 in the
	// right half to 880; with the root at 0 nothing moves.
	const Point outwards{Root()->position().x, 0};
	std::vector<Node*> nodes{Item(kBack), Item(kCreate), m_cike_nameSprite, m_cike_shuomingSprite};
	for (const auto& hero : kHeroes) nodes.push_back(Item(hero.button));
	for (Node* node : nodes) {
		const Rect box = node->windowBox();
		const bool isLeft = box.x + box.width / 2 < width / 2;
		node->setPosition(isLeft ? node->position() - outwards : node->position() + outwards);
	}
	Node* ground = Child<Node>(kGround);
	// Only ever stretched, and only sideways: 960 in a window of 1200 gives 1.25. The first test
	// keeps an empty node from a division by zero.
	if (ground->size().width > 0 && ground->size().width < width) ground->setScale(width / ground->size().width, ground->scaleY());
}

void LoginCreateHeroLayer::enter() {
	LayerEx::enter();
	m_savedMusicVolume = SoundMgr::GetInstance()->GetMusicVolume();
	// min keeps a player's lower setting: 1.0 becomes 0.4, but 0.2 stays 0.2.
	SoundMgr::GetInstance()->SetMusicVolumeDirect(std::min(kQuietMusic, m_savedMusicVolume));
}

void LoginCreateHeroLayer::exit() {
	SoundMgr::GetInstance()->ResumeAllEffects();
	SoundMgr::GetInstance()->SetMusicVolumeDirect(m_savedMusicVolume);
	LayerEx::exit();
}

void LoginCreateHeroLayer::CloseScreen() {
	PlayClick();
	LoginMainLayer::Current()->CloseCurrentLayer();
}

// ---- The hero

void LoginCreateHeroLayer::OnHero(int tag) {
	PlayClick();
	for (int i = 0; i < int(std::size(kHeroes)); ++i)
		if (kHeroes[i].button == tag) UpdateINF(i);
}

void LoginCreateHeroLayer::UpdateINF(int hero) {
	// Another tap on the chosen hero neither repeats the voice nor uses up a name.
	if (hero == m_heroIndex) return;
	m_heroIndex = hero;
	for (int i = 0; i < int(std::size(kHeroes)); ++i) {
		MenuItem* button = Item(kHeroes[i].button);
		const std::string plain = Format("jscj_%d.qelp", i + 1), bright = Format("jscj_x%d.qelp", i + 1);
		button->setPicture(MenuItem::Normal, i == hero ? bright : plain);
		button->setPicture(MenuItem::Selected, i == hero ? plain : bright);
		Sprite* glow = i == hero ? Sprite::create("jscj_guang.qelp") : nullptr;
		if (glow) glow->setPosition(glow->size().width / 2 - 85, 50);
		ReplaceChild(button, glow, 0, kGlowTag);
	}
	m_cike_nameSprite->setPicture(kHeroes[hero].sect);

	if (m_heroPicture) m_heroPicture->removeFromParent();
	m_heroPicture = Sprite::create(HeroPicture(kHeroes[hero].profession, Sex(), HeroCut::kWhole));
	if (m_heroPicture) {
		adaptPosToUIByOffset(m_heroPicture, {470, 285});
		m_heroPicture->setScale(0.7f);
		addChild(m_heroPicture, 2);
	}
	if (!qov_Download::IsKoreaSdk()) {
		SoundMgr::GetInstance()->ResumeAllEffects();
		SoundMgr::GetInstance()->PlayEffect(Sex() == 0 ? kSoundMan : kSoundWoman);
	}
	SuggestName();
}

void LoginCreateHeroLayer::CreateHero() {
	PlayClick();
	if (m_nameError != 0) return Tip(m_nameError);
	if (m_name.empty()) return Tip(kTextNoName);
	if (m_answer.Begin()) MsgDealMgr::QueryCreateHero(Msg::kCreateHero, m_name, 1, Sex(), kHeroes[m_heroIndex].profession, 1, 1);
}

// ---- The name

void LoginCreateHeroLayer::SetName(const std::string& name, int reason) {
	m_name = name;
	m_nameError = reason;
	m_box->setText(name);
	const Mark accepted = name.empty() ? Mark::None : Mark::Good;
	SetMark(m_mark, reason != 0 ? Mark::Bad : accepted);
}

void LoginCreateHeroLayer::OnRandomName() {
	PlayClick();
	SuggestName();
}

void LoginCreateHeroLayer::SuggestName() {
	std::vector<std::string>& names = m_names[Sex()];
	if (names.empty()) return MsgDealMgr::QueryCheckHeroName(Msg::kHeroName, HeroNameOp::kSuggest, Sex(), "");
	// names.front() is a reference into the list, so SetName has to copy it before erase destroys
	// it.
	SetName(names.front(), 0);
	names.erase(names.begin());
}

void LoginCreateHeroLayer::DealMsgCheckHeroName(qov_Stream& body) {
	if (body.ReadByte() != HeroNameOp::kSuggest) return;
	const int sex = body.ReadByte() != 0, count = body.ReadByte();
	std::vector<std::string> names;
	ReadList(body, count, [&](int) { names.push_back(body.ReadString()); });
	m_names[sex] = std::move(names);
	if (sex != Sex()) return; // the player has chosen another hero since
	// SuggestName would ask again on an empty list, so an empty answer ends here instead of asking
	// the server without end.
	if (m_names[sex].empty())
		SetName("", 0);
	else
		SuggestName();
}

void LoginCreateHeroLayer::editReturned(EditBox*) {
	std::string name = StringHelper::TruncateByUnicode(m_box->text(), kLongestName);
	const bool isMasked = SystemHelper::FilterLimitedMsg(name, true);
	if (isMasked) Tip(kTextForbidden);
	std::string lower = name;
	for (char& letter : lower)
		if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
	// The lower-case copy serves the test alone, and the name keeps its letters. "gm" is refused
	// anywhere in it, so GM1 and Sigma both fail.
	const bool isOdd = lower.find_first_of("&'\"\\/|[]#, ") != std::string::npos || lower.find("gm") != std::string::npos;
	if (isOdd) return SetName(name, kTextNameCharacters);
	SetName(name, isMasked ? kTextNameMasked : 0);
}
