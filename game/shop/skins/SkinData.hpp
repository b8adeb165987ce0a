#pragma once

#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"

namespace game {

/// The skins of one gun: which is worn, and the parts collected for each.
struct SkinData {
    int GunID = 0;
    int CurrentIndex = 0;           ///< the worn skin; 0 is the gun's own look
    OrderedMap<int, int> PartInfo;  ///< skin index to parts; may be negative

    /// Whether the skin has all the parts that its row asks for. The gun's own look needs none.
    bool IsEnable(int skinIndex) const;

    /// 0 for a skin without a counter.
    int GetPart(int skinIndex) const;
    void SetPart(int skinIndex, int amount);
    void AddPart(int skinIndex, int amount);

    /// The saved text, "12;2;0:5:2:30:". `Parse` throws on a damaged one.
    std::string ToString() const;
    static SkinData Parse(std::string_view text);

    bool operator==(const SkinData&) const = default;
};

}  // namespace game
