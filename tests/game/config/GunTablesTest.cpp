/*
 * Checks the lookups and sums of the gun, gear, skill and value tables, with special care for what
 * they answer when a row is missing. A table under test mostly comes from TableFrom; one that the
 * tested code fetches by itself is first put under its path with PutTable. Results that depend on
 * the player are steered through the ZSystem hub and its userData, which are set before the call.
 * TakeLog then tells which of the misses were reported.
 */
#include <limits>

#include "engine/services/Settings.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/gear/ConfigModDrone.hpp"
#include "game/config/gear/ConfigModTrade.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/config/values/ConfigKey.hpp"
#include "game/config/values/ConfigParam.hpp"
#include "game/config/values/ConfigStepDistance.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr int Largest = std::numeric_limits<int>::max();
// GetFakeAttribute, GetWeaponPower and fire_Rate are not handed a gun list, so the rows they need
// have to be put under this path first.
const std::string GunListPath = "Config/AllItem/ConfigWeapon_5.3";

TEST(ConfigWeapon, FindsGunsByIdNameAndRegion) {
    const auto guns = TableFrom<ConfigWeapon>(
        "idItem\tpicName\tlevelUnlock\tgunType\tisDefault\tprefabName\n"
        "2\tPistol\t1\t0\t1\tGuns/P\n"
        "5\tRifle\t2\t1\t0\t\n"
        "6\tPump\t2\t2\t0\t\n"
        "2\tTwin\t3\t0\t0\t");
    // Two rows have id 2 and the first one answers. Its UI prefab name is the prefabName with
    // "_UI" added.
    EXPECT_EQ(guns->GetConfigByID(2)->prefab3DUIName, "Guns/P_UI");
    EXPECT_EQ(guns->GetConfigByName("Pump")->idItem, 6);
    EXPECT_THAT(guns->GetAllConfigDefault(), ElementsAre(guns->FirstRow()));
    // The text has no region column: the region of a gun is its levelUnlock, which is 2 for Rifle
    // and Pump.
    EXPECT_THAT(guns->GetAllGunIdByRegion(2), ElementsAre(5, 6));
    EXPECT_THAT(guns->GetSpecGunNameByRegion(2, NewGunType::ShotGun), ElementsAre("Pump"));
    EXPECT_EQ(guns->GetRegionIdBySpecGunName("Rifle"), 2);
    // Unknown guns get different answers: a name falls back to region 1, while an id without a row
    // gives level -1 below.
    EXPECT_EQ(guns->GetRegionIdBySpecGunName("Bow"), 1);
    EXPECT_EQ(guns->GetLevelUnlockByID(9), -1);
}

TEST(ConfigWeapon, NamesTheGunOfTheNextLevel) {
    // The rows are out of level order on purpose of the search. An unlock needs a gun at exactly
    // the next level, so level 2 finds none at 3, while the recommendation looks further and finds
    // Late at 5. Late and Later share that level and the first row wins. Past the last gun Late
    // stays recommended, and Largest also shows that asking for the level after it must not wrap
    // round.
    const auto guns = TableFrom<ConfigWeapon>("idItem\tpicName\tlevelUnlock\n8\tLate\t5\n7\tEarly\t2\n9\tLater\t5");
    const struct {
        int level;
        const char* unlocked;
        const char* recommended;
        int recommendedId;
    } cases[] = {
        {0, "", "", 0}, {1, "Early", "Early", 7}, {2, "", "Late", 8}, {4, "Late", "Late", 8}, {Largest, "", "Late", 8}};
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.level);
        // Both calls take id, and what counts is its value after the second. Starting at -1 shows
        // that the 0 expected for level 0 is really written.
        int id = -1;
        EXPECT_EQ(guns->GetNextNameGunpicGunUnlock(expected.level, id), expected.unlocked);
        EXPECT_EQ(guns->GetNextNameGunpicGunRecommend(expected.level, id), expected.recommended);
        EXPECT_EQ(id, expected.recommendedId);
    }
}

TEST(ConfigWeapon, ShowsStatsOnlyOfAGunThatHasAllFive) {
    // The empty piece of gun 1 is dropped, which leaves the five values needed. Gun 2 has four and
    // gun 3 an unreadable one, so both show 0 for every stat asked, but only the unreadable text
    // is logged.
    PutTable<ConfigWeapon>(GunListPath, "idItem\tfakeAttributes\n1\t10||20|30.5|40|50\n2\t1|2|3|4\n3\tx|2|3|4|5");
    EXPECT_EQ(ConfigWeapon::GetFakeAttribute(1, GunStats::Accuracy), 30.5f);
    EXPECT_EQ(ConfigWeapon::GetFakeAttribute(2, GunStats::Damage), 0);
    EXPECT_EQ(ConfigWeapon::GetFakeAttribute(9, GunStats::Damage), 0);
    EXPECT_EQ(ConfigWeapon::GetFakeAttribute(3, GunStats::Damage), 0);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("gun 3")));
}

TEST(ConfigWeaponAnim, SkipsCommentsAndBuildsThePoses) {
    ConfigWeaponAnim clips;
    clips.LoadFromString(TableText(clips, "animName\thpX\thrY\tgsZ\tgrX\nRifle\t1\t90\t3\t90") + "// a note\n");
    const Row<GunConfigRecord> rifle = clips.GetConfigByAnimName("Rifle");
    EXPECT_EQ(clips.Count(), 1);
    // Columns that are left out count as 0, here y and z of the position and below x and y of the
    // scale.
    EXPECT_EQ(rifle->hlocalPosition, Vec3(1, 0, 0));
    EXPECT_EQ(rifle->glocalScale, Vec3(0, 0, 3));
    // Angles are in degrees: 90 about y turns forward to the right, and 90 about x turns it
    // downwards. The small tolerance allows for rounding in the float rotation.
    EXPECT_THAT(rifle->hlocalRotation * Axis::Forward, IsNear(Axis::Right, 1e-5f));
    EXPECT_THAT(rifle->glocalRotation * Axis::Forward, IsNear(-Axis::Up, 1e-5f));
}

TEST(ConfigUpgradeWeapon, HasOneRowForAllLevelsOfAGun) {
    const auto guns = TableFrom<ConfigUpgradeWeapon>("idItem\ttypeTarget\n0\t0\n44\tcrosshair");
    // A row with idItem 0 can't be found, although the text has one.
    EXPECT_FALSE(guns->GetConfigById(0));
    // 256 + 44 would become 44 if the id were cut to a byte, and would then find the wrong gun.
    EXPECT_FALSE(guns->GetConfigById(256 + 44));
    // The level is ignored, so level 9 gets the gun's only row. That is also why the highest level
    // below is Largest, which amounts to no limit.
    EXPECT_EQ(guns->GetConfigByIdLevel(44, 9)->typeTarget, eTypeTarget::Crosshair);
    EXPECT_EQ(guns->GetConfigById(44)->ragdollPercent, 100);
    EXPECT_EQ(guns->GetConfigLevelMaxById(44), Largest);
}

TEST(ConfigUpgradeWeapon, PowerIsTheDamageOfAMinute) {
    PutTable<ConfigWeapon>(GunListPath, "idItem\ttimeReload\tpowerRate\n1\t2000\t1500\n2\t0\t1000");
    const auto guns =
        TableFrom<ConfigUpgradeWeapon>("idItem\tdamage\tmaxClip\tfireRate\n1\t10\t30\t100\n2\t10\t30\t0\n3\t1\t1\t1");
    // A clip does 10 * 30 = 300 damage and takes 30 * 100 ms to fire and 2000 ms to reload, 5
    // seconds in all. That is 12 clips or 3600 damage a minute, and powerRate 1500 stands for a
    // factor of 1.5.
    EXPECT_FLOAT_EQ(guns->GetWeaponPower(*guns->GetConfigById(1)), 5400);
    // Neither firing nor reloading takes time here, so there is nothing to divide by and the power
    // is 0. Gun 3 also gets 0, but because the gun list lacks it, which is logged.
    EXPECT_EQ(guns->GetWeaponPower(*guns->GetConfigById(2)), 0);
    EXPECT_EQ(guns->GetWeaponPower(*guns->GetConfigById(3)), 0);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Gun 3")));
}

TEST(ConfigUpgradeWeapon, SkinGloveAndBoostShortenTheFireInterval) {
    const Ref<ZSystem> hub = BareHub();
    PutTable<ConfigWeapon>(GunListPath, "idItem\tpicName\n1\tRifle");
    PutTable<ConfigWeaponSkin>("DataEvents/ConfigWeaponSkin", "picName\tindex\tfireRateBonus\nRifle\t1\t0.25");
    PutTable<ConfigHandSkin>("DataEvents/ConfigHandSkin", "handID\tfireRateBonus\n1\t0.5");
    UpgradeWeaponRecord gun;
    // The id leads through the gun list to the name Rifle, under which both the skin's bonus and
    // the player's chosen skin are kept.
    gun.idItem = 1;
    gun.fireRate = 300;
    EXPECT_EQ(gun.fire_Rate(), 300);

    hub->curBoostItemUsed[static_cast<std::size_t>(BoostItems::IncreaseFireSpeed30)] = true;
    // The bonus divides the interval instead of being taken off it: 300 / 1.3 = 230.8, cut to 230.
    EXPECT_EQ(gun.fire_Rate(), 230);

    hub->userData->gunSkinData["Rifle"].CurrentIndex = 1;
    hub->userData->curHandSkin = 1;
    // Bonuses are added before dividing: 300 / (1 + 0.3 + 0.25 + 0.5) = 146.3. In a challenge the
    // glove's 0.5 is left out, which gives 300 / 1.55 = 193.5.
    EXPECT_EQ(gun.fire_Rate(), 146);
    hub->missiontype = MissionType::Challenge;
    EXPECT_EQ(gun.fire_Rate(), 193);
}

TEST(ConfigGunParts, GroupsAGunsRowsByPartAndLevel) {
    const auto parts = TableFrom<ConfigGunParts>(
        "gun_id\ttype\tlevel\tcash\tmedal\n"
        "1\t1\t2\t5\t0\n1\t1\t2\t6\t0\n1\t1\t3\t7\t9\n1\t4\t3\t0\t9\n2\t1\t4\t0\t0\n1\t1\t-1\t0\t0");
    const Row<PartInfosPerGun> gun = parts->GetPartInfosByGunId(1);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("level -1")));
    // Two rows describe level 2 of this part, and the later one, with cash 6, replaces the
    // earlier.
    EXPECT_EQ(gun->GetGunPartByLevel(GunPartType::Ammo, 2)->cash, 6);
    // Levels may have gaps: 1 has no row and gives nothing, although 2 and 3 exist.
    EXPECT_FALSE(gun->GetGunPartByLevel(GunPartType::Ammo, 1));
    EXPECT_FALSE(gun->GetGunPartByLevel(GunPartType::Ammo, 4));
    EXPECT_THAT(gun->NumPartLevelList(), ElementsAre(0, 3, 0, 0, 3, 0)) << "asking past the top must not raise it";
    // Level 3 costs 9 medals, so 2 is the last Ammo level to be had without them.
    EXPECT_EQ(gun->NumPartLevelsWithoutMedal(GunPartType::Ammo), 2);
    EXPECT_EQ(gun->NumPartLevelsWithoutMedal(GunPartType::Magazine), 1);

    // An unknown gun gets an empty group, not a null one. Asking for it must not disturb the group
    // that gun 1 was given before.
    EXPECT_TRUE(parts->GetPartInfosByGunId(7)->parts.IsEmpty());
    EXPECT_EQ(parts->GetPartInfosByGunId(1), gun);
}

TEST(ConfigWeaponSkin, AnswersAGunsSkinsByTheirIndex) {
    const auto skins = TableFrom<ConfigWeaponSkin>("picName\tindex\tnameID\nRifle\t1\t11\nPump\t1\t21\nRifle\t3\t13");
    // The keys are the index cells, not positions: Rifle has 1 and 3 with nothing at 2. Pump also
    // uses index 1 without a clash, as each gun has its own set.
    EXPECT_THAT(skins->GetSkinRecords("Rifle").Keys(), ElementsAre(1, 3));
    EXPECT_EQ(skins->GetSkinRecords("Rifle").At(3)->nameID, 13);
    EXPECT_TRUE(skins->GetSkinRecords("Bow").IsEmpty());
    EXPECT_EQ(skins->GetSkinRecord("Pump", 1)->nameID, 21);
    EXPECT_FALSE(skins->GetSkinRecord("Pump", 3));
}

TEST(ConfigHandSkin, GivesAGlovesBonusesAndNoneForAnUnknownGlove) {
    const auto gloves = TableFrom<ConfigHandSkin>(
        "handID\tdamageBonus\tfireRateBonus\tcriticalRateBonus\tclipSizeExt\n1\t1.5\t0.25\t0.5\t4");
    // Bonuses are cut to whole numbers, not rounded: 7 * 1.5 = 10.5 gives 10, and below 402 * 0.25
    // = 100.5 gives 100 and 15 * 0.5 = 7.5 gives 7.
    EXPECT_EQ(gloves->GetDamage(1, 7), 10);
    EXPECT_EQ(gloves->GetFireRate(1, 402), 100);
    EXPECT_EQ(gloves->GetCriticalRate(1, 15), 7);
    EXPECT_EQ(gloves->GetClipSize(1), 4);

    EXPECT_EQ(gloves->GetDamage(2, 7), 0);
    EXPECT_EQ(gloves->GetClipSize(2), 0);
    EXPECT_TRUE(gloves->GetIDDicSkinRecords(2).IsEmpty());
    // Three questions about glove 2 leave a single entry in the log.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no glove 2")));
}

TEST(GearTables, FindGearByKindAndLevel) {
    const auto gear = TableFrom<ConfigGear>("gearId\tgearTypeId\n1\t1\n2\t6\n3\t6");
    EXPECT_EQ(gear->GetConfigById(2)->gearType, GearType::Legs);
    EXPECT_THAT(gear->GetConfigsByType(GearType::Legs), ElementsAre(gear->RowAt(1), gear->RowAt(2)));

    const auto levels = TableFrom<ConfigGearUpgrade>("gearId\tlevel\n1\t1\n2\t1\n1\t2");
    EXPECT_EQ(levels->GetConfigByIdAndLevel(1, 2), levels->LastRow());
    EXPECT_EQ(levels->GetMaxLevel(1), 2);
    // A gear without rows has 0 as its highest level, below any real one.
    EXPECT_EQ(levels->GetMaxLevel(3), 0);
}

TEST(ConfigDamageLimitByGear, PointsOutsideTheRangesTakeTheFirstOrLastRow) {
    const auto limits = TableFrom<ConfigDamageLimitByGear>("Id\tMinGear\tMaxGear\n1\t0\t99\n2\t100\t199\n3\t200\t299");
    // Both ends belong to a range, so 99 is still row 1 and 100 already row 2. Points below or
    // above every range take the nearest end, and only an empty table gives nothing.
    for (const auto& [points, id] : {std::pair{-5, 1}, {99, 1}, {100, 2}, {500, 3}})
        EXPECT_EQ(limits->GetConfigByGearPoint(points)->Id, id) << points;
    EXPECT_FALSE(ConfigDamageLimitByGear().GetConfigByGearPoint(1));
}

// The row with level 0 is no level: it holds what each level past the last adds, here 5 armor and
// 100 to the price. It stands between the others to show that its place in the text doesn't
// matter.
constexpr std::string_view ArmorLevels =
    "level\tvalueArmor\tprice\tpriceType\n1\t10\t20\t1\n0\t5\t100\t0\n2\t20\t300\t0\n3\t30\t400\t7";

TEST(ConfigUpgradeArmor, GoesOnPastItsLastLevel) {
    const auto levels = TableFrom<ConfigUpgradeArmor>(ArmorLevels);
    EXPECT_EQ(levels->count(), 3);
    EXPECT_EQ(levels->GetConfig(2), levels->RowAt(1));

    const Row<ConfigUpgradeArmorRecord> fifth = levels->GetConfig(5);
    // Level 5 is two steps past the last row, so its armor is 30 + 2 * 5 = 40 and its price 400 +
    // 2 * 100 = 600.
    EXPECT_EQ(fifth->level, 5);
    EXPECT_EQ(fifth->valueArmor, 40);
    EXPECT_EQ(fifth->price, 600);
    EXPECT_EQ(levels->GetConfig(5), fifth);
}

TEST(ConfigUpgradeArmor, APriceThatOverflowsNeverComesOutCheap) {
    const auto levels = TableFrom<ConfigUpgradeArmor>(ArmorLevels);
    // The true price, 400 + 29,999,997 * 100, is above what an int can hold, so it stops at
    // Largest.
    EXPECT_EQ(levels->GetConfig(30'000'000)->price, Largest);
    // The true price is 4,294,967,700. Taken modulo 2^32 that is 404, a believable price, so
    // checking only for a negative result would miss this overflow.
    EXPECT_EQ(levels->GetConfig(42'949'676)->price, Largest) << "in 32 bits this one is 404";
}

TEST(ConfigPlayerArmorRecord, KnowsItsDurabilityAndWhatThePlayerCanPay) {
    PutTable<ConfigUpgradeArmor>("Config/AllItem/ConfigUpgradeArmor", ArmorLevels);
    const Row<ConfigPlayerArmorRecord> vest =
        TableFrom<ConfigPlayerArmor>("ID\tarmor\n1\t50")->GetConfigPlayerRecordByID(1);
    // The total is the vest's own 50 plus the 20 of level 2. Repair at 70 therefore costs nothing,
    // while 3 missing points cost 150.
    EXPECT_EQ(vest->GetTotalArmor(2), 70);
    EXPECT_EQ(vest->GoldRepair(70, 2), 0);
    EXPECT_EQ(vest->GoldRepair(67, 2), 150);

    UserData& profile = *Scenes::Make("ZSystem")->Add<ZSystem>()->userData;
    profile.payMoney = 20;
    profile.gameMoney = 299;
    // Level 1 costs 20 of payMoney, and having exactly that is enough. Level 2 is paid from
    // gameMoney, where 299 falls one short of 300.
    EXPECT_TRUE(vest->CanUpgrade(1));
    EXPECT_FALSE(vest->CanUpgrade(2));
    profile.gameMoney = 1000;
    EXPECT_TRUE(vest->CanUpgrade(2));
    EXPECT_FALSE(vest->CanUpgrade(3)) << "an unknown currency";
    EXPECT_FALSE(vest->CanUpgrade(Largest));
    // CanUpgrade only answers the question; neither balance may change.
    EXPECT_EQ(profile.payMoney, 20);
    EXPECT_EQ(profile.gameMoney, 1000);
}

TEST(ConfigMod, KeepsOnlyWholePairsOfStats) {
    // Base and upgrade stats belong together by position. The unreadable x therefore takes the 5
    // opposite with it, and mod 2 is cut to the one pair it has.
    const auto mods = TableFrom<ConfigMod>("Id\tType\tstrBaseStat\tstrUpgradeStat\n1\t2\t1|x|3\t4|5|6\n2\t11\t1|2\t7");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("mod 2 has 2 stats but only 1")));
    EXPECT_THAT(mods->GetModConfigById(1)->BaseStats, ElementsAre(1, 3));
    EXPECT_THAT(mods->GetModConfigById(1)->UpgradeStat, ElementsAre(4, 6));
    EXPECT_THAT(mods->GetModConfigByType(ModType::Companion).at(0)->BaseStats, ElementsAre(1));
    EXPECT_THAT(mods->GetModConfigByType(ModType::FreezeZombie), IsEmpty());
}

TEST(ModTables, ALevelWithoutARowCountsAsTheHighest) {
    const auto trade = TableFrom<ConfigModTrade>("Level\tPoint\n1\t10\n2\t25");
    EXPECT_EQ(trade->GetPointTradeByModLevel(1), 10);
    EXPECT_EQ(trade->GetPointTradeByModLevel(9), 25);
    EXPECT_EQ(TableFrom<ConfigModTrade>("")->GetPointTradeByModLevel(1), 0);

    const auto drones = TableFrom<ConfigModDrone>("id\tlevel\n1\t1\n1\t5\n1\t2\n2\t7");
    // The highest level of drone 1 is 5, which stands in its middle row, so it isn't simply the
    // last row that answers. Level 7 belongs to drone 2 and must not be picked.
    for (const auto& [asked, given] : {std::pair{2, 2}, {9, 5}, {0, 5}})
        EXPECT_EQ(drones->GetModConfigByIdLevel(1, asked)->level, given);
    EXPECT_FALSE(drones->GetModConfigByIdLevel(3, 1));
}

TEST(SkillTables, FindNodesAndTheEffectsOfTheirSteps) {
    const auto skills =
        TableFrom<ConfigSkillSpAb>("tree\tbranch\tleaf\tlevel\tisDefault\n1\t1\t2\t1\t1\n1\t1\t2\t2\t\n1\t2\t1\t3\t1");
    // Only rows marked as default are written, each as tree_branch_leaf:level and closed by a
    // semicolon.
    EXPECT_EQ(skills->GetSpAbDefaultData(), "1_1_2:1;1_2_1:3;");
    EXPECT_EQ(skills->GetFireSpAb(1, 1, 2, 2), skills->RowAt(1));
    // The node exists, but only at level 3, so asking for level 1 gives nothing.
    EXPECT_FALSE(skills->GetFireSpAb("1_2_1", 1));
    EXPECT_FALSE(skills->GetFireSpAb("9_9_9", 1));

    const auto effects = TableFrom<ConfigSkillSpAbEff>("Type\tFolder\tStep1\tStep6\n1\tFire/\tSpark\tAsh");
    EXPECT_EQ(effects->GetSkillSpAbEff(Skill_Type::Fire, StepSkill::Step1), "Fire/Spark");
    EXPECT_EQ(effects->GetSkillSpAbEff(Skill_Type::Fire, StepSkill::Step6), "Fire/Ash");
    // A step without an effect gives an empty path, not the bare folder "Fire/".
    EXPECT_EQ(effects->GetSkillSpAbEff(Skill_Type::Fire, StepSkill::Step3), "");
    EXPECT_EQ(effects->GetSkillSpAbEff(Skill_Type::Fire, StepSkill::None), "");
    EXPECT_EQ(effects->GetSkillSpAbEff(Skill_Type::Ice, StepSkill::Step1), "");
}

TEST(ValueTables, AnswerAMissingRowWithNothing) {
    const auto params = TableFrom<ConfigParam>("paramId\tvalue\n1\t2.5");
    const auto steps = TableFrom<ConfigStepDistance>("id\tdistance\ttime\n312\t3\t2");
    const auto effects = TableFrom<ConfigEff>("id\tpath\n75\tEffects/Blast");
    EXPECT_EQ(params->GetValue(1), 2.5f);
    // The speed is distance over time, 3 / 2, and the row's id 312 is what kind 3, Crawl and Fast
    // lead to.
    EXPECT_EQ(steps->GetSpeed(3, AnimMovingType::Crawl, SpeedMovingType::Fast), 1.5f);
    EXPECT_EQ(effects->GetPathByName(EffectID{75}), "Effects/Blast");

    EXPECT_EQ(params->GetValue(2), 0);
    EXPECT_EQ(steps->GetSpeed(3, AnimMovingType::Walk, SpeedMovingType::Fast), 0);
    EXPECT_EQ(effects->GetPathByName(EffectID{76}), "");
    EXPECT_EQ(ConfigKey().GetValue(5), "");
    // Four lookups missed but only three are logged: an effect without a path is passed over in
    // silence.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("parameter 2"), HasSubstr("kind 3"), HasSubstr("key 5")));
}

TEST(ConfigKey, TakesItsSecretsFromTheDeployment) {
    const Row<ConfigKey> keys = ConfigManager::instance()->configTapjoyKey();
    for (int id = 1; id <= 4; ++id) EXPECT_EQ(keys->GetValue(id), "") << "no key may be built in";

    Settings::Set("offerWallAndroidSecret", "open sesame");
    // The table was fetched before the setting was made, so GetValue reads the setting when it is
    // asked, and key 4, which has none, stays empty.
    EXPECT_EQ(keys->GetValue(2), "open sesame");
    EXPECT_EQ(keys->GetValue(4), "");
}

}  // namespace
}  // namespace game
