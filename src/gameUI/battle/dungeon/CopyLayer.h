#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <vector>

struct MineInfo;

// The list of dungeons. It stays hidden until the server has sent it.
class CopyLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{42, 10};
	static CopyLayer* create();

	void SetCopyLayerType(int type); // 0: those of heroes, else of pets
	void LoadMineList(const std::vector<MineInfo>& list, int value); // pet dungeons or mines
	void SelectWhenListed(int dungeon);
};
