/*
 * Turns a scene's name or list index into a pending load, and swaps scenes from a queue.
 * LoadBehind finds the template and wraps it in a SceneLoad, Activate puts that into the shared
 * askedFor, and RunLoad empties the queue and puts the last one in place.
 */
#include <algorithm>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Log.hpp"
#include "engine/scene/SceneList.hpp"
#include "engine/scene/SceneLoad.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

struct CurrentScene {
    std::string name;
    int index = -1;
};

Static<CurrentScene> current;
/// In the order in which they were asked for in this frame.
Static<std::vector<std::shared_ptr<SceneLoad>>> askedFor;

bool ActivateIfAny(const std::shared_ptr<SceneLoad>& load) {
    if (load) load->Activate();
    return load != nullptr;
}

}  // namespace

void SceneLoad::Activate() {
    // A second call finds the flag set and queues nothing. The queued pointer keeps the load alive
    // until RunLoad, even if the caller has let go of it.
    if (!std::exchange(isActivated, true)) askedFor->push_back(shared_from_this());
}

bool Scenes::Load(std::string_view name) { return ActivateIfAny(LoadBehind(name)); }

bool Scenes::Load(int index) { return ActivateIfAny(LoadBehind(index)); }

std::shared_ptr<SceneLoad> Scenes::LoadBehind(std::string_view name) {
    Ref<SceneTemplate> scene = Bundle::FindScene(name);
    // Asked only when no bundle has the scene, so a bundle's scene hides the content's of that
    // name.
    if (!scene) scene = Resources::Get<SceneTemplate>(SceneList::PathOf(name));
    if (scene) return std::make_shared<SceneLoad>(scene);
    Log::Warning("there is no scene \"{}\" to load", name);
    return nullptr;
}

std::shared_ptr<SceneLoad> Scenes::LoadBehind(int index) {
    const std::vector<SceneList::Entry> list = SceneList::Read();
    if (index >= 0 && index < std::ssize(list)) return LoadBehind(list[static_cast<std::size_t>(index)].name);
    Log::Warning("the scene list has no index {}", index);
    return nullptr;
}

const std::string& Scenes::CurrentName() { return current->name; }

int Scenes::CurrentIndex() { return current->index; }

void Scenes::SetCurrentName(std::string name) {
    const std::vector<SceneList::Entry> list = SceneList::Read();
    // In a list of A, B and C, the name B gives 1.
    const auto listed = std::ranges::find(list, name, &SceneList::Entry::name);
    *current = {std::move(name), listed != list.end() ? static_cast<int>(listed - list.begin()) : -1};
}

void Scenes::RunLoad() {
    if (askedFor->empty()) return;
    // What the old scene's last calls or the new one's first ask for belongs to the next frame.
    const std::vector<std::shared_ptr<SceneLoad>> loads = std::exchange(*askedFor, {});
    // After requests for A and then B, only B's scene is put in place, yet both loads end as done.
    Replace(*loads.back()->scene);
    for (const std::shared_ptr<SceneLoad>& load : loads) {
        load->isDone = true;
        load->scene = nullptr;
    }
}

}  // namespace engine
