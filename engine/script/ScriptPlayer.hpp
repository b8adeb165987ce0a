#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.hpp"

namespace engine {

class ScriptLine;

/// Plays a script: one command a line. Places are units of the UI, with (0, 0) in the middle of the screen.
///
///     press PATH [for FRAMES]        a real touch on the object; fails when it is hidden, off or covered
///     touch X Y [for FRAMES]
///     drag X Y X Y [for FRAMES]      a finger goes from one place to the other, in 10 frames unless said
///     key back|pause|menu|any
///     type TEXT                      "\n" is the enter key
///     pause, resume                  the program goes to the background and comes back
///     skip SECONDS                   the clocks jump ahead, as when the device slept
///     frames COUNT
///     wait CONDITION [within SECONDS]    at most 10 seconds of frames unless said; see "Condition.hpp"
///     check CONDITION
///     picture FILE
///     quit
class ScriptPlayer {
public:
    /// Runs one frame; answers false, without running one, when the program has to end.
    using FrameRunner = std::function<bool()>;

    /// Reads the whole script, so that a slip in its last line shows at once. Throws "<file>:<line>: <what>".
    ScriptPlayer(std::string fileName, std::string_view text);
    ScriptPlayer(const ScriptPlayer&) = delete;

    /// Plays to the end or to `quit`. The first command that fails throws "<file>:<line>: <what>".
    /// Without a runner, frames are those of `App::RunFrame`.
    void Play(FrameRunner runner = {});

    bool TakesPictures() const { return takesPictures; }

private:
    using Action = std::function<void()>;

    struct Command {
        int lineNumber;
        Action action;
    };

    Action Read(ScriptLine& line);
    Action ReadPress(ScriptLine& line);
    Action ReadTouch(ScriptLine& line);
    Action ReadDrag(ScriptLine& line);
    Action ReadKey(ScriptLine& line);
    Action ReadType(ScriptLine& line);
    Action ReadSkip(ScriptLine& line);
    Action ReadFrames(ScriptLine& line);
    Action ReadWait(ScriptLine& line);
    Action ReadCheck(ScriptLine& line);
    Action ReadPicture(ScriptLine& line);

    void Touch(const Vec2& place, int frames);
    void Drag(const Vec2& from, const Vec2& to, int frames);
    void Quit();

    /// Runs `body`, and puts file and line before what it throws.
    void AtLine(int lineNumber, const Action& body) const;
    void RunFrames(int count);

    std::string file;
    std::vector<Command> commands;
    bool takesPictures = false;
    FrameRunner runFrame;
    bool hasQuit = false;
};

}  // namespace engine
