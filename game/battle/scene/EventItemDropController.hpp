#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Image;
class Particles;
}  // namespace engine

namespace game {

/// The effect of a dropped event item.
class EventItemDropController : public Component {
public:
    Ref<Particles> particle;  ///< shows the item

    /// Without a picture the particle keeps its own.
    void Init(Ref<Image> texture);

    static void Describe(ClassList<EventItemDropController>& it);
};

}  // namespace game
