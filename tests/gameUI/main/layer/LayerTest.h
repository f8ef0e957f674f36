#pragma once
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// The player stands on the sample's first map. The test plays the server.
struct LayerTest : GameTest {
	static constexpr int kDialog = 10, kBattle = 31;
	static constexpr int kClose = 100, kOK = 101, kCancel = 102; // a dialog's buttons

	LayerTest() {
		Start();
		HeroData& me = MyHero();
		me.id = 1;
		me.level = 20;
		me.sid = 1;
		me.mid = DataConsts::GetInstance()->GetMapPicIdBySid(me.sid);
		me.posx = 1280;
		me.posy = 768;
		layer = Game();
		NameInScripts("layer", layer);
		Step(1); // what follows a load
		Sent();
	}

	// In that place, as a script would put it there.
	engine::Node* PutWindow(int tag) {
		ReplaceChild(layer, engine::Layer::create(), 10, tag);
		return layer->childByTag(tag);
	}
	void MoveTo(int scene) {
		Reply(10, Body().Word(scene).Word(1280).Word(768).Byte(0).Byte(0));
		FinishLoading();
	}
	bool CanHeroWalk() {
		qov_hero* hero = GameMap::MyHeroNode();
		const engine::Point before = hero->position();
		layer->RockerCallBack({m_direction = -m_direction, 0});
		Step(0.2f);
		layer->RockerCallBack({0, 0});
		return hero->position() != before;
	}

	// The scripts get these functions, and Heard() tells their calls since it was last asked: "ShowHorseLayer(2) UpdateHorseInfo()".
	// Of a message it tells the next byte.
	static void Listen(const std::string& names) {
		Script("heard = '' for name in ('" + names + "'):gmatch('%S+') do _G[name] = function(...)\n"
			   "	local all = {...}\n"
			   "	for i, one in ipairs(all) do if type(one) == 'userdata' then all[i] = 'body ' .. tolua.cast(one, 'qov_Stream'):ReadByte() end end\n"
			   "	heard = heard .. (heard == '' and '' or ' ') .. name .. '(' .. table.concat(all, ', ') .. ')'\n"
			   "end end");
	}
	static std::string Heard() { return Script("local all = heard heard = '' return all"); }

	GameLayer* layer = nullptr;
	float m_direction = 1;
};
