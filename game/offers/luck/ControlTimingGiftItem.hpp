#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct ConfigTGItemData;

/// One cell of a reel of the lucky spin.
class ControlTimingGiftItem : public Component {
public:
    Ref<Label> amount;
    Ref<Sprite> icon, border;

    void SetDataView(const ConfigTGItemData& row);

    /// Swells its border, as the cell that was won, and lets it shrink again.
    void OnGettingItem();
    void FinishGettingItem();

    static void Describe(ClassList<ControlTimingGiftItem>& it);

private:
    void OnCreate() override;

    Vec3 mScale{1};  ///< of its border at rest
};

}  // namespace game
