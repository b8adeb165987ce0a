#include "standins/platform/TestAds.hpp"

#include "standins/Outages.hpp"

namespace standins {

void TestAds::Start(std::string_view /*key*/, std::string_view /*userId*/) {
    Load(Kind::RewardedVideo);
    Load(Kind::Interstitial);
}

void TestAds::Load(Kind kind) {
    Later([this, kind] { availabilityChanged.Raise(kind, true); });
}

void TestAds::Show(Kind kind) {
    if (card.IsOpen() || HasOutage()) return Later([this, kind] { failed.Raise(kind); });

    const bool pays = kind == Kind::RewardedVideo;
    card.Ask({.name = "TestAd",
              .title = pays ? "A video would play here" : "An ad would show here",
              .text = pays ? "Wait for its end to get your reward." : "The game goes on in a moment.",
              .decline = pays ? "SKIP REWARD" : "CLOSE",
              .seconds = pays ? VideoSeconds : InterstitialSeconds},
             On(this, [this, kind, pays](bool isWatchedToEnd) {
                 if (pays && isWatchedToEnd) rewarded.Raise(1);
                 closed.Raise(kind);
             }));
}

}  // namespace standins
