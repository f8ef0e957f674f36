# Everything the game stands on, as one interface library.
find_package(Threads REQUIRED)
find_package(PkgConfig REQUIRED)
find_library(GLES2_LIB GLESv2 REQUIRED) # CMake's own FindOpenGL brings desktop OpenGL along, which phones lack
find_package(SDL2 REQUIRED CONFIG)
find_package(SDL2_mixer REQUIRED CONFIG) # after SDL2
pkg_check_modules(LUAJIT REQUIRED IMPORTED_TARGET luajit) # CMake's own FindLua finds another Lua
find_library(TOLUAPP_LIB tolua++5.1 REQUIRED)
find_program(TOLUAPP tolua++5.1 REQUIRED)
find_package(JNI REQUIRED OPTIONAL_COMPONENTS JVM) # without components it also wants AWT; phones have no such library
if(ANDROID)
	set(Iconv_IS_BUILT_IN FALSE) # only newer phones have one, and never with GBK
	find_library(LOG_LIB log REQUIRED)
endif()
find_package(Iconv REQUIRED)
find_package(Freetype REQUIRED)
find_package(PNG REQUIRED)
pkg_check_modules(TURBOJPEG REQUIRED IMPORTED_TARGET libturbojpeg)
find_package(CURL REQUIRED)
find_package(ZLIB REQUIRED)
find_library(MINIZIP_LIB minizip REQUIRED)
find_package(pugixml REQUIRED CONFIG)
find_package(jsoncpp REQUIRED CONFIG)
find_library(MBEDCRYPTO_LIB mbedcrypto REQUIRED)

add_library(qov_libraries INTERFACE)
target_include_directories(qov_libraries INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_link_libraries(qov_libraries INTERFACE
	Threads::Threads ${GLES2_LIB} SDL2::SDL2 SDL2_mixer::SDL2_mixer
	PkgConfig::LUAJIT ${TOLUAPP_LIB} JNI::JNI Freetype::Freetype PNG::PNG PkgConfig::TURBOJPEG CURL::libcurl Iconv::Iconv
	${MINIZIP_LIB} ZLIB::ZLIB pugixml::pugixml JsonCpp::JsonCpp ${MBEDCRYPTO_LIB} $<$<BOOL:${ANDROID}>:${LOG_LIB}>)
