#pragma once

#include <array>
#include <bitset>
#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/eTypeTarget.hpp"

namespace engine {
class Sprite;
class Tween;
}  // namespace engine

namespace game {

struct UpgradeWeaponRecord;

/// The crosshair: up to nine pieces round the middle of the screen, which each gun chooses and spaces.
class TargetPanel : public Component {
public:
    enum class Pos { Center, Up, Right, Down, Left, UpRight, DownRight, UpLeft, DownLeft, Count };
    /// One bit for each `Pos`.
    using Pieces = std::bitset<static_cast<std::size_t>(Pos::Count)>;

    std::vector<std::string> listSprite;  ///< the sprites that a gun's record names by number
    Ref<Sprite> Center;                   ///< shots go through it, and popups appear at it
    Ref<Sprite> Up, Right, Down, Left;
    Ref<Sprite> UpRight, DownRight, UpLeft, DownLeft;

    eTypeTarget currentTypeTarget = eTypeTarget::FiveUp;  ///< Nothing reads it.
    float targetUpOgrinalPosition = 15;                   ///< from the middle to a straight piece at rest
    float targetUpRightOgrinalPosition = 15;              ///< to a diagonal one, along each axis

    void SetTypeTarget(const UpgradeWeaponRecord& gun);
    void ChangeTypeTarget(eTypeTarget type);
    /// Fades these pieces in, and the others out.
    void ShowOrNot(Pieces shown);
    /// Puts the outer pieces so much further out than they rest.
    void UpdateAccuracy(float curMove);
    void DisableAll();

    static void Describe(ClassList<TargetPanel>& it);

private:
    void OnCreate() override;

    Ref<Sprite> Piece(std::size_t index) const;
    void TakeSprite(Sprite& piece, std::size_t number) const;
    void FadeIn(std::size_t index);
    void FadeOut(std::size_t index);
    void DisableThis(std::size_t index);

    std::array<Ref<Tween>, Pieces().size()> tweenAlpha;  ///< the latest move or fade of each piece
};

}  // namespace game
