#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <cstdint>
#include <vector>

class ObjGridScrollView;
class ObjScrollCell;

struct DailyAwardInfo {
	int id = 0; // of an item or a currency
	int64_t count = 0;
	int badge = 0, badgeValue = 0; // both are written on the day's badge; without the first there is none
};

struct DailySignInfo {
	bool isSignedToday = false;
	int signedDays = 0;
	std::vector<DailyAwardInfo> days;
};

// The calendar in which the player signs every day.
class DailySignInLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{62, 10};
	static constexpr int kGridTag = 600; // in the layout's root
	static DailySignInLayer* create();
	bool init() override;

	void LoadData(const DailySignInfo& calendar);
	void UpdateScrollLayer(); // today has been signed

private:
	void AskForCalendar();
	ObjGridScrollView* Grid() const;
	void AddSidePanel();
	ObjScrollCell* MakeDay(const DailyAwardInfo& award, bool isToSign);
	void Sign();

	WIDGET(Menu, m_datiMenu);
	WIDGET(Label, m_Label2);
	int m_signedDays = 0; // as the calendar came
};
