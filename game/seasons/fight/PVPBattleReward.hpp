#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TextInput;
class Tween;
}  // namespace engine

namespace game {

class BattlePlayer;
class RankIconControl;

/// The panel of the result on which a fight pays: experience for the place, and medals for score, level and place.
class PVPBattleReward : public Component {
public:
    int mpRank = 0;      ///< the player's place, from 1
    int mpScore = 0;     ///< what the player scored in the fight
    int rrExp = 0;       ///< the experience that the place earned
    int totalScore = 0;  ///< the medals of this fight

    /// Pays the player, once for each call, and saves it with a report for the season's server; then counts the medals
    /// up.
    void ShowReward(const BattlePlayer& mainPlayer);
    /// Pays the medals a second time.
    void DoubleReward();
    /// Sends that report.
    static void AddPvPResource();

    // For developers.
    void Cheat_UpRank_OnClick();
    void Cheat_UpExp_OnClick();
    void Cheat_UpExp_OnChange();

    static void Describe(ClassList<PVPBattleReward>& it);

private:
    void PayMedals(int medals) const;
    void NoteForAnalytics() const;
    void ShowLevel();
    void OnFinishScale();
    Routine CountLabelUp(float p, int numDes, Ref<Label> lbUI);
    Routine ShowBtnNext(float time);

    Ref<SceneObject> btnNext;
    Ref<Label> lbPlace;
    Ref<Label> lbRankPoint;
    Ref<RankIconControl> curLevel, nextLevel;
    Ref<Sprite> progressLevel;
    Ref<Label> lbProgressLevel;
    Ref<Label> lbScoreReward, lbLevelReward, lbRankReward, lbTotal;
    Ref<TextInput> lbCheatExp;
    Ref<SceneObject> btUpExp;
    Ref<Tween> tweenNum;  ///< the one count that runs
};

}  // namespace game
