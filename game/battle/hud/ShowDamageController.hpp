#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"

namespace engine {
class ObjectPool;
}

namespace game {

class ShowDamage;

/// Throws damage numbers onto the screen. Callers go through `GuiManager::ShowDamage`, which knows the setting.
class ShowDamageController : public Component {
public:
    Ref<ObjectPool> pool;
    Held<Template> damage;  ///< of one number
    Colour colorNormal, colorCrit;
    float scaleCrit = 1;

    /// Shows the amount, off by up to a tenth, over a point of the scene.
    void ShowDamage(int amount, bool crit, const Vec3& pos);

    /// `pos` is in the UI's world.
    void Spawn(std::string_view text, float scale, const Colour& colour, const Vec3& pos, const Vec3& velocity);
    void Despawn(Ref<game::ShowDamage> number);

    static void Describe(ClassList<ShowDamageController>& it);

private:
    void OnStart() override;
};

}  // namespace game
