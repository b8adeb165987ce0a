// The screens of loot boxes in the whole game. Buying by touch is in tests/journeys/boxes.journey.

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/BoxVideos.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/boxes/LootBoxOpeningUI3D.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/boxes/UILootBox.hpp"
#include "game/ui/GuiManager.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/shop/boxes/Boxes.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using namespace Shipped;
using enum GameReward::GameRewardType;

class BoxScreens : public ::testing::Test {
protected:
    BoxScreens() {
        standins::Install();
        hub = BootToMap();
    }

    static void Play(std::string_view script) { ScriptPlayer("script", script).Play(); }

    static void Open(int boxId, std::vector<GameReward> rewards) {
        LootBoxOpeningUI::Show(Box(boxId), std::move(rewards), false, false);
    }

    static void CloseResult() {
        Play("wait visible LootBoxOpeningUI/Result\n frames 70\n touch 0 0\n check not visible LootBoxOpeningUI");
    }

    static void SkipShow() {
        Play("wait visible LootBoxOpeningUI/Continue\n touch 0 0");
        CloseResult();
    }

    Ref<ZSystem> hub;
};

TEST_F(BoxScreens, RevealOneRewardATapThenAll) {
    Open(GoldBox, {{MOD, DrumFeed, 2}, {GUN, Dragon, 1}, {MOD, Kestrel, 1}});
    Play(R"(frames 30
            touch 0 0
            check not visible WorldMap
            wait visible LootBoxOpeningUI/ModInfo
            check text ModInfo/Level == "LEVEL 2"
            frames 20)");
    DrawPicture("BoxMod");
    Play("touch 0 0\n touch 0 0\n frames 100\n check not visible Result\n check not visible LootBoxOpeningUI/ModInfo");
    DrawPicture("BoxGun");
    Play("touch 0 0\n wait visible LootBoxOpeningUI/ModInfo\n frames 20");
    DrawPicture("BoxDrone");
    Play("touch 0 0\n frames 40\n touch 0 0\n check visible Result/WonGun");
    DrawPicture("BoxResult");
    EXPECT_EQ(Scenes::Find("Result/Rewards")->ChildCount(), 5);
    CloseResult();
    EXPECT_TRUE(IsOnScreen("WorldMap"));
    EXPECT_FALSE(GuiManager::instance()->lootBoxOpening3D()->IsActive());
}

TEST_F(BoxScreens, ABoxThatGaveNothingIsNotRolledAgain) {
    Open(TinBox, {});
    CloseResult();
    EXPECT_THAT(ModManager::Instance().modInventoryData, IsEmpty());
}

TEST_F(BoxScreens, EveryRewardHasItsModelAndTheStageDoesNotGrow) {
    Open(TinBox, {});
    LootBoxOpeningUI3D& stage = *GuiManager::instance()->lootBoxOpening3D();
    const auto showAll = [&] {
        for (const Row<KLootBox> box : *ConfigManager::instance()->configKLootBox()) {
            stage.Show(*box);
            RunFrames(2);
            EXPECT_TRUE(Scenes::Find("Case/Hinge")) << box->name;
        }
        for (const auto row : *LootBoxManager::GetKLootBoxItemRateConfig(TinBox)) {
            stage.ShowItem({row->itemType, row->itemid, 1});
            EXPECT_EQ(std::ranges::count_if(Scenes::Find(row->itemType == GUN ? "GunRoot" : "ModRoot")->Children(),
                                            [](Ref<SceneObject> model) { return model->IsOn(); }),
                      1)
                << row->id;
        }
        return stage.Object().AllBelow<Component>(Which::Any).size();
    };
    const std::size_t components = showAll();
    EXPECT_EQ(showAll(), components);
}

TEST_F(BoxScreens, TheShopFollowsFreeBoxesAndSureRewards) {
    LootBoxShopUI::Show();
    Play(R"~(frames 2
            check text 0_LootBoxItem/PerDay == "FREE 3 PER DAY (0/3)"
            check pressable 0_LootBoxItem/Video
            check visible 2_LootBoxItem/Drone)~");
    DrawPicture("BoxShop");
    BoxVideos::GiveFreeBox();
    SkipShow();
    Play(R"~(check not pressable 0_LootBoxItem/Video
            skip 14390
            frames 1
            check not pressable 0_LootBoxItem/Video
            wait text 0_LootBoxItem/Video/Label == "WATCH ADS" within 12
            check pressable 0_LootBoxItem/Video
            check text 0_LootBoxItem/PerDay == "FREE 3 PER DAY (1/3)")~");

    LootBoxOpeningUI::Show(Box(DiamondBox), std::nullopt, true, true);
    Play("wait visible LootBoxOpeningUI/Continue\n touch 0 0\n frames 40");
    DrawPicture("BoxResultOfMany");
    CloseResult();
    Play(
        "drag 300 100 -350 100\n frames 60\n check not visible 5_LootBoxItem/Drone\n check visible "
        "4_LootBoxItem/Drone");
    DrawPicture("BoxShopEnd");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_LOOTBOXSHOP);
    Play("key back\n check mapState == MAP_STATE_NONE");
}

TEST_F(BoxScreens, TheChestBarUnlocksShortensAndOpens) {
    Scenes::Copy(Resources::Get<Template>("Prefab/UI/LootBoxShop/BattleChestBar"),
                 Scenes::Copy(Resources::Get<Template>("Kit/Screen"), GuiManager::instance()->_UIcamera->Object()));
    LootBoxManager::AddLootBox(*Box(TinBox), false);
    LootBoxManager::AddLootBox(*Box(SilverBox), false);
    Play(R"(frames 2
            check text Entry/Free == "FREE CHEST IS AVAILABLE!"
            press BattleChestSlot_0)");
    EXPECT_FALSE(ModManager::Instance().modInventoryData.empty()) << "a new player's box is ready at once";
    SkipShow();
    Play("check visible BattleChestSlot_0/Empty\n press BattleChestSlot_1\n check text Unlock/OpenNow/Price == 6");
    DrawPicture("ChestUnlock");
    const Vec3 placeOfGold = Scenes::Find("Buttons/OpenNow")->Position();
    Play("press Unlock/Start\n check visible BattleChestSlot_1/Waiting\n check visible BattleChestSlot_2/Locked");
    DrawPicture("ChestBar");
    Play("press BattleChestSlot_2\n check visible Unlock/Busy\n check not visible Unlock/Start");
    EXPECT_EQ(Scenes::Find("Buttons/OpenNow")->Position(), placeOfGold) << "a free button stood there before";
    DrawPicture("ChestLocked");
    Play("key back\n press BattleChestSlot_1");
    DrawPicture("ChestWaiting");

    const std::int64_t end = LootBoxManager::BoxIn(1)->time;
    *BattleChestUnlock::curSlotIdReduceTime = 1;
    BoxVideos::ShortenWait();
    BoxVideos::ShortenWait();
    EXPECT_EQ(LootBoxManager::BoxIn(1)->time, end - 450);
    Play(R"(press BattleChestSlot_1
            check not visible Unlock/Shorten
            skip 420
            wait text Unlock/OpenNow/Price == 3
            skip 930
            wait visible BattleChestSlot_1/Ready
            check not visible Unlock
            check visible BattleChestSlot_2/Idle
            press BattleChestSlot_0
            check visible LootBoxShopUI)");
}

TEST_F(BoxScreens, TheMapsSlotsDarkenAroundTheOneInThePopup) {
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    LootBoxManager::AddLootBox(*Box(TinBox), false);
    map->goLootBox->SetOn(true);
    map->UpdateLootBoxSlot();
    Play(R"(frames 1
            press LootBoxes/Slot1
            check not visible LootBoxes/Detail
            check text Slot0/Status == "Tap to unlock"
            press LootBoxes/Slot0
            check text Detail/Contents == "2 MODS"
            check visible Slot1/Black
            check not visible Slot0/Black
            press Detail/Close
            check not visible Slot1/Black)");
}

TEST_F(BoxScreens, ThePickerOffersTheDronesThatAreNotChosen) {
    Play("do mainMission 11\n frames 10\n press WorldMap/Campaign\n press RegionMap/Drone\n check visible NoDrone");
    DrawPicture("DronePickerEmpty");
    ModManager::Instance().ReceiveMod(Wasp, 1);
    ModManager::Instance().ReceiveMod(Kestrel, 2);
    hub->userData->droneinbattle = Wasp;
    Play("key back\n press RegionMap/Drone");
    DrawPicture("DronePicker");
    Play(R"(press EquipDrone/ModItem
            check not visible EquipDrone
            check text RegionMap/Drone/Level == "Lv 2")");
    EXPECT_EQ(hub->userData->droneinbattle, Kestrel);

    ModManager::Instance().modInventoryData.pop_front();
    Play("press RegionMap/Drone\n check not visible EquipDrone/ModItem\n check visible EquipDrone/NoOther");
}

}  // namespace
}  // namespace game
