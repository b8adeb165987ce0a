#pragma once

#include "game/framework/SingletonMono.hpp"

namespace game {

/// The point that zombies walk to and throw at. It follows the player's feet.
class TargetPositionZombie : public SingletonMono<TargetPositionZombie> {
public:
    static constexpr float PlayerHeight = 1.7f;  ///< the player's object stands this far above it

    float radius = 1.5f;  ///< within it a zombie has arrived
    Vec3 position;

    /// What throws aim at. In China Town it stays where it was put, while `position` follows the player.
    Ref<SceneObject> getTarget() const { return Object(); }
    Vec3 GetPos() const { return position; }
    void SetPos(const Vec3& pos) { position = pos; }

    static void Describe(ClassList<TargetPositionZombie>& it);

private:
    void OnStart() override;
    void OnFrame() override;

    void MoveTo(const Vec3& feet);
};

}  // namespace game
