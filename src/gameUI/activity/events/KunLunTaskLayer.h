#pragma once
#include "control/LayerEx.h"
#include <array>
#include <string>

struct KunLunShanTask {
	std::string name;
	std::string texts[3];
	bool isDone = false;
};

// Three tasks of the Kunlun event or of a debate. Its opener places it.
class KunLunTaskLayer : public LayerEx {
public:
	static constexpr int kTasks = 3;
	using Tasks = std::array<KunLunShanTask, kTasks>;
	static KunLunTaskLayer* create();

	void LoadTask(const Tasks& tasks);
};
