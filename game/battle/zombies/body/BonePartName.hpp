/*
 * Gives the bones of the two-legged skeleton fixed numbers, so that code can name a bone without
 * its text.
 */
#pragma once

namespace game {

/// The bones of the skeleton that all two-legged zombies share.
enum class BonePartName {
    // No values are written out, so the order sets them, from 0 here to 35 for
    // `AbdominalLowCenter`. A bone inserted in the middle would renumber all those behind it.
    AbdominalCenter,
    BackCenter,
    StockCenter,
    HeadTop,
    Head,
    UpperArmRight,
    UpperArmLeft,
    ForeArmRight,
    ForeArmLeft,
    FingerthumbRightHand,
    FingerthumbLeftHand,
    FingerthumbCenterRightHand,
    FingerthumbCenterLeftHand,
    FingerthumbTopRightHand,
    FingerthumbTopLeftHand,
    PalmRightHand,
    PalmLeftHand,
    PalmCenterRightHand,
    PalmCenterLeftHand,
    PalmTopRightHand,
    PalmTopLeftHand,
    RightHand,
    LeftHand,
    ThighRight,
    ThighLeft,
    KneeRight,
    KneeLeft,
    AnkleRight,
    AnkleLeft,
    ToeRight,
    ToeLeft,
    ToeTopRight,
    ToeTopLeft,
    Root,
    Pelvis,
    AbdominalLowCenter,
};

}  // namespace game
