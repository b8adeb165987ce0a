/*
 * Checks how a player's profile owns its records: the gun it starts with, the independence of
 * copies, and the lifetime of Row handles. Guns are reached through guns() or GetInfoGunById, and
 * writes through a handle land in the profile itself.
 */
#include "game/profile/UserData.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(UserData, NewProfileGetsTheStartingGunOnce) {
    UserData profile;
    EXPECT_THAT(profile.guns().Keys(), ElementsAre(2));
    EXPECT_FALSE(profile.GetInfoGunById(3));

    profile.GetInfoGunById(2)->LevelOf(GunPartType::Grip) = 4;
    EXPECT_EQ(profile.guns().At(2), (InfoGun{2, {0, 0, 0, 4, 0, 0}}));

    // An explicitly emptied set must stay empty; the starting gun is not handed out a second time.
    profile.SetGuns({});
    EXPECT_TRUE(profile.guns().IsEmpty());
}

TEST(UserData, CopySharesNothing) {
    UserData live;
    // Called for its effect alone, so that gun 2 is there before the profile is copied.
    live.guns();
    live.boughtRecommendPack[RecommendPackType::STARTER][1] = {7};
    UserData copy = live;
    EXPECT_TRUE(copy == live);

    copy.GetInfoGunById(2)->LevelOf(GunPartType::Body) = 1;
    copy.boughtRecommendPack[RecommendPackType::STARTER][1].push_back(8);
    EXPECT_FALSE(copy == live);
    EXPECT_EQ(live.GetInfoGunById(2)->LevelOf(GunPartType::Body), 0);
    EXPECT_THAT(live.boughtRecommendPack[RecommendPackType::STARTER][1], ElementsAre(7));
}

// Callers keep Row handles while the profile grows, so adding 197 more records must not move the
// existing ones. A container that reallocates on growth would break both address checks.
TEST(UserData, HeldRecordsStayValidWhileOthersAreAdded) {
    UserData profile;
    const Row<RegionStoreData> region = profile.regionStoreDatas.emplace_back(RegionStoreData{.region = 1});
    const Row<InfoGun> gun = profile.GetInfoGunById(2);

    for (int id = 3; id < 200; ++id) {
        profile.regionStoreDatas.push_back({.region = id});
        profile.guns().Set(id, {.gun_id = id});
    }
    EXPECT_EQ(region.Get(), &profile.regionStoreDatas.front());
    EXPECT_EQ(gun.Get(), profile.guns().Find(2));
}

}  // namespace
}  // namespace game
