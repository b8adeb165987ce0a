#pragma once

#include <bitset>
#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The look-ups of a table of packs, in the present format or the earlier one.
template <class T>
class PackTable : public KConfigDataTable<T> {
public:
    const Rows<T>& GetAllConfig() const { return this->records; }

    /// May be none.
    Row<T> GetConfigByIndex(std::uint8_t index) const { return this->Find("index", index); }

    /// The `index` of the first pack that is sold as this store product, or -1.
    int GetPackIndexByPurchaseID(int purchaseId) const {
        const Row<T> pack = this->Find("purchaseId", purchaseId);
        return pack ? pack->index : -1;
    }

    /// The packs of the offer with id `type`, in table order.
    Rows<T> GetListConfigByType(int type) const { return this->FindAll("promoType", type); }

    /// How many they are; rows with the same `index` count once.
    int GetNumOfPack(int type) const {
        std::bitset<256> indexes;
        for (const Row<T> pack : GetListConfigByType(type)) indexes.set(pack->index);
        return static_cast<int>(indexes.count());
    }

protected:
    using KConfigDataTable<T>::KConfigDataTable;

private:
    void OnDataLoaded() override {
        for (const char* column : {"index", "purchaseId", "promoType"}) this->RebuildIndexField(column);
    }
};

}  // namespace game
