#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/seasons/gear/GearRecord.hpp"

namespace engine {
class Label;
class Particles;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

class GearUI;

/// A card of the gear screen, with one piece of gear.
class GearItem : public Component {
public:
    enum class GearItemStatus { Locked, Unlocked, Owned, Equiped };

    Row<GearRecord> gearrecord;

    void Init(Row<GearRecord> record, Ref<GearUI> screen);
    /// Shows the piece as the player has it now.
    void Refresh();

    GearItemStatus status() const;
    bool IsOwned() const { return status() >= GearItemStatus::Owned; }
    GearType Type() const { return gearrecord->gearType; }
    int Id() const { return gearrecord->gearId; }
    /// 1 for a piece that is not owned.
    int Level() const;
    int MaxLevel() const;

    bool Selected() const { return _selected; }
    void SetSelected(bool isSelected);

    void PlayUpgradeEffect(Ref<Particles> effect);
    void OnItemClick();

    static void Describe(ClassList<GearItem>& it);

private:
    Ref<Sprite> icon;
    Ref<Label> level, itemName, price;
    Ref<SceneObject> forSale;  ///< holds the price
    Ref<SceneObject> selected, locked, owned, equiped;
    Ref<WidgetTween> tweenupgradeeffect;
    bool _selected = false;
    Ref<GearUI> root;
};

}  // namespace game
