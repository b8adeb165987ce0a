#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// The person whom the player protects in some battles. Their death loses the battle.
class Victim : public Component {
public:
    std::string Name;
    float Radius = 0;  ///< zombies strike from this far
    int TotalHP = 0;
    int CurHP = 0;

    void SetUp(std::string_view /*name*/, float /*radius*/, int /*hp*/) { PENDING("sets the victim up"); }
    void DecreaseHP(int /*damage*/, Ref<ZombieBase> /*zom*/) { PENDING("hurts the victim"); }
    /// 0..1.
    float GetPercentHPRemain() const {
        return TotalHP > 0 ? static_cast<float>(CurHP) / static_cast<float>(TotalHP) : 0;
    }

    static void Describe(ClassList<Victim>&) {}
};

}  // namespace game
