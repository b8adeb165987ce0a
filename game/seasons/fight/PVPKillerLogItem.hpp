#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenAlpha;
class TweenPosition;
class Widget;
}  // namespace engine

namespace game {

class BattlePlayer;
class GunPicture;

/// A line of the kill log: killer, weapon, victim, each as wide as it needs.
class PVPKillerLogItem : public Component {
public:
    /// Appears as the newest line. A `gunid` of -1 is a grenade.
    void Show(const BattlePlayer& killer, const BattlePlayer& dead, int gunid);
    /// Glides to the place above so many newer lines.
    void MoveUp(int index);

    static void Describe(ClassList<PVPKillerLogItem>& it);

private:
    void TweenAlphaDone();

    Ref<Sprite> flag1, flag2;
    Ref<Label> name1, name2;
    Ref<Sprite> kill_grenade;
    Ref<GunPicture> kill_gun;  ///< its widget says how much room the gun has
    Ref<TweenAlpha> tweenalpha;
    Ref<TweenPosition> tweenpos;
    Ref<Widget> BG;
};

}  // namespace game
