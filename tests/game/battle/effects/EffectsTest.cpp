#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/input/Device.hpp"
#include "game/battle/effects/BoxFaces.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/TimedEnds.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr const char* Stage = R"({
  "SceneLook": {"ambient": "#5a6c9c", "hasFog": true, "fogColour": "#7a6078", "fogDensity": 0.03},
  "/Sun": {"turn": [30, 20, 0], "Light": {"colour": "#ffb080"}},
  "/Street": {"Renderer": {"mesh": "Models/Places/Street"}},
  "/Eye": {"at": [0, 1.7, 0], "turn": [4, 0, 0], "Camera": {"fieldOfView": 40, "background": "#7a6078"}}
})";

struct Exhibit {
    std::string path;
    float height;
    bool isOnBody = true;
};

struct Gallery {
    const char* name;
    double seconds;
    std::vector<Exhibit> exhibits;
};

const Gallery Galleries[] = {
    {"Hits",
     0.1,
     {{"EF_BeShoot_0001", 1.3f}, {"EF_ZombiePartDead", 1.6f}, {"EF_HitWoodShield", 1.2f}, {"EF_HitIronShield", 1.2f}}},
    {"Bursts",
     0.2,
     {{"EF_BodyExplosion", 1.1f, false},
      {"EF_ZombieIceExplosion", 0, false},
      {"EF_PumpkinHeadShot_High", 1.6f},
      {"EF_SnowHeadShot", 1.6f}}},
    {"Blasts",
     0.25,
     {{"Ef_ZombieBoomExplosion_orange", 0, false},
      {"Ef_ZombieBoomExplosion_01", 1.1f, false},
      {"EF_ExplosionStone_01", 1, false}}},
    {"Lasting",
     0.9,
     {{"Abilities/OnFire", 1.1f},
      {"Abilities/Frozen", 1.1f},
      {"Abilities/Shocked", 1.1f},
      {"EF_ZombiePortal", 0},
      {"sacredGround", 0}}},
    {"Abilities",
     0.2,
     {{"Abilities/FireBullet", 1.3f, false},
      {"Abilities/IceBullet", 1.3f, false},
      {"Abilities/FireImpact", 0.3f, false},
      {"Abilities/IceImpact", 0.3f, false}}},
};

int SpecksOf(Ref<SceneObject> effect) {
    std::size_t specks = 0;
    for (const Ref<Particles> system : effect->AllBelow<Particles>(Which::Active)) specks += system->Live().size();
    return static_cast<int>(specks);
}

TEST(Effects, AreDrawn) {
    BareHub();
    Device::SetScreenSize(1280, 540);
    PutContent({{"Stage.template.json", Stage}});
    for (const Gallery& gallery : Galleries) {
        const Ref<SceneObject> stage = Scenes::Copy(Resources::Get<Template>("Stage"));
        std::vector<Ref<SceneObject>> shown;
        const float step = 8 / static_cast<float>(gallery.exhibits.size());
        Vec3 place{step / 2 - 4, 0, 5.5f};
        for (const Exhibit& exhibit : gallery.exhibits) {
            if (exhibit.isOnBody)
                Scenes::CopyAt(Resources::Get<Template>("Figures/Zombie"), place, FromEuler({0, 180, 0}), stage);
            shown.push_back(EffectPoolManager::instance()->SpawnEff("Effects/" + exhibit.path,
                                                                    place + Vec3(0, exhibit.height, -0.1f)));
            place.x += step;
        }
        RunSeconds(gallery.seconds);
        DrawPicture(std::string("Effects") + gallery.name);

        for (const Ref<SceneObject> effect : shown) {
            EXPECT_GT(SpecksOf(effect), 0) << effect->name;
            EffectPoolManager::instance()->DeSpawnEff(effect);
        }
        stage->DestroyNow();
    }
}

TEST(BoxFaces, TurnAnEffectTowardTheFirstFaceThatHoldsThePoint) {
    const Vec3 box{2, 4, 6};
    const std::pair<Vec3, Vec3> cases[] = {
        {{1, 0, 0}, {0, 90, 0}}, {{-1, 0, 0}, {0, 270, 0}}, {{0, 2, 0}, {-90, 0, 0}}, {{0, -2.0005f, 0}, {-270, 0, 0}},
        {{1, 2, 3}, {}},         {{1, 2, 0}, {-90, 0, 0}},  {{1.002f, 0, 0}, {}},
    };
    for (const auto& [point, turn] : cases) EXPECT_EQ(DirectionEff(point, box), turn);
}

TEST(TimedEnds, SlowMotionStretchesOnlyThoseThatCountGameTime) {
    PutContent({{"Prop.template.json",
                 R"({"/Real": {"DestroyIgnoreTimeScale": {}}, "/Game": {"AutoDestroyObj": {"time": 1}}})"}});
    BareHub();
    const Ref<SceneObject> both = Scenes::Copy(Resources::Get<Template>("Prop"));
    both->Child("Real")->Get<DestroyIgnoreTimeScale>()->SetupTime(1);
    Clock::SetScale(0.5f);
    Clock::SetUtc(Clock::Utc() - Duration::FromDays(1));

    EXPECT_TRUE(RunUntil([&] { return !both->Child("Real"); }));
    EXPECT_TRUE(both->Child("Game"));
    EXPECT_TRUE(RunUntil([&] { return !both->Child("Game"); }));
}

}  // namespace
}  // namespace game
