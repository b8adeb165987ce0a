#include "game/battle/cutscene/CutSceneObjAction.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"

namespace game {

void CutSceneObjAction::Describe(ClassList<CutSceneObjAction>& it) { FIELDS(Obj, isStoreOriginal, StartTime); }

void CutSceneObjAction::Action() {
    if (StartTime <= 0) return Begin();
    Run(BeginLater());
}

Routine CutSceneObjAction::BeginLater() {
    co_await Seconds(StartTime);
    Begin();
}

// ---- Turning

void CutSceneObjActionRotate::Describe(ClassList<CutSceneObjActionRotate>& it) { FIELDS(from, to, duration, style); }

void CutSceneObjActionRotate::Begin() {
    OriginalRotation = Obj->LocalEuler();
    if (from == to) return Obj->SetLocalEuler(from);

    const Ref<TweenRotation> turn = WidgetTween::Of<TweenRotation>(Obj, duration);
    turn->from = from;
    turn->to = to;
    turn->style = style;
    turn->Restart();
    rotate = turn;
}

void CutSceneObjActionRotate::Done() {
    if (rotate) rotate->Kill();
    if (isStoreOriginal && OriginalRotation) Obj->SetLocalEuler(*OriginalRotation);
}

// ---- Breaking

void CutSceneWindowBreak::Describe(ClassList<CutSceneWindowBreak>& it) { FIELDS(BrokenEffect, EffectDir); }

void CutSceneWindowBreak::Begin() {
    Obj->SetOn(false);
    BrokenEffect->SetPosition(Obj->Position());
    BrokenEffect->SetRotation(EffectDir->Rotation());
    BrokenEffect->SetOn(true);
    const Ref<Particles> glass = BrokenEffect->Get<Particles>();
    glass->Stop();
    glass->Play();
}

void CutSceneWindowBreak::Done() {
    if (isStoreOriginal) Obj->SetOn(true);
}

}  // namespace game
