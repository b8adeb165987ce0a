#include "game/battle/cutscene/CutSceneUIEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/ui/SwitchIfAlive.hpp"
#include "game/ui/effects/TextTyper.hpp"

namespace game {
namespace {

constexpr int CaptionCharactersPerSecond = 20;

}  // namespace

void CutSceneUIEvent::Describe(ClassList<CutSceneUIEvent>& it) {
    FIELDS(Black, Skipbtn, Transparent, Discription, txtSkip);
    METHODS(SkipCutScene);
}

void CutSceneUIEvent::Init() {
    if (Transparent) Transparent->SetLocalScale(0);
}

void CutSceneUIEvent::SetCutSceneDes(std::string_view text) {
    Discription->SetText(text);
    Discription->Get<TextTyper>()->StartTyper(text, CaptionCharactersPerSecond);
}

void CutSceneUIEvent::StartTransparent() {
    if (*CutSceneManager::isPlayingCutScene) OpenTransparent(0, 1, true);
}

void CutSceneUIEvent::OpenTransparent(float from, float to, bool forward) {
    if (!Transparent) return;
    Transparent->SetOn(true);
    Transparent->SetLocalScale(1);
    isforward = forward;

    tweenalpha = WidgetTween::Of<TweenAlpha>(Transparent, FadeSeconds);
    tweenalpha->from = forward ? from : to;
    tweenalpha->to = forward ? to : from;
    tweenalpha->onGameTime = true;
    if (tweenalpha->finished.IsEmpty()) tweenalpha->finished.Add(this, &CutSceneUIEvent::TransparentDone);
    tweenalpha->Restart();
}

void CutSceneUIEvent::TransparentDone() {
    if (isforward) return OpenTransparent(0, 1, false);
    Transparent->SetLocalScale(0);
    tweenalpha->Kill();
}

void CutSceneUIEvent::HideCutSceneUI() {
    SwitchIfAlive(Transparent, false);
    Black->SetLocalScale(0);
    Skipbtn->SetLocalScale(0);
    Discription->Object().SetOn(false);
    txtSkip->Object().SetOn(false);
}

}  // namespace game
