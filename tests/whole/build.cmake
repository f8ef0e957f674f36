# The environment may ask for hours. A hang is found by the test itself.
set_tests_properties("whole: RandomPlayTest" PROPERTIES TIMEOUT 0)
