#pragma once

#include "engine/scene/Component.hpp"
#include "engine/services/Ads.hpp"
#include "game/Game.hpp"

namespace game {

/// The mediation's interstitials.
class IRSShowInterstitial : public Component {
public:
    bool IsAdsAvailable() const { return Services::Get<Ads>().IsAvailable(Ads::Kind::Interstitial); }
    void LoadInterstitial() { Services::Get<Ads>().Load(Ads::Kind::Interstitial); }
    /// Answers whether one has started.
    bool ShowInterstitial() {
        if (!IsAdsAvailable()) return false;
        Services::Get<Ads>().Show(Ads::Kind::Interstitial);
        return true;
    }

    static void Describe(ClassList<IRSShowInterstitial>&) {}
};

}  // namespace game
