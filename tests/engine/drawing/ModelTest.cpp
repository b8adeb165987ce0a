/*
 * Builds meshes from the text of models and kits, and checks the result by size, volume, colours
 * and bones, so that no test depends on the order of triangles. Most tests hand their text to one
 * helper, which replaces the content and loads the model through the same path as any other mesh.
 * Faulty text must still give a usable mesh and name its place in the log. The last test reads the
 * walkers that are shipped and holds them against the plain human figure.
 */
#include <map>
#include <set>

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using ::testing::AllOf;
using ::testing::IsSupersetOf;

constexpr Colour Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

// Replaces the whole content on each call, so a model sees only this kit and the material Rust. An
// empty kit does no harm to a text that doesn't include it.
Held<Mesh> ModelOf(const std::string& text, const std::string& kit = "") {
    UseOnlyContent({{"Thing.model", text}, {"Parts.kit", kit}, {"Rust.material.json", "{}"}});
    return Resources::Get<Mesh>("Thing");
}

/// Below 0 when the faces look inward. Measured from a point outside, so that a hole changes it.
float VolumeOf(const Mesh& mesh) {
    float volume = 0;
    for (const Mesh::Triangles& corners : mesh.subMeshes) {
        const auto corner = [&](std::size_t at) { return mesh.positions[corners[at]] - Vec3(3, 4, 5); };
        // A triangle and the chosen point span a tetrahedron with the signed volume a · (b × c) /
        // 6. Over a closed surface the parts outside the solid cancel out, and what is left is the
        // enclosed volume, wherever the point lies.
        for (std::size_t at = 0; at < corners.size(); at += 3)
            volume += glm::dot(corner(at), glm::cross(corner(at + 1), corner(at + 2))) / 6;
    }
    return volume;
}

/// The colours of the mesh, from the left, with repeats left out.
std::vector<Colour> ColoursAlongX(const Mesh& mesh) {
    std::map<float, Colour> byPlace;
    for (std::size_t at = 0; at < mesh.positions.size(); ++at) byPlace[mesh.positions[at].x] = mesh.colours[at];
    std::vector<Colour> colours;
    for (const auto& [x, colour] : byPlace) {
        if (colours.empty() || colours.back() != colour) colours.push_back(colour);
    }
    return colours;
}

TEST(Model, EverySolidIsClosedLooksOutwardAndHasItsSize) {
    // The volumes can be worked out by hand. The bevelled box loses 12 edges of 0.1 × 0.1 / 2 × 2,
    // which is 0.12, and gets about 0.006 back where they overlap at the corners: 7.886. A taper
    // to 0 makes a pyramid, 2 × 3 × 2 / 3 = 4. The L-shaped outline covers 3 squares, times a
    // width of 0.5, and is given in both directions because either must face outward. A negative
    // scale would likewise turn 6 into -6 if the winding were not turned with it.
    const struct {
        const char* line;
        Vec3 size;
        float volume;
    } cases[] = {
        {"box size=1,2,3", {1, 2, 3}, 6},
        {"box size=1,2,3 turn=0,90,0 scale=-1,1,1", {3, 2, 1}, 6},
        {"box size=2 bevel=.1", {2, 2, 2}, 7.886f},
        {"box size=2,3,2 taper=0", {2, 3, 2}, 4},
        {"slab outline=0,0/2,0/2,1/1,1/1,2/0,2 width=.5", {0.5f, 2, 2}, 1.5f},
        {"slab outline=0,2/1,2/1,1/2,1/2,0/0,0 width=.5", {0.5f, 2, 2}, 1.5f},
        {"loft rings=0,1/2,1 sides=4", {1.414f, 2, 1.414f}, 4},
        {"loft rings=2,1,2/0,1,2 sides=4", {1.414f, 2, 2.828f}, 8},
        {"pipe path=0,0,0,1/0,0,3 sides=4", {1.43f, 1.43f, 3}, 6},
        {"ball size=2 sides=16", {1.943f, 1.898f, 1.943f}, 4.13f},
        {"box at=2,0,0 mirror", {5, 1, 1}, 2},
        {"box repeat=3,2,0,0 rows=2,0,0,4", {5, 1, 5}, 6},
    };
    for (const auto& [line, size, volume] : cases) {
        SCOPED_TRACE(line);
        const Held<Mesh> mesh = ModelOf(std::string(line) + " col=#808080");
        EXPECT_EQ(mesh->Fault(), "");
        EXPECT_THAT(mesh->GetBounds().size, IsNear(size, 0.01f));
        EXPECT_NEAR(VolumeOf(*mesh), volume, 0.01);
    }
}

TEST(Model, AUseOverridesTheColoursOfAGroupForItselfAlone) {
    const Held<Mesh> mesh = ModelOf(R"(include Parts
                                       post at=0,0,0
                                       post at=2,0,0 paint=#00ff00  // a remark
                                       post at=4,0,0
                                       with paint=sky*
                                       post at=6,0,0)",
                                    "default sky=#0000ff\ngroup post\ndefault paint=#ff0000\nbox col=paint\nend");
    // The green paint ends with its own line, so the third post is red again, while `with` holds
    // for the post that follows it.
    EXPECT_THAT(ColoursAlongX(*mesh), ElementsAre(Red, Green, Red, Blue));
    // The last post gets its shine from the star behind `sky`; the first has a colour without one.
    EXPECT_EQ(mesh->shines.front(), 0);
    EXPECT_EQ(mesh->shines.back(), 1);
}

TEST(Model, ATwinTakesTheBoneAndSubMeshOfTheOtherSide) {
    const Held<Mesh> mesh = ModelOf(R"(submesh leftArm
                                       submesh rightArm material=Rust
                                       group hand
                                         box at=-2,0,0 bone="Bip001 L Hand" sub=leftArm col=#ffffff
                                       end
                                       hand mirror)");
    ASSERT_EQ(mesh->subMeshes.size(), 2u);
    // Sub-mesh 1 is the right arm, which no line names as a target. Its vertices can come only
    // from the mirrored hand, whose place, bone and sub-mesh have all changed sides.
    for (const std::uint32_t vertex : mesh->subMeshes[1]) {
        EXPECT_EQ(mesh->boneNames[mesh->skins[vertex].bones[0]], "Bip001 R Hand");
        EXPECT_GT(mesh->positions[vertex].x, 0);
    }

    const Ref<Renderer> renderer = Scenes::Make("Hands")->Add<Renderer>();
    renderer->mesh = mesh;
    // No material was set on the renderer, so the one named by the model's submesh line has to be
    // found.
    EXPECT_EQ(renderer->MaterialOf(1), Resources::Get<Material>("Rust").Get());
}

TEST(Model, ChanceFallsAlikeInBothLevelsAndAfterAChangeToAnotherLine) {
    const std::string windows = "box bevel=.1 repeat=40,2,0,0 chance=.7 col=#ff0000|#00ff00|#0000ff wear=1\n";
    // The temporary mesh lives until the end of this statement, which is long enough because the
    // colours are returned by value.
    const std::vector<Colour> colours = ColoursAlongX(*ModelOf(windows));
    // A chance of 0.7 leaves about 28 of the 40 boxes. Without enough variety among them the
    // comparison below would prove little.
    EXPECT_GT(colours.size(), 10u);

    // The ball stands before the windows and is rough, so it would shift their chances if all
    // lines drew from one sequence. Being `fine`, it is absent from the coarse mesh, where its
    // white would otherwise come first.
    const Held<Mesh> mesh = ModelOf("coarse beyond=10\nball at=-5,0,0 rough=.1 col=#ffffff fine\n" + windows);
    EXPECT_EQ(ColoursAlongX(*mesh->coarse), colours);
    EXPECT_LT(mesh->coarse->subMeshes[0].size() * 4, mesh->subMeshes[0].size());
}

TEST(Model, ASlipGivesOneLineThatNamesItsPlaceAndAPlainBox) {
    std::string nested = "group g0\nend\n";
    // Each group uses the one before it, which makes g19 a chain of 20 groups, past the limit of
    // 16.
    for (int level = 1; level < 20; ++level) nested += fmt::format("group g{}\ng{}\nend\n", level, level - 1);
    const std::pair<std::string, const char*> cases[] = {
        {"\n\nbxo size=1", "line 3: \"bxo\" is no solid"},
        {"box col=#fff", "line 1: \"#fff\" is neither a colour"},
        {"box", "line 1: the solid has no col"},
        {"box bevle=.1", "line 1: box has no setting \"bevle\""},
        {"box size=1,x,2", "line 1: size: \"x\" is not a number"},
        {"box at=1,2", "line 1: at should be one number or three"},
        {"box bone=\"Bip001", "line 1: a quote is not closed"},
        {"box col=#ffffff sub=head", "line 1: no submesh is named \"head\""},
        {"slab outline=0,0/1,1", "line 1: a slab needs outline with 3 entries"},
        {"pipe path=0,0,0/1,1,1", "line 1: path: its first point needs a radius"},
        {"include Parts\npost", "line 2 of Parts.kit: no colour is named \"paint\""},
        {"include ../../etc/passwd", "line 1: the kit ../../etc/passwd is missing"},
        {"submesh a material=Gold", "line 1: the material Gold is missing"},
        {"group a\nbox", "line 1: the group a has no end"},
        {"group a\na\nend", "line 2: the group a uses itself"},
        {"// nothing", "it places no solid"},
        {nested, "nested more than 16 deep"},
        {"ball sides=1e9", "sides: 1e9 is beyond"},
        {"box repeat=5000,1,0,0", "from 1 to 1000"},
        {"box repeat=1000,1,0,0 rows=1000,0,1,0 scatter=1000,1,1 chance=0", "steps"},
        {"box size=10000 scale=10000 col=#ffffff", "line 1: the solid reaches beyond"},
        {"ball size=0 sides=32 repeat=1000,0,0,0 col=#ffffff", "more than 200000 triangles"},
        {std::string(300'000, ' '), "larger than"},
    };
    for (const auto& [text, slip] : cases) {
        const Held<Mesh> mesh = ModelOf(text, "group post\nbox col=paint\nend");
        // Exactly one line is expected, so a slip may not set off further messages, and the log
        // has to be empty again for the next case.
        EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("Thing.model: "), HasSubstr(slip))));
        EXPECT_EQ(mesh->positions, MeshOf(Shape::Box)->positions) << slip;
    }
}

TEST(Model, AKitThatIncludesItselfIsDamaged) {
    // `./Parts` and `Parts` must be recognised as the same kit, or the loading would not end. The
    // kit's message comes first, because the model learns of the damage only when its include
    // fails.
    EXPECT_TRUE(ModelOf("include Parts", "\ninclude ./Parts"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Parts.kit: line 2: the kit ./Parts includes itself"),
                                       HasSubstr("Thing.model: line 1: the kit Parts is missing or damaged")));
}

TEST(Model, EveryShippedWalkerFitsTheHumanFigure) {
    const Ref<Mesh> plain = Resources::Get<Mesh>("Figures/Human");
    const auto bonesOf = [](const Mesh& mesh, std::size_t subMesh) {
        std::set<std::string> bones;
        for (const std::uint32_t vertex : mesh.subMeshes.at(subMesh))
            bones.insert(mesh.boneNames[mesh.skins[vertex].bones[0]]);
        return bones;
    };
    // Filled from the plain figure, where the number of a sub-mesh stands for a limb, and extended
    // below by bones that only the walkers use.
    std::map<std::string, std::size_t> limbOfBone;
    for (std::size_t limb = 0; limb < plain->subMeshes.size(); ++limb)
        for (const std::string& bone : bonesOf(*plain, limb)) limbOfBone[bone] = limb;

    for (const std::string name : {"Clerk", "Homeless", "Machinist", "Nurse", "Policeman"}) {
        const std::string path = "Models/Zombies/" + name;
        const Ref<Mesh> mesh = Resources::Get<Mesh>(path);
        // The coarse mesh must meet the same demands, since it takes the place of the detailed
        // one.
        for (const Mesh* detail : {mesh.Get(), mesh->coarse.Get()}) {
            for (std::size_t limb = 0; limb < plain->subMeshes.size(); ++limb) {
                const std::set<std::string> bones = bonesOf(*detail, limb);
                EXPECT_THAT(bones, IsSupersetOf(bonesOf(*plain, limb))) << path;
                // A known bone gives back its recorded limb, which must be this one. An unknown
                // bone is entered with this limb and passes, but then binds the later meshes to
                // the same choice.
                for (const std::string& bone : bones)
                    EXPECT_EQ(limbOfBone.try_emplace(bone, limb).first->second, limb) << path << ": " << bone;
            }
        }
    }
}

}  // namespace
}  // namespace engine
