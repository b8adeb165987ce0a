#pragma once

#include <array>
#include <span>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/ScreenId.hpp"

namespace game {

class ManualScale;

/// Calls a method that the screen's class lists; throws when it lists none of that name.
void CallListed(Component& screen, std::string_view name, const Values& params);

/// One thing that is done to a screen after it was made.
struct ScreenStep {
    enum class Kind {
        None,
        SwitchOff,
        LeaveUi,  ///< it stands in the scene, not under the UI camera
        Call,
        CallIfNarrow,
        CallIfIphoneX,
        CallIfOnlyNarrow,  ///< narrow, and no iPhone X
    };

    Kind kind = Kind::None;
    std::string_view method;

    void Take(Component& screen, const ManualScale& layout) const;
};

/// One line of "game/ui/ScreenList.inc".
struct ScreenEntry {
    /// When a controller loses its screen; several are joined by `|`.
    enum Loss : unsigned { Never = 0, AtMapLoad = 1, AfterMapLoad = 2, AtAnyLoad = 4 };

    ScreenId id;
    std::string_view property;
    std::string_view className;
    std::string_view templateName;  ///< a lazy screen's whole path, a controller's `PrefabName`
    bool isController = false;
    unsigned losses = Never;
    std::array<ScreenStep, 4> steps{};

    static std::span<const ScreenEntry> All();
    static const ScreenEntry& Of(ScreenId screen) { return All()[static_cast<std::size_t>(screen)]; }
};

}  // namespace game
