#pragma once

#include "engine/assets/Asset.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

class ContentFile;

/// A tree of objects in store, to be copied into the scene with `Scenes::Copy`. Its objects are never active, get
/// no calls and are found by no search; its components can be read as they are.
class Template : public Asset {
public:
    /// An empty tree, to be filled with `Scenes::Make(name, Root())` and `Add`.
    explicit Template(std::string rootName = "");
    /// Takes an object out of the scene for good.
    explicit Template(SceneObject& object);
    Template(const Template&) = delete;
    ~Template() override;

    SceneObject& Root() const { return *root; }

    /// The first component of a class on its root, or none.
    template <class T>
    Ref<T> Get() const {
        return root->Get<T>();
    }

    /// Builds the tree from a file in the format of content/README.md.
    void Read(const ContentFile& file);

private:
    Ref<SceneObject> root;
};

}  // namespace engine
