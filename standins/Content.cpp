/*
 * Loads a JSON text asset and returns its top-level map, with one and the same failure for a
 * missing file and for unparsable text.
 */
#include "standins/Content.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"

namespace standins {

ValueMap ReadContent(std::string_view path) {
    const Ref<TextAsset> file = Resources::Get<TextAsset>(path);
    const std::optional<Value> json = file ? ParseJson(file->text) : std::nullopt;
    if (!json) Fail("content/{}.json is missing or damaged", path);
    return json->Map();
}

}  // namespace standins
