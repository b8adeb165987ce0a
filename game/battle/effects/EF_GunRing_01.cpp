#include "game/battle/effects/EF_GunRing_01.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

constexpr std::string_view SonicGunName = "Zuruz Uzuzodu";

int SkinOfSonicGun() { return GunSkinManager::WornSkinIndex(GunInfos::Zuruz_Uzuzodu); }

Colour ColourOfRings(int skin) {
    constexpr Colour Yellow{1, 0.92f, 0.016f}, Cyan{0, 1, 1}, Red{1, 0, 0};
    return skin == 3 ? Yellow : skin == 1 ? Cyan : Red;
}

std::string PathOfRingMaterial(int skin) {
    const std::vector<int>* ofEvent = EventStatics::RingMaterialInfo->Find(std::string(SonicGunName));
    if (ofEvent && IsAmong(skin, *ofEvent)) return Fill("DataEvents/IceFog 2_{0}", skin);
    return Fill("Guns/{0}/Skins/Materials/IceFog 2_{1}", GunInfos::SkinFolder(SonicGunName), skin);
}

}  // namespace

void EF_GunRing_01::Describe(ClassList<EF_GunRing_01>& it) {
    FIELDS(MainPar, Poss, Enagy, speed, ParCount, ParDistance, delay, testPlay);
}

void EF_GunRing_01::OnStart() {
    const int skin = SkinOfSonicGun();
    if (skin <= 0) return;
    if (const Ref<Material> material = BundleUtil::LoadMaterial(PathOfRingMaterial(skin), false, false))
        MainPar->SetMaterial(material);
}

void EF_GunRing_01::Play() {
    playing = true;
    tempCount = -delay;
    SetGlow(0);
}

void EF_GunRing_01::OnFrame() {
    if (std::exchange(testPlay, false)) {
        MainPar->Clear();
        Play();
    }
    if (!playing) return;
    timeDelta += Clock::FrameTime();
    if (timeDelta <= speed) return;
    timeDelta = 0;
    Step();
}

void EF_GunRing_01::Step() {
    if (tempCount >= ParCount) {
        playing = false;
        return SetGlow(1);
    }
    if (++tempCount < 1) return;
    EmitRing();
    SetGlow(static_cast<float>(tempCount) / static_cast<float>(ParCount) / 2);
}

void EF_GunRing_01::EmitRing() {
    constexpr float UntilCleared = 1000;
    const float unit = MainPar->Object().Scale().x;
    const float depth = static_cast<float>(tempCount) * ParDistance;
    const Colour colour = ColourOfRings(SkinOfSonicGun());
    for (const Ref<SceneObject> point : Poss) {
        const Vec3 place = Vec3(Vec2(point->LocalPosition()), depth) * unit;
        MainPar->Emit({.position = place, .velocity = {}, .size = unit, .life = UntilCleared, .colour = colour});
    }
}

void EF_GunRing_01::SetGlow(float brightness) {
    if (Enagy) Enagy->ownValues.SetColour("_EmisColor", {brightness, brightness, brightness});
}

}  // namespace game
