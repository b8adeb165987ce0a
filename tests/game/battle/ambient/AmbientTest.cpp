#include "engine/animation/ClipPlayer.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Picture.hpp"
#include "game/battle/ambient/DisplayAids.hpp"
#include "game/battle/ambient/Weather.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

Ref<SceneObject> Dress(const std::string& json) {
    PutContent({{"Test/Dressing.template.json", json}, {"Test/Second.clip.json", R"({"length": 1})"}});
    return Scenes::Copy(Resources::Get<Template>("Test/Dressing"));
}

TEST(Ambient, OrnamentsBobSpinAndFlicker) {
    const Ref<SceneObject> thing = Dress(R"({ "at": [0, 5, 0], "YAnimator": { "yOffset": 2, "speed": 1.5708 },
      "MyRotation": { "rot": [0, 40, 0] }, "/Sign": { "Picture": {}, "RandomizeColor": {} } })");
    RunSeconds(1);
    EXPECT_NEAR(thing->Position().y, 7, 0.01);
    EXPECT_NEAR(Angle(thing->Forward(), Axis::Forward), 40, 1.5);
    EXPECT_LE(thing->Below<Picture>(Which::Any)->GetColour().r, 0.9f);
}

TEST(Ambient, ALightsCurveCountsItsDelayToo) {
    const Ref<Light> light = Dress(R"({ "Light": { "strength": 9 }, "SC_EF_LightAnim_01": { "DelayLight": 2,
      "LightAnimCurve": { "keys": [{"time": 0, "value": 0}, {"time": 2, "value": 3}] } } })")
                                 ->Get<Light>();
    RunSeconds(2);
    EXPECT_EQ(light->strength, 9);
    RunSeconds(0.1);
    EXPECT_EQ(light->strength, 3);
}

TEST(Ambient, ARepeatedClipShowsItsObjectOnlyWhileItPlays) {
    const Ref<SceneObject> bird = Dress(R"({ "ClipPlayer": { "startClip": "Test/Second" }, "/Bird": {},
      "speedController": { "isDelay": true, "timeDelay": 1, "objReference": "Bird" } })")
                                      ->Child("Bird");
    for (const auto& [wait, shows] : {std::pair{1.9, true}, {0.2, false}, {0.8, false}, {0.2, true}, {2.1, false}}) {
        RunSeconds(wait);
        EXPECT_EQ(bird->IsOn(), shows) << Clock::GameTime();
        EXPECT_EQ(bird->Parent()->Get<ClipPlayer>()->IsPlaying(), shows);
    }
}

TEST(Ambient, AGustComesAfterFiveSecondsAndBlowsEveryFlakeOneWay) {
    const Ref<Enviroment_Snow> snow = Dress(R"({ "template": "Scenes/Common/Flakes" })")->Get<Enviroment_Snow>();
    RunSeconds(4.9);
    EXPECT_FALSE(snow->IsRandom);
    snow->chance.Script({49, 50, 10, 5});
    RunSeconds(1.3);
    EXPECT_EQ(snow->SnowParticles->rate, 49);
    EXPECT_LT(snow->SnowParticles->Live().front().velocity.x, -2);
    RunSeconds(2);
    EXPECT_EQ(snow->SnowParticles->rate, 10);
    RunSeconds(4.7);
    EXPECT_FALSE(snow->IsRandom);
    RunSeconds(0.3);
    EXPECT_TRUE(snow->IsRandom);
}

TEST(Ambient, SortingAndBlurAreTakenBack) {
    const Ref<SceneObject> thing = Dress(R"({ "Particles": {}, "SortingLayerName": { "name": "Front" },
      "Camera": {}, "RadialBlurFilter": {}, "/Smoke": { "Particles": {}, "SC_EF_DisWakeUp_01": {} } })");
    const Ref<SortingLayerName> sorting = thing->Get<SortingLayerName>();
    sorting->Init();
    sorting->Init();
    RunFrames(2);
    EXPECT_EQ(thing->Get<Particles>()->sortLayer, "Front");
    EXPECT_EQ(thing->Child("Smoke")->Get<Particles>()->sortLayer, "Par");
    EXPECT_GT(thing->Get<Camera>()->filters.blur, 0);

    sorting->SetLastSort();
    thing->Get<RadialBlurFilter>()->SetOn(false);
    EXPECT_EQ(thing->Get<Particles>()->sortLayer, "");
    EXPECT_EQ(thing->Get<Camera>()->filters.blur, 0);
}

TEST(Ambient, OnlyALightMapThatExistsIsTaken) {
    BootToTitleMenu();
    const auto maps =
        Dress(R"({ "MultiLightmapData": { "m_Lightmaps": [null, "Materials/Glow"] } })")->Get<MultiLightmapData>();
    for (const int id : {1, 0, 2, -1}) maps->SetDataLightMap(id);
    EXPECT_EQ(SceneLook::Current()->lightMaps, std::vector{maps->m_Lightmaps[1]});
}

TEST(Ambient, TheMapKeepsThreeCloudsWhileTheirSwitchIsOn) {
    BootToMap();
    const Ref<Enviroment_Cloud> sky = Scenes::All<Enviroment_Cloud>(Which::Any).at(0);
    sky->Object().SetOn(true);
    RunFrames(2);
    EXPECT_EQ(sky->Container->ChildCount(), 0);

    *ZSystem::useMapEffect_Cloud = true;
    RunFrames(2);
    const auto drifts = sky->Container->AllBelow<TweenPosition>(Which::Any);
    ASSERT_EQ(drifts.size(), 3u);
    EXPECT_EQ(drifts[0]->delay, 20);
    drifts[2]->Complete();
    RunFrames(2);
    EXPECT_FALSE(drifts[2]);
    EXPECT_EQ(sky->Container->ChildCount(), 3);
}

}  // namespace
}  // namespace game
