#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Numbers.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// Quests that are drawn by weight. Loading turns each row's `rate` into the running sum up to that row.
template <class T>
class QuestPool : public KConfigDataTable<T> {
public:
    /// By position from 0, not by the column `index`. May be none.
    Row<T> GetQuest(int index) const { return this->RowAt(index); }

    static constexpr int HighestRoll = 100;

    /// The position of the row on which a roll from 1 lands; none for a roll above the last sum.
    std::optional<int> PositionFor(int roll) const {
        int position = 0;
        for (const Row<T> row : this->records) {
            if (row->rate >= roll) return position;
            ++position;
        }
        return std::nullopt;
    }

    /// How many different rows a roll can land on.
    int CountAvailableQuest() const {
        int available = 0;
        int highestSum = 0;
        for (const Row<T> row : this->records) {
            if (highestSum >= HighestRoll) break;
            if (row->rate <= highestSum) continue;
            highestSum = row->rate;
            ++available;
        }
        return available;
    }

protected:
    using KConfigDataTable<T>::KConfigDataTable;

private:
    void OnDataLoaded() override {
        this->RebuildIndexField("index");
        std::int16_t sum = 0;
        for (const Row<T> row : this->records) row->rate = sum = Wrap<std::int16_t>(sum + row->rate);
    }
};

}  // namespace game
