#pragma once
#include "engine/Singleton.h"
#include "engine/Types.h"

class ItemInfoDialog;
struct CItem;
struct PItem;
namespace engine {
class Node;
}

// The rules about items that many windows share.
class ItemMgr : public Singleton<ItemMgr> {
public:
	CItem* getItem(int id); // null for an unknown id, whose definition is then asked from the server
	int CalcFTP(const PItem& item) const; // fight power
	bool IsWeapon(int id) const;
	// Null for an unknown id.
	ItemInfoDialog* ShowItemInfoLayer(int id, PItem& item, engine::Point point, engine::Node* parent, int priority, int z);
};
