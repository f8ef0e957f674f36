#pragma once
#include "gameUI/activity/events/KunLunTaskLayer.h"

// The Kunlun event's panel on the map: its clock, three counters, and the ways to its tasks and its ranking.
class KunLunMainLayer : public LayerEx {
public:
	static constexpr int kTag = -8; // in the main menu
	enum Tag {
		kRanking = 100,
		kFirstTasks,
		kSecondTasks
	};
	static KunLunMainLayer* create();
	bool init() override;
	engine::Rect Area() const; // in the menu

	void ReadKunLunShanPaiHang(qov_Stream& body);
	void ReadKunLunShanInfo(qov_Stream& body);
	void UpdateKunLunShanData(qov_Stream& body);

private:
	void ShowTime(int seconds); // that are left
	void OpenRanking();
	void OpenTasks(int tag);

	WIDGET(Label, m_timeLabel);
	WIDGET(Label, m_titleLabel);
	WIDGETS(Label, m_nameLabel, 3);
	WIDGETS(Label, m_valueLabel, 3);
	WIDGET(Sprite, m_setiaoSprite); // the bar
	KunLunTaskLayer::Tasks m_tasks[2];
	int m_totalSeconds = 0;
};
