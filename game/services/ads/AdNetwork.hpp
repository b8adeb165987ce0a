#pragma once

#include <string_view>

#include "game/services/ads/AdsManager.hpp"

namespace game {

/// What `AdsManager` asks of the network behind it. The tag names the placement, for a network that tells them apart.
class AdNetwork : public Component {
public:
    virtual void Init() = 0;
    virtual void Fetch(AdsManager::MEDIATION_TYPE type, std::string_view tag) = 0;
    virtual bool IsAdsAvailable(AdsManager::MEDIATION_TYPE type, AdsManager::MEDIATION_STATE state) const = 0;
    /// Answers whether it has started.
    virtual bool Show(AdsManager::MEDIATION_TYPE type, std::string_view tag) = 0;
};

}  // namespace game
