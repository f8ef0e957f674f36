# The bridge is tested against a real virtual machine with a small app of its own, which loads the game's library.
find_package(Java REQUIRED COMPONENTS Development)
include(UseJava)
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.java)
add_jar(test_app SOURCES ${sources})
get_target_property(jar test_app JAR_FILE)
add_dependencies(test_java test_app)
target_compile_definitions(test_java PRIVATE TEST_APP="${jar}" TEST_GAME="$<TARGET_FILE:qov>")
target_link_libraries(test_java PRIVATE JNI::JVM)
