#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/seasons/ranking/RankingLine.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
class RankingReward;

/// A row of a season's leaderboard.
class KRankingItemUI : public Component {
public:
    /// The row of the player's own entry is lit, all others are grey. Call it once: it moves what stands in the row.
    void SetData(RegionMissionType season, const KRankingData* userRankingData, const RankingLine& line);

    static void Describe(ClassList<KRankingItemUI>& it);

private:
    static constexpr std::string_view MedalImageNames[] = {"medal_gold", "medal_silver", "medal_bronze"};

    void ShowScoreIcon(RegionMissionType season);
    void ShowPlayer(const KRankingData& player);
    bool ShowMedal(std::int64_t rank);
    void ShowBand(const RankingLine& line);
    void ShowReward(const RankingLine& line, bool isOwn);
    void HideScore();

    Ref<Label> PlayerName, ScoreNum, RankText;
    Ref<Sprite> Flag, ScoreIcon, RankIcon;
    Ref<GunPicture> GunIcon;
    Ref<RankingReward> RewardGroup_Type1, RewardGroup_Type2;  ///< with a gun, and items only
    Ref<SceneObject> BG, Line;                                ///< lights the player's own row; separates the rows
};

}  // namespace game
