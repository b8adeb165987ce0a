#include "game/online/BuildConfig.hpp"

#include <fstream>
#include <iterator>
#include <optional>

#include "engine/assets/TextAsset.hpp"
#include "engine/core/Class.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"

namespace game {
namespace {

std::string TextOf(const Value& parent, std::string_view element) {
    if (parent[element].IsNone()) Fail("there is no element {}", element);
    return parent[element].ToText();
}

template <class T>
void Read(const Value& parent, std::string_view element, T& field) {
    const std::string text = TextOf(parent, element);
    std::optional<T> parsed;
    if constexpr (std::same_as<T, std::string>)
        parsed = text;
    else if constexpr (std::same_as<T, bool>)
        parsed = ParseBool(text);
    else
        parsed = ParseWhole<T>(text);
    if (!parsed) Fail("the element {} cannot be \"{}\"", element, text);
    field = *parsed;
}

void ReadStore(const Value& store, ConfigStore& record) {
    Read(store, "bundle_identifier", record.bundleIdentifier);
    Read(store, "bundle_version", record.bundleVersion);
    Read(store, "bundle_version_code", record.bundleVersionCode);
    Read(store, "apk_name", record.buildName);
    Read(store, "build_version", record.buildVersion);
    Read(store, "device_filter", record.deviceFilter);
    Read(store, "is_debug", record.isDebug);
    if (!store["split_build"].IsNone()) Read(store, "split_build", record.splitBuild);
    if (!store["low_res"].IsNone()) Read(store, "low_res", record.isLowRes);
    Read(store, "time_stamp", record.timeStamp);
    Read(store, "is_goldspin", record.isGoldSpin);
    Read(store, "is_rateinstore", record.isRateInStore);
    Read(store, "linkrateinstore", record.linkRateInStore);
    Read(store, "idfanpapefacebook", record.idFanpapeFacebook);
    Read(store, "is_tapjoy", record.isTapjoy);
    Read(store, "defaultlanguage", record.defaultLanguage);
    Read(store, "ischoiselanguage", record.isChoiseLanguage);
}

/// An element that stands only once is no list.
Values ElementsNamed(const Value& parent, std::string_view name) {
    const Value& found = parent[name];
    return found.IsNone() || found.Is<Values>() ? found.List() : Values(1, found);
}

}  // namespace

void BuildConfig::InitData() {
    const ConfigStore defaults{.bundleIdentifier = std::string(DEFAULT_BUNDLE_IDENTIFER),
                               .bundleVersion = std::string(DEFAULT_BUNDLE_VERSION),
                               .bundleVersionCode = std::string(DEFAULT_BUNDLE_VERSION_CODE),
                               .buildName = std::string(DEFAULT_BUILD_NAME),
                               .buildVersion = std::string(DEFAULT_VERSION),
                               .deviceFilter = DEFAULT_DEVICE_FILTER,
                               .isDebug = DEFAULT_DEBUG,
                               .timeStamp = std::string(DEFAULT_TIME_STAMP),
                               .splitBuild = DEFAULT_SPLIT_BUILD,
                               .isLowRes = DEFAULT_LOW_RES};
    dicConfigStore.Clear();
    for (const Store store : {Store::GOOGLE, Store::IOS}) dicConfigStore.Set(std::string(NameOf(store)), defaults);
    currentConfigStore = dicConfigStore.Find(NameOf(Store::GOOGLE));
}

void BuildConfig::LoadConfig(const TextAsset& asset) { LoadText(asset.text, asset.LogName()); }

void BuildConfig::LoadConfig(const std::string& filePath) {
    std::ifstream file(filePath, std::ios::binary);
    if (!file) return InitData();
    LoadText(std::string(std::istreambuf_iterator<char>(file), {}), filePath);
}

void BuildConfig::LoadText(std::string_view text, std::string_view source) {
    InitData();
    try {
        ParseError error;
        const std::optional<Value> document = ParseXml(text, &error);
        if (!document) Fail("{}", error.Text());
        ParseXMLContent(*document);
    } catch (const Error& failure) {
        Log::Error("Fail to read configuration file: {}: {}", source, failure.what());
    }
}

void BuildConfig::ParseXMLContent(const Value& document) {
    const std::string selected = TextOf(document, "curstore");
    for (const Value& store : ElementsNamed(document, "store")) {
        const std::string name = TextOf(store, "ID");
        if (!dicConfigStore.Has(name)) dicConfigStore.Set(name, {});
        ReadStore(store, dicConfigStore.At(name));
    }
    if (ConfigStore* record = dicConfigStore.Find(selected)) currentConfigStore = record;
}

void BuildConfig::ReadDataField(const Value& document, std::string_view fieldName, std::string& sResult) {
    if (document[fieldName].IsNone()) return Log::Error("Field {} not found!", fieldName);
    sResult = document[fieldName].ToText();
}

}  // namespace game
