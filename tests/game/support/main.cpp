#include "game/Game.hpp"
#include "tests/support/Testing.hpp"

int main(int argumentCount, char** arguments) {
    game::ListGameClasses();
    return engine::RunAllTests(argumentCount, arguments);
}
