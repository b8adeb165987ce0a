/*
 * Parses the text of a kit or model into plain line records, grouped and checked, for a later walk
 * to place. KitReader hands each line's words to a command, a solid or a group use, and a setting
 * that none of them takes is an error. Records go to the open group or, outside one, to the loose
 * lines, while includes bring their groups and sub-meshes into the same tables. A use looks its
 * group up at once, so the group must be closed above it, which rules out cycles. The loose lines
 * are handed over last, and their absence marks a kit whose reading has not finished.
 */
#include "engine/drawing/model/ModelKit.hpp"

#include <algorithm>
#include <set>

#include "engine/assets/ContentFile.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/model/LineWords.hpp"
#include "engine/drawing/model/ModelLimits.hpp"

namespace engine {
namespace {

// Fewer corners would enclose no area.
constexpr int FewestSides = 3;

// Both bounds are allowed. Comparing the converted value with the original refuses fractions: no
// whole number equals 2.5.
int CountWithin(std::string_view key, float number, int least, int most) {
    const int count = Whole(number);
    if (static_cast<float>(count) != number || count < least || count > most)
        Fail("{}: {} should be a whole number from {} to {}", key, number, least, most);
    return count;
}

// The count comes first, then the step: 5,0,1,0 gives five copies at 0 to 4 along y. Without the
// setting the count stays 1, which multiplies the copies by nothing.
ModelPlacing::Series TakeSeries(LineWords& words, std::string_view key) {
    const std::vector<float> numbers = words.TakeNumbers(key, 4, 4);
    if (numbers.empty()) return {};
    return {CountWithin(key, numbers[0], 1, ModelLimits::Copies), {numbers[1], numbers[2], numbers[3]}};
}

// No scatter differs from a scatter of one, which still gets a random offset, turn and scale.
std::optional<ModelPlacing::Scatter> TakeScatter(LineWords& words) {
    const std::vector<float> numbers = words.TakeNumbers("scatter", 3, 3);
    if (numbers.empty()) return std::nullopt;
    return ModelPlacing::Scatter{CountWithin("scatter", numbers[0], 1, ModelLimits::Copies), {numbers[1], numbers[2]}};
}

// Every setting is optional; with none of them the line gives a single copy, neither moved, turned
// nor scaled.
ModelPlacing TakePlacing(LineWords& words) {
    return {.at = words.TakeVector("at").value_or(Vec3()),
            .turn = words.TakeVector("turn").value_or(Vec3()),
            .scale = words.TakeVector("scale").value_or(Vec3(1)),
            .askew = words.TakeVector("askew").value_or(Vec3()),
            .repeat = TakeSeries(words, "repeat"),
            .rows = TakeSeries(words, "rows"),
            .scatter = TakeScatter(words),
            .chance = words.TakeNumber("chance").value_or(1),
            .isMirrored = words.TakeFlag("mirror"),
            .isFine = words.TakeFlag("fine")};
}

// Leaves the names empty. Solids do not take any, so a named colour on a solid's line stays
// untaken and fails there.
ModelStyle TakeStyle(LineWords& words) {
    return {.bands = words.TakeColours("col"),
            .names = {},
            .bone = words.TakeText("bone"),
            .subMesh = words.TakeText("sub"),
            .mottle = words.TakeNumber("mottle"),
            .wear = words.TakeNumber("wear")};
}

void TakeSize(LineWords& words, ModelSolid& solid) { solid.size = words.TakeVector("size").value_or(solid.size); }

// Needs three points to enclose an area. Each fills z and y, the other two parts stay 0, and the
// width goes into the x of the size.
void TakeOutline(LineWords& words, ModelSolid& solid) {
    for (const auto& point : words.TakeLists("outline", 3, 2, 2)) solid.points.emplace_back(point[0], point[1], 0, 0);
    solid.size.x = words.TakeNumber("width").value_or(1);
}

// A ring of two numbers is round, since its one radius serves both axes: 0,1 becomes (0, 1, 1, 0).
// A third number sets the radius along z, and a fourth the shift.
void TakeRings(LineWords& words, ModelSolid& solid) {
    for (const auto& ring : words.TakeLists("rings", 2, 2, 4))
        solid.points.emplace_back(ring[0], ring[1], ring[ring.size() > 2 ? 2 : 1], ring.size() > 3 ? ring[3] : 0);
}

// A point without a radius takes that of the point before: 0,0,0,0.2 and then 0,1,0 give both 0.2.
// The first has none to take over, so it must bring its own.
void TakePath(LineWords& words, ModelSolid& solid) {
    for (const auto& point : words.TakeLists("path", 2, 3, 4)) {
        const bool hasRadius = point.size() == 4;
        if (!hasRadius && solid.points.empty()) Fail("path: its first point needs a radius");
        const float radius = hasRadius ? point[3] : solid.points.back().w;
        solid.points.emplace_back(point[0], point[1], point[2], radius);
    }
}

// Ties a solid's word to its kind and to the function that reads its shape. Round solids take
// sides, the others bevel and taper.
struct SolidWord {
    std::string_view word;
    ModelSolid::Kind kind;
    void (*takeShape)(LineWords&, ModelSolid&);
    bool isRound;
};

constexpr SolidWord SolidWords[] = {
    {"box", ModelSolid::Kind::Box, TakeSize, false},   {"slab", ModelSolid::Kind::Slab, TakeOutline, false},
    {"loft", ModelSolid::Kind::Loft, TakeRings, true}, {"pipe", ModelSolid::Kind::Pipe, TakePath, true},
    {"ball", ModelSolid::Kind::Ball, TakeSize, true},
};

// Gives null for other words, which lets callers test whether a word is a solid at all.
const SolidWord* SolidNamed(std::string_view word) {
    const SolidWord* found = std::ranges::find(SolidWords, word, &SolidWord::word);
    return found == std::end(SolidWords) ? nullptr : found;
}

// Takes only what suits the solid. A ball with a bevel or a box with sides leaves that setting
// behind, and RequireAllTaken then refuses the line.
ModelSolid TakeSolid(LineWords& words, const SolidWord& named) {
    ModelSolid solid;
    solid.kind = named.kind;
    named.takeShape(words, solid);
    if (!named.isRound) {
        solid.bevel = words.TakeNumber("bevel").value_or(0);
        solid.taper = words.TakeNumber("taper").value_or(1);
    } else if (const std::optional<float> sides = words.TakeNumber("sides")) {
        solid.sides = CountWithin("sides", *sides, FewestSides, ModelLimits::Sides);
    }
    solid.rough = words.TakeNumber("rough").value_or(0);
    solid.rag = words.TakeNumber("rag").value_or(0);
    solid.stain = words.TakeNumber("stain").value_or(0);
    return solid;
}

/// Reads one file into a kit, line by line.
class KitReader {
public:
    KitReader(ModelKit& target, const ContentFile& source) : kit(target), file(source) {}

    void Read() {
        // The words point into this text, which lives for one round of the loop, so whatever
        // outlasts the line must be copied.
        for (const std::string& text : Split(file.Text(), '\n')) {
            // Counts blank lines too, so the numbers match the file, starting from 1.
            ++lineNumber;
            try {
                LineWords words(text);
                if (!words.Command().empty()) ReadLine(words);
            } catch (const Error& slip) {
                Fail("line {}: {}", lineNumber, slip.what());
            }
        }
        // Stands outside the loop's try, so that the message names the line that opened the group
        // rather than the last one.
        if (open) Fail("line {}: the group {} has no end", openLineNumber, openName);
        kit.looseLines = loose;
    }

private:
    struct Command {
        std::string_view word;
        void (KitReader::*read)(LineWords&);
    };

    // Also tells which words no group may have as its name, so a new command here bars that name
    // as well.
    static const Command* CommandNamed(std::string_view word) {
        static constexpr Command Commands[] = {
            {"include", &KitReader::Include}, {"submesh", &KitReader::DeclareSubMesh}, {"coarse", &KitReader::Coarse},
            {"group", &KitReader::OpenGroup}, {"end", &KitReader::CloseGroup},         {"with", &KitReader::With},
            {"default", &KitReader::Default},
        };
        const Command* found = std::ranges::find(Commands, word, &Command::word);
        return found == std::end(Commands) ? nullptr : found;
    }

    // Commands and solids come before groups; OpenGroup refuses their words as names, so the order
    // hides no group.
    void ReadLine(LineWords& words) {
        if (const Command* command = CommandNamed(words.Command())) {
            (this->*command->read)(words);
        } else if (const SolidWord* solid = SolidNamed(words.Command())) {
            AddSolid(words, *solid);
        } else {
            UseGroup(words);
        }
        words.RequireAllTaken();
    }

    // What the kit brings replaces entries of the same name, while lines read earlier keep the
    // group they already found. Its loose lines are not copied but linked from one line, which
    // runs them at this point.
    void Include(LineWords& words) {
        RequireNoOpenGroup(words);
        if (++includeCount > ModelLimits::Includes) Fail("more than {} kits are included", ModelLimits::Includes);
        const std::string_view path = words.TakeName();
        const auto* other = static_cast<const ModelKit*>(file.Find(path, Class::Of<ModelKit>()));
        if (!other) Fail("the kit {} is missing or damaged", path);
        // Loose lines are set at the very end of reading, so a kit without them is still being
        // read further up the chain of includes.
        if (!other->looseLines) Fail("the kit {} includes itself", path);

        for (const auto& [name, group] : other->groups) SetGroup(name, group);
        for (const ModelKit::SubMesh& subMesh : other->subMeshes) SetSubMesh(subMesh);
        // A kit without a coarse level leaves an earlier distance as it was.
        if (other->coarseBeyond > 0) kit.coarseBeyond = other->coarseBeyond;
        AddLineFor(other->looseLines, ModelLine::Kind::Include, words);
    }

    // A sub-mesh may do without a material, but one that is named must be found.
    void DeclareSubMesh(LineWords& words) {
        RequireNoOpenGroup(words);
        ModelKit::SubMesh subMesh{std::string(words.TakeName()), nullptr};
        if (const std::optional<std::string> path = words.TakeText("material")) {
            subMesh.material = static_cast<Material*>(file.Find(*path, Class::Of<Material>()));
            if (!subMesh.material) Fail("the material {} is missing or damaged", *path);
        }
        SetSubMesh(subMesh);
    }

    void Coarse(LineWords& words) {
        RequireNoOpenGroup(words);
        kit.coarseBeyond = words.TakeNumber("beyond").value_or(0);
        // A missing distance reads as 0 and fails here too, so 0 in the kit means that no coarse
        // level was asked for.
        if (kit.coarseBeyond <= 0) Fail("coarse needs a distance, such as beyond=12");
    }

    void OpenGroup(LineWords& words) {
        RequireNoOpenGroup(words);
        openName = words.TakeName();
        if (CommandNamed(openName) || SolidNamed(openName)) Fail("a group cannot be named {}", openName);
        // Only this file's own names are compared, so a file may replace a group that an include
        // brought, but not one of its own.
        if (!ownGroups.insert(openName).second) Fail("the group {} stands twice", openName);
        open = NewGroup();
        openLineNumber = lineNumber;
    }

    void CloseGroup(LineWords&) {
        if (!open) Fail("no group is open");
        // Only now can other lines find the group. Clearing the open one sends the lines that
        // follow back to the loose ones.
        SetGroup(openName, std::exchange(open, nullptr));
    }

    // Takes no placing, so a setting such as at on this line stays untaken and fails.
    void With(LineWords& words) { TakeStyleAndNames(words, AddLine(ModelLine::Kind::With, words)); }
    void Default(LineWords& words) { TakeStyleAndNames(words, AddLine(ModelLine::Kind::Default, words)); }

    void AddSolid(LineWords& words, const SolidWord& named) {
        ModelLine& line = AddLine(ModelLine::Kind::Solid, words);
        line.solid = TakeSolid(words, named);
        line.placing = TakePlacing(words);
        line.style = TakeStyle(words);
    }

    void UseGroup(LineWords& words) {
        // Without this check, a group that replaces an included one would find the old one under
        // its own name.
        if (open && words.Command() == openName) Fail("the group {} uses itself", openName);
        const auto found = kit.groups.find(words.Command());
        if (found == kit.groups.end()) Fail("\"{}\" is no solid, and no group above has that name", words.Command());
        ModelLine& line = AddLineFor(found->second, ModelLine::Kind::Use, words);
        line.placing = TakePlacing(words);
        TakeStyleAndNames(words, line);
    }

    // The named colours must come last, since they take every setting left that looks like a
    // colour and would otherwise take col as a name.
    static void TakeStyleAndNames(LineWords& words, ModelLine& line) {
        line.style = TakeStyle(words);
        line.style.names = words.TakeNamedColours();
    }

    // The reference holds only until the next line is added to the same group.
    ModelLine& AddLine(ModelLine::Kind kind, const LineWords& words) {
        ModelLine& line = Current().lines.emplace_back();
        line.kind = kind;
        line.number = lineNumber;
        line.seed = words.Seed();
        return line;
    }

    // A group of solids has nesting 0, and one that uses it has 1. A group that is already at 16
    // can be used no further, so the builder's Run goes at most 17 calls deep.
    ModelLine& AddLineFor(const std::shared_ptr<const ModelGroup>& group, ModelLine::Kind kind,
                          const LineWords& words) {
        if (group->nesting == ModelLimits::Nesting) Fail("groups are nested more than {} deep", ModelLimits::Nesting);
        Current().nesting = std::max(Current().nesting, group->nesting + 1);
        ModelLine& line = AddLine(kind, words);
        line.group = group;
        return line;
    }

    // The size is checked after the entry is set, so a full table still accepts a new group for a
    // known name. Lines that use the replaced group keep it alive.
    void SetGroup(const std::string& name, std::shared_ptr<const ModelGroup> group) {
        kit.groups[name] = std::move(group);
        if (kit.groups.size() > ModelLimits::Groups) Fail("there are more than {} groups", ModelLimits::Groups);
    }

    /// A name that is there already keeps its place and takes the new material.
    void SetSubMesh(const ModelKit::SubMesh& subMesh) {
        // The place matters because the builder uses it as the sub-mesh's index. A known name
        // returns before the limit is checked, so it can be set again in a full list.
        const auto known = std::ranges::find(kit.subMeshes, subMesh.name, &ModelKit::SubMesh::name);
        if (known != kit.subMeshes.end()) {
            known->material = subMesh.material;
            return;
        }
        if (kit.subMeshes.size() == ModelLimits::SubMeshes) Fail("more than {} sub-meshes", ModelLimits::SubMeshes);
        kit.subMeshes.push_back(subMesh);
    }

    void RequireNoOpenGroup(const LineWords& words) const {
        if (open) Fail("{} cannot stand within the group {}", words.Command(), openName);
    }

    // The path goes along with the group into other kits, so that a failure while building can
    // name the file it came from.
    std::shared_ptr<ModelGroup> NewGroup() const {
        const auto group = std::make_shared<ModelGroup>();
        group->file = file.Path();
        return group;
    }

    // Lines go to the loose group whenever no other is open; it exists from the start.
    ModelGroup& Current() { return open ? *open : *loose; }

    ModelKit& kit;
    const ContentFile& file;
    std::shared_ptr<ModelGroup> loose = NewGroup();
    std::shared_ptr<ModelGroup> open;  ///< the group between its first line and its end
    std::string openName;
    int openLineNumber = 0;
    std::set<std::string> ownGroups;
    std::size_t includeCount = 0;
    int lineNumber = 0;
};

}  // namespace

// The size is checked before any line is split, so an oversized file costs no parsing. The limit
// is 256 << 10, or 262,144 bytes.
void ModelKit::Read(const ContentFile& file) {
    if (file.Bytes().size() > ModelLimits::FileBytes) Fail("it is larger than {} bytes", ModelLimits::FileBytes);
    KitReader(*this, file).Read();
}

}  // namespace engine
