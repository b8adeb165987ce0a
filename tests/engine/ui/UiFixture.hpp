#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "tests/support/Testing.hpp"

namespace engine {

inline Ref<SceneObject> MakeRoot(int order = 0) {
    const Ref<SceneObject> root = Scenes::Make("UI");
    root->Add<UiRoot>()->order = order;
    return root;
}

/// An object with a plain sprite.
inline Ref<SceneObject> MakeBox(Ref<SceneObject> parent, const Vec2& place = {}, const Vec2& size = {100, 100}) {
    const Ref<SceneObject> box = Scenes::Make("Box", parent);
    box->SetLocalPosition({place, 0});
    box->Add<Sprite>()->SetSize(size);
    return box;
}

/// Keeps what an event brought.
template <class T>
struct Reports : Tracked {
    std::vector<T> values;

    explicit Reports(Event<T>& event) { event.Add(this, &Reports::Note); }
    void Note(T value) { values.push_back(value); }
};

inline auto IsAt(float x, float y) { return IsNear(Vec3(x, y, 0), 0.01f); }

}  // namespace engine
