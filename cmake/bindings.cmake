# Script bindings: one generated file for each room, and for each folder of the windows, made from the lines of its headers that are marked for scripts.
# bindings.lua says what can be marked. The build finds headers and marks by itself.

# Adds to the target a function `void open(lua_State*)` that makes known what is marked below `folder`; headers are
# included as seen from `root`. With FLAT, the folders in it are left out.
function(add_marked_headers target open root folder)
	file(GLOB_RECURSE headers RELATIVE ${root} CONFIGURE_DEPENDS ${root}/${folder}/*.h)
	if("FLAT" IN_LIST ARGN)
		list(FILTER headers EXCLUDE REGEX "^${folder}/.*/")
	endif()
	list(TRANSFORM headers PREPEND ${root}/ OUTPUT_VARIABLE paths)
	list(JOIN headers "," names)
	string(REPLACE "${PROJECT_SOURCE_DIR}/" "" shown ${root}/) # in messages
	set(out ${CMAKE_CURRENT_BINARY_DIR}/bindings/${open}.cpp)
	file(MAKE_DIRECTORY ${CMAKE_CURRENT_BINARY_DIR}/bindings)
	add_custom_command(OUTPUT ${out}
		COMMAND ${TOLUAPP} -n bindings -L ${PROJECT_SOURCE_DIR}/cmake/bindings.lua
			-E out=${out} -E open=${open} -E root=${root} -E shown=${shown} -E headers=${names}
		COMMAND ${CMAKE_COMMAND} -E cat ${out} > /dev/null
		DEPENDS ${paths} ${PROJECT_SOURCE_DIR}/cmake/bindings.lua
		COMMENT "Script bindings of ${folder}" VERBATIM)
	# Long files of small functions: these settings halve the time they take.
	set_source_files_properties(${out} PROPERTIES COMPILE_OPTIONS "-w;-fno-sanitize=undefined;$<$<NOT:$<CONFIG:Debug>>:-O1>")
	target_sources(${target} PRIVATE ${out})
endfunction()

# What these rooms mark, as the script engine asks for it.
function(add_bindings library)
	set(declarations "struct lua_State;\n")
	set(calls "")
	foreach(room ${ARGN})
		set(folders ${room})
		set(depth "")
		if(room STREQUAL gameUI) # too large for one file; a marked base stands in its window's folder, or in one above it
			file(GLOB_RECURSE folders RELATIVE ${PROJECT_SOURCE_DIR}/src CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${room}/*.h)
			list(TRANSFORM folders REPLACE "/[^/]*$" "")
			list(REMOVE_DUPLICATES folders)
			list(SORT folders)
			set(depth FLAT)
		endif()
		foreach(folder ${folders})
			string(MAKE_C_IDENTIFIER openBindings_${folder} open)
			add_marked_headers(${library} ${open} ${PROJECT_SOURCE_DIR}/src ${folder} ${depth})
			string(APPEND declarations "void ${open}(lua_State*);\n")
			string(APPEND calls "\t${open}(L);\n")
		endforeach()
	endforeach()
	set(all ${CMAKE_CURRENT_BINARY_DIR}/bindings/openBindings.cpp)
	file(CONFIGURE OUTPUT ${all} CONTENT "${declarations}namespace engine {\nvoid openBindings(lua_State* L) {\n${calls}}\n}\n" @ONLY)
	target_sources(${library} PRIVATE ${all})
endfunction()
