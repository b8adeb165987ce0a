#pragma once

#include <cstdio>
#include <memory>
#include <optional>

#include "app/Options.hpp"
#include "engine/app/FramePacer.hpp"
#include "engine/script/ScriptPlayer.hpp"

namespace app {

/// One run of the game, from the options to the last save.
///
/// It ends after the frames or the script that it was given, when the game or its window asks to quit, and on
/// SIGINT or SIGTERM; each of these closes the game properly.
class Program {
public:
    explicit Program(Options given) : options(std::move(given)) {}

    /// Answers whether all went well; what did not is in the log.
    bool Run();

private:
    void CountErrorsInLog();
    void ReadScript();
    void SetUpStorage() const;
    void SetUpMachine() const;
    void SetUpOutside() const;
    void OpenView() const;
    void OpenDigest();
    void Play();
    void DrawSheet() const;

    /// Answers false, without running a frame, when the run has to end.
    bool RunFrame();
    bool HasToEnd() const;
    void WaitForTurn();

    Options options;
    std::optional<engine::ScriptPlayer> script;
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> digest{nullptr, std::fclose};
    engine::FramePacer pacer;
    int errorCount = 0;
};

}  // namespace app
