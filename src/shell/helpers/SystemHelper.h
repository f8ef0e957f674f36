#pragma once
#include "engine/Callback.h"
#include "engine/Types.h"
#include <string>

namespace engine {
class Node;
class ScriptHandler;
class Sprite;
}

// Time, chance, looks of whole node trees, and the filter that every typed text passes. Scripts see this namespace as a class.
namespace SystemHelper { // tolua_export
double GetCurTick(); // tolua_export
int RandomRange(int a, int b); // tolua_export
bool FloatApproxEquals(float a, float b, float tolerance); // tolua_export
float calcDistance(engine::Point a, engine::Point b); // tolua_export
bool IsInTriangle(engine::Point p, engine::Point a, engine::Point b, engine::Point c); // tolua_export

// Runs it once, on the node's time: DelayRunAction(node, 0.3f, {this, &BagPage::OnDelayed}).
void DelayRunAction(engine::Node* node, float delay, const engine::Callback<engine::Node*>& callback);
// Scripts hand over a function, which gets the node; a target before it means nothing.
void DelayRunScript(engine::Node* node, float delay, const engine::ScriptHandler& handler); // tolua_export as DelayRunAction
void DelayRunScript(engine::Node* node, float delay, engine::Node* target, const engine::ScriptHandler& handler); // tolua_export as DelayRunAction

// These dress a node and all that is below it. A null node is harmless.
void RecursiveSetColor(engine::Node* node, engine::Color color); // tolua_export
void RecursiveSetFontName(engine::Node* node, const std::string& font); // tolua_export
void RecursiveSetLabel(engine::Node* node, const std::string& font); // tolua_export
void RecursiveSetMenuClickAnimate(engine::Node* node); // tolua_export

// Tries the picture that many times, then the fallback, then makes an empty sprite if allowed; else null.
engine::Sprite* SpriteCreateRepeat(const std::string& picture, int tries, const std::string& fallback, bool makeEmpty); // tolua_export

std::string GetVersionStr(int version); // tolua_export
std::string GetHexString(const std::string& bytes, int count, bool separate); // tolua_export
// The number of bytes; 0 when the text isn't whole or the buffer too small.
int GetBufFromHexString(const std::string& hex, char* out, int capacity);
int GetBufFromHexString(const std::string& hex, std::string& out, int capacity); // tolua_export

// Masks forbidden words in the text and answers whether there were any. Names are measured with a longer list.
bool FilterLimitedMsg(std::string& text, bool isName); // tolua_export

bool isSameColor(engine::Color a, engine::Color b); // tolua_export
bool isNearRedColor(engine::Color color); // tolua_export
bool isNearGreenColor(engine::Color color); // tolua_export
bool isNearBlueColor(engine::Color color); // tolua_export
bool isNearYellowColor(engine::Color color); // tolua_export

// For scripts only.
inline double Max(double a, double b) { return a > b ? a : b; } // tolua_export
inline double Min(double a, double b) { return a < b ? a : b; } // tolua_export
inline bool InRange(int value, int low, int high) { return low <= value && value <= high; } // tolua_export
inline bool IsEqualAny(int value, int a, int b) { return value == a || value == b; } // tolua_export
inline engine::Point CalcRectCenterPoint(const engine::Rect& rect) { return {rect.x + rect.width / 2, rect.y + rect.height / 2}; } // tolua_export
} // tolua_export
