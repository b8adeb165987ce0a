#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The look-ups of a table of offers, in the present format or the earlier one.
template <class T>
class OfferTable : public KConfigDataTable<T> {
public:
    const Rows<T>& GetAllConfig() const { return this->records; }
    int GetNumOfPromos() const { return this->count(); }

    /// May be none.
    Row<T> GetConfigById(int id) const { return this->Find("id", id); }

    /// Both are -1 when there is no such offer.
    int GetFirstPromoID() const { return IdOf(this->FirstRow()); }
    int GetFirstPromoIDByUserType(int userType) const {
        return IdOf(this->FirstWhere([&](const T& offer) { return offer.curUserType == userType; }));
    }

    /// What follows the offer at position `id`, from 0. A player of another type starts at that type's first offer.
    int GetNextPromoID(int id, int userType) const {
        const Row<T> offer = this->RowAt(id);
        if (!offer) Log::Once("{} has no offer at position {}", this->GetName(), id);
        return offer && offer->curUserType == userType ? offer->nextPromo : GetFirstPromoIDByUserType(userType);
    }

protected:
    using KConfigDataTable<T>::KConfigDataTable;

    void OnDataLoaded() override { this->RebuildIndexField("id"); }

private:
    static int IdOf(Row<T> offer) { return offer ? offer->id : -1; }
};

}  // namespace game
