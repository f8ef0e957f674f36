#include "boot/update/UpdateFiles.h"
#include "shell/helpers/StringHelper.h"
#include <vector>

namespace {

// "size=12|md5=…": the lengths of the keys are known.
class KeyedFields {
public:
	explicit KeyedFields(const std::string& line) { StringHelper::splitStr(m_fields, line, '|'); }
	size_t count() const { return m_fields.size(); }
	std::string Text(size_t field, size_t keyLength) const { return m_fields[field].size() > keyLength ? m_fields[field].substr(keyLength) : ""; }
	int Number(size_t field, size_t keyLength) const { return StringHelper::StrToInt(Text(field, keyLength)); }

private:
	std::vector<std::string> m_fields;
};

// The last three fields of both kinds of packages.
void ReadEnd(const KeyedFields& fields, size_t filesKey, size_t versionKey, ResourceStep& step) {
	const size_t count = fields.count();
	step.files = fields.Number(count - 3, filesKey);
	step.after = {fields.Number(count - 2, versionKey), fields.Text(count - 1, 15)};
}

}

bool ReadAppOffer(const std::string& line, AppOffer& offer, unsigned random) {
	const KeyedFields fields(line);
	if (fields.count() < 3) return false;
	offer = {fields.Number(0, 8), fields.Text(1, 4), fields.Text(2 + random % (fields.count() - 2), 5)};
	return true;
}

bool ReadResourceState(const std::string& line, ResourceState& state) {
	const KeyedFields fields(line);
	if (fields.count() < 2) return false;
	state = {fields.Number(0, 12), fields.Text(1, 5)};
	return true;
}

std::string WriteResourceState(const ResourceState& state) { return "res_version=" + std::to_string(state.version) + "|path=" + state.nextCheck; }

bool ReadResourceStep(const std::string& line, ResourceStep& step, unsigned random) {
	const KeyedFields fields(line);
	if (fields.count() < 7) return false;
	const size_t addresses = fields.count() - 6;
	step.from = fields.Number(0, 16);
	step.isNeeded = fields.Number(1, 7) != 0;
	step.md5 = fields.Text(2, 13);
	step.url = fields.Text(3 + random % addresses, addresses == 1 ? 14 : 5);
	ReadEnd(fields, 13, 13, step);
	return true;
}

bool ReadWholeResources(const std::string& line, ResourceStep& step, unsigned random) {
	const KeyedFields fields(line);
	if (fields.count() < 5) return false;
	step.md5 = fields.Text(0, 4);
	step.url = fields.Text(1 + random % (fields.count() - 4), 9);
	ReadEnd(fields, 8, 17, step);
	return true;
}
