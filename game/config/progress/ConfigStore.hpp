#pragma once

#include <cstdint>
#include <string>

namespace game {

enum class Store { GOOGLE, IOS };

/// The settings of the build for one store. No table: the build configuration fills it.
struct ConfigStore {
    std::string bundleIdentifier;
    std::string bundleVersion;
    std::string bundleVersionCode;
    std::string buildName;
    std::string buildVersion;
    std::uint32_t deviceFilter = 0;
    bool isDebug = false;
    std::string timeStamp;
    bool isGoldSpin = false;
    bool isRateInStore = false;
    std::string linkRateInStore;
    std::string idFanpapeFacebook;
    bool isTapjoy = false;
    int defaultLanguage = 0;
    bool isChoiseLanguage = false;
    int splitBuild = 0;
    int isLowRes = 0;
};

}  // namespace game
