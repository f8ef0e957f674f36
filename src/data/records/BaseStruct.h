#pragma once
#include <string>

// The base of nearly every record. Any record can be asked for its text form; only two have one (CopyAwardData, UnitHitData).
struct __BaseStruct { // tolua_export
	virtual std::string ToStr() const { return {}; } // tolua_export
	virtual void FromStr(const std::string& /*text*/) {} // tolua_export
}; // tolua_export
