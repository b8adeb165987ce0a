#include "game/missions/result/EndBattleItemAlignment.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {
namespace {

/// The empty pixels at the two sides of a reward's picture.
float MarginOfIcon(eTypeLuckyGift kind, int value) {
    static constexpr float OfConsumables[] = {24, 28};
    static constexpr float OfBoosts[] = {2, 4, 6, 16, 20};
    const auto among = [value](std::span<const float> margins) {
        return value >= 0 && value < std::ssize(margins) ? margins[static_cast<std::size_t>(value)] : 0;
    };
    switch (kind) {
    case eTypeLuckyGift::PayMoney: return 24;
    case eTypeLuckyGift::Consumable: return among(OfConsumables);
    case eTypeLuckyGift::Boost: return among(OfBoosts);
    case eTypeLuckyGift::Piece: return 20;
    default: return 0;
    }
}

void MoveToX(SceneObject& object, float x) { object.SetLocalPosition({x, object.LocalPosition().y, 0}); }

}  // namespace

void EndBattleItemAlignment::Describe(ClassList<EndBattleItemAlignment>& it) {
    FIELDS(number, icon, icon_extra, spacesize);
}

float EndBattleItemAlignment::Align(eTypeLuckyGift typeGift, int value) {
    const bool isPiece = typeGift == eTypeLuckyGift::Piece;
    const float numberWidth = number->Width() + (isPiece ? 0 : spacesize);
    const float iconWidth = (icon->Width() - MarginOfIcon(typeGift, value)) * icon->Object().LocalScale().x;
    MoveToX(icon->Object(), numberWidth + iconWidth / 2);
    totalsize = numberWidth + iconWidth;

    if (const SpriteLook* skin = isPiece && icon_extra ? icon_extra->Look() : nullptr) {
        totalsize = skin->NaturalSize().x * icon_extra->Object().LocalScale().x;
        MoveToX(icon_extra->Object(), totalsize / 2);
    }
    return totalsize;
}

}  // namespace game
