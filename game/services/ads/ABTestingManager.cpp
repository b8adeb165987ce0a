#include "game/services/ads/ABTestingManager.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// Profiles up to this version began before the new missions' test, and all count as its variant B.
constexpr int LastVersionWithoutNewMissions = 6;

}  // namespace

void ABTestingManager::Init(bool /*forceOffline*/) { PENDING("loads the stored variants and finds the missing ones"); }

std::string ABTestingManager::GetContentData() const {
    std::string text;
    for (const ABTestingType variant : allTestingAB) text += NameOf(variant) + ';';
    return text;
}

void ABTestingManager::LoadFromRawData(std::string_view rawData) {
    const std::vector<std::string> names = Split(Replace(rawData, "\"", ""), ';');
    const bool isOldProfile = ZSystem::instance()->userData->newUserVersion <= LastVersionWithoutNewMissions;
    bool isAnyMissing = false;

    allTestingAB = {};
    for (std::size_t test = 0; test < std::min(names.size(), allTestingAB.size()); ++test) {
        if (names[test].empty()) continue;
        ABTestingType& variant = allTestingAB[test];
        variant = FromName<ABTestingType>(names[test]).value_or(ABTestingType::NONE);
        if (isOldProfile && ABTestingFunction(test) == ABTestingFunction::NRU_BALANCE_NEW_MISSION)
            variant = ABTestingType::B;
        isAnyMissing |= variant == ABTestingType::NONE;
    }
    if (isAnyMissing)
        PENDING("asks the server for the missing variants");
    else
        Preferences::Set("ABTestingTypes", GetContentData());
}

}  // namespace game
