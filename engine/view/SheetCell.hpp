#pragma once

#include <optional>
#include <string>

#include "engine/assets/Image.hpp"

namespace engine {

/// One picture of a contact sheet.
struct SheetCell {
    std::string path;  ///< of a template, a mesh or a picture
    std::string caption;
    std::string clip;  ///< by name or path; may be empty
    float moment = 0;  ///< as a share of the clip
    std::optional<float> side;

    /// Sets the subject up in an empty scene, and draws it at the screen's size.
    Held<Image> Draw() const;
};

}  // namespace engine
