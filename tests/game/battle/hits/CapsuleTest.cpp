#include "engine/core/Random.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Hit.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr Vec3 Muzzle{0, 0, 0};
constexpr Vec3 FarAhead{0, 0, 64};

/// An upright capsule, 2 long between the centres of its ends, and of radius 0.5.
Ref<FastCollider> PutPost(const Vec3& place) {
    const Ref<SceneObject> post = Scenes::Make("Post");
    post->SetPosition(place);
    const Ref<FastCollider> shape = post->Add<FastCollider>();
    shape->colliderNodes.push_back({.transform = post, .firstPt = {0, -1, 0}, .lastPt = {0, 1, 0}});
    return shape;
}

Ref<SceneObject> PutBox(const std::string& name, const Vec3& place, int layer) {
    const Ref<SceneObject> box = Scenes::Make(name);
    box->SetPosition(place);
    box->SetLayer(layer);
    box->Add<Collider>();
    return box;
}

std::vector<std::string> NamesHitByShot(float radius, int penetrateLimit, bool isArmorPiercing) {
    std::vector<Hit> rough;
    std::vector<BulletHit> hits;
    ZUtil::GetZombieColForGun(Muzzle, FarAhead, radius, rough);
    ZUtil::GetZombiePartColForGun(Muzzle, FarAhead, rough, radius, penetrateLimit, isArmorPiercing, hits);
    std::vector<std::string> names;
    for (const BulletHit& hit : hits) names.push_back(hit.hitObject->name);
    return names;
}

TEST(Capsule, AShotMustComeNearerThanTheSumOfTheRadii) {
    struct Case {
        const char* what;
        float aside, shotRadius, scale;
        bool isWall, isActive, hits;
    };
    const Case cases[] = {
        {"thin, inside", 0.49f, 0, 1, false, true, true},
        {"thin, grazing", 0.5f, 0, 1, false, true, false},
        {"thick, inside", 0.74f, 0.25f, 1, false, true, true},
        {"thick, grazing", 0.75f, 0.25f, 1, false, true, false},
        {"thick, past a wall", 0.6f, 0.25f, 1, true, true, false},
        {"on a bone of twice the size", 0.9f, 0, 2, false, true, true},
        {"thin, switched off", 0, 0, 1, false, false, false},
        {"thick, switched off", 0, 0.25f, 1, false, false, false},
    };
    for (const Case& each : cases) {
        const Ref<FastCollider> post = PutPost({each.aside, 0, 8});
        post->Object().SetLocalScale(each.scale);
        post->isWall = each.isWall;
        post->isActive = each.isActive;
        Vec3 point;
        EXPECT_EQ(post->IsTouched(Muzzle, FarAhead, each.shotRadius, point), each.hits) << each.what;
    }
}

TEST(Capsule, AThickShotHitsItsWidthEarlier_AndNeverAtAPointThatIsNoNumber) {
    Vec3 point;
    ASSERT_TRUE(PutPost({0, 0, 8})->IsTouched(Muzzle, FarAhead, 0.1f, point));
    EXPECT_THAT(point, IsNear(Vec3(0, 0, 7), 1e-4f));
    ASSERT_TRUE(PutPost(Muzzle)->IsTouched(Muzzle, FarAhead, 0.1f, point));
    EXPECT_EQ(point, Muzzle);
}

TEST(Capsule, ThickShotsReadTheBoneOnceAFrame_ThinOnesEachTime) {
    const Ref<FastCollider> post = PutPost({0, 0, 8});
    Vec3 point, onShape;
    ASSERT_TRUE(post->IsCylindricalIntersect(Muzzle, FarAhead, 0.1f, point, onShape));
    post->Object().SetPosition({5, 0, 8});
    EXPECT_TRUE(post->IsCylindricalIntersect(Muzzle, FarAhead, 0.1f, point, onShape));
    EXPECT_FALSE(post->IsLineSegmentIntersect(Muzzle, FarAhead, point));
    RunFrames();
    EXPECT_FALSE(post->IsCylindricalIntersect(Muzzle, FarAhead, 0.1f, point, onShape));
}

TEST(Capsule, TheShortCutOfShotsLosesNoHit) {
    Random random(7);
    int hits = 0;
    const Ref<FastCollider> post = PutPost({});
    for (int shot = 0; shot < 500; ++shot) {
        RunFrames();
        post->Object().SetPosition(Vec3(0, 0, 8) + random.InSphere(3));
        post->Object().SetEuler(random.InSphere(180));
        post->Object().SetLocalScale(Vec3(1.2f) + random.InSphere(1));
        Vec3 point, onShape;
        const bool isHit = post->IsCylindricalIntersect(Muzzle, FarAhead, 0.3f, point, onShape);
        ASSERT_EQ(post->IsTouched(Muzzle, FarAhead, 0.3f, point), isHit);
        hits += isHit;
    }
    EXPECT_GT(hits, 100);
}

TEST(Shot, GoesThroughThingsUpToItsLimit_AndTheGroundStopsAllButAPiercingOne) {
    PutBox("Barrel", {0, 0, 4}, Layer::DynamicObjects);
    PutBox("Fence", {0, 0, 6}, Layer::Obstacles);
    PutBox("Wall", {0, 0, 8}, Layer::Ground);
    PutBox("Crate", {0, 0, 12}, Layer::DynamicObjects);
    EXPECT_THAT(NamesHitByShot(0, 1, true), ElementsAre("Barrel"));
    EXPECT_THAT(NamesHitByShot(0, 5, false), ElementsAre("Barrel", "Wall"));
    EXPECT_THAT(NamesHitByShot(0, 5, true), ElementsAre("Barrel", "Wall", "Crate"));
}

TEST(Shot, IsARayUpToARadiusOfAFifth) {
    PutBox("Barrel", {0.6f, 0, 4}, Layer::DynamicObjects);
    EXPECT_THAT(NamesHitByShot(0.2f, 1, false), IsEmpty());
    EXPECT_THAT(NamesHitByShot(0.21f, 1, false), ElementsAre("Barrel"));
}

TEST(Shot, HitsAnArenaFighterOnlyWhereItsShapesAre) {
    const Ref<FastCollider> chest = PutPost({0, 0, 8});
    PutBox("Fighter", {0, 0, 8}, Layer::Zombie)->Add<BattlePlayer>()->colliders = {nullptr, chest};
    EXPECT_THAT(NamesHitByShot(0, 1, false), ElementsAre("Post"));
    chest->Object().SetPosition({2, 0, 8});
    EXPECT_THAT(NamesHitByShot(0, 1, false), IsEmpty());
}

TEST(Shot, HitsEquallyFarAwayKeepTheirOrder) {
    std::vector<BulletHit> hits;
    for (const float distance : {5.f, 7.f, 3.f}) ZUtil::AddBulletHit({.distance = distance}, hits);
    ZUtil::AddBulletHit({.hitPosition = Axis::Up, .distance = 5}, hits);
    EXPECT_EQ(hits[0].distance, 3);
    EXPECT_EQ(hits[2].hitPosition, Axis::Up);
}

TEST(Shot, AnAbilityTakesTheNearestShape_OrSomeWithinItsCone) {
    const std::vector shapes{PutPost({0, 0, 20}), Ref<FastCollider>(), PutPost({0, 0, 10}), PutPost({9, 0, 5})};
    Vec3 point;
    Ref<FastCollider> nearest;
    ASSERT_TRUE(ZUtil::GetFirstColForSkill(Muzzle, Muzzle, FarAhead, shapes, 1, point, nearest));
    EXPECT_EQ(nearest, shapes[2]);

    std::vector<Vec3> points;
    std::vector<Ref<FastCollider>> touched;
    ZUtil::GetColForShotGun(Muzzle, FarAhead, shapes, 1, points, touched, 30, 5);
    EXPECT_THAT(touched, ::testing::UnorderedElementsAre(shapes[0], shapes[2]));
    ZUtil::GetColForShotGun(Muzzle, FarAhead, shapes, 1, points, touched, 30, 1);
    ASSERT_EQ(touched.size(), 1u);
    EXPECT_THAT(points, ElementsAre(IsNear(touched[0]->Object().Position(), 1.01f)));
}

}  // namespace

}  // namespace game
