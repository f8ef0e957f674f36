/*
 * Fights whole battles in the game's own windows against the sample server and checks that both
 * sides agree on how they end. Every case prepares its hero with Enter; all but the last, which
 * walks into its fight, start one with Begin. From then on a case watches the battle window, which
 * goes away after the fight, while the server's result arrives by callback in m_outcome. Waiting
 * is done by condition rather than by fixed times, since rounds take as long as their animations.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "desktop/Finger.h"
#include "sample/server/Battles.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/SampleLink.h"
#include "world/map/GameMap.h"
#include <optional>

using namespace sample;

namespace {

struct SampleBattle : Fight {
	// The profession is written both to the client's hero and to the server's, as each side keeps
	// its own. The old skills are cleared first, so the bar holds just the four learned here;
	// professions other than 1, 2 and 5 would be left with none.
	Hero& Enter(int profession = 1) {
		Hero& hero = Play([](Hero& strong) { strong.level = 30; });
		MyHero().professional = hero.profession = profession;
		DataMgr::GetInstance()->GetHero().skills.clear();
		if (profession == 1) Learn({1, 2, 107, 3});
		if (profession == 2) Learn({4, 5, 41, 6});
		if (profession == 5) Learn({7, 8, 68, 9});
		return hero;
	}
	void Begin(sample::Battle battle) {
		// An outcome left over from the previous turn of a loop would satisfy the next checks at
		// once, so it is emptied before the new battle can report.
		m_outcome.reset();
		battle.onEnd = [this](Hero&, const Outcome& outcome) { m_outcome = outcome; };
		REQUIRE(StartBattle(Play(), battle));
		Settle();
		Step(1.5f);
	}
	static sample::Battle Wolves(bool isDefending) {
		sample::Battle battle{{Monster(1, "Grey wolf", 28), Monster(10, "Green slime", 28), Monster(5, "Striped cat", 28)}, "Bamboo path"};
		battle.isDefending = isDefending;
		battle.exp = 300;
		battle.coins = 50;
		battle.items = {501};
		return battle;
	}
	// Gives the lowest slot with a living enemy, or 0 when none is left; slots 1 to 12 are looked
	// through. Call it while a turn is awaited, as the layer must still exist.
	static int Foe() {
		for (int slot = 1; slot <= 12; ++slot)
			if (On(slot) && On(slot)->IsLeftSide() && On(slot)->IsAlive()) return slot;
		return 0;
	}
	// False when the battle is over.
	bool AwaitTurn() {
		// Ends either when the layer is gone or when the player may choose: the battle is active,
		// no round is playing and the bar is unmasked. The second check of Battle() then tells the
		// two apart.
		REQUIRE(Until([] { return !Battle() || (Battle()->IsActive() && !Battle()->IsPlaying() && !Bar()->IsMasked()); }));
		return Battle();
	}
	void FightByItself() { // unless it does already: the server keeps the last choice
		if (!BattleLayer::Params().GetAutoMode()) Tap(Bar()->GetAutoModeBtn());
	}
	void Film(const std::string& name, float wait, int pictures) {
		Step(wait);
		for (int i = 0; i < pictures; ++i) {
			Step(0.4f);
			Shot(name + '_' + std::to_string(i));
		}
	}

	std::optional<Outcome> m_outcome;
};

}

TEST_CASE_FIXTURE(SampleBattle, "sample battle: won by tap and by drag, on both halves") {
	Hero& hero = Enter();
	// The two halves of way are independent: the remainder picks tap or drag, the quotient attack
	// or defence. So 0 taps and attacks, 1 drags and attacks, 2 taps and defends, 3 drags and
	// defends.
	for (int way = 0; way < 4; ++way) {
		if (way == 2) Link().m_contrary.Take("round before own choice");
		const bool drags = way % 2;
		const int64_t coins = Amount(hero, kCoins);
		Begin(Wolves(way / 2));
		for (int turn = 0; AwaitTurn(); ++turn) {
			REQUIRE(turn < 30);
			// The head button is used only with full anger of 100 and while skill 3 isn't frozen;
			// otherwise even turns press kGroupSkill and odd turns the button before it.
			const bool isAngry = Battle()->OwnHero()->getBattleUnitData().m_anger == 100 && !Bar()->IsSkillFraze(3);
			Press(Button(isAngry ? BattleMainMenu::kHead : BattleMainMenu::kGroupSkill - turn % 2));
			Step(0.1f);
			// The finger is still down here. A drag carries the choice to the foe before the
			// release; a tap releases on the button and touches the foe afterwards.
			if (drags) Drag(Chest(Foe()));
			if (turn == 1) Shot(Format("sample_turn_%d", way));
			Release();
			if (!drags) Touch(Chest(Foe()));
			// Without this wait the next AwaitTurn could return at once for the same turn, and the
			// choice would be made twice.
			REQUIRE(Until([] { return Battle()->IsPlaying(); }));
			if (turn == 0 && way == 0) Film("sample_round", 1, 6);
		}
		Step(0.5f);
		if (way == 0) Shot("sample_rewards");
		REQUIRE(m_outcome);
		CHECK(m_outcome->IsWon());
		CHECK(!BattleLayer::Params().GetAutoMode());
		CHECK(Amount(hero, kCoins) == coins + 50);
	}
}

TEST_CASE_FIXTURE(SampleBattle, "sample battle: fought automatically, the game counts as the server does") {
	for (int profession : {1, 2, 5})
		for (bool isLost : {false, true}) {
			Hero& hero = Enter(profession);
			if (profession == 2) Link().m_contrary.Take("own choice in the next turn");
			sample::Battle battle = Wolves(isLost);
			// The boss decides the result: 200 is too much for the hero, 15 isn't. As isLost also
			// goes to Wolves, the lost fights are the defended ones.
			battle.foes.push_back(Boss(4, "Old bear", isLost ? 200 : 15));
			battle.foes.back().entersWithShow = true;
			battle.friends = {FighterOf(MakePet(2, 20)), FighterOf(*Crowd(*hero.server)[0]), {Fighter::kHolyBeast, 1, "Qilin", 10, 1, 30}};
			int64_t life = 0;
			for (const Fighter& foe : battle.foes) life += foe.life;
			Begin(battle);
			FightByItself();
			if (!isLost) Film(Format("sample_auto_%d", profession), 2.6f, 3);
			while (!m_outcome) REQUIRE(Until([&, round = Battle()->Round()] { return m_outcome || Battle()->Round() > round; }, 0.1f));
			// The layer must be inactive but not yet gone, because the slots are read below; its
			// disappearance is awaited only after that.
			REQUIRE(Until([] { return !Battle()->IsActive(); }, 0.1f));
			if (isLost && profession == 1) Film("sample_lost", 0, 1);
			// What remains of the foes is taken from what they began with: 100 life at the start
			// and 30 at the end would make a damage of 70, which the server must report too.
			for (int slot = 1; slot <= 12; ++slot)
				if (On(slot) && On(slot)->IsLeftSide()) life -= Hp(slot);
			CHECK(m_outcome->damage == life);
			CHECK(m_outcome->IsWon() != isLost);
			if (isLost) CHECK(!Battle()->IsSelfHeroAlive());
			REQUIRE(Until([] { return !Battle(); }));
		}
}

TEST_CASE_FIXTURE(SampleBattle, "sample battle: fled from") {
	Enter();
	for (bool isDefending : {false, true}) {
		Begin(Wolves(isDefending));
		Touch(Button(BattleMainMenu::kRunAway));
		Shot("sample_flee");
		Tap(finger::find<DialogOKCancel>(Bar()), 101);
		REQUIRE(Until([] { return !Battle(); }));
		CHECK(m_outcome->result == Outcome::kFled);
		CHECK(!Game()->IsBattle());
	}
}

TEST_CASE_FIXTURE(SampleBattle, "sample battle: a repeated login finds it again, or the map when it is over") {
	Hero& hero = Enter();
	// Steps of 9 run through the remainders of 4 in turn, so 0, 9, 18 and 27 cover strong and weak
	// monsters, each with and without going on in the same battle. The login also comes later each
	// time, up to 4.95 seconds in.
	for (int frames = 0; frames < 200; frames += 9) {
		sample::Battle battle{{Monster(1, "Grey wolf", frames % 2 ? 1 : 60)}};
		Begin(battle);
		// A weak pointer turns empty when its layer is destroyed, so it tells a battle that was
		// kept from one that was built anew.
		const engine::WeakPtr<BattleLayer> before = Battle();
		FightByItself();
		Step(float(frames) * 0.025f);
		// Asked before the login, since the fight might end while the world is being entered.
		const bool goesOn = IsFighting(hero), isSame = frames % 4 > 1;
		Link().m_contrary.TakeNone();
		if (isSame) Link().m_contrary.Take("battle goes on after a login");
		EnterWorld(*hero.peer, hero);
		Settle();
		Step();
		CHECK(bool(before) == (goesOn && isSame));
		CHECK(Game()->IsBattle() == goesOn);
		if (!goesOn) continue;
		FightByItself();
		REQUIRE(Until([] { return !Battle(); }, 0.2f));
		CHECK(m_outcome);
	}
}

TEST_CASE_FIXTURE(SampleBattle, "sample battle: who walks up to a monster fights it") {
	Hero& hero = Enter();
	MoveToScene(hero, 2);
	Settle();
	GameMap* map = FindWindow<GameMap>();
	REQUIRE(!map->GetMonsterDataList().empty());
	Step(0.5f);
	Shot("sample_wilds");
	Tap(map->toWindow(map->Flip(map->GetMonsterDataList()[0].Pos)));
	REQUIRE(Until([] { return Battle(); }));
	FightByItself();
	REQUIRE(Until([] { return !Battle(); }));
	Step(3);
	CHECK(!Battle()); // it lets him go
	CHECK(hero.exp > 0);
}
