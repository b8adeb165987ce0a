/*
 * Searches a tree of objects by name, path, method or component class. Upward walks go through
 * `ParentWithin`, which ends them at `top` even if that object has a parent of its own. Downward
 * searches go level by level, and a search that finds nothing gives null.
 */
#include "engine/assets/TreePaths.hpp"

#include <algorithm>

#include "engine/core/Text.hpp"
#include "engine/scene/Component.hpp"

namespace engine {
namespace {

constexpr std::string_view TouchCalls[] = {"OnClick", "OnPress", "OnDrag", "OnRelease", "OnHover"};

SceneObject* ParentWithin(const SceneObject& object, const SceneObject& top) {
    return &object == &top ? nullptr : object.Parent().Get();
}

SceneObject* Nearest(SceneObject& from, SceneObject& top, std::string_view name) {
    for (SceneObject* around = &from; around; around = ParentWithin(*around, top)) {
        // Each round searches the whole subtree again, one parent further out, so a match below
        // `from` wins over one beside it.
        if (SceneObject* found = NearestBelow(*around, name)) return found;
    }
    return nullptr;
}

SceneObject* Step(SceneObject& from, SceneObject& top, std::string_view step) {
    // An empty step stays in place, so "a//b" means the same as "a/b".
    if (step.empty() || step == ".") return &from;
    return step == ".." ? ParentWithin(from, top) : from.Child(step).Get();
}

}  // namespace

SceneObject* NearestBelow(SceneObject& from, std::string_view name) {
    std::vector<SceneObject*> met{&from};
    for (std::size_t next = 0; next < met.size(); ++next) {
        // The start itself does not count, even if it has the name. The list serves as a queue and
        // grows in the loop, hence the index instead of iterators.
        if (next > 0 && met[next]->name == name) return met[next];
        met[next]->ForEachChild([&](SceneObject& child) { met.push_back(&child); });
    }
    return nullptr;
}

SceneObject* FindByPath(SceneObject& from, SceneObject& top, std::string_view path) {
    if (path.empty()) return nullptr;
    const std::vector<std::string> steps = Split(path, '/');
    const std::string& first = steps.front();
    SceneObject* reached = &top;
    // "Panel/Icon" searches for the nearest Panel, but Icon must then be its direct child. A
    // leading "/" makes the first step empty, which leaves `top` as the start.
    if (!first.empty()) reached = first == "." || first == ".." ? Step(from, top, first) : Nearest(from, top, first);
    for (std::size_t index = 1; reached && index < steps.size(); ++index) reached = Step(*reached, top, steps[index]);
    return reached;
}

bool ListsMethod(const SceneObject& object, std::string_view method) {
    return std::ranges::any_of(object.Components(), [method](const auto& component) {
        return component->GetClass().Method(method) != nullptr;
    });
}

SceneObject* NearestListing(SceneObject& from, SceneObject& top, std::string_view method) {
    // At `top` itself a touch call has no parent to begin at, so the answer is null.
    SceneObject* object = std::ranges::count(TouchCalls, method) > 0 ? ParentWithin(from, top) : &from;
    while (object && !ListsMethod(*object, method)) object = ParentWithin(*object, top);
    return object;
}

Component* NearestAbove(SceneObject& from, SceneObject& top, const Class& type) {
    for (SceneObject* object = &from; object; object = ParentWithin(*object, top)) {
        if (Component* found = NthComponent(*object, type, 0)) return found;
    }
    return nullptr;
}

Component* NthComponent(const SceneObject& object, const Class& type, std::size_t index) {
    for (const auto& component : object.Components()) {
        // The index counts down only on components of the class or one derived from it, as `&&`
        // skips the rest.
        if (component->GetClass().IsA(type) && index-- == 0) return component.get();
    }
    return nullptr;
}

}  // namespace engine
