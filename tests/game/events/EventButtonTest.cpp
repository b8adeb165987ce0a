#include "game/events/HalloweenEventButton.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/PublishedBundles.hpp"

namespace game {
namespace {

class EventButton : public OnRegionMap {};

TEST_F(EventButton, OffersItsDownloadAgainWhenNoBundleCame) {
    using enum HalloweenEventButton::EventState;
    TestServer server;
    PublishBundles(server, {{"EventBundles"}});
    const std::string file = BundlePath("EventBundles.qmobj");
    server.Spoil(file, TestServer::Fault::Garbage);
    Boot();
    const Ref<SceneObject> entry = ControlMap2D::instance()->liveEventEntry;
    entry->SetOn(true);
    const Ref<HalloweenEventButton> button = entry->Get<HalloweenEventButton>();

    Press("WorldMap/LiveEvent");
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_THAT(MessageBoxText(), HasSubstr("did not finish"));
    EXPECT_EQ(button->state, NeedDownload);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("is refused")));
    AnswerMessageBox("OK");

    server.Spoil(file, TestServer::Fault::None);
    RunFrames(5);
    Press("WorldMap/LiveEvent");
    EXPECT_TRUE(RunUntil([&] { return button->state == Ready; }));
}

}  // namespace
}  // namespace game
