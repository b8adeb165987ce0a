#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class DeveloperPanel;
}

namespace game {

/// A developer's console over the game, shown while its object is active: the push id and the hub's `logExample`.
/// Nothing carries it.
class BoxLogs : public Component {
public:
    bool isShowLogBoard = false;
    std::string strConsoleLogs;  ///< what it was handed, the newest first

    /// Keeps every line but warnings. The console does not listen to the log by itself.
    void HandleLog(std::string_view logString, std::string_view stackTrace, Log::Level level);
    void ManualPushLog(std::string_view log);
    /// Replaces that file of the data folder, and answers whether it could.
    static bool SaveLogs(std::string_view logs, std::string_view filename);

private:
    void OnEnable() override;
    void OnDisable() override;
    void FillPanel(DeveloperPanel& panel);
};

}  // namespace game
