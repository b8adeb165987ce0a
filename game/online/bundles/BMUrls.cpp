/*
 * Works out the address of the folder that bundles are fetched from. `Load` fills the struct from
 * the built-in JSON, and `DownloadRoot` then chooses one source: the caller's address, the content
 * server, or the output listed for the running platform. The caller's address and the outputs may
 * hold variables, which are filled in at each call, so `outputs` keeps the raw text.
 */
#include "game/online/bundles/BMUrls.hpp"

#include <algorithm>
#include <cctype>

#include "engine/assets/Files.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Enum.hpp"
#include "engine/input/Device.hpp"
#include "game/events/EventStatics.hpp"
#include "game/services/NetworkInfos.hpp"

namespace game {
namespace {

BuildPlatform RunningPlatform() {
    const Platform platform = Device::Info().platform;
    if (platform == Platform::Android) return BuildPlatform::Android;
    // Whatever is neither Android nor iOS looks up its output under the `Standalones` name.
    return platform == Platform::Ios ? BuildPlatform::IOS : BuildPlatform::Standalones;
}

std::string ValueOfVariable(std::string_view word) {
    if (word == "Platform") return NameOf(RunningPlatform());
    if (word == "DataPath" || word == "StreamingAssetsPath") return Resources::Folder();
    if (word == "PersistentDataPath") return Files::Folder();
    Log::Error("Cannot solve enviroment var {}", word);
    return {};
}

bool IsWord(std::string_view text) {
    // The letter is taken as unsigned because `std::isalnum` is undefined for negative values,
    // which a plain char may hold.
    const auto isWordLetter = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
    return !text.empty() && std::ranges::all_of(text, isWordLetter);
}

/// Replaces each "$(word)".
std::string WithVariables(std::string_view text) {
    std::string result;
    while (!text.empty()) {
        const std::size_t end = text.starts_with("$(") ? text.find(')') : text.npos;
        // For "$(DataPath)/x", `end` is 10 and the word is the 8 letters from position 2; then 11
        // characters are removed, the bracket included. Without a closing bracket the word is
        // empty, and the text is copied one character at a time.
        const std::string_view word = end == text.npos ? "" : text.substr(2, end - 2);
        result += IsWord(word) ? ValueOfVariable(word) : std::string(1, text.front());
        text.remove_prefix(IsWord(word) ? end + 1 : 1);
    }
    return result;
}

}  // namespace

BMUrls BMUrls::Load() {
    const Ref<TextAsset> asset = Resources::Get<TextAsset>("Urls");
    const Value json = asset ? ParseJson(asset->text).value_or(Value()) : Value();
    BMUrls urls;
    for (const auto& [platform, address] : json["outputs"].Map()) urls.outputs.Set(platform, address.ToText());
    urls.downloadFromOutput = json["downloadFromOutput"].ToBool();
    urls.offlineCache = json["offlineCache"].ToBool();
    return urls;
}

std::string BMUrls::DownloadRoot(std::string_view manualUrl) const {
    std::string root;
    if (!manualUrl.empty()) {
        root = WithVariables(manualUrl);
    } else if (!downloadFromOutput) {
        root = NetworkInfos::CdnAddress(*EventStatics::dynamicEventDataRootFolder);
    } else if (const std::string* output = outputs.Find(NameOf(RunningPlatform()))) {
        root = WithVariables(*output);
    }
    // Takes off one slash, so callers can add "/" and a file name.
    if (root.ends_with('/')) root.pop_back();
    return root;
}

}  // namespace game
