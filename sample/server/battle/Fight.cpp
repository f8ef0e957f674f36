// A battle from its start to its rewards.
#include "sample/server/battle/Field.h"
#include <optional>

namespace sample {

// Carries a hero's battle from StartBattle to EndBattle in his Fight state, where a filled field
// means that he is fighting. StartBattle builds the Field and shows it; after that, each accepted
// command from the game plays one round, until the Field says that it is over. EndBattle hands out
// the rewards and tells those who wait for the result. A hero who enters the same scene again is
// shown the battle as it stands.
static constexpr int kSecondsToChoose = 20;

namespace {
struct Fight {
	Battle battle;
	std::optional<Field> field; // while it lasts
	int scene = 0;
	uint32_t count = 0; // of the hero's battles: each has its own luck, and the same in every test
	bool fightsByItself = false; // as the player has last chosen
};
}

// Level 16 gives 60 + 192 = 252 life and 5 + 32 = 37 attack. Model 2 gets skill 12, the third in
// the list.
Fighter Monster(int model, const std::string& name, int level) {
	static const int kSkills[] = {10, 11, 12, 14};
	Fighter monster{Fighter::kMonster, uint32_t(model), name, level, 60 + 12 * level, 5 + 2 * level};
	monster.skill = kSkills[size_t(model) % std::size(kSkills)];
	return monster;
}

Fighter Boss(int model, const std::string& name, int level) {
	Fighter boss = Monster(model, name, level);
	boss.life *= 3;
	boss.attack += level;
	boss.quality = 4;
	boss.scale = 140;
	return boss;
}

Fighter FighterOf(const Hero& hero) {
	const Stats stats = StatsOf(hero);
	return {Fighter::kHero, hero.id, hero.name, hero.level, stats.life, stats.attack, hero.profession, hero.sex};
}

Fighter FighterOf(const PetData& pet) {
	Fighter fighter = Monster(pet.picId, pet.name, pet.Property.level);
	fighter.kind = Fighter::kPet;
	fighter.quality = pet.Property.qualityStar;
	return fighter;
}

bool IsFighting(Hero& hero) { return hero.State<Fight>().field.has_value(); }

static void ShowBattle(Hero& hero) {
	const Fight& fight = hero.State<Fight>();
	if (!fight.field) return;
	const Battle& battle = fight.battle;
	Body body;
	body.UInt(fight.count).Byte(battle.type).Byte(battle.isAutomatic || fight.fightsByItself).Byte(battle.isAutomatic).Byte(kSecondsToChoose).Byte(battle.canFlee);
	hero.Send(Msg::kBattleStart, body.Word(battle.mostRounds).Word(fight.field->Rounds()).Add(fight.field->LineUp()));
}

static void EndBattle(Hero& hero) {
	Fight& fight = hero.State<Fight>();
	// Must be read before the reset below, because the Field holds the result.
	const Outcome outcome = fight.field->Result();
	const Battle battle = std::move(fight.battle); // who hears of the end may start the next
	fight.field.reset();

	Body body;
	body.UInt(fight.count).Byte(outcome.IsWon());
	if (outcome.IsWon()) {
		if (battle.exp > 0) GiveExp(hero, battle.exp);
		if (battle.coins > 0) Give(hero, kCoins, battle.coins);
		if (battle.potential > 0) Give(hero, kPotential, battle.potential);
		Body items;
		for (int item : battle.items)
			if (GiveItem(hero, item)) items.Word(item);
		// An item takes two bytes, so half the size is their number. Items that GiveItem turned
		// down are not among them.
		body.UInt(battle.exp).UInt(0).UInt(battle.coins).UInt(0).UInt(battle.potential).UInt(0).Byte(int(items.Bytes().size() / 2)).Add(items);
	}
	hero.Send(Msg::kBattleEnd, body);
	// Raised once for each monster: a beaten pack of three counts three times.
	for (const Fighter& foe : battle.foes)
		if (outcome.IsWon() && foe.kind == Fighter::kMonster) Raise<BattleWon>(hero, int(foe.id));
	if (battle.onEnd) battle.onEnd(hero, outcome);
}

bool StartBattle(Hero& hero, const Battle& battle) {
	Fight& fight = hero.State<Fight>();
	if (fight.field) return false;
	fight.battle = battle;
	// Fighting by itself carries over from the last battle only if this one allows it; it is never
	// switched on here.
	fight.fightsByItself &= battle.goesOnAsBefore;
	fight.scene = hero.scene;
	fight.field.emplace(hero, battle, ++fight.count);
	ShowBattle(hero);
	if (fight.field->IsOver()) EndBattle(hero); // nobody has come
	return true;
}

static void TakeCommand(Hero& hero, qov_Stream& request) {
	Fight& fight = hero.State<Fight>();
	std::optional<Field>& field = fight.field;
	if (!field) return;
	Field::Command command;
	command.kind = request.ReadByte();
	command.skill = int(request.ReadUInt());
	command.target = request.ReadByte();
	const bool isRefused = !field->Allows(command);
	// Even a refused command counts as the player's wish to choose for himself. A fallen hero's
	// commands leave the setting alone.
	if (!fight.battle.isAutomatic && field->IsPlayerStanding()) fight.fightsByItself = command.kind == BattleAct::kAuto;
	// PlayRound needs a real action, so kAuto is replaced before the choice is told and played.
	if (command.kind == BattleAct::kAuto) command = field->Choose();
	hero.Send(Msg::kBattleRound, Body().Byte(BattleOp::kChoice).Add(field->Choice(command, isRefused)));
	if (isRefused) return;
	hero.Send(Msg::kBattleRound, Body().Byte(BattleOp::kRound).Add(field->PlayRound(command)));
	if (field->IsOver()) EndBattle(hero);
}

static const Answers kFight{{Msg::kBattleRound, TakeCommand}};
// After a lost connection, unless the hero comes back elsewhere.
static const On<Entered> kGoesOn{[](Hero& hero) {
	Fight& fight = hero.State<Fight>();
	// The battle is dropped without a result: no rewards, and onEnd is not called.
	if (fight.scene != hero.scene) fight.field.reset();
	ShowBattle(hero);
}};

}
