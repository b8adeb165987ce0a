#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class BattlePlayer;
class GunPicture;
class RankIconControl;

/// A row of the score board: one fighter.
class PVPBattleScoreItem : public Component {
public:
    enum class highlight { none, killer, you };

    /// `n` is the fighter's place, from 0. `isHighLight` marks who last killed the player.
    /// Costs next to nothing while nothing has changed.
    void SetInfo(const BattlePlayer& p, int n, bool isHighLight);
    void SetHighLightBG(highlight st);

    static void Describe(ClassList<PVPBattleScoreItem>& it);

private:
    /// All that the row shows.
    struct Facts {
        std::uint64_t fighter = 0;  ///< whose name and flag these are
        int place = -1;
        int level = -1;
        int armour = 0;
        int gun = -1;
        int kills = 0, deaths = 0, score = 0;
        highlight mark = highlight::none;

        bool operator==(const Facts&) const = default;
    };

    static highlight MarkOf(const BattlePlayer& p, bool isHighLight);

    Ref<Label> stt;
    Ref<RankIconControl> level;
    Ref<Label> lbname;
    Ref<Sprite> nation;
    Ref<Label> armor;
    Ref<GunPicture> weapon;
    Ref<Label> killanddead;
    Ref<Label> score;
    Ref<Sprite> highlightBG;

    Facts shown;
};

}  // namespace game
