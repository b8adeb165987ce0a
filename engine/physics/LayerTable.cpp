/*
 * Reads the pairs of layers that stay apart from JSON into one mask for each layer.
 */
#include "engine/physics/LayerTable.hpp"

#include <algorithm>
#include <vector>

#include "engine/assets/ContentNode.hpp"

namespace engine {

void LayerTable::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    root.AllowOnly({"apart"});
    for (const ContentNode& entry : root["apart"].Entries()) {
        std::vector<unsigned> pair;
        if (!entry.Read(pair)) continue;
        if (pair.size() != 2 || std::max(pair[0], pair[1]) >= apart.size()) {
            entry.Expect("two layers from 0 to 31");
            continue;
        }
        // A pair of 2 and 5 marks 5 for layer 2 and 2 for layer 5, so `Meet` answers alike either
        // way round.
        apart[pair[0]] |= Layer::Mask(pair[1]);
        apart[pair[1]] |= Layer::Mask(pair[0]);
    }
}

}  // namespace engine
