/*
 * Reads a scene like any other template, then reports every component on its root, because
 * `Scenes::Replace` throws that root away.
 */
#include "engine/scene/SceneTemplate.hpp"

#include "engine/assets/ContentFile.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

void SceneTemplate::Read(const ContentFile& file) {
    Template::Read(file);
    for (const auto& component : Root().Components()) {
        file.Report(std::string(component->GetClass().Name()) + ": in a scene a component must stand on an object");
    }
}

}  // namespace engine
