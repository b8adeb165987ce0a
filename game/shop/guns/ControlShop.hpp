#pragma once

#include <vector>

#include "game/Game.hpp"
#include "game/missions/BattleRequirement.hpp"
#include "game/player/NewGunType.hpp"
#include "game/shop/guns/GunPartType.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

/// The gun shop.
class ControlShop {
public:
    /// Opens it on the gun that was looked at last.
    static void ShowShop() { GuiManager::instance()->Open(ScreenId::controlShop); }
    static void ShowShop(int gunId, bool showRecommendText, bool showRequirementInfo) {
        GuiManager::instance()->Open(ScreenId::controlShop, {gunId, showRecommendText, showRequirementInfo});
    }

    // After a store purchase, when the shop may be closed or not even made.
    static void CheckPocketOfGoldPopup() { PENDING("shows or hides the offer of the pocket of gold"); }
    static void UpdateStatusPiece() { PENDING("shows the gun's pieces: ControlInfoItemShop::UpdateStatusPiece"); }

    // Each acts in the open shop.
    static void SetGunTab(NewGunType /*tab*/, bool /*forced*/) { PENDING("selects the tab of a class of guns"); }
    static void EquipItem(int /*gunId*/) { PENDING("asks into which slot the gun goes"); }
    static void UpgradeSelectedGun() { PENDING("opens its parts: ControlInfoItemShop::UpgradeThisItem"); }
    static void ShowUpgradePart(bool /*backClosesShop*/, const std::vector<BattleRequirement>& /*requirements*/,
                                GunPartType /*part*/) {
        PENDING("opens the gun's parts, and marks that of BattleRequireWarning::GetBestPartToUpgrade");
    }
};

}  // namespace game
