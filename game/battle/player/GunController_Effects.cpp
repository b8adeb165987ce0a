#include "engine/audio/SoundSource.hpp"
#include "engine/core/At.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/effects/ColourText.hpp"
#include "game/battle/effects/EF_GunRing_01.hpp"
#include "game/battle/effects/Eff_BulletBurst_Skin.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/EnviromenSplashSetColor.hpp"
#include "game/battle/effects/FlashLightColor.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/effects/SmokeTrail.hpp"
#include "game/battle/player/GunAnimEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/TestFishEye.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/MyTrail.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr float MuzzleLightSeconds = 0.02f;
constexpr int AutoAimTrailsMadeAhead = 20;

std::size_t FlashEntry(std::string_view flash) {
    constexpr std::string_view Entries[] = {"ef1", "ef2", "ef3", "ef4"};
    const auto found = std::ranges::find(Entries, flash);
    return found == std::end(Entries) ? 0 : static_cast<std::size_t>(found - Entries);
}

/// One entry of a list that is not empty. A single entry takes no draw.
template <class Entry>
const Entry& AnyOf(const std::vector<Entry>& entries) {
    return At(entries, entries.size() > 1 ? Random::Shared().Below(static_cast<int>(entries.size())) : 0);
}

/// The auto-aim trails of a skin, one for each of its colours as far as they exist.
std::vector<Ref<Template>> TrailsOfSkin(const WeaponSkinRecord& skin, std::size_t colours) {
    const std::vector<int>* ofEvent = EventStatics::TrailBulletInfo->Find(skin.picName);
    std::string path = ofEvent && IsAmong(skin.index, *ofEvent) ? "DataEvents/MyTrail_" : "Effects/MyTrail_";
    path.append(GunController::PicNameToFolderName(skin.picName)).append("_" + ToText(skin.index));

    const Ref<Template> first = BundleUtil::LoadTemplate(path);
    if (!first) return {};
    std::vector trails{first};
    for (std::size_t colour = 1; colour < colours; ++colour)
        if (const Ref<Template> next = BundleUtil::LoadTemplate(path + static_cast<char>('a' + colour)))
            trails.push_back(next);
    return trails;
}

/// The effect that the live event adds to the shots of a gun in a skin; may be empty.
std::string BurstOfSkin(int gunId, int skinIndex) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const std::vector<std::string>* bursts = gun ? EventStatics::BulletEffectInfo->Find(gun->picName) : nullptr;
    return bursts && skinIndex < std::ssize(*bursts) ? At(*bursts, skinIndex) : "";
}

Ref<Eff_BulletTrail> SharedBulletTrail() {
    const Ref<ParticleEffects> effects = ParticleEffects::instance();
    return effects && effects->effBulletTrail ? effects->effBulletTrail->Get<Eff_BulletTrail>() : nullptr;
}

}  // namespace

// ---- What the gun's skin chooses, once for each gun that is taken up

void GunController::ChooseFlashColour() {
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gunID);
    const int skinIndex = GunSkinManager::WornSkinIndex(gunID);
    flashColours = SplitNonEmpty(skin ? skin->flashEffectColor : "", '|');
    hasOwnFlash = BurstOfSkin(gunID, 0).empty();
    burstEffect = skinIndex > 0 ? BurstOfSkin(gunID, skinIndex) : "";

    enviromentFlashEF = Scenes::Find("Env_Particles");
    EnviromentFlashEffect = enviromentFlashEF ? enviromentFlashEF->Get<Particles>() : nullptr;
    if (enviromentFlashEF) SetFlashColour(flashColours.empty() ? std::string_view() : flashColours.front());
}

void GunController::SetFlashColour(std::string_view colour) {
    const int index = configAnim() ? configAnim()->FlashEffectColor : 0;
    if (const auto splash = enviromentFlashEF->Get<EnviromenSplashSetColor>()) splash->SetColor(colour, index);
    if (const auto light = Get<FlashLightColor>()) light->SetColor(colour, index);
}

void GunController::ChooseTrails() {
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gunID);
    const std::vector<std::string> colours = SplitNonEmpty(skin ? skin->bulletTrailColor : "", '|');
    const std::string_view colour = colours.empty() ? std::string_view() : colours.front();

    std::vector<Ref<Template>> trails = skin ? TrailsOfSkin(*skin, colours.size()) : std::vector<Ref<Template>>();
    if (!trails.empty()) {
        myTrail = std::move(trails);
    } else if (const Ref<Template> plain = BundleUtil::LoadTemplate("Effects/MyTrail")) {
        myTrail = {plain};
    }
    if (Kind() == GunType::AutoAim && trailPool && !myTrail.empty())
        trailPool->Prepare(myTrail.front(), AutoAimTrailsMadeAhead);
    if (const Ref<Eff_BulletTrail> shared = SharedBulletTrail()) shared->SetColor(colour);
    SetEFShootColor(colour);
}

void GunController::SetEFShootColor(std::string_view colour) {
    const Ref<SceneObject> flashes = obFire->Child("ZB_EF_Shoot_0001");
    if (!flashes) return;
    const Colour tint = ParseColourText(colour).value_or(Colour{});
    flashes->ForEachChild([&tint](SceneObject& child) {
        if (const Ref<Particles> flash = child.Get<Particles>()) flash->colour = tint.WithAlpha(flash->colour.a);
    });
}

// ---- The flash of a shot

void GunController::PlayFireEffect(std::string_view flash) {
    if (ZSystem::instance()->isInPvpBattle()) return;
    const DeviceInfo::PerformanceLevel device = DeviceInfo::instance().performanceLevel;
    if (device == DeviceInfo::PerformanceLevel::High) PlayMuzzleLight();
    if (device != DeviceInfo::PerformanceLevel::Low) PlaySplash();
    if (flash == "none" || !hasOwnFlash) return;
    if (const Ref<Particles> particles = effectFire[FlashEntry(flash)]) particles->Play();
}

void GunController::PlayMuzzleLight() {
    EffSoundGun->pulseRequested = Kind() == GunType::ShockWave;
    lightEffect->SetOn(Kind() != GunType::Crossbow);
    lightDuration = MuzzleLightSeconds;
}

void GunController::StepMuzzleLight() {
    if (lightDuration <= 0) return;
    const float left = lightDuration - Clock::FrameTime();
    if (left <= 0 && *flameCounter > 0) return;
    lightDuration = left;
    if (left <= 0) lightEffect->SetOn(false);
}

void GunController::PlaySplash() {
    if (!EnviromentFlashEffect || Kind() == GunType::Crossbow) return;
    if (flashColours.size() > 1) SetFlashColour(AnyOf(flashColours));
    EnviromentFlashEffect->Play();
}

void GunController::UpdateEnvLightToPlayer() {
    if (!enviromentFlashEF) return;
    if (const Ref<SceneObject> stand = enviromentFlashEF->Parent()) {
        const Vec3 feet = TargetPositionZombie::instance()->Object().Position();
        stand->SetPosition({feet.x, std::min(feet.y, 0.f), feet.z});
    }
    for (const Ref<SceneObject> child : enviromentFlashEF->Children()) child->SetOn(false);
}

// ---- Trails and projectiles. One whose template is missing does not fly.

Ref<SceneObject> GunController::SpawnTrail(Ref<Template> original, const Vec3& position) {
    return original ? trailPool->Spawn(original, position, original->Root().LocalRotation()) : nullptr;
}

Ref<SceneObject> GunController::SpawnMyTrail(const Vec3& position) {
    return myTrail.empty() ? nullptr : SpawnTrail(AnyOf(myTrail), position);
}

Ref<SceneObject> GunController::SpawnSmokeTrail(const Vec3& position) { return SpawnTrail(smokeTrail, position); }

void GunController::Despawn(Ref<SceneObject> trail) { trailPool->Return(trail); }

void GunController::AutoAimEffectMove(Ref<ZombiePartDetectOnHit> part, const Vec3& des, bool freezeBySkin) {
    if (const Ref<SceneObject> trail = SpawnMyTrail(obFire->Position()))
        trail->Get<MyTrail>()->Init(this, part, des, freezeBySkin);
}

void GunController::SmokeTrailEffectMove(const Vec3& des) {
    if (const Ref<SceneObject> trail = SpawnSmokeTrail(obFire->Position())) trail->Get<SmokeTrail>()->Init(this, des);
}

Ref<SceneObject> GunController::SpawnAtMuzzle(std::string_view effect) const {
    return EffectPoolManager::instance()->SpawnEff(effect, obFire->Position());
}

template <class Projectile>
void GunController::Launch(std::string_view effect, const Vec3& des, bool freezeBySkin) {
    const Ref<SceneObject> projectile = SpawnAtMuzzle(effect);
    if (!projectile) return;
    bool isCrit = false;
    const int rolled = GetDamage(isCrit);
    projectile->Get<Projectile>()->Init(des, rolled, isCrit, freezeBySkin);
}

void GunController::ShockWaveEffectMove(const Vec3& des, bool freezeBySkin) {
    Launch<ShockWave>(strEffectShockWave, des, freezeBySkin);
    if (rings) rings->testPlay = true;
}

void GunController::FlameEffectMove(const Vec3& des, bool freezeBySkin) {
    Launch<Flame>(strEffectFlame, des, freezeBySkin);
}

void GunController::ArrowEffectMove(const Vec3& des, bool freezeBySkin) {
    Launch<Arrow>(strEffectArrow, des, freezeBySkin);
}

void GunController::BulletBurstEffect(const Vec3& des) {
    if (burstEffect.empty()) return;
    if (const Ref<SceneObject> burst = SpawnAtMuzzle(burstEffect)) burst->Get<Eff_BulletBurst_Skin>()->Init(des);
}

bool GunController::GetGunMulBarrel() const { return Model() && Model()->isGunMultBarrel; }

Ref<SceneObject> GunController::GetPosGunBarrel() const {
    return Model() && !Model()->lsGunBarrel.empty() ? AnyOf(Model()->lsGunBarrel) : obFire;
}

Routine GunController::SetVisibleDirection(float delay, bool visible) {
    co_await Seconds(delay);
    SwitchIfAlive(directionLineForCrossbow, visible && !*CutSceneManager::isPlayingCutScene);
}

// ---- Sounds

void GunController::PlaySoundShoot() const { SoundManager::instance()->GunShoot(configAnim()); }

void GunController::PlaySoundShootStart() const { SoundManager::instance()->GunShootStart(configAnim()); }

void GunController::PlaySoundShootEnd() const { SoundManager::instance()->GunShootEnd(configAnim()); }

void GunController::PlayReloadSound() { soundReload = SoundManager::instance()->GunReload(configAnim()); }

void GunController::PlayLoadSound() { soundLoad = SoundManager::instance()->GunLoad(configAnim()); }

}  // namespace game
