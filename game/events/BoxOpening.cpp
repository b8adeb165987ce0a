#include "game/events/BoxOpening.hpp"

#include <utility>

#include "engine/animation/Animator.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr float SecondsUntilShake = 0.7f, SecondsUntilFirstReward = 0.5f, SecondsUntilItemRests = 0.25f;
constexpr float SecondsOfClosing = 0.35f;

/// From its start, whatever it did before.
void PlayAnew(Particles& effect) {
    effect.Object().SetOn(true);
    effect.Stop();
    effect.Play();
}

}  // namespace

void BoxOpening::Describe(ClassList<BoxOpening>& it) {
    FIELDS(contentScale, btnClaim, ItemRoot, alphaItem, boxClosed, boxOpened, boxClosedAnim, boxOpenedAnim,
           itemShowAnim, BoxLightEffect, OpenEffect, fireworkEffectRoot);
    METHODS(OnBtnClaim);
}

void BoxMarks::Describe(ClassList<BoxMarks>& it) { METHODS(ShakeDone, OpenDone, ShowReward, ClaimReward); }

Routine BoxOpening::After(float seconds, void (BoxOpening::*step)()) {
    co_await Seconds(seconds);
    (this->*step)();
}

void BoxOpening::ScaleContent(float from, float to) {
    contentScale->from = Vec3(from);
    contentScale->to = Vec3(to);
    contentScale->Restart();
}

void BoxOpening::BeginShow() {
    isShowing = true;
    SoundManager::instance()->SetBackSoundVolume(0);
    btnClaim->SetOn(false);
    ItemRoot->SetAlpha(0);
    curRewardIndex = 0;
    ScaleContent(0, 1);
    boxClosed->Object().SetOn(true);
    boxOpened->Object().SetOn(false);
    BoxLightEffect->SetOn(true);
    OpenEffect->Object().SetOn(false);
    Run(After(SecondsUntilShake, &BoxOpening::ShakeBox));
}

void BoxOpening::ShakeBox() { boxClosedAnim->Trigger("Shake"); }

void BoxOpening::ShakeDone() {
    boxClosed->Object().SetOn(false);
    boxClosedAnim->Trigger("Idle");
    boxOpenedAnim->Trigger("Open");
    SoundManager::instance()->PlayAudio2D(EffectID::Grenades_Explose, 0, 0.25f);
}

void BoxOpening::ShowOpenedBox() {
    boxOpened->Object().SetOn(true);
    PlayAnew(*OpenEffect);
}

void BoxOpening::OpenDone() { Run(After(SecondsUntilFirstReward, &BoxOpening::Claim)); }

void BoxOpening::Claim() {
    Run(After(SecondsUntilItemRests, &BoxOpening::ItemToIdle));
    boxOpenedAnim->Trigger("Get");
    SoundManager::instance()->PlayAudio2D(EffectID::GiftReiceve, 0.75f);
}

void BoxOpening::ItemToIdle() { itemShowAnim->Trigger("Idle"); }

void BoxOpening::ShowReward() {
    ItemRoot->SetAlpha(1);
    ShowItem();
    itemShowAnim->Trigger("Show");
}

void BoxOpening::ShowClaimBtn() {
    btnClaim->SetOn(true);
    isPlayFirework = true;
}

void BoxOpening::OnBtnClaim() {
    if (!isPlayFirework) return;
    btnClaim->SetOn(false);
    isPlayFirework = false;
    alphaItem->from = 1;
    alphaItem->to = 0;
    alphaItem->Restart();

    if (++curRewardIndex < RewardCount()) return Claim();
    BoxLightEffect->SetOn(false);
    ScaleContent(1, 0);
    Run(After(SecondsOfClosing, &BoxOpening::FinishShow));
}

void BoxOpening::FinishShow() {
    isShowing = false;
    SoundManager::instance()->SetBackSoundVolume(1);
    EndShow();
}

void BoxOpening::OnDisable() {
    isPlayFirework = false;
    if (std::exchange(isShowing, false) && !Scenes::IsClosing()) SoundManager::instance()->SetBackSoundVolume(1);
}

void BoxOpening::OnFrame() {
    const double now = Clock::GameTime();
    if (!isPlayFirework || now <= lastTimePlayFirework) return;
    PlayFirework();
    lastTimePlayFirework = now + SecondsBetweenFireworks();
}

void BoxOpening::PlayFirework() {
    if (fireworkIndex >= fireworkEffectRoot->ChildCount()) fireworkIndex = 0;
    const Ref<SceneObject> firework = fireworkEffectRoot->Children()[fireworkIndex++];
    const int x = Random::Shared().Below(-250, 250);
    const int y = 222 + Random::Shared().Below(-200, 50);
    firework->SetLocalPosition(Vec3(x, y, 0));
    PlayAnew(*firework->Get<Particles>());
    SoundManager::instance()->PlayAudio2D(EffectID::FireWork, 0, 0.4f);
}

}  // namespace game
