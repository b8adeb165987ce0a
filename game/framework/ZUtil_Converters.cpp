#include <charconv>

#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/core/Log.hpp"
#include "game/framework/Utils.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

constexpr std::string_view ProductPrefix = "com.sorvane.x9.a.zombie";
constexpr std::string_view AppleEnding = ".appleappstore";

constexpr int GrenadeItem = 20;
constexpr int AidKitItem = 21;

}  // namespace

Colour ZUtil::HexToColor(std::string_view hex) {
    const std::string digits = Trim(Replace(Replace(hex, "0x", ""), "#", ""));
    const char* const end = digits.data() + digits.size();
    std::uint32_t packed = 0;
    if (const auto read = std::from_chars(digits.data(), end, packed, 16); read.ec != std::errc() || read.ptr != end) {
        Log::Once("\"{}\" is no colour", hex);
        packed = 0;
    }
    return Utils::ColorFromInt(packed).WithAlpha(1);
}

std::string ZUtil::List2String(const std::vector<std::string>& list) {
    return list.empty() ? "" : Join(list, ";") + ";";
}

std::vector<std::string> ZUtil::String2List(std::string_view text) { return SplitNonEmpty(text, ';'); }

std::string ZUtil::ArrayToMergeString(const std::vector<std::string>& list) {
    return list.empty() ? "none" : Join(list, "-");
}

std::array<std::uint8_t, 4> ZUtil::IntToBytes(int num) {
    const auto byte = [num](int shift) { return static_cast<std::uint8_t>(num >> shift); };
    return {byte(24), byte(16), byte(8), byte(0)};
}

std::string ZUtil::JSONTrim(std::string_view str) { return Replace(str, "\"", ""); }

std::string ZUtil::TrimAppleStorePurchaseId(std::string_view purchaseId) {
    if (Contains(purchaseId, AppleEnding)) purchaseId.remove_suffix(AppleEnding.size());
    return std::string(purchaseId);
}

std::string ZUtil::makePurchaseSkuSimple(std::string_view sku) {
    std::vector<std::string> names;
    for (const std::string& product : String2List(sku)) {
        if (product.starts_with(ProductPrefix) && product != ProductPrefix)
            names.push_back(product.substr(ProductPrefix.size() + 1));
    }
    return List2String(names);
}

std::string_view ZUtil::GetFBTrackingItemGroup(int itemID) {
    if (itemID == GrenadeItem) return "Grenades";
    return itemID == AidKitItem ? "AIDKits" : "Boost";
}

std::string ZUtil::GetFBTrackingItemName(int itemID, std::string_view itemName, int itemAmout) {
    if (itemID != GrenadeItem && itemID != AidKitItem) return std::string(itemName);
    return Fill("{0}Pack{1}", GetFBTrackingItemGroup(itemID), itemAmout);
}

void ZUtil::SaveSingleKeyToLocal(std::string_view key, std::string_view value) { Preferences::Set(key, value); }

std::string ZUtil::SaveLogs(std::string_view filename, std::string_view logs) {
    const std::string file = std::string(filename) + ".txt";
    return Files::Write(file, logs) ? Files::Folder() + "/" + file : "";
}

}  // namespace game
