#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

/// A player who opens every door, for a script's `explore`: he presses all that can be pressed, then all that this
/// brings up, and so on, about the shortest ways first. Each press happens in a copy of the program, so that it costs
/// nothing to come back for the next one. No other thread lives on in a copy: a run with `--data` or a speaker has some.
class DoorOpener {
public:
    /// Plays a line of a script, and throws when something is wrong after it. It answers whether the way goes on there.
    using Step = std::function<bool(const std::string& line)>;
    /// Tells the states apart in which the same control may lead elsewhere.
    using State = std::function<std::string()>;

    DoorOpener(Step step, State state) : play(std::move(step)), readState(std::move(state)) {}

    /// Throws when a way was wrong. The log has told it, as lines for a script.
    void Explore();

private:
    struct Shared;

    void OpenDoors();
    /// An exception that left it would run the rest of the program once more, in the copy.
    [[noreturn]] void Open(const std::string& line) noexcept;
    void Tell(std::string_view fault) const;

    Step play;
    State readState;
    std::vector<std::string> way;
    Shared* shared = nullptr;  ///< one memory for all copies
};

}  // namespace engine
