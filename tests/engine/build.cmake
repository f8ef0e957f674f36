add_marked_headers(test_engine openScripted ${PROJECT_SOURCE_DIR} tests/engine)
