#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct ConfigGlobalRankingRewardRecord;

/// Shows the two items that a rank earns at the end of a season, each as an icon with its amount.
class RankingReward : public Component {
public:
    bool isLarge = false;  ///< icons for a popup in place of those for a list

    /// An item of no known type keeps the icon that is there.
    void SetReward(const ConfigGlobalRankingRewardRecord& record);
    void SetColour(const Colour& colour);

    /// Credits both items; one of no known type gives nothing.
    static void GetReward(const ConfigGlobalRankingRewardRecord& record);

    static void Describe(ClassList<RankingReward>& it);

private:
    void ShowItem(std::string_view type, int amount, Sprite& icon, Label& label) const;

    Ref<Sprite> RewardIcon1, RewardIcon2;
    Ref<Label> RewardAmount1, RewardAmount2;
};

}  // namespace game
