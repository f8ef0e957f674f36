/*
 * Holds the game's cards, chapters, spirit beasts and transformations as plain records for Lua
 * scripts to read. C++ code fills the public fields directly; the field lines carry no export
 * mark, so scripts get the data through the getters alone. Nearly all getters hand back one field
 * unchanged, and the only order to keep is to fill a record before reading it. The exceptions are
 * GetisHave, which has no field behind it, and the two indexed lookups of a transformation. No
 * record points to another, so links between them can only be numbers.
 */
#pragma once
#include "data/records/BaseStruct.h"
#include <map>
#include <string>

// A card. A fresh one already has id 221, as a fresh chapter does, so an id of 0 can't be used to
// recognise a record that hasn't been filled.
struct XianYuanCard final : __BaseStruct { // tolua_export
	int id = 221;
	std::string name;
	int pic = 0;
	int quality = 0;
	int xy_value = 0;
	std::string des;
	std::string chapter_info;

	// Getters are named "Get" plus the field's exact spelling, small letters and underscores
	// included. Scripts look them up by that name while running, so a renamed one still compiles
	// here and fails only when a script calls it.
	int Getid() const { return id; } // tolua_export
	// Returns a reference into the record; C++ code must copy the text if it is to outlive the
	// record.
	const std::string& Getname() const { return name; } // tolua_export
	int Getpic() const { return pic; } // tolua_export
	int Getquality() const { return quality; } // tolua_export
	int Getxy_value() const { return xy_value; } // tolua_export
	const std::string& Getdes() const { return des; } // tolua_export
	const std::string& Getchapter_info() const { return chapter_info; } // tolua_export
}; // tolua_export

struct XianYuanChapter final : __BaseStruct { // tolua_export
	int id = 221;
	std::string name;
	// Separate fields, not an array: one more slot takes a new field and its own exported getter.
	// A slot that isn't filled reads 0.
	int need_card1 = 0, need_card2 = 0, need_card3 = 0, need_card4 = 0, need_card5 = 0;
	// A type belongs to the value with the same number. These pairs count from 1 to 4, while those
	// of HuaXingConfigData count from 0.
	int attr_type1 = 0, attr_value1 = 0, attr_type2 = 0, attr_value2 = 0, attr_type3 = 0, attr_value3 = 0, attr_type4 = 0, attr_value4 = 0;
	std::string des;

	int Getid() const { return id; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int Getneed_card1() const { return need_card1; } // tolua_export
	int Getneed_card2() const { return need_card2; } // tolua_export
	int Getneed_card3() const { return need_card3; } // tolua_export
	int Getneed_card4() const { return need_card4; } // tolua_export
	int Getneed_card5() const { return need_card5; } // tolua_export
	int Getattr_type1() const { return attr_type1; } // tolua_export
	int Getattr_value1() const { return attr_value1; } // tolua_export
	int Getattr_type2() const { return attr_type2; } // tolua_export
	int Getattr_value2() const { return attr_value2; } // tolua_export
	int Getattr_type3() const { return attr_type3; } // tolua_export
	int Getattr_value3() const { return attr_value3; } // tolua_export
	int Getattr_type4() const { return attr_type4; } // tolua_export
	int Getattr_value4() const { return attr_value4; } // tolua_export
	const std::string& Getdes() const { return des; } // tolua_export
}; // tolua_export

// A spirit beast.
struct LingShouConfigData final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	int need_item_id = 0;
	int active_item_num = 0, one_star_item_num = 0, two_star_item_num = 0, three_star_item_num = 0;
	// From here to speed, a base value stands beside its level_add_ partner. The record never adds
	// the two up; the getters give them raw, and a sum is the caller's work.
	int dam = 0, level_add_dam = 0;
	int def = 0, level_add_def = 0;
	int hp = 0, level_add_hp = 0;
	int bang = 0, level_add_bang = 0;
	int renxing = 0, level_add_renxing = 0;
	int fanji = 0, level_add_fanji = 0;
	int zhaojia = 0, level_add_zhaojia = 0;
	int fanshang = 0, level_add_fanshang = 0;
	int gedang = 0, level_add_gedang = 0;
	int speed = 0, level_add_speed = 0;
	// Starts as four zeros. It has no getter, so only C++ code can read it.
	int values[4] = {};

	int Getid() const { return id; } // tolua_export
	// Not a stored value: the record has no such field, so the answer is worked out when asked and
	// isn't filled in with the rest. It is an int, and in Lua 0 counts as true, so scripts must
	// compare it with 1.
	int GetisHave() const; // 1: the player has it // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int Getneed_item_id() const { return need_item_id; } // tolua_export
	int Getactive_item_num() const { return active_item_num; } // tolua_export
	int Getone_star_item_num() const { return one_star_item_num; } // tolua_export
	int Gettwo_star_item_num() const { return two_star_item_num; } // tolua_export
	int Getthree_star_item_num() const { return three_star_item_num; } // tolua_export
	int Getdam() const { return dam; } // tolua_export
	int Getlevel_add_dam() const { return level_add_dam; } // tolua_export
	int Getdef() const { return def; } // tolua_export
	int Getlevel_add_def() const { return level_add_def; } // tolua_export
	int Gethp() const { return hp; } // tolua_export
	int Getlevel_add_hp() const { return level_add_hp; } // tolua_export
	int Getbang() const { return bang; } // tolua_export
	int Getlevel_add_bang() const { return level_add_bang; } // tolua_export
	int Getrenxing() const { return renxing; } // tolua_export
	int Getlevel_add_renxing() const { return level_add_renxing; } // tolua_export
	int Getfanji() const { return fanji; } // tolua_export
	int Getlevel_add_fanji() const { return level_add_fanji; } // tolua_export
	int Getzhaojia() const { return zhaojia; } // tolua_export
	int Getlevel_add_zhaojia() const { return level_add_zhaojia; } // tolua_export
	int Getfanshang() const { return fanshang; } // tolua_export
	int Getlevel_add_fanshang() const { return level_add_fanshang; } // tolua_export
	int Getgedang() const { return gedang; } // tolua_export
	int Getlevel_add_gedang() const { return level_add_gedang; } // tolua_export
	int Getspeed() const { return speed; } // tolua_export
	int Getlevel_add_speed() const { return level_add_speed; } // tolua_export
}; // tolua_export

// What a level adds to a spirit beast.
struct LingShouLevelAddData final : __BaseStruct { // tolua_export
	int id = 0;
	int level = 0;
	// The same ten stats, in the same order, as in LingShouConfigData; a stat added to one record
	// needs its field and getter in the other to keep them in step.
	int dam = 0, def = 0, hp = 0, bang = 0, renxing = 0, fanji = 0, zhaojia = 0, fanshang = 0, gedang = 0, speed = 0;

	int Getid() const { return id; } // tolua_export
	int Getlevel() const { return level; } // tolua_export
	int Getdam() const { return dam; } // tolua_export
	int Getdef() const { return def; } // tolua_export
	int Gethp() const { return hp; } // tolua_export
	int Getbang() const { return bang; } // tolua_export
	int Getrenxing() const { return renxing; } // tolua_export
	int Getfanji() const { return fanji; } // tolua_export
	int Getzhaojia() const { return zhaojia; } // tolua_export
	int Getfanshang() const { return fanshang; } // tolua_export
	int Getgedang() const { return gedang; } // tolua_export
	int Getspeed() const { return speed; } // tolua_export
}; // tolua_export

// A transformation.
struct HuaXingConfigData final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	int quality = 0;
	int last_time = 0;
	int target_type = 0;
	int monster_id = 0;
	std::string monster_name;
	// Joined to attrValues by index alone. The two maps are filled separately and nothing here
	// keeps their keys equal, so an index has to be written to both.
	std::map<int, int> attrTypes; // by index 0 to 7
	std::map<int, int> attrValues;

	int Getid() const { return id; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int Getquality() const { return quality; } // tolua_export
	int Getlast_time() const { return last_time; } // tolua_export
	int Gettarget_type() const { return target_type; } // tolua_export
	int Getmonster_id() const { return monster_id; } // tolua_export
	const std::string& Getmonster_name() const { return monster_name; } // tolua_export
	// Asks count first because at() throws on a missing key, and [] can't be used in a const
	// method as it may insert. With only {0: 5} stored, index 0 gives 5, while 3 or -1 gives 0. A
	// stored 0 looks the same as a missing entry.
	int GetAttrType(int index) const { return attrTypes.count(index) ? attrTypes.at(index) : 0; } // tolua_export also getAttrType
	// Looks only in attrValues: if index 2 has a type but no value, GetAttrType(2) gives the type
	// and this gives 0.
	int GetAttrValue(int index) const { return attrValues.count(index) ? attrValues.at(index) : 0; } // tolua_export also getAttrValue
}; // tolua_export
