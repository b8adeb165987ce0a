#pragma once

#include "game/services/ads/AdNetwork.hpp"

namespace game {

/// The network that stands by for a build without adverts: it never has one.
class HeyzapManager : public AdNetwork {
public:
    void Init() override {}
    void Fetch(AdsManager::MEDIATION_TYPE /*type*/, std::string_view /*tag*/) override {}
    bool IsAdsAvailable(AdsManager::MEDIATION_TYPE /*type*/, AdsManager::MEDIATION_STATE /*state*/) const override {
        return false;
    }
    bool Show(AdsManager::MEDIATION_TYPE /*type*/, std::string_view /*tag*/) override { return false; }

    static void Describe(ClassList<HeyzapManager>&) {}
};

}  // namespace game
