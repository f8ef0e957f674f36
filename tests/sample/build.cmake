# The server is tested in the tests' own process.
file(GLOB server CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/sample/server/*.cpp)
list(FILTER server EXCLUDE REGEX "/main.cpp$")
target_sources(test_sample PRIVATE ${server})
