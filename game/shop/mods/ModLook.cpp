#include "game/shop/mods/ModLook.hpp"

#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {
namespace {

std::string_view LightOf(const ModRecord& mod) {
    if (mod.IsDrone()) return ModLook::BG_Drone_Effect;
    return mod.IsUpgradeable() ? ModLook::BG_Upgradeable_Effect : ModLook::BG_LimitedTime_Effect;
}

}  // namespace

std::string_view ModLook::PlateOf(const ModRecord& mod) {
    return mod.IsUpgradeable() ? BG_Upgradeable : BG_LimitedTime;
}

void ModLook::ShowIcon(Ref<Sprite> icon, const ModRecord& mod) {
    icon->SetSpriteName(mod.iconName);
    ZUtil::CheckAtlatHaveSprite(icon);
}

void ModLook::Show(const ModRecord& mod, Ref<Sprite> icon, Ref<Sprite> plate, Ref<Sprite> light) {
    ShowIcon(icon, mod);
    plate->SetSpriteName(PlateOf(mod));
    plate->Object().SetOn(!mod.IsDrone());
    if (light) light->SetSpriteName(LightOf(mod));
}

std::string ModLook::LevelText(float level) { return fmt::format("Lv {}", Whole(level)); }

std::string ModLook::Description(const ModRecord& mod, float level) {
    std::vector<std::string> numbers;
    for (const float stat :
         mod.IsDrone() ? ModManager::GetDroneStats(mod.Id, Whole(level)) : ModManager::GetModStats(mod.Id, level))
        numbers.push_back(ToText(stat));
    return Replace(ZUtil::ParseString(mod.DesId, numbers), "\\n", "\n");
}

std::string ModLook::TimeLeftText(std::optional<Duration> left) {
    return left ? ZUtil::TimeToStringFull(*left) : "-- : -- : --";
}

}  // namespace game
