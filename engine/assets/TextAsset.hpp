#pragma once

#include <string>

#include "engine/assets/Asset.hpp"
#include "engine/assets/ContentFile.hpp"

namespace engine {

/// A text file of the content: a table, a list of names, a JSON or XML text.
class TextAsset : public Asset {
public:
    std::string text;  ///< without a byte-order mark; line ends as in the file

    void Read(const ContentFile& file) { text = file.Text(); }
};

}  // namespace engine
