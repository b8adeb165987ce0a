#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

struct ModRecord;

/// The icon of an equipped mod on the battle's HUD.
class ModItemInBattle : public Component {
public:
    void SetData(Row<ModRecord> mod);
    /// Flashes for a second.
    void PlayEffect();

    static void Describe(ClassList<ModItemInBattle>& it);

private:
    void OnFrame() override;
    void StopEffect();

    Ref<Sprite> BG, icon;
    Ref<WidgetTween> tweeneffect, tweenscaleEffect;  ///< they begin at alpha 0 and at scale 1
    double timestopeffect = 0;                       ///< game time
};

}  // namespace game
