#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>

// One argument of Format.
class FormatArgument {
public:
	enum class Kind {
		Integer,
		Unsigned,
		Real,
		Text
	};

	template <class T, std::enable_if_t<std::is_integral_v<T> || std::is_enum_v<T>, int> = 0>
	FormatArgument(T value) : kind(std::is_unsigned_v<T> ? Kind::Unsigned : Kind::Integer), integer(int64_t(value)) {}
	FormatArgument(double value) : kind(Kind::Real), real(value) {}
	FormatArgument(const char* value) : kind(Kind::Text), text(value ? value : "") {}
	FormatArgument(const std::string& value) : kind(Kind::Text), text(value) {}

	Kind kind;
	int64_t integer = 0;
	double real = 0;
	std::string_view text;
};

std::string FormatWith(std::string_view format, const FormatArgument* arguments, int count);

// Fills a text from outside (a resource text, which the server can replace) like printf would, but safely:
// a placeholder that doesn't fit its argument shows the argument in its own way, one without an argument stays as text.
template <class... Arguments> std::string Format(std::string_view format, const Arguments&... arguments) {
	const FormatArgument list[] = {FormatArgument(arguments)..., FormatArgument(0)};
	return FormatWith(format, list, int(sizeof...(arguments)));
}
