// The names under which a skin's files, effect and materials are found.

#include <cctype>

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

std::string ZUtil::AntiSpace(std::string_view filename) {
    std::string name(filename);
    std::erase_if(name, [](unsigned char letter) { return std::isspace(letter); });
    return name;
}

std::string ZUtil::ConvertSkinNameToEffectName(std::string_view skinName) {
    const std::vector<std::string> parts = Split(skinName, '_');
    return parts.size() == 2 ? parts[0] + "_effect_" + parts[1] : std::string(skinName) + "_effect";
}

std::vector<std::string> ZUtil::ConvertSkinNameToMaterialName(std::string_view skinNameWithoutSpace) {
    const std::vector<std::string> parts = Split(skinNameWithoutSpace, '_');
    const std::string* baseNames = parts.size() == 2 ? BundleUtil::gunMaterialDefine->Find(parts[0]) : nullptr;
    if (!baseNames) return {};
    std::vector<std::string> names = Split(*baseNames, ';');
    for (std::string& name : names) name += "_" + parts[1];
    return names;
}

std::vector<std::string> ZUtil::ConvertHandSkinNameToMaterialName(std::string_view handSkinName) {
    const Row<HandSkinRecord> glove = ConfigManager::instance()->configHandSkin()->GetConfigByName(handSkinName);
    if (!glove) return {};
    return {glove->matName};
}

}  // namespace game
