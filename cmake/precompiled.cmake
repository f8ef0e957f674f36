# The standard headers that nearly every file needs, and those named besides, compiled once for all who REUSE_FROM `name`.
# A file still includes what it uses: the phones' compiler reads it without them.
function(add_precompiled_headers name)
	set(empty ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
	file(CONFIGURE OUTPUT ${empty} CONTENT "")
	add_library(${name} OBJECT ${empty})
	target_link_libraries(${name} PRIVATE qov_libraries)
	set(headers <algorithm> <array> <cmath> <cstdint> <deque> <functional> <list> <map> <memory> <optional>
		<set> <string> <string_view> <unordered_map> <utility> <vector> ${ARGN})
	target_precompile_headers(${name} PRIVATE ${headers})
	# What clang makes of them holds its folder's path. ccache looks at this file instead, so that worktrees share their objects.
	file(CONFIGURE OUTPUT CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum CONTENT "@headers@" @ONLY)
endfunction()
