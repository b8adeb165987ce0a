/*
 * Plays the part of an ad network by raising its events through `Later`, one frame after the call.
 */
#include "engine/services/local/LocalAds.hpp"

namespace engine {

std::unique_ptr<Ads> Ads::MakeStandIn() { return std::make_unique<LocalAds>(); }

void LocalAds::SetAvailable(Kind kind, bool isAvailable) {
    if (isAvailable == IsAvailable(kind)) return;
    if (isAvailable) {
        available.insert(kind);
    } else {
        available.erase(kind);
    }
    Load(kind);
}

void LocalAds::Load(Kind kind) {
    // Availability is read when the answer runs, so two changes within one frame both report the
    // final state.
    Later([this, kind] { availabilityChanged.Raise(kind, IsAvailable(kind)); });
}

void LocalAds::Show(Kind kind) {
    Later([this, kind] {
        if (!IsAvailable(kind)) return failed.Raise(kind);
        shown.push_back(kind);
        // The reward comes before `closed`, so a listener to `closed` already knows whether the
        // video paid.
        if (kind == Kind::RewardedVideo && isWatchedToEnd) rewarded.Raise(1);
        closed.Raise(kind);
    });
}

}  // namespace engine
