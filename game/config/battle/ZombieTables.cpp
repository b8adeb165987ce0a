#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ZeroWhenEmpty.hpp"
#include "game/config/battle/ConfigBehaviorTrigger.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigRateCompetency.hpp"
#include "game/config/battle/ConfigRateGroupZombie.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/config/battle/ConfigZombieTargetPos.hpp"
#include "game/config/battle/ConfigZombieType.hpp"

namespace game {

void ZombieRecord::Describe(ClassList<ZombieRecord>& it) {
    FIELDS(zombieId, zombieType, name, totalHP, headHP, bodyHP, lArmHP, rArmHP, lLegHP, rLegHP, damage, attackSpeed,
           hatId, shieldId, strLocalScale, giftPercent, moveSpeed, armor, speedRegenArmor, rightAimBoss);
}

void ZombieRecord::ParseData() {
    const std::vector<std::string> parts = Split(strLocalScale, ';');
    if (parts.size() < 3) return;
    for (int axis = 0; axis < 3; ++axis) {
        const std::optional<float> scale = ParseReal(At(parts, axis));
        if (!scale) Fail("the scale \"{}\" of zombie {} is not made of numbers", strLocalScale, zombieId);
        localScale[axis] = *scale;
    }
}

ConfigZombie::ConfigZombie() : KConfigDataTable("ConfigZombie") {}

void ConfigZombie::OnDataLoaded() {
    RebuildIndexField("zombieId");
    for (const Row<ZombieRecord> row : records) row->ParseData();
}

Row<ZombieRecord> ConfigZombie::GetZombieRecord(int zombieId) const { return Find("zombieId", zombieId); }

void EquipmentItem::Describe(ClassList<EquipmentItem>& it) {
    FIELDS(EquipmentId, EquipmentType, SourceName, Hp, Damage);
}

ConfigEquipment::ConfigEquipment() : KConfigDataTable("ConfigEquipment") {}

void ConfigEquipment::OnDataLoaded() { RebuildIndexField("EquipmentId"); }

Row<EquipmentItem> ConfigEquipment::GetEquipmentItem(int equipId) const { return Find("EquipmentId", equipId); }

void ConfigZombieBehaviorRecord::Describe(ClassList<ConfigZombieBehaviorRecord>& it) {
    FIELDS(Id, Behavior, Target, Param, EndAction, ChangeBehaviorTrigger);
    ZeroWhenEmpty(it, "Id", "Behavior", "Param", "EndAction");
}

ConfigZombieBehavior::ConfigZombieBehavior() : KConfigDataTable("ConfigZombieBehavior") {}

void ConfigZombieBehavior::OnDataLoaded() { RebuildIndexField("Id"); }

Row<ConfigZombieBehaviorRecord> ConfigZombieBehavior::GetRecordById(int id) const { return Find("Id", id); }

void ConfigZombieTargetPosRecord::Describe(ClassList<ConfigZombieTargetPosRecord>& it) {
    FIELDS(Id, Name, PosX, PosY, PosZ, Radius);
    ZeroWhenEmpty(it, "Id", "PosX", "PosY", "PosZ");
    it.WhenEmpty("Radius", "1");
}

ConfigZombieTargetPos::ConfigZombieTargetPos() : KConfigDataTable("ConfigZombieTargetPos") {}

void ConfigZombieTargetPos::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("Name");
}

Row<ConfigZombieTargetPosRecord> ConfigZombieTargetPos::GetRecordById(int id) const { return Find("Id", id); }

Row<ConfigZombieTargetPosRecord> ConfigZombieTargetPos::GetRecordByName(std::string_view pointName) const {
    return Find("Name", pointName);
}

void ConfigBehaviorTriggerRecord::Describe(ClassList<ConfigBehaviorTriggerRecord>& it) { FIELDS(Id, Condition, Param); }

ConfigBehaviorTrigger::ConfigBehaviorTrigger() : KConfigDataTable("ConfigBehaviorTrigger") {}

void ConfigBehaviorTrigger::OnDataLoaded() { RebuildIndexField("Id"); }

Row<ConfigBehaviorTriggerRecord> ConfigBehaviorTrigger::GetRecordById(int id) const { return Find("Id", id); }

void InfoZBConfig::Describe(ClassList<InfoZBConfig>& it) {
    FIELDS(TypeZombie, HaveHat, HaveShield, IdString, des);
    ZeroWhenEmpty(it, "HaveHat", "HaveShield");
}

ConfigInfoZB::ConfigInfoZB() : KConfigDataTable("ConfigInfoZB") {}

void ConfigInfoZB::OnDataLoaded() {
    for (const Row<InfoZBConfig> row : records)
        row->keyFind = Fill("{0}{1}{2}", row->TypeZombie, row->HaveHat, row->HaveShield);
    RebuildIndexField("keyFind", &InfoZBConfig::keyFind);
}

Row<InfoZBConfig> ConfigInfoZB::GetConfigByKeyFind(std::string_view keyFind) const { return Find("keyFind", keyFind); }

void ZombieType::Describe(ClassList<ZombieType>& it) {
    FIELDS(zombieType, name, totalHP, headHP, bodyHP, lArmHP, rArmHP, lLegHP, rLegHP, damage, attackSpeed);
}

ConfigZombieType::ConfigZombieType() : KConfigDataTable("ConfigZombieType", {.hasComments = true}) {}

void ConfigZombieType::OnDataLoaded() { RebuildIndexField("zombieType"); }

Row<ZombieType> ConfigZombieType::GetZombieType(int zombieType) const { return Find("zombieType", zombieType); }

void RateCompetency::Describe(ClassList<RateCompetency>& it) { FIELDS(modeId, modeName, X, Y, Z, T); }

ConfigRateCompetency::ConfigRateCompetency() : KConfigDataTable("ConfigRateCompetency") {}

void ConfigRateCompetency::OnDataLoaded() { RebuildIndexField("modeId"); }

Row<RateCompetency> ConfigRateCompetency::GetRateCompetency(int modeId) const { return Find("modeId", modeId); }

void RateGroupZombie::Describe(ClassList<RateGroupZombie>& it) {
    FIELDS(modeId, modeName, weakZombie, normalZombie, strongZombie);
}

ConfigRateGroupZombie::ConfigRateGroupZombie() : KConfigDataTable("ConfigRateGroupZombie") {}

void ConfigRateGroupZombie::OnDataLoaded() { RebuildIndexField("modeId"); }

Row<RateGroupZombie> ConfigRateGroupZombie::GetRateGroupZombie(int modeId) const { return Find("modeId", modeId); }

}  // namespace game
