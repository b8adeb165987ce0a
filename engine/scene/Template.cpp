/*
 * Keeps a tree of objects out of the scene, either new and filled from a file or taken from a live
 * object, and destroys it with the template.
 */
#include "engine/scene/Template.hpp"

#include "engine/assets/TreeReader.hpp"
#include "engine/scene/Lifecycle.hpp"

namespace engine {

Template::Template(std::string rootName) : root(new SceneObject(rootName)) { name = std::move(rootName); }

Template::Template(SceneObject& object) : root(object) {
    name = object.name;
    object.Detach();
    Lifecycle::Settle(object);
}

Template::~Template() {
    if (root) root->DestroyNow();
}

void Template::Read(const ContentFile& file) {
    root->name = name;
    TreeReader::Read(file, *root);
}

}  // namespace engine
