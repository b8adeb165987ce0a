#pragma once

#include "engine/drawing/Camera.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

using ::testing::Not;

/// A new player on the world map of the real game.
class OnWorldMap : public ::testing::Test {
protected:
    static constexpr int Pistol = 2, Rifle = 1, Shotgun = 9, BetterRifle = 4;
    static constexpr int PatrolPoint = 1;

    void Boot() {
        hub = BootToMap();
        gui = GuiManager::instance();
        RunFrames(10);
    }

    Ref<SceneObject> OpenPanel(MissionType kind = MissionType::Normal) {
        hub->missiontype = kind;
        gui->controlMission()->ShowMissionInfo(PatrolPoint);
        RunFrames(2);
        return gui->controlMission()->Object();
    }

    Ref<BattleEquip> OpenPreBattleScreen() {
        TapButton(OpenPanel(), "START");
        RunFrames(2);
        return gui->battleEquip();
    }

    /// The gun that the shop is open on, which it then leaves; 0 while it is closed.
    static int LeaveShop() {
        const Ref<ControlShop> shop = ControlShop::instance();
        if (!shop->IsActive()) return 0;
        shop->HideShop();
        RunFrames(2);
        return shop->ctrInfoItemShop->itemConfig->idItem;
    }

    Ref<ZSystem> hub;
    Ref<GuiManager> gui;
};

}  // namespace game
