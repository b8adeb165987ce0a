#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class BattlePlayer;

/// Stands beside a fighter's animator and passes on what its clips call.
class BattlePlayerEvent : public Component {
public:
    static void Describe(ClassList<BattlePlayerEvent>& it);

private:
    void OnStart() override;
    void OnBulletOut();
    void OnGrenadeOut();

    Ref<BattlePlayer> player;
};

}  // namespace game
