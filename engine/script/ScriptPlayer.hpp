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
///     press PATH [for FRAMES]        a real touch on the object; fails when it is hidden, off, too narrow to be met
///                                    or covered in part. The path may be that which a named value gives
///     locate PATH...                 logs where a real mouse meets the first of these that can be pressed: left, top,
///                                    width and height, in pixels from the upper left
///     touch X Y [for FRAMES]
///     drag X Y X Y [for FRAMES]      a finger goes from one place to the other, in 10 frames unless said
///     key KEY                        a `Key` of "engine/input/Input.hpp", in any letter case: back, r, leftMouse
///     hold KEY, release KEY
///     look RIGHT UP                  the captured mouse moves as far as turns the view by these degrees
///     aim TARGET [for FRAMES]        it follows a named value's point, else the nearest object of that path; 20 frames
///     type TEXT                      "\n" is the enter key
///     pause, resume                  the program goes to the background and comes back
///     unfocus, focus                 another window takes the keyboard and gives it back
///     skip SECONDS                   the clocks jump ahead, as when the device slept
///     frames COUNT
///     wait CONDITION [within SECONDS]    at most 10 seconds of frames unless said; see "Condition.hpp"
///     check CONDITION
///     log NAME...                    these named values in one line of the log, once the disk has what was saved
///     picture FILE                   a JPEG when its name ends in ".jpg", else a PNG
///     steady SHARE [for FRAMES]      draws these frames, 60 unless said. Fails when within a second a larger share of
///                                    the screen flashes, or too much of 10 degrees of sight; see "FlashMeter.hpp"
///     monkey FRAMES [sparing PATH]   somebody presses and drags without a plan, that widget only by accident. The
///                                    script ends when the game is left
///     explore NAME ... end           somebody presses all that can be pressed, in each state that this named value
///                                    tells apart. The lines between are played after each press: where one fails, the
///                                    log tells the way; where one quits, the way ends. See "DoorOpener.hpp"
///     do ACTION [ARGUMENT]           one of the game's `NamedActions`
///     include FILE                   another script, by its path from this one's folder
///     if CONDITION ... end
///     repeat ... until CONDITION [within SECONDS]    at most 300 seconds of frames unless said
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
        std::string place;  ///< "<file>:<line>"
        Action action;
    };
    using Commands = std::vector<Command>;
    struct Source;

    /// Reads up to the line that begins with `endWord`, whose rest goes to `readEnd`; without one, to the end.
    Commands ReadCommands(Source& source, std::string_view endWord = {},
                          const std::function<void(ScriptLine&)>& readEnd = {});
    Action Read(ScriptLine& line, Source& source);
    Action ReadIf(ScriptLine& line, Source& source);
    Action ReadRepeat(Source& source);
    Action ReadExplore(ScriptLine& line, Source& source);
    Action ReadInclude(ScriptLine& line, const Source& source);
    Action ReadAim(ScriptLine& line);
    Action ReadLook(ScriptLine& line);
    Action ReadPress(ScriptLine& line);
    Action ReadLocate(ScriptLine& line);
    Action ReadTouch(ScriptLine& line);
    Action ReadDrag(ScriptLine& line);
    Action ReadKey(ScriptLine& line);
    Action ReadType(ScriptLine& line);
    Action ReadSkip(ScriptLine& line);
    Action ReadFrames(ScriptLine& line);
    Action ReadWait(ScriptLine& line);
    Action ReadCheck(ScriptLine& line);
    Action ReadLog(ScriptLine& line);
    Action ReadPicture(ScriptLine& line);
    Action ReadSteady(ScriptLine& line);
    Action ReadMonkey(ScriptLine& line);

    void Touch(const Vec2& place, int frames);
    void Drag(const Vec2& from, const Vec2& to, int frames);
    void Quit();

    void RunCommands(const Commands& list);
    void RunFrames(int count);

    bool takesPictures = false;
    Commands commands;
    FrameRunner runFrame;
    bool hasQuit = false;
};

}  // namespace engine
