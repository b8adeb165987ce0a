#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModExchange.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/shop/mods/ModInventoryPopup.hpp"
#include "game/shop/mods/ModItemSlot.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/shop/mods/ShippedMods.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Allocations.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ::testing::Not;

class ModScreens : public ::testing::Test {
protected:
    ModScreens() {
        standins::Install();
        Services::Replace(std::make_unique<LocalStore>());
        Services::Get<LocalStore>().isOpen = true;
        hub = BootToMap();
    }

    void Open() {
        screen = GuiManager::instance()->modInventoryControl();
        screen->Show();
        RunSeconds(0.2);
    }

    static Ref<SceneObject> CardOf(Ref<Component> list, int place) {
        return list->Object().Descendant("Cards")->Child(place);
    }
    Ref<SceneObject> Slot(std::size_t id) const { return screen->listModSlot.at(id)->Object(); }
    Ref<SceneObject> Popup() const { return screen->popup->Object(); }
    int CellCount() const { return screen->Object().Descendant("Cells")->ChildCount(); }

    /// Both texts of the mods, as a restart finds them.
    static std::string SavedMods() {
        StartProgramAgain();
        BootToTitleMenu();
        return Mods().SlotToString() + " " + Mods().ModInventoryToString();
    }

    Ref<ZSystem> hub;
    Ref<ModInventoryControl> screen;
};

TEST_F(ModScreens, AModIsLookedAtEquippedAndKept) {
    Mods().ReceiveMods({ModId::PartingGift, ModId::PartingGift, ModId::QuickHands}, {2, 1, 1});
    hub->SaveGame();
    Open();
    EXPECT_THAT(TextsOf(CardOf(screen, 1)), HasSubstr("New"));

    Tap(CardOf(screen, 0));
    DrawPicture("ModDetails");
    EXPECT_THAT(TextsOf(Popup()), HasSubstr("10% chance that a kill explodes, taking 35% of the health"));
    EXPECT_THAT(TextsOf(Popup()), HasSubstr("30% to the next level"));
    TapButton(Popup(), "Equip");
    EXPECT_EQ(TextsOf(Popup()), "");
    EXPECT_THAT(TextsOf(Slot(0)), HasSubstr("PARTING GIFT"));

    Tap(CardOf(screen, 0));
    EXPECT_THAT(TextsOf(CardOf(screen, 0)), Not(HasSubstr("New")));
    TapButton(Popup(), "Equip");
    EXPECT_THAT(MessageBoxText(), HasSubstr("All your slots are taken"));

    const std::string saved = SavedMods();
    EXPECT_THAT(saved, ::testing::StartsWith("2:0:6:2.3:0:|"));
    EXPECT_THAT(saved, ::testing::EndsWith(" 2:1:0:1:|"));
}

TEST_F(ModScreens, ALimitedModAsksBeforeItIsLostAndRunsOutUnderItsPopup) {
    Mods().ModInventoryFromString("21:1:1:2:|");
    Open();
    const auto equipAndLook = [this] {
        Tap(CardOf(screen, 0));
        EXPECT_THAT(TextsOf(Popup()), HasSubstr("Lasts 2 hours"));
        TapButton(Popup(), "Equip");
        Tap(Slot(0));
    };
    equipAndLook();
    RunSeconds(1);
    DrawPicture("ModCountdown");
    EXPECT_THAT(TextsOf(Popup()), HasSubstr("01 : 59 : 5"));
    TapButton(Popup(), "Unequip");
    AnswerMessageBox("NO");
    EXPECT_TRUE(Mods().IsEquipMod(ModType::MoreBullet));
    TapButton(Popup(), "Unequip");
    AnswerMessageBox("YES");
    EXPECT_FALSE(Mods().IsEquipMod(ModType::MoreBullet));

    equipAndLook();
    ServerConfigManager::instance()->lServerTimeFromStartUp += Duration::FromHours(2.01).steps;
    RunFrames(2);
    EXPECT_THAT(MessageBoxText(), HasSubstr("run out of time"));
    EXPECT_EQ(TextsOf(Popup()), "");
    EXPECT_FALSE(Mods().IsEquipMod(ModType::MoreBullet));
    EXPECT_THAT(Mods().modInventoryData, IsEmpty());
}

TEST_F(ModScreens, SlotsAreUnlockedForGoldAndInTheStore) {
    hub->SetPayMoney(60);
    Open();
    DrawPicture("ModsEmpty");
    Tap(Slot(1));
    DrawPicture("ModSlotForGold");
    TapButton(Popup(), "50");
    DrawPicture("ModSlotConfirm");
    TapButton(Popup(), "Unlock");
    EXPECT_EQ(hub->payMoney(), 10);
    EXPECT_THAT(TextsOf(Slot(1)), Not(HasSubstr("Unlock")));

    Tap(Slot(4));
    DrawPicture("ModSlotInStore");
    TapButton(Popup(), "To the arena");
    EXPECT_THAT(MessageBoxText(), HasSubstr("to unlock the arena"));
    AnswerMessageBox("OK");

    // The slot that opens is the one paid for, whichever the player looks at by then.
    Tap(Slot(4));
    Tap(Popup()->Descendant("ForMoney"));
    screen->popup->ShowPopupUnlockSlot(Mods().modSlots[5]);
    ASSERT_TRUE(RunUntil([] { return Mods().GetEquipModInfo(4) == "empty"; }));
    EXPECT_THAT(TextsOf(Slot(4)), Not(HasSubstr("Unlock")));
    EXPECT_EQ(SavedMods(), "1:0:0:1:0:|1:1:0:1:0:|0:2:0:1:0:|0:3:0:1:0:|1:4:0:1:0:|0:5:0:1:0:| ");
}

TEST_F(ModScreens, ADoubleTapPaysOnceAndAShortPurseLeavesTheQuestionOpen) {
    hub->SetPayMoney(149 + 50);
    Open();
    const auto confirmTwice = [this](std::size_t slot) {
        Tap(Slot(slot));
        Tap(Popup()->Descendant("ForGold"));
        screen->popup->OnClickConfirmUnlock();
        screen->popup->OnClickConfirmUnlock();
        RunSeconds(0.5);
    };
    confirmTwice(1);
    confirmTwice(2);

    EXPECT_TRUE(GuiManager::instance()->dialogNotEnoughController->isShowing);
    EXPECT_TRUE(Popup()->Descendant("Confirm")->IsActive());
    EXPECT_EQ(hub->payMoney(), 149);
    EXPECT_EQ(Mods().GetEquipModInfo(1), "empty");
    EXPECT_EQ(Mods().GetEquipModInfo(2), "lock");
}

TEST_F(ModScreens, LimitedModsAreTradedForADrone) {
    Mods().ModInventoryFromString("1:1:0:1:|21:5:1:3:|23:2:1:12:|");
    Open();
    TapButton(screen->Object(), "Get a drone");
    const Ref<ModExchange> exchange = GuiManager::instance()->modExchange();
    const Ref<SceneObject> view = exchange->Object();
    const Ref<Button> claim = view->Descendant("Claim")->Get<Button>();
    EXPECT_EQ(view->Descendant("Cards")->ChildCount(), 2);

    Tap(CardOf(exchange, 0));
    Tap(view->Descendant("HowMany"));
    DrawPicture("ModTrade");
    TapButton(view, "Trade 1");
    DrawPicture("ModExchange");
    EXPECT_THAT(TextsOf(view), HasSubstr("160/300"));
    EXPECT_FALSE(claim->IsOn());

    Tap(CardOf(exchange, 0));
    TapButton(view, "Select all");
    TapButton(view, "Trade 2");
    Tap(claim->Object());
    DrawPicture("ModDroneReceived");
    TapButton(view, "OK");
    EXPECT_THAT(TextsOf(view), HasSubstr("180/300"));

    PressKey(Key::Back);
    RunSeconds(0.2);
    EXPECT_THAT(TextsOf(CardOf(screen, 2)), HasSubstr("New"));
    EXPECT_THAT(SavedMods(), ::testing::EndsWith(" 1:1:0:1:|23:2:1:12:|11:1:0:1:|"));
    EXPECT_EQ(Profile().modTradePoint, 180);
}

TEST_F(ModScreens, TheBoxShopOpensFromItAndWhatWasWonThereIsListedAfterwards) {
    Open();
    Tap(screen->Object().Descendant("Boxes"));
    RunSeconds(0.5);
    ASSERT_TRUE(GuiManager::instance()->IsScreenActive(ScreenId::lootBoxShopUI));
    Mods().ReceiveMod(ModId::GeneLab, 4);
    PressKey(Key::Back);
    RunSeconds(0.5);
    EXPECT_THAT(TextsOf(CardOf(screen, 0)), HasSubstr("Lv 4"));
}

TEST_F(ModScreens, AFullInventoryScrollsKeepsItsCellsAndIdlesWithoutAllocating) {
    Mods().InitSlot("1:0:0:1:0:|1:1:0:1:0:|1:2:0:1:0:|1:3:0:1:0:|");
    hub->isUseCheat = true;
    Open();
    EXPECT_EQ(CellCount(), 35);
    TapButton(screen->Object(), "All mods");
    const int cells = CellCount();
    EXPECT_EQ(cells, 7 * (std::ssize(Mods().modInventoryData) / 7 + 1));
    for (const int id : {ModId::Drone, ModId::Headhunter, ModId::Overclock}) Mods().EquipMod({.modID = id});
    Mods().ReceiveMods({ModId::Headhunter, ModId::QuickHands}, {1, 1});
    hub->isUseCheat = false;
    screen->Init();

    for (const int width : {960, 1680, 1280}) {
        Device::SetScreenSize(width, 720);
        RunFrames(3);
        DrawPicture(fmt::format("Mods{}", width));
    }
    const float top = CardOf(screen, 0)->Position().y;
    Drag(CardOf(screen, 15), {0, 150});
    RunSeconds(3);
    EXPECT_GT(CardOf(screen, 0)->Position().y, top);
    EXPECT_EQ(TextsOf(Popup()), "");

    int framesThatAllocate = 0;
    for (int frame = 0; frame < 60; ++frame) framesThatAllocate += AllocationsOf([] { RunFrames(); }) > 0;
    EXPECT_LE(framesThatAllocate, 4) << "only when the second of a countdown changes";

    Mods().modInventoryData.clear();
    screen->Init();
    EXPECT_EQ(CellCount(), cells);
}

}  // namespace
}  // namespace game
