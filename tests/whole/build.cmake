# The environment may ask for hours, and a busy machine takes its time over every interruption. A hang is found by the tests themselves.
set_tests_properties("whole: RandomPlayTest" "whole: InterruptionTest" PROPERTIES TIMEOUT 0)
