#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/ui/ZMessageBox.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

class OverHeat : public PlayersHub {
protected:
    static constexpr int HotGun = 2;

    OverHeat() {
        PutTable<ConfigUpgradeWeapon>("Config/AllItem/ConfigUpgradeWeapon_5.15",
                                      "idItem\tcoolDownSecondsFullHeat\tcoolDownPriceFullHeat\tDamageDesOH\n"
                                      "2\t1000\t2000\t30:100;60:70;100:40\n1\t0\t2000\t100:100");
        panel = Scenes::Make("Heat")->Add<OverHeatUIControl>();
        panel->progressOH = Scenes::Make("Bar")->Add<Sprite>();
        panel->timeLB = Scenes::Make("Time")->Add<Label>();
        panel->lbPercentDecr = Scenes::Make("Loss")->Add<Label>();
    }

    void Heat(int gunId, int seconds) {
        profile().inventoryOverHeat.Set(gunId, ToText(ZUtil::GetNumberOfSecondsFromMilestone() + seconds));
        panel->SetData(gunId);
    }

    void AgreeToRepair() {
        panel->OnCoolDownGunClick();
        ZMessageBox::instance()->OnBtnYes();
    }

    Ref<OverHeatUIControl> panel;
};

TEST_F(OverHeat, ShowsTimeLossAndAPriceInStepsOfATenth) {
    for (const auto& [seconds, time, loss, price] : {std::tuple{-5, "", "", 200},
                                                     {300, "05 : 00", "", 800},
                                                     {350, "05 : 50", "-30% DMG", 800},
                                                     {99'999, "16 : 40", "-60% DMG", 2000}}) {
        Heat(HotGun, seconds);
        EXPECT_EQ(panel->timeLB->Text(), time);
        EXPECT_EQ(panel->lbPercentDecr->Text(), loss);
        EXPECT_EQ(panel->coolDownPrice, price) << seconds;
    }
    RunSeconds(2.5);
    EXPECT_EQ(panel->timeLB->Text(), "16 : 38");

    Heat(1, 500);
    EXPECT_EQ(panel->progressOH->Object().LocalScale().x, 1) << "a gun that needs no time to cool is cool";
}

TEST_F(OverHeat, ARepairTakesItsPriceOnceOrNothing) {
    Heat(HotGun, 350);
    profile().gameMoney = 799;
    AgreeToRepair();
    EXPECT_EQ(hub->gameMoney(), 799);
    EXPECT_NE(panel->timeLB->Text(), "");

    profile().gameMoney = 2000;
    AgreeToRepair();
    AgreeToRepair();
    EXPECT_EQ(panel->timeLB->Text(), "");
    StartAgain();
    EXPECT_EQ(hub->gameMoney(), 1200);
}

TEST_F(OverHeat, TheHeatAtABattlesStartHoldsThroughIt) {
    hub->EquipedItems(0, HotGun);
    Heat(HotGun, 500);
    panel->GetDataIngame();
    Heat(HotGun, 0);
    EXPECT_FLOAT_EQ(panel->GetPercentDamageIngame(HotGun), 0.7f);
}

}  // namespace
}  // namespace game
