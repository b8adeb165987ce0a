#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Particles;
}

namespace game {

enum class AnimAttackType;
enum class ePlayerBehit;

/// The marks at the screen's edges when the player is hit.
class PlayerBehit : public Component {
public:
    Ref<SceneObject> transBottom, transLeft, transRight, transTop;
    Ref<Particles> par1, par2, par3;  ///< of a claw, a bite and a blunt blow
    float ParSize = 1.2f;             ///< in world units, of which the screen is 2 high
    /// How the claw is turned for the left hand down and up, and the right hand down and up; degrees.
    float rot1 = 0, rot2 = -90, rot3 = 180, rot4 = 90;

    void ShowMe() { Object().SetLocalPosition({}); }
    /// Blades, shots and poison leave no mark.
    void CreateBehitEffect(ePlayerBehit behit, AnimAttackType animAttack);

    static void Describe(ClassList<PlayerBehit>& it);

private:
    struct Mark {
        Ref<Particles> system;  ///< none for no mark
        float rotation = 0;
    };

    Vec3 PlaceOf(ePlayerBehit edge) const;
    Mark MarkOf(AnimAttackType attack) const;
};

}  // namespace game
