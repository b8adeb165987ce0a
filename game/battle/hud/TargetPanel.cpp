#include "game/battle/hud/TargetPanel.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float CrosshairChangeSeconds = 0.5f;
constexpr std::size_t CentrePiece = 0, FirstDiagonalPiece = 5;

/// The way from the middle to each piece, by `Pos`.
constexpr Vec2 WaysToPieces[] = {{0, 0}, {0, 1}, {1, 0}, {0, -1}, {-1, 0}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};

TargetPanel::Pieces PiecesOf(eTypeTarget type) {
    constexpr unsigned Middle = 0b1, Straight = 0b1'1110, Diagonal = 0b1'1110'0000;
    switch (type) {
    case eTypeTarget::FiveUp: return Middle | Straight;
    case eTypeTarget::FiveUpRight: return Middle | Diagonal;
    case eTypeTarget::FourUp: return Straight;
    case eTypeTarget::FourUpRight: return Diagonal;
    case eTypeTarget::Eight: return Straight | Diagonal;
    case eTypeTarget::Nine: return Middle | Straight | Diagonal;
    case eTypeTarget::Crosshair: return Middle;
    }
    return 0;
}

bool IsSniperRifleEquipped() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<UpgradeWeaponRecord> gun = hub ? hub->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1) : nullptr;
    return gun && gun->idItem == GunInfos::Sniper_AWM;
}

}  // namespace

void TargetPanel::Describe(ClassList<TargetPanel>& it) {
    FIELDS(listSprite, Center, Up, Right, Down, Left, UpRight, DownRight, UpLeft, DownLeft);
}

void TargetPanel::OnCreate() {
    if (!IsSniperRifleEquipped()) DisableThis(CentrePiece);
}

Ref<Sprite> TargetPanel::Piece(std::size_t index) const {
    return std::array{Center, Up, Right, Down, Left, UpRight, DownRight, UpLeft, DownLeft}.at(index);
}

void TargetPanel::SetTypeTarget(const UpgradeWeaponRecord& gun) {
    targetUpOgrinalPosition = gun.upLocalY;
    targetUpRightOgrinalPosition = gun.upRightLocalY;
    TakeSprite(*Center, gun.spriteCenter);
    for (std::size_t index = CentrePiece + 1; index < tweenAlpha.size(); ++index) {
        TakeSprite(*Piece(index), index < FirstDiagonalPiece ? gun.spriteUp : gun.spriteUpRight);
        Tween::Complete(tweenAlpha[index]);
        tweenAlpha[index] =
            Tween::LocalPosition(Piece(index)->Object(), {WaysToPieces[index] * targetUpOgrinalPosition, 0},
                                 CrosshairChangeSeconds, {.easing = Easing::Linear});
    }
    ChangeTypeTarget(gun.typeTarget);
}

/// A number past the list, such as 255, leaves the piece as it is.
void TargetPanel::TakeSprite(Sprite& piece, std::size_t number) const {
    if (number < listSprite.size()) piece.SetSpriteName(listSprite[number]);
}

void TargetPanel::ChangeTypeTarget(eTypeTarget type) {
    ShowOrNot(PiecesOf(type));
    currentTypeTarget = type;
}

void TargetPanel::ShowOrNot(Pieces shown) {
    for (std::size_t index = 0; index < shown.size(); ++index) shown[index] ? FadeIn(index) : FadeOut(index);
}

void TargetPanel::FadeIn(std::size_t index) {
    // The end of a fade-out switches the piece off, so it has to come first.
    Tween::Complete(tweenAlpha[index]);
    const Ref<Sprite> piece = Piece(index);
    piece->Object().SetTreeOn(true);
    tweenAlpha[index] =
        Tween::Colour(piece, piece->GetColour().WithAlpha(1), CrosshairChangeSeconds, {.easing = Easing::Linear});
}

void TargetPanel::FadeOut(std::size_t index) {
    const Ref<Sprite> piece = Piece(index);
    if (!piece->Object().IsOn()) return;
    Tween::Complete(tweenAlpha[index]);
    tweenAlpha[index] =
        Tween::Colour(piece, piece->GetColour().WithAlpha(0), CrosshairChangeSeconds,
                      {.easing = Easing::Linear, .done = On(this, [this, index] { DisableThis(index); })});
}

void TargetPanel::UpdateAccuracy(float curMove) {
    for (std::size_t index = CentrePiece + 1; index < tweenAlpha.size(); ++index) {
        const float rest = index < FirstDiagonalPiece ? targetUpOgrinalPosition : targetUpRightOgrinalPosition;
        Piece(index)->Object().SetLocalPosition({WaysToPieces[index] * (rest + curMove), 0});
    }
}

void TargetPanel::DisableAll() {
    for (std::size_t index = 0; index < tweenAlpha.size(); ++index) DisableThis(index);
}

void TargetPanel::DisableThis(std::size_t index) { Piece(index)->Object().SetTreeOn(false); }

}  // namespace game
