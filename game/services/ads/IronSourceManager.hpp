#pragma once

#include "engine/services/Ads.hpp"
#include "game/services/ads/AdNetwork.hpp"

namespace game {

class IRSShowInterstitial;
class IRSShowRewardVideo;

/// Adverts from the platform's mediation, `engine::Ads`. Its app key and the one user id that all players share are
/// the settings "adsKey" and "adsUserId".
class IronSourceManager : public AdNetwork {
public:
    Ref<IRSShowRewardVideo> irsShowRewardVideo;
    Ref<IRSShowInterstitial> irsShowInterstitial;

    void Init() override;
    /// The mediation preloads its videos by itself.
    void Fetch(AdsManager::MEDIATION_TYPE type, std::string_view tag) override;
    /// None while the game is offline, also if one was loaded before.
    bool IsAdsAvailable(AdsManager::MEDIATION_TYPE type, AdsManager::MEDIATION_STATE state) const override;
    bool Show(AdsManager::MEDIATION_TYPE type, std::string_view tag) override;

    static void Describe(ClassList<IronSourceManager>& it);

private:
    void OnPause(bool paused) override;
    void OnFailed(Ads::Kind kind);
};

}  // namespace game
