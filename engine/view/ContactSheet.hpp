#pragma once

#include <string>
#include <vector>

#include "engine/assets/Image.hpp"

namespace engine {

/// Draws content side by side, each with its path, for those who make it. It needs an open view, empties the scene and
/// changes the screen's size. No component of the game runs, so a template shows what its file says. One subject alone
/// fills the screen as it is, without a word.
///
/// A subject is the path of a model, template, scene or picture; of a kit, for each of its groups; or of a folder, for
/// all in it; one that begins with "/" is a PNG file outside the content. "Path@Walk,Attack" shows a figure at four
/// moments of each clip, which is named or given by its path. "Path:0,90" shows it from these sides, in degrees, with 0
/// its front; a place is seen from within, and turns so. Throws for a subject that is not there.
Held<Image> DrawContactSheet(const std::vector<std::string>& subjects);

}  // namespace engine
