#pragma once
#include "engine/Singleton.h"

struct CItem;
struct PItem;

// The rules about items that many windows share.
class ItemMgr : public Singleton<ItemMgr> {
public:
	CItem* getItem(int id); // null for an unknown id, whose definition is then asked from the server
	int CalcFTP(const PItem& item) const; // fight power
};
