#pragma once

class CShieldModule { // tolua_export
public:
	int qieCuo = 2; // duels with others

	int GetShieldQieCuo() const { return qieCuo; } // tolua_export
}; // tolua_export
