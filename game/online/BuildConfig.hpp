#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/progress/ConfigStore.hpp"

namespace engine {
class TextAsset;
class Value;
}  // namespace engine

namespace game {

/// Reads the XML text that holds a record for each app store and names the one in use ("Version/Build").
class BuildConfig {
public:
    static constexpr std::string_view DEFAULT_BUNDLE_IDENTIFER = "app.quellmark.zombie";
    static constexpr std::string_view DEFAULT_BUNDLE_VERSION = "1.0.0";
    static constexpr std::string_view DEFAULT_BUNDLE_VERSION_CODE = "1";
    static constexpr std::string_view DEFAULT_BUILD_NAME = "Quellmark";
    static constexpr std::string_view DEFAULT_VERSION = "000";
    static constexpr std::uint32_t DEFAULT_DEVICE_FILTER = 0;
    static constexpr bool DEFAULT_DEBUG = false;
    static constexpr int DEFAULT_SPLIT_BUILD = 0;
    static constexpr int DEFAULT_LOW_RES = 0;
    static constexpr std::string_view DEFAULT_TIME_STAMP = "0.0";

    BuildConfig() = default;
    BuildConfig(const BuildConfig&) = delete;

    OrderedMap<std::string, ConfigStore> dicConfigStore;  ///< by the store's name
    Row<ConfigStore> currentConfigStore;                  ///< none before `InitData`

    /// Leaves a record of defaults for each `Store`, and selects the first.
    void InitData();

    /// The defaults, then the text. A fault is logged and ends the reading where it is; a missing file is none.
    void LoadConfig(const TextAsset& asset);
    void LoadConfig(const std::string& filePath);

    /// Throws at the first element that is missing or does not parse.
    void ParseXMLContent(const Value& document);

    /// A missing element is logged and leaves `sResult` alone.
    static void ReadDataField(const Value& document, std::string_view fieldName, std::string& sResult);

private:
    void LoadText(std::string_view text, std::string_view source);
};

}  // namespace game
