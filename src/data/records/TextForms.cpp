/*
 * Turns records into comma-separated text and back, and reads the track text of a quest. The text
 * carries no field names, so ToStr and FromStr must go through the members in the same order. A
 * list stands as its length, followed by its elements.
 */
#include "data/Fields.h"
#include "data/records/Copy.h"
#include "data/records/Figure.h"
#include "data/records/Task.h"
#include "shell/helpers/StringHelper.h"
#include <charconv>

// ---- CopyAwardData

static void Write(std::string& out, int value) { out.append(std::to_string(value)) += ','; }
static void Write(std::string& out, const std::string& value) { out.append(value) += ','; }
template <class T> static void Write(std::string& out, const std::vector<T>& list) {
	Write(out, int(list.size()));
	for (const T& one : list) Write(out, one);
}

// Stops at the announced count or at the first failed read, so a text that is cut off gives a
// shorter list. Elements are appended; what the list held before stays.
template <class T> static void ReadList(Fields& fields, std::vector<T>& list) {
	int count = 0;
	fields.Read(count);
	for (T one{}; count > 0 && fields.Read(one); --count) list.push_back(one);
}

std::string CopyAwardData::ToStr() const {
	std::string out;
	// The amounts go B, C, A, and FromStr reads them in that order too.
	for (int value : {kind, flag, amountB, amountC, amountA, prize}) Write(out, value);
	for (const std::vector<int>* list : {&ids, &reserved, &counts, &prizeKinds}) Write(out, *list);
	Write(out, texts);
	return out;
}

void CopyAwardData::FromStr(const std::string& text) {
	Fields fields(text, ',');
	for (int* value : {&kind, &flag, &amountB, &amountC, &amountA, &prize}) fields.Read(*value);
	for (std::vector<int>* list : {&ids, &reserved, &counts, &prizeKinds}) ReadList(fields, *list);
	ReadList(fields, texts);
}

// ---- UnitHitData

static void Write(std::string& out, float value) {
	char text[32]; // the shortest that reads back equal
	// to_chars writes no terminating zero; the end pointer it returns tells append where the
	// number stops.
	out.append(text, std::to_chars(text, text + sizeof(text), value).ptr) += ',';
}

std::string UnitHitData::ToStr() const {
	std::string out;
	Write(out, id);
	for (const engine::Point& point : points) Write(out, point.x), Write(out, point.y);
	return out;
}

void UnitHitData::FromStr(const std::string& text) {
	Fields fields(text, ',');
	fields.Read(id);
	for (engine::Point& point : points) fields.Read(point.x), fields.Read(point.y);
}

// ---- TaskTrackData

void TaskTrackData::SetTrackData(const std::string& text) {
	std::vector<std::string> fields;
	StringHelper::splitStr(fields, text, ',');
	// Gives the indexes below something to read when the text is short; missing fields are empty
	// strings.
	fields.resize(4);
	int first = StringHelper::StrToInt(fields[0]);
	// "-1,12" sets State to 2 and PopLayerIdx to 12 and leaves the scene and position as they
	// were.
	if (first == -1) {
		State = kOpensWindow;
		PopLayerIdx = StringHelper::StrToInt(fields[1]);
		return;
	}
	SceneId = first;
	PosX = StringHelper::StrToInt(fields[1]);
	PosY = StringHelper::StrToInt(fields[2]);
	OpVal = StringHelper::StrToInt(fields[3]);
}
