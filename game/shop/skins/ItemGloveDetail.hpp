#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct HandSkinRecord;

/// The page of details of a glove among an event's prizes. Whoever opens it has fetched the glove's picture.
class ItemGloveDetail : public Component {
public:
    void SetData(const HandSkinRecord& glove);
    void Hide() { Object().SetOn(false); }

    static void Describe(ClassList<ItemGloveDetail>& it);

private:
    Ref<Label> glovename, Detail, Hint;
    Ref<Sprite> pic;
};

}  // namespace game
