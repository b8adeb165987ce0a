#pragma once

#include "engine/scene/Template.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

/// Whether the gun's model is at hand. A built-in one counts from then on as one that was downloaded.
inline bool FindGunModel(const ItemConfig& gun) {
    if (ZSystem::IsGunAnimDataInCache(gun.animName)) return true;
    const Ref<Template> model = BundleUtil::LoadGunObject(gun.animName, gun.prefabName);
    if (model) (*BundleUtil::gunAnimDataCache)[gun.animName].Set(gun.prefabName, model);
    return static_cast<bool>(model);
}

}  // namespace game
