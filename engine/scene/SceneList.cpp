/*
 * Turns the content's scene list into entries, in the order of its lines.
 */
#include "engine/scene/SceneList.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"

namespace engine {

std::vector<SceneList::Entry> SceneList::Read() {
    std::vector<Entry> entries;
    const Ref<TextAsset> list = Resources::Get<TextAsset>(PathOf("List"));
    if (!list) return entries;
    // Blank lines give no entry and so take up no index. "Arena", a tab and "downloaded" give the
    // name "Arena" with the flag set.
    for (const std::string& line : Split(list->text, '\n')) {
        const std::vector<std::string> cells = Split(Trimmed(line), '\t');
        if (!cells.front().empty()) entries.push_back({cells.front(), cells.size() > 1 && cells[1] == "downloaded"});
    }
    return entries;
}

}  // namespace engine
