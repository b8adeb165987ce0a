/*
 * Checks built-in shapes, loaded mesh files and the renderers that use them by comparing numbers,
 * without drawing a picture. The mesh tests read vertices, normals and tangents directly. The
 * renderer tests first put small made-up files in place, load them through Resources and then copy
 * scene objects, since the question there is what a copy shares with its original.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Mesh, ShapesHaveTheirSizeAndTheirTrianglesFaceOutward) {
    const std::pair<Shape, Vec3> sizes[] = {{Shape::Box, {1, 1, 1}},
                                            {Shape::Sphere, {1, 1, 1}},
                                            {Shape::Capsule, {1, 2, 1}},
                                            {Shape::Cylinder, {1, 1, 1}},
                                            {Shape::Quad, {1, 1, 0}}};
    for (const auto& [shape, size] : sizes) {
        const Held<Mesh> mesh = MeshOf(shape);
        SCOPED_TRACE(mesh->name);
        EXPECT_EQ(mesh->Fault(), "");
        EXPECT_THAT(mesh->GetBounds().size, IsNear(size, 1e-4f));

        // The copy leaves the stored normals untouched for the comparison; recomputed in place,
        // they would be compared with themselves. A dot product above 0.9 keeps two unit normals
        // within about 26 degrees, while triangles wound inward would give a value near -1.
        const Held<Mesh> byWinding = mesh->Copy();
        byWinding->RecomputeNormals();
        const std::size_t middle = mesh->positions.size() / 2 + 1;
        EXPECT_GT(glm::dot(byWinding->normals[middle], mesh->normals[middle]), 0.9f);
    }
}

TEST(Mesh, TangentsRunAlongThePictureAndMarkAMirroredOne) {
    const Held<Mesh> quad = MeshOf(Shape::Quad)->Copy();
    quad->RecomputeTangents();
    EXPECT_EQ(quad->tangents.at(0), Vec4(1, 0, 0, 1));

    // With u running the other way the tangent turns to -x, and its w changes sign to mark the
    // mirroring.
    for (Vec2& uv : quad->uvs) uv.x = 1 - uv.x;
    quad->RecomputeTangents();
    EXPECT_EQ(quad->tangents.at(0), Vec4(-1, 0, 0, -1));
}

TEST(Mesh, ADamagedFileGivesOneLineAndNoMesh) {
    // Three positions allow the indices 0 to 2, so the 3 in the sub-mesh points past the end.
    UseOnlyContent({{"Torn.mesh.json", R"({"positions": [[0,0,0], [0,1,0], [1,0,0]], "subMeshes": [[0, 1, 3]]})"}});
    EXPECT_FALSE(Resources::Get<Mesh>("Torn"));
    EXPECT_THAT(TakeLog(), ElementsAre(testing::AllOf(HasSubstr("Torn.mesh.json"), HasSubstr("sub-mesh 0"))));
}

TEST(SkinnedRenderer, FollowsBonesByNameInCopiesAndUnderAnotherRoot) {
    UseOnlyContent({{"Body.mesh.json", R"({"parts": [{"bone": "Arm"}, {"bone": "Tail", "subMesh": 1}]})"}});
    const Ref<SceneObject> figure = Scenes::Make("Figure");
    Scenes::Make("Arm", figure)->SetLocalPosition({0, 5, 0});
    const auto body = Scenes::Make("Body", figure)->Add<SkinnedRenderer>();
    body->mesh = Resources::Get<Mesh>("Body");
    body->BindTo(*figure);
    const Vec3 corner = body->mesh->positions.front();
    EXPECT_THAT(body->PosedVertex(0), IsNear(corner + Vec3(0, 5, 0), 1e-5f));
    EXPECT_THAT(body->PosedVertex(24), IsNear(corner, 1e-5f)) << "the missing tail stays with the object";

    // The copy has to follow its own arm: the old one still stands at (0, 5, 0), so a bone shared
    // with the original would give that offset and not (7, 0, 0).
    const Ref<SceneObject> copy = Scenes::Copy(figure);
    copy->Child("Arm")->SetLocalPosition({7, 0, 0});
    EXPECT_THAT(copy->Below<SkinnedRenderer>(Which::Any)->PosedVertex(0), IsNear(corner + Vec3(7, 0, 0), 1e-5f));

    body->BindTo(*copy);
    EXPECT_THAT(body->PosedVertex(0), IsNear(corner + Vec3(7, 0, 0), 1e-5f));
}

TEST(Drawable, AWriteToItsOwnMaterialReachesNobodyElse) {
    UseOnlyContent({{"Skin.material.json", R"({"numbers": {"wear": 0.25}})"}});
    const auto first = Scenes::Make("Zombie")->Add<Renderer>();
    first->SetMaterial(Resources::Get<Material>("Skin"));
    const auto second = Scenes::Copy(first->Object())->Get<Renderer>();

    const Ref<Material> own = first->OwnMaterial();
    own->values.SetNumber("wear", 1);
    // A second call returns the same material, so values written earlier are kept.
    EXPECT_EQ(first->OwnMaterial(), own);
    EXPECT_EQ(second->SharedMaterial()->values.Number("wear"), 0.25f);

    // Copying a renderer that already has its own material must not share that one: the 2 written
    // here would otherwise replace the 1.
    Scenes::Copy(first->Object())->Get<Renderer>()->OwnMaterial()->values.SetNumber("wear", 2);
    EXPECT_EQ(own->values.Number("wear"), 1);
}

}  // namespace
}  // namespace engine
