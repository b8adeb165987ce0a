#include "game/ui/WideLayout.hpp"

namespace game {

void WideLayout::Restore(const std::vector<Ref<SceneObject>>& parts) {
    if (noted.empty()) {
        for (const Ref<SceneObject> part : parts) noted.push_back({part, part->LocalPosition(), part->LocalScale()});
    }
    for (const Standing& wide : noted) {
        wide.part->SetLocalPosition(wide.place);
        wide.part->SetLocalScale(wide.scale);
    }
}

}  // namespace game
