#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Particles;
}

namespace game {

/// A hit mark by itself, which plays in one of four poses. Nothing carries it.
class SEF_PlayerBehit_01 : public Component {
public:
    Ref<Particles> MainPar;
    int ParType = 0;  ///< the pose, 0 to 3; with any other it stays as it stands
    float ParSize = 1.2f;
    Vec3 pos1, pos2, pos3, pos4;
    float rot1 = 0, rot2 = -90, rot3 = 180, rot4 = 90;  ///< degrees
    bool testPar = false;                               ///< for developers: set it, and it plays once

    void Play(int typePar);
    void Play();

    static void Describe(ClassList<SEF_PlayerBehit_01>& it);

private:
    void OnFrame() override;
};

}  // namespace game
