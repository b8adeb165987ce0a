#pragma once

#include <string>
#include <string_view>

namespace engine {

/// What differs from one installation to the next, by name: hosts, ports, links, keys. All are empty at rest.
/// They come from "settings.json" in the data folder and from the program's options. A value is never logged.
class Settings {
public:
    // The names that the program has options for.
    static constexpr std::string_view GameServer = "gameServer";          ///< "host:port"
    static constexpr std::string_view SeasonServer = "seasonServer";      ///< "host:port"
    static constexpr std::string_view FeedbackServer = "feedbackServer";  ///< "host:port"
    static constexpr std::string_view Cdn = "cdn";                        ///< a web address

    /// "host:port", in place of `SeasonServer` for a test build.
    static constexpr std::string_view TestSeasonServer = "testSeasonServer";

    /// "fine", "plain" or "fast", in place of what suits the machine; see engine/view/Quality.hpp.
    static constexpr std::string_view Graphics = "graphics";

    /// `otherwise` when the setting is empty.
    static std::string Get(std::string_view name, std::string_view otherwise = {});
    static bool Has(std::string_view name) { return !Get(name).empty(); }
    static void Set(std::string_view name, std::string_view value);

    /// Takes over the members of "settings.json", if there is one. A damaged file is logged and changes nothing.
    static void ReadFile();
};

}  // namespace engine
