#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// The badge of a PvP level, made of layers that a table names; or, in the plain mode, the words "Rank 12" for a
/// campaign rank.
class RankIconControl : public Component {
public:
    RegionMissionType regionMissionType = RegionMissionType::PvP;  ///< the mode: `PvP`, or `None` for the plain one

    int level = -1;        ///< the one shown; -1 before the first
    std::string nameIcon;  ///< the names of its five symbols run together

    /// Shows a level, and plays the tweens of group 3 again. Call it when the level has changed, not each frame.
    void InitIcon(int newLevel);
    /// Has the position tweens of group 4 end at `goCent`.
    void InitPos();

    static void Describe(ClassList<RankIconControl>& it);

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;

    void ReadHighestLevel();
    void ShowGroups() const;
    bool ComposeBadge();
    void NeoIcon(Sprite& symbol, const SceneObject& anchor);

    Ref<Sprite> back1, back2;
    Ref<Sprite> icon1, icon2, icon3, icon4, icon5;
    /// Each holds the symbols in another arrangement: a child for each, of the same name.
    std::vector<Ref<SceneObject>> arrGoNeo;
    Ref<SceneObject> goCent;                 ///< may be none
    Ref<SceneObject> goScale, goScale_None;  ///< all of the composed and of the plain badge; may be none
    Ref<Label> rank;                         ///< of the plain one

    int highestLevel = 0;  ///< of the PvP levels
};

}  // namespace game
