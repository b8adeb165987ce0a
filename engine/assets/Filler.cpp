/*
 * Finds or makes the objects and components that a component's fields need but the content does
 * not spell out. `Fill` goes over the fields of one component, gets something for each through
 * `FillValue` and `Provide`, and answers with the member names it has dealt with. On the way it
 * gathers made objects as cells of a sheet, and buttons that still lack a method in `unbound`.
 * `LayOut` and `BindButtons` work from these two collections, so they must come after the fills:
 * one places the cells and gives them plain looks, the other ties clicks to methods.
 */
#include "engine/assets/Filler.hpp"

#include <algorithm>
#include <cctype>

#include "engine/assets/PlainLooks.hpp"
#include "engine/assets/TreeLinker.hpp"
#include "engine/assets/TreePaths.hpp"
#include "engine/assets/TreeReader.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

namespace engine {
namespace {

using Kind = Type::Kind;

/// What the narrowest screen shows, in units.
constexpr Vec2 SheetSize{780, 580};
constexpr Vec2 LargestCell{195, 48};
constexpr float LookShareOfCell = 0.9f;
constexpr int LongestList = 200;

bool IsPlainObject(const Class& type) { return &type == &Class::Of<SceneObject>(); }

/// By the namespace in the compiler's name for its class.
bool IsEnginesOwn(const Component& component) {
    // GCC and Clang write `engine::Button` as `N6engine6ButtonE`, where 6 is the length of the
    // name that follows.
    return std::string_view(typeid(component).name()).starts_with("N6engine");
}

/// Whether a field that the file names is still to be made: a map for a component, a count for a list.
bool AsksForMaking(const Value& given, const Type& type) {
    return type.kind == Kind::List ? given.IsNumber() : given.Is<ValueMap>() && PointsIntoTree(type);
}

/// `buy` calls `OnBuy`.
std::string MethodFor(std::string name) {
    // `toupper` is undefined for negative values other than EOF, hence the way through `unsigned
    // char`.
    if (!name.empty()) name.front() = static_cast<char>(std::toupper(static_cast<unsigned char>(name.front())));
    return "On" + name;
}

/// The fewest columns with which cells of the usual shape fit the sheet; they shrink as the columns get more.
int ColumnsFor(int cellCount) {
    // Starts with 780 / 195 = 4 columns, which take 12 rows and so 48 cells. For 49 cells it goes
    // to 5 columns with 15 rows, each cell then being 156 by 38.4 units.
    int columns = Whole<int>(SheetSize.x / LargestCell.x);
    const auto rowsWith = [](int count) {
        return Whole<int>(SheetSize.y / LargestCell.y * LargestCell.x / SheetSize.x * static_cast<float>(count));
    };
    while (columns * rowsWith(columns) < cellCount) ++columns;
    return columns;
}

void MarkFieldName(const SceneObject& filled) {
    for (const Ref<Label> label : filled.AllBelow<Label>(Which::Any)) {
        // The tag is what `ContentCheck::Scaffolding` looks for. A label with any other text than
        // the object's name is left unmarked.
        if (label->GivenText() == filled.name) label->Object().tags.emplace_back(FieldNameTag);
    }
}

}  // namespace

std::vector<std::string> Filler::Fill(const ContentNode& fields, Component& component) {
    // A number is a field: a sprite has one of this name.
    const Value& fill = fields.Get()["fill"];
    const bool isSaid = fill.Is<bool>() || fill.Is<ValueMap>();
    const auto part = sheetOfPart.find(&component);
    std::vector<std::string> taken;
    if (isSaid) taken.emplace_back("fill");
    // A `fill` in the file decides by itself. Without one, filling goes on only for a component
    // that was itself made as a part and so stands in `sheetOfPart`.
    if (isSaid ? fill == Value(false) : part == sheetOfPart.end()) return taken;

    SceneObject& owner = component.Object();
    const Job job{owner, part != sheetOfPart.end() ? *part->second : owner, fields["fill"]};
    const std::vector<ContentNode> namedButtons =
        fill.Is<ValueMap>() ? job.buttons.Members() : std::vector<ContentNode>();

    for (const Field& field : component.GetClass().Fields()) {
        const ContentNode given = fields[field.name];
        // Asked by name, because a member given as null reads as false just like a missing one.
        // Null must count as named, so that it keeps the field from being filled.
        const bool isNamed = fields.Get().Map().Has(field.name);
        if (isNamed && !AsksForMaking(given.Get(), *field.type)) continue;
        if (isNamed) taken.push_back(given.Name());
        FillValue(job, given, given.Name(), *field.type, field.In(&component));
    }
    for (const ContentNode& binding : namedButtons) {
        // No field holds these buttons: the member's name in the "fill" map becomes the object's
        // name, and its value is kept as the binding.
        auto* button = static_cast<Button*>(ProvideComponent(job, binding, binding.Name(), Class::Of<Button>()));
        if (button) unbound.push_back({button, binding, true});
    }
    return taken;
}

void Filler::FillValue(const Job& job, const ContentNode& given, const std::string& name, const Type& type, void* at) {
    if (PointsIntoTree(type)) {
        // What the field already points to is kept unless the file gives something here.
        if (given || !type.get(at)) type.set(at, Provide(job, given, name, type.target()));
    } else if (type.kind == Kind::List) {
        FillList(job, given, name, type, at);
    } else if (type.kind == Kind::Record && &type.target() != &Class::Of<Bindings>()) {
        for (const Field& field : type.target().Fields()) {
            // The path of fields becomes the name of the object: `gold` in a record field `cost`
            // asks for "cost.gold".
            FillValue(job, given[field.name], fmt::format("{}.{}", name, field.name), *field.type, field.In(at));
        }
    }
}

void Filler::FillList(const Job& job, const ContentNode& given, const std::string& name, const Type& type, void* at) {
    // Without a count in the file the list keeps its present length, and the entries it has are
    // filled.
    if (int count = 0; given.Read(count)) {
        if (count < 0 || count > LongestList) return given.Report("a filled list has 0 to {} entries", LongestList);
        type.resize(at, static_cast<std::size_t>(count));
    }
    for (std::size_t index = 0; index < type.count(at); ++index) {
        const std::string number = std::to_string(index);
        // The entries of `slots` look for or make objects named "slots0", "slots1" and so on.
        FillValue(job, given[number], name + number, *type.element, type.entry(at, index));
    }
}

Tracked* Filler::Provide(const Job& job, const ContentNode& given, const std::string& name, const Class& type) {
    if (IsPlainObject(type)) {
        // The members are reported, but the object is still provided, so the field is not left
        // empty.
        if (given) given.Report("an object's members are written under \"/{}\"", name);
        return &ProvideObject(job, given, name);
    }
    Component* component = ProvideComponent(job, given, name, type);
    if (!component) return nullptr;
    if (given) reader.ReadLater(given, *component);

    // A method may come from "clicked" or from an entry of this name in the "fill" map, which
    // `Fill` queues itself. Only a button with neither is queued here, to get one made from its
    // name.
    const bool hasMethod = given.Get().Map().Has("clicked") || job.buttons.Get().Map().Has(name);
    if (auto* button = dynamic_cast<Button*>(component); button && !hasMethod)
        unbound.push_back({button, given, false});
    return component;
}

SceneObject& Filler::ProvideObject(const Job& job, const ContentNode& given, const std::string& name) {
    if (SceneObject* written = NearestBelow(job.owner, name)) return *written;
    SceneObject& made = reader.MakeChild(job.owner, name);
    // Noted as a plain object that needs a place. `ProvideComponent` gives the cell another type,
    // or takes it out again, once it knows what goes on the object.
    sheets[job.sheet].push_back({&made, &Class::Of<SceneObject>(), given, true});
    return made;
}

Component* Filler::ProvideComponent(const Job& job, const ContentNode& given, const std::string& name,
                                    const Class& type) {
    const SceneObject* written = NearestBelow(job.owner, name);
    if (Component* found = written ? NthComponent(*written, type, 0) : nullptr) return found;
    // A part that points back to its whole gets the whole, not another one without end.
    const bool mayPointBack = !written && !given && !HasPlainLook(type);
    if (Component* whole = mayPointBack ? NearestAbove(job.owner, reader.Top(), type) : nullptr) return whole;
    if (!type.CanBeMade()) {
        given.Report("fill cannot make a {}: name an object, or null", type.Name());
        return nullptr;
    }

    SceneObject& object = ProvideObject(job, given, name);
    Component& component = *object.Add(type);
    std::vector<Cell>& cells = sheets[job.sheet];
    const auto cell = std::ranges::find(cells, &object, &Cell::object);
    if (HasPlainLook(type) && cell == cells.end()) {
        // An object that the file wrote has no cell yet. It gets a look but keeps the position it
        // has.
        cells.push_back({&object, &type, given, false});
    } else if (HasPlainLook(type)) {
        cell->type = &type;
    } else {
        // A part without a look takes up no room on the sheet. With nothing written,
        // `ProvideObject` has just added the cell, so `cell` is not the end iterator, which
        // `erase` does not accept.
        if (!written) cells.erase(cell);
        if (IsEnginesOwn(component)) return &component;
        // A part on an existing object starts a sheet there; one on a newly made object shares the
        // sheet of its whole.
        sheetOfPart[&component] = written ? &object : &job.sheet;
        // When the file does give something, `Provide` queues the reading, so the component is
        // queued once either way.
        if (!given) reader.ReadLater(given, component);
    }
    return &component;
}

void Filler::LayOut() {
    for (const auto& [sheet, cells] : sheets) {
        // Captions would be in the way on a gun or a zombie.
        const bool isScreen = sheet->Layer() == Layer::Ui ||
                              std::ranges::any_of(cells, [](const Cell& cell) { return !IsPlainObject(*cell.type); });
        if (isScreen) LayOutSheet(cells);
    }
}

void Filler::LayOutSheet(const std::vector<Cell>& cells) {
    const int count = static_cast<int>(std::ranges::count(cells, true, &Cell::needsPlace));
    const int columns = ColumnsFor(count);
    const Vec2 cellSize = LargestCell * (SheetSize.x / static_cast<float>(columns) / LargestCell.x);
    // Centres the grid on the sheet's origin. Six cells in 4 columns make 2 rows and a middle of
    // (1.5, 0.5), so the first cell lands at x -292.5 and y 24, with the sign of y turned to put
    // the first row on top.
    const Vec2 middle = Vec2(std::min(columns, count) - 1, (count - 1) / columns) / 2.f;

    int placed = 0;
    for (const Cell& cell : cells) {
        if (cell.needsPlace) {
            const Vec2 offset = (Vec2(placed % columns, placed / columns) - middle) * cellSize;
            cell.object->SetLocalPosition({offset.x, -offset.y, 0});
            ++placed;
        }
        const Vec2 size = (cell.needsPlace ? cellSize : LargestCell) * LookShareOfCell;
        // The look is read at once because `MarkFieldName` goes through the object's labels right
        // after.
        reader.ReadNow(cell.source.With(PlainLook(*cell.type, cell.object->name, size)), *cell.object);
        MarkFieldName(*cell.object);
    }
}

void Filler::BindButtons() const {
    for (const auto& [button, source, isNamedByFile] : unbound) {
        // A method made from the name gives way to bindings the button has by now; one named in
        // the "fill" map is read in any case.
        if (!isNamedByFile && !button->clicked.bindings.empty()) continue;
        TreeLinker(button->Object(), reader.Top())
            .ReadBindings(isNamedByFile ? source : source.With(MethodFor(button->Object().name)), button->clicked);
    }
}

}  // namespace engine
