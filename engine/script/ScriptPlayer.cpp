#include "engine/script/ScriptPlayer.hpp"

#include <filesystem>
#include <fstream>

#include "engine/app/App.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/script/Condition.hpp"
#include "engine/script/DoorOpener.hpp"
#include "engine/script/FlashMeter.hpp"
#include "engine/script/Monkey.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptLine.hpp"
#include "engine/script/Snapshot.hpp"
#include "engine/ui/DesktopControls.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/View.hpp"

namespace engine {
namespace {

constexpr int FingerId = 0;
constexpr int DragFrames = 10;
constexpr float WaitSeconds = 10;
constexpr float RepeatSeconds = 300;
constexpr int AimFrames = 20;
constexpr float AimSharePerFrame = 0.3f;  ///< of the angle that is left; more would swing past a view that lags
constexpr int DeepestInclude = 8;

/// A failure that names its line already.
class ScriptError : public Error {
public:
    using Error::Error;
};

/// Runs `body`, and puts `place` before what it throws.
void AtPlace(const std::string& place, const std::function<void()>& body) {
    try {
        body();
    } catch (const ScriptError&) {
        throw;
    } catch (const std::exception& error) {
        throw ScriptError(fmt::format("{}: {}", place, error.what()));
    }
}

float TakeLimit(ScriptLine& line, float otherwise) {
    return line.TakeIf("within") ? line.TakeNumber("the number of seconds") : otherwise;
}

/// The degrees, to the right and up, from the main camera's view to a target; none while there is no such target.
std::optional<Vec2> TurnToward(const std::string& target) {
    const Ref<Camera> camera = Camera::Primary();
    if (!camera) Fail("there is no camera to aim with");
    const Vec3 eye = camera->Object().Position();
    const std::optional<Value> named = NamedValues::Read(target);
    if (named && named->IsNone()) return std::nullopt;
    const std::optional<Vec3> point = named ? named->As<Vec3>() : NearestPlaceOf(target, eye);
    if (!point) return std::nullopt;

    const auto anglesOf = [](const Vec3& way) {
        return glm::degrees(Vec2(std::atan2(way.x, way.z), std::atan2(way.y, std::hypot(way.x, way.z))));
    };
    const Vec2 turn = anglesOf(*point - eye) - anglesOf(camera->Object().Forward());
    return Vec2(std::remainder(turn.x, 360.f), turn.y);
}

std::vector<std::string> TakeAll(ScriptLine& line, std::string_view what) {
    std::vector<std::string> words{line.Take(what)};
    while (!line.IsAtEnd()) words.push_back(line.Take(what));
    return words;
}

/// A named value may give the path.
std::string PathOf(const std::string& pathOrName) {
    const std::optional<Value> named = NamedValues::Read(pathOrName);
    return named ? named->ToText() : pathOrName;
}

Vec2 TakePlace(ScriptLine& line) {
    const float x = line.TakeNumber("x");
    return {x, line.TakeNumber("y")};
}

int TakeFrames(ScriptLine& line, int otherwise) {
    return line.TakeIf("for") ? std::max(1, line.TakeCount("the number of frames")) : otherwise;
}

Key TakeKey(ScriptLine& line) {
    const std::string word = line.Take("a key");
    for (int number = 0; number <= NumberOf(Key::Three); ++number) {
        if (Lower(NameOf(Key{number})) == Lower(word)) return Key{number};
    }
    Fail("there is no key \"{}\"", word);
}

}  // namespace

/// A script's lines, and how far they are read.
struct ScriptPlayer::Source {
    std::string file;
    std::vector<std::string> lines;
    int depth = 0;  ///< how many scripts include it
    std::size_t next = 0;
};

ScriptPlayer::ScriptPlayer(std::string fileName, std::string_view text) {
    Source source{std::move(fileName), Split(text, '\n')};
    commands = ReadCommands(source);
}

void ScriptPlayer::Play(FrameRunner runner) {
    runFrame = std::move(runner);
    hasQuit = false;
    RunCommands(commands);
}

void ScriptPlayer::RunCommands(const Commands& list) {
    for (const Command& command : list) {
        if (!hasQuit) AtPlace(command.place, command.action);
    }
}

ScriptPlayer::Commands ScriptPlayer::ReadCommands(Source& source, std::string_view endWord,
                                                  const std::function<void(ScriptLine&)>& readEnd) {
    Commands list;
    bool hasEnded = false;
    while (!hasEnded && source.next < source.lines.size()) {
        const std::string& text = source.lines[source.next++];
        const std::string place = fmt::format("{}:{}", source.file, source.next);
        AtPlace(place, [&] {
            ScriptLine line(text);
            hasEnded = !endWord.empty() && line.TakeIf(endWord);
            if (hasEnded && readEnd) readEnd(line);
            if (!hasEnded && !line.IsAtEnd()) list.push_back({place, Read(line, source)});
            line.ExpectEnd();
        });
    }
    if (!hasEnded && !endWord.empty()) Fail("its \"{}\" is missing", endWord);
    return list;
}

ScriptPlayer::Action ScriptPlayer::Read(ScriptLine& line, Source& source) {
    static constexpr std::pair<std::string_view, Action (ScriptPlayer::*)(ScriptLine&)> Readers[] = {
        {"press", &ScriptPlayer::ReadPress},   {"touch", &ScriptPlayer::ReadTouch},
        {"drag", &ScriptPlayer::ReadDrag},     {"key", &ScriptPlayer::ReadKey},
        {"type", &ScriptPlayer::ReadType},     {"skip", &ScriptPlayer::ReadSkip},
        {"frames", &ScriptPlayer::ReadFrames}, {"wait", &ScriptPlayer::ReadWait},
        {"check", &ScriptPlayer::ReadCheck},   {"picture", &ScriptPlayer::ReadPicture},
        {"look", &ScriptPlayer::ReadLook},     {"aim", &ScriptPlayer::ReadAim},
        {"monkey", &ScriptPlayer::ReadMonkey}, {"log", &ScriptPlayer::ReadLog},
        {"steady", &ScriptPlayer::ReadSteady}, {"locate", &ScriptPlayer::ReadLocate}};

    const std::string word = line.Take("a command");
    for (const auto& [name, reader] : Readers) {
        if (name == word) return (this->*reader)(line);
    }
    if (word == "if") return ReadIf(line, source);
    if (word == "repeat") return ReadRepeat(source);
    if (word == "explore") return ReadExplore(line, source);
    if (word == "include") return ReadInclude(line, source);
    if (word == "hold") return std::bind_front(Input::Feed::KeyDown, TakeKey(line));
    if (word == "release") return std::bind_front(Input::Feed::KeyUp, TakeKey(line));
    if (word == "do") {
        const std::string name = line.Take("an action");
        return std::bind_front(NamedActions::Do, name, line.IsAtEnd() ? "" : line.Take("its argument"));
    }
    if (word == "pause") return [] { App::Pause(true); };
    if (word == "resume") return [] { App::Pause(false); };
    if (word == "unfocus") return [] { App::Focus(false); };
    if (word == "focus") return [] { App::Focus(true); };
    if (word == "quit") return [this] { Quit(); };
    Fail("there is no command \"{}\"", word);
}

ScriptPlayer::Action ScriptPlayer::ReadIf(ScriptLine& line, Source& source) {
    const Condition condition = TakeCondition(line);
    return [this, condition, body = ReadCommands(source, "end")] {
        if (condition().holds) RunCommands(body);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadRepeat(Source& source) {
    Condition condition;
    float seconds = 0;
    const Commands body = ReadCommands(source, "until", [&](ScriptLine& line) {
        condition = TakeCondition(line);
        seconds = TakeLimit(line, RepeatSeconds);
    });
    return [this, body, condition, seconds] {
        const std::int64_t lastFrame = Clock::FrameNumber() + Nearest(seconds / Clock::FrameLength);
        do {
            const std::int64_t before = Clock::FrameNumber();
            if (before >= lastFrame) Fail("after {} s of repeating {}", seconds, condition().fact);
            RunCommands(body);
            if (!hasQuit && Clock::FrameNumber() == before) RunFrames(1);
        } while (!hasQuit && !condition().holds);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadExplore(ScriptLine& line, Source& source) {
    const std::string state = line.Take("a value's name");
    return [this, state, body = ReadCommands(source, "end")] {
        const auto step = [&](const std::string& door) {
            ScriptPlayer("", door).Play(runFrame);
            RunCommands(body);
            return !hasQuit;
        };
        DoorOpener(step, [&] { return PathOf(state); }).Explore();
    };
}

ScriptPlayer::Action ScriptPlayer::ReadInclude(ScriptLine& line, const Source& source) {
    const std::string path = std::filesystem::path(source.file).parent_path() / line.Take("a file name");
    if (source.depth >= DeepestInclude) Fail("scripts include each other without end");
    std::ifstream file(path);
    if (!file) Fail("the script {} cannot be read", path);
    Source included{path, Split(std::string(std::istreambuf_iterator<char>(file), {}), '\n'), source.depth + 1};
    return [this, body = ReadCommands(included)] { RunCommands(body); };
}

ScriptPlayer::Action ScriptPlayer::ReadLook(ScriptLine& line) {
    return [this, degrees = TakePlace(line)] {
        Input::Feed::MoveMouse(DesktopControls::CountsForTurn(degrees));
        RunFrames(1);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadAim(ScriptLine& line) {
    const std::string target = line.Take("a target");
    return [this, target, frames = TakeFrames(line, AimFrames)] {
        for (int frame = 0; frame < frames; ++frame) {
            if (const std::optional<Vec2> turn = TurnToward(target))
                Input::Feed::MoveMouse(DesktopControls::CountsForTurn(*turn * AimSharePerFrame));
            RunFrames(1);
        }
    };
}

ScriptPlayer::Action ScriptPlayer::ReadPress(ScriptLine& line) {
    const std::string path = line.Take("a path");
    return [this, path, frames = TakeFrames(line, 1)] {
        const std::string pressed = PathOf(path);
        const PressPlace place = FindPressPlace(pressed);
        if (!place.units) Fail("{} cannot be pressed: {}", pressed, place.obstacle);
        Touch(*place.units, frames);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadLocate(ScriptLine& line) {
    return [paths = TakeAll(line, "a path")] {
        for (const std::string& path : paths) {
            const std::string located = PathOf(path);
            const std::optional<Rect> area = TouchAreaOnScreen(located);
            if (!area) continue;
            const Vec2 low = UiRoot::UnitsToPixels(area->low), high = UiRoot::UnitsToPixels(area->high);
            return Log::Info("located: {:.0f} {:.0f} {:.0f} {:.0f} {}", low.x, Device::ScreenSize().y - high.y,
                             high.x - low.x, high.y - low.y, located);
        }
    };
}

ScriptPlayer::Action ScriptPlayer::ReadTouch(ScriptLine& line) {
    const Vec2 place = TakePlace(line);
    return [this, place, frames = TakeFrames(line, 1)] { Touch(place, frames); };
}

ScriptPlayer::Action ScriptPlayer::ReadDrag(ScriptLine& line) {
    const Vec2 from = TakePlace(line);
    const Vec2 to = TakePlace(line);
    return [this, from, to, frames = TakeFrames(line, DragFrames)] { Drag(from, to, frames); };
}

ScriptPlayer::Action ScriptPlayer::ReadKey(ScriptLine& line) {
    return [this, key = TakeKey(line)] {
        Input::Feed::KeyDown(key);
        RunFrames(1);
        Input::Feed::KeyUp(key);
        RunFrames(1);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadType(ScriptLine& line) {
    return [this, text = line.Take("the text")] {
        Input::Feed::Type(text);
        RunFrames(1);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadSkip(ScriptLine& line) {
    return [seconds = line.TakeCount("the number of seconds")] { Clock::Skip(seconds); };
}

ScriptPlayer::Action ScriptPlayer::ReadFrames(ScriptLine& line) {
    return [this, count = line.TakeCount("the number of frames")] { RunFrames(count); };
}

ScriptPlayer::Action ScriptPlayer::ReadWait(ScriptLine& line) {
    const Condition condition = TakeCondition(line);
    const float seconds = TakeLimit(line, WaitSeconds);
    return [this, condition, seconds] {
        for (int framesLeft = Nearest(seconds / Clock::FrameLength); !condition().holds; --framesLeft) {
            if (framesLeft <= 0) Fail("after {} s of waiting {}", seconds, condition().fact);
            RunFrames(1);
        }
    };
}

ScriptPlayer::Action ScriptPlayer::ReadCheck(ScriptLine& line) {
    return [condition = TakeCondition(line)] {
        if (const Finding finding = condition(); !finding.holds) Fail("the check fails: {}", finding.fact);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadLog(ScriptLine& line) {
    return [names = TakeAll(line, "a value's name")] {
        std::string text;
        for (const std::string& name : names) {
            const std::optional<Value> value = NamedValues::Read(name);
            if (!value) Fail("there is no value \"{}\"", name);
            text += fmt::format("{} {} ", name, value->ToText());
        }
        Preferences::WaitForDisk();
        Log::Info("noted: {}", text);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadPicture(ScriptLine& line) {
    takesPictures = true;
    return [path = line.Take("a file name")] { Snapshot::WritePicture(path); };
}

ScriptPlayer::Action ScriptPlayer::ReadSteady(ScriptLine& line) {
    takesPictures = true;
    const float most = line.TakeNumber("the largest share");
    return [this, most, frames = TakeFrames(line, Nearest(1 / Clock::FrameLength))] {
        FlashMeter meter;
        for (int frame = 0; frame < frames; ++frame) {
            RunFrames(1);
            meter.Add(*View::Capture());
        }
        const auto [ofScreen, screenEnd] = meter.OfScreen();
        const auto [ofSight, sightEnd] = meter.OfSight();
        const std::string fact =
            fmt::format("{:.1f} % of the screen flashes (to frame {}), {:.1f} % of 10 degrees of sight (to frame {})",
                        100 * ofScreen, screenEnd, 100 * ofSight, sightEnd);
        if (ofScreen > most || ofSight >= FlashMeter::TooMuchOfSight)
            Fail("{}; the limits are {:.1f} and {:.1f} %", fact, 100 * most, 100 * FlashMeter::TooMuchOfSight);
        Log::Info("{}", fact);
    };
}

ScriptPlayer::Action ScriptPlayer::ReadMonkey(ScriptLine& line) {
    const int frames = line.TakeCount("the number of frames");
    return [this, frames, spared = line.TakeIf("sparing") ? line.Take("a path") : ""] {
        Monkey([this] { RunFrames(1); }, spared).Play(frames);
        if (Device::WantsToQuit()) hasQuit = true;
    };
}

void ScriptPlayer::Touch(const Vec2& place, int frames) {
    Input::Feed::Press(FingerId, UiRoot::UnitsToPixels(place));
    RunFrames(frames);
    Input::Feed::Release(FingerId, UiRoot::UnitsToPixels(place));
    RunFrames(1);
}

void ScriptPlayer::Drag(const Vec2& from, const Vec2& to, int frames) {
    Input::Feed::Press(FingerId, UiRoot::UnitsToPixels(from));
    RunFrames(1);
    for (int frame = 0; frame < frames; ++frame) {
        const float share = static_cast<float>(frame + 1) / static_cast<float>(frames);
        Input::Feed::Move(FingerId, UiRoot::UnitsToPixels(Blend(from, to, share)));
        RunFrames(1);
    }
    Input::Feed::Release(FingerId, UiRoot::UnitsToPixels(to));
    RunFrames(1);
}

void ScriptPlayer::Quit() {
    hasQuit = true;
    Device::Quit();
}

void ScriptPlayer::RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame) {
        if (!runFrame) {
            App::RunFrame();
        } else if (!runFrame()) {
            Fail("the program ended before the script did");
        }
    }
}

}  // namespace engine
