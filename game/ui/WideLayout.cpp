#include "game/ui/WideLayout.hpp"

#include "engine/ui/Button.hpp"

namespace game {

void WideLayout::Restore(const std::vector<Ref<SceneObject>>& parts) {
    if (noted.empty()) {
        for (const Ref<SceneObject> part : parts) {
            const Ref<Button> button = part->Get<Button>();
            noted.push_back({part, part->LocalPosition(), part->LocalScale(), button ? button->pressedScale : 1});
        }
    }
    for (const Standing& wide : noted) {
        wide.part->SetLocalPosition(wide.place);
        wide.part->SetLocalScale(wide.scale);
        if (const Ref<Button> button = wide.part->Get<Button>()) button->pressedScale = wide.pressedScale;
    }
}

}  // namespace game
