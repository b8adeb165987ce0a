#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class TierRewardRow;
struct PersonalTier;

/// A tier on its season's ladder.
class TierRankingItem : public Component {
public:
    Ref<SceneObject> goContent;  ///< off while the row is out of sight

    void SetInfo(RegionMissionType season, const PersonalTier& tier);

    static void Describe(ClassList<TierRankingItem>& it);

private:
    Ref<Label> lbTier, lbDNA;
    Ref<Sprite> spDNA;
    Ref<TierRewardRow> rewards;
};

}  // namespace game
