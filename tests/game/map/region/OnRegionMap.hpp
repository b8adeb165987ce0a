#pragma once

#include <deque>

#include "engine/script/OnScreen.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/MapIcon.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {

/// The whole game, with the shipped campaign, on the region map.
class OnRegionMap : public ::testing::Test {
protected:
    void Boot(std::deque<RegionStoreData> progress = {}) {
        hub = BootToMap();
        profile().regionStoreDatas = std::move(progress);
        profile().isShowingPromoPackIntro = true;  // else it would cover the map of a player who has come far
        hub->regionManager().isinit = false;
        RunFrames(10);
    }
    void Open() {
        ControlMap2D::instance()->EnterRegion();
        map = RegionMap::instance();
        RunFrames();
    }
    void OpenWith(std::deque<RegionStoreData> progress = {}) {
        Boot(std::move(progress));
        Open();
    }

    /// The first rifle at its best, which passes every special op of the first region.
    void EquipStrongRifle() {
        hub->InventoryUpdate(GunInfos::MP5, 1);
        profile().GetInfoGunById(GunInfos::MP5)->FullUpgrade();
        hub->EquipedItems(DataPlayerDefault::Default_SlotEqui1, GunInfos::MP5);
    }

    /// By a path as scripts write it; fails when the control is hidden, off or covered.
    static void Press(std::string_view path) {
        RunFrames();
        const PressPlace place = FindPressPlace(path);
        ASSERT_TRUE(place.units) << path << ": " << place.obstacle;
        TapAt(UiRoot::UnitsToPixels(*place.units));
    }
    static bool CanPress(std::string_view path) { return FindPressPlace(path).units.has_value(); }
    static std::string Text(std::string_view path) { return TextOnScreen(path).value_or("(unseen)"); }

    UserData& profile() { return *hub->userData; }
    int Energy() const { return hub->GetCurAP(ActionPointType::MAIN); }
    bool IsBattleAskedFor() const {
        return hub->gameNextState == GameState::GAME_STATE_LOADING_SENCE ||
               hub->gameCurState() == GameState::GAME_STATE_LOADING_SENCE;
    }

    Ref<ZSystem> hub;
    Ref<RegionMap> map;
};

}  // namespace game
