#pragma once

#include <optional>

#include "engine/core/Date.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct ModSlot;

/// One slot on the mod screen. It counts a limited-time mod down, and unequips it when its time is up.
class ModItemSlot : public Component {
public:
    void Init(const ModSlot& slot);
    ModSlot& modSlot() const;
    void Refresh();
    void ModItemSlotClick();

    static void Describe(ClassList<ModItemSlot>& it);

private:
    void OnFrame() override;
    void ShowTimeLeft();

    Ref<SceneObject> info, goLock, goStatus;
    Ref<Sprite> iconMod, bgMod, bgModEff;
    Ref<Label> lbLevel, lbStatus, lbName, remainingTime;
    int slotId = 0;  ///< not the slot itself: loading a profile makes the slots anew
    std::optional<Duration> shownTime;
};

}  // namespace game
