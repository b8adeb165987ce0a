#pragma once

#include <array>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/missions/BattleRequirement.hpp"

namespace engine {
class Label;
class Sprite;
class TouchArea;
}  // namespace engine

namespace game {

/// Shows one thing that a mission asks of a gun, and whether the gun has it.
class BattleRequireItem : public Component {
public:
    // By `BattleRequirementType`.
    static constexpr std::array<std::string_view, 7> iconname{"icon_rifle",    "icon_shotgun",   "icon_damage",
                                                              "icon_accuracy", "icon_clip_size", "icon_fire_rate",
                                                              "icon_stability"};
    static constexpr std::array<std::string_view, 7> requirename{"Rifle",     "Shotgun",   "Damage",   "Accuracy",
                                                                 "Clip Size", "Fire Rate", "Stability"};
    // By `BattleRequirementStatus`.
    static constexpr std::array<std::string_view, 3> statusname{"recommendStatus_Ok", "recommendStatus_Warning",
                                                                "recommendStatus_NotOk"};
    static constexpr std::array<Colour, 3> statuscolor{{{0, 1, 0, 1}, {1, 0.92f, 0.016f, 1}, {1, 0, 0, 1}}};

    BattleRequirement require;
    Ref<Label> lbvalue;

    /// It takes touches only with an action.
    void SetUp(const BattleRequirement& requirement, bool showName, Handler<> actionOnClick);
    void ItemClick() { action(); }

    static void Describe(ClassList<BattleRequireItem>& it);

private:
    Ref<Sprite> icon, status;
    Ref<Label> lbname;
    Ref<TouchArea> boxCollider;
    Ref<SceneObject> orSign;  ///< stands between an alternative and the class of gun before it
    Handler<> action;
};

}  // namespace game
