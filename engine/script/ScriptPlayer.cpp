#include "engine/script/ScriptPlayer.hpp"

#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/script/Condition.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptLine.hpp"
#include "engine/script/Snapshot.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

constexpr int FingerId = 0;
constexpr int DragFrames = 10;
constexpr float WaitSeconds = 10;

constexpr std::pair<std::string_view, Key> Keys[] = {
    {"back", Key::Back}, {"pause", Key::Pause}, {"menu", Key::Menu}, {"any", Key::Any}};

Vec2 TakePlace(ScriptLine& line) {
    const float x = line.TakeNumber("x");
    return {x, line.TakeNumber("y")};
}

int TakeFrames(ScriptLine& line, int otherwise) {
    return line.TakeIf("for") ? std::max(1, line.TakeCount("the number of frames")) : otherwise;
}

Key TakeKey(ScriptLine& line) {
    const std::string word = line.Take("a key");
    for (const auto& [name, key] : Keys) {
        if (name == word) return key;
    }
    Fail("there is no key \"{}\"", word);
}

}  // namespace

ScriptPlayer::ScriptPlayer(std::string fileName, std::string_view text) : file(std::move(fileName)) {
    int lineNumber = 0;
    for (const std::string& lineText : Split(text, '\n')) {
        AtLine(++lineNumber, [&] {
            ScriptLine line(lineText);
            if (!line.IsAtEnd()) commands.push_back({lineNumber, Read(line)});
            line.ExpectEnd();
        });
    }
}

void ScriptPlayer::Play(FrameRunner runner) {
    runFrame = std::move(runner);
    hasQuit = false;
    for (const Command& command : commands) {
        if (!hasQuit) AtLine(command.lineNumber, command.action);
    }
}

ScriptPlayer::Action ScriptPlayer::Read(ScriptLine& line) {
    static constexpr std::pair<std::string_view, Action (ScriptPlayer::*)(ScriptLine&)> Readers[] = {
        {"press", &ScriptPlayer::ReadPress},   {"touch", &ScriptPlayer::ReadTouch},
        {"drag", &ScriptPlayer::ReadDrag},     {"key", &ScriptPlayer::ReadKey},
        {"type", &ScriptPlayer::ReadType},     {"skip", &ScriptPlayer::ReadSkip},
        {"frames", &ScriptPlayer::ReadFrames}, {"wait", &ScriptPlayer::ReadWait},
        {"check", &ScriptPlayer::ReadCheck},   {"picture", &ScriptPlayer::ReadPicture}};

    const std::string word = line.Take("a command");
    for (const auto& [name, reader] : Readers) {
        if (name == word) return (this->*reader)(line);
    }
    if (word == "pause") return [] { App::Pause(true); };
    if (word == "resume") return [] { App::Pause(false); };
    if (word == "quit") return [this] { Quit(); };
    Fail("there is no command \"{}\"", word);
}

ScriptPlayer::Action ScriptPlayer::ReadPress(ScriptLine& line) {
    const std::string path = line.Take("a path");
    return [this, path, frames = TakeFrames(line, 1)] {
        const PressPlace place = FindPressPlace(path);
        if (!place.units) Fail("{} cannot be pressed: {}", path, place.obstacle);
        Touch(*place.units, frames);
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
    const float seconds = line.TakeIf("within") ? line.TakeNumber("the number of seconds") : WaitSeconds;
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

ScriptPlayer::Action ScriptPlayer::ReadPicture(ScriptLine& line) {
    takesPictures = true;
    return [path = line.Take("a file name")] { Snapshot::WritePicture(path); };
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

void ScriptPlayer::AtLine(int lineNumber, const Action& body) const {
    try {
        body();
    } catch (const std::exception& error) {
        Fail("{}:{}: {}", file, lineNumber, error.what());
    }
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
