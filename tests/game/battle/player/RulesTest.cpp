#include "engine/assets/Resources.hpp"
#include "engine/physics/LayerTable.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunLoader.hpp"
#include "game/battle/player/GunRules.hpp"
#include "game/battle/player/HitReaction.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(GunRules, AChanceInPercentHoldsForThatManyRolls) {
    for (const int percent : {0, 1, 5, 10, 29, 57, 100}) {
        int criticals = 0, kills = 0;
        for (int roll = 0; roll < 100; ++roll) {
            criticals += IsCriticalRoll(roll, static_cast<float>(percent));
            kills += IsInstantKillRoll(roll + 1, static_cast<float>(percent) / 100);
        }
        EXPECT_EQ(criticals, percent);
        EXPECT_EQ(kills, percent);
    }
    EXPECT_EQ(HitDamage(30, false), 30);
    EXPECT_EQ(HitDamage(30, true), 60);
    EXPECT_EQ(HitDamage(2'000'000'000, true), std::numeric_limits<int>::max());
}

TEST(GunRules, AShotsClipIsSpedUpButNeverSlowed) {
    for (const auto& [seconds, interval, speed] :
         {std::tuple{0.2f, 500, 1.f}, {0.5f, 250, 2.f}, {0.5f, 0, 1.f}, {0.f, 100, 1.f}})
        EXPECT_FLOAT_EQ(FireClipSpeed(seconds, interval), speed) << seconds << " in " << interval;
}

TEST(GunRules, AnAngleOutsideItsRangeGoesToTheNearerEnd) {
    struct Case {
        float angle, least, most, held;
    };
    for (const Case& c : {Case{100, 300, 420, 420},
                          {250, 300, 420, 300},
                          {30, 300, 420, 30},
                          {470, 300, 420, 420},
                          {-100, 300, 420, 300},
                          {350, -30, 30, 350},
                          {10, 40, 140, 40},
                          {150, 40, 140, 140},
                          {500, -360, 360, 500}})
        EXPECT_EQ(HoldAngle(c.angle, c.least, c.most), c.held) << c.angle << " in " << c.least << ".." << c.most;
}

TEST(GunRules, TheHandsMoveOnShortlyBeforeAClipsEnd) {
    using enum GunAnimIdx;
    struct Case {
        GunAnimIdx clip;
        float length;
        bool isBoosted;
        float time;
    };
    for (const Case& c : {Case{HandShootStart, 0.15f, false, 0.05f},
                          {HandShootStart, 0.15f, true, 0.005f},
                          {HandShootStart, 1, false, 0.8f},
                          {HandShootIdle, 1, true, 0.5f},
                          {HandReload, 2, true, 1.8f},
                          {HandChangeGunDown, 1, false, 0.49f},
                          {HandChangeGunUp, 1, false, 0.95f}})
        EXPECT_NEAR(*EndEventTime(c.clip, c.length, c.isBoosted), c.time, 1e-5) << ClipName(c.clip);
    EXPECT_FALSE(EndEventTime(GunReload, 1, false));
}

TEST(GunRules, SkinGloveAndBoostAddToARecordButAChallengeDropsTheGlove) {
    const Ref<ZSystem> hub = BareHub();
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3", "idItem\tpicName\n1\tRifle");
    PutTable<ConfigWeaponSkin>("DataEvents/ConfigWeaponSkin",
                               "picName\tindex\tdamageBonus\tcriticalRateBonus\taccuracyRateBonus\tpenetrateBonus\t"
                               "iceBulletRate\tclipSizeExt\nRifle\t1\t0.25\t0.5\t0.25\t2\t0.25\t5");
    PutTable<ConfigHandSkin>("DataEvents/ConfigHandSkin",
                             "handID\tdamageBonus\ticeBulletRate\tclipSizeExt\n1\t1\t0.5\t2");
    const UpgradeWeaponRecord gun{
        .idItem = 1, .damage = 25, .maxClip = 30, .radius = 10, .fatalPercent = 10, .penetrateLimit = 1};
    const auto stats = [&gun] {
        return Fill("{0} {1} {2} {3} {4} {5}", gun.damage_(), int{gun.riticalRate()}, gun.radius_(),
                    gun.penetrateLimit_(), gun.iceBulletRate_(), int{gun.clipSize()});
    };
    EXPECT_EQ(stats(), "25 10 10 1 0 30");

    hub->curBoostItemUsed.fill(true);
    EXPECT_EQ(stats(), "37 20 10 1 0 30");
    hub->userData->gunSkinData["Rifle"].CurrentIndex = 1;
    hub->userData->curHandSkin = 1;
    EXPECT_EQ(stats(), "68 30 7.5 3 0.75 37");
    hub->missiontype = MissionType::Challenge;
    EXPECT_EQ(stats(), "43 30 7.5 3 0.25 35");
}

TEST(GunRules, TheServersSpellingOfAGunIsValidOnceCorrected) {
    EXPECT_FALSE(GunInfos::IsValidGunName("McMilanCS5"));
    EXPECT_TRUE(GunInfos::IsValidGunName(GunInfos::GetCorrectGunName("McMilanCS5")));
}

TEST(GunRules, ProjectilesPassTheDeadAndEachOtherButMeetZombiesAndWalls) {
    const Ref<LayerTable> layers = Resources::Get<LayerTable>(LayerTable::Path);
    for (const int passed : {Layer::TriggerVolumes, Layer::Bullets, Layer::Bip, Layer::Debris})
        EXPECT_FALSE(layers->Meet(Layer::Bullets, passed)) << passed;
    for (const int met : {Layer::Zombie, Layer::Ground, Layer::Equipment})
        EXPECT_TRUE(layers->Meet(Layer::Bullets, met)) << met;
}

TEST(Abilities, FireKeepsItsShareOfABossesHealthInTheSumOfItsRows) {
    EXPECT_GT(BareHub()->GetTotalFireSkill()->percentdamageonboss, 0);
}

TEST(HitReactions, DependOnTheKindItsAttackAndItsSide) {
    using Kind = ZombieModel;
    using Attack = AnimAttackType;
    using Shake = CameraAnim::PosCamAnim;
    using Splash = HitReaction::Splash;
    using enum ePlayerBehit;
    const std::pair<Blow, HitReaction> blows[] = {
        {{Kind::Homeless, Attack::Head, true}, {Left, Attack::Head}},
        {{Kind::Policeman, Attack::RightHandStick}, {Right, Attack::RightHandStick, Shake::BossRight}},
        {{.kind = Kind::Nurse, .isCrawling = true}, {Bottom}},
        {{Kind::CrawlCeiling, Attack::Head}, {Top, Attack::Head}},
        {{Kind::Dog, Attack::Head}, {Bottom, Attack::Head}},
        {{Kind::Chief, Attack::LeftHandUp, true}, {Left, Attack::LeftHandUp, Shake::BossLeft}},
        {{Kind::Venom}, {.splash = Splash::VenomOrange}},
        {{Kind::Troll, Attack::RightHandDown}, {Top, Attack::None, Shake::TrollPowAttack}},
        {{Kind::Troll, Attack::Head}, {Top}},
        {{Kind::Butcher, Attack::Knife1}, {Top, Attack::RightHandStick, Shake::BossRight}},
        {{.kind = Kind::GiantSnake, .isThrown = true}, {.camera = Shake::BossRight, .splash = Splash::Venom}},
    };
    for (const auto& [blow, reaction] : blows) EXPECT_TRUE(ReactionTo(blow) == reaction) << NameOf(blow.kind);

    const std::pair<Kind, HitReaction> blasts[] = {
        {Kind::Boomer, {.splash = Splash::Venom}},
        {Kind::FlyHead, {Top}},
        {Kind::Rocky, {Top, Attack::None, Shake::BossCenter}},
        {Kind::Machinist, {}},
    };
    for (const auto& [kind, reaction] : blasts) EXPECT_TRUE(ReactionToBlast(kind) == reaction) << NameOf(kind);
}

}  // namespace
}  // namespace game
