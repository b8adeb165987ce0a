#include <fstream>

#include "engine/core/Error.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(ScriptBlocks, RepeatBranchAndInclude) {
    std::string said;
    NamedActions::Add("say", [&said](const std::string& word) { said += word; });
    NamedValues::Add("length", [&said] { return Value(static_cast<int>(said.size())); });
    const TemporaryFolder folder;
    std::ofstream(folder.Path() + "/twice") << "do say b\ndo say b";

    ScriptPlayer(folder.Path() + "/main", R"(
        repeat
            do say a
            if length == 2 or length == 5
                include twice
            end
        until length >= 9
    )")
        .Play();
    EXPECT_EQ(said, "aabbabbaa");
}

TEST(ScriptBlocks, AFailureNamesItsOwnLineOnce) {
    const TemporaryFolder folder;
    std::ofstream(folder.Path() + "/self") << "include self";
    const std::pair<std::string, std::string> cases[] = {
        {"if frame >= 0\ncheck frame < 0\nend", "^a:2: the check fails"},
        {"frames 1\nif frame >= 0", "^a:2: its \"end\" is missing"},
        {"repeat\nuntil frame < 0 within 1", "^a:1: after 1 s of repeating"},
        {"do fly", "^a:1: there is no action"},
        {"include " + folder.Path() + "/self", "self:1: scripts include each other"}};
    for (const auto& entry : cases) {
        EXPECT_THAT([&] { ScriptPlayer("a", entry.first).Play(); },
                    testing::ThrowsMessage<Error>(testing::ContainsRegex(entry.second)));
    }
}

}  // namespace
}  // namespace engine
