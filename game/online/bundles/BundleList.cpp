/*
 * Turns the three JSON texts of the list bundle into records and answers questions about parents
 * and file names. `Parse` opens the bytes, `Take` pulls the texts out, and `FromTexts` reads them,
 * so the three share one set of checks. Parent loops are cut before a list is handed out, and
 * `getDependList` relies on that to come to an end. File names depend on the suffix in
 * `bmConfiger`.
 */
#include "game/online/bundles/BundleList.hpp"

#include <algorithm>
#include <unordered_map>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/CDebug.hpp"

namespace game {
namespace {

// Each leaves the default in place of a member that is missing.
void Read(const Value& member, std::string& field) {
    if (!member.IsNone()) field = member.ToText();
}

template <std::integral Whole>
void Read(const Value& member, Whole& field) {
    // Numbers too large or too small for the field are clamped to its range instead of wrapping
    // round: a negative `crc` becomes 0.
    if (!member.IsNone()) field = Saturated<Whole>(member.ToInt64());
}

void Read(const Value& member, bool& field) {
    if (!member.IsNone()) field = member.ToBool();
}

BundleData BundleDataFrom(const Value& json) {
    BundleData bundle;
    Read(json["name"], bundle.name);
    Read(json["priority"], bundle.priority);
    Read(json["parent"], bundle.parent);
    return bundle;
}

BundleBuildState BuildStateFrom(const Value& json) {
    BundleBuildState state;
    Read(json["bundleName"], state.bundleName);
    Read(json["version"], state.version);
    Read(json["crc"], state.crc);
    Read(json["size"], state.size);
    return state;
}

BMConfiger ConfigurationFrom(const Value& json) {
    BMConfiger configuration;
    Read(json["bundleSuffix"], configuration.bundleSuffix);
    Read(json["useCache"], configuration.useCache);
    Read(json["useCRC"], configuration.useCRC);
    Read(json["downloadThreadsCount"], configuration.downloadThreadsCount);
    Read(json["downloadRetryTime"], configuration.downloadRetryTime);
    // Zero or a negative number from the server would allow no download at all, so at least one is
    // kept.
    configuration.downloadThreadsCount = std::max(configuration.downloadThreadsCount, 1);
    return configuration;
}

/// False when the text is no list, or two of its records have one name.
template <class Record>
bool ReadRecords(std::string_view text, Record (*recordFrom)(const Value&), std::string Record::*name,
                 OrderedMap<std::string, Record>& records) {
    const std::optional<Value> json = ParseJson(text);
    if (!json || !json->Is<Values>()) return false;
    for (const Value& entry : json->List()) {
        const Record record = recordFrom(entry);
        // A second record of the same name rejects the whole text, rather than silently replacing
        // the first.
        if (records.Has(record.*name)) return false;
        records.Set(record.*name, record);
    }
    return true;
}

}  // namespace

std::optional<BundleList> BundleList::Parse(std::span<const std::uint8_t> bytes) {
    return Take(Bundle::Open("BM.data", {bytes.begin(), bytes.end()}));
}

std::optional<BundleList> BundleList::Take(Ref<Bundle> bundle) {
    if (!bundle) return std::nullopt;
    const auto textOf = [bundle](std::string_view name) {
        const Ref<TextAsset> asset = bundle->Get<TextAsset>(name);
        // A missing text goes on as an empty one, to be turned down by `FromTexts`.
        return asset ? std::string_view(asset->text) : std::string_view();
    };
    std::optional<BundleList> list = FromTexts(textOf("BundleData"), textOf("BuildStates"), textOf("BMConfiger"));
    // The views passed above point into the bundle's assets, so unloading has to wait until
    // `FromTexts` has copied what it needs.
    bundle->Unload();
    return list;
}

std::optional<BundleList> BundleList::FromTexts(std::string_view bundles, std::string_view buildStates,
                                                std::string_view configuration) {
    BundleList list;
    if (!ReadRecords(bundles, BundleDataFrom, &BundleData::name, list.bundleDict)) return std::nullopt;
    if (!ReadRecords(buildStates, BuildStateFrom, &BundleBuildState::bundleName, list.buildStatesDict))
        return std::nullopt;
    const std::optional<Value> settings = ParseJson(configuration);
    if (!settings || !settings->Is<ValueMap>()) return std::nullopt;
    list.bmConfiger = ConfigurationFrom(*settings);
    list.CutParentLoops();
    return list;
}

// Bundles in a loop would wait for each other for ever: the one that closes it loses its parent.
void BundleList::CutParentLoops() {
    // Notes for each bundle the start of the walk that first reached it. Walks stop at a bundle
    // already noted, so each is passed through once however many children it has.
    std::unordered_map<const BundleData*, const BundleData*> reachedFrom;
    for (auto& [name, start] : bundleDict) {
        BundleData* child = nullptr;
        BundleData* bundle = &start;
        while (bundle && reachedFrom.emplace(bundle, &start).second) {
            child = bundle;
            bundle = bundle->parent.empty() ? nullptr : bundleDict.Find(bundle->parent);
        }
        // Meeting a bundle of this same walk means a loop; meeting one of an earlier walk only
        // means a shared ancestor. With A under B, B under C and C under A, the walk from A comes
        // back to A with `child` at C, so C loses its parent and A and B keep theirs.
        if (child && bundle && reachedFrom.at(bundle) == &start) child->parent.clear();
    }
}

// Climbs from child to parent, then reverses, so that the result is in loading order: for C under
// B under A it gives A, B. The bundle itself is not in the list.
std::vector<std::string> BundleList::getDependList(std::string_view bundleName) const {
    std::vector<std::string> ancestors;
    std::string_view sought = bundleName;
    const BundleData* bundle = bundleDict.Find(sought);
    while (bundle && !bundle->parent.empty()) {
        sought = bundle->parent;
        bundle = bundleDict.Find(sought);
        if (bundle) ancestors.push_back(bundle->name);
    }
    // `sought` is the name that was not found, either the bundle asked for or a parent further up.
    // The ancestors found before it are still returned.
    if (!bundle) CDebug::Log("Cannot find parent bundle [{}], Please check your bundle config.", sought);
    std::ranges::reverse(ancestors);
    return ancestors;
}

bool BundleList::IsBundleFile(std::string_view file) const { return Lower(file).ends_with(Lower(FileOf(""))); }

std::string BundleList::FileOf(std::string_view bundleName) const {
    return fmt::format("{}.{}", bundleName, bmConfiger.bundleSuffix);
}

std::string_view BundleList::NameIn(std::string_view file) const {
    if (Contains(file, bmConfiger.bundleSuffix))
        file.remove_suffix(std::min(bmConfiger.bundleSuffix.size() + 1, file.size()));
    return file;
}

}  // namespace game
