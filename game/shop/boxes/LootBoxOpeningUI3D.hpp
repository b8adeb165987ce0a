#pragma once

#include <string>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"

namespace engine {
class Animator;
class Particles;
class Renderer;
}  // namespace engine

namespace game {

struct ItemConfig;
struct KLootBox;
struct ModRecord;

/// The stage behind `LootBoxOpeningUI`, with a camera of its own: the box opens on it, and each reward rises from it.
/// A model that is missing is fetched; the show goes on without it meanwhile.
class LootBoxOpeningUI3D : public Component {
public:
    /// Plays the box's timeline as soon as no message covers it, and tells the screen when the box is open.
    void Show(const KLootBox& kLootBox);
    void ShowItem(const GameReward& reward);
    /// Tells the screen that the reward stands still.
    void ItemShowDone();
    /// Takes the reward off its stand.
    void ShowResult();
    void Hide() { Object().SetOn(false); }

    static void Describe(ClassList<LootBoxOpeningUI3D>& it);

private:
    Routine OpenBox(std::string name, float secondsUntilOpen);
    // Each answers whether the model is at hand.
    bool ShowGun();
    bool ShowMod();

    Ref<SceneObject> boxRoot, gunRoot, modRoot;
    Ref<Renderer> gunModel;  ///< shows each gun in turn
    Ref<Animator> animatorItem;
    Ref<Particles> sparks;  ///< fly with each reward

    OrderedMap<std::string, Ref<SceneObject>> boxs, mods;  ///< the models made so far, by name and by icon name
    // What is being revealed: one of them, or neither.
    Row<ModRecord> modRecord;
    Row<ItemConfig> itemConfig;
};

/// Stands beside the animator of the rewards, and passes the end of each reveal on to the stage.
class LootBoxOpenEvent : public Component {
public:
    void OpenDone() { looxboxOpen3D->ItemShowDone(); }

    static void Describe(ClassList<LootBoxOpenEvent>& it);

private:
    Ref<LootBoxOpeningUI3D> looxboxOpen3D;
};

}  // namespace game
