#pragma once

namespace game {

/// The variants of a model, each named after the pieces that it has lost; a hand is the whole arm. `End` counts them.
enum class ModelStatus {
    Full,
    RightLeg,
    LeftLeg,
    Legs,
    RightHand,
    RightLeg_RightHand,
    LeftLeg_RightHand,
    Legs_RightHand,
    RightLeg_LeftHand,
    LeftLeg_LeftHand,
    Legs_LeftHand,
    LeftHand,
    RightLeg_Hands,
    LeftLeg_Hands,
    Head,
    RightLeg_Head,
    LeftLeg_Head,
    Legs_Head,
    RightHand_Head,
    RightLeg_RightHand_Head,
    LeftLeg_RightHand_Head,
    LeftHand_Head,
    RightLeg_LeftHand_Head,
    LeftLeg_LeftHand_Head,
    Hands_Head,
    Hands,
    End,
};

}  // namespace game
