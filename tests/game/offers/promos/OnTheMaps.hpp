#pragma once

#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"

namespace game {

/// The whole game with the shipped offers, offline, on the world map.
class OnTheMaps : public OnRegionMap {
protected:
    // The shipped starter promotions, and guns that earn the second and the third.
    static constexpr int Starter = 0, Hunter = 1, Rampage = 2;
    static constexpr int P90 = 4, XM1014 = 7, AK47 = 10;
    static constexpr double Hour = 3600, Day = 24 * Hour;

    void SetUp() override {
        Boot();
        world = ControlMap2D::instance();
        queue = PopupController::Instance();
    }

    static void Skip(double seconds) {
        Clock::Skip(seconds);
        RunFrames(2);
    }

    /// As many as keep the next offer waiting.
    static void FightBattles() {
        for (int battle = 0; battle < OfferPause::Battles; ++battle) OfferPause::CountBattle();
    }

    void GiveGun(int gunId) { hub->InventoryUpdate(gunId, 1); }

    /// As the first win of a special op in a run of the game does.
    void ComeBackFromSpecialOp() {
        *ZSystem::showPromoPackCurSection = false;
        *ZSystem::countWinMissionCurSection = 1;
        profile().isPlayedSpecOps1 = true;
        world->Show();
        RunFrames(2);
    }

    static void AnnounceSpecialOffers(double seconds) {
        ServerConfigManager& server = *ServerConfigManager::instance();
        server.hasSpecialOfferFromServer = server.hasSpecialOfferForm2FromServer = true;
        server.beginSpecialOfferTimer = server.beginSpecialOfferForm2Timer = Clock::Local();
        server.specialOfferRemainTimeInMilliseconds = Duration::FromSeconds(seconds).WholeMs();
        server.specialOfferForm2RemainTimeInMilliseconds = server.specialOfferRemainTimeInMilliseconds;
    }

    bool Waits(DISPLAY_TYPE place, POPUP_NAME name) const { return queue->HavePopup(place, name); }
    [[nodiscard]] bool QueueDrains() const {
        return RunUntil([this] { return queue->GetTotalPopup() == 0 && !queue->CurPopup; }, 120);
    }
    [[nodiscard]] static bool BecomesPressable(std::string_view path) {
        return RunUntil([path] { return CanPress(path); }, 240);
    }

    Ref<ControlMap2D> world;
    Ref<PopupController> queue;
};

}  // namespace game
