#pragma once

#include <span>
#include <string>

#include "engine/animation/Clip.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/scene/PreviewZBInfo.hpp"
#include "game/battle/zombies/ZombieModel.hpp"

namespace engine {
class ClipPlayer;
class Label;
}  // namespace engine

namespace game {

class ZombieBase;
struct ZombieRecord;

/// One zombie on the preview's stage. Its model is made when it is first shown, attacks once, and then stands idle.
class ZombiePreviewer : public Component {
public:
    using Clips = std::span<const Held<Clip>>;

    int indexAniShield = 0;  ///< where the clips of those with a shield stand in the lists

    /// Whether the zombie's row names a kind that can be shown, and its model can be loaded.
    static bool HasModel(int idZB);

    /// What a kind lacks to be shown, among these clips or in the list of names and sizes; empty when it lacks nothing.
    static std::string FlawOf(ZombieModel kind, Clips idleClips, Clips attackClips);

    /// For a zombie that has a model. The previewer is hidden afterwards.
    void Setup(const PreviewZBInfo& zombie, Ref<SceneObject> parent, Ref<SceneObject> stagePoint);
    /// Shows it facing the player, and writes its description and name.
    void ShowModel(Clips idleClips, Clips attackClips, Ref<Label> description, Ref<Label> name);
    void HideModel() { Object().SetOn(false); }
    /// Turns it by the x of `degrees`.
    void Rot(const Vec2& degrees);

    static void Describe(ClassList<ZombiePreviewer>& it);

private:
    void MakeModel();
    void Dress();
    void Animate(Clips idleClips, Clips attackClips);
    Routine AttackThenIdle(Ref<ClipPlayer> player);
    std::string Description() const;

    PreviewZBInfo info;
    Ref<SceneObject> posShow;
    Row<ZombieRecord> zrConfig;
    Ref<ZombieBase> zbBase;  ///< none until the first showing
    Vec3 curRot;
};

}  // namespace game
