/*
 * Builds objects and components from a file's JSON in passes. `ReadObject` walks the description,
 * nests templates, makes children and queues each component's fields in `unread`; `ReadTree` then
 * lets the `Filler` work through that queue and reads the fields last, when the objects they may
 * point to exist. Each nested file gets a reader of its own, with its own `top` and queue, while
 * `Totals` is shared so that the limits hold for the whole. Going beyond a limit throws; many
 * smaller mistakes are only reported, and reading goes on.
 */
#include "engine/assets/TreeReader.hpp"

#include <algorithm>

#include "engine/assets/Filler.hpp"
#include "engine/assets/TreeLinker.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

constexpr std::pair<std::string_view, int> LayerNames[] = {
    {"Default", Layer::Default},
    {"TriggerVolumes", Layer::TriggerVolumes},
    {"Ui", Layer::Ui},
    {"StaticScenery", Layer::StaticScenery},
    {"DynamicObjects", Layer::DynamicObjects},
    {"Obstacles", Layer::Obstacles},
    {"Zombie", Layer::Zombie},
    {"Bullets", Layer::Bullets},
    {"Ground", Layer::Ground},
    {"Equipment", Layer::Equipment},
    {"Bip", Layer::Bip},
    {"Debris", Layer::Debris},
    {"GunsInUi", Layer::GunsInUi},
    {"LoadingUi", Layer::LoadingUi},
};

// A name is tried before a number. Anything else is reported and leaves the layer as it was.
void ReadLayer(const ContentNode& node, SceneObject& object) {
    const Value& given = node.Get();
    for (const auto& [name, layer] : LayerNames) {
        if (given.ToText() == name) return object.SetTreeLayer(layer);
    }
    if (given.Is<std::int64_t>() && given.ToInt() >= 0 && given.ToInt() < Layer::Count) {
        return object.SetTreeLayer(given.ToInt());
    }
    node.Expect("a layer's name or a number from 0 to 31");
}

void ReadScale(const ContentNode& node, SceneObject& object) {
    if (node.Get().IsNumber()) return object.SetLocalScale(node.Get().ToFloat());
    // A scale of two numbers leaves the depth alone: [2, 3] becomes (2, 3, 1).
    if (Vec3 scale; node.Read(scale)) object.SetLocalScale({scale.x, scale.y, node.Get()[2].IsNone() ? 1 : scale.z});
}

/// Answers whether the member is one of those that every object has.
bool ReadProperty(const ContentNode& member, SceneObject& object) {
    const std::string& name = member.Name();
    if (name == "at") {
        if (Vec3 position; member.Read(position)) object.SetLocalPosition(position);
    } else if (name == "turn") {
        if (Vec3 angles; member.Read(angles)) object.SetLocalEuler(angles);
    } else if (name == "scale") {
        ReadScale(member, object);
    } else if (name == "layer") {
        ReadLayer(member, object);
    } else if (name == "tags") {
        member.Read(object.tags);
    } else if (name == "on") {
        if (bool on = true; member.Read(on)) object.SetOn(on);
    } else if (name == "name") {
        member.Read(object.name);
    } else {
        // `ReadObject` has dealt with "template" already; without this it would be taken for a
        // component. Other names are answered with false and tried as component classes.
        return name == "template";
    }
    return true;
}

bool IsChildKey(const ContentNode& member) { return member.Name().starts_with('/'); }

// Counts up to the root of the whole tree, past the `top` of a nested file, so nesting does not
// start the depth afresh.
int DepthOf(const SceneObject& object) { return object.Parent() ? DepthOf(*object.Parent()) + 1 : 0; }

/// The component of exactly this class that has `index` others of it before it; a nested template may have brought it.
Component& ComponentOrNew(SceneObject& object, const Class& type, std::size_t index) {
    for (const auto& component : object.Components()) {
        // The class must match exactly, as a derived one is described under its own name. The
        // count drops only on a match.
        if (&component->GetClass() == &type && index-- == 0) return *component;
    }
    return *object.Add(type);
}

}  // namespace

void TreeReader::Read(const ContentFile& file, SceneObject& root) {
    Totals totals;
    TreeReader(totals, root).ReadFile(file);
}

void TreeReader::ReadFile(const ContentFile& file) {
    totals.openFiles.push_back(file.Path());
    const ContentNode whole = file.Json();
    // Only the outermost value is checked here; a wrong one ends the reading, unlike a wrong
    // member further in.
    if (!whole.Get().Is<ValueMap>()) Fail("expected a map that describes an object");
    ReadTree(whole);
    totals.openFiles.pop_back();
}

// A separate reader makes `object` the `top` for paths in this description, and has its fields
// read before returning. The totals carry on.
void TreeReader::ReadNow(const ContentNode& node, SceneObject& object) { TreeReader(totals, object).ReadTree(node); }

void TreeReader::ReadTree(const ContentNode& node) {
    ReadObject(node, top);

    // By index, since filling adds entries.
    Filler filler(*this);
    for (std::size_t index = 0; index < unread.size(); ++index) {
        // Filling may call `ReadLater`, which appends to `unread`. A deque keeps references to its
        // elements valid then; with a vector this one could dangle.
        Unread& entry = unread[index];
        entry.takenByFill = filler.Fill(entry.fields, *entry.component);
    }
    filler.LayOut();

    // No field is read before every entry is filled, since a path may lead to an object that a
    // later entry's filling makes.
    for (const Unread& entry : unread) ReadFields(entry);
    filler.BindButtons();
}

void TreeReader::ReadObject(const ContentNode& node, SceneObject& object) {
    // The template comes first, wherever it is written, so that the members here change what it
    // brought.
    if (node["template"]) Nest(node["template"], object);

    // Children last, wherever they are written: they begin on the object's layer.
    const std::vector<ContentNode> members = node.Members();
    for (const ContentNode& member : members) {
        if (!IsChildKey(member) && !ReadProperty(member, object)) ReadComponents(member, object);
    }
    for (const ContentNode& member : members) {
        if (IsChildKey(member)) ReadChildren(member, object);
    }
}

void TreeReader::Nest(const ContentNode& node, SceneObject& object) {
    std::string path;
    if (!node.Read(path)) return;
    if (++totals.nestings > MostNestings) Fail("more than {} templates are nested in it", MostNestings);
    // The outermost file is in the list too, so a chain of 16 templates below it passes and the
    // next one fails.
    if (totals.openFiles.size() > DeepestNesting) Fail("its templates nest more than {} deep", DeepestNesting);

    const std::optional<ContentFile> nested = node.File().Open(path, Class::Of<Template>());
    if (!nested) return node.Report("there is no Template \"{}\"", path);
    // If A nests B and B nests A again, the list holds A and B, and the message ends in "A > B >
    // A". A template that is used twice side by side is no circle, as its path is taken off when
    // it has been read.
    if (std::ranges::count(totals.openFiles, nested->Path()) > 0) {
        Fail("templates nest in a circle: {} > {}", Join(totals.openFiles, " > "), nested->Path());
    }

    // The template's file may set a name for its root, but the object keeps the one it was made
    // with, unless its own members change it afterwards.
    const std::string ownName = object.name;
    try {
        TreeReader(totals, object).ReadFile(*nested);
    } catch (const Error& error) {
        // Each level puts its file in front, so the message shows the way down to the mistake.
        Fail("in {}: {}", nested->Path(), error.what());
    }
    object.name = ownName;
}

void TreeReader::ReadChildren(const ContentNode& node, SceneObject& parent) {
    std::vector<std::string> steps = Split(node.Name().substr(1), '/');
    if (std::ranges::count(steps, "") > 0) return node.Report("an object needs a name");
    const std::string name = steps.back();
    steps.pop_back();

    SceneObject* above = &parent;
    // "/Panel/Title" uses the Panel that is there, or makes one, and only the last step gets the
    // description.
    for (const std::string& step : steps) above = &ChildOrNew(*above, step);
    if (!node.Get().Is<Values>()) return ReadObject(node, ChildOrNew(*above, name));
    // A list makes a new child for every entry, even where one of that name exists; a single
    // description changes the existing child.
    for (const ContentNode& entry : node.Entries()) ReadObject(entry, MakeChild(*above, name));
}

SceneObject& TreeReader::ChildOrNew(SceneObject& parent, const std::string& name) {
    const Ref<SceneObject> child = parent.Child(name);
    return child ? *child : MakeChild(parent, name);
}

SceneObject& TreeReader::MakeChild(SceneObject& parent, std::string name) {
    if (++totals.objects > MostObjects) Fail("it has more than {} objects", MostObjects);
    // Checked before the child is made: a parent at depth 99 may still have one, at depth 100.
    if (DepthOf(parent) >= DeepestTree) Fail("its tree is more than {} objects deep", DeepestTree);
    SceneObject& child = *Scenes::Make(std::move(name), parent);
    child.SetLayer(parent.Layer());
    return child;
}

void TreeReader::ReadComponents(const ContentNode& node, SceneObject& object) {
    const Class* type = Class::Named(node.Name());
    if (!type || !type->CanBeMade() || !type->IsA(Class::Of<Component>())) {
        return node.Report("no component of this name is listed; a child is written \"/{}\"", node.Name());
    }
    if (!node) node.Expect("a map");
    std::size_t index = 0;
    // The position in the list picks the component: the second entry changes the second of this
    // class that a template brought, or adds one if there is none.
    for (const ContentNode& fields : node.OneOrMany()) ReadLater(fields, ComponentOrNew(object, *type, index++));
}

void TreeReader::ReadLater(const ContentNode& fields, Component& component) {
    // Counts descriptions, so a component that a template describes and the outer file changes
    // counts twice.
    if (++totals.components > MostComponents) Fail("it has more than {} components", MostComponents);
    unread.push_back({fields, &component});
}

void TreeReader::ReadFields(const Unread& entry) const {
    Component& component = *entry.component;
    // Paths start at the object that holds the component and end at this file's root.
    const ContentNode::OwnForms linker = TreeLinker(component.Object(), top);
    for (const ContentNode& member : entry.fields.Members()) {
        if (member.Name() == "on") {
            if (bool on = true; member.Read(on)) component.SetOn(on);
        } else if (std::ranges::count(entry.takenByFill, member.Name()) == 0) {
            member.ReadAsField(component.GetClass(), &component, linker);
        }
    }
}

}  // namespace engine
