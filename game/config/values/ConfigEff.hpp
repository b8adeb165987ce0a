#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

enum class EffectID;

struct EffConfig {
    std::uint16_t id = 0;  ///< an `EffectID`
    std::string type;      ///< "eff" for a pooled template, "sound" for a clip
    std::string path;
    std::string des;
    std::uint8_t num = 0;  ///< copies of an effect that are made in advance

    static void Describe(ClassList<EffConfig>& it);
};

/// Where the effects and sounds are.
class ConfigEff : public KConfigDataTable<EffConfig> {
public:
    ConfigEff();

    /// Empty for an id without a row. The text lives as long as the table.
    std::string_view GetPathByName(EffectID id) const;
    const Rows<EffConfig>& GetAllConfig() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
