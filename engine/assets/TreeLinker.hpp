#pragma once

#include "engine/assets/ContentNode.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

struct Binding;
struct Bindings;

/// Reads the values of a template or scene file that point into its own tree: objects, components and bindings.
class TreeLinker {
public:
    /// For values written on `owner`, in the file whose root is `fileRoot`.
    TreeLinker(SceneObject& owner, SceneObject& fileRoot) : from(owner), top(fileRoot) {}

    /// As `ContentNode::OwnForms`.
    bool operator()(const ContentNode& node, const Type& type, void* at) const;

    /// Replaces the bindings by one or a list of: a method's name, or a map of "method", "target" and "value".
    void ReadBindings(const ContentNode& node, Bindings& signal) const;

private:
    SceneObject* FindObject(const ContentNode& node, std::string_view path) const;
    Tracked* FindTarget(const ContentNode& node, const Class& type) const;
    bool ReadBinding(const ContentNode& node, Binding& binding) const;

    SceneObject& from;
    SceneObject& top;
};

/// Whether a field of this type points to an object or a component.
bool PointsIntoTree(const Type& type);

}  // namespace engine
