#include <cmath>
#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"

namespace game {
namespace {

/// A number, and the names that it holds for.
struct NamesOfNumber {
    int number;
    std::initializer_list<std::string_view> names;
};

const NamesOfNumber UsdPrices[] = {
#include "game/payments/UsdPrices.inc"
};

/// The currencies whose decimal digits are not two. Those of the first line have no smaller unit at all.
// clang-format off
const NamesOfNumber localCurrencyMinorUnit[] = {
    {0, {"XDR", "XUA", "XSU", "XBA", "XBB", "XBC", "XBD", "XTS", "XXX", "XAU", "XPD", "XPT", "XAG"}},
    {0, {"XOF", "BIF", "XAF", "CLP", "KMF", "DJF", "XPF", "GNF", "ISK", "JPY", "KRW", "PYG", "RWF", "UGX", "UYI", "VUV",
         "VND"}},
    {3, {"IQD", "BHD", "JOD", "KWD", "LYD", "OMR", "TND"}},
    {4, {"CLF"}},
};
// clang-format on

/// The prices in US cents that have a template product, which is named for the next whole dollar.
constexpr std::array templatePrice{99,   199,  299,  399,  499,  799,  999,  1199, 1499,
                                   1999, 2799, 2999, 3499, 3999, 4999, 8999, 9999};

std::string TemplateId(int cents) { return Catalogue::IdOf(Fill("template.{0}usd", (cents + 1) / 100)); }

std::optional<int> NumberOf(std::string_view name, std::span<const NamesOfNumber> table) {
    for (const NamesOfNumber& line : table)
        if (IsAmong(name, line.names)) return line.number;
    return std::nullopt;
}

std::optional<Store::Product> ProductWithAnyEnding(std::string_view productId) {
    const Store& store = Services::Get<Store>();
    const std::optional<Store::Product> product = store.FindProduct(productId);
    return product ? product : store.FindProduct(ZUtil::TrimAppleStorePurchaseId(productId));
}

std::string PriceTextOr(std::string_view productId, std::string_view dollars) {
    const std::optional<Store::Product> product = Services::Get<Store>().FindProduct(productId);
    return product && !product->priceText.empty() ? product->priceText : "$ " + std::string(dollars);
}

}  // namespace

std::vector<std::string> PaymentController::listTemplatePrices() {
    std::vector<std::string> ids;
    for (const int cents : templatePrice) ids.push_back(TemplateId(cents));
    return ids;
}

int PaymentController::GetRealCurrencies(std::string_view productId) {
    if (productId.starts_with(Catalogue::Prefix))
        if (const std::optional<int> cents = NumberOf(productId.substr(Catalogue::Prefix.size()), UsdPrices))
            return *cents;
    // Cut, not rounded, so that 4.99 counts as 498: the reports of event products have always done so.
    const EventBundleIAPInfo* eventProduct = EventStatics::GetIAPProduct(productId);
    return eventProduct ? Whole<int>(eventProduct->price * 100.f) : 0;
}

int PaymentController::GetMinorUnit(std::string_view currency) {
    return NumberOf(currency, localCurrencyMinorUnit).value_or(2);
}

int PaymentController::GetLocalPricingWithMinorUnit(std::string_view productId, int defaultPrice) {
    const std::optional<Store::Product> product = ProductWithAnyEnding(productId);
    return product ? Nearest<int>(product->price * std::pow(10.0, GetMinorUnit(product->currency))) : defaultPrice;
}

std::string PaymentController::GetLocalizedPrice(int index, std::string_view defaultPrice) {
    const bool isListed = index >= 0 && index < std::ssize(items());
    return PriceTextOr(isListed ? items()[static_cast<std::size_t>(index)] : "", defaultPrice);
}

std::string PaymentController::GetLocalizedPriceBySearchingTemplate(std::string_view usdPrice) {
    const std::string number = Trim(Replace(usdPrice, "$", ""));
    const std::optional<double> dollars = ParseReal<double>(number);
    if (!dollars) return "$ " + number;
    const int cents = Nearest<int>(*dollars * 100);
    return PriceTextOr(IsAmong(cents, templatePrice) ? TemplateId(cents) : "", ToText(*dollars));
}

std::string PaymentController::GetLocalizedRealPrice(std::string_view productId, std::string_view defaultPrice) {
    const std::optional<Store::Product> product = ProductWithAnyEnding(productId);
    return product ? ToText(product->price) : std::string(defaultPrice);
}

std::string PaymentController::GetLocalizedCurrency(std::string_view productId, std::string_view defaultCurrency) {
    const std::optional<Store::Product> product = Services::Get<Store>().FindProduct(productId);
    return product && !product->currency.empty() ? product->currency : std::string(defaultCurrency);
}

}  // namespace game
