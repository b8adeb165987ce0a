#pragma once

#include <set>

#include "engine/services/Ads.hpp"

namespace engine {

/// An ad network whose ads take one frame. At rest it has none.
class LocalAds : public Ads {
public:
    bool isWatchedToEnd = true;  ///< whether videos pay
    std::vector<Kind> shown;

    /// Reports the change.
    void SetAvailable(Kind kind, bool isAvailable);

    void Start(std::string_view /*key*/, std::string_view /*userId*/) override {}
    bool IsAvailable(Kind kind) const override { return available.contains(kind); }
    void Load(Kind kind) override;
    void Show(Kind kind) override;
    void Pause(bool /*paused*/) override {}

private:
    std::set<Kind> available;
};

}  // namespace engine
