#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"

namespace engine {
class Component;
class SceneObject;
class WidgetTween;
}  // namespace engine

namespace game {

/// Small helpers that belong to no subsystem. Searches by class, parenting and layers are `SceneObject`'s own.
class Utils {
public:
    Utils() = delete;

    /// Bits that say how a name is compared; `StartWith` goes before `EndWith`.
    enum StringMatchOptions { Full = 0, StartWith = 1, EndWith = 2, IgnoreCase = 4 };

    /// Whether the device's detected country is Japan or Korea, which have packs of their own.
    static bool is_JP_KR();
    static bool isThailand();

    // These look at all that is below `parent`, inactive objects too: each child, then its subtree.
    static std::vector<Ref<SceneObject>> GetChildrenRecursive(const SceneObject& parent);
    static std::vector<Ref<SceneObject>> FindChildrenByName(const SceneObject& parent, std::string_view name,
                                                            int options = Full);
    /// May be none.
    static Ref<SceneObject> FindChildByName(const SceneObject& parent, std::string_view name, int options = Full);

    // Direct children only. They go at the end of the frame.
    static void DestroyAllChildren(const SceneObject& parent);
    static void DestroyAllChildrenByName(const SceneObject& parent, std::string_view childName);

    /// The names from just below `relativeTo` down to the object; when that is not above it, "/" and its whole path.
    static std::string GetObjectRelativeName(const SceneObject& object, Ref<SceneObject> relativeTo);
    /// "/Root/Child", and for a component "/Root/Child|Label". Empty for none.
    static std::string GetObjectFullName(Ref<SceneObject> object);
    static std::string GetObjectFullName(Ref<Component> component);

    /// Restarts a tween after `currentdelay` seconds, unless its object is inactive, and answers the delay for the
    /// next one of a chain: with `updatedelay`, `delayoffset` after this one's end.
    static float UpdateTweenerDelay(Ref<WidgetTween> tween, float currentdelay, float delayoffset, bool updatedelay);

    /// From 0xAARRGGBB.
    static Colour ColorFromInt(std::uint32_t color);
    /// "1", or "true" in any letter case.
    static bool ParseAsBool(std::string_view value);

    /// A truth value, number, text or enumerator (by exact name or by number). None for a text that is empty or is no
    /// such value.
    template <class T>
    static std::optional<T> ParseStringToValue(std::string_view value) {
        if (value.empty()) return std::nullopt;
        if constexpr (std::is_same_v<T, bool>) {
            return ParseAsBool(value);
        } else if constexpr (std::is_enum_v<T>) {
            const std::optional<int> number = ParseWhole(value);
            return number ? static_cast<T>(*number) : FromName<T>(value);
        } else if constexpr (std::is_integral_v<T>) {
            return ParseWhole<T>(value);
        } else if constexpr (std::is_floating_point_v<T>) {
            return ParseReal<T>(value);
        } else {
            return std::string(value);
        }
    }

    /// "1" or "0" for each, from bit 0 on.
    static std::string BitFieldDisplay(const std::vector<bool>& bits);
    /// One line, in which each line of the text is followed by a backslash and an "n".
    static std::string EscapeLineBreaks(std::string_view text);

    /// Whether both are as long and each of `left` matches one of `right`; how often does not count.
    template <class T, class Compare>
    static bool IsArrayTheSameIgnoreOrder(const std::vector<T>& left, const std::vector<T>& right, Compare compare) {
        const auto hasMatch = [&](const T& item) {
            return std::any_of(right.begin(), right.end(), [&](const T& other) { return compare(item, other); });
        };
        return left.size() == right.size() && std::all_of(left.begin(), left.end(), hasMatch);
    }
};

}  // namespace game
