#include "engine/core/ClassList.hpp"
#include "engine/services/Settings.hpp"
#include "game/config/values/AnimationData.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/config/values/ConfigKey.hpp"
#include "game/config/values/ConfigParam.hpp"
#include "game/config/values/ConfigStepDistance.hpp"
#include "game/config/values/VariableData.hpp"

namespace game {
namespace {

/// The settings that hold the keys 1 to 4.
constexpr std::string_view KeySettings[] = {"offerWallAndroidAppId", "offerWallAndroidSecret", "offerWallIosAppId",
                                            "offerWallIosSecret"};

}  // namespace

void Param::Describe(ClassList<Param>& it) { FIELDS(paramId, name, value); }

ConfigParam::ConfigParam() : KConfigDataTable("ConfigParam", {.hasComments = true}) {}

void ConfigParam::OnDataLoaded() { RebuildIndexField("paramId"); }

float ConfigParam::GetValue(int paramId) const {
    if (const Row<Param> row = Find("paramId", paramId)) return row->value;
    Log::Once("ConfigParam has no parameter {}", paramId);
    return 0;
}

void KeyParam::Describe(ClassList<KeyParam>& it) { FIELDS(paramId, name, key); }

ConfigKey::ConfigKey() : KConfigDataTable("ConfigKey", {.hasComments = true}) {}

void ConfigKey::OnDataLoaded() { RebuildIndexField("paramId"); }

std::string ConfigKey::GetValue(int paramId) const {
    const bool hasSetting = paramId >= 1 && paramId <= std::ssize(KeySettings);
    if (std::string setting = hasSetting ? Settings::Get(KeySettings[paramId - 1]) : ""; !setting.empty())
        return setting;
    if (const Row<KeyParam> row = Find("paramId", paramId)) return row->key;
    Log::Once("ConfigKey has no key {}", paramId);
    return "";
}

void EffConfig::Describe(ClassList<EffConfig>& it) { FIELDS(id, type, path, des, num); }

ConfigEff::ConfigEff() : KConfigDataTable("ConfigEff") {}

void ConfigEff::OnDataLoaded() { RebuildIndexField("id"); }

std::string_view ConfigEff::GetPathByName(EffectID id) const {
    const Row<EffConfig> row = Find("id", id);
    return row ? row->path : std::string_view();
}

void StepDistance::Describe(ClassList<StepDistance>& it) {
    FIELDS(id, zombieType, animType, speedType, distance, time);
}

ConfigStepDistance::ConfigStepDistance() : KConfigDataTable("ConfigStepDistance", {.headerLines = 2}) {}

void ConfigStepDistance::OnDataLoaded() { RebuildIndexField("id"); }

Row<StepDistance> ConfigStepDistance::GetStepDistance(int id) const { return Find("id", id); }

Row<StepDistance> ConfigStepDistance::GetStepDistancebyTypes(int zombieType, AnimMovingType animType,
                                                             SpeedMovingType speedType) const {
    return Find("id", std::int64_t{zombieType} * 100 + NumberOf(animType) * 10 + NumberOf(speedType));
}

float ConfigStepDistance::GetSpeed(int zombieType, AnimMovingType animType, SpeedMovingType speedType) const {
    const Row<StepDistance> step = GetStepDistancebyTypes(zombieType, animType, speedType);
    if (step && step->time != 0) return step->distance / step->time;
    Log::Once("ConfigStepDistance has no such step for zombie kind {}", zombieType);
    return 0;
}

void AnimationDataRecord::Describe(ClassList<AnimationDataRecord>& it) { FIELDS(id, name, fileName, wrapMode, layer); }

AnimationData::AnimationData() : KConfigDataTable("AnimationData", {.hasComments = true}) {}

void AnimationData::OnDataLoaded() {
    RebuildIndexField("id");
    RebuildIndexField("name");
}

Row<AnimationDataRecord> AnimationData::GetConfigGunByID(int ID) const { return Find("id", ID); }

Row<AnimationDataRecord> AnimationData::GetConfigGunByName(std::string_view clipName) const {
    return Find("name", clipName);
}

void VariableDataRecord::Describe(ClassList<VariableDataRecord>& it) { FIELDS(name, type); }

VariableData::VariableData() : KConfigDataTable("VariableData", {.hasComments = true}) {}

void VariableData::OnDataLoaded() { RebuildIndexField("name"); }

Row<VariableDataRecord> VariableData::GetConfigGunByName(std::string_view variableName) const {
    return Find("name", variableName);
}

}  // namespace game
