#include "net/Common.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "shell/qov_Stream.h"
#include "world/GameMap.h"
#include "world/qov_hero.h"

void TipText(qov_Stream& body) { Tip(body.ReadString()); }

bool ReadResult(qov_Stream& body) {
	if (body.ReadByte() != 0) return true;
	TipText(body);
	return false;
}

void ShowMyTitles() {
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateTitleShow(MyHero());
}
