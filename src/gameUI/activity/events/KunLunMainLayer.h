#pragma once
#include "control/LayerEx.h"

class qov_Stream;

// The Kunlun event's panel on the map.
class KunLunMainLayer : public LayerEx {
public:
	static constexpr int kTag = -8; // in the main menu
	static KunLunMainLayer* create();

	void ReadKunLunShanPaiHang(qov_Stream& body);
	void ReadKunLunShanInfo(qov_Stream& body);
	void UpdateKunLunShanData(qov_Stream& body);
};
