#include "game/shop/mods/ModItemInBattle.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {
namespace {

constexpr double ModFlashSeconds = 1;

}  // namespace

void ModItemInBattle::Describe(ClassList<ModItemInBattle>& it) { FIELDS(BG, icon, tweeneffect, tweenscaleEffect); }

void ModItemInBattle::SetData(Row<ModRecord> mod) {
    BG->SetSpriteName(mod->IsDrone() ? ModLook::BG_Drone_Effect : ModLook::PlateOf(*mod));
    ModLook::ShowIcon(icon, *mod);
    StopEffect();
}

void ModItemInBattle::PlayEffect() {
    tweeneffect->SetOn(true);
    tweenscaleEffect->SetOn(true);
    timestopeffect = Clock::GameTime() + ModFlashSeconds;
}

void ModItemInBattle::OnFrame() {
    if (tweeneffect->IsOn() && Clock::GameTime() > timestopeffect) StopEffect();
}

void ModItemInBattle::StopEffect() {
    for (const Ref<WidgetTween> tween : {tweeneffect, tweenscaleEffect}) {
        tween->Kill();
        tween->Rewind();
    }
}

}  // namespace game
