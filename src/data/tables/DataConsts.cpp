#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"

std::string SERVER_HOST;
int SERVER_PORT = 0;
int G_VERSION_CODE = 0;
int G_SHOW_VERSION_CODE = 0;

DataConsts::DataConsts() : m_tables(std::make_unique<Tables>()) {}
DataConsts::~DataConsts() = default;

int DataConsts::VectorSafeVal(const std::vector<int>& list, int index, int byDefault) {
	if (index < 0) return byDefault;
	return size_t(index) < list.size() ? list[size_t(index)] : 0;
}

int64_t DataConsts::VectorSafeVal(const std::vector<int64_t>& list, int index, int64_t byDefault) {
	return index >= 0 && size_t(index) < list.size() ? list[size_t(index)] : byDefault;
}

int DataConsts::VectorSafeVal(const std::vector<std::vector<int>>& rows, int row, int column, int byDefault) {
	if (row < 0 || size_t(row) >= rows.size()) return byDefault;
	const std::vector<int>& one = rows[size_t(row)];
	return column >= 0 && size_t(column) < one.size() ? one[size_t(column)] : byDefault;
}
