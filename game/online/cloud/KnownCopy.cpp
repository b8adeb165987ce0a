/*
 * Keeps, in `Preferences`, checksums of the records that the cloud may hold, and the products
 * bought since. Each record carries the number of purchases ever made when it was sent, so
 * recognising it tells how many noted products it already contains. `Send` adds a record,
 * `Recognise` drops the older ones and the purchases covered, and `Load` turns what is left over
 * into owed products, which stay until `SettlePurchase`.
 */
#include "game/online/cloud/KnownCopy.hpp"

#include <algorithm>
#include <span>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "game/online/Fhash.hpp"
#include "game/profile/TextPieces.hpp"

namespace game {
namespace {

/// "sum:purchases:|" for each record that may lie in the cloud, the oldest first.
constexpr std::string_view RecordsKey = "cloudCopies";
/// The products that none of them is known to hold, and how many came before those.
constexpr std::string_view PurchasesKey = "purchasesSinceCloudCopy";
constexpr std::string_view EarlierPurchasesKey = "purchasesInCloudCopy";
constexpr std::string_view OwedKey = "purchasesOwed";

/// So many saves without an answer are remembered.
constexpr std::size_t MostRecords = 50;

struct Record {
    int checkSum = 0;
    int purchases = 0;  ///< how many had been made, ever
};

std::vector<Record> Records() {
    std::vector<Record> records;
    const std::string text = Preferences::Get(RecordsKey, "");
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|')) {
        Record& record = records.emplace_back();
        TextPieces::All(entry, ':').Read(0, record.checkSum, record.purchases);
    }
    return records;
}

void SetRecords(std::span<const Record> records) {
    std::string text;
    for (const Record& record : records) {
        AppendEach(text, ':', record.checkSum, record.purchases);
        text += '|';
    }
    Preferences::Set(RecordsKey, text);
}

std::vector<std::string> Products(std::string_view key) {
    if (!Preferences::Has(key)) return {};  // `PaymentController` asks in each frame
    return SplitNonEmpty(Preferences::Get(key, ""), '\n');
}

void SetProducts(std::string_view key, const std::vector<std::string>& products) {
    // An empty list deletes its key, so the quick test in `Products` answers without reading any
    // text.
    products.empty() ? Preferences::Delete(key) : Preferences::Set(key, Join(products, "\n"));
}

// Moves the oldest products from the list into the earlier count. The sum of that count and the
// list's length stays the same, which keeps the totals stored in the records comparable. The clamp
// lets a count outside the list remove nothing or everything, but no more.
void ForgetFirstPurchases(int count) {
    std::vector<std::string> products = Products(PurchasesKey);
    count = std::clamp(count, 0, static_cast<int>(products.size()));
    products.erase(products.begin(), products.begin() + count);
    SetProducts(PurchasesKey, products);
    Preferences::Set(EarlierPurchasesKey, Preferences::Get(EarlierPurchasesKey, 0) + count);
}

}  // namespace

bool KnownCopy::Recognise(ByteView record) {
    const std::vector<Record> records = Records();
    const auto found = std::ranges::find(records, Fhash::hash(record), &Record::checkSum);
    if (found == records.end()) return records.empty();
    // With 3 earlier purchases and A, B and C noted, a record sent after B has 5: 5 - 3 = 2, so A
    // and B go, C stays and the earlier count becomes 5.
    ForgetFirstPurchases(found->purchases - Preferences::Get(EarlierPurchasesKey, 0));
    // Those sent after it may still arrive.
    SetRecords({found, records.end()});
    return true;
}

void KnownCopy::Send(ByteView record) {
    std::vector<Record> records = Records();
    const int purchases = Preferences::Get(EarlierPurchasesKey, 0) + static_cast<int>(Products(PurchasesKey).size());
    records.push_back({Fhash::hash(record), purchases});
    // The first is the one that the cloud was last known to hold.
    if (records.size() > MostRecords) records.erase(records.begin() + 1);
    SetRecords(records);
    Preferences::Save();
}

void KnownCopy::Load(ByteView record) {
    // This comes first so that purchases contained in the loaded record are dropped before the
    // rest is taken as lost.
    Recognise(record);
    std::vector<std::string> owed = Products(OwedKey);
    const std::vector<std::string> lost = Products(PurchasesKey);
    owed.insert(owed.end(), lost.begin(), lost.end());
    SetProducts(OwedKey, owed);
    ForgetFirstPurchases(static_cast<int>(lost.size()));
    // The older records no longer matter once the profile is replaced; `Send` then makes the
    // loaded one the first and calls `Preferences::Save`.
    SetRecords({});
    Send(record);
}

void KnownCopy::AddPurchase(std::string_view productId) {
    std::vector<std::string> products = Products(PurchasesKey);
    products.emplace_back(productId);
    SetProducts(PurchasesKey, products);
}

std::vector<std::string> KnownCopy::OwedPurchases() { return Products(OwedKey); }

void KnownCopy::SettlePurchase(std::string_view productId) {
    std::vector<std::string> owed = Products(OwedKey);
    // Only the first match goes, so a product owed twice is still owed once.
    if (const auto settled = std::ranges::find(owed, productId); settled != owed.end()) owed.erase(settled);
    SetProducts(OwedKey, owed);
}

}  // namespace game
