# The bridge is tested against a real virtual machine with a small app of its own.
find_package(Java REQUIRED COMPONENTS Development)
include(UseJava)
set(CMAKE_JAVA_COMPILE_FLAGS -encoding UTF-8)
add_jar(test_app ${CMAKE_CURRENT_LIST_DIR}/TestApp.java)
get_target_property(jar test_app JAR_FILE)
add_dependencies(test_java test_app)
target_compile_definitions(test_java PRIVATE TEST_APP="${jar}")
target_link_libraries(test_java PRIVATE JNI::JVM)
