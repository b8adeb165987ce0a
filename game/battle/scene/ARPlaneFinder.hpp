#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}

namespace game {

/// On the player of an AR battle: asks the device for one plane for each bonus zombie of a wave, one after the other,
/// marks it and hands it to the battle. The HUD's scanning bar shows only meanwhile.
class ARPlaneFinder : public Component {
public:
    Ref<Template> planeMark;  ///< the battle switches its child "GroundPortal" on when a zombie is coming

    static void Describe(ClassList<ARPlaneFinder>& it);

private:
    void OnFrame() override;
    Routine FindPlanes(int count);

    int scannedWave = -1;       ///< the last wave whose bonus zombies were counted
    std::optional<Vec3> found;  ///< the answer to the running search
};

}  // namespace game
