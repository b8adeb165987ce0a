/*
 * Looks up the store products of the events and reads their lists from JSON text. The converters
 * build and return new lists and do not touch the static ones, so a caller can drop a failed
 * result and keep what it had.
 */
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/events/ConfigValues.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/CDebug.hpp"

namespace game {

// The pointer leads into the static list itself, so it must not be kept once that list is
// replaced. An event product hides a mini-event product with the same id.
const EventBundleIAPInfo* EventStatics::GetIAPProduct(std::string_view askIap) {
    for (const auto* products : {&*iapInfos, &*monkeyEvtIapInfos})
        for (const EventBundleIAPInfo& product : *products)
            if (product.iap == askIap) return &product;
    return nullptr;
}

const EventBundleIAPInfoLite* EventStatics::GetIAPDynamicProduct(std::string_view askIap) {
    for (const EventBundleIAPInfoLite& product : *dynamicIapInfos)
        if (product.iap == askIap) return &product;
    return nullptr;
}

std::optional<std::vector<std::string>> EventStatics::GetListStringOfIAPInfos() {
    if (iapInfos->empty()) return std::nullopt;
    std::vector<std::string> ids;
    for (const EventBundleIAPInfo& product : *iapInfos) ids.push_back(product.iap);
    return ids;
}

std::vector<EventBundleIAPInfo> EventStatics::ConvertStringToListEventIAPInfo(std::string_view text, bool printDebug) {
    using namespace ConfigValues;
    std::vector<EventBundleIAPInfo> products;
    for (const Value& row : ListIn(text)) {
        // What is paid for must be worth something.
        const std::optional<int> amount = ParseWhole(TextOf(row["value"]));
        // One such row refuses the whole list, because the exception leaves before anything is
        // returned.
        if (!amount) Fail("the product \"{}\" has no whole number as its value", TextOf(row["iap"]));
        products.push_back(
            {WholeOf(row["index"]), TextOf(row["iap"]), RealOf(row["price"]), TextOf(row["type"]), *amount});
        if (printDebug) CDebug::Log("event product {}: {} {}", row["iap"].ToText(), *amount, row["type"].ToText());
    }
    return products;
}

std::vector<EventBundleIAPInfoLite> EventStatics::ConvertStringToListEventIAPInfoLite(std::string_view text) {
    using namespace ConfigValues;
    constexpr int Unused = -1;
    std::vector<EventBundleIAPInfoLite> products;
    // An index of -1 marks a row to skip: rows with 3, -1 and 5 give two products.
    for (const Value& row : ListIn(text))
        if (const int index = WholeOf(row["index"]); index != Unused)
            products.push_back({index, TextOf(row["newiap"])});
    return products;
}

}  // namespace game
