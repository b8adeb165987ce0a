#pragma once

#include "engine/services/Ads.hpp"
#include "standins/platform/Card.hpp"

namespace standins {

/// An ad network that always has an ad: the card "TestAd", with a countdown. A video pays when that has run out.
class TestAds : public Ads {
public:
    static constexpr int VideoSeconds = 5;
    static constexpr int InterstitialSeconds = 3;

    void Start(std::string_view key, std::string_view userId) override;
    bool IsAvailable(Kind /*kind*/) const override { return true; }
    void Load(Kind kind) override;
    void Show(Kind kind) override;
    void Pause(bool /*paused*/) override {}

private:
    Card card;
};

}  // namespace standins
