#include "app/Options.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"

namespace app {
namespace {

using namespace engine;

/// Stores an option's value, and answers whether it has the right form.
using Reader = bool (*)(Options&, const std::string& value);

struct Option {
    std::string_view name;
    std::string_view form;  ///< of its value; empty when it takes none
    std::string_view meaning;
    Reader read;
};

template <bool Options::*Member>
bool Flag(Options& options, const std::string&) {
    return options.*Member = true;
}

template <std::string Options::*Member>
bool Path(Options& options, const std::string& value) {
    options.*Member = value;
    return !value.empty();
}

template <const std::string_view& Name>
bool Address(Options& options, const std::string& value) {
    options.settings.emplace_back(Name, value);
    return Contains(value, ":");
}

bool ReadFrames(Options& options, const std::string& value) {
    options.frames = ParseWhole<std::int64_t>(value);
    return options.frames >= 0;
}

bool ReadBattle(Options& options, const std::string& value) {
    options.battle = ParseWhole(value);
    return options.battle > 0;
}

bool ReadSeed(Options& options, const std::string& value) {
    options.seed = ParseWhole<std::uint64_t>(value);
    return options.seed.has_value();
}

bool ReadDate(Options& options, const std::string& value) {
    for (const char* pattern : {"yyyy-MM-dd", "yyyy-MM-ddTHH:mm", "yyyy-MM-ddTHH:mm:ss"}) {
        options.date = ParseDate(value, pattern);
        if (options.date) return true;
    }
    return false;
}

bool ReadSize(Options& options, const std::string& value) {
    const std::vector<std::string> sides = Split(value, 'x');
    if (sides.size() != 2) return false;
    const auto [width, height] =
        options.size.emplace(ParseWhole(sides[0]).value_or(0), ParseWhole(sides[1]).value_or(0));
    return std::min(width, height) > 0 && std::max(width, height) <= Image::LongestSide;
}

bool ReadSetting(Options& options, const std::string& value) {
    const std::size_t sign = value.find('=');
    if (sign == 0 || sign == value.npos) return false;
    options.settings.emplace_back(value.substr(0, sign), value.substr(sign + 1));
    return true;
}

bool ReadSheet(Options& options, const std::string& value) {
    options.sheet = SplitNonEmpty(value, ' ');
    return !options.sheet.empty();
}

constexpr Option AllOptions[] = {
    {"--frames", "N", "end after N frames; there are 60 a second", ReadFrames},
    {"--picture", "FILE", "write the last frame as a PNG or .jpg file", Path<&Options::picture>},
    {"--script", "FILE", "play a script, such as those in tests/journeys", Path<&Options::script>},
    {"--window", "", "open a window for these three too", Flag<&Options::window>},
    {"--battle", "ID", "go straight into a region's battle, such as 101", ReadBattle},
    {"--fast", "", "never wait between frames, as without a window", Flag<&Options::fast>},
    {"--size", "WxH", "the screen in pixels, up to 4096 (1280x720)", ReadSize},
    {"--seed", "N", "the same chance in every run", ReadSeed},
    {"--date", "YYYY-MM-DD[THH:MM]", "start the calendar here, in UTC", ReadDate},
    {"--data", "DIR", "saves, settings.json (~/.local/share/vexhollow)", Path<&Options::data>},
    {"--digest", "FILE", "write one number a frame, to compare two runs", Path<&Options::digest>},
    {"--offline", "", "no network at all, and no stand-ins for it", Flag<&Options::offline>},
    {"--game-server", "HOST:PORT", "for server time, cloud saves and orders", Address<Settings::GameServer>},
    {"--season-server", "HOST:PORT", "for seasons and their leaderboards", Address<Settings::SeasonServer>},
    {"--feedback-server", "HOST:PORT", "for the players' feedback", Address<Settings::FeedbackServer>},
    {"--cdn", "URL", "where downloads come from", Address<Settings::Cdn>},
    {"--set", "NAME=VALUE", "any other setting", ReadSetting},
    {"--sheet", "\"PATH...\"", "draw content, as tools/contact-sheet does", ReadSheet},
    {"--check-content", "", "name all that does not resolve in content/", Flag<&Options::checkContent>},
    {"--help", "", "show this", Flag<&Options::help>},
};

const Option& OptionNamed(std::string_view name) {
    for (const Option& option : AllOptions) {
        if (option.name == name) return option;
    }
    Fail("there is no option {}", name);
}

}  // namespace

Options Options::Parse(std::span<char* const> arguments) {
    Options options;
    for (std::size_t index = 0; index < arguments.size(); ++index) {
        const std::string_view argument = arguments[index];
        const std::size_t sign = argument.find('=');
        const Option& option = OptionNamed(argument.substr(0, sign));

        std::string value;
        if (sign != argument.npos) {
            if (option.form.empty()) Fail("{} takes no value", option.name);
            value = argument.substr(sign + 1);
        } else if (!option.form.empty() && index + 1 < arguments.size()) {
            value = arguments[++index];
        }
        if (!option.read(options, value)) Fail("{} needs {}", option.name, option.form);
    }
    if (!options.sheet.empty() && options.picture.empty()) Fail("--sheet needs --picture");
    return options;
}

std::string Options::Help() {
    std::string help = "Usage: ./play [OPTION...]    With no option the game opens in a window.\n";
    for (const Option& option : AllOptions) {
        help += fmt::format("  {:29}{}\n", fmt::format("{} {}", option.name, option.form), option.meaning);
    }
    return help + "\n--frames, --picture and --script need no display; such a run keeps its saves\nonly with --data.\n";
}

}  // namespace app
