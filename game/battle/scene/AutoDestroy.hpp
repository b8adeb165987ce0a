#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"

namespace engine {
class Label;
class Sprite;
class Widget;
}  // namespace engine

namespace game {

/// A popup that fades within a second and is then handed back: a gift to `Gift`, which grants it, any other to the
/// shots' popups. The mark of a hit on the player stays.
class AutoDestroy : public Component {
public:
    enum class eType { PlayerBehit, Skull, Gift, GameMoney, Fatal, Multi };

    eType etype = eType::PlayerBehit;  ///< a gift fades its label only, the player's mark its sprite only
    bool enable = false;               ///< it fades only while this is set

    ConfigGiftRewardRecord GiftRewardRecord;  ///< what a gift stands for
    Vec3 posWorld;                            ///< where that was dropped

    void Enable(const Vec3& pos);

    static void Describe(ClassList<AutoDestroy>& it);

private:
    void OnStart() override;
    void OnFrame() override;
    void FadeSprite();
    void FadeLabel();
    void Fade(Widget& widget, const Colour& colour, const Vec3& velocity);
    void DespawnThis();

    // Those on its object, if any, and how they began.
    Ref<Sprite> sprite;
    Ref<Label> label;
    Colour spriteColor, labelColor;
    Vec3 localScaleLabel{1};

    float t = 1;  ///< what is left of the fade
};

}  // namespace game
