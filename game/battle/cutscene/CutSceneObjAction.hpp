#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "game/Game.hpp"

namespace game {

/// Something that happens to the scenery during a cut-scene.
class CutSceneObjAction : public Component {
public:
    Ref<SceneObject> Obj;
    bool isStoreOriginal = true;  ///< it is undone when the cut-scene ends
    float StartTime = 0;          ///< seconds

    /// Begins it when its time has come.
    void Action();
    virtual void Done() {}

    static void Describe(ClassList<CutSceneObjAction>& it);

private:
    virtual void Begin() {}
    Routine BeginLater();
};

/// Turns its object between two local rotations.
class CutSceneObjActionRotate : public CutSceneObjAction {
public:
    Vec3 from, to;       ///< degrees
    float duration = 1;  ///< seconds
    WidgetTween::Style style = WidgetTween::Style::Once;

    void Done() override;

    static void Describe(ClassList<CutSceneObjActionRotate>& it);

private:
    void Begin() override;

    std::optional<Vec3> OriginalRotation;  ///< none until it has begun
    Ref<WidgetTween> rotate;
};

/// Takes a pane away in a shower of glass.
class CutSceneWindowBreak : public CutSceneObjAction {
public:
    Ref<SceneObject> BrokenEffect;  ///< carries the particles
    Ref<SceneObject> EffectDir;     ///< they are turned as it is

    void Done() override;

    static void Describe(ClassList<CutSceneWindowBreak>& it);

private:
    void Begin() override;
};

}  // namespace game
