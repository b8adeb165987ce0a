#include "game/battle/zombies/body/ZombieBone.hpp"

#include <string>

#include "engine/core/OrderedMap.hpp"

namespace game::ZombieBone {
namespace {

using enum BonePartName;

struct BoneLink {
    BonePartName bone;
    BonePartName parent;
    std::string_view way;  ///< from the parent
};

constexpr std::string_view RootBoneName = "Bip001";

// Parents come before their children.
constexpr BoneLink BoneLinks[] = {
    {Pelvis, Root, "Bip001 Pelvis"},
    {AbdominalLowCenter, Pelvis, "Bip001 Spine"},
    {AbdominalCenter, AbdominalLowCenter, "Bip001 Spine1"},
    {BackCenter, AbdominalCenter, "Bip001 Spine2"},
    {StockCenter, BackCenter, "Bip001 Neck"},
    {Head, StockCenter, "Bip001 Head"},
    {HeadTop, Head, "Bip001 HeadNub"},

    {UpperArmRight, StockCenter, "Bip001 R Clavicle/Bip001 R UpperArm"},
    {ForeArmRight, UpperArmRight, "Bip001 R Forearm"},
    {RightHand, ForeArmRight, "Bip001 R Hand"},
    {FingerthumbRightHand, RightHand, "Bip001 R Finger0/Bip001 R Finger01"},
    {FingerthumbCenterRightHand, FingerthumbRightHand, "Bip001 R Finger02"},
    {FingerthumbTopRightHand, FingerthumbCenterRightHand, "Bip001 R Finger0Nub"},
    {PalmRightHand, RightHand, "Bip001 R Finger1"},
    {PalmCenterRightHand, PalmRightHand, "Bip001 R Finger11"},
    {PalmTopRightHand, PalmCenterRightHand, "Bip001 R Finger12"},
    {ThighRight, AbdominalLowCenter, "Bip001 R Thigh"},
    {KneeRight, ThighRight, "Bip001 R Calf"},
    {AnkleRight, KneeRight, "Bip001 R Foot"},
    {ToeRight, AnkleRight, "Bip001 R Toe0"},
    {ToeTopRight, ToeRight, "Bip001 R Toe0Nub"},

    {UpperArmLeft, StockCenter, "Bip001 L Clavicle/Bip001 L UpperArm"},
    {ForeArmLeft, UpperArmLeft, "Bip001 L Forearm"},
    {LeftHand, ForeArmLeft, "Bip001 L Hand"},
    {FingerthumbLeftHand, LeftHand, "Bip001 L Finger0/Bip001 L Finger01"},
    {FingerthumbCenterLeftHand, FingerthumbLeftHand, "Bip001 L Finger02"},
    {FingerthumbTopLeftHand, FingerthumbCenterLeftHand, "Bip001 L Finger0Nub"},
    {PalmLeftHand, LeftHand, "Bip001 L Finger1"},
    {PalmCenterLeftHand, PalmLeftHand, "Bip001 L Finger11"},
    {PalmTopLeftHand, PalmCenterLeftHand, "Bip001 L Finger12"},
    {ThighLeft, AbdominalLowCenter, "Bip001 L Thigh"},
    {KneeLeft, ThighLeft, "Bip001 L Calf"},
    {AnkleLeft, KneeLeft, "Bip001 L Foot"},
    {ToeLeft, AnkleLeft, "Bip001 L Toe0"},
    {ToeTopLeft, ToeLeft, "Bip001 L Toe0Nub"},
};

Static<OrderedMap<BonePartName, std::string>> ListBone{[] {
    OrderedMap<BonePartName, std::string> paths;
    paths.Set(Root, std::string(RootBoneName));
    for (const BoneLink& link : BoneLinks) paths.Set(link.bone, paths.At(link.parent) + "/" + std::string(link.way));
    return paths;
}};

}  // namespace

std::string_view GetNameByBonePartName(BonePartName name) {
    const std::string* path = ListBone->Find(name);
    return path ? *path : std::string_view();
}

Ref<SceneObject> Find(const SceneObject& zombie, BonePartName name) {
    const std::string_view path = GetNameByBonePartName(name);
    return path.empty() ? nullptr : zombie.Child(path);
}

}  // namespace game::ZombieBone
