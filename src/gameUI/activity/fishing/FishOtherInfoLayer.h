#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <string>
#include <vector>

struct Angler {
	int id = 0;
	std::string name;
};

// Who fishes in the room; a tap opens his basket. It can slide off the screen's left edge.
class FishOtherInfoLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{20, 10};
	static constexpr int kListTag = 111;
	static FishOtherInfoLayer* create();
	bool init() override;

	void PlaceOnScreen(); // at the left edge, slid out
	void loadHeroList(std::vector<Angler> anglers);
	void addOtherList(const Angler& angler);
	void removeOtherList(int id);

private:
	void ShowRows();
	void OpenBasket(int row);
	void Slide(int button);
	void ShowHandle();

	WIDGET(MenuItem, btn_in);
	WIDGET(MenuItem, btn_out);
	std::vector<Angler> m_anglers;
	bool m_isAway = false;
};
