#include "game/battle/zombies/body/ZombieMeshPartConfig.hpp"

#include <algorithm>
#include <array>

#include "engine/core/Enum.hpp"

namespace game {
namespace {

constexpr ZombiePart NoHead = ZombiePart::Head;
constexpr ZombiePart NoRightHand = ZombieParts::RightArm, NoLeftHand = ZombieParts::LeftArm;
constexpr ZombiePart NoRightLeg = ZombieParts::RightLeg, NoLeftLeg = ZombieParts::LeftLeg;
constexpr ZombiePart NoHands = ZombieParts::Arms, NoLegs = ZombieParts::Legs;

/// By `ModelStatus`.
constexpr std::array<ZombiePart, NumberOf(ModelStatus::End)> LostPieces{
    ZombiePart::None,
    NoRightLeg,
    NoLeftLeg,
    NoLegs,
    NoRightHand,
    NoRightLeg | NoRightHand,
    NoLeftLeg | NoRightHand,
    NoLegs | NoRightHand,
    NoRightLeg | NoLeftHand,
    NoLeftLeg | NoLeftHand,
    NoLegs | NoLeftHand,
    NoLeftHand,
    NoRightLeg | NoHands,
    NoLeftLeg | NoHands,
    NoHead,
    NoRightLeg | NoHead,
    NoLeftLeg | NoHead,
    NoLegs | NoHead,
    NoRightHand | NoHead,
    NoRightLeg | NoRightHand | NoHead,
    NoLeftLeg | NoRightHand | NoHead,
    NoLeftHand | NoHead,
    NoRightLeg | NoLeftHand | NoHead,
    NoLeftLeg | NoLeftHand | NoHead,
    NoHands | NoHead,
    NoHands,
};

constexpr std::array SeverablePieces{NoHead, NoRightHand, NoLeftHand, NoRightLeg, NoLeftLeg};

}  // namespace

MeshDynamicCutting::charactorPart ZombieMeshPartConfig::MechanicMeshPart(ModelStatus status) {
    const ZombiePart lost = LostPieces.at(static_cast<std::size_t>(status));
    const auto isLost = [lost](ZombiePart piece) { return HasAny(lost, piece); };
    return {.Head = !isLost(NoHead),
            .RightHand = !isLost(NoRightHand),
            .LeftHand = !isLost(NoLeftHand),
            .RightFoot = !isLost(NoRightLeg),
            .LeftFoot = !isLost(NoLeftLeg),
            .cache = std::ranges::count_if(SeverablePieces, isLost) <= 1};
}

std::optional<ModelStatus> ZombieMeshPartConfig::StatusWithout(ZombiePart misspart) {
    ZombiePart lost = misspart;
    for (const ZombiePart piece : SeverablePieces) {
        if (piece != NoHead && (misspart | piece) == misspart) return std::nullopt;
        if (HasAny(misspart, piece)) lost |= piece;
    }
    const auto row = std::ranges::find(LostPieces, lost);
    if (lost == ZombiePart::None || row == LostPieces.end()) return std::nullopt;
    return static_cast<ModelStatus>(row - LostPieces.begin());
}

}  // namespace game
