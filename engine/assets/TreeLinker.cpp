/*
 * Resolves the paths and method names in a template or scene file to objects, components and
 * bindings of its own tree. The call operator is handed a value with its field's type and answers
 * whether it dealt with it; the searching is done by the functions of `TreePaths`. What cannot be
 * found is reported on its node and becomes null or is left out, so reading goes on.
 */
#include "engine/assets/TreeLinker.hpp"

#include "engine/assets/AssetKinds.hpp"
#include "engine/assets/TreePaths.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"

namespace engine {

bool PointsIntoTree(const Type& type) {
    if (type.kind != Type::Kind::Ref) return false;
    // An asset class is excluded even if it is a component, since its values do not name something
    // in the tree.
    return &type.target() == &Class::Of<SceneObject>() ||
           (!IsAssetClass(type.target()) && type.target().IsA(Class::Of<Component>()));
}

bool TreeLinker::operator()(const ContentNode& node, const Type& type, void* at) const {
    if (type.kind == Type::Kind::Record && &type.target() == &Class::Of<Bindings>()) {
        ReadBindings(node, *static_cast<Bindings*>(at));
        return true;
    }
    if (!PointsIntoTree(type)) return false;
    type.set(at, node ? FindTarget(node, type.target()) : nullptr);
    return true;
}

SceneObject* TreeLinker::FindObject(const ContentNode& node, std::string_view path) const {
    SceneObject* object = FindByPath(from, top, path);
    if (!object) node.Report("there is no object \"{}\"", path);
    return object;
}

Tracked* TreeLinker::FindTarget(const ContentNode& node, const Class& type) const {
    if (!node.Get().Is<std::string>()) {
        node.Expect("the path of an object");
        return nullptr;
    }
    const std::string text = node.Get().ToText();
    if (&type == &Class::Of<SceneObject>()) return FindObject(node, text);

    // "Panel#2" is the second such component on Panel.
    const std::size_t mark = text.rfind('#');
    const auto number = mark != text.npos ? ParseWhole<std::size_t>(text.substr(mark + 1)) : std::nullopt;
    const SceneObject* object = FindObject(node, number ? text.substr(0, mark) : text);
    if (!object) return nullptr;
    Component* component = NthComponent(*object, type, number.value_or(1) - 1);
    if (!component) node.Report("there is no {} on \"{}\"", type.Name(), text);
    return component;
}

void TreeLinker::ReadBindings(const ContentNode& node, Bindings& signal) const {
    // Bindings that a nested template brought are replaced, not added to. A bad entry is dropped
    // and the others stay.
    signal.bindings.clear();
    for (const ContentNode& entry : node.OneOrMany()) {
        if (Binding binding; ReadBinding(entry, binding)) signal.bindings.push_back(std::move(binding));
    }
}

bool TreeLinker::ReadBinding(const ContentNode& node, Binding& binding) const {
    if (node.Get().Is<ValueMap>()) {
        node.ReadFields(Class::Of<Binding>(), &binding, {}, *this);
        // A target that was written but not found must not fall through to the search below, which
        // would bind to some other object.
        if (node["target"] && !binding.target) return false;
    } else if (!node.Read(binding.method)) {
        return false;
    }

    if (!binding.target) binding.target = NearestListing(from, top, binding.method);
    // A target found by the search passes; this check is for one that the file names.
    if (binding.target && ListsMethod(*binding.target, binding.method)) return true;
    node.Report("nothing {} lists the method \"{}\"", binding.target ? "on the target" : "here or above",
                binding.method);
    return false;
}

}  // namespace engine
