set_tests_properties("whole: RandomPlayTest" PROPERTIES TIMEOUT 0) # the environment may ask for hours; it finds a hang by itself
set_tests_properties("whole: InterruptionTest" PROPERTIES TIMEOUT 900 COST 20) # a busy machine takes its time over every combination
target_compile_definitions(test_whole PRIVATE SOURCES="${PROJECT_SOURCE_DIR}/src")
