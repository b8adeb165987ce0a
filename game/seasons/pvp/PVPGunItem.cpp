#include "game/seasons/pvp/PVPGunItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPLoadout.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/ShopRules.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {

void PVPGunItem::Describe(ClassList<PVPGunItem>& it) {
    FIELDS(iconGun, gunName, downloadIcon, checkedIcon);
    METHODS(OnClickEquipGun);
}

void PVPGunItem::Init(int newGunID, int newSlotID) {
    gunID = newGunID;
    slotID = newSlotID;
    gunName->SetText(ShownNameOf(gunID));
    if (checkedIcon) checkedIcon->SetOn(gunID == GunInPvPSlot(slotID));
    LoadGunIcon();
}

void PVPGunItem::LoadGunIcon() {
    iconGun->Show(gunID, GunSkinManager::WornSkinIndex(gunID));
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunID);
    const bool isMissing = gun && !FindGunModel(*gun);
    const bool isOnDevice = isMissing && IsGunModelOnDevice(*gun);
    downloadIcon->SetOn(isOnDevice || (isMissing && ZSystem::instance()->isNetworkAvailable()));
    if (!isOnDevice) return;

    // The item may show another gun by then.
    const auto ifStillShown = [this, wanted = gunID](auto action) {
        return On(this, [this, wanted, action] {
            if (gunID == wanted) action();
        });
    };
    FetchGunModel(*gun, ifStillShown([this] { LoadGunIcon(); }), ifStillShown([this] { downloadIcon->SetOn(false); }));
}

void PVPGunItem::OnClickEquipGun() { Object().InParents<PVPInfo>()->OnClickEquipGun(gunID, slotID); }

}  // namespace game
