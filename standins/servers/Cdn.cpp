#include "standins/servers/Cdn.hpp"

#include <algorithm>
#include <iterator>

#include "engine/assets/Packing.hpp"
#include "engine/scene/SceneList.hpp"
#include "game/services/NetworkInfos.hpp"
#include "standins/servers/BundleListing.hpp"
#include "standins/servers/LiveEvents.hpp"

namespace standins {
namespace {

constexpr std::string_view StatusFile = "qmstatus.qmobj";
constexpr std::string_view ListFile = "BM.data";

std::vector<PackedFile> FilesAt(const Value& paths) {
    std::vector<PackedFile> files;
    for (const Value& path : paths.List()) std::ranges::move(ContentFilesAt(path.ToText()), std::back_inserter(files));
    return files;
}

/// The configuration bundle is not among them: it is fetched anew at every start, before the list.
ValueMap ContentsOfListedBundles() {
    ValueMap contents = ReadContent(Cdn::ContentsPath);
    contents.Remove(NetworkInfos::CDN_FILE_GAME_CONST);
    for (const SceneList::Entry& scene : SceneList::Read()) {
        if (scene.isDownloaded && !contents.Has(scene.name))
            contents[scene.name] = Values{SceneList::PathOf(scene.name)};
    }
    return contents;
}

std::string ConfigurationBundle(Date utc) {
    std::vector<PackedFile> files = FilesAt(ReadContent(Cdn::ContentsPath)[NetworkInfos::CDN_FILE_GAME_CONST]);
    LiveEvents::AddSettings(files, utc);
    return PackBundle(files);
}

}  // namespace

std::optional<std::string> Cdn::File(std::string_view name, Date utc) {
    if (name == StatusFile) return "alive";
    if (name == ListFile) return ListOfBundles();
    if (name == LiveEvents::PictureName) return ContentFilesAt(LiveEvents::PicturePath).at(0).bytes;
    if (!name.ends_with(NetworkInfos::OBJ_FILE_EXTENSION)) return std::nullopt;

    name.remove_suffix(NetworkInfos::OBJ_FILE_EXTENSION.size());
    if (name == NetworkInfos::CDN_FILE_GAME_CONST) return ConfigurationBundle(utc);
    const auto bundle = Bundles().find(name);
    if (bundle == Bundles().end()) return std::nullopt;
    return bundle->second;
}

std::vector<std::string> Cdn::PathsWithoutFiles() {
    std::vector<std::string> missing;
    for (const auto& [name, paths] : ReadContent(ContentsPath)) {
        for (const Value& path : paths.List()) {
            if (ContentFilesAt(path.ToText()).empty()) missing.push_back(path.ToText());
        }
    }
    return missing;
}

const Cdn::PackedBundles& Cdn::Bundles() {
    if (bundles) return *bundles;
    PackedBundles packed;
    for (const auto& [name, paths] : ContentsOfListedBundles()) {
        if (const std::vector<PackedFile> files = FilesAt(paths); !files.empty()) packed[name] = PackBundle(files);
    }
    return bundles.emplace(std::move(packed));
}

std::string Cdn::ListOfBundles() {
    std::vector<ListedBundle> listed;
    for (const auto& [name, bytes] : Bundles()) listed.push_back(ListedBundle::Of(name, bytes));
    return PackBundleList(listed, {{"useCRC", true}});
}

}  // namespace standins
