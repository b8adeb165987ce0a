#pragma once

#include <string_view>

#include "game/config/offers/KLootBox.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The kinds of loot box: the normal ones, or those of an event.
class KLootBoxConfig : public KConfigDataTable<KLootBox> {
public:
    KLootBoxConfig();

    /// The boxes of the live event; none while no event runs, and while its table is not there.
    static Row<KLootBoxConfig> OfRunningEvent();

    /// Each looks here, then among the boxes of a running event. May be none.
    Row<KLootBox> GetLootBox(int id) const;
    Row<KLootBox> GetLootBoxByName(std::string_view boxName) const;
    Row<KLootBox> GetLootBoxByPaymentId(int paymentId) const;

    /// The box's weight after a battle that ended so.
    static int getDropRate(const KLootBox& box, KLootBox::Mode mode);

    /// Draws the box for a battle; a running event has the first try. None when no box has a weight.
    Row<KLootBox> RandomLootBox(KLootBox::Mode mode) const;

    /// Takes the weights as chances in a thousand; what they leave gives none.
    Row<KLootBox> RandomLootBoxEvent(KLootBox::Mode mode) const;

private:
    void OnDataLoaded() override;
    Row<KLootBox> FindHereOrInEvent(std::string_view column, const IndexKey& key) const;
    int TotalDropRate(KLootBox::Mode mode) const;
    Row<KLootBox> BoxAt(int draw, KLootBox::Mode mode) const;
};

}  // namespace game
