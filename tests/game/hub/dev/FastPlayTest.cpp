/*
 * Checks the developer's panel for quick battles. It must stay hidden from players, override the
 * chosen battle when a number is typed, and reset a paying player to a free one.
 */
#include "engine/view/DeveloperPanel.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

// The setting must be on before the first frame runs, for it is read there.
Ref<ZSystem> DevelopersHub() {
    const Ref<ZSystem> hub = BareHub();
    hub->InitDataPlayerDefault();
    PutUpShell();
    // The hub reads the setting once the whole scene is there.
    hub->isUseCheat = true;
    RunFrames();
    return hub;
}

TEST(FastPlay, APlayerNeverMeetsIt) {
    PutUpShell();
    RunFrames();
    EXPECT_FALSE(DeveloperPanel::IsAnyShown());
    EXPECT_EQ(FastPlay::instance()->missionID(), 0);
}

TEST(FastPlay, ATypedBattleTakesThePlaceOfTheChosenOne) {
    const Ref<ZSystem> hub = DevelopersHub();
    EXPECT_TRUE(DeveloperPanel::IsAnyShown());
    FastPlay::instance()->misID = 2;
    // An input of 0 or one that is no number falls back to misID, which is 2.
    for (const auto& [typed, battle] : {std::pair("3", 3), {"0", 2}, {"three", 2}}) {
        FastPlay::instance()->input = typed;
        EXPECT_EQ(hub->GetCurMissionSelect().battleInfoID, battle) << typed;
    }
}

TEST(FastPlay, StartingAgainAsAFreePlayerForgetsWhatWasBought) {
    UserData& profile = *DevelopersHub()->userData;
    profile.userType = 1;
    // Prices are in cents and equal ones are counted together.
    profile.boughtMoneyCount = {199, 500, 199};
    profile.inventory.Set(17, 3);
    profile.inventoryBoostItem.Set(BoostItems::DoubleGold, 1);
    FastPlay::instance()->ShowPaymentHistory();
    EXPECT_EQ(FastPlay::instance()->paymentHistory, "1.99$ X 2\n5$ X 1\n");

    FastPlay::instance()->SetUserType();
    EXPECT_EQ(profile.userType, 0);
    EXPECT_THAT(profile.boughtMoneyCount, IsEmpty());
    // Item 17 is gone and the inventory is back to items 1 and 2; the boost item keeps its entry
    // with a count of 0.
    EXPECT_THAT(profile.inventory.Keys(), testing::UnorderedElementsAre(1, 2));
    EXPECT_EQ(profile.inventoryBoostItem.At(BoostItems::DoubleGold), 0);
}

}  // namespace
}  // namespace game
