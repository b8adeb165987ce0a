#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/missions/BattleRequirement.hpp"
#include "game/shop/guns/GunPartType.hpp"

namespace engine {
class Label;
class Template;
}  // namespace engine

namespace game {

class BattleRequireItem;
class RegionMap;

/// The dialog that says what the gun in the first slot lacks for the region map's selected mission, and what to do
/// about it. It stands in the region map's template.
class BattleRequireWarning : public Component {
public:
    static constexpr int NoGun = -1;

    // Each keeps its value between showings.
    std::vector<BattleRequirement> requirements;  ///< those that the gun does not pass
    int betterGunId = NoGun;
    NewGunType gunType = NewGunType::HandGun;  ///< the class that was last asked for by a mission

    void Show();

    /// What the gun does not pass, the restricted first. Sets `gunType`, as `RemovePassItem` does.
    std::vector<BattleRequirement> GetRequirements(int missionId, RegionMissionType missionType);
    /// The first class of gun in the list becomes `gunType`.
    std::vector<BattleRequirement> RemovePassItem(std::vector<BattleRequirement> list);

    /// Whether the gun is owned and has a part level left that costs no medals.
    static bool CanUpgradeToMax(int gunid);
    /// Whether such levels can bring it up to all `requirements`.
    bool CanUpgradeToPass(int gunid) const;

    /// Of the owned guns from this region on, of any class that the mission accepts: the best that passes it, else the
    /// best, or `NoGun`.
    int GetBetterGunId() const;
    /// That gun, else the shop's first gun of `gunType`, or `NoGun`.
    int GetRecommendGunId() const;
    /// The part whose next level does most for the selected mission.
    GunPartType GetBestPartToUpgrade(int gunid);

    void OnStartClick();
    void OnCancelClick() { Object().SetOn(false); }
    void OnEquipClick();
    void OnUpgradeClick();
    void OnShopClick();

    static void Describe(ClassList<BattleRequireWarning>& it);

private:
    void ReadRequirements();
    void CheckShowGroup();
    Ref<SceneObject> GroupOfAdvice() const;
    std::vector<NewGunType> AcceptedClasses() const;
    void ShowRows();

    Ref<RegionMap> regionMap;
    Ref<SceneObject> passedText, requiredText;

    // One piece of advice each, with its buttons.
    Ref<SceneObject> groupPassed, groupPassed_CanUpgrade;
    Ref<SceneObject> groupRestrictGun, groupRestrictGun_HaveBetterGun, groupRestrictPower;
    Ref<SceneObject> groupWarningPower, groupWarningPower_HaveBetterGun, groupWarningPower_CanUpgrade;
    Ref<Label> groupRestrictGun_HaveBetterGun_Label, groupWarningPower_HaveBetterGun_Label;

    Ref<Template> tempRequiredItem;
    Ref<SceneObject> gridRequire;
    std::vector<Ref<BattleRequireItem>> battleRequireItems;  ///< made as they are needed, and kept
};

}  // namespace game
