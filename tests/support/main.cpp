/*
 * Starts the test run and exits with whatever RunAllTests returns.
 */
#include "tests/support/Testing.hpp"

int main(int argumentCount, char** arguments) { return engine::RunAllTests(argumentCount, arguments); }
