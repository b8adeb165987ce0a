#pragma once

#include <array>

#include "game/battle/hud/ePopup.hpp"
#include "game/framework/ManualSingletonMono.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

/// Lets a picture and a number of four digits rise in a battle, drawn as particles. Lengths are units of the world.
class ParNumControler : public ManualSingletonMono<ParNumControler> {
public:
    // The pictures. They hold no words, so they need no translation.
    Ref<Particles> multiKill, megaKill, shotoffhat, shotoffshield;
    Ref<Particles> subMoney, subGold, addMoney, addGold;

    std::array<Ref<Particles>, 10> numParticles;  ///< by the digit that each shows

    float Duration = 1;  ///< seconds
    float Space = 1;     ///< between two digits
    float ParSize = 1;
    Colour ParColor;  ///< of the digits
    Vec3 Velocity{0, 5, 0};
    Vec3 TextOffset;  ///< of the digits of multi and mega kills

    /// Shows the kind's picture, if it has one, and the last four digits of the value, without its sign.
    void Play(ePopup kind, int value);

    static void Describe(ClassList<ParNumControler>& it);

private:
    void OnStart() override;
    void ShowPicture(ePopup kind) const;
    void Show(Particles& system, const Vec3& place, float size, const Colour& colour) const;
};

}  // namespace game
