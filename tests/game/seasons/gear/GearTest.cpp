/*
 * Tests the gear worn in season fights: first the GearManager, which gives, equips, upgrades and
 * counts points, then the screen that does the same by taps, and last the game's own tables. The
 * Gear fixture puts small tables in place before it boots, and GearScreen gives the first six
 * pieces before it shows the screen. Pieces, medals and gold are kept in the hub's profile, which
 * the tests write directly and read back. The last test uses no fixture and so puts no tables of
 * its own.
 */
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/gear/GearItem.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/seasons/gear/GearUI.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using Status = GearItem::GearItemStatus;

// The values are the gearIds of the table below. For the first six the id is also the place on the
// body; Helmet and Crown are 7 and 8 but belong to place 1, as Cap does.
enum Piece { Cap = 1, Pads, Vest, Jeans, Gloves, Boots, Helmet, Crown };

/// One piece for each place, and for the head a helmet from level 3 and a crown that only gold buys.
class Gear : public ::testing::Test {
protected:
    Gear() {
        PutTable<ConfigGear>(
            "Config/Gear/ConfigGear",
            "gearId\tgearTypeId\tlevelUnlock\tpriceMedal\tpriceGold\n"
            "1\t1\t1\t0\t0\n2\t2\t1\t0\t0\n3\t3\t1\t0\t0\n4\t4\t1\t0\t0\n5\t5\t1\t0\t0\n6\t6\t1\t0\t0\n"
            "7\t1\t3\t20\t8\n8\t1\t9\t0\t5");
        // Prices and points follow a pattern that can be worked out in the head: level 2 of the
        // helmet has the price 10 and counts 7 * 10 + 2 = 72 points. There are three levels for a
        // piece.
        std::string levels = "gearId\tlevel\tpriceMedal\tgearPoint";
        for (int piece = Cap; piece <= Crown; ++piece)
            for (int level = 1; level <= 3; ++level)
                levels += fmt::format("\n{}\t{}\t{}\t{}", piece, level, level * 5, piece * 10 + level);
        PutTable<ConfigGearUpgrade>("Config/Gear/ConfigGearUpgrade", levels);
        hub = BootToMap();
        profile().level_pvp = 1;
    }

    UserData& profile() const { return *hub->userData; }

    Ref<ZSystem> hub;
};

TEST_F(Gear, FirstSixPiecesAreGivenOnceAndPointsFollowTheirLevels) {
    GearManager& gear = GearManager::Instance();
    gear.InitFirstGearForUser();
    // The inventory goes from piece to level, the equipment from place to piece.
    EXPECT_EQ(profile().gearInventory, (OrderedMap<int, int>{{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}}));
    EXPECT_EQ(profile().gearEquiped, (OrderedMap<int, int>{{1, 1}, {2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}}));
    // 11 + 21 + 31 + 41 + 51 + 61, the six pieces on level 1.
    EXPECT_EQ(gear.GetTotalGearPoint(), 216);

    gear.UserBuyGear(Helmet);
    gear.EquipGear(GearType::Head, Helmet);
    // A second call must not put the cap back in the helmet's place.
    gear.InitFirstGearForUser();
    EXPECT_EQ(profile().gearEquiped.At(1), Helmet);
    // The cap's 11 go and the helmet's 71 come; owned pieces that are not worn count nothing.
    EXPECT_EQ(gear.GetTotalGearPoint(), 216 - 11 + 71);

    // Four upgrades take the helmet to level 5, two beyond the table, and buying it again does not
    // set it back. Its points stay at the 73 of level 3.
    for (int times = 0; times < 4; ++times) gear.UpgradeGear(Helmet);
    gear.UserBuyGear(Helmet);
    EXPECT_EQ(profile().gearInventory.At(Helmet), 5);
    EXPECT_EQ(gear.GetTotalGearPoint(), 216 - 11 + 73) << "it counts as its highest level";
}

class GearScreen : public Gear {
protected:
    GearScreen() {
        // Given before the screen is shown, so that the six pieces are owned and worn when it
        // opens.
        GearManager::Instance().InitFirstGearForUser();
        screen = GuiManager::instance()->gearUI();
        screen->Show();
        RunFrames(2);
    }

    Ref<SceneObject> Part(std::string_view name) const { return screen->Object().Descendant(name); }
    bool CanPress(std::string_view button) const {
        return Part(button)->IsActive() && Part(button)->Get<Button>()->IsOn();
    }
    Status StatusOf(Piece piece) const { return screen->GetGearById(piece)->status(); }

    void Choose(Piece piece) const { screen->OnGearClick(screen->GetGearById(piece)); }
    // The frames in between let the question appear, and after YES let the purchase reach the
    // screen.
    void Press(std::string_view button) const {
        Tap(Part(button));
        RunFrames(2);
        AnswerMessageBox("YES");
        RunFrames(2);
    }

    Ref<GearUI> screen;
};

TEST_F(GearScreen, MedalsBuyFromALevelOnAndGoldAtOnce) {
    // Below level 3 the helmet's medal button is visible but dead, while gold still buys it. The
    // crown has level 9 in the table but no price in medals, so at level 3 it shows neither that
    // button nor the lock.
    const struct {
        Piece piece;
        int level;
        bool isForMedals, canBuyForMedals, isLocked;
    } cases[] = {{Helmet, 2, true, false, true}, {Helmet, 3, true, true, false}, {Crown, 3, false, false, false}};
    for (const auto& offer : cases) {
        profile().level_pvp = offer.level;
        // Going through the cap makes the choice a new one even when the helmet comes twice in a
        // row, so the screen is filled again for the new level.
        Choose(Cap);
        Choose(offer.piece);
        EXPECT_EQ(Part("ForMedals")->IsActive(), offer.isForMedals);
        EXPECT_EQ(CanPress("ForMedals"), offer.canBuyForMedals);
        EXPECT_EQ(Part("Locked")->IsActive(), offer.isLocked);
        EXPECT_TRUE(CanPress("ForGold"));
        EXPECT_FALSE(Part("Upgrade")->IsActive() || Part("Equip")->IsActive());
    }
    // The crown is still chosen from the last case, and 5 is its exact price.
    profile().payMoney = 5;
    Press("ForGold");
    EXPECT_EQ(StatusOf(Crown), Status::Owned);
    EXPECT_EQ(profile().payMoney, 0);
}

TEST_F(GearScreen, ARefusedPaymentGivesNothing) {
    profile().level_pvp = 3;
    // One short of the 5 for the cap's upgrade; the 7 gold are one short of the helmet's 8.
    profile().pvpMedal = 4;
    profile().payMoney = 7;
    const OrderedMap<int, int> owned = profile().gearInventory;
    const Ref<DialogNotEnoughController> dialog = GuiManager::instance()->dialogNotEnoughController;
    for (const auto& [piece, button] : {std::pair{Cap, "Upgrade"}, {Helmet, "ForMedals"}, {Helmet, "ForGold"}}) {
        for (const bool isDialogOpen : {true, false}) {  // an open one stands for an earlier refusal
            dialog->isShowing = isDialogOpen;
            // Left true as if by an earlier purchase: a refusal has to be noticed although both
            // flags say success.
            hub->isSpentGoldSuccess = hub->isSpentPVPMedalSuccess = true;
            Choose(piece);
            Press(button);
            EXPECT_EQ(profile().gearInventory, owned) << button;
        }
        // The second round began with the dialog closed, so this refusal opened it.
        EXPECT_TRUE(dialog->isShowing);
        GuiManager::instance()->Hide(dialog);
        RunFrames(2);
    }
    EXPECT_EQ(profile().pvpMedal, 4);
    EXPECT_EQ(profile().payMoney, 7);
}

TEST_F(GearScreen, APieceIsBoughtPutOnAndImprovedToItsHighestLevel) {
    profile().level_pvp = 3;
    // The helmet, its two upgrades and 1 left over. An upgrade costs what the row of the present
    // level says, 5 and then 10; the 15 of level 3 is not asked for.
    profile().pvpMedal = 20 + 5 + 10 + 1;
    Choose(Helmet);
    Press("ForMedals");
    EXPECT_EQ(StatusOf(Helmet), Status::Owned);
    EXPECT_EQ(StatusOf(Cap), Status::Equiped);
    EXPECT_THAT(TextsOf(Part("Facts")), HasSubstr("Gear point: 71[00FF00] + 1"));

    // Cleared after the purchase, so that putting the piece on must set it by itself.
    hub->isGameResourceChanged = false;
    Tap(Part("Equip"));
    RunFrames(2);
    EXPECT_TRUE(hub->isGameResourceChanged) << "or no save would bring it to the cloud";
    EXPECT_EQ(StatusOf(Helmet), Status::Equiped);
    EXPECT_EQ(StatusOf(Cap), Status::Owned);
    EXPECT_FALSE(CanPress("Equip"));

    Press("Upgrade");
    EXPECT_THAT(TextsOf(Part("Facts")), HasSubstr("Gear point: 72[00FF00] + 1"));
    EXPECT_THAT(TextsOf(screen->GetGearById(Helmet)->Object()), HasSubstr("Lv.2"));
    Press("Upgrade");
    // On the highest level there is no next one, and the green gain is gone.
    EXPECT_THAT(TextsOf(Part("Facts")), HasSubstr("Gear point: 73 |"));
    EXPECT_THAT(TextsOf(screen->GetGearById(Helmet)->Object()), HasSubstr("Lv Max"));
    EXPECT_FALSE(CanPress("Upgrade"));
    EXPECT_EQ(profile().pvpMedal, 1);
}

TEST(GearContent, EveryPlaceHasAPieceForEachTierAndStrongerGearIsWorthMore) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    int place = 0;
    // The first six rows must be for the places 1 to 6 in this order.
    for (int position = 0; position < 6; ++position)
        EXPECT_EQ(tables->configGear()->RowAt(position)->gearTypeId, ++place) << "a new player wears these";
    for (place = 1; place < static_cast<int>(GearType::Total); ++place) {
        // Both carry over from piece to piece of one place, so the rows must come in the order of
        // their unlock levels, and no two may unlock at the same one.
        int unlock = 0, firstPoints = 0;
        for (const Row<GearRecord> piece : tables->configGear()->GetConfigsByType(GearType{place})) {
            const int levels = tables->configGearUpgrade()->GetMaxLevel(piece->gearId);
            EXPECT_GE(levels, 1);
            int points = firstPoints;
            for (int level = 1; level <= levels; ++level) {
                const int next = GearManager::Instance().GetGearPoint(piece->gearId, level);
                // Level 1 is compared with level 1 of the piece before, later levels with the one
                // below in the same piece. A new piece may thus start under the highest level of
                // the earlier one.
                EXPECT_GT(next, level == 1 ? firstPoints : points) << piece->iconName << " " << level;
                if (level == 1) firstPoints = next;
                points = next;
            }
            EXPECT_GT(piece->levelUnlock, unlock);
            unlock = piece->levelUnlock;
        }
    }
}

}  // namespace
}  // namespace game
