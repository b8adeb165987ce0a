#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}

namespace game {

struct PersonalTier;

/// A tier's rewards side by side: each an icon with its amount to the left, a gun as its model. They end at the
/// object's own place.
class TierRewardRow : public Component {
public:
    float iconScale = 0.5f;
    float gunWidth = 120;
    bool isCentred = false;      ///< moves the object, so that the rewards stand round its parent's place
    bool marksTopTiers = false;  ///< amounts of the three best tiers are amber

    void Show(const PersonalTier& tier);

    static void Describe(ClassList<TierRewardRow>& it);

private:
    Held<Template> slot;
    std::vector<Ref<SceneObject>> slots;
};

}  // namespace game
