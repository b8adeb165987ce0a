#pragma once

#include <optional>
#include <string>

#include "engine/core/Numbers.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/guns/GunStats.hpp"
#include "game/shop/guns/ShopRules.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPowerCalculator;

/// One stat of a gun: its value, what the next level of a part adds, its highest value, and what a mission asks for.
class ControlWeaponStats : public Component {
public:
    /// The accuracy that is shown for a spread radius; more is better.
    static float GetAccuracyValue(float radius) { return ToHundredths((16 - (radius + 16)) * 1.5f + 70); }

    /// The shots a second that are shown for the milliseconds between two.
    static float GetFirerateValue(float interval) { return interval > 0 ? ToHundredths(1000 / interval) : 0; }

    static float ShownValue(const GunPowerCalculator& gun, GunStats stat);
    /// None for a class of gun.
    static std::optional<GunStats> StatAskedBy(const BattleRequirement& requirement);

    /// With the part `Total` it shows no gain. A gun that is not owned has all parts at level 0.
    void SetData(int gunId, GunStats stat, const Requirements& requirements, GunPartType part);

    static void Describe(ClassList<ControlWeaponStats>& it);

private:
    static float ToHundredths(float value) { return static_cast<float>(Nearest(value * 100.) / 100.); }

    void PlayGain(bool hasPart);
    void ShowRequirement(GunStats stat, float value, const Requirements& requirements);

    Ref<Label> Number;
    Ref<Sprite> Original, NextLevel, MaxLevel;  ///< the bars
    Ref<Sprite> RequiredStatus;
    Ref<Label> RequiredNumber;
    bool isOfArena = false;  ///< shows the damage that the gun has there
    std::string Number_Bak1 = "[B16A13]{0}[-][4AAC3F]+{1}[-][808080]/{2}[-]";  ///< value, gain and highest value
    std::string Number_Bak2 = "[B16A13]{0}[-][808080]/{1}[-]";                 ///< the same without a gain
};

/// The five rows of a gun, which the shop's two pages share.
class GunStatRows : public Component {
public:
    void Show(int gunId, const Requirements& requirements = {}, GunPartType part = GunPartType::Total);

    static void Describe(ClassList<GunStatRows>& it);

private:
    Ref<ControlWeaponStats> statDamage, statFirerate, statAccuracy, statStability, statClipsize;
};

}  // namespace game
