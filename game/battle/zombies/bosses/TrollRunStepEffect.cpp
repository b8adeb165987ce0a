/*
 * Makes a running troll audible: setEventNow puts two events into the clip "Run", which call the
 * feet by name, and either foot plays the same sound.
 */
#include "game/battle/zombies/bosses/TrollRunStepEffect.hpp"

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void TrollRunStepEffect::Describe(ClassList<TrollRunStepEffect>& it) {
    // The events added in setEventNow name their methods as text, so both places must agree.
    METHODS(EmitLeftFoot, EmitRightFoot, setEventNow);
}

void TrollRunStepEffect::EmitLeftFoot() { SoundManager::instance()->PlayAudio2D(EffectID::TrollStep); }

void TrollRunStepEffect::setEventNow() {
    const Ref<ClipPlayer> player = Get<ClipPlayer>();
    if (!player || !player->Has("Run")) return;
    const Ref<Clip> run = player->State("Run").GetClip();
    run->AddEvent({.time = 0.5f, .method = "EmitLeftFoot", .value = {}});
    run->AddEvent({.time = 0.2f, .method = "EmitRightFoot", .value = {}});
}

}  // namespace game
