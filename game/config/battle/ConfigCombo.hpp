#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

enum class EffectID;

struct ConfigComboRecord {
    std::uint8_t ID = 0;
    std::uint8_t from = 0;  ///< the lowest count that the row holds for
    std::string Description;
    std::uint16_t gold = 0;   ///< game money
    std::uint16_t sound = 0;  ///< `eSound` as a number

    EffectID eSound{};  ///< no column

    /// Fills the field that is no column.
    void ParseData() { eSound = static_cast<EffectID>(sound); }
    ConfigComboRecord CreateConfigComboRecord() const { return *this; }

    static void Describe(ClassList<ConfigComboRecord>& it);
};

/// The rewards for kills in a row, by rising count.
class ConfigCombo : public KConfigDataTable<ConfigComboRecord> {
public:
    ConfigCombo();

    /// A copy of the row for that count; none below all rows.
    std::optional<ConfigComboRecord> GetGoldAtCombo(int combo) const;
    const Rows<ConfigComboRecord>& GetAll() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
