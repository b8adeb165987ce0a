#pragma once

#include <string>

namespace game {

enum class DNAPackageType { ITEM, REAL_CURRENCY, VIRTUAL_CURRENCIES, VIRTUAL_ITEM };

/// One line of what was received or spent in a transaction that analytics hear of.
struct DNAPackageReward {
    DNAPackageType packageType = DNAPackageType::ITEM;
    std::string itemName;
    std::string itemType;  ///< "GRIND", "PREMIUM", or the code of a real currency
    int itemAmount = 0;

    bool operator==(const DNAPackageReward&) const = default;
};

}  // namespace game
