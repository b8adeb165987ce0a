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

}  // namespace game
