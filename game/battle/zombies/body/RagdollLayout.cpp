#include "game/battle/zombies/body/RagdollLayout.hpp"

namespace game::RagdollLayout {
namespace {

using enum ZombieRagdoll::Anchor;
using Axis::Forward;
using Axis::Right;
using Axis::Up;

constexpr BonePath HumanPaths[] = {
    {Root, {}, "Bip001"},
    {LeftHips, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 L Thigh"},
    {LeftKnee, LeftHips, "Bip001 L Calf"},
    {LeftFoot, LeftKnee, "Bip001 L Foot"},
    {RightHips, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 R Thigh"},
    {RightKnee, RightHips, "Bip001 R Calf"},
    {RightFoot, RightKnee, "Bip001 R Foot"},
    {MiddleSpine, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2"},
    {Head, MiddleSpine, "Bip001 Neck/Bip001 Head"},
    {LeftArm, MiddleSpine, "Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm"},
    {LeftElbow, LeftArm, "Bip001 L Forearm"},
    {LeftHand, LeftElbow, "Bip001 L Hand/Bip001 L Finger1/Bip001 L Finger11/Bip001 L Finger12/Bip001 L Finger1Nub",
     true},
    {RightArm, MiddleSpine, "Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm"},
    {RightElbow, RightArm, "Bip001 R Forearm"},
    {RightHand, RightElbow, "Bip001 R Hand/Bip001 R Finger1/Bip001 R Finger11/Bip001 R Finger12/Bip001 R Finger1Nub",
     true},
};

constexpr BonePath DogPaths[] = {
    {Root, {}, "Bip001"},
    {LeftHips, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 L Thigh"},
    {LeftKnee, LeftHips, "Bip001 L Calf"},
    {LeftFoot, LeftKnee, "Bip001 L HorseLink/Bip001 L Foot/Bip001 L Toe0"},
    {RightHips, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 R Thigh"},
    {RightKnee, RightHips, "Bip001 R Calf"},
    {RightFoot, RightKnee, "Bip001 R HorseLink/Bip001 R Foot/Bip001 R Toe0"},
    {MiddleSpine, Root, "Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2"},
    {Head, MiddleSpine, "Bip001 Neck/Bip001 Neck1/Bip001 Head"},
    {LeftArm, MiddleSpine, "Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm"},
    {LeftElbow, LeftArm, "Bip001 L Forearm"},
    {LeftHand, LeftElbow, "Bip001 L Hand/Bip001 L Finger0/Bip001 L Finger01/Bip001 L Finger0Nub"},
    {RightArm, MiddleSpine, "Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm"},
    {RightElbow, RightArm, "Bip001 R Forearm"},
    {RightHand, RightElbow, "Bip001 R Hand/Bip001 R Finger0/Bip001 R Finger01/Bip001 R Finger0Nub"},
};

constexpr BonePath FlyHeadPaths[] = {
    {Root, {}, "ZM_0003_BoneRoot"},
    {LeftHips, Root, "Bone008/Bone017"},
    {RightHips, Root, "Bone008/Bone017(mirrored)"},
    {MiddleSpine, Root, "Bone008/Bone029"},
    {LeftArm, Root, "Bone008/Bone001/Bone002/Bone035"},
    {RightArm, Root, "Bone008/Bone001/Bone002/Bone035(mirrored)"},
    {Head, Root, "Bone008/Bone001/Bone002"},
};

constexpr BonePath BatPaths[] = {
    {Root, {}, "Bone001"},
    {MiddleSpine, Root, "Bone002/Bone003/Bone004"},
    {Head, MiddleSpine, "Bone005/Bone006/Bone007_delete"},
    {LeftHips, MiddleSpine, "Bone016/Bone017/Bone018/Bone019"},
    {LeftArm, LeftHips, "Bone020/Bone021"},
    {RightHips, MiddleSpine, "Bone029/Bone030/Bone031/Bone032"},
    {RightArm, RightHips, "Bone033/Bone034"},
};

// clang-format off
constexpr BoneInfo FourLimbed[] = {
    // bone       parent       density  capsule  twist    swing    low  high swing
    {Root,        {},          2.5f},
    {LeftHips,    Root,        1.5f,    0.3f,    Right,   Forward, -20, 70,  30},
    {RightHips,   Root,        1.5f,    0.3f,    Right,   Forward, -20, 70,  30},
    {LeftKnee,    LeftHips,    1.5f,    0.25f,   Right,   Forward, -80, 0,   0},
    {RightKnee,   RightHips,   1.5f,    0.25f,   Right,   Forward, -80, 0,   0},
    {LeftFoot,    LeftKnee,    1.5f,    0.25f,   Right,   Forward, -90, 0,   0},
    {RightFoot,   RightKnee,   1.5f,    0.25f,   Right,   Forward, -90, 0,   0},
    {MiddleSpine, Root,        2.5f,    0,       Right,   Forward, -20, 20,  10},
    {LeftArm,     MiddleSpine, 1,       0.25f,   Up,      Forward, -70, 10,  50},
    {RightArm,    MiddleSpine, 1,       0.25f,   Up,      Forward, -70, 10,  50},
    {LeftElbow,   LeftArm,     1,       0.2f,    Forward, Up,      -90, 0,   0},
    {RightElbow,  RightArm,    1,       0.2f,    Forward, Up,      -90, 0,   0},
    {LeftHand,    LeftElbow,   1.5f,    0.25f,   Right,   Forward, -90, 0,   0},
    {RightHand,   RightElbow,  1.5f,    0.25f,   Right,   Forward, -90, 0,   0},
    {Head,        MiddleSpine, 1,       0,       Right,   Forward, -40, 25,  25},
};

constexpr BoneInfo Winged[] = {
    {Root,        {},          2.5f},
    {LeftHips,    Root,        1.5f,    0.1f,    Right,   Forward, -20, 70,  30},
    {RightHips,   Root,        1.5f,    0.1f,    Right,   Forward, -20, 70,  30},
    {MiddleSpine, Root,        0.5f,    0.15f,   Right,   Forward, -20, 20,  10},
    {Head,        Root,        1,       0,       Right,   Forward, -40, 25,  25},
};
// clang-format on

}  // namespace

std::span<const BonePath> PathsOf(RagdollBoneType boneType) {
    switch (boneType) {
    case RagdollBoneType::FlyHead: return FlyHeadPaths;
    case RagdollBoneType::Dog: return DogPaths;
    case RagdollBoneType::Desmodus: return BatPaths;
    default: return HumanPaths;
    }
}

std::span<const BoneInfo> BonesOf(RagdollBoneType boneType) {
    if (boneType == RagdollBoneType::FlyHead || boneType == RagdollBoneType::Desmodus) return Winged;
    return FourLimbed;
}

}  // namespace game::RagdollLayout
