#pragma once
#include "data/records/BaseStruct.h"
#include "shell/helpers/Deadline.h"
#include <cstdint>
#include <optional>
#include <string>

// The configuration of an item id.
struct CItem { // tolua_export
	CItem() = default; // tolua_export

	int m_id = 0;
	int m_type = 0;
	int m_level = 0;
	int m_pic = 0; // icon "item/equip%d.qelp"
	bool m_sex = false; // for one sex only
	int Attack = 0, Recovery = 0, AddHp = 0;
	std::string m_name;
	std::string m_desc;
	std::string m_from; // where to get it
	bool m_ok = false; // complete; the server has answered for an id that the file lacks
	bool NeedRemake = false;
	int m_value = 0; // the file's last number

	int Getm_id() const { return m_id; } // tolua_export
	int Getm_type() const { return m_type; } // tolua_export
	int Getm_level() const { return m_level; } // tolua_export
	int Getm_pic() const { return m_pic; } // tolua_export
	bool Getm_sex() const { return m_sex; } // tolua_export
	int GetAttack() const { return Attack; } // tolua_export
	int GetRecovery() const { return Recovery; } // tolua_export
	int GetAddHp() const { return AddHp; } // tolua_export
	const std::string& Getm_name() const { return m_name; } // tolua_export
	const std::string& Getm_desc() const { return m_desc; } // tolua_export
	const std::string& Getm_from() const { return m_from; } // tolua_export
	bool GetNeedRemake() const { return NeedRemake; } // tolua_export
	int Getm_value() const { return m_value; } // tolua_export
	void Setm_name(const std::string& value) { m_name = value; } // tolua_export
	void Setm_desc(const std::string& value) { m_desc = value; } // tolua_export
	bool isOK() const { return m_ok; } // tolua_export
}; // tolua_export

// PItem::m_type, on which depends what follows an item's id on the wire. 1 to 5 are weapons, 31 to 52 what else is worn.
namespace ItemKind {
enum {
	kMaterial = 13, // gems too
	kPotion = 14,
	kOtherPotion = 16, // some are for pets
	kToken = 19,
	kMountGear = 22,
};
}

// One attribute line; type 0 is none.
struct ItemAttr {
	int type = 0;
	int value = 0;
};

// A re-rolled line: what it gives, and what the last roll drew until that is kept.
struct ItemXiLianAttr {
	int type = 0;
	int value = 0;
	int newType = 0;
	int newValue = 0;
};

// An item in a slot: of the bag, worn, a reward, in a mail.
struct PItem { // tolua_export
	PItem() = default; // tolua_export

	static constexpr int kMaxCuiLian = 9;
	static constexpr int kMaxXiLian = 4;
	static constexpr int kMaxExtra = 2;

	int m_pos = 0; // slot
	int m_type = 0; // as its CItem
	int m_id = 0; // 0: the slot is empty
	int m_num = 0;
	bool m_locked = false;
	int m_roleLevel = 0; // needed to wear it
	int m_qhLevel = 0; // strengthening
	int m_class = 0;
	int m_quality = 0;
	int m_bangding = 0; // 1 bound
	int reqAttrType = 0, reqAttrVal = 0;
	int _addCuiLianAttrNum = 0; // tempering lines in use; sockets of a mount's gear
	ItemAttr m_cuiLian[kMaxCuiLian];
	int _addXiLianAttrNum = 0; // re-rolled lines in use
	ItemXiLianAttr m_xiLian[kMaxXiLian];
	int _addExtraAttrNum = 0; // above 0 the item shows its extra grade
	ItemAttr m_extra[kMaxExtra];
	int m_attack = 0;
	int m_naijiu = 0; // durability
	int m_fangyu = 0;
	int m_addQiXue = 0, m_addFaLi = 0, m_addSpeed = 0;
	int64_t m_price = 0;
	int m_priceType = 1; // 1 money, others ingots
	int64_t m_amount = 0; // what a token is worth
	int m_value = 0; // sent with class, quality and binding
	std::string inscription;
	int m_potionValue = 0; // sent with potions
	int slotCount1 = 0, slotCount2 = 0, slotCount3 = 0; // a mount's gear: sockets of each colour
	CItem* m_item = nullptr; // null when the id is 0 or unknown; not owned

	bool IsEquip() const { return m_id != 0 && ((m_type >= 1 && m_type <= 5) || (m_type >= 31 && m_type <= 52)); } // tolua_export
	void clearData() { m_id = 0, m_item = nullptr; } // tolua_export
	int GetIntNum() const { return m_num; } // tolua_export
	int Getm_pos() const { return m_pos; } // tolua_export
	int Getm_type() const { return m_type; } // tolua_export
	int Getm_id() const { return m_id; } // tolua_export
	int Getm_num() const { return m_num; } // tolua_export
	bool Getm_locked() const { return m_locked; } // tolua_export
	int Getm_roleLevel() const { return m_roleLevel; } // tolua_export
	int Getm_qhLevel() const { return m_qhLevel; } // tolua_export
	int Getm_class() const { return m_class; } // tolua_export
	int Getm_quality() const { return m_quality; } // tolua_export
	int Getm_bangding() const { return m_bangding; } // tolua_export
	int GetreqAttrType() const { return reqAttrType; } // tolua_export
	int GetreqAttrVal() const { return reqAttrVal; } // tolua_export
	int Get_addCuiLianAttrNum() const { return _addCuiLianAttrNum; } // tolua_export
	int Get_addXiLianAttrNum() const { return _addXiLianAttrNum; } // tolua_export
	int Getm_attack() const { return m_attack; } // tolua_export
	int Getm_naijiu() const { return m_naijiu; } // tolua_export
	int Getm_fangyu() const { return m_fangyu; } // tolua_export
	int Getm_addQiXue() const { return m_addQiXue; } // tolua_export
	int Getm_addFaLi() const { return m_addFaLi; } // tolua_export
	int Getm_addSpeed() const { return m_addSpeed; } // tolua_export
	int64_t Getm_price() const { return m_price; } // tolua_export
	int Getm_priceType() const { return m_priceType; } // tolua_export
	CItem* Getm_item() const { return m_item; } // tolua_export
}; // tolua_export

// An award: an item id and how many.
struct itemInfoStr final : __BaseStruct {
	int itemId = 0;
	int count = 0;
};

// A footprint that the hero can leave.
struct FootItem final : __BaseStruct {
	int id = 0;
	std::string name;
	std::string desc;
	int priceType = 0; // 1 money, 2 bound money, others ingots
	int price = 0;
	int state = 0; // 1 for sale, 2 owned for a time, others owned
	std::optional<Deadline> end; // none: it stays
	bool equipped = false;
};

// What the forging window works on. Kind 1 is worn, 2 in the bag.
struct DZ_ItemInfo { // tolua_export
	DZ_ItemInfo() = default; // tolua_export

	int kind = 0; // tolua_export
	int pos = 0; // tolua_export
}; // tolua_export

struct DZ_SelItemInfo { // tolua_export
	DZ_SelItemInfo() = default; // tolua_export

	int kind = 0; // 0: nothing is chosen // tolua_export
	int pos = 0; // tolua_export
	int count = 0; // tolua_export
}; // tolua_export
