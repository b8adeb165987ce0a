#pragma once

#include "engine/animation/Clip.hpp"

namespace engine {

class ContentNode;

/// Works out the whole motion of a clip file from its few "keys", its "base" and "smooth".
/// The first damaged key is reported, and then nothing moves.
Motion ResampleKeyPoses(const ContentNode& file, float length, WrapMode wrap);

}  // namespace engine
