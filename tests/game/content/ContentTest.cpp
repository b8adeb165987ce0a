/*
 * Reports each fault that CheckContent finds in the content as a separate test failure.
 */
#include "game/CheckContent.hpp"
#include "game/Game.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(Content, EverythingResolves) {
    for (const std::string& fault : CheckContent()) ADD_FAILURE() << fault;
    TakeLog();
}

}  // namespace
}  // namespace game
