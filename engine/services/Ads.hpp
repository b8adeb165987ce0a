#pragma once

#include <string_view>

#include "engine/core/Event.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The ad network, which shows videos and full-screen ads over the game.
class Ads : public Service {
public:
    using Interface = Ads;
    static std::unique_ptr<Ads> MakeStandIn();

    enum class Kind { RewardedVideo, Interstitial };

    /// The video was watched to its end, with the amount that the network credits. Comes before `closed`, and is the
    /// only report that pays.
    Event<int> rewarded;
    Event<Kind> closed;
    Event<Kind> failed;  ///< the ad could not be shown
    Event<Kind, bool> availabilityChanged;

    virtual void Start(std::string_view key, std::string_view userId) = 0;
    virtual bool IsAvailable(Kind kind) const = 0;
    /// Answers with `availabilityChanged`.
    virtual void Load(Kind kind) = 0;
    /// Answers with `closed` or `failed`.
    virtual void Show(Kind kind) = 0;
    /// Tells the network that the game goes to the background or comes back.
    virtual void Pause(bool paused) = 0;
};

}  // namespace engine
