#include "game/battle/popups/NewFeaturePopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/popups/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

constexpr float SecondsToGrow = 0.25f;

struct Advertisement {
    int titleId;
    std::array<int, 3> paragraphIds;
    std::string_view banner;
};

/// By `NewFeature`.
constexpr std::array Advertisements{Advertisement{TextId::GunTrialHeadline, TextId::GunTrialParagraphs, "GunTrial"},
                                    Advertisement{TextId::EndlessHeadline, TextId::EndlessParagraphs, "Endless"}};

bool HasMissionOf(NewFeature feature) { return feature == NewFeature::Endless || Profile().MissionTrialId != 0; }

}  // namespace

void NewFeaturePopup::Describe(ClassList<NewFeaturePopup>& it) {
    FIELDS(goContent, Tittle, Des, lbGo, Banner);
    METHODS(Go, Hide);
}

void NewFeaturePopup::Show(NewFeature feature) {
    newfeature = feature;
    willOpenFeature = isClosing = false;
    Object().SetLocalPosition({});
    goContent->SetOn(true);
    Grow(0, 1);

    const Advertisement& advertisement = Advertisements.at(static_cast<std::size_t>(feature));
    std::string text;
    for (const int id : advertisement.paragraphIds) text += (text.empty() ? "" : "\n\n") + ZUtil::GetString(id);
    Des->SetText(text);
    Tittle->SetText(ZUtil::GetString(advertisement.titleId));
    Banner->SetSpriteName(advertisement.banner);
    if (HasMissionOf(feature)) lbGo->SetText("Go");
}

void NewFeaturePopup::Go() {
    willOpenFeature = true;
    Hide();
}

void NewFeaturePopup::Hide() {
    // A second press while it shrinks would end the queue's next popup too.
    if (std::exchange(isClosing, true)) return;
    Grow(1, 0);
    Run(CloseWhenShrunk());
}

void NewFeaturePopup::Grow(float from, float to) {
    const Ref<TweenScale> tweenScale = WidgetTween::Of<TweenScale>(goContent, SecondsToGrow);
    tweenScale->from = Vec3(from);
    tweenScale->to = Vec3(to);
    tweenScale->Restart();
}

Routine NewFeaturePopup::CloseWhenShrunk() {
    co_await Seconds(SecondsToGrow);
    goContent->SetOn(false);
    PopupController::Instance()->Pop();
    if (!willOpenFeature || !HasMissionOf(newfeature)) co_return;
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    newfeature == NewFeature::Endless ? map->GotoEndlessMission() : map->GotoGunTrialMission();
}

}  // namespace game
