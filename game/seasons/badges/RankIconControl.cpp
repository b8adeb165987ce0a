#include "game/seasons/badges/RankIconControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigRankIcon.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

constexpr int ShowingTweens = 3, MovingTweens = 4;

void Switch(Ref<SceneObject> group, bool isShown) {
    if (group && group->IsOn() != isShown) group->SetOn(isShown);
}

}  // namespace

void RankIconControl::Describe(ClassList<RankIconControl>& it) {
    FIELDS(back1, back2, icon1, icon2, icon3, icon4, icon5, arrGoNeo, goCent, regionMissionType, goScale, goScale_None,
           rank);
}

void RankIconControl::OnCreate() {
    ReadHighestLevel();
    ShowGroups();
    InitPos();
}

void RankIconControl::OnEnable() { ReadHighestLevel(); }

/// A screen may switch on all that stands below it.
void RankIconControl::OnFrame() { ShowGroups(); }

void RankIconControl::ReadHighestLevel() { highestLevel = ConfigManager::instance()->configLevelPvP()->GetMaxLevel(); }

void RankIconControl::ShowGroups() const {
    Switch(goScale, regionMissionType == RegionMissionType::PvP && level <= highestLevel);
    Switch(goScale_None, regionMissionType == RegionMissionType::None);
}

void RankIconControl::InitIcon(int newLevel) {
    level = newLevel;
    ReadHighestLevel();
    ShowGroups();
    if (regionMissionType == RegionMissionType::None) rank->SetText(ZUtil::GetString("Rank") + " " + ToText(level));
    if (regionMissionType == RegionMissionType::PvP && !ComposeBadge()) return;
    WidgetTween::RestartBelow(Object(), ShowingTweens);
}

void RankIconControl::InitPos() {
    if (!goCent) return;
    for (const Ref<TweenPosition> tween : Object().AllBelow<TweenPosition>(Which::Any))
        if (tween->group == MovingTweens) tween->to = goCent->LocalPosition();
}

/// False, and nothing changes, when the table has no badge for the level.
bool RankIconControl::ComposeBadge() {
    const Row<RankIconConfig> look =
        ConfigManager::instance()->configRankIcon()->GetConfigByLevel(static_cast<std::uint8_t>(level));
    if (!look) return false;

    back1->SetSpriteName(look->back1);
    back2->SetSpriteName(look->back2);
    const SceneObject& anchor = *arrGoNeo.at(look->obIndexNeo);
    arrGoNeo[look->obIndexNeo]->SetLocalPosition({0, look->adjustY, 0});

    nameIcon.clear();
    const std::pair<Ref<Sprite>, const std::string&> symbols[] = {
        {icon1, look->icon1}, {icon2, look->icon2}, {icon3, look->icon3}, {icon4, look->icon4}, {icon5, look->icon5}};
    for (const auto& [symbol, sprite] : symbols) {
        symbol->SetSpriteName(sprite);
        NeoIcon(*symbol, anchor);
    }
    return true;
}

/// Puts a symbol in its place, at twice its picture's size.
void RankIconControl::NeoIcon(Sprite& symbol, const SceneObject& anchor) {
    constexpr std::string_view EmptyLayer = "E";
    constexpr float AlphaOfEmpty = 0.01f;
    SceneObject& object = symbol.Object();
    object.PutUnder(anchor.Child(object.name), Keep::Local);
    object.SetLocalPosition({});
    symbol.NaturalSize();
    if (const SpriteLook* look = symbol.Look()) symbol.SetSize(look->NaturalSize() * 2.f);
    nameIcon += symbol.SpriteName();
    symbol.SetAlpha(symbol.SpriteName() == EmptyLayer ? AlphaOfEmpty : 1);
}

}  // namespace game
