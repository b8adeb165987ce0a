#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// A town of the world map. It leads to its region, and is grey with a padlock while the way there is closed.
class TownMark : public Component {
public:
    int region = 0;
    Ref<Sprite> marker, sign, zone;  ///< the disc, what stands on it, and the infested ground round it

    void Enter();

    static void Describe(ClassList<TownMark>& it);

private:
    /// The world map switches on all that is below it, so the look follows the region by itself.
    void OnFrame() override;
    void ShowAs(bool isOpen);

    std::optional<bool> isShownOpen;
};

}  // namespace game
