#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Goes back and forth, as if something pressed against it from behind.
class SwayingObject : public Component {
public:
    float speed = 0;     ///< units a second; its sign flips at each end
    float distance = 0;  ///< the length of the sway

    static void Describe(ClassList<SwayingObject>& it);

private:
    /// In its own axes.
    virtual Vec3 SwayDirection() const = 0;
    void OnFrame() override;

    float movedistance = 0;  ///< since the last turn
};

/// Something that sways until a zombie comes through it. Breaking deactivates its object, so its effects stand outside.
class BreakableObject : public SwayingObject {
public:
    /// The tag by which zombies know it.
    static constexpr std::string_view Tag = "window";

    Ref<SceneObject> Obj;         ///< what is seen while it is whole
    Ref<SceneObject> EffectRoot;  ///< its children are particle effects, used in turn
    Vec3 moveDirection;           ///< of the sway, in its own axes

    static void Describe(ClassList<BreakableObject>& it);

protected:
    void OnCreate() override;

    /// Plays, here, the child of `root` whose turn it is, and counts `turn` on.
    void PlayNextEffect(Ref<SceneObject> root, int& turn, std::optional<Quat> rotation) const;
    /// The sound, and it is gone.
    void Shatter();

private:
    Vec3 SwayDirection() const override { return moveDirection; }
};

}  // namespace game
