#pragma once

namespace game {

/// What a shot can hit. Each is one bit: a hit shape holds one, a zombie's record of lost parts several.
enum class ZombiePart {
    None = 0,
    Head = 1,
    BodyUpper = 2,
    BodyBelow = 4,
    LeftArmUpper = 8,
    LeftArmBelow = 16,
    RightArmUpper = 32,
    RightArmBelow = 64,
    LeftLegUpper = 128,
    LeftLegBelow = 256,
    RightLegUpper = 512,
    RightLegBelow = 1024,
    Shield = 2048,
    Stone = 4096,       ///< an object thrown by a zombie
    Enviroment = 8192,  ///< a dynamic scene object
    Hat = 16384,
    Pumpkin = 32768,
};

constexpr ZombiePart operator|(ZombiePart some, ZombiePart more) {
    return static_cast<ZombiePart>(static_cast<int>(some) | static_cast<int>(more));
}
constexpr ZombiePart& operator|=(ZombiePart& some, ZombiePart more) { return some = some | more; }

/// Whether two sets have a part in common.
constexpr bool HasAny(ZombiePart parts, ZombiePart wanted) {
    return (static_cast<int>(parts) & static_cast<int>(wanted)) != 0;
}

/// The parts that share their hit points, and so are lost together; then both arms and both legs.
namespace ZombieParts {
inline constexpr ZombiePart Body = ZombiePart::BodyUpper | ZombiePart::BodyBelow;
inline constexpr ZombiePart LeftArm = ZombiePart::LeftArmUpper | ZombiePart::LeftArmBelow;
inline constexpr ZombiePart RightArm = ZombiePart::RightArmUpper | ZombiePart::RightArmBelow;
inline constexpr ZombiePart LeftLeg = ZombiePart::LeftLegUpper | ZombiePart::LeftLegBelow;
inline constexpr ZombiePart RightLeg = ZombiePart::RightLegUpper | ZombiePart::RightLegBelow;
inline constexpr ZombiePart Arms = LeftArm | RightArm;
inline constexpr ZombiePart Legs = LeftLeg | RightLeg;
}  // namespace ZombieParts

}  // namespace game
