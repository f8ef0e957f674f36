target_compile_definitions(test_sample PRIVATE SOURCES="${PROJECT_SOURCE_DIR}/src")
