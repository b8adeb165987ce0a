/*
 * Checks a human figure made from its template: bone paths, the limbs in its sub-meshes, the
 * height of its feet in the clips, and the capsules that shots hit. PoseAt sets a clip's time and
 * poses at once, so LowestPointOf can read the result without a frame being run. The test of
 * copied capsules lets time pass instead, and the ray test uses a bare bone so that its distances
 * can be worked out by hand.
 */
#include <set>

#include "engine/animation/BoneCapsules.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr const char* ClipNames[] = {"Idle", "Walk", "Run", "Attack", "Hit", "Fall", "Crawl"};

Ref<SceneObject> MakeFigure(const Vec3& place = {}, float yaw = 0) {
    return Scenes::CopyAt(Resources::Get<Template>("Figures/Human"), place, FromEuler({0, yaw, 0}));
}

void PoseAt(SceneObject& figure, std::string_view clip, float share) {
    ClipPlayer& player = *figure.Get<ClipPlayer>();
    player.Play(clip);
    player[clip].time = share * player[clip].Length();
    player.Pose();
}

float LowestPointOf(const SceneObject& figure) {
    const SkinnedRenderer& body = *figure.Below<SkinnedRenderer>(Which::Any);
    // Starting from vertex 0 needs a mesh with at least one vertex.
    float lowest = body.PosedVertex(0).y;
    for (std::size_t vertex = 1; vertex < body.mesh->positions.size(); ++vertex) {
        lowest = std::min(lowest, body.PosedVertex(vertex).y);
    }
    return lowest;
}

/// The name of the bone that a shot from the front hits at this place.
std::string BoneShotAt(const SceneObject& figure, float x, float y) {
    // The ray starts at z 50 and runs towards lower z, so the figure must stand nearer than that.
    // A miss gives an empty name.
    const auto hit = figure.Get<BoneCapsules>()->CastRay({x, y, 50}, {0, 0, -2});
    return hit ? hit->bone->name : "";
}

TEST(Figure, HasItsBonesByPathAndALimbInEachSubMesh) {
    const Ref<SceneObject> figure = MakeFigure();
    const Ref<SceneObject> spine = figure->Child("Bip001/Bip001 Pelvis/Bip001 Spine");
    EXPECT_TRUE(spine->Child("Bip001 L Thigh/Bip001 L Calf/Bip001 L Foot"));
    EXPECT_TRUE(spine->Child("Bip001 Spine1/Bip001 Spine2/Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm"));
    EXPECT_THAT(figure->Child("Bip001/Bip001 Footsteps")->Position(), IsNear(Vec3(), 0.01f));

    const Mesh& mesh = *figure->Below<SkinnedRenderer>(Which::Any)->mesh;
    ASSERT_EQ(mesh.subMeshes.size(), 6u);
    // The set sorts the names and drops repeats, so the expected bones stand in alphabetical
    // order.
    std::set<std::string> leftArm;
    for (const std::uint32_t vertex : mesh.subMeshes[2]) leftArm.insert(mesh.boneNames[mesh.skins[vertex].bones[0]]);
    EXPECT_THAT(leftArm, ElementsAre("Bip001 L Forearm", "Bip001 L Hand", "Bip001 L UpperArm"));
}

TEST(Figure, NeitherFloatsNorSinksInAnyClip) {
    const Ref<SceneObject> figure = MakeFigure();
    for (const std::string_view clip : ClipNames) {
        // A step of 1/16 has no rounding error in binary, so the sum reaches exactly 1 and the
        // clip's last pose is checked too: 17 poses a clip.
        for (float share = 0; share <= 1; share += 0.0625f) {
            PoseAt(*figure, clip, share);
            EXPECT_NEAR(LowestPointOf(*figure), 0, clip == "Run" ? 0.25 : 0.08) << clip << " at " << share;
        }
    }
}

TEST(Figure, TheCapsulesOfACopyFollowTheBonesOfTheCopy) {
    const Ref<SceneObject> original = MakeFigure();
    const Ref<SceneObject> copy = Scenes::Copy(original);
    copy->SetPosition({5, 0, 0});
    // Capsules still tied to the original's bones would be hit at x 0 and missed at x 5.
    EXPECT_EQ(BoneShotAt(*copy, 5, 1.65f), "Bip001 Head");
    EXPECT_EQ(BoneShotAt(*copy, 0, 1.65f), "");

    copy->Get<ClipPlayer>()->Play("Fall");
    RunSeconds(2);
    EXPECT_EQ(BoneShotAt(*copy, 5, 1.65f), "");
    EXPECT_EQ(BoneShotAt(*original, 0, 1.65f), "Bip001 Head");

    // The hit comes first to prove that a calf is at this place; switching off the thigh must then
    // take the calf below it out as well.
    EXPECT_EQ(BoneShotAt(*original, -0.1f, 0.3f), "Bip001 L Calf");
    original->Descendant("Bip001 L Thigh")->SetOn(false);
    EXPECT_EQ(BoneShotAt(*original, -0.1f, 0.3f), "");
}

TEST(BoneCapsules, ARayHitsSideAndEndsFromOutsideAndWithinItsLength) {
    const Ref<SceneObject> bone = Scenes::Make("Bone");
    bone->SetLocalScale(2);
    const Ref<BoneCapsules> shape = bone->Add<BoneCapsules>();
    // The bone's scale of 2 applies to places and radii: the first capsule reaches from y 0 to 2
    // with radius 0.5, and the second, whose ends coincide, is a ball at z 6 with radius 1.
    shape->capsules = {{bone, {0, 0, 0}, {0, 1, 0}, 0.25f}, {bone, {0, 0, 3}, {0, 0, 3}, 0.5f}};

    constexpr float None = -1;
    // At y 2.3 the ray meets the round end 0.3 above its centre, where the half width is sqrt(0.25
    // - 0.09) = 0.4, hence 5 - 0.4 = 4.6. From x -11 the side is 10.5 away, beyond the length of
    // 10. A ray that starts inside a capsule passes out of it unnoticed but can still hit the
    // ball, at 6 - 1 = 5.
    const struct {
        Vec3 origin, direction;
        float distance;
    } cases[] = {
        {{-5, 1, 0}, {1, 0, 0}, 4.5f},    {{0, 5, 0}, {0, -1, 0}, 2.5f},  {{-5, 2.3f, 0}, {1, 0, 0}, 4.6f},
        {{-5, 2.6f, 0}, {1, 0, 0}, None}, {{-5, 1, 0}, {-1, 0, 0}, None}, {{-11, 1, 0}, {1, 0, 0}, None},
        {{0, 0.1f, 0}, {0, 1, 0}, None},  {{0, 0, 0}, {0, 0, 1}, 5},      {{0, 0, 10}, {0, 0, -1}, 3},
        {{-5, 1, 0}, {0, 0, 0}, None},
    };
    for (const auto& [origin, direction, distance] : cases) {
        const auto hit = shape->CastRay(origin, direction, 10);
        EXPECT_NEAR(hit ? hit->distance : None, distance, 1e-4) << origin.x << ", " << origin.y << ", " << origin.z;
    }
}

/// For people to look at: a row for each clip, from the side, and in its last column from the front.
TEST(Figure, IsDrawnInEachClip) {
    constexpr int Moments = 8;
    constexpr float Cell = 2.3f;
    Device::SetScreenSize(1600, 1260);
    const Ref<Camera> camera = Scenes::Make("Camera")->Add<Camera>();
    camera->isFlat = true;
    camera->flatHeight = Cell * std::size(ClipNames);
    camera->background = {0.85f, 0.87f, 0.9f};
    // Columns stand at x 0 to 18.4, so 9.2 is their middle. Figures rise from their row's y, which
    // is why the centre lies above the middle of the rows, at -6.9.
    camera->Object().SetPosition({Cell * Moments / 2, Cell * -2.55f, -10});

    Vec3 place;
    for (const std::string_view clip : ClipNames) {
        for (int moment = 0; moment < Moments; ++moment) {
            place.x = Cell * static_cast<float>(moment);
            // Dividing by one less than the count makes the last of the eight moments the very end
            // of the clip.
            PoseAt(*MakeFigure(place, 105), clip, static_cast<float>(moment) / (Moments - 1));
        }
        // `place.x` still holds the last moment's column, so this figure stands one cell further
        // right.
        PoseAt(*MakeFigure(place + Axis::Right * Cell, 180), clip, 0.3f);
        place.y -= Cell;
    }
    const Held<Image> picture = DrawPicture("FigureClips");
    EXPECT_LT(ShareOfColour(*picture, {{-380, -300}, {380, 300}}, camera->background), 0.95f);
}

}  // namespace
}  // namespace engine
