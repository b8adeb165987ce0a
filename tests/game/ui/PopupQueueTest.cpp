#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum DISPLAY_TYPE;
using enum POPUP_NAME;

class PopupQueue : public ::testing::Test {
protected:
    void SetUp() override {
        gui = PutUpShell();
        queue = PopupController::Instance();
        hub = ZSystem::instance();
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
    }
    /// A popup that notes its letter and closes at once.
    void Push(const char* letter, POPUP_NAME name, DISPLAY_TYPE place, float delay = 0) {
        const auto open = [this](const Values& parameters) {
            opened += parameters.at(0).ToText();
            queue->Pop();
        };
        queue->Push(Unowned(open), name, POPUP_TYPE::CONTROLLER, place, {letter}, delay);
    }
    /// A popup that runs `open` and stays.
    template <class Open>
    void PushCall(Open open, POPUP_TYPE type = POPUP_TYPE::CONTROLLER) {
        queue->Push(Unowned(open), DAILYPACK, type, WORLDMAP);
    }
    std::string OpenedInASecond() {
        RunSeconds(1);
        return std::exchange(opened, "");
    }

    Ref<GuiManager> gui;
    Ref<PopupController> queue;
    Ref<ZSystem> hub;
    std::string opened;
};

TEST_F(PopupQueue, AnywhereComesFirstInPushOrderThenTheMapByName) {
    Clock::SetScale(0);
    Push("d", DAILYREWARD, WORLDMAP);
    Push("c", ASKTOSYNCDATA, WORLDMAP);
    Push("e", EVENTBANNER, WORLDMAP);
    Push("a", PERSONALREWARD, ANYWHERE);
    Push("b", UPLOADFAIL, ANYWHERE);
    EXPECT_EQ(OpenedInASecond(), "abcde");
    EXPECT_EQ(queue->GetTotalPopup(), 0);
}

TEST_F(PopupQueue, EachWaitsForItsPlace) {
    hub->curSceneID = SceneID::Bridge;
    Push("r", LEVELUP, REGIONMAP);
    Push("w", DAILYREWARD, WORLDMAP);
    Push("a", UPLOADFAIL, ANYWHERE);
    EXPECT_EQ(OpenedInASecond(), "a");
    hub->curSceneID = SceneID::Map;
    EXPECT_EQ(OpenedInASecond(), "w");
    EXPECT_TRUE(queue->HavePopup(REGIONMAP, LEVELUP));
    EXPECT_FALSE(queue->HavePopup(WORLDMAP, LEVELUP));
    hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
    EXPECT_EQ(OpenedInASecond(), "r");
}

TEST_F(PopupQueue, OneOfferComesInThreeBattlesAndOthersPassTheNext) {
    const auto pushOffer = [this](const char* letter, POPUP_NAME name, DISPLAY_TYPE place) {
        queue->Push(Unowned([=, this] { opened += letter; }), name, POPUP_TYPE::CONTROLLER, place);
    };
    const auto close = [this] {
        queue->Pop();
        return OpenedInASecond();
    };
    Push("out of date ", SALEOFFBOOST, WORLDMAP);
    pushOffer("a", SALEOFFBOOST, WORLDMAP);
    pushOffer("c", SALEOFFGUN, WORLDMAP);
    Push("b", FEEDBACKSNIPER, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "out of date a");
    EXPECT_EQ(close(), "b");
    OfferPause::CountBattle();
    OfferPause::CountBattle();
    EXPECT_EQ(OpenedInASecond(), "");
    OfferPause::CountBattle();
    EXPECT_EQ(OpenedInASecond(), "c");
    pushOffer("d", RECOMMENDGUN, ANYWHERE);
    EXPECT_EQ(close(), "d") << "the open screen has its own moments";
}

TEST_F(PopupQueue, WhatChangesDuringTheDelayCounts) {
    Push("b", DAILYREWARD, WORLDMAP, 0.5f);
    RunFrames(5);
    hub->SetSubMapState(SubMapState::MAP_STATE_SHOP);
    EXPECT_EQ(OpenedInASecond(), "");

    hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    RunFrames(5);
    Push("a", ASKTOSYNCDATA, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "a");
    EXPECT_EQ(OpenedInASecond(), "b");
}

TEST_F(PopupQueue, WhatIsNotDueAnyMoreAtItsTurnIsDropped) {
    hub->SetSubMapState(SubMapState::MAP_STATE_SHOP);
    bool isOnSale = true;
    queue->Push(Unowned([this] { opened += "sale"; }), EVENTPACK, POPUP_TYPE::CONTROLLER, WORLDMAP, {}, 0,
                [&isOnSale] { return isOnSale; });
    Push("z", REMINDFB, WORLDMAP);
    EXPECT_TRUE(queue->HavePopup(WORLDMAP, EVENTPACK));
    isOnSale = false;
    EXPECT_FALSE(queue->HavePopup(WORLDMAP, EVENTPACK)) << "it must not keep the next sale off";
    hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    EXPECT_EQ(OpenedInASecond(), "z");
}

TEST_F(PopupQueue, NothingOpensWhileTheScreenIsHeld) {
    const std::function<void(bool)> holds[] = {
        [this](bool on) { gui->lockAllControl->SetOn(on); },
        [this](bool on) { hub->showingLevelUpUI = on; },
        [this](bool on) { on ? gui->zMessageBox()->Show(ZMessageType::Blank, "", "") : gui->zMessageBox()->Hide(); },
    };
    for (const auto& hold : holds) {
        hold(true);
        Push("a", UPLOADFAIL, ANYWHERE);
        EXPECT_EQ(OpenedInASecond(), "");
        hold(false);
        EXPECT_EQ(OpenedInASecond(), "a");
    }
}

TEST_F(PopupQueue, GoesOnAfterAnotherBoxTookThePlaceOfTheQuestionForARating) {
    hub->linkRateInStore = "store";
    hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
    hub->ShowRatingGame();
    RunSeconds(1);
    EXPECT_TRUE(ControlMap2D::isOpenningRateAppDialog());
    ZMessageBox::instance()->Show(ZMessageType::Information, "", "");
    AnswerMessageBox("BACK");
    Push("a", LEVELUP, REGIONMAP);
    EXPECT_EQ(OpenedInASecond(), "a");
    EXPECT_FALSE(ControlMap2D::isOpenningRateAppDialog());
}

TEST_F(PopupQueue, AMessageBoxFreesTheQueueOnlyForItsOwnEntry) {
    const auto ask = [] { ZMessageBox::instance()->Show(ZMessageType::Information, "", ""); };
    PushCall(ask, POPUP_TYPE::MESSAGEBOX);
    PushCall(ask, POPUP_TYPE::CONTROLLER);
    Push("z", REMINDFB, WORLDMAP);
    for (int box = 0; box < 2; ++box) {
        RunSeconds(1);
        AnswerMessageBox("BACK");
    }
    EXPECT_EQ(OpenedInASecond(), "");
    queue->Pop();
    EXPECT_EQ(OpenedInASecond(), "z");
}

TEST_F(PopupQueue, AnUnknownEntryStaysAndHoldsUpNoOtherList) {
    Push("u", UNKNOWN, ANYWHERE);
    Push("w", DAILYREWARD, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "w");
    EXPECT_EQ(queue->GetTotalPopup(), 1);
}

TEST_F(PopupQueue, AnEntryPushedAheadByACallbackIsNotLost) {
    PushCall([this] {
        opened += "a";
        Push("b", ASKTOSYNCDATA, WORLDMAP);
        queue->Pop();
    });
    EXPECT_EQ(OpenedInASecond(), "ab");
}

TEST_F(PopupQueue, AFailedOrOrphanedPopupIsDroppedAndTheNextOpens) {
    PushCall([] { Fail("no such offer"); });
    const Ref<SceneObject> owner = Scenes::Make("Owner");
    queue->Push(On(owner, [this] { opened += "orphan"; }), DAILYPACK, POPUP_TYPE::CONTROLLER, WORLDMAP);
    owner->DestroyNow();
    Push("z", REMINDFB, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "z");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no such offer"), HasSubstr("its owner is gone")));
}

TEST_F(PopupQueue, FailedChecksDropTheEntryAndFreeTheQueue) {
    const Ref<SceneObject> lock = std::exchange(gui->lockAllControl, nullptr);
    Push("a", DAILYPACK, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("popup checks")));

    gui->lockAllControl = lock;
    Push("b", DAILYPACK, WORLDMAP);
    EXPECT_EQ(OpenedInASecond(), "b");
}

TEST_F(PopupQueue, AStrayPopOpensNoTwoAtOnce) {
    for (const float delay : {0.f, 0.5f}) {
        for (int count = 0; count < 2; ++count) {
            queue->Push(Unowned([this] { opened += "x"; }), DAILYPACK, POPUP_TYPE::CONTROLLER, WORLDMAP, {}, delay);
        }
        queue->Pop();
        EXPECT_EQ(OpenedInASecond(), "x") << delay;
        // Its own comes twice.
        queue->Pop();
        RunFrames();
        queue->Pop();
        EXPECT_EQ(OpenedInASecond(), "x") << delay;
        queue->Pop();
        RunSeconds(0.2);
    }
}

}  // namespace
}  // namespace game
