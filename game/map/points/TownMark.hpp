#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// A town of the world map. It leads to its region, is grey with a padlock while the way there is closed, and green once
/// the region is cleared.
class TownMark : public Component {
public:
    int region = 0;
    Ref<Sprite> marker, sign, zone;  ///< the disc, what stands on it, and the infested ground round it

    void Enter();

    static void Describe(ClassList<TownMark>& it);

private:
    /// The world map switches on all that is below it, so the look follows the region by itself.
    void OnFrame() override;
    void ShowAt(int specialOp);

    std::optional<int> shownAt;  ///< the region's next special op to win; 0 while the way there is closed
};

}  // namespace game
