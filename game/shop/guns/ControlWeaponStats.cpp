#include "game/shop/guns/ControlWeaponStats.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"

namespace game {
namespace {

// The groups of a row's scale tweens.
constexpr int ValueTweens = 1000;
constexpr int GainTweens = 1001;

InfoGun PartsReached(int gunId) {
    InfoGun gun{gunId};
    for (int part = 0; part < NumberOf(GunPartType::Total); ++part)
        gun.LevelOf(GunPartType{part}) = PartLevelOf(gunId, GunPartType{part});
    return gun;
}

}  // namespace

void ControlWeaponStats::Describe(ClassList<ControlWeaponStats>& it) {
    FIELDS(Number, Original, NextLevel, MaxLevel, RequiredStatus, RequiredNumber, isOfArena, Number_Bak1, Number_Bak2);
}

float ControlWeaponStats::ShownValue(const GunPowerCalculator& gun, GunStats stat) {
    switch (stat) {
    case GunStats::Damage: return static_cast<float>(gun.damage);
    case GunStats::Accuracy: return GetAccuracyValue(gun.max_radius);
    case GunStats::ClipSize: return static_cast<float>(gun.mag_size);
    case GunStats::FireRate: return GetFirerateValue(gun.fire_rate);
    default: return static_cast<float>(gun.stability);
    }
}

std::optional<GunStats> ControlWeaponStats::StatAskedBy(const BattleRequirement& requirement) {
    switch (requirement.type) {
    case BattleRequirementType::Pow_Damage: return GunStats::Damage;
    case BattleRequirementType::Pow_Accuracy: return GunStats::Accuracy;
    case BattleRequirementType::Pow_Clipsize: return GunStats::ClipSize;
    case BattleRequirementType::Pow_Firerate: return GunStats::FireRate;
    case BattleRequirementType::Pow_Stability: return GunStats::Stability;
    default: return std::nullopt;
    }
}

void ControlWeaponStats::SetData(int gunId, GunStats stat, const Requirements& requirements, GunPartType part) {
    const auto valueAt = [&](std::optional<InfoGun::PartLevels> levels) {
        GunPowerCalculator power(gunId, levels);
        power.Calculate();
        return isOfArena ? static_cast<float>(power.damage_pvp) : ShownValue(power, stat);
    };
    InfoGun gun = PartsReached(gunId);
    const float now = valueAt(gun.part_levels);
    if (part != GunPartType::Total) ++gun.LevelOf(part);
    const float next = valueAt(gun.part_levels);
    const float highest = valueAt(std::nullopt);

    std::string text =
        now != next ? Fill(Number_Bak1, now, ToHundredths(next - now), highest) : Fill(Number_Bak2, now, highest);
    if (stat == GunStats::Accuracy) text += "[808080]%[-]";
    Number->SetText(text);

    // All guns reach the same in the arena.
    const float headroom = isOfArena ? 0 : ConfigWeapon::GetFakeAttribute(gunId, stat);
    const float wholeBar = highest * (1 + headroom);
    for (const auto& [bar, value] : {std::pair{Original, now}, {NextLevel, next}, {MaxLevel, highest}})
        bar->SetFill(wholeBar > 0 ? value / wholeBar : 0);

    PlayGain(part != GunPartType::Total);
    ShowRequirement(stat, now, requirements);
}

void ControlWeaponStats::PlayGain(bool hasPart) {
    for (const Ref<TweenScale> tween : Object().AllBelow<TweenScale>(Which::Any)) {
        tween->Kill();
        tween->Rewind();
        if (tween->group == (hasPart ? GainTweens : ValueTweens))
            tween->Play();
        else if (tween->group == (hasPart ? ValueTweens : GainTweens))
            tween->Object().SetLocalScale(hasPart ? 1.f : 0.f);
    }
}

void ControlWeaponStats::ShowRequirement(GunStats stat, float value, const Requirements& requirements) {
    const BattleRequirement* asked = nullptr;
    if (requirements) {
        const auto found = std::ranges::find(*requirements, std::optional(stat), StatAskedBy);
        if (found != requirements->end()) asked = &*found;
    }
    RequiredStatus->Object().SetOn(asked != nullptr);
    RequiredNumber->Object().SetOn(asked != nullptr);
    if (!asked) return;

    const auto status = static_cast<std::size_t>(value >= asked->value ? BattleRequirementStatus::Pass : asked->status);
    RequiredStatus->SetSpriteName(BattleRequireItem::statusname.at(status));
    RequiredNumber->SetColour(BattleRequireItem::statuscolor.at(status));
    RequiredNumber->SetText(ToText(asked->value));
}

void GunStatRows::Describe(ClassList<GunStatRows>& it) {
    FIELDS(statDamage, statFirerate, statAccuracy, statStability, statClipsize);
}

void GunStatRows::Show(int gunId, const Requirements& requirements, GunPartType part) {
    int stat = 0;
    for (const Ref<ControlWeaponStats> row : {statDamage, statFirerate, statAccuracy, statStability, statClipsize})
        row->SetData(gunId, GunStats{stat++}, requirements, part);
}

}  // namespace game
