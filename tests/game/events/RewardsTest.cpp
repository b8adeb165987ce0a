// What events give: ranks, gacha boxes, missions and tiers share one language of rewards.

#include "engine/core/Random.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum LazyEventRewardEnum;

constexpr int Thresher = 7;

class EventRewards : public PlayersHub {
protected:
    /// `rows` are lines of reward id and number.
    void ClaimRank(const std::string& rows) {
        event->GiveRewardEvent(TableFrom<ConfigLazyEvent2Reward>("RewardId\tNumber\n" + rows)->records, 1);
    }

    /// The box that is open once the next one has had its turn; empty for none.
    static std::string NextBox() {
        RunSeconds(0.5);
        return MessageBoxText();
    }

    Ref<LazyEventController> event = hub->Object().Add<LazyEventController>();
};

TEST_F(EventRewards, ARankGivesWhatItsRowsNameAndPassesOverWhatNobodyKnows) {
    const int cash = hub->gameMoney(), grenades = hub->grenadesCount();
    const int boosts = profile().inventoryBoostItem.At(BoostItems::NeverReload);
    ClaimRank("0\t500\n7\t9\n10\t2\n19904\t1\n39900\t1\n49900\t5\n40700\t3\n5\t4\n");

    EXPECT_EQ(hub->gameMoney(), cash + 500);
    EXPECT_EQ(profile().inventoryBoostItem.At(BoostItems::NeverReload), boosts + 2);
    EXPECT_EQ(hub->GetCurrentSkinPiece("XM1014", 0), 3);
    EXPECT_EQ(hub->grenadesCount(), grenades + 4);
    EXPECT_EQ(NextBox(), "");
}

TEST_F(EventRewards, ASkinAndAGloveOfARankEachComeWithABox) {
    ClaimRank("10704\t1\n30212\t1\n");
    EXPECT_TRUE(hub->CheckHaveGun(Thresher));
    EXPECT_TRUE(profile().gunSkinData.At("XM1014").IsEnable(4));
    EXPECT_TRUE(hub->IsOwnGlove("RiotGloves"));

    EXPECT_EQ(NextBox(), "CONGRATULATION! | You have received Thresher Harvester. | LATER | WEAPON SHOP");
    AnswerMessageBox("LATER");
    EXPECT_THAT(NextBox(), HasSubstr("You have received Riot"));
    AnswerMessageBox("OK");
    EXPECT_EQ(NextBox(), "");
}

TEST_F(EventRewards, ARankPassesOverTheSkinAndTheGloveThatThePlayerHas) {
    ClaimRank("10704\t1\n30200\t1\n");
    while (!NextBox().empty()) ZMessageBox::instance()->Hide();
    const int gold = hub->payMoney();
    const UserData before = profile();
    ClaimRank("10704\t1\n30200\t1\n1\t45\n");
    EXPECT_EQ(NextBox(), "");
    EXPECT_EQ(hub->payMoney(), gold + 45);
    EXPECT_EQ(profile().gunSkinData, before.gunSkinData);
}

TEST_F(EventRewards, AGachaBoxGivesGunsOncePiecesOfTheCrossbowAndNoLastingBoost) {
    *EventStatics::monkeyEventGunName = "Crossbow 001";
    const int boosts = profile().inventoryBoostItem.At(BoostItems::NeverReload);
    event->GiveEventReward({{GUN, Thresher}, {GUN, 999}, {GUN_PIECE, 6}, {NORELOAD, 1}, {MEDAL, 7}});
    EXPECT_TRUE(hub->CheckHaveGun(Thresher));
    EXPECT_EQ(profile().ammoInventory.At(Thresher), 10 * hub->GetCurBulletGun(Thresher));
    EXPECT_EQ(hub->GetCurrentSkinPiece("Crossbow 001", 0), 6);
    EXPECT_EQ(profile().inventoryBoostItem.At(BoostItems::NeverReload), boosts);
    EXPECT_EQ(hub->pvpMedal(), 7);

    event->GiveEventReward({{GUN, Thresher}});
    EXPECT_EQ(profile().ammoInventory.At(Thresher), 10 * hub->GetCurBulletGun(Thresher));
}

TEST_F(EventRewards, GachaCashComesInHundredsAndRatesDecideWhatComes) {
    const auto rows =
        TableFrom<ConfigForm3GachaReward>("rewardid\tmin\tmax\trate\n0\t250\t990\t100\n400\t1\t3\t30\n1\t5\t5\t0\n");
    for (const auto& [draw, amount] : {std::pair{2, 200}, {9, 900}}) {
        Random::Shared().Script({99, double(draw), 30, 0});
        EXPECT_THAT(event->GetGachaRewardFrom3(rows->records), ElementsAre(EventReward{CASH, amount}));
    }
    Random::Shared().Script({0, 2, 29, 3, 0});
    EXPECT_THAT(event->GetGachaRewardFrom3(rows->records),
                ElementsAre(EventReward{CASH, 200}, EventReward{GUN_PIECE, 3}));
}

TEST_F(EventRewards, ACompositeIdNamesKindItemAndSkin) {
    const auto skin = event->GetRewardDetail(25001);
    ASSERT_TRUE(skin);
    EXPECT_EQ(std::tuple(skin->rewardtype, skin->itemid, skin->skinid), std::tuple(PAY_SKIN, 50, 1));
    for (const int other : {0, 100, 400, 9999, 60000}) EXPECT_FALSE(event->GetRewardDetail(other)) << other;
}

}  // namespace
}  // namespace game
