#include "game/battle/effects/ParNumControler.hpp"

#include <cstdlib>

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/ParticleActivatonController.hpp"

namespace game {

void ParNumControler::Describe(ClassList<ParNumControler>& it) {
    FIELDS(multiKill, megaKill, shotoffhat, shotoffshield, subMoney, subGold, addMoney, addGold, numParticles, Duration,
           Space, ParSize, ParColor, Velocity, TextOffset);
}

void ParNumControler::OnStart() {
    constexpr std::string_view InFrontOfPictures = "Par";
    for (const Ref<Particles> currency : {subMoney, subGold, addMoney, addGold})
        currency->sortLayer = InFrontOfPictures;
    for (const Ref<Particles> digit : numParticles) digit->sortLayer = InFrontOfPictures;
}

void ParNumControler::Play(ePopup kind, int value) {
    constexpr float SizeOfDigit = 0.7f;
    ShowPicture(kind);

    Vec3 place = kind == ePopup::MultiKill || kind == ePopup::MegaKill ? TextOffset : Vec3();
    const int shown = std::abs(value % 10'000);
    for (int worth = 1000; worth > 0; worth /= 10, place.x += Space)
        Show(*numParticles[static_cast<std::size_t>(shown / worth % 10)], place, ParSize * SizeOfDigit, ParColor);
}

void ParNumControler::ShowPicture(ePopup kind) const {
    constexpr float SizeOfCurrency = 0.5f;
    const float sizeOfFeat = ParSize * 10;
    switch (kind) {
    case ePopup::MultiKill: return Show(*multiKill, {}, sizeOfFeat, {});
    case ePopup::MegaKill: return Show(*megaKill, {}, sizeOfFeat, {});
    case ePopup::ShotOffHat: return Show(*shotoffhat, {}, sizeOfFeat, {});
    case ePopup::ShotOffShield: return Show(*shotoffshield, {}, sizeOfFeat, {});
    case ePopup::SubMoney: return Show(*subMoney, {}, SizeOfCurrency, {});
    case ePopup::SubGold: return Show(*subGold, {}, SizeOfCurrency, {});
    case ePopup::AddMoney: return Show(*addMoney, {}, SizeOfCurrency, {});
    case ePopup::AddGold: return Show(*addGold, {}, SizeOfCurrency, {});
    default: return;
    }
}

void ParNumControler::Show(Particles& system, const Vec3& place, float size, const Colour& colour) const {
    ParticleActivatonController::Active(system);
    system.Emit({.position = place, .velocity = Velocity, .size = size, .life = Duration, .colour = colour});
}

}  // namespace game
