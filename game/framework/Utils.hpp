#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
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
    static std::string GetRelativePathName(const SceneObject& object, Ref<SceneObject> relativeTo);

    /// Restarts a tween after `currentdelay` seconds, unless its object is inactive, and answers the delay for the
    /// next one of a chain: with `updatedelay`, `delayoffset` after this one's end.
    static float UpdateTweenerDelay(Ref<WidgetTween> tween, float currentdelay, float delayoffset, bool updatedelay);

    /// From 0xAARRGGBB.
    static Colour ColorFromInt(std::uint32_t color);
    /// "1", or "true" in any letter case.
    static bool ParseAsBool(std::string_view value);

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
