#include "game/battle/player/GunLoader.hpp"

#include <algorithm>

#include "engine/core/Enum.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/GunAnimEvent.hpp"
#include "game/battle/player/Shading.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/SkinBundles.hpp"

namespace game {
namespace {

constexpr std::string_view NoClip = "None";
constexpr std::string_view GrenadeClipFolder = "Guns/_General/_Grenades/";
constexpr Vec3 ParkingPlace{1000, 1000, 1000};

using Column = std::string GunConfigRecord::*;

/// A clip that the gun's animation row names.
struct RowClip {
    GunAnimIdx index;
    Column path;
    Column neededWith = nullptr;  ///< the clip is left out when this column is "None"
};

/// A clip of the throw, which is the same for every gun.
struct ThrowClip {
    GunAnimIdx index;
    std::string_view file;
};

using R = GunConfigRecord;
constexpr RowClip RowClips[] = {
    {GunAnimIdx::HandIdle, &R::handIdle},
    {GunAnimIdx::HandShootStart, &R::handShootStart},
    {GunAnimIdx::HandShootIdle, &R::handShootIdle, &R::handShootIdle},
    {GunAnimIdx::HandShootEnd, &R::handShootEnd, &R::handShootEnd},
    {GunAnimIdx::HandReload, &R::handReload},
    {GunAnimIdx::HandChangeGunUp, &R::handChangeGunUp},
    {GunAnimIdx::HandChangeGunDown, &R::handChangeGunDown},
    {GunAnimIdx::HandSniperLoad, &R::handSniperLoad, &R::handSniperLoad},
    {GunAnimIdx::HandSniperZoomIn, &R::handSniperZoomIn, &R::handSniperZoomIn},
    {GunAnimIdx::HandSniperZoomOut, &R::handSniperZoomOut, &R::handSniperZoomOut},
    {GunAnimIdx::GunIdle, &R::gunIdle},
    {GunAnimIdx::GunShootStart, &R::gunShootStart},
    {GunAnimIdx::GunShootIdle, &R::gunShootIdle, &R::gunShootIdle},
    {GunAnimIdx::GunShootEnd, &R::gunShootEnd, &R::gunShootEnd},
    {GunAnimIdx::GunReload, &R::gunReload},
    {GunAnimIdx::GunChangeGunUp, &R::gunChangeGunUp},
    {GunAnimIdx::GunChangeGunDown, &R::gunChangeGunDown},
    {GunAnimIdx::GunSniperLoad, &R::gunSniperLoad, &R::gunSniperLoad},
    {GunAnimIdx::GunSniperZoomIn, &R::gunSniperZoomIn, &R::gunSniperZoomIn},
    {GunAnimIdx::GunSniperZoomOut, &R::gunSniperZoomOut, &R::gunSniperZoomOut},
    {GunAnimIdx::AnimCamShotStart, &R::AnimCamShotStart, &R::AnimCamShotStart},
    {GunAnimIdx::AnimCamShot, &R::AnimCamShot, &R::gunShootIdle},
    {GunAnimIdx::AnimCamShotEnd, &R::AnimCamShotEnd, &R::gunShootEnd},
};

constexpr ThrowClip ThrowClips[] = {
    {GunAnimIdx::HandThrowGrenadeStart, "Anim_Hand/H_ThrowGrenade_Begin_0001"},
    {GunAnimIdx::HandThrowGrenadeIdle, "Anim_Hand/H_ThrowGrenade_Idle_0001"},
    {GunAnimIdx::HandThrowGrenadeEnd, "Anim_Hand/H_ThrowGrenade_End_0001"},
    {GunAnimIdx::ThrowGrenadeStart, "Anim_Grenades/ThrowGrenade_Begin_0001"},
    {GunAnimIdx::ThrowGrenadeIdle, "Anim_Grenades/ThrowGrenade_Idle_0001"},
    {GunAnimIdx::ThrowGrenadeEnd, "Anim_Grenades/ThrowGrenade_End_0001"},
};

std::vector<GunAnimData>& TableOf(GunLoader& loader, GunAnimIdx index) {
    if (index < GunAnimIdx::GunIdle) return loader.handAnim;
    if (index < GunAnimIdx::ThrowGrenadeStart) return loader.gunAnim;
    return index < GunAnimIdx::AnimCamShotStart ? loader.grenadeAnim : loader.camAnim;
}

WrapMode WrapOf(GunAnimIdx index) {
    using enum GunAnimIdx;
    if (index == HandIdle || index == HandShootIdle || index == GunIdle || index == GunShootIdle) return WrapMode::Loop;
    const bool isThrow = index >= HandThrowGrenadeStart && index <= HandThrowGrenadeEnd;
    return isThrow || index >= AnimCamShotStart ? WrapMode::Default : WrapMode::Once;
}

/// Gives a clip of the caller's own its name, its wrap mode and its end event.
GunAnimData MadeReady(Held<Clip> clip, GunAnimIdx index, bool isFireSpeedBoosted) {
    clip->name = ClipName(index);
    clip->wrap = WrapOf(index);
    if (const std::optional<float> time = EndEventTime(index, clip->Length(), isFireSpeedBoosted))
        clip->AddEvent({.time = *time, .method = "EndHandAnimationEvt", .value = NumberOf(index)});
    return {ClipName(index), clip};
}

Ref<Template> TemplateOfGun(const ItemConfig& gun) {
    OrderedMap<std::string, Ref<Template>>* cached = BundleUtil::gunAnimDataCache->Find(gun.animName);
    if (const Ref<Template>* known = cached ? cached->Find(gun.prefabName) : nullptr; known && *known) return *known;

    const Ref<Template> loaded = BundleUtil::LoadGunObject(gun.animName, gun.prefabName);
    if (loaded) {
        (*BundleUtil::gunAnimDataCache)[gun.animName][gun.prefabName] = loaded;
    } else {
        Log::Error("Missing gun {}", gun.prefabName);
    }
    return loaded;
}

/// In the skin that the gun wears, as soon as that is at hand. None for a gun without a template.
Ref<SceneObject> MakeGunModel(const ItemConfig& gun) {
    const Ref<Template> original = TemplateOfGun(gun);
    if (!original) return nullptr;
    const Ref<SceneObject> model = Scenes::Copy(original);
    const Ref<GunAnimEvent> parts = model->Get<GunAnimEvent>();
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gun.idItem);
    if (const Ref<Renderer> body = skin && parts ? RendererOn(parts->gunMesh) : nullptr)
        FetchSkin(SkinName(*skin), On(body, [body, name = SkinName(*skin)] { PutOnSkin(*body, name); }));
    return model;
}

}  // namespace

std::string_view ClipName(GunAnimIdx index) {
    const auto names = EnumNames::Of<GunAnimIdx>().Members();
    const auto found = std::ranges::find(names, NumberOf(index), &EnumNames::Member::value);
    return found == names.end() ? std::string_view() : found->name;
}

std::optional<float> EndEventTime(GunAnimIdx index, float length, bool isFireSpeedBoosted) {
    using enum GunAnimIdx;
    constexpr float Lead = 0.2f;  // the next clip fades in over the rest of this one
    const float shortLead = length > Lead ? Lead : 0.1f;
    switch (index) {
    case HandShootStart:
    case HandShootIdle: return (isFireSpeedBoosted ? 0.7f * length : length) - shortLead;
    case HandIdle:
    case HandShootEnd:
    case HandThrowGrenadeStart:
    case HandThrowGrenadeIdle: return length - shortLead;
    case HandReload:
    case HandSniperLoad:
    case HandSniperZoomIn:
    case HandSniperZoomOut: return length - Lead;
    case HandThrowGrenadeEnd:
    case HandChangeGunDown: return 0.49f * length;
    case HandChangeGunUp: return length - 0.05f;
    default: return std::nullopt;
    }
}

GunLoader::GunLoader(int gunId, bool isFireSpeedBoosted) : gunID(gunId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(gunId);
    if (gun) configAnim = tables->configWeaponAnim()->GetConfigByAnimName(gun->animName);
    if (!configAnim) {
        Log::Warning("Gun {} has no animation row", gunId);
        return;
    }

    SoundManager::instance()->InitSoundGunAtLoad(configAnim);
    gunModel = MakeGunModel(*gun);
    HideGun();
    FlashEffect = configAnim->FlashEffect;
    isShoot3Steps = configAnim->handShootIdle != NoClip;

    for (const RowClip& clip : RowClips) {
        if (clip.neededWith && (*configAnim).*clip.neededWith == NoClip) continue;
        TableOf(*this, clip.index)
            .push_back(LoadAnimData(gun->animName, (*configAnim).*clip.path, clip.index, isFireSpeedBoosted));
    }
    for (const ThrowClip& clip : ThrowClips) {
        const std::string path = std::string(GrenadeClipFolder).append(clip.file);
        TableOf(*this, clip.index).push_back(LoadAnimData({}, path, clip.index, isFireSpeedBoosted));
    }
}

GunAnimData GunLoader::LoadAnimData(std::string_view animName, std::string_view path, GunAnimIdx index,
                                    bool isFireSpeedBoosted) {
    if (const Held<Clip> clip = LoadAnim(animName, path)) return MadeReady(clip, index, isFireSpeedBoosted);
    Log::Warning("{} is null. {}", ClipName(index), path);
    return {ClipName(index), nullptr};
}

Held<Clip> GunLoader::LoadAnim(std::string_view animName, std::string_view path) {
    const auto* stored = dynamic_cast<const Clip*>(BundleUtil::LoadObjectFromGunData(animName, path).Get());
    return stored ? stored->Copy() : nullptr;
}

GunAnimData GunLoader::StandIn(GunAnimIdx index) {
    constexpr float Seconds = 0.4f;
    return MadeReady(Held<Clip>::Make(Seconds), index, false);
}

void GunLoader::ShowGun() {
    if (gunModel) gunModel->SetTreeOn(true);
}

void GunLoader::HideGun() {
    if (!gunModel) return;
    gunModel->PutUnder(nullptr);
    gunModel->SetLocalPosition(ParkingPlace);
    gunModel->SetTreeOn(false);
}

void GunLoader::UnLoad() {
    handAnim.clear();
    gunAnim.clear();
    camAnim.clear();
}

}  // namespace game
