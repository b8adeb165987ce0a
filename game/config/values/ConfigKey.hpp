#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct KeyParam {
    std::uint8_t paramId = 0;
    std::string name;
    std::string key;  ///< empty in the built-in table

    static void Describe(ClassList<KeyParam>& it);
};

/// The offer wall's application id and secret for Android (1, 2) and for iOS (3, 4). Never log them.
class ConfigKey : public KConfigDataTable<KeyParam> {
public:
    ConfigKey();

    /// The deployment's setting, else the row's key. Empty for an id with neither, which is logged once.
    std::string GetValue(int paramId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
