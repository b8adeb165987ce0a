#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct EfForCrackleGun {
    Ref<SceneObject> mainLightingObj;  ///< carries a `LighttingEffect`
    Ref<SceneObject> StartPos, EndPos;

    static void Describe(ClassList<EfForCrackleGun>& it);
};

/// The lightning that crackles along the sonic gun.
class EF_GunCrackleLighting_01 : public Component {
public:
    float speed = 0.1f;                          ///< seconds between two bolts
    std::vector<EfForCrackleGun> efLigtingList;  ///< only the first is drawn

    static void Describe(ClassList<EF_GunCrackleLighting_01>& it);

private:
    void OnFrame() override;

    float tempTime = 0;  ///< seconds since the last bolt
};

}  // namespace game
