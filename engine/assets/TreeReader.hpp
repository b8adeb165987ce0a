#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/assets/ContentNode.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

/// Builds the tree of objects that a template or scene file describes; content/README.md has the format.
///
/// All objects and components are made first, then those of "fill", and fields are read afterwards, so a field may
/// point anywhere. A nested template is read anew into its place, whole, before what the outer file changes in it.
class TreeReader {
public:
    static constexpr int MostObjects = 20'000;
    static constexpr int MostComponents = 50'000;
    static constexpr int DeepestTree = 100;
    static constexpr int MostNestings = 5'000;
    static constexpr std::size_t DeepestNesting = 16;

    /// Throws when the file does not parse or goes beyond the limits.
    static void Read(const ContentFile& file, SceneObject& root);

    // For `Filler`.

    /// A new last child, on its parent's layer.
    SceneObject& MakeChild(SceneObject& parent, std::string name);
    /// Has the component filled, if `fields` say so, and then its fields read.
    void ReadLater(const ContentNode& fields, Component& component);
    /// Reads the description of an object at once, fields and all.
    void ReadNow(const ContentNode& node, SceneObject& object);
    /// The root of the file being read.
    SceneObject& Top() const { return top; }

private:
    /// What a file and all that are nested in it share.
    struct Totals {
        int objects = 0;
        int components = 0;
        int nestings = 0;
        std::vector<std::string> openFiles;
    };
    struct Unread {
        ContentNode fields;
        Component* component;
        std::vector<std::string> takenByFill;
    };

    TreeReader(Totals& shared, SceneObject& root) : totals(shared), top(root) {}

    void ReadFile(const ContentFile& file);
    void ReadTree(const ContentNode& node);
    void ReadObject(const ContentNode& node, SceneObject& object);
    void Nest(const ContentNode& node, SceneObject& object);
    void ReadChildren(const ContentNode& node, SceneObject& parent);
    void ReadComponents(const ContentNode& node, SceneObject& object);
    void ReadFields(const Unread& entry) const;
    SceneObject& ChildOrNew(SceneObject& parent, const std::string& name);

    Totals& totals;
    SceneObject& top;
    std::deque<Unread> unread;
};

}  // namespace engine
