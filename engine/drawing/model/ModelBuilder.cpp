/*
 * Turns the lines of a ModelKit into mesh geometry, once in full and, where the kit asks for it, a
 * second time without the fine lines. Run walks a group in order: style lines change the scope for
 * what follows, while solids and group uses go through PlaceCopies, which gives each copy its own
 * scope and random source and then adds a solid or runs the nested group. Paint names lie on one
 * stack that is cut back after each copy. The current position, the step budget and the triangle
 * count are shared by the whole walk, and a failure anywhere in it is reported with the line at
 * work.
 */
#include "engine/drawing/model/ModelBuilder.hpp"

#include <algorithm>
#include <span>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/assets/ContentFile.hpp"
#include "engine/core/At.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/Shape.hpp"
#include "engine/drawing/model/HullPainter.hpp"
#include "engine/drawing/model/ModelKit.hpp"
#include "engine/drawing/model/ModelLimits.hpp"

namespace engine {
namespace {

// Used where no line sets wear; being above 1, it makes bevels lighter than the faces.
constexpr float PlainWear = 1.2f;
constexpr Colour PlainBlood = Colour::FromBytes(0x5e, 0x10, 0x14);
/// Each scattered copy lies this much above the last, so that flat ones do not flicker where they overlap.
constexpr float ScatterLift = 0.0002f;

// The multiplication spreads low bits upwards and the shift folds the high ones back down, so
// neighbouring copy numbers such as 0 and 1 give seeds far apart. Unsigned overflow simply wraps.
std::uint64_t SeedOf(std::uint64_t outer, std::uint64_t own) {
    const std::uint64_t mixed = (outer ^ own) * 0xD6E8FEB86659FD93u + 1;
    return mixed ^ mixed >> 32;
}

/// "Bip001 L Hand" and "leftArm" give their twins of the other side; any other name stays.
std::string OtherSide(std::string_view name) {
    // The spaces on both sides count: "Bip001 L" has none after its letter and stays as it is.
    if (Contains(name, " L ")) return Replace(name, " L ", " R ");
    if (Contains(name, " R ")) return Replace(name, " R ", " L ");
    if (name.starts_with("left")) return Replace(name, "left", "right");
    if (name.starts_with("right")) return Replace(name, "right", "left");
    return std::string(name);
}

/// One of the copies that a line places.
struct LineCopy {
    int scattered = 0;
    int row = 0;
    int repeat = 0;
    bool isTwin = false;

    // Widened to 64 bits before multiplying. Three counts of 1000 and a mirror give 2,000,000,000,
    // which Spend then refuses.
    static std::int64_t CountOf(const ModelPlacing& placing) {
        return std::int64_t{ScatterCount(placing)} * placing.rows.count * placing.repeat.count *
               (placing.isMirrored ? 2 : 1);
    }

    // Reads the number as digits of mixed base, scatter fastest and the twin last. With no
    // scatter, 3 rows, 2 repeats and a mirror, number 10 gives row 10 % 3 = 1, then 3 % 2 = repeat
    // 1, and the 1 that remains makes it a twin. The braces guarantee evaluation from left to
    // right, which takeDigit relies on.
    static LineCopy Numbered(int number, const ModelPlacing& placing) {
        const auto takeDigit = [&number](int count) { return std::exchange(number, number / count) % count; };
        return {takeDigit(ScatterCount(placing)), takeDigit(placing.rows.count), takeDigit(placing.repeat.count),
                number > 0};
    }

    static int ScatterCount(const ModelPlacing& placing) { return placing.scatter ? placing.scatter->count : 1; }

    // The order of the draws is part of a model's look: another order would change every scattered
    // or askew copy. A twin has its own number and so its own draws, which means that its scatter
    // and askew differ from those of its partner.
    Mat4 Place(const ModelPlacing& placing, Random& chance) const {
        Vec3 at =
            placing.at + placing.repeat.step * static_cast<float>(repeat) + placing.rows.step * static_cast<float>(row);
        Vec3 turn = placing.turn;
        Vec3 scale = placing.scale;
        if (placing.scatter) {
            // The reach has two parts, so its y serves the z axis.
            at.x += chance.Real(-1, 1) * placing.scatter->reach.x;
            at.z += chance.Real(-1, 1) * placing.scatter->reach.y;
            // The last of 1000 copies lies 999 * 0.0002 = 0.1998 up.
            at.y += ScatterLift * static_cast<float>(scattered);
            turn.y += chance.Real(0, 360);
            scale *= chance.Real(0.5f, 1.5f);
        }
        // Drawn even where askew is 0, so that setting it does not shift the draws that follow.
        for (int axis = 0; axis < 3; ++axis) turn[axis] += chance.Real(-1, 1) * placing.askew[axis];
        // The mirror stands leftmost and thus acts last, on the offset too: a copy at x = 2 has
        // its twin at x = -2.
        const Mat4 side = glm::scale(Mat4(), {isTwin ? -1 : 1, 1, 1});
        return glm::scale(glm::translate(side, at) * glm::mat4_cast(FromEuler(turn)), scale);
    }
};

/// Works through the lines of a model, for one detail level.
class ModelBuilder {
public:
    ModelBuilder(const ModelKit& source, Mesh& target, bool coarse) : kit(source), mesh(target), isCoarse(coarse) {}

    void Build() {
        // One sub-mesh is there even if the kit declares none, because SubMeshOf answers 0 for
        // solids that name none.
        mesh.subMeshes.resize(std::max<std::size_t>(kit.subMeshes.size(), 1));
        for (const ModelKit::SubMesh& subMesh : kit.subMeshes) mesh.materials.push_back(subMesh.material);
        try {
            Scope scope;
            Run(*kit.looseLines, scope);
        } catch (const Error& slip) {
            // Run sets the position before anything in it can throw, so it is filled here. The
            // file is named only when the line came from an included kit.
            const bool isOwn = current.group->file == kit.looseLines->file;
            Fail("line {}{}: {}", current.line->number, isOwn ? "" : " of " + current.group->file, slip.what());
        }
        // If no solid names a bone, the list holds at most the nameless one, and the skins go with
        // it. The coarse mesh starts from the fine level's names, so both levels decide alike.
        if (std::ranges::all_of(mesh.boneNames, &std::string::empty)) {
            mesh.boneNames.clear();
            mesh.skins = std::vector<Mesh::Skin>();
        }
    }

private:
    /// What holds for a line, from all the lines that lead to it.
    struct Scope {
        Mat4 place;
        std::uint64_t seed = 0;
        bool isMirrored = false;
        std::vector<ModelPaint> bands;
        // These views point into the kit's lines, which outlive the builder.
        std::optional<std::string_view> bone;
        std::optional<std::string_view> subMesh;
        std::optional<float> mottle;
        std::optional<float> wear;
    };
    struct NamedPaint {
        std::string_view name;
        ModelPaint paint;
    };
    struct Position {
        const ModelGroup* group = nullptr;
        const ModelLine* line = nullptr;
    };

    // The scope is changed in place, so a style line holds for the rest of the group. An include
    // runs in the same scope, and its style lines go on to hold after it.
    void Run(const ModelGroup& group, Scope& scope) {
        for (const ModelLine& line : group.lines) {
            current = {&group, &line};
            Spend(1);
            if (line.kind == ModelLine::Kind::Include) {
                Run(*line.group, scope);
            } else if (line.kind == ModelLine::Kind::With || line.kind == ModelLine::Kind::Default) {
                // The scope's seed takes part, so a group that is used twice can choose other
                // colours each time.
                Random chance(SeedOf(scope.seed, line.seed));
                Apply(line, scope, chance);
            } else if (!isCoarse || !line.placing.isFine) {
                PlaceCopies(line, scope);
            }
        }
    }

    void PlaceCopies(const ModelLine& line, const Scope& outer) {
        // A nested Run moves the position; it is put back after each copy so that a failure in the
        // next one names this line.
        const Position position = current;
        const std::int64_t count = LineCopy::CountOf(line.placing);
        // Paid before the loop, which bounds the count to what an int holds. Copies that chance
        // leaves out are paid for as well.
        Spend(count);
        for (int number = 0; number < count; ++number) {
            // Every copy has a source of its own, so that both detail levels choose alike.
            const std::uint64_t seed = SeedOf(SeedOf(outer.seed, line.seed), static_cast<std::uint64_t>(number));
            Random chance(seed);
            if (chance.Unit() >= line.placing.chance) continue;

            const LineCopy copy = LineCopy::Numbered(number, line.placing);
            Scope scope = outer;
            scope.seed = seed;
            // Multiplied on the right, so the copy is placed within the space of the outer group.
            scope.place *= copy.Place(line.placing, chance);
            // Two mirrors cancel out: a twin within a twin uses bone and sub-mesh names as
            // written.
            scope.isMirrored = outer.isMirrored != copy.isTwin;

            const std::size_t outerNames = names.size();
            Apply(line, scope, chance);
            line.group ? Run(*line.group, scope) : AddSolid(line.solid, scope, chance);
            names.resize(outerNames);
            current = position;
        }
    }

    // Runs once per copy, so all solids below a group use share the colours picked here. Default
    // lines fill only what is still unset.
    void Apply(const ModelLine& line, Scope& scope, Random& chance) {
        const ModelStyle& style = line.style;
        const bool overrides = line.kind != ModelLine::Kind::Default;
        const auto hand = [overrides](const auto& given, auto& held) {
            if (given && (overrides || !held)) held = *given;
        };
        hand(style.bone, scope.bone);
        hand(style.subMesh, scope.subMesh);
        hand(style.mottle, scope.mottle);
        hand(style.wear, scope.wear);

        Spend(std::ssize(style.names) + std::ssize(style.bands));
        for (const auto& [name, choice] : style.names) {
            // The choice is made before the name is pushed, so it can still refer to an outer
            // paint of the same name.
            if (overrides || !PaintNamed(name)) names.push_back({name, Choose(choice, chance)});
        }
        if (names.size() > ModelLimits::ColourNames) Fail("more than {} colours have names", ModelLimits::ColourNames);
        // Bands are replaced as a whole, not one by one. They come after the names so that they
        // can use those of their own line.
        if (style.bands.empty() || (!overrides && !scope.bands.empty())) return;
        scope.bands.clear();
        for (const ColourChoice& choice : style.bands) scope.bands.push_back(Choose(choice, chance));
    }

    // Searches from the newest name back. The pointer holds only until the stack changes.
    const ModelPaint* PaintNamed(std::string_view name) const {
        const auto found = std::ranges::find(names.rbegin(), names.rend(), name, &NamedPaint::name);
        return found == names.rend() ? nullptr : &found->paint;
    }

    ModelPaint Choose(const ColourChoice& choice, Random& chance) const {
        // Each entry has its own place in the draw, so a colour written twice counts twice.
        const ColourWord& word = At(choice, chance.Below(static_cast<int>(choice.size())));
        if (word.name.empty()) return {word.colour, word.shines};
        // The name is resolved here and its paint copied; giving it another colour later leaves
        // bands that were already chosen alone.
        const ModelPaint* named = PaintNamed(word.name);
        if (!named) Fail("no colour is named \"{}\"", word.name);
        return {named->colour, named->shines || word.shines};
    }

    void AddSolid(const ModelSolid& solid, const Scope& scope, Random& chance) {
        if (scope.bands.empty()) Fail("the solid has no col");
        Hull hull = Hull::Of(solid, isCoarse);
        // Counted before the corners are moved or painted, so a model over the limit stops early.
        // Each detail level has its own count.
        triangleCount += hull.TriangleCount();
        if (triangleCount > ModelLimits::Triangles) Fail("there are more than {} triangles", ModelLimits::Triangles);
        hull.Roughen(solid, chance);
        hull.Place(scope.place);
        // Checked after placing, since the limit holds for final corners. A corner that is not a
        // number fails too, as its comparison is false.
        RequireInReach(hull);

        const ModelPaint* blood = PaintNamed("blood");
        HullPainter{.mesh = mesh,
                    .subMesh = SubMeshOf(scope),
                    .bone = BoneOf(scope),
                    .bands = scope.bands,
                    .blood = blood ? blood->colour : PlainBlood,
                    .stain = solid.stain,
                    .mottle = scope.mottle.value_or(0),
                    .wear = scope.wear.value_or(PlainWear),
                    .chance = chance}
            .Paint(hull);
    }

    static void RequireInReach(const Hull& hull) {
        const auto isInReach = [](const Vec3& corner) { return glm::length(corner) <= ModelLimits::Reach; };
        for (const Hull::Ring& ring : hull.rings) {
            if (!std::ranges::all_of(ring, isInReach)) Fail("the solid reaches beyond {}", ModelLimits::Reach);
        }
    }

    std::size_t SubMeshOf(const Scope& scope) const {
        if (!scope.subMesh) return 0;
        // A twin needs the sub-mesh of the other side to be declared as well, or the search below
        // fails.
        const std::string name = scope.isMirrored ? OtherSide(*scope.subMesh) : std::string(*scope.subMesh);
        const auto found = std::ranges::find(kit.subMeshes, name, &ModelKit::SubMesh::name);
        if (found == kit.subMeshes.end()) Fail("no submesh is named \"{}\"", name);
        return static_cast<std::size_t>(found - kit.subMeshes.begin());
    }

    /// Solids without a bone share a nameless one, which stays with the renderer's object.
    std::uint8_t BoneOf(const Scope& scope) {
        const std::string_view given = scope.bone.value_or("");
        const std::string name = scope.isMirrored ? OtherSide(given) : std::string(given);
        const auto index = static_cast<std::size_t>(std::ranges::find(mesh.boneNames, name) - mesh.boneNames.begin());
        // The list never grows past MostBones, so this index can only mean a new name that has no
        // room.
        if (index == Mesh::MostBones) Fail("there are more than {} bones", Mesh::MostBones);
        if (index == mesh.boneNames.size()) mesh.boneNames.push_back(name);
        return static_cast<std::uint8_t>(index);
    }

    // The budget bounds nested copies, which multiply: a group of 1000 copies that is used 1000
    // times runs out within its first 500 uses.
    void Spend(std::int64_t steps) {
        stepsLeft -= steps;
        if (stepsLeft < 0) Fail("the model takes more than {} steps", ModelLimits::Steps);
    }

    const ModelKit& kit;
    Mesh& mesh;
    bool isCoarse;
    std::vector<NamedPaint> names;  ///< the later hides the earlier
    Position current;
    std::size_t triangleCount = 0;
    std::int64_t stepsLeft = ModelLimits::Steps;
};

Mesh BuiltModel(const ContentFile& file) {
    ModelKit kit;
    kit.Read(file);
    Mesh mesh;
    ModelBuilder(kit, mesh, false).Build();
    if (mesh.positions.empty()) Fail("it places no solid");
    if (kit.coarseBeyond <= 0) return mesh;

    mesh.coarseBeyond = kit.coarseBeyond;
    mesh.coarse = Held<Mesh>::Make();
    // Starting from the same list gives a bone the same index in both levels.
    mesh.coarse->boneNames = mesh.boneNames;
    ModelBuilder(kit, *mesh.coarse, true).Build();
    return mesh;
}

}  // namespace

void ReadModel(Mesh& mesh, const ContentFile& file) {
    // Both assignments below replace the whole mesh, its name included.
    const std::string name = mesh.name;
    try {
        // The model is built apart from the caller's mesh, so a failure halfway leaves nothing of
        // it behind.
        mesh = BuiltModel(file);
    } catch (const Error& slip) {
        file.Report(slip.what());
        mesh = *MeshOf(Shape::Box);
    }
    mesh.name = name;
    if (mesh.coarse) mesh.coarse->name = name;
}

}  // namespace engine
